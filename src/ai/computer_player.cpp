#include "ai/computer_player.h"

// It has no plans yet and passes.
int ThinkCpu(CKavrelDoc&) { return 0; }

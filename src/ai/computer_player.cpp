#include "ai/computer_player.h"

#include "data/world/sinario_header.h"
#include "doc/kavrel_doc.h"

// Surprised, they lose the command. Plans of their own they have none yet.
bool ThinkCpu(CKavrelDoc& doc, CStage&) { return doc.GetSinarioHeader().m_nSurpriseCommands > 0; }

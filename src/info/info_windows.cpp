// Windows that are still to come: each takes its line along.
#include "info/info_windows.h"

void ShowAirLineData(CAir&) {}

// The main frame's menus, by the number that a phase names. The large map frame shows the same ones.
#pragma once

#include "platform/menu.h"

// In debug mode with the editors, the data files and the switches in a menu of their own.
CMenu MakeFrameMenu(int nMenu);

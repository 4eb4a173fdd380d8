// The main frame's menus. The large map frame shows the same ones.
#pragma once

#include "frame/commands.h"
#include "platform/menu.h"

// Of an EFrameMenu. In debug mode with the editors, the data files and the switches in a menu of their own.
CMenu MakeFrameMenu(int nMenu);

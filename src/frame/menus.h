// The main frame's menus, by the number that a phase names. The large map frame shows the same ones.
#pragma once

#include "platform/menu.h"

enum EFrameMenu {
  kTitleMenu = 128,
  kEditingMenu = 133,
  kOperationsMenu = 150,
  kShipBuildingMenu = 277,
  kScreensMenu = 279,
  kMapsMenu = 417,
  kSubmarinesMenu = 419,
};

// In debug mode with the editors, the data files and the switches in a menu of their own.
CMenu MakeFrameMenu(int nMenu);

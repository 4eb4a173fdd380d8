// The menus for those who make scenario data: files of each kind of record, and changes to all records at once. Only
// the debug mode has them.
#pragma once

#include <vector>

#include "platform/menu.h"

// What the last pop-up of that menu (menus.h) shows of them.
std::vector<CMenuItem> MakeDataMenus(int nMenu);

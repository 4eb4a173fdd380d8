// Menus for a right click, as a list of what can be done:
//
//   CActionMenu menu = RecordMenu(*pBase);  // info/info_windows.h
//   menu.push_back({"操業率変更(&R)", [=, this] { ChangeRate(*pBase); }, .color = bRefused ? kRed : kMenuText});
//
// Lists ask for them with getMenu, picture windows with GetMenuAt.
#pragma once

#include <functional>
#include <string>
#include <vector>

#include "platform/color.h"
#include "platform/geometry.h"

class CWnd;

struct CMenuAction {
  std::string strText;  // "&" marks the key
  std::function<void()> run = {};
  bool bEnabled = true;
  CColor color = kMenuText;
};
using CActionMenu = std::vector<CMenuAction>;

// "<name>の表示(&I)": opens the data window of a record. Grey without a function.
CActionMenu RecordMenu(const std::string& strName, std::function<void()> show);
// Shows the menu and does what is chosen. While it is being debugged, every window can be closed by its last item.
// False: there is nothing to choose.
bool ShowContextMenu(CWnd& owner, CActionMenu menu, CPoint screen);

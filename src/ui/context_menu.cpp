/*
 * Turns a list of actions into a popup menu and runs the one that is chosen. Each item's number is
 * its place in the list plus one, so a result of 0 leads to no action.
 */
#include "ui/context_menu.h"

#include "platform/check_flags.h"
#include "platform/menu.h"
#include "platform/window.h"

CActionMenu RecordMenu(const std::string& strName, std::function<void()> show) {
  // Asked before the move in the next line, after which show may be empty.
  const bool bEnabled = show != nullptr;
  return {{EscapeMnemonic(strName) + "の表示(&I)", std::move(show), bEnabled}};
}

bool ShowContextMenu(CWnd& owner, CActionMenu menu, CPoint screen) {
  if (CheckFlags[CF_RIGHT_CLICK])
    menu.push_back({"閉じる(&X)", [pOwner = CRef<CWnd>(&owner)] {
                      if (pOwner) pOwner->GetTopWindow()->PostClose();
                    }});
  if (menu.empty()) return false;
  CMenu items;
  items.bOwnNumbers = true;
  for (const CMenuAction& action : menu) {
    CMenuItem& item = items.Append(static_cast<int>(items.aItems.size()) + 1, action.strText);
    item.bEnabled = action.bEnabled && action.run;  // some lines only tell something
    item.color = action.color;
  }
  const int nChosen = TrackContextMenu(owner, std::move(items), screen);
  if (nChosen > 0 && menu[nChosen - 1].run) menu[nChosen - 1].run();
  return true;
}

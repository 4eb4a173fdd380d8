// Menus as tables.
//
//   const CMenu kMapMenu{{
//       {0, "ファイル(&F)", {{kCmdSave, "上書き保存(&S)\tCtrl+S"}, {}, {kCommandExit, "終了(&X)"}}},
//       {kCmdView, "表示(&V)"},
//   }};
//   TrackMenu(*this, menu, at);   // the chosen command comes as OnCommand
#pragma once

#include <string>
#include <vector>

#include "platform/color.h"
#include "platform/geometry.h"
#include "platform/ids.h"

class CWnd;

// An item without a text is a line, one with items of its own a pop-up.
struct CMenuItem {
  int nCommand = 0;
  std::string strText;  // "&" marks the key, a tab sets off the accelerator's name
  std::vector<CMenuItem> aItems;
  bool bEnabled = true;
  bool bChecked = false;
  CColor color = kMenuText;

  bool IsLine() const { return strText.empty() && aItems.empty(); }
};

class CMenu {
 public:
  std::vector<CMenuItem> aItems;
  // The numbers are the caller's own: the owner's handlers neither set the items' states nor get the one that is
  // chosen.
  bool bOwnNumbers = false;

  const CMenuItem* Find(int nCommand) const;  // at any depth; null when there is none
  CMenu GetPopup(int nPosition) const;
  CMenuItem& Append(int nCommand, const std::string& strText);
  void AppendLine() { aItems.emplace_back(); }
};

// A text of the player's that goes into a menu, a button or a label: "&" stands for itself.
std::string EscapeMnemonic(const std::string& strText);
// The letter after "&", in capitals; 0: none.
char32_t GetMnemonic(const std::string& strText);

// Shows the menu with its top left corner at the place, moved to lie wholly on the screen. Before it opens, the
// owner's update handlers see it. Posts the chosen command to the owner and returns it; 0: none.
int TrackMenu(CWnd& owner, CMenu menu, CPoint screen);
// The same for a request by right click or menu key: the menu opens a little left of and above the point, and the
// cursor is put just inside its corner.
int TrackContextMenu(CWnd& owner, CMenu menu, CPoint screen);

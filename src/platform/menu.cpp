/*
 * Searches, copies and extends menu tables, and handles the "&" that marks a key in their texts.
 * Searches go down through pop-ups and take the first match.
 */
#include "platform/menu.h"

#include <algorithm>

#include "platform/text.h"

namespace {
const CMenuItem* FindIn(const std::vector<CMenuItem>& aItems, int nCommand) {
  for (const CMenuItem& item : aItems) {
    // An item that has a pop-up never matches by its own number, only through its inner items.
    if (item.nCommand == nCommand && !item.IsLine() && item.aItems.empty()) return &item;
    if (const CMenuItem* pInner = FindIn(item.aItems, nCommand)) return pInner;
  }
  return nullptr;
}
}  // namespace

const CMenuItem* CMenu::Find(int nCommand) const { return FindIn(aItems, nCommand); }

CMenu CMenu::GetPopup(int nPosition) const {
  // Copying the whole menu carries bOwnNumbers over to the pop-up.
  CMenu menu = *this;
  const bool bThere = nPosition >= 0 && nPosition < static_cast<int>(aItems.size());
  menu.aItems = bThere ? aItems[nPosition].aItems : std::vector<CMenuItem>{};
  return menu;
}

CMenuItem& CMenu::Append(int nCommand, const std::string& strText) {
  return aItems.emplace_back(CMenuItem{nCommand, strText});
}

std::string EscapeMnemonic(const std::string& strText) {
  std::string strEscaped = strText;
  ReplaceAll(strEscaped, "&", "&&");
  return strEscaped;
}

char32_t GetMnemonic(const std::string& strText) {
  for (size_t i = 0; i + 1 < strText.size(); ++i) {
    if (strText[i] != '&') continue;
    // The step skips the second character, so "A&&B(&F)" yields F.
    const char c = strText[++i];
    if (c != '&') return static_cast<unsigned char>(c >= 'a' && c <= 'z' ? c - 'a' + 'A' : c);
  }
  return 0;
}

#include "platform/menu.h"

#include <algorithm>

#include "platform/text.h"

namespace {
CMenuItem* FindIn(std::vector<CMenuItem>& aItems, int nCommand) {
  for (CMenuItem& item : aItems) {
    if (item.nCommand == nCommand && !item.IsLine() && item.aItems.empty()) return &item;
    if (CMenuItem* pInner = FindIn(item.aItems, nCommand)) return pInner;
  }
  return nullptr;
}

void RemoveFrom(std::vector<CMenuItem>& aItems, int nCommand) {
  std::erase_if(aItems, [=](const CMenuItem& item) {
    return item.nCommand == nCommand && !item.IsLine() && item.aItems.empty();
  });
  for (CMenuItem& item : aItems) RemoveFrom(item.aItems, nCommand);
}
}  // namespace

CMenuItem* CMenu::Find(int nCommand) { return FindIn(aItems, nCommand); }

CMenu CMenu::GetPopup(int nPosition) const {
  CMenu menu = *this;
  const bool bThere = nPosition >= 0 && nPosition < static_cast<int>(aItems.size());
  menu.aItems = bThere ? aItems[nPosition].aItems : std::vector<CMenuItem>{};
  return menu;
}

CMenuItem& CMenu::Append(int nCommand, const std::string& strText) {
  return aItems.emplace_back(CMenuItem{nCommand, strText});
}

void CMenu::Remove(int nCommand) { RemoveFrom(aItems, nCommand); }

void CMenu::SetText(int nCommand, const std::string& strText) {
  if (CMenuItem* pItem = Find(nCommand)) pItem->strText = strText;
}

void CMenu::Enable(int nCommand, bool bEnable) {
  if (CMenuItem* pItem = Find(nCommand)) pItem->bEnabled = bEnable;
}

void CMenu::Check(int nCommand, bool bCheck) {
  if (CMenuItem* pItem = Find(nCommand)) pItem->bChecked = bCheck;
}

std::string EscapeMnemonic(const std::string& strText) {
  std::string strEscaped = strText;
  ReplaceAll(strEscaped, "&", "&&");
  return strEscaped;
}

char32_t GetMnemonic(const std::string& strText) {
  for (size_t i = 0; i + 1 < strText.size(); ++i) {
    if (strText[i] != '&') continue;
    const char c = strText[++i];
    if (c != '&') return static_cast<unsigned char>(c >= 'a' && c <= 'z' ? c - 'a' + 'A' : c);
  }
  return 0;
}

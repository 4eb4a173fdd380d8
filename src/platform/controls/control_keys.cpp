/*
 * Moves the focus between the controls of a parent by Tab and arrow keys, and passes mnemonics to
 * the control that shows them. FindTabStop is the common search: it goes round the children in
 * their order and treats a radio group as one stop. Arrow keys use it to get from push button to
 * push button, while inside a radio group they walk the group itself and click the button they
 * reach.
 */
#include "platform/controls/control_keys.h"

#include <algorithm>

#include "platform/controls/button.h"
#include "platform/controls/edit.h"
#include "platform/menu.h"

namespace {
bool IsStop(const CWnd& wnd) { return wnd.GetStyle().bTabStop && wnd.IsShown() && wnd.IsEnabled(); }

// A radio group is one stop: its checked button, or the first while none is checked.
bool IsStopOfGroup(const CWnd& parent, const CWnd& wnd) {
  const auto* pButton = dynamic_cast<const CButton*>(&wnd);
  if (!pButton || pButton->GetKind() != CButton::kRadio) return true;
  const std::vector<CButton*> aGroup = GetRadioGroup(parent, wnd);
  const auto it = std::find_if(aGroup.begin(), aGroup.end(), [](const CButton* p) { return p->IsChecked(); });
  // The group is not empty here, since wnd is itself a radio button among the parent's children.
  return it == aGroup.end() ? pButton == aGroup.front() : pButton == *it;
}
}  // namespace

// The focus may lie deeper, as in the edit of a combo box, so the search first climbs to the
// direct child of parent. It may end at the starting control itself if that is the one stop.
CWnd* FindTabStop(CWnd& parent, const CWnd* pAfter, bool bForward) {
  while (pAfter && pAfter->GetParent() && pAfter->GetParent() != &parent) pAfter = pAfter->GetParent();
  const std::vector<CWnd*>& aChildren = parent.GetChildren();
  const int nCount = static_cast<int>(aChildren.size());
  const auto it = std::find(aChildren.begin(), aChildren.end(), pAfter);
  // The starts lie just outside the list, so the first step lands on an end. With 4 children,
  // backward from 4 gives (4 + 3) % 4 = 3, and forward from -1 gives 0.
  int i = it != aChildren.end() ? static_cast<int>(it - aChildren.begin()) : bForward ? -1 : nCount;
  for (int n = 0; n < nCount; ++n) {
    i = (i + (bForward ? 1 : nCount - 1)) % nCount;
    if (IsStop(*aChildren[i]) && IsStopOfGroup(parent, *aChildren[i])) return aChildren[i];
  }
  return nullptr;
}

void EnterTabStop(CWnd& stop) {
  stop.SetFocus();
  // A field of one line is selected whole, so typing replaces it; longer texts keep their
  // selection.
  if (auto* pField = dynamic_cast<CEdit*>(&stop); pField && pField->GetLineCount() == 1) pField->SelectAll();
}

bool MoveFocusByKey(CWnd& parent, const CKeyPress& key, const CWnd& focus) {
  if (key.nKey == kKeyTab) {
    CWnd* pNext = FindTabStop(parent, &focus, !key.bShift);
    if (pNext) EnterTabStop(*pNext);
    return pNext != nullptr;
  }
  const auto* pButton = dynamic_cast<const CButton*>(&focus);
  // Arrow keys stay with controls that are not buttons, such as edits.
  if (!pButton || key.nKey < kKeyLeft || key.nKey > kKeyDown) return false;
  const bool bForward = key.nKey == kKeyRight || key.nKey == kKeyDown;
  if (IsPushButton(focus)) {
    CWnd* pNext = FindTabStop(parent, &focus, bForward);
    // Bounded by the number of children, as there may be no push button to reach. The key counts
    // as used even if the focus stays.
    for (size_t n = parent.GetChildren().size(); n > 0 && pNext && !IsPushButton(*pNext); --n)
      pNext = FindTabStop(parent, pNext, bForward);
    if (pNext && IsPushButton(*pNext)) pNext->SetFocus();
    return true;
  }
  if (pButton->GetKind() != CButton::kRadio) return false;
  const std::vector<CButton*> aGroup = GetRadioGroup(parent, focus);
  const int nCount = static_cast<int>(aGroup.size());
  int i = static_cast<int>(std::find(aGroup.begin(), aGroup.end(), pButton) - aGroup.begin());
  // Going back is nCount - 1 steps forward, which keeps the index from turning negative: with 3
  // buttons, 0 becomes 2.
  const int nStep = bForward ? 1 : nCount - 1;
  for (int n = 1; n < nCount; ++n) {
    i = (i + nStep) % nCount;
    // Skips buttons that cannot be chosen; if no other one is left, nothing is clicked.
    if (!aGroup[i]->IsEnabled() || !aGroup[i]->IsVisible()) continue;
    aGroup[i]->SetFocus();
    aGroup[i]->Click();
    break;
  }
  return true;
}

bool PressByMnemonic(CWnd& parent, const CKeyPress& key) {
  // Only digits and letters pass, whose key codes equal their characters; that is why the code can
  // be compared with the mnemonic below. The first match decides, whatever its OnMnemonic answers.
  if (key.bControl || key.nKey < kKey0 || key.nKey > kKeyA + 25) return false;
  for (CWnd* pChild : std::vector<CWnd*>(parent.GetChildren()))
    if (pChild->IsShown() && pChild->IsEnabled() &&
        GetMnemonic(pChild->GetCaption()) == static_cast<char32_t>(key.nKey))
      return pChild->OnMnemonic();
  return false;
}

// A kCheckPush does not count, though it is painted like a push button.
bool IsPushButton(const CWnd& wnd) {
  const auto* pButton = dynamic_cast<const CButton*>(&wnd);
  return pButton && pButton->GetKind() == CButton::kPush;
}

/*
 * Turns mouse presses, the space key and mnemonics into one call of Click, which changes the check
 * state and then tells the parent. A mouse press sets the pressed state and takes the capture; the
 * release clicks only if it happens inside the button. Radio groups are not stored anywhere:
 * GetRadioGroup works them out from the order of the parent's children and their bGroup styles
 * whenever they are needed.
 */
#include "platform/controls/button.h"

#include <algorithm>

#include "platform/canvas.h"
#include "platform/dialog.h"
#include "platform/look.h"

bool CButton::Create(CWnd& parent, int nId, const CRect& rect, const std::string& strText, EKind kind, bool bGroup) {
  m_kind = kind;
  CWndStyle style;
  style.strCaption = strText;
  style.bTabStop = kind != kGroupBox;
  style.bGroup = bGroup;
  style.bSeeThrough = kind != kPush && kind != kCheckPush;
  return CreateChild(parent, nId, rect, style);
}

void CButton::SetCheck(bool bChecked) {
  if (m_bChecked == bChecked) return;
  m_bChecked = bChecked;
  Invalidate();
}

// The marks change before the command goes out, so its handler already reads the new state. The
// notice is the second way, for a command that SendCommand reports as not handled. A click on a
// checked radio button leaves it checked but still sends the command.
void CButton::Click() {
  if (!IsWindow() || !IsEnabled() || !GetParent()) return;
  if (m_kind == kCheck || m_kind == kCheckPush) SetCheck(!m_bChecked);
  if (m_kind == kRadio)
    for (CButton* pButton : GetRadioGroup(*GetParent(), *this)) pButton->SetCheck(pButton == this);
  if (!GetParent()->SendCommand(GetId())) Notify(ENotice::kClicked);
}

void CButton::OnPaint(CCanvas& canvas) {
  const CRect client = GetClientRect();
  CButtonLook look;
  // A held button looks raised again while the mouse is outside it; a checked kCheckPush stays
  // down.
  look.bPressed = (m_bPressed && m_bLit) || (m_kind == kCheckPush && m_bChecked);
  look.bEnabled = IsEnabled();
  look.bFocused = HasFocus();
  look.bLit = m_bLit;
  if (m_kind == kGroupBox) return DrawGroupBox(canvas, client, GetCaption(), GetFont());
  if (m_kind == kPush || m_kind == kCheckPush) {
    const auto* pDialog = dynamic_cast<const CDialog*>(GetParent());
    look.bDefault = pDialog && pDialog->GetDefaultButton() == GetId();
    return DrawButton(canvas, client, GetCaption(), GetFont(), look);
  }
  DrawMark(canvas, {client.left, RectCenter(client).y - 6}, m_kind == kRadio ? EMark::kRadio : EMark::kCheck,
           m_bChecked, look);
  const CRect text{client.left + 18, client.top, client.right, client.bottom};
  canvas.TextWithKey(text, GetCaption(), GetFont(), look.bEnabled ? kFaceText : kFaceTextDisabled);
  if (look.bFocused) {
    // The frame reaches 2 pixels past the text on both sides, but not beyond the client area. With
    // client.left 0, a width of 100 and a text of 40, it runs from 16 to 60.
    const int nWidth = std::min(text.Width(), GetFont().GetWidth(GetCaption()) + 2);
    canvas.FocusRect({text.left - 2, text.top, text.left + nWidth, text.bottom});
  }
}

void CButton::OnMouseMove(const CMousePoint& point) {
  // While the button has the capture, points outside its area can arrive too.
  const bool bLit = GetClientRect().Contains(point.at);
  if (bLit == m_bLit) return;
  m_bLit = bLit;
  Invalidate();
}

void CButton::OnMouseLeave() {
  m_bLit = false;
  Invalidate();
}

void CButton::OnLButtonDown(const CMousePoint&) {
  m_bPressed = m_bLit = true;
  SetCapture();
  Invalidate();
}

void CButton::OnLButtonUp(const CMousePoint& point) {
  if (!m_bPressed) return;
  // Released before Click, so that the command's handler does not run with the mouse captured.
  // m_bPressed is cleared in OnCaptureLost, which also ends a press that gets no release.
  ReleaseCapture();
  if (GetClientRect().Contains(point.at)) Click();
}

void CButton::OnCaptureLost() {
  m_bPressed = false;
  Invalidate();
}

bool CButton::OnKeyDown(const CKeyPress& key) {
  if (key.nKey != kKeySpace) return false;
  // Repeats are swallowed, or a held key would keep toggling a check box.
  if (!key.bRepeat) Click();
  return true;
}

bool CButton::OnMnemonic() {
  if (m_kind == kGroupBox) return false;
  SetFocus();
  Click();
  return true;
}

// Children before the member are gathered on trial and dropped when a new group begins. With radio
// buttons A (bGroup), B, C (bGroup), D, asking for D gathers A and B, clears them at C and returns
// C and D; asking for A stops at C. Other controls in between do not end a group. A member that is
// not among them gives an empty result.
std::vector<CButton*> GetRadioGroup(const CWnd& parent, const CWnd& member) {
  std::vector<CButton*> aGroup;
  bool bFound = false;
  for (CWnd* pChild : parent.GetChildren()) {
    auto* pButton = dynamic_cast<CButton*>(pChild);
    if (!pButton || pButton->GetKind() != CButton::kRadio) continue;
    if (pButton->GetStyle().bGroup) {
      if (bFound) break;
      aGroup.clear();
    }
    aGroup.push_back(pButton);
    bFound = bFound || pButton == &member;
  }
  return bFound ? aGroup : std::vector<CButton*>{};
}

int GetRadioIndex(const CWnd& parent, int nFirstId) {
  const CWnd* pFirst = parent.GetChild(nFirstId);
  if (!pFirst) return -1;
  const std::vector<CButton*> aGroup = GetRadioGroup(parent, *pFirst);
  const auto it = std::find_if(aGroup.begin(), aGroup.end(), [](const CButton* p) { return p->IsChecked(); });
  return it == aGroup.end() ? -1 : static_cast<int>(it - aGroup.begin());
}

void SetRadioIndex(CWnd& parent, int nFirstId, int nIndex) {
  const CWnd* pFirst = parent.GetChild(nFirstId);
  if (!pFirst) return;
  const std::vector<CButton*> aGroup = GetRadioGroup(parent, *pFirst);
  // An index outside the group, such as -1, clears every button. SetCheck sends no command, unlike
  // Click.
  for (int i = 0; i < static_cast<int>(aGroup.size()); ++i) aGroup[i]->SetCheck(i == nIndex);
}

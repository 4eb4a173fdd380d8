#include "ui/picture_window.h"

#include <algorithm>
#include <utility>

#include "platform/check_flags.h"
#include "platform/desktop.h"
#include "platform/look.h"

// ---- picture

void CPictureBase::SetBackground(std::string strFile) {
  m_strFile = std::move(strFile);
  m_background = {};
  m_wnd.Invalidate();
}

CPicture& CPictureBase::GetBackground() {
  if (m_background.IsEmpty() && !m_strFile.empty()) {
    m_background = LoadPicture(m_strFile);
    if (m_background.IsEmpty()) m_background = CPicture(m_wnd.GetClientRect().Size());
  }
  return m_background;
}

void CPictureBase::ReloadBackground() {
  if (!ReloadPicture(GetBackground(), m_strFile)) m_background = {};
  m_wnd.Invalidate();
}

void CPictureBase::PaintPicture(CCanvas& canvas) {
  const CPicture& background = GetBackground();
  canvas.Draw(background);
  DrawContents(canvas);
  for (const CSpotState& spot : m_aSpots) {
    const CSpotLayout& layout = spot.layout;
    if (canvas.GetClip().Intersected(layout.place).IsEmpty()) continue;
    CPoint face = kUnsetPoint;
    if (!IsSpotEnabled(spot.nId))
      face = spot.bLit && layout.disabledLit.IsSet() ? layout.disabledLit : layout.disabled;
    else if (IsSpotSelected(spot.nId) && layout.selected.IsSet())
      face = layout.selected;
    else if (spot.bLit && spot.bInverts)
      canvas.Invert(layout.place);
    else if (spot.bLit && spot.bBrightens)
      canvas.Brighten(layout.place);
    else if (spot.bLit)
      face = layout.lit;
    if (face.IsSet()) canvas.Draw(background, layout.Face(face), layout.place.TopLeft());
    if (IsFramed(spot.nId)) canvas.Frame(layout.place, kDefaultFrame);
  }
}

// ---- hot spots

void CPictureBase::SetSpots(std::span<const CSpot> spots) {
  m_aSpots.assign(spots.begin(), spots.end());
  LightAtCursor();
}

const CSpot* CPictureBase::FindSpot(int nId) const {
  const auto it = std::find_if(m_aSpots.begin(), m_aSpots.end(), [nId](const CSpot& spot) { return spot.nId == nId; });
  return it == m_aSpots.end() ? nullptr : &*it;
}

bool CPictureBase::IsSpotLit(int nSpot) const {
  return std::any_of(m_aSpots.begin(), m_aSpots.end(),
                     [nSpot](const CSpotState& spot) { return spot.nId == nSpot && spot.bLit; });
}

void CPictureBase::InvalidateSpot(int nSpot) {
  if (const CSpot* pSpot = FindSpot(nSpot)) m_wnd.Invalidate(pSpot->layout.place);
}

void CPictureBase::Light(CPoint at) {
  for (CSpotState& spot : m_aSpots) {
    const bool bLit = spot.layout.place.Contains(at);
    if (std::exchange(spot.bLit, bLit) != bLit) m_wnd.Invalidate(spot.layout.place);
  }
}

void CPictureBase::LightAtCursor() {
  if (!m_wnd.IsWindow()) return;
  const CPoint cursor = Desktop().GetCursorPos();
  const CWnd* pUnder = Desktop().WindowFromPoint(cursor);
  const bool bInside = pUnder && (pUnder == &m_wnd || pUnder->IsChildOf(m_wnd));
  bInside ? Light(m_wnd.ScreenToClient(cursor)) : Darken();
}

void CPictureBase::PutCursorOn(int nSpot) {
  if (const CSpot* pSpot = FindSpot(nSpot)) PutCursorOn(pSpot->layout.place);
}

void CPictureBase::PutCursorOn(const CRect& rect) {
  if (m_wnd.IsWindow()) Desktop().SetCursorPos(m_wnd.ClientToScreen(RectCenter(rect)));
}

void CPictureBase::PutCursorInMiddle() {
  const CPoint middle = RectCenter(m_wnd.GetClientRect());
  const auto isEnabled = [this](const CSpotState& spot) { return IsSpotEnabled(spot.nId); };
  const auto isRefused = [&](const CSpotState& spot) { return spot.layout.place.Contains(middle) && !isEnabled(spot); };
  const auto first = std::find_if(m_aSpots.begin(), m_aSpots.end(), isEnabled);
  const bool bAway = first != m_aSpots.end() && std::any_of(m_aSpots.begin(), m_aSpots.end(), isRefused);
  PutCursorOn(bAway ? first->layout.place : m_wnd.GetClientRect());
}

bool CPictureBase::Press(bool bDouble) {
  if (DismissPopup()) return true;
  const auto it = std::find_if(m_aSpots.begin(), m_aSpots.end(),
                               [this](const CSpotState& spot) { return spot.bLit && IsSpotEnabled(spot.nId); });
  if (it == m_aSpots.end()) return false;
  const int nSpot = it->nId;  // the action may change the table, or destroy the window
  const CRef<CWnd> pWnd = &m_wnd;
  it->bLit = false;
  m_wnd.Invalidate(it->layout.place);
  bDouble ? OnSpotDoubleClick(nSpot) : Act(nSpot);
  if (pWnd) LightAtCursor();
  return true;
}

bool CPictureBase::AskMenu(CPoint screen) {
  CActionMenu menu = GetMenuAt(m_wnd.ScreenToClient(screen));
  if (!menu.empty()) return ShowContextMenu(m_wnd, std::move(menu), screen);
  if (!CheckFlags[CF_RIGHT_CLICK] || !m_wnd.GetClientRect().Contains(m_wnd.ScreenToClient(screen))) return false;
  m_wnd.GetTopWindow()->PostClose();
  return true;
}

// ---- messages laid over the window

void CPictureBase::ShowPopup(const CPopup& popup) {
  m_popup.onTime = [this] { DismissPopup(); };
  m_popup.Show(m_wnd, popup);
}

bool CPictureBase::DismissPopup() {
  if (!HasPopup()) return false;
  const CPopup& popup = m_popup.GetPopup();
  m_popup.DestroyWindow();
  Desktop().NoteClosed();
  if (popup.nNextStep) m_wnd.PostStep(popup.nNextStep, popup.nNextValue);
  return true;
}

// Who chooses in a list or types into a field has left the button on which the mouse still rests: Enter must not press
// it then. A click does.
void CPictureBase::LeaveByKey(int nKey) {
  constexpr int kOthers[] = {kKeyEnter, kKeyEscape, kKeyShift, kKeyControl, kKeyAlt};
  if (m_wnd.HasFocus() || std::find(std::begin(kOthers), std::end(kOthers), nKey) != std::end(kOthers)) return;
  Darken();
}

// Buttons only: a value that can be clicked would open its calculator again and again.
bool CPictureBase::PressByEnter(const CKeyPress& key) {
  if (key.nKey != kKeyEnter || key.bRepeat || key.bAlt) return false;
  const auto isLitButton = [](const CSpotState& spot) {
    return spot.bLit && (spot.layout.lit.IsSet() || spot.bBrightens);
  };
  return std::any_of(m_aSpots.begin(), m_aSpots.end(), isLitButton) && Press(false);
}

bool CPictureBase::PressOnlyButton() {
  const auto isEnabled = [this](const CSpotState& spot) { return IsSpotEnabled(spot.nId); };
  if (std::ranges::count_if(m_aSpots, isEnabled) != 1) return false;
  Act(std::ranges::find_if(m_aSpots, isEnabled)->nId);
  return true;
}

// A message takes all keys: none must end the dialog below it.
bool CPictureBase::PressKey(const CKeyPress& key) {
  if (!HasPopup() || key.bAlt) {
    LeaveByKey(key.nKey);
    return false;
  }
  // Space may be held to hurry through them; Enter or Escape held since the last screen must not do so.
  const bool bCloses = (key.nKey == kKeyEnter || key.nKey == kKeyEscape) && !key.bRepeat;
  if (key.nKey == kKeySpace || bCloses) DismissPopup();
  return true;
}

// ---- dialogs

CPictureDialog::CPictureDialog(CWnd* pParent, const std::string& strCaption, std::string strPicture, CSize client,
                               std::span<const CSpot> spots)
    : CPictureWindow(pParent, strCaption, client) {
  SetBackground(std::move(strPicture));
  SetSpots(spots);
}

void CPictureDialog::OnFirstIdle() { FindSpot(kOk) ? PutCursorOn(kOk) : PutCursorInMiddle(); }

void CPictureDialog::OnOK() { FindSpot(kOk) ? EndDialog(kOk) : static_cast<void>(Press(false)); }

bool CPictureDialog::RouteCommand(int nCommand) {
  const bool bDisabled = FindSpot(nCommand) && !IsSpotEnabled(nCommand);
  return bDisabled || CDialog::RouteCommand(nCommand);
}

// Space goes on after a result as after a message.
bool CPictureDialog::OnDialogKey(const CKeyPress& key, CWnd& focus) {
  if (key.nKey == kKeySpace && !key.bRepeat && &focus == this && PressOnlyButton()) return true;
  const bool bRefused = FindSpot(kOk) && !IsSpotEnabled(kOk);
  return (bRefused && PressByEnter(key)) || CPictureWindow::OnDialogKey(key, focus);
}

void CPictureDialog::Act(int nSpot) {
  if (nSpot == kOk || nSpot == kCancel)
    SendCommand(nSpot);
  else
    OnSpot(nSpot);
}

CDimmed::CDimmed(CPictureBase& window) : m_window(window), m_pWnd(&window.m_wnd), m_bBefore(m_pWnd->SetDimmed(true)) {
  m_pWnd->UpdateWindow();
}

CDimmed::~CDimmed() {
  if (!m_pWnd) return;
  m_pWnd->SetDimmed(m_bBefore);
  m_window.LightAtCursor();
}

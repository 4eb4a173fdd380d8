/*
 * Paints a window from one picture file and makes parts of it work as buttons. The mouse lights
 * spots through Light(), keys choose one through Choose(), which moves the cursor there as well,
 * and both ways lead through PressSpot() to Act(). m_nChosen is an index into m_aSpots and must be
 * dropped whenever that table changes. A message laid over the window takes presses and keys
 * first. The dialogs at the end tie the spots kOk and kCancel to the ordinary dialog commands.
 */
#include "ui/picture_window.h"

#include <algorithm>
#include <cstdlib>
#include <utility>

#include "platform/check_flags.h"
#include "platform/controls/control_keys.h"
#include "platform/desktop.h"
#include "platform/look.h"

// ---- picture

void CPictureBase::SetBackground(std::string strFile) {
  m_strFile = std::move(strFile);
  // The old picture goes at once; the new one is loaded when GetBackground() is next called.
  m_background = {};
  m_wnd.Invalidate();
}

CPicture& CPictureBase::GetBackground() {
  if (m_background.IsEmpty() && !m_strFile.empty()) {
    m_background = LoadPicture(m_strFile);
    // If loading fails, a blank picture of the window's size takes its place; otherwise each
    // painting would try the file again.
    if (m_background.IsEmpty()) m_background = CPicture(m_wnd.GetClientRect().Size());
  }
  return m_background;
}

void CPictureBase::PaintPicture(CCanvas& canvas) {
  const CPicture& background = GetBackground();
  canvas.Draw(background);
  DrawContents(canvas);
  for (const CSpotState& spot : m_aSpots) {
    // As long as a key has chosen a spot, it alone has the frame, whatever IsFramed() says of the
    // others.
    const bool bFramed = m_nChosen < 0 ? IsFramed(spot.nId) : &spot == &m_aSpots[m_nChosen];
    const CSpotLayout& layout = spot.layout;
    if (canvas.GetClip().Intersected(layout.place).IsEmpty()) continue;
    CPoint face = kUnsetPoint;
    // The order decides: disabled goes before selected, and selected before lit. Inverting and
    // brightening change what is already on the canvas, so they need the background and contents
    // below them. A face that isn't set leaves the spot as the background shows it.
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
    // Faces are cut from the background picture itself, which therefore holds more than the window
    // shows.
    if (face.IsSet()) canvas.Draw(background, layout.Face(face), layout.place.TopLeft());
    if (bFramed) canvas.Frame(layout.place, kDefaultFrame);
  }
}

// ---- hot spots

void CPictureBase::SetSpots(std::span<const CSpot> spots) {
  m_aSpots.assign(spots.begin(), spots.end());
  // The old index may lie beyond the new table, and LightAtCursor() would use it.
  m_nChosen = -1;
  LightAtCursor();
}

const CSpot* CPictureBase::FindSpot(int nId) const {
  const auto it = std::find_if(m_aSpots.begin(), m_aSpots.end(), [nId](const CSpot& spot) { return spot.nId == nId; });
  // The pointer leads into m_aSpots and is good only until the next SetSpots().
  return it == m_aSpots.end() ? nullptr : &*it;
}

bool CPictureBase::IsSpotLit(int nSpot) const {
  return std::any_of(m_aSpots.begin(), m_aSpots.end(),
                     [nSpot](const CSpotState& spot) { return spot.nId == nSpot && spot.bLit; });
}

void CPictureBase::Light(CPoint at) {
  for (CSpotState& spot : m_aSpots) {
    const bool bLit = spot.layout.place.Contains(at);
    // Only spots whose state changes are painted again, so this can be called for each movement of
    // the mouse.
    if (std::exchange(spot.bLit, bLit) != bLit) m_wnd.Invalidate(spot.layout.place);
  }
  if (m_nChosen < 0) return;
  // After Choose() the mouse may still report its old place. m_bCursorDue keeps the choice until
  // the cursor has arrived on the spot; from then on, leaving it gives the choice up.
  if (m_aSpots[m_nChosen].bLit)
    m_bCursorDue = false;
  else if (!m_bCursorDue)
    ForgetChoice();
}

void CPictureBase::LightAtCursor() {
  if (!m_wnd.IsWindow()) return;
  const CPoint cursor = Desktop().GetCursorPos();
  const CWnd* pUnder = Desktop().WindowFromPoint(cursor);
  // A control inside the window counts as the window, while another window lying over it darkens
  // the spots.
  const bool bInside = pUnder && (pUnder == &m_wnd || pUnder->IsChildOf(m_wnd));
  bInside ? Light(m_wnd.ScreenToClient(cursor)) : Darken();
}

void CPictureBase::PutCursorOn(int nSpot) {
  if (const CSpot* pSpot = FindSpot(nSpot)) PutCursorOn(pSpot->layout.place);
}

void CPictureBase::PutCursorOn(const CRect& rect) {
  if (m_wnd.IsWindow()) Desktop().SetCursorPos(m_wnd.ClientToScreen(RectCenter(rect)));
}

void CPictureBase::PutCursorOnFirst() {
  if (const int i = FindNext(-1, 1); i >= 0) PutCursorOn(m_aSpots[i].layout.place);
}

void CPictureBase::PutCursorInMiddle() {
  const CPoint middle = RectCenter(m_wnd.GetClientRect());
  const auto isEnabled = [this](const CSpotState& spot) { return IsSpotEnabled(spot.nId); };
  const auto isRefused = [&](const CSpotState& spot) { return spot.layout.place.Contains(middle) && !isEnabled(spot); };
  const auto first = std::find_if(m_aSpots.begin(), m_aSpots.end(), isEnabled);
  // A cursor in the middle of the window could rest on a disabled spot. Then it goes to the first
  // enabled one, if there is any.
  const bool bAway = first != m_aSpots.end() && std::any_of(m_aSpots.begin(), m_aSpots.end(), isRefused);
  PutCursorOn(bAway ? first->layout.place : m_wnd.GetClientRect());
}

bool CPictureBase::Press(bool bDouble) {
  // The press that removes a message does nothing else, even if a spot lies below it.
  if (DismissPopup()) return true;
  // Where lit spots overlap, the first enabled one in the table gets the press.
  const auto it = std::find_if(m_aSpots.begin(), m_aSpots.end(),
                               [this](const CSpotState& spot) { return spot.bLit && IsSpotEnabled(spot.nId); });
  if (it == m_aSpots.end()) return false;
  PressSpot(*it, bDouble);
  return true;
}

void CPictureBase::PressSpot(CSpotState& spot, bool bDouble) {
  const int nSpot = spot.nId;  // the action may change the table, or destroy the window
  const CRef<CWnd> pWnd = &m_wnd;
  // The spot goes dark before the action, which may open a window over it. Afterwards
  // LightAtCursor() lights whatever the cursor is on by then, provided that the window still
  // exists.
  spot.bLit = false;
  m_wnd.Invalidate(spot.layout.place);
  ForgetChoice();
  bDouble ? OnSpotDoubleClick(nSpot) : Act(nSpot);
  if (pWnd) LightAtCursor();
}

bool CPictureBase::AskMenu(CPoint screen) {
  CActionMenu menu = GetMenuAt(m_wnd.ScreenToClient(screen));
  if (!menu.empty()) return ShowContextMenu(m_wnd, std::move(menu), screen);
  // Where there is no menu, a right click closes the whole window if the flag is set. The closing
  // is posted, so this call returns first.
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
  m_popup.DestroyWindow();
  Desktop().NoteClosed();
  return true;
}

// ---- keys

void CPictureBase::Darken() {
  // The choice has to go first: with m_bCursorDue still set, Light() would keep it.
  ForgetChoice();
  Light({kUnset, kUnset});
}

int CPictureBase::FindNext(int i, int nStep) const {
  const int nCount = static_cast<int>(m_aSpots.size());
  // The search begins one step beyond i and doesn't go round. So -1 with step 1 begins at the
  // first spot, and the size of the table with step -1 at the last. Disabled spots and those
  // without a place are passed over.
  for (i += nStep; i >= 0 && i < nCount; i += nStep)
    if (IsSpotEnabled(m_aSpots[i].nId) && !m_aSpots[i].layout.place.IsEmpty()) return i;
  return -1;
}

// The nearest on that side, rather one straight ahead. Where nothing lies there it is the next in their order, so that
// every arrow leads on.
int CPictureBase::FindTowards(int i, int nArrow) const {
  constexpr int kAside = 3;  // so much farther away it seems
  const bool bForward = nArrow == kKeyRight || nArrow == kKeyDown;
  const bool bAcross = nArrow == kKeyLeft || nArrow == kKeyRight;
  const int nSign = bForward ? 1 : -1;
  int nBest = -1, nLeast = 0;
  // Without a starting spot there is nothing to measure from: the loop is skipped, and the arrow
  // leads to the first or the last spot.
  for (int n = i < 0 ? -1 : FindNext(-1, 1); n >= 0; n = FindNext(n, 1)) {
    const CPoint by = RectCenter(m_aSpots[n].layout.place) - RectCenter(m_aSpots[i].layout.place);
    const int nAhead = nSign * (bAcross ? by.x : by.y), nAside = std::abs(bAcross ? by.y : by.x);
    const int nDistance = nAhead + kAside * nAside;
    // Going right, a spot 100 ahead in line counts 100, while one 40 ahead and 30 aside counts 40
    // + 3 * 30 = 130 and loses. One 40 ahead may lie at most 120 aside; beyond that it isn't on
    // this side. Of equals the earlier one stays.
    if (n == i || nAhead <= 0 || nAside > kAside * nAhead || (nBest >= 0 && nDistance >= nLeast)) continue;
    nBest = n;
    nLeast = nDistance;
  }
  if (nBest < 0) nBest = FindNext(i, nSign);
  // Past the end it goes round to the other end of the table.
  return nBest >= 0 ? nBest : FindNext(bForward ? -1 : static_cast<int>(m_aSpots.size()), nSign);
}

int CPictureBase::IndexOfLit() const {
  // The choice goes before the light, which may still be elsewhere or on several spots.
  if (m_nChosen >= 0) return m_nChosen;
  const auto it = std::find_if(m_aSpots.begin(), m_aSpots.end(), [](const CSpotState& spot) { return spot.bLit; });
  return it == m_aSpots.end() ? -1 : static_cast<int>(it - m_aSpots.begin());
}

void CPictureBase::Choose(int i) {
  m_nChosen = i;
  const CPoint at = RectCenter(m_aSpots[i].layout.place);
  Light(at);
  // Set after Light(), which has just cleared it because the spot is lit, and before the cursor is
  // moved.
  m_bCursorDue = true;
  Desktop().SetCursorPos(m_wnd.ClientToScreen(at));
  m_wnd.Invalidate();  // the frame has been elsewhere
}

void CPictureBase::ForgetChoice() {
  // The whole window is painted again, because the frame may return to another spot; without a
  // choice nothing is.
  if (std::exchange(m_nChosen, -1) >= 0) m_wnd.Invalidate();
}

// The control with the focus keeps it, but gets none of these as long as a spot is chosen.
bool CPictureBase::UseChoice(const CKeyPress& key) {
  if (m_nChosen < 0 || key.bAlt || key.bControl) return false;
  if (IsArrowKey(key)) return ChooseByArrow(key), true;
  if (key.nKey == kKeyTab) return ChooseByTab(key.bShift), true;
  if (key.nKey != kKeyEnter && key.nKey != kKeySpace) return false;
  // A held key or a disabled spot does nothing, but the key still counts as used and doesn't reach
  // the control with the focus.
  if (!key.bRepeat && IsSpotEnabled(m_aSpots[m_nChosen].nId)) PressSpot(m_aSpots[m_nChosen], false);
  return true;
}

bool CPictureBase::ChooseByTab(bool bBack) {
  const int nStep = bBack ? -1 : 1, nBefore = bBack ? static_cast<int>(m_aSpots.size()) : -1;
  CWnd* const pControl = FindTabStop(m_wnd, nullptr, !bBack);
  // Coming from the controls, Tab begins at the first spot and Shift+Tab at the last. Otherwise it
  // goes on from the chosen spot, or from the lit one if the window has no controls.
  int nNext = FindNext(m_nChosen < 0 && pControl ? nBefore : IndexOfLit(), nStep);
  if (nNext < 0 && m_nChosen >= 0 && pControl) {  // round to the controls again
    Darken();
    EnterTabStop(*pControl);
    return true;
  }
  // With no control to return to, Tab goes round among the spots.
  if (nNext < 0) nNext = FindNext(nBefore, nStep);
  if (nNext >= 0) Choose(nNext);
  return nNext >= 0;
}

// Tab goes through the controls of the window, then through its spots.
bool CPictureBase::LeaveControls(const CKeyPress& key, CWnd& focus) {
  if (key.nKey != kKeyTab || key.bAlt || key.bControl) return false;
  CWnd* const pFirst = FindTabStop(m_wnd, nullptr, !key.bShift);
  // The focus is on the last control if the next stop after it is the first one again. A window
  // without stops goes straight to its spots.
  const bool bLast = !pFirst || (&focus != &m_wnd && FindTabStop(m_wnd, &focus, !key.bShift) == pFirst);
  return bLast && ChooseByTab(key.bShift);
}

bool CPictureBase::ChooseByArrow(const CKeyPress& key) {
  if (!IsArrowKey(key)) return false;
  const int nNext = FindTowards(IndexOfLit(), key.nKey);
  if (nNext < 0) return false;
  Choose(nNext);
  return true;
}

// Who chooses in a list or types into a field has left the button on which the mouse still rests: Enter must not press
// it then. A click does.
void CPictureBase::LeaveByKey(int nKey) {
  constexpr int kOthers[] = {kKeyEnter, kKeyEscape, kKeyShift, kKeyControl, kKeyAlt};
  // These keys choose and type nothing, so the lit button stays; so it does while the window
  // itself has the focus.
  if (m_wnd.HasFocus() || std::find(std::begin(kOthers), std::end(kOthers), nKey) != std::end(kOthers)) return;
  Darken();
}

// Buttons only: a value that can be clicked would open its calculator again and again.
bool CPictureBase::PressByEnter(const CKeyPress& key) {
  if (key.nKey != kKeyEnter || key.bRepeat || key.bAlt) return false;
  const auto isLitButton = [](const CSpotState& spot) {
    // A spot that is merely inverted when lit has neither mark and so is no button here.
    return spot.bLit && (spot.layout.lit.IsSet() || spot.bBrightens);
  };
  return std::any_of(m_aSpots.begin(), m_aSpots.end(), isLitButton) && Press(false);
}

bool CPictureBase::PressOnlyButton() {
  const auto isEnabled = [this](const CSpotState& spot) { return IsSpotEnabled(spot.nId); };
  // With two or more enabled spots it would be unclear which one is meant.
  if (std::ranges::count_if(m_aSpots, isEnabled) != 1) return false;
  Act(std::ranges::find_if(m_aSpots, isEnabled)->nId);
  return true;
}

// A message takes all keys: none must end the dialog below it.
bool CPictureBase::PressKey(const CKeyPress& key) {
  // With Alt a key takes its usual way even while a message is up.
  if (!HasPopup() || key.bAlt) {
    if (UseChoice(key)) return true;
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

// Without a spot kOk, the command presses the lit spot, if any, and leaves the dialog open unless
// that spot's action ends it.
void CPictureDialog::OnOK() { FindSpot(kOk) ? EndDialog(kOk) : static_cast<void>(Press(false)); }

bool CPictureDialog::RouteCommand(int nCommand) {
  // The command of a disabled spot counts as handled and ends here, so it can't run by another way
  // than the spot.
  const bool bDisabled = FindSpot(nCommand) && !IsSpotEnabled(nCommand);
  return bDisabled || CDialog::RouteCommand(nCommand);
}

// Space goes on after a result as after a message.
bool CPictureDialog::OnDialogKey(const CKeyPress& key, CWnd& focus) {
  if (key.nKey == kKeySpace && !key.bRepeat && &focus == this && PressOnlyButton()) return true;
  // Where kOk has no frame, Enter first presses the button below the mouse; a framed kOk leaves
  // Enter to the base class.
  const bool bUnframed = FindSpot(kOk) && !IsFramed(kOk);
  return (bUnframed && PressByEnter(key)) || CPictureWindow::OnDialogKey(key, focus);
}

void CPictureDialog::Act(int nSpot) {
  // These two are sent as commands, so they pass the same check in RouteCommand() as those from
  // the keyboard.
  if (nSpot == kOk || nSpot == kCancel)
    SendCommand(nSpot);
  else
    OnSpot(nSpot);
}

bool CPictureQuestion::OnInitDialog() {
  EnableClose(false);
  return true;
}

void CPictureQuestion::OnFirstIdle() { PutCursorOnFirst(); }

// The state before is kept, so that these can be nested: the inner one puts back true, and only
// the outer one brightens the window again. Updating at once shows it dimmed before anything else
// is opened.
CDimmed::CDimmed(CPictureBase& window) : m_window(window), m_pWnd(&window.m_wnd), m_bBefore(m_pWnd->SetDimmed(true)) {
  m_pWnd->UpdateWindow();
}

CDimmed::~CDimmed() {
  // The window may have been destroyed in the meantime; then m_window must not be touched either.
  if (!m_pWnd) return;
  m_pWnd->SetDimmed(m_bBefore);
  // The cursor may have moved while another window had the mouse.
  m_window.LightAtCursor();
}

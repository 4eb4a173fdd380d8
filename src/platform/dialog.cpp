#include "platform/dialog.h"

#include <utility>
#include <vector>

#include "platform/canvas.h"
#include "platform/controls/control_keys.h"
#include "platform/controls/form.h"
#include "platform/desktop.h"
#include "platform/look.h"

namespace {
CWnd* GetLastOwner(CWnd* pWnd) {
  while (pWnd && pWnd->GetOwner()) pWnd = pWnd->GetOwner();
  return pWnd;
}

// A floating window may close by itself, and would take the dialog along: it never owns one unless it asks for it.
// Who names the main window means the one in which the player works.
CWnd* FindOwner(CWnd* pParent) {
  CDesktop& desktop = Desktop();
  if (pParent && pParent->GetTopWindow() != desktop.GetMainWindow()) return pParent->GetTopWindow();
  if (CWnd* pDialog = desktop.GetModalDialog()) return pDialog;
  CWnd* pActive = GetLastOwner(desktop.GetActiveWindow());
  if (pActive && pActive->GetStyle().bLikeMain) return pActive;
  return desktop.GetMainWindow() ? desktop.GetMainWindow() : pActive;
}

// What stands still while a dialog waits for the player: its owner with the frame behind it, the main window and those
// like it, and the dialogs that wait already, whoever has opened them. A rule that asks can't be started again from
// there.
class CStandstill {
 public:
  explicit CStandstill(CWnd* pOwner) {
    Disable(pOwner);
    Disable(GetLastOwner(pOwner));
    Disable(Desktop().GetMainWindow());
    for (CWnd* pWnd : Desktop().GetTopWindows())
      if (pWnd->GetStyle().bLikeMain) Disable(pWnd);
    for (CWnd* pDialog : Desktop().GetModalDialogs()) Disable(pDialog);
  }
  ~CStandstill() { End(); }

  void End() {  // only what it has disabled itself
    for (const CRef<CWnd>& pWnd : std::exchange(m_aDisabled, {}))
      if (pWnd) pWnd->EnableWindow(true);
  }

 private:
  void Disable(CWnd* pWnd) {
    if (!pWnd || !pWnd->IsEnabled()) return;
    m_aDisabled.emplace_back(pWnd);
    pWnd->EnableWindow(false);
  }

  std::vector<CRef<CWnd>> m_aDisabled;
};

// Also when the loop ends by an exception, no window stays behind.
class CClosedAtEnd {
 public:
  explicit CClosedAtEnd(CWnd& wnd) : m_wnd(wnd) {}
  ~CClosedAtEnd() { m_wnd.DestroyWindow(); }

 private:
  CWnd& m_wnd;
};
}  // namespace

bool CDialog::Open(CWnd* pOwner) {
  m_bEnded = m_bIdle = false;
  m_nResult = kCancel;
  CWndStyle style;
  style.frame = m_strCaption.empty() ? CWndStyle::kPlain : CWndStyle::kDialog;
  style.strCaption = m_strCaption;
  style.bVisible = false;
  const CSize frame = GetFrameSize(style);
  if (!CreateTop(pOwner, CRect::At(0, 0, m_client.cx + frame.cx, m_client.cy + frame.cy), style)) return false;
  CenterWindow();
  const CPoint corner = GetRectInParent().TopLeft();
  const bool bFocusFree = OnInitDialog();
  if (m_bEnded || !IsWindow()) return false;
  if (GetRectInParent().TopLeft() == corner) CenterWindow();
  CWnd* pFirst = bFocusFree ? FindTabStop(*this, nullptr, true) : nullptr;
  if (pFirst) pFirst->SetFocus();  // remembered until the dialog is active
  ShowWindow(true);
  return true;
}

int CDialog::DoModal() {
  if (!HasDesktop() || Desktop().HasEnded() || IsWindow()) return kCancel;
  const CRef<CWnd> pOwner = FindOwner(m_pParentWnd);
  if (CWnd* pCapture = Desktop().GetCapture()) pCapture->ReleaseCapture();
  Desktop().CancelPopup();
  const CRef<CWnd> pBefore = Desktop().GetActiveWindow();
  m_bModal = true;
  CStandstill standstill(pOwner);
  const CClosedAtEnd closed(*this);
  const auto idle = [this] {
    if (!std::exchange(m_bIdle, true)) OnFirstIdle();
    OnIdle();
  };
  bool bClosedBefore = false;
  if (Open(pOwner)) {
    Desktop().RunModal(
        *this, [this] { return m_bEnded || !IsWindow(); }, idle);
    bClosedBefore = !IsWindow();
  }
  standstill.End();                                 // before the window goes, so that they can be active again
  if (bClosedBefore && pOwner) pOwner->Activate();  // they couldn't when it went: a battle that is fought on unseen
  DestroyWindow();
  // The player goes on in the floating window from which he came.
  if (pBefore && pOwner && Desktop().GetActiveWindow() == pOwner && pBefore->IsOwnedBy(*pOwner)) pBefore->Activate();
  m_bModal = false;
  return m_nResult;
}

bool CDialog::CreateModeless() {
  if (!HasDesktop()) return false;
  return Open(FindOwner(m_pParentWnd));
}

void CDialog::EndDialog(int nResult) {
  if (m_bEnded) return;
  m_nResult = nResult;
  m_bEnded = true;
  if (!m_bModal) DestroyWindow();
}

void CDialog::UpdateData(bool bSave) {
  CDataExchange exchange(*this, bSave);
  DoDataExchange(exchange);
}

void CDialog::OnOK() {
  UpdateData(true);
  EndDialog(kOk);
}

bool CDialog::RouteCommand(int nCommand) {
  if (OnCommand(nCommand)) return true;
  if (nCommand == kOk) return OnOK(), true;
  if (nCommand == kCancel) return OnCancel(), true;
  return false;
}

void CDialog::SetDefaultButton(int nId) {
  const int nOld = std::exchange(m_nDefaultButton, nId);
  for (int nButton : {nOld, nId})
    if (CWnd* pButton = GetChild(nButton)) pButton->Invalidate();
}

bool CDialog::OnDialogKey(const CKeyPress& key, CWnd& focus) {
  if (key.bAlt && key.nKey != kKeyMenu) return PressByMnemonic(*this, key);
  if (key.nKey == kKeyEnter || key.nKey == kKeyEscape) {
    // Most dialogs have no such buttons, or hide them: the handler is asked all the same.
    const int nCommand = key.nKey == kKeyEscape ? kCancel : IsPushButton(focus) ? focus.GetId() : m_nDefaultButton;
    const CWnd* pButton = GetChild(nCommand);
    if (!pButton || pButton->IsEnabled()) SendCommand(nCommand);
    return true;
  }
  // Fields and lists want the letters for themselves.
  const bool bLetters = &focus == this || dynamic_cast<const CButton*>(&focus);
  return MoveFocusByKey(*this, key, focus) || (bLetters && PressByMnemonic(*this, key));
}

void CDialog::OnPaint(CCanvas& canvas) { canvas.Fill(GetClientRect(), kFace); }

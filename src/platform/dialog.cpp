#include "platform/dialog.h"

#include <utility>

#include "platform/canvas.h"
#include "platform/controls/control_keys.h"
#include "platform/controls/form.h"
#include "platform/desktop.h"
#include "platform/look.h"
#include "platform/menu_window.h"

namespace {
// Disables the owner and the frame at the top of its owners; enables those again that it has disabled itself.
class CDisabledOwners {
 public:
  explicit CDisabledOwners(CWnd* pOwner) {
    CWnd* pFrame = pOwner;
    while (pFrame && pFrame->GetOwner()) pFrame = pFrame->GetOwner();
    Disable(m_pOwner, pOwner);
    Disable(m_pFrame, pFrame);
  }
  ~CDisabledOwners() { Enable(); }

  void Enable() {
    for (auto* pRef : {&m_pFrame, &m_pOwner})
      if (CWnd* pWnd = std::exchange(*pRef, {}).Get()) pWnd->EnableWindow(true);
  }

 private:
  static void Disable(CRef<CWnd>& pRef, CWnd* pWnd) {
    if (!pWnd || !pWnd->IsEnabled()) return;
    pRef = pWnd;
    pWnd->EnableWindow(false);
  }

  CRef<CWnd> m_pOwner;
  CRef<CWnd> m_pFrame;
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
  style.frame = CWndStyle::kDialog;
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
  if (!HasDesktop() || IsWindow()) return kCancel;
  CWnd* pOwner = m_pParentWnd ? m_pParentWnd->GetTopWindow() : Desktop().GetActiveWindow();
  if (CWnd* pCapture = Desktop().GetCapture()) pCapture->ReleaseCapture();
  CloseOpenMenu();
  m_bModal = true;
  CDisabledOwners owners(pOwner);
  const CClosedAtEnd closed(*this);
  const auto idle = [this] {
    if (!std::exchange(m_bIdle, true)) OnFirstIdle();
    OnIdle();
  };
  if (Open(pOwner)) Desktop().RunUntil([this] { return m_bEnded || !IsWindow(); }, idle);
  owners.Enable();  // before the window goes, so that they can be active again
  DestroyWindow();
  m_bModal = false;
  return m_nResult;
}

bool CDialog::CreateModeless() {
  if (!HasDesktop()) return false;
  return Open(m_pParentWnd ? m_pParentWnd->GetTopWindow() : Desktop().GetActiveWindow());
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

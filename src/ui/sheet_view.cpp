#include "ui/sheet_view.h"

#include "platform/trace.h"
#include "ui/question.h"

namespace {
constexpr int kRepeatTimer = 1;
constexpr int kRepeatMs = 500;
constexpr int kFastRepeatMs = 200;

bool IsArrow(int nSpot) { return nSpot == kPreviousRecord || nSpot == kNextRecord; }
}  // namespace

bool CSheetView::CanChangeRecord() const {
  if (IsHeld()) Tell("データホールド");
  return !IsHeld();
}

// ---- the arrows step at once, and again as long as they are held down

void CSheetView::StepRecord(int nSpot, int nRepeatMs) {
  m_nRepeated = nSpot;
  SetTimer(kRepeatTimer, nRepeatMs);
  OnStepRecord(nSpot == kNextRecord ? 1 : -1);
}

void CSheetView::Act(int nSpot) {
  if (IsArrow(nSpot))
    StepRecord(nSpot, kRepeatMs);
  else if (nSpot == kCloseSheet)
    GetTopWindow()->PostClose();
  else
    CPictureView::Act(nSpot);
}

void CSheetView::OnSpotDoubleClick(int nSpot) {
  if (IsArrow(nSpot)) StepRecord(nSpot, kFastRepeatMs);
}

void CSheetView::OnLButtonUp(const CMousePoint&) { KillTimer(kRepeatTimer); }

void CSheetView::OnTimer(int nId) {
  if (nId != kRepeatTimer) return;
  // A message that the last step has brought up ends the repetition, too.
  if (IsSpotLit(m_nRepeated) && IsSpotEnabled(m_nRepeated) && GetTopWindow()->IsEnabled())
    OnStepRecord(m_nRepeated == kNextRecord ? 1 : -1);
  else
    KillTimer(kRepeatTimer);
}

bool CSheetView::OnKeyDown(const CKeyPress& key) {
  const bool bArrow = (key.nKey == kKeyLeft || key.nKey == kKeyRight) && !key.bControl;
  const int nSpot = key.nKey == kKeyRight ? kNextRecord : kPreviousRecord;
  if (key.nKey == kKeyEscape)
    GetTopWindow()->PostClose();
  else if (bArrow && IsSpotEnabled(nSpot))
    OnStepRecord(nSpot == kNextRecord ? 1 : -1);
  else if (DebugMode && key.nKey == kKeyF1 + 4)
    EditShown();
  else if (CPictureView::OnKeyDown(key))
    KillTimer(kRepeatTimer);  // Enter on an arrow: there is no release that could end it
  else
    return false;
  return true;
}

void CSheetView::OnSetFocus() {
  if (m_pMainList) m_pMainList->SetFocus();
}

CHeldSheet::CHeldSheet(CSheetView& sheet) : m_dimmed(sheet), m_pSheet(&sheet) {
  ++sheet.m_nHeld;
  if (onDialog) onDialog(true);
}

CHeldSheet::~CHeldSheet() {
  if (m_pSheet) --m_pSheet->m_nHeld;
  if (onDialog) onDialog(false);
}

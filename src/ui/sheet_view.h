// Data sheets: one record on one painted picture, with arrows to the previous and the next one.
//
//   void CForceDataView::SetForce(CForce& force) {
//     if (m_pForce == &force || !CanChangeRecord()) return;
//     m_pForce = &force;
//     Refresh();
//   }
//   void CForceDataView::OnStepRecord(int nBy) {
//     if (CForce* pForce = GetNeighbourForce(*m_pForce, nBy)) SetForce(*pForce);
//   }
//
//   const CHeldSheet held(*this);   // while one of its dialogs is open
//   CFleetSettingsDlg(this, *m_pForce, m_pForce->IsAtBase()).DoModal();
#pragma once

#include "ui/info_frame.h"
#include "ui/picture_window.h"

// Spots that every sheet knows.
enum ESheetSpot { kPreviousRecord = kCancel + 1, kNextRecord, kCloseSheet };

class CSheetView : public CPictureView, public CInfoView {
 public:
  CSheetView(std::string strPicture, std::span<const CSpot> spots)
      : CPictureView(std::move(strPicture), spots), CInfoView(static_cast<CWnd&>(*this)) {}

  // Texts and lists from the record: after every change of data, too. The record is kept in a CRef.
  virtual void Refresh() { Invalidate(); }
  virtual void OnStepRecord(int /*nBy*/) {}  // -1 or 1
  virtual void EditShown() {}                // F5, for those who make scenarios
  bool IsHeld() const { return m_nHeld > 0; }
  bool CanChangeRecord() const;  // false, with a word to the player, while it is held

  void RefreshAll() override { Refresh(); }
  void OnFrameActivated(bool bActive) override {
    if (bActive) Refresh();
  }
  void OnStep(CStep& step) override {
    if (!TakeRefreshStep(step)) CPictureView::OnStep(step);
  }
  void OnSpotDoubleClick(int nSpot) override;
  void OnLButtonUp(const CMousePoint& point) override;
  void OnTimer(int nId) override;
  bool OnKeyDown(const CKeyPress& key) override;
  void OnSetFocus() override;

 protected:
  void SetMainList(CWnd& list) { m_pMainList = &list; }  // has the focus whenever the sheet would
  void Act(int nSpot) override;

 private:
  friend class CHeldSheet;
  void StepRecord(int nSpot, int nRepeatMs);

  int m_nRepeated = 0;  // the arrow that is held down
  int m_nHeld = 0;      // by so many dialogs
  CRef<CWnd> m_pMainList;
};

// While a dialog of the sheet is open: the sheet is dimmed and keeps its record, orders elsewhere wait.
class CHeldSheet {
 public:
  explicit CHeldSheet(CSheetView& sheet);
  ~CHeldSheet();

  // The main frame counts the open dialogs.
  static inline std::function<void(bool bOpen)> onDialog;

 private:
  CDimmed m_dimmed;
  CRef<CSheetView> m_pSheet;
};

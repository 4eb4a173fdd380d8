// "艦隊データ" and "潜水隊データ": one fleet or submarine squadron, with all its ships.
#pragma once

#include "editor/edit_record.h"
#include "info/force_data.h"
#include "ui/sheet_view.h"

// The force on show can be null: EditShown tests m_pForce before it passes the record to the
// editor, and whoever calls GetForce has to test the result too.
class CForceDataView : public CSheetView {
 public:
  explicit CForceDataView(CForce& force);

  void SetForce(CForce& force);
  const CForce* GetForce() const { return m_pForce; }

  void OnInitialUpdate() override;
  void Refresh() override;
  void EditShown() override {
    if (m_pForce) EditRecord(*m_pForce);
  }
  void OnStepRecord(int nBy) override;
  void DrawContents(CCanvas& canvas) override;
  bool IsSpotEnabled(int nSpot) const override;
  bool IsSpotSelected(int nSpot) const override;
  void OnSpot(int nSpot) override;
  void OnNotice(int nId, ENotice notice) override;
  bool OnKeyDown(const CKeyPress& key) override;

 private:
  void ShowPage(int nPage);
  CShip* GetShip(int i) const;  // null: not known
  CListRow GetRow(int i) const;
  void Rename();
  void ChangeSettings();
  void ChangeHeadquarters();

  // A counted reference, unlike the plain pointer that GetForce returns, which the caller doesn't
  // own.
  CRef<CForce> m_pForce;
  EForcePage m_page;
  // Kept beside the force because the list has an order of its own; a row number counts in this
  // order.
  std::vector<CRef<CShip>> m_aShips;  // by class
  CNotifyListBox m_list;
};

// The data sheet of a land weapon.
#pragma once

#include "editor/edit_record.h"
#include "platform/picture.h"
#include "ui/sheet_view.h"

class CLand;

// SetLand brings in the weapon; until then the view has none and draws no contents.
class CLandDataView : public CSheetView {
 public:
  CLandDataView();

  CLand* GetLand() const { return m_pLand; }
  void SetLand(CLand& land);

  void Refresh() override;
  void EditShown() override {
    if (m_pLand) EditRecord(*m_pLand);
  }
  void OnStepRecord(int nBy) override;
  bool IsSpotEnabled(int nSpot) const override;
  void OnSpot(int nSpot) override;
  CActionMenu GetMenuAt(CPoint at) override;
  void DrawContents(CCanvas& canvas) override;

 private:
  CRef<CLand> m_pLand;
  CPicture m_picture;
  // Kept from the last Refresh, since finding it out means going through the bases and ships.
  bool m_bHasHolders = false;
};

// The data sheet of an aircraft type.
#pragma once

#include "data/forces/air_array.h"
#include "editor/edit_record.h"
#include "platform/picture.h"
#include "ui/notify_list_box.h"
#include "ui/sheet_view.h"

// SetAir changes the type shown; Refresh renews what depends on the document and closes the window
// when the type is gone.
class CAirDataView : public CSheetView {
 public:
  explicit CAirDataView(CAir& air);

  CAir* GetAir() const { return m_pAir; }
  void SetAir(CAir& air);

  void Refresh() override;
  void OnInitialUpdate() override;
  void EditShown() override {
    if (m_pAir) EditRecord(*m_pAir);
  }
  void OnStepRecord(int nBy) override;
  bool IsSpotEnabled(int nSpot) const override;
  void OnSpot(int nSpot) override;
  CActionMenu GetMenuAt(CPoint at) override;
  void DrawContents(CCanvas& canvas) override;

 private:
  void LoadPictures();

  CRef<CAir> m_pAir;
  // As of the last Refresh, for the state of the holders' button.
  bool m_bHasHolders = false;
  CAirArray m_series;  // what was developed from the same type
  // Row i shows m_series[i], so Refresh renews both together.
  CNotifyListBox m_list;
  CPicture m_side;
  CPicture m_engine;
};

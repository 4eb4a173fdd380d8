// The player decides in which order the maintenance troops of a base make its aircraft ready again.
#pragma once

#include <vector>

#include "data/forces/air_list.h"
#include "ui/notify_list_box.h"
#include "ui/picture_window.h"

class CBase;

void OrderAircraft(CWnd& parent, CBase& base);  // asks, and tells the windows
// How many of each entry will be ready again, at least: other maintenance troops and flying boat tenders may help.
std::vector<int> ForecastService(const CAirList& aircraft, int nCapacity);

class CBaseAirOrderDlg : public CPictureDialog {
 public:
  CBaseAirOrderDlg(CWnd* pParent, CBase& base);

  bool OnInitDialog() override;
  void OnOK() override;
  void OnNotice(int, ENotice) override { Invalidate(); }  // the buttons go by the selected row
  bool IsSpotEnabled(int nSpot) const override;
  void OnSpot(int nSpot) override;
  void OnSpotDoubleClick(int nSpot) override;
  void DrawContents(CCanvas& canvas) override;

 private:
  void ShowOrder();

  CBase& m_base;
  CAirList m_aircraft;  // in their new order
  std::vector<int> m_aMaintained;
  CNotifyListBox m_list;
};

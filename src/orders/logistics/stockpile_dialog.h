// "国家備蓄一覧": all that lies in the national stockpile. The player sets how much of each material it holds at most.
#pragma once

#include <vector>

#include "orders/logistics/stockpile_lists_view.h"
#include "ui/calculator.h"
#include "ui/picture_window.h"

class CChassis;
class CEngine;

class CStockpileDlg : public CPictureDialog {
 public:
  explicit CStockpileDlg(CWnd* pParent);

  bool OnInitDialog() override;
  void OnFirstIdle() override {}
  void DrawContents(CCanvas& canvas) override;
  void OnSpot(int nSpot) override;
  void OnNotice(int nId, ENotice notice) override;
  void OnOK() override { EndDialog(kOk); }

 private:
  template <class T>
  struct CTypes {
    std::vector<T*> aRows;
    CNotifyListBox list;
  };
  template <class T, class GetCells>
  void CreateList(CTypes<T>& types, int nId, const CRect& place, std::span<const CColumn> columns, GetCells getCells);
  void ListAircraft();
  void ListUnits();

  CAirFilterBox m_airFilter;
  CLandFilterBox m_landFilter;
  CTypes<CAir> m_aircraft;
  CTypes<CLand> m_units;
  CTypes<CEngine> m_engines;
  CTypes<CChassis> m_chassis;
  CCalculatorWnd m_calculator;
};

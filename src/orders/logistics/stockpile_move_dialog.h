// Moves goods between a base and the national stockpile: the rules are in stockpile_move.h.
#pragma once

#include <vector>

#include "orders/logistics/stockpile_lists_view.h"
#include "orders/logistics/stockpile_move.h"
#include "ui/amount_list_box.h"
#include "ui/picture_window.h"

class CStockpileMoveDlg : public CPictureDialog {
 public:
  CStockpileMoveDlg(CWnd* pParent, CBase& base);

  bool OnInitDialog() override;
  void OnFirstIdle() override {}
  void DrawContents(CCanvas& canvas) override;
  bool IsSpotEnabled(int nSpot) const override;
  void OnSpot(int nSpot) override;
  void OnNotice(int nId, ENotice notice) override;
  void OnOK() override;

 private:
  // What a list shows: its rows leave out the types of which there are none, and those that its filter doesn't admit.
  template <class Entry>
  struct CUnits {
    std::vector<Entry> aRows;
    CAmountListBox list;
  };
  template <class Entry, class T>
  void CreateList(CUnits<Entry>& units, int nId, const CRect& place, std::span<const CColumn> columns,
                  void (CStockpileMove::*pMove)(T&, int));
  void ShowLists();
  void SetAmount(int nSpot, int n);

  CStockpileMove m_move;
  CAirFilterBox m_airFilter;
  CLandFilterBox m_landFilter;
  CUnits<CAirEntry> m_nationalAircraft, m_baseAircraft;
  CUnits<CLandEntry> m_nationalUnits, m_baseUnits;
  CCalculatorWnd m_calculator;
};

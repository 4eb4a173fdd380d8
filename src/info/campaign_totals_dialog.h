// "艦船累計" and "航空機／陸上兵力累計": what Japan has made since the war began, and how both sides lost what they
// had.
#pragma once

#include <string>
#include <utility>
#include <vector>

#include "ui/picture_window.h"

class CKavrelDoc;

// One kind of ship, aircraft or land force.
struct CTotalsRow {
  struct CLosses {
    std::string strCounts;  // of the Allies and of Japan
    std::string strShares;  // of all that the side has lost in battle, in percent
  };
  std::string strMade;
  std::vector<CLosses> aLosses;
  std::string strOtherLosses;  // of Japan, in the same way as below
  std::string strAllLosses;
};
// Losses: {of the Allies, of Japan} for each kind of battle.
CTotalsRow MakeTotalsRow(int nMade, int nObtained, int nCurrent, const std::vector<std::pair<int, int>>& aLosses);

std::vector<CTotalsRow> GetShipTotals(CKavrelDoc& doc);  // each counts the current ones first
std::vector<CTotalsRow> GetAirTotals(CKavrelDoc& doc);
std::vector<CTotalsRow> GetLandTotals(CKavrelDoc& doc);

class CShipStatisticsDlg : public CPictureDialog {
 public:
  explicit CShipStatisticsDlg(CWnd* pParent);
  void DrawContents(CCanvas& canvas) override;

 private:
  std::vector<CTotalsRow> m_aShips;
};

class CAirLandTotalDlg : public CPictureDialog {
 public:
  explicit CAirLandTotalDlg(CWnd* pParent);
  void DrawContents(CCanvas& canvas) override;

 private:
  std::vector<CTotalsRow> m_aAircraft;
  std::vector<CTotalsRow> m_aLandForces;
};

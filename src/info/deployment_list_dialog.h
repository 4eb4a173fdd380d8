// Where the units of one aircraft or land weapon type are: bases, ships and the national stockpile.
//
//   CDeploymentListDlg(this, *m_pAir).RunOver(*this);
#pragma once

#include "info/holders.h"
#include "info/place_list_dialog.h"

class CAir;
class CLand;

// Neither: the national stockpile.
std::string DescribeHolder(const CBase* pBase, const CShip* pShip, const std::string& strBetween = "：");

class CDeploymentListDlg : public CPlaceListDlg {
 public:
  CDeploymentListDlg(CWnd* pParent, CAir& air);
  CDeploymentListDlg(CWnd* pParent, CLand& land);

  int CollectRows() override;
  CListRow GetRow(int i) const override;
  CBase* GetBase(int i) const override { return m_holders.GetBase(i); }
  CShip* GetShip(int i) const override { return m_holders.GetShip(i); }
  bool IsSpotSelected(int nSpot) const override { return nSpot == m_nOrder; }
  void OnSpot(int nSpot) override;
  void DrawContents(CCanvas& canvas) override;

 private:
  std::function<void(CPositionList&)> m_gather;
  std::span<const CCellLayout> m_totals;
  CPositionList m_holders;
  int m_nOrder;  // the spot of the order
};

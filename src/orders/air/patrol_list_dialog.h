// "定期哨戒一覧": all regular patrols, with the place of the selected one on a map. The player can cancel them.
#pragma once

#include "info/place_list_dialog.h"
#include "orders/air/patrol.h"

class CPatrolListDlg : public CPlaceListDlg {
 public:
  explicit CPatrolListDlg(CWnd* pParent);

  int CollectRows() override;
  CListRow GetRow(int i) const override;
  CBase* GetBase(int i) const override { return m_aPatrols[i].pBase; }
  CShip* GetShip(int i) const override;

  bool OnInitDialog() override;
  bool IsSpotEnabled(int nSpot) const override;
  bool IsSpotSelected(int nSpot) const override;
  void OnSpot(int nSpot) override;

 private:
  std::vector<CRegularPatrol> m_aPatrols;
};

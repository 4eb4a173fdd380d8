// The player names a ship: with a free name from the list, a free number of its series, or one that he types.
//
//   CShipNameChoiceDlg dialog(this, *pShip->m_pClass);
//   if (dialog.DoModal() == kOk) pShip->m_nNameId = dialog.m_nNameId, pShip->m_strName = dialog.m_strName;
#pragma once

#include <string>
#include <vector>

#include "ui/row_choice.h"

class CClass;

bool CanRenameShips();  // in this phase

class CShipNameChoiceDlg : public CRowChoiceDialog {
 public:
  CShipNameChoiceDlg(CWnd* pParent, const CClass& type);

  int m_nNameId = -1;     // what was chosen, -1 for a typed name
  std::string m_strName;  // the typed name

  bool OnInitDialog() override;
  bool IsSpotEnabled(int nSpot) const override { return nSpot != kOk || m_list.GetCurSel() >= 0; }
  bool IsSpotSelected(int nSpot) const override;
  void OnSpot(int nSpot) override;
  void OnOK() override;
  void DrawContents(CCanvas& canvas) override;

 private:
  void Offer(bool bAllKinds);
  void TypeName();

  const CClass& m_class;
  bool m_bAllKinds = false;
  std::vector<int> m_aNames;
};

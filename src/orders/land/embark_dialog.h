// After a lost landing the player brings the survivors back aboard (embarkation.h).
#pragma once

#include "orders/land/embarkation.h"
#include "ui/amount_list_box.h"
#include "ui/picture_window.h"

class CLandEmbarkDlg : public CPictureDialog {
 public:
  // The headquarters are those that went ashore, too; empty without any.
  CLandEmbarkDlg(CWnd* pParent, CForce& fleet, const CLandList& units, int nAmmunition, std::string strHeadquarters);

  bool OnInitDialog() override;
  void OnFirstIdle() override;
  void DrawContents(CCanvas& canvas) override;
  bool IsSpotEnabled(int nSpot) const override;
  void OnSpot(int nSpot) override;
  void OnNotice(int nId, ENotice notice) override;
  void OnOK() override;
  bool IsFramed(int) const override { return false; }  // first everybody, then the end
  void OnCancel() override { OnOK(); }                 // nobody is left behind by a key

 private:
  int GetShip() const { return m_ships.GetCurSel(); }
  void ShowCargo();

  CEmbarkation m_embarkation;
  CForce& m_fleet;
  const std::string m_strHeadquarters;
  CNotifyListBox m_ships;
  CNotifyListBox m_cargo;
  CAmountListBox m_ashore;
};

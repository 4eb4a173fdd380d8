// Scrapping aircraft: dialogs that show the orders of air_scrap.h and give them when the player confirms.
#pragma once

#include "production/air_scrap.h"
#include "ui/amount_list_box.h"
#include "ui/quantity_dialog.h"

// How many of one type.
class CAirScrapAmountDlg : public CQuantityDlg {
 public:
  CAirScrapAmountDlg(CWnd* pParent, CAirScrap& scrap);

  int GetMaxQuantity() const override { return m_scrap.GetMaxQuantity(); }
  void OnOK() override;
  void DrawContents(CCanvas& canvas) override;

 private:
  CAirScrap& m_scrap;
};

// Which ones aboard a ship.
class CAirScrapListDlg : public CPictureDialog {
 public:
  CAirScrapListDlg(CWnd* pParent, CShip& ship);

  bool OnInitDialog() override;
  bool IsSpotEnabled(int nSpot) const override;
  void OnSpot(int nSpot) override;
  void DrawContents(CCanvas& canvas) override;

 private:
  CShipAirScrap m_scrap;
  CAmountListBox m_list;
};

// How many weapons of one type to scrap, and what that gives back. The caller applies it.
#pragma once

#include "production/land_scrap.h"
#include "ui/quantity_dialog.h"

class CLand;

class CLandScrapAmountDlg : public CQuantityDlg {
 public:
  enum EPlace { kProduction, kBase };

  CLandScrapAmountDlg(CWnd* pParent, EPlace place, const CLand& land, int nStock);

  // What the returned iron, war horses and chassis are added to.
  int m_nIron = 0;
  int m_nHorses = 0;
  int m_nChassis = 0;
  // At a base: what lies there besides, only shown.
  int m_nExtraIron = 0;
  int m_nExtraHorses = 0;

  int GetReturnedIron() const { return static_cast<int>(static_cast<int64_t>(m_nQuantity) * m_value.nIron / 10); }
  int GetReturnedHorses() const { return m_nQuantity * m_value.nHorses; }
  int GetReturnedChassis() const { return m_nQuantity * m_value.nChassis; }

  int GetMaxQuantity() const override;
  bool OnInitDialog() override;
  void DrawContents(CCanvas& canvas) override;

 private:
  EPlace m_place;
  const CLand& m_land;
  int m_nStock;
  CLandScrapValue m_value;
};

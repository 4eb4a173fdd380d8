// How many engines or chassis of one type to scrap. The caller books it.
#pragma once

#include <string>

#include "ui/quantity_dialog.h"

class CChassis;
class CEngine;

// What both kinds have in common.
struct CMachinePart {
  CMachinePart(const CEngine& engine);
  CMachinePart(const CChassis& chassis);

  std::string strName;
  int nIron;  // in one, in tenths
};

class CScrapAmountDlg : public CQuantityDlg {
 public:
  // The iron is that of the stockpile which gets what is reclaimed. It may set a limit below the stock.
  CScrapAmountDlg(CWnd* pParent, const CMachinePart& part, int nStock, int nIron, int nMost);

  int GetMaxQuantity() const override { return m_nMost; }
  void DrawContents(CCanvas& canvas) override;

 private:
  CMachinePart m_part;
  int m_nStock;
  int m_nIron;
  int m_nMost;
};

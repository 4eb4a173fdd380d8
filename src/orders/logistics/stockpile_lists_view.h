// What the lists of the national stockpile's windows have in common: the first cells of their rows, and the drop-down
// lists that choose which kinds are shown.
#pragma once

#include <vector>

#include "ui/key_forward_combo_box.h"

class CAir;
class CLand;

std::vector<CListCell> GetStockCells(const CAir& air);    // name, launch level, role, basing
std::vector<CListCell> GetStockCells(const CLand& land);  // name, kind

class CAirFilterBox : public CKeyForwardComboBox {
 public:
  bool Create(CWnd& parent, int nId, const CRect& rect);
  bool Admits(const CAir& air) const;
};

class CLandFilterBox : public CKeyForwardComboBox {
 public:
  bool Create(CWnd& parent, int nId, const CRect& rect, int nSpacing = 2);
  bool Admits(const CLand& land) const;
};

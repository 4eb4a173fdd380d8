// The ships of a class, and where they are.
//
//   CClassShipListDlg(this, *m_pClass).RunOver(*this);
#pragma once

#include "data/forces/ship_array.h"
#include "info/place_list_dialog.h"

class CClassShipListDlg : public CPlaceListDlg {
 public:
  CClassShipListDlg(CWnd* pParent, const CClass& type);

  int CollectRows() override;
  CListRow GetRow(int i) const override;
  CShip* GetShip(int i) const override { return m_ships.GetAt(i); }
  void DrawContents(CCanvas& canvas) override;

 private:
  const CClass& m_class;
  CShipArray m_ships;
};

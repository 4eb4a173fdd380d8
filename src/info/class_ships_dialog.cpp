/*
 * Lists the ships of one class with their place, state, completion and damage. CollectRows has to
 * run first, because GetRow, GetShip and the count in DrawContents read the m_ships that it fills.
 */
#include "info/class_ships_dialog.h"

#include "doc/kavrel_doc.h"
#include "info/class_ships_layout.h"

namespace {
constexpr CSpot kSpots[] = {{kCancel, kPlaceListClose}};
}  // namespace

CClassShipListDlg::CClassShipListDlg(CWnd* pParent, const CClass& type)
    : CPlaceListDlg(pParent, "個艦リスト", "shiplist1.bmp", type.m_strName, kSpots, kClassShipColumns), m_class(type) {}

int CClassShipListDlg::CollectRows() {
  m_ships = ActiveDoc().GetShipArray().GetShipsOfClass(&m_class);
  return m_ships.GetSize();
}

CListRow CClassShipListDlg::GetRow(int i) const {
  const CShip& ship = *m_ships[i];
  // A ship in dock gets the name of level 0, whatever its damage level is.
  return {{ship.GetName(), DescribeShipPlace(ship), ship.GetStateName(), ship.m_bUnderConstruction ? "未" : "済",
           DamageLevelNames[ship.IsInDock() ? 0 : ship.GetDamageLevel()]}};
}

void CClassShipListDlg::DrawContents(CCanvas& canvas) {
  CPlaceListDlg::DrawContents(canvas);
  DrawCells(canvas, std::span(&kClassShipCount, 1), {std::to_string(m_ships.GetSize())});
}

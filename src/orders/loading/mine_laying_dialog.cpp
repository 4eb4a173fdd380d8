/*
 * Lets the player mark which minelayers lay their mines. The list is filled by callbacks that look
 * up each row's ship in m_ships, and a click on a row toggles the ship in m_chosen. Nothing is
 * laid here: GetChosen only reports the marked ships. Each ship handed in needs a minelayer slot
 * in its class, because the rows use the slot as an index.
 */
#include "orders/loading/mine_laying_dialog.h"

#include "data/world/base.h"
#include "info/info_windows.h"
#include "orders/loading/mine_laying_layout.h"
#include "orders/loading/ship_orders.h"
#include "platform/text.h"
#include "ui/question.h"

namespace {
constexpr CSpot kSpots[] = {{kCancel, kMineLayingCancel}, {kOk, kMineLayingOk}};
constexpr int kShipList = kFirstControl;
}  // namespace

CMineLayingDlg::CMineLayingDlg(CWnd* pParent, const CBase& port, const CShipArray& mineLayers)
    : CPictureDialog(pParent, "機雷敷設", "supply2l.bmp", kMineLayingSize, kSpots), m_port(port), m_ships(mineLayers) {}

CShipArray CMineLayingDlg::GetChosen() const {
  // Filters m_ships, so the order of the addresses in the set plays no part.
  return m_ships.Select([this](const CShip& ship) { return m_chosen.contains(&ship); });
}

bool CMineLayingDlg::OnInitDialog() {
  m_list.getRow = [this](int i) {
    const CShip& ship = *m_ships[i];
    const int nSlot = ship.m_pClass->FindMineLayerSlot();
    return CListRow{{m_chosen.contains(&ship) ? "★" : "　", ship.GetName(), ship.IsNotMoved() ? "未" : "済",
                     DamageLevelNames[ship.GetDamageLevel()],
                     Format("%2d/%2d", ship.m_aSalvos[nSlot], ship.m_pClass->GetMineLayingSalvos())}};
  };
  m_list.getRefusal = [this](int i) { return CheckTransfer(*m_ships[i], kLayMines); };
  m_list.getMenu = [this](int i) { return RecordMenu(*m_ships[i]); };
  m_list.Create(*this, kShipList, kMineLayingList, kMineLayingColumns, 5);
  m_list.Refill(m_ships.GetSize());
  m_list.SetCurSel(0);
  m_list.SetFocus();
  return false;
}

void CMineLayingDlg::DrawContents(CCanvas& canvas) {
  DrawCells(canvas, {&kMinesLaid, 1}, {std::to_string(m_port.m_nSeaMines)});
}

void CMineLayingDlg::OnNotice(int, ENotice notice) {
  if (notice != ENotice::kClicked && notice != ENotice::kDoubleClicked) return;
  const CShip* pShip = m_ships[m_list.GetCurSel()];
  // A ship that can't lay mines is never marked; the player gets the reason instead.
  if (const CRefusal why = CheckTransfer(*pShip, kLayMines)) return Tell(why);
  // erase returns 0 when the ship was not marked, and only then is it inserted.
  if (!m_chosen.erase(pShip)) m_chosen.insert(pShip);
  m_list.Invalidate();
  // The list shows the star, but the OK spot depends on m_chosen as well, so the dialog is redrawn
  // too.
  Invalidate();
}

/*
 * Picks which ships of a port are shown, gives each a place by its size and draws them there. The
 * constructor fills m_aShips once; Keep only removes entries, so the remaining ships stay where
 * they were. Ships beyond the room for their size get no entry, and GetPlace returns an empty
 * rectangle for them.
 */
#include "combat/port_ships_view.h"

#include <algorithm>
#include <array>

#include "platform/canvas.h"
#include "platform/text.h"

namespace {

// Large, medium and small ones; the small ones lie farthest away.
constexpr int kSizes = 3, kMostOfSize[kSizes] = {6, 6, 8};

// Three ships to a row, with every other row shifted by 30. Size 2 and i 4 give row 1, column 1: x
// = 348 + 222 + 30 = 600, y = 433 + 22 = 455.
constexpr CPoint PlaceInPort(int nSize, int i) {
  constexpr int kTops[] = {585, 511, 433}, kRowHeights[] = {42, 30, 22};
  const int nRow = i / 3;
  return {348 + i % 3 * 222 + (nRow + nSize) % 2 * 30, kTops[nSize] + nRow * kRowHeights[nSize]};  // clear of the quay
}

// The result indexes kMostOfSize and the tables of PlaceInPort: 0 large, 1 medium, 2 small.
int GetPictureSize(const CShip& ship) {
  switch (ship.m_pClass->GetTypeGroup()) {
    case kGroupSmallWarship:
    case kGroupSubmarine:
      return 2;
    case kGroupCarrier:
    case kGroupBattleship:
    case kGroupMerchant:
      return 0;
    default:
      return 1;
  }
}

}  // namespace

CPortShips::CPortShips(const CShipArray& ships) {
  std::array<std::vector<CShip*>, kSizes> aBySize;
  for (CShip* p : ships) aBySize[GetPictureSize(*p)].push_back(p);
  // Small ships go in first because Draw follows the order of m_aShips: the nearer, larger ones
  // must paint over them.
  for (int nSize = kSizes - 1; nSize >= 0; --nSize)
    for (int i = 0; i < kMostOfSize[nSize] && !aBySize[nSize].empty(); ++i) {
      const auto it = aBySize[nSize].begin() + m_chance(static_cast<int>(aBySize[nSize].size()));
      m_aShips.push_back(
          {*it, PlaceInPort(nSize, i), LoadPicture(Format("shipmodel%d.BMP", (*it)->m_pClass->m_nGraphic))});
      // Erased only after its last use above, as this invalidates the iterator; it also keeps a
      // ship from being placed twice.
      aBySize[nSize].erase(it);
    }
}

void CPortShips::Keep(const CShipArray& ships) {
  std::erase_if(m_aShips, [&](const CSeenShip& ship) { return !ships.Contains(ship.pShip); });
}

CRect CPortShips::GetPlace(const CShip& ship) const {
  const auto it = std::find_if(m_aShips.begin(), m_aShips.end(), [&](auto& p) { return p.pShip == &ship; });
  return it == m_aShips.end() ? CRect() : it->picture.GetRect().Moved(it->at.x, it->at.y);
}

void CPortShips::Draw(CCanvas& canvas) const {
  for (const CSeenShip& ship : m_aShips) canvas.DrawKeyed(ship.picture, ship.picture.GetRect(), ship.at);
}

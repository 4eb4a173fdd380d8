/*
 * Plans how the ships that carry heavy oil as cargo share it out in their fleet, carries the plan
 * out, and finds what stands in the way. The plan is a table of amounts by supplier and receiver,
 * with two running totals beside it: the cargo each supplier has left and the oil each ship would
 * have. Give and SetAmount change the three together, and the ships stay as they are until
 * Execute. The checks share one chain of obstacles, which OfferSeaSupply also consults before it
 * asks the player.
 */
#include "orders/fleet/sea_supply.h"

#include <algorithm>
#include <numeric>
#include <utility>

#include "data/forces/force.h"
#include "data/world/carry.h"
#include "doc/kavrel_doc.h"
#include "doc/local_weather.h"
#include "doc/map_selection.h"
#include "doc/stage.h"
#include "ui/amount.h"
#include "ui/data_watcher.h"
#include "ui/question.h"

namespace {

// Why there is none: as the player reads it when he orders it, and as the fleet reports it from the sea.
struct CObstacle {
  CRefusal refusal;
  const char* report;
};
constexpr CObstacle kNoSupplyShip{"補給可能艦無し", "補給可能艦なし 洋上補給不可"},
    kBadWeather{"悪天候洋上補給不可", "悪天候により洋上補給不可"},
    kEnemyNear{"付近に敵艦隊 洋上補給不可", "付近に敵艦隊 洋上補給不可"},
    kSubmerged{"潜水中の為洋上補給不可", "潜水中の為洋上補給不可"};

// Submerged submarines don't count.
bool IsEnemyForceNear(CKavrelDoc& doc, const CForce& force) {
  // The comparison is strict: an enemy at distance 7 is near, one at 8 is not.
  constexpr int kNear = 8;
  return std::ranges::any_of(doc.GetForceArray(), [&](const CForce* p) {
    return p->m_nSide != force.m_nSide && !p->m_pLink && p->IsSurfaced() && GetPointDistance(*p, force) < kNear;
  });
}

// The first obstacle found is the one that is reported, so the order of the tests decides what the
// player reads when several apply.
const CObstacle* FindTransferObstacle(CKavrelDoc& doc, const CForce& force) {
  if (!IsNoStormOrFogAt(doc, force)) return &kBadWeather;
  if (IsEnemyForceNear(doc, force)) return &kEnemyNear;
  return force.IsSurfaced() ? nullptr : &kSubmerged;
}

// Cargo is looked at first, so a fleet without a supply ship is told of that even in bad weather.
const CObstacle* FindSupplyObstacle(CKavrelDoc& doc, const CForce& force) {
  return force.GetShips().GetShipsCarryingHeavyOil().IsEmpty() ? &kNoSupplyShip : FindTransferObstacle(doc, force);
}

// The indices of the ships, the smallest key first; equal ones keep their order.
template <class Key>
std::vector<int> OrderBy(const CShipArray& ships, Key key) {
  // Indices are sorted, not ships, so that the results still fit the rows and columns of the plan.
  std::vector<int> aOrder(ships.GetSize());
  std::iota(aOrder.begin(), aOrder.end(), 0);
  std::stable_sort(aOrder.begin(), aOrder.end(), [&](int a, int b) { return key(a) < key(b); });
  return aOrder;
}

bool IsSmallShip(const CShip& ship) { return ship.m_pClass->GetShipCategory() == kCategorySmall; }

}  // namespace

// m_aSuppliers is built from m_ships, so m_ships must stay declared before it. The running totals
// start from what the ships hold at this moment.
CSeaSupply::CSeaSupply(CForce& force)
    : m_force(force), m_ships(force.GetShips()), m_aSuppliers(m_ships.GetShipsCarryingHeavyOil()) {
  m_aAmounts.assign(m_aSuppliers.GetSize(), CVolumeArray(m_ships.GetSize()));
  for (const CShip* p : m_aSuppliers) m_aRemaining.push_back(p->GetCargoHeavyOil());
  for (const CShip* p : m_ships) m_aOilAfter.push_back(p->m_nHeavyOil);
}

// Measured against the planned oil, not the present oil. A ship that holds more than its class's
// capacity has room 0, not a negative one.
int CSeaSupply::GetRoom(int i) const { return std::max(m_ships[i]->m_pClass->m_nHeavyOil - m_aOilAfter[i], 0); }

// Only whole moves count: 100 tons at a fuel use of 30 make 3 moves, which are then turned into
// kilometres. A fuel use of 0 is taken as 1 to avoid a division by zero.
int CSeaSupply::GetRangeAfter(int i) const {
  return m_aOilAfter[i] / std::max(m_ships[i]->m_pClass->m_nFuelUse, 1) * kKmPerStep;
}

bool CSeaSupply::IsPlanned() const {
  return std::ranges::any_of(m_aAmounts, [](const CVolumeArray& amounts) { return amounts.Sum() > 0; });
}

int CSeaSupply::GetShortestRange() const {
  int nShortest = m_ships.IsEmpty() ? 0 : GetRangeAfter(0);
  for (int i = 1; i < m_ships.GetSize(); ++i) nShortest = std::min(nShortest, GetRangeAfter(i));
  return nShortest;
}

// ---- planning

void CSeaSupply::Give(int s, int i, int nMost) {
  // The wish, the ship's room and the supplier's cargo each limit the amount. What the ship gains
  // the supplier loses, so a supplier's remaining cargo plus its row of amounts stays constant.
  // nMost must not be negative, or oil would flow back.
  const int n = std::min({nMost, GetRoom(i), m_aRemaining[s]});
  m_aAmounts[s][i] += n;
  m_aOilAfter[i] += n;
  m_aRemaining[s] -= n;
}

// Replaces the pair's amount. The old one is taken back first so that it counts as room and cargo
// again: a ship with capacity 1000 that holds 400 and was promised 300 can be set to 500, although
// its room was only 300 before.
void CSeaSupply::SetAmount(int s, int i, int nAmount) {
  const int nBefore = std::exchange(m_aAmounts[s][i], 0);
  m_aOilAfter[i] -= nBefore;
  m_aRemaining[s] += nBefore;
  Give(s, i, nAmount == kMaximumAmount ? GetRoom(i) : std::max(nAmount, 0));
}

void CSeaSupply::SupplyAllShips(int s) {
  for (int i = 0; i < m_ships.GetSize(); ++i) Give(s, i, GetRoom(i));
}

void CSeaSupply::SupplySmallShips(int s) {
  for (int i = 0; i < m_ships.GetSize(); ++i)
    if (IsSmallShip(*m_ships[i])) Give(s, i, GetRoom(i));
}

void CSeaSupply::ClearSupplyShip(int s) {
  for (int i = 0; i < m_ships.GetSize(); ++i) SetAmount(s, i, 0);
}

void CSeaSupply::ClearAll() {
  for (int s = 0; s < m_aSuppliers.GetSize(); ++s) ClearSupplyShip(s);
}

void CSeaSupply::AutoSupply(const CSettings& settings) {
  // Must come before the sorting, whose keys read the remaining cargo and the range and would
  // otherwise still include the old plan.
  ClearAll();
  const auto direction = [](int nChoice) { return nChoice == 0 ? 1 : nChoice == 1 ? -1 : 0; };
  // The smallest key goes first, hence the minus for speed. With fast ships and small cargoes
  // first, speeds 18, 12, 18 and cargoes 900, 200, 500 give the order 2, 0, 1. A choice of no
  // preference makes its part of the key 0 for all.
  const std::vector<int> aSuppliers = OrderBy(m_aSuppliers, [&](int s) {
    return std::pair(-direction(settings.nSpeed) * m_aSuppliers[s]->m_pClass->m_nSurfaceSpeed,
                     direction(settings.nCargo) * m_aRemaining[s]);
  });
  // The order is fixed once, before any oil is given, and holds for each supplier. Even sharing
  // gives equal keys and so keeps the order of the fleet.
  std::vector<int> aReceivers = OrderBy(m_ships, [&](int i) {
    const int nSteps = m_ships[i]->m_pClass->GetMaxSteps();
    switch (settings.nSharing) {
      case kLargeFirst:
        return -nSteps;
      case kSmallFirst:
        return nSteps;
      case kShortestRangeFirst:
        return GetRangeAfter(i);
      default:
        return 0;
    }
  });
  if (settings.nReceivers == kSmallShips) std::erase_if(aReceivers, [&](int i) { return !IsSmallShip(*m_ships[i]); });
  for (const int s : aSuppliers) {
    if (settings.nSharing == kEvenly)
      ShareEvenly(s, aReceivers);
    else
      for (const int i : aReceivers) Give(s, i, GetRoom(i));
  }
}

// A ton for each, until the ship is empty or everybody full.
void CSeaSupply::ShareEvenly(int s, const std::vector<int>& aReceivers) {
  // Five tons for three ships with enough room become 2, 2 and 1. A round in which nothing is
  // given ends the loop, which also covers an empty list of receivers.
  int nBefore;
  do {
    nBefore = m_aRemaining[s];
    for (const int i : aReceivers) Give(s, i, 1);
  } while (m_aRemaining[s] != nBefore);
}

void CSeaSupply::Execute() {
  // The fleet is asked again, since ships may have left it after the plan was made. The plan isn't
  // cleared afterwards, so a second call would hand the oil over again.
  const CShipArray present = m_force.GetShips();
  for (int s = 0; s < m_aSuppliers.GetSize(); ++s)
    for (int i = 0; i < m_ships.GetSize(); ++i) {
      if (!present.Contains(m_aSuppliers[s]) || !present.Contains(m_ships[i])) continue;
      m_ships[i]->AddHeavyOil(m_aAmounts[s][i]);
      m_aSuppliers[s]->SubtractCargoHeavyOil(m_aAmounts[s][i]);
    }
  NotifyDataChanged(kForceChanged, &m_force);
}

// ---- when it is possible

static bool NeedsOil(const CForce& force) {
  return std::ranges::any_of(force.GetShips(),
                             [](const CShip* p) { return p->m_nHeavyOil < p->m_pClass->m_nHeavyOil; });
}

CRefusal CheckOilTransfer(CKavrelDoc& doc, const CForce& force) {
  const CObstacle* const p = FindTransferObstacle(doc, force);
  return p ? p->refusal : nullptr;
}

CRefusal CheckSeaSupply(CKavrelDoc& doc, const CForce& force) {
  const CObstacle* const p = FindSupplyObstacle(doc, force);
  return p ? p->refusal : nullptr;
}

CRefusal CheckSupplyBeforeVoyage(CKavrelDoc& doc, const CForce& force) {
  const CRefusal why = CheckSeaSupply(doc, force);
  // An obstacle is named first; the message that all are full appears only when supply would be
  // possible.
  return why || NeedsOil(force) ? why : "全艦重油満載";
}

bool OfferSeaSupply(CKavrelDoc& doc, CForce& force, CStage& stage) {
  const auto select = [&](CBasePoint* pPoint) {
    SelectPoint(doc, pPoint);
    stage.Refresh();
  };
  const auto supply = [&] {
    select(nullptr);
    stage.PlanSeaSupply(force);
    return true;
  };
  // A standing order is used up here, whatever follows. It answers the question in advance: with
  // m_bSeaSupplyNow the plan opens at once, without it the fleet goes on unasked.
  if (std::exchange(force.m_bSeaSupplyOrdered, false)) return std::exchange(force.m_bSeaSupplyNow, false) && supply();
  if (force.IsAtBase()) force.m_strSupplyReport.clear();  // a new voyage
  if (!force.IsSurfaced() || !force.IsJapanese() || force.IsAtBase() || !NeedsOil(force)) return false;

  // A fleet that waits at sea for weeks gives the same reason only once.
  const CObstacle* const pObstacle = FindSupplyObstacle(doc, force);
  const std::string strReport = pObstacle ? pObstacle->report : "";
  // The new report is stored even when there is no obstacle, as an empty text. So bad weather
  // twice running is told once, but bad weather after a possible supply is told again.
  if (std::exchange(force.m_strSupplyReport, strReport) == strReport && pObstacle) return false;
  const char* const pszTitle = "洋上補給";
  select(&force);
  if (pObstacle) {
    Tell(force.GetName() + "\n" + strReport, pszTitle);
  } else if (Ask({.strText = force.GetName() + "\n洋上補給を実行しますか？",
                  .strFirst = "はい(&Y)",
                  .strSecond = "いいえ(&N)",
                  .strTitle = pszTitle}) == 1) {
    return supply();
  }
  select(nullptr);
  return false;
}

/*
 * Turns production lost in the US shipyard into lost ships. The loss selects a row of kDestroyed,
 * CollectTargets fills a medium and a large pool, and random draws empty them while new small
 * ships are made on the spot. Ships that exist only in the schedule are created first, so that
 * they can be recorded, named and deleted like the others.
 */
#include "combat/air/us_shipyard_raid.h"

#include <algorithm>
#include <vector>

#include "allies/new_ships.h"
#include "data/forces/ship_array.h"
#include "data/world/base.h"
#include "data/world/days.h"
#include "data/world/history.h"
#include "data/world/off_map_places.h"
#include "data/world/sinario_header.h"
#include "data/world/turn_news.h"
#include "doc/campaign.h"
#include "doc/kavrel_doc.h"
#include "doc/ship_removal.h"
#include "doc/special_types.h"
#include "platform/random.h"

namespace {

struct CDestroyed {
  int nNew;  // laid down lately: small ships
  int nMedium, nLarge;
};
constexpr int kLossOfRow = 50;
// One row for every 50 points lost: 1 to 50 give the first row, 120 gives (120 - 1) / 50 = 2 and
// so one small and one medium ship. From 951 on the last row holds.
constexpr CDestroyed kDestroyed[] = {{1, 0, 0}, {0, 1, 0}, {1, 1, 0}, {0, 0, 1}, {1, 0, 1}, {0, 1, 1}, {1, 1, 1},
                                     {2, 1, 1}, {1, 2, 1}, {2, 2, 1}, {3, 2, 1}, {4, 2, 1}, {1, 2, 2}, {2, 2, 2},
                                     {3, 2, 2}, {4, 2, 2}, {5, 2, 2}, {6, 2, 2}, {7, 2, 2}, {8, 2, 2}};

struct CTarget {
  CShip* pShip;
  CCPUShipProduct* pPlanned;  // there is no ship yet
};
using CPool = std::vector<CTarget>;

int GetSizeClass(const CClass& shipClass) {
  return shipClass.m_pBody ? shipClass.m_pBody->GetSizeClass() : int{kBodySmall};
}

// Work starts the build turns before completion: a ship due in turn 100 that takes 12 turns is a
// target from turn 88 on.
bool IsBeingBuilt(const CCPUShipProduct& planned, int nDate) {
  if (planned.m_bBuilt || !planned.m_pClass || planned.m_pClass->m_nBuildSize <= 0) return false;
  return planned.m_nCompletion - planned.m_pClass->GetBuildTurns() <= nDate;
}

// Ships under repair, ships that are being built, and a few of the many transports.
void CollectTargets(CKavrelDoc& doc, CPool& medium, CPool& large) {
  for (CCPUShipProduct* p : doc.Campaign().m_aCPUShipProducts[0])
    if (IsBeingBuilt(*p, doc.GetSinarioHeader().m_nDate))
      (GetSizeClass(*p->m_pClass) == kBodyLarge ? large : medium).push_back({nullptr, p});

  const struct {
    const CClass* pClass;
    int nShare;  // one for so many others
  } kTransports[] = {{g_pLstClass, 5},
                     {g_pTroopTransportClass, 5},
                     {g_pAlliedCargoClass, 10},
                     {g_pAlliedMediumTankerClass, 10},
                     {g_pAlliedSlowTankerClass, 20}};
  const CBase* const pYard = doc.GetOffMapBase(kUsWestPort);
  const CShipArray ships = pYard ? doc.GetShipArray().GetShipsAtBase(*pYard) : CShipArray();
  for (CShip* p : ships) {
    const int nSize = GetSizeClass(*p->m_pClass);
    const bool bTransport = std::ranges::any_of(kTransports, [=](auto& row) { return row.pClass == p->m_pClass; });
    if (!bTransport && !p->IsUndamaged() && nSize != kBodySmall)
      (nSize == kBodyLarge ? large : medium).push_back({p, nullptr});
  }
  // Counted before transports join the pool, so that one kind doesn't raise the share of the next.
  // With 20 other targets up to 4 LSTs and 2 cargo ships are added; with fewer than 5 there are no
  // transports at all.
  const int nOthers = static_cast<int>(medium.size());
  for (const auto& [pClass, nShare] : kTransports) {
    int nLeft = nOthers / nShare;
    for (CShip* p : ships)
      if (p->m_pClass == pClass && nLeft-- > 0) medium.push_back({p, nullptr});
  }
}

CClass* ChooseNewClass(CKavrelDoc& doc) {
  if (doc.GetSinarioHeader().m_nDate <= TurnOf(1943, 1, 1))
    return Random(100) < 50 ? GetUsSubmarineClass(doc) : GetUsDestroyerClass(doc);
  const int n = Random(99);
  return n < 33 ? GetUsSubmarineClass(doc) : n < 66 ? GetUsDestroyerClass(doc) : GetAlliedEscortClass(doc);
}

}  // namespace

void DestroyShipsInUsYard(CKavrelDoc& doc, int nProductionLost, std::string& text) {
  if (nProductionLost <= 0) return;
  const CDestroyed& wanted = kDestroyed[std::min<int>((nProductionLost - 1) / kLossOfRow, std::size(kDestroyed) - 1)];
  CPool medium, large;
  CollectTargets(doc, medium, large);
  CShipArray destroyed;
  const auto add = [&](CShip* pShip) {
    if (pShip) destroyed.Add(pShip);
    return pShip != nullptr;
  };
  // Draws without putting back, so no ship is hit twice; when the pool runs dry the remaining hits
  // are lost. A planned ship is marked as built only if its creation succeeded, otherwise it stays
  // in the schedule.
  const auto draw = [&](CPool& pool, int n) {
    for (; n > 0 && !pool.empty(); --n) {
      const auto it = pool.begin() + Random(static_cast<int>(pool.size()));
      const auto [pShip, pPlanned] = *it;
      pool.erase(it);
      if (!pPlanned)
        add(pShip);
      else if (add(CreateAlliedShip(doc, pPlanned->m_pClass, pPlanned->m_nNameId)))
        pPlanned->m_bBuilt = true;
    }
  };
  draw(large, wanted.nLarge);
  draw(medium, wanted.nMedium);
  for (int i = 0; i < wanted.nNew; ++i) add(CreateAlliedShip(doc, ChooseNewClass(doc)));

  // The history and the text need the ship, so it is deleted last.
  for (CShip* p : destroyed) {
    if (CHistory* const pEntry = doc.GetHistoryArray().GetOpenEntry())
      pEntry->GetShipList().AddEvent(*p, nullptr, kShipLostWithDock);
    text += "\n" + p->GetFullName() + "破壊！";
    DeleteShip(doc, p);
  }
}

/*
 * Books the loss of a ship in the campaign's records and then deletes it, and likewise clears away
 * a force with no ship left. The place of loss picks a row of one table, and that row decides
 * which counters in the scenario header, the history entry and the nations change. The bookkeeping
 * reads the ship's class, nationality and location, so it runs before the deletion at the end. An
 * emptied force is not dealt with on the way: the caller asks for that separately.
 */
#include "combat/naval/ship_loss.h"

#include <algorithm>
#include <vector>

#include "data/forces/force.h"
#include "data/forces/ship_array.h"
#include "data/world/base.h"
#include "data/world/history.h"
#include "data/world/national.h"
#include "data/world/raid_damage_info.h"
#include "data/world/sinario_header.h"
#include "data/world/turn_news.h"
#include "doc/kavrel_doc.h"
#include "doc/ship_removal.h"
#include "doc/work/turn_work.h"
#include "ui/question.h"

namespace {

constexpr int kCapitalShipShock = 2;  // what Japan's allies lose of their trust

struct CLossRules {
  bool bRaidRecord;                        // the history entry also counts what the aircraft sank
  bool bSubmarines;                        // the Allies form larger submarine groups after many losses
  bool bDistantConvoy;                     // merchants lost off the map weaken their nation's supply
  CShipTotal CSinarioHeader::*aTotals[2];  // Japan, the Allies
};

// The number of the ELossPlace value picks the row, so a new place needs its row at the same
// position. In the empty rows the flags are false and both member pointers null, which SinkShip
// tests before it counts.
constexpr CLossRules kRules[] = {
    // in the order of ELossPlace
    {false, true, false, {&CSinarioHeader::m_totalJapaneseSunkSurface, &CSinarioHeader::m_totalAlliedSunkSurface}},
    {false, true, true, {&CSinarioHeader::m_totalJapaneseSunkSubmarine, &CSinarioHeader::m_totalAlliedSunkSubmarine}},
    {true, true, false, {&CSinarioHeader::m_totalJapaneseSunkAir, &CSinarioHeader::m_totalAlliedSunkAir}},
    {true, false, false, {&CSinarioHeader::m_totalJapaneseSunkAir, &CSinarioHeader::m_totalAlliedSunkAir}},
    {},  // bombardments and harbour attacks count nothing of all this
    {},
};

// Null for a ship without a location and for one whose location is no force; callers must allow
// for both.
CForce* GetForceOf(const CShip& ship) {
  CBasePoint* const pPoint = ship.m_pLocation;
  return pPoint ? pPoint->AsForce() : nullptr;
}

void CountSubmarine(CSinarioHeader& header, const CShip& ship) {
  if (ship.m_nNationality == kJapanese || ship.m_pClass->GetShipCategory() != kCategorySubmarine) return;
  const CForce* const pSquadron = GetForceOf(ship);
  if (pSquadron && pSquadron->m_bSurfaced) ++header.m_nSurfacedSubmarinesSunk;
  constexpr int kLosses = 20, kLargestGroup = 10;
  // The loss is counted inside the condition, so the counter moves each time; the 20th, 40th and
  // 60th loss each raise the group size by one, up to 10.
  if (++header.m_nSubmarinesSunk % kLosses == 0)
    header.m_nSubmarineGroupSize = std::min(header.m_nSubmarineGroupSize + 1, kLargestGroup);
}

void CountDistantMerchant(CKavrelDoc& doc, const CShip& ship) {
  const CBase* const pBase = ship.GetBase();
  if (!pBase || !pBase->m_bOffMap || ship.m_pClass->GetTypeGroup() != kGroupMerchant) return;
  // Only American and British ships count, each for its own nation; a nation the document does not
  // hold is passed over.
  for (const auto& [nNationality, nNation] : {std::pair(kAmerican, kNationUsa), std::pair(kBritish, kNationBritain)})
    if (CNational* const pNation = doc.GetNational(nNation); pNation && ship.m_nNationality == nNationality)
      ++pNation->m_nMerchantShipsSunk;
}

// The Allies send the next supplies elsewhere.
void RememberBase(CSinarioHeader& header, const CForce& force) {
  CBase* const pBase = force.m_pDestination ? force.m_pDestination->AsBase() : nullptr;
  if (!pBase) return;
  std::vector<CBase*> bases;
  for (CBase* pOther : header.m_aRecentBases)
    if (pOther && pOther != pBase) bases.push_back(pOther);
  // A base already in the list moves to its end instead of standing there twice, so the oldest is
  // dropped only when other bases fill all slots. With three slots, A B C becomes B C D after D,
  // but A C B after B.
  if (bases.size() == header.m_aRecentBases.size()) bases.erase(bases.begin());
  bases.push_back(pBase);
  // Pads with null, so that the copy also overwrites the slots not in use.
  bases.resize(header.m_aRecentBases.size());
  std::copy(bases.begin(), bases.end(), header.m_aRecentBases.begin());
}

}  // namespace

void SinkShip(CKavrelDoc& doc, CShip& ship, ELossPlace place, int nEvent) {
  const CLossRules& rules = kRules[place];
  CSinarioHeader& header = doc.GetSinarioHeader();
  if (CHistory* const pEntry = doc.GetHistoryArray().GetOpenEntry(); pEntry && nEvent != kUnrecordedLoss) {
    pEntry->GetShipList().AddEvent(ship, nullptr, nEvent);
    if (rules.bRaidRecord) pEntry->GetBombingCannonInfo(CBombingCannonInfo::kAirRaid).AddSunkShip(ship);
  }

  if (ship.IsJapanese()) doc.Work().m_pTurn->m_sunkShips.emplace(ship.m_pClass->m_nType, ship.GetTypeAndName());
  const int nGroup = ship.m_pClass->GetTypeGroup();
  if (nGroup == kGroupCarrier || nGroup == kGroupBattleship) {
    if (ship.IsAllied())
      ++header.m_nCapitalShipsSunk;
    else if (ship.IsJapanese())
      doc.GetNationalArray().DecreaseProJapan(kCapitalShipShock);
  }
  if (rules.bSubmarines) CountSubmarine(header, ship);
  if (rules.bDistantConvoy) CountDistantMerchant(doc, ship);
  // Whatever is not Japanese counts in the second total.
  if (const auto pTotal = rules.aTotals[ship.IsJapanese() ? 0 : 1]) (header.*pTotal).CountShipDetailed(ship);

  // The force must not go on naming a patrol ship that is about to be deleted.
  if (CForce* const pForce = GetForceOf(ship); pForce && pForce->m_pPatrolShip == &ship) {
    pForce->m_pPatrolShip = nullptr;
    pForce->m_pPatrolAir = nullptr;
  }
  DeleteShip(doc, &ship);
}

bool RemoveIfAnnihilated(CKavrelDoc& doc, CForce& force) {
  if (!force.GetShips().IsEmpty()) return false;
  // Needs the destination of the force, so it comes before the deletion.
  if (!force.IsJapanese() && force.m_nVoyageMode == kVoyageSupplyOut) RememberBase(doc.GetSinarioHeader(), force);
  Tell(force.GetName() + "壊滅！");
  DeleteForce(doc, &force);
  return true;
}

/*
 * Applies the fire of an air raid or a bombardment to one base and tells the result in the text.
 * Aircraft, troops and stocks are first read into a flat list of counts, the fire is shared out
 * over it by weight, and the shares are taken off in the same order. Entries must therefore stay
 * in place until their shares are used; empty ones are removed afterwards. Losses also go to the
 * history record, if an entry is open, and land losses of an Allied base are passed on to the
 * armies there.
 */
#include "combat/base_damage.h"

#include <algorithm>

#include "data/forces/army_array.h"
#include "data/forces/ship_array.h"
#include "data/world/base.h"
#include "data/world/history.h"
#include "data/world/sinario_header.h"
#include "data/world/turn_news.h"
#include "doc/base_armies.h"
#include "doc/kavrel_doc.h"
#include "doc/ship_removal.h"
#include "doc/work/turn_work.h"
#include "platform/random.h"
#include "platform/text.h"

// Null while no history entry is open, so callers test it each time. The kind chosen in the
// constructor decides which record of the entry is filled.
CBombingCannonInfo* CBaseDamage::GetRecord() const {
  CHistory* const pEntry = m_doc.GetHistoryArray().GetOpenEntry();
  return pEntry ? &pEntry->GetBombingCannonInfo(m_kind) : nullptr;
}

// ---- what stands there

int CBaseDamage::HitFactories(int nPower, std::string& text) {
  constexpr int kForUnrest = 80, kLowestCivilLevel = 50, kBombsForOne = 6000, kShellsForOne = 3000;
  // Shells do twice as much as bombs for the same power: 15000 lowers production by 2 in an air
  // raid and by 5 in a bombardment. The remainder is dropped.
  const int nFall = nPower / (m_kind == CBombingCannonInfo::kAirRaid ? kBombsForOne : kShellsForOne);
  const int nFallen = std::min(nFall, m_base.m_nProductionPower);
  m_base.m_nProductionPower -= nFallen;
  text += nFallen > 0 ? Format("\n工場生産力%d低下", nFallen) : "\n工場に損害なし";
  if (nFallen == 0) return 0;
  if (CBombingCannonInfo* const pRecord = GetRecord()) pRecord->AddProductionDrop(nFallen);
  if (m_base.m_nFactoryKind == kShipyard) HitDocks(nFallen, text);

  int nUnrest = 0;
  // Each full 80 points of lost production cost at least 8 of civil level. A fall of 170 gives two
  // draws; at level 60 their sum is then cut to 10, so that the level stops at 50. At 50 or below
  // the limit is zero or negative and nothing happens.
  for (int i = nFallen / kForUnrest; i > 0; --i) nUnrest += Random(5) + 8;
  nUnrest = std::min(nUnrest, m_base.m_nCivilLevel - kLowestCivilLevel);
  if (nUnrest <= 0 || !m_base.IsJapanese() || m_base.m_bOffMap) return nFallen;
  m_base.LowerCivilLevel(nUnrest);
  text += "\n損害により民度" + FullWidth(nUnrest) + "低下";
  return nFallen;
}

// Empty docks before occupied ones, small before large.
static int ChooseDamagedDock(const CDock& dock) {
  // The outer loop decides first, so a large empty dock is hit before a small occupied one.
  // Without docks the result is -1, which ends the damage.
  for (const bool bOccupied : {false, true})
    for (int nSize = kSmallDock; nSize <= kLargeDock; ++nSize)
      for (int i = 0; i < CDock::kSlots; ++i)
        if (dock.m_aSlots[i].m_nSize == nSize && dock.m_aSlots[i].IsOccupied() == bOccupied) return i;
  return -1;
}

// Damage runs from dock to dock until it is used up. With 100 damage and a dock under construction
// at 30, that one is destroyed and 70 go on; a dock of capacity 50 is destroyed next, and the last
// 20 lower another of capacity 50 to a progress of 30.
void DamageDocks(CDock& dock, int nDamage, std::string& message, CShipArray& lostShips) {
  if (nDamage <= 0) return;
  auto tell = [&](const std::string& text) { message += (message.empty() ? "" : "\n") + text; };

  if (const int i = dock.FindUnderConstruction(); i >= 0) {
    const std::string name = std::string("建設中の") + DockSizeNames[dock.m_aSlots[i].m_nSize] + "ドックが";
    if (nDamage < dock.m_nProgress) {
      dock.m_nProgress -= nDamage;
      tell(name + std::to_string(dock.m_nProgress) + "に低下");
      return;
    }
    nDamage -= dock.m_nProgress;
    dock.m_nProgress = 0;
    dock.CancelConstruction();
    tell(name + "破壊");
  }

  while (nDamage > 0) {
    const int i = ChooseDamagedDock(dock);
    if (i < 0) return;
    CDockSlot& slot = dock.m_aSlots[i];
    const int nCapacity = dock.GetCapacity(i);
    std::string text = std::string(DockSizeNames[slot.m_nSize]) + "ドックが";
    if (nDamage < nCapacity) {
      // A dock that is only damaged goes back under construction with what is left of its
      // capacity. The progress belongs to the whole CDock and not to a slot, which is why a
      // running construction is settled before this loop. Only one slot can get here, as the
      // damage is then used up.
      dock.m_nProgress = nCapacity - nDamage;
      slot.m_bUnderConstruction = true;
      text += std::to_string(dock.m_nProgress) + "に低下";
    } else {
      slot.m_nSize = kNoDock;
      text += "破壊";
    }
    nDamage -= nCapacity;
    // The ship is lost even if its dock survives damaged. Its job is named before ClearJob, and
    // the ship is only collected here, since removing it needs the document.
    if (slot.m_pShip) {
      text += std::string("、") + slot.GetJobName() + "中の「" + slot.m_pShip->GetName() + "」全損！";
      lostShips.Add(slot.m_pShip.Get());
    }
    slot.ClearJob();
    tell(text);
  }
}

void CBaseDamage::HitDocks(int nFall, std::string& text) {
  if (!m_base.GetDock()) return;
  std::string strDocks;
  CShipArray lost;
  DamageDocks(*m_base.GetDock(), nFall, strDocks, lost);
  if (!strDocks.empty()) text += "\n" + strDocks;
  // The loss is noted while the ship still exists; DeleteShip comes after that.
  for (CShip* p : lost) {
    if (CHistory* const pEntry = m_doc.GetHistoryArray().GetOpenEntry())
      pEntry->GetShipList().AddEvent(*p, nullptr, kShipLostWithDock);
    DeleteShip(m_doc, p);
  }
}

int CBaseDamage::HitAirfield(int nFall, std::string& text) {
  const int nFallen = m_base.LowerAirfieldCapacity(nFall);
  text += nFallen > 0 ? Format("\n飛行場能力%d低下", nFallen) : "\n飛行場能力低下なし";
  if (CBombingCannonInfo* const pRecord = GetRecord()) pRecord->AddAirfieldDrop(nFallen);
  return nFallen;
}

int CBaseDamage::HitEntrenchment(int nFall, std::string& text) {
  const int nFallen = m_base.LowerEntrenchment(nFall);
  text += nFallen > 0 ? Format("\n陣地%d低下", nFallen) : "\n陣地低下なし";
  if (CBombingCannonInfo* const pRecord = GetRecord()) pRecord->AddEntrenchmentDrop(nFallen);
  constexpr int kLowestMorale = 2;
  // Morale falls only in the attack that takes the last of the entrenchment. A base that had none
  // before loses no heart, because nothing fell, and morale isn't lowered below 2 here.
  if (nFallen > 0 && m_base.m_nEntrenchment == 0 && !m_base.m_bOffMap && m_base.m_nArmyMorale > kLowestMorale) {
    --m_base.m_nArmyMorale;
    text += "\n陣地０により士気１低下";
  }
  return nFallen;
}

// ---- aircraft on the ground

namespace {

// Entry i has its ready aircraft at 2 * i and its used ones at 2 * i + 1; RemoveShares reads the
// shares by the same rule.
std::vector<int> GetCounts(const CAirList& list) {  // ready, used of every entry
  std::vector<int> aCounts;
  for (const CAirEntry& entry : list) {
    aCounts.push_back(entry.m_nReady);
    aCounts.push_back(entry.m_nUsed);
  }
  return aCounts;
}

// Up to a tenth of each share escapes.
void RemoveShares(CAirList& list, const std::vector<int>& aShares, CAirList& removed) {
  const auto remove = [](int& nCount, int nShare) {
    // The escape is rounded down: of a share of 50 up to 5 get away, of a share below 10 none. The
    // loss can't exceed what is there.
    const int nTaken = std::min(nCount, nShare - nShare * Random(11) / 100);
    nCount -= nTaken;
    return nTaken;
  };
  for (int i = 0; i < list.GetListSize() && 2 * i + 1 < static_cast<int>(aShares.size()); ++i) {
    CAirEntry& entry = list[i];
    int nLost = remove(entry.m_nReady, aShares[2 * i]);
    nLost += remove(entry.m_nUsed, aShares[2 * i + 1]);
    // Ready and used losses are merged as ready, the count that the report formats.
    if (nLost != 0) removed.Of(entry.m_pType).m_nReady = nLost;
  }
}

}  // namespace

bool CBaseDamage::HitParkedAircraft(int nFire, std::string& text) {
  constexpr int kColumns = 14;
  std::vector<int> shares;
  DistributeByWeight(GetCounts(m_base.m_AirList), shares, nFire, m_base.m_AirList.GetTotalAircraft());
  CAirList losses;
  RemoveShares(m_base.m_AirList, shares, losses);
  // Only now, since the shares were matched to the entries by position.
  m_base.m_AirList.RemoveEmptyEntries();
  const int nLost = losses.GetTotalAircraft();
  if (nLost == 0) return false;
  if (CBombingCannonInfo* const pRecord = GetRecord()) pRecord->AddAircraftLosses(losses);
  CSinarioHeader& header = m_doc.GetSinarioHeader();
  (m_base.IsJapanese() ? header.m_airJapaneseLostOnGround : header.m_airAlliedLostOnGround).AddAirListByRole(&losses);
  losses.FormatTopReady(text);
  text += Format("\n------------------\n%-*s%4d", kColumns, "計", nLost);
  return true;
}

// ---- land forces

template <class Condition>
static CLandPairs GetTargets(const CLandList& list, Condition isTarget) {
  CLandPairs targets;
  for (const CLandEntry& entry : list) {
    const bool bTarget = isTarget(*entry.m_pType);
    // Types that aren't aimed at keep their two places with zeros, so that the shares still match
    // the entries of the land list.
    targets.push_back(bTarget ? entry.InTens(entry.m_nReady) : 0);
    targets.push_back(bTarget ? entry.InTens(entry.m_nUsed) : 0);
  }
  return targets;
}

static bool IsEngineer(const CLand& land) { return land.m_bEngineers || land.m_bBulldozer; }

CLandPairs CBaseDamage::GetFieldTargets() const {
  // Engineers are near the trenches while they dig them or have no mission. Building an airfield
  // puts them among the targets of GetAirfieldTargets instead.
  const int nMission = m_base.m_nEngineerMission;
  const bool bEngineers = nMission == kBuildEntrenchment || nMission == kNoEngineerMission;
  return GetTargets(m_base.m_LandList,
                    [=](const CLand& land) { return !land.IsVehicle() && (bEngineers || !IsEngineer(land)); });
}

CLandPairs CBaseDamage::GetAirfieldTargets() const {
  const bool bEngineers = m_base.m_nEngineerMission == kBuildAirfield;
  return GetTargets(m_base.m_LandList,
                    [=](const CLand& land) { return land.m_bMaintenance || (bEngineers && IsEngineer(land)); });
}

// The bonus of the trenches is added before the halving, so troops in trenches keep about half of
// it, while strafed ones keep it whole. A vehicle with 15 gets 30, but 20 when strafed; others
// with 15 get 7 in the open, and halving leaves at least 1.
void CBaseDamage::SetDefence(CLandList& lands, EShelter shelter, int nEntrenchmentRate) {
  InitDefence(lands);
  if (shelter != kInTheOpen) AddDefenceExceptVehicles(lands, GetFortificationDefenceBonus(nEntrenchmentRate));
  for (CLandEntry& entry : lands) {
    int& nDefence = entry.m_nDefence;
    if (entry.m_pType->IsVehicle())
      nDefence = std::min(nDefence * 2, shelter == kStrafed ? 20 : 60);
    else if (shelter != kStrafed)
      nDefence = std::max(nDefence / 2, 1);
  }
}

// The targets must be taken from the present land list, entry by entry, since the shares and
// losses refer to it by position. Defences are set first because the losses are computed from the
// same list.
bool CBaseDamage::HitLandForces(const CLandPairs& targets, int nFire, EShelter shelter, std::string& text) {
  constexpr int kColumns = 20;
  CLandList& lands = m_base.m_LandList;
  const int nTargets = SumDWordArray(targets);
  if (nTargets == 0) return false;
  std::vector<int> shares;
  DistributeByWeight(targets, shares, nFire, nTargets);

  SetDefence(lands, shelter, m_base.GetEntrenchmentRateWithRear());
  CLandPairs lost;
  if (!ComputeLossesFromFire(lands, shares, lost)) return false;
  // The losses are pairs without types, so the list as it was is needed to turn them into entries
  // and to format the report.
  const CLandList before(lands);
  SubtractLosses(lands, lost);
  CLandList losses;
  losses.AddPairs(before, lost);

  if (CBombingCannonInfo* const pRecord = GetRecord()) pRecord->AddLandLosses(losses);
  CSinarioHeader& header = m_doc.GetSinarioHeader();
  (m_base.IsJapanese() ? header.m_landJapaneseLostToFire : header.m_landAlliedLostToFire).AddLandList(&losses);
  FormatTopEntries(before, text, &lost);
  text += Format("\n-------------------------\n%-*s%5d", kColumns, "計（後方除く）", losses.GetTotalExceptRear());
  lands.RemoveEmptyEntries();
  if (m_base.IsJapanese())
    m_doc.Work().m_pTurn->m_garrisonLosses[m_base.m_strName] += losses.GetTotalExceptRear();
  else
    SpreadLandLosses(m_doc, m_base, losses);
  return true;
}

void SpreadLandLosses(CKavrelDoc& doc, const CBase& base, const CLandList& losses) {
  CArmyArray armies = doc.GetArmyArray().GetArmiesAt(&base);
  for (const CLandEntry& loss : losses)
    for (const bool bUsed : {false, true}) {
      const std::vector<int> held = armies.GetCountsOf(loss.m_pType, bUsed);
      const int nHeld = SumDWordArray(held);
      std::vector<int> shares;
      // Ready and used units are spread separately. The loss is limited to what the armies hold:
      // with 40 held, a loss of 50 takes 40.
      DistributeByWeight(held, shares, std::min(bUsed ? loss.m_nUsed : loss.m_nReady, nHeld), nHeld);
      armies.SubtractCountsOf(loss.m_pType, bUsed, shares);
    }
  armies.RemoveEmptyEntries();
}

// ---- what lies there

int CBaseDamage::GetPowerOnStocks(int nPower, std::string& text) const {
  const int nFactor = m_doc.GetSinarioHeader().GetDepotDamageFactor();
  if (nFactor > 1) text += nFactor == 4 ? "\n破壊力修正４倍" : "\n破壊力修正10倍";
  return nPower * nFactor;
}

void CBaseDamage::HitStocks(int nPower, std::string& text) {
  constexpr int kPowerForOne = 200;
  if (m_base.IsJapanese()) return;
  // Ammunition lies safe.
  const CArmyArray armies = m_doc.GetArmyArray().GetArmiesAt(&m_base);
  // Both passes go by army, then ready before used, then by material. The second takes its shares
  // one after another through the iterator, so a different order would charge the wrong stock.
  const auto forEachStock = [&](auto hit) {
    for (CArmy* p : armies)
      for (CMaterial* pStock : {&p->m_Ready, &p->m_Used})
        for (const EMaterial material : {kLightOil, kHeavyOil, kCement}) hit(*pStock, material);
  };
  std::vector<int> held;
  forEachStock([&](const CMaterial& stock, EMaterial material) { held.push_back(stock.GetAmount(material)); });
  std::vector<int> shares;
  // One unit of stock is lost for each 200 of power, so 5000 destroys up to 25.
  DistributeByWeight(held, shares, nPower / kPowerForOne, SumDWordArray(held));
  CMaterial lost;
  auto it = shares.begin();
  forEachStock(
      [&](CMaterial& stock, EMaterial material) { lost.AddAmount(material, stock.TakeAmount(material, *it++)); });
  if (CBombingCannonInfo* const pRecord = GetRecord()) pRecord->AddMaterialLosses(lost);
  lost.AppendNonZeroLines(text);
  // The armies' stocks have changed, so the totals of the base are brought up to date.
  TakeArmyTotals();
}

void CBaseDamage::TakeArmyTotals() {
  RecalcBaseArmyTotals(m_doc, m_base);
  m_base.TakeArmyTotals();
}

int CBaseDamage::GetAmmunition() const {
  if (m_base.IsJapanese()) return m_base.GetMaterialTotal(kAmmunition);
  const CArmyArray armies = m_doc.GetArmyArray().GetArmiesAt(&m_base);
  if (!m_base.m_bOffMap) return armies.GetAmmunition();
  // Off the map only the first US mainland army is asked; without one there is no ammunition.
  const CArmy* const pMainland = armies.FindFirstUsMainland();
  return pMainland ? pMainland->GetMaterialTotal(kAmmunition) : 0;
}

void CBaseDamage::ConsumeAmmunition(int n) {
  if (m_base.IsJapanese()) {
    // Moved stock goes first and the rest is asked of the other: with 100 wanted and 30 moved, 70
    // remain.
    n -= m_base.m_StockMoved.TakeAmount(kAmmunition, n);
    m_base.m_StockNotMoved.ConsumeAmmunition(n);
    return;
  }
  CArmyArray armies = m_doc.GetArmyArray().GetArmiesAt(&m_base);
  if (m_kind == CBombingCannonInfo::kBombardment) n = armies.ConsumeAmmunitionAll(n);  // what lies at the guns
  m_base.m_bOffMap ? armies.ConsumeUsMainlandAmmunition(n) : armies.ConsumeAmmunitionFromBoth(n);
  TakeArmyTotals();
}

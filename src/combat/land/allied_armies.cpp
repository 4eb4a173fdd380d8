/*
 * Decides what each Allied army at one base gives to a land battle and who gets what is left of
 * it. The defence is noted first and paid later: levels and ammunition only go into m_entries,
 * which runs parallel to m_armies, and ExecuteOrganization then takes them from the armies. The
 * attack is worked out in one call, which takes units and supplies at once when bApply is set.
 * Afterwards survivors fill up the armies by their tables, and one collector gets the remainder.
 */
#include "combat/land/allied_armies.h"

#include <algorithm>
#include <utility>

#include "combat/land/army_distribution.h"
#include "combat/land/land_fire.h"
#include "combat/land/stragglers.h"
#include "data/forces/army_rute.h"
#include "data/forces/fix_land.h"
#include "data/world/base.h"
#include "data/world/sinario_header.h"
#include "doc/kavrel_doc.h"
#include "platform/trace_lines.h"

namespace {

constexpr int kDefenceRounds = 10;  // of ammunition
constexpr int kAttackRounds = 6;
constexpr double kTooHard = 21;  // percent that would fall behind

bool IsOnRoute(const CArmy& army, const CBase& source, const CBase& target) {
  return army.m_pRute && army.m_pRute->ContainsBase(&source) && army.m_pRute->ContainsBase(&target);
}

// Whose task it is to defend the base: they do so together, with all that they have.
bool StaysAtBase(const CArmy& army) { return army.IsMarineForce() || army.IsGarrisonForce(); }

// Both needs are lowered by what the army has ready for them. Returns how much ammunition that is.
int TakeSupplies(CArmy& army, int& nAmmunition, int& nLightOil, bool bApply) {
  // Without bApply only the needs fall, so a trial leaves the stock as it was. With a need of 50
  // and 30 ready, 30 are covered and 20 are left for the next army.
  const auto cover = [&](EMaterial material, int& nNeed) {
    const int n = std::min(nNeed, army.m_Ready.GetAmount(material));
    nNeed -= n;
    if (bApply) army.m_Ready.SubtractAmount(material, n);
    return n;
  };
  cover(kLightOil, nLightOil);
  return cover(kAmmunition, nAmmunition);
}

}  // namespace

CAlliedArmies::CAlliedArmies(CKavrelDoc& doc, const CBase& base)
    : m_doc(doc), m_armies(doc.GetArmyArray().GetArmiesAt(&base)) {
  ResetSlots();
}

// The entry goes with its army, or later indexes would lead to another army's figures. An army
// that isn't in the list changes nothing.
void CAlliedArmies::RemoveArmy(const CArmy* pArmy) {
  const int i = m_armies.IndexOf(pArmy);
  if (i < 0) return;
  m_armies.RemoveAt(i);
  m_entries.erase(m_entries.begin() + i);
}

// ---- the defence

bool CAlliedArmies::Commit(int i, CLandList units, CLandList& total, bool bRetreatRoute) {
  // units is a copy, so the army keeps its men for now. False means that nobody was left after the
  // removals.
  units.ClearRear();
  if (bRetreatRoute) units.ClearMaintenanceTroops();
  units.RemoveEmptyEntries();
  m_entries[i].organised.Add(units);
  total.AddTotalsAsReady(units);
  return units.GetListSize() > 0;
}

// A fourth of the ready units, a third of the rest, half of what is left then, and all.
bool CAlliedArmies::CommitQuarter(int i, CLandList& total, bool bRetreatRoute) {
  // What is already organised comes off first, so each share is one of the remainder: 80 ready
  // units give 20, then 20 of 60, 20 of 40 and the last 20. nLevel rises even when a share comes
  // out empty.
  CLandList units = m_armies[i]->m_LandList;
  units.Subtract(m_entries[i].organised);
  units.ClearUsedCounts();
  units.DivideReady(static_cast<EStockShare>(m_entries[i].nLevel++));
  return Commit(i, units, total, bRetreatRoute);
}

bool CAlliedArmies::OrganizeLevel(CLandList& total, int nLevel, bool bRetreatRoute) {
  constexpr int kQuarters = 4;
  constexpr int kTypesByLevel[] = {-1, CArmy::kUnattached, CArmy::kMobile, CArmy::kReplacement};
  const auto ofType = [&](int nType) {
    std::vector<int> aIndexes;
    for (int i = 0; i < m_armies.GetSize(); ++i)
      if (m_armies[i]->m_nType == nType) aIndexes.push_back(i);
    // There is one force that collects what belongs to no army.
    if (nType == CArmy::kUnattached && aIndexes.size() > 1) aIndexes.resize(1);
    return aIndexes;
  };

  if (nLevel == 0) {
    for (int i = 0; i < m_armies.GetSize(); ++i)
      if (StaysAtBase(*m_armies[i])) Commit(i, m_armies[i]->m_LandList, total, bRetreatRoute);
    return false;
  }
  if (nLevel <= 3) {  // who has acted this turn
    // Only used units here; the ready ones of the same three types follow at levels 4 to 6.
    for (const int i : ofType(kTypesByLevel[nLevel])) {
      CLandList units = m_armies[i]->m_LandList;
      units.ClearReadyCounts();
      Commit(i, units, total, bRetreatRoute);
    }
    return false;
  }
  if (nLevel < kSiegeLevel) {
    // Levels 4, 5 and 6 map to the types of levels 1, 2 and 3. The first share that brings anybody
    // returns true, so that the caller can repeat the level for the next one.
    const int nType = kTypesByLevel[nLevel - 3];
    for (const int i : ofType(nType))
      while (m_entries[i].nLevel < kQuarters) {
        if (CommitQuarter(i, total, bRetreatRoute)) return true;
        if (nType != CArmy::kMobile) break;  // a quarter of a few men is nobody: only mobile forces are asked for more
      }
    return false;
  }
  // The siege force is built anew. Without the reset ExecuteOrganization would still deduct units
  // of earlier levels that no longer fight.
  ResetSlots();
  total.RemoveAll();
  for (int i = 0; i < m_armies.GetSize(); ++i) {
    CLandList units = m_armies[i]->m_LandList;
    units.KeepOnlyWeaponsWithoutTraction();
    Commit(i, units, total, false);
  }
  return true;
}

// Nothing is taken yet, only noted. Ready stocks of armies that don't stay are added only while
// the sum is short, and each goes in whole: with 500 needed and 300 so far, 150 from the
// unattached force and 200 from a mobile one make 650, and the replacements keep theirs. The
// result can be above the need or below it.
int CAlliedArmies::OrganizeAmmunition(const CLandList& total, const CLandList& enemy) {
  const CTargetCounts targets = CountTroopsAndVehicles(enemy, kBoth);
  const int nNeed = kDefenceRounds * GetBasicAmmoConsumption(total, targets.m_nTroops, targets.m_nVehicles);
  Trace<kDefenceNeeds>(nNeed);
  int nSum = 0;
  for (int i = 0; i < m_armies.GetSize(); ++i) {
    const CArmy& army = *m_armies[i];
    CEntry& entry = m_entries[i];
    const bool bStays = StaysAtBase(army);
    const bool bGives = bStays || army.IsUnattachedForce() || army.IsMobileForce() || army.IsReplacementForce();
    entry.nReadyAmmunition = bStays ? army.m_Ready.GetAmount(kAmmunition) : 0;
    entry.nUsedAmmunition = bGives ? army.m_Used.GetAmount(kAmmunition) : 0;
    nSum += entry.nReadyAmmunition + entry.nUsedAmmunition;
  }
  Trace<kDefenceHas>(nSum);
  for (const int nType : {CArmy::kUnattached, CArmy::kMobile, CArmy::kReplacement})
    for (int i = 0; i < m_armies.GetSize() && nSum < nNeed; ++i)
      if (m_armies[i]->m_nType == nType)
        nSum += m_entries[i].nReadyAmmunition = m_armies[i]->m_Ready.GetAmount(kAmmunition);
  return nSum;
}

void CAlliedArmies::ExecuteOrganization() {
  // The entries aren't cleared, so this runs once for each organisation; another call would take
  // the same amounts again.
  for (int i = 0; i < m_armies.GetSize(); ++i) {
    CArmy& army = *m_armies[i];
    army.m_LandList.Subtract(m_entries[i].organised);
    army.m_Ready.SubtractAmount(kAmmunition, m_entries[i].nReadyAmmunition);
    army.m_Used.SubtractAmount(kAmmunition, m_entries[i].nUsedAmmunition);
  }
}

// Unlike the levels, this empties the armies' own lists at once and notes nothing in m_entries.
CLandList CAlliedArmies::CommitAllArmies() {
  CLandList total;
  for (CArmy* p : m_armies) total.AddTotalsAsReady(std::exchange(p->m_LandList, {}));
  total.RemoveEmptyEntries();
  return total;
}

// ---- the attack

bool CAlliedArmies::OrganizeAttack(const CBase& source, const CBase& target, CLandList& force, int& nAmmunition,
                                   bool bApply) {
  ResetSlots();
  force.RemoveAll();
  nAmmunition = 0;
  int nFuel = 0;  // tenths
  for (int i = 0; i < m_armies.GetSize(); ++i) {
    const CArmy& army = *m_armies[i];
    m_entries[i].bAttacks = army.IsUnattachedForce() || (army.IsMobileForce() && IsOnRoute(army, source, target));
    Trace<kAttackArmy>(army, m_entries[i].bAttacks ? "編成してよし" : "参加してはだめ");
    if (m_entries[i].bAttacks) nFuel += 10 * army.m_Ready.GetAmount(kLightOil);
  }

  for (int i = 0; i < m_armies.GetSize(); ++i) {
    if (!m_entries[i].bAttacks) continue;
    CLandList taken;
    for (const CLandEntry& entry : m_armies[i]->m_LandList) {
      const CLand& land = *entry.m_pType;
      const bool bTooHard = !land.IsRear() && GetStraggleRate(m_doc, land, source, target) >= kTooHard;
      if (bTooHard || land.IsWithoutTraction() || land.m_bBulldozer || land.m_bMaintenance) continue;
      // Each type is measured alone against the pooled fuel of all attackers: 3 of light oil count
      // as 30, enough for 7 units that use 4 each. The pool isn't drawn down here; whether the
      // whole force can be fuelled is settled by nFuelNeed at the end.
      const int nFueled = land.m_nLightOilUse > 0 ? nFuel / land.m_nLightOilUse : entry.m_nReady;
      if (const int n = std::min(entry.m_nReady, nFueled); n > 0) taken.Of(entry.m_pType).m_nReady = n;
    }
    m_entries[i].organised = taken;
    force.Add(taken);
    if (bApply) m_armies[i]->m_LandList.Subtract(taken);
  }

  // The enemy isn't looked at: the need is reckoned against 100 troops and no vehicles.
  const int nNeed = kAttackRounds * GetBasicAmmoConsumption(force, 100, 0);
  // Starts as the full carrying capacity, not as the need, so the force loads as much ammunition
  // as it can move and the armies have.
  int nToLoad = force.GetTransportCapacity(kReady, true);
  if (nToLoad < nNeed) {
    Trace<kAttackOverloaded>(nToLoad, nNeed);
    return false;
  }
  int nFuelNeed = force.GetLightOilUse();
  for (const int nType : {CArmy::kMobile, CArmy::kUnattached})
    for (int i = 0; i < m_armies.GetSize(); ++i) {
      if (m_armies[i]->m_nType != nType || !m_entries[i].bAttacks) continue;
      nAmmunition += TakeSupplies(*m_armies[i], nToLoad, nFuelNeed, bApply);
    }
  Trace<kAttackSupplies>(nAmmunition);
  return nAmmunition >= nNeed && nFuelNeed == 0;
}

// ---- after the battle

// Who takes what belongs to no army. Every Allied base should have one.
CArmy* CAlliedArmies::GetCollector() const {
  CArmy* pUnattached = m_armies.FindFirstUnattached();
  return pUnattached ? pUnattached : m_armies.GetAt(0);
}

void CAlliedArmies::ShareOutSurvivors(CLandList survivors, int nAmmunition) {
  // The order sets who is served first: the railway unit fills its shortage, mobile armies share
  // what it leaves, and the collector gets the rest.
  CArmy* const pCollector = GetCollector();
  if (!pCollector) return;
  survivors.ClearWeaponsWithoutTraction();
  survivors.RemoveEmptyEntries();
  Trace<kRetreatWithout>(survivors);
  const int nTurn = m_doc.GetSinarioHeader().m_nDate;
  const auto giveMaterials = [&](CArmy& army) {
    // The collector must not give to itself: its stock would be added to itself and then reset to
    // nothing.
    if (&army == pCollector) return;
    for (CMaterial* p : {&army.m_Ready, &army.m_Used}) {
      pCollector->m_Used.Add(*p);
      p->Reset();
    }
  };

  if (CArmy* p = m_armies.FindFirstRailwayUnit()) {
    if (p->m_pFixLand) {
      CFixLand shortage;
      p->m_pFixLand->GetShortage(nTurn, p->m_LandList, shortage);
      p->TakeUnitsByTable(shortage, survivors);
    }
    giveMaterials(*p);
  }
  CArmyArray mobile;
  for (CArmy* p : m_armies)
    if (p->IsMobileForce()) {
      giveMaterials(*p);
      mobile.Add(p);
    }
  DistributeUnits(mobile, nTurn, survivors);
  for (CArmy* p : m_armies)
    if (p != pCollector && (p->IsGarrisonForce() || p->IsReplacementForce() || p->IsMarineForce())) {
      Trace<kRetreatJoins>(p);
      p->TransferAllTo(*pCollector);
    }
  Trace<kRetreatRest>(survivors);
  pCollector->m_LandList.Add(survivors);
  pCollector->m_Used.AddAmount(kAmmunition, nAmmunition);
}

void CAlliedArmies::Return(CLandList survivors, int nAmmunition, bool bAttack) {
  CArmyArray receivers;
  // bAttacks comes from the last OrganizeAttack, so survivors of an attack must be returned
  // through the same object, with no reset of the entries in between.
  for (int i = 0; i < m_armies.GetSize(); ++i)
    if (CArmy* p = m_armies[i]; !p->IsUnattachedForce() && (bAttack ? m_entries[i].bAttacks : p->m_pFixLand != nullptr))
      receivers.Add(p);
  const int nTurn = m_doc.GetSinarioHeader().m_nDate;
  // Only used counts are offered to the armies; what they don't need comes back into the entry and
  // goes to the collector.
  for (CLandEntry& entry : survivors)
    entry.m_nUsed = DistributeToEstablishment(receivers, nTurn, entry.m_pType, entry.m_nUsed);
  nAmmunition = DistributeToEstablishment(receivers, nTurn, nullptr, nAmmunition);
  survivors.RemoveEmptyEntries();
  Trace<kReturnRest>(survivors);
  if (CArmy* const pCollector = GetCollector()) {
    pCollector->m_LandList.Add(survivors);
    pCollector->m_Used.AddAmount(kAmmunition, nAmmunition);
  }
}

/*
 * Holds an army's land units and its two material stocks, and moves them between armies, ships and
 * establishment tables. Daily needs are met through the ready stock, while materials landed from
 * ships enter the used stock and wait there until Restore makes them ready. The checks compare the
 * units with the linked table at the stage of a given turn. Links read by Serialize need
 * FixupLinks before they are followed.
 */
#include "data/forces/army.h"

#include <utility>

#include "data/forces/fix_land.h"
#include "data/world/base.h"
#include "data/world/carry.h"
#include "doc/links.h"
#include "platform/trace_lines.h"

void CArmy::Serialize(CArchive& ar) {
  CStoredForm form(ar, 4);
  form(m_strName, m_nType, m_LandList, m_pBase, m_pDesignatedBase, m_Ready, m_Used, m_pFixLand, m_pReplenished);
  form.SinceOrReset(2, m_pRute);
  form.SinceOrReset(3, m_nBattalionType);
  form.SinceOrReset(4, m_nNationality, kAmerican);
  ar.LimitKind(m_nType, kTypes, kUnattached);
  ar.LimitKind(m_nBattalionType, 4);
  ar.LimitKind(m_nNationality, kNationalityCount, kAmerican);
}

void CArmy::FixupLinks(const CArchive& ar) {
  m_LandList.FixupLinks(ar);
  FixUpAnyBase(ar, m_pBase);
  FixUpAnyBase(ar, m_pDesignatedBase);
  FixUpLinks(ar, m_pFixLand, m_pReplenished, m_pRute);
}

void CArmy::Clear() {
  m_LandList.Reset();
  m_Ready.Reset();
  m_Used.Reset();
}

void CArmy::TraceEntries(const CTraceList& lines) const {
  lines.Add<kListArmy>(m_strName);
  m_LandList.TraceEntriesShort(lines.Below());
  for (const EMaterial material : kArmySupplies)
    lines.Below().Add<kListArmySupplies>(MaterialNames[material], m_Ready.GetAmount(material),
                                         m_Used.GetAmount(material));
}

// ---- units and materials between armies

void CArmy::TransferAllTo(CArmy& army) {
  // The target must be another army, because Clear at the end empties this one.
  army.m_LandList.Add(m_LandList);
  army.m_Ready.Add(m_Ready);
  army.m_Used.Add(m_Used);
  Clear();
}

void CArmy::MoveReadyToUsed() {
  m_LandList.MoveAllReadyToUsed();
  m_Used.Add(m_Ready);
  m_Ready.Reset();
}

void CArmy::Restore() {
  m_LandList.MoveAllUsedToReady();
  m_Ready.MoveFrom(m_Used);
}

void CArmy::AddEstablishment(const CFixLand& table) {
  CLandList list;
  table.SetWeapons(list);
  m_LandList.Add(list);
  m_Ready.Add(table.m_aStages[0].m_Materials);
}

void CArmy::TakeUnitsByTable(CFixLand& table, CLandList& list) {
  for (int i = 0; i < list.GetListSize(); ++i) {
    const CFixLand::CPlace place = table.ClassifyWeapon(*list[i].m_pType);
    if (place.bRole) list.MoveUnits(i, table.m_aStages[0].m_aRoles[place.nIndex], m_LandList);
  }
  // Emptied entries are dropped only after the loop above, so that its index does not skip the
  // entry that follows.
  list.RemoveEmptyEntries();
  for (CFixLand::CBlockLine& line : table.m_aBlocks) {
    int& nWanted = line.m_aCounts[0];
    // One weapon type may not fill a block, so the search is repeated for the rest: if 10 are
    // wanted and the first match yields 6, the next round asks for 4.
    for (int i; line.m_pBlock && nWanted > 0 && (i = list.FindBlockWeapon(*line.m_pBlock)) >= 0;) {
      const int nMoved = list.MoveUnits(i, nWanted, m_LandList);
      // Without this the same entry would be found again and the loop would not end.
      if (nMoved == 0) break;
      nWanted -= nMoved;
      list.RemoveEmptyEntries();
    }
  }
}

bool CArmy::TakeRequiredUnitsFrom(CArmy& army, const CFixLand& table) {
  bool bMoved = false;
  for (CLandEntry& entry : army.m_LandList) {
    // The table only decides which types qualify, not how many: the whole ready count of such a
    // type moves, while used units stay behind.
    if (entry.m_nReady <= 0 || table.GetRequirement(*entry.m_pType, 0) == 0) continue;
    m_LandList.Of(entry.m_pType).m_nReady += std::exchange(entry.m_nReady, 0);
    bMoved = true;
  }
  army.m_LandList.RemoveEmptyEntries();
  return bMoved;
}

// ---- ships

void CArmy::UnloadCargo(CCarryList& cargo) {
  m_Used.AddCarryList(cargo);
  m_LandList.AddCargoLandUnits(cargo);
  cargo.RemoveAll();
}

bool CArmy::UnloadLightOil(CCarryList& cargo) {
  bool bUnloaded = false;
  for (CCarryEntry& entry : cargo.m_aEntries) {
    if (entry.m_nKind != kLightOil) continue;
    m_Used.AddAmount(kLightOil, std::exchange(entry.m_nQuantity, 0));
    // Set for a light oil entry even if its quantity was 0.
    bUnloaded = true;
  }
  cargo.RemoveEmptyEntries();
  return bUnloaded;
}

// ---- consumption

int CArmy::ConsumeAmmunition(int n) { return m_Ready.ConsumeAmmunition(m_Used.ConsumeAmmunition(n)); }

// ---- checks against the establishment table

CFixLand CArmy::GetTableAt(int nTurn) const {
  // Reduces a copy, so the shared table keeps its later stages. Callers then read the stage of the
  // turn at index 0.
  CFixLand table;
  if (m_pFixLand) table = *m_pFixLand;
  table.ReduceToStage(nTurn);
  return table;
}

bool CArmy::MeetsHalfOfEstablishment(int nTurn) const { return m_LandList.MeetsHalfOfEstablishment(GetTableAt(nTurn)); }

bool CArmy::HasHalfOfItsInfantry(int nTurn) const {
  return !m_pFixLand || m_LandList.GetInfantryCount(kBoth) >=
                            m_pFixLand->GetRoleCount(kInfantryRole, m_pFixLand->GetStageIndex(nTurn)) / 2;
}

bool CArmy::HasHalfMaintenanceTroops(int nTurn) const {
  const int nHeld = m_LandList.GetMaintenanceTroopTotal();
  // The division rounds down, so a table with 1 asks for 0; the test for more than none keeps an
  // army without such troops from passing.
  return nHeld > 0 && nHeld >= GetTableAt(nTurn).GetRoleCount(kMaintenanceRole, 0) / 2;
}

#include "data/forces/army.h"

#include <algorithm>

#include "data/forces/army_rute.h"
#include "data/forces/fix_land.h"
#include "data/forces/ship_array.h"
#include "data/world/base.h"
#include "data/world/carry.h"
#include "data/world/national.h"
#include "doc/links.h"
#include "platform/trace_lines.h"

void CArmy::Serialize(CArchive& ar) {
  CStoredForm form(ar, 4);
  form(m_strName, m_nType, m_LandList, m_pBase, m_pDesignatedBase, m_Ready, m_Used, m_pFixLand, m_pReplenished);
  form.Since(2, m_pRute);
  form.Since(3, m_nBattalionType);
  form.Since(4, m_nNationality, kAmerican);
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

CNational* CArmy::GetRailwayNation() const {
  if (!IsRailwayUnit()) return nullptr;
  return ActiveDoc().GetNational(IsBritishRailwayUnit() ? kNationBritain : kNationSovietUnion);
}

void CArmy::Clear() {
  m_LandList.Reset();
  m_Ready.Reset();
  m_Used.Reset();
}

void CArmy::TraceEntries(const CTraceList& lines) const {
  lines.Add<kListArmy>(m_strName);
  m_LandList.TraceEntriesShort(lines.Below());
  for (const EMaterial material : {kAmmunition, kLightOil, kHeavyOil, kCement})
    lines.Below().Add<kListArmySupplies>(MaterialNames[material], m_Ready.GetAmount(material),
                                         m_Used.GetAmount(material));
}

// ---- units and materials between armies

void CArmy::TransferAllTo(CArmy& army) {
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

void CArmy::AddTableMaterialsToUsed(const CFixLand& table) { m_Used.Add(table.m_aStages[0].m_Materials); }

void CArmy::TakeUnitsByTable(CFixLand& table, CLandList& list) {
  for (int i = 0; i < list.GetListSize(); ++i) {
    const CFixLand::CPlace place = table.ClassifyWeapon(*list[i].m_pType);
    if (place.bRole) list.MoveUnits(i, table.m_aStages[0].m_aRoles[place.nIndex], m_LandList);
  }
  list.RemoveEmptyEntries();
  for (CFixLand::CBlockLine& line : table.m_aBlocks) {
    int& nWanted = line.m_aCounts[0];
    for (int i; line.m_pBlock && nWanted > 0 && (i = list.FindBlockWeapon(*line.m_pBlock)) >= 0;) {
      const int nMoved = list.MoveUnits(i, nWanted, m_LandList);
      if (nMoved == 0) break;
      nWanted -= nMoved;
      list.RemoveEmptyEntries();
    }
  }
}

void CArmy::TakeEstablishmentFrom(CFixLand& table, CArmy& army) {
  TakeUnitsByTable(table, army.m_LandList);
  for (int i = 0; i < kMaterialCount; ++i) {
    const int nWanted = table.m_aStages[0].m_Materials.GetAmount(i);
    const int nReady = army.m_Ready.TakeAmount(i, nWanted);
    m_Ready.AddAmount(i, nReady);
    m_Used.AddAmount(i, army.m_Used.TakeAmount(i, nWanted - nReady));
  }
}

bool CArmy::TakeRequiredUnitsFrom(CArmy& army, const CFixLand& table) {
  bool bMoved = false;
  for (CLandEntry& entry : army.m_LandList) {
    if (entry.m_nReady <= 0 || table.GetRequirement(*entry.m_pType, 0) == 0) continue;
    m_LandList.Of(entry.m_pType).m_nReady += std::exchange(entry.m_nReady, 0);
    bMoved = true;
  }
  army.m_LandList.RemoveEmptyEntries();
  return bMoved;
}

void CArmy::TakeWeaponsWithoutTraction(CArmy& army) {
  for (CLandEntry& entry : army.m_LandList) {
    if (!entry.m_pType->IsWithoutTraction()) continue;
    m_LandList.Of(entry.m_pType).m_nUsed += entry.GetTotal();
    entry.m_nReady = entry.m_nUsed = 0;
  }
  army.m_LandList.RemoveEmptyEntries();
}

void CArmy::ConvertUnits(const CLand* pFrom, CLand* pTo, EStockShare share) {
  const int i = m_LandList.FindListItem(pFrom);
  if (i < 0 || !pTo) return;
  const int n = GetShare(m_LandList[i].m_nReady, share);
  m_LandList[i].m_nReady -= n;
  if (n != 0) m_LandList.Of(pTo).m_nReady += n;
}

void CArmy::TrimMaintenanceAndBulldozers() {
  for (const int i : {m_LandList.FindMaintenanceTroops(), m_LandList.FindBulldozers()})
    if (i >= 0 && m_LandList[i].GetTotal() > 99) m_LandList.RemoveFromEntry(i, m_LandList[i].GetTotal() / 4);
  m_LandList.RemoveEmptyEntries();
}

void CArmy::RemoveOneParatrooper(int nWhich) {
  for (CLandEntry& entry : m_LandList) {
    if (!entry.m_pType->m_bParatroops) continue;
    int& nCount = nWhich == kReady && entry.m_nReady > 0 ? entry.m_nReady : entry.m_nUsed;
    if (nCount <= 0) continue;
    --nCount;
    return;
  }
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
    bUnloaded = true;
  }
  cargo.RemoveEmptyEntries();
  return bUnloaded;
}

bool CArmy::LoadOntoShips(const CShipArray& ships) {
  bool bAny = false;
  for (CShip* pShip : ships) {
    if (pShip->IsMoved() || pShip->m_pClass->m_nCargo == 0) continue;
    pShip->EnsureCargoList();
    int nFree = pShip->GetFreeCargoSpace();
    bool bLoaded = false;
    for (CLandEntry& entry : m_LandList) {
      const int nCost = entry.m_pType->m_nSeaCost;
      const int n = std::min(entry.m_nReady, nCost > 0 ? nFree / nCost : entry.m_nReady);
      if (n <= 0) continue;
      pShip->m_pCargoList->AddQuantity(kCargoLandUnit, n, entry.m_pType);
      entry.m_nReady -= n;
      nFree -= n * nCost;
      bLoaded = true;
    }
    if (!bLoaded) continue;
    bAny = true;
    pShip->SetMoved();
    ::Trace<kMarchLoads>(pShip, *pShip->m_pCargoList);
  }
  return bAny;
}

// ---- consumption

int CArmy::ConsumeAmmunition(int n) { return m_Ready.ConsumeAmmunition(m_Used.ConsumeAmmunition(n)); }

// ---- checks against the establishment table

CFixLand CArmy::GetTableAt(int nTurn) const {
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
  return nHeld > 0 && nHeld >= GetTableAt(nTurn).GetRoleCount(kMaintenanceRole, 0) / 2;
}

bool CArmy::IsBelowThreeQuarters(int nTurn) const {
  CFixLand sheet = GetTableAt(nTurn);
  sheet.SetThreeQuarterColumn();
  sheet.SetHeldColumn(m_LandList);
  return sheet.IsBelowThreeQuarters();
}

bool CArmy::IsShortOfMaterials(int nTurn) {
  CFixLand sheet = GetTableAt(nTurn);
  CMaterial held = m_Ready;
  held.Add(m_Used);
  sheet.SetHalfMaterials();
  sheet.SetHeldMaterials(held);
  if (!sheet.IsMaterialBelowHalf()) return false;
  m_fShortageRatio = sheet.ComputeShortageRatio();
  return true;
}

bool CArmy::IsReadyForAdvance(int nTurn) const {
  const CFixLand table = GetTableAt(nTurn);
  const CMaterial& required = table.m_aStages[0].m_Materials;
  return m_Ready.GetAmount(kLightOil) >= required.GetAmount(kLightOil) * 3 / 4 &&
         m_Ready.GetAmount(kAmmunition) >= required.GetAmount(kAmmunition) * 3 / 4 &&
         m_LandList.CountRole(&CLand::m_bMaintenance, kReady) >= table.GetRoleCount(kMaintenanceRole, 0) * 3 / 4;
}

ESupplyMix CArmy::GetSupplyLevel(int nTurn) const {
  const CFixLand table = GetTableAt(nTurn);
  const int nAmmunition = GetMaterialTotal(kAmmunition);
  const int nCement = GetMaterialTotal(kCement);
  const int nWantedAmmunition = table.m_aStages[0].m_Materials.GetAmount(kAmmunition);
  const int nWantedCement = table.m_aStages[0].m_Materials.GetAmount(kCement);
  const bool bShortOfAmmunition = nAmmunition < nWantedAmmunition;
  const bool bShortOfCement = nCement < nWantedCement;
  if (bShortOfAmmunition && bShortOfCement) return kEvenMix;
  if (bShortOfCement) return nAmmunition > nWantedAmmunition ? kMoreCement : kEvenMix;
  if (bShortOfAmmunition) return nCement > nWantedCement ? kMoreAmmunition : kEvenMix;
  // Nothing is short: more of what there is less of.
  if (nAmmunition > nCement)
    return nAmmunition / 4 >= nCement ? kCementOnly : nAmmunition / 2 >= nCement ? kMoreCement : kEvenMix;
  return nCement / 4 >= nAmmunition ? kAmmunitionOnly : nCement / 2 >= nAmmunition ? kMoreAmmunition : kEvenMix;
}

bool CArmy::CanAdvance() const {
  return m_pBase && (!m_pRute || !m_pRute->m_pNation || m_pRute->m_pNation->IsAlliedPower());
}

#include "data/forces/ship_turn_rules.h"

#include "data/forces/air_list.h"
#include "data/forces/land_list.h"
#include "data/forces/ship_total.h"
#include "data/world/base.h"
#include "data/world/carry.h"
#include "data/world/sinario_header.h"
#include "data/world/weather.h"
#include "doc/fleet_services.h"
#include "doc/kavrel_doc.h"
#include "platform/random.h"
#include "platform/trace_lines.h"
#include "ui/question.h"

namespace {

bool HasTyphoon(const CBase& base) { return ActiveDoc().GetWeather().GetWeatherAt(base) == kTyphoon; }

void RepairAtBase(CShip& ship) {
  ship.Repair(GetRepairWork(ActiveDoc().GetSinarioHeader(), *ship.m_pClass));
  ship.SetMoved();
}

bool IsAbleRepairShip(const CShip& ship, int nNationality) {
  return ship.m_pClass->IsRepairShip() && ship.m_pClass->m_nNationality == nNationality && ship.IsNotMoved() &&
         ship.IsUndamaged();
}

}  // namespace

// ---- repair ships

int GetRepairWork(const CSinarioHeader& header, const CClass& type) {
  return type.m_pBody ? type.m_pBody->GetBuildRate() * header.GetRepairRate() / 10 : 0;
}

bool CanRepairOthers(const CShip& ship) {
  const CBase* pBase = ship.GetBase();
  return IsAbleRepairShip(ship, kJapanese) && !ship.m_bUnderConstruction && pBase && !HasTyphoon(*pBase);
}

bool CanRepair(const CShip& repairShip, const CShip& target) {
  const CBase* pBase = repairShip.GetBase();
  return pBase && !HasTyphoon(*pBase) && target.LiesAtBase(*pBase) && target.IsNotMoved() &&
         !target.m_bUnderConstruction;
}

void RunAssignedRepairs(const CShipArray& ships) {
  for (CShip* pRepairShip : ships) {
    if (!CanRepairOthers(*pRepairShip)) continue;
    for (CLink<CShip>& target : pRepairShip->m_pRepairTarget) {
      if (!target || !CanRepair(*pRepairShip, *target)) continue;
      RepairAtBase(*target);
      if (!target->IsUndamaged()) continue;
      const std::string strName = target->GetFullName();
      target = nullptr;
      Tell(strName + "修理完了");
    }
  }
}

void RunAlliedRepairs(const CShipArray& ships) {
  Trace<kRepairs>();
  for (CShip* pRepairShip : ships) {
    if (!IsAbleRepairShip(*pRepairShip, kAmerican)) continue;
    const CBase* pBase = pRepairShip->GetBase();
    if (!pBase || pBase->m_bOffMap) continue;
    Trace<kRepairsBy>(pRepairShip, pBase);
    if (HasTyphoon(*pBase)) {
      Trace<kRepairTyphoon>();
      continue;
    }
    CShip* pTarget = ChooseRepairTarget(ships.GetShipsAt(pBase), *pRepairShip);
    if (!pTarget) {
      Trace<kRepairNobody>();
      continue;
    }
    Trace<kRepaired>(pTarget);
    RepairAtBase(*pTarget);
    pRepairShip->SetMoved();
  }
}

CShip* ChooseRepairTarget(const CShipArray& ships, const CShip& repairShip) {
  const CShipArray targets = ships.Select([&](const CShip& ship) {
    return &ship != &repairShip && ship.IsNotMoved() && !ship.IsUndamaged() && ship.m_pClass->m_pBody;
  });
  // Small hulls first, then what is done soonest.
  return targets.FindSmallest(
      [](const CShip& ship) { return std::pair(-ship.m_pClass->m_pBody->GetSizeClass(), ship.GetMissingSteps()); });
}

CShipArray GetJapaneseRepairShips(const CShipArray& ships) {
  return ships.Select([](const CShip& ship) {
    return ship.m_pClass->IsRepairShip() && !ship.m_bUnderConstruction && ship.m_pClass->m_nNationality == kJapanese;
  });
}

CShipArray GetShipsNeedingRepairAt(const CShipArray& ships, const CBase& base) {
  return ships.Select([&](const CShip& ship) {
    return ship.m_nNationality == kJapanese && !ship.m_bUnderConstruction && !ship.IsInDock() && !ship.IsUndamaged() &&
           ship.LiesAtBase(base);
  });
}

bool IsRepairTarget(const CShipArray& ships, const CShip& ship) {
  return ships.Any([&](const CShip& repairShip) {
    return repairShip.m_pClass->IsRepairShip() &&
           std::any_of(repairShip.m_pRepairTarget.begin(), repairShip.m_pRepairTarget.end(),
                       [&](const CLink<CShip>& target) { return target == &ship; });
  });
}

// ---- storms, refits, changes of side

bool ApplyTyphoonDamage(const CShipArray& ships, CShipArray& lost) {
  bool bAllLost = true;
  for (CShip* p : ships) {
    // Without fuel a ship cannot keep its head to the sea.
    if (p->m_nHeavyOil < p->m_pClass->m_nHeavyOil / 2)
      p->DamageLowerFirst(800 + Random(401));
    else
      p->DamageUpperFirst(400 + Random(201));
    if (p->IsLowerStructureCritical())
      lost.Add(p);
    else
      bAllLost = false;
  }
  return bAllLost;
}

void RefitShip(CShip& ship, CClass& to) {
  const CClass& from = *ship.m_pClass;
  const int nSlot = from.FindRefitSlot(&to);
  Trace<kRefitted>(ship, from, to);
  ship.ChangeClass(to, nSlot < 0 ? -1 : from.m_aRefits[nSlot].m_nKind);
  ship.SetMoved();
}

void RefitAllOfClass(const CShipArray& ships, const CClass& from, CClass& to) {
  for (CShip* p : ships.GetShipsOfClass(&from)) {
    if (!p->IsNotMoved()) continue;
    RefitShip(*p, to);
    p->SetMovedAndEmpty();
  }
}

namespace {

void JoinJapan(const CShipArray& ships, int nClassNationality, CShipTotal& gained) {
  for (CShip* p : ships) {
    if (p->m_pClass->m_nNationality != nClassNationality) continue;
    p->m_nSide = kSideJapan;
    p->m_nNationality = kJapanese;
    gained.CountShipDetailed(*p);
  }
}

}  // namespace

void ThaiShipsJoinJapan(const CShipArray& ships, CShipTotal& gained) { JoinJapan(ships, kThai, gained); }
void FrenchShipsJoinJapan(const CShipArray& ships, CShipTotal& gained) { JoinJapan(ships, kFrench, gained); }

// ---- submarine special missions

void SendDamagedHome(CShipArray& ships) {
  constexpr int kJapaneseHome = 0;
  constexpr int kAlliedHome = 7;
  CKavrelDoc& doc = ActiveDoc();
  for (CShip* p : CShipArray(ships)) {
    const int nGroup = p->m_pClass->GetTypeGroup();
    const bool bAmerican = p->m_nNationality == kAmerican;
    if (p->IsUndamaged()) continue;
    if (nGroup == kGroupMerchant || (bAmerican && nGroup == kGroupSmallWarship)) {
      ships.Remove(p);
      DeleteShip(doc, p);
    } else if (bAmerican || p->m_nNationality == kJapanese) {
      p->m_pLocation = doc.GetOffMapBase(bAmerican ? kAlliedHome : kJapaneseHome);
      p->SetMoved();
      p->m_nHeavyOil = 0;
      if (p->m_pAirList && (bAmerican || nGroup == kGroupCarrier)) p->ResetAirList();
    }
  }
}

void ConsumeFuelMoves(const CShipArray& ships, int nMoves) {
  for (CShip* p : ships) p->m_nHeavyOil -= nMoves * p->m_pClass->m_nFuelUse;
}

void ResupplyAll(const CShipArray& ships) {
  for (CShip* p : ships) p->ResupplyFully();
}

void FillAllFromClass(const CShipArray& ships) {
  for (CShip* p : ships) p->FillFromClass();
}

// ---- troops going ashore

int UnloadLandUnits(const CShipArray& ships, CLandList& lands, bool bRemove) {
  for (CShip* p : ships) {
    if (!p->m_pCargoList) continue;
    for (CCarryEntry& entry : p->m_pCargoList->m_aEntries) {
      if (entry.m_nKind != kCargoLandUnit || !entry.m_pLand) continue;
      lands.Of(entry.m_pLand).m_nReady += entry.m_nQuantity;
      if (bRemove) entry.m_nQuantity = 0;
    }
    if (bRemove) p->m_pCargoList->RemoveEmptyEntries();
  }

  // Ammunition goes as far as trucks and horses carry it.
  const int nTrucks = lands.CountRole(&CLand::m_bTruck, kBoth);
  const int nHorses = lands.CountRole(&CLand::m_bWarHorse, kBoth);
  int nAllowance = static_cast<int>(nHorses * 0.4 + nTrucks * 2.4);
  int nTaken = 0;
  for (CShip* p : ships) {
    if (!p->m_pCargoList) continue;
    for (CCarryEntry& entry : p->m_pCargoList->m_aEntries) {
      if (entry.m_nKind != kAmmunition) continue;
      const int n = std::min(entry.m_nQuantity, nAllowance);
      if (bRemove) entry.m_nQuantity -= n;
      nAllowance -= n;
      nTaken += n;
    }
    if (bRemove) p->m_pCargoList->RemoveEmptyEntries();
  }
  return nTaken;
}

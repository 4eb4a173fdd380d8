// The war in the air, with some sense: against fleets that have been seen, then airfields and ports; whoever stands far
// from the enemy moves up.
#pragma once

#include "machine/machine_aircraft.h"
#include "machine/machine_knowledge.h"
#include "orders/order_checks.h"

class CMachineAirWar : public CMachineOrders {
 public:
  using CMachineOrders::CMachineOrders;

  bool StrikeFleets() {
    for (CForce* p : m_doc.GetForceArray())
      if (p->IsAllied() && !p->IsAtBase() && p->m_bDetected && p->IsSurfaced() && Strike(*p)) return true;
    return false;
  }

  // Where most aircraft stand.
  bool StrikeBases() {
    std::vector<CBase*> aTargets;
    for (CBase* p : m_doc.GetBaseArray())
      if (p->IsAllied() && p->m_AirList.GetTotalAircraft() > 0) aTargets.push_back(p);
    std::ranges::stable_sort(aTargets, std::greater(), [](const CBase* p) { return p->m_AirList.GetTotalAircraft(); });
    return std::ranges::any_of(aTargets, [this](CBase* p) { return Strike(*p); });
  }

  bool MoveUp() {
    constexpr int kMany = 36, kFar = 2500, kNear = 1200;
    for (CBase* pStart : m_doc.GetBaseArray()) {
      if (!pStart->IsJapanese() || pStart->m_AirList.Sum(kReady) < kMany || GetKmToEnemy(*pStart) < kFar) continue;
      for (CBase* pEnd : m_doc.GetBaseArray()) {
        if (!pEnd->IsJapanese() || !pEnd->CanOperateLandAircraft() || GetKmToEnemy(*pEnd) > kNear) continue;
        if (pEnd->m_AirList.GetTotalAircraft() < pEnd->m_nAirfieldCapacity / 2 && Fly(*pStart, *pEnd, kTransfer, kMany))
          return true;
      }
    }
    return false;
  }

 private:
  bool Strike(CBasePoint& target) {
    constexpr int kFewest = 18;
    std::vector<CBasePoint*> aStarts;
    for (CForce* p : m_doc.GetForceArray())
      if (p->IsJapanese() && !p->IsAtBase()) aStarts.push_back(p);
    for (CBase* p : m_doc.GetBaseArray())
      if (p->IsJapanese()) aStarts.push_back(p);
    return std::ranges::any_of(aStarts, [&](CBasePoint* p) {
      return GetKm(*p, target) <=
                 GetStrikeReach(*p, {kDiveBombing, kTorpedoBombing, kGlideBombing, kLevelBombing}, kFewest) &&
             Fly(*p, target, kBombingLow, kFewest);
    });
  }

  bool Fly(CBasePoint& start, CBasePoint& to, EAirMission mission, int nFewest) {
    CAirSortie sortie;
    if (CheckFlights(m_doc, start) ||
        !OrganizeSortie(start, {.nMission = mission}, {.nMinRange = GetKm(start, to)}, sortie))
      return false;
    CAirForce& unit = *sortie.pUnit;
    if (unit.GetAircraftCount() < nFewest || unit.m_nRange < GetKm(start, to)) return false;
    const bool bStays = mission == kTransfer;
    if (!bStays) unit.m_pTarget = &to;
    unit.m_pEnd = bStays ? &to : &start;
    const std::string strWhat =
        start.GetName() + ">" + to.GetName() + " " + std::to_string(unit.GetAircraftCount()) + "機";
    const CAudit audit(m_doc, EBookRule::kOnlyLosses, strWhat);
    if (SendAircraft(m_doc, std::move(sortie), GetStage())) return false;
    EndCommand(AirMissionNames[mission], strWhat);
    return true;
  }

  static int GetKm(const CBasePoint& a, const CBasePoint& b) { return GetPointDistance(a, b) * kKmPerMapUnit; }
  int GetKmToEnemy(const CBase& base) {
    int nKm = 1000000;
    for (const CBase* p : m_doc.GetBaseArray())
      if (p->IsAllied()) nKm = std::min(nKm, GetKm(*p, base));
    return nKm;
  }
};

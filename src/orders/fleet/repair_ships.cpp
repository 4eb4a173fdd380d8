/*
 * Lets repair ships mend damaged ships at their base, and answers what the player may assign to
 * them. Japanese repair ships work through the targets kept in their m_pRepairTarget; American
 * ones have a target picked for them on each run. Both ways end in RepairAtBase and use the moved
 * flag as the mark of work done. A typhoon at the base stops the work, and so does damage to the
 * repair ship itself.
 */
#include "orders/fleet/repair_ships.h"

#include <algorithm>
#include <iterator>

#include "data/forces/ship_array.h"
#include "data/world/base.h"
#include "data/world/weather.h"
#include "doc/kavrel_doc.h"
#include "platform/trace_lines.h"
#include "ui/question.h"

namespace {

bool HasTyphoon(CKavrelDoc& doc, const CBase& base) { return doc.GetWeather().GetWeatherAt(base) == kTyphoon; }

// Marks the target, not the repair ship. As CanRepair and ChooseRepairTarget demand an unmoved
// ship, a target shared by two repair ships is mended only once until the flag is cleared.
void RepairAtBase(CKavrelDoc& doc, CShip& ship) {
  ship.Repair(GetRepairWork(doc.GetSinarioHeader(), *ship.m_pClass));
  ship.SetMoved();
}

bool IsAbleRepairShip(const CShip& ship, int nNationality) {
  return ship.m_pClass->IsRepairShip() && ship.m_pClass->m_nNationality == nNationality && ship.IsNotMoved() &&
         ship.IsUndamaged();
}

}  // namespace

// ---- the work

bool CanRepairOthers(CKavrelDoc& doc, const CShip& ship) {
  const CBase* pBase = ship.GetBase();
  return IsAbleRepairShip(ship, kJapanese) && !ship.m_bUnderConstruction && pBase && !HasTyphoon(doc, *pBase);
}

bool CanRepair(CKavrelDoc& doc, const CShip& repairShip, const CShip& target) {
  const CBase* pBase = repairShip.GetBase();
  return pBase && !HasTyphoon(doc, *pBase) && target.LiesAtBase(*pBase) && target.IsNotMoved() &&
         !target.m_bUnderConstruction;
}

void RunAssignedRepairs(CKavrelDoc& doc, const CShipArray& ships) {
  for (CShip* pRepairShip : ships) {
    if (!CanRepairOthers(doc, *pRepairShip)) continue;
    // A reference, so that clearing it below empties the ship's own slot. The repair ship isn't
    // marked as moved here and goes on to its next target.
    for (CLink<CShip>& target : pRepairShip->m_pRepairTarget) {
      if (!target || !CanRepair(doc, *pRepairShip, *target)) continue;
      RepairAtBase(doc, *target);
      if (!target->IsUndamaged()) continue;
      // Taken before the link is cleared, as the message needs it afterwards.
      const std::string strName = target->GetFullName();
      target = nullptr;
      Tell(strName + "修理完了");
    }
  }
}

void RunAlliedRepairs(CKavrelDoc& doc, const CShipArray& ships) {
  Trace<kRepairs>();
  for (CShip* pRepairShip : ships) {
    if (!IsAbleRepairShip(*pRepairShip, kAmerican)) continue;
    const CBase* pBase = pRepairShip->GetBase();
    if (!pBase || pBase->m_bOffMap) continue;
    Trace<kRepairsBy>(pRepairShip, pBase);
    if (HasTyphoon(doc, *pBase)) {
      Trace<kRepairTyphoon>();
      continue;
    }
    CShip* pTarget = ChooseRepairTarget(ships.GetShipsAt(pBase), *pRepairShip);
    if (!pTarget) {
      Trace<kRepairNobody>();
      continue;
    }
    Trace<kRepaired>(pTarget);
    RepairAtBase(doc, *pTarget);
    // One target a run, unlike the Japanese. With the target marked too, a second repair ship at
    // this base picks the next one.
    pRepairShip->SetMoved();
  }
}

CShip* ChooseRepairTarget(const CShipArray& ships, const CShip& repairShip) {
  const CShipArray targets = ships.Select([&](const CShip& ship) {
    // The test for m_pBody is needed because the sort key reads it. The key is a pair, compared by
    // its first part first: size classes 5 and 2 give -5 and -2, so 5 wins whatever its missing
    // steps; with equal classes 3 steps come before 7.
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

bool IsRepairTarget(const CShipArray& ships, const CShip& ship) {
  return ships.Any([&](const CShip& repairShip) {
    return repairShip.m_pClass->IsRepairShip() &&
           std::any_of(repairShip.m_pRepairTarget.begin(), repairShip.m_pRepairTarget.end(),
                       [&](const CLink<CShip>& target) { return target == &ship; });
  });
}

// ---- what the player chooses

CShipArray GetRepairChoices(CKavrelDoc& doc, const CShip& repairShip) {
  const CBase* pBase = repairShip.GetBase();
  if (!pBase) return {};
  return doc.GetShipArray().Select([&](const CShip& ship) {
    return &ship != &repairShip && ship.m_nNationality == kJapanese && !ship.m_bUnderConstruction && !ship.IsInDock() &&
           !ship.IsUndamaged() && ship.LiesAtBase(*pBase);
  });
}

CRefusal GetRepairRefusal(const CShip& target) {
  return target.m_pClass->m_bConcrete ? "コンクリート船は修理できません" : nullptr;
}

bool CanRepairShipsWork(CKavrelDoc& doc) {
  for (const CShip* pShip : GetJapaneseRepairShips(doc.GetShipArray())) {
    const auto& targets = pShip->m_pRepairTarget;
    // An assignment already made is enough, even if its target now lies elsewhere.
    if (std::any_of(std::begin(targets), std::end(targets), [](const auto& p) { return p; })) return true;
    if (GetRepairChoices(doc, *pShip).GetSize() > 0) return true;
  }
  return false;
}

std::vector<std::string> GetRepairObstacles(CKavrelDoc& doc) {
  std::vector<std::string> aTexts;
  for (const CShip* pShip : GetJapaneseRepairShips(doc.GetShipArray())) {
    const CBase* pBase = pShip->GetBase();
    const bool bAtSea = !pBase && pShip->m_pLocation && pShip->m_pLocation->IsForce();
    std::string strNames;
    for (const CShip* pTarget : pShip->m_pRepairTarget) {
      if (!pTarget) continue;
      strNames += "\n" + pTarget->GetFullName();
      // Each target that lies elsewhere gets its own text. For a repair ship at sea the names are
      // gathered instead: two targets give one text that names both.
      if (!bAtSea && pTarget->GetBase() != pBase)
        aTexts.push_back(pShip->GetFullName() + "と" + pTarget->GetFullName() +
                         "は同一根拠地に在泊していない為修理不可");
    }
    if (bAtSea && !strNames.empty()) aTexts.push_back(pShip->GetFullName() + "が洋上の為" + strNames + "の修理不可");
  }
  return aTexts;
}

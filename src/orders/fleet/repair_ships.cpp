#include "orders/fleet/repair_ships.h"

#include <algorithm>
#include <iterator>

#include "data/forces/ship_turn_rules.h"
#include "data/world/base.h"
#include "doc/kavrel_doc.h"

CShipArray GetRepairChoices(CKavrelDoc& doc, const CShip& repairShip) {
  const CBase* pBase = repairShip.GetBase();
  if (!pBase) return {};
  CShipArray ships = GetShipsNeedingRepairAt(doc.GetShipArray(), *pBase);
  ships.RemoveIf([&](const CShip& ship) { return &ship == &repairShip; });
  return ships;
}

CRefusal GetRepairRefusal(const CShip& target) {
  return target.m_pClass->m_bConcrete ? "コンクリート船は修理できません" : nullptr;
}

bool CanRepairShipsWork(CKavrelDoc& doc) {
  for (const CShip* pShip : GetJapaneseRepairShips(doc.GetShipArray())) {
    const auto& targets = pShip->m_pRepairTarget;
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
      if (!bAtSea && pTarget->GetBase() != pBase)
        aTexts.push_back(pShip->GetFullName() + "と" + pTarget->GetFullName() +
                         "は同一根拠地に在泊していない為修理不可");
    }
    if (bAtSea && !strNames.empty()) aTexts.push_back(pShip->GetFullName() + "が洋上の為" + strNames + "の修理不可");
  }
  return aTexts;
}

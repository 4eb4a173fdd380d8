#include "ai/land_war.h"

#include <unordered_map>

#include "ai/paratroops.h"
#include "allies/land_prediction.h"
#include "allies/railway_unit.h"
#include "allies/replacements.h"
#include "combat/land/land_entries.h"
#include "combat/land/land_operation.h"
#include "data/forces/army_array.h"
#include "data/world/base.h"
#include "data/world/carry.h"
#include "doc/kavrel_doc.h"
#include "platform/containers.h"
#include "platform/text.h"

namespace {

// Their units leave the armies only when the forecast is good.
CAct Attack(CKavrelDoc& doc, CBase& from, CBase& target, CStage& stage) {
  if (CheckLandAttack(from, target)) return {};
  CLandBattleEntryList armies(doc, from);
  CLandAttack attack{.source = from, .target = target};
  if (armies.GetArmies().IsEmpty() || !armies.OrganizeAttack(from, target, attack.force, attack.nAmmunition, false))
    return {};
  CLandList defence;
  const int nDefenceAmmunition = target.GetFieldForces(defence);
  const ELandPrediction forecast = PredictLandBattle(doc, {.attacker = from,
                                                           .base = target,
                                                           .attack = attack.force,
                                                           .defence = defence,
                                                           .nAttackAmmunition = attack.nAmmunition,
                                                           .nDefenceAmmunition = nDefenceAmmunition});
  if (forecast < kPredictVictory) return {};
  const CAct act = Format("%s>%s %s %d:%d", from.m_strName, target.m_strName, PredictionNames[forecast],
                          attack.force.GetTotalExceptRear(), defence.GetTotalExceptRear());

  const CCarryList landed = DropParatroops(doc, target, stage);
  armies.OrganizeAttack(from, target, attack.force, attack.nAmmunition, true);
  attack.force.AddCargoLandUnitsAsReady(landed);
  attack.nAmmunition += landed.GetAmmunitionQuantity();
  attack.pArmies = &armies;
  AttackBase(doc, attack, stage);
  return act;
}

std::string Tell(const CArmy& army) { return army.m_strName + " " + (army.m_pBase ? army.m_pBase->m_strName : ""); }

}  // namespace

CAct ShareFuel(CKavrelDoc& doc, CStage&) {
  struct CSupply {
    int nUnits = 0, nLightOil = 0;
  };
  std::unordered_map<const CBase*, CSupply> supplies;
  for (const CArmy* p : doc.GetArmyArray()) {
    if (!p->m_pBase) continue;
    CSupply& supply = supplies[p->m_pBase];
    supply.nUnits += p->m_LandList.GetTotalExceptRear();
    supply.nLightOil += p->GetMaterialTotal(kLightOil);
  }
  for (const CBase* p : doc.GetBaseArray()) {
    const auto it = p->IsAllied() ? supplies.find(p) : supplies.end();
    if (it == supplies.end() || it->second.nUnits == 0 || it->second.nLightOil > 0) continue;
    if (doc.GetArmyArray().ResupplyFromNeighbours(*p)) return p->m_strName;
  }
  return {};
}

CAct SendReplacements(CKavrelDoc& doc, CStage&) {
  CArmy* const pArmy = FormReplacement(doc);
  if (!pArmy) return {};
  const CAct act = Tell(*pArmy);
  MarchReplacement(doc, *pArmy);
  return act;
}

CAct SendRailwayUnit(CKavrelDoc& doc, CStage&) {
  CArmy* const pUnit = FormRailwayUnit(doc);
  if (!pUnit) return {};
  MarchRailwayUnit(doc, *pUnit);
  return Tell(*pUnit);
}

CAct AttackOverLand(CKavrelDoc& doc, CStage& stage) {
  const CBaseArray bases = doc.GetBaseArray().GetAlliedBases();
  CIDSelect order;
  order.Fill(bases.GetSize());
  while (CBase* const pFrom = bases.GetAt(order.Draw())) {
    CIDSelect roads;
    roads.Fill(static_cast<int>(pFrom->m_pAdjacentBase.size()));
    for (int i = roads.Draw(); i >= 0; i = roads.Draw()) {
      CBase* const pTarget = pFrom->m_pAdjacentBase[i];
      if (!pTarget || !pTarget->IsJapanese()) continue;
      if (const CAct act = Attack(doc, *pFrom, *pTarget, stage); !act.empty()) return act;
    }
  }
  return {};
}

CAct MarchOn(CKavrelDoc& doc, CStage&) {
  if (CArmy* const p = FindIdleReplacement(doc)) {
    const CAct act = Tell(*p);
    MarchReplacement(doc, *p);
    return act;
  }
  if (CArmy* const p = FindIdleRailwayUnit(doc)) {
    const CAct act = Tell(*p);
    MarchRailwayUnit(doc, *p);
    return act;
  }
  return {};
}

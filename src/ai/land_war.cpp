/*
 * Fights the computer player's war on land, one act to a call: a CAct names what was done, and an
 * empty one says that nothing was. AttackOverLand draws a base and then a road from it by lot, and
 * Attack forecasts the battle before a unit leaves its army. Replacements and railway units are
 * formed and moved by functions of their own, which March wraps to report where the force was
 * before and after. ShareFuel looks for bases without light oil, and ResupplyFromNeighbours moves
 * the stocks from one army to another.
 */
#include "ai/land_war.h"

#include <unordered_map>

#include "ai/paratroops.h"
#include "ai/railway_unit.h"
#include "ai/replacements.h"
#include "combat/land/allied_armies.h"
#include "combat/land/land_operation.h"
#include "combat/land/land_prediction.h"
#include "data/forces/army_array.h"
#include "data/world/base.h"
#include "data/world/carry.h"
#include "doc/kavrel_doc.h"
#include "platform/containers.h"
#include "platform/text.h"
#include "platform/trace_lines.h"

namespace {

// Their units leave the armies only when the forecast is good.
CAct Attack(CKavrelDoc& doc, CAlliedArmies& armies, CBase& from, CBase& target, CStage& stage) {
  Trace<kAttackFrom>(from, target);
  CLandAttack attack{.source = from, .target = target};
  // Called twice: with false it only draws up the force and its ammunition for the forecast, so
  // that giving up further down costs the armies nothing.
  if (CheckLandAttack(from, target) || !armies.OrganizeAttack(from, target, attack.force, attack.nAmmunition, false))
    return {};
  CLandList defence;
  const int nDefenceAmmunition = target.GetFieldForces(defence);
  Trace<kAttackWith>(attack.nAmmunition, attack.force);
  Trace<kAttackAgainst>(nDefenceAmmunition, defence);
  const ELandPrediction forecast = PredictLandBattle(doc, {.attacker = from,
                                                           .base = target,
                                                           .attack = attack.force,
                                                           .defence = defence,
                                                           .nAttackAmmunition = attack.nAmmunition,
                                                           .nDefenceAmmunition = nDefenceAmmunition,
                                                           .topic = CF_CPU_LAND_ATTACK_CHECK});
  // The figures are those of the forecast, without rear units. Paratroops aren't in them and get a
  // suffix of their own.
  CAct act = Format("%s>%s %s %d:%d", from.m_strName, target.m_strName, PredictionNames[forecast],
                    attack.force.GetTotalExceptRear(), defence.GetTotalExceptRear());
  Trace<kAttackForecast>(act);
  if (forecast < kPredictVictory) return {};

  // The drop comes after the decision, so paratroops strengthen an attack that was expected to win
  // without them, and none are spent on one that is called off.
  const CCarryList landed = DropParatroops(doc, target, stage);
  if (const int nSquads = landed.CountLandUnits()) act += Format(" 空挺%d", nSquads);
  // Now the units really leave. The dropped ones join afterwards, because this call gets
  // attack.force to organize once more.
  armies.OrganizeAttack(from, target, attack.force, attack.nAmmunition, true);
  attack.force.AddCargoLandUnitsAsReady(landed);
  attack.nAmmunition += landed.GetAmmunitionQuantity();
  // Both pointers lead to objects that live no longer than this call and its caller's loop, so the
  // attack mustn't be kept after the battle.
  attack.pArmies = &armies;
  attack.pDrop = &landed;
  AttackBase(doc, attack, stage);
  return act;
}

// The name of the place is copied before the march because pMarch changes m_pBase. An army without
// a base has an empty place: "Name >Goal".
CAct March(CKavrelDoc& doc, CArmy& army, void (*pMarch)(CKavrelDoc& doc, CArmy& army)) {
  const auto getPlace = [&] { return army.m_pBase ? army.m_pBase->m_strName : ""; };
  const std::string strFrom = getPlace();
  pMarch(doc, army);  // readable when it has gone
  return army.m_strName + " " + strFrom + ">" + getPlace();
}

}  // namespace

// Takes one donor, the allied neighbour whose unattached army can offer the most light oil, and
// moves all three materials from it. False, with nothing changed, when either side has no such
// army or no neighbour can offer light oil.
bool ResupplyFromNeighbours(const CArmyArray& armies, const CBase& base) {
  constexpr EMaterial kOffered[] = {kLightOil, kAmmunition, kCement};
  // Of 7 an army with fighting units gives 3 and keeps 4; of 1 it gives none. An army of rear
  // units gives all 7.
  const auto getOffer = [](const CArmy& army, EMaterial material) {
    // A force with units keeps half for itself.
    return army.m_Ready.GetAmount(material) / (army.m_LandList.HasNonRear() ? 2 : 1);
  };
  CArmy* pReceiver = armies.FindUnattachedAt(&base);
  CArmy* pDonor = nullptr;
  for (const CBase* pNeighbour : base.m_pAdjacentBase) {
    CArmy* p = pNeighbour && pNeighbour->IsAllied() ? armies.FindUnattachedAt(pNeighbour) : nullptr;
    // The comparison starts at 0, so ammunition or cement alone makes no donor. Among equals the
    // first neighbour stays.
    if (p && getOffer(*p, kLightOil) > (pDonor ? getOffer(*pDonor, kLightOil) : 0)) pDonor = p;
  }
  if (!pReceiver || !pDonor) return false;

  // Worked out before anything moves, so that the amounts taken, given and traced are the same.
  int aAmounts[std::size(kOffered)];
  std::transform(std::begin(kOffered), std::end(kOffered), aAmounts,
                 [&](EMaterial material) { return getOffer(*pDonor, material); });
  for (size_t i = 0; i < std::size(kOffered); ++i) {
    pDonor->m_Ready.SubtractAmount(kOffered[i], aAmounts[i]);
    // It is booked under m_Used, not m_Ready. As offers are reckoned from m_Ready, the receiver
    // can't pass it on at once.
    pReceiver->m_Used.AddAmount(kOffered[i], aAmounts[i]);
  }
  Trace<kFuelShared>(pDonor, pReceiver, aAmounts[0], aAmounts[1], aAmounts[2]);
  return true;
}

// First sums up all armies by base, then helps the first base that has fighting units, no light
// oil in any army, and a neighbour who can give. One base to a call; its name is the act.
CAct ShareFuel(CKavrelDoc& doc, CStage&) {
  Trace<kFuelShares>();
  struct CSupply {
    bool bUnits = false, bLightOil = false;
  };
  std::unordered_map<const CBase*, CSupply> supplies;
  for (const CArmy* p : doc.GetArmyArray()) {
    if (!p->m_pBase || !p->m_pBase->IsAllied()) continue;
    CSupply& supply = supplies[p->m_pBase];
    supply.bLightOil = supply.bLightOil || p->GetMaterialTotal(kLightOil) > 0;
    // The order of the armies doesn't matter: if a later one has light oil, the test of bLightOil
    // below still rules the base out.
    supply.bUnits = supply.bUnits || (!supply.bLightOil && p->m_LandList.GetTotalExceptRear() > 0);
  }
  for (const CBase* p : doc.GetBaseArray()) {
    const auto it = supplies.find(p);
    if (it == supplies.end() || !it->second.bUnits || it->second.bLightOil) continue;
    if (ResupplyFromNeighbours(doc.GetArmyArray(), *p)) return p->m_strName;
  }
  return {};
}

CAct SendReplacements(CKavrelDoc& doc, CStage&) {
  CArmy* const p = FormReplacement(doc);
  return p ? March(doc, *p, MarchReplacement) : CAct();
}

CAct SendRailwayUnit(CKavrelDoc& doc, CStage&) {
  CArmy* const p = FormRailwayUnit(doc);
  return p ? March(doc, *p, MarchRailwayUnit) : CAct();
}

CAct AttackOverLand(CKavrelDoc& doc, CStage& stage) {
  Trace<kAttackThinks>();
  const CBaseArray bases = Selected(doc.GetBaseArray(), [](const CBase& base) { return base.IsAllied(); });
  CIDSelect order;
  order.Fill(bases.GetSize());
  // When all numbers are drawn the index is negative, GetAt gives null and the loop ends.
  while (CBase* const pFrom = bases.GetAt(order.Draw())) {
    if (!pFrom->HasJapaneseNeighbour()) continue;
    // One object serves all roads from this base, since attempts that fail leave the armies as
    // they were.
    CAlliedArmies armies(doc, *pFrom);
    if (armies.GetArmies().IsEmpty()) continue;
    CIDSelect roads;
    roads.Fill(static_cast<int>(pFrom->m_pAdjacentBase.size()));
    for (int i = roads.Draw(); i >= 0; i = roads.Draw()) {
      CBase* const pTarget = pFrom->m_pAdjacentBase[i];
      if (!pTarget || !pTarget->IsJapanese()) continue;
      if (const CAct act = Attack(doc, armies, *pFrom, *pTarget, stage); !act.empty()) return act;
    }
  }
  return {};
}

// One force to a call, replacements before railway units. Both searches pass over those that have
// moved, so repeated calls get through them all.
CAct MarchOn(CKavrelDoc& doc, CStage&) {
  if (CArmy* const p = FindIdleReplacement(doc)) return March(doc, *p, MarchReplacement);
  CArmy* const p = FindIdleRailwayUnit(doc);
  return p ? March(doc, *p, MarchRailwayUnit) : CAct();
}

/*
 * Offers the points that an order can be aimed at and says why one of them is refused.
 * GetBaseChoices gathers candidates by adjacency or distance, and CheckBaseChoice then judges a
 * single point, with null for permitted. The kind of choice decides how subject and point are
 * cast, so it must fit them in both calls.
 */
#include "orders/base_choice.h"

#include "combat/land/land_operation.h"
#include "combat/naval/harbour_attack.h"
#include "data/forces/force.h"
#include "data/forces/ship_array.h"
#include "data/world/base.h"
#include "doc/kavrel_doc.h"
#include "orders/order_checks.h"

namespace {

std::vector<CBasePoint*> GetDropSupport(CKavrelDoc& doc, const CBase& target) {
  std::vector<CBasePoint*> aSupport;
  // Neighbours can be null and are tested first.
  for (CBase* p : target.m_pAdjacentBase)
    if (p && p->IsJapanese()) aSupport.push_back(p);
  for (CForce* p : doc.GetForceArray())
    if (p->m_bFleet && p->IsJapanese() && !p->IsAtBase() && GetPointDistance(*p, target) <= kOffCoast)
      aSupport.push_back(p);
  return aSupport;
}

CRefusal CheckHarbourAttack(CKavrelDoc& doc, const CBase& base) {
  if (!base.m_bPortTraffic) return "入出港なし攻撃不可";
  if (const CRefusal why = CheckWeatherInHarbour(doc, base)) return why;
  return GetHarbourTargets(doc, base).IsEmpty() ? "攻撃目標艦なし 攻撃不可" : nullptr;
}

}  // namespace

std::vector<CBasePoint*> GetBaseChoices(CKavrelDoc& doc, EBaseChoice choice, const CBasePoint& subject) {
  if (choice == kDropSupport) return GetDropSupport(doc, *subject.AsBase());
  CBaseArray bases;
  if (choice == kLandAttackTarget)
    subject.AsBase()->GetNeighbours(bases);
  else
    bases = doc.GetBaseArray().GetBasesNear(subject.m_ptPos);
  // Bases are not sorted out by side here; CheckBaseChoice refuses those that aren't Allied.
  return {bases.begin(), bases.end()};
}

CRefusal CheckBaseChoice(CKavrelDoc& doc, EBaseChoice choice, const CBasePoint& subject, const CBasePoint& point) {
  // Answered before the rest because the point may be a fleet here, while the code below takes it
  // for a base.
  if (choice == kDropSupport)
    return point.IsForce() && point.AsForce()->m_bLandOperationDone ? "陸上作戦実行済" : nullptr;
  if (!point.IsAllied()) return "非連合軍根拠地";
  const CBase& target = *point.AsBase();
  switch (choice) {
    case kLandAttackTarget:
      return CheckLandAttack(*subject.AsBase(), target);
    case kLandingTarget:
      return CheckWeatherToLand(doc, target);
    case kBombardmentTarget:
      return CheckWeatherToBombard(doc, target);
    // Whatever isn't named above is checked as a harbour attack, and a newly added choice would be
    // too.
    default:
      return CheckHarbourAttack(doc, target);
  }
}

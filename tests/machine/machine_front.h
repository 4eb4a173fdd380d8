// The war on land, with some sense: troops go by rail and road to where the enemy stands, and attack when they would
// win.
#pragma once

#include "combat/land/land_attack_order.h"
#include "combat/land/land_operation.h"
#include "doc/railways.h"
#include "machine/machine_knowledge.h"
#include "machine/machine_orders.h"
#include "orders/land/army_move.h"
#include "orders/overland_reach.h"
#include "ui/amount.h"

// Each public call carries out at most one land order and returns true, or returns false when no
// base offers one. Both walk the bases with a fresh list of goals: one looks across the border for
// a place worth attacking, the other for a surplus and somewhere to send it. The private overloads
// and helpers size the force with TakeShare, copy it into an order by unit type, and give up
// before any troops leave if the order isn't ready.
class CMachineFront : public CMachineOrders {
 public:
  using CMachineOrders::CMachineOrders;

  // What is worth it, or what already lies between his own bases: China is too large for more.
  bool Attack() {
    const std::vector<CBase*> aGoals = GetGoals(m_doc);
    const auto isWorthIt = [&](const CBase& target) {
      const auto isOwn = [](const CBase* p) { return p && p->IsJapanese(); };
      return std::ranges::count(aGoals, &target) > 0 || std::ranges::count_if(target.m_pAdjacentBase, isOwn) >= 2;
    };
    for (CBase* pSource : m_doc.GetBaseArray())
      for (CBase* pTarget : pSource->m_pAdjacentBase)
        if (pSource->IsJapanese() && pTarget && pTarget->IsAllied() && isWorthIt(*pTarget) &&
            !CheckLandAttack(*pSource, *pTarget) && Attack(*pSource, *pTarget))
          return true;
    return false;
  }

  // Whoever can be spared goes to the nearest place that wants some, else to the port from which he can go farther.
  bool March() {
    constexpr int kWorthIt = 100;
    const std::vector<CBase*> aGoals = GetGoals(m_doc);
    for (CBase* pSource : m_doc.GetBaseArray()) {
      if (!pSource->IsJapanese() || !pSource->HasOwnLandLink()) continue;
      // A negative number missing is a surplus, counted with the goals so that troops massed
      // beside one stay there. Of 900 where 600 are wanted 300 can go, but only 250 if no more are
      // ready.
      const int nToSpare =
          std::min(-CountTroopsMissing(m_doc, *pSource, aGoals), pSource->m_LandList.CountNonRear(kReady));
      if (nToSpare < kWorthIt) continue;
      const std::vector<CBase*> aInReach = GetBasesInReach(*pSource);
      CBase* pTarget = FindFront(aInReach, aGoals, kWorthIt);
      if (!pTarget) pTarget = FindPort(*pSource, aInReach, aGoals, nToSpare);
      if (pTarget && Move(*pSource, *pTarget, nToSpare)) return true;
    }
    return false;
  }

 private:
  // Enough stay to face the others next door, and to hold what the scenario names.
  bool Attack(CBase& source, CBase& target) {
    int nOthers = IsMainGoal(m_doc, source) ? kFortress : kGuard;
    for (const CBase* p : source.m_pAdjacentBase)
      if (p && p != &target && p->IsAllied()) nOthers = std::max(nOthers, m_doc.GetArmyArray().GetTotalExceptRearAt(p));
    CLandAttackOrder order(m_doc, source, target);
    // The largest single threat sets who stays, not the sum: with 1000 troops and 300 enemies at
    // another neighbour, 700 are asked for. If fewer stand here than must stay, the number is
    // negative and the share comes out empty.
    const CLandList troops = TakeShare(source.m_LandList, source.m_LandList.GetTotalExceptRear() - nOthers);
    for (int i = 0; i < order.GetUnits().GetListSize(); ++i)
      if (const int k = troops.FindListItem(order.GetUnits()[i].m_pType); k >= 0)
        order.SetQuantity(i, troops[k].m_nReady);
    if (!WouldJapanWin(m_doc, source, order.GetForce(), target)) return false;
    order.EndUnits();
    order.SetAmmunition(kMaximumAmount);
    if (!order.IsReady()) return false;
    const CAudit audit(m_doc, EBookRule::kOnlyLosses, "攻撃 " + target.GetName());
    // Written down before the battle, which changes the numbers on both sides.
    const std::string strWhat = source.GetName() + ">" + CompareTroops(m_doc, order.GetForce(), target);
    CLandAttack attack{.source = source, .target = target};
    order.TakeFromSourceBase(attack.force, attack.nAmmunition);
    AttackBase(m_doc, attack, GetStage());
    // The owner after the battle tells the outcome; a failed attack is a command given, too.
    EndCommand(target.IsJapanese() ? "占領" : "攻撃失敗", strWhat);
    return true;
  }

  std::vector<CBase*> GetBasesInReach(CBase& source) {
    // CheckArmyMove isn't told the source, so both calls must come first, for this very source.
    ComputeRailHops(m_doc, source);
    MarkFriendlyNeighbours(source);
    std::vector<CBase*> aInReach;
    for (CBase* p : m_doc.GetBaseArray())
      if (p->IsJapanese() && !CheckArmyMove(m_doc, *p)) aInReach.push_back(p);
    // FindFront takes the first match, so this order is what makes it the nearest.
    std::ranges::stable_sort(aInReach, {}, &CBase::m_nHops);
    return aInReach;
  }

  // The nearest place where so many are missing. As long as Japan attacks, garrisons can wait.
  CBase* FindFront(const std::vector<CBase*>& inReach, const std::vector<CBase*>& goals, int nMissing) {
    const auto it = std::ranges::find_if(inReach, [&](const CBase* p) {
      // Wanted exceeds the garrison only beside a defended goal: 400 to hold and 300 enemies there
      // make 700, and such a place doesn't wait.
      const bool bMayWait =
          IsOnTheOffensive(m_doc) && GetTroopsWanted(m_doc, *p, goals) <= GetGarrisonNeeded(m_doc, *p);
      return !bMayWait && CountTroopsMissing(m_doc, *p, goals) >= nMissing;
    });
    return it == inReach.end() ? nullptr : *it;
  }

  CBase* FindPort(const CBase& source, const std::vector<CBase*>& inReach, const std::vector<CBase*>& goals,
                  int nTroops) {
    constexpr int kWorthIt = 20;  // map units
    const CBomberReach bombers(m_doc);
    CBase* pPort = nullptr;
    // From a medium port or better the next must be more than 20 units nearer, so that troops
    // don't shuttle: from 150 away, 129 will do and 130 won't. Without goals every distance is
    // 10000 and no port is found.
    int nNearest = source.m_nPortSize < kMediumPort ? 10000 : GetDistanceTo(goals, source) - kWorthIt;
    for (CBase* p : inReach)
      if (p->m_nPortSize >= kMediumPort && bombers.CountFieldsNear(*p) == 0 &&
          p->m_LandList.GetTotalExceptRear() + nTroops <= p->GetLandCapacity())
        if (const int n = GetDistanceTo(goals, *p); n < nNearest) pPort = p, nNearest = n;
    return pPort;
  }

  bool Move(CBase& source, CBase& target, int nTroops) {
    const CAudit audit(m_doc, EBookRule::kNothingChanges, "進軍 " + source.GetName() + " " + target.GetName());
    CArmyMove move(m_doc, source, target);
    // Shares are rounded down for each kind: 100 wanted of 200 and 100 ready gives 66 and 33.
    const CLandList troops = TakeShare(source.m_LandList, nTroops);
    for (int i = 0; i < move.GetSourceUnits().GetListSize(); ++i)
      if (const int k = troops.FindListItem(move.GetSourceUnits()[i].m_pType); k >= 0)
        move.SetUnits(i, troops[k].m_nReady);
    move.SetSupply(kAmmunition, 10 * nTroops);
    if (!move.IsReady()) return false;
    move.Apply();
    EndCommand("進軍", source.GetName() + ">" + target.GetName());
    return true;
  }
};

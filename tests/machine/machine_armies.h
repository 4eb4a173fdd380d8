// Armies attack over land and move to where they are needed; engineers and transports serve the bases.
#pragma once

#include "combat/land/land_attack_order.h"
#include "combat/land/land_operation.h"
#include "doc/work/land_operation_work.h"
#include "machine/machine_knowledge.h"
#include "machine/machine_orders.h"
#include "orders/base_choice.h"
#include "orders/construction/construction_order.h"
#include "orders/land/army_move.h"
#include "orders/logistics/material_move.h"
#include "orders/logistics/stockpile_move.h"
#include "ui/amount.h"

// Moves troops, materials and stock between bases, attacks over land and gives engineers their
// work. ServeBases always runs its three duties, while Give does one thing drawn at random. The
// actions follow one pattern: pick a base that fits, leave quietly if there is none, fill an order
// object, and carry it out while an audit watches the books. CountTroopsToSpare limits what
// attacks and partial moves may take from a base. DigIn and OrderEngineers divide the bases
// between them by IsToBeHeld, so neither overrides the other's engineers.
class CMachineArmies : public CMachineOrders {
 public:
  using CMachineOrders::CMachineOrders;

  // Beside the operations.
  void ServeBases() {
    MoveStockpile();
    DigIn();
    OrderEngineers();
  }

  void Give() {
    // Attack, army move and material move each get one call in five; engineers get the other two.
    switch (Random(5)) {
      case 0:
        return Attack();
      case 1:
        return MoveArmy();
      case 2:
        return MoveMaterials();
      default:
        return OrderEngineers();
    }
  }

 private:
  void Attack() {
    // The search accepts only bases for which FindTarget has a result, which is why the next call
    // can be dereferenced without a test.
    CBase* const pSource = PickBase([&](const CBase& base) { return FindTarget(base) != nullptr; });
    if (!pSource) return;
    CBase& target = *FindTarget(*pSource);
    CLandAttackOrder attack(m_doc, *pSource, target);
    attack.TakeAllUnits();
    // Most of them only go where they are enough, and leave a garrison: otherwise China drives him out within months.
    if (Random(10)) {
      // The number to spare can be negative, when the base holds fewer than it needs; it then
      // counts as nobody.
      const CLandList troops = TakeShare(pSource->m_LandList, std::max(CountTroopsToSpare(m_doc, *pSource), 0));
      for (int i = 0; i < attack.GetUnits().GetListSize(); ++i) {
        // The share is matched to the attack's units by type. A type that has no part in the share
        // is set to zero, since TakeAllUnits had included it.
        const int k = troops.FindListItem(attack.GetUnits()[i].m_pType);
        attack.SetQuantity(i, k < 0 ? 0 : troops[k].m_nReady);
      }
      // Equal numbers are enough to go. Leaving here costs nothing, as the troops are taken from
      // the base only further down.
      if (attack.GetForce().GetTotal() < m_doc.GetArmyArray().GetTotalExceptRearAt(&target)) return;
    }
    attack.EndUnits();
    attack.SetAmmunition(kMaximumAmount);
    if (!attack.IsReady()) return;
    // The audit has to begin before troops and ammunition leave the source, so that it sees the
    // whole attack.
    const CAudit audit(m_doc, EBookRule::kOnlyLosses, "攻撃 " + target.GetName());
    CLandAttack order{.source = *pSource, .target = target};
    attack.TakeFromSourceBase(order.force, order.nAmmunition);
    AttackBase(m_doc, order, GetStage());
    // Success is read from who owns the target after the battle.
    EndCommand(target.IsJapanese() ? "占領" : "攻撃失敗");
  }
  CBase* FindTarget(const CBase& base) {
    if (!base.IsJapanese()) return nullptr;
    // The first choice that CheckBaseChoice doesn't refuse is taken; null means there is nothing
    // to attack from here.
    for (CBasePoint* p : GetBaseChoices(m_doc, kLandAttackTarget, base))
      if (!CheckBaseChoice(m_doc, kLandAttackTarget, base, *p)) return p->AsBase();
    return nullptr;
  }

  // Draws anew at each call, so two calls for one base may give different neighbours. Whether
  // there is one at all doesn't depend on the draw, and the searches below rely on just that.
  CBase* PickNeighbour(const CBase& base) {
    std::vector<CBase*> aBases;
    for (int i = 0; i < 4; ++i)
      if (CBase* const p = base.m_pAdjacentBase[i]; p && p->IsJapanese() && base.m_nRoadClass[i] != kImpassableRoad)
        aBases.push_back(p);
    return aBases.empty() ? nullptr : aBases[Random(static_cast<int>(aBases.size()))];
  }
  CBase* PickSource() {
    return PickBase([&](const CBase& base) { return base.IsJapanese() && PickNeighbour(base) != nullptr; });
  }

  void MoveArmy() {
    CBase* const pSource = PickBase([&](const CBase& base) {
      return base.IsJapanese() && PickNeighbour(base) && CountTroopsToSpare(m_doc, base) > 0;
    });
    CBase* const pTarget = pSource ? PickNeighbour(*pSource) : nullptr;
    if (!pTarget) return;
    const CAudit audit(m_doc, EBookRule::kNothingChanges, "陸軍移動 " + pSource->GetName() + " " + pTarget->GetName());
    CArmyMove move(m_doc, *pSource, *pTarget);
    // A base that needs more than kGuard never gives up everything; the others do so one time in
    // three.
    if (Random(3) || GetGarrisonNeeded(m_doc, *pSource) > kGuard) {
      int nToSpare = CountTroopsToSpare(m_doc, *pSource);
      for (int i = 0; i < move.GetSourceUnits().GetListSize(); ++i)
        if (!move.CheckUnits(i) && Random(2)) {
          // The budget runs across all units: with 30 to spare and a draw of 41, 30 are asked for.
          // What was really set is then subtracted, so if all 30 were accepted the next unit gets
          // 0.
          move.SetUnits(i, std::min(nToSpare, Random(50) + 1));
          nToSpare -= move.GetUnits(i);
        }
      move.SetSupply(kAmmunition, Random(2000));
    } else {
      move.TakeAll();
    }
    if (!move.IsReady()) return;
    move.Apply();
    EndCommand("陸軍移動");
  }

  void MoveMaterials() {
    CBase* const pSource = PickSource();
    CBase* const pTarget = pSource ? PickNeighbour(*pSource) : nullptr;
    if (!pTarget) return;
    const CAudit audit(m_doc, EBookRule::kNothingChanges, "物資移動 " + pSource->GetName());
    // One time in three the materials go by a regular transport, which needs a leg before it is
    // added; otherwise they are carried at once.
    const bool bRegular = Random(3) == 0;
    CMaterialMove move(m_doc, bRegular ? CMaterialMove::kByLegs : CMaterialMove::kDirect, *pSource, *pTarget);
    move.SetAmount(Random(kMaterialCount), Random(2) ? CMaterial::kNoLimit : Random(5000));
    if (!move.HasAmounts()) return;
    if (bRegular) {
      move.AddLeg();
      move.AddTransport("機械" + std::to_string(Random(100)));
    } else {
      move.CarryOut();
    }
    Count("物資移動");
  }

  void MoveStockpile() {
    CBase* const pBase = PickBase([&](const CBase& base) { return CanMoveStockpile(m_doc, base); });
    if (!pBase) return;
    const CAudit audit(m_doc, EBookRule::kNothingChanges, "備蓄移動 " + pBase->GetName());
    CStockpileMove move(m_doc, *pBase);
    // The three draws are independent and may hit the same material more than once.
    for (int i = 0; i < 3; ++i)
      if (Random(2))
        move.SetToBase(Random(kMaterialCount), Random(20000));
      else
        move.SetToNational(Random(kMaterialCount), kMaximumAmount);
    for (CAir* p : m_doc.GetAirArray())
      if (p->m_nStock > 0 && Random(4)) move.BringAircraft(*p, p->m_nStock);
    for (CLand* p : m_doc.GetLandArray())
      if (p->m_nStock > 0 && Random(4)) move.BringUnits(*p, p->m_nStock);
    move.Apply();
    Count("備蓄移動");
  }

  // What is to be held has an airfield, for the enemy leaves none, and trenches; both again after each raid.
  void DigIn() {
    constexpr int kAirfield = 100;
    for (CBase* p : m_doc.GetBaseArray()) {
      if (!p->IsJapanese() || !IsToBeHeld(m_doc, *p)) continue;
      // The wish is limited by what the place allows: where at most 60 is possible, 60 is enough
      // and trenches follow. Where 300 is possible, anything below 100 starts building, but the
      // target set is the full 300.
      const bool bNoField = p->m_nAirfieldCapacity < std::min(kAirfield, p->GetMaxAirfieldCapacity());
      const int nMission = bNoField ? kBuildAirfield : kBuildEntrenchment;
      CConstructionOrder order(m_doc, *p);
      // Engineers already on this mission are left alone rather than ordered again.
      if (p->m_nEngineerMission == nMission || !order.ChooseMission(nMission)) continue;
      if (bNoField) order.SetTarget(nMission, p->GetMaxAirfieldCapacity());
      if (order.Give()) Count(bNoField ? "飛行場建設" : "陣地構築");
    }
  }
  void OrderEngineers() {
    CBase* const pBase = PickBase([this](const CBase& base) { return base.IsJapanese() && !IsToBeHeld(m_doc, base); });
    if (!pBase) return;
    CConstructionOrder order(m_doc, *pBase);
    CBase* const pNeighbour = PickNeighbour(*pBase);
    if (pNeighbour && Random(4) == 0 && !CheckRailwayLaying(m_doc, *pBase, *pNeighbour)) {
      // When the railway finds no free room the call ends without any order, instead of turning to
      // another mission.
      if (AskRoomForRailway(m_doc, *pBase, *pNeighbour) != ERoomForRailway::kFree) return;
      order.ChooseRailway(*pNeighbour);
    } else {
      const int nMission = Random(3);
      if (!order.ChooseMission(nMission)) return;
      order.SetTarget(nMission, Random(2) ? -1 : Random(200));
    }
    if (order.Give()) Count("工兵任務");
  }
};

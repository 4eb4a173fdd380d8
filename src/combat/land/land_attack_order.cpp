/*
 * Composes a land attack on a copy of the source's units and asks the player about its risks.
 * SetQuantity applies the limits to one row, and BuildForce turns all the quantities into the
 * force, from which fuel, transport capacity and ammunition need are derived. Once the units have
 * ended, CheckUnit refuses every row and the ammunition is set against a force that stands.
 * TakeFromSourceBase then subtracts the result from the live base.
 */
#include "combat/land/land_attack_order.h"

#include <algorithm>
#include <utility>

#include "combat/land/land_fire.h"
#include "data/forces/air_force.h"
#include "data/forces/army_array.h"
#include "data/world/carry.h"
#include "data/world/sinario_header.h"
#include "doc/kavrel_doc.h"
#include "doc/sightings.h"
#include "doc/work/land_operation_work.h"
#include "platform/text.h"
#include "ui/amount.h"
#include "ui/question.h"

void AskForHeadquarters(CKavrelDoc& doc, std::string& strHeadquarters) {
  if (strHeadquarters.empty()) return;
  std::string& strAttackHQ = doc.Work().m_pLandOperation->m_strAttackHQ;
  // Cleared before the question, so that a "no" leaves no name from before. A "yes" moves the name
  // and empties the caller's string, so it isn't in both places.
  strAttackHQ.clear();
  if (AskYesNo("司令部も参加しますか？") == 1) strAttackHQ = std::exchange(strHeadquarters, {});
}

bool MayLeaveBase(const CBase& source, const CBase& target, const CLandList& force, const CLandList& remaining) {
  constexpr int kEnough = 4;  // one man for so many who go
  const int nTroops = remaining.CountTroops(kBoth);
  // With 100 men going, 25 who stay are enough; with 24 the search for an enemy next door begins.
  if (nTroops * kEnough >= force.CountTroops(kBoth)) return true;
  const auto& neighbours = source.m_pAdjacentBase;
  // Places in the array may be null. The first enemy found is the one named in the question.
  const auto pEnemy =
      std::ranges::find_if(neighbours, [&](const CBase* p) { return p && p != &target && p->IsAllied(); });
  return pEnemy == neighbours.end() ||
         AskYesNo(Format("%sに残る兵員は%dで、%sから攻められると奪われかねません。\nこのまま進攻しますか？",
                         source.GetName(), nTroops, (*pEnemy)->GetName())) == 1;
}

std::string ExplainNoAmmunition(int nTransportCapacity) {
  return nTransportCapacity > 0 ? "弾薬がありません" : "弾薬を運ぶ軍馬・トラックがありません";
}

bool GoesWithAmmunition(int nAmmunition, int nNeed, int nTransportCapacity) {
  if (nAmmunition >= nNeed) return true;
  // The hint about transport is given when the force already carries all it can; otherwise more
  // ammunition could still be loaded.
  const char* const pszWhy = nAmmunition < nTransportCapacity ? "" : "もっと運ぶには、軍馬かトラックが要ります。\n";
  return AskYesNo(Format("弾薬が必要量の%dtに足りず、すぐに尽きます。\n%sこのまま進攻しますか？", nNeed, pszWhy)) == 1;
}

CLandAttackOrder::CLandAttackOrder(CKavrelDoc& doc, CBase& source, CBase& target, const CAirForce* pDrop)
    : m_doc(doc),
      m_source(source),
      m_target(target),
      m_bAirborne(pDrop != nullptr),
      m_nStackingCapacity(target.GetLandCapacity() - (pDrop ? pDrop->m_pCargo->CountLandUnits() : 0)),
      m_Units(source.m_LandList),
      m_aQuantities(m_Units.GetListSize()) {
  // Those who drop take up room at the target wherever they start, but they are missing from this
  // source only if they start here.
  if (pDrop && pDrop->m_pStart == &source) pDrop->m_pCargo->FillLandUnits(m_Paratroops);
}

CRefusal CLandAttackOrder::CheckUnit(int i) const {
  const CLand& type = *m_Units[i].m_pType;
  if (m_bUnitsEnded) return "編成完了済。要搭載弾薬設定";
  if (m_bAirborne && type.m_bParatroops) return "空挺作戦では空挺部隊編成不可";
  return type.IsWithoutTraction() || type.m_bBulldozer ? "攻撃参加不可" : nullptr;
}

void CLandAttackOrder::SetQuantity(int i, int n) {
  if (CheckUnit(i)) return;
  const CLand& type = *m_Units[i].m_pType;
  int nMost = m_Units[i].m_nReady;
  if (n != kMaximumAmount) nMost = std::min(nMost, n);
  // The row is emptied first, so that fuel and room are measured without its old amount, which
  // would otherwise count against the new one.
  m_aQuantities[i] = 0;
  BuildForce();  // the others alone
  // Use is reckoned for ten units: with 100 left and a use of 15, 1000 / 15 lets 66 go. The test
  // also keeps a use of 0 out of the division.
  if (type.m_nLightOilUse > 0)
    nMost = std::min(nMost, (m_source.m_StockNotMoved.GetLightOilAmount() - GetLightOil()) * 10 / type.m_nLightOilUse);
  // Rear units need no room but have a limit of their own. For others, a capacity of 60 with 45
  // already chosen leaves 15.
  nMost = std::min(nMost, type.IsRear() ? CLandList::kMaxRear : m_nStackingCapacity - m_Force.GetTotalExceptRear());
  // Fuel or room may already be overdrawn, which makes the limit negative.
  m_aQuantities[i] = std::max(0, nMost);
  BuildForce();
}

void CLandAttackOrder::TakeAllUnits() {
  for (int i = 0; i < m_Units.GetListSize(); ++i) SetQuantity(i, kMaximumAmount);
}

void CLandAttackOrder::ClearUnits() {
  std::fill(m_aQuantities.begin(), m_aQuantities.end(), 0);
  BuildForce();
}

void CLandAttackOrder::BuildForce() {
  m_Force.Reset();
  for (int i = 0; i < m_Units.GetListSize(); ++i)
    if (m_aQuantities[i] != 0) m_Force.Of(m_Units[i].m_pType).m_nReady = m_aQuantities[i];
}

CLandList CLandAttackOrder::GetRemaining() const {
  CLandList remaining = m_Units;
  remaining.SubtractReadyCounts(m_aQuantities);
  remaining.SubtractReadyOf(m_Paratroops);
  return remaining;
}

void CLandAttackOrder::BackToUnits() {
  m_bUnitsEnded = false;
  m_nAmmunition = 0;
}

// The player may order more than there is: the army then has it all the same, and the stock is empty.
void CLandAttackOrder::SetAmmunition(int n) {
  if (n == kMaximumAmount) n = m_source.m_StockNotMoved.GetAmmunitionAmount();
  m_nAmmunition = std::min(n, GetTransportCapacity());
}

int CLandAttackOrder::GetAmmunitionNeed() const {
  // Without a current sighting the need is reckoned against 100 men.
  CTargetCounts enemy{.m_nTroops = 100};
  if (IsScoutedNow(m_doc, m_target)) {
    CLandList units;
    m_doc.GetArmyArray().CollectForcesAt(&m_target, units);
    enemy = CountTroopsAndVehicles(units, kBoth);
  }
  return GetBasicAmmoConsumption(m_Force, enemy.m_nTroops, enemy.m_nVehicles);
}

void CLandAttackOrder::TakeFromSourceBase(CLandList& force, int& nAmmunition) {
  force = m_Force;
  nAmmunition = m_nAmmunition;
  m_source.m_LandList.SubtractReadyOf(m_Force);
  m_source.m_StockNotMoved.SubtractAmount(kAmmunition, m_nAmmunition);
  // GetLightOil reads the chosen force, not the base, so it still holds after the units have left
  // the list.
  m_source.m_StockNotMoved.SubtractAmount(kLightOil, GetLightOil());
}

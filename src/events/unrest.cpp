// Occupied country resists where its garrison is weak: sabotage, then a rising by which the base is lost.
#include <algorithm>

#include "combat/land/base_capture.h"
#include "data/forces/land.h"
#include "data/forces/ship_array.h"
#include "data/world/base.h"
#include "data/world/days.h"
#include "data/world/history.h"
#include "data/world/sinario_header.h"
#include "data/world/train.h"
#include "data/world/turn_news.h"
#include "doc/garrisons.h"
#include "doc/kavrel_doc.h"
#include "doc/ship_removal.h"
#include "doc/stage.h"
#include "events/turn_events.h"
#include "platform/check_flags.h"
#include "platform/containers.h"
#include "platform/random.h"
#include "platform/text.h"
#include "ui/question.h"

namespace {

constexpr int kQuiet = 70;  // from this public order on nobody rises

// Positive when guards are missing, zero or negative when there are enough.
int GetGarrisonShortfall(CKavrelDoc& doc, const CBase& base) {
  return GetRequiredGarrison(doc, base) - base.GetSecurityPower();
}

// ---- crackdowns

std::vector<CBase*> GetUnrulyTowns(CKavrelDoc& doc) {
  constexpr int kLeastCivilLevel = 20, kLeastTowns = 3;
  std::vector<CBase*> towns;
  for (CBase* p : doc.GetBaseArray())
    if (p->IsJapanese() && p->m_nPublicOrder < kQuiet && p->m_nCivilLevel >= kLeastCivilLevel &&
        p->m_nCitySize >= kSmallCity)
      towns.push_back(p);
  // Fewer than three such towns count as none, so CrackDown doesn't ask at all.
  return towns.size() < kLeastTowns ? std::vector<CBase*>() : towns;
}

// ---- sabotage

enum ESabotage { kOnPeople, kOnFactory, kOnMine, kOnRailway, kOnStock };

// Of a sixteenth, an eighth or, mostly, a quarter.
int DrawLoss(int nValue) {
  // Of 30 draws three give a sixteenth, three an eighth and 24 a quarter: 200 loses 12, 25 or
  // mostly 50. The floor of 1 lets small values fall too.
  const int n = Random(30);
  return std::max(nValue / (n < 3 ? 16 : n < 6 ? 8 : 4), 1);
}

// Changes the caller's value and returns the text for it, such as 200⇒150, so a call does the
// damage as well as describing it.
std::string Lower(int& nValue) {
  const int nBefore = nValue;
  nValue = std::max(nValue - DrawLoss(nValue), 0);
  return Format("%d⇒%d", nBefore, nValue);
}

std::vector<CBase*> GetNeighboursByRail(CKavrelDoc& doc, const CBase& base) {
  std::vector<CBase*> joined;
  // Slots for neighbours may be null, and a neighbour counts only if a railway section still joins
  // the two.
  for (CBase* p : base.m_pAdjacentBase)
    if (p && doc.GetTrainArray().FindSection(&base, p) >= 0) joined.push_back(p);
  return joined;
}

// What burns and explodes is guarded.
CMaterial GetUnguardedStock(const CBase& base) {
  constexpr int kWorthIt = 100;
  // A copy: amounts are zeroed here to take them out of the draw, while the base keeps its stock.
  CMaterial stock = base.m_StockNotMoved;
  for (const int i : {kLightOil, kHeavyOil, kAmmunition}) stock.SetAmount(i, 0);
  for (int& n : stock.m_aAmounts)
    if (n < kWorthIt) n = 0;
  return stock;
}

// Needs at least one amount that isn't zero; DrawSabotage offers kOnStock only when the total is
// above zero.
int DrawMaterial(const CMaterial& stock) {
  CIDSelect materials;
  for (int i = 0; i < kMaterialCount; ++i)
    if (stock.GetAmount(i) != 0) materials.Add(i);
  return materials.Draw();
}

// Needs a neighbour joined by rail, or there would be nothing to draw and no section to remove.
// DrawSabotage offers kOnRailway only then.
std::string CutRailway(CKavrelDoc& doc, CBase& base) {
  const std::vector<CBase*> joined = GetNeighboursByRail(doc, base);
  const CBase& other = *joined[Random(static_cast<int>(joined.size()))];
  CTrainArray& railways = doc.GetTrainArray();
  railways.RemoveAt(railways.FindSection(&base, &other));
  return FullWidth(base.GetName() + "～" + other.GetName()) + "間の\n鉄道が寸断。";
}

// One of what is there; -1: nothing.
int DrawSabotage(CKavrelDoc& doc, const CBase& base, const CMaterial& stock) {
  CIDSelect targets;
  // Each target must be worth the attack, so a poor base may offer none and Sabotage then ends
  // without a notice.
  if (base.m_nCivilLevel >= 30) targets.Add(kOnPeople);
  if (base.m_nFactoryKind != kNoFactory && base.m_nFactoryKind != kShipyard && base.m_nProductionPower >= 100)
    targets.Add(kOnFactory);
  if (base.m_nResourceKind != kNoResource && base.m_nMiningAmount >= 200) targets.Add(kOnMine);
  if (!GetNeighboursByRail(doc, base).empty()) targets.Add(kOnRailway);
  if (stock.GetTotal() > 0) targets.Add(kOnStock);
  return targets.Draw();
}

void Sabotage(CKavrelDoc& doc, CBase& base, CStage& stage) {
  const CMaterial stock = GetUnguardedStock(base);
  std::string strText = FullWidth(base.GetName()) + "で破壊工作発生！\n";
  switch (DrawSabotage(doc, base, stock)) {
    case kOnPeople:
      strText += "民度低下。\n" + Lower(base.m_nCivilLevel);
      break;
    case kOnFactory:
      strText += std::string(FactoryNames[base.m_nFactoryKind]) + "生産力低下。\n" + Lower(base.m_nProductionPower);
      break;
    case kOnMine:
      strText += std::string(MaterialNames[base.m_nResourceKind]) + "採掘量低下。\n" + Lower(base.m_nMiningAmount);
      break;
    case kOnRailway:
      strText += CutRailway(doc, base);
      stage.RefreshGround();
      break;
    case kOnStock: {
      const int nMaterial = DrawMaterial(stock);
      // The material was drawn from the filtered copy, but the loss falls on the real stock of the
      // base.
      strText +=
          std::string(MaterialNames[nMaterial]) + "在庫減少。\n" + Lower(base.m_StockNotMoved.m_aAmounts[nMaterial]);
      break;
    }
    default:
      return;
  }
  stage.Show({.strText = strText, .at = base.m_ptPos});
}

// ---- risings

void Rise(CKavrelDoc& doc, CBase& base, CStage& stage) {
  // The rebels are as many as the guards that were missing. They must be counted before the base
  // changes hands, since the shortfall is that of the present garrison.
  const int nRebels = GetGarrisonShortfall(doc, base);
  std::string strText = FullWidth(base.GetName()) + "で蜂起発生！";
  CLandList rebels;
  if (CLand* const p = doc.GetLandArray().FindPlainTroopsType()) rebels.Of(p).m_nReady = nRebels;
  OccupyByAllies(doc, base, rebels, nRebels, {.m_bFactorySpared = true});
  CShipArray lost;
  // Fills the list with the ships lost along with the base; they still exist until DeleteShips
  // below.
  ApplyBaseCapture(doc, base, &lost);

  CHistoryArray& history = doc.GetHistoryArray();
  CHistory* const pEntry = history.AddEntry(kHistoryUprising, &base);
  if (!lost.IsEmpty()) strText += "\n占領により以下の艦船が沈没";
  for (const CShip* p : lost) {
    strText += "\n" + p->GetFullName();
    if (pEntry) pEntry->GetShipList().AddEvent(*p, &base, kShipLostWithBase);
  }
  history.CloseEntry();
  // Must come after the loop, which reads names and records from the ships themselves.
  DeleteShips(doc, lost);
  stage.RefreshGround();
  stage.Show({.strText = strText, .at = base.m_ptPos});
}

void CheckBase(CKavrelDoc& doc, CBase& base, CStage& stage) {
  constexpr int kSafe = 80;
  const int nMissing = GetGarrisonShortfall(doc, base), nRequired = GetRequiredGarrison(doc, base);
  // A base that needs no guards, or has enough of them, is left in peace whatever its public
  // order.
  if (nRequired <= 0 || nMissing <= 0) return;
  const int nDisorder = 100 - base.m_nPublicOrder;
  // Half of the garrison keeps a base: five rebels don't overthrow 55 guards.
  const bool bMayRise = base.m_nPublicOrder < kQuiet && 2 * nMissing > nRequired;
  // At a public order of 40 the disorder is 60: a rising comes with 15 in 100, and failing that
  // sabotage with 60 in 100. The return keeps a base from suffering both in one turn. With an
  // order from 70 to 79 sabotage alone is possible.
  if (!CheckFlags[CF_NO_UPRISING] && bMayRise && Random(100) < nDisorder / 4) return Rise(doc, base, stage);
  if (base.m_nPublicOrder < kSafe && Random(100) < nDisorder) Sabotage(doc, base, stage);
}

}  // namespace

void CrackDown(CKavrelDoc& doc, CStage&) {
  const CDays today(doc.GetSinarioHeader().m_nDate);
  // In odd months each third turn is due, in even months the fourth and the eighth.
  const bool bDue = today.m_nMonth % 2 != 0 ? today.m_nTurn % 3 == 0 : today.m_nTurn == 4 || today.m_nTurn == 8;
  if (!bDue) return;
  const std::vector<CBase*> towns = GetUnrulyTowns(doc);
  if (towns.empty()) return;
  constexpr int kChange = 5;
  CBase& town = *towns[Random(static_cast<int>(towns.size()))];
  const char* const pszResource = town.m_nResourceKind == kNoResource ? "なし" : MaterialNames[town.m_nResourceKind];
  const char* const pszFactory = town.m_nFactoryKind == kNoFactory ? "なし" : FactoryNames[town.m_nFactoryKind];
  if (Ask({.strText = FullWidth(town.GetName()) + "で不穏分子の摘発準備が整いました。実行しますか？" +
                      Format("\n(資源:%s 工場:%s)\n(民度:%d 治安度:%d)", pszResource, pszFactory, town.m_nCivilLevel,
                             town.m_nPublicOrder),
           .strFirst = "実行",
           .strSecond = "中止",
           .strTitle = "摘発"}) != 1)
    return;
  // The crackdown buys order with the goodwill of the people, 5 against 5. The values are read
  // again afterwards, so the message shows what was really reached.
  town.RaisePublicOrder(kChange);
  town.LowerCivilLevel(kChange);
  Tell(FullWidth(town.GetName()) +
       Format("の民度が %d 治安度が %d になりました", town.m_nCivilLevel, town.m_nPublicOrder));
}

void CheckUnrest(CKavrelDoc& doc, CStage& stage) {
  for (CBase* p : doc.GetBaseArray())
    if (p->IsJapanese()) CheckBase(doc, *p, stage);
}

void UpdatePublicOrder(CKavrelDoc& doc) {
  for (CBase* p : doc.GetBaseArray()) {
    // A base next to the Allies neither gains nor loses order here, however strong its garrison.
    if (!p->IsJapanese() || p->HasAlliedNeighbour()) continue;
    const int nRequired = GetRequiredGarrison(doc, *p);
    if (nRequired < 0) continue;
    const int nGuard = p->GetSecurityPower();
    // Between the required garrison and kAmpleGarrison times as much, order stays as it is. A
    // requirement of zero is met by an empty garrison too, so order rises there.
    if (nGuard < nRequired)
      p->LowerPublicOrder(1);
    else if (nGuard >= kAmpleGarrison * nRequired)
      p->RaisePublicOrder(doc.GetSinarioHeader().GetSecurityRise());
  }
}

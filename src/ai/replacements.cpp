/*
 * Sends replacement forces after armies that have run low. FormReplacement finds the neediest army
 * and fills a force for it from the nation's stock. FindIdleReplacement and MarchReplacement then
 * bring such forces along the parent's route, base by base, until SupplyParentArmy takes over at
 * the parent's side. m_pReplenished ties a force to its parent and keeps a second one from being
 * formed meanwhile. Whether units and goods are ready or used tells who has moved already.
 */
#include "ai/replacements.h"

#include <algorithm>
#include <unordered_map>
#include <unordered_set>

#include "ai/army_march.h"
#include "allies/reform_force.h"
#include "data/forces/army_array.h"
#include "data/forces/army_rute.h"
#include "data/forces/fix_land.h"
#include "data/world/base.h"
#include "data/world/national.h"
#include "data/world/sinario_header.h"
#include "data/world/train.h"
#include "doc/kavrel_doc.h"
#include "platform/containers.h"
#include "platform/trace_lines.h"

namespace {

int Now(CKavrelDoc& doc) { return doc.GetSinarioHeader().m_nDate; }

// Guns and vehicles only come by train.
bool HasRailway(CKavrelDoc& doc, const CArmy& parent) {
  return doc.GetTrainArray().IsConnected(parent.m_pRute->m_aBases.GetAt(0), parent.m_pBase);
}

constexpr int kFewest = 10;  // for whom a force sets out

int CountAvailable(CKavrelDoc& doc, const CArmy& army) {
  if (!army.m_pFixLand || !army.m_pRute->m_pNation) return 0;
  CFixLand shortage;
  army.m_pFixLand->GetShortage(Now(doc), army.m_LandList, shortage);
  const auto count = [&](bool bRailway) {
    CLandList units;
    // With false nothing leaves the stock: this only counts what it could give.
    army.m_pRute->m_pNation->m_Stock.Equip(shortage, units, false, bRailway);
    return units.GetTotal();
  };
  const int nMost = count(true);  // mostly hardly anybody: then it doesn't matter how they would travel
  return nMost < kFewest ? nMost : count(HasRailway(doc, army));
}

// Whose needs come first: those of garrisons, and goods before men.
constexpr struct CNeed {
  int nArmyType;
  bool bGoods;
  const char* pszName;
} kNeeds[] = {{CArmy::kGarrison, true, "物資系不足守備部隊"},
              {CArmy::kGarrison, false, "戦力系不足守備部隊"},
              {CArmy::kMobile, true, "物資系不足機動部隊"},
              {CArmy::kMobile, false, "戦力系不足機動部隊"}};

// Needs an army with a route, which GetArmiesToServe tests first. A route without a nation counts
// as at war.
bool IsAtWar(const CArmy& army) {
  const CNational* const pNation = army.m_pRute->m_pNation;
  return army.m_pBase && (!pNation || pNation->IsAlliedPower());
}

// On a line that holds, and nobody is on his way to them yet.
CArmyArray GetArmiesToServe(CKavrelDoc& doc) {
  std::unordered_set<const CArmy*> served;
  for (const CArmy* p : doc.GetArmyArray())
    if (p->IsReplacementForce()) served.insert(p->m_pReplenished);
  CArmyArray armies;
  for (CArmy* p : doc.GetArmyArray())
    if ((p->IsGarrisonForce() || p->IsMobileForce()) && p->m_pRute && IsAtWar(*p) &&
        TraceUnless<kReplacementUnderWay>(!served.contains(p), p) &&
        TraceUnless<kReplacementLineCut>(p->m_pRute->IsInAlliedFront(p->m_pBase), p))
      armies.Add(p);
  return armies;
}

// How much of it an army has: the share of goods that it lacks, or the units that the nation has for it.
std::optional<double> GetNeed(CKavrelDoc& doc, const CNeed& need, const CArmy& army) {
  if (army.m_nType != need.nArmyType) return std::nullopt;
  // Two scales share this value: a share for goods, a number of units for men. They are never
  // compared with each other, since FormReplacement ranks the armies for one need at a time.
  std::optional<double> fNeed;
  if (need.bGoods)
    fNeed = GetShortageOfGoods(army, Now(doc));
  else if (IsBelowThreeQuarters(army, Now(doc)))
    fNeed = 0;
  Trace<kReplacementCheck>(army);
  if (!TraceUnless<kReplacementEnough>(fNeed.has_value(), need.bGoods ? "物資" : "戦力") || need.bGoods) return fNeed;
  const int nAvailable = CountAvailable(doc, army);
  Trace<kReplacementsLeft>(army, nAvailable);
  return nAvailable >= kFewest ? std::optional<double>(nAvailable) : std::nullopt;
}

// Those who lack equally many goods are served by chance.
CArmy* FindNeediest(const CArmyArray& armies, const std::unordered_map<const CArmy*, double>& needs, bool bGoods) {
  CArmy* pNeediest = nullptr;
  const auto compare = [&](CArmy* p) {
    // Only a greater need replaces the one found, so of equals the first one seen stays. That is
    // why the order matters, and why it is drawn for goods.
    if (!pNeediest || needs.at(p) > needs.at(pNeediest)) pNeediest = p;
  };
  CIDSelect order;
  if (bGoods) order.Fill(armies.GetSize());
  for (CArmy* p = armies.GetAt(order.Draw()); p; p = armies.GetAt(order.Draw())) compare(p);
  // For men the order above was never filled and its loop does nothing; they are compared in the
  // order of the array.
  if (!bGoods) std::ranges::for_each(armies, compare);
  return pNeediest;
}

// Only those for whom there is room at their parent's side and on the first march: who found none there would go home,
// and set out again with each command. Null: it would march with empty hands.
CArmy* Create(CKavrelDoc& doc, CArmy& parent) {
  // Built outside the document and added only at the end, so a force that turns out empty leaves
  // no record behind.
  CArmy army;
  army.m_nType = CArmy::kReplacement;
  army.m_strName = parent.m_strName + "用補充";
  army.m_nNationality = parent.m_nNationality;
  army.m_pBase = GetRouteHome(*parent.m_pRute);
  army.m_pReplenished = &parent;
  if (parent.m_pFixLand) {
    CFixLand shortage;
    // Units are limited to half of the establishment, then the goods are entered in the same
    // table.
    GetHalfShortage(*parent.m_pFixLand, Now(doc), parent.m_LandList, shortage);
    parent.m_pFixLand->GetMaterialShortage(Now(doc), parent.m_Ready, parent.m_Used, shortage);
    army.m_Ready = shortage.m_aStages[0].m_Materials;
    if (CNational* pNation = parent.m_pRute->m_pNation) {
      const bool bRailway = HasRailway(doc, parent);
      Trace<kReplacementStock>(pNation, pNation->m_Stock);
      Trace<kReplacementTable>(bRailway, shortage);
      pNation->m_Stock.Equip(shortage, army.m_LandList, true, bRailway);
    }
  }
  LeaveSurplus(doc, army, *parent.m_pBase);
  for (const CBase* p : GetMarch(doc, *parent.m_pRute, army.m_pBase, parent.m_pBase)) LeaveSurplus(doc, army, *p);
  if (army.m_LandList.GetTotal() == 0 && army.m_Ready.GetTotal() == 0) return nullptr;
  Trace<kReplacementFormed>(parent, army.m_pBase, army);
  // The pointer is to the document's record, not to the local copy.
  return &(doc.AddArmy() = army);
}

// Whatever its parent may need of what lies here.
bool TakeAlong(CKavrelDoc& doc, CArmy& army) {
  // The force must have a parent. False means that nothing was there to take from, or that the
  // parent has no table to measure its needs by.
  CArmy* const pThere = army.m_pBase ? doc.GetArmyArray().FindUnattachedAt(army.m_pBase) : nullptr;
  const CFixLand* const pTable = army.m_pReplenished->m_pFixLand;
  if (!pThere || !pTable) return false;
  CFixLand table = *pTable;
  table.ReduceToStage(Now(doc));
  return army.TakeRequiredUnitsFrom(*pThere, table);
}

void LeaveWhatCannotWalk(CKavrelDoc& doc, CArmy& army, const CBase& next) {
  // Off the map, or with rails to the next base, everything can go along.
  if (!army.m_pBase || army.m_pBase->m_bOffMap || doc.GetTrainArray().FindSection(army.m_pBase, &next) >= 0) return;
  Trace<kMarchOnFoot>();
  CArmy* const pStaying = doc.GetArmyArray().FindUnattachedAt(army.m_pBase);
  // With nobody here to leave them to, they go along on foot after all.
  if (!pStaying) return;
  for (CLandEntry& entry : army.m_LandList) {
    if (!entry.m_pType->IsWithoutTraction()) continue;
    // Handed over as used, whether they were ready or not, so they count as having moved in this
    // turn.
    pStaying->m_LandList.Of(entry.m_pType).m_nUsed += entry.GetTotal();
    entry.m_nReady = entry.m_nUsed = 0;
  }
  // Only after the loop, which is still walking through the list.
  army.m_LandList.RemoveEmptyEntries();
}

}  // namespace

bool IsBelowThreeQuarters(const CArmy& army, int nTurn) {
  const CFixLand table = army.GetTableAt(nTurn);
  std::array<int, kLandRoleCount> aRoles{};
  std::array<int, CFixLand::kBlocks> aLines{};
  for (const CLandEntry& entry : army.m_LandList) {
    const CFixLand::CPlace place = table.ClassifyWeapon(*entry.m_pType);
    if (place.nIndex >= 0) (place.bRole ? aRoles[place.nIndex] : aLines[place.nIndex]) = entry.GetTotal();
  }
  for (int i = 0; i < kLandRoleCount; ++i)
    if (aRoles[i] < table.m_aStages[0].m_aRoles[i] * 3 / 4) return true;
  for (int i = 0; i < CFixLand::kBlocks; ++i)
    if (aLines[i] < table.m_aBlocks[i].m_aCounts[0] * 3 / 4) return true;
  return false;
}

std::optional<double> GetShortageOfGoods(const CArmy& army, int nTurn) {
  const CFixLand table = army.GetTableAt(nTurn);
  const CMaterial& required = table.m_aStages[0].m_Materials;
  // Used goods are still in the army's hands and count as held.
  CMaterial held = army.m_Ready;
  held.Add(army.m_Used);
  bool bShort = false;
  double fShortage = 0;
  for (const EMaterial material : kArmySupplies) {
    const int nRequired = required.GetAmount(material), nHeld = held.GetAmount(material);
    // Half is rounded up: with 5 required, 2 are short and 3 are not. One supply below its half is
    // enough to report a need. Nothing required is never short, and the next line keeps it out of
    // the division.
    bShort |= nHeld < (nRequired + 1) / 2;
    if (nRequired == 0) continue;
    const double fMissing = (static_cast<double>(nRequired) - nHeld) / nRequired;
    fShortage = material == kAmmunition ? fMissing : std::min(fShortage, fMissing);
  }
  return bShort ? std::optional(fShortage) : std::nullopt;
}

void GetHalfShortage(const CFixLand& table, int nTurn, const CLandList& list, CFixLand& result) {
  table.GetShortage(nTurn, list, result);
  const int nStage = table.GetStageIndex(nTurn);
  const auto limit = [](int& nCount, int nMost) { nCount = std::min(nCount, nMost); };
  // The shortage is in stage 0 of the result, whereas the table is read at the stage of the turn.
  // Of 40 required and 5 present 35 are missing, but no more than 20 are sent; with 30 present,
  // the 10 missing are sent in full.
  for (int i = 0; i < CFixLand::kBlocks; ++i)
    limit(result.m_aBlocks[i].m_aCounts[0], table.m_aBlocks[i].m_aCounts[nStage] / 2);
  for (int i = 0; i < kLandRoleCount; ++i) {
    const bool bTransport = i == kTruckRole || i == kWarHorseRole;
    // Trucks and war horses are held to a quarter: of 40 required, 10 at most.
    limit(result.m_aStages[0].m_aRoles[i], table.m_aStages[nStage].m_aRoles[i] / (bTransport ? 4 : 2));
  }
}

CArmy* FormReplacement(CKavrelDoc& doc) {
  Trace<kReplacements>();
  const CArmyArray armies = GetArmiesToServe(doc);
  // A need is worked through to its last candidate before the next is looked at, and a single call
  // forms one force at most.
  for (const CNeed& need : kNeeds) {
    CArmyArray candidates;
    std::unordered_map<const CArmy*, double> needs;
    for (CArmy* p : armies)
      if (const std::optional<double> fNeed = GetNeed(doc, need, *p)) {
        candidates.Add(p);
        needs[p] = *fNeed;
      }
    if (!candidates.IsEmpty()) Trace<kReplacementCandidates>(need.pszName, candidates);
    const auto pick = [&] { return FindNeediest(candidates, needs, need.bGoods); };
    // Whoever could not be served is removed before the next pick, so each candidate is tried once
    // and the loop ends.
    for (CArmy* pNeediest = pick(); pNeediest; candidates.Remove(pNeediest), pNeediest = pick()) {
      Trace<kReplacementFor>(pNeediest);
      if (CArmy* const pSent = Create(doc, *pNeediest)) return pSent;
    }
  }
  return nullptr;
}

CArmy* FindIdleReplacement(CKavrelDoc& doc) {
  const CArmyArray& armies = doc.GetArmyArray();
  CIDSelect order;
  order.Fill(armies.GetSize());
  while (CArmy* p = armies.GetAt(order.Draw())) {
    // MarchReplacement follows both pointers without testing them.
    if (!p->IsReplacementForce() || !p->m_pReplenished || !p->m_pReplenished->m_pRute) continue;
    if (p->m_LandList.GetUsedTotal() == 0 && p->m_Used.GetTotal() == 0) return p;
  }
  return nullptr;
}

void MarchReplacement(CKavrelDoc& doc, CArmy& replacement) {
  const CArmy& parent = *replacement.m_pReplenished;
  Trace<kMarch>(replacement, replacement.m_pBase, parent, parent.m_pBase);
  TakeAlong(doc, replacement);
  for (CBase* pNext : GetMarch(doc, *parent.m_pRute, replacement.m_pBase, parent.m_pBase)) {
    // Before the base changes, since what can't walk stays with those at the present base.
    LeaveWhatCannotWalk(doc, replacement, *pNext);
    LeaveSurplus(doc, replacement, *pNext);
    replacement.m_pBase = pNext;
    // Joining others ends the march for this turn. At the parent's base it isn't tried, because
    // the supplying follows there.
    const bool bJoined = pNext != parent.m_pBase && TakeAlong(doc, replacement);
    if (TraceIf<kMarchJoined>(bJoined, pNext)) break;
  }
  Trace<kMarchEnds>(replacement, replacement.m_pBase);
  if (replacement.m_pBase == parent.m_pBase) return SupplyParentArmy(doc, replacement);
  // Also for a force that found no way on: otherwise FindIdleReplacement could offer it again in
  // the same turn.
  replacement.MoveReadyToUsed();
}

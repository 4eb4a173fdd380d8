#include "allies/air_production.h"

#include <algorithm>
#include <array>
#include <climits>

#include "allies/air_readiness.h"
#include "allies/air_scrapping.h"
#include "allies/convoys.h"
#include "allies/flying_boats.h"
#include "allies/heavy_bombers.h"
#include "allies/neutral_equipment.h"
#include "data/forces/air_category.h"
#include "data/world/base.h"
#include "data/world/days.h"
#include "data/world/national.h"
#include "data/world/sinario_header.h"
#include "doc/kavrel_doc.h"
#include "doc/local_weather.h"
#include "platform/containers.h"
#include "platform/trace_lines.h"

namespace {

// ---- who orders how

enum EFighterCount { kAllFighters, kReadyInterceptors, kOwnCategories };

// A nation's bases at which aircraft appear order what they lack, and more for the bases before them.
struct COrders {
  int nNation;
  std::array<int, 2> aAppearance;  // EAppearanceKind
  int nOrders;                     // that are carried out in a turn, each with an equal part of the man-hours
  int nLeastAirfield;              // for these orders
  EFighterCount replacements, front;

  bool Has(const CBase& base) const { return std::ranges::count(aAppearance, base.m_nAppearanceKind) > 0; }
};
constexpr COrders kUsOrders{kNationUsa,        {kAmericansAppear, kAmericansAndAustraliansAppear}, 4, 60, kAllFighters,
                            kReadyInterceptors};
constexpr COrders kBritishOrders{
    kNationBritain, {kBritishAppear, kBritishFlyingBoatsAppear}, 4, 120, kReadyInterceptors, kReadyInterceptors};
constexpr COrders kSovietOrders{kNationSovietUnion, {kSovietsAppear, kSovietsAppear}, 2, 120, kOwnCategories,
                                kOwnCategories};

// Two kinds of aircraft that a base holds in equal numbers: fighters by day and by night, or bombers that dive and
// bombers that fly level.
struct CKinds {
  CAir* pFirst = nullptr;
  CAir* pSecond = nullptr;
  int nFirst = 0;  // that are there
  int nSecond = 0;

  CKinds(const CBase& base, int nFirstSlot, int nSecondSlot, int nFirstCount, int nSecondCount)
      : pFirst(base.GetCategoryCurrentType(nFirstSlot)),
        pSecond(base.GetCategoryCurrentType(nSecondSlot)),
        nFirst(nFirstCount),
        nSecond(nSecondCount) {}
  int GetCount() const { return nFirst + nSecond; }
  bool IsSecondNext() const { return pSecond && (!pFirst || nSecond < nFirst); }
};

const char* GetRoleName(EEstablishment role) { return role == kFighterEstablishment ? "戦闘機" : "爆撃機"; }

int CountSlot(const CBase& base, int nSlot) { return nSlot < 0 ? 0 : base.CountCategoryAircraft(nSlot, kBoth); }

CKinds GetFighters(const CBase& base, EFighterCount count) {
  const CBase::CCategorySlots slots = base.FindCategorySlots();
  const CAirList& list = base.m_AirList;
  const int nDay = count == kAllFighters         ? list.CountDayFighters()
                   : count == kReadyInterceptors ? list.CountDayInterceptors()
                                                 : CountSlot(base, slots.nDayFighter);
  const int nNight = count == kAllFighters         ? list.CountNightFighters()
                     : count == kReadyInterceptors ? list.CountNightInterceptors()
                                                   : CountSlot(base, slots.nNightFighter);
  return {base, slots.nDayFighter, slots.nNightFighter, nDay, nNight};
}

CKinds GetBombers(const CBase& base, bool bOwnCategories) {
  const CBase::CCategorySlots slots = base.FindCategorySlots();
  return {base, slots.nDiveBomber, slots.nLevelBomber,
          bOwnCategories ? CountSlot(base, slots.nDiveBomber) : base.m_AirList.CountNonLevelBombers(),
          bOwnCategories ? CountSlot(base, slots.nLevelBomber) : base.m_AirList.CountLevelBombers()};
}

// ---- making them

// So many at most, until the man-hours are spent or the base is full. A ration limits the second kind.
void Build(CBase& base, CKinds kinds, int& nManHours, int nMost = INT_MAX, int* pRation = nullptr) {
  int nBuilt = 0;
  for (; nBuilt < nMost; ++nBuilt) {
    const bool bSecond = kinds.IsSecondNext() && (!pRation || *pRation > 0);
    CAir* const pType = bSecond ? kinds.pSecond : kinds.pFirst;
    if (!pType || !BuildOne(base, *pType, nManHours)) break;
    ++(bSecond ? kinds.nSecond : kinds.nFirst);
    if (!bSecond || !pRation) continue;
    --*pRation;
    Trace<kAirNightFighter>(pType, *pRation);
  }
  if (nBuilt > 0) Trace<kAirBuilt>(base, nBuilt, nManHours);
}

// ---- Australia

// They need no man-hours.
void SupplyAustralia(CKavrelDoc& doc) {
  constexpr int kWanted = 40, kInATurn = 5, kLeastAirfield = 80;
  const CNational* const pAustralia = doc.GetNational(kNationAustralia);
  if (!pAustralia || !pAustralia->IsAlliedPower()) return;
  for (CBase* p : doc.GetBaseArray()) {
    if (!p->IsAllied() || p->m_nRegion != kRegionAustralia || p->m_nAppearanceKind != kNoAppearance ||
        p->m_nAirfieldCapacity < kLeastAirfield || !IsNoStormOrFogAt(doc, *p))
      continue;
    const CAirCategory* const pCategory = p->FindCategoryByKind(CAirCategory::kAustralian);
    CAir* const pType = pCategory ? pCategory->GetLatestProducible() : nullptr;
    const int n = std::min(kWanted - p->m_AirList.CountAustralianAircraft(), kInATurn);
    if (pType && n > 0) p->m_AirList.AddUsed(p->m_AirList.AddType(pType), n);
  }
}

// ---- the west coast of the United States

constexpr int kFearFactor = 100;  // so many times its fighters the coast wants after a raid

void FillWestCoast(CKavrelDoc& doc, int& nManHours) {
  CIDSelect order;
  order.Fill(doc.GetOffMapBaseCount());
  std::vector<CBase*> coast;
  for (int i; (i = order.Draw()) >= 0;)
    if (CBase* const p = doc.GetOffMapBase(i); p->m_nBaseType == kUsWestCoast) coast.push_back(p);
  // All that stand there count, whatever their kind. Otherwise strangers would stay when the others leave for the
  // front, and the same aircraft would be ordered anew, turn by turn.
  const auto addFighters = [](CBase& base, int nWanted, int& nBudget) {
    Build(base, GetFighters(base, kAllFighters), nBudget, nWanted - base.CountFighters());
  };
  for (CBase* p : coast) {
    const auto& [nFighters, nBombers, nFlyingBoats] = p->m_aAirEstablishment;
    addFighters(*p, nFighters, nManHours);
    // Behind a base that has fallen bombers are scrapped: they, too, would be ordered every turn.
    if (!p->m_pLinkedBase || !p->m_pLinkedBase->IsJapanese())
      Build(*p, GetBombers(*p, false), nManHours, nBombers - p->m_AirList.CountBombers(kBoth));
  }
  if (!doc.GetSinarioHeader().m_bUsMainlandBombed) return;
  // Since the first raid the coast wants fighters without end. It gets a quarter of what is left: the front has a war
  // to fight.
  int nForCoast = nManHours / 4;
  nManHours -= nForCoast;
  for (CBase* p : coast) addFighters(*p, kFearFactor * p->m_aAirEstablishment[kFighterEstablishment], nForCoast);
  nManHours += nForCoast;
}

// ---- bases at which aircraft appear

CKinds GetFrontBombers(const CBase& base, EFighterCount count) {
  CKinds bombers = GetBombers(base, count == kOwnCategories);
  if (!bombers.pFirst) bombers.pSecond = nullptr;
  return bombers;
}

// Those from which aircraft can't go on yet replace what is missing there.
void ReplaceMissing(CKavrelDoc& doc, const COrders& nation, int& nManHours) {
  const int nOrderManHours = nManHours / nation.nOrders;
  int nOrders = nation.nOrders;
  CIDSelect order;
  order.Fill(doc.GetBaseCount());
  for (int i; (i = order.Draw()) >= 0;) {
    const CBase& base = *doc.GetBase(i);
    if (!nation.Has(base)) continue;
    const int nReadiness = CheckAirBaseReadiness(doc, base, nation.nLeastAirfield);
    if (TraceIf<kAirOrderClosed>(nReadiness != kAirBaseReady, base, nReadiness) ||
        TraceIf<kAirOrderNotAtFront>(!LacksReadyAdvanceBase(doc, base), base))
      continue;
    for (const EEstablishment role : {kFighterEstablishment, kBomberEstablishment}) {
      const CKinds kinds = role == kFighterEstablishment ? GetFighters(base, nation.replacements)
                                                         : GetFrontBombers(base, nation.replacements);
      Trace<kAirOrder>(base, GetRoleName(role), kinds.GetCount(), base.m_aAirEstablishment[role]);
      if (kinds.GetCount() >= base.m_aAirEstablishment[role] * 80 / 100) continue;
      if (TraceIf<kAirOrdersFull>(nOrders-- == 0, nation.nOrders)) return;
      nManHours -= nOrderManHours;
      if (TraceIf<kAirOrderNowhere>(!base.m_pLinkedBase, base)) break;  // the order came to nothing
      int nLeft = nOrderManHours;
      Build(*base.m_pLinkedBase, kinds, nLeft);
      nManHours += nLeft;
    }
  }
}

// How much the way from the base to the front needs, as a part of the nation's man-hours.
enum EFrontWeight { kNothing, kUsual = 2, kNeedsAhead, kUrgent };
constexpr const char* kFrontWeightNames[] = {"生産なし", "", "優先度３", "優先度２", "優先度１"};

// Of types that the base doesn't ask for.
bool HasManyStrangeBombers(const CBase& base) {
  constexpr int kMany = 100;
  return base.m_AirList.SumIf(
             kBoth, [&](const CAir& air) { return air.IsBomber() && base.FindCategorySlot(&air) < 0; }) >= kMany;
}

EFrontWeight GetFrontWeight(CKavrelDoc& doc, const COrders& nation, const CBase& base, EEstablishment role) {
  const CBase* const pBehind = base.m_pLinkedBase;
  if (nation.nNation == kNationUsa && pBehind) {
    const int nUsual = pBehind->m_aAirEstablishment[kFighterEstablishment] *
                       (doc.GetSinarioHeader().m_bUsMainlandBombed ? kFearFactor : 1);
    const bool bCrowded =
        role == kFighterEstablishment ? pBehind->CountFighters() >= nUsual + 100 : HasManyStrangeBombers(*pBehind);
    if (TraceIf<kAirCrowded>(bCrowded, pBehind)) return kNothing;
  }
  if (base.m_aSufficiency[role] == kAircraftShort) return kUrgent;
  if (base.m_aSufficiency[role] == kAircraftToSpare) return kNothing;
  if (LeadsToBaseRated(doc, base, role, kAircraftShort)) return kNeedsAhead;
  return LeadsToBaseRated(doc, base, role, kAircraftToSpare) ? kNothing : kUsual;
}

// American night fighters are two of a hundred.
int GetNightFighterRation(CKavrelDoc& doc) {
  int nDay = 0, nNight = 0;
  for (const CBase* p : doc.GetBaseArray())
    for (const CAirEntry& entry : p->m_AirList)
      if (p->IsAllied() && entry.m_pType->m_nNationality == CAir::kUsa && entry.m_pType->IsFighter())
        (entry.m_pType->m_bNight ? nNight : nDay) += entry.GetTotal();
  const int nRation = 2 * (nDay + nNight) / 100 - nNight;
  Trace<kAirNightFighters>(nDay, nNight, nRation);
  return nRation;
}

void BuildForFront(CKavrelDoc& doc, const COrders& nation, int& nManHours) {
  constexpr int kLeastAirfield = 60;
  RateAirSufficiency(doc);
  struct CShare {
    const CBase& base;
    EEstablishment role;
    int nWeight;
  };
  std::vector<CShare> shares;
  int nWeights = 0;
  Trace<kAirFrontBases>();
  for (const CBase* p : doc.GetBaseArray()) {
    if (!nation.Has(*p) || CheckAirBaseReadiness(doc, *p, kLeastAirfield) != kAirBaseReady) continue;
    for (const EEstablishment role : {kFighterEstablishment, kBomberEstablishment}) {
      const EFrontWeight weight = GetFrontWeight(doc, nation, *p, role);
      Trace<kAirPriority>(p, GetRoleName(role), kFrontWeightNames[weight]);
      shares.push_back({*p, role, weight});
      nWeights += weight;
    }
  }
  Trace<kAirFrontWeights>(nWeights);
  int nRation = nation.nNation == kNationUsa ? GetNightFighterRation(doc) : INT_MAX;
  const int nAll = nManHours;
  std::array<int, 2> aLeft{};  // of the shares of each role before: many alone are too small for a bomber
  for (const CShare& share : shares) {
    if (share.nWeight == 0 || !share.base.m_pLinkedBase) continue;
    const int nShare = nAll * share.nWeight / nWeights;
    int& nLeft = aLeft[share.role];
    nManHours -= nShare;
    nLeft += nShare;
    const bool bFighters = share.role == kFighterEstablishment;
    const CKinds kinds = bFighters ? GetFighters(share.base, nation.front) : GetFrontBombers(share.base, nation.front);
    Trace<kAirShare>(share.base, GetRoleName(share.role), nLeft);
    Build(*share.base.m_pLinkedBase, kinds, nLeft, INT_MAX, bFighters ? &nRation : nullptr);
  }
  nManHours += aLeft[kFighterEstablishment] + aLeft[kBomberEstablishment];
}

// ---- man-hours of the others

int GetBritishManHours(CKavrelDoc& doc) {
  constexpr int kByYear[] = {600, 650, 700, 800, 1000, 1300, 1600, 2000};  // from 1939 on
  const int nYear = CDays(doc.GetSinarioHeader().m_nDate).m_nYear;
  return kByYear[std::clamp(nYear - 1939, 0, static_cast<int>(std::size(kByYear)) - 1)] * GetUkConvoyRate(doc) / 100;
}

}  // namespace

bool IsUsAppearance(const CBase& base) { return kUsOrders.Has(base); }

int ProduceAircraft(CAir& type, int& nManHours, int n) {
  if (type.m_nManHours <= 0) return 0;
  const int nBuilt = std::min(n, nManHours / type.m_nManHours);
  if (nBuilt <= 0) return 0;
  nManHours -= nBuilt * type.m_nManHours;
  type.AddTotalProduction(nBuilt);
  return nBuilt;
}

bool BuildOne(CBase& base, CAir& type, int& nManHours) {
  const int i = base.m_AirList.AddType(&type);
  if (base.m_AirList.GetEntryTotal(i) >= CAirList::kMaxAircraft || ProduceAircraft(type, nManHours, 1) == 0) {
    base.m_AirList.RemoveEmptyEntries();
    return false;
  }
  base.m_AirList.AddUsed(i, 1);
  return true;
}

void ProduceAlliedAircraft(CKavrelDoc& doc, int nUsManHours) {
  CNational* const pUsa = doc.GetNational(kNationUsa);
  CNational* const pBritain = doc.GetNational(kNationBritain);
  CNational* const pSovietUnion = doc.GetNational(kNationSovietUnion);
  if (!pUsa || !pBritain || !pSovietUnion) return;
  int& nUs = pUsa->m_nAirManHours = nUsManHours;
  int& nBritish = pBritain->m_nAirManHours = GetBritishManHours(doc);
  int& nSoviet = pSovietUnion->m_nAirManHours = doc.GetSinarioHeader().m_bGermanSovietWar ? 600 : 2400;

  Trace<kAirFactories>(nUs, nBritish, nSoviet);
  ScrapAlliedAircraft(doc);
  BuildCatalinas(doc, nUs);
  BuildSunderlands(doc, nBritish);
  SupplyAustralia(doc);
  if (TraceUnless<kAirUsNeutral>(pUsa->IsAlliedPower())) {
    FillWestCoast(doc, nUs);
    ReplaceMissing(doc, kUsOrders, nUs);
    BuildHeavyBombers(doc, nUs);
    BuildForFront(doc, kUsOrders, nUs);
  }
  BuildLincolns(doc, nBritish);
  if (pBritain->IsAlliedPower()) {
    ReplaceMissing(doc, kBritishOrders, nBritish);
    BuildForFront(doc, kBritishOrders, nBritish);
  }
  if (TraceUnless<kAirSovietsNeutral>(pSovietUnion->IsAlliedPower())) {
    BuildSovietHeavyBombers(doc, nSoviet);
    ReplaceMissing(doc, kSovietOrders, nSoviet);
    BuildForFront(doc, kSovietOrders, nSoviet);
  }
  UpdateNeutralArmies(doc);
  UpdateNeutralAircraft(doc);
}

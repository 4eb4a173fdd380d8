/*
 * Builds heavy bombers for three powers and clears space for them at some front bases. The
 * American part works with pairs of bases: both the front and the rear one must be able to take
 * bombers, and the new aircraft then appear at the base linked to the rear one. The Lincolns and
 * the Soviet bombers have fixed conditions at certain bases instead. All three builders draw on
 * man-hours that the caller passes by reference. Scrapping uses the same table of pairs, but only
 * those that make room.
 */
#include "allies/heavy_bombers.h"

#include <algorithm>
#include <climits>

#include "allies/air_production.h"
#include "allies/air_readiness.h"
#include "data/forces/air_array.h"
#include "data/forces/air_category.h"
#include "data/forces/army_array.h"
#include "data/forces/fix_land.h"
#include "data/world/base.h"
#include "data/world/days.h"
#include "data/world/sinario_header.h"
#include "doc/kavrel_doc.h"
#include "doc/local_weather.h"
#include "platform/containers.h"
#include "platform/trace_lines.h"

namespace {

// Both bases are looked up by name at each use, and a name that the campaign lacks just rules the
// way out.
struct CWay {
  const char* pszFront;
  const char* pszRear;
  // Two dates hang on this flag: room is made from June 1944 (MakesRoomNow), but building starts
  // only in July (kLateFrom), so the front has some turns to empty.
  bool bLate;              // from the summer of 1944 on
  bool bMakesRoom = true;  // at the front
};
constexpr CWay kWays[] = {{"ｳﾙｯﾌﾟ", "ﾀﾞｯﾁﾊｰﾊﾞｰ", false}, {"硫黄島", "ﾀｳﾝｽﾋﾞﾙ", false},   {"沖縄", "ﾎﾟｰﾄﾀﾞｰｳｨﾝ", false},
                          {"ﾏｰｶｽ", "ﾆｭｰｶﾚﾄﾞﾆｱ", true},   {"ｸﾞｧﾑ", "ﾆｭｰｶﾚﾄﾞﾆｱ", true},    {"ｱﾊﾟﾘ", "ﾀｳﾝｽﾋﾞﾙ", true},
                          {"ﾃﾆｱﾝ", "ﾎﾟｰﾄﾀﾞｰｳｨﾝ", true},  {"ﾀﾗﾜ", "ﾊﾟﾙﾐｭﾗ", true, false}, {"ﾀﾗﾜ", "ｻﾓｱ", true, false}};

bool HasLevelBombers(const CBase& base, int nPercent) {
  // Rounded down: an establishment of 15 at 150 percent asks for 22. An establishment of 0 is met
  // by any base.
  return base.m_AirList.CountLevelBombers() >= base.m_aAirEstablishment[kBomberEstablishment] * nPercent / 100;
}

bool CanTakeBombers(CKavrelDoc& doc, const CBase* pBase) {
  constexpr int kLeastAirfield = 110;
  // Accepts null, so that the result of FindByName can be passed straight in. The rating is only
  // as fresh as the last call of RateAirSufficiency.
  return pBase && CheckAirBaseReadiness(doc, *pBase, kLeastAirfield) == kAirBaseReady &&
         pBase->m_aSufficiency[kBomberEstablishment] != kAircraftToSpare;
}

CAir* GetHeavyBomber(const CBase& base) {
  const CBase::CCategorySlots slots = base.FindCategorySlots();
  // The slot for dive bombers comes first, so a land level bomber that is the current type there
  // wins over the one in the level bomber slot.
  for (const int nSlot : {slots.nDiveBomber, slots.nLevelBomber})
    if (CAir* const p = base.GetCategoryCurrentType(nSlot); p && p->IsLandLevelBomber()) return p;
  return nullptr;
}

// They appear behind the rear base. Returns how many.
int BuildFor(const CBase& rear, int& nManHours) {
  constexpr int kMostWaiting = 30;
  CBase* const pAppearance = rear.m_pLinkedBase;
  CAir* const pType = GetHeavyBomber(rear);
  if (!pAppearance || !pType) return 0;
  // Checked before production, so it limits when a new batch may start and not its size: with 29
  // waiting, a full order still goes out.
  if (pAppearance->m_AirList.CountBombers(kBoth) >= kMostWaiting) {
    Trace<kHeaviesWait>(pAppearance);
    return 0;
  }
  const int n = ProduceAircraft(*pType, nManHours, CAirList::kMaxAircraft);
  if (TraceIf<kHeaviesBuilt>(n > 0, pAppearance, pType, n, nManHours))
    pAppearance->m_AirList.AddUsed(pAppearance->m_AirList.AddType(pType), n);
  return n;
}

// Three quarters of the fuel, ammunition and ground crews that it should have.
bool CanServeAircraft(const CArmy& garrison, int nTurn) {
  // The first stage of the garrison's table for this turn is the measure. The quarters are rounded
  // down: where 10 ground crews are required, 7 will do.
  const CFixLand table = garrison.GetTableAt(nTurn);
  const CMaterial& required = table.m_aStages[0].m_Materials;
  return garrison.m_Ready.GetAmount(kLightOil) >= required.GetAmount(kLightOil) * 3 / 4 &&
         garrison.m_Ready.GetAmount(kAmmunition) >= required.GetAmount(kAmmunition) * 3 / 4 &&
         garrison.m_LandList.CountRole(&CLand::m_bMaintenance, kReady) >=
             table.GetRoleCount(kMaintenanceRole, 0) * 3 / 4;
}

bool MakesRoomNow(CKavrelDoc& doc, const CWay& way) {
  return way.bMakesRoom && (!way.bLate || doc.GetSinarioHeader().m_nDate >= TurnOf(1944, 6, 1));
}

}  // namespace

void BuildHeavyBombers(CKavrelDoc& doc, int& nManHours) {
  constexpr int kLateFrom = TurnOf(1944, 7, 1);
  // Fixed before the loop, so both ways get the same share. From 1000 man-hours each may use 200;
  // one that uses 150 gives the other 50 back.
  const int nShare = nManHours / 5;
  int nWaysLeft = 2;
  Trace<kHeavies>(nManHours);
  // CanTakeBombers reads these ratings, so they must be renewed before the first way is looked at.
  RateAirSufficiency(doc);
  CIDSelect order;
  order.Fill(std::size(kWays));
  for (int i; nWaysLeft > 0 && (i = order.Draw()) >= 0;) {
    const CWay& way = kWays[i];
    if (way.bLate && doc.GetSinarioHeader().m_nDate < kLateFrom) continue;
    const CBase* const pRear = doc.GetBaseArray().FindByName(way.pszRear);
    // The order matters: CanTakeBombers turns a null pRear away before HasLevelBombers
    // dereferences it.
    if (!CanTakeBombers(doc, doc.GetBaseArray().FindByName(way.pszFront)) || !CanTakeBombers(doc, pRear) ||
        HasLevelBombers(*pRear, 150))
      continue;
    int nLeft = nShare;
    // A way for which nothing was built costs no man-hours and doesn't count as one of the two.
    if (BuildFor(*pRear, nLeft) == 0) continue;
    nManHours -= nShare - nLeft;
    --nWaysLeft;
  }
}

void BuildLincolns(CKavrelDoc& doc, int& nManHours) {
  constexpr int kWanted = 100, kLeastAirfield = 110;
  CAir* const pType = doc.GetAirArray().Find([](const CAir& air) { return air.m_bLincoln; });
  const CBase* const pBase =
      doc.GetBaseArray().Find([](const CBase& base) { return base.m_nAppearanceKind == kBritishFlyingBoatsAppear; });
  // The checks are made at the front base, but the aircraft go to the one linked to it, so both
  // must exist.
  if (!pType || pType->m_nDevelopmentState != CAir::kProducible || !pBase || !pBase->m_pLinkedBase) return;
  if (!IsNoStormOrFogAt(doc, *pBase) || CheckAirBaseReadiness(doc, *pBase, kLeastAirfield) != kAirBaseReady) return;
  if (pBase->m_AirList.SumIf(kBoth, [](const CAir& air) { return air.m_bLincoln; }) >= kWanted) return;
  CAirList& list = pBase->m_pLinkedBase->m_AirList;
  if (const int n = ProduceAircraft(*pType, nManHours, INT_MAX)) list.AddUsed(list.AddType(pType), n);
}

void BuildSovietHeavyBombers(CKavrelDoc& doc, int& nManHours) {
  constexpr int kLeastAirfield = 120;
  constexpr struct {
    const char* pszBase;
    int nMost;
  } kBases[] = {{"ｳﾗｼﾞｵｽﾄｯｸ", 200}, {"ｸﾗｽﾉﾔﾙｽｸ", 60}, {"ｳﾗﾝｳﾃﾞ", 60}};
  const CAirCategory* const pCategory = doc.GetAirCategoryArray().FindByName("C16(ソ重爆)");
  CAir* const pType = pCategory ? pCategory->GetLatestProducible() : nullptr;
  const CBase* const pAppearance = doc.GetBaseArray().FindByName(kBases[1].pszBase);
  if (!pType || !pAppearance || !pAppearance->m_pLinkedBase) return;
  // One base that fails a test ends the whole function: all three must be Allied, large enough,
  // supplied and below their own nMost before a single bomber is built. The aircraft then go to
  // the base linked to that of the second row.
  for (const auto& row : kBases) {
    const CBase* const p = doc.GetBaseArray().FindByName(row.pszBase);
    if (!p || !p->IsAllied() || p->m_nAirfieldCapacity < kLeastAirfield) return;
    const CArmy* const pGarrison = doc.GetArmyArray().FindGarrisonAt(p);
    if (!pGarrison || !CanServeAircraft(*pGarrison, doc.GetSinarioHeader().m_nDate)) return;
    if (p->m_AirList.CountCategoryAircraft(*pCategory, kBoth) >= row.nMost) return;
  }
  while (BuildOne(*pAppearance->m_pLinkedBase, *pType, nManHours)) Trace<kSovietHeavyBuilt>(pType);
}

bool KeepsRoomForHeavyBombers(CKavrelDoc& doc, const CBase& base) {
  return std::ranges::any_of(kWays,
                             [&](const CWay& way) { return base.m_strName == way.pszFront && MakesRoomNow(doc, way); });
}

void ScrapForHeavyBombers(CKavrelDoc& doc) {
  for (const CWay& way : kWays) {
    if (!MakesRoomNow(doc, way)) continue;
    CBase* const pFront = doc.GetBaseArray().FindByName(way.pszFront);
    const CBase* const pRear = doc.GetBaseArray().FindByName(way.pszRear);
    // Other bombers go only while the front has fewer level bombers than its establishment and is
    // rated as having aircraft to spare. This function doesn't renew the rating.
    if (!pFront || !pRear || !pFront->IsAllied() || !pRear->IsAllied() || HasLevelBombers(*pFront, 100) ||
        pFront->m_aSufficiency[kBomberEstablishment] != kAircraftToSpare)
      continue;
    CAirList& list = pFront->m_AirList;
    // Three tenths of the bombers that aren't level bombers, rounded down: of 50 bombers with 15
    // level ones, 35 * 0.3 gives 10.
    int nLeft = static_cast<int>((list.CountBombers(kBoth) - list.CountLevelBombers()) * 0.3);
    for (CAirEntry& entry : list) {
      if (!entry.m_pType->IsBomber() || entry.m_pType->IsLandLevelBomber()) continue;
      // Ready aircraft go before used ones, entry by entry, until nLeft is spent. With 10 to
      // scrap, an entry of 8 ready and 5 used loses all 8 and then 2.
      for (int* pCount : {&entry.m_nReady, &entry.m_nUsed}) {
        const int n = std::min(*pCount, nLeft);
        *pCount -= n;
        nLeft -= n;
      }
    }
    // Left until after the loop, which is still walking the same list.
    list.RemoveEmptyEntries();
  }
}

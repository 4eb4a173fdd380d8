/*
 * Adds patrol flying boats to Allied bases. Each of the two builders walks the bases, judges a
 * front base by its owner, its weather and its need, and hands the new aircraft to the base linked
 * behind it. The man-hours come in by reference, so what one base uses up is gone for the next.
 */
#include "allies/flying_boats.h"

#include "allies/air_production.h"
#include "allies/air_readiness.h"
#include "data/forces/air_array.h"
#include "data/forces/army_array.h"
#include "data/world/base.h"
#include "data/world/sinario_header.h"
#include "doc/kavrel_doc.h"
#include "doc/local_weather.h"
#include "platform/trace_lines.h"

void BuildCatalinas(CKavrelDoc& doc, int& nManHours) {
  constexpr int kWanted = 24;  // at the base and behind it
  int nLeft = 10;              // in a turn
  CAir* const pType = doc.GetAirArray().Find([](const CAir& air) { return air.m_bPby; });
  const CArmyArray& armies = doc.GetArmyArray();
  for (CBase* p : doc.GetBaseArray()) {
    CBase* const pBehind = p->m_pLinkedBase;
    if (!pType || !p->IsAllied() || !IsUsAppearance(*p) || !IsNoStormOrFogAt(doc, *p)) continue;
    const CArmy* const pArmy = armies.FindGarrisonOrMarineAt(p);
    // The test of pBehind has to stay ahead of the count below, which reads the list of that base.
    if (TraceIf<kCatalinaNoCrews>(!pArmy || !pArmy->HasHalfMaintenanceTroops(doc.GetSinarioHeader().m_nDate), p) ||
        TraceIf<kCatalinaNoOil>(!HasLightOilReserve(doc, *p), p) || TraceIf<kCatalinaNoWest>(!pBehind, p))
      continue;
    // Counted once, before building; the loop adds nBuilt to it. With 20 there and nLeft at 10, at
    // most four are built, and then six remain for the bases that follow.
    const int nThere = p->m_AirList.CountPbyMarked(kBoth) + pBehind->m_AirList.CountPbyMarked(kBoth);
    if (TraceIf<kCatalinasEnough>(nThere >= kWanted, p, nThere)) continue;
    int nBuilt = 0;
    for (; nThere + nBuilt < kWanted && nLeft > 0 && BuildOne(*pBehind, *pType, nManHours); ++nBuilt) --nLeft;
    Trace<kCatalinas>(p, kWanted - nThere, nBuilt);
  }
}

void BuildSunderlands(CKavrelDoc& doc, int& nManHours) {
  constexpr int kWanted = 10;
  CAir* const pType = doc.GetAirArray().Find([](const CAir& air) { return air.m_bSunderland; });
  const auto count = [](const CBase& base) {
    const int i = base.m_AirList.FindSunderlandEntry();
    return i < 0 ? 0 : base.m_AirList.GetEntryTotal(i);
  };
  // A surplus enters as a negative number: two bases with 4 and 13 give 6 - 3 = 3 to build. A sum
  // of zero or less ends the work.
  int nMissing = 0;  // bases with more than they need make up for others
  for (const CBase* p : doc.GetBaseArray())
    if (p->IsAllied() && p->m_aAirEstablishment[kFlyingBoatEstablishment] == kWanted) nMissing += kWanted - count(*p);
  if (!pType || nMissing <= 0) return;
  for (CBase* p : doc.GetBaseArray()) {
    if (p->m_nAppearanceKind != kBritishFlyingBoatsAppear || !p->IsAllied() || !p->m_pLinkedBase ||
        !IsNoStormOrFogAt(doc, *p))
      continue;
    CAirList& list = p->m_pLinkedBase->m_AirList;
    const int n = ProduceAircraft(*pType, nManHours, nMissing);
    if (n == 0) continue;
    list.AddUsed(list.AddType(pType), n);
    Trace<kSunderlandsBuilt>(n, p->m_pLinkedBase);
  }
}

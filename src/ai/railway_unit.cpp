/*
 * Carries the British and the Soviet railway unit from their formation to their end. A unit
 * without a base counts as not formed: FormRailwayUnit gives it men, a route, a site and a base,
 * and Disband takes all of these away again. In between, FindIdleRailwayUnit and MarchRailwayUnit
 * work out goal and march with the same helpers, so a unit that is returned has something to do.
 * The section under work is kept in the scenario header, one record for each of the two.
 */
#include "ai/railway_unit.h"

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
#include "platform/trace_lines.h"

namespace {

int Now(CKavrelDoc& doc) { return doc.GetSinarioHeader().m_nDate; }

CNational* GetNation(CKavrelDoc& doc, const CArmy& unit) {
  return doc.GetNational(unit.IsBritishRailwayUnit() ? kNationBritain : kNationSovietUnion);
}

CRailwayLaying& GetLaying(CKavrelDoc& doc, const CArmy& unit) {
  CSinarioHeader& header = doc.GetSinarioHeader();
  return unit.IsBritishRailwayUnit() ? header.m_BritishRailway : header.m_SovietRailway;
}

bool CanLay(CKavrelDoc& doc, const CBase& from, const CBase& to) {
  return from.IsAllied() && to.IsAllied() && from.GetRoadClassTo(to) != kImpassableRoad &&
         doc.GetTrainArray().FindSection(&from, &to) < 0 && !from.HasJapaneseNeighbour() && !to.HasJapaneseNeighbour();
}

// The first base from which the route has no railway to the next one.
CBase* FindSite(CKavrelDoc& doc, const CArmyRute& rute) {
  // Bases are taken in pairs along the route, up to the first that isn't Allied; gaps beyond it
  // don't count. On a route A, B, C with rails from A to B only, the site is B.
  for (int i = 0; i + 1 < rute.m_aBases.GetSize(); ++i) {
    if (!rute.m_aBases.GetAt(i)->IsAllied()) break;
    if (CanLay(doc, *rute.m_aBases.GetAt(i), *rute.m_aBases.GetAt(i + 1))) return rute.m_aBases.GetAt(i);
  }
  return nullptr;
}

CArmyRute* FindRoute(CKavrelDoc& doc, const CNational& nation) {
  for (CArmyRute* p : doc.GetArmyRuteArray())
    if (p->m_pNation == &nation && FindSite(doc, *p)) return p;
  return nullptr;
}

bool TakeMen(CKavrelDoc& doc, CNational& nation, CArmy& unit) {
  if (!unit.m_pFixLand) return false;
  CFixLand table = *unit.m_pFixLand;
  // Works on a copy, because the unit's own table has to keep its later stages.
  table.ReduceToStage(Now(doc));
  CLandList units;
  // With false this is a trial that leaves the stock alone; the call with true below takes the
  // men. Of a table of 100, 50 are too few and 51 may do. On failure neither unit nor stock has
  // changed.
  nation.m_Stock.Equip(table, units, false, true);
  if (units.GetTotal() <= table.GetStage0Total() / 2 || !units.MeetsHalfOfEstablishment(table)) return false;
  units.RemoveAll();
  nation.m_Stock.Equip(table, units, true, true);
  unit.m_LandList = units;
  unit.m_Ready = table.m_aStages[0].m_Materials;
  return true;
}

// From where it stands to the next base. What was begun elsewhere is given up.
void BeginLaying(CKavrelDoc& doc, const CArmy& unit) {
  CRailwayLaying& laying = GetLaying(doc, unit);
  CBase* const pNext = unit.m_pRute->NextBase(unit.m_pBase);
  // A section already under work between these two bases is left as it is, whichever end was
  // entered first; clearing it would lose the progress.
  if (!pNext || TraceIf<kRailwayGoesOn>(laying.HasEnd(unit.m_pBase) && laying.HasEnd(pNext))) return;
  // The ends of the old section must be released before Clear, which forgets them.
  for (CBase* p : {laying.m_pBaseA.Get(), laying.m_pBaseB.Get()})
    if (p) p->m_nEngineerMission = kNoEngineerMission;
  laying.Clear();
  laying.m_pBaseA = unit.m_pBase;
  laying.m_pBaseB = pNext;
  Trace<kRailwayBegun>(unit.m_pBase, pNext);
}

void Disband(CArmy& unit) {
  Trace<kRailwayDisbanded>(unit);
  // The way to the nation's stock leads through the route, so the men go back before the route is
  // dropped.
  if (unit.m_pRute && unit.m_pRute->m_pNation) unit.m_pRute->m_pNation->m_Stock.AddLandForce(unit);
  unit.Clear();
  unit.m_pRute = nullptr;
  unit.m_pBase = unit.m_pDesignatedBase = nullptr;
  unit.m_pReplenished = nullptr;
}

// Null: home.
CBase* GetGoal(CKavrelDoc& doc, const CArmy& unit) {
  if (TraceIf<kRailwayWeak>(!unit.MeetsHalfOfEstablishment(Now(doc)))) return nullptr;
  // A site once chosen is kept while it is Allied, and a new one is sought only without it. The
  // caller must see to it that the unit has a route.
  CBase* const pSite = unit.m_pDesignatedBase ? unit.m_pDesignatedBase.Get() : FindSite(doc, *unit.m_pRute);
  if (TraceIf<kRailwayNoSite>(!pSite) || TraceIf<kRailwaySiteLost>(!pSite->IsAllied())) return nullptr;
  return pSite->m_bOffMap ? nullptr : pSite;
}

// The farthest base on the way that has room for all of them; null: they stay.
CBase* GetEndOfMarch(CKavrelDoc& doc, const CArmy& unit, const CBase* pGoal) {
  // A base without room can be passed, but not be the end. For 30 men and room for 20, 50 and 10
  // at the next three bases, the march ends at the second.
  CBase* pEnd = nullptr;
  for (CBase* p : GetMarch(doc, *unit.m_pRute, unit.m_pBase, pGoal))
    if (p->m_bOffMap || GetRoomFor(doc, *p) >= unit.m_LandList.GetTotalExceptRear()) pEnd = p;
  return pEnd;
}

}  // namespace

CArmy* FormRailwayUnit(CKavrelDoc& doc) {
  const CArmyArray& armies = doc.GetArmyArray();
  for (CArmy* pUnit : {armies.FindBritishRailwayUnit(), armies.FindSovietRailwayUnit()}) {
    CNational* const pNation = pUnit && !pUnit->m_pBase ? GetNation(doc, *pUnit) : nullptr;
    if (!pNation || !pNation->IsAlliedPower()) continue;
    CArmyRute* const pRute = FindRoute(doc, *pNation);
    Trace<kRailwayForms>(pNation, pRute);
    const CRailwayLaying& laying = GetLaying(doc, *pUnit);
    if (TraceUnless<kRailwayNothingUnderWork>(laying.m_pBaseA))
      Trace<kRailwayUnderWork>(laying.m_pBaseA, laying.m_pBaseB);
    if (!pRute) continue;
    // The last test, since success has already taken the men from the stock.
    const bool bEnoughMen = TakeMen(doc, *pNation, *pUnit);
    if (TraceIf<kRailwayFewMen>(!bEnoughMen)) continue;
    pUnit->m_pRute = pRute;
    pUnit->m_pDesignatedBase = FindSite(doc, *pRute);
    pUnit->m_pBase = GetRouteHome(*pRute);
    Trace<kRailwaySite>(pRute, pUnit->m_pDesignatedBase);
    Trace<kRailwayUnit>(pUnit->m_LandList);
    return pUnit;
  }
  return nullptr;
}

CArmy* FindIdleRailwayUnit(CKavrelDoc& doc) {
  const CArmyArray& armies = doc.GetArmyArray();
  for (CArmy* p : {armies.FindBritishRailwayUnit(), armies.FindSovietRailwayUnit()}) {
    if (!p || !p->m_pBase || !p->m_pRute || p->m_LandList.GetUsedTotal() > 0 || p->m_Used.GetTotal() > 0) continue;
    CBase* const pGoal = GetGoal(doc, *p);
    if (TraceIf<kRailwayAtSite>(pGoal && pGoal == p->m_pBase)) {
      // This happens while searching: a unit at its site is set to work here and not returned, so
      // no march is needed for it.
      p->m_pDesignatedBase = pGoal;
      BeginLaying(doc, *p);
    } else if (GetEndOfMarch(doc, *p, pGoal) || (!pGoal && p->m_pBase->m_bOffMap)) {
      // Either it can move, or it stands off the map without a goal and MarchRailwayUnit is to
      // disband it.
      return p;
    }
  }
  return nullptr;
}

void MarchRailwayUnit(CKavrelDoc& doc, CArmy& unit) {
  CBase* const pGoal = GetGoal(doc, unit);
  CBase* const pEnd = GetEndOfMarch(doc, unit, pGoal);
  Trace<kRailwayMarch>(unit, unit.m_pBase, unit.m_pDesignatedBase, unit.MeetsHalfOfEstablishment(Now(doc)));
  if (unit.m_pDesignatedBase != pGoal) Trace<kRailwaySiteChosen>(pGoal);
  // A null goal also wipes out a lost site, so the next call of GetGoal looks for a fresh one.
  unit.m_pDesignatedBase = pGoal;
  if (pEnd) unit.m_pBase = pEnd;
  Trace<kMarchEnds>(unit, unit.m_pBase);
  if (!pGoal && unit.m_pBase && unit.m_pBase->m_bOffMap) return Disband(unit);
  // Marks the unit as moved; FindIdleRailwayUnit passes over it from now on.
  unit.MoveReadyToUsed();
  if (TraceIf<kRailwayLays>(pGoal && unit.m_pBase == pGoal)) BeginLaying(doc, unit);
}

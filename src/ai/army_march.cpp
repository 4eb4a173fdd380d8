/*
 * Works out which bases an army can reach along its route in one turn, and takes off the units for
 * which the next base has no room. Positions are indices into the route, where a negative one
 * stands for the home beyond the map.
 */
#include "ai/army_march.h"

#include "allies/reform_force.h"
#include "data/forces/army_array.h"
#include "data/forces/army_rute.h"
#include "data/world/base.h"
#include "data/world/national.h"
#include "data/world/sinario_header.h"
#include "data/world/train.h"
#include "doc/kavrel_doc.h"
#include "platform/trace_lines.h"

CBase* GetRouteHome(const CArmyRute& rute) {
  const CBase* const pFirst = rute.m_aBases.GetAt(0);
  return pFirst ? pFirst->m_pLinkedBase.Get() : nullptr;
}

std::vector<CBase*> GetMarch(CKavrelDoc& doc, const CArmyRute& rute, const CBase* pFrom, const CBase* pTo) {
  std::vector<CBase*> march;
  const int nTo = rute.IndexOfBase(pTo);
  int i = rute.IndexOfBase(pFrom);
  // From index 2 to home at -1 the march runs over 1 and 0 and then to GetRouteHome.
  const int nStep = nTo > i ? 1 : -1;
  for (int nLeft = doc.GetSinarioHeader().GetRailwayMoveDistance(); i != nTo && nLeft > 0; --nLeft) {
    const CBase* const pAt = i < 0 ? nullptr : rute.m_aBases.GetAt(i);
    i += nStep;
    CBase* const pNext = i < 0 ? GetRouteHome(rute) : rute.m_aBases.GetAt(i);
    if (!pNext || !pNext->IsAllied()) break;
    const bool bRailway = !pAt || i < 0 || doc.GetTrainArray().FindSection(pAt, pNext) >= 0;
    // A stretch by road is a whole turn's march: it counts only as the first step, and nothing
    // follows it.
    if (!bRailway && !march.empty()) break;
    march.push_back(pNext);
    if (!bRailway) break;
  }
  return march;
}

void LeaveSurplus(CKavrelDoc& doc, CArmy& army, const CBase& next) {
  const int nAll = army.m_LandList.GetTotalExceptRear();
  const int nTooMany = next.m_bOffMap ? 0 : nAll - GetRoomFor(doc, next);
  if (nTooMany <= 0) return;
  Trace<kMarchTooMany>(army, next, nTooMany);
  const bool bOnMap = army.m_pBase && !army.m_pBase->m_bOffMap;
  CArmy* const pStaying = bOnMap ? doc.GetArmyArray().FindUnattachedAt(army.m_pBase) : nullptr;
  if (bOnMap && !pStaying) return;  // nobody would take them in
  CArmy left;
  // Each type gives up its share, rounded up so that enough leave: with 100 men, 30 too many, a
  // type of 25 gives (25 * 30 + 99) / 100 = 8. Rear units neither count nor leave. Emptied entries
  // are removed after the loop, so that the indices hold.
  for (int i = 0; i < army.m_LandList.GetListSize(); ++i) {
    const CLandEntry& entry = army.m_LandList[i];
    if (!entry.m_pType->IsRear())
      army.m_LandList.MoveUnits(i, (entry.GetTotal() * nTooMany + nAll - 1) / nAll, left.m_LandList);
  }
  army.m_LandList.RemoveEmptyEntries();
  const CArmyRute* const pRute = army.m_pReplenished ? army.m_pReplenished->m_pRute : army.m_pRute;
  if (pStaying)
    left.TransferAllTo(*pStaying);
  else if (pRute && pRute->m_pNation)
    pRute->m_pNation->m_Stock.AddLandForce(left);
}

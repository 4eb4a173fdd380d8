/*
 * Stores routes as single legs that share a group number, and carries materials along them. A run
 * loads one pack at the source of each leg that passes its check, then moves all packs on base by
 * base until their route or the railway distance ends. The group number is also the index of the
 * route's name, so legs and names have to change together. New legs are collected in the working
 * state and get their group only when the route is registered.
 */
#include "orders/logistics/regular_transports.h"

#include <algorithm>
#include <map>
#include <utility>

#include "data/world/base.h"
#include "data/world/sinario_header.h"
#include "data/world/train.h"
#include "data/world/transport.h"
#include "doc/campaign.h"
#include "doc/kavrel_doc.h"
#include "doc/railways.h"
#include "doc/work/transport_work.h"
#include "platform/trace_lines.h"

namespace {

bool IsUsable(const CBase* pBase) { return pBase && pBase->IsOwn(); }

// What the base still lacks of the stock that is to stay there.
CMaterial GetShortfall(const CBase& base, bool bCountReady) {
  // With a keep level of 100, 30 moved and 50 not moved, the shortfall is 70, or 20 if the ready
  // stock counts too.
  CMaterial shortfall = base.m_KeepMaterial;
  shortfall.ResolveNoLimit();
  shortfall.SubtractFloor(base.m_StockMoved);
  if (bCountReady) shortfall.SubtractFloor(base.m_StockNotMoved);
  return shortfall;
}

// Only what the base can spare is loaded: with 80 ready and a shortfall of 70, no more than 10
// leave, whatever the leg orders. The load is taken off the ready stock at once, so a later leg
// from the same base finds only the rest.
void Load(const CTransport& leg, CMaterialPackArray& packs) {
  CBase& source = *leg.m_pSource;
  CMaterial available = source.m_StockNotMoved;
  available.SubtractFloor(GetShortfall(source, false));

  CMaterialPack& pack = packs.AddNew();
  pack.m_aAmounts = available.GetLimited(leg).m_aAmounts;
  for (int& n : pack.m_aAmounts) n = std::max(n, 0);  // a file can hold an order that would pull goods back
  pack.m_nTag = leg.m_nGroup;
  pack.m_pDestination = leg.m_pDestination;
  source.m_StockNotMoved.SubtractFloor(pack);
  Trace<kTransportPack>(source, pack);
}

// Leaves what the base is short of, and goes on.
void PassThrough(CMaterialPack& pack, CBase* pNext) {
  // A pack of 50 at a base that lacks 20 leaves 20 and goes on with 30. What is left counts as
  // moved stock, which lowers the shortfall for the next pack.
  CBase& base = *pack.m_pDestination;
  const CMaterial shortfall = GetShortfall(base, true);
  for (int i = 0; i < kMaterialCount; ++i) {
    const int nLeft = std::min(pack.GetAmount(i), shortfall.GetAmount(i));
    pack.SetAmount(i, pack.GetAmount(i) - nLeft);
    base.m_StockMoved.AddAmount(i, nLeft);
  }
  pack.m_pDestination = pNext;
}

}  // namespace

CTransportArray& GetRegularTransportArray(CKavrelDoc& doc) { return doc.Campaign().m_aRegularTransports; }
CStringArrayPlus& GetRegularTransportNames(CKavrelDoc& doc) { return doc.Campaign().m_aTransportNames; }

// Null means that the leg can run. The bases are tested first, so the search for a railway section
// gets no null base.
CRefusal CheckRegularTransport(CKavrelDoc& doc, const CTransport& leg) {
  if (!IsUsable(leg.m_pSource) || !IsUsable(leg.m_pDestination)) return "非日本軍根拠地";
  return doc.GetTrainArray().FindSection(leg.m_pSource, leg.m_pDestination) < 0 ? "鉄道無し" : nullptr;
}

void RunRegularTransports(CKavrelDoc& doc) {
  Trace<kTransports>();
  const CTransportArray& legs = GetRegularTransportArray(doc);
  const int nDistance = doc.GetSinarioHeader().GetRailwayMoveDistance();

  CMaterialPackArray packs;
  std::map<std::pair<int, CBase*>, CBase*> onward;  // where each route leads from a base
  // All legs load before any pack travels on, so goods on their way are not loaded a second time.
  for (const CTransport* pLeg : legs) {
    if (CheckRegularTransport(doc, *pLeg)) continue;
    Load(*pLeg, packs);
    // If a route has two legs from the same base, packs passing through follow the first one; the
    // second still loads its own.
    onward.try_emplace({pLeg->m_nGroup, pLeg->m_pSource}, pLeg->m_pDestination);
  }

  // Counting starts at 1 because loading already sets a pack to the end of its first leg. With a
  // distance of 3 a pack passes at most two bases, which also ends the journey on a circular
  // route.
  for (int nPass = 1; nPass < nDistance; ++nPass)
    for (int i = 0; i < packs.GetSize();) {
      CMaterialPack& pack = *packs[i];
      const auto it = onward.find({pack.m_nTag, pack.m_pDestination});
      if (it != onward.end()) {
        PassThrough(pack, it->second);
        ++i;
      } else {
        pack.Deliver();
        // The next pack slides into this index, so i stays as it is.
        packs.RemoveAt(i);
      }
    }
  for (CMaterialPack* pPack : packs) pPack->Deliver();
}

void PlotRegularTransportLegs(CKavrelDoc& doc, CBase& source, CBase& destination, const CMaterial& order) {
  const std::vector<CBase*> aWay = FindRailWay(doc, source, destination);
  // A way over three bases gives two legs, each with the whole order; a way with fewer than two
  // bases gives none.
  for (size_t i = 1; i < aWay.size(); ++i) {
    CTransport& leg = doc.Work().m_pTransport->m_aPlottedLegs.AddNew();
    leg.SetLoad(order);
    leg.m_pSource = aWay[i - 1];
    leg.m_pDestination = aWay[i];
  }
}

void AddRegularTransport(CKavrelDoc& doc, const std::string& strName) {
  CStringArrayPlus& names = GetRegularTransportNames(doc);
  CTransportArray& plotted = doc.Work().m_pTransport->m_aPlottedLegs;
  // The size before the name is added is the new name's index: with four names the legs get group
  // 4. Adding the name first would shift them by one.
  plotted.SetGroupAll(names.GetSize());
  GetRegularTransportArray(doc).MoveAllFrom(plotted);
  names.Add(strName);
}

void RemoveRegularTransport(CKavrelDoc& doc, int nRoute) {
  GetRegularTransportArray(doc).RemoveGroup(nRoute);
  GetRegularTransportNames(doc).RemoveAt(nRoute);
}

bool CanRemoveTransportLeg(CKavrelDoc& doc, int nRoute, int nLeg) {
  CTransportArray legs;
  GetRegularTransportArray(doc).GetGroup(nRoute, legs);
  return !legs.IsEmpty() && (nLeg == 0 || nLeg == legs.GetSize() - 1);
}

void RemoveTransportLeg(CKavrelDoc& doc, int nRoute, int nLeg) {
  CTransportArray& legs = GetRegularTransportArray(doc);
  legs.Remove(legs.FindNthOfGroup(nRoute, nLeg));
  if (!legs.FindNthOfGroup(nRoute, 0)) RemoveRegularTransport(doc, nRoute);
}

#include "orders/fleet/destination.h"

#include "data/forces/force.h"
#include "data/forces/ship_array.h"
#include "data/world/base.h"
#include "data/world/off_map_places.h"
#include "doc/kavrel_doc.h"
#include "doc/map_data.h"
#include "doc/ports.h"
#include "doc/work/plot_work.h"
#include "doc/work/voyage_work.h"

namespace {

CRefusal CheckPort(CKavrelDoc& doc, const CBase& base, const CShipArray& ships) {
  if (base.m_nPortSize == 0) return "港湾無し";
  if (!base.IsOwn()) return "非日本軍根拠地";
  return HasAnchorage(doc, base, ships) ? nullptr : "泊地不足";
}

// A route that the computer player follows may lead beyond the edge of the map.
void AddOffMapBases(CKavrelDoc& doc, CPoint end, CBaseArray& bases) {
  const auto add = [&](int i) {
    if (CBase* p = doc.GetOffMapBase(i)) bases.Add(p);
  };
  add(kLaunchPoint);
  if (end.x == kMapSize.cx - 1) {
    add(kUsWestPort);
  } else if (end.x == 0) {
    add(kBritishPort);
  } else if (end.y == kMapSize.cy - 1) {
    add(kUsWestPort);
    add(kBritishPort);
  }
}

}  // namespace

CBaseArray GetPlotDestinations(CKavrelDoc& doc, CPoint end) {
  const EPlotKind nKind = doc.Work().m_pPlot->m_nPlotKind;
  if (nKind == kPlotOperation) return doc.GetBaseArray().GetOwnBasesNear(end);
  CBaseArray bases = doc.GetBaseArray().GetBasesNear(end);
  if (nKind == kPlotRuteEdit) AddOffMapBases(doc, end, bases);
  return bases;
}

// Along a route the fleet may take many turns: who holds the port then, and who lies there, isn't known yet.
CRefusal CheckPlotDestination(CKavrelDoc& doc, const CBase& base) {
  if (doc.Work().m_pPlot->m_nPlotKind == kPlotOperation)
    return CheckPort(doc, base, doc.Work().m_pVoyage->m_aVoyageShips);
  return base.m_nPortSize == kNoPort ? "港湾無し" : nullptr;
}

CRefusal CheckPlotIntoPort(CKavrelDoc& doc) {
  const CPlotWork& plot = *doc.Work().m_pPlot;
  const CBaseArray& bases = doc.GetBaseArray();
  const CPoint at = plot.m_ptLastPlotted;
  if (plot.m_refusal) return plot.m_refusal;
  // The edges of the map lead to the ports beyond it.
  const bool bAtEdge = at.x == 0 || at.x == kMapSize.cx - 1 || at.y == kMapSize.cy - 1;
  if (plot.m_nPlotKind == kPlotRuteEdit && (bAtEdge || !doc.GetOffMapBaseArray().GetBasesNear(at).IsEmpty()))
    return nullptr;
  const CBaseArray ports = plot.m_nPlotKind == kPlotOperation ? bases.GetOwnBasesNear(at) : bases.GetBasesNear(at);
  return ports.IsEmpty() ? "入港可能根拠地無し" : nullptr;
}

CBaseArray GetPortsToEnter(CKavrelDoc& doc, const CForce& force) {
  return doc.GetBaseArray().GetBasesNear(force.m_ptPos);
}

CRefusal CheckPortToEnter(CKavrelDoc& doc, const CBase& base, const CForce& force) {
  return CheckPort(doc, base, force.GetShips());
}

#include "orders/fleet/plot_leg.h"

#include <algorithm>
#include <climits>
#include <set>

#include "data/world/base.h"
#include "doc/frame_link.h"
#include "doc/kavrel_doc.h"
#include "doc/land_and_sea.h"
#include "doc/work/plot_work.h"

namespace {

// Who clicks on a harbour sends the fleet to the water off it. So does who misses it a little and hits water that lies
// behind land.
CPoint SnapToWater(CKavrelDoc& doc, CPoint from, CPoint at) {
  if (!IsLand(doc, at) && (!from.IsSet() || IsLineFreeOfLand(doc, from, at))) return at;
  const CBase* pPort = nullptr;
  for (const CBase* p : doc.GetBaseArray().GetBasesNear(at))
    if (p->m_nPortSize != kNoPort && p->m_ptPortOutside.IsSet() &&
        (!pPort || PointDistance(p->m_ptPos, at) < PointDistance(pPort->m_ptPos, at)))
      pPort = p;
  return pPort ? pPort->m_ptPortOutside : at;
}

bool IsHarbour(CKavrelDoc& doc, CPoint at) {
  const CBaseArray& bases = doc.GetBaseArray();
  return std::any_of(bases.begin(), bases.end(), [&](const CBase* p) {
    return p->m_nPortSize != kNoPort && (p->m_ptPortOutside == at || p->m_ptPos == at);
  });
}

// Where a ship on its way between the harbour and the other place turns, seen from the harbour. Empty: the pilots, who
// know only its surroundings, don't help.
std::vector<CPoint> FindBends(CKavrelDoc& doc, CPoint harbour, CPoint place, bool bOutward) {
  constexpr int kPilotage = 12;
  if (!bOutward && IsLand(doc, harbour)) return {};
  const CRect waters = CRect::At(harbour.x - kPilotage, harbour.y - kPilotage, 2 * kPilotage + 1, 2 * kPilotage + 1);
  const auto isFree = [&](CPoint inner, CPoint outer) {
    return bOutward ? IsLineFreeOfLand(doc, inner, outer) : IsLineFreeOfLand(doc, outer, inner);
  };
  // All water that can be reached from the harbour, the nearest first.
  struct CCell {
    CPoint at;
    size_t nInner;  // the one before it
    int nSteps;
  };
  std::vector<CCell> aCells{{harbour, 0, 0}};
  std::set<CPoint> reached{harbour};
  for (size_t i = 0; i < aCells.size(); ++i)
    for (const CPoint step : {CPoint{0, -1}, {1, 0}, {0, 1}, {-1, 0}, {1, -1}, {1, 1}, {-1, 1}, {-1, -1}})
      if (const CPoint at = aCells[i].at + step; waters.Contains(at) && !IsLand(doc, at) && reached.insert(at).second)
        aCells.push_back({at, i, aCells[i].nSteps + 1});

  // Where the open sea begins.
  size_t nLast = 0;
  int nShortest = INT_MAX;
  for (size_t i = 1; i < aCells.size(); ++i)
    if (const int nLength = aCells[i].nSteps + PointDistance(aCells[i].at, place);
        nLength < nShortest && isFree(aCells[i].at, place)) {
      nShortest = nLength;
      nLast = i;
    }
  if (nLast == 0) return {};

  // From the harbour always as far as the eye reaches.
  std::vector<CPoint> aWay{place};
  for (size_t i = nLast; i > 0; i = aCells[i].nInner) aWay.push_back(aCells[i].at);
  std::vector<CPoint> aBends;
  for (CPoint at = harbour; at != place; aBends.push_back(at))
    at = *std::ranges::find_if(aWay, [&](CPoint outer) { return isFree(at, outer); });
  aBends.pop_back();
  return aBends;
}

}  // namespace

std::vector<CPoint> GetPlotLeg(CKavrelDoc& doc, CPoint from, CPoint place) {
  const CPoint to = SnapToWater(doc, from, place);
  if (!from.IsSet()) return {to};
  std::vector<CPoint> aLeg;
  if (!IsLineFreeOfLand(doc, from, to)) {
    if (IsHarbour(doc, to)) aLeg = FindBends(doc, to, from, false);
    std::ranges::reverse(aLeg);
    if (aLeg.empty() && IsHarbour(doc, from)) aLeg = FindBends(doc, from, to, true);
  }
  aLeg.insert(aLeg.begin(), from);
  aLeg.push_back(to);
  return aLeg;
}

void AddPlotLeg(CPlotWork& work, const std::vector<CPoint>& aLeg) {
  work.m_aClicks.push_back(work.m_PlottedRute.m_aPoints.size());
  for (size_t i = work.m_ptLastPlotted.IsSet(); i < aLeg.size(); ++i) work.m_PlottedRute.AddPoint(aLeg[i]);
  work.m_ptLastPlotted = work.m_ptPlotCursor = aLeg.back();
}

namespace {

bool CrossesLand(CKavrelDoc& doc, const std::vector<CPoint>& aLeg) {
  return aLeg.size() == 2 && !IsLineFreeOfLand(doc, aLeg[0], aLeg[1]);  // it bends only where that helps
}

CRefusal CheckVoyageLeg(CKavrelDoc& doc, const std::vector<CPoint>& aLeg) {
  if (CrossesLand(doc, aLeg)) return "陸地通過";
  const int nRange = doc.Work().m_pPlot->m_nPlotRange;
  CRute leg;
  for (const CPoint pt : aLeg) leg.AddPoint(pt);
  return nRange != kNoRange && leg.GetLengthKm() > nRange ? "航続範囲外" : nullptr;
}

// What is left of the force's movement and fuel after the route so far.
void RecalcPlotRanges(CKavrelDoc& doc) {
  CPlotWork& work = *doc.Work().m_pPlot;
  const int nLength = work.m_PlottedRute.GetLengthKm();
  if (work.m_nPlotRange != kNoRange) work.m_nPlotRange = work.m_nFullPlotRange - nLength;
  if (work.m_nPlotFuelRange != kNoRange) work.m_nPlotFuelRange = work.m_nFullPlotFuelRange - nLength;
}

}  // namespace

bool PlotVoyageLeg(CKavrelDoc& doc, CPoint place) {
  CPlotWork& work = *doc.Work().m_pPlot;
  const std::vector<CPoint> aLeg = GetPlotLeg(doc, work.m_ptLastPlotted, place);
  if (aLeg.back() == work.m_ptLastPlotted) return false;
  work.m_refusal = CheckVoyageLeg(doc, aLeg);
  AddPlotLeg(work, aLeg);
  RecalcPlotRanges(doc);
  return true;
}

bool PlotSavedLeg(CKavrelDoc& doc, CPoint place) {
  CPlotWork& work = *doc.Work().m_pPlot;
  const std::vector<CPoint> aLeg = GetPlotLeg(doc, work.m_ptLastPlotted, place);
  if (CrossesLand(doc, aLeg)) return false;
  AddPlotLeg(work, aLeg);
  return true;
}

CRefusal CheckPlotOn(CKavrelDoc& doc) {
  const CPlotWork& plot = *doc.Work().m_pPlot;
  if (plot.m_refusal || plot.m_nPlotKind == kPlotRuteEdit) return plot.m_refusal;
  return plot.CanGoOn() ? nullptr : "残航続無し";
}

void UndoPlotPoint(CKavrelDoc& doc) {
  CPlotWork& work = *doc.Work().m_pPlot;
  CRute& rute = work.m_PlottedRute;
  const bool bEditing = work.m_nPlotKind == kPlotRuteEdit;
  if (rute.GetPointCount() < (bEditing ? 1 : 2)) return;  // a voyage keeps its start
  int nLeft = rute.GetPointCount() - 1;
  if (!work.m_aClicks.empty()) {
    nLeft = std::min(nLeft, static_cast<int>(work.m_aClicks.back()));
    work.m_aClicks.pop_back();
  }
  while (rute.GetPointCount() > nLeft) rute.RemovePoint(rute.GetPointCount() - 1);
  work.m_ptLastPlotted = rute.m_aPoints.empty() ? kUnsetPoint : rute.m_aPoints.back();
  if (!bEditing) RecalcPlotRanges(doc);
  RedrawMap();
}

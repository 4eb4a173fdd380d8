#include "orders/fleet/voyage_choice.h"

#include <algorithm>
#include <utility>

#include "data/forces/force.h"
#include "data/forces/ship_array.h"
#include "data/world/base.h"
#include "data/world/rute.h"
#include "doc/kavrel_doc.h"
#include "doc/work/voyage_work.h"
#include "orders/fleet/organize.h"
#include "orders/fleet/plot_leg.h"
#include "orders/fleet/sea_supply.h"
#include "ui/question.h"

namespace {

// Resetting m_pNewForce destroys a new force that is still there, so one that is to sail must have
// been moved out before.
void ForgetChoice(CKavrelDoc& doc) {
  CVoyageWork& voyage = *doc.Work().m_pVoyage;
  voyage.m_pCurrentForce = nullptr;
  voyage.m_pVoyageSource = nullptr;
  voyage.m_aVoyageShips.RemoveAll();
  voyage.m_pChosenRute = nullptr;
  voyage.m_pNewForce.reset();
}

// From now on it is one of the document's.
CForce* TakeForceToSail(CKavrelDoc& doc) {
  CVoyageWork& voyage = *doc.Work().m_pVoyage;
  // Fetched before FormForce takes over the ownership and before ForgetChoice clears
  // m_pCurrentForce.
  CForce* pForce = GetForceToSail(doc);
  if (pForce && IsNewForceToSail(doc)) FormForce(doc, std::move(voyage.m_pNewForce), voyage.m_aVoyageShips);
  ForgetChoice(doc);
  return pForce;
}

// pSaved is null for a way that isn't saved, and AskToLeaveRoute tests for that before it reads
// the name.
void SetVoyage(CForce& force, EVoyageMode mode, const CRute& way, CRute* pSaved) {
  force.SetRute(way);
  force.m_pRute = pSaved;
  force.m_nVoyageMode = mode;
  force.m_pDestination = way.m_pEnd.Get();
}

CRute& SaveRute(CKavrelDoc& doc, const CRute& way) {
  CRute& rute = doc.AddRute();
  rute = way;
  rute.m_strName = way.GetEndsText();
  return rute;
}

int GetTurnRange(const CForce& force, const CShipArray& ships) {
  return GetStepsInTurn(force.GetMoveRating(ships)) * kKmPerStep;
}

// The command window shows a force. Where none sails, this one tells what is plotted.
void BeginPlotWithoutForce(CKavrelDoc& doc, const char* pszName) {
  // The plot owns this force, so callers must reset the plot before this call; resetting it
  // afterwards would destroy the force.
  std::unique_ptr<CForce>& pForce = doc.Work().m_pPlot->m_pRoutePlotForce;
  pForce = std::make_unique<CForce>();
  pForce->m_strName = pszName;
  doc.Work().m_pVoyage->m_pCurrentForce = pForce.get();
}

}  // namespace

bool AskToLeaveRoute(const CForce& force) {
  const std::string strRoute = force.m_nVoyageMode == kVoyagePlotted ? "経路航海中です。\n経路"
                               : force.m_pRute ? "定期航路「" + force.m_pRute->m_strName + "」を航行中です。\n航路"
                                               : "定期航路を航行中です。\n航路";
  return AskYesNo("現在" + strRoute + "移動を解除しますか？", 2) == 1;
}

void BeginVoyageChoice(CKavrelDoc& doc, CForce& force) {
  CVoyageWork& voyage = *doc.Work().m_pVoyage;
  voyage.m_pCurrentForce = &force;
  voyage.m_pVoyageSource = force.m_pLink.Get();
  voyage.m_aVoyageShips = force.GetShips();
}

void BeginVoyageChoice(CKavrelDoc& doc, std::unique_ptr<CForce> pNewForce, const CShipArray& ships) {
  CVoyageWork& voyage = *doc.Work().m_pVoyage;
  // Runs while pNewForce still owns the force. The ships it takes from the force are then replaced
  // by those chosen for it.
  BeginVoyageChoice(doc, *pNewForce);
  voyage.m_aVoyageShips = ships;
  voyage.m_pNewForce = std::move(pNewForce);
}

void CancelVoyageChoice(CKavrelDoc& doc) {
  // The orders for supply are withdrawn first, since ForgetChoice drops the pointer to the force.
  if (CForce* pForce = doc.Work().m_pVoyage->m_pCurrentForce)
    pForce->m_bSeaSupplyOrdered = pForce->m_bSeaSupplyNow = false;
  ForgetChoice(doc);
}

CForce* GetForceToSail(CKavrelDoc& doc) {
  const CVoyageWork& voyage = *doc.Work().m_pVoyage;
  return voyage.m_aVoyageShips.IsEmpty() ? nullptr : voyage.m_pCurrentForce.Get();
}

bool IsNewForceToSail(CKavrelDoc& doc) { return doc.Work().m_pVoyage->m_pNewForce != nullptr; }

CBase* GetVoyageStart(CKavrelDoc& doc) {
  CBasePoint* pSource = doc.Work().m_pVoyage->m_pVoyageSource;
  return pSource ? pSource->AsBase() : nullptr;
}

// With the supply at sea that was ordered for the departure.
static int GetFuelRange(CKavrelDoc& doc) {
  CForce* pForce = GetForceToSail(doc);
  // Without supply ordered for now, the ship with the shortest range sets the limit.
  if (!pForce || !pForce->m_bSeaSupplyNow) return doc.Work().m_pVoyage->m_aVoyageShips.GetMinRange();
  CSeaSupply supply(*pForce);
  supply.AutoSupply({});
  return supply.GetShortestRange();
}

// ---- along a saved route

// What the force to sail can still go after that way.
static int GetRangeAfter(CKavrelDoc& doc, const CRute& rute) { return GetFuelRange(doc) - rute.GetLengthKm(); }

bool MayRunDry(CKavrelDoc& doc, const CRute& rute, bool bIntoPort) {
  // With a range of 1000 km and a route of 1000 km, 0 is left: enough to enter port, but at sea
  // kKmPerStep must remain.
  return GetRangeAfter(doc, rute) < (bIntoPort ? 0 : kKmPerStep);
}

bool MayNotReturn(CKavrelDoc& doc, const CRute& rute) {
  // An empty route has no last point, and back() below must not be called on it.
  if (rute.m_aPoints.empty() || !doc.Work().m_pVoyage->m_aVoyageShips.GetShipsCarryingHeavyOil().IsEmpty())
    return false;
  // The division drops the remainder, so the reach is rounded down to whole map units.
  const int nReach = GetRangeAfter(doc, rute) / kKmPerMapUnit;
  return std::ranges::none_of(doc.GetBaseArray(), [&](const CBase* p) {
    return p->IsJapanese() && p->m_nPortSize != kNoPort && PointDistance(rute.m_aPoints.back(), p->m_ptPos) <= nReach;
  });
}

bool EndsOffForeignPort(const CRute& rute) { return rute.m_pEnd && !rute.m_pEnd->IsOwn(); }

CForce* FollowRute(CKavrelDoc& doc, CRute& rute) {
  CForce* pForce = TakeForceToSail(doc);
  if (pForce) SetVoyage(*pForce, kVoyageRute, rute, &rute);
  return pForce;
}

// ---- along points that the player plots

void BeginPlot(CKavrelDoc& doc, EPlotKind kind) {
  const CVoyageWork& voyage = *doc.Work().m_pVoyage;
  CPlotWork& plot = *doc.Work().m_pPlot;
  plot = CPlotWork();
  plot.m_nPlotKind = kind;
  if (kind == kPlotRuteSetting) BeginPlotWithoutForce(doc, "航路設定");
  if (kind == kPlotOperation)
    plot.m_nPlotRange = plot.m_nFullPlotRange = GetTurnRange(*voyage.m_pCurrentForce, voyage.m_aVoyageShips);
  if (kind == kPlotOperation || kind == kPlotPath)
    plot.m_nPlotFuelRange = plot.m_nFullPlotFuelRange = GetFuelRange(doc);
  const CBasePoint* pStart = voyage.m_pVoyageSource ? voyage.m_pVoyageSource.Get() : voyage.m_pCurrentForce.Get();
  plot.m_ptLastPlotted = pStart->m_ptPos;
  plot.m_PlottedRute.AddPoint(pStart->m_ptPos);
  plot.m_bPlotting = true;
}

void CancelPlot(CKavrelDoc& doc) { *doc.Work().m_pPlot = CPlotWork(); }

CForce* EndPlot(CKavrelDoc& doc, CBase* pPort) {
  // Indexed by the plot kind, so the kinds that can have a force must keep this order. For the
  // others pForce is null and the table isn't read.
  constexpr EVoyageMode kModes[] = {kVoyageOperation, kVoyageRute, kVoyagePlotted};
  const CPlotWork plot = std::exchange(*doc.Work().m_pPlot, CPlotWork());
  CRute way = plot.m_PlottedRute;
  way.m_pEnd = pPort;
  if (plot.m_nPlotKind == kPlotRuteEdit) {
    if (CRute* pRute = plot.m_pEditedRute) {
      pRute->CopyPoints(way);
      pRute->m_pEnd = pPort;
    }
    ForgetChoice(doc);
    return nullptr;
  }
  // Must come before TakeForceToSail, whose ForgetChoice clears the port.
  way.m_pStart = GetVoyageStart(doc);
  CForce* pForce = TakeForceToSail(doc);
  CRute* pSaved = nullptr;
  // Route setting saves the way without a force. A new route for a voyage is saved only if its
  // force still exists.
  if (plot.m_nPlotKind == kPlotRuteSetting || (plot.m_nPlotKind == kPlotNewRute && pForce))
    pSaved = &SaveRute(doc, way);
  if (pForce) SetVoyage(*pForce, kModes[plot.m_nPlotKind], way, pSaved);
  return pForce;
}

void KeepPlotPoint(CKavrelDoc& doc) { doc.Work().m_pPlot->m_bPlotClickLocked = false; }

void RefusePlotPoint(CKavrelDoc& doc) {
  // Takes the point back only while its question is open, so closing the window after an answer
  // changes nothing.
  if (std::exchange(doc.Work().m_pPlot->m_bPlotClickLocked, false)) UndoPlotPoint(doc);
}

void TakeBackPlotPoint(CKavrelDoc& doc) {
  doc.Work().m_pPlot->m_bPlotClickLocked = false;
  UndoPlotPoint(doc);
}

// ---- routes without a force

void BeginRuteSetting(CKavrelDoc& doc, CBase& start) {
  ForgetChoice(doc);
  doc.Work().m_pVoyage->m_pVoyageSource = &start;
}

void BeginRuteEdit(CKavrelDoc& doc, CRute& rute) {
  ForgetChoice(doc);
  CPlotWork& plot = *doc.Work().m_pPlot;
  plot = CPlotWork();
  plot.m_nPlotKind = kPlotRuteEdit;
  // Only a pointer is kept: EndPlot copies the new points into the route, so cancelling leaves the
  // old ones.
  plot.m_pEditedRute = &rute;
  BeginPlotWithoutForce(doc, "思考用航路ﾌﾟﾛｯﾄ");
  // A start off the map gives no first point, and the plot begins empty.
  if (rute.m_pStart && !rute.m_pStart->m_bOffMap) {
    plot.m_ptLastPlotted = rute.m_pStart->m_ptPortOutside;
    plot.m_PlottedRute.AddPoint(plot.m_ptLastPlotted);
  }
  plot.m_bPlotting = true;
}

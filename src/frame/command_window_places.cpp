/*
 * Finds out which place the command window waits for, and which buttons a unit gets meanwhile.
 * GetCommandMode reads the work state of the document and turns it into one mode; GetPlaceButtons
 * looks up that mode, together with the kind of unit, in constant tables. Each order there names a
 * step and, where needed, a check that gets the site and answers with null or the reason for a
 * refusal. Both functions just read the work state, so whoever starts or ends a pick has to set
 * and clear its fields.
 */
#include "frame/command_window_tables.h"

#include <array>

#include "combat/land/retreat_order.h"
#include "data/forces/air_force.h"
#include "doc/work/air_mission_work.h"
#include "doc/work/land_operation_work.h"
#include "doc/work/map_display_work.h"
#include "doc/work/plot_work.h"
#include "doc/work/scale_work.h"
#include "doc/work/transport_work.h"
#include "orders/air/flight_targets.h"
#include "orders/fleet/destination.h"
#include "orders/fleet/plot_leg.h"
#include "orders/overland_reach.h"

// ---- what waits for a place

static ECommandMode GetAirPickMode(const CAirMissionWork& work) {
  if (work.m_bPickingLanding) return kPickAutoTransfer;  // target and landing place are one
  // Without an air unit the switch gets kAirMissionCount and ends in the default, so the cases may
  // use m_pAirUnit unchecked.
  switch (work.m_pAirUnit ? work.m_pAirUnit->m_nMission : kAirMissionCount) {
    case kTransfer:
    case kAutoTransfer:
      return kPickTransfer;
    case kReconFlight:
      return kPickRecon;
    case kBombingLow:
    case kBombingHigh:
    case kBombingNight:
      return kPickBombing;
    case kPassingLow:
    case kPassingHigh:
    case kPassingNight:
      // These missions need two picks. As long as no target is set the player picks it; once it
      // is, the same mission waits for the landing place.
      return work.m_pAirUnit->m_pTarget ? kPickLanding : kPickBombing;
    case kAirborneLanding:
      return kPickAirborne;
    default:
      return kGiveOrders;
  }
}

// The first state that applies wins, so the order of the tests is the precedence when several are
// set at once.
ECommandMode GetCommandMode(CKavrelDoc& doc) {
  // Indexed by m_nScaleMode, which must lie between 0 and 5. Mode 0 waits for nothing, and modes 2
  // and 3 both wait for an end point.
  constexpr ECommandMode kScaleModes[] = {kGiveOrders,   kPickScaleStart,  kPickScaleEnd,
                                          kPickScaleEnd, kPickRingsCentre, kPickCircleCentre};
  const CWorkState& work = doc.Work();
  const CAirMissionWork& air = *work.m_pAirMission;
  const CTransportWork& transport = *work.m_pTransport;
  if (work.m_pLandOperation->m_pLostBase) return kPickRefuge;
  // The first leg point tells the two picks apart: while it is unset the first is due, afterwards
  // the second.
  if (air.m_pFleetTargetPick) return air.m_aLegPoints[0] ? kPickSecondLeg : kPickFirstLeg;
  if (air.m_pBaseTargetPick) return kPickTarget;
  if (air.m_bPickingTarget) return GetAirPickMode(air);
  if (transport.m_pRailTransportSource) return kPickRailTransport;
  if (transport.m_pTransportStartBase) return kPickTransportLeg;
  if (work.m_pMapDisplay->m_pShownArmyRute) return kPickArmyRoute;
  if (transport.m_pArmyMoveSource) return kPickArmyMove;
  if (transport.m_pRailMoveSource) return kPickRailMove;
  if (work.m_pPlot->m_bPlotting) return kPlotRoute;
  // Last of all, so a scale gets the click when nothing above waits for one.
  return kScaleModes[work.m_pScale->m_nScaleMode];
}

namespace {

// Null lets the order through; a text refuses it and is the reason.
CRefusal CheckIsBase(const CBasePoint& unit) { return unit.IsBase() ? nullptr : "非根拠地"; }

// Of the air unit that waits for its target, or for a place to land.
template <CRefusal (*kRule)(CKavrelDoc&, const CAirForce&, const CBasePoint&)>
CRefusal OfFlight(const COrderSite& site) {
  // Rules in the tables take just a site. This wrapper adds the waiting air unit, while site.unit
  // is the place offered to it. The rule takes the air unit by reference, so it isn't called when
  // there is none.
  const CAirForce* pUnit = site.doc.Work().m_pAirMission->m_pAirUnit.get();
  return pUnit ? kRule(site.doc, *pUnit, site.unit) : kNoReason;
}

// ---- of a route that is being plotted

CRefusal CheckPlot(const COrderSite& site) { return site.doc.Work().m_pPlot->m_refusal; }
// The only point goes when the player closes the window. What counts is his clicks: one may have added bends, too.
CRefusal CheckTakeBack(const COrderSite& site) {
  const CPlotWork& plot = *site.doc.Work().m_pPlot;
  // With one click the order is refused, with two it is allowed. Editing a rute is exempt from the
  // count.
  return plot.m_nPlotKind != kPlotRuteEdit && plot.m_aClicks.size() < 2 ? "針路未設定" : nullptr;
}

// The data of the unit, and its choice as the place that is waited for.
struct CPickButtons {
  ECommandMode mode;
  ECommandSheet sheet;
  std::array<COrder, 2> orders;
  // A row that names no kind fits each unit; a named kind limits it to that one.
  EUnitKind kind = kAnyUnit;
};
// Searched from the top, and the first row that fits is taken. A transfer has three rows because
// the step differs for a base, a fleet and a squadron. Rules checks the clicked unit itself,
// OfFlight checks it against the waiting air unit.
constexpr CPickButtons kPickButtons[] = {
    {kPickScaleStart, kPointButtons, {kData, {kStepScaleStart}}},
    {kPickScaleEnd, kPointButtons, {kData, {kStepScaleEnd}}},
    {kPickRingsCentre, kPointButtons, {kData, {kStepScaleCentre}}},
    {kPickCircleCentre, kPointButtons, {kData, {kStepScaleCentre}}},
    {kPickTransportLeg, kDestinationButtons, {kData, {kStepTransportLegTarget, {}, Rules<CheckTransportLeg>}}},
    {kPickRailMove, kDestinationButtons, {kData, {kStepRailMoveTarget, {}, Rules<CheckRailMove>}}},
    {kPickArmyMove, kDestinationButtons, {kData, {kStepArmyMoveTarget, {}, Rules<CheckArmyMove>}}},
    {kPickRailTransport, kDestinationButtons, {kData, {kStepRailTransportTarget, {}, Rules<CheckRailTransport>}}},
    {kPickTransfer, kTransferButtons, {kData, {kStepFlyToBase, {}, OfFlight<CheckTransfer>}}, kABase},
    {kPickTransfer, kTransferButtons, {kData, {kStepFlyToFleet, {}, OfFlight<CheckTransfer>}}, kAFleet},
    {kPickTransfer, kTransferButtons, {kData, {kStepFlyToSquadron, {}, OfFlight<CheckTransfer>}}, kASquadron},
    {kPickAutoTransfer, kDestinationButtons, {kData, {kStepAutoTransferTarget, {}, OfFlight<CheckAutoTransfer>}}},
    {kPickRecon, kTargetButtons, {kData, {kStepReconTarget, {}, OfFlight<CheckReconTarget>}}},
    {kPickBombing, kTargetButtons, {kData, {kStepBombingTarget, {}, OfFlight<CheckBombingTarget>}}},
    {kPickLanding, kLandingPlaceButtons, {kData, {kStepLandingPlace, {}, OfFlight<CheckLandingPlace>}}},
    {kPickAirborne, kTargetButtons, {kData, {kStepAirborneTarget, {}, OfFlight<CheckDropTarget>}}},
    {kPickTarget, kPointButtons, {kData, {kStepTargetPicked}}},
    {kPickFirstLeg, kPointButtons, {kData, {kStepFirstLegPicked}}},
    {kPickSecondLeg, kPointButtons, {kData, {kStepSecondLegPicked}}},
    {kPickArmyRoute, kPointButtons, {kData, {kStepArmyRouteBase, {}, Rules<CheckIsBase>}}},
    {kPickRefuge, kPointButtons, {kData, {kStepRefugePicked, {}, Rules<CheckRefuge>}}},
};

// Serves operation and path plots alike; they differ in the sheet of buttons.
constexpr COrder kPlotWay[] = {{kStepPlotOn, {}, Rules<CheckPlotOn>},
                               {kStepEndPlotInPort, {}, Rules<CheckPlotIntoPort>},
                               {kStepEndPlotAtSea, {}, CheckPlot},
                               {kStepTakeBackPoint, {}, CheckTakeBack},
                               {kStepCancelPlot}};
// Has no order to end at sea, so such a plot is finished in a port or cancelled.
constexpr COrder kPlotRute[] = {{kStepPlotOn, {}, Rules<CheckPlotOn>},
                                {kStepEndPlotInPort, {}, Rules<CheckPlotIntoPort>},
                                {kStepTakeBackPoint, {}, CheckTakeBack},
                                {kStepCancelPlot}};

}  // namespace

// Gives an empty set when nothing fits, for instance for kGiveOrders, which has no row in the
// table.
COrderSet GetPlaceButtons(const COrderSite& site, ECommandMode mode) {
  const CBasePoint& unit = site.unit;
  const EUnitKind kind = GetKind(unit);
  // While a route is plotted the buttons depend on the kind of plot, not on the unit.
  if (mode == kPlotRoute) {
    const EPlotKind plot = site.doc.Work().m_pPlot->m_nPlotKind;
    if (plot == kPlotOperation) return {kOperationPlotButtons, kPlotWay};
    return plot == kPlotPath ? COrderSet{kPathPlotButtons, kPlotWay} : COrderSet{kRutePlotButtons, kPlotRute};
  }
  // Markers can't be chosen for a flight. The test relies on the order of ECommandMode: a mode
  // inserted between these two would lose its buttons for markers as well.
  if (unit.IsMarker() && mode >= kPickTransfer && mode <= kPickAirborne) return {};
  for (const CPickButtons& row : kPickButtons)
    if (row.mode == mode && (row.kind == kind || row.kind == kAnyUnit)) return {row.sheet, row.orders};
  return {};
}

// What the command window offers for a unit: its buttons, the lists that some of them open, and why an order is
// refused. An order is a step of the main frame that carries the unit. No window is known here.
#pragma once

#include <span>

#include "data/refusal.h"
#include "data/world/base_point.h"
#include "frame/command_window_layout.h"
#include "ui/steps.h"

class CKavrelDoc;

// What the player has clicked on a unit for: to give it orders, or because something waits for a place on the map.
enum ECommandMode {
  kGiveOrders,
  kPickScaleStart,
  kPickScaleEnd,
  kPickRingsCentre,
  kPickCircleCentre,
  kPlotRoute,
  kPickTransportLeg,
  kPickRailMove,
  kPickArmyMove,
  kPickRailTransport,
  kPickTransfer,
  kPickAutoTransfer,
  kPickRecon,
  kPickBombing,
  kPickLanding,
  kPickAirborne,
  kPickTarget,
  kPickFirstLeg,
  kPickSecondLeg,
  kPickArmyRoute,
  kPickRefuge,
};
ECommandMode GetCommandMode(CKavrelDoc& doc);

struct COrderSite {
  CKavrelDoc& doc;
  CBasePoint& unit;
};

enum EOrderList {
  kNoOrderList,
  kBaseAirOrders,
  kBaseBombingOrders,
  kBasePassingOrders,
  kBasePatrolOrders,
  kBaseTransferOrders,
  kStrategicOrders,
  kOverlandOrders,
  kHarbourOrders,
  kNewForceOrders,
  kNewForceInPortOrders,
  kForceInPortOrders,
  kFleetAtSeaOrders,
  kSquadronAtSeaOrders,
  kSailOrders,
  kFleetAirOrders,
  kFleetBombingOrders,
  kFleetPassingOrders,
  kFleetPatrolOrders,
  kSquadronAirOrders,
  kSquadronBombingOrders,
  kSquadronPassingOrders,
  kSquadronPatrolOrders,
  kLandingOrders,
  kOrderListCount
};

inline constexpr int kShowData = -1;       // not a step: opens the data window of the unit
inline constexpr CRefusal kNoReason = "";  // refused, but there is nothing to tell about it

struct COrder {
  int nStep = 0;
  EOrderList list = kNoOrderList;  // what it opens instead of a step
  CRefusal (*pCheck)(const COrderSite& site) = nullptr;
  bool (*pConfirm)(CBasePoint& unit) = nullptr;  // asks the player before it is done. False: it isn't
};

// The orders and the sheet with their faces, in the same order.
struct COrderSet {
  ECommandSheet sheet;
  std::span<const COrder> orders;
};
COrderSet GetCommandButtons(const COrderSite& site, ECommandMode mode);  // none: nothing can be ordered
COrderSet GetOrderList(EOrderList list);

CRefusal CheckOrder(const COrderSite& site, const COrder& order);  // why it can't be given now

// What the player may read about a fleet or a submarine squadron. What he doesn't know of an enemy shows as dashes.
#pragma once

#include <vector>

#include "data/forces/air_total.h"
#include "data/forces/ship_array.h"
#include "data/forces/ship_total.h"
#include "data/world/carry.h"
#include "doc/sightings.h"
#include "ui/notify_list_box.h"

class CForce;

// A force with its ships, and what these add up to.
struct CForceFacts {
  explicit CForceFacts(const CForce& force);
  CForceFacts(const CForce& force, const CShipArray& ships);  // of a new force, which hasn't got them yet

  const CForce& force;
  CShipArray ships;  // by class
  CShipTotal total;  // by ESummaryShips
  CCarryTotal cargo;
  CAirTotal aircraft;
};

bool HasMovedThisTurn(const CForceFacts& facts);
std::string GetPositionText(const CForce& force, int nDigits);  // the port, or where it is seen at sea
std::string GetVoyageText(const CForce& force);                 // its kind

// The values of the data window, in the order of the tables in force_data_layout.h.
using CForceTexts = std::vector<CListCell>;
CForceTexts GetForceStateTexts(const CForceFacts& facts, EForceKnowledge knowledge);
CForceTexts GetForceShipTexts(const CForceFacts& facts, EForceKnowledge knowledge);
CForceTexts GetForceWeaponTexts(const CForceFacts& facts, EForceKnowledge knowledge);
CForceTexts GetForceSpeedTexts(const CForceFacts& facts, EForceKnowledge knowledge);
CForceTexts GetForceCargoTexts(const CForceFacts& facts, EForceKnowledge knowledge);
CForceTexts GetForcePatrolTexts(const CForceFacts& facts, EForceKnowledge knowledge);
CForceTexts GetForceVoyageTexts(const CForceFacts& facts, EForceKnowledge knowledge);
CForceTexts GetForceAircraftTexts(const CForceFacts& facts, EForceKnowledge knowledge);

// A ship in a list whose columns change with the page. Those of a port and those from which fleets are put together
// show what can take off from it, and end with its place, which the caller adds.
enum EForcePage { kForcePageState, kForcePageEquipment, kForcePageCargo, kForcePageCount };
enum EShipList { kListOfForce, kListOfPort, kListForFleets };
CListRow GetForceShipRow(const CShip& ship, EForcePage page, EForceKnowledge knowledge, EShipList list = kListOfForce);

// "fleetdsp%d.bmp" shows what kind of force it is.
int GetForcePortrait(const CForceFacts& facts);

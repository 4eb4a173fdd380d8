/*
 * Turns a ship into the texts, gauges and signs that describe it. Each public function reads the
 * ship and its class and returns plain lists whose order is their only meaning, so whoever shows
 * them must keep the same order. IsOwnShip decides how much is told: for other ships fuel, range,
 * aircraft and cargo are hidden, while structure, speeds and weapons stay visible.
 */
#include "info/ship_data.h"

#include "data/forces/air_list.h"
#include "data/forces/air_texts.h"
#include "data/forces/force.h"
#include "data/forces/land.h"
#include "data/forces/land_texts.h"
#include "data/forces/naval_weapon.h"
#include "data/forces/ship_array.h"
#include "data/forces/transport_mode.h"
#include "data/world/base.h"
#include "data/world/carry.h"
#include "doc/kavrel_doc.h"
#include "info/class_data.h"
#include "info/force_data.h"
#include "platform/check_flags.h"
#include "platform/text.h"

namespace {

std::string Number(int n) { return Format("%d", n); }

// A ship without an air list or cargo list counts as empty.
int GetAircraftSpace(const CShip& ship) { return ship.m_pAirList ? ship.m_pAirList->GetSpaceUsed() : 0; }
int GetLoad(const CShip& ship) { return ship.m_pCargoList ? ship.m_pCargoList->GetSeaLoad() : 0; }

// Here a class without consumption counts as one that burns a ton.
int GetFuelUse(const CShip& ship) { return std::max(ship.m_pClass->m_nFuelUse, 1); }
// Divides first, so only whole steps count: 1000 tons at 300 a step give 3 steps, not 3.3.
int GetRangeWith(const CShip& ship, int nOil) { return nOil / GetFuelUse(ship) * kKmPerStep; }

std::string FormatPosition(const CShip& ship) {
  const CBasePoint* pPlace = ship.m_pLocation;
  // Only a force gets coordinates; a ship at a base or without a location gets dashes.
  return pPlace && pPlace->IsForce() ? GetPositionText(*pPlace->AsForce(), 4) : "X=----,Y=----";
}

// Now, in full order, and the slowest ship of its fleet.
std::vector<CListCell> GetSpeeds(const CShip& ship) {
  const CClass& type = *ship.m_pClass;
  CShipArray fleet;
  // The fleet stays empty unless the ship is with a force, and format then prints dashes for the
  // fleet's speed.
  if (ship.m_pLocation && ship.m_pLocation->IsForce()) fleet = ActiveDoc().GetShipArray().GetShipsAt(ship.m_pLocation);
  const auto format = [&](int nNow, int nFull, int nFleet) {
    return Format("%2d/%2d:%s", nNow, nFull, fleet.IsEmpty() ? "--" : Format("%2d", nFleet));
  };
  std::vector<CListCell> aSpeeds = {
      format(ship.GetSurfaceSpeed(), type.m_nSurfaceSpeed, fleet.GetMinSurfaceSpeed()),
      format(ship.GetSurfaceMove(), type.GetSurfaceMoveRating(), fleet.GetMinSurfaceMove())};
  // Ships other than submarines get two dashed cells, so that there are four in either case:
  // GetShipFacts reads indices 0 to 3 unchecked.
  if (type.GetShipCategory() != kCategorySubmarine) {
    aSpeeds.insert(aSpeeds.end(), 2, "--/--:--");
  } else {
    aSpeeds.push_back(format(ship.GetSubmergedSpeed(), type.m_nSubmergedSpeed, fleet.GetMinSubmergedSpeed()));
    aSpeeds.push_back(format(ship.GetSubmergedMove(), type.GetUnderwaterMoveRating(), fleet.GetMinSubmergedMove()));
  }
  return aSpeeds;
}

}  // namespace

// With CF_DATA_FREE set, ships of every nation are shown in full.
bool IsOwnShip(const CShip& ship) { return ship.IsJapanese() || CheckFlags[CF_DATA_FREE]; }

std::string FormatHeavyOil(const CShip& ship) {
  const int nFull = ship.m_pClass->m_nHeavyOil;
  // Multiplies before dividing and drops the fraction: 1999 of 4000 tons is 49%. A class without a
  // tank gives 0 instead of a division by zero.
  return Format("%5d/%5dt(%3d%%)", ship.m_nHeavyOil, nFull, nFull ? ship.m_nHeavyOil * 100 / nFull : 0);
}

std::vector<CListCell> GetShipFacts(const CShip& ship) {
  const CClass& type = *ship.m_pClass;
  const CBody* pBody = type.m_pBody;
  const bool bOwn = IsOwnShip(ship);
  const std::vector<CListCell> aSpeeds = GetSpeeds(ship);
  // Hidden values become dashes rather than being left out, so every later cell keeps its
  // position. A missing body gives blank cells for the same reason. Fuel use is the adjusted
  // figure, never below 1, which the ranges are also computed with.
  return {
      LandNationalityNames[ship.m_nNationality],
      DamageLevelNames[ship.GetDamageLevel()],
      ship.m_pLocation ? ship.m_pLocation->GetName() : "",
      FormatPosition(ship),

      type.GetTypeName(),
      type.m_strName,
      pBody ? pBody->m_strName : "",
      pBody ? BodyTypeNames[pBody->m_nType] : "",
      pBody ? BodySizeNames[pBody->GetSizeClass()] : "",
      Number(type.m_nBuildSize),
      Number(type.GetMaxSteps()),
      Number(type.m_nAirfield),

      Number(type.m_nSideArmour),
      Number(type.m_nDeckArmour),
      Number(type.m_nDivingDepth),
      Number(type.m_nNoise),
      aSpeeds[0],
      aSpeeds[1],
      aSpeeds[2],
      aSpeeds[3],
      Number(GetFuelUse(ship)),
      Format("%2d/%2d", ship.m_nMidgetSubmarines, type.m_nMidgetSubmarines),

      Format("%7d/%7d", ship.m_nUpper, type.m_nUpper),
      Format("%7d/%7d", ship.m_nLower, type.GetMaxLowerStructure()),
      bOwn ? FormatHeavyOil(ship) : "-----/-----",
      bOwn ? Format("%5d/%5dkm", GetRangeWith(ship, ship.m_nHeavyOil), GetRangeWith(ship, type.m_nHeavyOil))
           : "-----/-----km",
      bOwn ? Format("%4d/%4dt", ship.m_nLightOil, type.m_nLightOil) : "----/----",

      MarkText(ship.CanOperateAircraft()),
      MarkText(ship.CanCarryAircraft()),
      MarkText(ship.IsActiveMinesweeper()),
      MarkText(type.FindMineLayerSlot() >= 0),
      MarkText(type.m_bCargo && ship.GetDamageLevel() == 0),
      MarkText(ship.GetCargoHeavyOil() != 0),

      MarkText(type.m_bCarrierAircraft),
      MarkText(type.m_bShipSeaplanes),
      MarkText(type.m_bSubmarineAircraft),
      MarkText(type.m_bLandAircraft),
      bOwn ? Format("%4d/%4d", GetAircraftSpace(ship), type.m_nAircraft) : "----/----",
      bOwn ? Number(GetAircraftRoom(type, GetAircraftSpace(ship)) - GetAircraftSpace(ship)) : "----",

      MarkText(type.m_bCargo),
      MarkText(type.m_bFuelCargo),
      MarkText(type.m_bLanding),
      MarkText(type.m_bUnloadAfterMove),
      bOwn ? Format("%5d/%5d", GetLoad(ship), type.m_nCargo) : "-----/-----",
      bOwn ? Format("%5d", type.m_nCargo - GetLoad(ship)) : "-----",
  };
}

std::vector<CListCell> GetShipWeapon(const CShip& ship, int nSlot) {
  const CClass::CWeaponSlot& slot = ship.m_pClass->m_aWeapons[nSlot];
  const bool bEmpty = slot.m_nWeapon == kNoWeapon;
  // An empty slot still looks up its name, power and range under kNoWeapon; only the count is
  // replaced by dashes. nSlot must be a valid index into the class's weapons.
  return {NavalWeaponTable[slot.m_nWeapon].pszName,
          bEmpty ? "--門" : Format("%3d/%3d門", ship.GetEffectiveWeaponCount(nSlot), slot.m_nCount),
          FormatWeaponPower(slot.m_nWeapon), FormatWeaponRange(slot.m_nWeapon)};
}

std::vector<CShipGauge> GetShipGauges(const CShip& ship) {
  const CClass& type = *ship.m_pClass;
  // Each gauge holds the full value first and the present one second, the reverse of the texts in
  // GetShipFacts.
  std::vector<CShipGauge> aGauges = {{type.m_nUpper, ship.m_nUpper}, {type.GetMaxLowerStructure(), ship.m_nLower}};
  if (!IsOwnShip(ship)) {
    // Keeps the two structure gauges and adds four default ones, so the result has six entries
    // whoever owns the ship.
    aGauges.resize(6);
    return aGauges;
  }
  aGauges.push_back({GetRangeWith(ship, type.m_nHeavyOil), GetRangeWith(ship, ship.m_nHeavyOil)});
  aGauges.push_back({type.m_nLightOil, ship.m_nLightOil});
  // The room depends on what is aboard, so the full mark of this gauge can shift with the load,
  // unlike the fixed class values beside it.
  aGauges.push_back({GetAircraftRoom(type, GetAircraftSpace(ship)), GetAircraftSpace(ship)});
  aGauges.push_back({type.m_nCargo, GetLoad(ship)});
  return aGauges;
}

std::vector<int> GetShipSigns(const CShip& ship) {
  // The values leave the function as plain numbers, so the order of the names is part of the
  // result.
  enum { kNotMoved, kMoved, kInDock, kInService, kBeingBuilt, kHasRoom, kCrowded };
  std::vector<int> aSigns;
  const bool bOwn = IsOwnShip(ship);
  if (bOwn) aSigns.push_back(ship.m_bUnderConstruction ? kBeingBuilt : kInService);
  // In dock neither movement nor the state of the flight deck is told, and a ship that isn't own
  // gets no sign at all.
  if (ship.IsInDock()) {
    if (bOwn) aSigns.push_back(kInDock);
    return aSigns;
  }
  if (bOwn && ship.IsNotMoved()) aSigns.push_back(kNotMoved);
  if (bOwn && ship.IsMoved()) aSigns.push_back(kMoved);
  // Not tied to bOwn: the sign for room or crowding is given for other nations' ships too, if the
  // class takes carrier aircraft and an air list exists.
  if (ship.m_pAirList && ship.m_pClass->m_bCarrierAircraft)
    aSigns.push_back(IsInTransportMode(ship) ? kCrowded : kHasRoom);
  return aSigns;
}

std::vector<std::vector<CListCell>> GetShipAircraft(const CShip& ship) {
  // A single row says that the aircraft are unknown; an empty result means that there are none.
  if (!IsOwnShip(ship)) return {{"搭載機不明"}};
  std::vector<std::vector<CListCell>> aRows;
  if (!ship.m_pAirList) return aRows;
  for (const CAirEntry& entry : *ship.m_pAirList) {
    const CAir& air = *entry.m_pType;
    aRows.push_back({air.m_strName, Format("%3d", air.m_nLaunchLevel), AirShortRoleNames[air.m_nRole],
                     AirShortBasingNames[air.m_nBasing], Number(entry.m_nReady), Number(entry.m_nUsed),
                     Number(entry.GetTotal())});
  }
  return aRows;
}

std::vector<std::vector<CListCell>> GetShipCargo(const CShip& ship) {
  // As with the aircraft, unknown cargo gets a row of its own, while no cargo gives no rows.
  if (!IsOwnShip(ship)) return {{"搭載貨物不明"}};
  std::vector<std::vector<CListCell>> aRows;
  if (!ship.m_pCargoList) return aRows;
  for (const CCarryEntry& entry : *ship.m_pCargoList) {
    const CLand* pLand = entry.m_pLand;
    // An entry without a land unit is material, and only then is m_nKind used as an index for its
    // name.
    aRows.push_back({pLand ? pLand->m_strName : MaterialNames[entry.m_nKind],
                     pLand                  ? "陸上兵力"
                     : IsOil(entry.m_nKind) ? "燃料"
                                            : "物資",
                     Format("%5d", entry.m_nQuantity),
                     Format("%5dt", entry.m_nQuantity * (pLand ? pLand->m_nSeaCost : 1))});
  }
  return aRows;
}

/*
 * Builds the context menus for records by handing the shared RecordMenu a name and an action that
 * opens the matching window. The actions hold references, so a record has to outlive the menu made
 * for it.
 */
#include "info/info_windows.h"

#include "data/forces/air.h"
#include "data/forces/chassis.h"
#include "data/forces/engine.h"
#include "data/forces/force.h"
#include "data/forces/land.h"
#include "data/forces/ship.h"

CActionMenu RecordMenu(CBasePoint& point) {
  // A point is either a force or a base, and which of the two is asked only when the action runs.
  return RecordMenu(point.GetName(),
                    [&point] { point.IsForce() ? ShowForceData(*point.AsForce()) : ShowBaseData(*point.AsBase()); });
}
CActionMenu RecordMenu(CShip& ship) {
  return RecordMenu(ship.GetName(), [&ship] { ShowShipData(ship); });
}
CActionMenu RecordMenu(CClass& type) {
  return RecordMenu(type.m_strName, [&type] { ShowClassData(type); });
}
CActionMenu RecordMenu(CAir& air) {
  return RecordMenu(air.m_strName, [&air] { ShowAirData(air); });
}
CActionMenu RecordMenu(CLand& land) {
  return RecordMenu(land.m_strName, [&land] { ShowLandData(land); });
}
CActionMenu RecordMenu(CEngine& engine) {
  return RecordMenu(engine.m_strName, [&engine] { ShowEngineData(engine); });
}
CActionMenu RecordMenu(CChassis& chassis) {
  return RecordMenu(chassis.m_strName, [&chassis] { ShowChassisData(chassis); });
}

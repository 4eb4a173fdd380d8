// What is in service at the start: aircraft can start from where they stand, and Japan can build what it uses.
#include <set>

#include "data/forces/air_array.h"
#include "data/forces/air_list.h"
#include "data/forces/engine.h"
#include "data/forces/ship.h"
#include "data/forces/ship_array.h"
#include "data/forces/ship_class.h"
#include "data/world/base.h"
#include "data/world/base_array.h"
#include "doc/kavrel_doc.h"
#include "platform/text.h"
#include "scenario_compiler/checklist.h"

namespace {

void CheckAircraft(CChecklist& list, const CAirList& aircraft, int nAirfield, const std::string& place) {
  for (const CAirEntry& entry : aircraft) {
    const CAir& air = *entry.m_pType;
    const bool bNeedsField = air.m_nBasing == CAir::kCarrierBased || air.m_nBasing == CAir::kLandBased;
    list.Demand(
        !bNeedsField || air.m_nLaunchLevel <= nAirfield,
        place + Format(": %s need an airfield of %d and have %d", air.m_strName, air.m_nLaunchLevel, nAirfield));
    list.Demand(!air.IsJapanese() || (air.m_nDevelopmentState == CAir::kProducible && air.m_pEngine &&
                                      air.m_pEngine->m_nState == kEngineInProduction),
                place + ": " + air.m_strName + " or its engine is not in production and could not be replaced");
  }
}

}  // namespace

void CheckInService(CChecklist& list) {
  for (const CBaseArray* pBases : {&list.doc.GetBaseArray(), &list.doc.GetOffMapBaseArray()})
    for (const CBase* p : *pBases) {
      const std::string base = "base " + p->m_strName;
      CheckAircraft(list, p->m_AirList, p->m_nAirfieldCapacity, base);
      if (!p->IsJapanese()) continue;
      list.Demand(p->m_AirList.ValidateForBase(p) == 0, base + ": aircraft that the base editor refuses");
      list.Demand(p->m_LandList.Validate() == 0, base + ": land forces that the base editor refuses");
    }
  std::set<const CClass*> classes;
  for (const CShip* p : list.doc.GetShipArray()) {
    if (p->m_pAirList && p->m_pClass->IsCarrierType())
      CheckAircraft(list, *p->m_pAirList, p->m_pClass->m_nAirfield, "ship " + p->GetName());
    if (p->m_nNationality == kJapanese && !p->m_bUnderConstruction) classes.insert(p->m_pClass);
  }
  for (const CClass* p : classes)
    list.Demand(p->m_nState == kClassBuildable, "class " + p->m_strName + ": in service, but cannot be built");
}

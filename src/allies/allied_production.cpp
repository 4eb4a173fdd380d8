/*
 * Runs the Allies' development and production for one turn. DevelopAlliedTypes puts into service
 * the technologies, aircraft and weapons that are due and returns them in a CAlliedTypes.
 * RunAlliedProduction first gets the American capacities from RunUsFactories, spends them on
 * aircraft, weapons and warships, then handles the other ships and transfers, gathering ships to
 * report in one CShipArray.
 */
#include "allies/allied_production.h"

#include "allies/air_production.h"
#include "allies/allied_ship_building.h"
#include "allies/auxiliary_ships.h"
#include "allies/ocean_transfers.h"
#include "allies/us_industry.h"
#include "allies/weapon_production.h"
#include "data/forces/air_array.h"
#include "data/forces/land.h"
#include "data/forces/technology.h"
#include "data/world/base.h"
#include "data/world/sinario_header.h"
#include "doc/kavrel_doc.h"
#include "platform/trace_lines.h"

namespace {

void DevelopTechnologies(CKavrelDoc& doc, CAlliedTypes& types) {
  for (CTechnology* p : doc.GetTechnologyArray()) {
    if (p->m_nSide == kSideJapan || p->m_nState != kTechnologyUndeveloped) continue;
    // m_nRequiredPoints is compared with the date as a turn. It must match exactly here, while
    // aircraft and weapons also enter when their turn is past.
    if (p->m_nRequiredPoints != doc.GetSinarioHeader().m_nDate) continue;
    p->m_nState = kTechnologyFinished;
    types.aTechnologies.push_back(p);
  }
}

// Australia changes over at once: its older types go, not what replaces them.
void ScrapOlderAustralians(CKavrelDoc& doc, const CAir& newest) {
  for (CBase* p : doc.GetBaseArray()) {
    if (p->IsJapanese()) continue;
    // Types are told apart by address, so the newest alone is spared, at every base that isn't
    // Japanese.
    for (CAirEntry& entry : p->m_AirList)
      if (entry.m_pType != &newest && entry.m_pType->m_nNationality == CAir::kAustralia)
        entry.m_nReady = entry.m_nUsed = 0;
    p->m_AirList.RemoveEmptyEntries();
  }
}

// The Allies' types need no work: they are there when their date has come.
void DeployAircraft(CKavrelDoc& doc, CAlliedTypes& types) {
  for (CAir* p : doc.GetAirArray()) {
    // Types already producible are passed over, so each is returned once, in the turn it enters
    // service.
    if (p->IsJapanese() || p->m_nDevelopmentState == CAir::kProducible ||
        p->m_nRequiredPoints > doc.GetSinarioHeader().m_nDate)
      continue;
    p->m_nDevelopmentState = CAir::kProducible;
    types.aAircraft.push_back(p);
    if (p->m_nNationality == CAir::kAustralia) ScrapOlderAustralians(doc, *p);
  }
}

void DeployWeapons(CKavrelDoc& doc, CAlliedTypes& types) {
  for (CLand* p : doc.GetLandArray()) {
    if (p->IsAxis() || p->IsMassProducible() || p->m_nRequiredPoints > doc.GetSinarioHeader().m_nDate) continue;
    p->m_nDevelopmentState = CLand::kProducible;
    types.aWeapons.push_back(p);
  }
}

}  // namespace

CAlliedTypes DevelopAlliedTypes(CKavrelDoc& doc) {
  CAlliedTypes types;
  Trace<kEventStep>("TechnologyDevelopment");
  DevelopTechnologies(doc, types);
  Trace<kEventStep>("AirDevelopment");
  DeployAircraft(doc, types);
  Trace<kEventStep>("LandDevelopment");
  DeployWeapons(doc, types);
  return types;
}

CShipArray RunAlliedProduction(CKavrelDoc& doc) {
  CShipArray ships;
  Trace<kEventStep>("FactoryRepair");
  const CUsIndustry industry = RunUsFactories(doc);
  Trace<kEventStep>("UsaAirProduct");
  ProduceAlliedAircraft(doc, industry.nAirManHours);
  ProduceAlliedWeapons(doc, industry.nLandManHours);

  // Has to precede BuildUsWarships, which reads the completion dates that this moves.
  ShiftScheduleToWar(doc);
  WorkOnShipsAtHome(doc);
  BuildUsWarships(doc, industry.nShipCapacity, ships);
  ReplenishSmallShips(doc);
  SendDamagedFromMadagascar(doc);
  BuildBritishWarships(doc);
  ReplenishTransports(doc);
  TransferUsShips(doc);
  // Adds to the same array as BuildUsWarships; the other steps don't report their ships through
  // it.
  TransferBritishShips(doc, ships);
  OpenCanal(doc);
  return ships;
}

#include "doc/turn_services.h"

#include <algorithm>

#include "data/forces/air_array.h"
#include "data/forces/army_array.h"
#include "data/forces/engine.h"
#include "data/forces/force.h"
#include "data/forces/land.h"
#include "data/forces/ship_array.h"
#include "data/forces/ship_name.h"
#include "data/world/base.h"
#include "data/world/national.h"
#include "data/world/rute.h"
#include "data/world/sinario_header.h"
#include "doc/campaign.h"
#include "doc/kavrel_doc.h"
#include "doc/opening_fleets.h"
#include "doc/ship_removal.h"
#include "doc/terrain.h"
#include "platform/random.h"

// Oil from coal, as far as it has come by then.
static void SetSyntheticOilEfficiency(CSinarioHeader& header) {
  switch (header.GetStartDate().m_nYear) {
    case 1939:
      header.m_dSyntheticOilEfficiency = 0.3;
      break;
    case 1941:
    case 1942:
      header.m_dSyntheticOilEfficiency = 0.5;
      break;
    case 1943:
    case 1944:
      header.m_dSyntheticOilEfficiency = 0.6;
      break;
    case 1945:
      header.m_dSyntheticOilEfficiency = 0.7;
      break;
  }
}

// The ships that small navies have only when the player has chosen to reinforce them. They are not in scenarios that
// start during the war.
static void DeleteSmallNavies(CKavrelDoc& doc) {
  const CSinarioHeader& header = doc.GetSinarioHeader();
  const int nYear = header.GetStartDate().m_nYear;
  if ((nYear == 1939 || nYear == 1941) && !header.IsOn(kSetSmallNationNavy))
    DeleteShips(doc, doc.GetShipArray().Select([](const CShip& ship) {
      const CShipName* pName = GetShipNames().GetAt(ship.m_nNameId);
      return pName && pName->m_nCategory == kSmallNavyNames;
    }));
}

// "全航空機開発済" and its like: the player has them from the first turn on.
static void DevelopBySettings(CKavrelDoc& doc) {
  const CSinarioHeader& header = doc.GetSinarioHeader();
  const auto finish = [](auto& type, int nDone) {
    type.m_nDevelopmentState = nDone;
    type.m_nCurrentPoints = type.m_nRequiredPoints;
  };
  for (CAir* p : doc.GetAirArray())
    if (header.IsOn(kSetAllAircraftDeveloped) && p->IsJapanese()) finish(*p, CAir::kProducible);
  for (CLand* p : doc.GetLandArray())
    if (header.IsOn(kSetAllLandWeaponsDeveloped) && p->IsAxis()) finish(*p, CLand::kProducible);
  for (CClass* p : doc.GetClassArray())
    if (header.IsOn(kSetAllShipTypesDeveloped) && p->m_nNationality == kJapanese) p->m_nState = kClassBuildable;
  for (CEngine* p : doc.GetEngineArray()) {
    if (!header.IsOn(kSetAllEnginesDeveloped) || !p->IsJapanese()) continue;
    p->m_nState = kEngineInProduction;
    p->m_nPoints = p->m_nPeriod;
    p->m_nCompletion = 100;
  }
}

void StartScenario(CKavrelDoc& doc) {
  CSinarioHeader& header = doc.GetSinarioHeader();
  header.m_nInitialBases = doc.GetBaseArray().CountJapaneseBases();
  doc.GetShipArray().ClearMoved();

  const auto& aSettings = header.m_aSettings;
  doc.GetLandArray().ScaleAlliedDevelopment(header.m_nDate, aSettings[kSetAlliedLandDevelopment]);
  doc.GetAirArray().ScaleAlliedDevelopment(header.m_nDate, aSettings[kSetAlliedAirDevelopment]);
  for (CCPUShipProductArray& schedule : doc.Campaign().m_aCPUShipProducts)
    schedule.ScaleBuildTimes(header.m_nDate, aSettings[kSetAlliedShipBuilding]);

  DevelopBySettings(doc);
  SetSyntheticOilEfficiency(header);
  SetupAlliedFleets(doc, header.m_nNumber);
  // A British fleet is on its way already.
  if (header.GetStartDate().m_nYear == 1944) header.m_nBritishStrikeTurn = header.m_nDate;
  DeleteSmallNavies(doc);
  doc.GetBaseArray().SetOwnEntrenchmentTargets();
}

void ResetTurnState(CKavrelDoc& doc) {
  constexpr int kCommands = 200;
  CSinarioHeader& header = doc.GetSinarioHeader();
  header.m_nJapaneseCommands = header.m_nAlliedCommands = kCommands;
  header.m_nUsPhaseScoutings = CSinarioHeader::kUsScoutings;
  doc.GetBaseArray().ClearTurnFlags();
  doc.GetOffMapBaseArray().ClearTurnFlags();
  doc.GetForceArray().ResetTurnFlags();
  doc.GetForceArray().ClearStepMarkers();
  doc.GetShipArray().ClearMoved();
  ResetArmyMorale(doc);
  RaiseUsPowerPeriodically(doc);
  doc.GetUsaRuteArray().ClearTurnValues();
}

void RecalcBaseArmyTotals(CKavrelDoc& doc, CBase& base) {
  CBaseSummary& summary = base.m_Summary;
  doc.GetArmyArray().CollectForcesAt(&base, summary.m_LandList);
  doc.GetArmyArray().CollectMaterialsAt(&base, summary.m_StockNotMoved, summary.m_StockMoved);
}

void RefreshBaseLimits(CKavrelDoc& doc) {
  for (CBase* p : doc.GetBaseArray()) p->SetDefaultEngineeringTargets();
}

void ResetArmyMorale(CKavrelDoc& doc) {
  constexpr int kUsual = 4;
  const CSinarioHeader& header = doc.GetSinarioHeader();
  for (CBase* p : doc.GetBaseArray())
    p->m_nArmyMorale = header.IsOn(kSetVariableBaseMorale) ? GetArmyMoraleForDate(*p, header.m_nDate) : kUsual;
}

void RaiseUsPowerPeriodically(CKavrelDoc& doc) {
  constexpr int kPeriod = 8;
  CNational* pUsa = doc.GetNational(kNationUsa);
  if (!pUsa || !pUsa->IsAlliedPower() || pUsa->m_nWarStartTurn < 0) return;
  const int nTurns = doc.GetSinarioHeader().m_nDate - pUsa->m_nWarStartTurn;
  if (nTurns > 0 && nTurns % kPeriod == 0) pUsa->RaiseCivilLevel();
}

void RefreshShipNamesInUse(CKavrelDoc& doc) {
  GetShipNames().ClearInUse();
  doc.GetShipArray().MarkNamesInUse();
}

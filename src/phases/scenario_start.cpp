/*
 * Brings a scenario from its data to the first turn. PrepareScenario fills in defaults before the
 * player edits or chooses anything. StartGame then asks for settings and history, lets
 * StartScenario change the world by them, and asks what is left to decide. The order matters,
 * because StartScenario reads the settings from the header and changes dates and ships for good.
 */
#include "phases/scenario_start.h"

#include <algorithm>

#include "ai/submarine_patrols.h"
#include "allies/opening_fleets.h"
#include "data/forces/air_array.h"
#include "data/forces/allied_ship_schedule.h"
#include "data/forces/engine.h"
#include "data/forces/land.h"
#include "data/forces/ship_array.h"
#include "data/forces/ship_name.h"
#include "data/world/base.h"
#include "data/world/national.h"
#include "data/world/sinario_header.h"
#include "data/world/weather.h"
#include "doc/campaign.h"
#include "doc/frame_link.h"
#include "doc/kavrel_doc.h"
#include "doc/phase_news.h"
#include "doc/ship_removal.h"
#include "doc/stage.h"
#include "platform/random.h"
#include "ui/question.h"

// Oil from coal, as far as it has come by then.
static void SetSyntheticOilEfficiency(CSinarioHeader& header) {
  // Years that aren't listed, such as 1940, keep the value that the header has.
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
  if (header.HasSmallNavies() && !header.IsOn(kSetSmallNationNavy))
    DeleteShips(doc, doc.GetShipArray().Select([](const CShip& ship) {
      // Ships whose name isn't found are kept.
      const CShipName* pName = GetShipNames().GetAt(ship.m_nNameId);
      return pName && pName->m_nCategory == kSmallNavyNames;
    }));
}

// "全航空機開発済" and its like: the player has them from the first turn on.
static void DevelopBySettings(CKavrelDoc& doc) {
  const CSinarioHeader& header = doc.GetSinarioHeader();
  // Serves aircraft and land weapons alike. The points are filled up too, so that they agree with
  // the finished state.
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

// "連合軍航空機開発力" and its like: the stronger the Allies, the sooner they get their new types and ships, and the
// sooner their aircraft are out of date. What they have already, they keep.
static void SetAlliedDates(CKavrelDoc& doc) {
  // For these types m_nRequiredPoints holds the turn in which they arrive, not points, and so it
  // can be compared with the date.
  const CSinarioHeader& header = doc.GetSinarioHeader();
  const int nNow = header.m_nDate;
  // Stretches or shortens the wait from now on, in tenths. At turn 100 with a wait of 5, a type
  // due in turn 130 comes in 115; with 10 nothing changes. A second run would shorten it again, to
  // 107, so this may run only once in a scenario.
  const auto scale = [&](int& nTurn, ESetting strength) {
    nTurn = nNow + (nTurn - nNow) * header.GetAlliedWait(strength) / 10;
  };
  for (CAir* p : doc.GetAirArray()) {
    if (p->IsJapanese()) continue;
    if (p->m_nRequiredPoints < nNow) {
      p->m_nDevelopmentState = CAir::kProducible;
    } else {
      scale(p->m_nRequiredPoints, kSetAlliedAirDevelopment);
      scale(p->m_nObsoleteTurn, kSetAlliedAirDevelopment);
    }
  }
  for (CLand* p : doc.GetLandArray()) {
    if (p->IsAxis()) continue;
    if (p->m_nRequiredPoints < nNow)
      p->m_nDevelopmentState = CLand::kProducible;
    else
      scale(p->m_nRequiredPoints, kSetAlliedLandDevelopment);
  }
  for (CCPUShipProductArray& schedule : doc.Campaign().m_aCPUShipProducts)
    for (CCPUShipProduct* p : schedule) {
      // Overdue ships are set to now first. Else their wait would be below 0, and scaling would
      // move a date in the past.
      p->m_nCompletion = std::max(p->m_nCompletion, nNow);
      scale(p->m_nCompletion, kSetAlliedShipBuilding);
    }
}

void PrepareScenario(CKavrelDoc& doc) {
  doc.GetWeather().Reset();
  for (CBase* p : doc.GetBaseArray()) p->SetDefaultEngineeringTargets();
}

void StartScenario(CKavrelDoc& doc) {
  CSinarioHeader& header = doc.GetSinarioHeader();
  // Counted after the editor, so bases that the player has changed are in it.
  header.m_nInitialBases = doc.GetBaseArray().CountJapaneseBases();
  // PrepareScenario has given targets to the bases that were there then. A -1 shows one that came
  // later; targets set by the player aren't overwritten.
  for (CBase* p : doc.GetBaseArray())
    if (p->m_aEngineeringTargets[kBuildAirfield] == -1) p->SetDefaultEngineeringTargets();  // added by the player
  doc.GetShipArray().ClearMoved();

  // Must follow the choice of settings, as the waits come from them.
  SetAlliedDates(doc);
  DevelopBySettings(doc);
  SetSyntheticOilEfficiency(header);
  SetupAlliedFleets(doc, header.m_nNumber);
  // A British fleet is on its way already.
  if (header.GetStartDate().m_nYear == 1944) header.m_nBritishStrikeTurn = header.m_nDate;
  DeleteSmallNavies(doc);
}

// ---- the phase

static void AskForSurprise(CKavrelDoc& doc) {
  const bool bSurprise = Ask({.strText = "戦略奇襲を選択すると宣戦布告手交前の開戦となりゲーム開始後、\n"
                                         "７～９コマンドに渡り連合軍はコマンドスキップします。\n"
                                         "その間、連合軍は爆撃に対して迎撃せず対空戦１は火力０となります。",
                              .strFirst = "有り",
                              .strSecond = "無し",
                              .strTitle = "戦略奇襲"}) == 1;
  CSinarioHeader& header = doc.GetSinarioHeader();
  // Whole-number division makes 0, 1 or 2 of the numbers from 0 to 29, which gives the 7 to 9
  // commands of the text.
  header.m_nSurpriseCommands = bSurprise ? Random(30) / 10 + 7 : 0;
  // War raises American morale in both cases, but twice as much after a surprise.
  if (CNational* pUsa = doc.GetNational(kNationUsa)) pUsa->AddWarMorale(bSurprise ? 20 : 10);
}

bool StartGame(CKavrelDoc& doc) {
  CSinarioHeader& header = doc.GetSinarioHeader();
  CStage& stage = GetStage();
  // Before StartScenario, which acts on what is chosen here.
  stage.Choose(doc, kChooseSettings);
  TakeOverHistorySettings(header);
  stage.Choose(doc, kChooseHistory);
  StartScenario(doc);
  // After StartScenario, when the Allied fleets are set up and unwanted ships are gone.
  DeployAlliedSubmarines(doc);
  if (header.GetStartDate().m_nYear == 1941) AskForSurprise(doc);
  if (header.m_bOpeningDeployment) stage.Choose(doc, kChooseDeployment);
  // Not offered after editing; the flag was set when the editor's phase was entered.
  if (header.m_bOpeningClassChange && !header.m_bEdited) stage.Choose(doc, kChooseCarrierAircraft);
  return true;
}

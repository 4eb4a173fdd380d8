// A player who never looks after his economy: every phase ends as soon as it begins.
#include <gtest/gtest.h>

#include "data/forces/air_array.h"
#include "data/forces/ship_array.h"
#include "data/world/sinario_header.h"
#include "development/air_development.h"
#include "development/class_development.h"
#include "development/engine_development.h"
#include "development/land_development.h"
#include "development/technology_development.h"
#include "fixtures/campaign.h"
#include "frame/turn_runner.h"
#include "new_game/open_game.h"
#include "platform/random.h"
#include "production/air_industry.h"
#include "production/land_industry.h"
#include "production/mining.h"
#include "production/mobilisation.h"
#include "production/processing.h"
#include "production/ship_building.h"
#include "ui/question.h"

namespace {

// What the screen of a phase does when the player leaves it at once.
void PassEconomy(CKavrelDoc& doc, int nPhase) {
  // Phases without a case, such as patrol or operations, pass through the switch with nothing
  // done. The test can therefore hand over any phase at which the runner stops.
  switch (nPhase) {
    case kPhaseTechnologyDevelopment:
      return CTechnologyDevelopment(doc).Finish();
    case kPhaseEngineDevelopment:
      return CEngineDevelopment(doc).Finish();
    case kPhaseAirDevelopment:
      return CAirDevelopment(doc, true).Finish();
    case kPhaseLandDevelopment:
      return CLandDevelopment(doc).Finish();
    case kPhaseShipDevelopment:
      return CClassDevelopment(doc).Finish();
    case kPhaseCentralMining:
    case kPhaseLocalMining:
      // The central and the local phase share one screen class; the comparison gives true for the
      // central one and false for the local one.
      return CMining(doc, nPhase == kPhaseCentralMining, true).Finish();
    case kPhaseCentralProcessing:
    case kPhaseLocalProcessing:
      return CProcessing(doc, nPhase == kPhaseCentralProcessing, true).Finish();
    case kPhaseMobilisation:
      return CMobilisation(doc, true).Finish();
    case kPhaseCentralShipBuilding:
    case kPhaseLocalShipBuilding: {
      // Two calls have to reach the same object here, so it gets a name where the other phases
      // finish a temporary.
      CShipBuilding building(doc, nPhase == kPhaseCentralShipBuilding);
      building.AskForFinishedShips();
      return building.Finish();
    }
    case kPhaseAirProduction:
      CAirIndustry(doc, true).Finish();
      return;
    case kPhaseEngineProduction:
      CEngineIndustry(doc, true).Finish();
      return;
    case kPhaseLandProduction:
      CLandIndustry(doc, true).Finish();
      return;
    case kPhaseChassisProduction:
      CChassisIndustry(doc, true).Finish();
      return;
  }
}

}  // namespace

TEST(PassiveYear, TheEconomyCarriesAPlayerWhoLeavesItAlone) {
  const CBytes& campaign = GetCampaign();
  SetAnswerer([](const CQuestion&) { return 1; });
  SeedRandom(1941);
  CKavrelDoc doc;
  CTurnRunner runner(doc);
  runner.m_aStops = {kPhasePatrol, kPhaseOperations, kPhaseRutes, kPhaseTransport, kPhaseMaintenance};
  // This counts on the economy phases being numbered without a break from technology development
  // to chassis production. A phase moved out of that range would no longer stop the runner and
  // would never reach PassEconomy.
  for (int i = kPhaseTechnologyDevelopment; i <= kPhaseChassisProduction; ++i) runner.m_aStops.insert(i);
  ASSERT_TRUE(LoadGame(doc, campaign));
  BeginNewGame(doc);
  const CSinarioHeader& header = doc.GetSinarioHeader();
  // This has to be a copy: header refers to the living record, whose stockpile changes with each
  // turn, while the checks at the end compare with the start.
  const CMaterial before = header.m_Stockpile;
  std::vector<CAir*> aBegun;
  for (CAir* p : doc.GetAirArray())
    if (p->IsJapanese() && p->m_nDevelopmentState == CAir::kInDevelopment) aBegun.push_back(p);

  constexpr int kYear = 120;
  std::vector<CShip*> aLaidDown;
  // Only ships that can be finished in time count: at m_nBuildSize steps a turn, a ship of build
  // size 2 must lack fewer than 240 steps.
  for (CShip* p : doc.GetShipArray())
    if (p->IsJapanese() && p->m_bUnderConstruction && p->GetMissingSteps() < kYear * p->m_pClass->m_nBuildSize)
      aLaidDown.push_back(p);
  // Both lists must hold something, or the last two loops would pass without having checked
  // anything.
  ASSERT_FALSE(aBegun.empty() || aLaidDown.empty());

  const int nEnd = header.m_nDate + kYear;
  // The date is tested after each run to a stop, so the loop ends at the first stop on or after
  // turn nEnd.
  for (runner.Run(); header.m_nDate < nEnd; runner.Run()) {
    ASSERT_NE(header.m_nPhase, kPhaseTitle);
    PassEconomy(doc, header.m_nPhase);
    // The cast drops the result of EndPhaseByPlayer, because both branches of the conditional must
    // be void.
    IsMapPhase(header.m_nPhase) ? static_cast<void>(EndPhaseByPlayer(doc)) : PassPhase(doc);
  }
  // Raw materials may shrink, but more than a third must be left: of 1000, 334 would pass and 333
  // would not. The products below must have grown.
  for (const int i : {kIronOre, kBauxite, kCrudeOil})
    EXPECT_GT(header.m_Stockpile.GetAmount(i), before.GetAmount(i) / 3) << MaterialNames[i];
  for (const int i : {kIron, kAluminium, kCement, kLightOil, kHeavyOil, kAmmunition})
    EXPECT_GT(header.m_Stockpile.GetAmount(i), before.GetAmount(i)) << MaterialNames[i];
  for (const CShip* p : aLaidDown) EXPECT_FALSE(p->m_bUnderConstruction) << p->GetName();
  for (const CAir* p : aBegun) EXPECT_EQ(p->m_nDevelopmentState, CAir::kProducible) << p->m_strName;
  SetAnswerer({});
}

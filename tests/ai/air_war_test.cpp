// The war in the air as a whole: raids that are worth a message each, and aircraft that are only lost where they fight.
//
//   WAR_SEEDS=20 WAR_TURNS=40 WAR_SCENARIO=6 build/test/test_ai --gtest_filter=AlliedAirWar.*
#include <gmock/gmock.h>

#include "ai/air_moves.h"
#include "ai/air_strikes.h"
#include "ai/scouting.h"
#include "ai/strategic_raids.h"
#include "ai/war_books.h"
#include "missions/aircraft_account.h"

namespace {

constexpr CAct (*kFlights[])(CKavrelDoc&, CStage&) = {StrikeFromCarriers,    StrikeFleets,         RaidIndustry,
                                                      StrikeWithDiveBombers, MoveOntoMap,          MoveFlyingBoats,
                                                      MoveAlongRoutes,       StrikeWithAllBombers, ScoutEnemy};

// All that can still fly in this turn.
void ExpectAllAccountedFor(CKavrelDoc& doc) {
  CAircraftAccount account(doc);
  int nFlown = 0;
  for (const auto fly : kFlights)
    for (bool bFlies = true; bFlies;) {
      const int nBefore = account.Count();
      const CAct act = fly(doc, account);
      ASSERT_EQ(account.Count(), nBefore) << act;
      bFlies = !act.empty();
      nFlown += bFlies;
    }
  EXPECT_GT(nFlown, 0);
}

TEST(AlliedAirWar, BringsAFewLargeRaidsATurn) {
  constexpr int kDefenceLine = 11;  // March 1944
  const int nSeeds = ReadNumber("WAR_SEEDS", 1), nTurns = ReadNumber("WAR_TURNS", 5);
  double dRaids = 0, dAircraft = 0, dIndustry = 0;
  for (int nSeed = 1; nSeed <= nSeeds; ++nSeed) {
    CWar war(ReadNumber("WAR_SCENARIO", kDefenceLine), nSeed, 12);
    CWarBooks books(war);
    for (int i = 0; i < nTurns && war.PlayTurn(); ++i) {
    }
    dRaids += books.Sum("raids");
    dAircraft += books.Sum("aircraft in raids");
    dIndustry += books.Sum("industry burnt");
    ExpectAllAccountedFor(war.m_doc);
  }
  EXPECT_THAT(dRaids / (nSeeds * nTurns), testing::AllOf(testing::Ge(2), testing::Lt(17)))
      << "the first days bring twice as many as the others";
  EXPECT_GE(dAircraft / std::max(dRaids, 1.0), 30);
  EXPECT_EQ(dIndustry, 0) << "Japan is out of reach";
}

}  // namespace

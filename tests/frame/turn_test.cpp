// The course of turns and commands, without windows.
#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include "data/forces/force.h"
#include "data/forces/ship.h"
#include "data/world/base.h"
#include "data/world/days.h"
#include "data/world/national.h"
#include "data/world/weather.h"
#include "doc/campaign.h"
#include "doc/work/air_mission_work.h"
#include "doc/work/turn_work.h"
#include "frame/map_click.h"
#include "frame/screens.h"
#include "frame/turn_runner.h"
#include "phases/phase_work.h"
#include "platform/check_flags.h"
#include "ui/question.h"
#include "ui/steps.h"

using ::testing::Contains;
using ::testing::ElementsAre;
using ::testing::Not;

namespace {

// A small world with a CTurnRunner in place of the frame. Phases and commands post their steps to
// the runner, and nothing further happens until Run works them off. A test therefore starts
// something, calls Run, and then reads the header or what the runner has noted. Phases listed in
// m_aStops stay on their screen; the others pass by themselves.
class Turn : public ::testing::Test {
 protected:
  Turn() {
    CBase& tokyo = m_doc.AddBase();
    tokyo.m_strName = "東京";
    tokyo.m_nSide = kSideJapan;
    for (int i = 0; i < kNationCount; ++i) m_doc.Campaign().m_aNationals.AddNew();
    m_header.m_nNumber = 12;  // isn't lost with the homeland's industry
    m_header.m_nDate = m_header.m_nStartTurn = TurnOf(1942, 3, 1);
    m_header.m_nEndTurn = TurnOf(1943, 3, 1);
  }
  // Answerers and switches are global and would otherwise reach the next test.
  ~Turn() override {
    SetAnswerer({});
    CheckFlags.fill(0);
  }

  // In the operations phase, with so many commands for each side. Japan gives the first.
  void BeginOperations(int nJapanese, int nAllied) {
    // Without this switch the first command is drawn by lot, and the counts in the tests would
    // vary. The numbers are written after Run, so that whatever the opening of the phase does to
    // them no longer matters.
    CheckFlags[CF_JAPAN_COMMAND_FIRST_FIX] = 1;
    m_runner.m_aStops = {kPhaseOperations};
    RunPhase(m_doc, kPhaseOperations, true);
    m_runner.Run();
    m_header.m_nJapaneseCommands = nJapanese;
    m_header.m_nAlliedCommands = nAllied;
  }

  // The player ends them. Returns what he is told of the enemy's deeds.
  std::string EndOperations() {
    std::string strTold;
    // Answers 1, which is yes, to whatever is asked, including whether to end the operations, and
    // keeps just the report about the enemy.
    SetAnswerer([&](const CQuestion& question) {
      if (question.strTitle == "敵の行動") strTold = question.strText;
      return 1;
    });
    EndPhaseByPlayer(m_doc);
    m_runner.Run();
    return strTold;
  }

  CKavrelDoc m_doc;
  CSinarioHeader& m_header = m_doc.GetSinarioHeader();
  // Declared after the document, so it is destroyed first and takes the document out of use while
  // that still exists.
  CTurnRunner m_runner{m_doc};
};

}  // namespace

TEST_F(Turn, GoesThroughItsPhasesAndOnToTheNextTurn) {
  CBase& sea = m_doc.AddOffMapBase();
  sea.m_bOffMap = true;
  CForce& boats = m_doc.GetForceArray().AddNew();
  // A force at a base beyond the map makes the submarine missions appear. The second half of the
  // test unlinks it, and they stay away.
  boats.m_pLink = &sea;
  std::vector<CBase*> aWorks;
  CBase* pLastStation = m_doc.GetBase(0);
  for (const int nKind : {kShipyard, kShipyard, kNavyAirFactory, kEngineFactory, kLandWeaponFactory, kChassisFactory}) {
    CBase& base = *aWorks.emplace_back(&m_doc.AddBase());
    base.m_nSide = kSideJapan;
    base.m_nFactoryKind = nKind;
    if (aWorks.size() == 1) continue;  // one of the yards lies apart
    CTrain& train = m_doc.GetTrainArray().AddNew();
    // Joins each new base to the one before, by a train and as neighbours in both directions. This
    // gives one line from Tokyo over the second yard and the four factories, with five trains.
    train.m_pEndA = base.m_pAdjacentBase[0] = pLastStation;
    train.m_pEndB = pLastStation->m_pAdjacentBase[1] = &base;
    pLastStation = &base;
  }
  RunPhase(m_doc, kPhaseTurnStart, true);
  // Run checks the date before each step, so it stops as soon as the new turn's date is set and
  // leaves the rest queued. The second Run below carries on from there.
  m_runner.Run(m_header.m_nDate + 1);
  std::vector<int> aAll;
  for (int nPhase = kPhaseEvent; nPhase < kPhaseTurnEnd; ++nPhase) aAll.push_back(nPhase);
  EXPECT_EQ(m_runner.m_aPhases, aAll);
  EXPECT_EQ(m_header.m_nDate, TurnOf(1942, 3, 2));
  EXPECT_EQ(m_header.m_nJapaneseCommands, 200);

  m_runner.m_aPhases.clear();
  boats.m_pLink = nullptr;
  for (CBase* p : aWorks) p->m_nFactoryKind = kNoFactory;
  m_runner.Run(m_header.m_nDate + 1);
  EXPECT_THAT(m_runner.m_aPhases, Not(Contains(kPhaseMobilisation))) << "only in the first turn of a month";
  for (const int nPhase : {kPhaseSubmarineMission1, kPhaseSubmarineMission2})
    EXPECT_THAT(m_runner.m_aPhases, Not(Contains(nPhase))) << "nobody is beyond the map";
  for (int nPhase = kPhaseCentralShipBuilding; nPhase <= kPhaseChassisProduction; ++nPhase)
    EXPECT_THAT(m_runner.m_aPhases, Not(Contains(nPhase))) << "there are neither yards nor factories";
}

TEST_F(Turn, LeavesOutWhatASwitchSkips) {
  CheckFlags[CF_MINE_SKIP] = CheckFlags[CF_SS_OPERATION_SKIP] = 1;
  RunPhase(m_doc, kPhaseShipDevelopment, true);
  m_runner.m_aStops = {kPhaseCentralProcessing};
  m_runner.Run();
  EXPECT_THAT(m_runner.m_aPhases, ElementsAre(kPhaseShipDevelopment, kPhaseCentralProcessing));
}

TEST_F(Turn, EndsTheGameAfterItsLastTurnAndReturnsToTheTitle) {
  // The last turn is still played: its end raises the date to m_nEndTurn, and then the game is
  // over.
  m_header.m_nDate = m_header.m_nEndTurn - 1;
  m_doc.Work().m_pTurn->m_bGameActive = true;
  RunPhase(m_doc, kPhaseTurnStart, true);
  m_runner.m_aStops = {kPhaseTitle};
  m_runner.Run();
  EXPECT_TRUE(m_runner.IsWaiting());
  EXPECT_EQ(m_runner.GetPhase(), kPhaseTitle);
  EXPECT_EQ(m_header.m_nDate, m_header.m_nEndTurn);
  EXPECT_FALSE(m_doc.Work().m_pTurn->m_bGameActive);
  EXPECT_EQ(GetFrameTitle(m_doc), "Marovia３");
}

TEST_F(Turn, ShowsTheEndOfTheGameAndThenTheTitle) {
  m_runner.m_aStops = {kPhaseTitle};
  // The one Japanese base changes sides, so the scenario ends with this turn although its end date
  // is a year away.
  m_doc.GetBase(0)->m_nSide = kSideAllies;
  RunPhase(m_doc, kPhaseTurnEnd, true);
  m_runner.Run();
  EXPECT_THAT(m_runner.m_aPhases, ElementsAre(kPhaseSinarioEnd, kPhaseTitle));
}

TEST_F(Turn, LetsWhatHasMovedMoveAgain) {
  CForce& force = m_doc.AddForce();
  force.m_bSeaOperationDone = force.m_bLandOperationDone = true;
  CShip& ship = m_doc.AddShip();
  ship.m_nState = kShipMoved;
  m_doc.GetBase(0)->m_bPortTraffic = true;
  ResetTurnMoveFlags(m_doc);
  EXPECT_FALSE(force.m_bSeaOperationDone || force.m_bLandOperationDone || m_doc.GetBase(0)->m_bPortTraffic);
  EXPECT_TRUE(ship.IsNotMoved());
}

TEST_F(Turn, TellsPhaseAndDateInTheTitle) {
  m_header.m_nPhase = kPhaseSinarioSettings;
  EXPECT_EQ(GetFrameTitle(m_doc), "Marovia３:シナリオ設定");
  m_header.m_nPhase = kPhaseOperations;
  EXPECT_EQ(GetFrameTitle(m_doc), "Marovia３:1942年3月1ﾀｰﾝ:作戦");
}

// ---- a new game

TEST_F(Turn, StartsTheWarWithOrWithoutSurprise) {
  m_header.m_nStartTurn = m_header.m_nDate = TurnOf(1941, 12, 1);
  m_runner.m_aStops = {kPhaseEvent};
  for (const int nAnswer : {1, 2}) {
    SCOPED_TRACE(nAnswer);
    SetAnswerer([&](const CQuestion& question) {
      EXPECT_EQ(question.strTitle, "戦略奇襲");
      return nAnswer;
    });
    // Read anew in each round, because the second builds on the morale that the first has already
    // raised.
    const int nMorale = m_doc.GetNational(kNationUsa)->m_nWarMorale;
    m_header.m_nPhase = kPhaseGameSettings;
    PostStep(kStepEndPhase);
    m_runner.Run();
    EXPECT_EQ(m_runner.GetPhase(), kPhaseEvent);
    // Compares two truth values: 7 to 9 commands must follow a yes, and a number outside that
    // range a no. As the no comes second, it also shows that the commands from the first round
    // don't remain.
    EXPECT_EQ(m_header.m_nSurpriseCommands >= 7 && m_header.m_nSurpriseCommands <= 9, nAnswer == 1);
    EXPECT_EQ(m_doc.GetNational(kNationUsa)->m_nWarMorale - nMorale, nAnswer == 1 ? 20 : 10);
  }
}

TEST_F(Turn, SparesTheTargetsOfAlliedFleetsFromStrongWind) {
  CBase& target = m_doc.AddBase();
  target.m_ptPos = {700, 400};
  CForce& landing = m_doc.AddForce();
  landing.m_nSide = kSideAllies;
  landing.m_nVoyageMode = kVoyageLandingOut;
  landing.m_pDestination = &target;
  CWeather& weather = m_doc.GetWeather();
  int nElsewhere = 0;
  for (int i = 0; i < 100; ++i) {
    // Clears the sky each time, so that a strong wind found below comes from this round.
    weather.SetAllClear();
    RunEvents(m_doc);
    EXPECT_NE(weather.GetWeatherAt(target), kStrongWind);
    nElsewhere += weather.GetWeatherAt(CPoint{900, 400}) == kStrongWind;
  }
  // The other place must be hit at least once in the 100 rounds; otherwise the calm at the target
  // would prove nothing.
  EXPECT_GT(nElsewhere, 0);
}

// ---- commands by turns

TEST_F(Turn, GivesCommandsByTurnsUntilNoneAreLeft) {
  BeginOperations(3, 2);
  for (int i = 1; i <= 2; ++i) {
    SkipCommands(m_doc, 1);
    m_runner.Run();
    EXPECT_EQ(m_runner.m_nPlayerTurns, i);
    EXPECT_EQ(m_header.m_nJapaneseCommands, 3 - i);
    EXPECT_EQ(m_header.m_nAlliedCommands, 2 - i);
  }
  // Each round switches the mode on for the Allied command and off when the player's turn comes: 3
  // against 2 becomes 2 against 1, then 1 against 0.
  EXPECT_THAT(m_runner.m_aCommandModes, ElementsAre(true, false, true, false));
  // The last Japanese command leaves 0 against 0, so the operations end. Stopping at the next
  // phase keeps the runner from playing on past it.
  m_runner.m_aStops = {kPhaseAirMovement};
  SkipCommands(m_doc, 1);
  m_runner.Run();
  EXPECT_EQ(m_runner.GetPhase(), kPhaseAirMovement);
}

TEST_F(Turn, PassesTenCommandsWithoutThePlayer) {
  BeginOperations(100, 100);
  SkipCommands(m_doc, 10);
  m_runner.Run();
  EXPECT_EQ(m_runner.m_nPlayerTurns, 1);
  EXPECT_EQ(m_header.m_nJapaneseCommands, 89) << "this command, and ten more";
  EXPECT_TRUE(m_runner.m_aCommandModes.front()) << "no orders while the Allies act";
  EXPECT_FALSE(m_runner.m_aCommandModes.back());
}

TEST_F(Turn, DrawsWhoGivesTheFirstCommand) {
  m_runner.m_aStops = {kPhaseOperations};
  m_header.m_nJapaneseCommands = m_header.m_nAlliedCommands = 200;
  const auto runPhases = [&](bool bPhaseStart) {
    m_runner.m_nPlayerTurns = 0;
    for (int i = 0; i < 100; ++i) {
      RunPhase(m_doc, kPhaseOperations, bPhaseStart);
      m_runner.Run();
    }
    return m_runner.m_nPlayerTurns;  // after an Allied command
  };
  EXPECT_EQ(runPhases(false), 0) << "a stored game goes on within the phase";
  // With a fair draw, 100 rounds give 50 Allied starts with a standard deviation of 5, so a margin
  // of 25 practically never fails by chance. At most 100 Allied commands are spent, and the 200
  // suffice.
  EXPECT_NEAR(runPhases(true), 50, 25);
  EXPECT_EQ(m_header.m_nJapaneseCommands, 200) << "it costs the player none";
}

TEST_F(Turn, LetsThePlayerEndTheOperations) {
  BeginOperations(100, 100);
  m_runner.m_aStops = {kPhaseOperations, kPhaseAirMovement};
  SetAnswerer([](const CQuestion&) { return 2; });
  EndPhaseByPlayer(m_doc);
  EXPECT_TRUE(m_runner.IsWaiting()) << "he thought better of it";
  SetAnswerer([](const CQuestion&) { return 1; });
  EndPhaseByPlayer(m_doc);
  // The step that ends the phase is queued but hasn't run yet. Until it does, a second request
  // must be refused.
  EXPECT_FALSE(CanEndPhase(m_doc)) << "once is enough";
  m_runner.Run();
  EXPECT_EQ(m_runner.GetPhase(), kPhaseAirMovement);
  EXPECT_EQ(m_runner.m_nPlayerTurns, 0);
}

TEST_F(Turn, TellsInTheEndWhatItHasCost) {
  BeginOperations(1, 1);
  CBase* const pTruk = &m_doc.AddBase();
  pTruk->m_strName = "ﾄﾗｯｸ";
  pTruk->m_nSide = kSideJapan;
  // Only the first name belongs to a base in this document, so the report leaves the other out.
  // The ships appear by their number, 2 before 30, and not as they were entered.
  m_doc.Work().m_pTurn->m_garrisonLosses = {{"ﾄﾗｯｸ", 30}, {"ｸｪｾﾞﾘﾝ", 5}};  // the second was lost meanwhile
  m_doc.Work().m_pTurn->m_sunkShips = {{30, "駆逐艦初霜"}, {2, "空母蒼龍"}};
  const std::string strTold = EndOperations();
  EXPECT_EQ(
      strTold,
      "味方の2隻が沈みました。\n空母蒼龍  駆逐艦初霜\n\n爆撃と砲撃で、守備隊が損害を受けました。\nﾄﾗｯｸ       損害  30 "
      "残り   0");
  EXPECT_TRUE(m_doc.Work().m_pTurn->m_garrisonLosses.empty());
}

TEST_F(Turn, CountsTheSunkShipsThatItLeavesOut) {
  BeginOperations(1, 1);
  for (int i = 0; i < 14; ++i) m_doc.Work().m_pTurn->m_sunkShips.emplace(i, "艦" + std::to_string(i));
  const std::string strTold = EndOperations();
  // Fourteen ships, numbered 0 to 13: the report names the first twelve, up to 11, and counts the
  // remaining two.
  EXPECT_TRUE(strTold.ends_with("艦9  艦10  艦11\nほか2隻")) << strTold;
}

TEST_F(Turn, LosesACommandToPanic) {
  BeginOperations(10, 10);
  m_header.m_bJapanesePanic = true;
  SkipCommands(m_doc, 1);
  m_runner.Run();
  EXPECT_EQ(m_runner.m_nPlayerTurns, 1);
  // One command is spent by the skip and one lost to the panic: 10 - 1 - 1 = 8.
  EXPECT_EQ(m_header.m_nJapaneseCommands, 8);
}

TEST_F(Turn, FollowsTurnToTheEndOfTheWar) {
  m_header.m_nEndTurn = m_header.m_nDate + 727;
  RunPhase(m_doc, kPhaseTurnStart, true);
  m_runner.m_aStops = {kPhaseTitle};
  m_runner.Run();
  EXPECT_EQ(m_header.m_nDate, m_header.m_nEndTurn);
}

// ---- what a click on the map finds

TEST_F(Turn, GathersWhatThePlayerMaySeeAtAPlace) {
  CBase& port = *m_doc.GetBase(0);
  port.m_ptPos = {500, 300};
  const auto addForce = [&](int nSide, bool bFleet, CPoint at, CBase* pPort = nullptr) -> CForce& {
    CForce& force = m_doc.AddForce();
    force.m_nSide = nSide;
    force.m_bFleet = bFleet;
    force.m_ptPos = at;
    force.m_pLink = pPort;
    return force;
  };
  // Forces in port have no place of their own on the map here and are found through their link to
  // the port.
  CForce& inPort = addForce(kSideJapan, true, {-1, -1}, &port);
  CForce& squadron = addForce(kSideJapan, false, {-1, -1}, &port);
  CForce& atSea = addForce(kSideJapan, true, {505, 296});
  CForce& enemy = addForce(kSideAllies, true, {497, 300});
  // Lies 19 to the right of the click at {501, 301} and must not be found, while the fleet at
  // {505, 296}, 4 and 5 away, is.
  addForce(kSideJapan, true, {520, 300});

  const auto gather = [&] {
    std::vector<const CBasePoint*> aFound;
    for (const CBasePoint* p : GatherUnitsAt(m_doc, {501, 301})) aFound.push_back(p);
    return aFound;
  };
  // The squadron was added before the fleet at sea but comes last: fleets go before other forces.
  // The enemy is left out until he is detected.
  EXPECT_THAT(gather(), ElementsAre(&port, &inPort, &atSea, &squadron));
  enemy.m_bDetected = true;
  EXPECT_THAT(gather(), ElementsAre(&port, &inPort, &atSea, &enemy, &squadron));
  m_doc.Work().m_pAirMission->m_bPickingTarget = true;
  // While a target for an air mission is being picked, the fleet in port drops out, but the
  // squadron there stays.
  EXPECT_THAT(gather(), ElementsAre(&port, &atSea, &enemy, &squadron));
}

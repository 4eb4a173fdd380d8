// Fleets on their way: the same voyage unseen, and with the maps before it.
#include <gmock/gmock.h>

#include "combat/naval/battle_form.h"
#include "data/forces/air.h"
#include "data/forces/ship.h"
#include "data/forces/ship_array.h"
#include "data/world/carry.h"
#include "data/world/history.h"
#include "data/world/rute.h"
#include "data/world/weather.h"
#include "doc/map_selection.h"
#include "doc/stage.h"
#include "doc/work/sighting_work.h"
#include "doc/work/voyage_work.h"
#include "doc/world_of_bases.h"
#include "frame/player_stage.h"
#include "orders/fleet/encounter.h"
#include "orders/fleet/fleets_at_sea.h"
#include "orders/fleet/sea_events.h"
#include "orders/fleet/voyage.h"
#include "ui/question.h"
#include "windows/test_window.h"

namespace {

// SendFleet puts a fleet with one ship in Kure, with a course of 20 points to Sasebo. SailForce
// then takes it along this course and reports through a stage what a player would see. Tests
// override the calls of the stage that they want to count or decide, and the texts of all
// questions end up in m_aTold.
class Voyage : public WorldOfBases {
 protected:
  void SetUp() override {
    WorldOfBases::SetUp();
    SetAnswerer([this](const CQuestion& question) {
      m_aTold.push_back(question.strText);
      return m_nAnswer;
    });
    m_pFrom = &AddBase("呉", {500, 300});
    m_pTo = &AddBase("佐世保", {520, 300});
    m_pTo->m_nPortSize = 3;
  }
  // The answerer uses members of this object and must not outlive it.
  ~Voyage() override { SetAnswerer({}); }

  CForce& SendFleet(int nOil = 1000) {
    CForce& fleet = AddForce({500, 300}, kSideJapan);
    fleet.m_strName = "第一艦隊";
    fleet.m_pLink = m_pFrom;
    fleet.m_pDestination = m_pTo;
    CShip& ship = AddShip(fleet, kSideJapan);
    ship.m_pClass->m_nSurfaceSpeed = 30;
    ship.m_pClass->m_nUpper = 5000;
    // Set for the ship itself, independent of its class, so a test can send a fleet with empty
    // tanks.
    ship.m_nHeavyOil = nOil;
    CRute rute;
    rute.AddPoint(m_pFrom->m_ptPos);
    rute.AddPoint(m_pTo->m_ptPos);
    fleet.SetRute(rute);
    return fleet;
  }

  // A stage without windows that counts how often the voyage reports a step and asks for the maps
  // to be drawn.
  struct CCounter : CStage {
    void ShowStep(const CBasePoint&) override { ++nSteps; }
    void Refresh() override { ++nRefreshed; }
    int nSteps = 0;
    int nRefreshed = 0;
  };

  CBase* m_pFrom = nullptr;
  CBase* m_pTo = nullptr;
  // Answers every question of a test until it is changed. What it means depends on the question: 1
  // dissolves the fleet in port, stops before a typhoon or carries out the supply at sea, and 2
  // declines.
  int m_nAnswer = 1;
  std::vector<std::string> m_aTold;
};

}  // namespace

TEST_F(Voyage, EndsInPortSeenAndUnseen) {
  CCounter unseen;
  EXPECT_EQ(SailForce(m_Doc, SendFleet(), unseen), kVoyageInPort);
  // The ports are 20 points apart, so there is at least one step for each point.
  EXPECT_GE(unseen.nSteps, 20);
  EXPECT_EQ(unseen.nRefreshed, 0) << "at high speed the maps leave steps out";
  EXPECT_EQ(m_Doc.GetForceCount(), 0) << "dissolved, as the player answered";
  EXPECT_EQ(m_Doc.GetShip(0)->m_pLocation, m_pTo);

  CHeadlessDesktop desktop;
  CTestWnd::Open();
  bool bOver = false;
  desktop.Play([&](CPlayer& player) {
    // The voyage runs beside the script, which waits for bOver, because the maps need the desktop
    // to go on meanwhile.
    player.Start([&] {
      // The fleet has to survive its arrival, as the checks below still read it.
      m_nAnswer = 2;
      CForce& fleet = SendFleet();
      CPlayerStage maps;
      EXPECT_EQ(SailForce(m_Doc, fleet, maps), kVoyageInPort);
      EXPECT_EQ(fleet.m_pLink, m_pTo);
      EXPECT_FALSE(fleet.m_pDestination) << "it is there";
      EXPECT_TRUE(fleet.m_bSeaOperationDone);
      bOver = true;
    });
    player.WaitUntil([&] { return bOver; });
  });
}

TEST_F(Voyage, AFullPortKeepsTheFleetOutside) {
  // No ship fits into a port of size 0. The fleet has left its old port and belongs to none now.
  m_pTo->m_nPortSize = 0;
  CCounter screen;
  EXPECT_EQ(SailForce(m_Doc, SendFleet(), screen), kVoyagePortFull);
  EXPECT_FALSE(m_Doc.GetForce(0)->m_pLink);
}

TEST_F(Voyage, AFleetOffALostPortSaysWhyItDoesntEnter) {
  m_pTo->m_nSide = kSideAllies;
  CCounter screen;
  CForce& fleet = SendFleet();
  EXPECT_EQ(SailForce(m_Doc, fleet, screen), kVoyageTurnOver);
  EXPECT_FALSE(fleet.m_pLink);
  EXPECT_EQ(m_aTold,
            std::vector<std::string>{"第一艦隊は佐世保の沖に着きましたが、\n日本領ではないので入港できません。"});
}

// A fleet without fuel is lost under way, and can still be named in the report.
TEST_F(Voyage, AFleetThatRunsDryIsLost) {
  // Moved before SendFleet, which takes the end of the course from the position of the port.
  m_pTo->m_ptPos = {700, 300};
  CForce& fleet = SendFleet(0);
  // This reference becomes null when the fleet is removed. The plain one above must not be used
  // after the voyage.
  const CRef<CForce> pFleet = &fleet;
  CCounter screen;
  EXPECT_EQ(SailForce(m_Doc, fleet, screen), kVoyageLost);
  EXPECT_FALSE(pFleet);
  EXPECT_EQ(m_Doc.GetShipCount(), 0);
  EXPECT_EQ(m_aTold.back(), "第一艦隊壊滅");
}

TEST_F(Voyage, AFleetThatStaysInPortBurnsNoFuel) {
  // First the fleet has to reach Sasebo and stay together there, so that it can set out again from
  // a port.
  m_nAnswer = 2;
  CCounter screen;
  CForce& fleet = SendFleet();
  ASSERT_EQ(SailForce(m_Doc, fleet, screen), kVoyageInPort);
  const int nOil = fleet.GetShips()[0]->m_nHeavyOil;
  CRute back;
  back.AddPoint(m_pTo->m_ptPos);
  back.AddPoint(m_pFrom->m_ptPos);
  fleet.SetRute(back);
  for (int& nState : m_Doc.GetWeather().m_aStates) nState = kTyphoon;
  // Now 1 answers the typhoon warning and keeps the fleet in port. It never left, so the oil must
  // be the same as before.
  m_nAnswer = 1;
  ASSERT_EQ(SailForce(m_Doc, fleet, screen), kVoyageTyphoonAhead);
  EXPECT_EQ(fleet.GetShips()[0]->m_nHeavyOil, nOil);
}

TEST_F(Voyage, FleetsInPortForgetPatrolShipsThatHaveLeftThem) {
  CForce &fleet = SendFleet(), &other = SendFleet();
  CAir& type = m_Doc.AddAir();
  for (CForce* p : {&fleet, &other}) {
    // Both fleets name the same ship, but it belongs to the first. When that one sails, the fleet
    // left in port has to drop the ship and the aircraft with it.
    p->m_pPatrolShip = fleet.GetShips()[0];
    p->m_pPatrolAir = &type;
  }
  // Dissolving the fleet would leave nothing to check in the line for the one that sailed.
  m_nAnswer = 2;
  CCounter screen;
  SailForce(m_Doc, fleet, screen);
  EXPECT_TRUE(fleet.m_pPatrolShip && fleet.m_pPatrolAir);
  EXPECT_FALSE(other.m_pPatrolShip || other.m_pPatrolAir);
}

// The player reads where an enemy is while the map shows from where that is meant.
TEST_F(Voyage, ASightingIsReportedFromThePointThatTheMapShows) {
  struct : CStage {
    // Keeps what was selected when the maps were last drawn, which is what the player sees while
    // reading.
    void Refresh() override { pShown = GetSelectedPoint(ActiveDoc()); }
    CBasePoint* pShown = nullptr;
  } maps;
  // The enemy is 50 points north of Kure, which the report gives as 700 km, so 14 km to a point.
  m_Doc.Work().m_pSightings->m_aDiscoveredEnemies.Add(&AddForce({500, 250}, kSideAllies));
  CBasePoint* pAtReport = nullptr;
  SetAnswerer([&](const CQuestion& question) {
    EXPECT_EQ(question.strText, "呉北方700km地点に敵艦隊発見！");
    // Taken while the question is open, because the selection is cleared once the report is over.
    pAtReport = maps.pShown;
    return 1;
  });
  ReportSightings(m_Doc, true, maps);
  EXPECT_EQ(pAtReport, m_pFrom);
  EXPECT_EQ(maps.pShown, nullptr);
}

// At sea oil is handed over first. A fleet that goes on along its route is slower for that, in this turn.
TEST_F(Voyage, SupplyAtSeaCostsSpeed) {
  struct : CStage {
    void PlanSeaSupply(CForce&) override { ++nPlans; }
    int nPlans = 0;
  } screen;
  // 400 points are too far for one turn. Both voyages end at sea, and their lengths can be
  // compared.
  m_pTo->m_ptPos = {900, 300};
  CForce& fleet = SendFleet(100000);
  fleet.m_nVoyageMode = kVoyagePlotted;
  fleet.m_pLink = nullptr;
  CShip& ship = *fleet.GetShips()[0];
  // Twice the oil on board, so the tanks have room for more, and the cargo below is there to be
  // handed over.
  ship.m_pClass->m_nHeavyOil = 200000;
  ship.EnsureCargoList();
  ship.m_pCargoList->Add(kHeavyOil, 100);
  // The course runs straight east, so the difference in x is the distance of this turn.
  const auto sail = [&] {
    const int nFrom = fleet.m_ptPos.x;
    EXPECT_EQ(SailForce(m_Doc, fleet, screen), kVoyageTurnOver);
    return fleet.m_ptPos.x - nFrom;
  };
  const int nSupplied = sail();
  EXPECT_EQ(m_aTold.back(), "第一艦隊\n洋上補給を実行しますか？");
  EXPECT_EQ(screen.nPlans, 1);
  m_nAnswer = 2;
  EXPECT_GT(sail(), nSupplied);
}

TEST_F(Voyage, ThePlayerMayStopBeforeATyphoon) {
  for (int& nState : m_Doc.GetWeather().m_aStates) nState = kTyphoon;
  CCounter screen;
  EXPECT_EQ(SailForce(m_Doc, SendFleet(), screen), kVoyageTyphoonAhead);
  EXPECT_EQ(m_Doc.GetForce(0)->m_pLink, m_pFrom);
  m_nAnswer = 2;
  m_aTold.clear();
  CForce& bold = SendFleet();
  SailForce(m_Doc, bold, screen);
  // Typhoons cover the whole way of 20 points. A warning at each step would bring far more than
  // four texts.
  EXPECT_GE(m_aTold.size(), 2U) << "the warning once, then the damage";
  EXPECT_LT(m_aTold.size(), 5U);
}

TEST_F(Voyage, MeetsEnemiesNearItsWay) {
  // The using line keeps the other overloads of Fight visible, which the override of one of them
  // would hide.
  struct CBattles : CStage {
    using CStage::Fight;
    int nFought = 0;
    EBattleForm ChooseBattle(CForce&, CForce&, bool, bool) override { return kEncounterBattle; }
    void Fight(CFleetBattle&) override { ++nFought; }
  } battles;
  // Halfway between the ports, so fleets on the usual course pass right over it.
  CForce& enemy = AddForce({510, 300}, kSideAllies);
  enemy.m_strName = "敵艦隊";
  AddShip(enemy, kSideAllies).m_pClass->m_nUpper = 1000;
  SailForce(m_Doc, SendFleet(), battles);
  EXPECT_EQ(battles.nFought, 1) << "each enemy is met once";
  SailForce(m_Doc, SendFleet(), battles);
  EXPECT_EQ(battles.nFought, 1) << "in a turn, whoever else comes by";
  m_aTold.clear();
  // This fleet has no port to go to and heads for the enemy itself. It gets a message instead of a
  // silent pass, because the player sent it there.
  CForce& late = SendFleet();
  CRute toEnemy;
  toEnemy.AddPoint(m_pFrom->m_ptPos);
  toEnemy.AddPoint(enemy.m_ptPos);
  late.SetRute(toEnemy);
  late.m_pDestination = nullptr;
  SailForce(m_Doc, late, battles);
  EXPECT_EQ(battles.nFought, 1);
  EXPECT_THAT(m_aTold, testing::Contains(testing::HasSubstr("このターンはもう襲えません")));
  // Forgets who has been met in this turn, as if a new one had begun, so the same enemy can be
  // fought again.
  m_Doc.GetForceArray().ClearStepMarkers();
  SailForce(m_Doc, SendFleet(), battles);
  EXPECT_EQ(battles.nFought, 2);
}

namespace {

// A Japanese fleet on the move has come upon an Allied force.
class Encounter : public Voyage {
 protected:
  // Writes down in which order aircraft and guns come into action, so a test can compare the whole
  // course of a meeting with one string.
  struct CNotes : CStage {
    using CStage::Fight;
    std::string strTold;
    bool bSurvivesAircraft = true;
    EBattleForm ChooseBattle(CForce&, CForce&, bool, bool) override { return kPursuitBattle; }
    bool StrikeBack(CForce&, CForce&) override {
      strTold += "aircraft ";
      return bSurvivesAircraft;
    }
    void Fight(CFleetBattle&) override { strTold += "guns "; }
  };

  void SetUp() override {
    // Has to come first, since SendFleet needs the ports that it creates.
    Voyage::SetUp();
    m_pOwn = &SendFleet();
    m_pOwn->m_pLink = nullptr;
    m_pMet = &AddForce({505, 300}, kSideAllies);
    m_Doc.Work().m_pVoyage->m_pCurrentForce = m_pOwn;
  }
  CShip& AddMet(int nSpeed) {
    // Every ship gets a class of its own, so a different speed for one doesn't change the others.
    CClass& shipClass = m_Doc.AddClass();
    shipClass.m_nType = kDestroyer;
    shipClass.m_nSurfaceSpeed = nSpeed;
    CShip& ship = AddShip(*m_pMet, kSideAllies);
    ship.m_pClass = &shipClass;
    return ship;
  }
  std::string Meet(bool bSurvivesAircraft = true) {
    CNotes notes;
    notes.bSurvivesAircraft = bSurvivesAircraft;
    // Without this a second call would find the enemy already met and nothing would happen.
    m_Doc.GetForceArray().ClearStepMarkers();
    m_bAfloat = MeetEnemies(m_Doc, *m_pOwn, notes);
    return notes.strTold;
  }

  CForce* m_pOwn = nullptr;
  CForce* m_pMet = nullptr;
  bool m_bAfloat = false;
};

}  // namespace

TEST_F(Encounter, TheAircraftOfAMetFleetComeFirst) {
  AddMet(20);
  m_pOwn->m_bDayBattle = m_pMet->m_bDayBattle = true;
  EXPECT_EQ(Meet(), "aircraft guns ");
  // If the fleet doesn't survive the aircraft, it never comes to the guns, and MeetEnemies returns
  // false.
  EXPECT_EQ(Meet(false), "aircraft ");
  EXPECT_FALSE(m_bAfloat);
  // Aircraft need both daylight and weather fit for flying. The wind is tried first, then the
  // night in fine weather, so each is seen to be enough by itself.
  m_Doc.GetWeather().m_aStates.fill(kStrongWind);
  EXPECT_EQ(Meet(), "guns ");
  m_Doc.GetWeather().m_aStates.fill(kFine);
  m_pOwn->m_bDayBattle = m_pMet->m_bDayBattle = false;
  EXPECT_EQ(Meet(), "guns ");
}

// Slow ships are left behind. They sail on along the same route, and are met at the same time of day.
TEST_F(Encounter, AWeakFleetSplits) {
  CShip& own = *m_pOwn->GetShips()[0];
  own.m_pClass->m_nType = kDestroyer;
  own.m_nUpper = 5000;
  CRute& rute = m_Doc.GetUsaRuteArray().AddNew();
  rute.AddPoint({505, 300});
  rute.AddPoint({505, 500});
  m_pMet->m_nVoyageMode = kVoyageSupplyOut;
  m_pMet->m_pRute = &rute;
  m_pMet->SetRute(rute);
  // The met fleet must already be under way on its route, or the part that splits off would have
  // no next point to take over.
  m_pMet->PrepareRouteMove();
  AddMet(11);
  CShip& slow = AddMet(10);
  Meet();
  EXPECT_EQ(slow.m_pLocation, m_pMet) << "none is fast enough to get away";
  // With speeds of 11 and 10 the fleet stays together. A ship of 12 makes the difference, and the
  // part with the slow ship holds that one alone.
  AddMet(12);
  Meet();
  ASSERT_NE(slow.m_pLocation, m_pMet);
  CForce& part = *slow.m_pLocation->AsForce();
  EXPECT_EQ(part.GetShips().GetSize(), 1);
  EXPECT_EQ(part.m_pRute, &rute);
  EXPECT_TRUE(part.GetNextRutePoint().IsSet());
  EXPECT_TRUE(part.m_bDetectionMessage) << "the player isn't told of it again";
  EXPECT_EQ(part.m_nMorale, 0);
  // Both sides now ask for a day battle, which would bring the aircraft. The part is met with guns
  // alone all the same, because its fleet was met at night.
  m_pOwn->m_bDayBattle = part.m_bDayBattle = true;  // it was night
  // Far away, so the part that was left behind is the one that is met.
  m_pMet->m_ptPos = {900, 300};
  EXPECT_EQ(Meet(), "guns ");
}

// Squadrons that dive in time leave the history as it was.
TEST_F(Encounter, ASurfacedSquadronDives) {
  AddMet(20);
  m_pMet->m_bFleet = false;
  CHistoryArray& history = m_Doc.GetHistoryArray();
  m_Doc.GetSinarioHeader().m_bHistoryRecording = true;
  history.AddEntry(kHistoryThaiAlliance);
  // One finished entry is there beforehand. Each fight adds one, so the total is 1 + nFought, and
  // a dive must neither add an entry nor leave one open.
  history.CloseEntry();
  int nFought = 0;
  // Whether the squadron dives is open each time, so it is met until it does, at most 500 times.
  // The comparison counts as 1 for each meeting that came to a fight.
  for (int i = 0; i < 500 && m_pMet->m_bSurfaced; ++i) nFought += Meet() == "guns ";
  EXPECT_GT(nFought, 0);
  EXPECT_FALSE(m_pMet->m_bSurfaced);
  EXPECT_TRUE(m_pMet->m_bSeaOperationDone);
  EXPECT_EQ(history.GetSize(), 1 + nFought);
  EXPECT_FALSE(history.GetOpenEntry());
}

// ---- the phase in which fleets at sea go on by themselves

TEST_F(Voyage, FleetsAtSeaGoOnByThemselves) {
  m_nAnswer = 2;
  m_pTo->m_ptPos = {900, 300};
  CForce& sailing = SendFleet();
  sailing.m_nVoyageMode = kVoyageRute;
  CForce& waiting = AddForce({600, 400}, kSideJapan);
  waiting.m_strName = "第二艦隊";
  CForce& dry = AddForce({600, 450}, kSideJapan);
  CForce& enemy = AddForce({100, 100}, kSideAllies);
  // At 10 a day the waiting fleet goes from 40 to 30 and is reported as low, and the enemy goes
  // from 100 to 90. The dry one has nothing to burn and is lost.
  for (const auto& [pForce, nOil] : {std::pair{&waiting, 40}, {&dry, 0}, {&enemy, 100}}) {
    CShip& ship = AddShip(*pForce, pForce->m_nSide);
    ship.m_pClass->m_nFuelUse = 10;
    ship.m_nHeavyOil = nOil;
  }
  sailing.m_pLink = nullptr;
  const CRef<CForce> pDry = &dry;
  // The plain stage is enough here, since the results are read from the document and the recorded
  // texts.
  CStage unseen;
  MoveFleetsAtSea(m_Doc, unseen);
  EXPECT_GT(sailing.m_ptPos.x, 500);
  EXPECT_EQ(waiting.m_ptPos, (CPoint{600, 400}));
  EXPECT_EQ(waiting.GetShips()[0]->m_nHeavyOil, 30);
  EXPECT_THAT(m_aTold, testing::Contains("第二艦隊燃料欠乏の恐れあり"));
  EXPECT_EQ(enemy.GetShips()[0]->m_nHeavyOil, 90);
  EXPECT_FALSE(pDry);
  // Fleets that have sailed and fleets that have waited are both marked, so none of them is moved
  // again in this turn.
  for (const CForce* p : {&sailing, &waiting, &enemy}) EXPECT_TRUE(p->m_bSeaOperationDone);
}

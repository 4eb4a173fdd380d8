// Submarine squadrons over the edge of the map and back, by the rules alone.
#include "submarines/beyond_the_map.h"
#include "allies/allied_fixture.h"
#include "allies/new_ships.h"
#include "allies/ocean_transfers.h"
#include "allies/opening_fleets.h"
#include "combat/naval/submarine_detection.h"
#include "data/world/rute.h"
#include "data/world/weather.h"
#include "doc/stage.h"
#include "fixtures/squadrons.h"
#include "orders/fleet/voyage.h"
#include "submarines/distant_patrols.h"
#include "submarines/special_missions.h"

namespace {

// Stands in for the screen: keeps the reports as text, so that a test can search them, and the
// seas in which boats met a fleet.
class CLog : public CStage {
 public:
  void ShowSquadron(const CForce*, const std::string& strText) override { m_strTold += strText + "\n"; }
  ESubmarineBattle ChooseEngagement(CForce& boats, CForce& fleet, const CSubmarineDetection& detection,
                                    int nWeather) override {
    if (boats.IsBeyondMap()) m_seasMet.insert(boats.m_pLink->m_strName);
    return CStage::ChooseEngagement(boats, fleet, detection, nWeather);
  }
  bool Tells(const std::string& strText) const { return m_strTold.find(strText) != std::string::npos; }
  std::string m_strTold;
  std::set<std::string> m_seasMet;
};

class BeyondTheMap : public AlliedWorld {
 protected:
  // Makes the world fit for the missions: with Australia neutral, for one, the order to go there
  // is refused, as a test below shows.
  BeyondTheMap() {
    m_doc.GetWeather().SetAllClear();
    Header().m_bGermanyAtWar = true;
    for (const int n : {kNationUsa, kNationBritain, kNationAustralia}) Nation(n).m_nState = kAlliedPower;
  }

  CForce& AddSquadron(const char* pszClass, int nBoats, CPoint at) {
    return ::AddSquadron(m_doc, "第" + std::to_string(m_doc.GetForceCount()) + "潜水隊", pszClass, nBoats, at);
  }
  // Puts the boats in the middle of the mission's own edge, where the order is accepted. The raid
  // on the canal needs another class, one that carries aircraft.
  CForce& AddSquadron(int nMission, int nBoats = 2) {
    const bool bCanal = kSpecialMissions[nMission].work == kRaidCanal;
    return AddSquadron(bCanal ? "特型潜" : "丙型", nBoats, RectCenter(kSpecialMissions[nMission].edge));
  }
  CForce& SendOut(int nMission, int nBoats = 2) {
    CForce& squadron = AddSquadron(nMission, nBoats);
    EXPECT_STREQ(StartSpecialMission(m_doc, squadron), nullptr) << nMission;
    return squadron;
  }
  // Takes the ships from enemy forces beyond the map, so a voyage runs without battles and its
  // length and oil can be foretold.
  void EmptySeas() {
    for (CForce* p : m_doc.GetForceArray())
      if (p->IsBeyondMap() && !p->IsJapanese()) DeleteAll(p->GetShips());
  }
  // The phases of a turn that concern them.
  void PassTurn() {
    BeginOffMapPatrols(m_doc);
    RunOffMapPatrols(m_doc, m_log);
    BeginSpecialMissions(m_doc);
    // Has to stand between Begin and Run: enemies who are there once the turn has begun must be
    // gone before the squadrons move.
    if (m_bNobodyThere) EmptySeas();
    RunSpecialMissions(m_doc, m_log);
    for (CForce* p : m_doc.GetForceArray()) p->m_bSeaOperationDone = false;
    m_doc.DropRemoved();
  }

  bool m_bNobodyThere = true;
  CLog m_log;
};

}  // namespace

// The order asks for just the oil that the way takes; in Europe there is more.
TEST_F(BeyondTheMap, EveryMissionLeadsHome) {
  for (int i = 0; i < kMissionCount; ++i) {
    SCOPED_TRACE(i);
    const CSpecialMission& mission = kSpecialMissions[i];
    CForce& squadron = SendOut(i);
    const CPoint edge = RectCenter(mission.edge);
    const int nBefore = squadron.GetShips().GetMinMovesLeft();
    // The way out and the way back take the same number of legs, with the work between them and
    // one turn more. The forecast must shrink by exactly one a turn, so turns passed and turns to
    // come add up to this throughout.
    const int nAllTurns = 2 * mission.nLegs + mission.nWorkTurns + 1;
    int nTurns = 0;
    // The limit of 99 ends the loop for a squadron that doesn't come back, and the count of turns
    // then fails.
    for (; squadron.IsBeyondMap() && nTurns < 99; ++nTurns) {
      EXPECT_EQ(nTurns + GetTurnsToReturn(m_doc, squadron), nAllTurns);
      PassTurn();
    }
    EXPECT_EQ(nTurns, nAllTurns);
    EXPECT_EQ(squadron.m_ptPos, edge);
    EXPECT_EQ(squadron.m_nVoyageMode, kVoyageOperation);
    EXPECT_EQ(squadron.GetShips().GetMinMovesLeft(), nBefore - mission.nOil);
  }
  EXPECT_TRUE(m_log.Tells("晴嵐6機、パナマ運河爆撃に出撃せり"));
  EXPECT_TRUE(m_log.Tells("は欧州・大西洋任務地に到着"));
}

TEST_F(BeyondTheMap, WhoIsCalledBackSailsTheSameWay) {
  constexpr int kEurope = 1;
  CForce& squadron = SendOut(kEurope);
  const auto step = [&](bool bReturn) {
    m_log.m_strTold.clear();
    BeginSpecialMissions(m_doc);
    EmptySeas();
    // The wish to return is given between Begin and Run. Later steps pass false and the squadron
    // still sails home, so one such turn is enough.
    squadron.m_bMissionReturn = bReturn;
    RunSpecialMissions(m_doc, m_log);
  };
  for (int i = 0; i < 4; ++i) step(false);
  EXPECT_EQ(squadron.m_nMissionLegs, 3);
  EXPECT_STREQ(CheckMissionReturn(m_doc, squadron), nullptr);
  step(true);
  EXPECT_TRUE(m_log.Tells(" 帰投開始\n" + squadron.GetName() + "は復路２２に到着")) << m_log.m_strTold;
  for (int i = 0; i < 3; ++i) step(false);
  EXPECT_FALSE(squadron.IsBeyondMap());

  // Nearer to Europe only Europe has oil. If Germany gives up, they come back all the same.
  CForce& far = SendOut(kEurope);
  for (int i = 0; i < 22; ++i) PassTurn();
  EXPECT_STREQ(CheckMissionReturn(m_doc, far), "燃料不足の為、欧州到着まで帰投不可");
  Header().m_bGermanyAtWar = false;
  for (int i = 0; i < 22 + 1; ++i) PassTurn();
  EXPECT_FALSE(far.IsBeyondMap());
  EXPECT_GE(far.GetShips()[0]->m_nHeavyOil, 0);
}

TEST_F(BeyondTheMap, AnOrderThatCannotSucceedIsRefused) {
  // Names for the indices into kSpecialMissions, so their order must follow that table.
  enum { kIndianOcean, kEurope, kCanal, kSupplyLine, kAustralia, kWestCoast, kMadagascarPort };
  const auto refuse = [&](CForce& squadron) { return CheckSpecialMission(m_doc, squadron); };
  CForce& far = AddSquadron("丙型", 1, {500, 400});
  EXPECT_STREQ(refuse(far), "特殊任務進出海域外");
  EXPECT_STREQ(CheckOffMapPatrol(m_doc, far), "マップ外哨戒進出海域外");
  EXPECT_STREQ(refuse(AddSquadron("乙型", 1, RectCenter(kSpecialMissions[kWestCoast].edge))),
               "甲標的数０の為攻撃不能！");
  CForce& small = AddSquadron("海大3型", 1, RectCenter(kSpecialMissions[kSupplyLine].edge));
  small.GetShips()[0]->m_nHeavyOil = 34 * small.GetShips()[0]->m_pClass->m_nFuelUse;
  EXPECT_STREQ(refuse(small), "航続残不足") << "it would come back to the edge, but into no port";
  CForce& raiders = AddSquadron(kCanal);
  // Accepted first, so the refusal after the aircraft are gone can have no other cause.
  EXPECT_STREQ(refuse(raiders), nullptr);
  for (CShip* p : raiders.GetShips()) p->m_pAirList->RemoveAll();
  EXPECT_STREQ(refuse(raiders), "晴嵐未搭載、パナマ運河爆撃実行できず");
  CForce& hunters = AddSquadron(kIndianOcean);
  hunters.m_bSurfaced = true;
  EXPECT_STREQ(refuse(hunters), "浮上状態はマップ外任務不可");
  hunters.m_bSurfaced = false;
  for (CShip* p : hunters.GetShips()) p->ClearAmmunition();
  EXPECT_STREQ(refuse(hunters), "魚雷残０の為攻撃不能！");
  // One squadron under way takes up the room at this port, so a second one that is otherwise fit
  // is turned away.
  SendOut(kMadagascarPort);
  EXPECT_STREQ(refuse(AddSquadron(kMadagascarPort)), "参加部隊数オーバー");
  Nation(kNationAustralia).m_nState = kNeutralNation;
  EXPECT_STREQ(refuse(AddSquadron(kAustralia)), "「濠州作戦」進出不可");
}

TEST_F(BeyondTheMap, ASquadronSplitsWhereThereIsRoomForAnother) {
  constexpr int kIndianOcean = 0, kEurope = 1;
  EXPECT_TRUE(CanSplitSquadron(m_doc, SendOut(kIndianOcean, 2)));
  EXPECT_FALSE(CanSplitSquadron(m_doc, SendOut(kIndianOcean, 1)));
  EXPECT_FALSE(CanSplitSquadron(m_doc, SendOut(kEurope, 2))) << "one may go there";
}

// One voyage to Europe once took the U-boats of all later years.
TEST_F(BeyondTheMap, GermanyAnswersWithUBoats) {
  std::vector<int>& visits = Header().m_aUBoatVisits;
  visits.assign(150, 0);
  // Places from 100 on stand for later years. Three boats may add 3 * GetUBoatRate() visits before
  // them, next to the one at 5, and must leave 120 and 140 alone.
  visits[5] = visits[120] = visits[140] = 1;
  SendOut(1, 3);
  for (int i = 0; i < 25; ++i) PassTurn();
  EXPECT_EQ(std::count(visits.begin(), visits.begin() + 100, 1), 1 + 3 * Header().GetUBoatRate());
  EXPECT_EQ(std::count(visits.begin() + 100, visits.end(), 1), 2);
  // The count alone wouldn't notice if the two had moved.
  EXPECT_EQ(visits[120] + visits[140], 2);
}

TEST_F(BeyondTheMap, AClosedCanalOpensAgain) {
  constexpr int kCanal = 2;
  SendOut(kCanal, 3);
  for (int i = 0; i < 10; ++i) PassTurn();
  EXPECT_TRUE(Header().IsCanalClosed());
  EXPECT_EQ(Header().m_nCanalClosedTurns, 9);
  // PassTurn doesn't call OpenCanal, so the canal is still closed for 9 turns when the second raid
  // comes. The loop at the end counts them down, and the ninth call opens it.
  for (int i = 0; i < 12; ++i) PassTurn();
  SendOut(kCanal, 1);
  for (int i = 0; i < 10; ++i) PassTurn();
  EXPECT_EQ(Header().m_nCanalClosedTurns, 9) << "a weak second raid doesn't shorten the repairs";
  for (int i = 0; i < 9; ++i) {
    EXPECT_TRUE(Header().IsCanalClosed());
    OpenCanal(m_doc);
  }
  EXPECT_FALSE(Header().IsCanalClosed());
}

TEST_F(BeyondTheMap, MidgetSubmarinesAttackAPortWithTraffic) {
  CForce& squadron = SendOut(6, 5);
  for (int i = 0; i < 4; ++i) PassTurn();
  EXPECT_TRUE(m_log.Tells("入出港なし攻撃不可！"));
  EXPECT_EQ(squadron.m_nMissionState, kMissionAtWork);
  CBase& port = *m_doc.GetOffMapBase(kMadagascar);
  port.m_bPortTraffic = true;
  CShipArray ships = ShipsAt(kMadagascar);
  // The port still has traffic but no ships now, and the midget submarines are held back. With the
  // ships back in port the five are used up in one turn.
  ships.SetLocation(m_doc.GetOffMapBase(kUsEastPort));
  PassTurn();
  EXPECT_EQ(squadron.GetShips().CountMidgetSubmarines(), 5) << "the ships have left";
  ships.SetLocation(&port);
  PassTurn();
  EXPECT_EQ(squadron.GetShips().CountMidgetSubmarines(), 0);
  PassTurn();
  EXPECT_TRUE(m_log.Tells("甲標的数０の為攻撃不能！"));
  EXPECT_EQ(squadron.m_nMissionState, kMissionAtWork) << "it stays its turns";
}

TEST_F(BeyondTheMap, PatrolsComeHomeWithOilForTheNearestPort) {
  std::vector<CForce*> squadrons;
  for (const CPoint edge : {CPoint{1019, 40}, {1019, 287}, {1019, 533}, {768, 655}, {80, 655}, {4, 455}}) {
    CForce& squadron = AddSquadron("乙型", 2, edge);
    ASSERT_STREQ(StartOffMapPatrol(m_doc, squadron), nullptr) << edge.x << " " << edge.y;
    squadron.m_bSeaOperationDone = false;
    squadrons.push_back(&squadron);
  }
  BeginOffMapPatrols(m_doc);
  // Called back in the same turn in which it set out, so it's home at the end of this Run.
  squadrons[0]->m_bMissionReturn = true;
  RunOffMapPatrols(m_doc, m_log);
  EXPECT_FALSE(squadrons[0]->IsBeyondMap());
  EXPECT_TRUE(m_log.Tells(squadrons[0]->GetName() + " 帰投開始"));
  for (int i = 0; i < 60; ++i) PassTurn();
  for (const CForce* p : squadrons) {
    EXPECT_FALSE(p->IsBeyondMap());
    double dNearest = 1e9;
    // The least range must exceed the straight way to the nearest Japanese base with a port, in
    // kilometres, so a squadron back at the edge can still get in.
    for (const CBase* pBase : m_doc.GetBaseArray())
      if (pBase->IsJapanese() && pBase->m_nPortSize != kNoPort)
        dNearest = std::min(dNearest, 1.0 * PointDistance(p->m_ptPos, pBase->m_ptPos) * kKmPerMapUnit);
    EXPECT_GT(p->GetShips().GetMinRange(), dNearest);
  }
}

TEST_F(BeyondTheMap, TheLeastOilForAPatrolLastsForATurn) {
  CForce& squadron = AddSquadron("呂100型", 1, {768, 655});
  CShip& boat = *squadron.GetShips()[0];
  // Adds one m_nFuelUse of oil at a time until the order is no longer refused, which finds the
  // least that is accepted. The assertion ends the loop if even a full tank won't do.
  for (boat.m_nHeavyOil = 0; StartOffMapPatrol(m_doc, squadron); boat.m_nHeavyOil += boat.m_pClass->m_nFuelUse)
    ASSERT_LT(boat.m_nHeavyOil, boat.m_pClass->m_nHeavyOil);
  PassTurn();
  EXPECT_TRUE(squadron.IsBeyondMap());
}

// Allied fleets sail home along their routes, to the edges of the map.
TEST_F(BeyondTheMap, PatrolsMeetFleetsInTenOfTheSeas) {
  std::set<int> seas;
  for (CRute* p : m_doc.GetUsaRuteArray()) {
    const int nSea = p->m_bSubmarine ? -1 : CForce().GetOffMapBaseAt(p->m_aPoints.back());
    // The insertion stands last, so a route that is passed over for another reason doesn't use up
    // its sea. Each sea gets one patrol and one fleet.
    if (nSea < 0 || !p->m_pEnd->m_bOffMap || !seas.insert(nSea).second) continue;
    CForce& squadron = AddSquadron("乙型", 1, p->m_aPoints.back());
    ASSERT_STREQ(StartOffMapPatrol(m_doc, squadron), nullptr) << nSea;
    CForce& fleet = m_doc.AddForce();
    fleet.m_nSide = kSideAllies;
    fleet.m_nVoyageMode = kVoyageStrikeReturn;
    CreateAlliedShip(m_doc, Class("ﾌﾚｯﾁｬｰ"))->m_pLocation = &fleet;
    for (CShip* pShip : fleet.GetShips()) pShip->FillFromClass();
    constexpr int kLastKm = 100;
    // Near the end of the route, since a single SailForce has to bring the fleet to the waiting
    // patrol.
    PlaceFleetOnRoute(fleet, *p->m_pStart, *p->m_pEnd, *p, kLastKm);
    SailForce(m_doc, fleet, m_log);
  }
  EXPECT_GE(m_log.m_seasMet.size(), 10U);
  EXPECT_EQ(m_log.m_seasMet.size(), seas.size());
}

// Against everybody who may wait there: whoever isn't lost is home in time, and nobody lives on without boats.
TEST_F(BeyondTheMap, NobodyIsStrandedInManyVoyages) {
  m_bNobodyThere = false;
  int nLost = 0, nHome = 0;
  for (int nSeed = 1; nSeed <= 12; ++nSeed) {
    SeedRandom(nSeed);
    // A reference that becomes empty when its squadron is lost and removed, where a plain pointer
    // would dangle.
    std::vector<CRef<CForce>> squadrons;
    for (int i = 0; i < kMissionCount; ++i) squadrons.emplace_back(&SendOut(i, 3));
    // Long enough for whoever is left to be home; one still out could get the orders of the next
    // seed refused for want of room.
    for (int i = 0; i < 60; ++i) PassTurn();
    for (const CRef<CForce>& p : squadrons) {
      if (!p) {
        ++nLost;
        continue;
      }
      ++nHome;
      EXPECT_FALSE(p->IsBeyondMap());
      EXPECT_FALSE(p->GetShips().IsEmpty());
    }
  }
  EXPECT_GT(nHome, nLost);
  EXPECT_TRUE(m_log.Tells(" 敵艦隊発見！"));
}

// Single missions, from take-off to the way home.
#include "orders/air/air_mission.h"
#include "combat/air/air_combat.h"
#include "combat/air/fleet_raid.h"
#include "data/forces/air_list.h"
#include "data/forces/engine.h"
#include "data/world/sinario_header.h"
#include "data/world/weather.h"
#include "doc/ship_removal.h"
#include "doc/stage.h"
#include "doc/work/turn_work.h"
#include "orders/air/auto_air_moves.h"
#include "orders/air/base_air_plan.h"
#include "orders/air/counter_attack.h"
#include "orders/air/missing_aircraft.h"
#include "orders/air/patrol.h"
#include "orders/air/take_off_and_landing.h"
#include "platform/check_flags.h"
#include "ships/fleet_fixture.h"
#include "ui/question.h"
#include "ui/settings.h"

using testing::ElementsAre;
using testing::HasSubstr;

namespace {

// Flies single missions, patrols, counter-attacks and registered transfers directly on the
// document, with CNotes standing in for the screen. Send and MakePatrol turn ready aircraft into a
// sortie, the flying functions carry it out, and CNotes counts steps, fights, raids, losses and
// requests to the player. Questions are answered with 1 and their texts kept in told, so the tests
// can check both the outcome and what the player was told. CNotes can also sink the raided fleet,
// which lets a test see what follows when a fleet vanishes in the middle of a mission.
class AirMission : public CFleetTest {
 protected:
  // Notes what happens, and can sink ships in place of bombs.
  struct CNotes : CStage {
    explicit CNotes(CKavrelDoc& doc) : m_doc(doc) {}
    void ShowFlight(CAirForce&) override { ++nSteps; }
    // Puts the whole unit on the fleet's first ship as used aircraft. Each slot is emptied while
    // it is added, so no aircraft is counted twice.
    void LandOnDeck(CForce& fleet, CAirForce& unit) override {
      CShip& ship = *fleet.GetShips()[0];
      ship.RestoreAirList();
      for (CAirForce::CSlot& slot : unit.m_aSlots)
        if (slot.m_pType) ship.m_pAirList->Of(slot.m_pType).m_nUsed += std::exchange(slot.m_nCount, 0);
    }
    void Fight(CAirCombat& combat) override {
      // Notes whose interceptors fought, which gives the order in which the fleets were met.
      aFights.push_back(combat.GetUnit(CAirCombat::kInterceptors).m_pStart->m_strName);
    }
    void Fight(CFleetRaid& raid) override {
      ++nRaids;
      // Deletes the ships for good, and references to the fleet may be dead afterwards; tests that
      // set bSinks must reckon with that.
      if (bSinks) DeleteShips(m_doc, raid.GetFleet().GetShips());
    }
    void CountLost(int nAircraft) override { nLost += nAircraft; }
    // The comma counts the request and then returns false: the player is asked but sends nobody
    // up.
    bool Organize(CBasePoint&, const CAirTask&, CAirSortie&) override { return ++nAsked, false; }

    CKavrelDoc& m_doc;
    std::vector<std::string> aFights;
    int nSteps = 0, nRaids = 0, nLost = 0, nAsked = 0;
    bool bSinks = false;
  };

  AirMission() {
    carrier.m_nAirfield = 60;
    carrier.m_nAircraft = 100;
    // Fine weather everywhere, so that flights are held back only where a test wants it.
    doc.GetWeather().m_aStates.fill(kFine);
    SetAnswerer([this](const CQuestion& question) {
      told.push_back(question.strText);
      return 1;
    });
  }
  // The answerer holds a pointer to this fixture and must not outlive it.
  ~AirMission() override { SetAnswerer({}); }

  CAir& AddType(const char* pszName, int nRole) {
    CAir& type = doc.AddAir();
    type.m_strName = pszName;
    type.m_nRole = nRole;
    type.m_nEngines = 1;
    type.m_nLightOilUse = 1;
    // A generous range in every slot lets a type do any task; tests set single slots to 0 to rule
    // one out.
    for (CAirEquipment& equipment : type.m_aSlots) equipment.m_nRange = 2000;
    return type;
  }
  CAirSortie MakePatrol(CBase& base) {
    CAirSortie sortie{std::make_unique<CAirForce>(), {}};
    CAirOrganize& group = sortie.groups.AddNew();
    group.AddReconEntries(base.m_AirList);
    group[0].m_nAssigned = 8;
    // BuildAirForce makes the unit from the groups, so the aircraft must be assigned before it is
    // called.
    sortie.groups.BuildAirForce(*sortie.pUnit);
    sortie.pUnit->m_nMission = kTemporaryPatrol;
    sortie.pUnit->m_nRange = 900;
    sortie.pUnit->m_pStart = sortie.pUnit->m_pEnd = &base;
    return sortie;
  }
  CForce& AddCarrier(const char* pszName, CPoint at, int nSide, int nFighters, int nBombers = 0) {
    CForce& fleet = AddForce(nullptr, nSide);
    fleet.m_strName = pszName;
    fleet.m_ptPos = at;
    CShip& ship = AddShip(carrier, &fleet);
    ship.m_nSide = nSide;
    // Of adds an entry for a type that isn't listed yet, so it is called only for types that are
    // really aboard. Otherwise the checks on list sizes would count empty ones.
    if (nFighters) ship.m_pAirList->Of(&fighter).m_nReady = nFighters;
    if (nBombers) ship.m_pAirList->Of(&bomber).m_nReady = nBombers;
    return fleet;
  }
  CBase& AddBase(const char* pszName, CPoint at, int nSide = kSideJapan) {
    CBase& base = doc.AddBase();
    base.m_strName = pszName;
    base.m_ptPos = at;
    base.m_nSide = nSide;
    base.m_nAirfieldCapacity = 100;
    base.m_StockNotMoved.SetAmount(kLightOil, 1000);
    return base;
  }
  CAirSortie Send(CForce& fleet, CBasePoint& target, int nBombers, int nMission = kBombingLow) {
    CAirSortie sortie{std::make_unique<CAirForce>(), {}};
    CAirOrganize& group = sortie.groups.AddNew();
    group.m_pShip = fleet.GetShips()[0];
    group.AddBombingEntries(*group.m_pShip->m_pAirList);
    // The bombers are assigned under their first bomb slot, since one type can have an entry for
    // each load.
    group[group.FindEntry(&bomber, CAir::kBombSlot1)].m_nAssigned = nBombers;
    sortie.groups.BuildAirForce(*sortie.pUnit);
    CAirForce& unit = *sortie.pUnit;
    unit.m_nSide = fleet.m_nSide;
    unit.m_nMission = nMission;
    // Start and end are the same fleet, so the survivors come home to it.
    unit.m_pStart = unit.m_pEnd = &fleet;
    unit.m_pTarget = &target;
    return sortie;
  }
  const CAirList& Aboard(const CForce& fleet) { return *fleet.GetShips()[0]->m_pAirList; }

  // The class and the types are made before the constructor body runs, which is why it can set the
  // carrier's values.
  CClass& carrier = AddClass(kFleetCarrier, "空母");
  CAir& fighter = AddType("零戦", CAir::kFighter);
  CAir& bomber = AddType("９９艦爆", CAir::kBomber);
  std::vector<std::string> told;
  CNotes screen{doc};
};

}  // namespace

TEST_F(AirMission, MeetsTheNeighboursFirstAndComesHome) {
  CForce& own = AddCarrier("南雲", {500, 300}, kSideJapan, 0, 40);
  CForce& target = AddCarrier("敵", {520, 300}, kSideAllies, 20);
  AddCarrier("近", {523, 300}, kSideAllies, 20);
  AddCarrier("遠", {528, 300}, kSideAllies, 20);
  AddCarrier("外", {540, 300}, kSideAllies, 20);
  FlyMission(doc, Send(own, target, 30), screen);
  // At 3 and 8 map units from the target the neighbours join in, the farther one first; the fleet
  // 20 units away stays out.
  EXPECT_THAT(screen.aFights, ElementsAre("遠", "近", "敵")) << "who waits over the target comes last";
  EXPECT_EQ(screen.nRaids, 1);
  // Twenty map units each way, one step for each.
  EXPECT_EQ(screen.nSteps, 40) << "there and back";
  EXPECT_TRUE(target.m_bReconnoitred);
  EXPECT_EQ(Aboard(own).GetListSize(), 1);
  // 30 of the 40 bombers flew and came back as used; the 10 that stayed are still ready.
  EXPECT_EQ(Aboard(own)[0].m_nReady, 10);
  EXPECT_EQ(Aboard(own)[0].m_nUsed, 30);
  EXPECT_EQ(own.GetShips()[0]->m_nLightOil, 97);
  EXPECT_EQ(Aboard(target).GetListTotal(), 20) << "they have landed, too";
  EXPECT_EQ(screen.nLost, 0);
}

TEST_F(AirMission, ThePlayerIsAskedOnlyWhereSomebodyCanRise) {
  CForce& enemy = AddCarrier("敵", {500, 300}, kSideAllies, 0, 40);
  CForce& own = AddCarrier("南雲", {520, 300}, kSideJapan, 20);
  FlyMission(doc, Send(enemy, own, 10), screen);
  EXPECT_EQ(screen.nAsked, 1);

  // The fuel is kept aside and put back below, so that the third flight is refused for want of
  // ready fighters and not of fuel.
  const int nLightOil = std::exchange(own.GetShips()[0]->m_nLightOil, 0);
  FlyMission(doc, Send(enemy, own, 10), screen);
  EXPECT_EQ(screen.nAsked, 1) << "nobody rises without fuel";
  own.GetShips()[0]->m_nLightOil = nLightOil;

  auto& fighters = own.GetShips()[0]->m_pAirList->Of(&fighter);
  // All fighters count as used now, so none is ready to rise. This time the player gets a message
  // in place of a question.
  fighters.m_nUsed = std::exchange(fighters.m_nReady, 0);
  FlyMission(doc, Send(enemy, own, 10), screen);
  EXPECT_EQ(screen.nAsked, 1);
  EXPECT_THAT(told, testing::Contains("南雲 出撃可能な戦闘機なし 迎撃不可"));
}

TEST_F(AirMission, MessagesOfRaidsGoByThemselvesWhereThePlayerWishesSo) {
  CForce& enemy = AddCarrier("敵", {500, 300}, kSideAllies, 0, 40);
  CBase& base = AddBase("ラバウル", {510, 300});
  base.m_AirList.Of(&fighter).m_nReady = 20;
  AddCarrier("南雲", {511, 300}, kSideJapan, 20);
  int nWaiting = 0;
  // Replaces the fixture's answerer and captures a local counter, so nothing may be asked after
  // the test body; the destructor then removes it.
  SetAnswerer([&](const CQuestion& question) {
    told.push_back(question.strText);
    // A question with no closing time would wait for the player, and with the setting on there
    // must be none.
    nWaiting += question.nCloseAfterMs == 0;
    return 1;
  });
  GBLBASEBOMBINGAUTOMESSAGE = 1;
  FlyMission(doc, Send(enemy, base, 10), screen);
  // The setting is global and must be reset, or later tests would run with it.
  GBLBASEBOMBINGAUTOMESSAGE = 0;
  // The carrier one map unit away defends the base as well. Other messages may come between, so
  // only these three are required.
  EXPECT_THAT(told, testing::IsSupersetOf({"ラバウル上空に敵編隊来襲！", "ラバウルの迎撃！", "南雲の迎撃！"}));
  EXPECT_EQ(nWaiting, 0);
}

TEST_F(AirMission, ScoutsOverBasesAreToldTogetherLater) {
  CForce& enemy = AddCarrier("敵", {500, 300}, kSideAllies, 0, 40);
  FlyMission(doc, Send(enemy, AddBase("ラバウル", {510, 300}), 1, kReconFlight), screen);
  EXPECT_THAT(told, ElementsAre());
  // A scouted base is only noted by name in the turn's work; no message appears during the flight.
  EXPECT_THAT(doc.Work().m_pTurn->m_aScoutedBases, ElementsAre("ラバウル"));
}

TEST_F(AirMission, WhoseCarrierWasSunkMeanwhileIsLost) {
  // With no range as interceptors, the bombers aboard the target can't rise against the raid.
  bomber.m_aSlots[CAir::kInterceptSlot].m_nRange = 0;
  CForce& own = AddCarrier("南雲", {500, 300}, kSideAllies, 0, 40);
  CForce& target = AddCarrier("敵", {520, 300}, kSideJapan, 0, 30);
  screen.bSinks = true;
  // Turns null when the fleet is deleted, whereas the plain reference above would dangle. After
  // the flight only this one may be looked at.
  const CRef<CForce> pTarget = &target;
  FlyMission(doc, Send(own, target, 30), screen);
  EXPECT_FALSE(pTarget);
  EXPECT_THAT(told, testing::Contains("敵壊滅！"));
  EXPECT_THAT(told, testing::Not(testing::Contains("敵の迎撃！"))) << "nobody is asked what bombers should do";
  EXPECT_EQ(Aboard(own).GetListTotal(), 40);

  CAirForce unit;
  unit.m_nMission = kInterceptLow;
  unit.m_aSlots[0] = {&fighter, 0, 12};
  // A force without ships offers no deck, so all 12 aircraft of the returning unit are lost and
  // counted.
  CForce& empty = AddForce();
  empty.m_strName = "第一艦隊";
  unit.m_pEnd = &empty;
  LandUnit(doc, unit, screen);
  EXPECT_EQ(screen.nLost, 12);
  EXPECT_EQ(told.back(), "第一艦隊迎撃編隊は全機不時着しました");
}

// The percentages before chance wavers.
TEST_F(AirMission, SingleSeatersLoseTheirWayOnLongFlights) {
  CBase& home = AddBase("ラバウル", {500, 300});
  CAir& scout = AddType("偵察機", CAir::kReconnaissance);
  // Takes away the fighter's scouting range, so that only the other type can lead the way.
  fighter.m_aSlots[CAir::kReconSlot].m_nRange = 0;
  // One case per row; the last two fields are written only where they differ from a low raid by
  // the navy. A map unit is 28 km, so 17 units make 476 km and 18 make 504, and the risk begins
  // between them. Two scouts among ten aircraft halve the 6 percent for 40 units even under
  // clouds, and three remove the risk by day at any distance listed, but not by night.
  struct {
    int nFighters, nScouts, nMapUnits, nWeather;
    double dPercent;
    int nMission = kBombingLow, nNationality = CAir::kJapaneseNavy;
  } const kCases[] = {
      {10, 0, 17, kFine, 0},   // 476 km
      {10, 0, 18, kFine, 3},   // 504 km
      {10, 0, 40, kFine, 6},   // 1,120 km
      {10, 0, 90, kRain, 24},  // 2,520 km
      {8, 2, 40, kCloudy, 3},
      {7, 3, 200, kRain, 0},
      {7, 3, 40, kFine, 4, kBombingNight},
      {10, 0, 40, kFine, 10, kBombingLow, CAir::kJapaneseArmy},
  };
  for (const auto& c : kCases) {
    CBase& target = AddBase("目標", {500 + c.nMapUnits, 300}, kSideAllies);
    CAirForce unit;
    unit.m_nMission = c.nMission;
    // The type is shared by all cases, so its nationality has to be set again in each.
    fighter.m_nNationality = c.nNationality;
    unit.m_pStart = unit.m_pEnd = &home;
    unit.m_pTarget = &target;
    unit.m_aSlots[0] = {&fighter, 0, c.nFighters};
    if (c.nScouts) unit.m_aSlots[1] = {&scout, 0, c.nScouts};
    doc.GetWeather().m_aStates.fill(c.nWeather);
    // Compares the computed rate itself, so the result doesn't depend on chance.
    EXPECT_DOUBLE_EQ(GetMissingRate(doc, unit).dPercent, c.dPercent) << c.nFighters << " over " << c.nMapUnits;
  }
}

TEST_F(AirMission, AMetFleetStrikesBackUnlessItsEnemyHasTooManyGuns) {
  CForce& enemy = AddCarrier("敵", {520, 300}, kSideAllies, 0, 9);
  CForce& own = AddCarrier("南雲", {519, 300}, kSideJapan, 0);
  // Gives the bombers one small bomb each, so that they carry something to strike with.
  bomber.m_aSlots[CAir::kBombSlot1].m_nLoadKind = CAirEquipment::kSmallBomb;
  bomber.m_aSlots[CAir::kBombSlot1].m_nLoadCount = 1;
  constexpr int kAll = 9;
  // Nine ready bombers aren't enough and ten are, as the same call shows once the count is raised.
  EXPECT_FALSE(MakeCounterAttack(enemy, own, kAll).pUnit) << "nine are too few";
  enemy.GetShips()[0]->m_pAirList->Of(&bomber).m_nReady = 10;
  // With 0 in place of kAll even the ten bombers stay on deck.
  EXPECT_FALSE(MakeCounterAttack(enemy, own, 0).pUnit) << "the fleet sleeps";
  CAirSortie sortie = MakeCounterAttack(enemy, own, kAll);
  ASSERT_TRUE(sortie.pUnit);
  EXPECT_EQ(sortie.pUnit->GetAircraftCount(), 10);
  EXPECT_EQ(sortie.groups[0]->m_pShip, enemy.GetShips()[0]);

  CheckFlags[CF_INTERSEPT_MAX] = true;
  screen.bSinks = true;
  // The raid sinks the fleet that was moving, and false tells the caller that it is gone. Its
  // reference is dead from here on, so only the striking fleet is examined below.
  EXPECT_FALSE(FlyCounterAttack(doc, enemy, own, screen)) << "the moving fleet has gone";
  EXPECT_EQ(screen.nSteps, 0);
  EXPECT_EQ(Aboard(enemy).GetListTotal(), 10);
  // The flags are global. Between setting and clearing them there are only EXPECTs, so the reset
  // is reached even if one fails.
  CheckFlags = {};
}

TEST_F(AirMission, ThePlayerIsAskedToStrikeBackOnlyWithAircraftThatMay) {
  CForce& enemy = AddCarrier("敵", {520, 300}, kSideAllies, 0);
  CForce& own = AddCarrier("南雲", {519, 300}, kSideJapan, 0, 9);
  own.GetShips()[0]->m_nLightOil = 100;
  bomber.m_aSlots[CAir::kBombSlot1].m_nLoadKind = CAirEquipment::kSmallBomb;
  bomber.m_aSlots[CAir::kBombSlot1].m_nLoadCount = 1;
  // Asking takes fewer aircraft than a strike made without the player: nine are enough here.
  // Organize declines, so nobody is sunk and the result is true.
  EXPECT_TRUE(FlyCounterAttack(doc, own, enemy, screen));
  EXPECT_EQ(screen.nAsked, 1);
  bomber.m_nBasing = CAir::kFloatPlane;
  EXPECT_TRUE(FlyCounterAttack(doc, own, enemy, screen));
  EXPECT_EQ(screen.nAsked, 1) << "the seaplanes of cruisers can't";
}

TEST_F(AirMission, OnlyFleetsWithEnoughAircraftAreAskedForAPatrolOnDeparture) {
  CForce& fleet = AddCarrier("南雲", {520, 300}, kSideJapan, 0, 7);
  // Fuel is provided so that the number of aircraft alone decides: seven bring no question, eight
  // do.
  fleet.GetShips()[0]->m_nLightOil = 100;
  FlyDeparturePatrol(doc, fleet, screen);
  EXPECT_EQ(screen.nAsked, 0);
  fleet.GetShips()[0]->m_pAirList->Of(&bomber).m_nReady = 8;
  FlyDeparturePatrol(doc, fleet, screen);
  EXPECT_EQ(screen.nAsked, 1);
  EXPECT_TRUE(told.empty());
}

TEST_F(AirMission, ARegularPatrolThatCantFlyIsToldWhenItIsChosen) {
  CBase& base = AddBase("ラバウル", {500, 300});
  // The plan is built anew for each call, so that it sees the present number of aircraft and the
  // present launch level.
  const auto find = [&](int nReady) {
    base.m_AirList.Of(&bomber).m_nReady = nReady;
    CBaseAirPlan plan(base, {.nMission = kRegularPatrol});
    plan.SetEntryCount(0, 1);
    return FindPatrolObstacle(plan.MakeSortie());
  };
  EXPECT_EQ(find(6), "定期哨戒には8機が必要ですが、飛べる９９艦爆は6機です。");
  EXPECT_EQ(find(8), "");
  // One above what the airfield can handle, so the eight ready aircraft can't take off.
  bomber.m_nLaunchLevel = base.m_nAirfieldCapacity + 1;
  EXPECT_EQ(find(8), "飛行場能力が足りず、９９艦爆は発進できません。");
}

TEST_F(AirMission, RegularPatrolsFlyWhereNothingForbidsIt) {
  CBase& base = AddBase("ラバウル", {500, 300});
  CForce& fleet = AddCarrier("南雲", {600, 300}, kSideJapan, 0, 8);
  base.m_pPatrolAir = fleet.m_pPatrolAir = &bomber;
  base.m_nPatrolMode = kNormalPatrol;
  // A fleet's patrol needs the ship it flies from as well as the type; a base needs only the type.
  fleet.m_pPatrolShip = fleet.GetShips()[0];
  base.m_AirList.Of(&bomber).m_nReady = 7;
  FlyRegularPatrols(doc, screen);
  // One aircraft short, the base is told why it can't fly, and the carrier's patrol goes on
  // regardless.
  EXPECT_THAT(told, ElementsAre("ラバウルは９９艦爆機数不足のため哨戒不可能", "南雲通常哨戒完了"));
  EXPECT_EQ(fleet.m_nPatrolRadius, GetPatrolRange(bomber));
  EXPECT_EQ(Aboard(fleet)[0].m_nUsed, 8);

  base.m_AirList.Of(&bomber).m_nReady = 8;
  told.clear();
  FlyRegularPatrols(doc, screen);
  // The second round flies only where the first failed: the base has its eighth aircraft now, and
  // the fleet has patrolled already.
  EXPECT_THAT(told, ElementsAre("ラバウル通常哨戒完了", "南雲は既に哨戒済の為定期哨戒中止"));
  EXPECT_EQ(base.m_nPatrolRange, GetPatrolRange(bomber));
  EXPECT_EQ(base.m_AirList[0].m_nUsed, 8);
  // The patrol of eight took one unit of light oil from the 1,000 that AddBase stores.
  EXPECT_EQ(base.m_StockNotMoved.GetLightOilAmount(), 999);
}

TEST_F(AirMission, APatrolTellsOfSubmarinesAndADepartureOfFleets) {
  CBase& base = AddBase("ラバウル", {500, 300});
  for (const bool bOnDeparture : {false, true}) {
    // The patrol of the round before has used up its eight aircraft, so they are made ready again.
    base.m_AirList.Of(&bomber).m_nReady = 8;
    for (const bool bFleet : {false, true}) {
      CForce& enemy = AddForce(nullptr, kSideAllies);
      enemy.m_ptPos = {510, 300};
      // One enemy is a surfaced fleet and the other a submerged force that isn't one. Both lie at
      // the same place, so only the kind of patrol decides which is reported.
      enemy.m_bFleet = enemy.m_bSurfaced = bFleet;
    }
    CAirSortie sortie = MakePatrol(base);
    sortie.pUnit->m_nPatrolKind = 0;  // which finds both
    FlyPatrol(doc, std::move(sortie), bOnDeparture, screen);
    EXPECT_EQ(told.back(), bOnDeparture ? "ラバウル東方140km地点に敵艦隊発見！" : "ラバウル周辺で敵潜水隊の兆候あり！");
    EXPECT_EQ(told.size(), 2u);
    told.clear();
  }
}

TEST_F(AirMission, APatrolOfThePlayersSparesTheRegularOne) {
  CBase& base = AddBase("ラバウル", {500, 300});
  base.m_pPatrolAir = &bomber;
  // Enough for two patrols of eight, so a regular one that stays down can't be put down to a lack
  // of aircraft.
  base.m_AirList.Of(&bomber).m_nReady = 16;
  FlyPatrol(doc, MakePatrol(base), false, screen);
  EXPECT_EQ(base.m_nPatrolRange, 900);
  // The patrol leaves its range on the base but not the mark of the regular one. The range is
  // enough to have the regular patrol called off, which spares the other eight aircraft.
  EXPECT_FALSE(base.m_bPatrol) << "that one hasn't flown";
  FlyRegularPatrols(doc, screen);
  EXPECT_EQ(told.back(), "ラバウルは既に哨戒済の為定期哨戒中止");
  EXPECT_EQ(base.m_AirList[0].m_nReady, 8);
}

TEST_F(AirMission, EveryTwentyAircraftShotDownCostTheCrewsOnePoint) {
  // A reference into the header, so each landing's effect shows in it at once and adds up over the
  // cases.
  int& nSkill = doc.GetSinarioHeader().m_nCrewSkill[CAir::kJapaneseNavy] = 20;
  // Full twenties count: 19 shot down cost nothing and 40 cost two points. 600 would cost thirty,
  // but the skill stops at 1 and stays there when it happens again.
  for (const auto& [nShotDown, nAfter] : {std::pair{19, 20}, {40, 18}, {600, 1}, {600, 1}}) {
    CAirForce unit;
    unit.m_pEnd = &AddBase("東京", {500, 200});
    unit.m_aSlots[0] = {&fighter, 0, 1};
    unit.m_aShotDown[0] = nShotDown;
    LandUnit(doc, unit, screen);
    EXPECT_EQ(nSkill, nAfter);
  }
}

TEST_F(AirMission, RegisteredMovementsAreFlownAnewEachTurn) {
  CBase& from = AddBase("東京", {500, 200});
  CBase& to = AddBase("父島", {520, 230});
  from.m_AirList.Of(&fighter).m_nReady = 30;
  CAirForce& order = doc.GetAutoAirForce().AddNew();
  order.m_nMission = kAutoTransfer;
  order.m_aSlots[0] = {&fighter, 0, 20};
  order.m_pStart = &from;
  order.m_pEnd = &to;
  FlyAutoAirMoves(doc, screen);
  FlyAutoAirMoves(doc, screen);
  // The order asks for 20 each time. The first flight takes 20 of the 30 and the second the
  // remaining 10, after which the type vanishes from the list of the base it left.
  EXPECT_EQ(to.m_AirList[0].m_nUsed, 30) << "twenty, then what was left";
  EXPECT_EQ(from.m_AirList.GetListSize(), 0);

  // From here the obstacles pile up without being removed, so each new message also shows which is
  // told first: the landing field gives way to the take-off field, and that to the weather. By now
  // no aircraft are left, yet the obstacles are still reported.
  to.m_nAirfieldCapacity = 10;
  FlyAutoAirMoves(doc, screen);
  EXPECT_EQ(told.back(), "父島飛行場能力不足の為着陸不可！");
  fighter.m_nLaunchLevel = from.m_nAirfieldCapacity + 1;
  FlyAutoAirMoves(doc, screen);
  EXPECT_EQ(told.back(), "東京の飛行場能力不足の為離陸不可！");
  doc.GetWeather().m_aStates.fill(kTyphoon);
  FlyAutoAirMoves(doc, screen);
  EXPECT_EQ(told.back(), "東京は悪天候の為離陸不可！");
  // Losing the destination outranks all the other obstacles and is the one that deletes the order;
  // the others leave it registered for the next turn.
  to.m_nSide = kSideAllies;
  FlyAutoAirMoves(doc, screen);
  EXPECT_EQ(told.back(), "東京～父島間の自動移動は\n父島が日本領ではないので解除されました。");
  EXPECT_TRUE(doc.GetAutoAirForce().IsEmpty());
}

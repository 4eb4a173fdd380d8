// Air raids on bases and fleets: what they destroy, and that no aircraft is lost from the count.
#include "combat/air/base_raid.h"
#include "combat/air/flak.h"
#include "combat/air/fleet_raid.h"
#include "combat/air/strike_choice_dialog.h"
#include "combat/air/us_shipyard_raid.h"
#include "data/forces/army.h"
#include "data/forces/ship_name.h"
#include "data/world/base.h"
#include "data/world/days.h"
#include "data/world/sinario_header.h"
#include "doc/campaign.h"
#include "platform/random.h"
#include "platform/text.h"
#include "ships/fleet_fixture.h"
#include "windows/test_window.h"

namespace {

// Every test starts with one Allied base and an empty unit, both tied to the doc of CFleetTest. A
// test arms the unit with AddType and Fill, lets it fight, and checks with CountAll that the
// aircraft still add up. Before another raid NewUnit must clear the unit, or the losses of the
// last one count again.
class AirRaid : public CFleetTest {
 protected:
  // Gathers the messages of a raid, one to a line, so that a check that fails can print them.
  // TScreen is the screen of a raid on a base or on a fleet, and what isn't overridden stays as it
  // is there.
  template <class TScreen>
  struct CRecorder : TScreen {
    std::string strText;
    void ShowMessage(const std::string& strMore, int) override { strText += strMore + "\n"; }
  };

  AirRaid() {
    m_base.m_nSide = kSideAllies;
    NewUnit();
  }
  void NewUnit(int nMission = kBombingLow) {
    m_unit.Copy(CAirForce());
    m_unit.m_aShotDown = m_unit.m_aDrivenBack = m_unit.m_aParked = {};
    m_unit.m_nMission = nMission;
  }
  // Each aircraft carries one of nLoad, so the count given to Fill is also the number of bombs or
  // torpedoes. Tests hold several of these references at once, so adding a type must not move the
  // earlier ones in doc.
  CAir& AddType(int nLoad, int nForm = CAir::kLevel) {
    CAir& type = doc.AddAir();
    type.m_strName = Format("型%d", doc.GetAirCount());
    type.m_nBombingType = nForm;
    type.m_nDefence = 5;
    type.m_nEngines = 1;
    type.m_aSlots[CAir::kBombSlot1].m_nLoadKind = nLoad;
    type.m_aSlots[CAir::kBombSlot1].m_nLoadCount = 1;
    return type;
  }
  void Fill(int nSlot, CAir& type, int nCount) { m_unit.m_aSlots[nSlot] = {&type, CAir::kBombSlot1, nCount}; }
  // A raid may move aircraft from the unit to the tallies, but the sum must stay what Fill put in:
  // of 90 sent with 20 shot down and none driven back or parked, 70 must be left in the unit.
  int CountAll() const {
    int n = m_unit.GetAircraftCount();
    for (int i = 0; i < CAirForce::kSlots; ++i)
      n += m_unit.m_aShotDown[i] + m_unit.m_aDrivenBack[i] + m_unit.m_aParked[i];
    return n;
  }

  // The base belongs to doc. It is added before the constructor's body runs, which already sets
  // its side.
  CBase& m_base = doc.AddBase();
  CAirForce m_unit;
};

}  // namespace

TEST_F(AirRaid, BombersLowerWhatTheyAimAt) {
  m_base.m_nFactoryKind = kIronWorks;
  m_base.m_nAirfieldCapacity = 200;
  m_base.m_nEntrenchment = 500;
  // The order matters, for only production is set back in each pass. The runway hit in the second
  // pass is still below 200 in the third, so its check leaves out the factory pass alone. The
  // trenches come last and must still be at 500 until then.
  for (const int nTarget : {kFactoryTarget, kAirfieldTarget, kTrenchTarget}) {
    m_base.m_nProductionPower = 500;
    Fill(0, AddType(CAirEquipment::kLargeBomb, CAir::kDive), 90);
    struct CScreen : CRecorder<CBaseRaidScreen> {
      int nTarget;
      bool ChooseAttack(const CBaseRaid&, CBaseStrikeChoice& choice) override {
        choice.nBaseTarget = nTarget;
        return true;
      }
    } screen;
    screen.nTarget = nTarget;
    CBaseRaid(doc, m_base, m_unit).Fight(screen);
    EXPECT_EQ(CountAll(), 90) << screen.strText;
    // Ninety aircraft with one bomb each drop ninety, and kDive makes the next line speak of dive
    // bombing.
    EXPECT_NE(screen.strText.find("大型爆弾×90発投下！\r\n急降下爆撃基本命中率"), std::string::npos) << screen.strText;
    EXPECT_EQ(m_base.m_nProductionPower < 500, nTarget == kFactoryTarget) << screen.strText;
    EXPECT_EQ(m_base.m_nAirfieldCapacity < 200, nTarget != kFactoryTarget) << screen.strText;
    EXPECT_EQ(m_base.m_nEntrenchment < 500, nTarget == kTrenchTarget) << screen.strText;
    NewUnit();
  }
  EXPECT_EQ(m_base.m_nLastReconnaissance, doc.GetSinarioHeader().m_nDate);
}

TEST_F(AirRaid, TheRulesAimAtWhatPaysMost) {
  constexpr int kFactory = kFactoryTarget, kTroops = kTroopTarget, kAirfield = kAirfieldTarget,
                kTrenches = kTrenchTarget, kShips = kShipTarget, kNone = kNoBaseTarget;
  // Several neighbouring rows lie on either side of a limit. With 200 soldiers, 80 parked aircraft
  // draw the bombers to the airfield and 79 leave them to the troops; with 30 soldiers the same
  // change falls between 7 and 6. Further down, a production of 1 makes the factory the target,
  // and 0 passes the choice on to the ships.
  const struct {
    int nAirfield, nAircraft, nSoldiers, nTrenches, nProduction, nShips;
    std::array<int, 4> targets;  // of bombers, of those sent against airfields, of fighters with bombs and without
  } kCases[] = {
      {40, 40, 1000, 0, 100, 1, {kAirfield, kAirfield, kAirfield, kAirfield}},
      {40, 39, 40, 40, 100, 1, {kTrenches, kAirfield, kAirfield, kAirfield}},
      {30, 80, 200, 0, 100, 1, {kAirfield, kAirfield, kTroops, kTroops}},
      {30, 79, 200, 0, 100, 1, {kTroops, kAirfield, kTroops, kTroops}},
      {30, 79, 10, 10, 100, 1, {kTrenches, kAirfield, kAirfield, kAirfield}},
      {30, 7, 30, 0, 100, 1, {kAirfield, kAirfield, kTroops, kTroops}},
      {30, 6, 30, 0, 100, 1, {kTroops, kAirfield, kTroops, kTroops}},
      {30, 6, 29, 0, 1, 1, {kFactory, kAirfield, kTroops, kTroops}},
      {30, 6, 29, 0, 0, 1, {kShips, kAirfield, kTroops, kTroops}},
      {30, 6, 9, 9, 0, 0, {kTroops, kAirfield, kTroops, kTroops}},
      {31, 1, 0, 1, 0, 0, {kTrenches, kAirfield, kAirfield, kAirfield}},
      {31, 0, 0, 1, 1, 1, {kFactory, kAirfield, kFactory, kNone}},
      {30, 0, 0, 1, 0, 1, {kShips, kShips, kShips, kNone}},
      {31, 0, 0, 0, 0, 0, {kAirfield, kAirfield, kAirfield, kNone}},
      {30, 0, 0, 0, 0, 0, {kNone, kNone, kNone, kNone}},
  };
  CAir& bomber = AddType(CAirEquipment::kLargeBomb);
  CAir& fighterBomber = AddType(CAirEquipment::kLargeBomb);
  CAir& fighter = AddType(CAirEquipment::kNoLoad);
  // Range in the intercept slot and fixed guns set these two apart from the bomber; a bomb sets
  // them apart from each other.
  for (CAir* p : {&fighterBomber, &fighter}) p->m_aSlots[CAir::kInterceptSlot].m_nRange = p->m_nFixedAirFire = 5;
  CLand& soldiers = doc.AddLand();
  const CShipArray ship = AddShips(1, AddClass(kTanker));
  m_base.m_nFactoryKind = kIronWorks;
  for (const auto& c : kCases) {
    SCOPED_TRACE(testing::Message() << "case " << &c - kCases);
    m_base.m_nAirfieldCapacity = c.nAirfield;
    m_base.m_nEntrenchment = c.nTrenches;
    m_base.m_nProductionPower = c.nProduction;
    m_base.m_AirList.Of(&fighter).m_nReady = c.nAircraft;
    m_base.m_LandList.Of(&soldiers).m_nReady = c.nSoldiers;
    const CShipArray ships = c.nShips ? ship : CShipArray();
    // Slot 0 is overwritten and the rules are built anew for each question, so no answer depends
    // on the one before.
    const auto choose = [&](CAir& type, EStrikeKind strike) {
      Fill(0, type, 10);
      m_unit.m_nStrikeKind = strike;
      return CBaseStrikeRules(m_base, m_unit, ships).ChooseTarget(0);
    };
    EXPECT_EQ((std::array{choose(bomber, kBaseStrike1), choose(bomber, kBaseStrike2),
                          choose(fighterBomber, kBaseStrike1), choose(fighter, kBaseStrike1)}),
              c.targets);
    // A strike on the port prefers ships to all else, and without any it chooses like an ordinary
    // bomber. A strategic raid knows only the factory: with no production it has no target,
    // whatever else is there.
    EXPECT_EQ(choose(bomber, kPortStrike), c.nShips ? kShips : c.targets[0]);
    EXPECT_EQ(choose(bomber, kStrategicRaid), c.nProduction ? kFactory : kNone);
  }
}

TEST_F(AirRaid, HitsFollowTheSkillOfTheCrews) {
  Fill(0, AddType(CAirEquipment::kLargeBomb, CAir::kDive), 10);
  const auto getRate = [&](int nSkill) {
    doc.GetSinarioHeader().m_nCrewSkill.fill(nSkill);
    return CBaseRaid(doc, m_base, m_unit).GetHitRate(0).Get();
  };
  // The rate at skill 50 is the measure. A step begins just above a multiple of ten: 10 still
  // gives 0.6 and 11 gives 0.7, 60 is no better than 50, and 61 gives 1.1. Skill 0 is treated like
  // 1.
  for (const auto& [nSkill, dFactor] :
       {std::pair{0, 0.6}, {1, 0.6}, {10, 0.6}, {11, 0.7}, {60, 1.0}, {61, 1.1}, {100, 1.4}})
    EXPECT_NEAR(getRate(nSkill), dFactor * getRate(50), 1e-9) << nSkill;
}

TEST_F(AirRaid, OnlySoMuchFlakFindsASmallRaid) {
  // For 70 the limit is 40 and 28 more for each aircraft: 40 + 28 = 68, 40 + 280 = 320, 40 + 2800
  // = 2840.
  for (const auto& [nAircraft, nMost] : {std::pair{1, 68}, {10, 320}, {100, 2840}})
    EXPECT_EQ(GetMostFlak(70, nAircraft), nMost) << nAircraft;
}

TEST_F(AirRaid, WhoCanHarmNothingIsAskedForNoTarget) {
  m_base.m_nAirfieldCapacity = 200;
  m_unit.m_nSide = kSideJapan;
  Fill(0, AddType(CAirEquipment::kNoLoad), 30);
  Fill(1, AddType(CAirEquipment::kLargeBomb), 30);
  Fill(2, AddType(CAirEquipment::kTorpedo), 30);
  struct CScreen : CRecorder<CBaseRaidScreen> {
    int nAsked = 0;
    bool ChooseAttack(const CBaseRaid&, CBaseStrikeChoice& choice) override {
      choice.nGroup = 1;
      choice.nBaseTarget = kAirfieldTarget;
      // Only the group with bombs can hurt the airfield, so one question is expected. Saying no at
      // the fifth keeps a raid that goes on asking from running for ever.
      return ++nAsked < 5;
    }
  } screen;
  CBaseRaid(doc, m_base, m_unit).Fight(screen);
  EXPECT_EQ(screen.nAsked, 1) << screen.strText;
  EXPECT_EQ(CountAll(), 90);
}

TEST_F(AirRaid, FightersWithoutBombsFireAtTroopsAndParkedAircraft) {
  CArmy& army = doc.AddArmy();
  army.m_pBase = &m_base;
  army.m_LandList.Of(&doc.AddLand()).m_nReady = 1000;
  m_base.m_nAirfieldCapacity = 200;
  m_unit.m_nSide = kSideJapan;
  CAir& fighter = AddType(CAirEquipment::kNoLoad, CAir::kGlide);
  fighter.m_nFixedStrafing = 20;
  Fill(0, fighter, 30);
  struct CScreen : CRecorder<CBaseRaidScreen> {
    bool ChooseAttack(const CBaseRaid& raid, CBaseStrikeChoice& choice) override {
      const CBaseStrikeRules rules(raid.GetBase(), raid.GetUnit(), raid.GetShips());
      EXPECT_TRUE(rules.CanPlayerAttack(0, kAirfieldTarget)) << "though guns don't hurt the runway";
      choice.nGroup = 0;
      choice.nBaseTarget = kTroopTarget;
      return rules.CanPlayerAttack(0, kTroopTarget);
    }
  } screen;
  CBaseRaid(doc, m_base, m_unit).Fight(screen);
  EXPECT_THAT(screen.strText, testing::HasSubstr("掃射による損害"));
  EXPECT_EQ(CountAll(), 30);

  CAir& parked = AddType(CAirEquipment::kNoLoad);
  m_base.m_AirList.Of(&parked).m_nReady = 60;
  for (const int nSide : {kSideJapan, kSideAllies}) {
    // This gives the enemy's side only while the two side constants are 0 and 1.
    m_base.m_nSide = 1 - nSide;
    m_base.m_LandList.RemoveAll();
    NewUnit();
    m_unit.m_nSide = nSide;
    Fill(0, fighter, 60);
    struct CAirfieldScreen : CRecorder<CBaseRaidScreen> {
      bool ChooseAttack(const CBaseRaid& raid, CBaseStrikeChoice& choice) override {
        choice.nGroup = 0;
        choice.nBaseTarget = kAirfieldTarget;
        return CBaseStrikeRules(raid.GetBase(), raid.GetUnit(), raid.GetShips()).CanPlayerAttack(0, kAirfieldTarget);
      }
    } strafing;
    // Counted anew for each side, since the second raid finds only the aircraft that the first has
    // left.
    const int nBefore = m_base.m_AirList.GetTotalAircraft();
    CBaseRaid(doc, m_base, m_unit).Fight(strafing);
    EXPECT_LT(m_base.m_AirList.GetTotalAircraft(), nBefore) << strafing.strText;
  }
}

TEST_F(AirRaid, TheNextGroupIsOfferedTheSameTargetIfItCanHitIt) {
  m_base.m_nFactoryKind = kIronWorks;
  m_base.m_nProductionPower = 500;
  m_base.m_nAirfieldCapacity = 200;
  m_unit.m_nSide = kSideJapan;
  Fill(0, AddType(CAirEquipment::kLargeBomb), 30);
  const CBaseRaid raid(doc, m_base, m_unit);
  CHeadlessDesktop desktop;
  // Enter accepts what the dialog offers. The airfield can be hit again and is offered again; the
  // ships can't, as none are in port, so the offer falls back to the factory, just as when nothing
  // was attacked before.
  for (const auto& [nBefore, nOffered] : {std::pair{kNoBaseTarget, int{kFactoryTarget}},
                                          {kAirfieldTarget, kAirfieldTarget},
                                          {kShipTarget, kFactoryTarget}}) {
    CRaidTargetDlg dialog(&CTestWnd::Open({0, 0, 800, 700}), raid, nBefore);
    desktop.Play([&](CPlayer& player) {
      player.Start([&] { dialog.DoModal(); });
      player.Key(kKeyEnter);
    });
    EXPECT_EQ(dialog.m_choice.nBaseTarget, nOffered);
  }
}

TEST_F(AirRaid, TheAmericanMainlandFiresTheAmmunitionOfItsArmy) {
  CBase& factory = doc.AddOffMapBase();
  factory.m_bOffMap = true;
  factory.m_nSide = kSideAllies;
  CLand& gun = doc.AddLand();
  gun.m_bAntiAir1 = true;
  gun.m_nAntiAirFire = 50;
  CArmy& army = doc.AddArmy();
  army.m_nType = CArmy::kUsMainland;
  army.m_pBase = &factory;
  army.m_LandList.Of(&gun).m_nReady = 100;
  // The ammunition is given to the army and not to the base, so a smaller amount afterwards shows
  // whose stock the guns have used.
  army.m_Ready.SetAmount(kAmmunition, 500);
  m_unit.m_nSide = kSideJapan;
  Fill(0, AddType(CAirEquipment::kLargeBomb), 90);
  CRecorder<CBaseRaidScreen> screen;
  CBaseRaid(doc, factory, m_unit).Fight(screen);
  EXPECT_LT(army.m_Ready.GetAmmunitionAmount(), 500) << screen.strText;
}

TEST_F(AirRaid, TorpedoesSinkShipsInPortAndAtSea) {
  CForce& fleet = AddForce(&m_base, kSideAllies);
  for (int i = 0; i < 6; ++i) AddShip(AddClass(kDestroyer), &fleet).m_nSide = kSideAllies;
  const auto raidPort = [&] {
    Fill(0, AddType(CAirEquipment::kTorpedo), 60);
    CRecorder<CBaseRaidScreen> screen;
    CBaseRaid raid(doc, m_base, m_unit);
    raid.Fight(screen);
    EXPECT_EQ(CountAll(), 60) << screen.strText;
    EXPECT_EQ(raid.GetShipsInPort().GetSize(), fleet.GetShips().GetSize()) << "the sunk ones are out of the picture";
    NewUnit();
  };
  // Hits are a matter of chance, so raids are repeated until half the fleet is gone, but no more
  // than twenty times. NewUnit at the end of each makes room for sixty fresh aircraft.
  for (int i = 0; i < 20 && fleet.GetShips().GetSize() > 3; ++i) raidPort();
  EXPECT_LE(fleet.GetShips().GetSize(), 3);
  CForce& atSea = AddForce(nullptr, kSideAllies);
  AddShip(AddClass(kDestroyer), &atSea).m_nSide = kSideAllies;
  // The force is still asked for its ships after the last has sunk, so it must not vanish with
  // them.
  for (int i = 0; i < 40 && !atSea.GetShips().IsEmpty(); ++i) {
    Fill(0, AddType(CAirEquipment::kTorpedo), 60);
    CRecorder<CFleetRaidScreen> screen;
    CFleetRaid(doc, atSea, m_unit).Fight(screen);
    EXPECT_EQ(CountAll(), 60) << screen.strText;
    NewUnit();
  }
  EXPECT_TRUE(atSea.GetShips().IsEmpty());
}

// It can't be sunk, and no more bombs are wasted on it.
TEST_F(AirRaid, AShipThatHasSettledIsNoTargetAnyMore) {
  doc.GetSinarioHeader().m_aSettings[kSetSettleOnBottom] = 1;
  CShip& ship = AddShip(AddClass(kDestroyer), &m_base);
  ship.m_nSide = kSideAllies;
  ship.m_nUpper = 0;
  ship.m_nLower = 300;
  for (int i = 0; i < 20 && !ship.IsSinking(); ++i) {
    Fill(0, AddType(CAirEquipment::kTorpedo), 60);
    CBaseRaid raid(doc, m_base, m_unit);
    CBaseRaidScreen screen;
    raid.Fight(screen);
    // A settled ship leaves the list of targets but stays in port, unlike the sunk ones in the
    // test above, which leave both the fleet and the port.
    EXPECT_EQ(raid.GetShips().IsEmpty(), ship.IsSinking());
    EXPECT_EQ(raid.GetShipsInPort().GetSize(), 1);
    NewUnit();
  }
  EXPECT_TRUE(ship.IsSinking());
}

TEST_F(AirRaid, TheUsShipyardLosesWhatIsBuiltThere) {
  CShipNameArray& names = GetShipNames();
  for (int i = 0; i < 20; ++i) names.AddNew().m_nCategory = i % 2 ? kUsSubmarineNames : kUsDestroyerNames;
  CSinarioHeader& header = doc.GetSinarioHeader();
  header.m_nDate = TurnOf(1942, 3, 1);
  AddClass(kSubmarine, "ｶﾞﾄｰ").m_nNationality = kAmerican;
  AddClass(kDestroyer, "ｸﾞﾘｰﾌﾞｽ").m_nNationality = kAmerican;
  CBody& hull = doc.AddBody();
  hull.m_nSize = 15000;
  CClass& carrier = AddClass(kFleetCarrier, "空母");
  carrier.m_pBody = &hull;
  carrier.m_nBuildSize = 1000;  // sixteen turns
  CBase& yard = doc.AddOffMapBase();
  CShip& healthy = AddShip(carrier, &yard);
  CCPUShipProductArray& schedule = doc.Campaign().m_aCPUShipProducts[0];
  // A carrier due in 16 turns has just been laid down, while one due in 17 is still a turn away
  // from it and must survive even the heaviest raid.
  for (const int nTurns : {16, 17}) {
    CCPUShipProduct& planned = schedule.AddNew();
    planned.m_pClass = &carrier;
    planned.m_nNameId = nTurns - 16;
    planned.m_nCompletion = header.m_nDate + nTurns;
  }

  // More damage doesn't mean more ships at every step: 50 costs one and 51 none. At 200 the one
  // ship lost is the planned carrier, and at 5000 it is among nine.
  const struct {
    int nLost, nDestroyed;
    bool bPlanned;
  } kCases[] = {{0, 0, false}, {50, 1, false}, {51, 0, false}, {200, 1, true}, {5000, 9, true}};
  for (const auto& known : kCases) {
    // Losing the planned carrier sets this flag, so it must be cleared or the next case would
    // start without her.
    schedule[0]->m_bBuilt = false;
    std::string text;
    DestroyShipsInUsYard(doc, known.nLost, text);
    // Each ship lost adds one line to the text, so the line ends count the ships.
    EXPECT_EQ(std::count(text.begin(), text.end(), '\n'), known.nDestroyed) << text;
    EXPECT_EQ(schedule[0]->m_bBuilt, known.bPlanned) << text;
    EXPECT_FALSE(schedule[1]->m_bBuilt) << "its building hasn't begun";
  }
  EXPECT_EQ(doc.GetShipCount(), 1);
  EXPECT_EQ(doc.GetShip(0), &healthy);
  // The names don't belong to doc, so they would outlive this test and turn up in others.
  names.RemoveAll();
}

// Whatever is sent where: the raid ends, and every aircraft is accounted for.
TEST_F(AirRaid, RandomRaidsEndWell) {
  // The seed fixes the draws of one raid, but types, ships and damage stay in doc from raid to
  // raid. To see raid 200 again, run the loop from 0 and not that seed alone.
  for (int i = 0; i < 300; ++i) {
    SeedRandom(i);
    m_base.m_nSide = Random(2) ? kSideAllies : kSideJapan;
    m_base.m_nFactoryKind = Random(12) - 1;
    m_base.m_nProductionPower = Random(300);
    m_base.m_nAirfieldCapacity = Random(300);
    m_base.m_nEntrenchment = Random(2) * Random(300);
    m_base.m_nTerrain = Random(kTerrainCount);
    NewUnit(kBombingLow + Random(6));
    m_unit.m_nSide = m_base.IsJapanese() ? kSideAllies : kSideJapan;
    m_unit.m_nStrikeKind = Random(5);
    const int nGroups = 1 + Random(6);
    for (int n = 0; n < nGroups; ++n) Fill(n, AddType(Random(CAirEquipment::kGuidedWeapon), Random(3)), 1 + Random(80));
    // Taken before the fight, since afterwards part of them may stand in the tallies. No group is
    // empty: each has 1 to 80 aircraft.
    const int nAircraft = m_unit.GetAircraftCount();
    if (Random(2)) AddShip(AddClass(kDestroyer), &AddForce(&m_base, m_base.m_nSide)).m_nSide = m_base.m_nSide;
    CBaseRaidScreen screen;
    CBaseRaid(doc, m_base, m_unit).Fight(screen);
    ASSERT_EQ(CountAll(), nAircraft) << "raid " << i;
  }
}

// Allied aircraft strike, raid Japan's industry and move towards the front.
#include <gmock/gmock.h>

#include "ai/air_moves.h"
#include "ai/air_sorties.h"
#include "ai/air_strikes.h"
#include "ai/airfield_fixture.h"
#include "ai/strategic_raids.h"
#include "data/forces/air_category.h"
#include "data/forces/air_rute.h"

using testing::IsEmpty;
using testing::StartsWith;

namespace {

// Sets one Allied island against Japanese places at chosen distances and checks what the computer
// player orders there. The order functions return a line of text, start>target and what flies, or
// an empty one when nothing goes. They also change the world: aircraft that have flown are no
// longer ready, so the order of calls within a test counts, and m_nReady is filled up before the
// next question. A few tests build a raid by hand and only ask for a judgement on it.
class AlliedAirPower : public CAirfieldTest {
 protected:
  CAir& mitchell = AddBomber("B25B軽爆", 1500, CAir::kGlide);
  CAir& liberator = AddBomber("B24D重爆", 2000, CAir::kLevel);

  // One that is worth a strike, and was seen in this turn.
  CBase& AddJapaneseAirfield(int nKmAway, int nAircraft = 40) {
    CBase& field = AddBase("ｳｪｰｸ", nKmAway);
    field.m_nAirfieldCapacity = 80;
    // The date has to be that of the current turn. A place without it gets scouts first, as the
    // port further down does.
    field.m_nLastReconnaissance = doc.GetSinarioHeader().m_nDate;
    field.m_AirList.Of(&doc.AddAir()).m_nReady = nAircraft;
    return field;
  }
};

// 29 ready aircraft stay and 30 go. The glide bombers fly first and are half of the 60, which
// keeps the level bombers at home until the field gets too small.
TEST_F(AlliedAirPower, BombersStrikeWhatTheyReachWhileEnoughAreReady) {
  AddJapaneseAirfield(1400);
  base.m_AirList.Of(&mitchell).m_nReady = 29;
  EXPECT_THAT(StrikeWithDiveBombers(doc, m_stage), IsEmpty()) << "too few";
  base.m_AirList.Of(&mitchell).m_nReady = 30;
  base.m_AirList.Of(&liberator).m_nReady = 30;
  EXPECT_EQ(StrikeWithDiveBombers(doc, m_stage), "ﾐｯﾄﾞｳｪｰ>ｳｪｰｸ 30機");
  EXPECT_EQ(base.m_AirList.Of(&liberator).m_nReady, 30) << "they fly in the second wave";
  EXPECT_THAT(StrikeWithAllBombers(doc, m_stage), IsEmpty()) << "half have flown: the rest stays";
  // 30 that have flown and 30 still ready are about 60 aircraft on a field for 50. Equip had given
  // it 120.
  base.m_nAirfieldCapacity = 50;
  AddJapaneseAirfield(1400);
  EXPECT_EQ(StrikeWithAllBombers(doc, m_stage), "ﾐｯﾄﾞｳｪｰ>ｳｪｰｸ 30機") << "but not when the field is too small for them";
}

TEST_F(AlliedAirPower, WhoHasOneFrontOnlyRaidsInGreatNumbers) {
  constexpr struct { int nRegion, nFewest; } kCases[] = {{kRegionChina, 30}, {kRegionIndia, 60}, {kRegionSoviet, 100}};
  CAirForce raid;
  raid.m_pStart = &base;
  for (const auto& row : kCases) {
    base.m_nRegion = row.nRegion;
    for (const bool bEnough : {false, true}) {
      // !bEnough counts as 1, so China is asked with 29 and then 30, India with 59 and 60, the
      // Soviets with 99 and 100.
      raid.m_aSlots[0] = {&mitchell, CAir::kBombSlot1, row.nFewest - !bEnough};
      EXPECT_EQ(IsLargeEnough(raid), bEnough) << row.nRegion;
    }
  }
}

// StrikeWithAllBombers is asked first, while all 120 are still ready. After the other strike half
// would have flown, and an empty answer would prove nothing about the garrison.
TEST_F(AlliedAirPower, GarrisonsWithoutAircraftAreLeftToDiveBombers) {
  CBase& island = AddJapaneseAirfield(1400, 0);
  CLand& infantry = doc.AddLand();
  island.m_LandList.Of(&infantry).m_nReady = 100;
  base.m_AirList.Of(&mitchell).m_nReady = 60;
  base.m_AirList.Of(&liberator).m_nReady = 60;
  EXPECT_THAT(StrikeWithAllBombers(doc, m_stage), IsEmpty());
  EXPECT_EQ(StrikeWithDiveBombers(doc, m_stage), "ﾐｯﾄﾞｳｪｰ>ｳｪｰｸ 60機");
}

TEST_F(AlliedAirPower, NobodyStrikesWithoutOilOrOutOfReach) {
  AddJapaneseAirfield(1600);
  base.m_AirList.Of(&mitchell).m_nReady = 60;
  EXPECT_THAT(StrikeWithDiveBombers(doc, m_stage), IsEmpty());
  // This one is within the 1500 km of the glide bombers, unlike the first at 1600, so now only the
  // oil can hold them back.
  AddJapaneseAirfield(1000);
  garrison.m_Ready.SetAmount(kLightOil, 30);  // for ten
  EXPECT_THAT(StrikeWithDiveBombers(doc, m_stage), IsEmpty());
}

// One function does both: the first call finds a port nobody has seen and sends the scouts, the
// second sends 40 of the 60 bombers.
TEST_F(AlliedAirPower, PortsAreScoutedBeforeTheirShipsAreBombed) {
  CBase& port = AddBase("ﾗﾊﾞｳﾙ", 1000);
  CClass& freighter = AddClass(kTransport);
  for (int i = 0; i < 6; ++i) AddShip(freighter, &port);
  doc.GetBaseArray().ClearTurnFlags();
  base.m_AirList.Of(&mitchell).m_nReady = 60;
  base.m_AirList.Of(&AddScout("F5偵察機", 2000)).m_nReady = 3;
  EXPECT_EQ(StrikeWithDiveBombers(doc, m_stage), "ﾐｯﾄﾞｳｪｰ>ﾗﾊﾞｳﾙ 偵察");
  EXPECT_EQ(StrikeWithDiveBombers(doc, m_stage), "ﾐｯﾄﾞｳｪｰ>ﾗﾊﾞｳﾙ 40機");
}

TEST_F(AlliedAirPower, FleetsAreStruckWhenAPatrolHasFoundThem) {
  CForce& fleet = AddJapaneseFleet(1000);
  base.m_AirList.Of(&mitchell).m_nReady = 60;
  EXPECT_THAT(StrikeFleets(doc, m_stage), IsEmpty());
  // At 1000 km the fleet was in reach all the time. Only this flag changes the answer.
  fleet.m_bDetected = true;
  EXPECT_THAT(StrikeFleets(doc, m_stage), StartsWith("ﾐｯﾄﾞｳｪｰ>"));
}

TEST_F(AlliedAirPower, CarriersStrikeOnceTheirAircraftAreInReach) {
  CClass& type = AddClass(kFleetCarrier);
  type.m_bCarrierAircraft = true;
  type.m_nAirfield = 120;
  type.m_nAircraft = 100;
  type.m_nLightOil = 10000;
  CForce& fleet = AddForce(nullptr, kSideAllies);
  // Fifty map units nearer to the enemy than the island. The distances given to
  // AddJapaneseAirfield count from the island, so for the carrier they are shorter by that much.
  fleet.m_ptPos = {base.m_ptPos.x - 50, base.m_ptPos.y};
  CShip& ship = AddShip(type, &fleet);
  ship.EnsureAirList();
  ship.m_pAirList->Of(&mitchell).m_nReady = 40;
  mitchell.m_nBasing = CAir::kCarrierBased;
  AddJapaneseAirfield(2400);
  EXPECT_THAT(StrikeFromCarriers(doc, m_stage), IsEmpty());
  AddJapaneseAirfield(1400);
  EXPECT_THAT(StrikeFromCarriers(doc, m_stage), testing::HasSubstr("40機"));
  EXPECT_EQ(ship.m_pAirList->Of(&mitchell).m_nReady, 0);
  // Not exactly 40: aircraft lost in the strike are neither ready nor used.
  EXPECT_GT(ship.m_pAirList->Of(&mitchell).m_nUsed, 0);

  // Ten are enough for a few ships in port, for an airfield they aren't.
  ship.m_pAirList->Of(&mitchell).m_nReady = 12;
  EXPECT_THAT(StrikeFromCarriers(doc, m_stage), IsEmpty());
  CBase& port = AddBase("ｸｪｾﾞﾘﾝ", 1400);
  port.m_nLastReconnaissance = doc.GetSinarioHeader().m_nDate;
  AddShip(AddClass(kTransport), &port);
  // Ten of the twelve fly. The fleet has no name, so nothing stands before the arrow.
  EXPECT_EQ(StrikeFromCarriers(doc, m_stage), ">ｸｪｾﾞﾘﾝ 10機");

  ship.m_pAirList->Of(&mitchell).m_nReady = 40;
  EXPECT_EQ(GetStrikeReach(fleet), 1500);
  type.m_nUpper = 100;
  // A tenth of what the type has. The aircraft are still aboard and ready, yet the reach falls
  // from the 1500 km of the bombers to 0.
  ship.m_nUpper = 10;
  EXPECT_EQ(GetStrikeReach(fleet), 0) << "nobody takes off from a burning deck";
}

TEST_F(AlliedAirPower, FiftyHeavyBombersBurnAFactory) {
  CBase& factory = AddBase("長崎", 1900);
  factory.m_nRegion = kRegionJapan;
  factory.m_nFactoryKind = kShipyard;
  factory.m_nProductionPower = 400;
  factory.m_nLastReconnaissance = doc.GetSinarioHeader().m_nDate;
  base.m_AirList.Of(&liberator).m_nReady = 49;
  EXPECT_THAT(RaidIndustry(doc, m_stage), IsEmpty());
  base.m_AirList.Of(&liberator).m_nReady = 80;
  EXPECT_EQ(RaidIndustry(doc, m_stage), "ﾐｯﾄﾞｳｪｰ>長崎 80機");
  EXPECT_LT(factory.m_nProductionPower, 400);
  factory.m_nProductionPower = 49;
  // The last raid has used up the ready ones. Without new ones the empty answer could come from
  // too few bombers and not from the 49 points of production.
  base.m_AirList.Of(&liberator).m_nReady = 80;
  EXPECT_THAT(RaidIndustry(doc, m_stage), IsEmpty()) << "little is left to burn";
}

TEST_F(AlliedAirPower, RaidsPassHighAboveNightFighters) {
  CBase& city = AddBase("長崎", 1900);
  city.m_nAirfieldCapacity = 80;
  CAir& gekko = AddAir("月光", CAir::kFighter);
  gekko.m_bNight = true;
  gekko.m_aSlots[CAir::kInterceptSlot].m_nRange = 500;
  city.m_AirList.Of(&gekko).m_nReady = 80;
  liberator.m_bHighAltitude = true;
  CAirForce raid;
  raid.m_pStart = &base;
  raid.m_pTarget = &city;
  raid.m_aSlots[0] = {&liberator, CAir::kBombSlot1, 80};
  // Same raid, same 80 night fighters over the city: only the last argument differs, and it
  // decides between high and low.
  EXPECT_EQ(ChooseApproach(doc, raid, true).nMission, kBombingHigh);
  EXPECT_EQ(ChooseApproach(doc, raid, false).nMission, kBombingLow);
}

TEST_F(AlliedAirPower, TheBritishRaidIndustryFartherAway) {
  CBase& factory = AddBase("ﾊﾟﾚﾝﾊﾞﾝ", 2300);
  factory.m_nFactoryKind = kIronWorks;
  factory.m_nProductionPower = 400;
  factory.m_nLastReconnaissance = doc.GetSinarioHeader().m_nDate;
  base.m_nRegion = kRegionIndianOcean;
  CAir& lincoln = AddBomber("ﾘﾝｶｰﾝ重爆", 2600, CAir::kLevel);
  base.m_AirList.Of(&lincoln).m_nReady = 80;
  EXPECT_EQ(RaidIndustry(doc, m_stage), "ﾐｯﾄﾞｳｪｰ>ﾊﾟﾚﾝﾊﾞﾝ 80機");
  base.m_AirList.Of(&lincoln).m_nReady = 80;
  // Farther west by 200 km, which makes about 2500. That is still less than the 2600 km of the
  // bomber, and yet nobody flies.
  factory.m_ptPos.x -= 200 / kKmPerMapUnit;
  EXPECT_THAT(RaidIndustry(doc, m_stage), IsEmpty());
}

// One front is enough for them: whoever takes their great port has peace at home.
TEST_F(AlliedAirPower, SovietsRaidIndustryFromOnePortAndInGreatNumbers) {
  CBase& factory = AddBase("新潟", 900);
  factory.m_nRegion = kRegionJapan;
  factory.m_nFactoryKind = kIronWorks;
  factory.m_nProductionPower = 400;
  factory.m_nLastReconnaissance = doc.GetSinarioHeader().m_nDate;
  base.m_nRegion = kRegionSoviet;
  base.m_AirList.Of(&liberator).m_nReady = 110;
  EXPECT_THAT(RaidIndustry(doc, m_stage), IsEmpty());
  // The port is known by its name. 110 bombers were refused under the old one, 100 are enough
  // under this one.
  base.m_strName = "ｳﾗｼﾞｵｽﾄｯｸ";
  base.m_AirList.Of(&liberator).m_nReady = 99;
  EXPECT_THAT(RaidIndustry(doc, m_stage), IsEmpty());
  base.m_AirList.Of(&liberator).m_nReady = 100;
  EXPECT_EQ(RaidIndustry(doc, m_stage), "ｳﾗｼﾞｵｽﾄｯｸ>新潟 100機");
}

// ---- forward

TEST_F(AlliedAirPower, AircraftGoWhereGroundCrewsAndOilWait) {
  CBase& front = AddBase("ｳｪｰｸ", 1000, kSideAllies);
  CAirRute& way = doc.AddAirRute();
  way.m_pFrom = &base;
  way.m_pTo = &front;
  way.m_nLimit = 100;
  // The middle number is the one that counts for bombers: of 80 at home 40 stay and 40 may go.
  base.m_aAirEstablishment = {0, 40, 0};
  front.m_aAirEstablishment = {0, 60, 0};
  base.m_AirList.Of(&mitchell).m_nReady = 80;
  EXPECT_THAT(MoveAlongRoutes(doc, m_stage), IsEmpty()) << "nothing is there for them";
  CArmy& army = Equip(front);
  army.m_Ready.SetAmount(kLightOil, 19);
  EXPECT_THAT(MoveAlongRoutes(doc, m_stage), IsEmpty());
  army.m_Ready.SetAmount(kLightOil, 1000);
  // Two values work together here: a type that needs a field of 100 to take off would be stuck on
  // one of 60. With 100 it can go.
  front.m_nAirfieldCapacity = 60;
  mitchell.m_nLaunchLevel = 100;
  EXPECT_THAT(MoveAlongRoutes(doc, m_stage), IsEmpty()) << "they would never leave again";
  front.m_nAirfieldCapacity = 100;
  AddJapaneseAirfield(1400);
  EXPECT_EQ(MoveAlongRoutes(doc, m_stage), "ﾐｯﾄﾞｳｪｰ>ｳｪｰｸ 40機") << "the establishment stays";
  // Who has just arrived counts as used and doesn't fly again in this turn.
  EXPECT_EQ(front.m_AirList.CountBombers(kUsed), 40);
  base.m_AirList.Of(&mitchell).m_nReady = 200;
  front.m_AirList.Of(&mitchell).m_nUsed = 190;
  EXPECT_THAT(MoveAlongRoutes(doc, m_stage), IsEmpty()) << "more than enough";
}

TEST_F(AlliedAirPower, FlyingBoatsFillUpThePortsOfMarines) {
  CAir& boat = AddScout("PBY飛行艇", 2400, CAir::kFloatPlane);
  boat.m_bPby = true;
  boat.m_aSlots[CAir::kTransferSlot].m_nRange = 4000;
  base.m_nAppearanceKind = kAmericansAppear;
  base.m_AirList.Of(&boat).m_nReady = 20;
  CBase& port = AddBase("ｳｪｰｸ", 1000, kSideAllies);
  Equip(port).m_nType = CArmy::kMarine;
  port.m_aAirEstablishment[kFlyingBoatEstablishment] = 12;
  EXPECT_EQ(MoveFlyingBoats(doc, m_stage), "ﾐｯﾄﾞｳｪｰ>ｳｪｰｸ 7機") << "thirteen stay";
  // The port has 7 of the 12 it wants, but the 13 left at home are kept there, so nobody follows.
  EXPECT_THAT(MoveFlyingBoats(doc, m_stage), IsEmpty());
}

TEST_F(AlliedAirPower, NewAircraftFlyFromTheWestCoastToTheirFirstBase) {
  CBase& coast = doc.AddOffMapBase();
  coast.m_strName = "ﾛｻﾝｾﾞﾙｽ";
  coast.m_bOffMap = true;
  coast.m_nBaseType = kUsWestCoast;
  coast.m_pLinkedBase = &base;
  CArmy& army = Equip(coast);
  army.m_nType = CArmy::kUsMainland;
  CAirCategory& category = doc.AddAirCategory();
  category.m_aTypes.push_back(&liberator);
  liberator.m_nDevelopmentState = CAir::kProducible;
  // Both ends share a category that holds only the liberator. The 70 mitchells are in none, so
  // they wait; of the 70 liberators 20 stay for the establishment and 50 fly.
  coast.m_pAirCategory[0] = base.m_pAirCategory[0] = &category;
  coast.m_aAirEstablishment = {0, 20, 0};
  coast.m_AirList.Of(&liberator).m_nReady = 70;
  coast.m_AirList.Of(&mitchell).m_nReady = 70;  // nobody there wants them
  EXPECT_EQ(MoveOntoMap(doc, m_stage), "ﾛｻﾝｾﾞﾙｽ>ﾐｯﾄﾞｳｪｰ 50機");
  // 3 of the stock for each of the 50 aircraft.
  EXPECT_EQ(army.m_Ready.GetAmount(kLightOil), 10000 - 150);
  mitchell.m_bLincoln = true;  // these go wherever they are sent
  EXPECT_EQ(MoveOntoMap(doc, m_stage), "ﾛｻﾝｾﾞﾙｽ>ﾐｯﾄﾞｳｪｰ 70機");
}

}  // namespace

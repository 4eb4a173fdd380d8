// The aircraft of Allied fleets, and the bases that can receive some.
#include "allies/air_readiness.h"
#include "allies/carrier_aircraft.h"
#include "data/forces/air_array.h"
#include "data/forces/air_list.h"
#include "data/forces/air_rute.h"
#include "data/forces/army.h"
#include "data/forces/fix_land.h"
#include "data/forces/land.h"
#include "data/forces/nationality.h"
#include "fleet_fixture.h"

namespace {

// Checks which aircraft are loaded on Allied ships for a voyage, and what a base must have before
// it can receive aircraft. The helpers put aircraft types and ships into the campaign document
// that the base fixture owns, while the fleet array only points to those ships, in the order they
// were added. The loading test calls LoadCarrierAircraft repeatedly on the same fleet with
// different voyages and reads each ship's list back as text. The base test starts with a base that
// has nothing and removes one obstacle at a time, so its steps depend on their order.
class AlliedAircraft : public CFleetTest {
 protected:
  CAir& AddAir(const std::string& strName, int nRole, int nNation = CAir::kUsa, int nBasing = CAir::kCarrierBased) {
    CAir& air = doc.AddAir();
    air.m_strName = strName;
    air.m_nRole = nRole;
    air.m_nNationality = nNation;
    air.m_nBasing = nBasing;
    air.m_nLaunchLevel = 50;
    air.m_nDevelopmentState = CAir::kProducible;
    return air;
  }
  // The class gets its aircraft capacity before AddShip is called, because AddShip initialises the
  // ship from its class.
  CShip& AddCarrier(int nType, int nAircraft, int nNationality = kAmerican) {
    CClass& type = AddClass(nType);
    type.m_nAircraft = nAircraft;
    CShip& ship = AddShip(type);
    ship.m_nNationality = nNationality;
    fleet.Add(&ship);
    return ship;
  }
  // How many of each type, in the order of the list.
  static std::string Aboard(const CShip& ship) {
    std::string strText;
    // A ship without an aircraft list gives an empty text, not a failure.
    if (ship.m_pAirList)
      for (const CAirEntry& entry : *ship.m_pAirList)
        strText += entry.m_pType->m_strName + std::to_string(entry.m_nReady) + " ";
    return strText;
  }

  CShipArray fleet;
};

}  // namespace

TEST_F(AlliedAircraft, CarriersSailWithTheMixOfTheirTask) {
  AddAir("fighter", CAir::kFighter);
  AddAir("bomber", CAir::kBomber).m_nBombingType = CAir::kDive;
  CAir& torpedo = AddAir("torpedo", CAir::kBomber);
  // Both types have the role of bomber; the torpedo in the bomb slot is what sets this one apart
  // from the dive bomber.
  torpedo.m_aSlots[CAir::kBombSlot1] = {.m_nRange = 1000, .m_nLoadKind = CAirEquipment::kTorpedo, .m_nLoadCount = 1};
  AddAir("B25B軽爆", CAir::kBomber, CAir::kUsa, CAir::kLandBased);
  AddAir("boat", CAir::kReconnaissance, CAir::kUsa, CAir::kShipFloatPlane);
  CShip &first = AddCarrier(kFleetCarrier, 33), &escort = AddCarrier(kEscortCarrier, 20),
        &cruiser = AddCarrier(kBattleship, 4), &second = AddCarrier(kFleetCarrier, 16);
  // A ship with room for no aircraft sails along, so loading must also cope with a capacity of 0.
  AddCarrier(kDestroyer, 0);

  LoadCarrierAircraft(doc, kAmerican, kVoyageTransfer, fleet);
  // The shares fill the capacity exactly: 15 + 9 + 9 = 33. The escort carrier below gets no dive
  // bombers and splits its 20 evenly.
  EXPECT_EQ(Aboard(first), "fighter15 bomber9 torpedo9 ");
  EXPECT_EQ(Aboard(escort), "fighter10 torpedo10 ");
  EXPECT_EQ(Aboard(cruiser), "boat4 ");
  LoadCarrierAircraft(doc, kAmerican, kVoyageSpecialForceOut, fleet);
  // The land-based type, left out of the ordinary mix, goes aboard the first fleet carrier only on
  // this voyage; the second carries nothing but fighters, 16 of 16.
  EXPECT_EQ(Aboard(first), "B25B軽爆8 ");
  EXPECT_EQ(Aboard(second), "fighter16 ");
  LoadCarrierAircraft(doc, kAmerican, kVoyageSupplyOut, fleet);
  EXPECT_EQ(Aboard(first), "B25B軽爆8 ") << "nothing is laid down for it";
  EXPECT_EQ(Aboard(escort), "fighter14 torpedo6 ");

  torpedo.m_nDevelopmentState = CAir::kNotDeveloped;
  LoadCarrierAircraft(doc, kAmerican, kVoyageTaskForceOut, fleet);
  // The 9 places of the missing torpedo bombers fall to the dive bombers, 9 + 9 = 18, so the ship
  // still sails with 33.
  EXPECT_EQ(Aboard(first), "fighter15 bomber18 ") << "no torpedo bombers and no night fighters yet";
  EXPECT_EQ(Aboard(second), "fighter8 bomber8 ");
}

TEST_F(AlliedAircraft, BasesNeedTroopsAndOilToReceiveAircraft) {
  CBase& base = doc.AddBase();
  CBase& rear = doc.AddBase();
  // The base is captured by reference, so each call judges its state at that moment, for 60
  // arriving aircraft.
  const auto check = [&] { return CheckAirBaseReadiness(doc, base, 60); };
  EXPECT_EQ(check(), kAirBaseNotAllied);
  base.m_nSide = kSideAllies;
  base.m_nAirfieldCapacity = 59;
  EXPECT_EQ(check(), kAirfieldTooSmall);
  base.m_nAirfieldCapacity = 60;
  EXPECT_EQ(check(), kAirBaseWithoutMaintenance);

  CLand& mechanics = doc.AddLand();
  mechanics.m_bMaintenance = true;
  CArmy& army = doc.AddArmy();
  army.m_nType = CArmy::kMarine;
  army.m_pBase = &base;
  army.m_LandList.Of(&mechanics).m_nUsed = 10;
  CAir& air = AddAir("bomber", CAir::kBomber);
  air.m_nMaintenancePoints = 2;
  // Only the last number decides here: with 61 the mechanics do not suffice, with 60 they do,
  // while the 900 stays as it is.
  base.m_AirList.Of(&air) = {{&air, 900, 61}};
  EXPECT_EQ(check(), kAirBaseWithoutMaintenance);
  base.m_AirList[0].m_nUsed = 60;
  EXPECT_EQ(check(), kAirBaseWithoutOil);

  CFixLand& table = doc.AddFixLand();
  army.m_pFixLand = &table;
  army.m_Used.SetAmount(kLightOil, 99);
  EXPECT_EQ(check(), kAirBaseWithoutOil) << "its table asks for none";
  table.m_aStages[0].m_Materials.SetAmount(kLightOil, 500);
  EXPECT_EQ(check(), kAirBaseWithoutOil);
  // Oil in use and oil in reserve count together: 99 + 1 = 100, a fifth of the 500 in the table.
  // The 99 alone was one short.
  army.m_Ready.SetAmount(kLightOil, 1);
  EXPECT_EQ(check(), kAirBaseReady);

  // The rear base has no air route yet, and without a route there is no advance base to be ready.
  // One route to a ready base is enough, until that base changes sides.
  EXPECT_TRUE(LacksReadyAdvanceBase(doc, rear));
  CAirRute& rute = doc.AddAirRute();
  rute.m_pFrom = &rear;
  rute.m_pTo = &base;
  EXPECT_FALSE(LacksReadyAdvanceBase(doc, rear));
  base.m_nSide = kSideJapan;
  EXPECT_TRUE(LacksReadyAdvanceBase(doc, rear));
}

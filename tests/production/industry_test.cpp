// What the factories make of man-hours, materials and parts.
#include <random>

#include "data/forces/air_array.h"
#include "data/world/turn_news.h"
#include "doc/world_of_bases.h"
#include "production/air_industry.h"
#include "production/land_industry.h"
#include "production/land_scrap.h"
#include "production/part_scrap.h"

namespace {

// Fixture with a rail chain from Tokyo, a large stockpile and history switched on. Questions from
// the code under test end in the answerer, which keeps the text in strAsked and replies nAnswer,
// so a test sets nAnswer before the call that asks.
class Industry : public WorldOfBases {
 protected:
  Industry() {
    header.m_Stockpile.SetLargeCapacity();
    header.m_bHistoryRecording = header.m_bProductionHistory = true;
    SetAnswerer([this](const CQuestion& question) {
      strAsked = question.strText;
      return nAnswer;
    });
  }
  // The answerer captures this and would outlive the fixture, so it is taken away here.
  ~Industry() override { SetAnswerer({}); }

  // A linked factory joins the last station and then becomes it, so later ones reach Tokyo through
  // earlier ones. An unlinked factory leaves the chain as it was.
  CBase& AddFactory(int nKind, int nPower, bool bLinked = true) {
    CBase& base = AddBase("工場" + std::to_string(m_Doc.GetBaseCount()));
    base.m_nFactoryKind = nKind;
    base.m_nProductionPower = nPower;
    base.m_nCivilLevel = 50;
    if (bLinked) {
      Join({pLastStation, &base});
      AddRailway(*pLastStation, base);
      pLastStation = &base;
    }
    return base;
  }
  int& Stock(EMaterial material) { return header.m_Stockpile.m_aAmounts[material]; }

  CSinarioHeader& header = m_Doc.GetSinarioHeader();
  CBase* pLastStation = &AddBase("東京");
  int nAnswer = 1;
  std::string strAsked;
};

// Adds an engine and two aircraft types. Costs count in tenths and stores in whole units: an
// aircraft takes 2.5 man-hours and 1.1 of aluminium, an engine 1.2 man-hours and 1.5 of iron.
class AircraftIndustry : public Industry {
 protected:
  AircraftIndustry() {
    engine.m_strName = "栄";
    engine.m_nState = kEngineInProduction;
    engine.m_nManHours = 12;
    engine.m_nIron = 15;
    fighter.m_strName = "零戦";
    fighter.m_nNationality = CAir::kJapaneseNavy;
    bomber.m_strName = "九九双軽";
    bomber.m_nNationality = CAir::kJapaneseArmy;
    for (CAir* p : {&fighter, &bomber}) {
      p->m_nDevelopmentState = CAir::kProducible;
      p->m_pEngine = &engine;
      p->m_nManHours = 25;
      p->m_nAluminium = 11;
    }
    fighter.m_nEngines = 1;
    bomber.m_nEngines = 2;
    Stock(kIron) = Stock(kAluminium) = Stock(kAmmunition) = 10000;
  }

  CEngine& engine = m_Doc.AddEngine();
  CAir& fighter = m_Doc.AddAir();
  CAir& bomber = m_Doc.AddAir();
};

// Adds a tank on a chassis, a gun with six horses, infantry and war horses. In whole units a tank
// takes 2.5 man-hours and 3 of iron, plus 4 man-hours and 5 of iron if its chassis has to be made.
class ArmyIndustry : public Industry {
 protected:
  ArmyIndustry() {
    chassis.m_strName = "九七式";
    chassis.m_nCost = 40;
    chassis.m_nIron = 50;
    tank.m_pChassis = &chassis;
    horse.m_bWarHorse = true;
    horse.m_nKind = CLand::kRear;
    infantry.m_bInfantry = true;
    gun.m_nKind = CLand::kGuns;
    gun.m_nHorses = 6;
    tank.m_nKind = CLand::kVehicles;
    for (CLand* p : {&tank, &gun}) {
      p->m_nDevelopmentState = CLand::kProducible;
      p->m_bProducible = true;
      p->m_nManHours = 25;
      p->m_nIron = 30;
    }
    Stock(kIron) = 10000;
    header.m_nHorseStock = 100;
  }

  CChassis& chassis = m_Doc.AddChassis();
  CLand& infantry = m_Doc.AddLand();
  CLand& horse = m_Doc.AddLand();
  CLand& tank = m_Doc.AddLand();
  CLand& gun = m_Doc.AddLand();
};

}  // namespace

// The rule as the player would work it out, one after the other.
TEST(ProductionOrder, MakesOneAfterTheOtherUntilSomethingIsMissing) {
  // A fixed seed keeps the 2000 cases the same from run to run, so the case number in a failure
  // can be found again.
  std::mt19937 random(18);
  const auto draw = [&](int n) { return static_cast<int>(random() % n); };
  for (int nCase = 0; nCase < 2000; ++nCase) {
    std::array<int, kNeedCount> aStores;
    int nParts = draw(30);
    CProductionOrder order;
    for (int i = 0; i < kNeedCount; ++i) {
      aStores[i] = draw(60);
      order.m_aNeeds[i] = {&aStores[i], draw(4) ? draw(40) : 0, draw(3) ? 0 : draw(30)};
    }
    order.m_nParts = draw(4);
    if (draw(2)) order.m_pPartStock = &nParts;
    // The room left is 0 to 199 pieces. This limit is what ends the loop below when nothing has a
    // cost.
    order.m_nStock = kMostInStock - draw(200);

    int nMade = 0, nPartsLeft = nParts;
    std::array<int, kNeedCount> aTenths;
    for (int i = 0; i < kNeedCount; ++i) aTenths[i] = aStores[i] * 10;
    // aLeft is the trial for one more piece, aTenths the last state that could be paid. Tenths are
    // carried from piece to piece: a store of 10 at a cost of 33 tenths gives three pieces and
    // leaves one tenth.
    for (std::array<int, kNeedCount> aLeft = aTenths; order.m_nStock + nMade < kMostInStock; ++nMade) {
      int nNewPartsLeft = nPartsLeft;
      for (int nPart = 0; order.m_pPartStock && nPart < order.m_nParts; ++nPart) {
        // A part comes out of the stock while there is one; otherwise its cost falls on the same
        // stores as the piece itself.
        if (nNewPartsLeft > 0)
          --nNewPartsLeft;
        else
          for (int i = 0; i < kNeedCount; ++i) aLeft[i] -= order.m_aNeeds[i].nPartCost;
      }
      for (int i = 0; i < kNeedCount; ++i) aLeft[i] -= order.m_aNeeds[i].nCost;
      if (std::any_of(aLeft.begin(), aLeft.end(), [](int n) { return n < 0; })) break;
      aTenths = aLeft;
      nPartsLeft = nNewPartsLeft;
    }
    ASSERT_EQ(order.GetMaximum(), nMade) << "case " << nCase;
    EXPECT_EQ(order.GetMaximum(3), std::min(nMade, 3));
    order.Pay(nMade);
    for (int i = 0; i < kNeedCount; ++i) ASSERT_EQ(aStores[i], aTenths[i] / 10) << "case " << nCase;
    ASSERT_EQ(nParts, nPartsLeft);
  }
}

TEST_F(AircraftIndustry, FactoriesFillThePoolsWhenThePhaseBegins) {
  AddFactory(kNavyAirFactory, 400);
  AddFactory(kArmyAirFactory, 300).m_nFactoryRate = 200;
  AddFactory(kEngineFactory, 110);
  AddFactory(kEngineFactory, 500).m_bExpanding = true;
  AddFactory(kNavyAirFactory, 500, false);
  fighter.m_nTurnProduction = engine.m_nProducedThisTurn = 9;
  header.m_ArmyAirOrders.Add(&bomber, 4);
  {
    CAirIndustry industry(m_Doc, true);
    // Power 400 gives 20 man-hours, and 300 at a rate of 200 gives 30. The unlinked factory adds
    // nothing.
    EXPECT_EQ(header.m_AirProduct.m_nNavyManHours, 20);
    EXPECT_EQ(header.m_AirProduct.m_nArmyManHours, 30);
    // Power 110 would give 5.5 and is cut to 5. The expanding factory adds nothing, though it is
    // still listed below.
    EXPECT_EQ(header.m_AirProduct.m_nEngineManHours, 5);
    EXPECT_EQ(fighter.m_nTurnProduction + engine.m_nProducedThisTurn + header.m_ArmyAirOrders.GetSize(), 0);
    EXPECT_EQ(industry.GetFactories().size(), 3u) << "of the navy, and both for engines";
    EXPECT_EQ(industry.Produce(fighter, 2), 2);
  }
  // Passing false takes up the header as it stands instead of counting the factories anew and
  // clearing the turn's figures.
  CAirIndustry resumed(m_Doc, false);
  EXPECT_EQ(header.m_AirProduct.m_nNavyManHours, 15) << "a saved game goes on with what was left";
  EXPECT_EQ(fighter.m_nTurnProduction, 2);
}

TEST_F(AircraftIndustry, EachSidePaysForItsAircraftAndBothForEngines) {
  header.m_AirProduct = {.m_nArmyManHours = 100, .m_nNavyManHours = 10, .m_nEngineManHours = 2};
  engine.m_nStock = 3;
  CAirIndustry industry(m_Doc, false);
  EXPECT_EQ(industry.Produce(bomber, 1), 0) << "the navy doesn't make it";
  EXPECT_EQ(industry.Produce(fighter, -5), 0);
  industry.ChooseSide(false);
  EXPECT_EQ(industry.Produce(bomber, 999), 2) << "four engines: three from the stock, one with the last man-hours";
  EXPECT_EQ(engine.m_nStock, 0);
  // Two bombers cost 5 man-hours. The one engine made takes 1.2 of the 2 for engines, and the 0.8
  // left is stored as 0.
  EXPECT_EQ(header.m_AirProduct.m_nArmyManHours, 95);
  EXPECT_EQ(header.m_AirProduct.m_nEngineManHours, 0);
  EXPECT_EQ(Stock(kIron), 10000 - 2) << "1.5 t for the engine";
  // 2.2 of aluminium are used, and cutting the fraction of what remains makes 3 disappear.
  EXPECT_EQ(Stock(kAluminium), 10000 - 3);
  EXPECT_EQ(bomber.m_nStock, 2);
  EXPECT_EQ(header.m_AirTally.m_aRoleTallies[CAir::kFighter], 2);
  ASSERT_EQ(header.m_ArmyAirOrders.GetSize(), 1);
  EXPECT_EQ(header.m_ArmyAirOrders.m_entries[0].m_nQuantity, 2);
  EXPECT_FALSE(CEngineIndustry(m_Doc, true).Produce(engine, 1)) << "aircraft have used up its man-hours";
  const CHistory* pNews = m_Doc.GetHistoryArray().GetOpenEntry();
  ASSERT_TRUE(pNews);
  EXPECT_EQ(pNews->m_pAirInfo->m_aItems[0].m_nValue, 2);
}

TEST_F(AircraftIndustry, APatternIsRegisteredAndProducedInItsOrder) {
  header.m_AirProduct = {.m_nNavyManHours = 40};
  engine.m_nStock = 100;
  CAir& newFighter = m_Doc.AddAir();
  // The copy brings over side, engine and costs, so both types compete for the same man-hours.
  newFighter = fighter;
  newFighter.m_strName = "烈風";
  CAirIndustry industry(m_Doc, false);
  industry.RegisterPattern();
  EXPECT_EQ(strAsked, "") << "there are no orders yet";
  industry.Produce(newFighter, 3);
  // 32 man-hours are enough for twelve at 2.5. The order is remembered as a maximum, not as 12,
  // which the question text shows further down.
  industry.Produce(fighter, CAirIndustry::kMaximum);
  EXPECT_EQ(fighter.m_nStock, 12) << "32 of 40 man-hours were left";
  nAnswer = 2;
  industry.RegisterPattern();
  EXPECT_FALSE(industry.HasPattern());
  nAnswer = 1;
  industry.RegisterPattern();
  EXPECT_EQ(strAsked, "「烈風              3\n  零戦           最大」\nを生産パターン登録しますか？");

  header.m_AirProduct.m_nNavyManHours = 10;
  // Stopping blocks a direct order but not the pattern, and the type is still stopped after the
  // pattern has run.
  industry.StopProduction(newFighter);
  EXPECT_EQ(industry.Produce(newFighter, 1), 0);
  industry.ProducePattern();
  EXPECT_EQ(newFighter.m_nStock, 6) << "the pattern makes also what was stopped";
  EXPECT_EQ(fighter.m_nStock, 12) << "2.5 man-hours are stored as 2";
  EXPECT_EQ(header.m_NavyAirOrders.GetSize(), 2);
  EXPECT_TRUE(industry.HasStoppedTypes());
  industry.ResumeAllProduction();
  EXPECT_EQ(industry.GetProducible().size(), 2u);
}

TEST_F(AircraftIndustry, TheEndOfThePhaseAsksForManHoursLeftAndChangesCivilLevels) {
  CBase& busy = AddFactory(kNavyAirFactory, 100);
  CBase& idle = AddFactory(kEngineFactory, 100, false);
  CBase& expanding = AddFactory(kArmyAirFactory, 100);
  busy.m_nFactoryRate = expanding.m_nFactoryRate = 200;
  expanding.m_bExpanding = true;
  idle.m_nFactoryRate = 0;
  // 10 navy man-hours bring up the question and 9 don't, while the 500 for engines stay out of it.
  // Answer 2 refuses to end the phase, and a refused end must not touch the civil levels.
  header.m_AirProduct = {.m_nNavyManHours = 10, .m_nEngineManHours = 500};
  nAnswer = 2;
  CAirIndustry industry(m_Doc, false);
  EXPECT_FALSE(industry.Finish());
  EXPECT_EQ(busy.m_nCivilLevel, 50);
  header.m_AirProduct.m_nNavyManHours = 9;
  EXPECT_TRUE(industry.Finish());
  // A rate of 200 costs 2 points and a rate of 0 gains 2. The expanding factory keeps its level
  // although its rate is 200 too.
  EXPECT_EQ(busy.m_nCivilLevel, 48);
  EXPECT_EQ(idle.m_nCivilLevel, 52) << "also without a railway to Tokyo";
  EXPECT_EQ(expanding.m_nCivilLevel, 50);
}

TEST_F(ArmyIndustry, VehiclesTakeTheirChassisFromTheStockAndGunsTheirHorses) {
  AddFactory(kLandWeaponFactory, 200);
  AddFactory(kChassisFactory, 240);
  chassis.m_nStock = 2;
  CLandIndustry industry(m_Doc, true);
  // Power 200 gives 20 man-hours for land weapons, but 240 gives 12 for chassis: the two are
  // scaled differently.
  EXPECT_EQ(header.m_LandProduct.m_nLandManHours, 20);
  EXPECT_EQ(header.m_LandProduct.m_nChassisManHours, 12);
  EXPECT_EQ(industry.GetProducible(), (std::vector<CLand*>{&tank, &gun}));
  EXPECT_EQ(industry.Produce(tank, 9), 5) << "two chassis lie there, man-hours are left for three";
  EXPECT_EQ(chassis.m_nStock, 0);
  // Five tanks use 12.5 of the 20 man-hours, and the 7.5 left is stored as 7, enough for two guns.
  EXPECT_EQ(header.m_LandProduct.m_nLandManHours, 7);
  EXPECT_EQ(Stock(kIron), 10000 - 15 - 15);
  EXPECT_EQ(industry.Produce(gun, CLandIndustry::kMaximum), 2);
  EXPECT_EQ(header.m_nHorseStock, 88);
  EXPECT_EQ(header.m_LandBaseTally.m_aCounts[CLand::kRear], -12);
  EXPECT_EQ(header.m_LandProducedTally.m_aCounts[CLand::kVehicles], 5);
  industry.Finish();

  // The chassis phase doesn't count the factories again: from the 9 set here, two chassis at 4
  // leave 1.
  header.m_LandProduct.m_nChassisManHours = 9;
  CChassisIndustry chassisIndustry(m_Doc, true);
  EXPECT_EQ(chassisIndustry.Produce(chassis, 5), 2);
  EXPECT_EQ(header.m_LandProduct.m_nChassisManHours, 1);
  EXPECT_TRUE(chassisIndustry.Finish());
  const CHistoryArray& history = m_Doc.GetHistoryArray();
  ASSERT_EQ(history.GetSize(), 3) << "land weapons, chassis, and what is left in the stockpile";
  EXPECT_EQ(history[2]->m_pMaterials->GetIronAmount(), Stock(kIron));
}

TEST_F(ArmyIndustry, ScrapGivesBackWhatTheStoresCanTake) {
  chassis.m_nStock = 10;
  // Room for 9 lets one chassis be scrapped, as it gives back 5 and two would give 10. The request
  // for 7 is cut to that.
  Stock(kIron) = CMaterial::kLargeCap - 9;
  EXPECT_EQ(GetMostToScrap(m_Doc, chassis), 1);
  ScrapParts(m_Doc, chassis, 7);
  EXPECT_EQ(chassis.m_nStock, 9);
  EXPECT_EQ(Stock(kIron), CMaterial::kLargeCap - 4);

  Stock(kIron) = 0;
  CLand& cavalry = m_Doc.AddLand();
  cavalry.m_bCavalry = true;
  cavalry.m_nHorses = 2;
  gun.m_nStock = tank.m_nStock = cavalry.m_nStock = infantry.m_nStock = 4;
  for (CLand* p : {&gun, &tank, &cavalry, &infantry}) ScrapLandWeapons(m_Doc, *p, 3);
  // Three guns and three tanks give back 3 apiece; the tanks' chassis return to the chassis stock
  // and add no iron.
  EXPECT_EQ(Stock(kIron), 18);
  EXPECT_EQ(header.m_nHorseStock, 100 + 18 + 6);
  EXPECT_EQ(chassis.m_nStock, 12);
  EXPECT_EQ(infantry.m_nStock, 4) << "three of its own are gone, three horsemen have come";
}

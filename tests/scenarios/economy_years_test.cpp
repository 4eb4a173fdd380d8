// Three years of the war's economy, played by machine: what the phases forecast is what comes of them, materials add
// up, and what the factories make lies near what they made in history.
#include <gtest/gtest.h>

#include <cstdlib>
#include <iostream>

#include "data/forces/air_array.h"
#include "data/world/base.h"
#include "data/world/base_array.h"
#include "data/world/sinario_header.h"
#include "fixtures/campaign.h"
#include "production/air_industry.h"
#include "production/land_industry.h"
#include "production/mining.h"
#include "production/processing.h"
#include "production/ship_building.h"
#include "ui/question.h"

namespace {

class EconomyYears : public testing::Test {
 protected:
  // The document is made active before the game is loaded. A failed load is only noted here, since
  // ASSERT can't be used in a constructor.
  EconomyYears() {
    const CBytes& campaign = GetCampaign();
    SetActiveDoc(&doc);
    EXPECT_TRUE(LoadGame(doc, campaign));
    SetAnswerer([](const CQuestion&) { return 1; });
  }
  ~EconomyYears() override {
    SetAnswerer({});
    SetActiveDoc(nullptr);
  }

  CSinarioHeader& Header() { return doc.GetSinarioHeader(); }

  // What Japan took in the first months of the war, and what its ships bring home from there and from China.
  void ConquerTheSouth() {
    // There is no fighting in this test, so the bases simply change sides.
    for (CBase* p : doc.GetBaseArray())
      if (p->m_nRegion == kRegionMalaya || p->m_nRegion == kRegionDutchIndies || p->m_nRegion == kRegionPhilippines)
        p->m_nSide = kSideJapan;
  }
  void ShipRawMaterials() {
    constexpr std::pair<int, int> kUsers[] = {
        {kIronOre, kIronWorks}, {kBauxite, kRefinery}, {kCrudeOil, kOilRefinery}};  // these keep what lies there
    // Takes raw materials only from the moved stock, and leaves them where the base's own factory
    // works on them.
    for (CBase* p : doc.GetBaseArray())
      for (const auto& [nMaterial, nUser] : kUsers)
        if (p->IsJapanese() && p->m_nFactoryKind != nUser)
          Header().m_Stockpile.AddAmount(nMaterial, p->m_StockMoved.TakeAmount(nMaterial, CMaterial::kStandardCap));
  }

  // Each place stands still for an expansion at every fourth chance, factories only while there is more to work on than
  // they use in a year.
  template <class TWorks>
  void Work() {
    for (const bool bCentral : {true, false}) {
      TWorks works(doc, bCentral, true);
      // nTurn / 5 rises by one every five turns, and the index of the base shifts its place in the
      // cycle of four. Base 3, for instance, may expand in turns 5 to 9 and again in 25 to 29, so
      // the bases don't all stand still together.
      if (bCentral && works.CanExpandNow())
        for (CBase* p : works.GetBases())
          if ((nTurn / 5 + doc.GetBaseIndex(p)) % 4 == 0 && HasEnoughFor(*p)) works.Expand(*p);
      // Copied after the expansions are ordered and before Finish, so that it holds their costs
      // and can be compared with what really happens.
      const CMaterial promised = works.GetStockAfter();
      works.Finish();
      // Regional works use the stocks of their own bases, so the stockpile can only be compared
      // for the central ones.
      if (!bCentral) continue;
      // On failure this leaves only Work; the test looks for it with HasFatalFailure.
      ASSERT_EQ(Header().m_Stockpile.m_aAmounts, promised.m_aAmounts) << "turn " << nTurn;
    }
  }

  bool HasEnoughFor(const CBase& base) {
    const CMaterial& stockpile = Header().m_Stockpile;
    if (base.m_nFactoryKind == kIronWorks) return stockpile.GetIronOreAmount() > 20000000;
    if (base.m_nFactoryKind == kRefinery) return stockpile.GetBauxiteAmount() > 2000000;
    return stockpile.GetIronAmount() > 200000;
  }

  struct CShare {
    const char* pszType;
    int nPercent;  // of the side's man-hours
  };
  void MakeAircraft() {
    constexpr CShare kNavy[] = {{"零戦21型", 45}, {"99式艦爆11型", 15}, {"97式艦攻3型", 15}, {"1式陸攻11型", 25}};
    constexpr CShare kArmy[] = {{"1式戦1型", 45}, {"99式双軽1型", 25}, {"100式重爆1型", 20}, {"100式司偵2型", 10}};
    CAirIndustry industry(doc, true);
    const double dBefore = Header().m_Stockpile.GetAmount(kAluminium);
    double dUsed = 0;
    const auto make = [&](const CShare& share, int nPool) {
      CAir& air = *doc.GetAirArray().FindByName(share.pszType);
      // The pool comes in as a tenth of the output, and the second tenth makes the share a
      // percentage: an output of 1000000 at 45 percent gives 450000 man-hours. What Produce
      // returns is counted, not what was asked for, since it may make fewer. The aluminium of a
      // type is given in tenths of the stock's unit.
      dUsed += industry.Produce(air, nPool * share.nPercent / 10 / air.m_nManHours) * air.m_nAluminium / 10.0;
    };
    for (const CShare& share : kNavy) make(share, Header().m_AirProduct.m_nNavyOutput / 10);
    industry.ChooseSide(false);
    for (const CShare& share : kArmy) make(share, Header().m_AirProduct.m_nArmyOutput / 10);
    // Each order may be rounded by up to one unit, so one is allowed for each of the eight types.
    EXPECT_NEAR(dBefore - Header().m_Stockpile.GetAmount(kAluminium), dUsed, std::size(kNavy) + std::size(kArmy));
    EXPECT_TRUE(industry.Finish());

    CEngineIndustry engines(doc, true);
    const int nShare = Header().m_AirProduct.m_nEngineManHours * 10 / 3;
    for (const char* pszEngine : {"栄1x", "火星1x", "金星4x"}) {
      CEngine& engine = *doc.GetEngineArray().FindByName(pszEngine);
      engines.Produce(engine, nShare / engine.m_nManHours);
    }
    engines.Finish();
  }
  void MakeLandWeapons() {
    CLandIndustry weapons(doc, true);
    const std::vector<CLand*> aTypes = weapons.GetProducible();
    // The man-hours are split evenly, which relies on at least one type being producible.
    const int nShare = Header().m_LandProduct.m_nLandManHours * 10 / static_cast<int>(aTypes.size());
    for (CLand* p : aTypes) weapons.Produce(*p, nShare / p->m_nManHours);
    weapons.Finish();
    CChassisIndustry chassis(doc, true);
    for (CChassis* p : chassis.GetProducible()) chassis.Produce(*p, 2);
    chassis.Finish();
  }

  // Every free dock gets a ship: two merchant ships to one warship, each class in its turn.
  void BuildShips() {
    for (const bool bCentral : {true, false}) {
      CShipBuilding building(doc, bCentral);
      // Comes before the docks are looked through, so that a dock which a finished ship leaves
      // gets its next one in the same turn.
      building.AskForFinishedShips();
      for (CBase* pYard : building.GetYards())
        for (int i = 0; i < CDock::kSlots; ++i) {
          CDockOrders orders(doc, *pYard, i);
          // The dock itself must be complete as well as empty.
          if (orders.GetSlot().IsFinished() && !orders.GetSlot().IsOccupied()) LayDown(orders);
        }
      building.Finish();
    }
  }
  void LayDown(CDockOrders& orders) {
    // The first ship laid down is looked for without the merchant group, the second and third
    // within it, and so on.
    const bool bMerchant = nLaidDown % 3 != 0;
    const CClassArray classes = GetBuildableClasses(doc, bMerchant ? +kGroupMerchant : -1);
    for (int i = 0; i < classes.GetSize(); ++i) {
      // Starts at a different class for each ship and goes round the list until the dock accepts
      // one. The counter moves only when a ship is really laid down; if none fits, the dock stays
      // empty until the next turn.
      CClass& type = *classes[(nLaidDown + i) % classes.GetSize()];
      if (type.m_nType == kMidgetSubmarine || !orders.Build(type, -1, "新造船")) continue;
      ++nLaidDown;
      return;
    }
  }
  long long CountShipTons() {
    long long n = 0;
    for (const CShip* p : doc.GetShipArray())
      if (p->IsJapanese() && !p->m_bUnderConstruction) n += p->m_pClass->GetMaxSteps();
    return n;
  }

  int CountAircraft() {
    // The sum includes what was made before the test began, so the caller works with differences.
    int n = 0;
    for (const CAir* p : doc.GetAirArray()) n += p->m_nTotalProduction;
    return n;
  }

  CKavrelDoc doc;
  int nTurn = 0;
  int nLaidDown = 0;
};

}  // namespace

// ECONOMY_YEARS=1 build/test/test_scenarios --gtest_filter='EconomyYears*' tells the figures of each year.
TEST_F(EconomyYears, OutputLiesNearHistory) {
  constexpr int kYear = 120;
  // From 1942 on. The game has no trainers: who would have made them makes more of the others.
  constexpr int kHistory[] = {8900, 16700, 28200};
  for (const int nHistory : kHistory) {
    const int nBefore = CountAircraft();
    const long long nTons = CountShipTons();
    for (int i = 0; i < kYear; ++i, ++nTurn, Header().NextTurn()) {
      // Turn 30, and only once, because nTurn runs on through all three years.
      if (nTurn == kYear / 4) ConquerTheSouth();
      // Brings the raw materials in before the works of this turn, and mining comes before
      // processing, so the factories can use what has just arrived.
      ShipRawMaterials();
      Work<CMining>();
      Work<CProcessing>();
      if (HasFatalFailure()) return;
      BuildShips();
      MakeAircraft();
      MakeLandWeapons();
    }
    const int nMade = CountAircraft() - nBefore;
    // The bounds are wide, half as much or half as much again: for 8900 aircraft anything between
    // 4450 and 13350 passes.
    EXPECT_GT(nMade, nHistory / 2) << "until turn " << nTurn;
    EXPECT_LT(nMade, nHistory * 3 / 2) << "until turn " << nTurn;
    EXPECT_GT(CountShipTons() - nTons, 250000) << "until turn " << nTurn;
    if (std::getenv("ECONOMY_YEARS")) {
      std::cout << "aircraft " << nMade << ", ships " << CountShipTons() - nTons << " t, held:";
      for (int m = 0; m < kMaterialCount; ++m)
        std::cout << " " << MaterialNames[m] << " " << Header().m_Stockpile.GetAmount(m);
      std::cout << "\n";
    }
  }
  // These tallies cover all three years together, unlike the figures above.
  EXPECT_GT(Header().m_LandProducedTally.m_aCounts[CLand::kVehicles], 1200);
  EXPECT_LT(Header().m_LandProducedTally.m_aCounts[CLand::kVehicles], 6000);
  EXPECT_GT(Header().m_LandProducedTally.m_aCounts[CLand::kGuns], 5000);
}

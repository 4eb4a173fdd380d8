// Three years of the war's economy, played by machine: what the phases forecast is what comes of them, materials add
// up, and what the factories make lies near what they made in history.
#include <gtest/gtest.h>

#include "data/forces/air_array.h"
#include "data/world/base.h"
#include "data/world/base_array.h"
#include "data/world/sinario_header.h"
#include "fixtures/campaign.h"
#include "production/air_industry.h"
#include "production/land_industry.h"
#include "production/mining.h"
#include "production/processing.h"
#include "ui/question.h"

namespace {

class EconomyYears : public testing::Test {
 protected:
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
    for (CBase* p : doc.GetBaseArray())
      if (p->m_nRegion == kRegionMalaya || p->m_nRegion == kRegionDutchIndies) p->m_nSide = kSideJapan;
  }
  void ShipRawMaterials() {
    for (CBase* p : doc.GetBaseArray())
      if (p->IsJapanese() && p->m_nFactoryKind == kNoFactory)
        for (const int i : {kIronOre, kBauxite, kCrudeOil})
          Header().m_Stockpile.AddAmount(i, p->m_StockMoved.TakeAmount(i, CMaterial::kStandardCap));
  }

  // Each factory stands still for an expansion at every fourth chance.
  template <class TWorks>
  void Work(bool bExpands) {
    for (const bool bCentral : {true, false}) {
      TWorks works(doc, bCentral, true);
      if (bExpands && bCentral && works.CanExpandNow())
        for (CBase* p : works.GetBases())
          if ((nTurn / 3 + doc.GetBaseIndex(p)) % 4 == 0) works.Expand(*p);
      const CMaterial promised = works.GetStockAfter();
      works.Finish();
      if (!bCentral) continue;
      ASSERT_EQ(Header().m_Stockpile.m_aAmounts, promised.m_aAmounts) << "turn " << nTurn;
    }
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
      dUsed += industry.Produce(air, nPool * share.nPercent / 10 / air.m_nManHours) * air.m_nAluminium / 10.0;
    };
    for (const CShare& share : kNavy) make(share, Header().m_AirProduct.m_nNavyOutput / 10);
    industry.ChooseSide(false);
    for (const CShare& share : kArmy) make(share, Header().m_AirProduct.m_nArmyOutput / 10);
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
    const int nShare = Header().m_LandProduct.m_nLandManHours * 10 / static_cast<int>(aTypes.size());
    for (CLand* p : aTypes) weapons.Produce(*p, nShare / p->m_nManHours);
    weapons.Finish();
    CChassisIndustry chassis(doc, true);
    for (CChassis* p : chassis.GetProducible()) chassis.Produce(*p, 2);
    chassis.Finish();
  }

  int CountAircraft() {
    int n = 0;
    for (const CAir* p : doc.GetAirArray()) n += p->m_nTotalProduction;
    return n;
  }

  CKavrelDoc doc;
  int nTurn = 0;
};

}  // namespace

TEST_F(EconomyYears, OutputLiesNearHistory) {
  constexpr int kYear = 72;
  // From 1942 on, without trainers.
  constexpr int kHistory[] = {6700, 13800, 22000};
  for (const int nHistory : kHistory) {
    const int nBefore = CountAircraft();
    for (int i = 0; i < kYear; ++i, ++nTurn, Header().NextTurn()) {
      if (nTurn == kYear / 4) ConquerTheSouth();
      ShipRawMaterials();
      Work<CMining>(false);
      Work<CProcessing>(true);
      if (HasFatalFailure()) return;
      MakeAircraft();
      MakeLandWeapons();
    }
    const int nMade = CountAircraft() - nBefore;
    EXPECT_GT(nMade, nHistory / 3) << "until turn " << nTurn;
    EXPECT_LT(nMade, nHistory * 3 / 2) << "until turn " << nTurn;
  }
  EXPECT_GT(Header().m_LandProducedTally.Get(CLand::kVehicles), 1200);
  EXPECT_LT(Header().m_LandProducedTally.Get(CLand::kVehicles), 6000);
  EXPECT_GT(Header().m_LandProducedTally.Get(CLand::kGuns), 5000);
  EXPECT_GT(Header().m_Stockpile.GetIronAmount(), 100000) << "enough is left for ships";
}

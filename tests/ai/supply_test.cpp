// Who lacks what gets it; ships go where they are of use, and no farther than they can.
#include "ai/supply.h"

#include "ai/campaign.h"
#include "ai/transfers.h"
#include "data/forces/fix_land.h"
#include "data/world/national.h"
#include "data/world/off_map_places.h"
#include "doc/ship_removal.h"
#include "doc/special_types.h"

using testing::EndsWith;
using testing::HasSubstr;
using testing::IsEmpty;
using testing::Not;

namespace {

class AlliedSupplies : public CAlliedCampaign {
 protected:
  CBase& Centre() { return *m_doc.GetSinarioHeader().m_pTheatreCentre; }
  void SetStocks(const CBase& base, int nAmount) {
    for (CArmy* p : m_doc.GetArmyArray().GetArmiesAt(&base)) {
      // m_Used is emptied too, so that nAmount is all they have of the three materials.
      p->m_Used.Reset();
      for (const int nMaterial : {kHeavyOil, kLightOil, kAmmunition}) p->m_Ready.SetAmount(nMaterial, nAmount);
    }
  }
  // Everybody has what he should have.
  void FillGarrisons() {
    for (CArmy* p : m_doc.GetArmyArray()) {
      if (!p->IsMarineForce() || !p->m_pFixLand) continue;
      // The plan changes with the date, so today's stage is taken for materials and weapons alike.
      // Roles without an Allied weapon are passed over, and marines without a plan keep what they
      // have.
      const int nStage = p->m_pFixLand->GetStageIndex(m_doc.GetSinarioHeader().m_nDate);
      p->m_Ready = p->m_pFixLand->m_aStages[nStage].m_Materials;
      for (int i = 0; i < kLandRoleCount; ++i)
        if (CLand* const pWeapon = GetAlliedRoleWeapon(i))
          p->m_LandList.Of(pWeapon).m_nReady = p->m_pFixLand->GetRoleCount(i, nStage);
    }
  }
};

TEST_F(AlliedSupplies, TheOffensiveGetsFuelFirst) {
  FillGarrisons();
  // All the others have just been filled, so the 100 at the centre is the want that the first
  // fleet must answer.
  SetStocks(Centre(), 100);
  const std::string strFuel = ">" + Centre().m_strName + " 燃料";
  EXPECT_THAT(SendSupplies(m_doc, m_stage), EndsWith(strFuel));
  // This reference becomes empty when the fleet is dissolved, which is how the last loop sees that
  // it has come home.
  const CRef<CForce> pFleet = FindFleet(kVoyageSupplyOut);
  for (int i = 0; i < 12 && !HasStoresForFleets(m_doc, Centre()); ++i) PlayTurn();
  EXPECT_TRUE(HasStoresForFleets(m_doc, Centre()));
  for (int i = 0; i < 20 && pFleet; ++i) PlayTurn();
  EXPECT_FALSE(pFleet) << "it comes home";
}

TEST_F(AlliedSupplies, GarrisonsGetWhatTheyLack) {
  FillGarrisons();
  EXPECT_THAT(SendSupplies(m_doc, m_stage), IsEmpty());
  CArmy& marines = MarinesAt("ｻﾓｱ");
  const int nInfantry = marines.m_LandList.GetInfantryCount(kBoth);
  marines.m_Ready.SetAmount(kCement, 0);  // alone it calls nobody
  EXPECT_THAT(SendSupplies(m_doc, m_stage), IsEmpty());
  marines.m_Ready.SetAmount(kAmmunition, 0);
  marines.m_LandList.ClearTroopsAndGuns();
  // America's stock is full, so that the delivery can't fail for want of goods. The order goes out
  // once: with it on its way, the second call stays empty.
  m_doc.GetNational(kNationUsa)->m_Stock.FillAll();
  EXPECT_THAT(SendSupplies(m_doc, m_stage), HasSubstr(">ｻﾓｱ"));
  EXPECT_THAT(SendSupplies(m_doc, m_stage), IsEmpty());
  // Ammunition on the island is the sign that the ships have unloaded. The infantry must be back
  // at its old number by then.
  for (int i = 0; i < 15 && marines.GetMaterialTotal(kAmmunition) == 0; ++i) PlayTurn();
  EXPECT_EQ(marines.m_LandList.GetInfantryCount(kBoth), nInfantry);
}

// An old destroyer doesn't get from Australia to America.
TEST_F(AlliedSupplies, ShipsGoHomeWhenTheyCan) {
  CBase& darwin = Base("ﾎﾟｰﾄﾀﾞｰｳｨﾝ");
  const CShipArray atHome = m_doc.GetShipArray().GetReadyShipsAt(m_doc.GetOffMapBase(kUsWestPort));
  CShip* const pOld = atHome.GetShipsOfClass(g_pOldDestroyerClass).GetAt(0);
  CShip* const pCruiser = atHome.GetCruisers().GetAt(0);
  ASSERT_TRUE(pOld && pCruiser);
  // Both start from the same port for the same home, so it is their range that parts them. The
  // loop asks until nobody else leaves.
  pOld->m_pLocation = pCruiser->m_pLocation = &darwin;
  while (!SendShipsHome(m_doc, m_stage).empty()) {
  }
  EXPECT_EQ(pOld->m_pLocation, &darwin);
  EXPECT_TRUE(pCruiser->m_pLocation->IsForce());
}

// Twenty could go, but thirty large ships need them: then nobody else goes home either.
TEST_F(AlliedSupplies, EscortsThatCantBeSparedKeepAllOthers) {
  const CShipArray atHome = m_doc.GetShipArray().GetReadyShipsAt(m_doc.GetOffMapBase(kUsWestPort));
  // The balance of escorts and large ships depends on exact numbers, so whoever lies at the centre
  // is removed first.
  DeleteShips(m_doc, m_doc.GetShipArray().GetShipsAt(&Centre()));
  const auto station = [&](const CShip& like, int n, CBase& base) {
    for (; n > 0; --n) {
      CShip& ship = m_doc.AddShip();
      ship.m_pClass = like.m_pClass;
      // The class has to be set before this call, which takes the ship's values from it.
      ship.InitFromClass();
      ship.m_nSide = kSideAllies;
      ship.m_nNationality = kAmerican;
      ship.m_pLocation = &base;
    }
  };
  const CShip &cruiser = *atHome.GetCruisers()[0], &destroyer = *atHome.GetDestroyers()[0];
  station(destroyer, 42, Centre());
  station(cruiser, 30, Centre());
  station(cruiser, 1, Base("ﾎﾟｰﾄﾀﾞｰｳｨﾝ"));
  // Each round starts from this same position, but the order of the ports is drawn anew. If the
  // centre is asked first, nobody sails; if the other port is, its one cruiser leaves. Within
  // twenty rounds both must turn up.
  const CBytes game = StoreGame(m_doc);
  int nStayed = 0;
  for (int i = 0; i < 20; ++i) {  // whichever port is asked first
    LoadGame(m_doc, game);
    nStayed += SendShipsHome(m_doc, m_stage).empty();
  }
  EXPECT_GT(nStayed, 0);
  EXPECT_LT(nStayed, 20);
}

TEST_F(AlliedSupplies, ShipsGoForwardWhereFuelWaitsForThem) {
  SetStocks(Centre(), 100);
  const std::string strForward = "米本土西部>" + Centre().m_strName;
  // Ships may well go elsewhere, so the answer is searched for this one route and not expected to
  // be empty.
  EXPECT_THAT(SendShipsForward(m_doc, m_stage), Not(HasSubstr(strForward)));
  SetStocks(Centre(), 100000);
  EXPECT_THAT(SendShipsForward(m_doc, m_stage), HasSubstr(strForward));
  for (int i = 0; i < 15 && FindFleet(kVoyageTransfer); ++i) PlayTurn();
  EXPECT_GT(m_doc.GetShipArray().GetShipsAt(&Centre()).CountMajorShips(), 0);
}

}  // namespace

// What the towns give, and what becomes of it.
#include "production/mobilisation.h"

#include <gtest/gtest.h>

#include "data/forces/chassis.h"
#include "data/world/history.h"
#include "data/world/sinario_header.h"
#include "doc/kavrel_doc.h"
#include "ui/question.h"

// Fixture with land types that differ in what they need: nothing, iron, horses or a chassis from
// the stock. Its document is the active one while a test runs, and the answerer replies 1 and
// keeps the texts in m_aTold in the order they come.
class Mobilisation : public testing::Test {
 protected:
  Mobilisation() {
    SetActiveDoc(&m_doc);
    SetAnswerer([this](const CQuestion& question) {
      m_aTold.push_back(question.strText);
      return 1;
    });
    Header().m_bProductionHistory = true;
    Header().m_Stockpile.SetAmount(kIron, 1000);
    m_horse.m_bWarHorse = m_horse.m_bProducible = true;
    m_infantry.m_bInfantry = true;
    m_engineers.m_nIron = 25;
    m_cavalry.m_nHorses = 2;
    m_paratroops.m_bParatroops = true;
    m_paratroops.m_nIron = 10;
    m_drivers.m_pChassis = &m_truck;
    m_truck.m_nStock = 3;
    m_truck.m_nIron = 50;
  }
  // Both globals refer to this fixture, so they are cleared before its members go.
  ~Mobilisation() override {
    SetAnswerer({});
    SetActiveDoc(nullptr);
  }

  CSinarioHeader& Header() { return m_doc.GetSinarioHeader(); }
  CBase& AddTown(int nSize, int nCivilLevel, int nMode, int nSide = kSideJapan) {
    CBase& base = m_doc.GetBaseArray().AddNew();
    base.m_nSide = nSide;
    base.m_nCitySize = nSize;
    base.m_nCivilLevel = nCivilLevel;
    base.m_nMobilisation = nMode;
    return base;
  }
  CLand& AddType(const char* pszName) {
    CLand& land = m_doc.GetLandArray().AddNew();
    land.m_strName = pszName;
    return land;
  }

  // Has to be declared before the references below, which are filled from it.
  CKavrelDoc m_doc;
  CChassis& m_truck = m_doc.GetChassisArray().AddNew();
  CLand& m_horse = AddType("軍馬");
  CLand& m_infantry = AddType("歩兵");
  CLand& m_engineers = AddType("工兵");
  CLand& m_cavalry = AddType("騎兵");
  CLand& m_paratroops = AddType("空挺歩兵");
  CLand& m_drivers = AddType("輸送兵");
  // Indexes for Order and GetOrdered, in the order the types are added above. m_horse is added
  // first but has no index here.
  enum { kInfantry, kEngineers, kCavalry, kParatroops, kDrivers };
  std::vector<std::string> m_aTold;
};

TEST_F(Mobilisation, TownsGiveWhatTheirPeopleCanBear) {
  CBase& poor = AddTown(kLargeCity, 29, kNormalMobilisation);
  CBase& middling = AddTown(kMediumCity, 45, kDoubleMobilisation);
  CBase& rich = AddTown(kLargeCity, 50, kDoubleMobilisation);
  CBase& lost = AddTown(kLargeCity, 90, kDoubleMobilisation, kSideAllies);
  CMobilisation mobilisation(m_doc, true);
  // A large city at level 29 gives 0, a medium one at 45 gives 4 although set to double, and a
  // large one at 50 gives twice 9. The allied town is left out.
  EXPECT_EQ(mobilisation.GetSquads(), 0 + 4 + 18);
  EXPECT_FALSE(mobilisation.SetMode(middling, kDoubleMobilisation));
  mobilisation.SetAllModes(kNormalMobilisation);
  EXPECT_EQ(mobilisation.GetSquads(), 0 + 4 + 9);
  mobilisation.SetAllModes(kDoubleMobilisation);
  EXPECT_EQ(mobilisation.GetSquads(), 0 + 4 + 18);

  mobilisation.BeginOrders();
  EXPECT_FALSE(mobilisation.SetMode(rich, kNoMobilisation)) << "the men are on their way";
  // Horses go by the size of the town: 18 from a large city and 8 from a medium one, even where
  // the level is too low for men. The allied town gives none.
  EXPECT_EQ(Header().m_nHorseStock, 18 + 8 + 18) << "whatever the modes are";
  // A game that is loaded now goes on here.
  CMobilisation resumed(m_doc, false);
  EXPECT_TRUE(resumed.IsOrdering());
  // The stage is kept in the document, so the resumed object knows that the horses have come and
  // Finish doesn't call them up a second time.
  resumed.Finish();
  EXPECT_EQ(Header().m_nHorseStock, 44);
  // The town that gave no men gains 3 points, normal mobilisation changes nothing, and double
  // costs 3.
  EXPECT_EQ(poor.m_nCivilLevel, 32);
  EXPECT_EQ(poor.m_nMobilisation, kNormalMobilisation) << "the choice stands for better times";
  EXPECT_EQ(middling.m_nCivilLevel, 45);
  EXPECT_EQ(rich.m_nCivilLevel, 47);
  EXPECT_EQ(lost.m_nCivilLevel, 90);
  EXPECT_EQ(m_aTold, std::vector<std::string>{"軍馬動員数：44頭"});

  CMobilisation nextMonth(m_doc, true);
  EXPECT_FALSE(nextMonth.IsOrdering());
  nextMonth.CallUpHorses();
  EXPECT_EQ(Header().m_nHorseStock, 88);
}

TEST_F(Mobilisation, OrdersShareWhatThereIs) {
  // Five large cities at twice 9 make the 90 squads expected below.
  for (int i = 0; i < 5; ++i) AddTown(kLargeCity, 80, kDoubleMobilisation);
  CMobilisation mobilisation(m_doc, true);
  mobilisation.BeginOrders();
  ASSERT_EQ(mobilisation.GetSquads(), 90);
  // Set after BeginOrders, which has called up 90 horses and would otherwise add them to this
  // figure.
  Header().m_nHorseStock = 15;
  Header().m_Stockpile.SetAmount(kIron, 30);
  const auto order = [&](int nType, int n) {
    mobilisation.Order(nType, n);
    return mobilisation.GetOrdered(nType);
  };
  EXPECT_EQ(order(kCavalry, 100), 7) << "two horses each";
  EXPECT_EQ(order(kDrivers, 100), 3) << "one chassis each";
  EXPECT_EQ(order(kEngineers, 7), 7);
  EXPECT_EQ(mobilisation.GetMaterialLeft(kIron), 12) << "17.5 are rounded up";
  // A new order replaces the old one, so the iron of the old one counts as free: 30 at 2.5 is
  // enough for 12.
  EXPECT_EQ(order(kEngineers, 100), 12) << "an order doesn't stand in its own way";
  EXPECT_EQ(order(kEngineers, 7), 7);
  EXPECT_EQ(order(kParatroops, 100), 12);
  EXPECT_EQ(order(kParatroops, 5), 5);
  EXPECT_EQ(mobilisation.GetSquadsToOrder(), 90 - 7 - 3 - 7 - 5);
  EXPECT_EQ(order(kInfantry, 100), 90 - 7 - 3 - 7 - 5);
  EXPECT_EQ(mobilisation.GetSquadsToOrder(), 0);
  Header().m_Stockpile.SetAmount(kIron, 900);
  EXPECT_EQ(order(kInfantry, 10), 10);
  // 900 of iron would allow far more; the limit is a fifth of the 90 squads.
  EXPECT_EQ(order(kEngineers, 100), 18) << "a fifth of all";
  EXPECT_EQ(order(kEngineers, -5), 0);
  EXPECT_EQ(order(kEngineers, 7), 7);

  EXPECT_FALSE(mobilisation.CanScrap(m_truck));
  mobilisation.Finish();
  // The five paratroop squads are paid for in full, although training leaves 3 of them.
  EXPECT_EQ(Header().m_Stockpile.GetIronAmount(), 900 - 18 - 5);
  EXPECT_EQ(Header().m_nHorseStock, 1);
  EXPECT_EQ(m_truck.m_nStock, 0);
  EXPECT_EQ(m_infantry.m_nStock, 10);
  EXPECT_EQ(m_engineers.m_nStock, 7);
  EXPECT_EQ(m_paratroops.m_nStock, 3) << "half of them fail in training";
  EXPECT_EQ(m_aTold,
            (std::vector<std::string>{"軍馬動員数：90頭", "訓練による損耗で空挺歩兵の動員数が半減しました。"}));

  std::string strNews;
  for (int i = 0; i < m_doc.GetHistoryArray().GetSize(); ++i)
    for (const std::string& strLine : m_doc.GetHistoryArray().GetLines(i)) strNews += strLine + "\n";
  EXPECT_NE(strNews.find("軍馬    ：90動員"), std::string::npos) << strNews;
  EXPECT_NE(strNews.find("空挺歩兵： 3"), std::string::npos) << strNews;
}

TEST_F(Mobilisation, ScrappedWeaponsGiveBackMenHorsesAndChassis) {
  CChassis& tank = m_doc.GetChassisArray().AddNew();
  tank.m_nStock = 10;
  tank.m_nIron = 25;
  CLand& crew = AddType("機関銃兵");
  crew.m_bProducible = true;
  crew.m_nStock = 5;
  crew.m_nHorses = 1;
  crew.m_nIron = 15;
  crew.m_pChassis = &tank;
  CMobilisation mobilisation(m_doc, true);
  mobilisation.Scrap(crew, 3);
  EXPECT_EQ(crew.m_nStock, 2);
  EXPECT_EQ(m_infantry.m_nStock, 3);
  EXPECT_EQ(Header().m_nHorseStock, 3);
  EXPECT_EQ(tank.m_nStock, 13);
  // Three at 1.5 give back 4.5 of iron, and the fraction is lost.
  EXPECT_EQ(Header().m_Stockpile.GetIronAmount(), 1004);

  mobilisation.Scrap(tank, 100);
  EXPECT_EQ(tank.m_nStock, 0);
  // There are 13 chassis, not 100; at 2.5 they give 32.5, again cut to 32.
  EXPECT_EQ(Header().m_Stockpile.GetIronAmount(), 1036);
  m_infantry.m_nStock = 9;
  mobilisation.Scrap(m_infantry, 9);
  // The truck is the chassis of the drivers, which are mobilised here, so its stock stays as the
  // infantry's does.
  mobilisation.Scrap(m_truck, 3);
  EXPECT_EQ(m_infantry.m_nStock, 9) << "what is mobilised here isn't scrapped here";
  EXPECT_EQ(m_truck.m_nStock, 3);
}

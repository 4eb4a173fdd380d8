// Scrapping aircraft: from the national stockpile, at a base, and aboard a ship.
#include "production/air_scrap.h"

#include <gtest/gtest.h>

#include "data/forces/engine.h"
#include "data/forces/ship.h"
#include "data/forces/ship_class.h"
#include "data/world/base.h"
#include "data/world/sinario_header.h"
#include "doc/kavrel_doc.h"
#include "platform/player.h"
#include "production/air_scrap_dialogs.h"
#include "production/air_scrap_layout.h"

namespace {

// The type exists in two places, 10 in the national stock and 3 ready plus 2 used at the base, so
// each test picks its source by how it builds the scrapper. The stockpile is a reference into the
// document's header.
class AirScrap : public testing::Test {
 protected:
  AirScrap() {
    SetActiveDoc(&doc);
    air.m_nIron = 30;
    air.m_nAluminium = 25;
    air.m_nEngines = 1;
    air.m_pEngine = &engine;
    air.m_nStock = 10;
    engine.m_nIron = 12;
    base.m_AirList.Of(&air) = {{&air, 3, 2}};
  }
  ~AirScrap() override { SetActiveDoc(nullptr); }

  CKavrelDoc doc;
  CAir& air = doc.AddAir();
  CEngine& engine = doc.AddEngine();
  CBase& base = doc.AddBase();
  CMaterial& stockpile = doc.GetSinarioHeader().m_Stockpile;
};

}  // namespace

TEST_F(AirScrap, TheStockKeepsTheEngines) {
  CAirScrap scrap(doc, air);
  scrap.Scrap(3);
  EXPECT_EQ(air.m_nStock, 7);
  EXPECT_EQ(engine.m_nStock, 3);
  // Materials come back as a tenth of the sum, rounded down: 3 times 30 gives 9 iron, and 3 times
  // 25 gives 7 aluminium, not 7.5.
  EXPECT_EQ(stockpile.GetAmount(kIron), 9);
  EXPECT_EQ(stockpile.GetAmount(kAluminium), 7);
  EXPECT_EQ(stockpile.GetAmount(kAmmunition), 0);
}

TEST_F(AirScrap, ABaseMeltsTheEnginesDownAndGivesItsUsedAircraftFirst) {
  CAirScrap scrap(doc, air, &base);
  EXPECT_EQ(scrap.GetStock(), 5);
  // The 2 used aircraft go first and 1 ready one after them. The engines' iron is added to that of
  // the aircraft: 3 times 30 plus 12 is 126, which yields 12, credited to the base and not to the
  // nation.
  scrap.Scrap(3);
  EXPECT_EQ(base.m_AirList[0].m_nReady, 2);
  EXPECT_EQ(base.m_AirList[0].m_nUsed, 0);
  EXPECT_EQ(base.m_StockMoved.GetAmount(kIron), 12);
  EXPECT_EQ(engine.m_nStock, 0);
  // Taking the last two removes the entry itself instead of leaving one with zeros.
  scrap.Scrap(2);
  EXPECT_EQ(base.m_AirList.GetListSize(), 0);
  EXPECT_EQ(scrap.GetMaxQuantity(), 0);
}

TEST_F(AirScrap, NoStoreRunsOver) {
  const CAirScrap scrap(doc, air);
  EXPECT_EQ(scrap.GetMaxQuantity(), 10);
  air.m_nEngines = 2;
  // With room for 5 engines and 2 in each aircraft, 2 aircraft fit; a third would need room for 6.
  engine.m_nStock = kMostInStock - 5;
  EXPECT_EQ(scrap.GetMaxQuantity(), 2);
  engine.m_nStock = 0;
  // Room for 10 iron allows 3 aircraft, which yield 9; a fourth would make it 12.
  stockpile.SetAmount(kIron, stockpile.GetCap() - 10);
  EXPECT_EQ(scrap.GetMaxQuantity(), 3);
  // A material the type does not contain sets no limit, so the stock of 10 decides again.
  air.m_nIron = 0;
  EXPECT_EQ(scrap.GetMaxQuantity(), 10);
}

TEST_F(AirScrap, TheDialogScrapsWhatWasEnteredAndNothingWithoutAnAmount) {
  CHeadlessDesktop desktop;
  CAirScrap scrap(doc, air);
  CAirScrapAmountDlg dialog(nullptr, scrap);
  desktop.Play([&](CPlayer& player) {
    player.Start([&] { dialog.DoModal(); });
    // Enter without an amount must neither scrap nor close the dialog.
    player.Key(kKeyEnter);
    EXPECT_TRUE(dialog.IsWindow());
    player.Type("4");
    player.Key(kKeyEnter);
    EXPECT_FALSE(dialog.IsWindow());
  });
  EXPECT_EQ(air.m_nStock, 6);
}

TEST_F(AirScrap, AboardAShipAircraftAreMarkedFirst) {
  CClass type;
  CShip& ship = doc.AddShip();
  ship.m_pClass = &type;
  ship.EnsureAirList();
  ship.m_pAirList->Of(&air) = {{&air, 3, 2}};
  CShipAirScrap scrap(ship);
  scrap.Mark(0, 4);
  EXPECT_EQ(scrap.GetMarked(0), 4);
  EXPECT_EQ(scrap.GetRest()[0].m_nReady, 1);
  // A new mark replaces the earlier one instead of adding to it. Marks also take used aircraft
  // first: 4 leave 1 ready, while 1 leaves 3 ready and 1 used.
  scrap.Mark(0, 1);
  EXPECT_EQ(scrap.GetRest()[0].m_nReady, 3);
  EXPECT_EQ(scrap.GetRest()[0].m_nUsed, 1);

  CHeadlessDesktop desktop;
  CAirScrapListDlg dialog(nullptr, ship);
  desktop.Play([&](CPlayer& player) {
    player.Start([&] { dialog.DoModal(); });
    // Space marks the whole selected entry, as the empty list at the end shows. The ship keeps its
    // 5 aircraft until the button is clicked.
    player.Key(kKeySpace);
    player.Key(kKeyEnter);  // too easily pressed to scrap anything
    ASSERT_TRUE(dialog.IsWindow());
    EXPECT_EQ(ship.m_pAirList->GetTotalAircraft(), 5);
    player.Click(dialog, RectCenter(kShipAirScrapOk.place));
  });
  EXPECT_EQ(ship.m_pAirList->GetListSize(), 0);
}

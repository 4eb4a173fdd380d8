// What the player gets to know of land weapons, engines and chassis: their sheets and lists.
#include <gmock/gmock.h>

#include "data/forces/air_array.h"
#include "data/forces/chassis.h"
#include "data/forces/engine.h"
#include "data/forces/land.h"
#include "fixtures/campaign.h"
#include "frame/commands.h"
#include "frame/play_on.h"
#include "info/chassis_data.h"
#include "info/chassis_data_layout.h"
#include "info/engine_data.h"
#include "info/engine_data_layout.h"
#include "info/info_windows.h"
#include "info/land_data.h"
#include "info/land_data_layout.h"
#include "info/land_data_window.h"
#include "info/sheets.h"
#include "platform/check_flags.h"
#include "ui/data_watcher.h"
#include "ui/record_list.h"

using ::testing::ElementsAre;

namespace {

// The sheets and lists are asked for their texts directly, without opening windows. The active
// document and the check flags are global and are reset at the end, since the first test leaves a
// flag set.
class EquipmentData : public testing::Test {
 protected:
  EquipmentData() { SetActiveDoc(&doc); }
  ~EquipmentData() override {
    CheckFlags = {};
    SetActiveDoc(nullptr);
  }

  CKavrelDoc doc;
};

}  // namespace

TEST_F(EquipmentData, OtherNationsKeepTheirDevelopmentToThemselves) {
  CLand& tank = doc.AddLand();
  tank.m_nKind = CLand::kVehicles;
  tank.m_nDevelopmentState = CLand::kInDevelopment;
  tank.m_nCurrentPoints = 7;
  tank.m_nRequiredPoints = 120;
  tank.m_nTotalProduction = 33;
  // Both lambdas hold the tank by reference and ask afresh at each call, so the steps below change
  // one field and compare again. This one takes the state, the points and the last cell of the
  // list row.
  const auto told = [&] {
    return std::vector{GetLandStateText(tank), GetLandPointsText(tank), Texts(GetLandRow(tank).aCells).back()};
  };
  // The last two texts of the sheet are its state and points. They can differ from what the single
  // functions say, as the first pair of expectations shows.
  const auto sheet = [&] {
    const std::vector<std::string> aTexts = Texts(GetLandTexts(tank));
    return std::vector(aTexts.end() - 2, aTexts.end());
  };
  EXPECT_THAT(told(), ElementsAre("開発中", "  7/120", "33"));
  EXPECT_THAT(sheet(), ElementsAre("--------", "---/---")) << "nobody works at it";
  tank.m_nCategory = CLand::kTanks;
  EXPECT_THAT(told(), ElementsAre("開発中", "  7/120", "33"));
  EXPECT_THAT(sheet(), ElementsAre("開発中", "  7/120"));
  tank.m_nNationality = kGerman;
  EXPECT_THAT(told(), ElementsAre("開発中", "---/---", "33")) << "theirs is a date";
  tank.m_nNationality = kAmerican;
  // Of an American type the total of 33 is withheld as well, by an empty cell and not by dashes.
  EXPECT_THAT(told(), ElementsAre("？？？？", "---/---", ""));
  EXPECT_FALSE(AreLandHoldersKnown(tank));
  // The flag brings back the state alone; points and total stay hidden.
  tank.m_bDevelopmentShown = true;
  EXPECT_THAT(told(), ElementsAre("開発中", "---/---", ""));
  // Troops have no development to tell, so the state is dashed although the flag is still set.
  tank.m_nKind = CLand::kTroops;
  EXPECT_THAT(told(), ElementsAre("--------", "---/---", ""));

  CEngine& engine = doc.AddEngine();
  engine.m_nKind = CEngine::kJet;
  engine.m_nOutput = 900;
  engine.m_nState = kEngineInProduction;
  engine.m_nCompletion = 85;
  engine.m_nStock = 40;
  engine.m_nPoints = engine.m_nPeriod = 300;
  const std::vector<std::string> aKnown = Texts(GetEngineTexts(engine));
  EXPECT_THAT(aKnown, ElementsAre("ジェット", "三菱", "900kg", "0.0", "0.0", "量産可能", " 300/ 300", "85%", "40"));
  // The maker decides whose engine it is. With a foreign one the output stays known, while state,
  // points, completion and stock are dashed.
  engine.m_nMaker = 3;
  EXPECT_THAT(Texts(GetEngineTexts(engine)),
              ElementsAre("ジェット", "P&W", "900kg", "0.0", "0.0", "－－－", "----/----", "---", "----"));
  CheckFlags[CF_DATA_FREE] = true;
  EXPECT_EQ(Texts(GetEngineTexts(engine))[5], aKnown[5]);
}

TEST_F(EquipmentData, AChassisHasAStockOnceJapanBuildsOnIt) {
  CChassis& chassis = doc.AddChassis();
  chassis.m_strName = "97式中戦車";
  chassis.m_nStock = 12;
  chassis.m_nIron = 5;
  CLand& tank = doc.AddLand();
  tank.m_pChassis = &chassis;
  tank.m_nKind = CLand::kVehicles;
  tank.m_nStock = 4;
  // The chassis carries no nationality. Whether its stock is told follows from the weapons that
  // point to it, and so far the one tank is American, which leaves the 12 hidden.
  tank.m_nNationality = kAmerican;
  tank.m_nDevelopmentState = CLand::kProducible;
  EXPECT_THAT(Texts(GetChassisRow(chassis).aCells), ElementsAre("97式中戦車", "0.0", "0.5", "------", "×"));
  EXPECT_THAT(Texts(GetChassisWeaponRow(tank).aCells), ElementsAre("", "車両", "？？？？", "------"));
  tank.m_nNationality = kJapanese;
  // Iron is kept in tenths: 5 was shown as 0.5, and 25 is shown as 2, without the fraction.
  chassis.m_nIron = 25;
  EXPECT_THAT(Texts(GetChassisRow(chassis).aCells), ElementsAre("97式中戦車", "0.0", "2", "12", "○"));
  EXPECT_THAT(Texts(GetChassisWeaponRow(tank).aCells), ElementsAre("", "車両", "量産可能", "4"));
}

// ---- with the campaign's own types

TEST_F(CampaignSession, TheSheetOfEveryLandWeaponEngineAndChassisIsReadable) {
  ASSERT_TRUE(LoadGame(m_doc, GetCampaign()));
  // With the flag set, the texts are the real ones and not the dashes for foreign types, so the
  // widths measured are those that matter.
  CheckFlags[CF_DATA_FREE] = true;
  for (const CLand* pLand : m_doc.GetLandArray()) {
    ExpectFit(kLandDataCells, GetLandTexts(*pLand));
    // The title is drawn outside the table of cells, so its width is measured against its own
    // place.
    EXPECT_LE(FontGothic16.GetWidth(pLand->m_strCommonName), kLandDataTitle.Width()) << pLand->m_strCommonName;
  }
  for (const CEngine* pEngine : m_doc.GetEngineArray()) {
    ExpectFit(kEngineDataCells, GetEngineTexts(*pEngine));
    EXPECT_LE(FontGothic16.GetWidth(pEngine->m_strName), kEngineDataTitle.Width()) << pEngine->m_strName;
  }
  for (const CChassis* pChassis : m_doc.GetChassisArray())
    EXPECT_LE(FontGothic16.GetWidth(pChassis->m_strName), kChassisDataTitle.Width()) << pChassis->m_strName;
  // This fixture is not the one above, whose destructor clears the flags, so it is done by hand.
  CheckFlags = {};
}

// From the menu, as in a game that has begun.
TEST_F(CampaignSession, ListsLeadToSheetsAndThoseToEachOther) {
  m_desktop.Play([&](CPlayer& player) {
    player.Start([&] { m_frame.SendCommand(kCmdNewSinario); });
    for (int i = 0; i < 4; ++i) player.Key(kKeyDown);
    player.Key(kKeyEnter);
    // The list commands are asked for in the operations phase, so the game is played on until it
    // gets there.
    PlayOn(player, m_frame, [&] { return Header().m_nPhase == kPhaseOperations; });
    const auto open = [&](int nList, const char* pszList, const char* pszSheet) {
      // A failed assertion here leaves the lambda only; the test goes on after the call.
      ASSERT_TRUE(m_frame.AskCommand(nList).bEnabled);
      player.Start([&] { m_frame.SendCommand(nList); });
      EXPECT_EQ(Title(player), pszList);
      // The first press of Down selects row 0 and not row 1: the loop below finds the sheet at row
      // 0 to begin with.
      player.Key(kKeyDown);
      player.Key(kKeyEnter);
      EXPECT_EQ(Title(player), pszSheet);
    };

    open(kCmdLandList, "陸上兵力総覧", "陸上兵力データ");
    auto& sheet = dynamic_cast<CLandDataView&>(*static_cast<CFrameWnd&>(player.GetWindow()).GetActiveView());
    // The list was opened before the sheet and is expected at the front of the program's other
    // frames.
    const auto& list = dynamic_cast<CReportView&>(*m_frame.GetOtherFrames().front()->GetActiveView());
    for (int i = 0; i < 4; ++i, player.Key(kKeyRight))
      EXPECT_EQ(Texts(GetLandRow(*sheet.GetLand()).aCells), Texts(list.GetRow(i).aCells)) << "in the order of the list";
    // A vehicle leads to its chassis, that to the other weapons on it.
    const CLandArray& lands = m_doc.GetLandArray();
    // The result is used without a check for the end, so the campaign has to contain a weapon with
    // a chassis.
    CLand* pTank = *std::find_if(lands.begin(), lands.end(), [&](const CLand* p) { return p->m_pChassis.Get(); });
    player.Start([&] { ShowLandData(*pTank); });
    player.MoveTo(sheet, RectCenter(kLandDataChassis));
    player.RightClick();
    player.Key(kKeyDown);
    player.Key(kKeyEnter);
    EXPECT_EQ(Title(player), "シャーシデータ");
    // The sheet is moved to another weapon first, so that the way back from the chassis has to
    // change it.
    player.Start([&] { ShowLandData(*lands[0]); });
    player.Start([&] { ShowChassisData(*pTank->m_pChassis); });
    const CWnd& weapons = *static_cast<CFrameWnd&>(player.GetWindow()).GetActiveView()->GetChildren().front();
    player.MoveTo(weapons, {20, 5});
    player.RightClick();
    player.Key(kKeyDown);
    player.Key(kKeyEnter);
    // The click was on the top row, which is the first weapon on this chassis in the order of the
    // document.
    EXPECT_EQ(sheet.GetLand(), lands.GetTypesOnChassis(pTank->m_pChassis)[0]);

    // Where its units are; meanwhile the sheet keeps it.
    player.Start([&] { ShowLandData(*lands[0]); });
    player.Click(sheet, RectCenter(kLandDataHolders.place));
    EXPECT_EQ(Title(player), "陸上兵力配備一覧");
    // With the list of holders open, a request for another type is ignored and the sheet stays at
    // the first weapon.
    player.Start([&] { ShowLandData(*pTank); });
    EXPECT_EQ(sheet.GetLand(), lands[0]);
    player.Key(kKeyEscape);
    player.Key(kKeyEscape);

    open(kCmdChassisList, "シャーシ総覧", "シャーシデータ");
    open(kCmdEngineList, "発動機総覧", "発動機データ");
    CWnd& engineSheet = player.GetWindow();
    // Becomes null when the window is destroyed, which makes the check after the removal possible.
    const CRef<CWnd> pEngineSheet = &engineSheet;
    while (m_doc.GetEngineCount()) m_doc.RemoveEngine(0);
    // Removing the engines does not close the sheet by itself; it finds its record missing when
    // told of a change, even one about a base.
    player.Start([&] { NotifyDataChanged(kBaseOrdered); });
    EXPECT_FALSE(pEngineSheet) << "a sheet goes with its record";
  });
}

TEST_F(CampaignSession, SheetsAndListsOfEquipmentOpenQuickly) {
  ASSERT_TRUE(LoadGame(m_doc, GetCampaign()));
  m_desktop.Play([&](CPlayer& player) {
    ExpectWithin(kSheetMs, player, [&] { ShowLandData(*m_doc.GetLand(0)); });
    ExpectWithin(kSheetMs, player, [&] { ShowEngineData(*m_doc.GetEngine(0)); });
    ExpectWithin(kSheetMs, player, [&] { ShowChassisData(*m_doc.GetChassis(0)); });
    // The three lists are opened one after another with the sheets still open, and each has to
    // keep to the limit by itself.
    for (const int nList : {kCmdLandList, kCmdEngineList, kCmdChassisList})
      ExpectWithin(kListMs, player, [&] { m_frame.SendCommand(nList); });
  });
}

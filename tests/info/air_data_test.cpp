// What the player gets to know of aircraft: the sheet of a type, where it is, and the list of all types.
#include "info/air_data.h"

#include <gmock/gmock.h>

#include "data/forces/air_array.h"
#include "data/forces/engine.h"
#include "data/forces/force.h"
#include "data/forces/ship.h"
#include "data/world/base.h"
#include "data/world/national.h"
#include "fixtures/campaign.h"
#include "frame/commands.h"
#include "frame/play_on.h"
#include "info/air_data_layout.h"
#include "info/air_data_window.h"
#include "info/deployment_list_dialog.h"
#include "info/deployment_list_layout.h"
#include "info/info_windows.h"
#include "info/sheets.h"
#include "platform/check_flags.h"
#include "ui/record_list.h"

using ::testing::ElementsAre;

namespace {

// Member order matters: engine and zero are references into doc, so doc has to be built first, and
// the constructor body then fills in both records. The active document and CheckFlags are global,
// so the destructor puts them back before the next test starts.
class AirData : public testing::Test {
 protected:
  AirData() {
    SetActiveDoc(&doc);
    engine.m_nState = kEngineInProduction;
    engine.m_nCompletion = 92;
    engine.m_nStock = 60;
    zero.m_strName = "零戦21型";
    zero.m_strSeries = "零戦";
    zero.m_bBaseModel = true;
    zero.m_nFailureRate = 7;
    zero.m_nDevelopmentState = CAir::kProducible;
    zero.m_pEngine = &engine;
    zero.m_nEngines = 1;
  }
  ~AirData() override {
    CheckFlags = {};
    SetActiveDoc(nullptr);
  }

  CKavrelDoc doc;
  CEngine& engine = doc.AddEngine();
  CAir& zero = doc.AddAir();
};

}  // namespace

TEST_F(AirData, AnEngineInProductionTellsHowOftenTheTypeFails) {
  // A failure rate of 7% times a factor of 1.3 makes 9.1, shown as 9%. The factor depends on the
  // engine, here one in production with a completion of 92.
  EXPECT_THAT(Texts(GetAirReliabilityTexts(zero)), ElementsAre("7%", "1.3倍", "9%"));
  // An engine still in development gives no factor, so the product is dashed as well, while the
  // type's own 7% stays. A type without an engine reads the same here, but its cost sheet says so
  // in a word.
  engine.m_nState = kEngineInDevelopment;
  EXPECT_THAT(Texts(GetAirReliabilityTexts(zero)), ElementsAre("7%", "---倍", "---"));
  zero.m_pEngine = nullptr;
  EXPECT_THAT(Texts(GetAirReliabilityTexts(zero)), ElementsAre("7%", "---倍", "---"));
  EXPECT_EQ(GetAirCostTexts(zero)[4].strText, "なし");
}

TEST_F(AirData, AFitTellsItsRangeAndLoad) {
  CAir& ohka = doc.AddAir();
  ohka.m_strName = "桜花11型";
  // The slot is filled in order with range, a flag, kind of weapon, number and the type carried.
  // The flag comes out in the last column, false as × and true as ○.
  zero.m_aSlots[CAir::kBombSlot1] = {1600, false, CAirEquipment::kMediumBomb, 4, nullptr};
  zero.m_aSlots[CAir::kBombSlot2] = {900, true, CAirEquipment::kGuidedWeapon, 1, &ohka};
  EXPECT_THAT(Texts(GetAirFitTexts(zero, CAir::kBombSlot1)), ElementsAre(" 1600km", "中型爆弾×４", "  2.00", "×"));
  // When the slot points to a type of its own, that type's name replaces the kind of weapon, and
  // the load is dashed.
  EXPECT_THAT(Texts(GetAirFitTexts(zero, CAir::kBombSlot2)), ElementsAre("  900km", "桜花11型×１", "--------", "○"));
  EXPECT_THAT(Texts(GetAirFitTexts(zero, CAir::kReconSlot)), ElementsAre("-------", "--------------", "--------", "×"));
}

TEST_F(AirData, EnemiesKeepTheirDevelopmentToThemselves) {
  // Taken before the nationality changes, so that the text shown under the flag below can be
  // compared with what was told at first.
  const std::string strJapanese = GetAirDevelopmentTexts(zero)[4].strText;
  EXPECT_EQ(strJapanese, "量産可能");
  zero.m_nNationality = CAir::kUsa;
  EXPECT_TRUE(IsAirHidden(zero));
  EXPECT_FALSE(HasAirLineUp(zero));
  EXPECT_THAT(Texts(GetAirDevelopmentTexts(zero)),
              ElementsAre("--------------", "--------", "------", "------", "--------", "---/---"));
  EXPECT_EQ(GetAirReliabilityTexts(zero)[1].strText, "---倍");
  EXPECT_EQ(GetAirEngineTexts(zero)[4].strText, "----");
  EXPECT_EQ(GetDevelopmentStateText(zero), "？？？？");
  // The flag lifts the hiding although the nationality is still American: the state reads as
  // before and the line-up is back.
  CheckFlags[CF_DATA_FREE] = true;
  EXPECT_EQ(GetAirDevelopmentTexts(zero)[4].strText, strJapanese);
  EXPECT_TRUE(HasAirLineUp(zero));
}

TEST_F(AirData, OfForeignWorkTheScenarioShowsTheStateAndGermanyMore) {
  zero.m_nNationality = CAir::kThailand;
  // This flag opens the state and nothing else asked here: the points stay unknown and the variant
  // sheet stays dashed.
  zero.m_bDevelopmentShown = true;
  EXPECT_EQ(GetDevelopmentStateText(zero), "量産可能");
  EXPECT_FALSE(AreAirPointsKnown(zero));  // for other nations they are the turn of its appearance
  EXPECT_EQ(GetAirVariantTexts(zero)[1].strText, "------");
  zero.m_nNationality = CAir::kGermany;
  // For Germany the state is told without the scenario's flag, and so is the engine's stock of 60.
  zero.m_bDevelopmentShown = false;
  EXPECT_EQ(GetAirVariantTexts(zero)[1].strText, "量産可");
  EXPECT_EQ(GetAirEngineTexts(zero)[4].strText, "60");
}

TEST_F(AirData, ATypeOutsideTheLinesOfDevelopmentSaysSo) {
  zero.m_nDevelopmentLine = 8;
  EXPECT_EQ(GetAirDevelopmentTexts(zero)[0].strText, "開発ライン外");
  EXPECT_EQ(GetAirLineTexts(zero)[2].strText, "開発ライン外");
}

TEST_F(AirData, AGuidedWeaponBelongsToNoSeries) {
  // The role outweighs the series data: zero still has a series name and is marked as base model,
  // yet no base is found.
  zero.m_nRole = CAir::kAntiShipMissile;
  EXPECT_EQ(GetSeriesBase(zero), nullptr);
  EXPECT_FALSE(HasAirLineUp(zero));
  EXPECT_EQ(GetAirDevelopmentTexts(zero)[1].strText, "なし");
  EXPECT_EQ(GetAirPerformanceTexts(zero)[9].strText, "－－－");
}

TEST_F(AirData, TheDeploymentListTellsWhereTheTypeIs) {
  CBase &tokyo = doc.AddBase(), &truk = doc.AddBase();
  tokyo.m_strName = "東京";
  truk.m_strName = "トラック";
  // Of() gives an entry to write to even though the list of this new base had none for the type.
  tokyo.m_AirList.Of(&zero).m_nReady = 5;
  // Ready and used aircraft are counted apart: 3 and 9 here, which the list adds up to 12.
  truk.m_AirList.Of(&zero) = {{&zero, 3, 9}};
  CForce& fleet = doc.AddForce();
  fleet.m_strName = "第一航空艦隊";
  CShip& akagi = doc.AddShip();
  akagi.m_strName = "赤城";
  akagi.m_pLocation = &fleet;
  // A ship's aircraft hang on a pointer, so the list has to be made before it is written to.
  akagi.EnsureAirList();
  akagi.m_pAirList->Of(&zero).m_nReady = 18;
  zero.m_nStock = 7;

  CDeploymentListDlg list(nullptr, zero);
  // Rows are gathered as bases first, then ships, then the national stock: two, one and one.
  ASSERT_EQ(list.CollectRows(), 4);
  EXPECT_THAT(Texts(list.GetRow(1).aCells), ElementsAre("トラック", "     3", "     9", "    12"));
  EXPECT_EQ(list.GetRow(2).aCells[0].strText, "赤城：第一航空艦隊：洋上");
  EXPECT_EQ(list.GetRow(3).aCells[0].strText, "国家備蓄");
  // The rows are not collected again, so the changed text shows that GetRow reads the whereabouts
  // at the time of asking. A fleet linked to no base is at sea; with a link, the base is named
  // instead.
  fleet.m_pLink = &truk;
  EXPECT_EQ(list.GetRow(2).aCells[0].strText, "赤城：第一航空艦隊：トラック");
  akagi.m_pLocation = &tokyo;
  EXPECT_EQ(list.GetRow(2).aCells[0].strText, "赤城：東京");

  CHeadlessDesktop desktop;
  desktop.Play([&](CPlayer& player) {
    const auto first = [&] { return list.GetRow(0).aCells[0].strText; };
    player.Start([&] { list.DoModal(); });
    // By ready aircraft the order is 18 aboard, 7 in stock, 5 and 3 at the bases.
    player.Click(list, RectCenter(kHoldersByFirstCount.place));
    EXPECT_EQ(first(), "赤城：東京");
    akagi.m_pAirList->Of(&zero).m_nReady = 1;
    // The chosen order outlives a change of data: with the ship down to 1, the stock's 7 lead
    // after the notification, without another click.
    player.Start([&] { NotifyDataChanged(kAircraftMoved, &tokyo); });
    EXPECT_EQ(first(), "国家備蓄");
    // By total the 3 ready and 9 used make 12, which beats the stock's 7.
    player.Click(list, RectCenter(kHoldersByTotal.place));
    EXPECT_EQ(first(), "トラック");
    player.Click(list, RectCenter(kHoldersAsGathered.place));
    EXPECT_EQ(first(), "東京");
    player.Key(kKeyEscape);
    EXPECT_FALSE(list.IsWindow());
  });
}

// ---- with the campaign's own types

TEST_F(CampaignSession, TheSheetOfEveryTypeIsReadable) {
  ASSERT_TRUE(LoadGame(m_doc, GetCampaign()));
  for (CAir* pAir : m_doc.GetAirArray()) {
    // Names the type in a failure, which could not be told from the loop otherwise.
    SCOPED_TRACE(pAir->m_strName);
    ExpectFit(kAirTypeCells, GetAirTypeTexts(*pAir));
    ExpectFit(kAirPerformanceCells, GetAirPerformanceTexts(*pAir));
    ExpectFit(kAirReliabilityCells, GetAirReliabilityTexts(*pAir));
    for (int nSlot = 0; nSlot < CAir::kSlots; ++nSlot) ExpectFit(AirFitCells(nSlot), GetAirFitTexts(*pAir, nSlot));
    ExpectFit(kAirEngineCells, GetAirEngineTexts(*pAir));
    ExpectFit(kAirDataDevelopmentCells, GetAirDevelopmentTexts(*pAir));
    ExpectFit(kAirCostCells, GetAirCostTexts(*pAir));
  }
}

TEST_F(CampaignSession, TheListLeadsToTheSheetAndThatToItsNeighbours) {
  m_desktop.Play([&](CPlayer& player) {
    player.Start([&] { m_frame.SendCommand(kCmdNewSinario); });
    for (int i = 0; i < 4; ++i) player.Key(kKeyDown);
    player.Key(kKeyEnter);
    PlayOn(player, m_frame, [&] { return Header().m_nPhase == kPhaseOperations; });
    ASSERT_TRUE(m_frame.AskCommand(kCmdAirList).bEnabled);

    ExpectWithin(kListMs, player, [&] { m_frame.SendCommand(kCmdAirList); });
    EXPECT_EQ(Title(player), "航空機総覧");
    player.Key(kKeyDown);
    player.Key(kKeyEnter);
    EXPECT_EQ(Title(player), "航空機データ");
    // One sheet serves for the rest of the test: ShowAirData gives it another type instead of
    // opening a second window, so the reference stays good.
    auto& sheet = dynamic_cast<CAirDataView&>(*static_cast<CFrameWnd&>(player.GetWindow()).GetActiveView());

    const CAirArray& types = m_doc.GetAirArray();
    // The last type is chosen so that one step right has to wrap round to the first, and one step
    // left has to wrap back.
    CAir& last = *types[types.GetSize() - 1];
    ExpectWithin(kSheetMs, player, [&] { ShowAirData(last); });
    EXPECT_EQ(sheet.GetAir(), &last);
    player.Key(kKeyRight);
    EXPECT_EQ(sheet.GetAir(), types[0]);
    player.Key(kKeyLeft);
    EXPECT_EQ(sheet.GetAir(), &last);

    // While its list is open the sheet keeps the type.
    player.Key(kKeyRight);
    player.Click(sheet, RectCenter(kAirDataHolders.place));
    EXPECT_EQ(Title(player), "航空機配備一覧");
    player.Start([&] { ShowAirData(last); });
    EXPECT_EQ(sheet.GetAir(), types[0]);
    player.Key(kKeyEscape);
    player.Key(kKeyEscape);

    // The reference turns null when its window is destroyed, so it can still be asked after the
    // sheet has gone.
    const CRef<CWnd> pSheet = &sheet;
    m_doc.RemoveAir(m_doc.GetAirIndex(sheet.GetAir()));
    // The notification is about a base, yet the sheet looks for its type again and closes, since
    // the type is no longer in the document.
    player.Start([&] { NotifyDataChanged(kBaseOrdered); });
    EXPECT_FALSE(pSheet);
  });
}

// The phases of production as they are played, from aircraft to chassis: "gallery_production*.png".
#include "data/forces/air_array.h"
#include "data/forces/chassis.h"
#include "data/forces/engine.h"
#include "data/forces/land.h"
#include "gallery/campaign_play.h"
#include "production/industry_view.h"

// Aircraft, engines, land weapons and chassis are produced in four phases that follow one another
// on the same kind of screen. A test sets stocks and patterns, calls Begin, and then plays through
// with keys and clicks, each phase leading into the next. The helpers ask the frame for its active
// view at every call, since a new phase may bring a new view.
class ProductionPlay : public CampaignPlay {
 protected:
  CIndustryView& Screen() { return static_cast<CIndustryView&>(*m_frame.GetActiveView()); }
  // The spot must exist on the screen now shown, as the result of FindSpot is used without a test.
  void Press(CPlayer& player, int nSpot) { player.Click(Screen(), RectCenter(Screen().FindSpot(nSpot)->layout.place)); }
  void Keep(CPlayer& player, const std::string& strName) {
    player.SaveScreen("gallery_production_" + strName + ".png");
  }
  // nList is the child's number on the screen and nRow counts from 0. The row's rectangle is
  // measured within the list, so the click is aimed at the list and not at the screen.
  void ClickRow(CPlayer& player, int nList, int nRow) {
    auto& list = static_cast<CListBox&>(*Screen().GetChild(nList));
    player.Click(list, RectCenter(list.GetItemRect(nRow)));
  }
  void Begin() {
    Header().m_nPhase = kPhaseAirProduction;
    m_frame.ShowScreen(kScreenAirProduction, {.bPhaseStart = true});
  }
};

TEST_F(ProductionPlay, OrdersAndPatterns) {
  // Engines and chassis are stocked beforehand, so that the aircraft ordered below don't fail for
  // want of parts.
  for (CEngine* p : m_doc.GetEngineArray())
    if (p->IsJapanese()) p->m_nStock = 120;
  for (CChassis* p : m_doc.GetChassisArray()) p->m_nStock = 3;
  Begin();
  m_desktop.Play([&](CPlayer& player) {
    Keep(player, "air");
    player.Key(kKeySpace);
    player.Type("7");
    Keep(player, "air_quantity");
    player.Key(kKeyEnter);
    // An ASSERT, because the next line reads entry 0. It leaves only this lambda, not the whole
    // test.
    ASSERT_EQ(Header().m_NavyAirOrders.GetSize(), 1);
    EXPECT_EQ(Header().m_NavyAirOrders.m_entries[0].m_pItem->m_nTurnProduction, 7);
    Press(player, CIndustryView::kRegister);
    Keep(player, "air_register");
    player.Key(kKeyEnter);
    EXPECT_TRUE(Screen().IsSpotLit(kEndPhase)) << "the next Enter doesn't register again";
    Press(player, CIndustryView::kProduce);
    player.Key(kKeyEnter);
    // The 7 ordered by hand were registered as a pattern, and producing the pattern adds them once
    // more: 7 + 7 = 14.
    EXPECT_EQ(Header().m_NavyAirPattern.m_entries[0].m_pItem->m_nTurnProduction, 14);
    ClickRow(player, CIndustryView::kParts, 1);
    ClickRow(player, CIndustryView::kProducts, 0);
    ClickRow(player, CIndustryView::kFactories, 2);
    Press(player, CIndustryView::kArmy);
    player.Key(kKeySpace);
    player.Key(kKeySpace);
    player.Key(kKeyEnter);
    Keep(player, "air_army");
    player.Key(kKeyEscape);
    Keep(player, "air_end");
    player.Key(kKeyEnter);

    // The keys that follow mean something only in this phase, so the play stops here if the last
    // one didn't end. The later phases are guarded the same way.
    ASSERT_EQ(Header().m_nPhase, kPhaseEngineProduction);
    player.Key(kKeySpace);
    player.Type("3");
    Keep(player, "engine_quantity");
    player.Key(kKeyEnter);
    ClickRow(player, CIndustryView::kParts, 0);
    Press(player, CIndustryView::kScrapPart);
    player.Key(kKeySpace);
    Keep(player, "engine_scrap");
    player.Key(kKeyEnter);
    Keep(player, "engine");
    player.Key(kKeyEscape);

    ASSERT_EQ(Header().m_nPhase, kPhaseLandProduction);
    Keep(player, "land");
    player.Key(kKeySpace);
    player.Key(kKeySpace);
    Keep(player, "land_quantity");
    player.Key(kKeyEnter);
    // The reference serves for the whole land phase, up to the Escape that ends it. It must not be
    // used after that.
    auto& types = static_cast<CListBox&>(*Screen().GetChild(CIndustryView::kTypes));
    const int nTypes = types.GetCount();
    player.MoveTo(types, RectCenter(types.GetItemRect(1)));
    player.RightClick();
    Keep(player, "land_menu");
    // The letter picks the entry of the menu that takes the type off the list. Resume brings it
    // back, so the count goes from nTypes to nTypes - 1 and back again.
    player.Type("s");
    EXPECT_EQ(types.GetCount(), nTypes - 1);
    Press(player, CIndustryView::kResume);
    EXPECT_EQ(types.GetCount(), nTypes);
    player.Key(kKeyEscape);

    ASSERT_EQ(Header().m_nPhase, kPhaseChassisProduction);
    Keep(player, "chassis");
    player.Key(kKeyEscape);
    EXPECT_EQ(Header().m_nPhase, kPhasePatrol);
  });
}

TEST_F(ProductionPlay, PatternsNeedOnlyEnter) {
  // Needs at least one producible aircraft of that nationality, since the result of the search is
  // dereferenced at once.
  const auto firstOf = [this](int nSide) {
    return *std::ranges::find_if(m_doc.GetAirArray(), [=](const CAir* p) {
      return p->m_nNationality == nSide && p->m_nDevelopmentState == CAir::kProducible;
    });
  };
  CAir* const aTypes[] = {firstOf(CAir::kJapaneseNavy), firstOf(CAir::kJapaneseArmy)};
  // From an empty stock, the 2 of each pattern can be checked exactly at the end.
  for (CAir* p : aTypes) p->m_nStock = 0;
  Header().m_NavyAirPattern.Add(aTypes[0], 2);
  Header().m_ArmyAirPattern.Add(aTypes[1], 2);
  Begin();
  m_desktop.Play([&](CPlayer& player) {
    // Eight presses at most. The phase is looked at before each one, so no Enter is carried over
    // into engine production.
    for (int i = 0; i < 8 && Header().m_nPhase == kPhaseAirProduction; ++i) {
      player.Key(kKeyEnter);
      player.Wait(1000);  // as one who reads
    }
    EXPECT_EQ(Header().m_nPhase, kPhaseEngineProduction);
  });
  for (const CAir* p : aTypes) EXPECT_EQ(p->m_nStock, 2) << p->m_strName;
}

TEST_F(ProductionPlay, WithEmptyStocksAndNothingOrdered) {
  Header().m_Stockpile.Reset();
  Header().m_nHorseStock = 0;
  for (CAir* p : m_doc.GetAirArray()) p->m_nStock = 0;
  for (CEngine* p : m_doc.GetEngineArray()) p->m_nStock = 0;
  for (CLand* p : m_doc.GetLandArray()) p->m_nStock = 0;
  for (CChassis* p : m_doc.GetChassisArray()) p->m_nStock = 0;
  Begin();
  m_desktop.Play([&](CPlayer& player) {
    // The names follow the order of the phases, so each pass has to end exactly one of them.
    // Otherwise the next picture would show the wrong phase under its name.
    for (const char* pszName : {"air_empty", "engine_empty", "land_empty", "chassis_empty"}) {
      player.Key(kKeySpace);
      Keep(player, pszName);
      player.Key(kKeyEnter);  // nothing can be made
      player.Key(kKeyEscape);
      player.Key(kKeyEscape);
      if (Header().m_nPhase == kPhaseAirProduction) player.Key(kKeyEnter);  // there are man-hours left
    }
    EXPECT_EQ(Header().m_nPhase, kPhasePatrol);
  });
}

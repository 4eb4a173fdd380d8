// Every kind of news on the screen of the events, told by the rules themselves, and what the phase asks.
#include "ai/theatre.h"
#include "data/forces/air_array.h"
#include "data/forces/land.h"
#include "data/forces/ship_class.h"
#include "data/forces/technology.h"
#include "data/world/national.h"
#include "data/world/off_map_places.h"
#include "events/event_view.h"
#include "events/turn_events.h"
#include "gallery/campaign_play.h"
#include "platform/trace.h"
#include "ui/steps.h"

namespace {

// Runs the steps of the event phase on a campaign and saves pictures of the notices and questions
// they produce. CKeeper is a stage that records notices instead of displaying them, so Find can
// repeat a step until the wanted text turns up. The first test collects its notices that way, then
// opens the events screen and shows them one after another; the second runs its steps once and
// pictures the window that opens. The entries of a table share one campaign, and what one entry
// changes stays for those after it, so their order matters.
class CKeeper : public CStage {
 public:
  void Show(const CNotice& notice) override { m_aNotices.push_back(notice); }
  std::vector<CNotice> m_aNotices;
};

class EventsGallery : public CampaignPlay {
 protected:
  // The switch outlives the fixture, so it is put back here, which also covers a test that stops
  // early.
  ~EventsGallery() override { EarthquakeEvent = false; }

  // Null unless the events screen is the active view, so ShowEmptyScreen must have run before a
  // caller dereferences it.
  CEventView* View() { return dynamic_cast<CEventView*>(m_frame.GetActiveView()); }
  // Without the phase that would begin now.
  void ShowEmptyScreen(CPlayer& player) {
    player.Start([&] {
      Header().m_nPhase = kPhaseEvent;
      m_frame.ShowScreen(kScreenEvents);
      Desktop().SetIdleMessage(*View(), kStepDataChanged);
    });
  }

  // What the step tells sooner or later, when everything is prepared for it.
  struct CNews {
    const char* pszName;
    CTurnEvent* pStep;
    const char* pszText;  // of the notice
    std::function<void()> prepare;
  };
  // Repeats prepare and step up to 500 times and returns the first notice that contains pszText.
  // If none does, the test is marked as failed but goes on with an empty notice, so the other
  // entries still get their pictures.
  CNotice Find(const CNews& news) {
    constexpr int kMostTries = 500;
    CKeeper keeper;
    for (int i = 0; i < kMostTries; ++i) {
      // Prepared anew for each try, since the try before may have used up what the step needs.
      // Entries that count the date up thus move on one turn per try.
      news.prepare();
      news.pStep(m_doc, keeper);
      // The exchange empties the keeper, so the next try searches its own notices alone.
      for (const CNotice& notice : std::exchange(keeper.m_aNotices, {}))
        if (notice.strText.find(news.pszText) != std::string::npos) return notice;
    }
    ADD_FAILURE() << news.pszName;
    return {};
  }

  void SetDate(int nDate) { Header().m_nDate = nDate; }
  // Reuses the Allied landing fleet if there is one and gathers a new one otherwise, so repeated
  // tries don't pile up fleets as long as the first is still found.
  void LandInJapan() {
    CForce* pFleet = m_doc.GetForceArray().FindAlliedLandingFleet();
    if (!pFleet) pFleet = &Gather("連合軍第9艦隊", kSideAllies, {1000, 300}, {});
    pFleet->m_nVoyageMode = kVoyageLandingOut;
    pFleet->m_pDestination = &Base("九十九里");
  }
  // Leaves a Japanese town with public order 50 and exactly nGuards plain troops, or none at all
  // for 0. The named ships that exist are moved there too; after several calls they lie in the
  // last town.
  void EmptyTown(const char* pszName, int nGuards) {
    CBase& town = Base(pszName);
    town.m_nSide = kSideJapan;
    town.m_nPublicOrder = 50;
    town.m_LandList.RemoveAll();
    if (nGuards > 0) town.m_LandList.Of(m_doc.GetLandArray().FindPlainTroopsType()).m_nReady = nGuards;
    for (const char* psz : {"長門", "加賀", "雪風"})
      if (CShip* const p = m_doc.GetShipArray().FindByName(psz)) p->m_pLocation = &town;
  }
  // nBefore is the count of boats already received this year. The visits are reset as well, so
  // earlier U-boat entries don't influence this one.
  void SendUBoat(int nDate, int nBefore) {
    SetDate(nDate);
    Header().m_bGermanyAtWar = true;
    Header().m_nUBoatsThisYear = nBefore;
    Header().m_aUBoatVisits = {1, 0};
  }
};

TEST_F(EventsGallery, ShowsEveryKindOfNews) {
  const CNews kNews[] = {
      {"transfer", LetAlliesProduce, "回航した",  // first of all: few ships are sent, and only once
       [&] {
         ++Header().m_nDate;
         Header().m_nIntelligenceRate = 100;
       }},
      {"typhoon", ChangeWeather, "採掘に被害", [&] { SetDate(TurnOf(1942, 8, 1)); }},
      {"secret", LearnOfAllies, "極秘作戦", [&] { LandInJapan(); }},
      {"technology", LetAlliesDevelop, "の開発を完了",
       [&] {
         // The comma joins both assignments under the one condition, so Japanese technologies keep
         // their state and points.
         for (CTechnology* p : m_doc.GetTechnologyArray())
           if (p->m_nSide != kSideJapan) p->m_nState = 0, p->m_nRequiredPoints = Header().m_nDate;
       }},
      {"aircraft", LetAlliesDevelop, "B29",
       [&] {
         for (CAir* p : m_doc.GetAirArray())
           if (p->m_strName.starts_with("B29")) p->m_nDevelopmentState = 0, p->m_nRequiredPoints = Header().m_nDate;
       }},
      {"weapon", LetAlliesDevelop, "新型車両",
       [&] {
         for (CLand* p : m_doc.GetLandArray())
           if (p->m_nNationality == kAmerican) p->m_nDevelopmentState = 0, p->m_nRequiredPoints = Header().m_nDate;
       }},
      {"ship", LetAlliesProduce, "完成させた", [&] { ++Header().m_nDate; }},
      {"theatre_stays", ReviewTheatre, "いまだ変化の兆候なし",
       [&] { Header().m_nTheatreDecisionTurn = Header().m_nDate; }},
      {"oil", FindOil, "油田発見",
       [&] {
         // Weather and priority are set as well as the date, because earlier entries have run
         // other steps on the same campaign.
         SetDate(TurnOf(1942, 10, 1));
         m_doc.GetWeather().m_aStates.fill(kFine);
         Header().m_nTechnologyPriority = CSinarioHeader::kNoTechnologyPriority;
       }},
      {"u_boat", ReceiveUBoat, "指導者", [&] { SendUBoat(TurnOf(1942, 2, 7), 0); }},
      {"u_boat_engine", ReceiveUBoat, "発動機",
       [&] {
         SendUBoat(TurnOf(1942, 9, 4), 2);
         Header().m_nEnginePriority = 2;
         m_doc.GetEngineArray().FindByName("熱田2型")->m_nState = kEngineInProduction;
       }},
      {"rising", CheckUnrest, "広東で蜂起", [&] { EmptyTown("広東", 0); }},
      {"sabotage", CheckUnrest, "破壊工作", [&] { EmptyTown("広東", 50); }},
      {"railway", CheckUnrest, "寸断", [&] { EmptyTown("済南", 100); }},
      {"earthquake", CheckEarthquake, "大規模",
       [&] {
         // Both quake counters go back to zero on each try, so a quake from a failed try doesn't
         // count against the next.
         EarthquakeEvent = true;
         SetDate(TurnOf(1943, 5, 1));
         Header().m_nLastQuakeTurn = Header().m_nLargeQuakes = 0;
       }},
      {"balloons", LaunchBalloons, "到達",
       [&] {
         SetDate(TurnOf(1944, 12, 1));
         Header().m_nBalloonLevel = kBalloonsApproved;
         Header().m_nBalloonStartTurn = TurnOf(1944, 10, 1);
         m_doc.GetWeather().m_aStates.fill(kFine);
       }},
      {"way_to_germany", CloseWayToGermany, "閉ざされ",
       [&] {
         // The U-boat entries above have put Germany at war, so the flag must be cleared here,
         // after the boats are placed at the off-map base.
         CForce& boats = Gather("第8潜水隊", kSideJapan, {0, 0}, {"伊8号", "伊9号", "伊10号"}, false);
         boats.m_pLink = m_doc.GetOffMapBase(9);
         boats.m_nMissionState = kMissionAtWork;
         Header().m_bGermanyAtWar = false;
       }},
      {"way_to_war", TellOfUsa, "覚書",
       [&] {
         // The later entries of this step set no date of their own and run on from this one.
         SetDate(TurnOf(1941, 11, 10));
         m_doc.GetNational(kNationUsa)->m_nState = kNeutralNation;
       }},
      {"president", TellOfUsa, "ニューカレドニア", [&] { Base("ﾆｭｰｶﾚﾄﾞﾆｱ").m_nSide = kSideJapan; }},
      {"bombed", TellOfUsa, "低下しました",
       [&] {
         Header().m_bUsMainlandBombed = true;
         // The inland factories begin where the range ends and keep their power.
         for (int i = kFirstCoastFactory; i < kFirstInlandFactory; ++i) m_doc.GetOffMapBase(i)->m_nProductionPower = 9;
       }},
  };
  m_desktop.Play([&](CPlayer& player) {
    // The default answers let Find run its many tries without stopping at a dialog; the former
    // answerer comes back before the screen is shown.
    const CAnswerer before = SetAnswerer({});  // each question has its default
    // These two notices are written by hand and need no step to bring them about.
    std::vector<std::pair<std::string, CNotice>> notices = {
        {"theatre", {.strText = "連合軍は攻勢正面をニューカレドニアに転換せしとの情報あり。"}},
        {"europe", {.nEuropeEvent = 43}}};
    player.Start([&] {
      for (const CNews& news : kNews) notices.emplace_back(news.pszName, Find(news));
    });
    SetAnswerer(before);
    // The entries leave the date wherever they needed it, so one fixed date is set for the
    // pictures.
    SetDate(TurnOf(1942, 8, 9));
    ShowEmptyScreen(player);
    for (const auto& [strName, notice] : notices) {
      // Started through the player, because the notice stays up until the space key below; the
      // picture is taken in between.
      player.Start([&] { View()->Show(notice); });
      player.SaveScreen("gallery_event_" + strName + ".png");
      player.Key(kKeySpace);
      player.Wait(100);
    }
  });
}

// The texts in this table are empty because Find isn't used. A step gets a single try here, so its
// preparation must be enough to bring up the question at once.
TEST_F(EventsGallery, ShowsWhatThePhaseAsks) {
  const CNews kQuestions[] = {{"training", TrainAircrews, "",
                               [&] {
                                 SetDate(TurnOf(1942, 8, 2));
                                 Header().m_nCrewSkill[CAir::kJapaneseNavy] = 80;
                               }},
                              {"crackdown", CrackDown, "",
                               [&] {
                                 SetDate(TurnOf(1942, 8, 4));
                                 // The three ships that EmptyTown moves end up in the last town of
                                 // this list.
                                 for (const char* psz : {"広東", "上海", "南京"})
                                   EmptyTown(psz, 0), Base(psz).m_nCivilLevel = 60;
                               }},
                              {"secret_event", ReceiveUBoat, "", [&] { SendUBoat(TurnOf(1943, 2, 6), 1); }},
                              {"ro500", ReceiveUBoat, "", [&] { SendUBoat(TurnOf(1943, 1, 5), 0); }},
                              {"balloon_plan", LaunchBalloons, "",
                               [&] {
                                 SetDate(TurnOf(1944, 10, 1));
                                 Base("ｻｲﾊﾟﾝ").m_nSide = kSideAllies;
                               }},
                              {"balloon_launch", LaunchBalloons, "", [&] {
                                 // Sets no balloon level itself and so runs on what the answer to
                                 // balloon_plan has left; the two entries must keep this order.
                                 SetDate(TurnOf(1944, 12, 1));
                                 m_doc.GetWeather().m_aStates.fill(kFine);
                               }}};
  m_desktop.Play([&](CPlayer& player) {
    ShowEmptyScreen(player);
    for (const CNews& question : kQuestions) {
      // The started step still refers to this stage while its dialog is open. The loop with Enter
      // below brings the frame back before the stage goes out of scope.
      CStage unseen;
      question.prepare();
      player.Start([&] { question.pStep(m_doc, unseen); });
      // A window other than the main frame on top is the sign that the step has asked something.
      EXPECT_NE(&player.GetWindow(), &m_frame) << question.pszName;
      player.SaveScreen(std::string("gallery_event_asks_") + question.pszName + ".png");
      while (&player.GetWindow() != &m_frame) player.Key(kKeyEnter), player.Wait(100);
    }
  });
}

}  // namespace

// Aircraft on their way from the drawing board to the factory, turn by turn.
#include "development/air_development.h"

#include <gtest/gtest.h>

#include "data/forces/air_texts.h"
#include "data/forces/engine.h"
#include "data/world/history.h"
#include "data/world/sinario_header.h"
#include "development/air_development_dialogs.h"
#include "development/air_development_layout.h"
#include "doc/kavrel_doc.h"
#include "platform/canvas.h"
#include "platform/player.h"
#include "platform/random.h"
#include "ui/question.h"

class AirDevelopment : public testing::Test {
 protected:
  AirDevelopment() {
    SetActiveDoc(&m_doc);
    // The answerer keeps a pointer to this fixture, which is why the destructor takes it away
    // again; it answers 1 to whatever is asked.
    SetAnswerer([this](const CQuestion& question) {
      m_aTold.push_back(question.strText);
      return 1;
    });
    m_doc.GetSinarioHeader().m_bProductionHistory = true;
  }
  ~AirDevelopment() override {
    SetAnswerer({});
    SetActiveDoc(nullptr);
  }

  CAir& Add(const char* pszName, int nLine, int nState, CAir* pParent = nullptr, int nRequired = 100) {
    CAir& air = m_doc.GetAirArray().AddNew();
    air.m_strName = pszName;
    air.m_nDevelopmentLine = nLine;
    air.m_nDevelopmentState = nState;
    air.m_nRequiredPoints = nRequired;
    // A type without a parent is a base model and passes through a prototype; a variant relies on
    // its parent's and goes straight to completion.
    air.m_bBaseModel = !pParent;
    air.m_pParent = pParent;
    air.m_pEngine = &m_engine;
    return air;
  }
  void PlayPhases(int n) {
    for (int i = 0; i < n; ++i) CAirDevelopment(m_doc, true).Finish();
  }
  std::string GetNews() {
    std::string strNews;
    const CHistoryArray& history = m_doc.GetHistoryArray();
    for (int i = 0; i < history.GetSize(); ++i)
      for (const std::string& strLine : history.GetLines(i)) strNews += strLine + "\n";
    return strNews;
  }

  CKavrelDoc m_doc;
  // Built from m_doc, so it must stay declared after it. With the engine in production no type has
  // to wait for it, unless a test changes its state.
  CEngine& m_engine = [this]() -> CEngine& {
    CEngine& engine = m_doc.GetEngineArray().AddNew();
    engine.m_nState = kEngineInProduction;
    return engine;
  }();
  std::vector<std::string> m_aTold;
};

TEST_F(AirDevelopment, TheLastStepWaitsForTheEngine) {
  CAir& zero = Add("零戦", 0, CAir::kInDevelopment);
  m_engine.m_nState = kEngineInDevelopment;
  // Two points a turn would make 80 in 40 turns, but the step from 68 to the prototype at 70 needs
  // an engine in production, so the count stops after 34 turns.
  PlayPhases(40);
  EXPECT_EQ(zero.m_nCurrentPoints, 68) << "the prototype needs 70 of 100";
  EXPECT_EQ(CAirDevelopment(m_doc, true).GetForecast(0), CAirDevelopment::kWaitsForEngine);

  m_engine.m_nState = kEngineInProduction;
  PlayPhases(1);
  EXPECT_EQ(zero.m_nDevelopmentState, CAir::kPrototypeDone);
  EXPECT_EQ(zero.m_nCurrentPoints, 70);
  CAir& variant = Add("零戦改", 1, CAir::kNotDeveloped, &zero, 39);
  ASSERT_TRUE(CAirDevelopment(m_doc, true).Start(1, variant));
  // The date that the screen tells, in the phase and after it.
  CSinarioHeader& header = m_doc.GetSinarioHeader();
  // From 70 to 100 are 30 points, or 15 turns at 2 each. While the phase is still to be played,
  // this turn counts as the first, so the last is 14 turns on; after it the count starts a turn
  // later.
  const int nPromised = header.m_nDate + 14;
  header.m_nPhase = kPhaseAirDevelopment;
  EXPECT_EQ(CAirDevelopment(m_doc, true).GetCompletionTurn(0), nPromised);
  header.m_nPhase = kPhaseOperations;
  EXPECT_EQ(CAirDevelopment(m_doc, false).GetCompletionTurn(0), nPromised + 1);
  PlayPhases(14);
  EXPECT_EQ(zero.m_nDevelopmentState, CAir::kPrototypeDone);
  PlayPhases(1);
  EXPECT_EQ(zero.m_nDevelopmentState, CAir::kProducible);
  // After 15 turns the variant has 30 of 39 points, past the 70 percent where a base model reports
  // its prototype. Five more turns would bring 40, but the points stop at the 39 required.
  EXPECT_EQ(variant.m_nDevelopmentState, CAir::kInDevelopment) << "it has no prototype of its own";
  PlayPhases(5);
  EXPECT_EQ(variant.m_nDevelopmentState, CAir::kProducible);
  EXPECT_EQ(variant.m_nCurrentPoints, 39);
  EXPECT_EQ(m_aTold, (std::vector<std::string>{"「零戦」試作完成", "「零戦」開発完了", "「零戦改」開発完了"}));
  EXPECT_NE(GetNews().find("戦闘機「零戦改」開発完了"), std::string::npos) << GetNews();
}

TEST_F(AirDevelopment, MakersTireOfTooMuchWork) {
  auto& aFatigue = m_doc.GetSinarioHeader().m_nMakerFatigue;
  constexpr int kTypes[] = {0, 1, 2, 4};
  int nLine = 0;
  for (int nMaker = 0; nMaker < 4; ++nMaker)
    for (int i = 0; i < kTypes[nMaker]; ++i) Add("機", nLine++, CAir::kInDevelopment, nullptr, 999).m_nMaker = nMaker;
  aFatigue = {2, 9, 50, 9};
  SeedRandom(5);
  // Fifty rounds show that this isn't luck: a fatigue of 9 lets the work go on, one of 50 stalls
  // it. No phase is finished in the loop, so the fatigue stays the same.
  for (int i = 0; i < 50; ++i) {
    const CAirDevelopment development(m_doc, true);
    for (const int nFresh : {0, 3, 4, 5, 6}) ASSERT_EQ(development.GetRoll(nFresh), kProgress);
    for (const int nTired : {1, 2}) ASSERT_EQ(development.GetRoll(nTired), kStalled);
  }
  PlayPhases(1);
  // Without work 2 falls to 0; one type takes away 1, two types leave the fatigue as it is, and
  // four add 3.
  EXPECT_EQ(aFatigue, (std::array<int, 4>{0, 8, 50, 12}));
  EXPECT_EQ(m_doc.GetAirArray()[1]->m_nCurrentPoints, 0);
  EXPECT_EQ(m_doc.GetAirArray()[0]->m_nCurrentPoints, 2);
}

TEST_F(AirDevelopment, TheDateOfCompletionCountsTheMakersFatigue) {
  for (int i = 0; i < 3; ++i) Add("機", i, CAir::kInDevelopment).m_nMaker = 0;
  CSinarioHeader& header = m_doc.GetSinarioHeader();
  header.m_nPhase = kPhaseTurnStart;
  const auto turnsToCompletion = [&]() -> int {
    const std::optional<int> nTurn = CAirDevelopment(m_doc, false).GetCompletionTurn(0);
    return nTurn ? *nTurn - header.m_nDate + 1 : -1;
  };
  EXPECT_EQ(turnsToCompletion(), -1) << "three types exhaust him before one is done";
  ASSERT_TRUE(CAirDevelopment(m_doc, false).Cancel(2));
  // Two types add no fatigue, so 100 points at 2 a turn take 50 turns.
  EXPECT_EQ(turnsToCompletion(), 50);
  header.m_nMakerFatigue[0] = 25;
  EXPECT_EQ(turnsToCompletion(), 100) << "two types keep him as tired as he is: every second turn is lost";
  header.m_nMakerFatigue[0] = CAirDevelopment::kExhausted;
  EXPECT_EQ(turnsToCompletion(), -1);
  ASSERT_TRUE(CAirDevelopment(m_doc, false).Cancel(1));
  EXPECT_GT(turnsToCompletion(), 50) << "one lets him rest";
}

TEST_F(AirDevelopment, EnterGivesANewTypeToTheMakerWithLeastToDo) {
  constexpr int kBusy = 1, kFree = 2, kNewLine = 4;
  for (int i = 0; i < 3; ++i) Add("開発中", i, CAir::kInDevelopment).m_nMaker = i < 2 ? kBusy : kFree;
  // kBusy has two types at work and kFree one. The busy maker's candidate is added first, so
  // simply taking the first one would fail.
  Add("三機種目", kNewLine, CAir::kNotDeveloped).m_nMaker = kBusy;
  CAir& wanted = Add("二機種目", kNewLine, CAir::kNotDeveloped);
  wanted.m_nMaker = kFree;
  CHeadlessDesktop desktop;
  const CAirDevelopment development(m_doc, false);
  CAirDevelopMakerDlg makers(nullptr, development, kNewLine);
  desktop.Play([&](CPlayer& player) {
    player.Start([&] { makers.DoModal(); });
    player.Key(kKeyEnter);
    player.Key(kKeyEnter);
  });
  EXPECT_EQ(makers.GetChosen(), &wanted);
}

TEST_F(AirDevelopment, WhatIsGivenUpTakesItsSeriesAlong) {
  CAir& first = Add("試作機", 0, CAir::kInDevelopment);
  CAir& variant = Add("試作機改", 0, CAir::kNotDeveloped, &first);
  CAir& next = Add("次期機", 0, CAir::kNotDeveloped);
  CAirDevelopment development(m_doc, true);
  EXPECT_FALSE(development.Start(0, variant)) << "there is no prototype to derive it from";
  EXPECT_FALSE(development.Start(1, next));
  EXPECT_FALSE(development.Cancel(1));

  // Nothing is lost before the work has begun.
  EXPECT_TRUE(development.GetEnded(0).IsEmpty());
  // Starting another type gives up the one at work. With no points spent, first goes back to
  // undeveloped and can be started again.
  ASSERT_TRUE(development.Start(0, next));
  EXPECT_EQ(first.m_nDevelopmentState, CAir::kNotDeveloped);
  ASSERT_TRUE(development.Start(0, first));

  first.m_nCurrentPoints = 10;
  // GetEnded tells beforehand what a change would cost: with 10 points spent, first and its
  // variant would both be cancelled.
  EXPECT_EQ(development.GetEnded(0).GetSize(), 2);
  ASSERT_TRUE(development.Start(0, next));
  EXPECT_EQ(first.m_nDevelopmentState, CAir::kCancelled);
  EXPECT_EQ(variant.m_nDevelopmentState, CAir::kCancelled);

  // A prototype stays, and what can be derived from it.
  CAir& derived = Add("次期機改", 0, CAir::kNotDeveloped, &next);
  next.m_nDevelopmentState = CAir::kPrototypeDone;
  next.m_nCurrentPoints = 70;
  ASSERT_TRUE(development.Cancel(0));
  EXPECT_EQ(next.m_nDevelopmentState, CAir::kPrototypeOnly);
  EXPECT_FALSE(development.GetType(0));
  EXPECT_TRUE(development.HasUndeveloped(0));
  // The prototype outlives the cancelled work, so derived has what variant lacked above: a parent
  // with a prototype.
  EXPECT_TRUE(development.Start(0, derived));

  development.Finish();
  const std::string strNews = GetNews();
  for (const char* psz : {"「試作機」開発中止", "「試作機改」開発中止", "「次期機」試作のみ"})
    EXPECT_NE(strNews.find(psz), std::string::npos) << strNews;
}

TEST_F(AirDevelopment, ItsPanelHasRoomForEveryRole) {
  const auto isRole = [](const CCellLayout& cell) { return cell.label == kAirRoleTitle; };
  const CCellLayout& cell = *std::ranges::find_if(kAirDevelopmentCells, isRole);
  for (const char* pszRole : AirRoleNames) EXPECT_LE(FontGothic14.GetWidth(pszRole), cell.place.Width()) << pszRole;
}

TEST_F(AirDevelopment, TellsOfAPatternThatGoesOnWithTheOlderType) {
  CSinarioHeader& header = m_doc.GetSinarioHeader();
  CAir& floatplane = Add("九四式水偵", 0, CAir::kProducible);
  floatplane.m_nRole = CAir::kReconnaissance;
  // The floatplane comes first in the pattern but has another role; the message has to name the
  // fighter, whose role the new type shares.
  header.m_NavyAirPattern.Add(&floatplane, 10);
  header.m_NavyAirPattern.Add(&Add("九六式艦戦", 0, CAir::kProducible), 20);
  // With its prototype done and two points needed, one phase finishes it.
  Add("零戦", 0, CAir::kPrototypeDone, nullptr, 2);
  PlayPhases(1);
  EXPECT_EQ(m_aTold, std::vector<std::string>{"「零戦」開発完了\n航空機生産のパターンは「九六式艦戦」のままです。"});
}

// Science, engines, land weapons and ship classes: the phases that develop them, played without their screens.
#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include "data/forces/air_array.h"
#include "data/world/days.h"
#include "data/world/history.h"
#include "data/world/sinario_header.h"
#include "data/world/turn_news.h"
#include "development/class_development.h"
#include "development/engine_development.h"
#include "development/land_development.h"
#include "development/technology_development.h"
#include "doc/kavrel_doc.h"
#include "fixtures/dice.h"
#include "ui/question.h"

using testing::ElementsAre;
using testing::IsEmpty;

namespace {

class Development : public testing::Test {
 protected:
  Development() {
    SetActiveDoc(&m_doc);
    SetAnswerer([this](const CQuestion& question) {
      m_aTold.push_back(question.strText);
      return 1;
    });
    Header().m_nDate = TurnOf(1942, 3, 1);
    Header().m_bHistoryRecording = Header().m_bProductionHistory = true;
  }
  ~Development() override {
    SetAnswerer({});
    SetActiveDoc(nullptr);
  }

  CSinarioHeader& Header() { return m_doc.GetSinarioHeader(); }
  // Hands over what was told and leaves the list empty, so a check sees just what came since the
  // last.
  std::vector<std::string> Told() { return std::exchange(m_aTold, {}); }
  // The phases of so many turns, each as a screen of its own.
  template <class T>
  void Pass(int nTurns) {
    for (int i = 0; i < nTurns; ++i) {
      // The aid is cleared after each turn, so what a test sets helps in one phase only; the date
      // moves on after Finish.
      T(m_doc).Finish();
      ++Header().m_nDate;
      Header().m_nUBoatAid = kNoAid;
    }
  }
  // What the screen promises is what happens.
  template <class T>
  void ExpectPromiseKept(int nLine, const std::string& strNews) {
    // The promise is asked for at the start of a turn. The phases before the promised turn must
    // not tell the news, and the one of that turn must: a date too early fails as well as one too
    // late.
    Header().m_nPhase = kPhaseTurnStart;
    Told();
    const std::optional<int> nTurn = T(m_doc).GetCompletionTurn(nLine);
    ASSERT_TRUE(nTurn);
    Pass<T>(*nTurn - Header().m_nDate);
    EXPECT_THAT(Told(), testing::Not(testing::Contains(strNews)));
    Pass<T>(1);
    EXPECT_THAT(Told(), testing::Contains(strNews));
  }

  CTechnology& AddTechnology(const char* pszName, int nLine, int nOrder, int nRequired) {
    CTechnology& technology = m_doc.AddTechnology();
    technology.m_strName = pszName;
    technology.m_nLine = nLine;
    technology.m_nOrder = nOrder;
    technology.m_nRequiredPoints = nRequired;
    return technology;
  }
  CEngine& AddEngine(const char* pszName, int nMaker, int nState, int nPoints = 0) {
    CEngine& engine = m_doc.AddEngine();
    engine.m_strName = pszName;
    engine.m_nMaker = nMaker;
    engine.m_nState = nState;
    engine.m_nPeriod = 100;
    engine.m_nPoints = nPoints;
    // The percentage is derived from points and period, so it comes after both are set: 40 of 100
    // make 40.
    engine.UpdateCompletion();
    return engine;
  }
  CLand& AddLand(const char* pszName, int nCategory, int nOrder, int nRequired) {
    CLand& land = m_doc.AddLand();
    land.m_strName = pszName;
    land.m_nCategory = nCategory;
    land.m_nDevelopmentOrder = nOrder;
    land.m_nRequiredPoints = nRequired;
    return land;
  }
  CClass& AddClass(const char* pszName, int nCategory, int nOrder, int nPoints) {
    CClass& type = m_doc.AddClass();
    type.m_strName = pszName;
    type.m_nCategory = nCategory;
    type.m_nOrder = nOrder;
    type.m_nRequiredPoints = 100;
    type.m_nPoints = nPoints;
    type.m_nState = kClassUndeveloped;
    return type;
  }

  CKavrelDoc m_doc;
  std::vector<std::string> m_aTold;
};

}  // namespace

TEST_F(Development, TechnologiesOfALineFollowEachOther) {
  CTechnology& first = AddTechnology("酸素魚雷", 0, 0, 12);
  CTechnology& second = AddTechnology("磁気魚雷", 0, 1, 100);
  AddTechnology("音響魚雷", 0, 3, 1);  // after a gap: never
  CTechnology& missile = AddTechnology("誘導装置", 2, 0, 12);
  missile.m_nEffect = kEffectMissileI1A;
  AddTechnology("ﾚｰﾀﾞｰ", 1, 0, 1).m_nSide = 1;
  CAir &air = m_doc.AddAir(), &otherAir = m_doc.AddAir();
  // Nothing but its name ties this aircraft to the effect of the missile.
  air.m_strName = "イ号１型甲";
  otherAir.m_strName = "イ号１型乙";
  Header().m_nUBoatAid = kAidScience;
  Header().m_nTechnologyPriority = 1;
  {
    CTechnologyDevelopment phase(m_doc);
    EXPECT_EQ(Header().m_nTechnologyPriority, CSinarioHeader::kNoTechnologyPriority) << "its line is empty";
    EXPECT_EQ(phase.GetCount(0), 2);
    EXPECT_FALSE(phase.CanPrefer(1));
    phase.Finish();
  }
  EXPECT_THAT(Told(), ElementsAre("「酸素魚雷」開発完了", "「誘導装置」開発完了"));
  EXPECT_EQ(first.m_nState, kTechnologyFinished);
  EXPECT_EQ(air.m_nDevelopmentState, CAir::kProducible);
  EXPECT_NE(otherAir.m_nDevelopmentState, CAir::kProducible) << "it has a guidance of its own";
  ASSERT_EQ(m_doc.GetHistoryArray().GetSize(), 1);
  EXPECT_EQ(m_doc.GetHistoryArray()[0]->m_nKind, kHistoryTechnologies);
  EXPECT_EQ(m_doc.GetHistoryArray()[0]->GetTechnologyInfo().m_aItems.size(), 2u);
  EXPECT_FALSE(m_doc.GetHistoryArray().GetOpenEntry());

  CTechnologyDevelopment next(m_doc);
  EXPECT_EQ(next.GetCurrentRecord(0), &second);
  EXPECT_FALSE(next.IsAtWork(2));
  next.Prefer(0);
  EXPECT_EQ(Header().m_nTechnologyPriority, 0);
  next.Finish();
  EXPECT_EQ(second.m_nPoints, 18);
  next.PreferNone();
  EXPECT_EQ(Header().m_nTechnologyPriority, CSinarioHeader::kNoTechnologyPriority);
  // Pass clears the aid after a turn, so the promised date must count it once and not for the
  // whole way.
  Header().m_nUBoatAid = kAidScience;
  ExpectPromiseKept<CTechnologyDevelopment>(0, "「磁気魚雷」開発完了");
}

TEST_F(Development, EnginesAreUsableBeforeTheyAreComplete) {
  CEngine& engine = AddEngine("金星", 0, kEngineInDevelopment);
  CEngine& next = AddEngine("火星", 0, kEngineUndeveloped);
  AddEngine("誉", 1, kEngineInDevelopment, 60);
  // The preferred maker gains 3 points a turn and the other 2. 誉 starts at 60 percent and reports
  // that mark in the first turn.
  Pass<CEngineDevelopment>(1);
  EXPECT_EQ(engine.m_nPoints, 3) << "the first maker is preferred when nobody is chosen";
  EXPECT_THAT(Told(), ElementsAre("「誉」完成度６０％達成！"));
  // After 19 turns 金星 has 57 points, short of the 60 percent from which it can be used.
  Pass<CEngineDevelopment>(18);
  EXPECT_THAT(Told(), IsEmpty());
  EXPECT_FALSE(CEngineDevelopment(m_doc).CanPutIntoUse(0)) << engine.m_nCompletion;
  // The 20th turn brings both pieces of news: 3 times 20 makes 60 for 金星, and 60 plus 2 times 20
  // makes 100 for 誉.
  Pass<CEngineDevelopment>(1);
  EXPECT_THAT(Told(), ElementsAre("「金星」完成度６０％達成！", "「誉」開発完了"));
  EXPECT_FALSE(CEngineDevelopment(m_doc).IsAtWork(1)) << "it was the last one";
  {
    CEngineDevelopment phase(m_doc);
    // The engine leaves its line at 60 percent, and the next one takes its place at once: it gets
    // its 3 points in this same phase.
    phase.PutIntoUse(0);
    EXPECT_EQ(phase.GetCurrentRecord(0), &next);
    phase.Finish();
  }
  EXPECT_EQ(engine.m_nState, kEngineInProduction);
  EXPECT_EQ(engine.m_nCompletion, 60);
  EXPECT_EQ(next.m_nPoints, 3);
  EXPECT_THAT(m_doc.GetHistoryArray()[1]->GetLines(false), testing::Contains("    発動機「金星」完成度60%で実用化"));
  EXPECT_FALSE(m_doc.GetHistoryArray().GetOpenEntry());
  next.m_bFatalFlaw = true;  // it is known: there won't be another
  ExpectPromiseKept<CEngineDevelopment>(0, "「火星」開発完了");
}

TEST_F(Development, TiredMakersAreNotPreferred) {
  AddEngine("金星", 0, kEngineInDevelopment);
  AddEngine("誉", 1, kEngineInDevelopment);
  Header().m_nEnginePriority = 0;
  Header().m_nMakerFatigue[0] = 20;
  // A fatigue of 20 is enough to lose the preference, which passes to the other maker and is
  // written to the header. With both that tired, nobody is preferred.
  EXPECT_EQ(CEngineDevelopment(m_doc).GetPreferred(), 1);
  CEngineDevelopment phase(m_doc);
  EXPECT_FALSE(phase.CanPrefer(0));
  phase.Prefer(0);
  EXPECT_EQ(Header().m_nEnginePriority, 1);
  Header().m_nMakerFatigue[1] = 20;
  EXPECT_EQ(CEngineDevelopment(m_doc).GetPreferred(), CDevelopment::kNone);
}

TEST_F(Development, AFatalFlawIsFoundOnce) {
  CEngine& engine = AddEngine("誉", 1, kEngineInDevelopment, 40);
  Header().m_nDate = TurnOf(1942, 4, 3);
  CEngineDevelopment(m_doc).TellFlaw();
  EXPECT_THAT(Told(), IsEmpty());
  Header().m_nDate = TurnOf(1942, 4, 4);
  // Set dice make the flaw and its size predictable: 25 points more, so the 40 done are 40 of 125,
  // or 32 percent.
  SetDice({{11, 5}});
  CEngineDevelopment phase(m_doc);
  phase.TellFlaw();
  EXPECT_THAT(Told(), ElementsAre("「誉」の致命的欠陥が発見され、\n必要開発ポイントが25ポイント増加しました。"));
  EXPECT_EQ(engine.m_nPeriod, 125);
  EXPECT_EQ(engine.m_nCompletion, 32);
  EXPECT_FALSE(m_doc.GetHistoryArray().GetOpenEntry()) << "what follows belongs to another phase";
  engine.m_nCompletion = 50;
  CEngineDevelopment(m_doc).TellFlaw();
  EXPECT_THAT(Told(), IsEmpty());
}

TEST_F(Development, LandWeaponsHaveAPrototypeFirst) {
  CLand& later = AddLand("三式中戦車", CLand::kTanks, 5, 150);
  // The tanks follow m_nDevelopmentOrder, 3 before 5, whatever the order of adding; a gap doesn't
  // matter here, unlike with technologies.
  CLand& tank = AddLand("一式中戦車", CLand::kTanks, 3, 10);
  CLand& gun = AddLand("五式高射砲", CLand::kAntiAir, 0, 150);
  AddLand("九五式野砲", CLand::kNoDevelopment, 0, 1);
  // With order 0 it would come first among the tanks, but a foreign weapon isn't developed here.
  AddLand("M4", CLand::kTanks, 0, 1).m_nNationality = kAmerican;
  // 60 percent of 150 is 90, so two more points bring the prototype.
  gun.m_nCurrentPoints = 88;
  Header().m_nLandPriority = CLand::kOthers;    // is empty
  Header().m_aSettings[kSetLandPrototype] = 0;  // 60 percent
  // One point short of complete and far past the 60 percent for a prototype: it still reports the
  // prototype in the first turn and completion in the second.
  tank.m_nCurrentPoints = 9;
  Pass<CLandDevelopment>(1);
  EXPECT_THAT(Told(), ElementsAre("「一式中戦車」試作完了", "「五式高射砲」試作完了"));
  EXPECT_EQ(tank.m_nCurrentPoints, 10) << "it was preferred, and has all it needs";
  ASSERT_EQ(m_doc.GetHistoryArray().GetSize(), 1);
  Pass<CLandDevelopment>(1);
  EXPECT_THAT(Told(), ElementsAre("「一式中戦車」開発完了"));
  EXPECT_TRUE(tank.IsMassProducible());

  CLandDevelopment phase(m_doc);
  EXPECT_EQ(phase.GetCurrentRecord(CLand::kTanks), &later);
  phase.Cancel(CLand::kTanks);
  EXPECT_EQ(later.m_nDevelopmentState, CLand::kInDevelopment) << "only what has a prototype can be cancelled";
  phase.Cancel(CLand::kAntiAir);
  EXPECT_EQ(gun.m_nDevelopmentState, CLand::kCancelled);
  EXPECT_FALSE(phase.IsAtWork(CLand::kAntiAir));
  phase.Finish();
  EXPECT_FALSE(m_doc.GetHistoryArray().GetOpenEntry());
  ExpectPromiseKept<CLandDevelopment>(CLand::kTanks, "「三式中戦車」開発完了");
}

TEST_F(Development, ShipClassesAreDesignedFirst) {
  Header().m_aSettings[kSetShipDesign] = 1;  // 70 percent
  CClass& carrier = AddClass("大鳳型", 0, 0, 67);
  CClass& next = AddClass("信濃型", 0, 1, 0);
  // It starts with the same 67 points as the carrier, which reaches the 70 of the design in one
  // turn while this one doesn't: the lines don't advance equally fast.
  CClass& submarine = AddClass("伊400型", 1, 0, 67);
  // Its design is done and one point is missing; what the turn brings beyond that is cut off at
  // 100.
  CClass& tanker = AddClass("1TL型", 2, 0, 99);
  tanker.m_nState = kClassBasicDesign;
  Pass<CClassDevelopment>(1);
  EXPECT_THAT(Told(), ElementsAre("「大鳳型」基本設計完了", "「1TL型」開発完了"));
  EXPECT_EQ(submarine.m_nState, kClassInDevelopment) << submarine.m_nPoints;
  EXPECT_EQ(tanker.m_nPoints, 100);
  EXPECT_EQ(tanker.m_nState, kClassBuildable);
  {
    CClassDevelopment phase(m_doc);
    // As with land weapons, work can be cancelled once its first stage is done: the carrier has
    // its design, the submarine hasn't. The next class then moves up within the same phase.
    EXPECT_FALSE(phase.CanCancel(1));
    phase.Cancel(0);
    EXPECT_EQ(carrier.m_nState, kClassStopped);
    EXPECT_EQ(phase.GetCurrentRecord(0), &next);
    phase.Finish();
  }
  EXPECT_FALSE(m_doc.GetHistoryArray().GetOpenEntry());
  ExpectPromiseKept<CClassDevelopment>(0, "「信濃型」開発完了");
}

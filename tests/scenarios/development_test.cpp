// Three years of development with sensible orders: types come about when they did in history.
#include <gtest/gtest.h>

#include <cstdlib>

#include "data/forces/air_array.h"
#include "development/air_development.h"
#include "development/class_development.h"
#include "development/engine_development.h"
#include "fixtures/campaign.h"
#include "platform/random.h"
#include "ui/question.h"

static bool IsWanted(const CAir& air) { return air.m_strName == "天山11型" || air.m_strName.starts_with("紫電"); }

// What the war needs most comes first, then what will have an engine, in its order.
static int GetRank(const CAir& air) {
  const bool bNoEngine = air.m_pEngine && air.m_pEngine->m_nState == kEngineUndeveloped;
  return (IsWanted(air) ? -1000 : bNoEngine ? 1000 : 0) + air.m_nDevelopmentOrder;
}

// No maker works on more than two types: he would tire, and stall. Lines wait for what is wanted.
static void OrderAircraft(CAirDevelopment& development) {
  constexpr int kBearable = 2;
  for (const int i : {2, 1, 0, 3, 4, 5, 6, 7}) {
    const CAir* const pType = development.GetType(i);
    const bool bTooMuch = pType && development.CountTypes(pType->m_nMaker) > kBearable;
    // A line whose work has just ended is left alone. One that is cancelled is free at once and
    // gets a new type in the same round.
    if (bTooMuch && development.GetEnded(i).IsEmpty()) development.Cancel(i);
    if (development.GetType(i)) continue;
    CAir* pNext = nullptr;
    // A wanted type is considered even if its maker is busy. It then wins by its rank but isn't
    // started below, and the line stays empty for it instead of going to a lesser type.
    for (CAir* p : development.GetCandidates(i))
      if ((IsWanted(*p) || development.CountTypes(p->m_nMaker) < kBearable) &&
          (!pNext || GetRank(*p) < GetRank(*pNext)))
        pNext = p;
    if (pNext && development.CountTypes(pNext->m_nMaker) < kBearable) development.Start(i, *pNext);
  }
}

TEST(DevelopmentYears, TypesComeAboutNearTheirHistoricalDates) {
  constexpr int kTurnsOfYear = 120;
  struct CDate {
    const char* pszType;
    int nTurn;
    int nReady = 0;
  };
  CDate aDates[] = {{"1式戦2型", TurnOf(1942, 7, 1)},  {"零戦22型", TurnOf(1942, 12, 1)},
                    {"零戦52型", TurnOf(1943, 8, 1)},  {"2式単戦2型", TurnOf(1942, 12, 1)},
                    {"4式重爆", TurnOf(1944, 3, 1)},   {"紫電11型", TurnOf(1943, 12, 1)},
                    {"2式複戦甲", TurnOf(1942, 2, 1)}, {"2式飛行艇", TurnOf(1942, 2, 1)},
                    {"天山11型", TurnOf(1943, 7, 1)},  {"紫電21型", TurnOf(1944, 12, 1)}};
  CKavrelDoc doc;
  ASSERT_TRUE(LoadGame(doc, GetCampaign()));
  SetActiveDoc(&doc);
  SetAnswerer([](const CQuestion&) { return 1; });
  // A fixed seed, as development depends on chance and the dates below must come out the same in
  // each run.
  SeedRandom(3);
  CSinarioHeader& header = doc.GetSinarioHeader();
  EXPECT_EQ(doc.GetClassArray().FindByName("秋月")->m_nState, kClassBuildable) << "the first are in the docks";
  const CClass* const pEscort = doc.GetClassArray().FindByName("松");
  int nEscort = 0;
  for (const int nEnd = header.m_nDate + 3 * kTurnsOfYear; header.m_nDate < nEnd; header.NextTurn()) {
    // The engines come before the aircraft, so that an engine finished in this turn already counts
    // when types are ranked.
    header.m_nPhase = kPhaseEngineDevelopment;
    CEngineDevelopment(doc).Finish();
    header.m_nPhase = kPhaseAirDevelopment;
    CAirDevelopment development(doc, true);
    OrderAircraft(development);
    development.Finish();
    header.m_nPhase = kPhaseShipDevelopment;
    CClassDevelopment(doc).Finish();
    if (!nEscort && pEscort->m_nState == kClassBuildable) nEscort = header.m_nDate;
    // Only the first turn in which a type can be produced is noted; 0 means that it hasn't come
    // yet.
    for (CDate& date : aDates)
      if (!date.nReady && doc.GetAirArray().FindByName(date.pszType)->m_nDevelopmentState == CAir::kProducible)
        date.nReady = header.m_nDate;
  }
  EXPECT_LE(std::abs(nEscort - TurnOf(1943, 8, 1)), kTurnsOfYear / 2) << "the first 松 is laid down";
  for (const CDate& date : aDates) {
    EXPECT_GT(date.nReady, 0) << date.pszType;
    // A hundred turns, or ten months, either way.
    EXPECT_LE(std::abs(date.nReady - date.nTurn), kTurnsOfYear * 5 / 6) << date.pszType;
  }
  SetAnswerer({});
  SetActiveDoc(nullptr);
}

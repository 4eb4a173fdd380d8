// Three years of development with sensible orders: aircraft come about when they did in history.
#include <gtest/gtest.h>

#include <cstdlib>

#include "data/forces/air_array.h"
#include "development/air_development.h"
#include "development/engine_development.h"
#include "fixtures/campaign.h"
#include "platform/random.h"
#include "ui/question.h"

// No maker works on more than two types: he would tire, and stall. The next ones are those of the earliest date.
static void OrderAircraft(CAirDevelopment& development) {
  constexpr int kBearable = 2;
  for (int i = 0; i < CAirDevelopment::kLines; ++i) {
    const CAir* const pType = development.GetType(i);
    const bool bTooMuch = pType && development.CountTypes(pType->m_nMaker) > kBearable;
    if (bTooMuch && development.GetEnded(i).IsEmpty()) development.Cancel(i);
    if (development.GetType(i)) continue;
    CAir* pNext = nullptr;
    for (CAir* p : development.GetCandidates(i))
      if (development.CountTypes(p->m_nMaker) < kBearable &&
          (!pNext || p->m_nDevelopmentOrder < pNext->m_nDevelopmentOrder))
        pNext = p;
    if (pNext) development.Start(i, *pNext);
  }
}

TEST(DevelopmentYears, AircraftComeAboutNearTheirHistoricalDates) {
  constexpr int kTurnsOfYear = 120;
  struct CDate {
    const char* pszType;
    int nTurn;
    int nReady = 0;
  };
  CDate aDates[] = {{"1式戦2型", TurnOf(1942, 7, 1)},  {"零戦22型", TurnOf(1942, 12, 1)},
                    {"零戦52型", TurnOf(1943, 8, 1)},  {"2式単戦2型", TurnOf(1942, 12, 1)},
                    {"4式重爆", TurnOf(1944, 3, 1)},   {"紫電11型", TurnOf(1943, 12, 1)},
                    {"2式複戦甲", TurnOf(1942, 2, 1)}, {"2式飛行艇", TurnOf(1942, 2, 1)}};
  CKavrelDoc doc;
  ASSERT_TRUE(LoadGame(doc, GetCampaign()));
  SetActiveDoc(&doc);
  SetAnswerer([](const CQuestion&) { return 1; });
  SeedRandom(3);
  CSinarioHeader& header = doc.GetSinarioHeader();
  for (const int nEnd = header.m_nDate + 3 * kTurnsOfYear; header.m_nDate < nEnd; header.NextTurn()) {
    header.m_nPhase = kPhaseEngineDevelopment;
    CEngineDevelopment(doc).Finish();
    header.m_nPhase = kPhaseAirDevelopment;
    CAirDevelopment development(doc, true);
    OrderAircraft(development);
    development.Finish();
    for (CDate& date : aDates)
      if (!date.nReady && doc.GetAirArray().FindByName(date.pszType)->m_nDevelopmentState == CAir::kProducible)
        date.nReady = header.m_nDate;
  }
  for (const CDate& date : aDates) {
    EXPECT_GT(date.nReady, 0) << date.pszType;
    EXPECT_LE(std::abs(date.nReady - date.nTurn), kTurnsOfYear * 3 / 4) << date.pszType;
  }
  SetAnswerer({});
  SetActiveDoc(nullptr);
}

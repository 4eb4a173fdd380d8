// The computer player at war with the machine player.
//
//   WAR_SEEDS=20 WAR_TURNS=100 WAR_SCENARIO=5 build/test/test_ai --gtest_filter=AlliedWar.*
#include <gmock/gmock.h>

#include "ai/standstill.h"
#include "ai/war.h"

namespace {

// "1942年5月7ﾀｰﾝ 陸上作戦 鄭州>石家荘 ...": the second word.
std::string GetStep(const std::string& strAct) {
  const size_t nFrom = strAct.find(' ') + 1;
  return strAct.substr(nFrom, strAct.find(' ', nFrom) - nFrom);
}

TEST(AlliedWar, NobodyStandsStillAndNoStepUsesUpTheCommands) {
  constexpr int kMostOfAKind = 100;
  const int nSeeds = ReadNumber("WAR_SEEDS", 1), nTurns = ReadNumber("WAR_TURNS", 20);
  const int nScenario = ReadNumber("WAR_SCENARIO", 6);
  for (int nSeed = 1; nSeed <= nSeeds; ++nSeed) {
    SCOPED_TRACE(nSeed);
    CWar war(nScenario, nSeed, 12);
    CStandstill standstill;
    std::map<std::string, int> all;
    for (int i = 0; i < nTurns && war.PlayTurn(); ++i) {
      std::map<std::string, int> steps;
      for (const std::string& strAct : war.m_aActs) ++steps[GetStep(strAct)];
      for (const auto& [strStep, n] : steps) {
        all[strStep] += n;
        EXPECT_LE(n, kMostOfAKind) << strStep;
      }
      EXPECT_THAT(standstill.Look(war.m_doc), testing::IsEmpty())
          << CDays(war.m_doc.GetSinarioHeader().m_nDate).Format();
    }
    // No attack over land: against a Japan that holds its fronts weeks go by without one.
    for (const char* pszStep : {"補充部隊出撃", "軍の移動", "艦隊移動"}) EXPECT_GT(all[pszStep], 0) << pszStep;
  }
}

}  // namespace

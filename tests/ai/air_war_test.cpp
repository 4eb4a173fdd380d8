// The war in the air as a whole: raids that are worth a message each, and aircraft that are only lost where they fight.
//
//   WAR_SEEDS=20 WAR_TURNS=40 WAR_SCENARIO=6 build/test/test_ai --gtest_filter=AlliedAirWar.*
#include <gmock/gmock.h>

#include "ai/war_books.h"

namespace {

using CAircraft = std::map<const CAir*, int>;

CAircraft CountAircraft(CKavrelDoc& doc) {
  CAircraft aircraft;
  const auto add = [&](const CAirList& list) {
    for (const CAirEntry& entry : list) aircraft[entry.m_pType] += entry.GetTotal();
  };
  for (int i = 0; i < doc.GetAnyBaseCount(); ++i) add(doc.GetAnyBase(i)->m_AirList);
  for (const CShip* p : doc.GetShipArray())
    if (p->m_pAirList) add(*p->m_pAirList);
  return aircraft;
}

TEST(AlliedAirWar, BringsAFewLargeRaidsATurn) {
  constexpr int kDefenceLine = 11;  // March 1944
  const int nSeeds = ReadNumber("WAR_SEEDS", 1), nTurns = ReadNumber("WAR_TURNS", 5);
  double dRaids = 0, dAircraft = 0, dIndustry = 0;
  for (int nSeed = 1; nSeed <= nSeeds; ++nSeed) {
    CWar war(ReadNumber("WAR_SCENARIO", kDefenceLine), nSeed, 12);
    CWarBooks books(war);
    for (int i = 0; i < nTurns && war.PlayTurn(); ++i) {
    }
    dRaids += books.Sum("raids");
    dAircraft += books.Sum("aircraft in raids");
    dIndustry += books.Sum("industry burnt");
    CStage unseen;
    for (int i = 0; i < 40; ++i) {
      const CAircraft before = CountAircraft(war.m_doc);
      if (!ThinkCpu(war.m_doc, unseen)) break;
      for (const auto& [pType, n] : CountAircraft(war.m_doc))
        EXPECT_LE(n, before.contains(pType) ? before.at(pType) : 0) << pType->m_strName << ": " << war.m_aActs.back();
    }
  }
  EXPECT_THAT(dRaids / (nSeeds * nTurns), testing::AllOf(testing::Ge(2), testing::Lt(17)))
      << "the first days bring twice as many as the others";
  EXPECT_GE(dAircraft / std::max(dRaids, 1.0), 30);
  EXPECT_EQ(dIndustry, 0) << "Japan is out of reach";
}

}  // namespace

// The Allies keep the peace.
#include "ai/standstill.h"
#include "ai/war.h"
#include "data/world/off_map_places.h"
#include "diplomacy/nations.h"
#include "diplomacy/treaties.h"

// Plays a separate war for each of China, Britain and Australia: three turns to set it going, a
// treaty, then forty turns under that treaty. The treaty leaves some bases unarmed. After every
// later turn none of them may be allied, and CStandstill must find nothing to report.
TEST(AfterPeace, NobodyFightsWhereATreatyHolds) {
  constexpr int kTurns = 40;
  for (const int nNation : {kNationChina, kNationBritain, kNationAustralia}) {
    SCOPED_TRACE(NationNames[nNation]);
    CWar war(5, 3, 0);
    CStage unseen;
    for (int i = 0; i < 3; ++i) war.PlayTurn();
    ConcludeTreaty(war.m_doc, nNation, 0, unseen);
    // Gathered now, because by the end IsUnarmed no longer holds for these bases. The size check
    // keeps the loops below from passing on an empty list.
    std::vector<const CBase*> aLands;
    for (const CBase* p : war.m_doc.GetBaseArray())
      if (p->IsUnarmed()) aLands.push_back(p);
    EXPECT_GT(aLands.size(), 3U);
    CStandstill standstill;
    for (int i = 0; i < kTurns; ++i) {
      war.PlayTurn();
      for (const std::string& strWho : standstill.Look(war.m_doc)) ADD_FAILURE() << i << strWho;
      for (const CBase* p : aLands) ASSERT_FALSE(p->IsAllied()) << p->m_strName << " after " << i;
    }
    EXPECT_EQ(GetNation(war.m_doc, nNation).m_nWithdrawalTurns, 0);
    for (const CBase* p : aLands) EXPECT_FALSE(p->IsUnarmed()) << p->m_strName;
    // Only Britain's war goes on to the check of ships.
    if (nNation != kNationBritain) continue;
    const CBasePoint* const pHome = war.m_doc.GetOffMapBase(kBritishPort);
    EXPECT_TRUE(war.m_doc.GetShipArray()
                    .Select([=](const CShip& ship) {
                      return !ship.IsJapanese() && ship.m_nNationality == kBritish && ship.m_pLocation != pHome;
                    })
                    .IsEmpty())
        << "none serves among the Americans";
  }
}

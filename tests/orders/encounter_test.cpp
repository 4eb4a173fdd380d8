#include "orders/fleet/encounter.h"

#include "doc/work/sighting_work.h"
#include "doc/work/voyage_work.h"
#include "doc/world_of_bases.h"
#include "phases/phase_work.h"

using EncounterTest = WorldOfBases;

TEST_F(EncounterTest, ForcesMeetWithinReach) {
  CForce& current = AddForce({500, 300}, kSideJapan);
  CForce& surfaced = AddForce({507, 300}, kSideAllies);
  CForce& submerged = AddForce({504, 300}, kSideAllies);
  submerged.m_bFleet = submerged.m_bSurfaced = false;
  CForce& tooFar = AddForce({508, 300}, kSideAllies);
  m_Doc.Work().m_pVoyage->m_pCurrentForce = &current;
  const CBasePointArray& met = m_Doc.Work().m_pSightings->m_aEncounterTargets;
  CollectEncounterTargets(m_Doc);
  EXPECT_EQ(met.GetSize(), 2);
  EXPECT_FALSE(met.Contains(&tooFar));

  surfaced.m_bStepMarker = true;  // met before, and not again until the next turn
  CollectEncounterTargets(m_Doc);
  EXPECT_EQ(met.GetSize(), 1);
  StartTurn(m_Doc);
  CollectEncounterTargets(m_Doc);
  EXPECT_EQ(met.GetSize(), 2);
  current.m_bFleet = current.m_bSurfaced = false;
  CollectEncounterTargets(m_Doc);
  EXPECT_FALSE(met.Contains(&submerged)) << "submerged squadrons pass each other";

  // Beyond the eastern edge wait the submarines of one patrol sea.
  current.m_bFleet = true;
  for (int i = 0; i < 64; ++i) m_Doc.AddOffMapBase();
  CForce& waiting = AddForce({-1, -1}, kSideAllies);
  current.m_ptPos = {1023, 100};
  waiting.m_pLink = m_Doc.GetOffMapBase(current.GetOffMapBaseAt());
  CollectEncounterTargets(m_Doc);
  EXPECT_TRUE(met.Contains(&waiting));
  current.m_ptPos.x = 1022;
  CollectEncounterTargets(m_Doc);
  EXPECT_TRUE(met.IsEmpty());
}

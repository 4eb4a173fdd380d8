/*
 * Hands one archive to the arrays whose records link to others, first the live ones and then the
 * editor's snapshot. An array that gains links has to be added here, or its references stay mere
 * numbers after loading.
 */
#include "doc/campaign.h"

#include "data/world/base.h"

void CCampaign::FixupAllLinks(CArchive& ar) {
  m_SinarioHeader.FixupLinks(ar);
  m_aBases.FixupLinks(ar);
  m_aAirs.FixupLinks(ar);
  m_aTrains.FixupLinks(ar);
  m_aRegularTransports.FixupLinks(ar);
  m_aClasses.FixupLinks(ar);
  m_aShips.FixupLinks(ar);
  m_aLands.FixupLinks(ar);
  m_aForces.FixupLinks(ar);
  m_aCarryPatterns.FixupLinks(ar);
  m_aHistory.FixupLinks(ar);
  m_aRutes.FixupLinks(ar);
  m_AutoAirForce.FixupLinks(ar);
  m_aArmyRutes.FixupLinks(ar);
  m_aLandBlocks.FixupLinks(ar);
  m_aFixLands.FixupLinks(ar);
  m_aArmies.FixupLinks(ar);
  m_aAirRutes.FixupLinks(ar);
  m_aAirCategories.FixupLinks(ar);
  m_aNationals.FixupLinks(ar);
  m_aOffMapBases.FixupLinks(ar);
  m_aUsaRutes.FixupLinks(ar);
  for (CCPUShipProductArray& schedule : m_aCPUShipProducts) schedule.FixupLinks(ar);
  m_aCenterAutoMoves.FixupLinks(ar);

  // Engines and chassis are left out here just as in the live campaign above.
  m_Snapshot.m_aBases.FixupLinks(ar);
  m_Snapshot.m_aAirs.FixupLinks(ar);
  m_Snapshot.m_aShips.FixupLinks(ar);
  m_Snapshot.m_aLands.FixupLinks(ar);
  m_Snapshot.m_aClasses.FixupLinks(ar);
}

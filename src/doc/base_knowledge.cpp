/*
 * Ranks what the player knows of a base and refreshes its summary while he can see it.
 */
#include "doc/base_knowledge.h"

#include "data/world/base.h"
#include "doc/sightings.h"
#include "platform/check_flags.h"

int GetBaseKnowledge(const CBase& base) {
  if (!base.IsAllied() && !base.IsNeutral()) return kBaseOwn;
  return CheckFlags[CF_DATA_FREE] ? kBaseVisible : base.m_nLastReconnaissance >= 0 ? kBaseScouted : kBaseUnknown;
}

void UpdateSeenBase(CKavrelDoc& doc, CBase& base) {
  const int nLevel = GetBaseKnowledge(base);
  const bool bScoutedNow = nLevel == kBaseScouted && IsScoutedNow(doc, base);
  // A base scouted earlier but not now keeps the old picture.
  if (nLevel == kBaseVisible || bScoutedNow) base.RefreshSummary();
}

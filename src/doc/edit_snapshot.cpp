/*
 * Copies seven kinds of campaign records into the campaign's snapshot and counts the records
 * marked as custom. An array is copied only while its counterpart in the snapshot is empty, so a
 * snapshot once filled stays as it was until ClearEditSnapshot empties it. The three counters are
 * apart from this: taking a snapshot sets them to zero, and RecountEditFlags fills them from the
 * live records.
 */
#include "doc/edit_snapshot.h"

#include <algorithm>

#include "data/world/base.h"
#include "doc/campaign.h"
#include "doc/kavrel_doc.h"

namespace {

template <class Array>
void CopyRecords(Array& copies, const Array& records) {
  if (!copies.IsEmpty()) return;
  for (const auto* p : records) {
    auto& copy = copies.AddNew();
    // A record type with a Copy method is copied through it, another by plain assignment.
    if constexpr (requires { copy.Copy(*p); })
      copy.Copy(*p);
    else
      copy = *p;
  }
}

// The member pointer lets one count serve flags of different names.
template <class Array, class Record>
int CountMarked(const Array& records, bool Record::*pMark) {
  return static_cast<int>(std::count_if(records.begin(), records.end(), [=](const Record* p) { return p->*pMark; }));
}

}  // namespace

void TakeEditSnapshot(CKavrelDoc& doc) {
  CCampaign& campaign = doc.Campaign();
  CSnapshot& snapshot = campaign.m_Snapshot;
  snapshot.m_nCustomAirs = snapshot.m_nCustomLands = snapshot.m_nCustomClasses = 0;
  CopyRecords(snapshot.m_aEngines, campaign.m_aEngines);
  CopyRecords(snapshot.m_aBases, campaign.m_aBases);
  CopyRecords(snapshot.m_aAirs, campaign.m_aAirs);
  CopyRecords(snapshot.m_aChassis, campaign.m_aChassis);
  CopyRecords(snapshot.m_aShips, campaign.m_aShips);
  CopyRecords(snapshot.m_aLands, campaign.m_aLands);
  CopyRecords(snapshot.m_aClasses, campaign.m_aClasses);
}

void ClearEditSnapshot(CKavrelDoc& doc) { doc.Campaign().m_Snapshot = {}; }

void RecountEditFlags(CKavrelDoc& doc) {
  CCampaign& campaign = doc.Campaign();
  campaign.m_Snapshot.m_nCustomAirs = CountMarked(campaign.m_aAirs, &CAir::m_bCustom);
  campaign.m_Snapshot.m_nCustomLands = CountMarked(campaign.m_aLands, &CLand::m_bCustom);
  campaign.m_Snapshot.m_nCustomClasses = CountMarked(campaign.m_aClasses, &CClass::m_bCustomWeapon);
}

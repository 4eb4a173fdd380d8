// What an aircraft list holds: counts by kind, and searches.
#include "data/forces/air_category.h"
#include "data/forces/air_list.h"

namespace {

bool IsLevelBombing(const CAir& air) { return air.m_nBombingType == CAir::kLevel; }
// Shared by both level bomber counts, so that they split the same set of bombers and leave float
// planes out of both.
bool IsBomberNotFloatPlane(const CAir& air) { return air.IsBomber() && air.m_nBasing != CAir::kFloatPlane; }

}  // namespace

// Aircraft about to land take up room already, although they are in neither the ready nor the used
// count.
int CAirList::GetSpaceUsed() const {
  int nSpace = 0;
  for (const CAirEntry& entry : *this)
    nSpace += (entry.GetTotal() + entry.m_nLanding) * entry.m_pType->GetPlacesAboard();
  return nSpace;
}

int CAirList::CountSeaplanes() const {
  return SumIf(kBoth, [](const CAir& air) { return air.IsSeaplane(); });
}

// Taken as the remainder, so this and CountSeaplanes always add up to the total.
int CAirList::CountNonSeaplanes() const { return GetTotalAircraft() - CountSeaplanes(); }

int CAirList::CountCarrierBased() const {
  return SumIf(kBoth, [](const CAir& air) { return air.m_nBasing == CAir::kCarrierBased; });
}

int CAirList::CountAustralianAircraft() const {
  return SumIf(kBoth, [](const CAir& air) { return air.m_nNationality == CAir::kAustralia; });
}

int CAirList::CountFighters(int nWhich) const {
  return SumIf(nWhich, [](const CAir& air) { return air.IsFighter(); });
}

int CAirList::CountBombers(int nWhich) const {
  return SumIf(nWhich, [](const CAir& air) { return air.IsBomber(); });
}

// Counts a single entry, the one FindMarked returns, and gives 0 when there is none.
int CAirList::CountPbyMarked(int nWhich) const {
  const int i = FindPbyEntry();
  return i < 0 ? 0 : m_aEntries[i].GetCount(nWhich);
}

int CAirList::CountLevelBombers() const {
  return SumIf(kBoth, [](const CAir& air) { return IsBomberNotFloatPlane(air) && IsLevelBombing(air); });
}

int CAirList::CountNonLevelBombers() const {
  return SumIf(kBoth, [](const CAir& air) { return IsBomberNotFloatPlane(air) && !IsLevelBombing(air); });
}

// Goes by the equipment a type can carry, not by IsFighter, so it can differ from the fighter
// counts.
int CAirList::CountReadyInterceptors() const {
  return SumIf(kReady, [](const CAir& air) { return air.HasInterceptEquipment(); });
}

int CAirList::CountNightInterceptors() const {
  // Ready ones only, as in CountReadyInterceptors; CountDayInterceptors subtracts one from the
  // other and would come out wrong if they counted differently.
  return SumIf(kReady, [](const CAir& air) { return air.HasInterceptEquipment() && air.m_bNight; });
}

int CAirList::CountDayInterceptors() const { return CountReadyInterceptors() - CountNightInterceptors(); }

int CAirList::CountNightFighters() const {
  return SumIf(kBoth, [](const CAir& air) { return air.IsFighter() && air.m_bNight; });
}

// Both terms count ready and used aircraft, so the difference is the fighters without the night
// mark.
int CAirList::CountDayFighters() const { return CountFighters(kBoth) - CountNightFighters(); }

int CAirList::CountCategoryAircraft(const CAirCategory& category, int nWhich) const {
  // A type belongs when the category lists that very object.
  return SumIf(nWhich, [&](const CAir& air) { return category.IndexOf(&air) >= 0; });
}

// The points it would take to service all used aircraft: 4 used at 6 points and 2 at 10 make 44.
// Ready ones add nothing.
int CAirList::GetUsedMaintenanceLoad() const {
  int nLoad = 0;
  for (const CAirEntry& entry : *this) nLoad += entry.m_pType->m_nMaintenancePoints * entry.m_nUsed;
  return nLoad;
}

// The mark is passed as a pointer to a member, so one search serves different marks. A negative
// result means that no entry has it.
int CAirList::FindMarked(bool CAir::*pMark) const {
  return FindIf([=](const CAirEntry& entry) { return entry.m_pType->*pMark; });
}

/*
 * Thins out Allied aircraft in a fixed order: bombers waiting behind lost bases, types long
 * obsolete that have a companion, surplus of obsolete types, and last what ScrapForHeavyBombers
 * takes. RateAirSufficiency runs between the two middle passes, because the surplus pass reads the
 * stored ratings and has to see what the first one left. Both passes take a share of an entry
 * through Scrap and clear empty entries after their loop, as they walk the list by index.
 */
#include "allies/air_scrapping.h"

#include <algorithm>

#include "allies/air_production.h"
#include "allies/air_readiness.h"
#include "allies/heavy_bombers.h"
#include "data/world/base.h"
#include "data/world/national.h"
#include "data/world/off_map_places.h"
#include "data/world/sinario_header.h"
#include "doc/kavrel_doc.h"
#include "platform/trace_lines.h"

namespace {

// The B36 are to reach Japan from there.
void RemoveBombers(CAirList& list) {
  for (CAirEntry& entry : list) {
    const CAir& air = *entry.m_pType;
    if ((air.IsBomber() && air.m_strName != "B36重爆") || air.m_strName == "PBY飛行艇")
      entry.m_nReady = entry.m_nUsed = 0;
  }
  list.RemoveEmptyEntries();
}

// What appears behind a lost base can't go forward any more.
void LeaveLostBases(CKavrelDoc& doc) {
  // The list that is emptied belongs to the linked base behind, not to the lost base itself.
  for (const CBase* p : doc.GetBaseArray())
    if (p->IsJapanese() && p->m_pLinkedBase && IsUsAppearance(*p)) RemoveBombers(p->m_pLinkedBase->m_AirList);
}

// Nobody scraps in his first two months of war.
bool MayScrap(CKavrelDoc& doc, ENation nation) {
  // With a war begun in turn 100, scrapping starts in turn 121.
  constexpr int kFirstTurns = 20;
  const CNational* const p = doc.GetNational(nation);
  return p && p->IsAlliedPower() && p->m_nWarStartTurn + kFirstTurns < doc.GetSinarioHeader().m_nDate;
}

bool MayScrap(CKavrelDoc& doc, const CAir& air) {
  switch (air.m_nNationality) {
    case CAir::kUsa:
      return MayScrap(doc, kNationUsa);
    case CAir::kBritain:
      return MayScrap(doc, kNationBritain);
    case CAir::kSovietUnion:
      return MayScrap(doc, kNationSovietUnion);
    default:
      return false;
  }
}

void Scrap(CAirList& list, int i) {
  // A quarter goes, but at least 10 and no more than there are: 25 of 100, 10 of 24, all of 7.
  const int n = std::min(std::max(10, list.GetEntryTotal(i) / 4), list.GetEntryTotal(i));
  Trace<kAirScrapped>(list[i].m_pType, n);
  list.RemoveAircraft(i, n);
}

// The base's establishment for aircraft of the role: 0 where none are wanted.
int GetEstablishment(const CBase& base, const CAir& air) {
  // Both passes skip an aircraft when this is 0, so types that are neither fighters nor bombers
  // are kept.
  return air.IsFighter()  ? base.m_aAirEstablishment[kFighterEstablishment]
         : air.IsBomber() ? base.m_aAirEstablishment[kBomberEstablishment]
                          : 0;
}

// Of the same nation and role.
bool HasOtherFor(const CAirList& list, const CAir& type) {
  return std::ranges::any_of(list, [&](const CAirEntry& entry) {
    const CAir& other = *entry.m_pType;
    return &other != &type && other.m_nNationality == type.m_nNationality && other.m_nRole == type.m_nRole;
  });
}

void ScrapObsolete(CKavrelDoc& doc, CBase& base) {
  constexpr int kGrace = 30;  // turns
  CAirList& list = base.m_AirList;
  for (int i = 0; i < list.GetListSize(); ++i) {
    const CAir& air = *list[i].m_pType;
    // A type obsolete in turn 100 goes from turn 130 on, and only while the base holds another
    // type to do its work.
    if (doc.GetSinarioHeader().m_nDate >= air.m_nObsoleteTurn + kGrace && GetEstablishment(base, air) != 0 &&
        MayScrap(doc, air) && HasOtherFor(list, air))
      Scrap(list, i);
  }
  list.RemoveEmptyEntries();
}

void ScrapSurplus(CKavrelDoc& doc, CBase& base) {
  CAirList& list = base.m_AirList;
  for (int i = 0; i < list.GetListSize(); ++i) {
    const CAir& air = *list[i].m_pType;
    // Whatever isn't a fighter is taken for a bomber here; the test of the establishment below
    // keeps other roles out.
    const EEstablishment role = air.IsFighter() ? kFighterEstablishment : kBomberEstablishment;
    // No grace is given here: the obsolete turn itself is enough. Thai aircraft need no MayScrap,
    // which would refuse them as it knows three nations only. The rating isn't renewed within the
    // loop, so each obsolete type of the role loses its share.
    if (GetEstablishment(base, air) != 0 && base.m_aSufficiency[role] == kAircraftToSpare &&
        doc.GetSinarioHeader().m_nDate >= air.m_nObsoleteTurn &&
        (air.m_nNationality == CAir::kThailand || MayScrap(doc, air)))
      Scrap(list, i);
  }
  list.RemoveEmptyEntries();
}

}  // namespace

void ScrapAlliedAircraft(CKavrelDoc& doc) {
  LeaveLostBases(doc);
  Trace<kAirScrapping>("１");
  Trace<kAirMayScrap>(MayScrap(doc, kNationUsa), MayScrap(doc, kNationBritain), MayScrap(doc, kNationSovietUnion));
  for (CBase* p : doc.GetBaseArray())
    if (p->IsAllied()) ScrapObsolete(doc, *p);
  // The first inland factory is the end of the range and not part of it.
  for (int i = kFirstCoastFactory; i < kFirstInlandFactory; ++i)
    if (CBase* const p = doc.GetOffMapBase(i)) ScrapObsolete(doc, *p);
  RateAirSufficiency(doc);
  Trace<kAirScrapping>("２");
  for (CBase* p : doc.GetBaseArray())
    if (p->IsAllied()) ScrapSurplus(doc, *p);
  ScrapForHeavyBombers(doc);
}

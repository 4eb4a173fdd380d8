#include "allies/air_scrapping.h"

#include <algorithm>

#include "allies/air_readiness.h"
#include "allies/heavy_bombers.h"
#include "allies/off_map_places.h"
#include "data/world/base.h"
#include "data/world/national.h"
#include "data/world/sinario_header.h"
#include "doc/kavrel_doc.h"
#include "platform/trace_lines.h"

namespace {

// What appears behind a lost base can't go forward any more.
void LeaveLostBases(CKavrelDoc& doc) {
  for (const CBase* p : doc.GetBaseArray())
    if (p->IsJapanese() && p->m_pLinkedBase &&
        (p->m_nAppearanceKind == kAmericansAppear || p->m_nAppearanceKind == kAmericansAndAustraliansAppear))
      p->m_pLinkedBase->RemoveBombersForArmistice();
}

// Nobody scraps in his first two months of war.
struct CPermits {
  bool bUsa, bBritain, bSovietUnion;

  explicit CPermits(CKavrelDoc& doc) {
    const auto may = [&](int nNation) {
      constexpr int kFirstTurns = 20;
      const CNational* const p = doc.GetNational(nNation);
      return p && p->IsAlliedPower() && p->m_nWarStartTurn + kFirstTurns < doc.GetSinarioHeader().m_nDate;
    };
    bUsa = may(kNationUsa);
    bBritain = may(kNationBritain);
    bSovietUnion = may(kNationSovietUnion);
    Trace<kAirMayScrap>(bUsa, bBritain, bSovietUnion);
  }
  bool Has(const CAir& air) const {
    return (bUsa && air.m_nNationality == CAir::kUsa) || (bBritain && air.m_nNationality == CAir::kBritain) ||
           (bSovietUnion && air.m_nNationality == CAir::kSovietUnion);
  }
};

void Scrap(CAirList& list, int i) {
  const int n = std::min(std::max(10, list.GetEntryTotal(i) / 4), list.GetEntryTotal(i));
  Trace<kAirScrapped>(list[i].m_pType, n);
  list.RemoveAircraft(i, n);
}

// The base's establishment for aircraft of the role: 0 where none are wanted.
int GetEstablishment(const CBase& base, const CAir& air) {
  return air.IsFighter()  ? base.m_aAirEstablishment[kFighterEstablishment]
         : air.IsBomber() ? base.m_aAirEstablishment[kBomberEstablishment]
                          : 0;
}

void ScrapObsolete(CKavrelDoc& doc, const CPermits& permits, CBase& base) {
  constexpr int kGrace = 30;  // turns
  CAirList& list = base.m_AirList;
  for (int i = 0; i < list.GetListSize(); ++i) {
    const CAir& air = *list[i].m_pType;
    if (doc.GetSinarioHeader().m_nDate >= air.m_nObsoleteTurn + kGrace && GetEstablishment(base, air) != 0 &&
        permits.Has(air) && list.HasSameNationRole(air))
      Scrap(list, i);
  }
  list.RemoveEmptyEntries();
}

void ScrapSurplus(CKavrelDoc& doc, const CPermits& permits, CBase& base) {
  CAirList& list = base.m_AirList;
  for (int i = 0; i < list.GetListSize(); ++i) {
    const CAir& air = *list[i].m_pType;
    const EEstablishment role = air.IsFighter() ? kFighterEstablishment : kBomberEstablishment;
    if (GetEstablishment(base, air) != 0 && base.m_aSufficiency[role] == kAircraftToSpare &&
        doc.GetSinarioHeader().m_nDate >= air.m_nObsoleteTurn &&
        (air.m_nNationality == CAir::kThailand || permits.Has(air)))
      Scrap(list, i);
  }
  list.RemoveEmptyEntries();
}

}  // namespace

void ScrapAlliedAircraft(CKavrelDoc& doc) {
  LeaveLostBases(doc);
  Trace<kAirScrapping>(1);
  const CPermits permits(doc);
  for (CBase* p : doc.GetBaseArray())
    if (p->IsAllied()) ScrapObsolete(doc, permits, *p);
  for (int i = kFirstCoastFactory; i < kFirstInlandFactory; ++i)
    if (CBase* const p = doc.GetOffMapBase(i)) ScrapObsolete(doc, permits, *p);
  RateAirSufficiency(doc);
  Trace<kAirScrapping>(2);
  for (CBase* p : doc.GetBaseArray())
    if (p->IsAllied()) ScrapSurplus(doc, permits, *p);
  ScrapForHeavyBombers(doc);
}

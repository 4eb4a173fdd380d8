// Bases as the computer player's targets.
#include <algorithm>

#include "data/world/base.h"
#include "doc/kavrel_doc.h"
#include "doc/local_weather.h"
#include "platform/containers.h"
#include "platform/random.h"
#include "platform/trace_lines.h"

// One of the four reasons is enough. An airfield of exactly kRuggedAirfield doesn't count, nor
// does a factory without production power.
bool CBase::HasMilitaryValue() const {
  return m_nAirfieldCapacity > kRuggedAirfield || m_AirList.GetTotalAircraft() > 0 ||
         (m_nFactoryKind != kNoFactory && m_nProductionPower > 0) || m_nEntrenchment > 0;
}

// Both returns describe the base that isn't worth a strike and negate it. nStrength matters only
// for strikes that aren't naval.
bool CBase::IsStrikeCandidate(bool bNaval, int nStrength) const {
  const bool bWeakAirfield = !CanOperateLandAircraft();
  const int nAircraft = m_AirList.GetTotalAircraft();
  const int nUnits = m_LandList.GetTotalExceptRear();
  // A weak airfield with 9 units and 20 aircraft is refused; with 30 aircraft it passes.
  if (bNaval) return !(bWeakAirfield && (nUnits < 10 || m_nEntrenchment < 10) && (nAircraft < 30 || nAircraft > 99));
  const bool bNoFactory = m_nFactoryKind == kNoFactory || m_nProductionPower < 50;
  // 100 units alone make a target only if nStrength is at least 100.
  return !((bWeakAirfield || nAircraft < 10) && (nUnits < 10 || GetEntrenchmentRate() < 5) && nAircraft < 50 &&
           bNoFactory && (nUnits < 100 || nStrength < 100));
}

CBase* CBase::ChooseStrikeTarget(bool bNaval, int nStrength) const {
  CKavrelDoc& doc = ActiveDoc();
  CBaseArray candidates;
  for (const auto* pBases : {&m_aFirstClassBases, &m_aSecondClassBases})
    for (CBase* p : *pBases)
      if (p->IsJapanese() && IsClearOrCloudyAt(doc, *p) && p->IsStrikeCandidate(bNaval, nStrength)) candidates.Add(p);
  Trace<kStrikeCandidates>(candidates);
  if (candidates.IsEmpty()) return nullptr;
  // At equal distance first class bases stay ahead of second class ones, as they were added first.
  candidates.StableSort([&](const CBase& a, const CBase& b) {
    return PointDistance(a.m_ptPos, m_ptPos) < PointDistance(b.m_ptPos, m_ptPos);
  });
  int nChoice = 0;  // the nearest, as a rule
  if (candidates.GetSize() == 2) nChoice = Random(100) < 75 ? 0 : 1;
  if (candidates.GetSize() > 2) {
    // A draw of 60 takes the second nearest, 80 the third; bases further away are never chosen.
    const int nDraw = Random(100);
    nChoice = nDraw < 50 ? 0 : nDraw < 75 ? 1 : 2;
  }
  Trace<kStrikeTarget>(candidates[nChoice]);
  return candidates[nChoice];
}

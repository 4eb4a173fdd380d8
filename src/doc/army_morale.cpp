/*
 * Works out how well armies fight from tables by period, and keeps the result in the base.
 * GetArmyMorale reads that kept value, so ResetArmyMorale has to run when the turn or the owner
 * changes; for other units the tables are asked on each call.
 */
#include "doc/army_morale.h"

#include <algorithm>

#include "data/world/base.h"
#include "data/world/days.h"
#include "data/world/sinario_header.h"
#include "doc/kavrel_doc.h"

namespace {

constexpr int kUsual = 4;

int GetMorale(int nSide, int nRegion, int nTurn) {
  constexpr int kPeriodEnds[] = {TurnOf(1942, 1, 1), TurnOf(1942, 7, 1), TurnOf(1943, 1, 1), TurnOf(1944, 1, 1),
                                 TurnOf(1944, 7, 1)};
  constexpr int kJapanese[] = {5, 5, 4, 3, 4, 3};
  constexpr int kSoviet[] = {3, 4, 4, 5, 4, 5};
  // Counts the period ends up to and including nTurn, so the turn of 1 January 1942 is already in
  // period 1. Five ends make six periods, hence six values in both tables.
  const auto nPeriod = std::upper_bound(std::begin(kPeriodEnds), std::end(kPeriodEnds), nTurn) - kPeriodEnds;
  if (nSide == kSideJapan) return kJapanese[nPeriod];
  if (nSide != kSideAllies) return kUsual;
  return nRegion == kRegionSoviet ? kSoviet[nPeriod] : nRegion == kRegionChina ? 3 : kUsual;
}

}  // namespace

int GetArmyMoraleForDate(const CBase& base, int nTurn) { return GetMorale(base.m_nSide, base.m_nRegion, nTurn); }

int GetArmyMorale(const CBasePoint& unit, int nTurn) {
  // The region has no effect here, and landing units that are not Japanese get the usual 4.
  return unit.IsBase() ? unit.AsBase()->m_nArmyMorale
                       : GetMorale(unit.IsJapanese() ? kSideJapan : kSideNeutral, kRegionJapan, nTurn);
}

void ResetArmyMorale(CKavrelDoc& doc) {
  for (CBase* p : doc.GetBaseArray()) ResetArmyMorale(doc, *p);
}

void ResetArmyMorale(CKavrelDoc& doc, CBase& base) {
  const CSinarioHeader& header = doc.GetSinarioHeader();
  base.m_nArmyMorale = header.IsOn(kSetVariableBaseMorale) ? GetArmyMoraleForDate(base, header.m_nDate) : kUsual;
}

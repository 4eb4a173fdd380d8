// The earth quakes in Japan.
#include <vector>

#include "data/world/base.h"
#include "data/world/days.h"
#include "data/world/sinario_header.h"
#include "doc/kavrel_doc.h"
#include "doc/railways.h"
#include "doc/stage.h"
#include "events/turn_events.h"
#include "platform/random.h"
#include "platform/text.h"
#include "platform/trace_lines.h"

namespace {

// A factory town that the railway joins to Tokyo.
CBase* DrawShakenBase(CKavrelDoc& doc) {
  // Shipyards and towns with less than 100 production are left out. If no base qualifies the
  // result is null, otherwise each has the same chance.
  std::vector<CBase*> bases;
  for (CBase* p : doc.GetBaseArray())
    if (p->IsJapanese() && p->m_nProductionPower >= 100 && p->m_nFactoryKind != kShipyard &&
        IsRailLinkedToTokyo(doc, *p))
      bases.push_back(p);
  return bases.empty() ? nullptr : bases[Random(static_cast<int>(bases.size()))];
}

}  // namespace

// Allows for one large and five small quakes, counted in the scenario header, from 1943 on. The
// cheap tests come first; the draw follows, and then the choice of a place.
void CheckEarthquake(CKavrelDoc& doc, CStage& stage) {
  constexpr int kMostLarge = 1, kMostSmall = 5, kPause = 30, kChance = 10, kChanceLarge = 20;
  if (!EarthquakeEvent) return;
  Trace<kEventStep>("CheckEarthQuake");
  CSinarioHeader& header = doc.GetSinarioHeader();
  const bool bLargeDone = header.m_nLargeQuakes >= kMostLarge, bSmallDone = header.m_nSmallQuakes >= kMostSmall;
  if (header.m_nDate < TurnOf(1943, 1, 1) || (bLargeDone && bSmallDone)) return;
  // A last turn of 0 means no quake so far. After one on turn 500 the next can come on turn 530.
  if (header.m_nLastQuakeTurn != 0 && header.m_nDate < header.m_nLastQuakeTurn + kPause) return;
  if (Random(100) >= kChance) return;
  CBase* const pBase = DrawShakenBase(doc);
  // Leaves before the counters change, so a quake without a place doesn't use up one of those
  // allowed.
  if (!pBase) return;
  // Once one size is used up the other is taken; while both remain, one quake in five is large.
  const bool bLarge = !bLargeDone && (bSmallDone || Random(100) < kChanceLarge);
  ++(bLarge ? header.m_nLargeQuakes : header.m_nSmallQuakes);
  header.m_nLastQuakeTurn = header.m_nDate;
  // With production at 100, a large quake leaves 50 and a small one 88, since 100 / 8 is cut to
  // 12.
  pBase->m_nProductionPower -= pBase->m_nProductionPower / (bLarge ? 2 : 8);
  // A civil level of 80 falls to 20 or to 75. Below 16 a small quake takes nothing off.
  pBase->m_nCivilLevel -= bLarge ? pBase->m_nCivilLevel * 3 / 4 : pBase->m_nCivilLevel / 16;
  stage.Show({.strText = FullWidth(pBase->GetName()) + (bLarge ? "で大規模な地震発生、甚大な被害が生じた模様。"
                                                               : "で地震発生、ただし被害は軽微と見られる。"),
              .at = pBase->m_ptPos});
}

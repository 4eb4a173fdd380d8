/*
 * Checks what the player aims at against what is really there. For ships it counts the enemies of
 * each type and finds a weapon set on a type that is absent; for land it asks whether a base has
 * anything of the chosen sort.
 */
#include "combat/naval/fire_plot.h"

#include <algorithm>

#include "data/forces/land_list.h"
#include "data/forces/ship_total.h"
#include "data/world/base.h"
#include "data/world/sinario_header.h"
#include "doc/kavrel_doc.h"
#include "doc/railways.h"

static bool IsSurfacePlot(EFirePlot kind) { return kind == kPlotSurfaceFire || kind == kPlotCoastGuns; }

int GetPlotTargetTypes(EFirePlot kind) { return IsSurfacePlot(kind) ? int{kSurfaceTargets} : int{kStrikeTargets}; }

std::array<int, kStrikeTargets> CountPlotTargets(const CFirePlot& plot) {
  std::array<int, kStrikeTargets> counts{};
  if (!plot.pEnemies) return counts;
  CShipTotal total;
  const bool bSurface = IsSurfacePlot(plot.kind);
  bSurface ? total.CountGunTargets(*plot.pEnemies) : total.CountStrikeTargets(*plot.pEnemies);
  // The last two choices are no types and have no counter, hence the 2; their counts stay 0.
  std::copy_n(total.m_aCounters.begin(), GetPlotTargetTypes(plot.kind) - 2, counts.begin());
  return counts;
}

bool IsTargetMissing(const CFirePlot& plot, int nTargetType) {
  // The bound comes first, so the last two choices are never missing.
  return nTargetType < GetPlotTargetTypes(plot.kind) - 2 && CountPlotTargets(plot)[nTargetType] == 0;
}

int FindWrongTarget(const CFirePlot& plot) {
  if (plot.kind == kPlotCoastGuns)
    return IsTargetMissing(plot, plot.nTargetType) && plot.pGuns && plot.pGuns->GetListSize()
               ? (*plot.pGuns)[0].m_pType->m_nShipWeapon
               : -1;
  // Depth charges carry kNoTargetType, -1, which must not reach IsTargetMissing as an index.
  if (plot.kind != kPlotSurfaceFire && plot.kind != kPlotTorpedoes) return -1;
  for (const CFireList::CEntry& entry : plot.pFire->m_entries)
    if (entry.nGuns > 0 && IsTargetMissing(plot, entry.nTargetType)) return entry.nWeapon;
  return -1;
}

bool HasShoreTarget(CKavrelDoc& doc, const CBase& base, EShoreTarget target) {
  constexpr int kSmallAirfield = 30;
  switch (target) {
    case kShoreFactories:
      return base.m_nFactoryKind != kNoFactory && base.m_nProductionPower != 0;
    case kShoreTroops:
      return base.m_nEntrenchment != 0 || base.m_LandList.GetListTotal() > 0;
    case kShoreAirfield:
      // A field of capacity 30 counts only with aircraft on it, one of 31 even when empty.
      return base.m_nAirfieldCapacity > kSmallAirfield || base.m_AirList.GetTotalAircraft() > 0;
    case kShoreStocks:
      break;
  }
  const auto holds = [](const CMaterial& stock) { return stock.GetTotalExceptCementAndAmmunition() > 0; };
  // The common stockpile counts for a base linked to Tokyo by rail, even if its own stocks are
  // empty.
  return holds(base.m_StockNotMoved) || holds(base.m_StockMoved) ||
         (IsRailLinkedToTokyo(doc, base) && holds(doc.GetSinarioHeader().m_Stockpile));
}

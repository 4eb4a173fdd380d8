/*
 * Lets the army array collect the units and stocks at a base into that base's own summary.
 */
#include "doc/base_armies.h"

#include "data/forces/army_array.h"
#include "data/world/base.h"
#include "doc/kavrel_doc.h"

void RecalcBaseArmyTotals(CKavrelDoc& doc, CBase& base) {
  CBaseSummary& summary = base.m_Summary;
  doc.GetArmyArray().CollectForcesAt(&base, summary.m_LandList);
  doc.GetArmyArray().CollectMaterialsAt(&base, summary.m_StockNotMoved, summary.m_StockMoved);
}

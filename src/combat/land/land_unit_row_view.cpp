/*
 * Builds the text rows and the menu with which lists show land units, from a weapon type or from
 * an entry with its counts.
 */
#include "combat/land/land_unit_row_view.h"

#include "data/forces/land_list.h"
#include "data/forces/land_texts.h"
#include "info/info_windows.h"
#include "platform/text.h"
#include "ui/notify_list_box.h"

// The cells must keep the order of LandUnitColumns: name, kind, the counts, then the eleven weapon
// values. Passing a different number of counts than the columns were made for would shift every
// value after them.
CListRow LandUnitRow(const CLand& type, std::initializer_list<int> aCounts) {
  CListRow row{{type.m_strName, LandKindNames[type.m_nKind]}};
  const auto add = [&](std::string strText) { row.aCells.emplace_back(std::move(strText)); };
  for (const int n : aCounts) add(FormatCompactNumber(n));
  add(Format("%2d", type.m_nAntiArmourFire));
  add(Format("%2d", type.m_nAntiUnitFire));
  add(Format("%1d", type.m_nGunRange));
  add(Format("%2d", type.m_nStrafingFire));
  add(Format("%2d", type.m_nCloseCombat));
  add(Format("%2d", type.m_nDurability));
  add(Format("%2d", type.m_nCrossCountry));
  add(LandShortFormNames[type.m_nForm]);
  add(FormatTenths(type.m_nLightOilUse));
  add(Format("%2d%%", type.m_nBreakdownRate));
  add(type.m_bAmphibious ? "○" : "×");
  return row;
}

CListRow LandStockRow(const CLandEntry& unit) {
  return {{unit.m_pType->m_strName, LandKindNames[unit.m_pType->m_nKind], FormatCompactNumber(unit.m_nReady),
           FormatCompactNumber(unit.m_nUsed)}};
}

CListRow LandCargoRow(const CLandEntry& unit) {
  const CLand& type = *unit.m_pType;
  return {
      {type.m_strName, LandKindNames[type.m_nKind], std::to_string(unit.m_nReady), std::to_string(type.m_nSeaCost)}};
}

// The quantity of rear units must stay the last item, because the retreat dialog rewrites it
// through menu.back().
CActionMenu LandUnitMenu(const CLandEntry& unit) {
  CActionMenu menu = RecordMenu(*unit.m_pType);
  if (unit.m_pType->IsRear()) menu.push_back({Format("数量  未:%d/済:%d", unit.m_nReady, unit.m_nUsed)});
  return menu;
}

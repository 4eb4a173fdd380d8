/*
 * Shows the docks of a base as a list with one row per slot. The constructor settles which dock
 * record is shown, and OnInitDialog gives the list functions that make rows, gauges and menus from
 * that record when they are called. The numbers and the gauges of the structures both come from
 * GetStructures and so agree.
 */
#include "production/dock_list_dialog.h"

#include "data/forces/ship.h"
#include "data/world/base.h"
#include "info/info_windows.h"
#include "platform/text.h"
#include "production/dock_list_layout.h"
#include "production/dock_orders.h"

namespace {

constexpr int kDocks = kFirstControl;
constexpr CSpot kSpots[] = {{kCancel, kDockListClose}};
// Lives until the program ends, since m_dock is a reference and may refer to it for the whole life
// of a dialog.
const CDock kNeverBuilt;  // of a yard that has not been open yet

// A ship counts before an order; null means that the slot holds neither.
const CClass* GetDockedClass(const CDockSlot& slot) { return slot.m_pShip ? slot.m_pShip->m_pClass : slot.m_pOrder; }

std::string FormatState(const CDock& dock, int nDock) {
  const CDockSlot& slot = dock.m_aSlots[nDock];
  const int nCapacity = dock.GetCapacity(nDock);
  if (slot.m_nSize == kNoDock) return "------(///:///)";
  // The progress is one number for the whole yard, not one per slot. 40 of 120 gives "建設中(
  // 40/120)".
  return slot.m_bUnderConstruction ? Format("建設中(%3d/%3d)", dock.m_nProgress, nCapacity)
                                   : Format("通常  (%3d/%3d)", nCapacity, nCapacity);
}

struct CStructure {
  int n = 0, nFull = 0;
};
// Upper, then lower structure. An order has no ship yet and gives 0 of the class's full value; an
// empty slot gives 0 of 0.
std::array<CStructure, 2> GetStructures(const CDockSlot& slot) {
  const CClass* const pClass = GetDockedClass(slot);
  if (!pClass) return {};
  return {{{slot.m_pShip ? slot.m_pShip->m_nUpper : 0, pClass->m_nUpper},
           {slot.m_pShip ? slot.m_pShip->m_nLower : 0, pClass->GetMaxLowerStructure()}}};
}

CListRow GetDockRow(const CDock& dock, int nDock) {
  const CDockSlot& slot = dock.m_aSlots[nDock];
  const CClass* const pClass = GetDockedClass(slot);
  const std::string strNumber = (nDock < 9 ? FullWidth(nDock + 1) : std::to_string(nDock + 1)) + "号";
  const std::string strNone(13, '-');
  const auto [upper, lower] = GetStructures(slot);
  return {{strNumber, slot.m_nSize == kNoDock ? "----" : DockSizeNames[slot.m_nSize], FormatState(dock, nDock),
           slot.m_pShip ? slot.m_pShip->GetName()
           : pClass     ? pClass->m_strName
                        : strNone,
           pClass ? pClass->m_strName : strNone, pClass ? pClass->GetTypeName() : "----------",
           !slot.m_pShip                        ? "--"
           : slot.m_pShip->m_bUnderConstruction ? "未"
                                                : "済",
           slot.m_nSize == kNoDock ? "----" : DockJobNames[slot.m_nJob], FormatStructure(upper.n, upper.nFull),
           FormatStructure(lower.n, lower.nFull)}};
}

}  // namespace

CDockListDlg::CDockListDlg(CWnd* pParent, const CBase& base)
    : CPictureDialog(pParent, base.GetName() + "のドック", "DOCKLIST1.bmp", kDockListSize, kSpots),
      m_base(base),
      m_dock(base.m_Dock ? *base.m_Dock : kNeverBuilt) {}

bool CDockListDlg::OnInitDialog() {
  m_list.getRow = [this](int i) { return GetDockRow(m_dock, i); };
  m_list.drawOver = [this](CCanvas& canvas, int i, const CRect& row) {
    const auto aStructures = GetStructures(m_dock.m_aSlots[i]);
    for (int n = 0; n < 2; ++n) {
      // n - 2 counts back from the end of the columns: n = 0 is the upper structure, 1 the lower.
      // A gauge ends at its column's right edge, so the upper one runs from 620 to 680, counted
      // from the row's left.
      const int nRight = row.left + std::end(kDockListColumns)[n - 2].right;
      const CRect gauge{nRight - kDockGaugeWidth, row.top + 3, nRight, row.bottom - 3};
      // Without a full value, as in an empty slot, there is nothing to measure against, so the bar
      // is plain grey.
      aStructures[n].nFull ? canvas.Gauge(gauge, aStructures[n].nFull, aStructures[n].n)
                           : canvas.Fill(gauge, CColor(200, 200, 200));
    }
  };
  m_list.getMenu = [this](int i) {
    const CDockSlot& slot = m_dock.m_aSlots[i];
    if (slot.m_pShip) return RecordMenu(*slot.m_pShip);
    return slot.m_pOrder ? RecordMenu(*slot.m_pOrder) : CActionMenu{};
  };
  // The functions above are set before the list is created and filled, so that they are there when
  // it asks for rows.
  m_list.Create(*this, kDocks, kDockList, kDockListColumns, 3);
  m_list.Refill(CDock::kSlots);
  m_list.SetFocus();
  return false;
}

void CDockListDlg::DrawContents(CCanvas& canvas) {
  DrawCells(canvas, kDockListCells,
            {m_base.GetName(), std::to_string(m_base.m_nProductionPower), std::to_string(m_dock.CountFinished())});
}

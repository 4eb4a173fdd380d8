/*
 * Runs the dialog that shows who holds one material. CollectRows fills m_holders for the chosen
 * material and sorts it; rows, totals and the base or ship of a row are all read from there by
 * index. Material and order are kept in settings outside the dialog. Changing either rearranges
 * m_holders, so it is done through KeepSelection, which finds the selected holder again.
 */
#include "info/material_list_dialog.h"

#include <algorithm>

#include "data/world/base.h"
#include "doc/kavrel_doc.h"
#include "frame/commands.h"
#include "frame/frame_tables.h"
#include "info/deployment_list_dialog.h"
#include "info/material_list_layout.h"
#include "orders/logistics/stockpile_dialog.h"
#include "ui/settings.h"

namespace {

// Control numbers run on without a gap: three orders, then the materials from kFirstOrder + 3.
enum { kFirstOrder = kFirstControl, kFirstMaterial = kFirstOrder + kMaterialListOrders };

// Three orders, nine materials and the close button make 13 spots. The loops have to fill all but
// the last, which is written after them.
constexpr auto kSpots = [] {
  std::array<CSpot, kMaterialListOrders + std::size(kMaterialListButtons) + 1> spots{};
  auto it = spots.begin();
  for (int i = 0; i < kMaterialListOrders; ++i) *it++ = {kFirstOrder + i, MaterialListOrder(i)};
  for (int i = 0; i < kMaterialCount; ++i) *it++ = {kFirstMaterial + i, MaterialListButton(i)};
  *it = {kCancel, kMaterialListClose};
  return spots;
}();

// Position of the current material among the buttons. One that is not in the table would give the
// table's size, 9.
int GetButton() {
  return static_cast<int>(std::ranges::find(kMaterialListButtons, CMATERIALLISTDLGM_IMATERIALLIST) -
                          kMaterialListButtons);
}

}  // namespace

CMaterialListDlg::CMaterialListDlg(CWnd* pParent)
    : CPlaceListDlg(pParent, "物資一覧", "RESLIST1.bmp", {}, kSpots, kMaterialListColumns, kMaterialList) {}

int CMaterialListDlg::CollectRows() {
  // ListMaterialHolders appends, so without this the former rows would stay.
  m_holders.RemoveAll();
  ListMaterialHolders(ActiveDoc(), CMATERIALLISTDLGM_IMATERIALLIST, m_holders);
  Sort();
  return m_holders.GetSize();
}

void CMaterialListDlg::Sort() {
  // With kHoldersInOrder neither line applies, and the rows stay as they were collected.
  if (CMATERIALLISTDLGM_ISORTMODE == kMostReadyFirst) m_holders.SortByFirstCount();
  if (CMATERIALLISTDLGM_ISORTMODE == kMostFirst) m_holders.SortByTotal();
}

void CMaterialListDlg::RefreshAll() {
  KeepSelection([this] { CPlaceListDlg::RefreshAll(); });
}

// With its base or ship, wherever that stands then.
void CMaterialListDlg::KeepSelection(const std::function<void()>& arrange) {
  // Holder and row are read before arrange() runs, because afterwards the same index may mean
  // another holder.
  const int nSelected = m_list.GetCurSel();
  const CBase* pBase = GetBase(nSelected);
  const CShip* pShip = GetShip(nSelected);
  arrange();
  // Without a selection the search is skipped: an index of -1 gives neither base nor ship, which
  // would match the national stockpile. If the holder is no longer listed, i ends at -1 and
  // nothing is selected.
  int i = nSelected < 0 ? -1 : m_holders.GetSize() - 1;
  while (i >= 0 && (GetBase(i) != pBase || GetShip(i) != pShip)) --i;
  m_list.SetCurSel(i);
}

CListRow CMaterialListDlg::GetRow(int i) const {
  // Null for ships and for the national stockpile, whose last two cells stay empty.
  const CBase* pBase = GetBase(i);
  return {{DescribeHolder(pBase, GetShip(i), ":"), std::to_string(m_holders.GetFirstCount(i)),
           std::to_string(m_holders.GetSecondCount(i)), std::to_string(m_holders.GetTotal(i)),
           pBase && pBase->m_nResourceKind != kNoResource ? MaterialNames[pBase->m_nResourceKind] : "",
           pBase && pBase->m_nFactoryKind != kNoFactory ? ShortFactoryNames[pBase->m_nFactoryKind] : ""}};
}

CActionMenu CMaterialListDlg::GetPlacelessMenu() {
  return RecordMenu("国家備蓄", [this] { CStockpileDlg(this).DoModal(); });
}

bool CMaterialListDlg::IsSpotSelected(int nSpot) const {
  // Two buttons are marked at a time, one for the order and one for the material.
  return nSpot == kFirstOrder + CMATERIALLISTDLGM_ISORTMODE || nSpot == kFirstMaterial + GetButton();
}

void CMaterialListDlg::OnSpot(int nSpot) {
  // Materials have the higher numbers and are taken first; what is left is read as an order.
  if (nSpot >= kFirstMaterial) return ShowMaterial(nSpot - kFirstMaterial);
  CMATERIALLISTDLGM_ISORTMODE = nSpot - kFirstOrder;
  // Sorting can't bring back the order of collection, so the rows are collected anew.
  if (CMATERIALLISTDLGM_ISORTMODE == kHoldersInOrder) return RefreshAll();
  KeepSelection([this] { Sort(); });  // rows with the same amount keep the order in which they stood
  Invalidate();
  m_list.Invalidate();
}

void CMaterialListDlg::ShowMaterial(int nButton) {
  CMATERIALLISTDLGM_IMATERIALLIST = kMaterialListButtons[nButton];
  RefreshAll();
}

bool CMaterialListDlg::OnKeyDown(const CKeyPress& key) {
  if (key.nKey != kKeyLeft && key.nKey != kKeyRight) return CPlaceListDlg::OnKeyDown(key);
  // Goes round at both ends. With nine materials, left adds 8: from button 0 to (0 + 8) % 9 = 8,
  // and from 8 to 16 % 9 = 7.
  ShowMaterial((GetButton() + (key.nKey == kKeyRight ? 1 : kMaterialCount - 1)) % kMaterialCount);
  return true;
}

void CMaterialListDlg::DrawContents(CCanvas& canvas) {
  // Sums over all rows, the national stockpile included, in the order of kMaterialListTotals.
  DrawCells(canvas, kMaterialListTotals,
            {std::to_string(m_holders.SumFirstCounts()), std::to_string(m_holders.SumSecondCounts()),
             std::to_string(m_holders.SumTotals())});
}

static constexpr CFrameCommand kCommands[] = {
    {kCmdMaterials, [](CMainFrame&) { CMaterialListDlg(nullptr).Run(); }, IsIdle}};
constinit const std::span<const CFrameCommand> MaterialListCommands = kCommands;

/*
 * Lets the player edit the standing orders of the campaign, first as a list and then one by one.
 * The list keeps no copy: its rows are read by index from the campaign's array, so the order of
 * rows is the order in which the movements run. A double click opens the second dialog on the
 * selected order itself. There the base, direction and material are written straight into the
 * order, while the maximum waits in a member until OK. Orders still without a base are dropped
 * when the list closes.
 */
#include "orders/logistics/stockpile_auto_move_dialogs.h"

#include <algorithm>

#include "data/world/base.h"
#include "data/world/material.h"
#include "doc/campaign.h"
#include "doc/kavrel_doc.h"
#include "orders/logistics/stockpile_auto_move_layout.h"
#include "orders/logistics/stockpile_auto_moves.h"
#include "platform/text.h"

namespace {
// Both sets start at the same number, which is possible because each belongs to a dialog of its
// own. The list and the combo boxes take their control numbers from here too.
enum { kNew = kFirstControl, kDelete, kUp, kDown, kOrderList };            // of all orders
enum { kMaximum = kFirstControl, kBaseBox, kDirectionBox, kMaterialBox };  // of one

constexpr CSpot kListSpots[] = {{kNew, kAutoMoveNew},
                                {kDelete, kAutoMoveDelete},
                                {kUp, kAutoMoveUp},
                                {kDown, kAutoMoveDown},
                                {kCancel, kAutoMoveClose}};
constexpr CSpot kEntrySpots[] = {
    {kCancel, kAutoMoveEntryClose}, {kOk, kAutoMoveEntryOk}, {kMaximum, {.place = kAutoMoveMaximum}}};

constexpr const char* kNoBase = "未設定";
// Indexed by m_bExtract: 0 supplies the base, 1 takes from it. The rows of the direction box have
// the same order.
constexpr const char* kDirections[] = {"←配備", "抽出→"};

CCenterAutoMoveArray& Entries() { return ActiveDoc().Campaign().m_aCenterAutoMoves; }

CListRow RowOf(const CCenterAutoMove& entry) {
  const int nMaximum = entry.m_nMaximum;
  return {{entry.m_pBase ? entry.m_pBase->GetName() : kNoBase, kDirections[entry.m_bExtract],
           MaterialNames[entry.m_nMaterial],
           nMaximum == CCenterAutoMove::kNoLimit ? std::string("最大") : std::to_string(nMaximum)}};
}
}  // namespace

// ---- the list

CStockpileAutoMoveListDlg::CStockpileAutoMoveListDlg(CWnd* pParent)
    : CPictureDialog(pParent, "国家備蓄自動移動一覧", "automove1.bmp", kAutoMoveListSize, kListSpots) {}

bool CStockpileAutoMoveListDlg::OnInitDialog() {
  m_list.getRow = [](int i) { return RowOf(*Entries()[i]); };
  m_list.Create(*this, kOrderList, kAutoMoveList, kAutoMoveColumns);
  m_list.Refill(Entries().GetSize());
  return true;
}

// Without a selection i is negative, which shuts delete, up and down. With three orders, down is
// open for rows 0 and 1 only. OnSpot uses the index without testing it again, so these conditions
// must cover whatever it does with i.
bool CStockpileAutoMoveListDlg::IsSpotEnabled(int nSpot) const {
  const int i = m_list.GetCurSel();
  const int nLast = Entries().GetSize() - 1;
  switch (nSpot) {
    case kNew:
      return !CheckNewAutoMove(ActiveDoc());
    case kDelete:
      return i >= 0;
    case kUp:
      return i > 0;
    case kDown:
      return i >= 0 && i < nLast;
    default:
      return true;
  }
}

void CStockpileAutoMoveListDlg::OnSpot(int nSpot) {
  const int i = m_list.GetCurSel();
  if (nSpot == kNew) AddAutoMove(ActiveDoc());
  if (nSpot == kDelete) Entries().RemoveAt(i);
  if (nSpot == kUp || nSpot == kDown) {
    const int nOther = nSpot == kUp ? i - 1 : i + 1;
    Entries().Swap(i, nOther);
    // The selection goes along to the order's new place, not to the one that took its old row.
    m_list.SetCurSel(nOther);
  }
  m_list.Refill(Entries().GetSize());
  Invalidate();
}

void CStockpileAutoMoveListDlg::OnNotice(int, ENotice notice) {
  if (notice == ENotice::kDoubleClicked) {
    const CDimmed dimmed(*this);
    CStockpileAutoMoveDlg(this, *Entries()[m_list.GetCurSel()]).DoModal();
  }
  // Needed for every notice: a new selection changes which buttons are enabled.
  Invalidate();
}

void CStockpileAutoMoveListDlg::OnCancel() {
  // An order may lack its base while the list is open, but none is left in the campaign in that
  // state.
  DropUnsetAutoMoves(ActiveDoc());
  EndDialog(kCancel);
}

// ---- one entry

CStockpileAutoMoveDlg::CStockpileAutoMoveDlg(CWnd* pParent, CCenterAutoMove& entry)
    : CPictureDialog(pParent, "国家備蓄自動移動", "automove2.bmp", kAutoMoveEntrySize, kEntrySpots),
      m_entry(entry),
      m_nMaximum(entry.m_nMaximum) {}

bool CStockpileAutoMoveDlg::OnInitDialog() {
  m_base.Create(*this, kBaseBox, kAutoMoveBase);
  m_direction.Create(*this, kDirectionBox, kAutoMoveDirection);
  m_material.Create(*this, kMaterialBox, kAutoMoveMaterial);

  // m_aBases and the rows of the box run in parallel, so a row number serves directly as an index.
  // Both must be extended together, with the null entry last.
  m_aBases = GetAutoMoveBases(ActiveDoc());
  for (const CBase* pBase : m_aBases) m_base.AddString(pBase->GetName());
  m_aBases.push_back(nullptr);
  m_base.AddString(kNoBase);
  const auto it = std::find(m_aBases.begin(), m_aBases.end(), m_entry.m_pBase.Get());
  // If the order's base is not among the choices, find returns the end, and the min turns that
  // into the last row. With four bases there are five rows, and 5 becomes 4, the unset one. This
  // only sets the display; the order isn't touched.
  m_base.SetCurSel(static_cast<int>(std::min(it, m_aBases.end() - 1) - m_aBases.begin()));
  for (const char* pszDirection : kDirections) m_direction.AddString(pszDirection);
  m_direction.SetCurSel(m_entry.m_bExtract);
  for (const char* pszMaterial : MaterialNames) m_material.AddString(pszMaterial);
  m_material.SetCurSel(m_entry.m_nMaterial);
  return true;
}

void CStockpileAutoMoveDlg::DrawContents(CCanvas& canvas) {
  const bool bNoLimit = m_nMaximum == CCenterAutoMove::kNoLimit;
  // Five spaces and two full-width characters fill the same nine places as the number.
  canvas.Text(kAutoMoveMaximum, bNoLimit ? "     最大" : Format("%9d", m_nMaximum));
}

bool CStockpileAutoMoveDlg::IsSpotEnabled(int nSpot) const {
  // Looks at the selected row, not at the order: an order whose base can no longer be chosen shows
  // as unset and can't be confirmed until another base is picked.
  return nSpot != kOk || (m_aBases[m_base.GetCurSel()] && m_nMaximum != 0);
}

void CStockpileAutoMoveDlg::OnSpot(int) {
  // The spot's number isn't needed, as the maximum is the only spot besides closing and
  // confirming. The amount goes to the dialog's copy, and the redraw also updates the OK button,
  // which depends on it.
  m_calculator.Open(*this, kAutoMoveMaximum, [this](int nAmount) {
    m_nMaximum = nAmount;
    Invalidate();
  });
}

// Choices hold at once, also when the dialog is then closed without confirming; only the maximum waits. A base that has
// lost its railway can't be chosen, but stays until another one is.
void CStockpileAutoMoveDlg::OnNotice(int nId, ENotice notice) {
  if (notice != ENotice::kSelected) return;
  if (nId == kBaseBox) m_entry.m_pBase = m_aBases[m_base.GetCurSel()];
  if (nId == kDirectionBox) m_entry.m_bExtract = m_direction.GetCurSel() == 1;
  if (nId == kMaterialBox) m_entry.m_nMaterial = m_material.GetCurSel();
  Invalidate();
}

void CStockpileAutoMoveDlg::OnOK() {
  // The only place where the maximum reaches the order; closing in another way leaves the old one.
  m_entry.m_nMaximum = m_nMaximum;
  EndDialog(kOk);
}

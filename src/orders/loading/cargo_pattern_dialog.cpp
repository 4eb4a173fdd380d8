/*
 * Shows the loading patterns kept in the document, with the materials and land units of the
 * current one. Given a new pattern, it only asks for the name and leaves storing to the caller;
 * otherwise the player picks or deletes a stored one. Selections and deletions go through
 * ShowPattern, which settles m_pPattern, and the drawing and the buttons follow that pointer.
 */
#include "orders/loading/cargo_pattern_dialog.h"

#include "combat/land/land_unit_row_view.h"
#include "doc/kavrel_doc.h"
#include "doc/name_dialogs.h"
#include "info/info_windows.h"
#include "orders/loading/cargo_pattern_layout.h"
#include "platform/text.h"

namespace {
enum { kDelete = kFirstControl, kClose, kConfirm, kPatterns, kUnits };

constexpr CSpot kNewSpots[] = {{kClose, kCargoPatternCancel}, {kConfirm, kCargoPatternOk}};
constexpr CSpot kChoiceSpots[] = {
    {kDelete, kCargoPatternDelete}, {kClose, kCargoPatternCancel}, {kConfirm, kCargoPatternOk}};

using CSpots = std::span<const CSpot>;
}  // namespace

CCarryPatternDlg::CCarryPatternDlg(CWnd* pParent, CCarryPattern* pNew)
    : CPictureDialog(pParent, "積荷ﾊﾟﾀｰﾝ", pNew ? "SUPPLY2G.BMP" : "SUPPLY2H.BMP", kCargoPatternSize,
                     pNew ? CSpots(kNewSpots) : CSpots(kChoiceSpots)),
      m_pNew(pNew),
      m_pPattern(pNew) {}

bool CCarryPatternDlg::OnInitDialog() {
  const CCarryPatternArray& patterns = ActiveDoc().GetCarryPatternArray();
  m_patterns.getRow = [this, &patterns](int i) {
    // The new pattern isn't in the document, so its row is the one past the end: with 3 stored,
    // rows 0 to 2 come from the array and row 3 from m_pNew.
    const bool bNew = i == patterns.GetSize();
    CListRow row{{FullWidth(i + 1), bNew ? m_pNew->m_strName : patterns[i]->m_strName}};
    if (bNew) row.text = kBlack, row.ground = kCyan;
    return row;
  };
  m_patterns.Create(*this, kPatterns, kCargoPatternNames, kCargoPatternColumns);
  m_patterns.m_bShowsSelection = !m_pNew;
  m_patterns.Refill(patterns.GetSize() + (m_pNew ? 1 : 0));
  // With -1 nothing is selected, so deleting and confirming stay disabled until the player picks a
  // pattern.
  m_patterns.SetCurSel(m_pNew ? patterns.GetSize() : -1);

  m_units.getRow = [this](int i) { return LandCargoRow(m_lands[i]); };
  m_units.getMenu = [this](int i) { return RecordMenu(*m_lands[i].m_pType); };
  m_units.Create(*this, kUnits, kCargoPatternUnits, kCargoLoadLayout.shipColumns);
  ShowPattern();
  return true;
}

void CCarryPatternDlg::OnFirstIdle() {
  if (m_pNew) PutCursorOn(kConfirm);
}

void CCarryPatternDlg::ShowPattern() {
  const int i = m_patterns.GetCurSel();
  // A new pattern stays the current one whatever row is clicked, as the constructor set it.
  if (!m_pNew) m_pPattern = i < 0 ? nullptr : ActiveDoc().GetCarryPattern(i);
  m_lands.RemoveAll();
  if (m_pPattern) m_pPattern->m_List.FillLandUnits(m_lands);
  m_units.Refill(m_lands.GetListSize());
  m_units.Invalidate();
  Invalidate();
}

void CCarryPatternDlg::OnNotice(int nId, ENotice notice) {
  if (nId != kPatterns) return;
  ShowPattern();
  if (notice == ENotice::kDoubleClicked && !m_pNew && m_pPattern) Confirm();
}

void CCarryPatternDlg::DrawContents(CCanvas& canvas) {
  CMaterial materials;
  if (m_pPattern) m_pPattern->m_List.FillMaterial(materials);
  for (int i = 0; i < kMaterialCount; ++i)
    canvas.Text(CargoPatternMaterial(i), m_pPattern ? std::to_string(materials.GetAmount(i)) : "-------", FontGothic14,
                kWhite, kRight);
  DrawCells(canvas, kCargoPatternLoad, {m_pPattern ? Format("%5dt", m_pPattern->m_List.GetSeaLoad()) : "-----t"});
}

// Closing is possible at any time. The other buttons need a pattern, which is always there when a
// new one is being named.
bool CCarryPatternDlg::IsSpotEnabled(int nSpot) const { return nSpot == kClose || m_pPattern; }

void CCarryPatternDlg::OnSpot(int nSpot) {
  switch (nSpot) {
    case kDelete:
      return DeletePattern();
    case kClose:
      return OnClose();
    case kConfirm:
      return Confirm();
  }
}

void CCarryPatternDlg::DeletePattern() {
  CKavrelDoc& doc = ActiveDoc();
  doc.RemoveCarryPattern(m_patterns.GetCurSel());
  m_patterns.Refill(doc.GetCarryPatternCount());
  // Needed right after the removal: until the pattern is looked up again, m_pPattern still points
  // at the one removed.
  ShowPattern();
}

void CCarryPatternDlg::Confirm() {
  if (m_pNew) {
    const CDimmed dimmed(*this);
    CNameEditDlg dialog(this, kPatternNameInput, m_pNew->m_strName);
    // Backing out of the name input returns to this dialog with the old name; only OK there ends
    // both.
    if (dialog.DoModal() != kOk) return;
    m_pNew->m_strName = dialog.m_strName;
  }
  EndDialog(kOk);
}

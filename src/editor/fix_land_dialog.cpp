#include "editor/fix_land_dialog.h"

#include "data/forces/fix_land.h"
#include "data/forces/land_block.h"
#include "data/world/days.h"
#include "doc/kavrel_doc.h"
#include "editor/turn_input_dialog.h"
#include "ui/record_editor.h"

namespace {
constexpr int kTurns = 1462;   // a button for each stage
constexpr int kCounts = 1468;  // a row of fields for each role, material and weapon line
constexpr int kBlocks = 1588;
constexpr const char* kRoleNames[] = {"歩兵", "騎兵", "降下歩兵", "整備兵", "工兵", "トラック", "軍馬", "ブルドーザー"};
constexpr int kFirstMaterial = kLandRoleCount;
constexpr int kFirstBlock = kFirstMaterial + 4;
constexpr int kRows = kFirstBlock + CFixLand::kBlocks;

// In dialog units: the labels, then a column for each stage, wide enough for its date.
constexpr CRect Place(int nRow, int nColumn) {
  constexpr int kLabel = 92, kWidth = 94, kHeight = 13;
  const int nTop = 6 + kHeight * nRow;
  return nColumn < 0 ? CRect{6, nTop, 6 + kLabel, nTop + kHeight - 2}
                     : CRect::At(10 + kLabel + kWidth * nColumn, nTop, kWidth - 2, kHeight - 2);
}

int GetValue(const CFixLand& table, int nRow, int nStage) {
  if (nRow < kFirstMaterial) return table.m_aStages[nStage].m_aRoles[nRow];
  if (nRow < kFirstBlock)
    return table.m_aStages[nStage].m_Materials.GetAmount(ArmySupplies[nRow - kFirstMaterial].first);
  return table.m_aBlocks[nRow - kFirstBlock].m_aCounts[nStage];
}

void SetValue(CFixLand& table, int nRow, int nStage, int n) {
  if (nRow < kFirstMaterial)
    table.m_aStages[nStage].m_aRoles[nRow] = n;
  else if (nRow < kFirstBlock)
    table.m_aStages[nStage].m_Materials.SetAmount(ArmySupplies[nRow - kFirstMaterial].first, n);
  else
    table.m_aBlocks[nRow - kFirstBlock].m_aCounts[nStage] = n;
}
}  // namespace

CFixLandEntryEditDlg::CFixLandEntryEditDlg(CWnd* pParent, CFixLand& table, bool bReadOnly)
    : CDialog(pParent, "陸戦兵器定数表エディット"), m_table(table), m_bReadOnly(bReadOnly) {}

bool CFixLandEntryEditDlg::OnInitDialog() {
  std::vector<CFormItem> aItems{{.kind = EFormItem::kLabel, .pszText = "ターン", .units = Place(0, -1)}};
  for (int nStage = 0; nStage < CFixLand::kStages; ++nStage)
    aItems.push_back({.kind = EFormItem::kButton, .nId = kTurns + nStage, .units = Place(0, nStage)});
  for (int nRow = 0; nRow < kRows; ++nRow) {
    const CRect label = Place(nRow + 1, -1);
    if (nRow >= kFirstBlock)
      aItems.push_back({.kind = EFormItem::kCombo, .nId = kBlocks + nRow - kFirstBlock, .units = label});
    else
      aItems.push_back(
          {.kind = EFormItem::kLabel,
           .pszText = nRow < kFirstMaterial ? kRoleNames[nRow] : ArmySupplies[nRow - kFirstMaterial].second,
           .units = label});
    for (int nStage = 0; nStage < CFixLand::kStages; ++nStage)
      aItems.push_back({.kind = EFormItem::kDigits,
                        .nId = kCounts + nRow * CFixLand::kStages + nStage,
                        .units = Place(nRow + 1, nStage)});
  }
  aItems.push_back({.kind = EFormItem::kButton, .nId = kOk, .pszText = "閉じる", .units = Place(kRows + 1, 5)});
  SetClientSize(m_form.Create(*this, aItems, FontGothic12));
  for (int i = 0; i < CFixLand::kBlocks; ++i) FillNames(m_form.Combo(kBlocks + i), ActiveDoc().GetLandBlockArray());
  if (m_bReadOnly) {
    for (int i = 0; i < CFixLand::kBlocks; ++i) m_form.Enable(kBlocks + i, false);
    for (int i = 0; i < CFixLand::kStages; ++i) m_form.Enable(kTurns + i, false);
    for (int i = 0; i < kRows * CFixLand::kStages; ++i) m_form.Edit(kCounts + i).SetReadOnly(true);
  }
  UpdateData(false);
  return true;
}

void CFixLandEntryEditDlg::DoDataExchange(CDataExchange& dx) {
  for (int nStage = 0; nStage < CFixLand::kStages; ++nStage) {
    const int nTurn = m_table.m_aStages[nStage].m_nLastTurn;
    m_form.Button(kTurns + nStage).SetCaption(nTurn < 0 ? "" : CDays(nTurn).FormatPadded() + "迄");
    for (int nRow = 0; nRow < kRows; ++nRow) {
      int n = GetValue(m_table, nRow, nStage);
      dx.Number(kCounts + nRow * CFixLand::kStages + nStage, n);
      if (dx.IsSaving()) SetValue(m_table, nRow, nStage, n);
    }
  }
  for (int i = 0; i < CFixLand::kBlocks; ++i)
    ExchangeLink(dx, kBlocks + i, m_table.m_aBlocks[i].m_pBlock, ActiveDoc().GetLandBlockArray());
}

void CFixLandEntryEditDlg::OnNotice(int nId, ENotice notice) {
  if (m_bReadOnly || (notice != ENotice::kChanged && notice != ENotice::kSelected)) return;
  CDataExchange dx(*this, true, nId);
  DoDataExchange(dx);
}

bool CFixLandEntryEditDlg::OnCommand(int nCommand) {
  const int nStage = nCommand - kTurns;
  if (m_bReadOnly || nStage < 0 || nStage >= CFixLand::kStages) return false;
  CTurnInputDlg dialog(this, m_table.m_aStages[nStage].m_nLastTurn);
  if (dialog.DoModal() != kOk) return true;
  m_table.m_aStages[nStage].m_nLastTurn = dialog.m_nTurn;
  UpdateData(false);
  return true;
}

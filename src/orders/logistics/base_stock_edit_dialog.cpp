/*
 * Edits the amounts that are to stay at a base. The fields work on a copy, m_keep, which reaches
 * the base only in OnOK, so leaving the dialog otherwise changes nothing there. The two stock
 * columns and the facts are only drawn, for comparison.
 */
#include "orders/logistics/base_stock_edit_dialog.h"

#include "data/world/base.h"
#include "doc/kavrel_doc.h"
#include "orders/logistics/base_facts_view.h"
#include "orders/logistics/base_stock_edit_layout.h"
#include "orders/logistics/material_move.h"

namespace {
constexpr int kFirstField = kFirstControl;
constexpr CSpot kSpots[] = {{kCancel, kBaseStockEditCancel}, {kOk, kBaseStockEditOk}};
}  // namespace

CBaseStockEditDlg::CBaseStockEditDlg(CWnd* pParent, CBase& base)
    : CPictureDialog(pParent, "残留量設定", "keepedit1.bmp", kBaseStockEditSize, kSpots),
      m_base(base),
      m_keep(base.m_KeepMaterial) {}

bool CBaseStockEditDlg::OnInitDialog() {
  for (int i = 0; i < kMaterialCount; ++i) {
    // Control numbers count up from kFirstField, one per material; the callback keeps its own i.
    m_aFields[i].Create(*this, kFirstField + i, BaseStockEditCell(kStockKept, i),
                        [this, i](int n) { SetAmount(i, n); });
    m_aFields[i].ShowAmount(m_keep.GetAmount(i));
  }
  return true;
}

void CBaseStockEditDlg::SetAmount(int i, int n) {
  CMaterialMove::Set(m_keep, i, n);
  // Set may have clamped the number, so the field is given the amount that was really stored.
  m_aFields[i].ShowAmount(m_keep.GetAmount(i));
}

void CBaseStockEditDlg::OnOK() {
  m_base.m_KeepMaterial = m_keep;
  EndDialog(kOk);
}

void CBaseStockEditDlg::DrawContents(CCanvas& canvas) {
  canvas.Text(kBaseStockEditName, m_base.GetName());
  for (const auto& [nColumn, pStock] :
       {std::pair(kStockReady, &m_base.m_StockNotMoved), std::pair(kStockUsed, &m_base.m_StockMoved)})
    for (int i = 0; i < kMaterialCount; ++i)
      canvas.Text(BaseStockEditCell(nColumn, i), std::to_string(pStock->GetAmount(i)), FontGothic14, kWhite, kRight);
  DrawCells(canvas, kBaseStockEditFacts, GetBaseFacts(ActiveDoc(), m_base));
}

/*
 * Ties two lists to one transfer. The giving side's list is the one in which the player chooses,
 * and its callbacks read and write the transfer's rows directly, so no amount is kept here. After
 * a change ShowAmounts repaints both lists and the window.
 */
#include "orders/loading/ship_transfer_dialog.h"

CShipTransferDlg::CShipTransferDlg(CWnd* pParent, const std::string& strCaption, std::string strPicture, CSize client,
                                   std::span<const CSpot> spots, CShipTransfer& transfer, EDirection direction)
    : CPictureDialog(pParent, strCaption, std::move(strPicture), client, spots),
      m_direction(direction),
      m_transfer(transfer),
      m_portList(direction == kLoads ? m_choice : m_others),
      m_shipList(direction == kLoads ? m_others : m_choice) {
  m_others.m_bShowsSelection = false;
}

void CShipTransferDlg::ChooseFrom(int nFirstRow) {
  // The capture saves the old getRow before the assignment, so it must be set by then. With
  // nFirstRow 3, list row 2 is transfer row 5.
  m_choice.getRow = [=, this, getRow = m_choice.getRow](int i) {
    CListRow row = getRow(i);
    row.aCells.emplace_back(std::to_string(m_transfer.GetAmount(nFirstRow + i)));
    return row;
  };
  m_choice.getRefusal = [=, this](int i) { return m_transfer.CheckRow(nFirstRow + i); };
  m_choice.getAmount = [=, this](int i) { return m_transfer.GetAmount(nFirstRow + i); };
  m_choice.setAmount = [=, this](int i, int nAmount) {
    m_transfer.SetAmount(nFirstRow + i, nAmount);
    ShowAmounts();
  };
  ShowAmounts();
  m_choice.SetCurSel(0);
  m_choice.SetFocus();
}

void CShipTransferDlg::ShowAmounts() {
  m_choice.Invalidate();
  m_others.Invalidate();
  Invalidate();
}

void CShipTransferDlg::OnFirstIdle() { FindSpot(kAll) ? PutCursorOn(kAll) : PutCursorOn(GetClientRect()); }

bool CShipTransferDlg::IsSpotEnabled(int nSpot) const {
  return (nSpot != kOk && nSpot != kClear) || m_transfer.HasAmounts();
}

void CShipTransferDlg::OnSpot(int nSpot) {
  if (nSpot == kAll) m_transfer.SetAll();
  if (nSpot == kClear) m_transfer.Clear();
  ShowAmounts();
  // When nothing could be moved kOk is disabled, so the cursor isn't sent there.
  if (nSpot == kAll && m_transfer.HasAmounts()) PutCursorOn(kOk);
}

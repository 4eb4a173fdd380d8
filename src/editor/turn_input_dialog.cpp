/*
 * Lets a turn be entered in two independent ways, as a date or as a serial number, each with its
 * own OK button. Opening fills both halves from m_nTurn. OnCommand reads the half that belongs to
 * the pressed button, stores the result in m_nTurn and closes the dialog.
 */
#include "editor/turn_input_dialog.h"

#include "data/world/days.h"

namespace {
enum { kMonth = kFirstControl, kTurnOfMonth, kSerial, kYear, kNoTurn, kDateOk, kSerialOk };
}

bool CTurnInputDlg::OnInitDialog() {
  SetClientSize(m_form.Create(*this, {{EFormItem::kDigits, kYear, "年", 5},
                                      {EFormItem::kDigits, kMonth, "月", 3, kBeside},
                                      {EFormItem::kDigits, kTurnOfMonth, "日", 3, kBeside},
                                      {EFormItem::kButton, kDateOk, "ＯＫ", 0, kBeside},
                                      {EFormItem::kDigits, kSerial, "ターン", 8},
                                      {EFormItem::kButton, kSerialOk, "ＯＫ", 0, kBeside},
                                      {EFormItem::kButton, kNoTurn, "－１ターン"},
                                      {EFormItem::kButton, kCancel, "ｷｬﾝｾﾙ"}}));
  m_form.Edit(kYear).SetLimit(4);
  m_form.Edit(kMonth).SetLimit(2);
  m_form.Edit(kTurnOfMonth).SetLimit(2);
  CDays date(m_nTurn);
  // There is no DoDataExchange here, so the exchange is made by hand; false means towards the
  // fields.
  CDataExchange dx(*this, false);
  dx.Number(kYear, date.m_nYear);
  dx.Number(kMonth, date.m_nMonth);
  dx.Number(kTurnOfMonth, date.m_nTurn);
  dx.Number(kSerial, m_nTurn);
  return true;
}

// The two halves don't follow each other: the button decides which one counts.
bool CTurnInputDlg::OnCommand(int nCommand) {
  if (nCommand == kDateOk)
    m_nTurn =
        TurnOf(m_form.Edit(kYear).GetNumber(), m_form.Edit(kMonth).GetNumber(), m_form.Edit(kTurnOfMonth).GetNumber());
  else if (nCommand == kSerialOk)
    m_nTurn = m_form.Edit(kSerial).GetNumber();
  else if (nCommand == kNoTurn)
    m_nTurn = -1;
  else
    return false;
  EndDialog(kOk);
  return true;
}

// The form has no button with the plain kOk, so a general OK is turned into one of the two: the
// serial number counts if its field has the focus, otherwise the date.
void CTurnInputDlg::OnOK() { OnCommand(m_form.Edit(kSerial).HasFocus() ? kSerialOk : kDateOk); }

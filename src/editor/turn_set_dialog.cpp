/*
 * Shows one date in two forms and keeps them in step. m_date is the value that counts: a change in
 * a field goes through OnNotice into m_date, and ShowDate then writes it back to the fields that
 * differ. m_nTurn is the caller's copy, read on opening and written in OnOK, so Cancel leaves it
 * unchanged.
 */
#include "editor/turn_set_dialog.h"

#include "data/world/sinario_header.h"
#include "doc/kavrel_doc.h"

namespace {
enum { kMonth = kFirstControl, kTurnOfMonth, kSerial, kYear, kCurrentTurn };
}

bool CTurnSetDlg::OnInitDialog() {
  SetClientSize(m_form.Create(*this, {{EFormItem::kDigits, kYear, "年", 5},
                                      {EFormItem::kDigits, kMonth, "月", 3, kBeside},
                                      {EFormItem::kDigits, kTurnOfMonth, "ターン", 3, kBeside},
                                      {EFormItem::kDigits, kSerial, "ターン", 8},
                                      {EFormItem::kButton, kCurrentTurn, "シナリオ現ターン"},
                                      {EFormItem::kButton, kOk, "OK"},
                                      {EFormItem::kButton, kCancel, "ｷｬﾝｾﾙ"}}));
  m_form.Edit(kYear).SetLimit(4);
  m_form.Edit(kMonth).SetLimit(2);
  m_form.Edit(kTurnOfMonth).SetLimit(2);
  // m_date has to be set first, since ShowDate reads the fields' contents from it.
  m_date.SetSerial(m_nTurn);
  ShowDate();
  return true;
}

// A field that shows the right number already is left alone: the player may be typing in it.
void CTurnSetDlg::ShowDate() {
  const auto show = [this](int nId, int n) {
    if (CEdit& field = m_form.Edit(nId); field.GetText().empty() || field.GetNumber() != n)
      field.ShowText(std::to_string(n));
  };
  show(kYear, m_date.m_nYear);
  show(kMonth, m_date.m_nMonth);
  show(kTurnOfMonth, m_date.m_nTurn);
  show(kSerial, m_date.GetSerial());
}

void CTurnSetDlg::OnNotice(int nId, ENotice notice) {
  if (notice != ENotice::kChanged) return;
  const auto number = [this](int nField) { return m_form.Edit(nField).GetNumber(); };
  const int nYear = number(kYear), nMonth = number(kMonth), nTurn = number(kTurnOfMonth), nSerial = number(kSerial);
  // Half-typed numbers wait for the rest. Turn 0 stands for "never".
  if (nId == kSerial ? nSerial < 0 || m_form.Edit(kSerial).GetText().empty() : nYear < 1930 || nMonth < 1 || nTurn < 1)
    return;
  // The field that was changed decides which half is read. A year typed as 194 fails the test
  // above and changes nothing; with 1942, month 12 and turn 1 the serial number follows.
  m_date.SetSerial(nId == kSerial ? nSerial : TurnOf(nYear, nMonth, nTurn));
  ShowDate();
}

bool CTurnSetDlg::OnCommand(int nCommand) {
  if (nCommand != kCurrentTurn) return false;
  // Takes the scenario's date and closes at once, without waiting for OK.
  m_date.SetSerial(ActiveDoc().GetSinarioHeader().m_nDate);
  OnOK();
  return true;
}

// Takes the last complete date from m_date, not the texts, so a half-typed field has no effect on
// the result.
void CTurnSetDlg::OnOK() {
  m_nTurn = m_date.GetSerial();
  EndDialog(kOk);
}

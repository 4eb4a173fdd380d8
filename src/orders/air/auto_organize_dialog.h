// How aircraft are to be put together by themselves: which of them, with what load, and how far they must reach. That
// can be measured on the map: the dialog then ends with kMeasureRange, and opens again with the distance.
#pragma once

#include "orders/air/auto_organize.h"
#include "platform/controls/form.h"
#include "platform/dialog.h"
#include "ui/amount_field.h"

class CBasePoint;

inline constexpr int kMeasureRange = kFirstControl;  // its result, beside kOk and kCancel

class CAutoOrganizeSettingsDlg : public CDialog {
 public:
  CAutoOrganizeSettingsDlg(CWnd* pParent, int nMission, const CBasePoint& start);

  CAutoOrganizeSettings m_settings;  // at first what the mission suggests

  bool OnInitDialog() override;
  void DoDataExchange(CDataExchange& exchange) override;
  void OnFirstIdle() override;
  bool OnCommand(int nCommand) override;

 private:
  void SetRange(int nRange);

  const int m_nMission;
  const bool m_bFromBase;
  CForm m_form;
  CAmountField m_range;
};

/*
 * Lets the player choose how aircraft are formed automatically. A table lays out the form, the
 * constructor presets the settings from mission and start, and OnInitDialog greys out the groups
 * that the mission can't use. The radio buttons reach m_settings through DoDataExchange, whereas
 * the range is written at once by SetRange.
 */
#include "orders/air/auto_organize_dialog.h"

#include "orders/air/air_plan.h"
#include "platform/desktop.h"

namespace {
// The first three begin groups of radio buttons.
enum { kSource = kMeasureRange + 1, kAircraft = kSource + 3, kLoad = kAircraft + 3, kRange = kLoad + 4 };

// Within a group the ids run on from its first radio in the order of the rows, so a new choice
// needs its place in the enum as well.
const std::vector<CFormItem> kItems{
    {EFormItem::kGroup, 0, "発進元"},
    {EFormItem::kFirstRadio, kSource, "空母"},
    {EFormItem::kRadio, kSource + 1, "空母以外", 0, kBeside},
    {EFormItem::kRadio, kSource + 2, "全艦", 0, kBeside},
    {EFormItem::kEndGroup},
    {EFormItem::kGroup, 0, "発進航空機"},
    {EFormItem::kFirstRadio, kAircraft, "戦闘機"},
    {EFormItem::kRadio, kAircraft + 1, "爆撃機", 0, kBeside},
    {EFormItem::kRadio, kAircraft + 2, "全て", 0, kBeside},
    {EFormItem::kEndGroup},
    {EFormItem::kGroup, 0, "装備優先"},
    {EFormItem::kFirstRadio, kLoad, "雷装優先"},
    {EFormItem::kRadio, kLoad + 1, "軽爆装", 0, kBeside},
    {EFormItem::kRadio, kLoad + 2, "重爆装", 0, kBeside},
    {EFormItem::kRadio, kLoad + 3, "誘導弾優先", 0, kBeside},
    {EFormItem::kEndGroup},
    {EFormItem::kGroup, 0, "最低航続"},
    {EFormItem::kDigits, kRange, "", 6},
    {EFormItem::kLabel, 0, "Km", 4, kBeside},
    {EFormItem::kButton, kMeasureRange, "参照", 0, kBeside},
    {EFormItem::kEndGroup},
    {EFormItem::kButton, kOk, "OK"},
    {EFormItem::kButton, kCancel, "ｷｬﾝｾﾙ", 0, kBeside},
};
}  // namespace

CAutoOrganizeSettingsDlg::CAutoOrganizeSettingsDlg(CWnd* pParent, int nMission, const CBasePoint& start)
    : CDialog(pParent, "自動編成設定"), m_nMission(nMission), m_bFromBase(start.IsBase()) {
  // A bombing mission that doesn't start from a base begins with carriers and torpedoes; the other
  // cases keep the defaults of CAutoOrganizeSettings.
  if (!m_bFromBase && IsBombingMission(nMission))
    m_settings = {.nSource = CAutoOrganizeSettings::kCarriers, .nLoad = CAutoOrganizeSettings::kTorpedoes};
}

bool CAutoOrganizeSettingsDlg::OnInitDialog() {
  SetClientSize(m_form.Create(*this, kItems));
  // The form's digit field only reserves the place. Its rectangle must be read before Remove, and
  // the amount field then takes over both the place and the id kRange.
  const CRect field = m_form.Control(kRange).GetWindowRect();
  m_form.Remove(kRange);
  const CPoint at = ScreenToClient(field.TopLeft());
  m_range.Create(*this, kRange, CRect::At(at.x, at.y, field.Width(), field.Height()), [this](int n) { SetRange(n); });
  m_range.ShowAmount(m_settings.nMinRange);

  const auto enable = [this](int nFirst, bool bEnable) {
    for (CButton* pButton : GetRadioGroup(*this, *GetChild(nFirst))) pButton->EnableWindow(bEnable);
  };
  // A counter attack counts as a bombing mission here but gets no minimum range.
  const bool bReaches = m_nMission == kTransfer || m_nMission == kReconFlight ||
                        (IsBombingMission(m_nMission) && m_nMission != kCounterAttack);
  enable(kSource, !m_bFromBase);
  enable(kAircraft, !IsInterceptMission(m_nMission));
  enable(kLoad, IsBombingMission(m_nMission));
  m_range.EnableWindow(bReaches);
  m_form.Enable(kMeasureRange, bReaches);
  UpdateData(false);
  m_form.Control(kOk).SetFocus();
  // The focus has just been put on OK, and false keeps the default focus from replacing it.
  return false;
}

void CAutoOrganizeSettingsDlg::SetRange(int nRange) {
  constexpr int kMost = 10000;
  m_settings.nMinRange = CutAmount(nRange, kMost);
  // Shows the amount after the cut, so that the field and m_settings agree even when more than
  // kMost was entered.
  m_range.ShowAmount(m_settings.nMinRange);
}

void CAutoOrganizeSettingsDlg::DoDataExchange(CDataExchange& exchange) {
  exchange.Radio(kSource, m_settings.nSource);
  exchange.Radio(kAircraft, m_settings.nAircraft);
  exchange.Radio(kLoad, m_settings.nLoad);
}

void CAutoOrganizeSettingsDlg::OnFirstIdle() {
  Desktop().SetCursorPos(RectCenter(m_form.Control(kOk).GetWindowRect()));
}

bool CAutoOrganizeSettingsDlg::OnCommand(int nCommand) {
  if (nCommand != kMeasureRange) return false;
  // The radio buttons are read before the dialog ends, or the choices made so far would be lost
  // while the distance is measured.
  UpdateData(true);
  EndDialog(kMeasureRange);
  return true;
}

/*
 * Lets the player set four flags of a force and choose the name of a force. The settings window
 * works on its own copy of the flags, and the force changes only when ApplyTo is called after the
 * window was closed with OK. Choices can be kept in g_aRemembered, one set for squadrons and one
 * for fleets, from which later windows start. The name window closes with OK either from the list
 * of free names or from the input of an own name, and the caller then reads m_strName.
 */
#include "orders/fleet/fleet_settings_dialogs.h"

#include <optional>

#include "data/forces/force.h"
#include "data/world/base.h"
#include "data/world/weather.h"
#include "doc/kavrel_doc.h"
#include "doc/name_dialogs.h"
#include "frame/player_order.h"
#include "orders/fleet/free_names.h"
#include "platform/text.h"

namespace {

enum { kEnterName = kFirstControl, kNameList };  // of the names
constexpr int kFirstChoice = kFirstControl;      // of the settings
// Two controls for each setting, "on" first: setting 2 has kFirstChoice + 4 for on and + 5 for
// off. Halving the distance from kFirstChoice gives the setting back, which IsSpotEnabled and
// OnSpot rely on.
constexpr int ChoiceSpot(int nSetting, bool bOn) { return kFirstChoice + 2 * nSetting + !bOn; }

#define SETTING_SPOTS(setting)                                    \
  {ChoiceSpot(setting, true), FleetSettingSpot(setting, true)}, { \
    ChoiceSpot(setting, false), FleetSettingSpot(setting, false)  \
  }
constexpr CSpot kSpots[] = {SETTING_SPOTS(kDayBattleSetting), SETTING_SPOTS(kZigzagSetting),
                            SETTING_SPOTS(kSurfacedSetting),  SETTING_SPOTS(kDeparturePatrolSetting),
                            {kCancel, kFleetSettingsCancel},  {kOk, kFleetSettingsOk}};
#undef SETTING_SPOTS

// Indexed by EFleetSetting, so the order must be the same as there.
constexpr bool CForce::*kFlags[kFleetSettingCount] = {&CForce::m_bDayBattle, &CForce::m_bZigzag, &CForce::m_bSurfaced,
                                                      &CForce::m_bPatrolBeforeDeparture};

// Empty until RememberChoices was called for that kind; until then the flags of the force itself
// are offered.
std::optional<std::array<bool, kFleetSettingCount>> g_aRemembered[2];  // of squadrons, of fleets

// In the order of kFleetSettingsCells. At sea there is no base to ask, so dashes are shown. A
// patrol range of 0 means no patrol, whatever the mode.
std::vector<CListCell> GetSiteTexts(const CForce& force) {
  if (!force.IsAtBase()) return {std::string(12, '-'), "----", "----"};
  const auto& base = *force.m_pLink->AsBase();
  const char* pszKind = base.m_nPatrolMode == kNormalPatrol ? "通常" : "対潜";
  return {base.GetName(), WeatherNames[ActiveDoc().GetWeather().GetWeatherAt(base)],
          base.m_nPatrolRange ? Format("%s:%dkm", pszKind, base.m_nPatrolRange) : "なし"};
}

}  // namespace

CFleetSettingsDlg::CFleetSettingsDlg(CWnd* pParent, const CForce& force, bool bStaysInPort)
    : CPictureDialog(pParent, "艦隊設定", "fleetorg4.bmp", kFleetSettingsSize, kSpots),
      m_force(force),
      m_bStaysInPort(bStaysInPort) {
  const auto& remembered = g_aRemembered[force.m_bFleet];
  // A setting that can't be changed keeps the flag of the force, even if another value is
  // remembered.
  for (int i = 0; i < kFleetSettingCount; ++i)
    m_aChoices[i] = remembered && CanChange(i) ? (*remembered)[i] : force.*kFlags[i];
  // After the loop, so that it overrules both the remembered value and the flag.
  if (force.m_bFleet || bStaysInPort) m_aChoices[kSurfacedSetting] = true;
}

// Only zigzag and surfacing can be locked. Once the sea operation is done both are; before that a
// fleet can still change its zigzag but not surfacing, which is left to squadrons that leave port.
bool CFleetSettingsDlg::CanChange(int nSetting) const {
  if (nSetting != kZigzagSetting && nSetting != kSurfacedSetting) return true;
  if (m_force.m_bSeaOperationDone) return false;
  return nSetting == kZigzagSetting || (!m_force.m_bFleet && !m_bStaysInPort);
}

void CFleetSettingsDlg::ApplyTo(CForce& force) const {
  // Writes locked settings too, so a fleet comes out with m_bSurfaced set.
  for (int i = 0; i < kFleetSettingCount; ++i) force.*kFlags[i] = m_aChoices[i];
}

void CFleetSettingsDlg::RememberChoices() const { g_aRemembered[m_force.m_bFleet] = m_aChoices; }

bool CFleetSettingsDlg::IsSpotEnabled(int nSpot) const {
  return nSpot < kFirstChoice || CanChange((nSpot - kFirstChoice) / 2);
}

void CFleetSettingsDlg::OnSpot(int nSpot) {
  const int nSetting = (nSpot - kFirstChoice) / 2;
  // For kFirstChoice + 5 the setting is 2 and the control isn't the "on" one, so the choice
  // becomes false.
  m_aChoices[nSetting] = nSpot == ChoiceSpot(nSetting, true);
  Invalidate();
}

void CFleetSettingsDlg::DrawContents(CCanvas& canvas) {
  canvas.Text(kFleetSettingsName, m_force.GetName(), FontGothic16);
  DrawCells(canvas, kFleetSettingsCells, GetSiteTexts(m_force));
}

// The lamps are filled after the base class has painted, or the picture would cover them. One of
// each pair is red.
void CFleetSettingsDlg::OnPaint(CCanvas& canvas) {
  CPictureDialog::OnPaint(canvas);
  for (int i = 0; i < kFleetSettingCount; ++i)
    for (const bool bOn : {true, false})
      canvas.Fill(FleetSettingLamp(FleetSettingSpot(i, bOn).place), m_aChoices[i] == bOn ? kRed : kBlack);
}

// The choices aren't remembered here, so they don't become the proposal for other forces.
bool AskFleetSettings(CForce& force) {
  CFleetSettingsDlg dialog(GetOrderMapFrame(), force, false);
  if (dialog.DoModal() != kOk) return false;
  dialog.ApplyTo(force);
  return true;
}

// ---- the name

namespace {
constexpr CSpot kNameSpots[] = {{kCancel, kFleetNameCancel}, {kEnterName, kFleetNameEntry}, {kOk, kFleetNameOk}};
constexpr CColumn kNameColumns[] = {{2, 198}};
}  // namespace

CFleetNameDlg::CFleetNameDlg(CWnd* pParent, bool bFleet, std::string strName)
    : CRowChoiceDialog(pParent, "艦隊名称", "NAMESEL1.bmp", kFleetNameSize, kNameSpots),
      m_strName(std::move(strName)),
      m_aNames(GetFreeForceNames(ActiveDoc().GetForceArray(), bFleet)) {}

bool CFleetNameDlg::OnInitDialog() {
  m_list.getRow = [this](int i) { return CListRow{{m_aNames[i]}}; };
  m_list.Create(*this, kNameList, kFleetNameList, kNameColumns);
  m_list.Refill(static_cast<int>(m_aNames.size()));
  // Without a free name nothing is selected and OnOK does nothing; an own name can still be
  // entered.
  m_list.SetCurSel(m_aNames.empty() ? -1 : 0);
  m_list.SetFocus();
  return false;
}

// If the input is cancelled, this window stays open and m_strName is unchanged.
void CFleetNameDlg::OnSpot(int) {
  CNameEditDlg dialog(this, kForceNameInput, m_strName);
  if (dialog.DoModal() != kOk) return;
  m_strName = dialog.m_strName;
  EndDialog(kOk);
}

void CFleetNameDlg::OnOK() {
  if (m_list.GetCurSel() < 0) return;
  m_strName = m_aNames[m_list.GetCurSel()];
  EndDialog(kOk);
}

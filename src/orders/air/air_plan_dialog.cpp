/*
 * The window keeps no formation of its own: the list, the spots and the drawing read the plan anew
 * through callbacks and getters. What the player does goes to the plan first, then ShowPlan
 * refills the list and has everything redrawn. The mission picks one of five column sets, and the
 * texts behind the common columns follow that choice. Automatic organizing runs through a second
 * dialog, which may end this window with kMeasureRange; when it opens again with a measured
 * distance, it goes straight on from there.
 */
#include "orders/air/air_plan_dialog.h"

#include <utility>

#include "data/forces/air_texts.h"
#include "data/world/weather.h"
#include "doc/kavrel_doc.h"
#include "info/air_data.h"
#include "info/info_windows.h"
#include "orders/air/counter_attack.h"
#include "orders/air/interception.h"
#include "platform/text.h"
#include "ui/symbols.h"

namespace {
constexpr const char* kMark = "★";

enum EColumns { kBombColumns, kReconColumns, kPatrolColumns, kInterceptColumns, kMissileColumns };

// Rows and patrol modes get consecutive ids from their base, and OnSpot subtracts kRemove again to
// find the slot. The ids must stay without gaps.
std::vector<CSpot> GetSpots(const CAirPlanLayout& layout, std::span<const CSpot> ownSpots) {
  std::vector<CSpot> aSpots{{CAirPlanDlg::kClear, AirPlanClear(layout)},
                            {kCancel, AirPlanCancel(layout)},
                            {kOk, AirPlanOk(layout)},
                            {CAirPlanDlg::kAuto, AirPlanAuto(layout)}};
  for (int i = 0; i < 2; ++i) aSpots.push_back({CAirPlanDlg::kPatrol + i, AirPlanPatrol(layout, i)});
  for (int i = 0; i < kAirPlanRows; ++i) aSpots.push_back({CAirPlanDlg::kRemove + i, AirPlanRemove(layout, i)});
  aSpots.insert(aSpots.end(), ownSpots.begin(), ownSpots.end());
  return aSpots;
}

// Whatever isn't kPatrol counts as the other mode, so callers check the range of the spot first.
EPatrolMode GetMode(int nPatrolSpot) {
  return nPatrolSpot == CAirPlanDlg::kPatrol ? kNormalPatrol : kAntiSubmarinePatrol;
}

}  // namespace

// Eight cells in the order of the columns from 発進 to 故障, which the list and the rows of the
// formation share. A change here must be made in both column tables.
std::vector<CListCell> GetAircraftCells(const CAir& air) {
  return {std::to_string(air.m_nLaunchLevel), AirShortRoleNames[air.m_nRole],
          AirShortBasingNames[air.m_nBasing], std::to_string(air.m_nSpeed),
          std::to_string(air.m_nTurning),     std::to_string(air.m_nDefence),
          FormatTenths(air.m_nLightOilUse),   std::to_string(air.GetEffectiveFailureRate())};
}

// With three numbers this makes 1 + 3 + 8 + 2 = 14 cells, as many as AirPlanColumns has before
// those of the mission.
std::vector<CListCell> GetAircraftRow(const CAir& air, std::initializer_list<int> numbers) {
  std::vector<CListCell> aCells{air.m_strName};
  for (const int n : numbers) aCells.emplace_back(std::to_string(n));
  for (CListCell& cell : GetAircraftCells(air)) aCells.push_back(std::move(cell));
  aCells.emplace_back(MarkText(air.m_bNight));
  aCells.emplace_back(MarkText(air.m_bHighAltitude));
  return aCells;
}

void DrawAircraftRow(CCanvas& canvas, const CRect& row, std::span<const CColumn> columns,
                     const std::vector<CListCell>& aCells, CColor color) {
  // The cells set the count, so there must be at least as many columns. A row of the formation has
  // 2 + 8 + 1 = 11 of each.
  for (size_t i = 0; i < aCells.size(); ++i)
    canvas.Text({row.left + columns[i].left, row.top, row.left + columns[i].right, row.bottom}, aCells[i].strText,
                FontGothic14, color, columns[i].align);
}

// The mission settles once which list box m_entries refers to. The layout, the plan and the
// measured settings are held by reference and must outlive the window.
CAirPlanDlg::CAirPlanDlg(CWnd* pParent, std::string strPicture, const CAirPlanLayout& layout, CAirPlan& plan,
                         CAutoOrganizeSettings& measured, std::span<const CSpot> ownSpots)
    : CPictureDialog(pParent, AirMissionNames[plan.GetMission()], std::move(strPicture), layout.size),
      m_layout(layout),
      m_plan(plan),
      m_measured(measured),
      m_nDistance(plan.GetTask().nDistance),
      m_entries(plan.GetMission() == kRegularPatrol ? m_marks : m_amounts) {
  SetSpots(GetSpots(layout, ownSpots));
}

bool CAirPlanDlg::OnInitDialog() {
  // The callbacks stand before Create, so that the list has them from the start. Those for amounts
  // belong to m_amounts alone and lie idle on a regular patrol.
  m_entries.getRow = [this](int i) { return GetRow(i); };
  m_entries.getRefusal = [this](int i) { return m_plan.CheckEntry(i); };
  m_entries.getMenu = [this](int i) { return RecordMenu(*m_plan.GetShown()[i].m_pType); };
  m_amounts.getAmount = [this](int i) { return m_plan.GetShown()[i].m_nAssigned; };
  m_amounts.setAmount = [this](int i, int n) {
    m_plan.SetEntryCount(i, n);
    ShowPlan();
  };
  m_entries.Create(*this, kEntryList, kAirPlanList, kAirPlanColumns[GetColumns()]);
  ShowPlan();
  m_entries.SetFocus();
  return false;
}

// A distance means that the player comes back from measuring, so the settings open again without
// another click.
void CAirPlanDlg::OnFirstIdle() { m_nDistance ? AutoOrganize() : PutCursorOn(kAuto); }

void CAirPlanDlg::ShowPlan() {
  m_entries.Refill(m_plan.GetShown().GetListSize());
  // Without a selection the first entry is taken, since a double click reads the current one.
  if (m_entries.GetCurSel() < 0) m_entries.SetCurSel(0);
  m_entries.Invalidate();
  Invalidate();
}

// ---- what it shows

int CAirPlanDlg::GetColumns() const {
  // The result indexes kAirPlanColumns and also finds the strip of titles in the picture, so
  // EColumns must keep the order of that table. Missions that no test catches get the
  // reconnaissance columns.
  const int nMission = m_plan.GetMission();
  if (IsBombingMission(nMission)) return kBombColumns;
  if (IsInterceptMission(nMission)) return kInterceptColumns;
  if (nMission == kMissileDefence) return kMissileColumns;
  return IsPatrolMission(nMission) ? kPatrolColumns : kReconColumns;
}

std::string CAirPlanDlg::GetCountText(int n) const {
  if (m_plan.GetMission() == kRegularPatrol) return n ? kMark : "";
  return n == kMaximumAmount ? "最大" : Format("%4d", n);
}

// An alternative load keeps the first 14 cells blank but for its amount, so it reads as a
// continuation of the type above. Red marks an entry that the plan refuses.
CListRow CAirPlanDlg::GetRow(int i) const {
  constexpr int kAssigned = 3, kLast = 14;
  const CAirOrganizeEntry& entry = m_plan.GetShown()[i];
  CListRow row{std::vector<CListCell>(kLast, ""), m_plan.CheckEntry(i) ? kRed : kWhite};
  // The other loads of a type stand below it.
  if (!entry.m_bAlternative)
    row.aCells = GetAircraftRow(*entry.m_pType, {entry.m_nReady, entry.m_nUsed, entry.m_nAssigned});
  // Replaces the bare number from GetAircraftRow, so that a mark or 最大 can stand there, and fills
  // the cell for alternatives too.
  row.aCells[kAssigned] = GetCountText(entry.m_nAssigned);
  for (CListCell& cell : GetMissionTexts(entry)) row.aCells.push_back(std::move(cell));
  return row;
}

std::vector<CListCell> CAirPlanDlg::GetMissionTexts(const CAirOrganizeEntry& entry) const {
  const CAir& air = *entry.m_pType;
  const int nRange = m_plan.GetRangeOf(air, entry.m_nEquipment);
  switch (GetColumns()) {
    case kBombColumns: {
      const std::string strLoad = GetBombLoadText(air, entry.m_nEquipment, "なし");
      // Loads are numbered from 1: kBombSlot1 gives 1, the slot after it 2.
      const int nFit = entry.m_nEquipment - CAir::kBombSlot1 + 1;
      if (m_plan.GetMission() == kCounterAttack) return {Format("%d:----km %s", nFit, strLoad)};
      return {Format("%d:%5dkm %s", nFit, nRange, strLoad)};
    }
    case kInterceptColumns:
      return {Format("%4dkm", nRange)};
    case kMissileColumns:
      return {};
  }
  // Only reconnaissance and patrol columns get this far. They differ in the second cell: a patrol
  // shows the range that the plan works out, the others the type's own reconnaissance range.
  const int nScouts = IsPatrolMission(m_plan.GetMission()) ? nRange : air.GetReconRange();
  return {Format("%5dkm", air.m_aSlots[CAir::kTransferSlot].m_nRange), Format("%5dkm", nScouts),
          Format("%5dkm", air.m_aSlots[CAir::kAirborneSlot].m_nRange), FormatTenths(air.m_nTransportCapacity) + "t"};
}

// On patrols the name comes from the mode chosen in the plan, not from the slot, so it changes
// with the patrol buttons.
std::string CAirPlanDlg::GetFitText(const CAir& air, int nEquipment) const {
  const int nMission = m_plan.GetMission();
  if (nMission == kMissileDefence) return {};
  const char* pszName = !IsPatrolMission(nMission)            ? AirSlotNames[nEquipment]
                        : m_plan.GetPatrol() == kNormalPatrol ? "通常哨戒"
                                                              : "対潜哨戒";
  const std::string strRange =
      nMission == kCounterAttack ? "----km" : Format("%4dkm", m_plan.GetRangeOf(air, nEquipment));
  return std::string(pszName) + ":" + strRange +
         (IsBombingMission(nMission) ? " " + GetBombLoadText(air, nEquipment, "なし") : "");
}

void CAirPlanDlg::DrawContents(CCanvas& canvas) {
  const CBasePoint& start = m_plan.GetStart();
  DrawSign(canvas, {}, kAirMissionTitles, m_plan.GetMission());
  const bool bDay = GetAttackAltitude(m_plan.GetMission()) != kNightAltitude;
  DrawSign(canvas, m_layout.weather, kWeatherIcons, WeatherIconRow(ActiveDoc().GetWeather().GetWeatherAt(start), bDay));
  // The titles of the bomb columns are part of the picture over the list. Other sets are copied
  // over them from their strip below the window.
  if (GetColumns() != kBombColumns)
    canvas.Draw(GetBackground(), AirPlanTitles(m_layout, GetColumns()), kAirPlanTitles.TopLeft());
  // A negative level means that the mission has none, and the panel stays away.
  if (m_plan.GetTask().nLevel >= 0) DrawLevel(canvas);

  for (int i = 0; i < m_plan.GetFormation().GetSlotCount(); ++i) {
    const CAirForceData::CSlot& slot = m_plan.GetFormation().m_aSlots[i];
    std::vector<CListCell> aCells{slot.m_pType->m_strName,
                                  slot.m_nCount == kMaximumAmount ? "MAX" : GetCountText(slot.m_nCount)};
    for (CListCell& cell : GetAircraftCells(*slot.m_pType)) aCells.push_back(std::move(cell));
    aCells.emplace_back(GetFitText(*slot.m_pType, slot.m_nEquipment));
    DrawAircraftRow(canvas, AirPlanRow(i), kAirPlanRowColumns, aCells);
  }
  DrawCells(canvas, kAirPlanLimits, GetLimitTexts());
}

void CAirPlanDlg::DrawLevel(CCanvas& canvas) {
  const int nLevel = m_plan.GetTask().nLevel;
  const bool bCounter = m_plan.GetMission() == kCounterAttack;
  const int nPercent = bCounter ? GetCounterattackPercent(nLevel) : GetInterceptPercent(nLevel);
  canvas.Draw(GetBackground(), AirPlanRaidPanel(m_layout, bCounter), kAirPlanRaidPanel.TopLeft());
  // The sheet for interception begins with level 1, so level 1 is row 0; that for counterattacks
  // begins with 0 and needs no shift.
  bCounter ? DrawSign(canvas, AirPlanLevel(m_layout), kCounterattackLevels, nLevel)
           : DrawSign(canvas, AirPlanLevel(m_layout), kInterceptLevels, nLevel - 1);
  DrawCells(canvas, kAirPlanRaid,
            {std::to_string(GetRaiders()), nPercent == kUnlimitedPercent ? "無制限" : Format("%d%%", nPercent)});
}

// ---- what the player does

bool CAirPlanDlg::IsSpotEnabled(int nSpot) const {
  // The ranges are half open and rest on the order of EControl. With two slots filled, only
  // kRemove and kRemove + 1 are enabled. Spots from kOwnControls on count as enabled unless a
  // derived window decides otherwise.
  if (nSpot == kOk) return m_plan.IsComplete();
  if (nSpot == kAuto) return m_plan.CanAutoOrganize();
  if (nSpot >= kPatrol && nSpot < kRemove) return IsPatrolMission(m_plan.GetMission());
  if (nSpot >= kRemove && nSpot < kOwnControls) return nSpot - kRemove < m_plan.GetFormation().GetSlotCount();
  return true;
}

bool CAirPlanDlg::IsSpotSelected(int nSpot) const {
  return nSpot >= kPatrol && nSpot < kRemove && GetMode(nSpot) == m_plan.GetPatrol();
}

void CAirPlanDlg::OnSpot(int nSpot) {
  // Returns at once, because AutoOrganize refreshes the window itself, or has ended it, or has
  // changed nothing.
  if (nSpot == kAuto) return AutoOrganize();
  if (nSpot == kClear) m_plan.ClearAssigned();
  if (nSpot >= kPatrol && nSpot < kRemove) m_plan.SetPatrol(GetMode(nSpot));
  if (nSpot >= kRemove && nSpot < kOwnControls) m_plan.RemoveSlot(nSpot - kRemove);
  ShowPlan();
}

void CAirPlanDlg::OnNotice(int nId, ENotice notice) {
  if (nId != kEntryList || notice != ENotice::kDoubleClicked) return;
  const int i = m_entries.GetCurSel();
  // A double click toggles: 0 becomes 1, while 1 or 12 alike become 0.
  m_plan.SetEntryCount(i, m_plan.GetShown()[i].m_nAssigned ? 0 : 1);
  ShowPlan();
}

void CAirPlanDlg::AutoOrganize() {
  CAutoOrganizeSettings settings;
  if (m_plan.AsksForSettings()) {
    CAutoOrganizeSettingsDlg dialog(this, m_plan.GetMission(), m_plan.GetStart());
    // After measuring, the earlier settings come back first; the distance then replaces their
    // minimum range, so these two lines can't change places. The exchange uses the distance up:
    // the next call starts from the dialog's defaults with a minimum of 0.
    if (m_nDistance) dialog.m_settings = m_measured;
    dialog.m_settings.nMinRange = std::exchange(m_nDistance, 0);
    const CDimmed dimmed(*this);
    const int nResult = dialog.DoModal();
    settings = dialog.m_settings;
    // The settings are stored outside the window before it closes, and the plan isn't touched.
    // Whoever opened the window learns from the result that a range is to be measured.
    if (nResult == kMeasureRange) {
      m_measured = settings;
      return EndDialog(kMeasureRange);
    }
    if (nResult != kOk) return;
  }
  // A plan that doesn't ask gets default settings.
  m_plan.AutoOrganize(settings);
  ShowPlan();
  PutCursorOn(kOk);
}

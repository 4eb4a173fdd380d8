/*
 * Lists the target cities beside what is known of the selected one. Given a unit, it asks
 * CheckUsTarget about the rows and opens the OK button for a permitted one; without a unit there
 * is just a button to close. A row number in the list is also the index into m_targets, which is
 * filled once at construction, so both must keep the same order.
 */
#include "orders/air/us_target_dialog.h"

#include "data/forces/air_force.h"
#include "data/world/base.h"
#include "data/world/weather.h"
#include "doc/base_knowledge.h"
#include "doc/kavrel_doc.h"
#include "orders/air/us_mainland.h"
#include "orders/air/us_target_layout.h"
#include "platform/text.h"
#include "ui/cells.h"

namespace {

constexpr int kList = kFirstControl;
constexpr CSpot kChoiceSpots[] = {{kCancel, kUsTargetCancel}, {kOk, kUsTargetOk}};
// The closing button carries kCancel, the same code on which OnFirstIdle puts the cursor when
// there is no unit.
constexpr CSpot kInfoSpots[] = {{kCancel, kUsTargetClose}};

// Indexed by EUsCoast, so the names must stay in its order.
constexpr const char* kCoastNames[] = {"北部", "中部", "南部"};

}  // namespace

CUsaTargetSelectDlg::CUsaTargetSelectDlg(CWnd* pParent, const CAirForce* pUnit)
    : CPictureDialog(pParent, "米本土", "BOMBSEL3.bmp", kUsTargetSize),
      m_pUnit(pUnit),
      m_targets(GetUsTargets(ActiveDoc())) {
  for (CBase* p : m_targets) UpdateSeenBase(ActiveDoc(), *p);
  // The two arrays differ in length, so one is turned into a span to give both branches a common
  // type.
  SetSpots(pUnit ? std::span<const CSpot>(kChoiceSpots) : kInfoSpots);
}

CRefusal CUsaTargetSelectDlg::Check(int i) const {
  return m_pUnit ? CheckUsTarget(ActiveDoc(), *m_pUnit, *m_targets[i]) : nullptr;
}

// Null while nothing is selected; drawing and the OK button both rely on that.
CBase* CUsaTargetSelectDlg::GetBase() const {
  const int i = m_list.GetCurSel();
  return i < 0 ? nullptr : m_targets[i];
}

bool CUsaTargetSelectDlg::OnInitDialog() {
  // The callbacks are set before Refill gives the list its rows, as the list has no other source
  // for their text and refusals.
  m_list.getRow = [this](int i) {
    const CBase& base = *m_targets[i];
    return CListRow{{Format("%-*s(%s)", 10, base.GetName(), kCoastNames[GetUsCoast(ActiveDoc(), base)])}};
  };
  m_list.getRefusal = [this](int i) { return Check(i); };
  m_list.Create(*this, kList, kUsTargetList, kUsTargetColumns, 3);
  m_list.Refill(m_targets.GetSize());
  m_list.SetCurSel(0);
  return true;
}

bool CUsaTargetSelectDlg::IsSpotEnabled(int nSpot) const {
  // GetBase is asked first: with nothing selected the row is negative, and Check would use it as
  // an index.
  return nSpot != kOk || (GetBase() && !Check(m_list.GetCurSel()));
}

void CUsaTargetSelectDlg::OnNotice(int, ENotice notice) {
  if (notice == ENotice::kDoubleClicked && m_pUnit) OnOK();
  // The cells beside the list follow the selection, so a notice redraws the window.
  Invalidate();
}

void CUsaTargetSelectDlg::DrawContents(CCanvas& canvas) {
  if (!m_pUnit) canvas.Draw(GetBackground(), kUsTargetInfoRow, kUsTargetInfoPlace);
  canvas.Text(kUsTargetTitle, m_pUnit ? AirMissionNames[m_pUnit->m_nMission] : "米本土西部根拠地情報", FontGothic16Bold,
              kWhite, kCenter);
  const CBase* const pBase = GetBase();
  if (!pBase) return;
  const CBaseSummary& known = pBase->m_Summary;
  const bool bKnown = GetBaseKnowledge(*pBase) != kBaseUnknown;
  // For an unknown base the numbers give way to question marks, while the kind of factory and the
  // weather are shown regardless.
  const auto number = [=](int n, const char* pszHidden) { return bKnown ? Format("%d", n) : std::string(pszHidden); };
  DrawCells(canvas, kUsTargetCells,
            {pBase->m_nFactoryKind == kNoFactory ? "" : ShortFactoryNames[pBase->m_nFactoryKind],
             number(known.m_nProductionPower, "???"), number(known.m_LandList.GetTotalExceptRear(), "????"),
             number(known.m_nEntrenchment, "?????"), number(known.m_nAirfieldCapacity, "???"),
             number(known.m_AirList.GetTotalAircraft(), "?????"), number(known.m_Ships.GetShipCount(), "????"),
             WeatherNames[ActiveDoc().GetWeather().GetWeatherAt(*pBase)]});
}

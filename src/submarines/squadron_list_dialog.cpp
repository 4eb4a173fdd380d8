/*
 * Lists the squadrons at one place beyond the map and lets the player open the command menu for
 * each row. The same class serves patrol seas and special missions: m_nMission tells them apart,
 * and m_list holds the matching geometry. A click goes from OnSpot to Command, which checks and
 * then flips m_bMissionReturn. The squadrons are fetched again for each drawing, test and click,
 * so a squadron that was split off appears without further bookkeeping.
 */
#include "submarines/squadron_list_dialog.h"

#include "data/forces/force.h"
#include "data/forces/ship_array.h"
#include "data/forces/ship_total.h"
#include "data/world/base.h"
#include "data/world/days.h"
#include "data/world/sinario_header.h"
#include "data/world/weather.h"
#include "doc/kavrel_doc.h"
#include "platform/text.h"
#include "submarines/beyond_the_map.h"
#include "submarines/mission_layout.h"
#include "submarines/special_missions.h"
#include "submarines/squadron_command_dialog.h"
#include "ui/question.h"

namespace {

constexpr int kFirstRow = kFirstControl;

int FindMission(const CBase& sea) {
  return sea.m_nBaseType == kMissionArea ? ActiveDoc().GetOffMapBaseIndex(&sea) - kFirstMissionArea : -1;
}

// Only the name cell of a row can be clicked. Its number less kFirstRow is the index into
// GetSquadrons.
std::vector<CSpot> MakeSpots(const CSquadronListLayout& list) {
  std::vector<CSpot> spots{{kOk, list.ok}};
  for (int i = 0; i < list.nRows; ++i)
    spots.push_back({.nId = kFirstRow + i, .layout = {.place = list.Cell(i, 0)}, .bInverts = true});
  return spots;
}

// Both numbers are minima over the squadron and may come from different boats. Boats with 3000 of
// 10000 and 5000 of 8000 give " 3000/ 8000km".
std::string GetRangeText(const CShipArray& boats) {
  const int nFull = boats.Min([](const CShip& boat) { return boat.m_pClass->GetRange(); }, CShipTotal::kNoRange);
  return Format("%5d/%5dkm", boats.GetMinRange(), nFull);
}

// Where it is on its way, and when it will be back.
std::vector<std::string> GetMissionTexts(const CForce& squadron) {
  // Fills the column of the current stage and leaves the others blank, so all three are empty on
  // standby. The 1 added makes the number agree with the point that was reported: outbound with
  // count 1 shows 2.
  const auto leg = [&](int nState) {
    return squadron.m_nMissionState == nState ? std::to_string(squadron.m_nMissionLegs + 1) : std::string();
  };
  const CDays home(ActiveDoc().GetSinarioHeader().m_nDate + GetTurnsToReturn(ActiveDoc(), squadron));
  // The order must be that of kMissionSquadronColumns after the name, as DrawContents places the
  // texts by index.
  return {leg(kMissionOutbound), leg(kMissionAtWork), leg(kMissionReturn), GetRangeText(squadron.GetShips()),
          home.FormatShort()};
}

}  // namespace

// The base class is built before m_nMission and m_list exist, so picture and size are chosen from
// the sea's type directly. m_list needs m_nMission and must stay declared after it.
CSquadronListDlg::CSquadronListDlg(CWnd& chart, const CBase& sea, bool bOrders)
    : CPictureDialog(&chart, "潜水隊",
                     sea.m_nBaseType == kMissionArea ? kMissionSquadrons.picture : kSeaSquadrons.picture,
                     sea.m_nBaseType == kMissionArea ? kMissionSquadrons.size : kSeaSquadrons.size),
      m_chart(chart),
      m_sea(sea),
      m_nMission(FindMission(sea)),
      m_list(m_nMission >= 0 ? kMissionSquadrons : kSeaSquadrons),
      m_bOrders(bOrders) {
  SetSpots(MakeSpots(m_list));
}

CForceArray CSquadronListDlg::GetSquadrons() const {
  return ActiveDoc().GetForceArray().GetSubmarinesAtOffMapBase(ActiveDoc().GetOffMapBaseIndex(&m_sea));
}

// Beside the mission's box on the chart, which stays in view.
bool CSquadronListDlg::OnInitDialog() {
  if (m_nMission < 0) return true;
  const CRect& box = kMissionPlaces[m_nMission].box;
  const CRect all{0, 0, 1024, 660};
  // A box on the left leaves the chart from 392 on, which is 632 wide and has room for the list's
  // 517. A box on the right leaves the part up to 719, and one in the middle leaves the space
  // above it.
  const CRect free = box.left < 392    ? CRect{392, 0, all.right, all.bottom}
                     : box.left >= 719 ? CRect{0, 0, 719, all.bottom}
                                       : CRect{0, 0, all.right, box.top};
  CRect window = GetWindowRect();
  CenterRectOver(m_chart.ClientToScreen(free), window);
  MoveWindow(window);
  return true;
}

bool CSquadronListDlg::IsSpotEnabled(int nSpot) const {
  // Rows without a squadron are disabled, which keeps the index in OnSpot within the array.
  return nSpot == kOk || nSpot - kFirstRow < GetSquadrons().GetSize();
}

void CSquadronListDlg::OnSpot(int nSpot) { Command(*GetSquadrons()[nSpot - kFirstRow]); }

void CSquadronListDlg::Command(CForce& squadron) {
  const CDimmed dimmed(*this);
  CSubmarineCommandDlg dialog(this, squadron, m_bOrders && !squadron.m_bSeaOperationDone,
                              m_bOrders && CanSplitSquadron(ActiveDoc(), squadron));
  // A split has already been carried out inside the menu, so only the order to return is left to
  // handle.
  if (dialog.DoModal() != CSubmarineCommandDlg::kReturn) return;
  // Only giving the order is checked. Taking it back is always possible, and after a refusal the
  // flag stays as it was.
  if (const CRefusal why = squadron.m_bMissionReturn ? nullptr : CheckMissionReturn(ActiveDoc(), squadron))
    return Tell(why);
  squadron.m_bMissionReturn = !squadron.m_bMissionReturn;
}

void CSquadronListDlg::DrawContents(CCanvas& canvas) {
  canvas.Text(m_list.title, m_sea.GetName(), FontGothic16Bold, kYellow);
  if (m_nMission < 0)
    canvas.Text(kSeaSquadronsWeather, WeatherNames[ActiveDoc().GetWeather().GetWeatherAt(m_sea)], FontGothic14, kWhite,
                kCenter);
  const CForceArray squadrons = GetSquadrons();
  for (int i = 0; i < std::min(squadrons.GetSize(), m_list.nRows); ++i) {
    const CForce& squadron = *squadrons[i];
    const CShipArray boats = squadron.GetShips();
    // Indexed by the fuel shortage level, which must lie between 0 and 3; the two worst share red.
    // The name has a colour of its own, red for a squadron that is called home.
    constexpr CColor kByOil[] = {kCyan, kYellow, kRed, kRed};
    canvas.Text(m_list.Cell(i, 0), squadron.GetName(), FontGothic14, squadron.m_bMissionReturn ? kRed : kWhite);
    const std::vector<std::string> texts =
        m_nMission >= 0 ? GetMissionTexts(squadron) : std::vector<std::string>{GetRangeText(boats)};
    for (size_t k = 0; k < texts.size(); ++k)
      canvas.Text(m_list.Cell(i, k + 1), texts[k], FontGothic14, kByOil[GetFuelShortageLevel(boats)],
                  m_list.columns[k + 1].align);
  }
}

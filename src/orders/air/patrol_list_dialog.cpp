/*
 * Lists the regular patrols in an order that the player picks, and cancels the one he selects.
 * CollectRows stores the patrols in m_aPatrols, where the other methods look them up by row, so a
 * row number is good only until the next collection. OnSpot handles the order and cancel buttons,
 * then refreshes the dialog and clears the selection.
 */
#include "orders/air/patrol_list_dialog.h"

#include "data/forces/air.h"
#include "data/forces/air_list.h"
#include "data/forces/force.h"
#include "data/forces/ship.h"
#include "data/world/base.h"
#include "data/world/weather.h"
#include "doc/kavrel_doc.h"
#include "frame/commands.h"
#include "frame/frame_tables.h"
#include "orders/air/patrol.h"
#include "orders/air/patrol_list_layout.h"
#include "platform/text.h"

namespace {

// The order buttons are numbered from kFirstOrder in the sequence of EPatrolOrder, so kFirstOrder
// + 2 is kUndoneFirst. OnSpot and IsSpotSelected convert between the two by plain arithmetic.
constexpr int kCancelPatrol = kFirstControl, kFirstOrder = kCancelPatrol + 1;
constexpr CSpot kSpots[] = {{kCancel, kPatrolListClose},
                            {kFirstOrder + kBasesFirst, PatrolListOrder(kBasesFirst)},
                            {kFirstOrder + kForcesFirst, PatrolListOrder(kForcesFirst)},
                            {kFirstOrder + kUndoneFirst, PatrolListOrder(kUndoneFirst)},
                            {kCancelPatrol, kPatrolListCancelPatrol}};

EPatrolOrder g_order = kBasesFirst;  // as the last list was left

}  // namespace

CPatrolListDlg::CPatrolListDlg(CWnd* pParent)
    : CPlaceListDlg(pParent, "定期哨戒一覧", "patlist1.bmp", {}, kSpots, kPatrolListColumns, kPatrolList) {}

bool CPatrolListDlg::OnInitDialog() {
  const bool bFocus = CPlaceListDlg::OnInitDialog();
  m_list.SetCurSel(-1);  // so that no patrol is cancelled by mistake
  return bFocus;
}

int CPatrolListDlg::CollectRows() {
  m_aPatrols = GetRegularPatrols(ActiveDoc(), g_order);
  return static_cast<int>(m_aPatrols.size());
}

CShip* CPatrolListDlg::GetShip(int i) const {
  const CForce* pForce = m_aPatrols[i].pForce;
  return pForce ? pForce->m_pPatrolShip.Get() : nullptr;
}

CListRow CPatrolListDlg::GetRow(int i) const {
  const CRegularPatrol& patrol = m_aPatrols[i];
  const CAir& air = *patrol.pAir;
  const CBase* pBase = patrol.pBase;
  const CShip* pShip = GetShip(i);
  const CBasePoint* pPlace = pBase;
  // The place is where the ship is now, which needn't be the force that holds the order. A ship in
  // no force has none: nothing follows the colon after its name, and the weather shows dashes.
  if (pShip) pPlace = pShip->m_pLocation && pShip->m_pLocation->IsForce() ? pShip->m_pLocation.Get() : nullptr;

  // Without a base there is a ship, because GetRegularPatrols lists a force only if its patrol
  // ship is set. A type no longer there shows 0 aircraft, and its patrol can still be cancelled.
  const CAirList* pAircraft = pBase ? &pBase->m_AirList : pShip->m_pAirList.get();
  const int nType = pAircraft ? pAircraft->FindType(&air) : -1;
  const int nLightOil = pBase ? pBase->GetMaterialTotal(kLightOil) : pShip->m_nLightOil;
  return {{pBase ? pBase->GetName() : pShip->GetName() + ":" + (pPlace ? DescribeShipPlace(*pShip) : ""),
           patrol.bNormal ? "通常" : "対潜", MarkText(patrol.bDone), air.m_strName, Format("%3d", air.m_nLaunchLevel),
           Format("%4d", nType >= 0 ? pAircraft->GetEntryTotal(nType) : 0),
           Format("%4dkm", patrol.bNormal ? GetPatrolRange(air) : GetAntiSubPatrolRange(air)), Format("%7d", nLightOil),
           Format("%3d", pBase ? pBase->m_nAirfieldCapacity : pShip->m_pClass->m_nAirfield),
           pPlace ? WeatherNames[ActiveDoc().GetWeather().GetWeatherAt(*pPlace)] : "－－"}};
}

// Without a selection GetCurSel is negative, which would be no valid index for the cancellation in
// OnSpot.
bool CPatrolListDlg::IsSpotEnabled(int nSpot) const { return nSpot != kCancelPatrol || m_list.GetCurSel() >= 0; }

bool CPatrolListDlg::IsSpotSelected(int nSpot) const { return nSpot == kFirstOrder + g_order; }

void CPatrolListDlg::OnSpot(int nSpot) {
  if (nSpot == kCancelPatrol)
    CancelRegularPatrol(m_aPatrols[m_list.GetCurSel()]);
  else
    g_order = static_cast<EPatrolOrder>(nSpot - kFirstOrder);
  RefreshAll();
  // After a cancellation or a new order the same row may hold another patrol, so the old selection
  // must not stay.
  m_list.SetCurSel(-1);
}

// ---- the command

static constexpr CFrameCommand kCommands[] = {
    {kCmdRegularPatrols, [](CMainFrame&) { CPatrolListDlg(nullptr).Run(); }, IsIdle}};
// Set up at compile time, so code that runs during start-up finds it filled.
constinit const std::span<const CFrameCommand> PatrolCommands = kCommands;

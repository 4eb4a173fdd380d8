/*
 * Lists the holders of one aircraft or land weapon type, with two counts and a total for each and
 * the sums below. The constructors store a gathering function and a layout for the sums, so the
 * remaining code needn't know which kind it shows. CollectRows gathers and sorts the holders, and
 * the rows and sums are read from the m_holders it leaves. A click on an order stores its spot in
 * m_nOrder and refreshes the dialog.
 */
#include "info/deployment_list_dialog.h"

#include "data/forces/air.h"
#include "data/forces/land.h"
#include "data/forces/ship.h"
#include "data/world/base.h"
#include "doc/kavrel_doc.h"
#include "info/deployment_list_layout.h"
#include "platform/text.h"

namespace {
enum { kAsGathered = kFirstControl, kByFirstCount, kByTotal };
constexpr CSpot kSpots[] = {{kAsGathered, kHoldersAsGathered},
                            {kByFirstCount, kHoldersByFirstCount},
                            {kByTotal, kHoldersByTotal},
                            {kCancel, kPlaceListClose}};
}  // namespace

// A base takes precedence over a ship. A ship is followed by its location and, if that is a force,
// by the port or 洋上: ship A in force B at port C gives "A：B：C" with the default separator.
std::string DescribeHolder(const CBase* pBase, const CShip* pShip, const std::string& strBetween) {
  if (pBase) return pBase->GetName();
  if (!pShip) return "国家備蓄";
  std::string text = pShip->GetName();
  const CBasePoint* pLocation = pShip->m_pLocation;
  if (!pLocation) return text;
  text += strBetween + pLocation->GetName();
  if (!pLocation->IsForce()) return text;
  const CBase* pPort = pShip->GetBase();
  return text + strBetween + (pPort ? pPort->GetName() : "洋上");
}

// The gathering function keeps a reference to the record, which therefore has to outlive the
// dialog.
CDeploymentListDlg::CDeploymentListDlg(CWnd* pParent, CAir& air)
    : CPlaceListDlg(pParent, "航空機配備一覧", "AIRLIST1.bmp", air.m_strName, kSpots, kAirHolderColumns),
      m_gather([&air](CPositionList& holders) { ListAirHolders(ActiveDoc(), air, holders); }),
      m_totals(kAirHolderTotals),
      m_nOrder(kAsGathered) {}

CDeploymentListDlg::CDeploymentListDlg(CWnd* pParent, CLand& land)
    : CPlaceListDlg(pParent, "陸上兵力配備一覧", "LANDLIST1.bmp", land.m_strName, kSpots, kLandHolderColumns),
      m_gather([&land](CPositionList& holders) { ListLandHolders(ActiveDoc(), land, holders); }),
      m_totals(kLandHolderTotals),
      m_nOrder(kAsGathered) {}

int CDeploymentListDlg::CollectRows() {
  m_holders.RemoveAll();
  m_gather(m_holders);
  // kAsGathered matches neither test, so the rows stay as m_gather delivered them. Gathering anew
  // each time is what makes a return to that order possible after a sort.
  if (m_nOrder == kByFirstCount) m_holders.SortByFirstCount();
  if (m_nOrder == kByTotal) m_holders.SortByTotal();
  return m_holders.GetSize();
}

CListRow CDeploymentListDlg::GetRow(int i) const {
  return {{DescribeHolder(GetBase(i), GetShip(i)), Format("%6d", m_holders.GetFirstCount(i)),
           Format("%6d", m_holders.GetSecondCount(i)), Format("%6d", m_holders.GetTotal(i))}};
}

void CDeploymentListDlg::OnSpot(int nSpot) {
  m_nOrder = nSpot;
  RefreshAll();
  if (nSpot != kByTotal) m_list.SetCurSel(0);
}

void CDeploymentListDlg::DrawContents(CCanvas& canvas) {
  CPlaceListDlg::DrawContents(canvas);
  DrawCells(canvas, m_totals,
            {std::to_string(m_holders.SumFirstCounts()), std::to_string(m_holders.SumSecondCounts()),
             std::to_string(m_holders.SumTotals())});
}

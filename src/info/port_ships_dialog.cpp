/*
 * Shows the ships in a port on three pages and in two orders, both kept in globals so that the
 * next dialog opens as the last one was left. OnSpot changes page or order and refreshes;
 * RefreshAll fetches and sorts the ships, and the list asks GetPortShipRow for its rows.
 */
#include "info/port_ships_dialog.h"

#include "data/world/base.h"
#include "doc/kavrel_doc.h"
#include "info/info_windows.h"
#include "info/port_ships_layout.h"
#include "info/ship_list_window.h"
#include "platform/text.h"

namespace {

// The ids run on from list to tabs to orders; OnSpot and IsSpotSelected get page and order by
// subtraction, so the groups must stay contiguous and in this order.
constexpr int kShipList = kFirstControl, kFirstTab = kShipList + 1, kFirstOrder = kFirstTab + kForcePageCount;
enum EShipOrder { kByClass, kByLocation };

constexpr CSpot kSpots[] = {
    {kFirstTab, PortShipTab(kForcePageState)},     {kFirstTab + 1, PortShipTab(kForcePageEquipment)},
    {kFirstTab + 2, PortShipTab(kForcePageCargo)}, {kFirstOrder, PortShipOrder(kByClass)},
    {kFirstOrder + 1, PortShipOrder(kByLocation)}, {kCancel, kPortShipsClose}};
constexpr std::span<const CColumn> kPageColumns[] = {kPortShipStateColumns, kPortShipAircraftColumns,
                                                     kPortShipCargoColumns};

// As the last one was left.
EForcePage g_page = kForcePageState;
int g_nOrder = kByClass;

}  // namespace

std::vector<CListCell> GetPortSpaceTexts(int nUsed, int nCapacity) {
  // A port without limit has no free space to count: it gets dashes. Otherwise 30 used of 100
  // leaves 70.
  if (nCapacity == CBase::kRoomForAll) return {Format("%8d/  無制限", nUsed), "------"};
  return {Format("%8d/%8d", nUsed, nCapacity), Format("%6d", nCapacity - nUsed)};
}

CListRow GetPortShipRow(const CShip& ship, EForcePage page) {
  CListRow row = GetForceShipRow(ship, page, kForceOwn, kListOfPort);
  // Only the state page has a column for the place, its last one, so the cell must be appended
  // last and on that page alone.
  if (page == kForcePageState)
    row.aCells.push_back(ship.m_pLocation ? ship.m_pLocation->GetName() : std::string(18, '-'));
  return row;
}

CBaseShipListDlg::CBaseShipListDlg(CWnd* pParent, const CBase& base)
    : CPictureDialog(pParent, base.GetName() + "の在泊艦船", "baseship1.bmp", kPortShipsSize, kSpots),
      CInfoView(static_cast<CWnd&>(*this)),
      m_base(base) {}

bool CBaseShipListDlg::OnInitDialog() {
  m_list.getRow = [this](int i) { return GetPortShipRow(*m_ships[i], g_page); };
  m_list.getMenu = [this](int i) { return RecordMenu(*m_ships[i]); };
  m_list.m_bShowsSelection = false;
  m_list.Create(*this, kShipList, kPortShipsList, kPageColumns[g_page]);
  RefreshAll();
  m_list.SetFocus();
  return false;
}

void CBaseShipListDlg::RefreshAll() {
  const bool bListed = !m_ships.IsEmpty();
  m_ships = ActiveDoc().GetShipArray().GetShipsAtBaseNotInDock(m_base);
  // Closes when the last ship has left. On the first call m_ships is still empty, so a port
  // without ships opens as an empty list.
  if (bListed && m_ships.IsEmpty()) return EndDialog(kOk);
  // The chosen key is sorted last and therefore leads; the earlier sort can show only among ships
  // that tie in it.
  m_ships = g_nOrder == kByClass ? SortByPlace(m_ships).CopySortedByClass() : SortByPlace(m_ships.CopySortedByClass());
  m_list.Refill(m_ships.GetSize());
  m_list.Invalidate();
  Invalidate();
}

bool CBaseShipListDlg::IsSpotSelected(int nSpot) const {
  return nSpot == kFirstTab + g_page || nSpot == kFirstOrder + g_nOrder;
}

void CBaseShipListDlg::OnSpot(int nSpot) {
  if (nSpot >= kFirstOrder)
    g_nOrder = nSpot - kFirstOrder;
  else
    g_page = static_cast<EForcePage>(nSpot - kFirstTab);
  // The columns must change before the refresh, as the rows are already built for the new g_page.
  m_list.SetColumns(kPageColumns[g_page]);
  RefreshAll();
}

void CBaseShipListDlg::DrawContents(CCanvas& canvas) {
  // Copies the titles of the current page from their strip over those of page 0, which are painted
  // in place.
  canvas.Draw(GetBackground(), PortShipsTitles(g_page), PortShipsTitles(0).TopLeft());
  DrawCells(canvas, kPortShipCells, GetPortSpaceTexts(m_ships.GetTotalMaxSteps(), m_base.GetPortCapacity()));
}

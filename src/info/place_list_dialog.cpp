/*
 * Runs a modal list beside a small map and crosses the place of the selected row on it. Derived
 * dialogs supply the rows through CollectRows and GetRow, and say through GetBase or GetShip what
 * a row stands for. A row's menu can close the list and leave a call in m_showAfterwards, which
 * Run or RunOver makes once the dialog is gone.
 */
#include "info/place_list_dialog.h"

#include <utility>

#include "data/forces/ship.h"
#include "data/world/base.h"
#include "doc/kavrel_doc.h"
#include "doc/map_data.h"
#include "doc/work/turn_work.h"
#include "frame/frame_services.h"
#include "info/info_windows.h"
#include "platform/menu.h"
#include "ui/sheet_view.h"

namespace {
constexpr int kListId = kCancel + 1;  // the windows that derive from this one count their own controls
}  // namespace

CPoint GetMapPlace(const CBasePoint* pPoint) { return pPoint ? pPoint->GetPosition() : kUnsetPoint; }

CPoint PlaceOnSmallMap(const CRect& map, CPoint at) {
  // Multiplies before dividing, as at.x / kMapSize.cx alone would truncate to 0. Half way across
  // the theatre on the map from 487 to 767 gives 487 + 140 = 627.
  return {map.left + at.x * map.Width() / kMapSize.cx, map.top + at.y * map.Height() / kMapSize.cy};
}

void MarkPlace(CCanvas& canvas, const CRect& map, CPoint at) {
  if (!at.IsSet()) return;
  const CPoint place = PlaceOnSmallMap(map, at);
  canvas.Fill({place.x, map.top, place.x + 1, map.bottom}, kYellow);
  canvas.Fill({map.left, place.y, map.right, place.y + 1}, kYellow);
}

std::string DescribeShipPlace(const CShip& ship) {
  const CBasePoint* pPlace = ship.m_pLocation;
  if (!pPlace) return {};
  // A base is named alone; a force also gets a suffix, which depends on whether the ship has a
  // base at the moment.
  return pPlace->IsForce() ? pPlace->GetName() + (ship.GetBase() ? "(在泊)" : "(洋上)") : pPlace->GetName();
}

CPlaceListDlg::CPlaceListDlg(CWnd* pParent, const std::string& strCaption, std::string strPicture, std::string strTitle,
                             std::span<const CSpot> spots, std::span<const CColumn> columns,
                             const CPlaceListLayout& layout)
    : CPictureDialog(pParent, strCaption, std::move(strPicture), layout.size, spots),
      CInfoView(static_cast<CWnd&>(*this)),
      m_layout(layout),
      m_strTitle(std::move(strTitle)),
      m_aColumns(columns.begin(), columns.end()) {}

void CPlaceListDlg::Run() {
  {
    // The guard's block ends before m_showAfterwards runs, so the record's window opens when this
    // dialog no longer counts as open.
    const CModalDialogOpen open;
    DoModal();
  }
  if (m_showAfterwards) m_showAfterwards();
}

void CPlaceListDlg::RunOver(CSheetView& sheet) {
  {
    // As in Run, the sheet is released before the record is shown.
    const CHeldSheet held(sheet);
    DoModal();
  }
  if (m_showAfterwards) m_showAfterwards();
}

bool CPlaceListDlg::OnInitDialog() {
  m_list.getRow = [this](int i) { return GetRow(i); };
  m_list.getMenu = [this](int i) { return GetRowMenu(i); };
  m_list.Create(*this, kListId, m_layout.rows, m_aColumns);
  RefreshAll();
  m_list.SetCurSel(0);
  return true;
}

void CPlaceListDlg::RefreshAll() {
  // CollectRows runs before Refill and gives it the new count, so GetRow is asked about the fresh
  // rows.
  m_list.Refill(CollectRows());
  Invalidate();
}

void CPlaceListDlg::OnNotice(int, ENotice notice) {
  if (notice == ENotice::kDoubleClicked)
    if (const CActionMenu menu = GetRowMenu(m_list.GetCurSel()); !menu.empty()) menu.front().run();
  Invalidate();  // the mark follows the selection
}

// Below another dialog the window would open where the player can't see it: no closing then.
template <class Record>
CActionMenu CPlaceListDlg::OfferRecord(Record& record, void (*show)(Record&)) {
  CActionMenu menu = RecordMenu(record);
  if (ActiveDoc().Work().m_pTurn->m_nDataLock < 2)
    menu.push_back({"リストを閉じて" + EscapeMnemonic(record.GetName()) + "の表示(&C)", [this, show, &record] {
                      // The entry only stores the call and ends the dialog. The record is held by
                      // reference and must still exist when Run or RunOver makes the call.
                      m_showAfterwards = [show, &record] { show(record); };
                      EndDialog(kCancel);
                    }});
  return menu;
}

CActionMenu CPlaceListDlg::GetRowMenu(int i) {
  if (CBase* pBase = GetBase(i)) return OfferRecord(*pBase, ShowBaseData);
  if (CShip* pShip = GetShip(i)) return OfferRecord(*pShip, ShowShipData);
  return GetPlacelessMenu();
}

void CPlaceListDlg::DrawContents(CCanvas& canvas) {
  canvas.Text(m_layout.title, m_strTitle);
  const int i = m_list.GetCurSel();
  const CShip* pShip = i >= 0 ? GetShip(i) : nullptr;
  // A ship is marked where it lies, a base at its own position. With no selection or no place the
  // point stays unset and MarkPlace draws nothing.
  const CPoint at = GetMapPlace(pShip ? pShip->m_pLocation.Get() : i >= 0 ? GetBase(i) : nullptr);
  MarkPlace(canvas, m_layout.map, at);
}

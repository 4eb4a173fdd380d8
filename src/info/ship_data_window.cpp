// The sheet of a single ship.
#include "data/forces/air_list.h"
#include "data/forces/force.h"
#include "data/forces/land.h"
#include "data/forces/ship.h"
#include "data/world/carry.h"
#include "doc/kavrel_doc.h"
#include "editor/edit_record.h"
#include "frame/frame_services.h"
#include "frame/order_times.h"
#include "info/class_data.h"
#include "info/info_windows.h"
#include "info/ship_data.h"
#include "info/ship_data_layout.h"
#include "info/ship_list_window.h"
#include "orders/fleet/scuttle.h"
#include "orders/fleet/ship_name_dialog.h"
#include "platform/desktop.h"
#include "production/air_scrap_dialogs.h"
#include "ui/notify_list_box.h"
#include "ui/question.h"
#include "ui/settings.h"
#include "ui/sheet_view.h"
#include "ui/symbols.h"
#include "ui/type_portrait.h"

namespace {

// Spots and list boxes share one range of ids. The two lists come last and have no entry in
// kSpots.
enum { kScuttle = kFirstControl, kRename, kAircraft, kAircraftList, kCargoList };
// OnSpot has branches for the first three only. Stepping to another ship comes in through
// OnStepRecord.
constexpr CSpot kSpots[] = {{kScuttle, kShipDataScuttle},   {kRename, kShipDataRename},
                            {kAircraft, kShipDataAircraft}, {kPreviousRecord, kShipDataPrevious},
                            {kNextRecord, kShipDataNext},   {kCloseSheet, kShipDataClose}};

// Shows one ship at a time and gives the orders that concern it alone. SetShip chooses the ship,
// Refresh copies its aircraft and cargo into rows for the two lists, and DrawContents reads
// everything else from the ship at each drawing. The ship can vanish while the sheet is open or a
// dialog is up, so m_pShip is tested again after each wait for an answer that is followed by a
// change to the ship.
class CShipDataView : public CSheetView {
 public:
  CShipDataView() : CSheetView("shipdat1.bmp", kSpots) {}

  // Does nothing for null, for the ship already shown, or while CanChangeRecord refuses. The
  // picture is loaded here and not in Refresh, since it depends on the class alone.
  void SetShip(CShip* pShip) {
    if (!pShip || pShip == m_pShip || !CanChangeRecord()) return;
    m_pShip = pShip;
    const CClass& type = *pShip->m_pClass;
    const bool bSubmarine = type.GetShipCategory() == kCategorySubmarine;
    m_picture = LoadTypePicture(bSubmarine ? "SHIPBACK2.bmp" : "SHIPBACK1.bmp", "cls%d.bmp", type.m_nGraphic);
    // A selection belongs to the ship before. With -1 the menu methods return an empty menu until
    // a row is chosen again.
    m_aircraft.SetCurSel(-1);
    m_cargo.SetCurSel(-1);
    Refresh();
  }

  // The lists ask for their rows one at a time through getRow, which indexes the vectors that
  // Refresh fills. The callbacks are set before Create, so that a list has them from its start.
  void OnInitialUpdate() override {
    m_aircraft.getRow = [this](int i) { return CListRow{m_aAircraft[i]}; };
    m_aircraft.getMenu = [this](int i) { return GetAircraftMenu(i); };
    m_aircraft.Create(*this, kAircraftList, kShipAircraftList, kShipAircraftColumns);
    m_cargo.getRow = [this](int i) { return CListRow{m_aCargo[i]}; };
    m_cargo.getMenu = [this](int i) { return GetCargoMenu(i); };
    m_cargo.Create(*this, kCargoList, kShipCargoList, kShipCargoColumns);
  }

  void Refresh() override {
    // The rest of the method still runs after this. The test below then ends it, both for a ship
    // that has gone and for a sheet that has none yet.
    if (m_pShip.HasGone()) GetTopWindow()->PostClose();
    if (!m_pShip) return;
    // The vectors must be renewed before Refill, because getRow looks up the new row numbers in
    // them.
    m_aAircraft = GetShipAircraft(*m_pShip);
    m_aCargo = GetShipCargo(*m_pShip);
    m_aircraft.Refill(static_cast<int>(m_aAircraft.size()));
    m_cargo.Refill(static_cast<int>(m_aCargo.size()));
    Invalidate();
  }
  void EditShown() override {
    if (m_pShip) EditRecord(*m_pShip);
  }
  // If there is no other ship, GetNeighbourShip gives back the same one, and SetShip then leaves
  // the sheet as it is.
  void OnStepRecord(int nBy) override { SetShip(GetNeighbourShip(m_pShip, nBy)); }

  // The tests go from loose to strict. Closing is open at all times, stepping needs a ship of the
  // player's own, and the three orders need an idle main frame as well. The last line is for
  // kAircraft: m_pAirList may be null.
  bool IsSpotEnabled(int nSpot) const override {
    if (nSpot == kCloseSheet) return true;
    if (!m_pShip || !IsOwnShip(*m_pShip)) return false;
    if (nSpot == kPreviousRecord || nSpot == kNextRecord) return true;
    if (!GetMainFrame() || !IsIdle(*GetMainFrame())) return false;
    if (nSpot == kScuttle) return CanScuttle(*m_pShip);
    if (nSpot == kRename) return CanRenameShips();
    return m_pShip->m_pAirList && m_pShip->m_pAirList->GetTotalAircraft() > 0;
  }
  void OnSpot(int nSpot) override {
    if (nSpot == kScuttle) Scuttle();
    if (nSpot == kRename) Rename();
    if (nSpot == kAircraft) ScrapAircraft();
  }
  void OnNotice(int nId, ENotice notice) override {
    if (notice != ENotice::kDoubleClicked) return;
    // A double click runs the first entry of the context menu, so the two cannot drift apart.
    // Without a selection the index is -1 and the menu empty.
    const CActionMenu menu =
        nId == kAircraftList ? GetAircraftMenu(m_aircraft.GetCurSel()) : GetCargoMenu(m_cargo.GetCurSel());
    if (!menu.empty()) menu.front().run();
  }

  CActionMenu GetMenuAt(CPoint at) override {
    if (!m_pShip) return {};
    CClass& type = *m_pShip->m_pClass;
    if (kShipDataCells[kShipClassCell].place.Contains(at)) return RecordMenu(type);
    CBasePoint* pPlace = m_pShip->m_pLocation;
    if (!pPlace || !kShipDataCells[kShipPlaceCell].place.Contains(at)) return {};
    return RecordMenu(*pPlace);
  }

  void DrawContents(CCanvas& canvas) override {
    if (!m_pShip) return;
    const CShip& ship = *m_pShip;
    canvas.Draw(m_picture, kShipDataPicture);
    DrawSign(canvas, kShipDataFlag, kEnsigns, ship.m_nNationality);
    CPoint at = kShipDataSigns;
    for (const int nSign : GetShipSigns(ship)) {
      DrawSign(canvas, at, kShipStateSigns, nSign);
      at.x += kShipStateSigns.cell.cx + 1;
    }
    canvas.Text(kShipDataName, ship.GetName(), FontGothic20, kYellow);
    DrawCells(canvas, kShipDataCells, GetShipFacts(ship));
    const std::vector<CShipGauge> aGauges = GetShipGauges(ship);
    // A total of 0 gives a grey bar instead of a gauge, which tells "unknown or no room" from
    // "empty".
    for (size_t i = 0; i < aGauges.size(); ++i)
      if (aGauges[i].nTotal > 0)
        canvas.Gauge(kShipDataGauges[i], aGauges[i].nTotal, aGauges[i].nValue);
      else
        canvas.Fill(kShipDataGauges[i], kGrey);
    for (int i = 0; i < CClass::kWeaponSlots; ++i) {
      // Each weapon is drawn on a part of the canvas that is moved right, so one set of cells
      // serves all columns: slot 2 starts 2 * 139 = 278 further right.
      CCanvas column = canvas.GetPart(GetClientRect().Moved(i * kShipWeaponStep, 0));
      DrawCells(column, kShipWeaponCells, GetShipWeapon(ship, i));
      const CClass::CWeaponSlot& slot = ship.m_pClass->m_aWeapons[i];
      // The class tells how many salvos the slot holds, the ship how many are left. Only for the
      // player's own ships is this drawn.
      if (IsOwnShip(ship)) DrawSalvos(column, kShipSalvos.TopLeft(), slot.m_nWeapon, slot.m_nSalvos, ship.m_aSalvos[i]);
    }
  }

 private:
  // The row number is used as an index into m_pAirList, so GetShipAircraft has to keep one row for
  // each entry, in the same order. The range is tested against the list itself, as it may have
  // shrunk since the last Refresh.
  CActionMenu GetAircraftMenu(int i) {
    const CAirList* pList = m_pShip && IsOwnShip(*m_pShip) ? m_pShip->m_pAirList.get() : nullptr;
    if (!pList || i < 0 || i >= pList->GetListSize()) return {};
    CAir& air = *(*pList)[i].m_pType;
    return RecordMenu(air);
  }
  // Works like GetAircraftMenu, but an entry without m_pLand has no window to offer and gets an
  // empty menu.
  CActionMenu GetCargoMenu(int i) {
    const CCarryList* pList = m_pShip && IsOwnShip(*m_pShip) ? m_pShip->m_pCargoList.get() : nullptr;
    CLand* pLand = pList && i >= 0 && i < pList->GetSize() ? pList->GetAt(i).m_pLand.Get() : nullptr;
    return pLand ? RecordMenu(*pLand) : CActionMenu{};
  }

  void ScrapAircraft() {
    // Needs a name: a nameless object would be destroyed at the end of this statement, before the
    // dialog opens.
    const CHeldSheet held(*this);
    CAirScrapListDlg(this, *m_pShip).DoModal();
  }
  void Scuttle() {
    const CHeldSheet held(*this);
    const int nAnswer = Ask({.strText = "艦船自沈",
                             .strFirst = "実行",
                             .strSecond = "中止",
                             .nDefault = 2,
                             .strTitle = m_pShip->GetName()});
    // Answer 1 is "実行"; the default is 2, so a hasty key press does not sink the ship.
    if (nAnswer == 1 && m_pShip) ScuttleShip(ActiveDoc(), *m_pShip);
  }

  void Rename() {
    const CHeldSheet held(*this);
    CShipNameChoiceDlg dialog(this, *m_pShip->m_pClass);
    if (dialog.DoModal() != kOk || !m_pShip) return;
    // Id and text are set together, from the same choice, and then the other windows are told.
    m_pShip->m_nNameId = dialog.m_nNameId;
    m_pShip->m_strName = dialog.m_strName;
    NotifyDataChanged(kShipChanged, m_pShip.Get());
  }

  // Not a plain pointer, since Refresh has to learn through HasGone that the ship is no more.
  CRef<CShip> m_pShip;
  CPicture m_picture;
  std::vector<std::vector<CListCell>> m_aAircraft;
  std::vector<std::vector<CListCell>> m_aCargo;
  CNotifyListBox m_aircraft;
  CNotifyListBox m_cargo;
};

}  // namespace

// One window serves all ships: a second call puts the other ship into the same sheet. Open comes
// first, as it gives the view, whose lists SetShip refills.
void ShowShipData(CShip& ship) {
  static CInfoWindow<CShipDataView> window("個艦データ", SHIPDATAFRAME, kShipDataSize);
  window.Open(*Desktop().GetMainWindow()).SetShip(&ship);
}

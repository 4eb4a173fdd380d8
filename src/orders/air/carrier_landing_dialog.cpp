/*
 * Runs the modal window in which a returning air unit is spread over the ships of its fleet.
 * Buttons, rows and the calculator change a CCarrierLanding that the dialog only refers to;
 * ShowLanding then takes a fresh list of the selected ship's aircraft and repaints. Nothing
 * reaches the ships or the unit until OnOK calls Finish. The row selected in the ship list decides
 * which ship the controls and panels apply to, so code that needs a ship first checks that GetShip
 * isn't -1.
 */
#include "orders/air/carrier_landing_dialog.h"

#include "data/forces/air_total.h"
#include "data/forces/force.h"
#include "data/forces/transport_mode.h"
#include "data/world/sinario_header.h"
#include "data/world/weather.h"
#include "doc/kavrel_doc.h"
#include "info/info_windows.h"
#include "orders/air/air_plan_dialog.h"
#include "orders/air/air_sortie_dialog.h"
#include "orders/air/carrier_landing_layout.h"
#include "orders/loading/ship_panel_view.h"
#include "platform/check_flags.h"
#include "platform/text.h"
#include "ui/data_watcher.h"
#include "ui/question.h"
#include "ui/symbols.h"

namespace {

// The order matters, because OnSpot and IsSpotEnabled compare ranges: the three methods must stay
// next to each other, and the two groups of rows must come last. With six rows kRow + 2 is the
// third type and kRow + 8 its clear button.
enum {
  kClearShip = kFirstControl,
  kClear,
  kFillByType,
  kSpreadByType,
  kFillByShip,
  kShipList,
  kAircraftList,
  kRow,  // of a type of aircraft, as the next
  kClearRow = kRow + kLandingRows
};

// The two lists get no spot here; OnInitDialog creates them with their own numbers.
std::vector<CSpot> MakeSpots() {
  std::vector<CSpot> aSpots;
  // These rows have a place but no faces, since DrawUnit paints them itself, lit or not.
  for (int i = 0; i < kLandingRows; ++i) aSpots.push_back({kRow + i, {.place = LandingRow(i)}});
  for (int i = 0; i < kLandingRows; ++i) aSpots.push_back({kClearRow + i, LandingRowClear(i)});
  aSpots.insert(aSpots.end(), {{kClearShip, kLandingClearShip},
                               {kClear, kLandingClear},
                               {kFillByType, kLandingFillByType},
                               {kSpreadByType, kLandingSpreadByType},
                               {kFillByShip, kLandingFillByShip},
                               {kOk, kLandingFinish}});
  return aSpots;
}

}  // namespace

// The landing lives on this stack frame, and the dialog may refer to it because DoModal returns
// only when the window has ended.
void AskLandingOnFleet(CWnd* pParent, CForce& fleet, CAirForce& unit) {
  CCarrierLanding landing(fleet, unit);
  CCarrierLandingDlg(pParent, landing).DoModal();
}

CCarrierLandingDlg::CCarrierLandingDlg(CWnd* pParent, CCarrierLanding& landing)
    : CPictureDialog(pParent, "航空機着艦", "airorg3.bmp", kLandingSize, MakeSpots()), m_landing(landing) {}

bool CCarrierLandingDlg::OnInitDialog() {
  m_ships.getRow = [this](int i) {
    const CShip& ship = *m_landing.GetShips()[i];
    return CListRow{GetShipCells(ship, Format("%3d/%3d", m_landing.GetSpaceUsed(i), ship.m_pClass->m_nAircraft))};
  };
  m_ships.getMenu = [this](int i) { return RecordMenu(*m_landing.GetShips()[i]); };
  m_aboard.getRow = [this](int i) {
    // The row number indexes m_aircraft directly, so the list must be refilled whenever m_aircraft
    // is replaced.
    const CAirEntry& entry = m_aircraft[i];
    return CListRow{GetAircraftRow(*entry.m_pType, {entry.m_nReady, entry.m_nUsed, entry.m_nLanding})};
  };
  m_aboard.getMenu = [this](int i) { return RecordMenu(*m_aircraft[i].m_pType); };
  m_aboard.m_bShowsSelection = false;
  m_ships.Create(*this, kShipList, kLandingShips, kLandingShipColumns);
  m_aboard.Create(*this, kAircraftList, kLandingAircraft, kLandingAircraftColumns);
  m_ships.Refill(m_landing.GetShips().GetSize());
  // Must come before ShowLanding, which reads the selection to know whose aircraft to list.
  m_ships.SetCurSel(0);
  ShowLanding();
  return true;
}

void CCarrierLandingDlg::OnFirstIdle() { PutCursorOn(kFillByShip); }

void CCarrierLandingDlg::ShowLanding() {
  // Without a selected ship the list is emptied, as GetAircraft would otherwise index the ships
  // with -1.
  m_aircraft = GetShip() < 0 ? CAirList() : m_landing.GetAircraft(GetShip());
  // The number of types aboard changes with each landing, so this list is refilled. The number of
  // ships stays the same, and repainting is enough for theirs.
  m_aboard.Refill(m_aircraft.GetListSize());
  for (CWnd* p : std::initializer_list<CWnd*>{&m_ships, &m_aboard, this}) p->Invalidate();
}

// ---- input

bool CCarrierLandingDlg::IsSpotEnabled(int nSpot) const {
  const int nTypes = m_landing.GetTypeCount();
  // A clear button needs only a type in its row, as ClearType works on all ships at once. A
  // landing row also needs a selected ship. With three types, rows 0 to 2 can be used and 3 to 5
  // can't.
  if (nSpot >= kClearRow) return nSpot - kClearRow < nTypes;
  if (nSpot >= kRow) return nSpot - kRow < nTypes && GetShip() >= 0;
  return nSpot != kClearShip || GetShip() >= 0;
}

void CCarrierLandingDlg::OnSpot(int nSpot) {
  // Leaves at once, because nothing has changed yet: the calculator's callback calls ShowLanding
  // when a number is entered.
  if (nSpot >= kRow && nSpot < kClearRow) return AskLanding(nSpot - kRow);
  if (nSpot >= kClearRow) m_landing.ClearType(nSpot - kClearRow);
  if (nSpot == kClearShip) m_landing.ClearShip(GetShip());
  if (nSpot == kClear) m_landing.Clear();
  if (nSpot == kFillByType) m_landing.FillByType();
  if (nSpot == kSpreadByType) m_landing.SpreadByType();
  if (nSpot == kFillByShip) m_landing.FillByShip();
  // After one of the three methods the next step is usually to finish, so the cursor goes there.
  if (nSpot >= kFillByType && nSpot <= kFillByShip) PutCursorOn(kOk);
  ShowLanding();
}

void CCarrierLandingDlg::AskLanding(int nType) {
  // The reason is told here because SetLanding ignores a refused landing without a word.
  if (const CRefusal why = m_landing.CheckLanding(GetShip(), nType)) return Tell(why);
  // The ship is copied when the calculator opens, so the number goes to the ship it was asked for,
  // even if another is selected by then.
  m_calculator.Open(*this, LandingRow(nType), [this, nType, nShip = GetShip()](int n) {
    m_landing.SetLanding(nShip, nType, n);
    ShowLanding();
  });
}

void CCarrierLandingDlg::OnOK() {
  constexpr const char* kWarning = "未着艦の機体があります。\n終了すると不時着しますがよろしいですか？";
  // Has to be asked before Finish, which empties the landings and takes the landed aircraft out of
  // the unit. Any answer but 1 keeps the window open and the landings as they are.
  if (m_landing.GetRemaining() > 0 && AskYesNo(kWarning, 2) != 1) return;
  m_landing.Finish();
  // Sent after Finish, so that whoever reads the fleet in response finds the new air lists.
  NotifyDataChanged(kForceChanged, &m_landing.GetFleet());
  EndDialog(kOk);
}

// Only while it is being debugged: then nothing lands.
void CCarrierLandingDlg::OnClose() {
  if (CheckFlags[CF_RIGHT_CLICK]) EndDialog(kCancel);
}

CActionMenu CCarrierLandingDlg::GetMenuAt(CPoint at) {
  for (int t = 0; t < m_landing.GetTypeCount(); ++t)
    if (CAir& air = m_landing.GetType(t); LandingRow(t).Contains(at)) return RecordMenu(air);
  return {};
}

// ---- painting

void CCarrierLandingDlg::DrawContents(CCanvas& canvas) {
  const CForce& fleet = m_landing.GetFleet();
  canvas.Text(kLandingFleet, fleet.GetName(), FontGothic16Bold);
  DrawSign(canvas, kLandingWeather, kWeatherIcons, ActiveDoc().GetWeather().GetWeatherAt(fleet));
  CAirTotal total;
  // All ships count here, not just the selected one, each with the landings planned for it.
  for (int i = 0; i < m_landing.GetShips().GetSize(); ++i) {
    const CAirList aircraft = m_landing.GetAircraft(i);
    total.AddAirList(&aircraft);
  }
  DrawCells(canvas, kLandingTotals,
            {std::to_string(total.GetFighterCount()), std::to_string(total.GetBomberCount()),
             std::to_string(total.GetReconCount()), std::to_string(total.GetTransportCount()),
             std::to_string(total.GetMissileCount())});
  if (GetShip() >= 0) DrawShip(canvas);
  DrawUnit(canvas);
}

void CCarrierLandingDlg::DrawShip(CCanvas& canvas) {
  const CShip& ship = *m_landing.GetShips()[GetShip()];
  const CClass& type = *ship.m_pClass;
  const int nUsed = m_landing.GetSpaceUsed(GetShip());
  // The limit depends on the present load as well as on the class. The free room and the gauge use
  // it, while the cell with the slash shows the class's own m_nAircraft.
  const int nLimit = GetAircraftRoom(type, nUsed);
  DrawShipPanel(canvas, kLandingShip, ship, m_aircraft);
  DrawCells(canvas, kLandingShipCells,
            {std::to_string(type.m_nAirfield), MarkText(ship.IsOperational()), Format("%dt", ship.m_nLightOil),
             std::to_string(ActiveDoc().GetSinarioHeader().m_nOctane), MarkText(type.m_bCarrierAircraft),
             MarkText(type.m_bShipSeaplanes), MarkText(type.m_bSubmarineAircraft), MarkText(type.m_bLandAircraft),
             Format("%4d/%4d", nUsed, type.m_nAircraft), std::to_string(nLimit - nUsed)});
  canvas.Gauge(kLandingGauge, nLimit, nUsed);
  if (!type.m_bCarrierAircraft) return;
  const CPoint icon = IsTransportLoad(type, nUsed) ? kLandingCarrierTransports : kLandingCarrierWorks;
  // The sign is copied from the part of the background picture that lies below the window.
  canvas.Draw(GetBackground(), CRect::At(icon.x, icon.y, kLandingCarrier.Width(), kLandingCarrier.Height()),
              kLandingCarrier.TopLeft());
}

// Red: the ship refuses the type.
void CCarrierLandingDlg::DrawUnit(CCanvas& canvas) {
  for (int t = 0; t < m_landing.GetTypeCount(); ++t) {
    const int nShip = GetShip();
    const CColor color = nShip >= 0 && m_landing.CheckLanding(nShip, t) ? kRed : kWhite;
    // A lit row swaps its colours: the text colour fills the row and the text turns black. Without
    // a ship no row lights up and all stay white.
    const bool bLit = IsSpotLit(kRow + t) && nShip >= 0;
    const CRect row = LandingRow(t);
    canvas.Fill(row, bLit ? color : kBlack);
    const int nLanding = nShip < 0 ? 0 : m_landing.GetLanding(nShip, t);
    DrawAircraftRow(canvas, row, kLandingRowColumns,
                    GetAircraftRow(m_landing.GetType(t), {m_landing.GetRemaining(t), nLanding}), bLit ? kBlack : color);
  }
  DrawCells(canvas, {&kLandingRemaining, 1}, {Format("%d機", m_landing.GetRemaining())});
}

/*
 * Shows what scrapping would do and gives the order on confirmation. The quantity dialog
 * recalculates its table from the current quantity at each drawing and leaves limits and
 * bookkeeping to CAirScrap. The ship dialog is a list whose amounts are marks in its own
 * CShipAirScrap, so closing it without the scrap button leaves the ship as it was.
 */
#include "production/air_scrap_dialogs.h"

#include "data/forces/air_texts.h"
#include "data/forces/engine.h"
#include "data/forces/ship.h"
#include "data/world/material.h"
#include "info/info_windows.h"
#include "platform/text.h"
#include "production/air_scrap_layout.h"
#include "ui/symbols.h"

namespace {
enum { kScrap = kFirstControl, kAircraft };

// The first index is 0 for the stockpile and 1 for a base, as in kAirScrapSizes. The quantity
// field lies at the same place in both.
constexpr CSpot kAmountSpots[2][3] = {
    {{kCancel, kAirScrapClose[0]}, {kOk, kAirScrapOk[0]}, {kQuantityField, {.place = kAirScrapAmount}}},
    {{kCancel, kAirScrapClose[1]}, {kOk, kAirScrapOk[1]}, {kQuantityField, {.place = kAirScrapAmount}}}};
// Enter must not scrap what is marked: it isn't kOk.
constexpr CSpot kListSpots[] = {{kCancel, kShipAirScrapClose}, {kScrap, kShipAirScrapOk}};
}  // namespace

// ---- how many of one type

CAirScrapAmountDlg::CAirScrapAmountDlg(CWnd* pParent, CAirScrap& scrap)
    : CQuantityDlg(pParent, "廃棄", scrap.GetBase() ? "scrap6.bmp" : "scrap1.bmp",
                   kAirScrapSizes[scrap.GetBase() ? 1 : 0], kAmountSpots[scrap.GetBase() ? 1 : 0]),
      m_scrap(scrap) {
  m_bShowsMaximum = false;
}

// The order is booked before the base class handles OK. Scrap itself cuts m_nQuantity to the
// maximum.
void CAirScrapAmountDlg::OnOK() {
  m_scrap.Scrap(m_nQuantity);
  CQuantityDlg::OnOK();
}

void CAirScrapAmountDlg::DrawContents(CCanvas& canvas) {
  const CAir& air = m_scrap.GetAir();
  canvas.Text(kAirScrapName, air.m_strName);
  canvas.Text(kAirScrapStock, std::to_string(m_scrap.GetStock()), FontGothic14, kWhite, kRight);
  DrawSymbol(canvas, kAirScrapSymbol.TopLeft(), "airsymbg.bmp", "airsym%d.bmp", air.m_nSmallGraphic);

  const CAirScrap::CReclaimed reclaimed = m_scrap.GetReclaimed(m_nQuantity);
  // Each row shows now, change and sum: 120 held and 7 gained give 120, 7, 127. Nothing is booked
  // yet, so the sum is a forecast.
  const auto drawRow = [&](int nRow, int nNow, int nChange) {
    const int aValues[] = {nNow, nChange, nNow + nChange};
    for (int i = 0; i < 3; ++i)
      canvas.Text(AirScrapValue(nRow, i), std::to_string(aValues[i]), FontGothic14, kWhite, kRight);
  };
  drawRow(0, m_scrap.GetHeld(kIron), reclaimed.nIron);
  drawRow(1, m_scrap.GetHeld(kAluminium), reclaimed.nAluminium);
  drawRow(2, m_scrap.GetHeld(kAmmunition), reclaimed.nAmmunition);
  // The engine row is for the stockpile; at a base the iron of the engines is already part of row
  // 0.
  if (m_scrap.GetBase() || !air.m_pEngine) return;
  drawRow(3, air.m_pEngine->m_nStock, reclaimed.nEngines);
  canvas.Text(kAirScrapEngine, air.m_pEngine->m_strName);
}

// ---- which ones aboard a ship

CAirScrapListDlg::CAirScrapListDlg(CWnd* pParent, CShip& ship)
    : CPictureDialog(pParent, "搭載機の廃棄", "airscrap1.bmp", kShipAirScrapSize, kListSpots), m_scrap(ship) {}

bool CAirScrapListDlg::OnInitDialog() {
  // Rows are read from what stays aboard, so the ready and used figures fall as the marked figure
  // rises.
  m_list.getRow = [this](int i) {
    const CAirEntry& rest = m_scrap.GetRest()[i];
    const CAir& air = *rest.m_pType;
    return CListRow{{air.m_strName, std::to_string(air.m_nLaunchLevel), AirShortRoleNames[air.m_nRole],
                     AirShortBasingNames[air.m_nBasing], std::to_string(rest.m_nReady), std::to_string(rest.m_nUsed),
                     std::to_string(m_scrap.GetMarked(i))}};
  };
  m_list.getAmount = [this](int i) { return m_scrap.GetMarked(i); };
  // The repaint is needed because the space figure depends on the marks, as does whether the scrap
  // button is enabled.
  m_list.setAmount = [this](int i, int nAmount) {
    m_scrap.Mark(i, nAmount);
    Invalidate();
  };
  m_list.getMenu = [this](int i) { return RecordMenu(*m_scrap.GetRest()[i].m_pType); };
  m_list.Create(*this, kAircraft, kShipAirScrapList, kShipAirScrapColumns);
  // Filling once is enough: marking changes the figures in a row, but a type with all its aircraft
  // marked keeps its row.
  m_list.Refill(m_scrap.GetRest().GetListSize());
  m_list.SetCurSel(0);
  // The focus is set by hand, hence the false returned to the dialog's start.
  m_list.SetFocus();
  return false;
}

bool CAirScrapListDlg::IsSpotEnabled(int nSpot) const { return nSpot != kScrap || m_scrap.HasMarked(); }

// The ship's air list is replaced here; until then the marks exist in m_scrap alone.
void CAirScrapListDlg::OnSpot(int nSpot) {
  if (nSpot != kScrap) return;
  m_scrap.Scrap();
  EndDialog(kOk);
}

// Counts the space of what stays, so the player sees the room gained before confirming. The second
// figure comes from the ship's class.
void CAirScrapListDlg::DrawContents(CCanvas& canvas) {
  const CClass* pClass = m_scrap.GetShip().m_pClass;
  canvas.Text(kShipAirScrapSpace, Format("%4d/%4d", m_scrap.GetRest().GetSpaceUsed(), pClass->m_nAircraft),
              FontGothic14, kWhite, kCenter);
}

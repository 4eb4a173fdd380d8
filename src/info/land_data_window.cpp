/*
 * Shows one land weapon in a single window that is used again for the next one. SetLand takes the
 * weapon, loads its picture and ends in Refresh, which finds out whether the list of holders can
 * be offered. Drawing, buttons and menu then read m_pLand and m_bHasHolders. Stepping to a
 * neighbour goes through SetLand as well.
 */
#include "info/land_data_window.h"

#include "data/forces/chassis.h"
#include "data/forces/land.h"
#include "doc/kavrel_doc.h"
#include "info/deployment_list_dialog.h"
#include "info/holders.h"
#include "info/info_windows.h"
#include "info/land_data.h"
#include "info/land_data_layout.h"
#include "info/land_list_window.h"
#include "platform/desktop.h"
#include "ui/settings.h"
#include "ui/symbols.h"
#include "ui/type_portrait.h"

namespace {

enum { kHistory = kFirstControl, kHolders };
constexpr CSpot kSpots[] = {{kHistory, kLandDataHistory},
                            {kHolders, kLandDataHolders},
                            {kPreviousRecord, kLandDataPrevious},
                            {kNextRecord, kLandDataNext},
                            {kCloseSheet, kLandDataClose}};

// The list is filled only to see whether it stays empty. The national stockpile counts as a holder
// too.
bool HasHolders(CLand& land) {
  CPositionList holders;
  ListLandHolders(ActiveDoc(), land, holders);
  return holders.GetSize() > 0;
}

}  // namespace

void ShowLandData(CLand& land) {
  // Static, so the window is made at the first call and used again by later ones.
  static CInfoWindow<CLandDataView> window("陸上兵力データ", LANDDATAFRAME, kLandDataSize);
  window.Open(*Desktop().GetMainWindow()).SetLand(land);
}

CLandDataView::CLandDataView() : CSheetView("Landdat1.bmp", kSpots) {}

void CLandDataView::SetLand(CLand& land) {
  // CanChangeRecord may refuse, so the sheet can still show the former weapon after this call.
  if (&land == m_pLand || !CanChangeRecord()) return;
  m_pLand = &land;
  m_picture = LoadTypePicture("LandBG1.bmp", "land%d.bmp", land.m_nGraphic);
  Refresh();
}

void CLandDataView::Refresh() {
  // The method goes on after asking the window to close; the next line therefore tests m_pLand
  // before it uses it.
  if (m_pLand.HasGone()) GetTopWindow()->PostClose();
  // Holders that the player may not know of turn the button off just as having none does. The walk
  // over bases and ships comes last and is skipped if an earlier test fails.
  m_bHasHolders = m_pLand && AreLandHoldersKnown(*m_pLand) && HasHolders(*m_pLand);
  Invalidate();
}

void CLandDataView::OnStepRecord(int nBy) {
  if (CLand* pNeighbour = GetNeighbourLand(m_pLand, nBy)) SetLand(*pNeighbour);
}

bool CLandDataView::IsSpotEnabled(int nSpot) const {
  if (nSpot == kHistory) return m_pLand && m_pLand->m_nHistory >= 0;
  return nSpot != kHolders || m_bHasHolders;
}

void CLandDataView::OnSpot(int nSpot) {
  // Uses m_pLand untested, here and below: IsSpotEnabled offers the history only with a weapon,
  // and the holders only if the last Refresh found some.
  if (nSpot == kHistory) ShowLandHistory(*m_pLand);
  if (nSpot == kHolders) CDeploymentListDlg(this, *m_pLand).RunOver(*this);
}

CActionMenu CLandDataView::GetMenuAt(CPoint at) {
  CChassis* pChassis = m_pLand ? m_pLand->m_pChassis.Get() : nullptr;
  // Only the chassis cell has a menu, and only if the weapon has a chassis.
  if (!pChassis || !kLandDataChassis.Contains(at)) return {};
  return RecordMenu(*pChassis);
}

void CLandDataView::DrawContents(CCanvas& canvas) {
  if (!m_pLand) return;
  const CLand& land = *m_pLand;
  canvas.Draw(m_picture, kLandDataPicture.TopLeft());
  DrawSign(canvas, kLandDataFlag.TopLeft(), kNationFlags, NationFlagRow(land.m_nNationality));
  canvas.Text(kLandDataTitle, land.m_strCommonName, FontGothic16, kYellow);
  canvas.Text(kLandDataNote, GetLandTransportText(land), FontGothic14, kYellow);
  DrawCells(canvas, kLandDataCells, GetLandTexts(land));
  // A gauge needs a full length above 0. Otherwise its place is filled with grey, as it is for
  // weapons without development points.
  if (HasDevelopmentPoints(land) && land.m_nRequiredPoints > 0)
    canvas.Gauge(kLandDataGauge, land.m_nRequiredPoints, land.m_nCurrentPoints);
  else
    canvas.Fill(kLandDataGauge, kGrey);
}

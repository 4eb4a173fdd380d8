/*
 * Shows the data sheet of one aircraft type in a window that is used again for the next. A new
 * type comes in through SetAir, from outside or by stepping through the document's types; it loads
 * the pictures, then Refresh looks up holders and series and redraws. DrawContents reads the type
 * itself anew each time, while pictures, holders and series are as of the last load or Refresh.
 */
#include "info/air_data_window.h"

#include "data/forces/engine.h"
#include "data/forces/nationality.h"
#include "doc/kavrel_doc.h"
#include "info/air_data.h"
#include "info/air_data_layout.h"
#include "info/deployment_list_dialog.h"
#include "info/holders.h"
#include "info/info_windows.h"
#include "platform/desktop.h"
#include "ui/settings.h"
#include "ui/symbols.h"
#include "ui/type_portrait.h"

namespace {

// The last one is the id of the list box, not of a button, so it has no entry in kSpots.
enum { kHistory = kFirstControl, kHolders, kLineUp, kSeriesList };
constexpr CSpot kSpots[] = {{kHistory, kAirDataHistory},         {kHolders, kAirDataHolders},
                            {kPreviousRecord, kAirDataPrevious}, {kNextRecord, kAirDataNext},
                            {kCloseSheet, kAirDataClose},        {kLineUp, kAirDataLineUp}};
// Two columns for the two texts of GetAirVariantTexts, within a list 162 wide.
constexpr CColumn kSeriesColumns[] = {{2, 102}, {104, 160}};

// Of the flags, by the type's nation.
constexpr int kAustralian = 10;
// Indexed by m_nNationality, so the entries must keep the order of that enumeration.
constexpr int kFlags[] = {kJapanese, kJapanese, kAmerican,   kBritish, kSoviet, kDutch,
                          kChinese,  kThai,     kAustralian, kFrench,  kGerman, kItalian};

// The engine's kind, one higher. 4: there is none.
int GetEnginePicture(const CAir& air) { return air.m_pEngine ? air.m_pEngine->m_nKind + 1 : 4; }

// Builds the whole list just to learn whether it is empty. Refresh keeps the answer, so that
// asking for a button's state doesn't repeat the search.
bool HasHolders(CAir& air) {
  CPositionList holders;
  ListAirHolders(ActiveDoc(), air, holders);
  return holders.GetSize() > 0;
}

}  // namespace

void ShowAirData(CAir& air) {
  static CInfoWindow<CAirDataView> window("航空機データ", AIRDATAFRAME, kAirDataSize);
  // A window already open still shows its former type, hence SetAir. For a view just made with
  // this type SetAir returns at once.
  window.Open(*Desktop().GetMainWindow(), air).SetAir(air);
}

CAirDataView::CAirDataView(CAir& air) : CSheetView("Airdat1.bmp", kSpots), m_pAir(&air) {}

void CAirDataView::OnInitialUpdate() {
  // Both callbacks index m_series by row, so the list's row count must always match that array.
  m_list.getRow = [this](int i) { return CListRow{GetAirVariantTexts(*m_series[i])}; };
  m_list.getMenu = [this](int i) { return RecordMenu(*m_series[i]); };
  m_list.Create(*this, kSeriesList, kAirDataSeries, kSeriesColumns, 2);
  LoadPictures();
  Refresh();
}

void CAirDataView::SetAir(CAir& air) {
  // The check has to come before m_pAir changes: when the record can't be left, the sheet stays as
  // it is.
  if (&air == m_pAir || !CanChangeRecord()) return;
  m_pAir = &air;
  LoadPictures();
  Refresh();
}

// Uses m_pAir without a test, so it may be called only while there is a type.
void CAirDataView::LoadPictures() {
  m_side = LoadTypePicture("airback1.bmp", "air%d.bmp", m_pAir->m_nGraphic);
  // An engine of kind 0 gives ENG1.BMP, a type without engine ENG4.BMP.
  m_engine = LoadNumbered("ENG%d.BMP", GetEnginePicture(*m_pAir));
}

void CAirDataView::Refresh() {
  // Without a type there is nothing left to show, so the window closes.
  if (!m_pAir) return GetTopWindow()->PostClose();
  m_bHasHolders = HasHolders(*m_pAir);
  m_series = GetVariantsOfBase(*m_pAir);
  // After m_series is filled, because the rows are read from it.
  m_list.Refill(m_series.GetSize());
  Invalidate();
}

void CAirDataView::OnStepRecord(int nBy) {
  const CAirArray& types = ActiveDoc().GetAirArray();
  // Goes round at both ends. Adding the size keeps the sum from going negative: of 50 types, one
  // step back from 0 gives 49, and one step on from 49 gives 100 % 50 = 0.
  SetAir(*types[(types.IndexOf(m_pAir) + nBy + types.GetSize()) % types.GetSize()]);
}

bool CAirDataView::IsSpotEnabled(int nSpot) const {
  switch (nSpot) {
    case kHistory:
      // A negative m_nHistory means that there is no history to open.
      return m_pAir && m_pAir->m_nHistory >= 0;
    case kHolders:
      // An enemy type doesn't tell where it is deployed, even when it has holders.
      return m_pAir && m_bHasHolders && !IsAirHidden(*m_pAir);
    case kLineUp:
      return m_pAir && HasAirLineUp(*m_pAir);
    default:
      return true;
  }
}

// Uses m_pAir untested: IsSpotEnabled gives false for these three buttons when there is no type.
void CAirDataView::OnSpot(int nSpot) {
  if (nSpot == kHistory) ShowAirHistory(*m_pAir);
  if (nSpot == kHolders) CDeploymentListDlg(this, *m_pAir).RunOver(*this);
  if (nSpot == kLineUp) ShowAirLineData(*m_pAir);
}

CActionMenu CAirDataView::GetMenuAt(CPoint at) {
  if (!m_pAir) return {};
  CEngine* pEngine = m_pAir->m_pEngine;
  CAir* pBase = GetSeriesBase(*m_pAir);
  // The engine is named in two places, its own group and the costs, and both give its menu.
  if (pEngine && (kAirEngineCells[0].place.Contains(at) || kAirCostCells[4].place.Contains(at)))
    return RecordMenu(*pEngine);
  // A guided missile has no base, so its empty cell gives no menu.
  if (pBase && kAirParentCell.place.Contains(at)) return RecordMenu(*pBase);
  return {};
}

void CAirDataView::DrawContents(CCanvas& canvas) {
  if (!m_pAir) return;
  CAir& air = *m_pAir;
  canvas.Draw(m_side, kAirDataPicture.TopLeft());
  canvas.Draw(m_engine, kAirDataEnginePicture.TopLeft());
  DrawSign(canvas, kAirDataFlag.TopLeft(), kNationFlags, kFlags[air.m_nNationality]);

  canvas.Text(kAirDataTitle, air.m_strCommonName, FontGothic16, kYellow);
  if (air.m_bDoubleAntiSubRange) canvas.Text(kAirDataNote, "※対潜哨戒航続は通常哨戒の５分の１", FontGothic14, kYellow);
  DrawCells(canvas, kAirTypeCells, GetAirTypeTexts(air));
  DrawCells(canvas, kAirPerformanceCells, GetAirPerformanceTexts(air));
  DrawCells(canvas, kAirReliabilityCells, GetAirReliabilityTexts(air));
  // AirFitCells has seven rows, so kSlots must not exceed that.
  for (int nSlot = 0; nSlot < CAir::kSlots; ++nSlot) DrawCells(canvas, AirFitCells(nSlot), GetAirFitTexts(air, nSlot));
  DrawCells(canvas, kAirEngineCells, GetAirEngineTexts(air));
  DrawCells(canvas, kAirDataDevelopmentCells, GetAirDevelopmentTexts(air));
  DrawCells(canvas, kAirCostCells, GetAirCostTexts(air));
  // The same test as for the points in figures; otherwise the bar would give them away.
  if (AreAirPointsKnown(air)) canvas.Gauge(kAirDataGauge, air.m_nRequiredPoints, air.m_nCurrentPoints, {255, 255, 97});
  // For the first type of a series this is its own name.
  if (const CAir* pBase = GetSeriesBase(air)) canvas.Text(kAirParentCell.place, pBase->m_strName);
}

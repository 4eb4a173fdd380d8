// The data sheet of an engine, with the aircraft that it drives.
#include "data/forces/air_array.h"
#include "data/forces/engine.h"
#include "doc/kavrel_doc.h"
#include "editor/edit_record.h"
#include "info/engine_data.h"
#include "info/engine_data_layout.h"
#include "info/engine_list_window.h"
#include "info/info_windows.h"
#include "platform/desktop.h"
#include "platform/text.h"
#include "ui/notify_list_box.h"
#include "ui/settings.h"
#include "ui/sheet_view.h"
#include "ui/symbols.h"

namespace {

constexpr int kAircraft = kFirstControl;
constexpr CSpot kSpots[] = {{kCloseSheet, kEngineDataClose}};

// Shows one engine at a time. SetEngine stores it and Refresh collects its aircraft in m_aircraft,
// which the list's callbacks index by row. m_pEngine can be empty, so the methods test it before
// they use the record.
class CEngineDataView : public CSheetView {
 public:
  CEngineDataView() : CSheetView("MOTDAT1.bmp", kSpots) {}

  void SetEngine(CEngine& engine) {
    // Choosing the engine already shown does nothing, and when CanChangeRecord refuses, the sheet
    // stays with its present one.
    if (&engine == m_pEngine || !CanChangeRecord()) return;
    m_pEngine = &engine;
    Refresh();
  }

  void OnInitialUpdate() override {
    m_list.getRow = [this](int i) { return GetRow(*m_aircraft[i]); };
    m_list.getMenu = [this](int i) { return RecordMenu(*m_aircraft[i]); };
    m_list.Create(*this, kAircraft, kEngineAircraft, kEngineAircraftColumns, 3);
  }
  void Refresh() override {
    if (m_pEngine.HasGone()) GetTopWindow()->PostClose();
    m_aircraft.RemoveAll();
    // Custom aircraft are left out, and after kEngineAircraftRows entries, 16, no more are added.
    for (CAir* pAir : ActiveDoc().GetAirArray())
      if (m_pEngine && pAir->m_pEngine == m_pEngine && !pAir->m_bCustom && m_aircraft.GetSize() < kEngineAircraftRows)
        m_aircraft.Add(pAir);
    // This comes after m_aircraft is complete, since the row numbers given to the callbacks are
    // indexes into it.
    m_list.Refill(m_aircraft.GetSize());
    Invalidate();
  }
  void EditShown() override {
    if (m_pEngine) EditRecord(*m_pEngine);
  }
  void OnStepRecord(int nBy) override {
    // Stepping goes through SetEngine, so CanChangeRecord can refuse it too.
    if (CEngine* pNeighbour = GetNeighbourEngine(m_pEngine, nBy)) SetEngine(*pNeighbour);
  }

  void DrawContents(CCanvas& canvas) override {
    if (!m_pEngine) return;
    const CEngine& engine = *m_pEngine;
    canvas.Text(kEngineDataTitle, engine.m_strName, FontGothic16, kYellow);
    canvas.Draw(LoadNumbered("ENG%d.BMP", engine.m_nKind + 1), kEngineDataPicture.TopLeft());
    // The background already says 出力. For a jet the 推力 label is copied over it from the strip
    // below the visible part; both pieces are 27 by 15, so the old label is covered exactly.
    if (engine.IsJet()) canvas.Draw(GetBackground(), kEngineThrustLabel, kEngineOutputLabel.TopLeft());
    DrawCells(canvas, kEngineDataCells, GetEngineTexts(engine));
    // The gauge would give away the points that the texts replace by dashes.
    if (!IsEngineHidden(engine)) canvas.Gauge(kEngineDataGauge, engine.m_nPeriod, engine.m_nPoints);
  }

 private:
  static CListRow GetRow(const CAir& air) {
    const std::string strEngines = FullWidth(air.m_nEngines);
    // A foreign aircraft gets two cells instead of four, which leaves its state and stock untold.
    if (!air.IsJapanese()) return {{air.m_strName, strEngines}};
    return {{air.m_strName, strEngines, DevelopmentStateNames[air.m_nDevelopmentState], std::to_string(air.m_nStock)}};
  }

  CRef<CEngine> m_pEngine;
  CAirArray m_aircraft;
  CNotifyListBox m_list;
};

}  // namespace

void ShowEngineData(CEngine& engine) {
  // One window serves all engines: a later call opens the same one and only exchanges the record.
  static CInfoWindow<CEngineDataView> window("発動機データ", ENGINEDATAFRAME, kEngineDataSize);
  window.Open(*Desktop().GetMainWindow()).SetEngine(engine);
}

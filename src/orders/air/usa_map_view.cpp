/*
 * Writes the current values over the painted map: weather, national state, production, a frame
 * around the selected base and the mark of the flying unit. Opened for information, it also brings
 * up the target dialog through an idle step and goes back to the phase screen once that is closed.
 */
#include "orders/air/usa_map_view.h"

#include "allies/convoys.h"
#include "data/forces/air_force.h"
#include "data/world/base.h"
#include "data/world/national.h"
#include "data/world/off_map_places.h"
#include "data/world/weather.h"
#include "doc/kavrel_doc.h"
#include "doc/map_selection.h"
#include "doc/work/air_mission_work.h"
#include "frame/frame_services.h"
#include "frame/main_frame.h"
#include "map/map_marks_layout.h"
#include "orders/air/us_mainland.h"
#include "orders/air/us_target_dialog.h"
#include "orders/air/usa_map_layout.h"
#include "platform/desktop.h"
#include "platform/text.h"
#include "ui/steps.h"

CUsaMapView::CUsaMapView(const CScreenEntry& entry) : m_bInformation(entry.bInformation) {
  SetBackground("usamap1.bmp");
  m_aircraft.Load(kAirUnitMarks);
}

void CUsaMapView::OnInitialUpdate() {
  if (m_bInformation) Desktop().SetIdleMessage(*this, kStepReady);
}

void CUsaMapView::OnStep(CStep& step) {
  if (step.nCode != kStepReady) return CPictureView::OnStep(step);
  // The null unit puts the dialog into its viewing mode. DoModal returns when it is closed, and
  // only then is the screen left.
  CUsaTargetSelectDlg(GetMainFrame(), nullptr).DoModal();
  ReturnToPhaseScreen();
}

void CUsaMapView::DrawContents(CCanvas& canvas) {
  // The order gives the rows of UsaProduction: aircraft, land weapons, ships.
  constexpr int kFactories[] = {kUsAirFactory, kUsLandWeaponFactory, kUsShipyard};
  CKavrelDoc& doc = ActiveDoc();
  const auto number = [&](const CRect& rect, int n, const char* pszFormat = "%d") {
    canvas.Text(rect, Format(pszFormat, n), FontGothic14, kWhite, kRight);
  };
  // The same index picks the base and the row painted for it; a base that doesn't exist leaves its
  // cell blank.
  for (int i = 0; i < kUsaCities; ++i)
    if (const CBase* p = doc.GetOffMapBase(kFirstCoastFactory + i))
      canvas.Text(UsaWeather(i), WeatherNames[doc.GetWeather().GetWeatherAt(*p)], FontGothic14, kWhite, kCenter);
  if (const CNational* p = doc.GetNational(kNationUsa)) {
    number(kUsaWill, p->m_nWarMorale);
    number(kUsaPower, p->m_nCivilLevel);
  }
  number(kUsaConvoyRate, GetUsaConvoyRate(doc), "%d%%");
  for (int i = 0; i < static_cast<int>(std::size(kFactories)); ++i) {
    const CUsProduction production = GetUsProduction(doc, kFactories[i]);
    number(UsaProduction(i, 0), production.nPower);
    number(UsaProduction(i, 1), production.nOutput);
  }

  // The frame reaches 9 pixels to each side of the point. Only off-map bases get one, as their
  // positions are the ones that refer to this picture.
  if (const CBasePoint* p = GetSelectedPoint(doc); p && p->IsBase() && p->AsBase()->m_bOffMap)
    canvas.Frame(CRect::At(p->m_ptPos.x - 9, p->m_ptPos.y - 9, 18, 18), kYellow);
  const CAirMissionWork& work = *doc.Work().m_pAirMission;
  // The marks are numbered in groups of eight directions per mission: mission 2 in direction 3 is
  // mark 19.
  if (work.m_bShowAirUnit && work.m_pAirUnit)
    m_aircraft.DrawAround(canvas, 8 * work.m_pAirUnit->m_nMission + work.m_pAirUnit->GetPathDirection(),
                          work.m_pAirUnit->GetFlightPoint());
}

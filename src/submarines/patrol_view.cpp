/*
 * Lets the player pick a patrol sea, lists its squadrons and shows the weather and how many of the
 * places are taken. The constructor opens the phase and RunPhase() lets the patrols act. Drawing
 * compares the present squadrons with the counts kept from before the run, to show where some have
 * left.
 */
#include "submarines/patrol_view.h"

#include "data/forces/force.h"
#include "data/world/base.h"
#include "data/world/weather.h"
#include "doc/frame_link.h"
#include "doc/kavrel_doc.h"
#include "platform/text.h"
#include "submarines/distant_patrols.h"
#include "submarines/patrol_layout.h"

namespace {

constexpr int kFirstSea = kFirstControl;

std::vector<CSpot> MakeSpots() {
  std::vector<CSpot> spots{{kEndPhase, kSubmarineEnd}};
  for (int i = 0; i < kPatrolSeas; ++i)
    spots.push_back({.nId = kFirstSea + i, .layout = {.place = kPatrolBoxes[i]}, .bBrightens = true});
  return spots;
}

CForceArray GetSquadrons(int nSea) {
  return ActiveDoc().GetForceArray().GetSubmarinesAtOffMapBase(kFirstPatrolSea + nSea);
}

}  // namespace

CPatrolSeasView::CPatrolSeasView(const CScreenEntry& entry) : CSubmarineView(entry, "SUBOPE1.BMP", MakeSpots()) {
  if (entry.bPhaseStart) BeginOffMapPatrols(ActiveDoc());
}

void CPatrolSeasView::RunPhase() {
  // The counts must be taken before the run, which sends squadrons home and so changes them.
  for (int i = 0; i < kPatrolSeas; ++i) m_aBefore[i] = GetSquadrons(i).GetSize();
  RunOffMapPatrols(ActiveDoc(), GetStage());
}

void CPatrolSeasView::OnSpot(int nSpot) { ShowList(kFirstPatrolSea + nSpot - kFirstSea); }

void CPatrolSeasView::DrawContents(CCanvas& canvas) {
  CSubmarineView::DrawContents(canvas);
  CKavrelDoc& doc = ActiveDoc();
  for (int i = 0; i < kPatrolSeas; ++i) {
    const CBase* const pSea = doc.GetOffMapBase(kFirstPatrolSea + i);
    if (!pSea) return;
    const CForceArray squadrons = GetSquadrons(i);
    const int nWeather = doc.GetWeather().GetWeatherAt(*pSea);
    canvas.Text(PatrolWeather(i), WeatherNames[nWeather], FontGothic14, kWhite, kCenter);
    canvas.Text(PatrolCount(i), FullWidth(Format("%d/%d", squadrons.GetSize(), kMostPatrols)), FontGothic14, kWhite,
                kCenter);
    for (int k = 0; k < squadrons.GetSize(); ++k) DrawSquadron(canvas, *squadrons[k], PatrolPlace(i, k));
    // With 3 before and 1 now, a single icon marks the return of both. The counts start at 0, so
    // nothing is marked until the phase has run.
    if (squadrons.GetSize() < m_aBefore[i]) DrawIcon(canvas, kIconFull, PatrolHome(i));
  }
}

/*
 * Lets the player pick a mission, lists its squadrons and shows how far each has come. Spots,
 * missions and off-map bases are numbered in step, so adding or taking off a first value leads
 * from one to another. The constructor opens the phase, RunPhase() carries it out, and drawing
 * reads the squadrons from the document each time.
 */
#include "submarines/mission_view.h"

#include "data/forces/force.h"
#include "data/world/base.h"
#include "data/world/sinario_header.h"
#include "doc/frame_link.h"
#include "doc/kavrel_doc.h"
#include "doc/mission_enemies.h"
#include "platform/text.h"
#include "submarines/mission_layout.h"
#include "submarines/special_missions.h"

namespace {

constexpr int kFirstMission = kFirstControl;

std::vector<CSpot> MakeSpots() {
  std::vector<CSpot> spots{{kEndPhase, kSubmarineEnd}};
  for (int i = 0; i < kMissionCount; ++i)
    spots.push_back({.nId = kFirstMission + i, .layout = {.place = kMissionPlaces[i].box}, .bBrightens = true});
  return spots;
}

bool IsOpen(int nMission) { return IsSpecialSeaAreaAtWar(ActiveDoc(), kFirstMissionArea + nMission); }

}  // namespace

CSpecialMissionsView::CSpecialMissionsView(const CScreenEntry& entry)
    : CSubmarineView(entry, "Subope2.bmp", MakeSpots()) {
  // Coming back to the screen within the phase must not begin it again.
  if (entry.bPhaseStart) BeginSpecialMissions(ActiveDoc());
}

bool CSpecialMissionsView::IsSpotEnabled(int nSpot) const {
  // The end button is tested first, as it has no mission number to look up.
  return CSubmarineView::IsSpotEnabled(nSpot) && (nSpot == kEndPhase || IsOpen(nSpot - kFirstMission));
}

void CSpecialMissionsView::RunPhase() { RunSpecialMissions(ActiveDoc(), GetStage()); }

void CSpecialMissionsView::OnSpot(int nSpot) { ShowList(kFirstMissionArea + nSpot - kFirstMission); }

void CSpecialMissionsView::DrawContents(CCanvas& canvas) {
  CSubmarineView::DrawContents(canvas);
  const CSinarioHeader& header = ActiveDoc().GetSinarioHeader();
  canvas.Text(kMissionCanal,
              header.m_nCanalClosedTurns ? Format("修理完了迄%dﾀｰﾝ", header.m_nCanalClosedTurns) : "ﾊﾟﾅﾏ運河通行可");
  for (int i = 0; i < kMissionCount; ++i) DrawMission(canvas, i);
}

void CSpecialMissionsView::DrawMission(CCanvas& canvas, int nMission) {
  const CMissionPlace& place = kMissionPlaces[nMission];
  const auto iconAt = [](CPoint middle) {
    return CPoint{middle.x - kSquadronIconSize.cx / 2, middle.y - kSquadronIconSize.cy / 2};
  };
  int nOut = 0, nAtWork = 0, nBack = 0;
  for (const CForce* p : GetMissionSquadrons(ActiveDoc(), nMission)) {
    const int nState = p->m_nMissionState;
    // Placing and counting happen in one expression. Under way, the leg count picks the point. At
    // work, the old count picks the slot, so the fourth squadron gets slot 3, the first of the
    // second row. In another state it waits at the start, uncounted.
    DrawSquadron(canvas, *p,
                 nState == kMissionOutbound ? (++nOut, iconAt(GetMissionPoint(nMission, false, p->m_nMissionLegs)))
                 : nState == kMissionAtWork ? GetMissionSlot(nMission, nAtWork++)
                 : nState == kMissionReturn ? (++nBack, iconAt(GetMissionPoint(nMission, true, p->m_nMissionLegs)))
                                            : place.start);
  }
  const int aCounts[] = {nOut, nAtWork, nBack};
  for (int i = 0; i < 3; ++i)
    canvas.Text(MissionCount(nMission, i), FullWidth(aCounts[i]), FontGothic14, kWhite, kCenter);
  // A red bar marks a mission whose waters are not at war.
  if (!IsOpen(nMission))
    canvas.Fill({place.box.left + 2, place.box.top + 8, place.box.right - 2, place.box.top + 11}, kRed);
}

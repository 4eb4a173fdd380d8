/*
 * Runs the small window that tells the player what to pick next and offers up to three buttons.
 * The mode decides everything: SetMode takes picture, size and spots from kMapGuideLayouts,
 * GetTexts gathers the current words from the work state, and OnSpot posts the step that kSteps
 * lists for the button. The window carries out none of these steps itself.
 */
#include "map/map_guide_window.h"

#include <vector>

#include "data/forces/army_rute.h"
#include "data/world/base_point.h"
#include "doc/frame_link.h"
#include "doc/kavrel_doc.h"
#include "doc/work/air_mission_work.h"
#include "doc/work/map_display_work.h"
#include "doc/work/scale_work.h"
#include "platform/frame.h"
#include "platform/text.h"
#include "ui/settings.h"
#include "ui/steps.h"

namespace {

// The first three are also columns of kSteps. kRange lies outside them, so OnSpot has to deal with
// it before it indexes the table.
enum ESpot { kFirst, kSecond, kThird, kRange };

// What each button posts; 0: decided when it is pressed.
constexpr int kSteps[][3] = {
    {kStepScaleOff},
    {kStepScaleAnew, kStepScaleOff},
    {kStepScaleAnew, kStepScaleOff},
    {kStepScaleOff},
    {kStepScaleOff},
    {kStepEndTransportRoute, kStepTakeBackLeg, kStepNameTransportRoute},
    {kStepEndRailMove},
    {kStepEndArmyMove},
    {kStepEndRailTransport},
    {kStepCancelRailTransport, kStepCommitRailTransport},
    {kStepCancelAirOrder, kStepRepeatBaseTargetOrder},
    {kStepCancelAirOrder, kStepRepeatBaseTargetOrder},
    {kStepCancelAirOrder, kStepRepeatBaseTargetOrder},
    {kStepCancelAirOrder, kStepRepeatFleetTargetOrder},
    {kStepCancelAirOrder, kStepChooseTargetAgain},
    {0},
    {kStepCancelLegPick, kStepTakeBackFirstLeg},
    {kStepEndRetreat},
    {kStepHideArmyRoute},
    {},
    {},
    {kStepCancelAirOrder, kStepRepeatBaseTargetOrder},
};

// Null gives an empty name, so a text can be built before its point is chosen.
std::string NameOf(const CBasePoint* pPoint) { return pPoint ? pPoint->GetName() : ""; }

}  // namespace

// The window is created hidden with a provisional size, and shown only after SetMode has given it
// its picture and place.
void CMapGuideWnd::Create(CFrameWnd& frame, int nMode, bool bMainMap) {
  constexpr int kBlinkMs = 500;
  m_bMainMap = bMainMap;
  CWndStyle style;
  style.bNeverActive = true;
  style.bVisible = false;
  CreateTop(&frame, {0, 0, 100, 100}, style);
  SetMode(nMode);
  if (nMode == kGuideThinking) SetTimer(1, kBlinkMs);
  ShowWindow(true);
}

void CMapGuideWnd::SetMode(int nMode) {
  m_nMode = nMode;
  const CMapGuideLayout& layout = kMapGuideLayouts[nMode];
  std::vector<CSpot> aSpots;
  // Spots are numbered as they are added. The number equals the column in kSteps only as long as a
  // layout has no empty place before a button.
  for (const CSpotLayout& button : layout.buttons)
    if (!button.place.IsEmpty()) aSpots.push_back({static_cast<int>(aSpots.size()), button});
  if (nMode == kGuideVariableCircle) aSpots.push_back({kRange, {.place = kMapGuideRange}});
  SetBackground(layout.picture);
  SetSpots(aSpots);
  // Needs the new m_nMode, which gives the size. The light comes after it, since the spots under a
  // resting mouse may have changed.
  Place();
  LightAtCursor();
}

void CMapGuideWnd::Place() {
  constexpr CPoint kOnMainMap{0, 58}, kOnLargeMap{0, 0};
  auto* pFrame = static_cast<CFrameWnd*>(GetOwner());
  if (!pFrame) return;
  const CWnd* pView = pFrame->GetActiveView();
  // Before there is an active view the frame serves as the reference.
  const CPoint at = (pView ? pView : pFrame)->ClientToScreen(m_bMainMap ? kOnMainMap : kOnLargeMap);
  const CSize size = kMapGuideLayouts[m_nMode].size;
  MoveWindow(CRect::At(at.x, at.y, size.cx, size.cy));
}

void CMapGuideWnd::PlaceCursorOnButton() {
  // The second button is the one that commits the rail transport; in other modes the cursor stays
  // where it is.
  if (m_nMode == kGuideRailTransportEnd) PutCursorOn(kSecond);
}

// ---- looks

void CMapGuideWnd::OnTimer(int) {
  m_bBlinkPhase = !m_bBlinkPhase;
  Invalidate();
}

// Modes that give fewer than three texts leave the rest empty, and DrawContents still goes through
// all three.
std::array<std::string, 3> CMapGuideWnd::GetTexts() const {
  const CWorkState& work = ActiveDoc().Work();
  const CScaleWork& scale = *work.m_pScale;
  const CBasePoint* pStart = scale.m_pScaleStart;
  const CArmyRute* pArmyRute = work.m_pMapDisplay->m_pShownArmyRute;
  switch (m_nMode) {
    case kGuideLineEnd: {
      // A marker gets its map coordinates after the name, as in "x=512,Y=330".
      const bool bMarker = pStart && pStart->IsMarker();
      return {"始点：" + NameOf(pStart) + (bMarker ? Format("x=%d,Y=%d", pStart->m_ptPos.x, pStart->m_ptPos.y) : "")};
    }
    case kGuideLineDone:
      return {"始点：" + NameOf(pStart), "終点：" + NameOf(scale.m_pScaleEnd), Format("%dkm", scale.m_nMeasuredKm)};
    case kGuideFixedCircle:
      return {NameOf(scale.m_pScaleCentre)};
    case kGuideVariableCircle:
      return {std::to_string(VARIABLESCALERANGE)};
    case kGuideArmyRoute:
      return {pArmyRute ? pArmyRute->m_strName : ""};
    default:
      return {m_strText};
  }
}

void CMapGuideWnd::DrawContents(CCanvas& canvas) {
  const CMapGuideLayout& layout = kMapGuideLayouts[m_nMode];
  // The background already shows the first face; in this phase the second, one window height
  // further down in the picture, is drawn over it.
  if (m_nMode == kGuideThinking && !m_bBlinkPhase)
    canvas.Draw(GetBackground(), CRect::At(0, layout.size.cy, layout.size.cx, layout.size.cy), {});
  constexpr CColor kLineColors[] = {kCyan, CColor(255, 96, 96), kWhite};
  const std::array<std::string, 3> aTexts = GetTexts();
  for (size_t i = 0; i < aTexts.size(); ++i) {
    const CColor color = m_nMode == kGuideLineDone ? kLineColors[i] : m_nMode == kGuideArmyRoute ? kGreen : kWhite;
    const bool bNumber = m_nMode == kGuideVariableCircle || m_nMode == kGuideRetreat;
    canvas.Text(layout.texts[i], aTexts[i], FontGothic14, color, bNumber ? kRight : kLeft);
  }
}

// ---- buttons

bool CMapGuideWnd::IsSpotEnabled(int nSpot) const { return m_nMode != kGuideTransport || m_aEnabled[nSpot]; }

void CMapGuideWnd::OnSpot(int nSpot) {
  if (nSpot == kRange) return m_calculator.Open(*this, kMapGuideRange, [this](int nAmount) { SetRange(nAmount); });
  int nStep = kSteps[m_nMode][nSpot];
  // The same window serves two kinds of target picking, so the step depends on which pick is
  // pending. With neither, nStep stays 0 and nothing is posted.
  if (m_nMode == kGuideTargetPick) {
    const CAirMissionWork& work = *ActiveDoc().Work().m_pAirMission;
    nStep = work.m_pBaseTargetPick ? kStepCancelTargetPick : work.m_pFleetTargetPick ? kStepCancelFirstLegPick : 0;
  }
  if (nStep) ::PostStep(nStep);
}

void CMapGuideWnd::SetRange(int nKm) {
  constexpr int kLongest = 9999;
  // The calculator's maximum stands for the longest range; other amounts are capped there, so
  // 12000 becomes 9999. GetTexts reads this value at the next painting.
  VARIABLESCALERANGE = nKm == kMaximumAmount ? kLongest : std::min(nKm, kLongest);
  Invalidate();
  ::PostStep(kStepScaleRefresh);
}

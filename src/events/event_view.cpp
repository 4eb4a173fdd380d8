/*
 * Runs the event phase from within the view: once everything is painted, OnStep shows the turn
 * banner and calls RunEventPhase, which returns after the last event. Show puts up one notice and
 * keeps handling messages until EndPhase clears m_pNotice, so its caller goes on only when the
 * player has read it. m_pNotice is the state that ties the parts together: it enables the button,
 * decides what Space does and tells DrawContents what to paint. The window may be closed during
 * any of these waits, hence the checks of IsWindow after them.
 */
#include "events/event_view.h"

#include <utility>

#include "data/forces/air.h"
#include "data/forces/land.h"
#include "data/forces/ship_class.h"
#include "data/world/europe.h"
#include "data/world/sinario_header.h"
#include "data/world/weather.h"
#include "doc/frame_link.h"
#include "doc/kavrel_doc.h"
#include "doc/map_data.h"
#include "events/event_layout.h"
#include "events/events.h"
#include "frame/turn_banner_dialog.h"
#include "map/map_marks_layout.h"
#include "platform/desktop.h"
#include "platform/text.h"
#include "ui/steps.h"
#include "ui/type_portrait.h"

namespace {

constexpr CSpot kSpots[] = {{kEndPhase, kEventOk}};
constexpr int kTextMargin = 15;  // leaves room for eight lines

// An event may name its map, 0 included. A negative nMap leaves it to the date: map 1 before
// TurnOf(1940, 6, 5), map 2 before TurnOf(1941, 4, 1), then map 3.
CPicture LoadEuropeMap(int nEvent) {
  const int nDate = ActiveDoc().GetSinarioHeader().m_nDate;
  const int nMap = GetEuropeEvent(nEvent).nMap;
  return LoadPicture(Format("eurmap%d.bmp", nMap >= 0                    ? nMap
                                            : nDate < TurnOf(1940, 6, 5) ? 1
                                            : nDate < TurnOf(1941, 4, 1) ? 2
                                                                         : 3));
}

// The first subject that is set wins, and strPicture counts only without one. With nothing set the
// picture stays empty, and DrawContents leaves it out.
CPicture LoadNoticePicture(const CNotice& notice) {
  if (notice.nEuropeEvent >= 0) return LoadEuropeMap(notice.nEuropeEvent);
  if (notice.pAircraft) return LoadTypePicture("airback1.bmp", "air%d.bmp", notice.pAircraft->m_nGraphic);
  if (notice.pWeapon) return LoadTypePicture("LandBG1.bmp", "land%d.bmp", notice.pWeapon->m_nGraphic);
  if (notice.pClass) return LoadTypePicture("clsbg1.bmp", "cls%d.bmp", notice.pClass->m_nGraphic);
  return notice.strPicture.empty() ? CPicture() : LoadPicture(notice.strPicture);
}

}  // namespace

CEventView::CEventView()
    : CPhaseView("EVENTBG1.bmp", kSpots),
      m_textFrame(LoadPicture("EURBASE2.bmp")),
      m_mapFrame(LoadPicture("eurbase1.bmp")),
      m_pictureFrame(LoadPicture("eventbg2.bmp")),
      m_weatherMarks(LoadPicture(kWeatherMarks[kLargeMap].file)) {}

void CEventView::OnInitialUpdate() {
  constexpr int kMusic = 1;
  Begin(nullptr, kMusic);
}

// Everything is painted: the phase begins.
void CEventView::OnStep(CStep& step) {
  CPhaseView::OnStep(step);
  if (step.nCode != kStepReady) return;
  CTurnBannerDlg(this).DoModal();
  if (!IsWindow()) return;
  RunEventPhase(ActiveDoc(), GetStage());
  if (IsWindow()) PostPhaseEnd();
}

void CEventView::Show(const CNotice& notice) {
  m_picture = LoadNoticePicture(notice);
  // Only the address is kept: the caller's notice has to live until Show returns.
  m_pNotice = &notice;
  m_text.m_file = kEuropeHistory;
  m_text.m_bForwardEscape = true;
  m_text.Create(*this, kEventText.Inflated(-kTextMargin));
  notice.nEuropeEvent >= 0 ? m_text.ShowEntry(notice.nEuropeEvent) : m_text.ShowText(notice.strText);
  Invalidate();
  PutCursorOn(kEndPhase);
  // Waits here while the window goes on painting and taking keys.
  Desktop().RunUntil([this] { return !m_pNotice || !IsWindow(); });
  if (!IsWindow()) return;
  m_text.DestroyWindow();
  Invalidate();
}

// The button, Escape and Space: the notice was read. The phase itself ends with the last one.
void CEventView::EndPhase() { m_pNotice = nullptr; }
bool CEventView::OnKeyDown(const CKeyPress& key) {
  if (key.nKey != kKeySpace || !m_pNotice) return CPhaseView::OnKeyDown(key);
  EndPhase();
  return true;
}

void CEventView::DrawContents(CCanvas& canvas) {
  if (!m_pNotice) return;
  canvas.Draw(m_textFrame, kEventTextFrame.TopLeft());
  if (m_pNotice->nEuropeEvent >= 0)
    return DrawMarkedMap(canvas, m_picture, GetEuropeEvent(m_pNotice->nEuropeEvent).marker);
  if (m_pNotice->at.IsSet()) {
    const CPicture& world = GetMainMapBitmap(ActiveDoc());
    CRect part = CRect::At(m_pNotice->at.x - kEventMap.Width() / 2, m_pNotice->at.y - kEventMap.Height() / 2,
                           kEventMap.Width(), kEventMap.Height());
    // Near the edge of the world the part is shifted, so the place is no longer in its middle. The
    // marker is therefore counted from the part's corner after the shift.
    KeepRectInside(world.GetRect(), part);
    CPicture map(part.Size());
    CCanvas(map).Draw(world, part, {});
    return DrawMarkedMap(canvas, map, m_pNotice->at - part.TopLeft());
  }
  if (m_picture.IsEmpty()) return;
  const CSize size = m_picture.GetSize();
  // A picture higher than kEventPicture goes without the frame.
  if (size.cy <= kEventPicture.Height()) canvas.Draw(m_pictureFrame, kEventPictureFrame.TopLeft());
  const CPoint middle = RectCenter(kEventPicture);
  canvas.Draw(m_picture, {middle.x - size.cx / 2, middle.y - size.cy / 2});
}

void CEventView::DrawMarkedMap(CCanvas& canvas, const CPicture& map, CPoint marker) {
  canvas.Draw(m_mapFrame, kEventMapFrame.TopLeft());
  canvas.Draw(map, kEventMap.TopLeft());
  if (!marker.IsSet()) return;
  const CPoint at = kEventMap.TopLeft() + marker;
  if (m_pNotice->bTyphoon) {
    const CRect sign = kWeatherMarks[kLargeMap].Cell(kTyphoon);
    // Puts the middle of the sign on the place.
    return canvas.DrawMasked(m_weatherMarks, sign, kWeatherMarks[kLargeMap].Mask(kTyphoon).TopLeft(),
                             at - RectCenter(sign) + sign.TopLeft());
  }
  canvas.Line({at.x, kEventMap.top}, {at.x, kEventMap.bottom}, kYellow);
  canvas.Line({kEventMap.left, at.y}, {kEventMap.right, at.y}, kYellow);
}

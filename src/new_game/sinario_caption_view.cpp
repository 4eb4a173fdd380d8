/*
 * Shows the scenario that is already in the document. Its map and title are painted into the
 * background once, when the view opens, while the summary is drawn anew with the contents. The
 * button, Escape here and Escape forwarded from the history window all end in Return, which posts
 * a step with the scenario's number.
 */
#include "new_game/sinario_caption_view.h"

#include "data/world/sinario_header.h"
#include "doc/frame_link.h"
#include "doc/kavrel_doc.h"
#include "platform/desktop.h"
#include "platform/text.h"
#include "ui/steps.h"

namespace {
constexpr int kReturn = kFirstControl;
constexpr CSpot kSpots[] = {{kReturn, kCaptionReturn}};
}  // namespace

CSinarioCaptionView::CSinarioCaptionView(const CScreenEntry&) {
  SetBackground("scnguide1.bmp");
  SetSpots(kSpots);
}

void CSinarioCaptionView::OnInitialUpdate() {
  CKavrelDoc& doc = ActiveDoc();
  const CSinarioHeader& header = doc.GetSinarioHeader();
  CCanvas background(GetBackground());
  background.Draw(LoadPicture(Format("scnmap%d.bmp", header.m_nExplanationMap)), kCaptionMap);
  // The title strips lie in the background picture itself, below the visible screen. Number 7
  // takes strip 6, at 396, 685; a number outside 1 to 12 has no strip and leaves the title place
  // as it was.
  if (header.m_nNumber >= 1 && header.m_nNumber <= kSinarios)
    background.Draw(CPicture(GetBackground()), SinarioTitleStrip(header.m_nNumber - 1), kCaptionTitle.TopLeft());

  m_summary.Refresh(doc, header.m_nEndTurn);
  m_history.m_file = kSinarioHistory;
  // The history window has the focus, so Escape reaches it first; with this set, it comes back as
  // kStepForwardedKey.
  m_history.m_bForwardEscape = true;
  m_history.Create(*this, kCaptionText);
  m_history.ShowEntry(header.m_nNumber);
  m_history.SetFocus();
  Desktop().SetIdleMessage(*this, kStepReady);
}

void CSinarioCaptionView::DrawContents(CCanvas& canvas) { m_summary.Draw(canvas); }

void CSinarioCaptionView::OnSpot(int) { Return(); }

bool CSinarioCaptionView::OnKeyDown(const CKeyPress& key) {
  if (key.nKey != kKeyEscape) return CPictureView::OnKeyDown(key);
  Return();
  return true;
}

void CSinarioCaptionView::OnStep(CStep& step) {
  if (step.nCode == kStepReady) PutCursorOn(kReturn);
  if (step.nCode == kStepForwardedKey && step.nValue == kKeyEscape) Return();
  return CPictureView::OnStep(step);
}

void CSinarioCaptionView::Return() { ::PostStep(kStepLoadSinario, ActiveDoc().GetSinarioHeader().m_nNumber); }

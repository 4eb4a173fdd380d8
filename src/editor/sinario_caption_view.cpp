/*
 * Shows the explanation of a scenario: map, title, key figures, the states of five nations and a
 * text to read. OnInitialUpdate gathers everything once from the loaded document; the pictures go
 * into the background and the figures into arrays that DrawContents merely writes out. The return
 * button and the Escape key both end in Return.
 */
#include "editor/sinario_caption_view.h"

#include <algorithm>

#include "data/world/base_array.h"
#include "data/world/days.h"
#include "data/world/national.h"
#include "data/world/sinario_header.h"
#include "doc/frame_link.h"
#include "doc/kavrel_doc.h"
#include "platform/desktop.h"
#include "platform/text.h"
#include "ui/steps.h"

namespace {
constexpr int kReturn = 100;
constexpr CSpot kSpots[] = {{kReturn, kCaptionReturn}};

constexpr ENation kShownNations[kCaptionNations] = {kNationUsa, kNationBritain, kNationSovietUnion, kNationChina,
                                                    kNationAustralia};
}  // namespace

CSinarioCaptionView::CSinarioCaptionView(const CScreenEntry&) {
  SetBackground("scnguide1.bmp");
  SetSpots(kSpots);
}

void CSinarioCaptionView::OnInitialUpdate() {
  CKavrelDoc& doc = ActiveDoc();
  const CSinarioHeader& header = doc.GetSinarioHeader();
  // Draws into the background picture itself, so the map and title stay there and needn't be drawn
  // again with the contents.
  CCanvas background(GetBackground());
  background.Draw(LoadPicture(Format("scnmap%d.bmp", header.m_nExplanationMap)), kCaptionMap);
  // Scenario numbers start at 1 and the strips at 0, so number 3 takes strip 2. The strips are
  // part of the background picture; a number out of range leaves the title place without one.
  if (header.m_nNumber >= 1 && header.m_nNumber <= kSinarios)
    background.Draw(CPicture(GetBackground()), SinarioTitleStrip(header.m_nNumber - 1), kCaptionTitle.TopLeft());

  m_aValues = {header.m_bCampaign ? "キャンペーンシナリオ" : "ショートシナリオ",
               CDays(header.m_nStartTurn).Format(),
               CDays(header.m_nEndTurn).Format(),
               Format("%dターン", header.m_nEndTurn - header.m_nStartTurn),
               Format("%d", doc.GetBaseArray().CountJapaneseBases()),
               Format("%d", doc.GetBaseArray().GetHomelandProductionPower())};
  // The state is clamped because it serves as an index into the names. A nation that the document
  // lacks is passed over.
  for (int i = 0; i < kCaptionNations; ++i)
    if (const CNational* pNation = doc.GetNational(kShownNations[i]))
      m_aNations[i] = NationStateNames[std::clamp(pNation->m_nState, 0, kNationStateCount - 1)];

  m_history.m_file = kSinarioHistory;
  // The text has the focus and receives the keys first. With this set, Escape comes back to the
  // view as kStepForwardedKey, which OnStep handles.
  m_history.m_bForwardEscape = true;
  m_history.Create(*this, kCaptionText);
  m_history.ShowEntry(header.m_nNumber);
  m_history.SetFocus();
  Desktop().SetIdleMessage(*this, kStepReady);
}

void CSinarioCaptionView::DrawContents(CCanvas& canvas) {
  for (int i = 0; i < kCaptionValues; ++i) canvas.Text(CaptionValue(i), m_aValues[i]);
  for (int i = 0; i < kCaptionNations; ++i) canvas.Text(CaptionNation(i), m_aNations[i]);
}

// There is just one spot, so its number doesn't matter.
void CSinarioCaptionView::OnSpot(int) { Return(); }

bool CSinarioCaptionView::OnKeyDown(const CKeyPress& key) {
  if (key.nKey != kKeyEscape) return CPictureView::OnKeyDown(key);
  Return();
  return true;
}

intptr_t CSinarioCaptionView::OnStep(CStep& step) {
  if (step.nCode == kStepReady) PutCursorOn(kReturn);
  if (step.nCode == kStepForwardedKey && step.nValue == kKeyEscape) Return();
  return CPictureView::OnStep(step);
}

// Asks for the scenario to be loaded by its number, which is read from the document that is still
// open.
void CSinarioCaptionView::Return() { ::PostStep(kStepLoadSinario, ActiveDoc().GetSinarioHeader().m_nNumber); }

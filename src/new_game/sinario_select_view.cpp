/*
 * Lets the player pick one of the twelve scenarios whose files exist, then explains or starts it.
 * Mouse and keys both lead to Select, Explain, Start or Leave. Explain and Start first go through
 * Load, which puts the scenario into the document, and m_bLeaving makes sure that only one way out
 * is taken.
 */
#include "new_game/sinario_select_view.h"

#include <utility>

#include "doc/frame_link.h"
#include "doc/kavrel_doc.h"
#include "new_game/open_game.h"
#include "platform/desktop.h"
#include "platform/files.h"
#include "platform/sound.h"
#include "platform/text.h"
#include "ui/question.h"
#include "ui/steps.h"

namespace {
// The order matters: ids below kReturn are scenarios and those above it need a scenario that can
// start, which OnSpot and IsSpotEnabled test by comparison.
enum { kFirstSinario = kFirstControl, kReturn = kFirstSinario + kSinarios, kExplain, kStart };

std::vector<CSpot> MakeSpots() {
  std::vector<CSpot> aSpots;
  for (int i = 0; i < kSinarios; ++i)
    aSpots.push_back({.nId = kFirstSinario + i, .layout = {.place = SinarioPlace(i)}, .bBrightens = true});
  aSpots.push_back({kReturn, kSelectReturn});
  aSpots.push_back({kExplain, kSelectExplain});
  aSpots.push_back({kStart, kSelectStart});
  return aSpots;
}

std::string GetSinarioPath(int i) { return MakeDataPath(Format("kv3snr%d.snr", i + 1)); }
}  // namespace

// The entry counts from 1, so 0 becomes -1, which means that none is selected.
CSinarioSelectView::CSinarioSelectView(const CScreenEntry& entry) : m_nSelected(entry.nSinario - 1) {
  SetBackground("scnsel1.bmp");
  SetSpots(MakeSpots());
}

void CSinarioSelectView::OnInitialUpdate() {
  for (int i = 0; i < kSinarios; ++i) m_aPresent[i] = FileExists(GetSinarioPath(i));
  // An index out of range or without a file is dropped here, before anything uses it.
  if (m_nSelected < 0 || m_nSelected >= kSinarios || !m_aPresent[m_nSelected]) m_nSelected = -1;
  constexpr int kTitleMusic = 0;
  PlayMidi(kTitleMusic);
}

void CSinarioSelectView::DrawContents(CCanvas& canvas) {
  constexpr CColor kMark(0, 255, 178);
  for (int i = 0; i < kSinarios; ++i)
    if (!m_aPresent[i]) canvas.Fill(SinarioPlace(i), kBlack);
  if (m_nSelected >= 0) canvas.Fill(SinarioMark(m_nSelected), kMark);
}

bool CSinarioSelectView::IsSpotEnabled(int nSpot) const {
  return nSpot == kReturn || (nSpot > kReturn ? CanStart() : m_aPresent[nSpot - kFirstSinario]);
}

void CSinarioSelectView::Select(int i) {
  m_nSelected = i;
  Invalidate();
}

// ---- input

void CSinarioSelectView::OnSpot(int nSpot) {
  if (nSpot < kReturn)
    Select(nSpot - kFirstSinario);
  else if (nSpot == kReturn)
    Leave();
  else if (nSpot == kExplain)
    Explain();
  else
    Start();
}

void CSinarioSelectView::OnSpotDoubleClick(int nSpot) {
  // A double click starts only the scenario that is already selected.
  if (nSpot == kFirstSinario + m_nSelected) Start();
}

bool CSinarioSelectView::OnKeyDown(const CKeyPress& key) {
  switch (key.nKey) {
    case kKeyEnter:
      if (CanStart()) Start();
      return true;
    case kKeyEscape:
      // A held key doesn't count, so an Escape still down from the screen before can't leave this
      // one as well.
      if (!key.bRepeat) Leave();
      return true;
    case kKeyLeft:
      // The second column begins at 6, so a step sideways is six places: 8 goes to 2. Keys may
      // also land on a scenario without a file; CanStart then refuses it.
      if (m_nSelected >= kSinarioRows) Select(m_nSelected - kSinarioRows);
      return true;
    case kKeyRight:
      if (m_nSelected < kSinarioRows) Select(m_nSelected + kSinarioRows);
      return true;
    case kKeyUp:
      if (m_nSelected > 0) Select(m_nSelected - 1);
      return true;
    case kKeyDown:
      if (m_nSelected < kSinarios - 1) Select(m_nSelected + 1);
      return true;
    default:
      return CPictureView::OnKeyDown(key);
  }
}

// ---- what follows

bool CSinarioSelectView::Load() {
  if (m_bLeaving) return false;
  const CWaitCursor wait;
  // After a failure this is false again, so the player can choose another scenario.
  m_bLeaving = OpenSinario(ActiveDoc(), GetSinarioPath(m_nSelected));
  if (!m_bLeaving) Tell("このシナリオを読み込めませんでした。\nファイルが壊れている可能性があります。");
  return m_bLeaving;
}

void CSinarioSelectView::Explain() {
  if (Load()) ::PostStep(kStepExplainSinario, m_nSelected);
}

void CSinarioSelectView::Start() {
  if (Load()) BeginNewGame(ActiveDoc());
}

void CSinarioSelectView::Leave() {
  // The exchange tests and sets at once: a second call, or one after a successful Load, posts
  // nothing.
  if (!std::exchange(m_bLeaving, true)) ::PostStep(kStepLeaveGame);
}

/*
 * Picks the strip and the sound for a shot and plays them in a child window. Play loads the strip,
 * counts its frames and starts the timer; OnStep then moves m_nFrame on with the ticks, and
 * OnPaint turns that count into the frame to be shown. Once m_nLast is reached the window goes
 * first, and the caller's onEnd is called last.
 */
#include "ui/effect_animation.h"

#include <algorithm>
#include <utility>

#include "platform/canvas.h"
#include "platform/look.h"
#include "platform/sound.h"
#include "platform/trace_lines.h"
#include "ui/effect_animation_layout.h"

namespace {
constexpr int kFrameMs = 100;
constexpr int kLeadIn = 3;  // frames for which the first picture stands still

constexpr int kDepthCharge = 78;  // the weapon's number

enum EKind {
  kLargestGuns,
  kBattleshipGuns,
  kCruiserGuns,
  kDestroyerGuns,
  kTorpedoes,
  kSubmarineGuns,
  kSubmarineTorpedoes,
  kDepthCharges,
  kGunsAshore
};
// One row for each EKind in its order, the Japanese strip first and the Allied second: kind is the
// row, bAllied the column.
constexpr int kFilms[][2] = {{11, 17}, {12, 18}, {13, 19}, {14, 20}, {15, 21}, {16, 22}, {24, 26}, {23, 25}, {27, 28}};

// Clouds take the blue out of the sky and the sea. Fire, land and ships keep their colours.
void CloudOver(CPicture& picture) {
  for (int y = 0; y < picture.GetSize().cy; ++y)
    for (uint32_t *p = picture.GetRow(y), *const pEnd = p + picture.GetSize().cx; p != pEnd; ++p) {
      const CColor color(*p);
      if (color.Blue() <= color.Red()) continue;
      // Red 40, green 80 and blue 160 give grey 90; a fifth of each colour with four fifths of
      // grey makes 80, 88 and 104.
      const int nGrey = (color.Red() + 2 * color.Green() + color.Blue()) / 4;
      const auto dull = [=](int n) { return (n + 4 * nGrey) / 5; };
      *p = CColor(dull(color.Red()), dull(color.Green()), dull(color.Blue())).rgb;
    }
}

}  // namespace

CEffectFilm ChooseEffectFilm(const CEffect& effect) {
  struct CRange {
    int nLastCode;
    EKind kind;
    int nSound;
  };
  static constexpr CRange kRanges[] = {{4, kLargestGuns, 5},    {17, kBattleshipGuns, 5}, {35, kCruiserGuns, 6},
                                       {37, kDestroyerGuns, 6}, {39, kCruiserGuns, 6},    {67, kDestroyerGuns, 6},
                                       {77, kTorpedoes, 7}};
  EKind kind = kDestroyerGuns;
  CEffectFilm film;
  if (effect.nCode == CEffect::kCoastGuns) {
    kind = kGunsAshore;
  } else if (effect.nCode == kDepthCharge) {
    kind = kDepthCharges;
    film.nSound = 9;
  } else {
    // The first range whose last code is not below the code wins, so the table must stay in rising
    // order: 36 is past 35 and falls to the destroyer guns up to 37. Codes above 77 keep the
    // defaults.
    const auto* pRange = std::find_if(std::begin(kRanges), std::end(kRanges),
                                      [&](const CRange& range) { return effect.nCode <= range.nLastCode; });
    if (pRange != std::end(kRanges)) {
      kind = pRange->kind;
      film.nSound = pRange->nSound;
    }
    if (!effect.bFleet) {
      // Relies on EKind having the ships' guns before kTorpedoes.
      kind = kind < kTorpedoes ? kSubmarineGuns : kSubmarineTorpedoes;
      film.nSound = 8;
    }
  }
  const int nFilm = kFilms[kind][effect.bAllied];
  // Allied cruiser guns at night: row 2, column 1 is 19, which makes "anime19B.bmp". Strips above
  // 22 have no hour.
  const char* pszHour = nFilm > 22 ? "" : effect.bDay ? "A" : "B";
  film.strFile = Format("anime%d%s.bmp", nFilm, pszHour);
  film.nPasses = kind == kSubmarineTorpedoes || kind == kDepthCharges ? 1 : 3;
  return film;
}

void CEffectAnimationWnd::Play(CWnd& owner, const CRect& over, const CEffect& effect, std::function<void()> onEnd) {
  DestroyWindow();
  const CEffectFilm film = ChooseEffectFilm(effect);
  Trace<kEffectFilm>(film.strFile);
  m_picture = LoadPicture(film.strFile);
  if (effect.bOvercast) CloudOver(m_picture);
  m_nFrames = m_picture.GetSize().cy / kEffectFrame.cy;
  if (m_nFrames == 0) return onEnd();  // the battle must not wait for a film that isn't there
  m_nLast = m_nFrames * film.nPasses;
  m_nFrame = -kLeadIn;
  m_nSound = film.nSound;
  m_onEnd = std::move(onEnd);
  CRect rect{0, 0, kEffectFrame.cx, kEffectFrame.cy};
  CenterRectOver(over, rect);
  CreateChild(owner, kNoId, rect);
  m_timer.Start(kFrameMs);
}

void CEffectAnimationWnd::OnStep(CStep& step) {
  if (step.nCode != kTickStep || step.nValue != m_timer.GetId()) return;
  if (m_nFrame < m_nLast) {
    // Starts the sound with each pass: for 6 frames and 3 passes at counts 0, 6 and 12, but not
    // during the lead-in from -3.
    if (m_nFrame >= 0 && m_nFrame % m_nFrames == 0) PlayWave(m_nSound);
    ++m_nFrame;
    Invalidate();
    m_timer.Acknowledge();
    return;
  }
  // Taken out of the member first, so that onEnd may call Play again, which sets m_onEnd anew.
  const auto onEnd = std::exchange(m_onEnd, {});
  DestroyWindow();
  onEnd();
}

void CEffectAnimationWnd::OnPaint(CCanvas& canvas) {
  const int nFrame = std::max(m_nFrame, 0) % m_nFrames;
  canvas.Draw(m_picture, CRect::At(0, nFrame * kEffectFrame.cy, kEffectFrame.cx, kEffectFrame.cy), {});
  canvas.Frame(GetClientRect(), kBrassDark);
  canvas.Frame(GetClientRect().Inflated(-1), kBrass);
}

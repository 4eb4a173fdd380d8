/*
 * Plays the hits among groups of aircraft as a short film. Begin sets the length and scatters
 * marks over the frames of each lane, so it has to run before Step and Scatter. Step turns the
 * mark of a frame into a burst and ages the older ones; Draw only shows what Step has left.
 */
#include "combat/air/burst_film.h"

#include <algorithm>

#include "combat/sprites_layout.h"
#include "platform/sound.h"

namespace {
constexpr int kMostEvents = 120, kEndFrames = 10, kTries = 10000;
}

CBurstFilm::CBurstFilm() : m_picture(LoadPicture(kAirBurst.file)) {}

// Keeps the film short: if the largest number is 240, 60 events become 30. Small numbers may
// shrink to 0.
int CBurstFilm::Scaled(int n) const { return m_nMost > kMostEvents ? n * kMostEvents / m_nMost : n; }

void CBurstFilm::Begin(const std::vector<CAirLosses>& losses, const std::vector<CRect>& lanes, int nSound,
                       int nMoreEvents) {
  m_nSound = nSound;
  m_nMost = nMoreEvents;
  for (const CAirLosses& n : losses) m_nMost = std::max({m_nMost, n.nShotDown, n.nDrivenBack});
  m_nLength = Scaled(m_nMost) + kEndFrames;
  m_aLanes.assign(lanes.size(), {});
  // Losses are read by the index of the lane, so there must be at least as many of them as lanes.
  for (size_t i = 0; i < lanes.size(); ++i) {
    CLane& lane = m_aLanes[i];
    lane.place = lanes[i];
    lane.aMarks.assign(m_nLength, kNothing);
    Mark(lane.aMarks, Scaled(losses[i].nShotDown), kShotDown);
    Mark(lane.aMarks, Scaled(losses[i].nDrivenBack), kDrivenBack);
  }
}

// At frames that are still free.
void CBurstFilm::Mark(std::vector<EMark>& aMarks, int nEvents, EMark mark) {
  // The limit ends the search when the frames are full: 120 shot down and 120 driven back don't
  // fit into 130 frames.
  for (int i = 0; nEvents > 0 && i < kTries; ++i) {
    EMark& at = aMarks[m_chance(m_nLength)];
    if (at != kNothing) continue;
    at = mark;
    --nEvents;
  }
}

std::vector<bool> CBurstFilm::Scatter(int nEvents) {
  std::vector<EMark> aMarks(m_nLength, kNothing);
  Mark(aMarks, Scaled(nEvents), kShotDown);
  std::vector<bool> aFrames;
  for (const EMark mark : aMarks) aFrames.push_back(mark != kNothing);
  return aFrames;
}

void CBurstFilm::Step(int nFrame) {
  bool bNew = false;
  for (CLane& lane : m_aLanes) {
    // Pictures 0 to 2 show a fall, 3 to 5 a retreat; reaching 3 or 6 frees the burst. As this
    // happens before the search, three bursts are enough for a mark in every frame.
    for (CBurst& burst : lane.aBursts)
      if (burst.nFrame >= 0 && ++burst.nFrame % 3 == 0) burst.nFrame = -1;
    const EMark mark = lane.aMarks[nFrame];
    const auto it =
        std::find_if(lane.aBursts.begin(), lane.aBursts.end(), [](auto& burst) { return burst.nFrame < 0; });
    if (mark == kNothing || it == lane.aBursts.end()) continue;
    const int nMargin = kAirBurst.cell.cx / 2;
    *it = {mark == kShotDown ? 0 : 3,
           {lane.place.left + nMargin + m_chance(lane.place.Width() - 2 * nMargin),
            lane.place.top + m_chance(lane.place.Height())}};
    bNew = true;
  }
  // One sound a frame, however many lanes are hit.
  if (bNew && nFrame < m_nLength - kEndFrames) PlayWave(m_nSound);
}

void CBurstFilm::Draw(CCanvas& canvas) const {
  for (const CLane& lane : m_aLanes)
    for (const CBurst& burst : lane.aBursts)
      if (burst.nFrame >= 0)
        canvas.DrawMasked(m_picture, kAirBurst.Picture(burst.nFrame), kAirBurst.Mask(burst.nFrame).TopLeft(),
                          {burst.at.x - kAirBurst.cell.cx / 2, burst.at.y - kAirBurst.cell.cy / 2});
}

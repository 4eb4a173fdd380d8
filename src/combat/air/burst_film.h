// Aircraft that are hit: bursts and smoke among their groups, scattered over a film.
//
//   m_film.Begin(losses, lanes, nSound);
//   m_stage.Animate(m_film.GetLength(), [this](int nFrame) { m_film.Step(nFrame); });
//   m_film.End();
#pragma once

#include <array>
#include <vector>

#include "combat/air/flak.h"
#include "platform/canvas.h"
#include "platform/picture.h"
#include "ui/picture_chance.h"

class CBurstFilm {
 public:
  CBurstFilm();

  // One lane on the window for each group. nMoreEvents: others that the film has to hold.
  void Begin(const std::vector<CAirLosses>& losses, const std::vector<CRect>& lanes, int nSound, int nMoreEvents = 0);
  int GetLength() const { return m_nLength; }  // frames
  void Step(int nFrame);
  void End() { m_aLanes.clear(); }
  bool IsRunning() const { return !m_aLanes.empty(); }
  void Draw(CCanvas& canvas) const;

  // So many different frames of the film, for events of another kind; as many as fit when there are very many.
  std::vector<bool> Scatter(int nEvents);

 private:
  enum EMark : char { kNothing, kShotDown, kDrivenBack };
  struct CBurst {
    int nFrame = -1;  // of the sheet
    CPoint at;
  };
  struct CLane {
    CRect place;
    std::vector<EMark> aMarks;  // by frame
    std::array<CBurst, 3> aBursts;
  };

  void Mark(std::vector<EMark>& aMarks, int nEvents, EMark mark);
  int Scaled(int n) const;

  CPicture m_picture;
  std::vector<CLane> m_aLanes;
  int m_nMost = 0;  // events of one kind, before they were scaled
  int m_nLength = 0;
  int m_nSound = 0;
  CPictureChance m_chance;
};

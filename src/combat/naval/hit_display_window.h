// A ship while it is hit: the player sees each hit on its picture, and reads what it does.
#pragma once

#include <array>
#include <vector>

#include "combat/naval/sea_battle_screen.h"
#include "platform/tick_timer.h"
#include "ui/picture_chance.h"
#include "ui/picture_window.h"

class CHitDisplayWnd : public CPictureWnd {
 public:
  CHitDisplayWnd();

  // In the middle of its owner. Returns when the player has closed it; with bAutoClose it goes by itself.
  void Show(CWnd& owner, CShipHits& hits, const CHitScene& scene, bool bAutoClose);
  bool TakeKey(const CKeyPress& key);  // of the owner, which has the focus: Space and Enter close it

  bool IsSpotEnabled(int nSpot) const override;
  void OnSpot(int nSpot) override;
  void DrawContents(CCanvas& canvas) override;
  void OnStep(CStep& step) override;

 private:
  struct CMark {
    int nAge = 0;  // frames; 0: free
    EHitLook look = kUnseenHit;
    CPoint at;
  };

  void LoadShip();
  void LoadScene();
  void PlayFilm(int nMs, bool (CHitDisplayWnd::*pFrame)());
  bool ShowNextHit();  // false: the film is over
  bool ShowNextExplosion();
  void AgeMarks();
  void Mark(EHitLook look);
  CPoint FindPlace(EHitLook look);

  CShipHits* m_pHits = nullptr;
  CHitScene m_scene;
  CPicture m_ground, m_ship;
  int m_nGround = -1;                // EShipBackground
  std::array<CPicture, 4> m_aFilms;  // by EHitLook
  std::array<CMark, 3> m_aMarks;
  CPictureChance m_chance;
  CAnimationTimer m_timer;
  bool (CHitDisplayWnd::*m_pFrame)() = nullptr;
  int m_nLastFrames = 0;  // until the marks have gone
  int m_nExplosions = 0;
  bool m_bReadable = false;  // all is over, the player may close it
};

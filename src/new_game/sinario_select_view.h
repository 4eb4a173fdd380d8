// The first screen of a new game: which scenario? It can be explained before it begins.
#pragma once

#include <array>

#include "frame/screens.h"
#include "new_game/sinario_screens_layout.h"
#include "ui/picture_window.h"

class CSinarioSelectView : public CPictureView {
 public:
  explicit CSinarioSelectView(const CScreenEntry& entry);  // may name the scenario that is selected at first

  void OnInitialUpdate() override;
  void DrawContents(CCanvas& canvas) override;
  bool IsSpotEnabled(int nSpot) const override;
  void OnSpot(int nSpot) override;
  void OnSpotDoubleClick(int nSpot) override;
  bool OnKeyDown(const CKeyPress& key) override;

 private:
  bool CanStart() const { return m_nSelected >= 0 && m_aPresent[m_nSelected]; }
  void Select(int i);
  bool Load();
  void Explain();
  void Start();
  void Leave();

  // Scenarios count from 0 here, and from 1 in all else.
  std::array<bool, kSinarios> m_aPresent{};
  int m_nSelected = -1;
  bool m_bLeaving = false;  // the next screen is on its way: further clicks change nothing
};

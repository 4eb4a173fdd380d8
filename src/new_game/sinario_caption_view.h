// Explains the scenario that has been loaded: its situation, dates, powers and history.
#pragma once

#include "frame/screens.h"
#include "info/history_text_window.h"
#include "new_game/sinario_summary.h"
#include "ui/picture_window.h"

class CSinarioCaptionView : public CPictureView {
 public:
  explicit CSinarioCaptionView(const CScreenEntry& entry);

  void OnInitialUpdate() override;
  void DrawContents(CCanvas& canvas) override;
  void OnSpot(int nSpot) override;
  void OnSetFocus() override { m_history.SetFocus(); }
  bool OnKeyDown(const CKeyPress& key) override;
  void OnStep(CStep& step) override;

 private:
  void Return();

  CSinarioSummary m_summary;
  CHistoryTextWnd m_history;
};

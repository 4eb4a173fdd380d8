// The screen of the end: the result with its picture, what became of the powers, and the story. Then the title returns.
#pragma once

#include "info/history_text_window.h"
#include "new_game/sinario_summary.h"
#include "ui/phase_view.h"

class CEndingView : public CPhaseView {
 public:
  CEndingView();

  void OnInitialUpdate() override;
  void DrawContents(CCanvas& canvas) override;
  void EndPhase() override;

  const CHistoryTextWnd& GetText() const { return m_text; }

 private:
  void TellStory(CKavrelDoc& doc);

  CSinarioSummary m_summary;
  CHistoryTextWnd m_text;
};

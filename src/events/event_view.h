// The screen of the events. The phase runs by itself; each notice stays until the player has read it.
#pragma once

#include "doc/stage.h"
#include "info/history_text_window.h"
#include "ui/phase_view.h"

class CEventView : public CPhaseView {
 public:
  CEventView();

  void Show(const CNotice& notice);  // returns when it was read

  void OnInitialUpdate() override;
  void OnStep(CStep& step) override;
  bool OnKeyDown(const CKeyPress& key) override;
  void EndPhase() override;
  bool IsSpotEnabled(int) const override { return m_pNotice != nullptr; }
  void DrawContents(CCanvas& canvas) override;

 private:
  void DrawMarkedMap(CCanvas& canvas, const CPicture& map, CPoint marker);

  const CNotice* m_pNotice = nullptr;  // null: none is to be read
  CHistoryTextWnd m_text;
  const CPicture m_textFrame, m_mapFrame, m_pictureFrame, m_weatherMarks;
  CPicture m_picture;  // of the notice
};

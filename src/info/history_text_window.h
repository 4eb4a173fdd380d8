// The window that tells the history of a ship class, an aircraft, a land weapon or a scenario, and how a game ended.
// Each text is an entry of a file that holds all of its kind. Lines between two "！" stand in a frame and keep their
// width: when they are too long for the window, it scrolls sideways.
//
//   m_history.m_file = kSinarioHistory;
//   m_history.Create(*this, kHistoryRect);
//   m_history.ShowEntry(nSinario);
#pragma once

#include <string>
#include <vector>

#include "platform/font.h"
#include "platform/window.h"

enum EHistoryFile { kClassHistory, kAirHistory, kLandHistory, kSinarioHistory, kEndText, kEuropeHistory };

class CHistoryTextWnd : public CWnd {
 public:
  // ---- before an entry is shown
  EHistoryFile m_file = kClassHistory;
  std::string m_strCity;  // these stand in for names in the text of an ending
  std::string m_strNation;
  std::vector<std::string> m_aFurtherLines;  // below each entry
  bool m_bForwardEscape = false;             // to the parent, as kStepForwardedKey

  void Create(CWnd& parent, const CRect& rect, const CFont& font = FontGothic16);
  void ShowEntry(int nEntry);  // an empty window when there is none of that number
  void ShowText(const std::string& strText);
  const std::vector<std::string>& GetLines() const { return m_aLines; }  // as broken to the window's width

  void OnSize() override { LayOut(); }
  void OnPaint(CCanvas& canvas) override;
  void OnScroll(EBar, int) override { Invalidate(); }
  bool OnMouseWheel(int nDelta, const CMousePoint& point) override;
  bool OnKeyOffer(const CKeyPress& key) override;
  bool OnKeyDown(const CKeyPress& key) override;

 private:
  std::vector<std::string> ReadEntry() const;
  void Show(std::vector<std::string> aLines);
  int GetLineHeight() const;
  int GetBlockWidth() const;
  void BreakLines(int nWidth);
  void LayOut();

  int m_nEntry = -1;
  std::vector<std::string> m_aSource;
  std::vector<std::string> m_aLines;
  int m_nWheel = 0;
  bool m_bLayingOut = false;  // showing a scroll bar changes the window's size
};

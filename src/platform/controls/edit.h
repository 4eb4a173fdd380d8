// Text fields of one line or several. Lengths count columns; characters that code page 932 lacks are refused.
#pragma once

#include <string>
#include <vector>

#include "platform/window.h"

struct CEditKind {
  bool bMultiline = false;
  bool bWrap = true;  // several lines: breaks them at the width
  bool bReadOnly = false;
  bool bNumber = false;  // digits, and a minus before them; it stands at the right
  bool bFits = false;    // takes no more than its width shows, instead of moving sideways
  CWndStyle::EFrame frame = CWndStyle::kSunken;
};

class CEdit : public CWnd {
 public:
  static constexpr int kBetweenRows = 2;  // of several lines

  bool Create(CWnd& parent, int nId, const CRect& rect, const CEditKind& kind = {});

  const std::string& GetText() const { return m_strText; }
  void SetText(const std::string& strText);             // tells the parent (kChanged), as every change does
  void ShowText(const std::string& strText);            // tells nobody
  int GetNumber() const;                                // 0 without digits
  void SetLimit(int nColumns) { m_nLimit = nColumns; }  // 0: none
  void SetReadOnly(bool bReadOnly);
  void SetSpin(CWnd* pSpin) { m_pSpin = pSpin; }  // the arrows beside it also hear Up, Down and the wheel

  // Places are byte offsets between whole characters.
  size_t GetSelStart() const { return std::min(m_nCaret, m_nAnchor); }
  size_t GetSelEnd() const { return std::max(m_nCaret, m_nAnchor); }
  void SetSel(size_t nFrom, size_t nTo);  // the caret stands at the second place
  void SelectAll() { SetSel(0, m_strText.size()); }
  void ReplaceSel(const std::string& strText);  // only what the field may take
  int GetLineCount() const { return static_cast<int>(m_aLines.size()); }
  int GetFirstLine() const { return GetScroll(EBar::kVertical).nPos; }
  void ScrollToLine(int nLine) { ScrollTo(EBar::kVertical, nLine); }

  void Cut();
  void Copy();
  void Paste();
  void Undo();

  void OnCreate() override;
  void OnSize() override;
  void OnPaint(CCanvas& canvas) override;
  void OnEnable(bool) override { Invalidate(); }
  void OnScroll(EBar, int) override { Invalidate(); }
  void OnSetFocus() override;
  void OnKillFocus(CWnd* pOther) override;
  void OnLButtonDown(const CMousePoint& point) override;
  void OnLButtonDblClk(const CMousePoint& point) override;
  void OnMouseMove(const CMousePoint& point) override;
  void OnLButtonUp(const CMousePoint& point) override;
  bool OnMouseWheel(int nDelta, const CMousePoint& point) override;
  bool OnContextMenu(CPoint screen) override;
  bool OnCommand(int nCommand) override;
  bool OnUpdateCommand(CCommandState& state) override;
  bool OnKeyOffer(const CKeyPress& key) override;
  bool OnKeyDown(const CKeyPress& key) override;
  bool OnChar(char32_t c) override;
  bool WantsText() const override { return !m_kind.bReadOnly && !m_kind.bNumber; }
  CRect GetCaretRect() const override;
  void OnComposition(const std::string& strText) override;

 protected:
  // What the field makes of a text that is to come in its place; fields for numbers are stricter.
  virtual std::string Accept(const std::string& strAdded) const;
  virtual void OnChanged() {}  // by the player, before the parent hears of it
  virtual void TellChange() { Notify(ENotice::kChanged); }
  void Rewrite(const std::string& strText);  // from there: the caret keeps its distance from the end

 private:
  struct CLine {
    size_t nFrom = 0;
    size_t nTo = 0;  // without the line end
  };

  void Change(size_t nFrom, size_t nTo, const std::string& strAdded);
  void LayOut();
  void FitScroll();
  void MoveCaret(size_t nTo, bool bSelect);
  void MoveCaretByLines(int nLines, bool bSelect);
  void ShowCaret();
  size_t Previous(size_t nAt) const;
  size_t Next(size_t nAt) const;
  int GetLineOf(size_t nAt) const;
  int GetColumnOf(size_t nAt) const;  // within its line
  size_t FromColumn(int nLine, int nColumn) const;
  size_t FromPoint(CPoint at) const;
  CPoint ToPoint(size_t nAt) const;
  int GetTextLeft() const;
  int GetRowHeight() const;
  int GetRows() const;
  int GetColumns() const;  // that fit the width
  void PaintLine(CCanvas& canvas, int nLine) const;

  CEditKind m_kind;
  std::string m_strText;
  std::vector<CLine> m_aLines{1};
  size_t m_nCaret = 0;
  size_t m_nAnchor = 0;  // the other end of the selection
  int m_nFirstColumn = 0;
  int m_nLimit = 0;
  bool m_bDragging = false;
  std::string m_strComposing;
  CRef<CWnd> m_pSpin;
  struct CUndo {
    std::string strText;
    size_t nCaret = 0;
    bool bTyping = false;  // letters typed in a row are taken back together
  } m_undo;
};

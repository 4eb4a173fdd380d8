// Lists, the workhorse of the game. Their rows are mostly empty: row i shows record i of an array of the parent,
// which draws it (OnDrawItem) and sees each key first (OnKeyToItem).
//
//   m_list.Create(*this, kNames, kListRect);
//   m_list.SetCount(static_cast<int>(m_aShips.size()));
//
// The parent hears of a selection (kSelected) only when the player has made it.
#pragma once

#include <memory>
#include <string>
#include <vector>

#include "platform/color.h"
#include "platform/window.h"

class CListBox : public CWnd {
 public:
  enum EKind { kDrawn, kTexts };  // by the parent, by the list itself

  // Without a frame the rectangle is all rows and scroll bar.
  bool Create(CWnd& parent, int nId, const CRect& rect, EKind kind = kDrawn,
              CWndStyle::EFrame frame = CWndStyle::kNone);

  void SetKind(EKind kind) { m_kind = kind; }

  // ---- rows

  int GetCount() const { return m_nCount; }
  void SetCount(int nCount);  // of rows without texts; keeps selection and top row where they still fit
  int AddString(const std::string& strText);
  void ResetContent();
  std::string GetText(int i) const;
  // Many lists may share one list of texts.
  void SetTexts(std::shared_ptr<const std::vector<std::string>> pTexts);

  // ---- selection and place; by code no notice comes

  int GetCurSel() const { return m_nSelected; }  // -1: none
  void SetCurSel(int i);                         // brings it into view; none for a row that isn't there
  int GetTopIndex() const { return GetScroll(EBar::kVertical).nPos; }
  void SetTopIndex(int i);
  void EnsureVisible(int i);
  void SetItemHeight(int nHeight);
  void SetItemHeightOf(int i, int nHeight);  // of one row that differs
  CRect GetItemRect(int i) const;
  int ItemFromPoint(CPoint at) const;  // -1: below the last row or outside
  int GetPageSize() const;             // whole rows in view
  void InvalidateItem(int i);
  void SetColors(CColor text, CColor ground);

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
  bool OnKeyOffer(const CKeyPress& key) override;
  bool OnKeyDown(const CKeyPress& key) override;
  int GetWheelLines() const override { return 3; }
  bool OnChar(char32_t c) override;

 protected:
  // A row that the mouse is on stays below it, even one that is seen by half: the next press hits it again.
  void SelectInPlace(int i);
  void SelectByPlayer(int i);
  void GoToRow(int i);                                                           // by keys: brings it into view, too
  virtual void DrawRow(CCanvas& canvas, int i, const CRect& rect, CColor text);  // of a list with texts

 private:
  void FitScroll();
  int GetHeightOf(int i) const {
    return i >= 0 && i < static_cast<int>(m_aHeights.size()) ? m_aHeights[i] : m_nItemHeight;
  }
  std::vector<std::string>& OwnTexts();                               // a copy of its own of shared ones
  int FindString(int nAfter, const std::string& strBeginning) const;  // -1: none

  EKind m_kind = kDrawn;
  int m_nCount = 0;
  int m_nItemHeight = 0;
  std::vector<int> m_aHeights;  // only when some rows differ
  int m_nSelected = -1;
  std::shared_ptr<const std::vector<std::string>> m_pTexts;  // null: rows without texts
  std::shared_ptr<std::vector<std::string>> m_pOwnTexts;     // the same, when nobody else has it
  CColor m_text = kWhite;
  CColor m_ground = kFieldGround;
  bool m_bDragging = false;
  std::string m_strTyped;  // the beginning that is being searched
  int64_t m_nTypedAt = 0;
};

// Lists with columns and a header. The columns can be sized and taken out; the list moves sideways when they need
// more than its width. Rows are drawn by the parent, which asks for the columns' places, or show the
// parts of their texts, set off by tabs, below the columns with these numbers.
#pragma once

#include "platform/controls/list_box.h"

struct CListColumn {
  int nNumber = 0;  // stays with the column wherever it stands
  std::string strText;
  int nWidth = 100;
  EAlign align = kLeft;
};

class CListCtrl : public CListBox {
 public:
  static constexpr int kHeaderHeight = 18;

  bool m_bKeepsFirst = false;  // the first column stays in view, over those that move sideways: draw it last

  bool Create(CWnd& parent, int nId, const CRect& rect, EKind kind = kDrawn,
              CWndStyle::EFrame frame = CWndStyle::kNone);

  // Columns by their place, from the left.
  void InsertColumn(int nPlace, const CListColumn& column);
  void DeleteColumn(int nPlace);
  int GetColumnCount() const { return static_cast<int>(m_aColumns.size()); }
  const CListColumn& GetColumn(int nPlace) const { return m_aColumns[nPlace]; }
  void SetColumnWidth(int nPlace, int nWidth);
  CRect GetColumnRect(int nPlace, const CRect& row) const;
  int GetClickedColumn() const { return m_nClicked; }  // its place, for kColumnClicked

  CRect GetBorderWidths() const override { return {0, kHeaderHeight, 0, 0}; }
  void OnPaintBorder(CCanvas& canvas, const CRect& outer) override;
  void OnBorderPress(CPoint inOuter) override;
  void OnBorderDrag(CPoint inOuter) override;
  void OnScroll(EBar bar, int nPos) override;
  void OnSize() override;
  void OnRButtonDown(const CMousePoint& point) override;
  bool OnKeyDown(const CKeyPress& key) override;

 protected:
  void DrawRow(CCanvas& canvas, int i, const CRect& rect, CColor text) override;

 private:
  void FitWidth();
  int GetHeaderLeft() const;  // of the first column, in the outer rectangle

  std::vector<CListColumn> m_aColumns;
  int m_nClicked = -1;
  int m_nSized = -1;
};

// At which rate a mine or a factory is to work, or all of them.
#pragma once

#include <optional>
#include <vector>

#include "production/works_layout.h"
#include "ui/cells.h"
#include "ui/picture_window.h"

class CRateDlg : public CPictureDialog {
 public:
  CRateDlg(CWnd* pParent, const CRateLayout& layout, std::vector<CListCell> aTexts);

  std::optional<int> Choose();  // percent; nothing: it stays

  void OnSpot(int nSpot) override { EndDialog(nSpot); }
  bool OnKeyDown(const CKeyPress& key) override;  // 0 to 4: from 0 to 200 percent
  void DrawContents(CCanvas& canvas) override;

 private:
  const CRateLayout& m_layout;
  const std::vector<CListCell> m_aTexts;
};

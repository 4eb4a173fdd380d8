// Dialogs that do nothing but set options: rows of a label and its choices, made from a table.
//
//   const std::vector<CChoiceGroup> kOptions{
//       {"表示", {{"敵艦隊名表示", {"表示", "非表示"}}, {"拡大マップ再表示", {"ＯＮ", "ＯＦＦ"}}}}};
//   CChoiceDialog dialog(this, "設定", kOptions);
//   dialog.m_aChoices = {0, 1};
//   dialog.DoModal();
#pragma once

#include <memory>
#include <span>
#include <string>
#include <vector>

#include "platform/controls/button.h"
#include "platform/dialog.h"

struct CChoiceRow {
  const char* pszLabel;
  std::vector<const char*> aChoices;
  int nSets = 1;     // the same choices side by side, one set for each heading of the group
  int nPerLine = 0;  // above 0: more choices than that go on in the next line

  int GetLineLength() const { return nPerLine ? nPerLine : static_cast<int>(aChoices.size()); }
};

struct CChoiceGroup {
  const char* pszTitle;
  std::vector<CChoiceRow> aRows;
  std::vector<const char*> aHeadings = {};
  bool bNewColumn = false;
};

// The ids of the choices, one after the other, beyond those of all buttons.
inline constexpr int kFirstChoice = 2 * kFirstControl;

struct CChoiceButton {
  int nId;
  const char* pszText;
};

class CChoiceDialog : public CDialog {
 public:
  // Beside these buttons there is "閉じる", unless one of them is kOk. The cursor is put on it.
  CChoiceDialog(CWnd* pParent, const std::string& strCaption, std::vector<CChoiceGroup> aGroups,
                std::vector<CChoiceButton> aButtons = {});

  // The index of the choice in each row, set after set, in the order of the table; -1: none. UpdateData moves them.
  std::vector<int> m_aChoices;
  void DisableRow(int i);  // counts as they do

  void DoDataExchange(CDataExchange& exchange) override;
  bool OnInitDialog() override;
  void OnFirstIdle() override;
  void OnPaint(CCanvas& canvas) override;

 private:
  struct CText {
    CRect rect;
    const char* pszText;
    int nRow = -1;  // that it is the label of
  };
  void AddButton(int nId, const CRect& rect, const char* pszText, CButton::EKind kind, bool bGroup);
  CSize LayOutColumn(std::span<const CChoiceGroup> groups, int x);

  std::vector<CChoiceGroup> m_aGroups;
  std::vector<CChoiceButton> m_aButtons;
  std::vector<std::unique_ptr<CButton>> m_aControls;
  std::vector<CText> m_aFrames;
  std::vector<CText> m_aTexts;
  std::vector<CRect> m_aBands;
  std::vector<int> m_aFirstIds;  // of the rows
};

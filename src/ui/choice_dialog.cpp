/*
 * Builds a dialog of radio buttons from a table of groups, rows and choices. OnInitDialog lays out
 * the groups column by column, adds the push buttons below and then sets the radio buttons from
 * m_aChoices. Layout records frames, bands and texts for OnPaint, and the first button id of each
 * set, by which data exchange, disabling and painting find the buttons again.
 */
#include "ui/choice_dialog.h"

#include <algorithm>
#include <map>
#include <utility>

#include "platform/canvas.h"
#include "platform/controls/form.h"
#include "platform/desktop.h"
#include "platform/look.h"

namespace {
constexpr int kMargin = 10;
constexpr int kRowHeight = 21;
constexpr int kMark = 18;  // and the space after it
constexpr int kChoiceGap = 10;
constexpr CSize kButton{140, 25};
constexpr CColor kBand(0x183B57);

int WidthOf(const char* pszText) { return DefaultFont().GetWidth(pszText); }

// What the rows of a column have in common, so that they stand in line.
struct CColumnWidths {
  int nLabel = 0;
  int nSet = 0;
  // Rows with equally many choices in a line share a pitch, so their choices stand below each
  // other.
  std::map<int, int> pitches;  // from one choice to the next, by their number in a line

  explicit CColumnWidths(std::span<const CChoiceGroup> groups) {
    for (const CChoiceGroup& group : groups)
      for (const CChoiceRow& row : group.aRows) {
        nLabel = std::max(nLabel, WidthOf(row.pszLabel) + 2 * kMargin);
        int& nPitch = pitches[row.GetLineLength()];
        // A text 40 wide needs 18 + 40 + 10 = 68; the widest one decides for the column.
        for (const char* pszChoice : row.aChoices) nPitch = std::max(nPitch, kMark + WidthOf(pszChoice) + kChoiceGap);
      }
    // Every set gets the width of the longest line, for example 3 choices * 68 = 204.
    for (const auto& [nChoices, nPitch] : pitches) nSet = std::max(nSet, nChoices * nPitch);
  }
};
}  // namespace

CChoiceDialog::CChoiceDialog(CWnd* pParent, const std::string& strCaption, std::vector<CChoiceGroup> aGroups,
                             std::vector<CChoiceButton> aButtons)
    : CDialog(pParent, strCaption), m_aGroups(std::move(aGroups)), m_aButtons(std::move(aButtons)) {
  // OnInitDialog and OnFirstIdle use the kOk button without asking whether it exists, so one is
  // added if the caller gave none.
  if (std::none_of(m_aButtons.begin(), m_aButtons.end(), [](const CChoiceButton& button) { return button.nId == kOk; }))
    m_aButtons.push_back({kOk, "閉じる"});
}

void CChoiceDialog::AddButton(int nId, const CRect& rect, const char* pszText, CButton::EKind kind, bool bGroup) {
  // Held by pointer, so that a created button keeps its address when the vector grows.
  m_aControls.push_back(std::make_unique<CButton>());
  m_aControls.back()->Create(*this, nId, rect, pszText, kind, bGroup);
}

// Places the groups of one column below each other, starting at x, and returns the column's right
// edge and the y below its last group.
CSize CChoiceDialog::LayOutColumn(std::span<const CChoiceGroup> groups, int x) {
  const CColumnWidths widths(groups);
  int nMostSets = 1;
  for (const CChoiceGroup& group : groups)
    for (const CChoiceRow& row : group.aRows) nMostSets = std::max(nMostSets, row.nSets);
  const int nRight = x + kMargin + widths.nLabel + nMostSets * (widths.nSet + kMargin);
  const auto leftOf = [&](int nSet) { return x + kMargin + widths.nLabel + nSet * (widths.nSet + kMargin); };

  int y = kMargin;
  for (const CChoiceGroup& group : groups) {
    // The bottom is unknown until the rows are placed, and is filled in after them.
    m_aFrames.push_back({{x, y, nRight, 0}, group.pszTitle});
    y += DefaultFont().GetHeight() + 4;
    for (size_t i = 0; i < group.aHeadings.size(); ++i)
      m_aTexts.push_back({CRect::At(leftOf(static_cast<int>(i)), y, widths.nSet, kRowHeight), group.aHeadings[i]});
    if (!group.aHeadings.empty()) y += kRowHeight;
    int nHeight = 0;
    for (size_t nRow = 0; nRow < group.aRows.size(); ++nRow, y += nHeight) {
      const CChoiceRow& row = group.aRows[nRow];
      const int nInLine = row.GetLineLength();
      // Rounded up to whole lines: 5 choices at 3 in a line give (5 + 2) / 3 = 2 lines.
      nHeight = (static_cast<int>(row.aChoices.size()) + nInLine - 1) / nInLine * kRowHeight;
      if (nRow % 2 == 0) m_aBands.push_back({x + 3, y, nRight - 3, y + nHeight});
      // The label stores the index of the row's first set, which is about to be added; OnPaint
      // greys the label by that set.
      m_aTexts.push_back(
          {{x + kMargin, y, leftOf(0), y + kRowHeight}, row.pszLabel, static_cast<int>(m_aFirstIds.size())});
      for (int nSet = 0; nSet < row.nSets; ++nSet) {
        m_aFirstIds.push_back(kFirstChoice + static_cast<int>(m_aControls.size()));
        for (int i = 0; i < static_cast<int>(row.aChoices.size()); ++i) {
          const int nLeft = leftOf(nSet) + i % nInLine * widths.pitches.at(nInLine);
          const int nTop = y + i / nInLine * kRowHeight;
          // The id is the button's index in m_aControls plus kFirstChoice, read before AddButton
          // appends. The first choice of each set begins a new radio group.
          AddButton(kFirstChoice + static_cast<int>(m_aControls.size()),
                    {nLeft, nTop + 2, nLeft + kMark + WidthOf(row.aChoices[i]) + 2, nTop + kRowHeight - 2},
                    row.aChoices[i], CButton::kRadio, i == 0);
        }
      }
    }
    y += 5;
    m_aFrames.back().rect.bottom = y;
    y += kMargin;
  }
  return {nRight, y};
}

bool CChoiceDialog::OnInitDialog() {
  // Whatever layout adds to is emptied, so that a second opening starts afresh. m_aChoices is not,
  // and keeps its choices.
  m_aControls.clear();
  m_aFrames.clear();
  m_aTexts.clear();
  m_aBands.clear();
  m_aFirstIds.clear();

  CSize size;
  for (auto it = m_aGroups.begin(); it != m_aGroups.end();) {
    // The search starts behind the column's first group, whose own bNewColumn would otherwise end
    // the column at once and leave it empty.
    const auto end = std::find_if(it + 1, m_aGroups.end(), [](const CChoiceGroup& group) { return group.bNewColumn; });
    const CSize used = LayOutColumn({it, end}, size.cx + kMargin);
    size = {used.cx, std::max(size.cy, used.cy)};
    it = end;
  }
  const int nButtons = static_cast<int>(m_aButtons.size()) * (kButton.cx + kMargin);
  if (const int nWider = nButtons - size.cx; nWider > 0) {  // the last column grows to the width of the buttons
    for (CText& frame : m_aFrames)
      if (frame.rect.right == size.cx) frame.rect.right += nWider;
    for (CRect& band : m_aBands)
      if (band.right == size.cx - 3) band.right += nWider;
    // Only now, because the loops above recognise the last column by the old right edge.
    size.cx = nButtons;
  }
  // Aligned right: the last button ends at size.cx, level with the frames of the last column.
  int x = size.cx - nButtons + kMargin;
  for (const CChoiceButton& button : m_aButtons) {
    AddButton(button.nId, CRect::At(x, size.cy, kButton.cx, kButton.cy), button.pszText, CButton::kPush, false);
    x += kButton.cx + kMargin;
  }
  SetClientSize({size.cx + kMargin, size.cy + kButton.cy + kMargin});
  // Choices already set stay, and added ones start at -1. This must come before UpdateData, as the
  // exchange reads one entry for each id.
  m_aChoices.resize(m_aFirstIds.size(), -1);
  UpdateData(false);
  GetChild(kOk)->SetFocus();
  return false;
}

void CChoiceDialog::DoDataExchange(CDataExchange& exchange) {
  for (size_t i = 0; i < m_aFirstIds.size(); ++i) exchange.Radio(m_aFirstIds[i], m_aChoices[i]);
}

void CChoiceDialog::DisableRow(int i) {
  // i counts sets, as in m_aChoices, and equals the row's number only if each row before it has
  // one set. The ids exist only after OnInitDialog.
  for (CButton* pButton : GetRadioGroup(*this, *GetChild(m_aFirstIds[i]))) pButton->EnableWindow(false);
  Invalidate();
}

void CChoiceDialog::OnFirstIdle() { Desktop().SetCursorPos(RectCenter(GetChild(kOk)->GetWindowRect())); }

void CChoiceDialog::OnPaint(CCanvas& canvas) {
  CDialog::OnPaint(canvas);
  // Bands come first, or they would cover the frames and texts.
  for (const CRect& band : m_aBands) canvas.Fill(band, kBand);
  for (const CText& frame : m_aFrames) DrawGroupBox(canvas, frame.rect, frame.pszText, DefaultFont());
  for (const CText& text : m_aTexts) {
    const bool bEnabled = text.nRow < 0 || GetChild(m_aFirstIds[text.nRow])->IsEnabled();
    const CColor color = text.nRow < 0 ? kBrassLight : bEnabled ? kFaceText : kFaceTextDisabled;
    canvas.Text(text.rect, text.pszText, DefaultFont(), color);
  }
}

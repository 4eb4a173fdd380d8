/*
 * Turns a flat list of items into child windows at computed places, and moves values between
 * variables and controls. Create cuts the list into sections at the group marks; CSection arranges
 * the rows of one section, CFlow puts the sections into columns, and only then does Make create
 * the windows, in the order of the places. Sections and places hold pointers into the caller's
 * list and are gone when Create returns. Later calls find controls by id, and a number field also
 * occupies the id after its own, for its spin button.
 */
#include "platform/controls/form.h"

#include <algorithm>
#include <numeric>
#include <stdexcept>

#include "platform/look.h"
#include "platform/text.h"

namespace {
constexpr int kMargin = 10;
constexpr int kGap = 6;
constexpr int kBetweenGroups = 4;
constexpr int kSpinWidth = 16;
constexpr int kMostRowWidth = 480;  // of buttons that flow beside each other
constexpr int kUsualColumns = 12;
constexpr int kUsualRows = 8;

// For these kinds the text stands in a window of its own at the left; the others carry it
// themselves or show none.
bool HasLabel(EFormItem kind) {
  return kind == EFormItem::kEdit || kind == EFormItem::kNumber || kind == EFormItem::kDigits ||
         kind == EFormItem::kMemo || kind == EFormItem::kCombo || kind == EFormItem::kTypingCombo ||
         kind == EFormItem::kList || kind == EFormItem::kColumns || kind == EFormItem::kValueButton ||
         kind == EFormItem::kFact;
}

// The size of the control alone; CSection adds the label. With 8 pixels a column, a field that
// names no columns gets 12 * 8 + 8 = 104.
CSize MeasureItem(const CFormItem& item) {
  const CFont& font = DefaultFont();
  const int nColumn = font.GetColumnWidth();
  const int nRow = font.GetHeight() + 6;
  const int nText = font.GetWidth(item.pszText);
  const int nField = (item.nColumns ? item.nColumns : kUsualColumns) * nColumn + 8;
  const int nRows = item.nRows ? item.nRows : kUsualRows;
  switch (item.kind) {
    case EFormItem::kNumber:
      return {nField + kSpinWidth, nRow};
    case EFormItem::kCombo:
    case EFormItem::kTypingCombo:
      return {nField + kScrollBarWidth, nRow};
    case EFormItem::kList:
    case EFormItem::kMemo:
      return {nField + kScrollBarWidth, nRows * (font.GetHeight() + 2) + 2 * kEdge};
    case EFormItem::kColumns: {
      int nWidth = kScrollBarWidth + 2 * kEdge;
      for (const CListColumn& column : item.aColumns) nWidth += column.nWidth;
      return {nWidth, CListCtrl::kHeaderHeight + nRows * (font.GetHeight() + 2) + 2 * kEdge};
    }
    case EFormItem::kCheck:
    case EFormItem::kRadio:
    case EFormItem::kFirstRadio:
      return {nText + 24, nRow};
    case EFormItem::kButton:
      // Without a width of its own, a button follows its text but has at least ten columns: at 8
      // pixels each, a text of 40 gives 80, not 64.
      return {item.nColumns ? item.nColumns * nColumn : std::max(nText + 24, 10 * nColumn), nRow + 2};
    case EFormItem::kLabel:
      return {std::max(nText, item.nColumns * nColumn), nRow};
    default:
      return {nField, nRow};
  }
}

// One window to be made. The label is empty where the item has none; the places are relative to
// the section until CFlow::PutAt moves them.
struct CPlaced {
  const CFormItem* pItem;
  CRect label;
  CRect rect;
};

// The rows of one section. What stands in the same place of its row begins below each other.
class CSection {
 public:
  explicit CSection(const CFormItem* pGroup) : pGroup(pGroup) {}

  const CFormItem* pGroup;  // null without a frame
  bool IsEmpty() const { return m_aRows.empty() && !pGroup; }
  bool HasOnlyButtons() const { return std::all_of(m_aRows.begin(), m_aRows.end(), IsOfButtons); }
  void Add(const CFormItem& item) {
    // Such an item joins no row but is tied to the one before it, so the section must already have
    // one.
    if (item.place == kInstead) return m_aInstead.push_back({m_aRows.back().back(), &item});
    // Buttons after a row of buttons flow on although they ask for a new row. At 90 pixels each,
    // GetWidth counts 96: a fifth fits with 384 + 90 = 474, a sixth begins a new row.
    const bool bFlows = !m_aRows.empty() && item.kind == EFormItem::kButton && IsOfButtons(m_aRows.back()) &&
                        GetWidth(m_aRows.back()) + MeasureItem(item).cx <= kMostRowWidth;
    if (m_aRows.empty() || (item.place == kNewRow && !bFlows)) m_aRows.emplace_back();
    m_aRows.back().push_back(&item);
  }

  // Appends the places from (0, 0) on; returns the size. Rows that need more than the height stand in equal columns.
  CSize LayOut(std::vector<CPlaced>& aPlaced, int nMostHeight) const {
    int nTotal = 0, nHighest = 0;
    for (const CRow& row : m_aRows) {
      nTotal += GetHeight(row);
      nHighest = std::max(nHighest, GetHeight(row));
    }
    // The highest row is taken off because a column can overrun its even share by part of a row.
    // Ten rows of 30 with 200 allowed give 300 / 170 + 1 = 2 columns.
    const int nColumns = nTotal <= nMostHeight ? 1 : nTotal / std::max(1, nMostHeight - nHighest) + 1;
    const std::vector<CPlace> aPlaces = GetPlaces();
    CSize size;
    int nAbove = 0, nColumn = 0, nLeft = 0, y = 0;
    for (const CRow& row : m_aRows) {
      // A row goes to the next column once the rows before it fill the share of this one: with two
      // columns and a total of 300, that is the row that has 150 above it. GetHeight adds 4 to
      // each row, so nTotal isn't 0 here.
      if (nAbove * nColumns / nTotal > nColumn) {
        ++nColumn;
        nLeft = size.cx + 2 * kGap;
        y = 0;
      }
      int x = 0;
      for (size_t i = 0; i < row.size(); ++i) {
        const CFormItem& item = *row[i];
        const CSize need = MeasureItem(item);
        const CPlace place = IsAligned(row) ? aPlaces[i] : CPlace{x, GetLabelWidth(item)};
        const CRect label = CRect::At(nLeft + place.x, y, place.nLabel, DefaultFont().GetHeight() + 6);
        // The control stands behind the widest label of its place, even when its own is shorter or
        // empty; kinds without labels begin at the label's edge.
        x = place.x + (TakesLabel(item) && place.nLabel ? place.nLabel + kGap : 0);
        aPlaced.push_back({&item, GetLabelWidth(item) ? label : CRect{}, CRect::At(nLeft + x, y, need.cx, need.cy)});
        x += need.cx + kGap;
      }
      nAbove += GetHeight(row);
      y += GetHeight(row);
      size = {std::max(size.cx, nLeft + x - kGap), std::max(size.cy, y)};
    }
    for (const auto& [pBefore, pItem] : m_aInstead) {
      const auto it =
          std::find_if(aPlaced.begin(), aPlaced.end(), [&](const CPlaced& p) { return p.pItem == pBefore; });
      const CSize need = MeasureItem(*pItem);
      // Takes over the corner and the label's place but has its own size and text. This copy is
      // made before push_back, which may invalidate the iterator.
      CPlaced placed{pItem, it->label, CRect::At(it->rect.left, it->rect.top, need.cx, need.cy)};
      size.cx = std::max(size.cx, placed.rect.right);
      aPlaced.push_back(placed);
    }
    if (!pGroup) return size;
    return {std::max(size.cx, DefaultFont().GetWidth(pGroup->pszText) + 20) + 2 * GetInner().x,
            size.cy + GetInner().y + 4};
  }
  // Where the rows begin inside the frame.
  CPoint GetInner() const { return pGroup ? CPoint{kGap + 2, DefaultFont().GetHeight() + 4} : CPoint{}; }

 private:
  using CRow = std::vector<const CFormItem*>;
  // Of the items that stand at the same place in their rows.
  struct CPlace {
    int x = 0;
    int nLabel = 0;
  };

  static bool IsOfButtons(const CRow& row) { return row.front()->kind == EFormItem::kButton; }
  static bool IsHigh(const CFormItem& item) {
    return item.kind == EFormItem::kList || item.kind == EFormItem::kColumns || item.kind == EFormItem::kMemo;
  }
  // Buttons, and lists without a label, follow their own widths.
  static bool IsAligned(const CRow& row) {
    return !IsOfButtons(row) && !(IsHigh(*row.front()) && !*row.front()->pszText);
  }
  static bool TakesLabel(const CFormItem& item) { return HasLabel(item.kind); }
  int GetLabelWidth(const CFormItem& item) const { return TakesLabel(item) ? DefaultFont().GetWidth(item.pszText) : 0; }

  // Works from left to right, since the x of a place needs the final place before it. With labels
  // of 30 and 50 and fields of 100 and 80, the label gets 50, the fields begin at 56 and the next
  // place at 56 + 100 + 6 = 162. Ends at the first place that no aligned row has.
  std::vector<CPlace> GetPlaces() const {
    std::vector<CPlace> aPlaces;
    for (size_t i = 0;; ++i) {
      CPlace place;
      bool bAny = false;
      for (const CRow& row : m_aRows) {
        if (i >= row.size() || !IsAligned(row)) continue;
        bAny = true;
        place.nLabel = std::max(place.nLabel, GetLabelWidth(*row[i]));
        if (i == 0) continue;
        const CFormItem& before = *row[i - 1];
        const CPlace& left = aPlaces[i - 1];
        const int nField = left.x + (TakesLabel(before) && left.nLabel ? left.nLabel + kGap : 0);
        place.x = std::max(place.x, nField + MeasureItem(before).cx + kGap);
      }
      if (!bAny) return aPlaces;
      aPlaces.push_back(place);
    }
  }
  int GetWidth(const CRow& row) const {
    int nWidth = 0;
    for (const CFormItem* pItem : row) nWidth += MeasureItem(*pItem).cx + kGap;
    return nWidth;
  }
  int GetHeight(const CRow& row) const {
    int nHeight = 0;
    for (const CFormItem* pItem : row) nHeight = std::max(nHeight, MeasureItem(*pItem).cy + 4);
    return nHeight;
  }

  std::vector<CRow> m_aRows;
  std::vector<std::pair<const CFormItem*, const CFormItem*>> m_aInstead;
};

// The first rows stand above, the last buttons below. Between them the groups stand in as few columns as the height
// allows, which are equally high; the groups of a column are equally wide.
class CFlow {
 public:
  explicit CFlow(int nMostHeight) : m_nMostHeight(nMostHeight) {}

  std::vector<CPlaced> aAll;

  // Needs at least one section. Where there are groups, an unframed first section goes above them
  // and a last one of mere buttons below; as a group exists besides, these two can't be the same
  // section. Without groups everything goes through PutColumns.
  void Put(const std::vector<CSection>& aSections) {
    size_t nFirst = 0, nEnd = aSections.size();
    const bool bGroups = std::any_of(aSections.begin(), aSections.end(), [](const CSection& s) { return s.pGroup; });
    if (bGroups && !aSections.front().pGroup) PutBelow(aSections[nFirst++]);
    const bool bButtons = bGroups && !aSections.back().pGroup && aSections.back().HasOnlyButtons();
    if (bButtons) --nEnd;

    std::vector<CBlock> aBlocks;
    for (size_t i = nFirst; i < nEnd; ++i) aBlocks.push_back(Measure(aSections[i]));
    // The buttons below are placed later, so their height is kept free now.
    PutColumns(aBlocks, m_nMostHeight - m_nTop - (bButtons ? DefaultFont().GetHeight() + 30 : kMargin));
    if (bButtons) PutBelow(aSections.back());
  }

 private:
  struct CBlock {
    const CSection* pSection;
    std::vector<CPlaced> aPlaced;
    CSize size;
  };

  CBlock Measure(const CSection& section) const {
    CBlock block{&section, {}, {}};
    block.size = section.LayOut(block.aPlaced, m_nMostHeight - section.GetInner().y - 2 * kMargin);
    return block;
  }
  void PutBelow(const CSection& section) {
    const CBlock block = Measure(section);
    PutAt(block, {kMargin, m_nTop}, block.size);
    m_nTop += block.size.cy + kGap;
    m_nRight = kMargin + block.size.cx;
  }
  void PutAt(const CBlock& block, CPoint at, CSize size) {
    // The frame comes before its items, so it is also created before them, and takes the given
    // size, which may exceed the measured one.
    if (block.pSection->pGroup) aAll.push_back({block.pSection->pGroup, {}, CRect::At(at.x, at.y, size.cx, size.cy)});
    const CPoint by = at + block.pSection->GetInner();
    for (CPlaced placed : block.aPlaced) {
      if (!placed.label.IsEmpty()) placed.label = placed.label.Moved(by.x, by.y);
      placed.rect = placed.rect.Moved(by.x, by.y);
      aAll.push_back(placed);
    }
  }

  // The first block of each column when none is higher than that.
  static std::vector<size_t> Split(const std::vector<CBlock>& aBlocks, int nHeight) {
    std::vector<size_t> aFirst{0};
    int y = 0;
    for (size_t i = 0; i < aBlocks.size(); ++i) {
      // The test for y keeps a block that is too high by itself in its column instead of opening
      // an empty one. Heights of 100, 60 and 50 with 170 allowed break before the third: 168 + 50
      // is too much.
      if (y > 0 && y + aBlocks[i].size.cy > nHeight) {
        aFirst.push_back(i);
        y = 0;
      }
      y += aBlocks[i].size.cy + kBetweenGroups;
    }
    return aFirst;
  }
  using CWidths = std::vector<int>;
  static CWidths GetWidths(const std::vector<CBlock>& aBlocks, const std::vector<size_t>& aFirst) {
    CWidths aWidths(aFirst.size(), 0);
    for (size_t nColumn = 0, i = 0; i < aBlocks.size(); ++i) {
      if (nColumn + 1 < aFirst.size() && i == aFirst[nColumn + 1]) ++nColumn;
      aWidths[nColumn] = std::max(aWidths[nColumn], aBlocks[i].size.cx);
    }
    return aWidths;
  }
  static int Sum(const CWidths& aWidths) {
    return std::accumulate(aWidths.begin(), aWidths.end(), kGap * (static_cast<int>(aWidths.size()) - 1));
  }

  void PutColumns(const std::vector<CBlock>& aBlocks, int nMostHeight) {
    if (aBlocks.empty()) return;
    // As low as they can be without another column, or with one where the rows above are that wide anyway.
    std::vector<size_t> aFirst = Split(aBlocks, nMostHeight);
    // Tries lower and lower heights. With no rows above, m_nRight is 0 and the first height that
    // needs another column ends the search; otherwise columns are added as long as they fit under
    // those rows.
    for (int nHeight = nMostHeight; nHeight > 0; --nHeight) {
      std::vector<size_t> aLower = Split(aBlocks, nHeight);
      if (aLower.size() > aFirst.size() && Sum(GetWidths(aBlocks, aLower)) > m_nRight - kMargin) break;
      aFirst = std::move(aLower);
    }
    CWidths aWidths = GetWidths(aBlocks, aFirst);
    const int nColumns = static_cast<int>(aFirst.size());
    // Spreads over the columns what the rows above are wider by; the rest of the division, less
    // than a pixel for each column, stays free.
    if (const int nSpare = m_nRight - kMargin - Sum(aWidths); nSpare > 0)
      for (int& nWidth : aWidths) nWidth += nSpare / nColumns;
    // An end mark, so that the last column also finds its end at nColumn + 1.
    aFirst.push_back(aBlocks.size());

    int nHighest = 0;
    for (int nColumn = 0; nColumn < nColumns; ++nColumn) {
      int nHeight = -kBetweenGroups;
      for (size_t i = aFirst[nColumn]; i < aFirst[nColumn + 1]; ++i) nHeight += aBlocks[i].size.cy + kBetweenGroups;
      nHighest = std::max(nHighest, nHeight);
    }
    CPoint at{kMargin, m_nTop};
    for (int nColumn = 0; nColumn < nColumns; ++nColumn) {
      at.y = m_nTop;
      for (size_t i = aFirst[nColumn]; i < aFirst[nColumn + 1]; ++i) {
        const bool bLast = i + 1 == aFirst[nColumn + 1];
        // The last block of a column reaches down to the end of the highest one: next to a column
        // of 164, a single block of 50 becomes 164 high.
        const int nHeight = bLast ? m_nTop + nHighest - at.y : aBlocks[i].size.cy;
        PutAt(aBlocks[i], at, {aWidths[nColumn], nHeight});
        at.y += nHeight + kBetweenGroups;
      }
      at.x += aWidths[nColumn] + kGap;
    }
    m_nTop += nHighest + kGap;
  }

  int m_nMostHeight;
  int m_nTop = kMargin;
  int m_nRight = 0;  // of the rows above the groups
};

// One unit is a quarter of a character's width and an eighth of its height.
CRect FromUnits(const CRect& units) {
  const int x = DefaultFont().GetColumnWidth();
  const int y = DefaultFont().GetHeight();
  // Each edge is converted by itself, so rectangles that touch in units also touch in pixels.
  return {units.left * x / 4, units.top * y / 8, units.right * x / 4, units.bottom * y / 8};
}
}  // namespace

CSize CForm::Create(CWnd& parent, const std::vector<CFormItem>& aItems, int nMostHeight) {
  Clear();
  CFlow flow(nMostHeight);
  std::vector<CSection> aSections(1, CSection(nullptr));
  for (const CFormItem& item : aItems) {
    const bool bPlaced = !item.units.IsEmpty();
    if (!bPlaced && (item.kind == EFormItem::kGroup || item.kind == EFormItem::kEndGroup)) {
      if (aSections.back().IsEmpty()) aSections.pop_back();
      aSections.emplace_back(item.kind == EFormItem::kGroup ? &item : nullptr);
    } else if (bPlaced) {
      // Items with units go straight into the result and take no part in the rows; they are also
      // made before the flowing ones, which Put appends.
      flow.aAll.push_back({&item, {}, FromUnits(item.units)});
    } else {
      aSections.back().Add(item);
    }
  }
  if (aSections.back().IsEmpty()) aSections.pop_back();
  if (!aSections.empty()) flow.Put(aSections);

  CSize size;
  for (const CPlaced& placed : flow.aAll) {
    Make(parent, *placed.pItem, placed.label, placed.rect);
    size = {std::max(size.cx, placed.rect.right + kMargin), std::max(size.cy, placed.rect.bottom + kMargin)};
  }
  return size;
}

void CForm::Make(CWnd& parent, const CFormItem& item, const CRect& label, const CRect& rect) {
  std::unique_ptr<CStatic> pLabel;
  if (!label.IsEmpty()) {
    pLabel = std::make_unique<CStatic>();
    pLabel->Create(parent, 0, label, item.pszText);
  }
  // Stores the window and hands the label to the same entry, so Discard removes them together. The
  // reference stays good while m_aControls grows, since the entry owns the window by pointer.
  auto add = [&]<class T, class... Args>(std::unique_ptr<T> pWnd, const Args&... args) -> T& {
    T& wnd = *pWnd;
    wnd.Create(parent, item.nId, args...);
    m_aControls.push_back({item.nId, std::move(pWnd), std::move(pLabel)});
    return wnd;
  };
  const CRect open{rect.left, rect.top, rect.right, rect.bottom + 12 * rect.Height()};
  CEditKind kind;
  switch (item.kind) {
    case EFormItem::kLabel:
      add(std::make_unique<CStatic>(), rect, std::string(item.pszText));
      break;
    case EFormItem::kDigits:
    case EFormItem::kNumber: {
      kind.bNumber = true;
      CEdit& field = add(std::make_unique<CEdit>(), rect, kind);
      if (item.kind == EFormItem::kDigits) break;
      auto pSpin = std::make_unique<CSpinButton>();
      pSpin->Create(field, item.nId + 1);
      m_aControls.push_back({item.nId + 1, std::move(pSpin), nullptr});
      break;
    }
    case EFormItem::kMemo:
      kind.bMultiline = true;
      [[fallthrough]];
    case EFormItem::kEdit:
      add(std::make_unique<CEdit>(), rect, kind);
      break;
    case EFormItem::kCombo:
      add(std::make_unique<CComboBox>(), open);
      break;
    case EFormItem::kTypingCombo:
      add(std::make_unique<CComboBox>(), open, CComboBox::kTyping);
      break;
    case EFormItem::kList:
      add(std::make_unique<CListBox>(), rect, CListBox::kTexts, CWndStyle::kSunken);
      break;
    case EFormItem::kColumns: {
      CListCtrl& list = add(std::make_unique<CListCtrl>(), rect, CListBox::kTexts, CWndStyle::kSunken);
      for (const CListColumn& column : item.aColumns) list.InsertColumn(list.GetColumnCount(), column);
      break;
    }
    case EFormItem::kCheck:
      add(std::make_unique<CButton>(), rect, std::string(item.pszText), CButton::kCheck);
      break;
    case EFormItem::kRadio:
    case EFormItem::kFirstRadio:
      add(std::make_unique<CButton>(), rect, std::string(item.pszText), CButton::kRadio,
          item.kind == EFormItem::kFirstRadio);
      break;
    case EFormItem::kButton:
      add(std::make_unique<CButton>(), rect, std::string(item.pszText));
      break;
    case EFormItem::kValueButton:
      add(std::make_unique<CButton>(), rect, std::string());
      break;
    case EFormItem::kFact:
      add(std::make_unique<CStatic>(), rect, std::string());
      break;
    case EFormItem::kGroup:
      add(std::make_unique<CButton>(), rect, std::string(item.pszText), CButton::kGroupBox);
      break;
    case EFormItem::kEndGroup:
      break;
  }
}

bool CForm::Has(int nId) const {
  return std::any_of(m_aControls.begin(), m_aControls.end(), [nId](const CControl& c) { return c.nId == nId; });
}

// Throws for an unknown id; ask Has first where it may be missing. Of equal ids the first one is
// found.
CForm::CControl& CForm::Find(int nId) {
  const auto it =
      std::find_if(m_aControls.begin(), m_aControls.end(), [nId](const CControl& c) { return c.nId == nId; });
  if (it == m_aControls.end()) throw std::out_of_range("The form has no control " + std::to_string(nId));
  return *it;
}

std::vector<CWnd*> CForm::GetParts(int nId) {
  const CControl& control = Find(nId);
  std::vector<CWnd*> aParts{control.pWnd.get()};
  if (control.pLabel) aParts.push_back(control.pLabel.get());
  // The cast keeps out an ordinary control that happens to have the next id.
  if (Has(nId + 1))
    if (auto* pSpin = dynamic_cast<CSpinButton*>(Find(nId + 1).pWnd.get())) aParts.push_back(pSpin);
  return aParts;
}

void CForm::Enable(int nId, bool bEnable) {
  for (CWnd* pPart : GetParts(nId)) pPart->EnableWindow(bEnable);
}

void CForm::Show(int nId, bool bShow) {
  for (CWnd* pPart : GetParts(nId)) pPart->ShowWindow(bShow);
}

void CForm::Remove(int nId) {
  if (!Has(nId)) return;
  // The parts are collected before erasing, since GetParts searches m_aControls; a label has no
  // entry of its own and goes with its control.
  const std::vector<CWnd*> aParts = GetParts(nId);
  std::erase_if(m_aControls, [&](CControl& control) {
    if (std::find(aParts.begin(), aParts.end(), control.pWnd.get()) == aParts.end()) return false;
    Discard(control);
    return true;
  });
}

void CForm::Clear() {
  for (CControl& control : m_aControls) Discard(control);
  m_aControls.clear();
}

void CForm::Discard(CControl& control) {
  CWnd::Discard(std::move(control.pWnd));
  CWnd::Discard(std::move(control.pLabel));
}

// ---- data exchange

void CDataExchange::Text(int nId, std::string& strText) {
  CWnd* pWnd = Find(nId);
  if (auto* pEdit = dynamic_cast<CEdit*>(pWnd)) m_bSave ? void(strText = pEdit->GetText()) : pEdit->ShowText(strText);
  if (auto* pCombo = dynamic_cast<CComboBox*>(pWnd))
    m_bSave ? void(strText = pCombo->GetText()) : pCombo->SetText(strText);
}

// A field without digits leaves the old value: 7 stays 7 when the field is empty or holds only a
// minus. Without a control, strText still holds the old number and gives it back.
void CDataExchange::Number(int nId, int& nValue) {
  std::string strText = std::to_string(nValue);
  Text(nId, strText);
  if (m_bSave && std::any_of(strText.begin(), strText.end(), [](char c) { return c >= '0' && c <= '9'; }))
    nValue = ToNumber(strText);
}

void CDataExchange::Check(int nId, bool& bValue) {
  auto* pButton = dynamic_cast<CButton*>(Find(nId));
  if (pButton) m_bSave ? void(bValue = pButton->IsChecked()) : pButton->SetCheck(bValue);
}

void CDataExchange::Radio(int nFirstId, int& nIndex) {
  const CWnd* pFirst = m_wnd.GetChild(nFirstId);
  if (!pFirst) return;
  // When only one control is to be exchanged, the group still goes as a whole if that control is
  // any of its buttons.
  if (m_nOnly) {
    const std::vector<CButton*> aGroup = GetRadioGroup(m_wnd, *pFirst);
    if (std::none_of(aGroup.begin(), aGroup.end(), [this](const CButton* p) { return p->GetId() == m_nOnly; })) return;
  }
  m_bSave ? void(nIndex = GetRadioIndex(m_wnd, nFirstId)) : SetRadioIndex(m_wnd, nFirstId, nIndex);
}

void CDataExchange::Selection(int nId, int& nIndex) {
  CWnd* pWnd = Find(nId);
  if (auto* pList = dynamic_cast<CListBox*>(pWnd))
    m_bSave ? void(nIndex = pList->GetCurSel()) : pList->SetCurSel(nIndex);
  if (auto* pCombo = dynamic_cast<CComboBox*>(pWnd))
    m_bSave ? void(nIndex = pCombo->GetCurSel()) : pCombo->SetCurSel(nIndex);
}

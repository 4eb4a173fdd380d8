#include "platform/controls/form.h"

#include <algorithm>
#include <stdexcept>

#include "platform/look.h"
#include "platform/text.h"

namespace {
constexpr int kMargin = 10;
constexpr int kGap = 6;
constexpr int kSpinWidth = 16;
constexpr int kMostRowWidth = 420;  // of buttons that flow beside each other
constexpr int kUsualColumns = 12;
constexpr int kUsualRows = 8;

bool HasLabel(EFormItem kind) {
  return kind == EFormItem::kEdit || kind == EFormItem::kNumber || kind == EFormItem::kDigits ||
         kind == EFormItem::kMemo || kind == EFormItem::kCombo || kind == EFormItem::kTypingCombo ||
         kind == EFormItem::kList || kind == EFormItem::kColumns;
}

CSize MeasureItem(const CFormItem& item, const CFont& font) {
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
      return {std::max(nText + 24, 10 * nColumn), nRow + 2};
    case EFormItem::kLabel:
      return {std::max(nText, item.nColumns * nColumn), nRow};
    default:
      return {nField, nRow};
  }
}

struct CPlaced {
  const CFormItem* pItem;
  CRect label;
  CRect rect;
};

// Rows of one section: all labels at the left are as wide as the widest.
class CSection {
 public:
  explicit CSection(const CFont& font) : m_pFont(&font) {}

  bool IsEmpty() const { return m_aRows.empty(); }
  void Add(const CFormItem& item) {
    const bool bFlows = !m_aRows.empty() && item.kind == EFormItem::kButton &&
                        m_aRows.back().front()->kind == EFormItem::kButton && GetWidth(m_aRows.back()) < kMostRowWidth;
    if (m_aRows.empty() || (item.place == kNewRow && !bFlows)) m_aRows.emplace_back();
    m_aRows.back().push_back(&item);
  }
  // Appends the places from (0, 0) on; returns the size. Rows that need more than the height stand in equal columns.
  CSize LayOut(std::vector<CPlaced>& aPlaced, int nMostHeight) const {
    int nTotal = 0, nHighest = 0;
    for (const auto& row : m_aRows) {
      nTotal += GetHeight(row);
      nHighest = std::max(nHighest, GetHeight(row));
    }
    const int nColumns = nTotal <= nMostHeight ? 1 : nTotal / std::max(1, nMostHeight - nHighest) + 1;
    int nLabels = 0;
    for (const auto& row : m_aRows)
      if (HasLabel(row.front()->kind)) nLabels = std::max(nLabels, m_pFont->GetWidth(row.front()->pszText));
    CSize size;
    int nAbove = 0, nColumn = 0, nLeft = 0, y = 0;
    for (const auto& row : m_aRows) {
      if (nAbove * nColumns / nTotal > nColumn) {
        ++nColumn;
        nLeft = size.cx + 2 * kGap;
        y = 0;
      }
      int x = nLeft;
      for (const CFormItem* pItem : row) {
        const CSize need = MeasureItem(*pItem, *m_pFont);
        const int nText = m_pFont->GetWidth(pItem->pszText);
        const int nLabel = !HasLabel(pItem->kind) ? 0 : pItem == row.front() ? nLabels : nText;
        const CRect label = CRect::At(x, y, nLabel, m_pFont->GetHeight() + 6);
        if (nLabel) x += nLabel + kGap;
        aPlaced.push_back({pItem, nText && nLabel ? label : CRect{}, CRect::At(x, y, need.cx, need.cy)});
        x += need.cx + kGap;
      }
      nAbove += GetHeight(row);
      y += GetHeight(row);
      size = {std::max(size.cx, x - kGap), std::max(size.cy, y)};
    }
    return size;
  }

 private:
  int GetWidth(const std::vector<const CFormItem*>& row) const {
    int nWidth = 0;
    for (const CFormItem* pItem : row) nWidth += MeasureItem(*pItem, *m_pFont).cx + kGap;
    return nWidth;
  }
  int GetHeight(const std::vector<const CFormItem*>& row) const {
    int nHeight = 0;
    for (const CFormItem* pItem : row) nHeight = std::max(nHeight, MeasureItem(*pItem, *m_pFont).cy + 4);
    return nHeight;
  }

  const CFont* m_pFont;
  std::vector<std::vector<const CFormItem*>> m_aRows;
};

// Sections below each other, and beside when the height is used up.
class CFlow {
 public:
  CFlow(const CFont& font, int nMostHeight) : m_font(font), m_nMostHeight(nMostHeight) {}

  void Put(const CSection& section, const CFormItem* pGroup) {
    if (section.IsEmpty() && !pGroup) return;
    std::vector<CPlaced> aPlaced;
    const CPoint inner = pGroup ? CPoint{kGap + 2, m_font.GetHeight() + 4} : CPoint{};
    CSize size = section.LayOut(aPlaced, m_nMostHeight - inner.y - kMargin);
    if (pGroup) {
      size.cx = std::max(size.cx, m_font.GetWidth(pGroup->pszText) + 20) + 2 * inner.x;
      size.cy += inner.y + 4;
    }
    if (m_at.y > kMargin && m_at.y + size.cy > m_nMostHeight) m_at = {m_nRight + 2 * kGap, kMargin};
    if (pGroup) aAll.push_back({pGroup, {}, CRect::At(m_at.x, m_at.y, size.cx, size.cy)});
    for (CPlaced& placed : aPlaced) {
      const CPoint by = m_at + inner;
      if (!placed.label.IsEmpty()) placed.label = placed.label.Moved(by.x, by.y);
      placed.rect = placed.rect.Moved(by.x, by.y);
      aAll.push_back(placed);
    }
    m_nRight = std::max(m_nRight, m_at.x + size.cx);
    m_at.y += size.cy + 4;
  }

  std::vector<CPlaced> aAll;

 private:
  const CFont& m_font;
  int m_nMostHeight;
  CPoint m_at{kMargin, kMargin};
  int m_nRight = 0;
};

// One unit is a quarter of a character's width and an eighth of its height.
CRect FromUnits(const CRect& units, const CFont& font) {
  const int x = font.GetColumnWidth();
  const int y = font.GetHeight();
  return {units.left * x / 4, units.top * y / 8, units.right * x / 4, units.bottom * y / 8};
}
}  // namespace

CSize CForm::Create(CWnd& parent, const std::vector<CFormItem>& aItems, const CFont& font, int nMostHeight) {
  Clear();
  CFlow flow(font, nMostHeight);
  CSection section(font);
  const CFormItem* pGroup = nullptr;
  for (const CFormItem& item : aItems) {
    const bool bPlaced = !item.units.IsEmpty();
    if (!bPlaced && (item.kind == EFormItem::kGroup || item.kind == EFormItem::kEndGroup)) {
      flow.Put(section, pGroup);
      section = CSection(font);
      pGroup = item.kind == EFormItem::kGroup ? &item : nullptr;
    } else if (bPlaced) {
      flow.aAll.push_back({&item, {}, FromUnits(item.units, font)});
    } else {
      section.Add(item);
    }
  }
  flow.Put(section, pGroup);

  CSize size;
  parent.SetFont(font);
  for (const CPlaced& placed : flow.aAll) {
    Make(parent, *placed.pItem, placed.label, placed.rect);
    size = {std::max(size.cx, placed.rect.right + kMargin), std::max(size.cy, placed.rect.bottom + kMargin)};
  }
  return size;
}

void CForm::Make(CWnd& parent, const CFormItem& item, const CRect& label, const CRect& rect) {
  const CFont& font = parent.GetFont();
  std::unique_ptr<CStatic> pLabel;
  if (!label.IsEmpty()) {
    pLabel = std::make_unique<CStatic>();
    pLabel->SetFont(font);
    pLabel->Create(parent, 0, label, item.pszText);
  }
  auto add = [&]<class T, class... Args>(std::unique_ptr<T> pWnd, const Args&... args) -> T& {
    T& wnd = *pWnd;
    wnd.SetFont(font);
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

void CDataExchange::Check(int nId, int& nValue) {
  if (!Find(nId)) return;
  bool bValue = nValue != 0;
  Check(nId, bValue);
  nValue = bValue;
}

void CDataExchange::Radio(int nFirstId, int& nIndex) {
  const CWnd* pFirst = m_wnd.GetChild(nFirstId);
  if (!pFirst) return;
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

/*
 * Lists several units in rows that it draws itself, and tells its owner which one is chosen.
 * Create copies the units and works out the selection and the size before the window is made,
 * because OnCreate fills the list from them. A choice made in the list is posted to the owner,
 * while SelectNext only returns the new index and leaves the rest to its caller. Closing the list
 * is passed on as closing the owner.
 */
#include "frame/unit_choice_window.h"

#include <algorithm>

#include "data/forces/force.h"
#include "platform/canvas.h"
#include "platform/look.h"
#include "ui/steps.h"

namespace {
const CFont& kFont = FontGothic14;
int GetRowHeight() { return kFont.GetHeight() + 2; }
}  // namespace

// Twelve units give a window ten rows high, widened by the scroll bar. The extra 2 is the frame of
// one pixel on each side.
CSize CUnitChoiceWnd::GetNeededSize() const {
  constexpr int kRows = 10, kColumns = 26;
  const int nUnits = static_cast<int>(m_aUnits.size());
  return {kColumns * kFont.GetColumnWidth() + 2 + (nUnits > kRows ? kScrollBarWidth : 0),
          std::min(nUnits, kRows) * GetRowHeight() + 2};
}

int CUnitChoiceWnd::IndexOf(const CBasePoint* pUnit) const {
  const auto it = std::find_if(m_aUnits.begin(), m_aUnits.end(), [pUnit](const auto& p) { return p.Get() == pUnit; });
  // The test for null keeps a null argument from matching an entry that is itself empty.
  return pUnit && it != m_aUnits.end() ? static_cast<int>(it - m_aUnits.begin()) : -1;
}

void CUnitChoiceWnd::Create(CWnd& owner, const CBasePointArray& units, const CBasePoint* pSelected) {
  m_aUnits.assign(units.begin(), units.end());
  m_nCurrent = IndexOf(pSelected);
  const CSize size = GetNeededSize();
  CWndStyle style;
  style.bNeverActive = true;
  CreateTop(&owner, CRect::At(0, 0, size.cx, size.cy), style);
}

void CUnitChoiceWnd::OnCreate() {
  // One pixel is left free on each side for the frame that OnPaint draws.
  m_list.Create(*this, kFirstControl, GetClientRect().Inflated(-1));
  m_list.SetCount(static_cast<int>(m_aUnits.size()));
  m_list.SetCurSel(m_nCurrent);
}

int CUnitChoiceWnd::SelectNext(int nStep) {
  const int nUnits = m_list.GetCount();
  // Adding the count before the remainder lets a step back wrap round: from 0 with 5 units, (0 - 1
  // + 5) % 5 = 4. The list must not be empty, and a step back must not exceed the count.
  m_nCurrent = (m_nCurrent + nStep + nUnits) % nUnits;
  m_list.SetCurSel(m_nCurrent);
  return m_nCurrent;
}

void CUnitChoiceWnd::OnClose() {
  if (GetOwner()) GetOwner()->PostClose();
}

bool CUnitChoiceWnd::OnContextMenu(CPoint) {
  OnClose();
  return true;
}

void CUnitChoiceWnd::OnPaint(CCanvas& canvas) { canvas.Frame(GetClientRect(), kCyan); }

int CUnitChoiceWnd::OnMeasureItem(int) { return GetRowHeight(); }

void CUnitChoiceWnd::OnDrawItem(const CDrawItem& item) {
  item.canvas.Fill(item.rect, kBlack);
  const CBasePoint* pUnit = item.nItem < 0 ? nullptr : m_aUnits[item.nItem].Get();
  if (!pUnit) return;
  const CForce* const pForce = pUnit->AsForce();
  // A linked unit is marked as in port, except a force beyond the map, whose link does not mean
  // that here.
  const bool bInPort = pUnit->m_pLink && !(pForce && pForce->IsBeyondMap());
  CRect text = item.rect;
  text.left += 3;
  item.canvas.Text(text, pUnit->GetName() + (bInPort ? "(在泊)" : ""), kFont, item.bSelected ? kGreen : kWhite);
}

void CUnitChoiceWnd::OnNotice(int, ENotice notice) {
  const int i = m_list.GetCurSel();
  // SelectNext sets m_nCurrent before it moves the selection, so a notice caused by that would
  // stop here and not be reported as a choice.
  if (notice != ENotice::kSelected || i < 0 || i == m_nCurrent) return;
  m_nCurrent = i;
  if (GetOwner()) GetOwner()->PostStep(kStepUnitChosen, i);
}

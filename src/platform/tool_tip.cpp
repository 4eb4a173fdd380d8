/*
 * Shows a short text below the mouse half a second after it has come onto a marked part of a
 * window. Every tip object stands in one list, through which the desktop's mouse moves reach them
 * all. A move onto another part starts a timer, that timer shows the tip, and a second one takes
 * it away after ten seconds.
 */
#include "platform/tool_tip.h"

#include <algorithm>

#include "platform/canvas.h"
#include "platform/desktop.h"
#include "platform/look.h"

namespace {
constexpr int kShowTimer = 1;
constexpr int kHideTimer = 2;
constexpr int kShowMs = 500;
constexpr int kHideMs = 10000;
constexpr int kBelowCursor = 22;

std::vector<CToolTip*>& All() {
  static std::vector<CToolTip*> aTips;
  return aTips;
}
}  // namespace

CToolTip::CToolTip() { All().push_back(this); }
CToolTip::~CToolTip() { std::erase(All(), this); }

void CToolTip::Create(CWnd& wnd) {
  m_pFor = &wnd;
  CWndStyle style;
  style.frame = CWndStyle::kThin;
  style.bVisible = false;
  style.bNeverActive = true;
  CreateTop(&wnd, {}, style);
}

// The pointer leads into m_aTools, so it lasts only until a tool is set or removed.
const CToolTip::CTool* CToolTip::Find(int nId) const {
  const auto it = std::find_if(m_aTools.begin(), m_aTools.end(), [nId](const CTool& tool) { return tool.nId == nId; });
  return it == m_aTools.end() ? nullptr : &*it;
}

void CToolTip::SetTool(int nId, const CRect& rect, const std::string& strText) {
  RemoveTool(nId);
  m_aTools.push_back({nId, rect, strText});
}

void CToolTip::RemoveTool(int nId) {
  if (m_nTool == nId) Rest();
  std::erase_if(m_aTools, [nId](const CTool& tool) { return tool.nId == nId; });
}

void CToolTip::MouseMoved(CWnd* pWnd, CPoint screen) {
  for (CToolTip* pTip : All()) pTip->Track(pWnd, screen);
}

void CToolTip::Hide() {
  for (CToolTip* pTip : All()) pTip->Rest();
}

// Leaves m_nTool as it is: a tip put away by Hide stays away until the mouse has been elsewhere.
void CToolTip::Rest() {
  KillTimer(kShowTimer);
  KillTimer(kHideTimer);
  if (IsVisible()) ShowWindow(false);
}

void CToolTip::Track(const CWnd* pWnd, CPoint screen) {
  const CWnd* pFor = m_pFor.Get();
  if (!pFor || !IsWindow()) return;
  int nTool = -1;
  // Where rectangles overlap, the tool added last wins.
  if (pWnd && (pWnd == pFor || pWnd->IsChildOf(*pFor)))
    for (const CTool& tool : m_aTools)
      if (tool.rect.Contains(pFor->ScreenToClient(screen))) nTool = tool.nId;
  m_at = screen;
  if (nTool == m_nTool) return;
  Rest();
  m_nTool = nTool;
  if (nTool >= 0) SetTimer(kShowTimer, kShowMs);
}

void CToolTip::OnTimer(int nId) {
  KillTimer(nId);
  nId == kShowTimer ? Show() : ShowWindow(false);
}

void CToolTip::Show() {
  const CTool* pTool = Find(m_nTool);
  if (!pTool || pTool->strText.empty()) return;
  const CSize text = GetFont().Measure(pTool->strText);
  // A text of 100 by 16 with the mouse at (50, 40) gives a window at (50, 62), 110 by 24.
  CRect rect = CRect::At(m_at.x, m_at.y + kBelowCursor, text.cx + 10, text.cy + 8);
  KeepRectInside(Desktop().GetWorkArea(), rect);
  MoveWindow(rect);
  BringToTop();
  ShowWindow(true, false);
  Invalidate();
  SetTimer(kHideTimer, kHideMs);
}

void CToolTip::OnPaint(CCanvas& canvas) {
  canvas.Fill(GetClientRect(), kPopupGround);
  if (const CTool* pTool = Find(m_nTool))
    canvas.TextLines(GetClientRect().Inflated(-3).Moved(1, 0), pTool->strText, GetFont(), kBlack);
}

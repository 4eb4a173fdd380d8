/*
 * Shows the program's traces in windows, one for each channel. The manager installs itself as the
 * receiver of traces and hands each line to its channel's window, which it opens when the first
 * line comes, or the first after the window was closed. A window keeps its lines and paints those
 * in view. It scrolls by lines vertically and by pixels horizontally.
 */
#include "app/trace_windows.h"

#include <algorithm>

#include "frame/frame_services.h"
#include "frame/main_frame.h"
#include "platform/canvas.h"
#include "platform/desktop.h"
#include "platform/text.h"
#include "platform/trace.h"

void CCheckReportWnd::Open(const std::string& strCaption) {
  CWndStyle style;
  style.frame = CWndStyle::kSizable;
  style.strCaption = strCaption;
  style.bMinimiseBox = style.bVScroll = style.bHScroll = true;
  // Stays hidden until it has been sent to the bottom, so that it doesn't appear in front of the
  // game.
  style.bVisible = false;
  const CRect area = Desktop().GetWorkArea();
  CreateTop(nullptr, {0, 0, area.Width() / 2, area.Height() / 2}, style);
  SendToBottom();
  ShowWindow(true, false);
}

void CCheckReportWnd::AddLine(const std::string& strLine) {
  m_aLines.push_back(strLine);
  // The longest line so far sets the width to scroll over; it never shrinks, since no line is
  // removed.
  m_nColumns = std::max(m_nColumns, TextColumns(strLine));
  FitScroll();
  Invalidate();
}

// Adapts range and page to the lines and the window but keeps the position. A window 240 high with
// a font 12 high has a page of 20 lines.
void CCheckReportWnd::FitScroll() {
  const CRect client = GetClientRect();
  SetScroll(EBar::kVertical,
            {GetLineCount(), client.Height() / FontGothic12.GetHeight(), GetScroll(EBar::kVertical).nPos});
  const int nColumn = FontGothic12.GetColumnWidth();
  SetScroll(EBar::kHorizontal, {m_nColumns * nColumn, client.Width(), GetScroll(EBar::kHorizontal).nPos, nColumn});
}

void CCheckReportWnd::OnPaint(CCanvas& canvas) {
  canvas.Fill(GetClientRect(), kWhite);
  CPoint at{-GetScroll(EBar::kHorizontal).nPos, 0};
  // Starts at the first line in view and stops below the window; a line cut off by the lower edge
  // is still drawn.
  for (int i = GetScroll(EBar::kVertical).nPos; i < GetLineCount() && at.y < GetClientRect().bottom; ++i) {
    canvas.TextAt(at, m_aLines[i], FontGothic12, kBlack);
    at.y += FontGothic12.GetHeight();
  }
}

bool CCheckReportWnd::OnKeyDown(const CKeyPress& key) {
  const CScroll& scroll = GetScroll(EBar::kVertical);
  // A page is counted in lines here, the same unit as the position.
  const std::pair<int, int> kMoves[] = {
      {kKeyUp, -1}, {kKeyDown, 1}, {kKeyPageUp, -scroll.nPage}, {kKeyPageDown, scroll.nPage}};
  for (const auto& [nKey, nBy] : kMoves)
    if (key.nKey == nKey) return ScrollTo(EBar::kVertical, scroll.nPos + nBy), true;
  return false;
}

bool CCheckReportWnd::OnContextMenu(CPoint) {
  PostClose();
  return true;
}

void CCheckReportManager::ReceiveTrace() {
  SetTraceSink([this](int nChannel, const std::string& strText, const std::string& strCaption) {
    AddLine(nChannel, strText, strCaption);
  });
}

// The receiver holds a pointer to this manager, so a trace after its end would reach a dead
// object.
CCheckReportManager::~CCheckReportManager() { SetTraceSink({}); }

CCheckReportWnd* CCheckReportManager::Find(int nChannel) const {
  const auto it = m_aWindows.find(nChannel);
  // A closed window can still have its entry. It counts as missing, and AddLine then opens a new
  // one, which starts empty.
  return it != m_aWindows.end() && it->second && it->second->IsWindow() ? it->second.Get() : nullptr;
}

void CCheckReportManager::AddLine(int nChannel, const std::string& strText, const std::string& strCaption) {
  const auto isOf = [=](ECheckFlag flag) { return nChannel == kCheckFlags[flag].nChannel; };
  // These two channels also set the main window's title; their lines still go to their own windows
  // below.
  if (CMainFrame* const pFrame = GetMainFrame(); pFrame && (isOf(CF_USA_COMMAND_TRACE) || isOf(CF_COMMAND_MODE_TITLE)))
    pFrame->SetCaption(strText);  // whose turn it is, and what the enemy does
  CCheckReportWnd* pWnd = Find(nChannel);
  if (!pWnd) {
    pWnd = &CWnd::Create<CCheckReportWnd>();
    m_aWindows[nChannel] = pWnd;
    pWnd->Open(strCaption.empty() ? Format("トレース%d", nChannel) : strCaption);
  }
  pWnd->AddLine(strText);
}

/*
 * Lays a message as a child window over its owner. Show() keeps a copy of the message, loads its
 * pictures and has LayOut() compute the size and the places that OnPaint later uses. When the time
 * is over the window only reports it through onTime; the receiver decides whether it goes.
 */
#include "ui/message_popup.h"

#include <algorithm>

#include "platform/canvas.h"
#include "platform/text.h"

namespace {
constexpr int kMargin = 2;

CPicture LoadNamed(const std::string& strFile) { return strFile.empty() ? CPicture() : LoadPicture(strFile); }
}  // namespace

void CMessagePopupWnd::Show(CWnd& owner, const CPopup& popup) {
  // A message that is still up goes first, since the same object gets a new window below.
  DestroyWindow();
  m_popup = popup;
  m_picture = LoadNamed(popup.strPicture);
  m_background = LoadNamed(popup.strBackground);
  const CSize size = LayOut();
  CRect rect{0, 0, size.cx, size.cy};
  const CRect within = popup.rcIn.IsEmpty() ? owner.GetClientRect() : popup.rcIn;
  CenterRectOver(within, rect);
  CreateChild(owner, kNoId, rect);
  if (popup.nCloseAfterMs > 0) SetTimer(1, popup.nCloseAfterMs);
}

// The picture stands above the text, the narrower one in the middle of the other.
CSize CMessagePopupWnd::LayOut() {
  const int nColumn = FontGothic14.GetColumnWidth();
  // The longest line counts in columns of the font: 10 columns of 7 pixels and both margins make
  // 74.
  const CSize text{nColumn * MaxLineLength(m_popup.strText) + 2 * kMargin,
                   FontGothic14.GetHeight() * CountLines(m_popup.strText) + 2 * kMargin};
  const CSize picture = m_picture.GetSize();
  const int nWidth = std::max(text.cx, picture.cx);
  m_ptPicture = {(nWidth - picture.cx) / 2, 0};
  m_rcText = CRect::At((nWidth - text.cx) / 2, picture.cy, text.cx, text.cy);
  const CSize size{nWidth, picture.cy + text.cy}, ground = m_background.GetSize();
  if (m_background.IsEmpty()) return size;
  // A ground of 300 pixels around contents of 200 shifts them by 50. With a smaller ground the
  // shift is negative and the contents are cut at its edges.
  const CPoint margin{(ground.cx - size.cx) / 2, (ground.cy - size.cy) / 2};
  m_ptPicture = m_ptPicture + margin;
  m_rcText = m_rcText.Moved(margin.x, margin.y);
  return ground;
}

void CMessagePopupWnd::OnPaint(CCanvas& canvas) {
  const CRect client = GetClientRect();
  canvas.Fill(client, kPopupGround);
  canvas.Draw(m_background);
  if (m_background.IsEmpty()) canvas.Frame(client, kWhite);
  canvas.DrawKeyed(m_picture, m_picture.GetRect(), m_ptPicture);
  canvas.TextLines(m_rcText.Inflated(-kMargin), m_popup.strText, FontGothic14, kBlack);
}

void CMessagePopupWnd::OnTimer(int) {
  // The timer stops before the call, because onTime may destroy this window, and so that it fires
  // once for each message.
  KillTimer(1);
  if (onTime) onTime();
}

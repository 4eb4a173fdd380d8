/*
 * Shows a question as a modal box built around its text. OnInitDialog wraps and measures the text,
 * sizes the window, makes the controls and then looks for a place, in this order because each step
 * needs the result of the one before. DoModal's result goes back to whoever asked, once
 * InstallMessageBox has made the box the answerer.
 */
#include "ui/message_box.h"

#include <algorithm>
#include <utility>

#include "platform/canvas.h"
#include "platform/desktop.h"
#include "platform/look.h"
#include "platform/text.h"
#include "ui/cursor_back.h"

namespace {
constexpr int kTextId = kFirstControl;
constexpr CSize kButton{88, 25};
constexpr int kButtonGap = 2;
constexpr int kSide = 21;  // three columns
constexpr int kGap = 7;    // half a line
constexpr int kPictureTop = 5;
constexpr int kMostLines = 10;  // of a text that scrolls
constexpr int kBetweenLines = 3;

// The picture is drawn from kPictureTop, so its height alone would bring the text too close. One
// 32 pixels high ends at 37; the text begins at 32 + 4 + 7 = 43. Without a picture it begins at 7.
int HeightOf(const CPicture& picture) { return picture.IsEmpty() ? 0 : picture.GetSize().cy + 4; }
}  // namespace

CMessageBoxDlg::CMessageBoxDlg(CWnd* pParent, CQuestion question)
    : CDialog(pParent, question.strTitle), m_question(std::move(question)) {}

bool CMessageBoxDlg::OnInitDialog() {
  // Until the box has its place, OnMove must not write: a move during the layout could overwrite
  // the remembered position before Place() has read it.
  m_bReady = false;
  if (!m_question.strPicture.empty()) m_picture = LoadPicture(m_question.strPicture);
  if (m_question.nWrapColumns > 0) WrapText(m_question.strText, m_question.nWrapColumns);
  LayOut();
  Place();
  m_bReady = true;
  CButton& button = m_question.nDefault == 2 ? m_second : m_first;
  SetDefaultButton(button.GetId());
  button.SetFocus();
  return false;
}

void CMessageBoxDlg::LayOut() {
  const CFont& font = DefaultFont();
  CSize text = font.Measure(m_question.strText);
  // Lines have one gap fewer than their number: three lines add 6 pixels. OnPaint steps by the
  // same kBetweenLines, so both must change together.
  text.cy += (CountLines(m_question.strText) - 1) * kBetweenLines;
  const bool bCut = m_question.bScrolls && CountLines(m_question.strText) > kMostLines;
  // Ten lines still fit without scrolling; from the eleventh on the height stays at ten rows of
  // the edit control, and its scroll bar is added to the width.
  if (bCut) text = {text.cx + kScrollBarWidth, kMostLines * (font.GetHeight() + CEdit::kBetweenRows)};

  const bool bTwo = !m_question.strSecond.empty();
  const int nRow = bTwo ? 2 * kButton.cx + kButtonGap : kButton.cx;
  // The widest of text, buttons and picture sets the width, and the others are centred in it. A
  // text of 100 pixels over two buttons (88 + 2 + 88 = 178) begins at 21 + 39 = 60.
  const int nWidth = std::max({text.cx, nRow, m_picture.GetSize().cx});
  m_rcText = CRect::At(kSide + (nWidth - text.cx) / 2, HeightOf(m_picture) + kGap, text.cx, text.cy);
  const CRect rcFirst = CRect::At(kSide + (nWidth - nRow) / 2, m_rcText.bottom + kGap, kButton.cx, kButton.cy);
  SetClientSize({nWidth + 2 * kSide, rcFirst.bottom + kGap});

  if (bCut) {
    m_report.Create(*this, kTextId, m_rcText,
                    {.bMultiline = true, .bWrap = false, .bReadOnly = true, .frame = CWndStyle::kNone});
    m_report.ShowText(m_question.strText);
  }
  m_first.Create(*this, kOk, rcFirst, m_question.strFirst);
  if (bTwo) m_second.Create(*this, kCancel, rcFirst.Moved(kButton.cx + kButtonGap, 0), m_question.strSecond);
}

void CMessageBoxDlg::Place() {
  // Each wish that is set overrides those before it, so m_ptTopLeft wins over all others. The push
  // into the work area comes last, because a remembered place may lie outside it.
  CRect rect = GetWindowRect();
  if (m_pRememberedPos && m_pRememberedPos->IsSet()) MoveRectTo(rect, *m_pRememberedPos);
  if (!m_rcCenter.IsEmpty()) CenterRectOver(m_rcCenter, rect);
  if (m_ptBottomRight.IsSet()) MoveRectTo(rect, m_ptBottomRight - CPoint{rect.Width(), rect.Height()});
  if (m_ptTopLeft.IsSet()) MoveRectTo(rect, m_ptTopLeft);
  KeepRectInside(Desktop().GetWorkArea(), rect);
  SetPosition(rect.TopLeft());
}

void CMessageBoxDlg::OnMove() {
  // The position of a minimised window is not where the player put it.
  if (m_bReady && m_pRememberedPos && !IsMinimised()) *m_pRememberedPos = GetWindowRect().TopLeft();
}

void CMessageBoxDlg::OnFirstIdle() {
  const CButton& button = m_question.nDefault == 2 ? m_second : m_first;
  Desktop().SetCursorPos(RectCenter(button.GetWindowRect()));
  // The time runs from the first idle moment, not from the creation of the box; OnTimer then
  // answers with 1.
  if (m_question.nCloseAfterMs > 0) SetTimer(1, m_question.nCloseAfterMs);
}

void CMessageBoxDlg::OnPaint(CCanvas& canvas) {
  CDialog::OnPaint(canvas);
  canvas.TextLines(m_rcText, m_question.strText, DefaultFont(), kFaceText, kLeft,
                   DefaultFont().GetHeight() + kBetweenLines);
  canvas.DrawKeyed(m_picture, m_picture.GetRect(),
                   CPoint{(GetClientRect().Width() - m_picture.GetSize().cx) / 2, kPictureTop});
}

void InstallMessageBox() {
  SetAnswerer([](const CQuestion& question) {
    // Made before the box and destroyed after DoModal has returned, so it outlasts the cursor's
    // jump to the default button.
    const CCursorBack back;
    return CMessageBoxDlg(nullptr, question).DoModal();
  });
}

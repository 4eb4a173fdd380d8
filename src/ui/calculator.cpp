/*
 * Collects an amount from mouse, keys or characters, which all meet in PressKey. Digits build up
 * m_nAmount through Append and SetAmount; confirm, maximum and recall end the input through
 * Report, which closes the window before it calls the owner's function. The last position and the
 * last confirmed amount are shared by all calculators of the run.
 */
#include "ui/calculator.h"

#include <utility>

#include "platform/canvas.h"
#include "platform/check_flags.h"
#include "platform/desktop.h"
#include "platform/text.h"

namespace {
// The largest number that fills the nine cells of the display; it also fits a 32-bit int.
constexpr int kMostAmount = 999999999;
constexpr int kDigits = 9;

// For the whole run, whoever opens it.
CPoint g_ptLast = kUnsetPoint;
int g_nRemembered = 0;

// The index found doubles as the ECalculatorKey, so the table must keep the order of the enum.
// Beside the keys it is -1.
int KeyFromPoint(CPoint at) {
  for (size_t i = 0; i < kCalculatorKeys.size(); ++i)
    if (kCalculatorKeys[i].place.Contains(at)) return static_cast<int>(i);
  return -1;
}

const CRect& PlaceOf(ECalculatorKey key) { return kCalculatorKeys[static_cast<size_t>(key)].place; }
}  // namespace

void CCalculatorWnd::Open(CWnd& owner, const CRect& cell, std::function<void(int)> onAmount) {
  DestroyWindow();
  m_onAmount = std::move(onAmount);
  m_nAmount = 0;
  m_nPressed = -1;
  // Until the window stands, OnMove must not store a position and OnActivate must not close it.
  m_bReady = false;
  if (m_picture.IsEmpty()) m_picture = LoadPicture("calc.bmp");
  m_ptCursor = Desktop().GetCursorPos();

  CWndStyle style;
  style.frame = CWndStyle::kTool;
  style.strCaption = "電卓";
  // The frame is added so that the client area gets exactly the size of the calculator's face.
  const CSize frame = GetFrameSize(style);
  CRect rect{0, 0, kCalculatorSize.cx + frame.cx, kCalculatorSize.cy + frame.cy};
  const CRect around = owner.ClientToScreen(cell);
  CenterRectOver(around, rect);
  // A remembered position replaces the one over the cell; either is then brought inside the work
  // area.
  if (g_ptLast.IsSet()) MoveRectTo(rect, g_ptLast);
  KeepRectInside(Desktop().GetWorkArea(), rect);
  if (!CreateTop(&owner, rect, style)) return;
  m_bReady = true;
  // The cursor waits on the maximum key, so a click without moving takes as much as possible.
  Desktop().SetCursorPos(ClientToScreen(RectCenter(PlaceOf(ECalculatorKey::kMaximum))));
}

void CCalculatorWnd::OnMove() {
  if (m_bReady) g_ptLast = GetWindowRect().TopLeft();
}

void CCalculatorWnd::OnActivate(bool bActive) {
  if (m_bReady && !bActive) DestroyWindow();
}

void CCalculatorWnd::OnPaint(CCanvas& canvas) {
  canvas.Draw(m_picture);
  // Right-aligned in nine places: 1250 becomes five blanks and four digits. A blank is picture 10,
  // which lies 180 pixels into the strip.
  const std::string strDigits = Format("%9d", m_nAmount);
  for (int i = 0; i < kDigits; ++i) {
    const int nGlyph = strDigits[i] == ' ' ? 10 : strDigits[i] - '0';
    const CPoint from{kCalculatorDigitPictures.x + nGlyph * kCalculatorDigit.cx, kCalculatorDigitPictures.y};
    canvas.Draw(m_picture, CRect::At(from.x, from.y, kCalculatorDigit.cx, kCalculatorDigit.cy),
                {kCalculatorDisplay.left + i * kCalculatorDigit.cx, kCalculatorDisplay.top});
  }
  canvas.Text(kCalculatorMemory, std::to_string(g_nRemembered), FontGothic14, kWhite, kRight);
  if (m_nPressed >= 0) {
    const CSpotLayout& key = kCalculatorKeys[m_nPressed];
    canvas.Draw(m_picture, key.Face(key.pressed), key.place.TopLeft());
  }
}

// ---- keys: by mouse they act when they are released

void CCalculatorWnd::SetPressed(int nKey) {
  if (std::exchange(m_nPressed, nKey) != nKey) Invalidate();
}

void CCalculatorWnd::OnLButtonDown(const CMousePoint& point) {
  SetPressed(KeyFromPoint(point.at));
  if (m_nPressed >= 0) SetCapture();
}

void CCalculatorWnd::OnLButtonUp(const CMousePoint& point) {
  // Read before the capture is released, since OnCaptureLost sets m_nPressed to -1. The key acts
  // only if the button comes up over the same key.
  const int nKey = m_nPressed;
  ReleaseCapture();
  if (nKey >= 0 && nKey == KeyFromPoint(point.at)) PressKey(static_cast<ECalculatorKey>(nKey));
}

bool CCalculatorWnd::OnContextMenu(CPoint) {
  if (CheckFlags[CF_RIGHT_CLICK]) DestroyWindow();
  return true;
}

bool CCalculatorWnd::OnKeyDown(const CKeyPress& key) {
  switch (key.nKey) {
    case kKeyBackspace:
      return PressKey(ECalculatorKey::kBack), true;
    case kKeyEnter:
      return PressKey(ECalculatorKey::kConfirm), true;
    case kKeySpace:
      return PressKey(ECalculatorKey::kMaximum), true;
    case kKeyDelete:
      return PressKey(ECalculatorKey::kClear), true;
    case kKeyEscape:
      Desktop().SetCursorPos(m_ptCursor);
      DestroyWindow();
      return true;
    default:
      return false;
  }
}

bool CCalculatorWnd::OnChar(char32_t c) {
  if (c >= '0' && c <= '9')
    PressKey(static_cast<ECalculatorKey>(c - '0'));
  else if (c == '.')
    PressKey(ECalculatorKey::kThousand);
  else if (c == 'r' || c == 'R')
    PressKey(ECalculatorKey::kRecall);
  return true;
}

void CCalculatorWnd::PressKey(ECalculatorKey key) {
  switch (key) {
    case ECalculatorKey::kThousand:
      return Append(1000, 0);
    case ECalculatorKey::kBack:
      return SetAmount(m_nAmount / 10);
    case ECalculatorKey::kClear:
      return SetAmount(0);
    case ECalculatorKey::kMaximum:
      return Report(kMaximumAmount);
    case ECalculatorKey::kRecall:
      return Report(g_nRemembered);
    case ECalculatorKey::kConfirm:
      // Confirming 0 reports 0 but leaves the remembered amount as it was.
      if (m_nAmount != 0) g_nRemembered = m_nAmount;
      return Report(m_nAmount);
    default:
      // The digit keys have their digits as enum values.
      return Append(10, static_cast<int>(key));
  }
}

// What would need more digits than there are is refused.
void CCalculatorWnd::Append(int nFactor, int nDigit) {
  // Dividing the limit avoids an overflow in the test. For digit 5 the bound is 999999994 / 10 =
  // 99999999, so eight digits may still grow to 999999995; for 000 it is 999999.
  if (m_nAmount <= (kMostAmount - nDigit) / nFactor) SetAmount(m_nAmount * nFactor + nDigit);
}

void CCalculatorWnd::SetAmount(int nAmount) {
  if (std::exchange(m_nAmount, nAmount) != nAmount) Invalidate(kCalculatorDisplay);
}

void CCalculatorWnd::Report(int nAmount) {
  // Taken out first, so that the function called below may open the calculator again and set a new
  // m_onAmount without replacing the one that is running.
  const auto onAmount = std::exchange(m_onAmount, {});
  Desktop().SetCursorPos(m_ptCursor);
  DestroyWindow();
  if (onAmount) onAmount(nAmount);
}

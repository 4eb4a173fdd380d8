/*
 * Shows a row of command buttons with tips and a note at the right. Whether a button is enabled or
 * checked is asked of the parent window in UpdateStates and kept for painting and clicks. The
 * mouse handlers track the lit and the pressed button by index, -1 for none, and a completed click
 * posts the command to the parent.
 */
#include "platform/tool_bar.h"

#include <utility>

#include "platform/canvas.h"
#include "platform/look.h"
#include "platform/menu.h"
#include "platform/picture.h"

namespace {
constexpr int kGrip = 10;

std::string PlainText(const std::string& strItem) {
  // Cuts the item at its tab; without one, find gives npos and substr keeps everything.
  std::string strPlain = strItem.substr(0, strItem.find('\t'));
  // "表示(&V)" reads "表示" in a tip.
  if (const size_t at = strPlain.find("(&"); at != strPlain.npos) strPlain.resize(at);
  return strPlain;
}
// The faces of commands that can't be given now, as if they had sunk into the bar.
CPicture Fade(const CPicture& faces) {
  CPicture faded = faces;
  // One part face to three parts ground: 0 on 192 gives 144.
  const auto mix = [](int nFace, int nGround) { return (nFace + 3 * nGround) / 4; };
  for (int y = 0; y < faces.GetSize().cy; ++y)
    for (int x = 0; x < faces.GetSize().cx; ++x) {
      const CColor color = faces.GetPixel({x, y});
      // Pixels of the key colour stay exactly as they are; once mixed they would no longer match
      // it when drawn.
      if (color != kKeyColor)
        faded.SetPixel({x, y}, CColor(mix(color.Red(), kFace.Red()), mix(color.Green(), kFace.Green()),
                                      mix(color.Blue(), kFace.Blue())));
    }
  return faded;
}

void DrawGrip(CCanvas& canvas, const CRect& rect) {
  canvas.Fill(rect, kFaceDark);
  canvas.Fill({rect.left, rect.top, rect.right - 1, rect.bottom - 1}, kFaceLight);
  canvas.Fill(rect.Inflated(-1), kFace);
}
}  // namespace

void CToolBar::SetButtons(const CPicture* pFaces, std::vector<int> aCommands, const CMenu& menu) {
  // Must run before the list is cleared, as its old length tells which tips exist.
  for (size_t i = 0; i < m_aButtons.size(); ++i) m_tip.RemoveTool(static_cast<int>(i));
  // Only the pointer is kept, so the picture has to outlive its use here. The faded faces are a
  // copy.
  m_pFaces = pFaces;
  m_fadedFaces = pFaces ? Fade(*pFaces) : CPicture();
  m_aButtons.clear();
  // The old indices might lie beyond the end of the new list.
  m_nLit = m_nPressed = -1;
  if (!m_tip.IsWindow() && IsWindow()) m_tip.Create(*this);
  for (const int nCommand : aCommands) {
    const CMenuItem* pItem = menu.Find(nCommand);
    const int i = static_cast<int>(m_aButtons.size());
    m_aButtons.push_back({nCommand});
    m_tip.SetTool(i, GetButtonRect(i), pItem ? PlainText(pItem->strText) : std::string());
  }
  UpdateStates();
  Invalidate();
}

int CToolBar::GetHeight() const { return m_aButtons.empty() ? 0 : kToolbarHeight; }

// Painting, hit testing and tips all take their places from here. Buttons stand side by side
// without gaps, behind the grip.
CRect CToolBar::GetButtonRect(int i) const {
  return CRect::At(kGrip + i * kButtonSize, (kToolbarHeight - kButtonSize) / 2, kButtonSize, kButtonSize);
}

int CToolBar::ButtonFromPoint(CPoint at) const {
  for (int i = 0; i < static_cast<int>(m_aButtons.size()); ++i)
    if (GetButtonRect(i).Contains(at)) return i;
  return -1;
}

void CToolBar::UpdateStates() {
  if (!GetParent()) return;
  for (size_t i = 0; i < m_aButtons.size(); ++i) {
    CButtonState& button = m_aButtons[i];
    CCommandState state = GetParent()->AskCommand(button.nCommand);
    state.bEnabled = state.bEnabled && GetTopWindow()->IsEnabled();  // else a dialog stands before it
    // Only buttons that changed are drawn again, so calling this often costs little painting.
    if (state.bEnabled == button.bEnabled && state.bChecked == button.bChecked) continue;
    button.bEnabled = state.bEnabled;
    button.bChecked = state.bChecked;
    Invalidate(GetButtonRect(static_cast<int>(i)));
  }
}

void CToolBar::SetNote(const std::string& strNote) {
  if (std::exchange(m_strNote, strNote) != strNote) Invalidate();
}

void CToolBar::OnPaint(CCanvas& canvas) {
  const CRect client = GetClientRect();
  canvas.Fill(client, kFace);
  canvas.Fill({client.left, client.bottom - 1, client.right, client.bottom}, kFaceShadow);
  DrawGrip(canvas, {3, 3, 6, client.bottom - 4});
  canvas.Text({client.left, client.top, client.right - kGrip, client.bottom}, m_strNote, DefaultFont(), kFaceText,
              kRight);
  for (int i = 0; i < static_cast<int>(m_aButtons.size()); ++i) {
    const CButtonState& button = m_aButtons[i];
    const CRect rect = GetButtonRect(i);
    // A held button looks pressed only while the pointer is on it, which shows whether letting go
    // would count.
    const bool bPressed = button.bChecked || (i == m_nPressed && i == m_nLit);
    if (bPressed || (i == m_nLit && button.bEnabled)) DrawButtonFace(canvas, rect, {bPressed});
    // bPressed counts as 0 or 1 and moves the picture by one pixel down and to the right.
    const CPoint at{rect.left + bPressed, rect.top + bPressed};
    if (m_pFaces)
      canvas.DrawKeyed(button.bEnabled ? *m_pFaces : m_fadedFaces,
                       CRect::At(i * kButtonSize, 0, kButtonSize, kButtonSize), at);
  }
}

void CToolBar::Light(int i) {
  if (i == m_nLit) return;
  // The button left and the button entered both change their look.
  for (const int nButton : {m_nLit, i})
    if (nButton >= 0) Invalidate(GetButtonRect(nButton));
  m_nLit = i;
}

void CToolBar::OnMouseMove(const CMousePoint& point) { Light(ButtonFromPoint(point.at)); }

void CToolBar::OnLButtonDown(const CMousePoint& point) {
  m_nPressed = ButtonFromPoint(point.at);
  if (m_nPressed < 0 || !m_aButtons[m_nPressed].bEnabled) {
    m_nPressed = -1;
    return;
  }
  // With the capture, the release arrives here even if the pointer has left the bar.
  SetCapture();
  Light(m_nPressed);
  Invalidate(GetButtonRect(m_nPressed));
}

void CToolBar::OnLButtonUp(const CMousePoint& point) {
  if (m_nPressed < 0) return;
  // Copied first, because OnCaptureLost sets m_nPressed to -1 once the capture goes.
  const int nPressed = m_nPressed;
  ReleaseCapture();
  // Letting go elsewhere gives up the click.
  if (ButtonFromPoint(point.at) == nPressed && GetParent()) GetParent()->PostCommand(m_aButtons[nPressed].nCommand);
}

// Ends the press however the capture was lost, so no button stays down.
void CToolBar::OnCaptureLost() {
  m_nPressed = -1;
  Invalidate();
}

/*
 * Paints a label over its parent's background, dimmed while disabled, and passes the focus that
 * its mnemonic asks for to the next tab stop.
 */
#include "platform/controls/static.h"

#include "platform/canvas.h"
#include "platform/controls/control_keys.h"

bool CStatic::Create(CWnd& parent, int nId, const CRect& rect, const std::string& strText) {
  CWndStyle style;
  style.strCaption = strText;
  style.bSeeThrough = true;
  return CreateChild(parent, nId, rect, style);
}

void CStatic::OnPaint(CCanvas& canvas) {
  const CRect client = GetClientRect();
  const CColor color = IsEnabled() ? kFaceText : kFaceTextDisabled;
  const std::string& strText = GetCaption();
  // Wrapping needs room for two lines or a line break in the text: with a font 12 high, a label of
  // 23 stays on one line and one of 24 wraps.
  if (client.Height() < 2 * GetFont().GetHeight() && strText.find('\n') == strText.npos)
    canvas.TextWithKey(client, strText, GetFont(), color);
  else
    canvas.TextWrapped(client, strText, GetFont(), color);
}

bool CStatic::OnMnemonic() {
  CWnd* pNext = GetParent() ? FindTabStop(*GetParent(), this, true) : nullptr;
  if (pNext) pNext->SetFocus();
  return pNext != nullptr;
}

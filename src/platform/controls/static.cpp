#include "platform/controls/static.h"

#include "platform/controls/control_keys.h"

bool CStatic::Create(CWnd& parent, int nId, const CRect& rect, const std::string& strText, EAlign align) {
  m_align = align;
  CWndStyle style;
  style.strCaption = strText;
  style.bSeeThrough = true;
  return CreateChild(parent, nId, rect, style);
}

void CStatic::SetColors(CColor text, std::optional<CColor> ground) {
  m_text = text;
  m_ground = ground;
  Invalidate();
}

void CStatic::OnPaint(CCanvas& canvas) {
  const CRect client = GetClientRect();
  if (m_ground) canvas.Fill(client, *m_ground);
  const CColor color = IsEnabled() ? m_text : kFaceTextDisabled;
  const std::string& strText = GetCaption();
  if (client.Height() < 2 * GetFont().GetHeight() && strText.find('\n') == strText.npos)
    canvas.TextWithKey(client, strText, GetFont(), color, m_align);
  else
    canvas.TextWrapped(client, strText, GetFont(), color, m_align);
}

bool CStatic::OnMnemonic() {
  CWnd* pNext = GetParent() ? FindTabStop(*GetParent(), this, true) : nullptr;
  if (pNext) pNext->SetFocus();
  return pNext != nullptr;
}

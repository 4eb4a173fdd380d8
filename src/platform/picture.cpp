/*
 * Creates pictures of one colour, reads and sets single pixels within their bounds, and mirrors
 * rows.
 */
#include "platform/picture.h"

#include <algorithm>

CPicture::CPicture(CSize size, CColor ground) : m_size(size) {
  // One bad side clears both, so the pixel count can't come from a negative number.
  if (size.cx <= 0 || size.cy <= 0) m_size = {};
  m_aPixels.assign(static_cast<size_t>(m_size.cx) * m_size.cy, ground.rgb);
}

CColor CPicture::GetPixel(CPoint at) const { return GetRect().Contains(at) ? CColor(GetRow(at.y)[at.x]) : kBlack; }

void CPicture::SetPixel(CPoint at, CColor color) {
  if (GetRect().Contains(at)) GetRow(at.y)[at.x] = color.rgb;
}

void CPicture::Mirror() {
  for (int y = 0; y < m_size.cy; ++y) std::reverse(GetRow(y), GetRow(y) + m_size.cx);
}

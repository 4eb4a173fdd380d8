// Drawing on a picture. Everything is cut to the clip rectangle, so no call needs checks before it.
//
//   canvas.Draw(m_background, CPoint{0, 0});
//   canvas.Text(kNameField, pShip->GetName());
//   canvas.Text({10, 20, 90, 36}, "出撃", FontGothic16Bold, kYellow, kCenter);
#pragma once

#include <functional>
#include <string_view>
#include <vector>

#include "platform/color.h"
#include "platform/font.h"
#include "platform/geometry.h"

class CPicture;

// For trials that read what a window writes: each line, its place on the picture, and what is left of that when it is
// cut.
using CTextSink = std::function<void(const CPicture&, const CRect& place, const CRect& visible, std::string_view line)>;
extern CTextSink OnTextDrawn;

class CCanvas {
 public:
  explicit CCanvas(CPicture& picture);

  // The same picture with (0, 0) at the rectangle's top left corner, and nothing drawn outside it.
  CCanvas GetPart(const CRect& rect) const;
  const CRect& GetClip() const { return m_clip; }
  CRect SetClip(const CRect& rect);  // never wider than the picture; returns the one before

  // ---- pictures

  void Draw(const CPicture& picture, CPoint to = {});
  void Draw(const CPicture& picture, const CRect& from, CPoint to);
  // Leaves out the pixels of the key colour.
  void DrawKeyed(const CPicture& picture, const CRect& from, CPoint to, CColor key = kKeyColor);
  // A shape that was stored as two pieces of one size: the mask, white around the shape, cuts it out of the
  // ground, then the image is laid in.
  void DrawMasked(const CPicture& picture, const CRect& image, CPoint mask, CPoint to);

  // ---- areas

  void Fill(const CRect& rect, CColor color);
  void Invert(const CRect& rect);
  void Brighten(const CRect& rect);   // a quarter of the way to white
  void FocusRect(const CRect& rect);  // dotted; drawn twice it is gone

  void Frame(const CRect& rect, CColor color, int nWidth = 1);  // inside the rectangle
  void Gauge(const CRect& rect, int nTotal, int nValue, CColor value = CColor(255, 214, 42),
             CColor rest = CColor(182, 0, 0));

  // ---- lines. The last pixel of a line of width 1 is left out, as are the right and bottom edge of a box.

  void Line(CPoint from, CPoint to, CColor color, int nWidth = 1);
  void Polyline(const std::vector<CPoint>& points, CColor color, int nWidth = 1);
  void Ellipse(const CRect& box, CColor color, int nWidth = 1);
  void Circle(CPoint center, int nRadius, CColor color, int nWidth = 1);
  void FillEllipse(const CRect& box, CColor color);
  // A sector, clockwise. Degrees count from the top.
  void FillPie(const CRect& box, double dStart, double dSweep, CColor color);

  // ---- text

  // One line, in the middle of the rectangle's height, cut to the rectangle.
  void Text(const CRect& rect, std::string_view line, const CFont& font = FontGothic14, CColor color = kWhite,
            EAlign align = kLeft);
  void TextAt(CPoint at, std::string_view line, const CFont& font = FontGothic14, CColor color = kWhite);
  // The same for menus and buttons: "&Y" underlines the Y.
  void TextWithKey(const CRect& rect, std::string_view line, const CFont& font, CColor color, EAlign align = kLeft);
  // Several lines from the top. nLineStep 0 is the font's height.
  void TextLines(const CRect& rect, std::string_view text, const CFont& font = FontGothic14, CColor color = kWhite,
                 EAlign align = kLeft, int nLineStep = 0);
  // Breaks the text to the rectangle's width first.
  void TextWrapped(const CRect& rect, std::string_view text, const CFont& font = FontGothic14, CColor color = kWhite,
                   EAlign align = kLeft);

 private:
  CRect OnPicture(const CRect& rect) const;  // what the clip leaves of it, in the picture's coordinates
  template <class Operation>
  void ForPixels(const CRect& rect, Operation operation);
  template <class Operation>
  void ForRows(const CPicture& picture, const CRect& from, CPoint to, Operation operation);
  void DrawLine(const CRect& clip, CPoint at, std::string_view line, const CFont& font, CColor color);
  void Blend(int x, int y, CColor color, double dCoverage);

  CPicture* m_pPicture;
  CPoint m_origin;  // of this canvas, on the picture
  CRect m_clip;     // in the canvas's own coordinates
};

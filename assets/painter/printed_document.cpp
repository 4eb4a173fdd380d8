/*
 * Prints PDF documents into memory: cairo hands its bytes to a callback that appends them to a
 * buffer while the caller's function paints. A book is one such print on A4 whose constructor
 * paints the cover. Pages cannot be reopened, so chapters and text must come in reading order,
 * with Take handing out the height.
 */
#include "painter/printed_document.h"

#include <cairo-pdf.h>

#include "painter/world_map.h"

namespace {

constexpr CSize kA4{595, 842};
const CColor kInk(0x1C2226), kFaint(0x6B757B), kRule(0xB8A878);

}  // namespace

CBytes PrintPage(CSize size, const std::function<void(CCanvas& page)>& paint) {
  CBytes file;
  const auto write = [](void* to, const unsigned char* data, unsigned int length) {
    static_cast<CBytes*>(to)->insert(static_cast<CBytes*>(to)->end(), data, data + length);
    return CAIRO_STATUS_SUCCESS;
  };
  cairo_surface_t* document = cairo_pdf_surface_create_for_stream(write, &file, size.cx, size.cy);
  // Else the file would differ each time.
  cairo_pdf_surface_set_metadata(document, CAIRO_PDF_METADATA_CREATE_DATE, "2000-01-01T00:00:00Z");
  CCanvas page(document, size.cx, size.cy);
  paint(page);
  // Finishing writes out what cairo still holds, so it must come before the buffer is returned.
  cairo_surface_finish(document);
  return file;
}

CBytes PrintBook(const std::string& title, const std::string& subtitle, const std::function<void(CBook& book)>& print) {
  return PrintPage(kA4, [&](CCanvas& page) {
    CBook book(page, title, subtitle);
    print(book);
  });
}

CBook::CBook(CCanvas& canvas, const std::string& title, const std::string& subtitle) : page(canvas) {
  page.FillDown(page.Bounds(), CColor(0x16313F), CColor(0x0B1820));
  DrawWorldMap(page, {0, 470, kA4.cx, 470 + kA4.cx * 660 / 1024});
  page.Text({0, 220, kA4.cx, 290}, title, CColor(0xF4ECD4), 62, EAlign::kCenter, EFont::kMincho);
  page.Text({0, 310, kA4.cx, 340}, subtitle, CColor(0xC9BC94), 20, EAlign::kCenter, EFont::kMincho);
}

void CBook::OpenChapter(const std::string& name) {
  m_chapter = name;
  OpenPage();
}

void CBook::OpenPage() {
  // Ends the page before, which is the cover for the first chapter, so it must precede any drawing
  // on the new one.
  cairo_show_page(page.Cairo());
  page.Text({kLeft, 28, kRight, 48}, m_chapter, kInk, 15, EAlign::kLeft, EFont::kMincho);
  page.Text({kLeft, 28, kRight, 48}, std::to_string(++m_nPage), kFaint, 10, EAlign::kRight);
  page.Line({kLeft, 52}, {kRight, 52}, kRule, 0.8);
  m_nTop = 62;
}

int CBook::Take(int nHeight, int nMore) {
  constexpr int kBottom = 800;
  // nMore is room that must follow but is not used up: at 760, a height of 30 with 20 more makes
  // 810, so a new page opens and 62 is returned.
  if (m_nTop + nHeight + nMore > kBottom) OpenPage();
  const int nTop = m_nTop;
  m_nTop += nHeight;
  return nTop;
}

void CBook::Text(int x, int y, std::string_view text, double size, EFont font, bool bold) {
  page.Text({x, y, kRight, y + static_cast<int>(size * 1.4)}, text, kInk, size, EAlign::kLeft, font, bold);
}

void CBook::FaintText(int x, int y, std::string_view text) {
  constexpr double kSize = 8.5;
  page.Text({x, y, kRight, y + static_cast<int>(kSize * 1.4)}, text, kFaint, kSize);
}

// Documents to be read or printed outside the game.
#pragma once

#include <functional>
#include <string>

#include "painter/canvas.h"

// A PDF file of one page; the size is in points, 72 an inch.
CBytes PrintPage(CSize page, const std::function<void(CCanvas& page)>& paint);

// A book of A4 pages with a cover, chapters and page numbers.
class CBook {
 public:
  static constexpr int kLeft = 42, kRight = 553;

  CBook(CCanvas& page, const std::string& title, const std::string& subtitle);

  void OpenChapter(const std::string& name);  // on a page of its own
  // The top of so much room, on a new page when this one is full; with so much more behind it that belongs there.
  int Take(int nHeight, int nMore = 0);
  void Text(int x, int y, std::string_view text, double size = 9, EFont font = EFont::kMincho, bool bold = false);
  void FaintText(int x, int y, std::string_view text);

  CCanvas& page;

 private:
  void OpenPage();

  std::string m_chapter;
  int m_nPage = 0, m_nTop = 0;
};
CBytes PrintBook(const std::string& title, const std::string& subtitle, const std::function<void(CBook& book)>& print);

// "manual1.pdf" and "kv3advice1.html": how the game is played, from assets/texts/manual.txt.
#include "painter/data_files.h"
#include "painter/printed_document.h"
#include "platform/text.h"
#include "tables/assets_folder.h"
#include "tables/text_table.h"

namespace {

constexpr int kLineHeight = 19;
constexpr double kSize = 11;

void PrintParagraph(CBook& book, std::string text) {
  constexpr int kColumns = 90;
  text.insert(0, "　");
  WrapText(text, kColumns);
  for (const std::string& line : SplitLines(text)) book.Text(CBook::kLeft, book.Take(kLineHeight), line, kSize);
  book.Take(5);
}

void PrintRow(CBook& book, const std::string& name, const std::string& meaning) {
  constexpr int kMeaning = 140;
  const int nTop = book.Take(kLineHeight + 3);
  book.Text(CBook::kLeft + 8, nTop, name, kSize, EFont::kGothic);
  book.Text(kMeaning + 20, nTop, meaning, kSize);
  book.page.Line({CBook::kLeft + 0.0, nTop + 18.5}, {CBook::kRight + 0.0, nTop + 18.5}, CColor(0xDDD5BC), 0.5);
}

CBytes Manual() {
  return PrintBook("解説書", "昭和十六年―二十二年", [](CBook& book) {
    const std::string bar = "｜";
    book.OpenChapter("解説書");
    for (const CTextEntry& chapter : ReadTexts(AssetsFolder() + "/texts/manual.txt")) {
      const int nTop = book.Take(46, 120) + 12;
      book.Text(CBook::kLeft, nTop, chapter.strFor, 17);
      book.page.Line({CBook::kLeft + 0.0, nTop + 25.0}, {CBook::kRight + 0.0, nTop + 25.0}, CColor(0xB8A878), 1);
      for (const std::string& line : chapter.lines) {
        const size_t at = line.find(bar);
        if (line.starts_with("■"))
          book.Text(CBook::kLeft, book.Take(32, 60) + 9, line, 12.5, EFont::kGothic);
        else if (at != std::string::npos)
          PrintRow(book, line.substr(0, at), line.substr(at + bar.size()));
        else
          PrintParagraph(book, line);
      }
    }
  });
}

// The last chapter is the advice for a first game.
CBytes Advice() {
  const CTextEntry advice = ReadTexts(AssetsFolder() + "/texts/manual.txt").back();
  std::string page =
      "<!DOCTYPE html><html lang=\"ja\"><meta charset=\"utf-8\"><title>" + advice.strFor +
      "</title><body style=\"max-width:36em;margin:3em auto;padding:0 1em;font:18px/1.9 serif;background:#f6f1e2;"
      "color:#1c2226\"><h1>" +
      advice.strFor + "</h1>";
  for (const std::string& line : advice.lines) page += "<p>" + line + "</p>";
  page += "</body></html>\n";
  return CBytes(page.begin(), page.end());
}

[[maybe_unused]] const bool bManualAdded = AddFile("manual1.pdf", Manual);
[[maybe_unused]] const bool bAdviceAdded = AddFile("kv3advice1.html", Advice);

}  // namespace

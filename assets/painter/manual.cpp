// "manual1.pdf" and "kv3advice1.html": how the game is played, from assets/texts/manual.txt.
#include <algorithm>
#include <functional>
#include <stdexcept>
#include <utility>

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
  // The wide space is the first line's indent. It goes in before wrapping, so that it counts
  // towards the 90 columns.
  text.insert(0, "　");
  WrapText(text, kColumns);
  // Each line takes its own height from the book, unlike a table's row, which takes its height in
  // one piece.
  for (const std::string& line : SplitLines(text)) book.Text(CBook::kLeft, book.Take(kLineHeight), line, kSize);
  book.Take(5);
}

// The names stand in a column as wide as the longest of them needs.
using CRows = std::vector<std::pair<std::string, std::string>>;

void PrintTable(CBook& book, const CRows& rows) {
  // TextColumns counts in columns, and one is reckoned as half the type size, 5.5 units.
  constexpr double kColumn = kSize / 2;
  constexpr int kIndent = 8, kGap = 3;
  int nNames = 20;
  // Names get at least 20 columns. If the longest has 24, the gap makes it 27, and the meanings
  // start 8 + 148 units right of the margin.
  for (const auto& [name, meaning] : rows) nNames = std::max(nNames, TextColumns(name) + kGap);
  const int nMeaning = CBook::kLeft + kIndent + static_cast<int>(nNames * kColumn);
  // Copies the row, because WrapText changes the meaning in place.
  for (auto [name, meaning] : rows) {
    WrapText(meaning, static_cast<int>((CBook::kRight - nMeaning) / kColumn));
    const std::vector<std::string> lines = SplitLines(meaning);
    // Taken at once for the whole row, so that the name, its lines and the rule below share one
    // top: two lines need 41 units.
    const int nTop = book.Take(kLineHeight * static_cast<int>(lines.size()) + 3);
    book.Text(CBook::kLeft + kIndent, nTop, name, kSize, EFont::kGothic);
    int nLine = nTop;
    // std::exchange hands over the line's top and moves on, so after the loop nLine is just below
    // the last line, where the rule goes.
    for (const std::string& line : lines) book.Text(nMeaning, std::exchange(nLine, nLine + kLineHeight), line, kSize);
    book.page.Line({CBook::kLeft + 0.0, nLine - 0.5}, {CBook::kRight + 0.0, nLine - 0.5}, CColor(0xDDD5BC), 0.5);
  }
}

// Calls one of these for each section, paragraph and table of a chapter.
struct CChapterPrinter {
  // PrintChapter calls these without checking, so one that is needed and left empty throws
  // std::bad_function_call.
  std::function<void(const std::string&)> section;
  std::function<void(const std::string&)> paragraph;
  std::function<void(const CRows&)> table;
};

// Reads the chapter line by line and gathers neighbouring lines with a bar into one table, which
// is handed over when another kind of line follows or the chapter ends. Manual and Advice share
// this, so both read the text by the same rules.
void PrintChapter(const CTextEntry& chapter, const CChapterPrinter& print) {
  const std::string bar = "｜", sign = "■";
  CRows rows;
  const auto endTable = [&] {
    // The exchange leaves `rows` empty for the next table, and the check keeps ordinary lines from
    // printing empty ones.
    if (!rows.empty()) print.table(std::exchange(rows, {}));
  };
  for (const std::string& line : chapter.lines) {
    // Tested before the section sign, so a line with both is a row. Only the first bar divides;
    // later ones stay in the meaning.
    if (const size_t at = line.find(bar); at != std::string::npos) {
      rows.emplace_back(line.substr(0, at), line.substr(at + bar.size()));
      continue;
    }
    endTable();
    line.starts_with(sign) ? print.section(line.substr(sign.size())) : print.paragraph(line);
  }
  // Without this a table at the very end of a chapter would be lost.
  endTable();
}

CBytes Manual() {
  // The callback prints the chapters in the order in which they stand in the text file, each with
  // its title and a rule under it.
  return PrintBook("解説書", "昭和十六年―二十二年", [](CBook& book) {
    book.OpenChapter("解説書");
    for (const CTextEntry& chapter : ReadTexts(AssetsFolder() + "/texts/manual.txt")) {
      const int nTop = book.Take(46, 120) + 12;
      book.Text(CBook::kLeft, nTop, chapter.strFor, 17);
      book.page.Line({CBook::kLeft + 0.0, nTop + 25.0}, {CBook::kRight + 0.0, nTop + 25.0}, CColor(0xB8A878), 1);
      PrintChapter(chapter, {.section =
                                 [&](const std::string& title) {
                                   book.Text(CBook::kLeft, book.Take(32, 60) + 9, "■" + title, 12.5, EFont::kGothic);
                                 },
                             .paragraph = [&](const std::string& text) { PrintParagraph(book, text); },
                             .table = [&](const CRows& rows) { PrintTable(book, rows); }});
    }
  });
}

// What a player wants at hand in a first game.
CBytes Advice() {
  // These must match the chapter titles in manual.txt exactly, and their order here is the order
  // on the page, whatever it is in the text.
  constexpr const char* kChapters[] = {"はじめの半年に", "南方への進撃", "画面と操作", "時間とターン",  "開発と生産",
                                       "作戦",           "連合軍",       "外交",       "ゲームの終わり"};
  std::string page =
      "<!DOCTYPE html><html lang=\"ja\"><meta charset=\"utf-8\"><title>Marovia３ アドバイス</title><style>"
      "body{max-width:42em;margin:3em auto;padding:0 1em;font:17px/1.8 serif;background:#f6f1e2;color:#1c2226}"
      "table{border-collapse:collapse;width:100%}td{border-bottom:1px solid #ddd5bc;vertical-align:top;padding:.2em "
      ".8em}"
      "td:first-child{white-space:nowrap;font-family:sans-serif;padding-left:0}</style><body>";
  const std::vector<CTextEntry> manual = ReadTexts(AssetsFolder() + "/texts/manual.txt");
  const auto put = [&page](const char* tag, const std::string& text) {
    page += std::string("<") + tag + ">" + text + "</" + tag + ">";
  };
  for (const char* name : kChapters) {
    const auto chapter = std::ranges::find(manual, name, &CTextEntry::strFor);
    // A chapter renamed in the text stops the making of the page instead of quietly leaving a gap.
    if (chapter == manual.end()) throw std::runtime_error(std::string("manual.txt has no chapter ") + name);
    put("h1", name);
    PrintChapter(*chapter, {.section = [&](const std::string& title) { put("h2", title); },
                            .paragraph = [&](const std::string& text) { put("p", text); },
                            .table =
                                [&](const CRows& rows) {
                                  // Written by hand because `put` closes its tag at once and can't
                                  // hold rows.
                                  page += "<table>";
                                  for (const auto& [name, meaning] : rows) {
                                    page += "<tr>";
                                    put("td", name), put("td", meaning);
                                  }
                                  page += "</table>";
                                }});
  }
  page += "</body></html>\n";
  return CBytes(page.begin(), page.end());
}

// The constants exist for the calls that initialise them and are not read afterwards. The
// functions are handed over uncalled.
[[maybe_unused]] const bool bManualAdded = AddFile("manual1.pdf", Manual);
[[maybe_unused]] const bool bAdviceAdded = AddFile("kv3advice1.html", Advice);

}  // namespace

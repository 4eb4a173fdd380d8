// "manual2.pdf": the aircraft, ships and weapons of the game with their pictures and histories.
#include <algorithm>

#include "painter/data_files.h"
#include "painter/printed_document.h"
#include "platform/text.h"
#include "tables/assets_folder.h"
#include "tables/text_table.h"

namespace {

// The makers below leave `text` empty, and Articles fills it in. `picture` is the name of a data
// file, not its contents.
struct CArticle {
  std::string title, facts, text, picture;
};

CArticle AircraftArticle(const CTableRow& row, int i) {
  return {row.Text("text", row.Text("name")),
          Format("最高速度 %dkm/h　航続距離 %dkm　自重 %dkg", row.Int("kmh"), row.Int("ferry"), row.Int("kg")), "",
          Format("air%d.bmp", i)};
}

// Ship pictures count from one, aircraft and land weapons from zero: row 0 is cls1.bmp here but
// air0.bmp there. The cast drops the fraction of a knot, so 27.5 prints as 27.
CArticle ShipArticle(const CTableRow& row, int i) {
  return {row.Text("name") + "　" + row.Text("type"),
          Format("排水量 %dトン　速力 %dノット　航続距離 %dkm", row.Int("tons"), static_cast<int>(row.Real("knots")),
                 row.Int("range")),
          "", Format("cls%d.bmp", i + 1)};
}

CArticle LandWeaponArticle(const CTableRow& row, int i) {
  return {row.Text("text", row.Text("name")), row.Text("nation"), "", Format("land%d.bmp", i)};
}

// One article for each history, with the first record that it is for.
std::vector<CArticle> Articles(const std::string& table, CArticle (*make)(const CTableRow&, int)) {
  const std::string assets = AssetsFolder();
  const std::vector<CTableRow> rows = ReadTable(assets + "/scenario/" + table + ".txt");
  std::vector<CArticle> articles;
  for (const CTextEntry& entry : ReadTexts(assets + "/texts/" + table + ".txt")) {
    // An entry may stand for several names with commas between them; the first one alone decides
    // which record gives the title, facts and picture.
    const std::string name = SplitText(entry.strFor, ',').at(0);
    const auto row = std::ranges::find_if(rows, [&](const CTableRow& r) { return r.Text("name") == name; });
    // A history whose first name has no record stops the whole guide instead of being left out.
    if (row == rows.end()) throw CTableError("texts of " + table + ": nothing is called " + name);
    // The index is the row's place in the whole table, not among the articles, so moving rows in
    // the table changes which picture an article gets.
    articles.push_back(make(*row, static_cast<int>(row - rows.begin())));
    // The lines are joined without a space or break between them; Print wraps the text anew to its
    // own width.
    for (const std::string& line : entry.lines) articles.back().text += line;
  }
  return articles;
}

// Paints the picture by calling its maker in the list of data files; an unknown name gives empty
// bytes.
CBytes PictureFile(const std::string& name) {
  const auto file = std::ranges::find(DataFiles(), name, &CDataFile::name);
  return file == DataFiles().end() ? CBytes() : file->make();
}

void Print(CBook& book, const CArticle& article) {
  constexpr int kPictureWidth = 176, kTextLeft = 232, kLineHeight = 14, kColumns = 70;
  std::string text = article.text;
  WrapText(text, kColumns);
  const std::vector<std::string> lines = SplitLines(text);
  // The height must be known before anything is drawn, so the text is wrapped first. Five lines
  // need 32 + 70 = 102 and take 114 with the gap; a single line would need 46, so the minimum of
  // 58 applies and it takes 70.
  const int nTop = book.Take(std::max(58, 32 + static_cast<int>(lines.size()) * kLineHeight) + 12);

  if (const auto picture = CCanvas::FromBmp(PictureFile(article.picture))) {
    // Every picture gets the same width and its height follows: one 352 pixels wide is drawn at
    // half size.
    const double scale = static_cast<double>(kPictureWidth) / picture->Width();
    book.page.Placed({CBook::kLeft + 0.0, nTop + 4.0}, scale, scale, [&] {
      book.page.Copy(*picture, picture->Bounds(), {0, 0});
    });
  }
  book.Text(kTextLeft, nTop, FullWidth(article.title), 12, EFont::kGothic, true);
  book.FaintText(kTextLeft, nTop + 17, article.facts);
  for (size_t i = 0; i < lines.size(); ++i)
    book.Text(kTextLeft, nTop + 31 + static_cast<int>(i) * kLineHeight, lines[i]);
}

CBytes WeaponGuide() {
  return PrintBook("兵器図鑑", "航空機・艦艇・陸戦兵器", [](CBook& book) {
    const auto print = [&](const std::string& chapter, const std::vector<CArticle>& articles) {
      book.OpenChapter(chapter);
      for (const CArticle& article : articles) Print(book, article);
    };
    print("航空機", Articles("aircraft", AircraftArticle));
    print("艦艇", Articles("classes", ShipArticle));
    print("陸戦兵器", Articles("land_weapons", LandWeaponArticle));
  });
}

// Setting this constant registers the file while the program's static objects are initialised; its
// value isn't read here.
[[maybe_unused]] const bool bAdded = AddFile("manual2.pdf", WeaponGuide);

}  // namespace

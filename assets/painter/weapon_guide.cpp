// "manual2.pdf": the aircraft, ships and weapons of the game with their pictures and histories.
#include <algorithm>
#include <map>

#include "painter/data_files.h"
#include "painter/printed_document.h"
#include "painter/world_map.h"
#include "platform/text.h"
#include "tables/assets_folder.h"
#include "tables/text_table.h"

namespace {

constexpr CSize kPage{595, 842};
constexpr int kLeft = 42, kRight = 553, kTop = 62, kBottom = 800, kPictureWidth = 176, kTextLeft = 232;
const CColor kInk(0x1C2226), kFaint(0x6B757B), kRule(0xB8A878);

struct CArticle {
  std::string title, facts, text, picture;
};

CArticle AircraftArticle(const CTableRow& row, int i) {
  return {row.Text("text", row.Text("name")),
          Format("最高速度 %dkm/h　航続距離 %dkm　自重 %dkg", row.Int("kmh"), row.Int("ferry"), row.Int("kg")), "",
          Format("air%d.bmp", i)};
}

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
    const std::string name = SplitText(entry.strFor, ',').at(0);
    const auto row = std::ranges::find_if(rows, [&](const CTableRow& r) { return r.Text("name") == name; });
    if (row == rows.end()) throw CTableError("texts of " + table + ": nothing is called " + name);
    articles.push_back(make(*row, static_cast<int>(row - rows.begin())));
    for (const std::string& line : entry.lines) articles.back().text += line;
  }
  return articles;
}

class CGuide {
 public:
  explicit CGuide(CCanvas& page) : m_page(page) {
    for (const CDataFile& file : DataFiles()) m_files[file.name] = &file;
  }

  void PrintCover() {
    m_page.FillDown(m_page.Bounds(), CColor(0x16313F), CColor(0x0B1820));
    DrawWorldMap(m_page, {0, 470, kPage.cx, 470 + kPage.cx * 660 / 1024});
    m_page.Text({0, 220, kPage.cx, 290}, "兵器図鑑", CColor(0xF4ECD4), 62, EAlign::kCenter, EFont::kMincho);
    m_page.Text({0, 310, kPage.cx, 340}, "航空機・艦艇・陸戦兵器", CColor(0xC9BC94), 20, EAlign::kCenter,
                EFont::kMincho);
  }

  void Print(const std::string& chapter, const std::vector<CArticle>& articles) {
    m_chapter = chapter;
    OpenPage();
    for (const CArticle& article : articles) Print(article);
  }

 private:
  void OpenPage() {
    NextPage(m_page);
    m_page.Text({kLeft, 28, kRight, 48}, m_chapter, kInk, 15, EAlign::kLeft, EFont::kMincho);
    m_page.Text({kLeft, 28, kRight, 48}, std::to_string(++m_nPage), kFaint, 10, EAlign::kRight);
    m_page.Line({kLeft, 52}, {kRight, 52}, kRule, 0.8);
    m_nTop = kTop;
  }

  void Print(const CArticle& article) {
    constexpr int kLineHeight = 14, kColumns = 70;
    std::string title = article.title, text = article.text;
    ToFullWidth(title);
    WrapText(text, kColumns);
    const std::vector<std::string> lines = SplitLines(text);
    const int nHeight = std::max(58, 32 + static_cast<int>(lines.size()) * kLineHeight) + 12;
    if (m_nTop + nHeight > kBottom) OpenPage();

    if (const auto file = m_files.find(article.picture); file != m_files.end())
      if (const auto picture = CCanvas::FromBmp(file->second->make())) {
        const double scale = static_cast<double>(kPictureWidth) / picture->Width();
        m_page.Placed({kLeft + 0.0, m_nTop + 4.0}, scale, scale, [&] {
          m_page.Copy(*picture, picture->Bounds(), {0, 0});
        });
      }
    m_page.Text({kTextLeft, m_nTop, kRight, m_nTop + 16}, title, kInk, 12, EAlign::kLeft, EFont::kGothic, true);
    m_page.Text({kTextLeft, m_nTop + 16, kRight, m_nTop + 29}, article.facts, kFaint, 8.5);
    for (size_t i = 0; i < lines.size(); ++i) {
      const int y = m_nTop + 31 + static_cast<int>(i) * kLineHeight;
      m_page.Text({kTextLeft, y, kRight, y + kLineHeight}, lines[i], kInk, 9, EAlign::kLeft, EFont::kMincho);
    }
    m_nTop += nHeight;
  }

  CCanvas& m_page;
  std::map<std::string, const CDataFile*> m_files;
  std::string m_chapter;
  int m_nPage = 0, m_nTop = 0;
};

CBytes WeaponGuide() {
  return PrintDocument(kPage, [](CCanvas& page) {
    CGuide guide(page);
    guide.PrintCover();
    guide.Print("航空機", Articles("aircraft", AircraftArticle));
    guide.Print("艦艇", Articles("classes", ShipArticle));
    guide.Print("陸戦兵器", Articles("land_weapons", LandWeaponArticle));
  });
}

[[maybe_unused]] const bool bAdded = AddFile("manual2.pdf", WeaponGuide);

}  // namespace

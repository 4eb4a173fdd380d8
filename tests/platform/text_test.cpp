/*
 * Checks the text helpers, which take UTF-8 but measure, cut, wrap, sort and pad by the characters
 * of code page 932. A two-byte character counts two columns and a one-byte character counts one,
 * and the wrap and format tests build on that measure.
 */
#include "platform/text.h"

#include <gmock/gmock.h>

#include <algorithm>

using testing::ElementsAre;

TEST(Text, ColumnsFollowTheCodePage) {
  EXPECT_EQ(TextColumns("Aｱ漢"), 4);
  // Half-width for a terminal, full-width in the code page.
  for (const char* text : {"○", "×", "→", "α", "Я", "㎝", "①", "°"}) EXPECT_EQ(TextColumns(text), 2) << text;
  EXPECT_EQ(MaxLineLength("ｱｲｳ\n漢字\n"), 4);
  EXPECT_EQ(CutText("漢字kana", 5), "漢字k");
  EXPECT_EQ(CutText("漢字", 3), "漢");
}

TEST(Text, CodePageRoundTrip) {
  const std::string text = "戦艦「大和」～－㎝∥①Ⅲ㈱髙﨑 ｶﾞﾊﾟ ABC\n";
  EXPECT_EQ(FromCp932(ToCp932(text)), text);
  // The last byte of 表 is 0x5C, the backslash, so converted text can't be searched for that byte
  // alone.
  EXPECT_EQ(ToCp932("亜ｱ表"), "\x88\x9F\xB1\x95\x5C");
  EXPECT_EQ(ToCp932("〜é😀"), "\x81\x60??");
  EXPECT_FALSE(FitsCp932(U'é'));
  EXPECT_EQ(FromCp932("A\x81"), "A\uFFFD");
}

TEST(Text, DamagedBytesNeverRunOn) {
  // A cut-off sequence, a byte that starts nothing, an overlong form, a surrogate and a value
  // above U+10FFFF.
  for (const char* text : {"\xE6\xBC", "\xFF", "\xC0\xAF", "\xED\xA0\x80", "\xF5\x80\x80\x80"}) {
    size_t at = 0;
    EXPECT_EQ(NextChar(text, at), U'\uFFFD');
    EXPECT_LE(at, std::string_view(text).size());
  }
}

TEST(Text, OrderOfTheCodePage) {
  std::vector<std::string> texts = {"ア", "亜", "ｱ", "一", "A", "", "ｱｲ"};
  std::sort(texts.begin(), texts.end(), [](const auto& a, const auto& b) { return CompareText(a, b) < 0; });
  // ｱ is the byte 0xB1 and ア starts with 0x83, yet ｱ comes first: one-byte characters go before
  // two-byte ones, which a plain byte comparison would get wrong.
  EXPECT_THAT(texts, ElementsAre("", "A", "ｱ", "ｱｲ", "ア", "亜", "一"));
  EXPECT_EQ(CompareText("大和", "大和"), 0);
}

TEST(Text, Lines) {
  for (const auto& [text, nLines] : {std::pair("", 1), {"a", 1}, {"a\n", 1}, {"a\n\n", 2}, {"a\r\nb", 2}}) {
    EXPECT_EQ(CountLines(text), nLines) << text;
    EXPECT_EQ(SplitLines(text).size(), static_cast<size_t>(nLines)) << text;
  }
  EXPECT_THAT(SplitLines("a\r\n\nb\n"), ElementsAre("a", "", "b"));
}

static std::string Wrapped(std::string text, int columns) {
  WrapText(text, columns);
  return text;
}

TEST(Text, WrapKeepsWordsAndNumbersTogether) {
  constexpr struct {
    const char *pszText, *pszLines;
  } kCases[] = {{"開戦は1941年", "開戦は\n1941年"}, {"発動機ｱﾂﾀ21型", "発動機\nｱﾂﾀ21型"},
                {"開戦は１２月", "開戦は\n１２月"}, {"漢字0123456789", "漢字0123\n456789"},
                {"漢字漢字 12", "漢字漢字\n12"},    {"ab\n0123456", "ab\n0123456"}};
  // At eight columns a number moves to the next line whole. Ten digits wouldn't fit there either,
  // so they are cut where the line is full. A blank at the break is dropped.
  for (const auto& [pszText, pszLines] : kCases) EXPECT_EQ(Wrapped(pszText, 8), pszLines);
}

TEST(Text, WrapLetsPunctuationHang) {
  // The full stop may stand beyond the limit, here in columns 5 and 6.
  EXPECT_EQ(Wrapped("漢字。", 4), "漢字。");
  EXPECT_EQ(Wrapped("漢字表", 4), "漢字\n表");
  EXPECT_EQ(Wrapped("漢字。表\nab", 4), "漢字。\n表\nab");
  EXPECT_EQ(Wrapped("漢字表\nab", 5), "漢字\n表\nab");
  EXPECT_EQ(Wrapped("漢字", 1), "漢\n字");
}

TEST(Text, FullWidthForms) {
  EXPECT_EQ(FullWidth("ｳﾞｧAB1-\n漢"), "ヴァＡＢ１－漢");
  EXPECT_EQ(FullWidth("ｶﾞﾊﾟﾊﾞﾄﾞ"), "ガパバド");
  EXPECT_EQ(FullWidth("ｱﾞ"), "ア゛");
  EXPECT_EQ(FullWidth(-12), "－１２");
}

TEST(Text, FormatPadsByColumns) {
  EXPECT_EQ(Format("%-6s|%6s|%-*s|", "大和", "ﾔﾏﾄ", 5, "武蔵"), "大和  |   ﾔﾏﾄ|武蔵 |");
  EXPECT_EQ(Format("%*s%d", 3, "", 5), "   5");
  EXPECT_EQ(Format("%3d%% %02d %+d %x %*d", 7, 5, 3, -1, 4, 12), "  7% 05 +3 ffffffff   12");
  // 2.25 lies exactly between two results and goes to the even digit.
  EXPECT_EQ(Format("%1.1f %6.2f", 2.25, 3.14159), "2.2   3.14");
  EXPECT_EQ(Format("%s", "100%d"), "100%d");
  // A wrong format shows; it does not read what is not there.
  EXPECT_EQ(Format("%d隻 %s %", "x"), "%d隻 %s %");
}

TEST(Text, CompactNumbers) {
  // The text has to fit four columns: a star stands for a digit that is cut off, not rounded, so
  // 99999 becomes 999*.
  for (const auto& [n, text] :
       {std::pair(9999, "9999"), {10000, "100*"}, {99999, "999*"}, {100000, "10**"}, {1000000, "1***"}, {-5, "  -5"}})
    EXPECT_EQ(FormatCompactNumber(n), text);
  for (const auto& [n, text] : {std::pair(25, "2.5"), {5, "0.5"}, {99, "9.9"}, {100, " 10"}, {-5, "-0.5"}})
    EXPECT_EQ(FormatTenths(n), text);
}

TEST(Text, Numbers) {
  for (const auto& [text, n] : {std::pair("12", 12), {" -3x", -3}, {"最大", 0}, {"", 0}, {"99999999999", 2147483647}})
    EXPECT_EQ(ToNumber(text), n) << text;
}

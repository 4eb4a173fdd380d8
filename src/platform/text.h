// Japanese text: UTF-8 in memory, measured in columns (half-width 1, full-width 2).
// Files and exports hold code page 932; its tables also decide which character is how wide.
#pragma once

#include <concepts>
#include <cstdint>
#include <initializer_list>
#include <string>
#include <string_view>
#include <type_traits>
#include <vector>

// ---- characters and columns

// The next character of the text from `at` on; moves `at` past it. Damaged bytes give U+FFFD.
char32_t NextChar(std::string_view text, size_t& at);
void AppendChar(std::string& text, char32_t c);
int CharColumns(char32_t c);
int TextColumns(std::string_view text);

std::string ToCp932(std::string_view text);  // what the code page lacks becomes "?"
std::string FromCp932(std::string_view bytes);
bool FitsCp932(char32_t c);
// Order of code page 932, by character code: below, equal or above 0.
int CompareText(std::string_view a, std::string_view b);

// ---- measuring

int MaxLineLength(std::string_view text);  // columns of the longest line
int CountLines(std::string_view text);     // a line end at the very end opens no line
int MaxStringLength(const std::vector<std::string>& texts);
int CountDigits(int n);

// ---- shaping

std::string CutText(std::string_view text, int columns);  // never half a character
// Into lines; words and numbers stay whole, "、" and "。" may stand one character beyond the width.
void WrapText(std::string& text, int columns);
std::vector<std::string> SplitLines(std::string_view text);
std::string FullWidth(std::string_view text);  // "ｶﾞ" becomes one character
std::string FullWidth(int n);
void ReplaceAll(std::string& text, std::string_view from, std::string_view to);
int ToNumber(std::string_view text);  // 0 when it holds no number

// ---- formatting

// An argument of Format: a number, a real or a text.
struct CFormatArg {
  enum Kind { kInteger, kReal, kText } kind;
  int64_t integer = 0;
  double real = 0;
  std::string_view text;

  template <class T>
  requires std::integral<T> || std::is_enum_v<T> CFormatArg(T value)
      : kind(kInteger), integer(static_cast<int64_t>(value)) {}
  CFormatArg(double value) : kind(kReal), real(value) {}
  CFormatArg(std::string_view value) : kind(kText), text(value) {}
  CFormatArg(const char* value) : kind(kText), text(value) {}
  CFormatArg(const std::string& value) : kind(kText), text(value) {}
};

std::string FormatArgs(std::string_view format, std::initializer_list<CFormatArg> args);

// The formats of the game's texts ("%-14s", "%*d", "%6.2f", "%02d", "%x", "%%"), padded by columns.
template <class... Args>
std::string Format(std::string_view format, const Args&... args) {
  return FormatArgs(format, {CFormatArg(args)...});
}

std::string FormatTenths(int tenths);    // 25 gives "2.5", 100 gives " 10"
std::string FormatCompactNumber(int n);  // four columns: 12345 gives "123*"

/*
 * Decodes UTF-8 one character at a time and builds widths, code page 932, sorting, wrapping and
 * formatting on that. NextChar and AppendChar are the two ends of the path: text is decoded,
 * judged by character and encoded again. Widths, order and conversions share one pair of lookup
 * tables, filled through iconv at first use and constant from then on. Characters below 0x80 go
 * past these tables, where 0 means that there is no entry.
 */
#include "platform/text.h"

#include <iconv.h>

#include <algorithm>
#include <array>
#include <charconv>
#include <cstdio>
#include <limits>
#include <stdexcept>
#include <utility>

namespace {

constexpr char32_t kDamaged = 0xFFFD;
constexpr uint16_t kNone = 0;  // no code: 0 itself is a character of its own and handled before the tables

// Both directions of code page 932 for the characters below U+10000, which hold all of it.
class CCodePage {
 public:
  CCodePage() {
    CConverter toUnicode("UTF-16LE", "CP932");
    CConverter toCode("CP932", "UTF-16LE");
    for (int lead = 0; lead < 256; ++lead) {
      if (IsLead(lead)) {
        // Tries the whole range of second bytes; pairs that stand for nothing are passed over in
        // AddCode.
        for (int trail = 0x40; trail < 0xFD; ++trail) AddCode(toUnicode, toCode, lead << 8 | trail);
      } else if (lead != 0) {
        AddCode(toUnicode, toCode, lead);
      }
    }
    // Look-alikes that other systems type for characters that the code page holds under another number.
    for (const char32_t c : {0xA2, 0xA3, 0xA5, 0xAC, 0x2014, 0x2016, 0x203E, 0x2212, 0x301C})
      if (m_aCodes[c] == kNone) m_aCodes[c] = toCode(static_cast<uint16_t>(c));
  }

  // The gap from 0xA0 to 0xDF matters: the half-width katakana stand there as single bytes and
  // must not swallow the byte after them.
  static bool IsLead(int byte) { return (byte >= 0x81 && byte <= 0x9F) || (byte >= 0xE0 && byte <= 0xFC); }
  char32_t CharOf(int code) const { return m_aChars[code] ? m_aChars[code] : kDamaged; }
  // The table ends at U+FFFF; the check keeps characters beyond it, such as emoji, from reading
  // past its end.
  uint16_t CodeOf(char32_t c) const { return c < m_aCodes.size() ? m_aCodes[c] : kNone; }

 private:
  class CConverter {
   public:
    CConverter(const char* to, const char* from) : m_handle(iconv_open(to, from)) {
      if (m_handle == reinterpret_cast<iconv_t>(-1))
        throw std::runtime_error("The system's character tables lack code page 932.");
    }
    ~CConverter() { iconv_close(m_handle); }
    CConverter(const CConverter&) = delete;
    CConverter& operator=(const CConverter&) = delete;

    // One character; two bytes in, low one first for UTF-16, and two out.
    uint16_t operator()(uint16_t utf16) {
      const char in[2] = {static_cast<char>(utf16), static_cast<char>(utf16 >> 8)};
      unsigned char out[4];
      const size_t n = Convert(in, 2, out);
      // The first byte ends up high, so "あ" (82 A0) becomes 0x82A0 and the half-width "ｱ" stays
      // 0xB1. A code below 256 therefore means one byte, which CharColumns and ToCp932 rely on.
      return n == 1 ? out[0] : n == 2 ? static_cast<uint16_t>(out[0] << 8 | out[1]) : kNone;
    }
    char32_t FromCode(int code) {
      const char in[2] = {static_cast<char>(code >> 8), static_cast<char>(code)};
      unsigned char out[4];
      // Single-byte codes sit in the second element of `in`; passing the first as well would put a
      // zero byte before them.
      const size_t n = code < 256 ? Convert(in + 1, 1, out) : Convert(in, 2, out);
      return n == 2 ? static_cast<char32_t>(out[0] | out[1] << 8) : 0;
    }

   private:
    size_t Convert(const char* in, size_t nIn, unsigned char (&out)[4]) {
      char* pIn = const_cast<char*>(in);
      char* pOut = reinterpret_cast<char*>(out);
      size_t nOut = sizeof out;
      // Besides -1 for an error, iconv returns how many characters it could convert only
      // irreversibly. Both count as no conversion here.
      if (iconv(m_handle, &pIn, &nIn, &pOut, &nOut) != 0) {
        // Puts the converter back into its initial state, so that a failure can't affect the next
        // character.
        iconv(m_handle, nullptr, nullptr, nullptr, nullptr);
        return 0;
      }
      return sizeof out - nOut;
    }

    iconv_t m_handle;
  };

  void AddCode(CConverter& toUnicode, CConverter& toCode, int code) {
    // 0 stands for a code without a character or one that doesn't fit into two bytes. Its table
    // entry stays 0, and CharOf turns that into U+FFFD.
    const char32_t c = toUnicode.FromCode(code);
    if (c == 0) return;
    m_aChars[code] = static_cast<uint16_t>(c);
    // Some characters stand at several codes; the system's table knows which one is written.
    if (m_aCodes[c] == kNone) m_aCodes[c] = toCode(static_cast<uint16_t>(c));
  }

  std::array<uint16_t, 0x10000> m_aChars{};
  std::array<uint16_t, 0x10000> m_aCodes{};
};

// The tables are built by the first call, which also is the one that throws when iconv doesn't
// know the code page. After a throw the next call tries again.
const CCodePage& CodePage() {
  static const CCodePage page;
  return page;
}

// One number per character that sorts as the code page does; what it lacks comes last.
char32_t SortKey(char32_t c) {
  if (c < 0x80) return c;
  const uint16_t code = CodePage().CodeOf(c);
  // Codes of the page stay below 0x10000, so adding that puts every character it lacks behind all
  // that it holds, in Unicode order among themselves.
  return code != kNone ? code : 0x10000 + c;
}

std::string Encode(char32_t c) {
  std::string text;
  AppendChar(text, c);
  return text;
}

// The full-width character for a one-column one, or 0 when there is none. The cases of the switch
// must come before the range below, which would turn the quotes and the backslash into other
// characters.
char32_t FullWidthForm(char32_t c) {
  // From U+FF61 on.
  static constexpr std::u32string_view kKatakana =
      U"。「」、・ヲァィゥェォャュョッーアイウエオカキクケコサシスセソタチツテトナニヌネノハヒフヘホマミムメモヤユヨラ"
      U"リルレロワン゛゜";
  switch (c) {
    case U' ':
      return U'　';
    case U'"':
      return U'”';
    case U'\'':
      return U'’';
    case U'\\':
      return U'￥';
  }
  // Both ranges run in the same order: "A" is 0x41, 0x41 - 0x21 = 0x20, and 0x20 after U+FF01 is
  // U+FF21, "Ａ".
  if (c > 0x20 && c < 0x7F) return c - 0x21 + U'！';
  // kKatakana must keep the order of the half-width block: "ｱ" is U+FF71, so index 16, where "ア"
  // stands.
  if (c >= 0xFF61 && c < 0xFF61 + kKatakana.size()) return kKatakana[c - 0xFF61];
  return 0;
}

// The katakana with its voiced or semi-voiced mark in one character; 0 when there is none.
char32_t WithMark(char32_t c, char32_t mark) {
  static constexpr std::u32string_view kVoiced = U"カキクケコサシスセソタチツテトハヒフヘホ";
  static constexpr std::u32string_view kSemiVoiced = U"ハヒフヘホ";
  // "ヴ" doesn't follow "ウ" directly in Unicode, so the sums below don't work for it.
  if (mark == U'ﾞ' && c == U'ウ') return U'ヴ';
  // Unicode puts the voiced form right behind the plain one and the semi-voiced one after that:
  // "ハ" U+30CF, "バ" U+30D0, "パ" U+30D1.
  if (mark == U'ﾞ' && kVoiced.find(c) != kVoiced.npos) return c + 1;
  if (mark == U'ﾟ' && kSemiVoiced.find(c) != kSemiVoiced.npos) return c + 2;
  return 0;
}

}  // namespace

// ---- characters and columns

char32_t NextChar(std::string_view text, size_t& at) {
  // The caller has to make sure that `at` is inside the text; the first byte is read without a
  // check.
  const auto byte = [&](size_t i) { return static_cast<unsigned char>(text[i]); };
  const unsigned char first = byte(at++);
  if (first < 0x80) return first;
  const int nMore = first >= 0xF0 && first < 0xF5 ? 3 : first >= 0xE0 ? 2 : 1;
  if (first < 0xC2 || first >= 0xF5) return kDamaged;
  // Keeps the payload bits of the first byte: five, four or three of them for one, two or three
  // bytes to follow.
  char32_t c = first & (0x3F >> nMore);
  for (int i = 0; i < nMore; ++i) {
    // `at` stays on the byte that doesn't fit, so it is read again as the start of the next
    // character. A sequence that breaks off costs one U+FFFD and nothing behind it.
    if (at >= text.size() || (byte(at) & 0xC0) != 0x80) return kDamaged;
    c = c << 6 | (byte(at++) & 0x3F);
  }
  // Rejects characters written with more bytes than they need: E0 80 80 would give 0, below the
  // 0x800 that three bytes start from. Surrogates and numbers above U+10FFFF are turned down as
  // well.
  static constexpr char32_t kSmallest[] = {0, 0x80, 0x800, 0x10000};
  const bool bValid = c >= kSmallest[nMore] && c <= 0x10FFFF && (c < 0xD800 || c > 0xDFFF);
  return bValid ? c : kDamaged;
}

void AppendChar(std::string& text, char32_t c) {
  const auto add = [&](char32_t byte) { text.push_back(static_cast<char>(byte)); };
  // Whatever number comes in, the bytes added are valid UTF-8.
  if (c > 0x10FFFF || (c >= 0xD800 && c <= 0xDFFF)) c = kDamaged;
  if (c < 0x80) {
    add(c);
  } else if (c < 0x800) {
    add(0xC0 | c >> 6);
    add(0x80 | (c & 0x3F));
  } else if (c < 0x10000) {
    // "あ", U+3042, becomes E3 81 82: 3 from the top four bits, 1 from the middle six, 2 from the
    // last six.
    add(0xE0 | c >> 12);
    add(0x80 | (c >> 6 & 0x3F));
    add(0x80 | (c & 0x3F));
  } else {
    add(0xF0 | c >> 18);
    add(0x80 | (c >> 12 & 0x3F));
    add(0x80 | (c >> 6 & 0x3F));
    add(0x80 | (c & 0x3F));
  }
}

int CharColumns(char32_t c) {
  if (c < 0x80) return 1;
  const uint16_t code = CodePage().CodeOf(c);
  // Without a code the position in Unicode decides: "é" takes one column, while an emoji or a
  // Hangul syllable takes two.
  if (code == kNone) return c < 0x1100 ? 1 : 2;
  return code < 256 ? 1 : 2;
}

int TextColumns(std::string_view text) {
  int nColumns = 0;
  for (size_t at = 0; at < text.size();) nColumns += CharColumns(NextChar(text, at));
  return nColumns;
}

std::string ToCp932(std::string_view text) {
  std::string bytes;
  bytes.reserve(text.size());
  for (size_t at = 0; at < text.size();) {
    const char32_t c = NextChar(text, at);
    // ASCII has to be told apart first, as a zero character would look like kNone.
    const uint16_t code = c < 0x80 ? static_cast<uint16_t>(c) : CodePage().CodeOf(c);
    if (c >= 0x80 && code == kNone) {
      bytes.push_back('?');
      continue;
    }
    if (code >= 256) bytes.push_back(static_cast<char>(code >> 8));
    bytes.push_back(static_cast<char>(code));
  }
  return bytes;
}

std::string FromCp932(std::string_view bytes) {
  std::string text;
  // Two bytes of a full-width character become three in UTF-8. Half-width katakana need more than
  // this, and the string then grows by itself.
  text.reserve(bytes.size() * 3 / 2);
  for (size_t at = 0; at < bytes.size();) {
    int code = static_cast<unsigned char>(bytes[at++]);
    if (code < 0x80) {
      text.push_back(static_cast<char>(code));
      continue;
    }
    // A lead byte at the very end stays alone. The table has no character for it, so it becomes
    // U+FFFD.
    if (CCodePage::IsLead(code) && at < bytes.size()) code = code << 8 | static_cast<unsigned char>(bytes[at++]);
    AppendChar(text, CodePage().CharOf(code));
  }
  return text;
}

bool FitsCp932(char32_t c) { return c < 0x80 || CodePage().CodeOf(c) != kNone; }

int CompareText(std::string_view a, std::string_view b) {
  size_t atA = 0;
  size_t atB = 0;
  while (atA < a.size() && atB < b.size()) {
    const char32_t keyA = SortKey(NextChar(a, atA));
    const char32_t keyB = SortKey(NextChar(b, atB));
    if (keyA != keyB) return keyA < keyB ? -1 : 1;
  }
  // One text is used up and all before was equal: the longer one comes later, and two equal ones
  // give 0.
  return static_cast<int>(atA < a.size()) - static_cast<int>(atB < b.size());
}

// ---- measuring

int MaxLineLength(std::string_view text) { return MaxStringLength(SplitLines(text)); }

// Agrees with SplitLines: an empty text is one line, and "a\nb\n" are two.
int CountLines(std::string_view text) {
  if (text.ends_with('\n')) text.remove_suffix(1);
  return 1 + static_cast<int>(std::count(text.begin(), text.end(), '\n'));
}

int MaxStringLength(const std::vector<std::string>& texts) {
  int nLongest = 0;
  for (const std::string& text : texts) nLongest = std::max(nLongest, TextColumns(text));
  return nLongest;
}

// 0 has one digit; a minus sign isn't counted.
int CountDigits(int n) {
  int nDigits = 1;
  while (n /= 10) ++nDigits;
  return nDigits;
}

// ---- shaping

std::string CutText(std::string_view text, int columns) {
  size_t at = 0;
  while (at < text.size()) {
    size_t next = at;
    columns -= CharColumns(NextChar(text, next));
    // The character that would go over is left out whole, so three columns of "あい" give just "あ".
    if (columns < 0) break;
    at = next;
  }
  return std::string(text.substr(0, at));
}

// Letters and digits of full width belong to words like everything visible of one column,
// punctuation and half-width katakana included. Kana and kanji don't, so lines may break between
// them.
static bool IsInWord(char32_t c) {
  const auto isIn = [c](char32_t first, char32_t last) { return c >= first && c <= last; };
  return isIn(U'０', U'９') || isIn(U'Ａ', U'Ｚ') || isIn(U'ａ', U'ｚ') || (c > ' ' && CharColumns(c) == 1);
}

// 0: no word begins there.
static int GetWordColumns(std::string_view text, size_t at) {
  int nColumns = 0;
  while (at < text.size()) {
    const char32_t c = NextChar(text, at);
    if (!IsInWord(c)) break;
    nColumns += CharColumns(c);
  }
  return nColumns;
}

// Goes through the text once, with nLeft as the columns still free in the line. It drops below 0
// when a mark hangs over the edge. Line ends already in the text are kept and start a full line
// again.
void WrapText(std::string& text, int columns) {
  std::string wrapped;
  int nLeft = columns;
  bool bInWord = false;
  for (size_t at = 0; at < text.size();) {
    const size_t start = at;
    const char32_t c = NextChar(text, at);
    if (c == '\r' && at < text.size() && text[at] == '\n') continue;
    if (c == '\n') {
      wrapped += '\n';
      nLeft = columns;
      bInWord = false;
      continue;
    }
    if (c == ' ' && nLeft <= 0 && nLeft < columns) continue;  // the line's end takes its place
    const int nColumns = CharColumns(c);
    // The whole word is measured at its first character only. Inside a word this gives 0, so that
    // just the character's own width counts and the word isn't broken halfway.
    const int nWord = std::exchange(bInWord, IsInWord(c)) ? 0 : GetWordColumns(text, start);
    const bool bMayHang = c == U'、' || c == U'。';
    // With 10 columns, "abcdef " leaves 3; "ghijk" needs 5 and moves to the next line. A word
    // wider than a full line counts as 0 and is broken where the line ends. Nothing breaks at the
    // start of a line, or a character wider than the line would leave an empty line before it.
    if (std::max(nColumns, nWord <= columns ? nWord : 0) > nLeft && nLeft < columns && !bMayHang) {
      wrapped += '\n';
      nLeft = columns;
    }
    wrapped.append(text, start, at - start);
    nLeft -= nColumns;
  }
  text = std::move(wrapped);
}

std::vector<std::string> SplitLines(std::string_view text) {
  std::vector<std::string> lines;
  if (text.ends_with('\n')) text.remove_suffix(1);
  for (size_t at = 0; at != text.npos;) {
    const size_t end = text.find('\n', at);
    std::string_view line = text.substr(at, end == text.npos ? text.npos : end - at);
    if (line.ends_with('\r')) line.remove_suffix(1);
    lines.emplace_back(line);
    // Only the last line finds no line end, and npos then ends the loop. Empty lines in between
    // are kept.
    at = end == text.npos ? end : end + 1;
  }
  return lines;
}

std::string FullWidth(std::string_view text) {
  std::string full;
  for (size_t at = 0; at < text.size();) {
    char32_t c = NextChar(text, at);
    if (CharColumns(c) == 1) {
      c = FullWidthForm(c);
      size_t next = at;
      // Looks ahead with `next`, so that the mark is used up only if it joins the character
      // before. Otherwise the loop comes to it in its own turn.
      if (const char32_t composed = at < text.size() ? WithMark(c, NextChar(text, next)) : 0) {
        c = composed;
        at = next;
      }
    }
    // One-column characters without a full-width form, such as control characters, are dropped.
    if (c != 0) AppendChar(full, c);
  }
  return full;
}

std::string FullWidth(int n) { return FullWidth(std::to_string(n)); }

void ReplaceAll(std::string& text, std::string_view from, std::string_view to) {
  // An empty text would be found at every place, and the loop would never end.
  if (from.empty()) return;
  // Goes on behind the text put in, so that replacing "a" by "aa" doesn't find its own result.
  for (size_t at = text.find(from); at != text.npos; at = text.find(from, at + to.size()))
    text.replace(at, from.size(), to);
}

int ToNumber(std::string_view text) {
  const size_t start = text.find_first_not_of(" \t");
  if (start == text.npos) return 0;
  text.remove_prefix(start);
  // from_chars takes neither leading blanks nor a plus sign, so both are removed by hand.
  if (text.starts_with('+')) text.remove_prefix(1);
  int n = 0;
  const auto [end, error] = std::from_chars(text.data(), text.data() + text.size(), n);
  // from_chars stops at the first character that isn't a digit, so "12km" gives 12, and n stays 0
  // if there is none. It also leaves n alone when the number is too large, which is why the
  // nearest limit is returned instead.
  if (error != std::errc::result_out_of_range) return n;
  return text.starts_with('-') ? std::numeric_limits<int>::min() : std::numeric_limits<int>::max();
}

// ---- formatting

namespace {

// What stands between "%" and the conversion's letter.
struct CFormatSpec {
  std::string flags;
  int nWidth = 0;
  // -1 for none; 0 is a precision of its own and cuts a text to nothing.
  int nPrecision = -1;
  char cConversion = 0;
};

// Rebuilds the conversion for snprintf with the width passed as an argument: "%-8.2f" becomes
// "%-*.2f" and 8. The argument is converted to what the letter demands, since a mismatch would be
// undefined.
std::string FormatNumber(const CFormatSpec& spec, const CFormatArg& arg) {
  const bool bReal = std::string_view("feEgG").find(spec.cConversion) != std::string_view::npos;
  std::string pattern = "%" + spec.flags + "*";
  if (spec.nPrecision >= 0) pattern += "." + std::to_string(spec.nPrecision);
  if (!bReal) pattern += "ll";
  pattern += spec.cConversion;

  const int64_t n = arg.kind == CFormatArg::kReal ? static_cast<int64_t>(arg.real) : arg.integer;
  const double real = arg.kind == CFormatArg::kReal ? arg.real : static_cast<double>(arg.integer);
  // An int that is negative shows the 32 bits it has when written without sign.
  const bool bSigned = spec.cConversion == 'd' || spec.cConversion == 'i';
  // -1 with "%x" shows ffffffff and not sixteen digits. Numbers below the range of int keep their
  // 64 bits.
  const long long shown = !bSigned && n < 0 && n >= std::numeric_limits<int>::min() ? static_cast<uint32_t>(n) : n;

  const auto print = [&](char* pOut, size_t nSize) {
    return bReal ? std::snprintf(pOut, nSize, pattern.c_str(), spec.nWidth, real)
                 : std::snprintf(pOut, nSize, pattern.c_str(), spec.nWidth, shown);
  };
  // The first call only measures; an error, below 0, gives an empty text.
  std::string text(std::max(print(nullptr, 0), 0), '\0');
  // The extra byte is the string's own terminator, which snprintf overwrites with another zero.
  print(text.data(), text.size() + 1);
  return text;
}

// Pads by columns, where snprintf would count the bytes of the UTF-8. A text wider than the field
// is added uncut.
void AppendPadded(std::string& text, std::string_view added, int columns, bool right) {
  const std::string blanks(std::max(columns - TextColumns(added), 0), ' ');
  if (right) text += blanks;
  text += added;
  if (!right) text += blanks;
}

}  // namespace

// Goes through the format once and takes the arguments in order, with pArg on the next one.
// Numbers go to snprintf through FormatNumber; texts are cut and padded here by columns. Missing
// arguments never cause a read past the list: a "*" then counts as 0, and a conversion is copied
// as it stands.
std::string FormatArgs(std::string_view format, std::initializer_list<CFormatArg> args) {
  constexpr int kWidest = 1000;
  std::string text;
  const CFormatArg* pArg = args.begin();
  const auto nextInteger = [&]() -> int {
    if (pArg == args.end()) return 0;
    return static_cast<int>(std::clamp<int64_t>((pArg++)->integer, -kWidest, kWidest));
  };
  for (size_t at = 0; at < format.size();) {
    const size_t start = at;
    if (format[at++] != '%') {
      const size_t next = format.find('%', at);
      at = next == format.npos ? format.size() : next;
      text += format.substr(start, at - start);
      continue;
    }
    const auto number = [&]() -> int {
      if (at < format.size() && format[at] == '*') return ++at, nextInteger();
      int n = 0;
      // The limit applies after each digit, so a long row of digits can't overflow n.
      for (; at < format.size() && format[at] >= '0' && format[at] <= '9'; ++at)
        n = std::min(n * 10 + format[at] - '0', kWidest);
      return n;
    };
    CFormatSpec spec;
    for (; at < format.size() && std::string_view("-0+ #").find(format[at]) != std::string_view::npos; ++at)
      spec.flags += format[at];
    spec.nWidth = number();
    // As in printf, a negative width from "*" means flush left. A negative precision from "*"
    // needs no such step, as below 0 already means none.
    if (spec.nWidth < 0) {
      spec.flags += '-';
      spec.nWidth = -spec.nWidth;
    }
    if (at < format.size() && format[at] == '.') ++at, spec.nPrecision = number();
    while (at < format.size() && (format[at] == 'l' || format[at] == 'h')) ++at;
    // A format that ends within a conversion gives 0 here, which matches no letter, so the piece
    // is copied as it stands.
    spec.cConversion = at < format.size() ? format[at++] : '\0';

    if (spec.cConversion == '%') {
      text += '%';
      continue;
    }
    const bool bNumber = std::string_view("diuxXofeEgG").find(spec.cConversion) != std::string_view::npos;
    const bool bText = spec.cConversion == 's' || spec.cConversion == 'c';
    // A conversion without a fitting argument stays as it is: visible, and harmless to the player.
    if (pArg == args.end() || !(bNumber || bText) || (bNumber && pArg->kind == CFormatArg::kText)) {
      text += format.substr(start, at - start);
      // The argument is used up all the same, so that the conversions behind still get their own.
      if (pArg != args.end()) ++pArg;
      continue;
    }
    const CFormatArg& arg = *pArg++;
    if (bNumber) {
      text += FormatNumber(spec, arg);
      continue;
    }
    std::string shown(arg.text);
    if (arg.kind != CFormatArg::kText)
      shown = spec.cConversion == 'c' ? Encode(static_cast<char32_t>(arg.integer)) : std::to_string(arg.integer);
    // For texts the precision counts columns: "%.4s" keeps two full-width characters.
    if (spec.nPrecision >= 0) shown = CutText(shown, spec.nPrecision);
    AppendPadded(text, shown, spec.nWidth, spec.flags.find('-') == spec.flags.npos);
  }
  return text;
}

std::string FormatTenths(int tenths) {
  if (tenths >= 100) return Format("%3d", tenths / 10);
  // The sign is written separately because -5 / 10 is 0 and would lose it: -5 gives "-0.5".
  return Format("%s%d.%d", tenths < 0 ? "-" : "", std::abs(tenths / 10), std::abs(tenths % 10));
}

// Each step drops digits without rounding and marks them with stars: 19999 gives "199*", 123456
// gives "12**", 1234567 gives "1***".
std::string FormatCompactNumber(int n) {
  if (n < 10000) return Format("%4d", n);
  if (n < 100000) return Format("%3d*", n / 100);
  if (n < 1000000) return Format("%2d**", n / 10000);
  return Format("%1d***", n / 1000000);
}

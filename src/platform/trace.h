// The debug trace: what the rules find while a switch of theirs is on. The lines stand in platform/trace_lines.h; a
// rule names one and gives its values:
//
//   Trace<kRetreatForce>(nAmmunition, units);
//   if (TraceIf<kLandingNoCentre>(!pCentre) || TraceIf<kLandingNotNow>(nTurn % 2 != 0)) return {};
//   return TraceUnless<kHuntNoShells>(HasShells(ships)) && TraceUnless<kHuntNoMorale>(force.m_nMorale > 0);
//
// While the switch is off that costs one test. Without debug mode all are off.
#pragma once

#include <array>
#include <functional>
#include <iterator>
#include <string>
#include <string_view>
#include <type_traits>
#include <utility>

#include "platform/check_flags.h"
#include "platform/text.h"

extern bool DebugMode;        // "-orlo" on the command line
extern bool EarthquakeEvent;  // "-eq"

// Without a sink the lines are dropped. Channel kNoChannel writes nothing.
using CTraceSink = std::function<void(int channel, const std::string& text, const std::string& caption)>;
void SetTraceSink(CTraceSink sink);
void TraceLog(int channel, std::string_view text, std::string_view caption = {});

inline constexpr ECheckFlag kSharedLine = CF_COUNT;  // a row that several topics write
struct CTraceLine {
  ECheckFlag flag;
  const char* pszText;  // may be several lines
};
void WriteTrace(ECheckFlag topic, const std::string& strText);

// ---- what a line shows of a value

// Of a list nothing: its entries follow line by line.
struct CListBelow {
  operator std::string_view() const { return {}; }
};

// Of a record its name, of a date its turn, of a yes or no ○ or ×.
template <class T>
auto GetTraced(const T& value) {
  static_assert(sizeof(T) > 0);  // a record that is only declared has no name yet
  if constexpr (std::is_same_v<T, bool>)
    return value ? "○" : "×";
  else if constexpr (requires { value.FormatShort(); })
    return value.FormatShort();  // dates
  else if constexpr (requires { value.GetFullName(); })
    return value.GetFullName();  // ships
  else if constexpr (requires { value.m_strName; })
    return value.m_strName;
  else if constexpr (requires { value.GetName(); })
    return std::string(value.GetName());
  else if constexpr (requires { value.Get(); } || (std::is_pointer_v<T> && !std::is_convertible_v<T, std::string_view>))
    return value ? std::string(GetTraced(*value)) : std::string("なし");
  else if constexpr (std::is_same_v<T, const char*>)
    return value ? value : "なし";
  else if constexpr (std::is_arithmetic_v<T> || std::is_enum_v<T> || std::is_convertible_v<T, std::string_view>)
    return value;
  else
    return CListBelow();
}

// 's', 'd' or 'f' for each place of the text.
constexpr std::array<char, 16> GetPlaces(std::string_view text) {
  std::array<char, 16> aPlaces{};
  size_t n = 0;
  for (size_t i = text.find('%'); i < text.size(); i = text.find('%', i + 1)) {
    i = text.find_first_of("sdxXf%", i + 1);
    if (text[i] != '%') aPlaces[n++] = text[i] == 'x' || text[i] == 'X' ? 'd' : text[i];
  }
  return aPlaces;
}

template <class T>
constexpr char GetKind() {
  using CTraced = decltype(GetTraced(std::declval<const T&>()));
  return std::is_same_v<CTraced, CListBelow>                        ? 'l'
         : std::is_floating_point_v<CTraced>                        ? 'f'
         : std::is_arithmetic_v<CTraced> || std::is_enum_v<CTraced> ? 'd'
                                                                    : 's';
}

struct CTraceList;
template <class T>
concept CHasEntries = requires(const T& list, const CTraceList& lines) {
  list.TraceEntries(lines);
};

// One value too few, or a name in the place of a number, doesn't compile. What has no place is a list.
template <class... Values>
constexpr bool Fit(const char* pszText) {
  const std::array<char, 16> aPlaces = GetPlaces(pszText);
  size_t n = 0;
  [[maybe_unused]] const auto fits = [&](char kind, bool bList) { return aPlaces[n] ? kind == aPlaces[n++] : bList; };
  return (fits(GetKind<Values>(), CHasEntries<Values> || GetKind<Values>() == 'l') && ...) && !aPlaces[n];
}

// ---- thoughts

// The Allies give up to 200 commands in a turn, and before each they think of nearly the same. While a CThought lives,
// the topics of their thoughts leave out what they have told since ForgetThoughts: a line that stood below the same
// lines before, and a heading below which nothing new follows.
class CThought {
 public:
  CThought();
  ~CThought();
};
void ForgetThoughts();

// ---- lines

// The entries of a list. One with more to tell than names has a TraceEntries, which adds shared rows.
struct CTraceList {
  int nChannel, nIndent;

  void Write(std::string_view text) const { TraceLog(nChannel, std::string(nIndent, ' ') + std::string(text)); }
  template <const CTraceLine& line, class... Values>
  void Add(const Values&... values) const {
    static_assert(line.flag == kSharedLine && Fit<Values...>(line.pszText));
    Write(Format(line.pszText, GetTraced(values)...));
  }
  CTraceList Below() const { return {nChannel, nIndent + 2}; }
};

template <class T>
void TraceBelow(const CTraceList& lines, const T& value) {
  if constexpr (CHasEntries<T>) {
    value.TraceEntries(lines);
  } else if constexpr (GetKind<T>() == 'l') {
    if (std::begin(value) == std::end(value)) lines.Write("なし");
    for (const auto& p : value) lines.Write(GetTraced(p));
  }
}

// For a shared row.
template <const CTraceLine& line, class... Values>
void TraceFor(ECheckFlag topic, const Values&... values) {
  static_assert(Fit<Values...>(line.pszText));
  if (!CheckFlags[topic]) return;
  WriteTrace(topic, Format(line.pszText, GetTraced(values)...));
  const int nIndent = static_cast<int>(std::string_view(line.pszText).find_first_not_of(' '));
  const CTraceList lines{kCheckFlags[topic].nChannel, nIndent};
  [[maybe_unused]] size_t n = 0;
  ((GetPlaces(line.pszText)[n++] ? void() : TraceBelow(lines.Below(), values)), ...);
}

template <const CTraceLine& line, class... Values>
void Trace(const Values&... values) {
  static_assert(line.flag != kSharedLine);
  TraceFor<line>(line.flag, values...);
}

// The condition itself: for the reasons why a rule does nothing.
template <const CTraceLine& line, class... Values>
bool TraceIf(bool bCondition, const Values&... values) {
  if (bCondition) Trace<line>(values...);
  return bCondition;
}

// The condition as well, told when it isn't met: for what a rule needs.
template <const CTraceLine& line, class... Values>
bool TraceUnless(bool bCondition, const Values&... values) {
  return !TraceIf<line>(!bCondition, values...);
}

// The debug trace: what the rules find while a switch of theirs is on. The lines stand in platform/trace_lines.h; a
// rule names one and gives its values:
//
//   Trace<kRetreatForce>(nAmmunition, units);
//   if (TraceIf<kLandingNoCentre>(!pCentre) || TraceIf<kLandingNotNow>(nTurn % 2 != 0)) return {};
//
// While the switch is off that costs one test. Without debug mode all are off.
#pragma once

#include <array>
#include <functional>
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

struct CTraceLine {
  ECheckFlag flag;
  const char* pszText;  // may be several lines
};
void WriteTrace(const CTraceLine& line, const std::string& strText);

// ---- what a line shows of a value

// Of a record its name, of a yes or no ○ or ×.
template <class T>
auto GetTraced(const T& value) {
  static_assert(sizeof(T) > 0);  // a record that is only declared has no name yet
  if constexpr (std::is_same_v<T, bool>)
    return value ? "○" : "×";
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
    return "";
}

// What the text has no place for is a list, and follows line by line.
template <bool bHasPlace, class T>
void TraceBelow(const CTraceLine& line, const T& list) {
  [[maybe_unused]] const int nChannel = kCheckFlags[line.flag].nChannel;
  [[maybe_unused]] const int nIndent = static_cast<int>(std::string_view(line.pszText).find_first_not_of(' ')) + 2;
  if constexpr (bHasPlace)
    return;
  else if constexpr (requires { list.TraceEntries(nChannel, nIndent); })
    list.TraceEntries(nChannel, nIndent);
  else if constexpr (requires { list.Trace(nChannel, nIndent); })
    list.Trace(nChannel, nIndent);
  else
    for (const auto& p : list) TraceLog(nChannel, std::string(nIndent, ' ') + std::string(GetTraced(p)));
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
  return std::is_floating_point_v<CTraced> ? 'f' : std::is_arithmetic_v<CTraced> || std::is_enum_v<CTraced> ? 'd' : 's';
}

// One value too few, or a name in the place of a number, doesn't compile.
template <class... Values>
constexpr bool Fit(const char* pszText) {
  const std::array<char, 16> aPlaces = GetPlaces(pszText);
  size_t n = 0;
  return ((aPlaces[n] == '\0' || aPlaces[n++] == GetKind<Values>()) && ...) && aPlaces[n] == '\0';
}

template <const CTraceLine& line, class... Values>
void Trace(const Values&... values) {
  static_assert(Fit<Values...>(line.pszText));
  if (!CheckFlags[line.flag]) return;
  WriteTrace(line, Format(line.pszText, GetTraced(values)...));
  [&]<size_t... i>(std::index_sequence<i...>) { (TraceBelow<GetPlaces(line.pszText)[i] != '\0'>(line, values), ...); }
  (std::index_sequence_for<Values...>());
}

// The condition itself: for the reasons why a rule does nothing.
template <const CTraceLine& line, class... Values>
bool TraceIf(bool bCondition, const Values&... values) {
  if (bCondition) Trace<line>(values...);
  return bCondition;
}

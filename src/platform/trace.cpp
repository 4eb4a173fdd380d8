#include "platform/trace.h"

#include <utility>

#include "platform/text.h"

bool DebugMode = false;
bool EarthquakeEvent = false;
std::array<int, CF_COUNT> CheckFlags{};

namespace {

constexpr int kNoChannel = 999;
CTraceSink g_sink;

}  // namespace

std::span<const CCheckFlagInfo> GetCheckFlagTable() {
#define DESCRIBE_FLAG(entry, name, kept, control, label) {name, #name, kept, control, label},
  static constexpr CCheckFlagInfo kTable[] = {CHECK_FLAGS(DESCRIBE_FLAG)};
#undef DESCRIBE_FLAG
  return kTable;
}

void TraceLog(int channel, std::string_view text, std::string_view caption) {
  if (channel != kNoChannel && g_sink) g_sink(channel, std::string(text), std::string(caption));
}

void TraceIntElements(int channel, const std::vector<int>& values, bool hex) {
  for (const int n : values) TraceLog(channel, Format(hex ? " %x" : " %d", n));
}

void TraceIntArray(int channel, int indentation, const std::vector<int>& values, std::string_view prefix) {
  std::string line = Format("%*s%s", indentation, "", prefix);
  for (const int n : values) line += Format("%3d,", n);
  TraceLog(channel, line);
}

void TraceHitList(int channel, int indentation, const std::vector<int>& hits) {
  std::string line = Format("%*sHitList:", indentation, "");
  for (const int n : hits) line += n ? "○" : "×";
  TraceLog(channel, line);
}

void SetTraceSink(CTraceSink sink) { g_sink = std::move(sink); }

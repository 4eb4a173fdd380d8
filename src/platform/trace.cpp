#include "platform/trace.h"

#include <utility>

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

void SetTraceSink(CTraceSink sink) { g_sink = std::move(sink); }

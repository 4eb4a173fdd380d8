#include "platform/trace.h"

#include <algorithm>
#include <utility>

bool DebugMode = false;
bool EarthquakeEvent = false;
std::array<int, CF_COUNT> CheckFlags{};

namespace {

CTraceSink g_sink;

}  // namespace

void TraceLog(int channel, std::string_view text, std::string_view caption) {
  if (channel != kNoChannel && g_sink) g_sink(channel, std::string(text), std::string(caption));
}

void WriteTrace(ECheckFlag topic, const std::string& strText) {
  const CCheckFlagInfo& info = kCheckFlags[topic];
  for (size_t at = 0, end; at <= strText.size(); at = end + 1) {
    end = std::min(strText.find('\n', at), strText.size());
    TraceLog(info.nChannel, std::string_view(strText).substr(at, end - at), info.pszLabel);
  }
}

void SetTraceSink(CTraceSink sink) { g_sink = std::move(sink); }

/*
 * Sends trace lines to the sink, one at a time, with the channel and label of their topic.
 * WriteTrace splits a text into lines and TraceLog passes each on. While a CThought lives, lines
 * on the channels of kThoughts go through TellNews first, which holds back what was told before
 * under the same headings.
 */
#include "platform/trace.h"

#include <algorithm>
#include <map>
#include <set>
#include <utility>

bool DebugMode = false;
bool EarthquakeEvent = false;
std::array<int, CF_COUNT> CheckFlags{};

namespace {

CTraceSink g_sink;

constexpr ECheckFlag kThoughts[] = {CF_CPU_SHIP_CANNON_CHECK, CF_CPU_AIR_OPERATION_CHECK, CF_CPU_LAND_OPERATION_CHECK,
                                    CF_CPU_THINKING_TRACE,    CF_CPU_SEA_OPERATION_CHECK, CF_CPU_LAND_BATTLE_TEST_CHECK,
                                    CF_CPU_FORCE_SAIL_CHECK,  CF_CPU_INPORT_FORCE_CHECK,  CF_CPU_FORCE_MOVE_CHECK,
                                    CF_CPU_LAND_ATTACK_CHECK};

struct CLine {
  size_t nIndent;
  std::string strText, strCaption;
  std::string strPath;  // with the lines above to which it belongs
  bool bTold = false;
};
bool g_bThinking = false;
std::map<int, std::vector<CLine>> g_aAbove;  // by channel
std::set<std::string> g_told;                // paths

void TellNews(int nChannel, const std::string& strText, const std::string& strCaption) {
  std::vector<CLine>& aAbove = g_aAbove[nChannel];
  // A blank line gets npos, the greatest indent, so it hangs below whatever precedes it and heads
  // nothing.
  const size_t nIndent = strText.find_first_not_of(' ');
  while (!aAbove.empty() && aAbove.back().nIndent >= nIndent) aAbove.pop_back();
  const std::string strParent = aAbove.empty() ? std::to_string(nChannel) : aAbove.back().strPath;
  aAbove.push_back({nIndent, strText, strCaption, strParent + '\n' + strText});
  // A known path stops here with bTold still false. If a new line follows below it, the loop
  // writes that heading first, then the line.
  if (!g_told.insert(aAbove.back().strPath).second) return;
  for (CLine& line : aAbove)
    if (!std::exchange(line.bTold, true)) g_sink(nChannel, line.strText, line.strCaption);
}

}  // namespace

CThought::CThought() {
  // One flag and no count, so thoughts must not overlap.
  g_bThinking = true;
  g_aAbove.clear();
}

CThought::~CThought() { g_bThinking = false; }

void ForgetThoughts() { g_told.clear(); }

void TraceLog(int channel, std::string_view text, std::string_view caption) {
  if (channel == kNoChannel || !g_sink) return;
  const bool bThought = g_bThinking && std::ranges::any_of(kThoughts, [=](ECheckFlag topic) {
                          return kCheckFlags[topic].nChannel == channel;
                        });
  (bThought ? TellNews : g_sink)(channel, std::string(text), std::string(caption));
}

void WriteTrace(ECheckFlag topic, const std::string& strText) {
  const CCheckFlagInfo& info = kCheckFlags[topic];
  // The text "a\nb" gives two calls, and an empty text still gives one, with an empty line.
  for (size_t at = 0, end; at <= strText.size(); at = end + 1) {
    end = std::min(strText.find('\n', at), strText.size());
    TraceLog(info.nChannel, std::string_view(strText).substr(at, end - at), info.pszLabel);
  }
}

void SetTraceSink(CTraceSink sink) { g_sink = std::move(sink); }

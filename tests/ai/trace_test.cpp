// What the debug switches of the panel do: each has an effect, each topic tells of itself, and none changes the war.
#include <gmock/gmock.h>

#include <cctype>
#include <filesystem>
#include <set>
#include <unordered_map>

#include "ai/war.h"
#include "platform/files.h"
#include "platform/trace_lines.h"
#include "tables/assets_folder.h"

namespace {

// How often each name stands in src/; behind "<", as Trace<kLine> has it, it counts by itself.
std::unordered_map<std::string, int> CountNames() {
  // The text is split at whatever isn't a letter, a digit or an underscore. "Trace<kLine>(" counts
  // Trace once and <kLine once, so kLine without the bracket doesn't pass for a line that is
  // written.
  std::unordered_map<std::string, int> counts;
  for (const auto& entry : std::filesystem::recursive_directory_iterator(AssetsFolder() + "/../src")) {
    if (!entry.is_regular_file()) continue;
    std::string strName;
    const CBytes bytes = ReadWholeFile(entry.path().string()).value();
    for (const char c : bytes) {
      // isalnum is undefined for negative values, and the bytes of Japanese text can be negative
      // as char, hence the cast.
      if (std::isalnum(static_cast<unsigned char>(c)) || c == '_') {
        strName += c;
      } else {
        ++counts[strName];
        strName = c == '<' ? "<" : "";
      }
    }
  }
  return counts;
}

TEST(CheckFlags, EachIsReadAndEachLineOfTheTraceIsWritten) {
  std::unordered_map<std::string, int> counts = CountNames();
  for (size_t i = 0; i < std::size(kCheckFlags); ++i) {
    // The table has to stand in the order of the flags, without gaps, so that a position in it and
    // a flag mean the same switch.
    EXPECT_EQ(kCheckFlags[i].flag, i);
    EXPECT_GT(counts[kCheckFlags[i].pszName], 1) << kCheckFlags[i].pszName;  // once in the table itself
  }
  const CBytes bytes = ReadWholeFile(AssetsFolder() + "/../src/platform/trace_lines.h").value();
  // The line break in front keeps out a LINE( that stands in the middle of a line. The name then
  // runs from the bracket to the first comma.
  const std::string strTable(bytes.begin(), bytes.end()), strRow = "\nLINE(";
  int nRows = 0;
  for (size_t at = 0; (at = strTable.find(strRow, at)) != strTable.npos; ++nRows) {
    at += strRow.size();
    const std::string strName = strTable.substr(at, strTable.find(',', at) - at);
    EXPECT_GT(counts["<" + strName], 0) << strName;
  }
  // Without this, a search that finds no row would pass.
  EXPECT_GT(nRows, 400);
}

TEST(Trace, ALineHasAllItsValuesAndItsListBelow) {
  // Checked while compiling: Fit compares the number and the kind of the values with the format. A
  // bool goes with %s, a list doesn't.
  static_assert(Fit<double, std::string, bool, int>("%.1f%% %-14s %s %3d"));
  static_assert(!Fit<std::string>("%d") && !Fit<int>("%s") && !Fit<int>("%d %d") && !Fit<int, int>("%d"));
  static_assert(!Fit<std::vector<std::string>>("%s"));

  std::vector<std::string> lines;
  SetTraceSink([&](int nChannel, const std::string& strText, const std::string&) {
    lines.push_back(std::to_string(nChannel) + strText);
  });
  const std::vector<std::string> bases{"ﾀﾗﾜ", "ﾏｷﾝ"};
  Trace<kStrikeCandidates>(bases);
  EXPECT_EQ(lines.size(), 0u);  // the switch is off
  CheckFlags[CF_CPU_FORCE_SAIL_CHECK] = CheckFlags[CF_FORCE_BOMBING_CHECK] = 1;
  Trace<kStrikeCandidates>(bases);
  // An empty list still gets its heading, with なし below it.
  Trace<kStrikeCandidates>(std::vector<std::string>());
  // The same line under two switches: the first is on and gives channel 13, the second is off and
  // gives nothing.
  TraceFor<kTargetAny>(CF_FORCE_BOMBING_CHECK, "赤城");
  TraceFor<kTargetAny>(CF_BASE_BOMBING_CHECK, "赤城");
  // TraceUnless hands its condition back, so it can stand inside an if, and writes when the
  // condition is false.
  EXPECT_TRUE(TraceUnless<kLandingNotNow>(true));
  EXPECT_FALSE(TraceUnless<kLandingNotNow>(false));
  // Switches and sink are global, while the sink holds a reference to the local lines. Both are
  // reset before the test ends, or a later trace would write into a vector that is gone.
  CheckFlags.fill(0);
  SetTraceSink({});
  EXPECT_THAT(lines, testing::ElementsAre("35    打撃目標候補", "35      ﾀﾗﾜ", "35      ﾏｷﾝ", "35    打撃目標候補",
                                          "35      なし", "13      赤城最選択", "35  上陸許可ﾀｰﾝではない"));
}

// Their headings come again only with something new below them.
TEST(Trace, TheAlliesTellWhatTheyThinkOnceInATurn) {
  std::vector<std::string> lines;
  SetTraceSink([&](int, const std::string& strText, const std::string&) { lines.push_back(strText); });
  CheckFlags[CF_CPU_FORCE_SAIL_CHECK] = CheckFlags[CF_SEA_BATTLE] = 1;
  const auto think = [](const std::vector<std::string>& targets) {
    // One thought lasts as long as this object, to the end of the call. Lines known from an
    // earlier thought are held back; the line of the battle belongs to another switch and comes
    // each time.
    const CThought thought;
    Trace<kLandingSail>();
    Trace<kLandingNoCentre>();
    Trace<kStrikeCandidates>(targets);
    Trace<kStanceForm>("夜戦");
  };
  ForgetThoughts();
  think({"ﾀﾗﾜ"});
  think({"ﾀﾗﾜ"});
  // The first call gave five lines, the second just the battle. Now ﾏｷﾝ is new and brings the
  // headings above it back, but not ﾀﾗﾜ.
  think({"ﾀﾗﾜ", "ﾏｷﾝ"});
  const std::string strSail = kLandingSail.pszText, strWhy = kLandingNoCentre.pszText, strBattle = "海戦形態は夜戦";
  EXPECT_THAT(lines, testing::ElementsAre(strSail, strWhy, "    打撃目標候補", "      ﾀﾗﾜ", strBattle, strBattle,
                                          strSail, strWhy, "    打撃目標候補", "      ﾏｷﾝ", strBattle));
  lines.clear();
  ForgetThoughts();
  think({});
  // Sailing, reason, heading, なし and battle: nothing is held back after ForgetThoughts.
  EXPECT_EQ(lines.size(), 5u);
  CheckFlags.fill(0);
  SetTraceSink({});
}

TEST(Trace, EachTopicTellsOfItselfAndChangesNothing) {
  const auto play = [] {
    CWar war(6, 3, 20);
    war.m_doc.GetSinarioHeader().m_aSettings[kSetAircraftAttrition] = 1;
    std::vector<std::string> acts;
    for (int i = 0; i < 6 && war.PlayTurn(); ++i) acts.insert(acts.end(), war.m_aActs.begin(), war.m_aActs.end());
    return std::pair(acts, war.m_aChannels);
  };
  // The silent war must be played before the switches are set. The second has the same start, so
  // its acts agree unless writing a trace line draws a random number or alters the game.
  const auto [untraced, few] = play();
  for (const CCheckFlagInfo& info : kCheckFlags) CheckFlags[info.flag] = info.nChannel != kNoChannel;
  CheckFlags[CF_RANDOM_TRACE] = 0;  // thousands of lines, and tested with the draws
  const auto [traced, channels] = play();
  CheckFlags.fill(0);
  EXPECT_EQ(traced, untraced);

  // A fleet with carriers must be met, peace be asked for, and a window be open.
  const std::set<ECheckFlag> kSeldom = {CF_RANDOM_TRACE, CF_COUNTER_ATTACK, CF_PEACE_NEGOTIATION_CHECK, CF_TIMER_CHECK};
  // It is enough that a topic's channel was heard once in the six turns.
  for (const CCheckFlagInfo& info : kCheckFlags)
    EXPECT_TRUE(info.nChannel == kNoChannel || kSeldom.contains(info.flag) || channels.contains(info.nChannel))
        << info.pszName;
}

}  // namespace

// What the Allies make without a battle, beside what they have in the scenarios that begin later.
#include <gtest/gtest.h>

#include "fixtures/campaign.h"
#include "quiet_war.h"
#include "scenario_compiler/source.h"
#include "tables/assets_folder.h"
#include "ui/question.h"

namespace {

// Ships and aircraft number the nationalities separately, so both numbers are kept for each side.
struct CSide {
  const char* pszName;
  int nShips, nAircraft;  // nationalities
};
constexpr CSide kSides[] = {{"United States", kAmerican, CAir::kUsa}, {"Britain", kBritish, CAir::kBritain}};
using CBoth = std::array<CStrengths, std::size(kSides)>;

CBoth CountBoth(CKavrelDoc& doc) {
  CBoth both;
  // The results stand in the order of kSides, and Compare relies on America being the first.
  for (size_t i = 0; i < both.size(); ++i) both[i] = CountStrengths(doc, kSides[i].nShips, kSides[i].nAircraft);
  return both;
}

// Ask before a campaign is loaded: the list of ship names is one for all.
CBoth CountScenario(int nNumber) {
  CKavrelDoc doc;
  CompileScenario(doc, nNumber);
  return CountBoth(doc);
}

// The bases change hands as they did in the real war.
std::vector<CQuietWar::CConquest> GetConquests() {
  // Only the text for Japan gives a base to Japan; anything else in that column means the Allies.
  std::vector<CQuietWar::CConquest> conquests;
  for (const CTableRow& row : ReadTable(AssetsFolder() + "/scenario/war_conquests.txt"))
    conquests.push_back(
        {row.Needed("name"), row.Text("side") == "日本" ? kSideJapan : kSideAllies, ReadTurn(row.Text("when"), row)});
  return conquests;
}

// Allows a factor of 1.6 either way: for 100 in the scenario, from 63 to 160 pass. With none in
// the scenario none may be made.
void ExpectAlike(double dMade, double dScenario, const std::string& strWhat) {
  constexpr double kFactor = 1.6;
  EXPECT_LE(dMade, dScenario * kFactor) << strWhat;
  EXPECT_GE(dMade, dScenario / kFactor) << strWhat;
}

void Compare(const CBoth& made, const CBoth& scenario, const std::string& strWhen) {
  for (size_t n = 0; n < made.size(); ++n) {
    std::printf("%s, %s: made, and in the scenario\n", strWhen.c_str(), kSides[n].pszName);
    for (int i = 0; i < kStrengths; ++i) std::printf("  %-16s %5d %5d\n", StrengthNames[i], made[n][i], scenario[n][i]);
  }
  // The other kinds are printed but not checked. America is checked alone and then together with
  // Britain, so a British figure by itself can't fail the test.
  for (const EStrength i : {kCarriers, kBattleships, kDestroyers, kSubmarines, kAircraft}) {
    ExpectAlike(made[0][i], scenario[0][i], strWhen + ": " + StrengthNames[i]);
    // Britain builds submarines up to seventy, though few came to the East.
    if (i != kSubmarines)
      ExpectAlike(made[0][i] + made[1][i], scenario[0][i] + scenario[1][i], strWhen + ", both: " + StrengthNames[i]);
  }
}

class AlliedProduction : public testing::Test {
 protected:
  AlliedProduction() {
    // Every question is answered with 1 at once, so a turn doesn't stop to wait for a player.
    SetAnswerer([](const CQuestion&) { return 1; });
    SeedRandom(1941);
  }
  ~AlliedProduction() override { SetAnswerer({}); }
};

}  // namespace

TEST_F(AlliedProduction, FollowsTheScenariosOfTheWar) {
  const struct {
    int nDate;
    const char* pszName;
    CBoth scenario;
  } kCases[] = {{TurnOf(1942, 5, 1), "May 1942", CountScenario(5)},
                {TurnOf(1943, 9, 1), "September 1943", CountScenario(6)},
                {TurnOf(1944, 6, 6), "June 1944", CountScenario(10)}};
  CKavrelDoc doc;
  CompileScenario(doc, 4);
  CQuietWar war(doc);
  war.m_aConquests = GetConquests();
  // One war runs through the three dates, which must therefore ascend; any drift up to the first
  // is carried on to the next.
  for (const auto& row : kCases) {
    war.PlayUntil(row.nDate);
    Compare(CountBoth(doc), row.scenario, row.pszName);
  }
}

TEST_F(AlliedProduction, ANeutralAmericaArmsForTheWar) {
  const CBoth december1941 = CountScenario(4);
  CKavrelDoc doc;
  // This campaign begins before the war, and no conquests are given, so the bases keep their sides
  // unless the turns themselves change them.
  CompileScenario(doc, 3);
  CQuietWar war(doc);
  war.PlayUntil(TurnOf(1941, 12, 3));
  Compare(CountBoth(doc), december1941, "December 1941");
}

// What the Allies make without a battle, beside what they have in the scenarios that begin later.
#include <gtest/gtest.h>

#include "fixtures/campaign.h"
#include "quiet_war.h"
#include "ui/question.h"

namespace {

void Compare(CKavrelDoc& doc, int nScenario, const char* pszWhen) {
  CKavrelDoc later;
  CompileScenario(later, AssetsFolder(), nScenario);
  for (const auto& [pszNation, nShips, nAircraft] :
       {std::tuple{"USA", int(kAmerican), int(CAir::kUsa)}, std::tuple{"Britain", int(kBritish), int(CAir::kBritain)}}) {
    const CStrengths made = CountStrengths(doc, nShips, nAircraft), wanted = CountStrengths(later, nShips, nAircraft);
    std::printf("%s, %s\n", pszWhen, pszNation);
    for (int i = 0; i < kStrengths; ++i) std::printf("  %-16s %5d %5d\n", StrengthNames[i], made[i], wanted[i]);
  }
  SetActiveDoc(&doc);
}

}  // namespace

TEST(AlliedProduction, FollowsHistory) {
  const CBytes& campaign = GetCampaign();
  SetAnswerer([](const CQuestion&) { return 1; });
  SeedRandom(1941);
  CKavrelDoc doc;
  ASSERT_TRUE(LoadGame(doc, campaign));
  CQuietWar war(doc);
  war.PlayUntil(TurnOf(1942, 5, 1));
  Compare(doc, 5, "May 1942");
  war.PlayUntil(TurnOf(1943, 9, 1));
  Compare(doc, 6, "September 1943");
  war.PlayUntil(TurnOf(1944, 6, 6));
  Compare(doc, 10, "June 1944");
}

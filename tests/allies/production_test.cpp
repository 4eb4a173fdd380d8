// What the Allies make without a battle, beside what they have in the scenarios that begin later.
#include <gtest/gtest.h>

#include "fixtures/campaign.h"
#include "quiet_war.h"
#include "ui/question.h"

namespace {

struct CNationNumbers {
  const char* pszName;
  int nShips, nAircraft;
};
constexpr CNationNumbers kNations[] = {{"USA", kAmerican, CAir::kUsa}, {"Britain", kBritish, CAir::kBritain}};
using CBoth = std::array<CStrengths, std::size(kNations)>;

CBoth CountBoth(CKavrelDoc& doc) {
  return {CountStrengths(doc, kNations[0].nShips, kNations[0].nAircraft),
          CountStrengths(doc, kNations[1].nShips, kNations[1].nAircraft)};
}

// Compile them before a campaign is loaded: the list of ship names is one for all.
struct CLater {
  explicit CLater(int nNumber) {
    CKavrelDoc doc;
    CompileScenario(doc, AssetsFolder(), nNumber);
    both = CountBoth(doc);
    for (const CBase* p : doc.GetBaseArray()) aSides.push_back(p->m_nSide);
  }
  CBoth both;
  std::vector<int> aSides;
};

void Compare(CKavrelDoc& doc, const CLater& later, const char* pszWhen) {
  const CBoth made = CountBoth(doc);
  for (size_t n = 0; n < made.size(); ++n) {
    std::printf("%s, %s\n", pszWhen, kNations[n].pszName);
    for (int i = 0; i < kStrengths; ++i)
      std::printf("  %-16s %5d %5d\n", StrengthNames[i], made[n][i], later.both[n][i]);
  }
}

}  // namespace

TEST(AlliedProduction, FollowsHistory) {
  const CLater may1942(5), september1943(6), june1944(10);
  const CBytes& campaign = GetCampaign();
  SetAnswerer([](const CQuestion&) { return 1; });
  SeedRandom(1941);
  CKavrelDoc doc;
  ASSERT_TRUE(LoadGame(doc, campaign));
  CQuietWar war(doc);
  war.PlayUntil(TurnOf(1942, 1, 6));
  war.SetOwners(may1942.aSides);
  war.PlayUntil(TurnOf(1942, 5, 1));
  Compare(doc, may1942, "May 1942");
  war.PlayUntil(TurnOf(1942, 9, 1));
  war.SetOwners(september1943.aSides);
  war.PlayUntil(TurnOf(1943, 9, 1));
  Compare(doc, september1943, "September 1943");
  war.PlayUntil(TurnOf(1944, 1, 1));
  war.SetOwners(june1944.aSides);
  war.PlayUntil(TurnOf(1944, 6, 6));
  Compare(doc, june1944, "June 1944");
}

// A year of the war in which engineers finish an airfield and a railway: what they build, they pay for.
#include <gtest/gtest.h>

#include <map>

#include "data/forces/army_array.h"
#include "data/world/base.h"
#include "data/world/base_array.h"
#include "data/world/sinario_header.h"
#include "data/world/train.h"
#include "fixtures/campaign.h"
#include "frame/turn_runner.h"
#include "new_game/open_game.h"
#include "orders/construction/construction_order.h"
#include "phases/command_turns.h"
#include "platform/random.h"
#include "ui/question.h"

namespace {

// Gives engineers two works, a railway between two bases and an airfield at a third, and follows
// them for 120 turns. Count adds what lies in stock to what the works have already taken in, so
// the sums before and after the engineers' phase must be equal. Only that phase is compared; the
// rest of the turn may change stocks freely. The answerer counts each question text in m_told, by
// which the test sees that the railway was announced.
class EngineerYear : public testing::Test {
 protected:
  EngineerYear() {
    SetAnswerer([this](const CQuestion& question) { return ++m_told[question.strText], 1; });
  }
  ~EngineerYear() override { SetAnswerer({}); }

  // All works with what they cost, and all that can be used for them: the sums stay.
  struct CBooks {
    long long nCement = 0, nAmmunition = 0, nIron = 0;
    std::map<const CLand*, long long> units;
    bool operator==(const CBooks&) const = default;
  };
  CBooks Count(const CBase& a, const CBase& b) {
    CBooks books;
    // Serves bases and armies alike, with cement, ammunition and men. Iron is left out here and
    // added for bases only.
    const auto add = [&](const CLandList& units, const CMaterial& ready) {
      books.nCement += ready.GetCementAmount();
      books.nAmmunition += ready.GetAmmunitionAmount();
      for (const CLandEntry& entry : units) books.units[entry.m_pType] += entry.GetTotal();
    };
    for (const CBase* p : m_doc.GetBaseArray()) {
      add(p->m_LandList, p->m_StockNotMoved);
      // Finished works count at their price: an airfield that grows by 100 has taken 1000 cement
      // out of the stock, and the sum stays as it was.
      books.nCement += 2 * p->m_nEntrenchment + 10 * p->m_nAirfieldCapacity;
      books.nAmmunition += 2 * p->m_nLandMines;
      books.nIron += p->m_StockNotMoved.GetIronAmount();
    }
    for (const CArmy* p : m_doc.GetArmyArray()) add(p->m_LandList, p->m_Ready);
    const int i = m_doc.GetSinarioHeader().FindRailwayLaying(&a, &b);
    const bool bLaid = m_doc.GetTrainArray().FindSection(&a, &b) >= 0;
    // A finished section counts as progress 100, one not begun as 0. At 60 iron a point, progress
    // 25 stands for 1500 iron and the whole line for 6000. The finished section is asked for
    // first, so it counts in full whether or not a laying is still listed.
    books.nIron += 60 * (bLaid ? 100 : i < 0 ? 0 : m_doc.GetSinarioHeader().m_RailwayLaying[i].m_nProgress);
    return books;
  }

  CKavrelDoc m_doc;
  std::map<std::string, int> m_told;
};

}  // namespace

TEST_F(EngineerYear, AnAirfieldAndARailway) {
  SeedRandom(1942);
  ASSERT_TRUE(LoadGame(m_doc, GetCampaign()));
  CTurnRunner runner(m_doc);
  runner.m_aStops = {kPhaseEngineers};
  BeginNewGame(m_doc);
  const auto find = [&](const char* psz) { return m_doc.GetBaseArray().FindByName(psz); };
  CBase *const pFrom = find("漢口"), *const pTo = find("南昌"), *const pAirfield = find("広東");
  ASSERT_TRUE(pFrom && pTo && pAirfield);
  // Were the section there from the start, the check at the end would prove nothing.
  ASSERT_LT(m_doc.GetTrainArray().FindSection(pFrom, pTo), 0);
  // The orders are given once the game stands in the engineers' phase, which is also where each
  // round of the loop begins.
  runner.Run();
  CConstructionOrder railway(m_doc, *pFrom), airfield(m_doc, *pAirfield);
  railway.ChooseRailway(*pTo);
  ASSERT_TRUE(railway.Give());
  const int nTarget = pAirfield->m_nAirfieldCapacity + 100;
  airfield.ChooseMission(kBuildAirfield);
  airfield.SetTarget(kBuildAirfield, nTarget);
  ASSERT_TRUE(airfield.Give());

  constexpr int kYear = 120;
  for (int i = 0; i < kYear; ++i) {
    ASSERT_EQ(runner.GetPhase(), kPhaseEngineers);
    // Order and stocks are renewed each turn, so that neither holds up the works. This has to come
    // before the first Count, as it makes material out of nothing.
    for (CBase* p : {pFrom, pTo, pAirfield}) {
      p->m_nPublicOrder = 90;
      p->m_StockNotMoved.SetAmount(kIron, 3000);
      p->m_StockNotMoved.SetAmount(kCement, 3000);
    }
    const CBooks before = Count(*pFrom, *pTo);
    // Both counts enclose this call alone; the runner plays the remaining phases only after they
    // have been compared.
    ASSERT_TRUE(EndPhaseByPlayer(m_doc));
    ASSERT_EQ(before, Count(*pFrom, *pTo)) << "turn " << i;
    runner.Run();
  }
  EXPECT_EQ(pAirfield->m_nAirfieldCapacity, nTarget);
  EXPECT_GE(m_doc.GetTrainArray().FindSection(pFrom, pTo), 0);
  EXPECT_EQ(m_told["漢口～南昌の鉄道完成！"], 1);
  // The missions must be cleared too, which shows that the engineers stopped at the target.
  for (const CBase* p : {pFrom, pTo, pAirfield}) EXPECT_EQ(p->m_nEngineerMission, kNoEngineerMission);
}

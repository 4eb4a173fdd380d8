// Who gets new aircraft, and what is scrapped for them.
#include "allied_fixture.h"
#include "allies/air_production.h"
#include "allies/air_readiness.h"
#include "allies/air_scrapping.h"
#include "allies/neutral_equipment.h"
#include "data/forces/air_array.h"
#include "data/forces/air_category.h"
#include "data/forces/air_rute.h"

namespace {

// Puts the campaign in the middle of 1942 with the types of that time ready for production. Tests
// then run the production for some turns and look at what was made or what stands at the bases.
class AlliedAircraftProduction : public AlliedWorld {
 protected:
  AlliedAircraftProduction() {
    SetDate(1942, 6, 5);
    // The required points are compared with a turn number here: a type that is due by the date set
    // above counts as developed.
    for (CAir* p : m_doc.GetAirArray())
      if (!p->IsJapanese() && p->m_nRequiredPoints <= Header().m_nDate) p->m_nDevelopmentState = CAir::kProducible;
  }
  // The name must match exactly, because the result of the search is dereferenced unchecked.
  CAir& Type(const char* pszName) { return *m_doc.GetAirArray().FindByName(pszName); }
  // How many American bombers come in these turns. The front uses up all that it gets.
  int Produce(int nTurns, int nManHours = 1400) {
    // Total production is counted and not the aircraft at the bases, so those that SendToFront
    // takes away still count.
    const auto count = [&] {
      int n = 0;
      for (const CAir* p : m_doc.GetAirArray())
        n += p->m_nNationality == CAir::kUsa && p->IsBomber() ? p->m_nTotalProduction : 0;
      return n;
    };
    const int nBefore = count();
    // The date moves on with each turn and isn't set back, so several calls in one test follow one
    // another in time.
    for (int i = 0; i < nTurns; ++i, ++Header().m_nDate) {
      ProduceAlliedAircraft(m_doc, nManHours);
      for (CBase* p : m_doc.GetOffMapBaseArray()) SendToFront(*p);
    }
    return count() - nBefore;
  }
  // Cuts the fighters and the bombers of a base down to its establishment, so that the need for
  // new ones doesn't dry up. With an establishment of 30 and two types of 20 and 25, the first
  // keeps 20 and the second 10. Aircraft that are neither fighters nor bombers stay as they are.
  static void SendToFront(CBase& rear) {
    for (const EEstablishment role : {kFighterEstablishment, kBomberEstablishment}) {
      int nStay = rear.m_aAirEstablishment[role];
      for (CAirEntry& entry : rear.m_AirList) {
        if (role == kFighterEstablishment ? !entry.m_pType->IsFighter() : !entry.m_pType->IsBomber()) continue;
        entry.m_nReady = std::min(entry.GetTotal(), nStay);
        entry.m_nUsed = 0;
        nStay -= entry.m_nReady;
      }
    }
    // Empty entries go only after both rounds, since the loops above are still walking through the
    // list.
    rear.m_AirList.RemoveEmptyEntries();
  }
};

}  // namespace

TEST_F(AlliedAircraftProduction, ATypeIsPaidInFull) {
  CAir& type = Type("P40E戦闘機");
  const int nEach = type.m_nManHours;
  // One man-hour short of a single aircraft: nothing is made and nothing is spent.
  int nManHours = nEach - 1;
  EXPECT_EQ(ProduceAircraft(type, nManHours, 5), 0);
  EXPECT_EQ(nManHours, nEach - 1);
  // Enough for four of the five wanted. The call takes the hours by reference and leaves the 3
  // that are over.
  nManHours = 4 * nEach + 3;
  EXPECT_EQ(ProduceAircraft(type, nManHours, 5), 4);
  EXPECT_EQ(nManHours, 3);
  // A type that costs nothing can't be divided by, and none of it is made.
  type.m_nManHours = 0;
  EXPECT_EQ(ProduceAircraft(type, nManHours, 5), 0);
}

// Misfortunes change what is made; none ends it.
TEST_F(AlliedAircraftProduction, ALostIslandOrARaidDoesntEndTheBuildingOfBombers) {
  for (CBase* p : m_doc.GetBaseArray()) p->m_AirList.RemoveAll();
  Type("PBY飛行艇").m_bPby = false;  // they come first
  Produce(50);                       // until the coast has what it should
  const int nUsual = Produce(20);
  EXPECT_GT(nUsual, 50);
  Header().m_bUsMainlandBombed = true;
  const int nAfterRaid = Produce(20);
  // The raid must be felt, but may cost no more than half: with 60 as usual, from 31 to 53 pass.
  EXPECT_LT(nAfterRaid, nUsual * 9 / 10);
  EXPECT_GT(nAfterRaid, nUsual / 2);
  Header().m_bUsMainlandBombed = false;
  Base("ﾊﾟﾙﾐｭﾗ").m_nSide = kSideJapan;
  EXPECT_GT(Produce(20), nUsual * 7 / 10);
}

TEST_F(AlliedAircraftProduction, SmallSharesAddUpToABomber) {
  // Two heavy bombers' worth, shared among a dozen purposes.
  Type("PBY飛行艇").m_bPby = false;
  for (CBase* p : m_doc.GetOffMapBaseArray()) p->m_aAirEstablishment = {};
  // Each of twelve equal shares would pay for a sixth of a bomber. Rounded down one by one they
  // would give none in any turn, so what is left over has to be put together.
  EXPECT_GT(Produce(10, 2 * Type("B17E重爆").m_nManHours), 0);
}

TEST_F(AlliedAircraftProduction, FlyingBoatsComeTenATurnUntilThereAreEnough) {
  const auto waiting = [&] {
    int n = 0;
    for (const CBase* p : m_doc.GetOffMapBaseArray()) n += p->m_AirList.CountPbyMarked(kBoth);
    return n;
  };
  for (CBase* p : m_doc.GetBaseArray()) p->m_AirList.RemoveAll();
  for (CBase* p : m_doc.GetOffMapBaseArray()) p->m_AirList.RemoveAll();
  for (int nTurn = 1; nTurn <= 60; ++nTurn) {
    const int nBefore = waiting();
    // The date stands still here, so the number wanted doesn't grow while the turns are played.
    ProduceAlliedAircraft(m_doc, 2000);
    EXPECT_LE(waiting() - nBefore, 10);
  }
  const int nEnough = waiting();
  EXPECT_GE(nEnough, 24);
  ProduceAlliedAircraft(m_doc, 2000);
  EXPECT_EQ(waiting(), nEnough);
}

TEST_F(AlliedAircraftProduction, AustraliaHelpsItself) {
  CBase& cairns = Base("ｹｱﾝｽﾞ");
  cairns.m_AirList.RemoveAll();
  Produce(3);
  // Five a turn: 15 after three turns. Ten more would make 65, but it stops at 40.
  EXPECT_EQ(cairns.m_AirList.CountAustralianAircraft(), 15);
  Produce(10);
  EXPECT_EQ(cairns.m_AirList.CountAustralianAircraft(), 40);
}

TEST_F(AlliedAircraftProduction, ObsoleteTypesGoWhereNewerOnesStand) {
  Nation(kNationUsa).m_nWarStartTurn = TurnOf(1941, 12, 3);
  CAir &old = Type("P36A戦闘機"), &newer = Type("P40E戦闘機");
  old.m_nObsoleteTurn = Header().m_nDate - 30;
  newer.m_nObsoleteTurn = Header().m_nDate + 1;
  CAirList& list = Base("ﾊﾜｲ").m_AirList;
  // Sets up the base afresh, scraps once and returns how many of the old type are left.
  const auto scrap = [&](int nReady, int nUsed, int nNewer) {
    list.RemoveAll();
    list.Of(&old) = {{&old, nReady, nUsed}};
    if (nNewer) list.Of(&newer).m_nReady = nNewer;
    ScrapAlliedAircraft(m_doc);
    return list.SumIf(kBoth, [&](const CAir& air) { return &air == &old; });
  };
  // The first three cases lose 10 of 12, 15 of 60 and all 8 of 8, which fits a quarter of the
  // stock but at least ten.
  EXPECT_EQ(scrap(0, 12, 5), 2);
  EXPECT_EQ(scrap(20, 40, 5), 45);
  EXPECT_EQ(list.Of(&old).m_nReady, 20) << "used ones first";
  EXPECT_EQ(scrap(4, 4, 5), 0);
  EXPECT_EQ(scrap(0, 12, 0), 12) << "no newer one";
  Nation(kNationUsa).m_nWarStartTurn = Header().m_nDate - 20;
  EXPECT_EQ(scrap(0, 12, 5), 12) << "the first two months of war";
}

TEST_F(AlliedAircraftProduction, AdvanceRoutesMayRunInCircles) {
  CAirRuteArray& routes = m_doc.GetAirRuteArray();
  CBase &palmyra = Base("ﾊﾟﾙﾐｭﾗ"), &hawaii = Base("ﾊﾜｲ");
  // Without a start the other routes are out of play; the two set next lead to each other's
  // beginning.
  for (CAirRute* p : routes) p->m_pFrom = nullptr;
  routes[0]->m_pFrom = routes[1]->m_pTo = &hawaii;
  routes[0]->m_pTo = routes[1]->m_pFrom = &palmyra;
  palmyra.m_ptPos = hawaii.m_ptPos + CPoint{10, 0};
  RateAirSufficiency(m_doc);
  // Set by hand after the rating, which would otherwise overwrite it. The first value is for
  // fighters, the second for bombers.
  palmyra.m_aSufficiency = hawaii.m_aSufficiency = {kAircraftEnough, kAircraftShort};
  // No base on the circle is short of fighters, so the search has to notice that it has come round
  // and end.
  EXPECT_FALSE(LeadsToBaseRated(m_doc, hawaii, kFighterEstablishment, kAircraftShort));
  EXPECT_TRUE(LeadsToBaseRated(m_doc, hawaii, kBomberEstablishment, kAircraftShort));
  palmyra.m_ptPos = hawaii.m_ptPos + CPoint{150, 0};  // 2,100 km
  // Hawaii itself is still rated short of bombers, but the base from which the search starts
  // doesn't count.
  EXPECT_FALSE(LeadsToBaseRated(m_doc, hawaii, kBomberEstablishment, kAircraftShort));
}

TEST_F(AlliedAircraftProduction, NeutralNationsChangeTypesInFourSteps) {
  CBase& base = Base("ﾊﾜｲ");
  base.m_nSide = kSideNeutral;
  CAirCategory* const pCategory = base.m_pAirCategory[0];
  ASSERT_GE(pCategory->m_aTypes.GetSize(), 3);
  CAir &old = *pCategory->m_aTypes[0], &newer = *pCategory->m_aTypes[1], &last = *pCategory->m_aTypes[2];
  const int nFirst = Header().m_nDate;
  newer.m_nDevelopmentState = CAir::kProducible;
  newer.m_nRequiredPoints = nFirst;
  last.m_nRequiredPoints = nFirst + 80;
  // The third type stays out of reach, so that the old one can only give way to the second.
  last.m_nDevelopmentState = CAir::kNotDeveloped;
  base.m_AirList.RemoveAll();
  base.m_AirList.Of(&old).m_nReady = 120;
  std::vector<int> aLeft;
  for (int i = 0; i <= 80; ++i) {
    Header().m_nDate = nFirst + i;
    UpdateNeutralAircraft(m_doc);
    const int nLeft = base.m_AirList.SumIf(kBoth, [&](const CAir& air) { return &air == &old; });
    // Only changes are noted, and only after an update. The leading 120 therefore shows that
    // nothing is exchanged in the very first turn.
    if (aLeft.empty() || nLeft != aLeft.back()) aLeft.push_back(nLeft);
  }
  EXPECT_EQ(aLeft, (std::vector{120, 90, 60, 30, 0}));
  // Each old aircraft is replaced by a new one, 30 at a step, so the total doesn't change.
  EXPECT_EQ(base.m_AirList.GetTotalAircraft(), 120);
}

// Friends and neutrals: governments that side with Japan, alliances, trade, and who enters the war when.
#include <set>

#include "data/forces/army_array.h"
#include "data/forces/ship_array.h"
#include "diplomacy/aid.h"
#include "diplomacy/alliances.h"
#include "diplomacy/campaign.h"
#include "diplomacy/governments.h"
#include "diplomacy/peace.h"
#include "diplomacy/trade.h"
#include "diplomacy/war_entries.h"
#include "fixtures/dice.h"
#include "platform/random.h"

namespace {

// A state is asked for, founded, helped, and lost.
class Friends : public Diplomacy {
 protected:
  // One turn short, because Begin adds one: after SetDate(1942, 4, 4) it plays turn 4 of April.
  void SetDate(int nYear, int nMonth, int nTurn) { Header().m_nDate = TurnOf(nYear, nMonth, nTurn) - 1; }  // for Begin
};

class Before1942 : public Diplomacy {
 protected:
  // Ten turns on, the date is well past the first turn, on which the war of Nomonhan ends. The war
  // flags are cleared for every nation, so each test decides for itself who fights.
  Before1942() : Diplomacy(3) {
    Header().m_nDate += 10;
    for (CNational* p : m_doc.GetNationalArray()) p->ClearWarFlags();
  }
};

}  // namespace

TEST_F(Friends, AStateIsFoundedWhenItsPeopleAskForIt) {
  SetDate(1942, 4, 4);
  EXPECT_EQ(Begin().find("ビルマ"), std::string::npos) << "its land isn't Japan's";
  EXPECT_FALSE(CanFoundState(m_doc, kNationBurma));
  TakeRegion(kRegionBurma);
  // Set again, because the Begin above has moved the date on.
  SetDate(1942, 4, 4);
  EXPECT_NE(Begin().find("ビルマの親日派が政権樹立の支援を要請"), std::string::npos);
  // A known level to start from, so that the effect of founding the state shows: 30 becomes 70.
  Base("ﾗﾝｸﾞｰﾝ").m_nCivilLevel = 30;
  EXPECT_TRUE(FoundState(m_doc, kNationBurma));
  EXPECT_EQ(Base("ﾗﾝｸﾞｰﾝ").m_nCivilLevel, 70);
  EXPECT_EQ(Nation(kNationBurma).m_nState, kAllyOfJapan);
  // With no base of its region left in Japanese hands, the new state can't last beyond the next
  // Begin.
  for (CBase* p : m_doc.GetBaseArray())
    if (p->m_nRegion == kRegionBurma) p->m_nSide = kSideAllies;
  EXPECT_NE(Begin().find("ビルマ政府が解散"), std::string::npos);
  EXPECT_EQ(Nation(kNationBurma).m_nState, kDissolved);
}

TEST_F(Friends, WhoeverIsNeverAnsweredGivesUp) {
  TakeRegion(kRegionMalaya);
  // Counts the turns in which Begin speaks of Malaya. Finish is played but its news is not
  // counted, and the limit of 100 turns ends the loop if Malaya never gives up.
  int nRequests = 0;
  for (int i = 0; i < 100 && Nation(kNationMalaya).m_nState == kNotFounded; ++i) {
    nRequests += Begin().find("マレー") != std::string::npos;
    Finish();
  }
  EXPECT_EQ(nRequests, 5);
  EXPECT_EQ(Nation(kNationMalaya).m_nState, kDissolved);
}

TEST_F(Friends, RefusedAidCostsLikingAndInTheEndTheGovernment) {
  CNational& thailand = Nation(kNationThailand);
  thailand.m_nState = kAllyOfJapan;
  thailand.m_nProJapan = 45;
  TakeRegion(kRegionThailand);
  // Puts the request by hand, so the test needn't wait for Begin to bring one.
  const auto ask = [&] { thailand.m_bAidRequested = true; };
  ask();
  // Other support is refused while a request for aid stands open.
  EXPECT_FALSE(Support(m_doc, kNationThailand, kCement)) << "one answers first";
  const int nMaterial = ChooseAidMaterial(m_doc, kNationThailand);
  // Both amounts are read before the grant, which takes from the stock.
  const int nStock = Header().m_Stockpile.GetAmount(nMaterial), nAid = GetAidAmount(m_doc, nMaterial);
  EXPECT_TRUE(GrantAid(m_doc, kNationThailand, nMaterial));
  EXPECT_EQ(Header().m_Stockpile.GetAmount(nMaterial), nStock - nAid);
  // An answered request has no ill effect, so Finish says nothing of Thailand.
  EXPECT_EQ(Finish().find("タイ"), std::string::npos);
  ask();
  EXPECT_FALSE(MayFallWhenOffended(m_doc, kNationThailand));
  EXPECT_NE(Finish().find("タイの親日度が"), std::string::npos);
  // The liking started at 45, so one request left open has brought it down far enough that the
  // next offence may topple the government.
  EXPECT_LE(thailand.m_nProJapan, 25);
  EXPECT_TRUE(MayFallWhenOffended(m_doc, kNationThailand)) << "of which the player is warned";
  // Two more requests go unanswered, and Thailand goes over to the enemy. Its ships go with it:
  // none is left under the Thai flag.
  ask();
  Finish();
  ask();
  Finish();
  EXPECT_EQ(thailand.m_nState, kAlliedPower);
  EXPECT_FALSE(m_doc.GetShipArray().Any([](const CShip& ship) { return ship.m_nNationality == kThai; }));
}

// Whoever makes scenarios can do that.
TEST_F(Friends, StatesThatOnlyAnEditorGivesAreHarmless) {
  // None of these six is meant to be an ally of Japan, yet a scenario file can say so. They must
  // simply have nothing to talk about.
  for (const int n :
       {kNationUsa, kNationBritain, kNationChina, kNationSovietUnion, kNationDutchIndies, kNationAustralia}) {
    Nation(n).m_nState = kAllyOfJapan;
    EXPECT_FALSE(IsOpenToTalks(m_doc, n)) << GetNationName(n);
  }
  // Even an open request for peace gives no talks here, because no demand exists that could be
  // made of this nation.
  Nation(kNationDutchIndies).m_nState = kAlliedPower;
  Nation(kNationDutchIndies).m_nPeaceLevel = kFirstPeaceRequest;
  EXPECT_FALSE(CanTalk(m_doc, kNationDutchIndies)) << "there is nothing to demand";

  CNational& thailand = Nation(kNationThailand);
  thailand.m_nState = kFriendlyNeutral;
  thailand.m_bTreaty = true;
  // One turn left is a count that Begin would announce for a real treaty; here it has to keep
  // quiet.
  thailand.m_nWithdrawalTurns = 1;
  EXPECT_EQ(Begin().find("撤兵"), std::string::npos) << "no treaty says from where";
}

TEST_F(Friends, TheShipsOfAConqueredCountryAreTheConquerors) {
  Nation(kNationThailand).m_nState = kAllyOfJapan;
  // Counted by nationality before and after the fall. The number must stay the same: when the land
  // is conquered the ships keep their Thai flag, unlike when an offended Thailand changes sides.
  const auto countShips = [&] {
    return m_doc.GetShipArray().Count([](const CShip& ship) { return ship.m_nNationality == kThai; });
  };
  const int nShips = countShips();
  ASSERT_GT(nShips, 0);
  for (CBase* p : m_doc.GetBaseArray())
    if (p->m_nRegion == kRegionThailand) p->m_nSide = kSideAllies;
  EXPECT_NE(Begin().find("タイの親日政権が失脚"), std::string::npos);
  EXPECT_EQ(countShips(), nShips);
}

TEST_F(Before1942, TheWestStandsTogetherAndThailandWaits) {
  // True means only that the proposal was put, not that it was accepted: the ambassador gives no
  // answer.
  EXPECT_TRUE(ProposeAlliance(m_doc, kNationThailand, m_news));
  EXPECT_EQ(m_news.Take(), "タイ大使\n「本国からの指示がないので私の一存ではなんともご返答できかねます。」\n");
  EXPECT_EQ(Finish().find("宣戦"), std::string::npos);
  CArmy* const pThais = m_doc.GetArmyArray().FindUnattachedAt(&Base("ﾊﾞﾝｺｸ"));
  ASSERT_TRUE(pThais);
  // Seven guns of the neutral type serve as a marker. Once Thailand is at war they must turn up as
  // seven 25-pounders in the same army.
  pThais->m_LandList.Of(m_doc.GetLandArray().FindByName("中立国野砲")).m_nReady = 7;
  EXPECT_EQ(Finish(), "") << "nothing has changed";
  const int nTheatreTurn = Header().m_nTheatreDecisionTurn;
  // Both bases start with the same entrenchment, so the difference after the declaration is plain:
  // Singapore keeps its 500, while Bangkok falls to 0.
  for (const char* pszName : {"ｼﾝｶﾞﾎﾟｰﾙ", "ﾊﾞﾝｺｸ"}) Base(pszName).m_nEntrenchment = 500;
  EXPECT_TRUE(DeclareWar(m_doc, kNationBritain, m_news));
  EXPECT_TRUE(Base("ｼﾝｶﾞﾎﾟｰﾙ").IsAllied());
  Finish();
  EXPECT_EQ(Base("ｼﾝｶﾞﾎﾟｰﾙ").m_nEntrenchment, 500);
  EXPECT_EQ(Base("ﾊﾞﾝｺｸ").m_nEntrenchment, 0) << "the Thais have to dig anew";
  EXPECT_EQ(Header().m_nTheatreDecisionTurn, nTheatreTurn) << "the Americans decide later";
  EXPECT_NE(Header().m_nSovietEntryLevel, kSovietsAtWar);
  for (const int n : {kNationDutchIndies, kNationAustralia, kNationIndochina, kNationThailand})
    EXPECT_TRUE(Nation(n).IsAlliedPower()) << n;
  EXPECT_EQ(Nation(kNationUsa).m_nState, kNeutralNation) << "looks on";
  // The declaration alone takes the embargo to its highest level, though America stays neutral.
  EXPECT_EQ(Header().m_nEmbargoLevel, 5) << "but sells nothing more";
  EXPECT_EQ(pThais->m_LandList.Of(m_doc.GetLandArray().FindByName("25ﾎﾟﾝﾄﾞ野砲")).m_nReady, 7);
}

TEST_F(Before1942, AnAllyBringsHisArmsAndLosesManyMen) {
  DeclareWar(m_doc, kNationBritain, m_news);
  CBase& bangkok = Base("ﾊﾞﾝｺｸ");
  CLandList& thais = m_doc.GetArmyArray().FindUnattachedAt(&bangkok)->m_LandList;
  // Men of both types are added so that both have to be turned into Japanese forces. If two types
  // become one, they must share a single entry, which the set below checks.
  for (const char* pszInfantry : {"中立軍歩兵分隊", "連合軍歩兵分隊"})
    thais.Of(m_doc.GetLandArray().FindByName(pszInfantry)).m_nReady += 50;
  const int nBefore = m_doc.GetArmyArray().GetTotalExceptRearAt(&bangkok);
  // With these dice Thailand accepts; otherwise that would be left to chance.
  SetDice({{100, 69}});
  EXPECT_TRUE(ProposeAlliance(m_doc, kNationThailand, m_news));
  ASSERT_EQ(Nation(kNationThailand).m_nState, kAllyOfJapan);
  EXPECT_NE(m_news.Take().find("上記の兵が逃亡しました"), std::string::npos);
  std::set<const CLand*> types;
  for (const CLandEntry& entry : bangkok.m_LandList) {
    EXPECT_EQ(entry.m_pType->m_strName.find("連合軍"), std::string::npos) << entry.m_pType->m_strName;
    // The insertion fails for a type already seen, which shows a double entry.
    EXPECT_TRUE(types.insert(entry.m_pType).second) << "listed twice: " << entry.m_pType->m_strName;
  }
  EXPECT_TRUE(bangkok.IsJapanese());
  const int nNow = bangkok.m_LandList.GetTotalExceptRear();
  // Some men desert, but not nearly all. Of 300 before, more than 60 and fewer than 200 must
  // remain.
  EXPECT_GT(nNow, nBefore / 5);
  EXPECT_LT(nNow, nBefore * 2 / 3);
  // The men have moved from the army into the base's own list, so none may be counted in both.
  EXPECT_EQ(m_doc.GetArmyArray().GetTotalExceptRearAt(&bangkok), 0);
  EXPECT_TRUE(CanTakeOverShips(m_doc, kNationThailand));
}

TEST_F(Before1942, AmericaEntersInJanuaryOrFebruary1942) {
  int nJanuary = 0, nFebruary = 0;
  for (int nSeed = 0; nSeed < 100; ++nSeed) {
    SeedRandom(nSeed);
    // State and date are put back for each seed, since the round before ended with America at war.
    Nation(kNationUsa).m_nState = kNeutralNation;
    Header().m_nDate = TurnOf(1941, 12, 10);
    LetUsaChoose(m_doc, m_news);
    // The last turn of December is still too early, whatever the seed.
    EXPECT_FALSE(Nation(kNationUsa).IsAlliedPower());
    while (!Nation(kNationUsa).IsAlliedPower()) ++Header().m_nDate, LetUsaChoose(m_doc, m_news);
    EXPECT_EQ(Header().m_nTheatreDecisionTurn, Header().m_nDate + 1);
    // Turn 10 is the last of January; anything later counts as February, where turn 3 is the
    // latest allowed.
    ++(Header().m_nDate <= TurnOf(1942, 1, 10) ? nJanuary : nFebruary);
    EXPECT_LE(Header().m_nDate, TurnOf(1942, 2, 3));
  }
  // Of 100 seeds more than 75 must fall in January, but February has to occur as well. The bounds
  // are loose, as only the tendency matters.
  EXPECT_GT(nJanuary, 75);
  EXPECT_GT(nFebruary, 2);
  EXPECT_EQ(Nation(kNationUsa).m_nWarStartTurn, Header().m_nDate);
}

TEST_F(Before1942, RawMaterialsAreSoldForAluminiumOrCement) {
  // All prices are made normal first, so the figures below don't depend on the scenario.
  for (CMarket& market : Header().m_Markets) market.m_nPriceLevel = kNormalPrice;
  Header().m_Markets[kCement].m_nPriceLevel = kNormalPrice + 1;  // cement is cheap
  Header().m_bGermanSovietWar = false;
  Nation(kNationSovietUnion).m_nState = kNeutralNation;
  EXPECT_EQ(GetOffer(m_doc, kNationSovietUnion, kCrudeOil), 4000);
  // The price is for the whole offer: 4000 of crude oil cost 100 of aluminium, or 2625 of cement.
  EXPECT_EQ(GetPrice(m_doc, kNationSovietUnion, kCrudeOil, kAluminium), 100);
  EXPECT_EQ(GetPrice(m_doc, kNationSovietUnion, kCrudeOil, kCement), 2625);
  Header().m_nEmbargoLevel = 2;
  EXPECT_EQ(GetOffer(m_doc, kNationUsa, kCrudeOil), 3600);
  const int nOil = Header().m_Stockpile.GetAmount(kCrudeOil);
  EXPECT_TRUE(Buy(m_doc, kNationUsa, kCrudeOil, kCement));
  // One purchase brings in the whole 3600 on offer.
  EXPECT_EQ(Header().m_Stockpile.GetAmount(kCrudeOil), nOil + 3600);
  // The highest level closes trade with Britain but not with the Soviet Union.
  Header().m_nEmbargoLevel = 5;
  EXPECT_FALSE(CanTrade(m_doc, kNationBritain));
  EXPECT_TRUE(CanTrade(m_doc, kNationSovietUnion));
  // Without an embargo, only the war can be the reason why China doesn't trade.
  Header().m_nEmbargoLevel = 0;
  EXPECT_FALSE(CanTrade(m_doc, kNationChina)) << "an enemy";
}

TEST_F(Before1942, TheEmbargoFollowsOilAndChina) {
  Header().m_nEmbargoLevel = 0;
  // The bases are emptied of heavy oil, so that the stockpile set below is all that Japan has.
  for (CBase* p : m_doc.GetBaseArray())
    for (CMaterial* pStock : {&p->m_StockNotMoved, &p->m_StockMoved}) pStock->SetAmount(kHeavyOil, 0);
  // The order matters, as each step starts from the level the last one left. 150000 gives 0 at
  // first but 1 after 250000, for the level doesn't sink again with the stock. 900000 then takes
  // it from 1 to 4 in a single turn.
  for (const auto& [nOil, nLevel] : {std::pair{150000, 0}, {250000, 1}, {150000, 1}, {900000, 4}}) {
    Header().m_Stockpile.SetAmount(kHeavyOil, nOil);
    Finish();
    EXPECT_EQ(Header().m_nEmbargoLevel, nLevel) << nOil;
  }
  // Pressure adds to what the oil has done: from 4 the level goes to 5, the total embargo.
  Header().m_nEmbargoPressure = 2;
  EXPECT_NE(Finish().find("全面禁輸"), std::string::npos);
  EXPECT_EQ(Header().m_nEmbargoLevel, 5);
}

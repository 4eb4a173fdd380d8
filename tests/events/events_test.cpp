// The steps of the phase, each by itself, in the campaign that players play.
#include "data/forces/air_array.h"
#include "data/forces/force.h"
#include "data/forces/land.h"
#include "data/forces/ship_array.h"
#include "data/forces/ship_class.h"
#include "data/world/base.h"
#include "data/world/base_array.h"
#include "data/world/days.h"
#include "data/world/history.h"
#include "data/world/national.h"
#include "data/world/off_map_places.h"
#include "data/world/weather.h"
#include "doc/garrisons.h"
#include "events/newspaper.h"
#include "events/turn_events.h"
#include "fixtures/campaign.h"
#include "fixtures/dice.h"
#include "platform/check_flags.h"
#include "platform/random.h"

namespace {

// Loads the campaign and runs single steps of the phase on it, with m_paper as their stage. The
// paper puts itself in as answerer while it is constructed. A test that calls SetAnswerer takes
// its place, and questions are then no longer kept among the news.
class Events : public testing::Test {
 protected:
  Events() {
    const CBytes& campaign = GetCampaign();
    SetActiveDoc(&m_doc);
    EXPECT_TRUE(LoadGame(m_doc, campaign));
    // A fixed seed makes the dice fall alike on each run, which the tests that loop over many
    // turns rely on.
    SeedRandom(5);
  }
  ~Events() override {
    SetAnswerer({});
    SetActiveDoc(nullptr);
  }
  CSinarioHeader& Header() { return m_doc.GetSinarioHeader(); }
  CBase& Base(const char* pszName) { return *m_doc.GetBaseArray().FindByName(pszName); }
  CNational& Usa() { return *m_doc.GetNational(kNationUsa); }

  // Take empties the paper, so the result holds what this one call has told and nothing from
  // earlier calls.
  std::vector<std::string> Run(CTurnEvent* pStep) {
    pStep(m_doc, m_paper);
    return m_paper.Take();
  }
  // Calls the step nTurns times without moving the date. An empty result means that none of the
  // calls had any news.
  std::string RunFor(CTurnEvent* pStep, int nTurns) {
    std::string strNews;
    for (int i = 0; i < nTurns; ++i)
      for (const std::string& str : Run(pStep)) strNews += str + "\n";
    return strNews;
  }

  CKavrelDoc m_doc;
  CNewspaper<CStage> m_paper;
};

// ---- unrest

class Unrest : public Events {
 protected:
  // All others are quiet.
  Unrest() : m_town(Base("広東")) {
    for (CBase* p : m_doc.GetBaseArray()) p->m_nPublicOrder = 100;
    m_town.m_nPublicOrder = 50;
    // Taken once, at a public order of 50. SetGuards goes on using this number when a test changes
    // the order later.
    m_nRequired = GetRequiredGarrison(m_doc, m_town);
    EXPECT_TRUE(m_town.IsJapanese() && m_nRequired > 10);
  }
  // Replaces the whole garrison by plain troops that guard at least nPercent of what is required.
  // The division rounds up: if 100 are required and a unit guards 7, then 60 percent gives (60 +
  // 6) / 7 = 9 units, which guard 63. With 0 percent no unit is left, and std::max keeps a
  // strength of 0 from dividing by zero.
  void SetGuards(int nPercent) {
    CLand* const pGuard = m_doc.GetLandArray().FindPlainTroopsType();
    ASSERT_TRUE(pGuard);
    m_town.m_LandList.RemoveAll();
    m_town.m_LandList.Of(pGuard).m_nReady =
        (m_nRequired * nPercent / 100 + pGuard->m_nGuardStrength - 1) / std::max(pGuard->m_nGuardStrength, 1);
  }

  CBase& m_town;
  int m_nRequired;
};

// The full garrison keeps the town quiet for 50 turns. With 60 percent there is sabotage, but the
// town stays Japanese.
TEST_F(Unrest, HalfOfTheGarrisonKeepsABase) {
  SetGuards(100);
  EXPECT_EQ(RunFor(CheckUnrest, 50), "");
  SetGuards(60);
  const std::string strNews = RunFor(CheckUnrest, 50);
  EXPECT_NE(strNews.find("広東で破壊工作発生！"), std::string::npos);
  EXPECT_TRUE(m_town.IsJapanese());
}

// An editor can take the mine and the factory away and leave their output.
TEST_F(Unrest, NobodyWrecksWhatIsNotThere) {
  SetGuards(60);
  m_town.m_nResourceKind = kNoResource;
  m_town.m_nFactoryKind = kNoFactory;
  // Output is left without a mine or factory to produce it. With no civil level and no stock
  // either, sabotage finds nothing to damage and has to stay silent.
  m_town.m_nMiningAmount = m_town.m_nProductionPower = 900;
  m_town.m_nCivilLevel = 0;
  m_town.m_StockNotMoved.Reset();
  EXPECT_EQ(RunFor(CheckUnrest, 50), "");
}

TEST_F(Unrest, ComesByTheDiceAndThePublicOrder) {
  // Each case gives the public order, the dice in the order they are thrown, and a part of the
  // news. At order 60 a first roll of 9 is a rising, while 10 leads to a second roll, where 39 is
  // sabotage and 40 is nothing. At 75 the limit lies between 24 and 25, again 100 less the order.
  // At 80 even zeros bring nothing. The rising must come last, because it hands the town to the
  // Allies.
  struct {
    int nOrder;
    std::vector<CRoll> rolls;
    const char* pszNews;
  } const kCases[] = {
      {60, {{100, 10}, {100, 40}}, ""}, {60, {{100, 10}, {100, 39}}, "破壊工作"}, {75, {{100, 25}}, ""},
      {75, {{100, 24}}, "破壊工作"},    {80, {{100, 0}, {100, 0}}, ""},           {60, {{100, 9}}, "蜂起"}};
  SetGuards(0);
  for (const auto& [nOrder, rolls, pszNews] : kCases) {
    m_town.m_nPublicOrder = nOrder;
    SetDice(rolls);
    const std::string strNews = RunFor(CheckUnrest, 1);
    // This is the check that counts for the quiet cases, since the search below finds an empty
    // text in any news.
    EXPECT_EQ(strNews.empty(), *pszNews == 0) << nOrder << strNews;
    EXPECT_NE(strNews.find(pszNews), std::string::npos) << nOrder << strNews;
  }
  EXPECT_TRUE(m_town.IsAllied());
}

TEST_F(Unrest, TheShipsInARisingPortAreLost) {
  CShip& ship = *m_doc.GetShipArray()[0];
  // Copied now, because the rising takes the ship out of the array and the reference must not be
  // read after that.
  const std::string strShip = ship.GetFullName();
  ship.m_pLocation = &m_town;
  SetGuards(0);
  const int nShips = m_doc.GetShipArray().GetSize();
  const std::string strRising = RunFor(CheckUnrest, 100);
  EXPECT_TRUE(m_town.IsAllied());
  EXPECT_NE(strRising.find("広東で蜂起発生！\n占領により以下の艦船が沈没\n" + strShip), std::string::npos) << strRising;
  EXPECT_LT(m_doc.GetShipArray().GetSize(), nShips);
  const CHistoryArray& history = m_doc.GetHistoryArray();
  // The rising is the newest entry of the history, so it stands at the end.
  EXPECT_EQ(history.GetAt(history.GetSize() - 1)->m_nKind, kHistoryUprising);
}

TEST_F(Unrest, ACrackdownIsOfferedWhereThreeTownsAreUnruly) {
  Header().m_nDate = TurnOf(1942, 3, 3);
  // All three towns start out quiet with a civil level of 40. Two are then made unruly, which is
  // not enough for an offer, and the third tips it.
  for (const char* psz : {"広東", "上海", "南京"}) Base(psz).m_nPublicOrder = 100, Base(psz).m_nCivilLevel = 40;
  for (const char* psz : {"広東", "上海"}) Base(psz).m_nPublicOrder = 50;
  EXPECT_EQ(Run(CrackDown).size(), 0U);
  Base("南京").m_nPublicOrder = 50;
  // The paper keeps the text of a question in the event phase alone. Without this line the news
  // would hold one entry instead of two.
  Header().m_nPhase = kPhaseEvent;
  const std::vector<std::string> news = Run(CrackDown);
  ASSERT_EQ(news.size(), 2U) << "the question and what has come of it";
  // The crackdown lowers the civil level from 40 to 35 and raises the public order from 50 to 55.
  EXPECT_NE(news[1].find("の民度が 35 治安度が 55 になりました"), std::string::npos) << news[1];
}

// ---- what comes from Germany

class UBoats : public Events {
 protected:
  // Lets one call of the step run at the given date and returns the aid that it notes in the
  // header. With bFirstOfYear false the count of this year's boats stays as earlier calls or the
  // test have left it.
  EUBoatAid Receive(int nDate, bool bFirstOfYear = true) {
    Header().m_nDate = nDate;
    Header().m_bGermanyAtWar = true;
    if (bFirstOfYear) Header().m_nUBoatsThisYear = 0;
    // Filled again for each call, because the step uses up one entry of the list whenever it runs.
    Header().m_aUBoatVisits = {1, 0};
    m_strNews = RunFor(ReceiveUBoat, 1);
    return static_cast<EUBoatAid>(Header().m_nUBoatAid);
  }
  std::string m_strNews;
};

TEST_F(UBoats, BringWhatTheyBroughtInHistory) {
  EXPECT_EQ(Receive(TurnOf(1942, 2, 7)), kAidIndianLeader);
  EXPECT_TRUE(Header().m_bIndianLeaderArrived);
  const int nShips = m_doc.GetShipArray().GetSize();
  EXPECT_EQ(Receive(TurnOf(1943, 1, 5)), kAidSubmarine);
  ASSERT_EQ(m_doc.GetShipArray().GetSize(), nShips + 1);
  // A new ship goes to the end of the array, so its index is the old size.
  const CShip& boat = *m_doc.GetShipArray()[nShips];
  EXPECT_EQ(boat.m_pLocation, &Base("呉"));
  EXPECT_EQ(boat.GetName(), "呂501号");
  EXPECT_GE(m_doc.GetClassArray().FindByName("呂500潜")->m_nRequiredPoints, 80) << "it can be developed";
  EXPECT_EQ(Receive(TurnOf(1944, 1, 3)), kAidHs293);
  EXPECT_EQ(m_doc.GetAirArray().FindByName("Ｈｓ２９３")->m_nDevelopmentState, CAir::kProducible);
  // The count is not reset here, so this is a further boat of the same year and brings something
  // else.
  EXPECT_EQ(Receive(TurnOf(1944, 1, 8), false), kAidBolt);
}

TEST_F(UBoats, BringSecretWeaponsOnlyToThoseWhoWantThem) {
  const CLand& tank = *m_doc.GetLandArray().FindByName("虎1式戦車");
  Header().m_nUBoatsThisYear = 1;
  // The second answer declines the weapon, which cancels its development. The first answer, given
  // further down, accepts it and makes it ready for mass production.
  SetAnswerer([](const CQuestion&) { return 2; });
  EXPECT_NE(Receive(TurnOf(1943, 2, 6), false), kAidTiger1);
  EXPECT_EQ(tank.m_nDevelopmentState, CLand::kCancelled);

  Header().m_nUBoatsThisYear = 1;
  SetAnswerer([](const CQuestion&) { return 1; });
  EXPECT_EQ(Receive(TurnOf(1943, 8, 2), false), kAidAssaultGun);
  EXPECT_NE(m_strNews.find("灰色熊突撃砲"), std::string::npos);
  EXPECT_TRUE(m_doc.GetLandArray().FindByName("灰色熊突撃砲")->IsMassProducible());
}

TEST_F(UBoats, HelpWithEnginesEveryThirdTurn) {
  Header().m_nEnginePriority = 2;
  CEngine& engine = *m_doc.GetEngineArray().FindByName("熱田2型");
  engine.m_nState = kEngineInProduction;
  // Set again before each call, since a visit changes the count and the aid depends on it.
  Header().m_nUBoatsThisYear = 2;
  EXPECT_EQ(Receive(TurnOf(1942, 9, 4), false), kAidEngineManHours);
  // A quarter off 10 leaves 7.5, of which the whole number 7 is kept.
  EXPECT_EQ(engine.m_nManHours, 7) << "it took 10";
  EXPECT_NE(m_strNews.find("熱田2型の工数２５％減"), std::string::npos) << m_strNews;
  // Date and count are the same as before. The state of the engine alone turns the saving of
  // man-hours into progress in development.
  engine.m_nState = kEngineInDevelopment;
  Header().m_nUBoatsThisYear = 2;
  EXPECT_EQ(Receive(TurnOf(1942, 9, 4), false), kAidEngineProgress);
  EXPECT_EQ(engine.m_nPoints, 50);
}

TEST_F(UBoats, BringOilFromCoalInWholeTenths) {
  Header().m_dSyntheticOilEfficiency = 0.7;
  // The comma operator sets the count first and then returns the aid.
  const auto receive = [&] { return Header().m_nUBoatsThisYear = 2, Receive(TurnOf(1942, 9, 5), false); };
  // The dice may choose another aid, so there are up to 100 tries. The loop stops at the first
  // that brings oil, so that the efficiency rises by a single tenth.
  for (int i = 0; i < 100 && receive() != kAidSyntheticOil; ++i) continue;
  // Compared exactly on purpose: in doubles 0.7 + 0.1 comes to 0.7999999999999999, which would not
  // pass.
  EXPECT_EQ(Header().m_dSyntheticOilEfficiency, 0.8) << "a little less would cost a plant a ton";
}

TEST_F(UBoats, StayAwayWhenGermanyHasSurrendered) {
  Header().m_bGermanyAtWar = false;
  // Three visits are due. The first two calls use up their entries without news, and the third
  // falls after the flag below is set.
  Header().m_aUBoatVisits = {1, 1, 1, 0};
  EXPECT_EQ(RunFor(ReceiveUBoat, 2), "");
  EXPECT_EQ(Header().m_aUBoatVisits.size(), 2u) << "the list goes on";
  // With this flag the boats come although Germany no longer counts as being at war.
  Header().m_bEuropeEventsStopped = true;  // by a truce
  EXPECT_NE(RunFor(ReceiveUBoat, 1), "");
}

// Their crews are lost in port; who is on the way turns back.
TEST_F(UBoats, TheWayToGermanyCloses) {
  CBase* const pGermany = m_doc.GetOffMapBase(kGermanPort);
  ASSERT_TRUE(pGermany);
  const auto send = [&](int nState) {
    CForce& squadron = m_doc.AddForce();
    squadron.m_strName = nState == kMissionOutbound ? "往路" : "到着";
    squadron.m_bFleet = false;
    squadron.m_pLink = pGermany;
    squadron.m_nMissionState = nState;
  };
  // One squadron is still on its way out and one has arrived. The first must survive and turn
  // back, the second is lost.
  send(kMissionOutbound), send(kMissionAtWork);
  Header().m_bGermanyAtWar = true;
  EXPECT_EQ(RunFor(CloseWayToGermany, 1), "");
  Header().m_bGermanyAtWar = false;
  const std::string strNews = RunFor(CloseWayToGermany, 1);
  EXPECT_NE(strNews.find("到着"), std::string::npos);
  EXPECT_EQ(strNews.find("往路"), std::string::npos);
  const CForce* const pLeft = m_doc.GetForceArray().FindByName("往路");
  ASSERT_TRUE(pLeft);
  EXPECT_EQ(pLeft->m_nMissionState, kMissionReturn);
  EXPECT_FALSE(m_doc.GetForceArray().FindByName("到着"));
  // The squadron that is left is already returning, so a second call has nothing more to close or
  // to tell.
  EXPECT_EQ(RunFor(CloseWayToGermany, 1), "");
}

// ---- at home

TEST_F(Events, OilIsFoundOnFineDaysBySomebodyWhoHasTime) {
  // Bases are stored under names in half-width kana, while the news below spells the same name in
  // full width.
  CBase& field = Base("ﾁﾁﾊﾙ");
  ASSERT_TRUE(field.IsJapanese());
  Header().m_nDate = TurnOf(1942, 10, 1);
  m_doc.GetWeather().m_aStates.fill(kFine);
  // One condition is spoiled at a time: first a technology priority is set in fine weather, then
  // the priority is free but it rains. Oil is found when both are right.
  Header().m_nTechnologyPriority = 1;
  EXPECT_EQ(RunFor(FindOil, 1), "");
  Header().m_nTechnologyPriority = CSinarioHeader::kNoTechnologyPriority;
  m_doc.GetWeather().m_aStates.fill(kRain);
  EXPECT_EQ(RunFor(FindOil, 1), "");
  m_doc.GetWeather().m_aStates.fill(kFine);
  // Two calls give one report, so the field is not found a second time.
  EXPECT_EQ(RunFor(FindOil, 2), "油田探索責任者：\n「チチハルで油田発見！」\n");
  EXPECT_EQ(field.m_nResourceKind, kCrudeOil);
  EXPECT_EQ(field.m_nMiningAmount, 1000);
}

TEST_F(Events, BalloonsFlyForOneWinter) {
  Header().m_nDate = TurnOf(1944, 10, 1);
  Header().m_Stockpile.SetAmount(kIron, 30000);
  Header().m_Stockpile.SetAmount(kAmmunition, 100000);
  Base("ｻｲﾊﾟﾝ").m_nSide = kSideAllies;
  m_doc.GetWeather().m_aStates.fill(kFine);
  const int nBefore = Usa().m_nCivilLevel + Usa().m_nWarMorale;
  int nLaunches = 0;
  // Runs on through the whole of 1945, to show that nothing is launched once the winter is over. A
  // month has ten turns, so December to February are thirty turns, and every third of them makes
  // ten launches.
  for (; Header().m_nDate < TurnOf(1945, 12, 1); ++Header().m_nDate) nLaunches += !Run(LaunchBalloons).empty();
  // Ten launches have used 20000 of the 30000 iron, which is 2000 for each.
  EXPECT_EQ(Header().m_Stockpile.GetIronAmount(), 10000);
  EXPECT_EQ(nLaunches, 10) << "every third turn from December to February";
  // A launch costs the Americans one point of either civil level or morale, so the sum of both is
  // compared.
  EXPECT_EQ(Usa().m_nCivilLevel + Usa().m_nWarMorale, nBefore - nLaunches);
  EXPECT_EQ(Header().m_nBalloonLevel, kBalloonsEnded);
}

TEST_F(Events, CrewsTrainTwiceAMonth) {
  Header().m_nCrewSkill = {90, 0, 50, 50, 50, 50, 50, 50, 50, 50, 50, 50};
  Header().m_nCrewSkill[CAir::kBritain] = 99;
  m_doc.GetNational(kNationSovietUnion)->m_nState = kNeutralNation;
  Header().m_Stockpile.SetAmount(kLightOil, 7000);
  // Goes through all ten turns of March. Two trainings fall into them and add two points each,
  // from 50 to 54. Britain starts at 99 and stops at the limit of 100, and the neutral Soviet
  // Union does not train.
  for (int nTurn = 1; nTurn <= 10; ++nTurn) {
    Header().m_nDate = TurnOf(1942, 3, nTurn);
    Run(TrainAircrews);
  }
  EXPECT_EQ(Header().m_nCrewSkill[CAir::kUsa], 54);
  EXPECT_EQ(Header().m_nCrewSkill[CAir::kBritain], 100);
  EXPECT_EQ(Header().m_nCrewSkill[CAir::kSovietUnion], 50);
  EXPECT_EQ(Header().m_nCrewSkill[CAir::kJapaneseNavy], 94);
  EXPECT_EQ(Header().m_Stockpile.GetLightOilAmount(), 5000);

  std::string strTold;
  // Stores the text and returns 1. The paper would not keep this question, because the phase is
  // not set to that of events.
  SetAnswerer([&](const CQuestion& question) { return strTold = question.strText, 1; });
  Header().m_nCrewSkill[CAir::kJapaneseNavy] = 100;
  Header().m_nDate = TurnOf(1942, 4, 2);
  Run(TrainAircrews);
  EXPECT_EQ(strTold, "現在搭乗員練度最高、搭乗員訓練は必要なし");
}

// ---- the Allies

TEST_F(Events, MoreIsHeardOfCountriesAtPeaceAndFromTakenBases) {
  // Run once before anything is taken, so that nBefore is a rate that the step itself has worked
  // out. Two taken bases then add ten.
  Run(LearnOfAllies);
  const int nBefore = Header().m_nIntelligenceRate;
  int nTaken = 0;
  for (CBase* p : m_doc.GetBaseArray())
    if (!p->IsJapanese() && p->m_nAppearanceKind != kNoAppearance && nTaken < 2) p->m_nSide = kSideJapan, ++nTaken;
  Run(LearnOfAllies);
  EXPECT_EQ(Header().m_nIntelligenceRate, nBefore + 10);

  // A new type of each country, until somebody hears of it.
  CAir& type = *m_doc.GetAirArray().FindByName("B36重爆");
  const auto countReports = [&] {
    int n = 0;
    for (int i = 0; i < 40; ++i) {
      // Put back before each run, or the type could be reported no more than once. The count is
      // therefore the number of runs, out of 40, in which somebody heard of it: some of them in
      // war, all of them at peace.
      type.m_nDevelopmentState = CAir::kNotDeveloped;
      type.m_nRequiredPoints = Header().m_nDate;
      for (const std::string& str : Run(LetAlliesDevelop))
        n += str.find("米国は新型爆撃機B36重爆の配備を開始した模様。") != std::string::npos;
    }
    return n;
  };
  const int nInWar = countReports();
  EXPECT_TRUE(nInWar > 0 && nInWar < 35) << nInWar;
  Usa().m_nState = kNeutralNation;
  EXPECT_EQ(countReports(), 40);
}

TEST_F(Events, ThePresidentAnswersEachBlowOnce) {
  const int nCivilLevel = Usa().m_nCivilLevel, nMorale = Usa().m_nWarMorale;
  EXPECT_EQ(RunFor(TellOfUsa, 1), "");
  Header().m_bUsMainlandBombed = true;
  EXPECT_EQ(Run(TellOfUsa).size(), 2u) << "a statement, and what the nation feels";
  EXPECT_EQ(Usa().m_nCivilLevel, nCivilLevel + 10);
  EXPECT_EQ(Usa().m_nWarMorale, nMorale + 10);
  Base("ｻﾓｱ").m_nSide = kSideJapan;
  // Two calls, because the fall of the base and the second measure are both expected and need not
  // come in the same one.
  const std::string strNews = RunFor(TellOfUsa, 2);
  EXPECT_NE(strNews.find("サモアが陥落した"), std::string::npos);
  EXPECT_NE(strNews.find("価格統制法の施行"), std::string::npos) << "the second measure";
  // The base is given back and taken again to show that the same loss is not answered twice.
  Base("ｻﾓｱ").m_nSide = kSideAllies;
  Run(TellOfUsa);
  Base("ｻﾓｱ").m_nSide = kSideJapan;
  // Stops before the first inland factory, so just the industry of the coast is cut down.
  for (int i = kFirstCoastFactory; i < kFirstInlandFactory; ++i) m_doc.GetOffMapBase(i)->m_nProductionPower = 100;
  EXPECT_EQ(Run(TellOfUsa).size(), 1u) << "the industry; ｻﾓｱ has had its answer";
  EXPECT_EQ(Usa().m_nWarMorale, nMorale - 30);
}

}  // namespace

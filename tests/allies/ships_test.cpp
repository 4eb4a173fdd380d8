// Yards, conversions and the ways between the oceans.
#include "allied_fixture.h"
#include "allies/allied_ship_building.h"
#include "allies/auxiliary_ships.h"
#include "allies/convoys.h"
#include "allies/new_ships.h"
#include "allies/ocean_transfers.h"
#include "data/forces/force.h"
#include "data/forces/ship_name.h"
#include "data/forces/us_class_names.h"
#include "doc/campaign.h"

namespace {

// Tools to bring the fleet into a known state: a schedule with one ship, a given number of
// destroyers, single ships at a place off the map.
class AlliedShips : public AlliedWorld {
 protected:
  // The only large ship that is still to come: today.
  void Schedule(const char* pszClass) {
    // List 0 is the American schedule; list 1, used further down, is the British one. After this
    // call the open ship is entry 0, where the tests look for it.
    CCPUShipProductArray& schedule = m_doc.Campaign().m_aCPUShipProducts[0];
    for (CCPUShipProduct* p : schedule) p->m_bBuilt = true;
    *schedule[0] = {.m_nNameId = -1, .m_pClass = Class(pszClass), .m_nCompletion = Header().m_nDate};
  }
  void KeepDestroyers(int n) {
    CShipArray extra = m_doc.GetShipArray().Select([](const CShip& ship) {
      return ship.m_nNationality == kAmerican && ship.m_pClass->m_nType == kDestroyer &&
             ship.m_pClass->m_strName != us_class::kOldDestroyer;
    });
    // Taking ships out of this list spares them, as what is left in it gets deleted. There must be
    // at least n to begin with.
    for (; n > 0; --n) extra.RemoveAt(0);
    DeleteAll(extra);
  }
  CShip& Add(const char* pszClass, int nPlace) {
    // CreateAlliedShip gives null when no name is free, so Add may only be used while there is
    // one.
    CShip& ship = *CreateAlliedShip(m_doc, Class(pszClass));
    ship.m_pLocation = m_doc.GetOffMapBase(nPlace);
    return ship;
  }
  int CountSubmarines(int nNationality) {
    // Goes by the nationality of the class, so it also finds boats that were added with nothing
    // but a class.
    return m_doc.GetShipArray().GetSubmarines().Count(
        [=](const CShip& boat) { return boat.m_pClass->m_nNationality == nNationality; });
  }
  // Collects what the calls report. It isn't emptied between them, so a test that counts must
  // clear it first.
  CShipArray m_completed;
};

}  // namespace

// The rows fit 486 of capacity for a destroyer and 972 for a submarine: 4900 gives 10 and 5, and
// 971 falls one short of a submarine. Each kind counts the whole capacity for itself. The turn
// depends on the month and can differ: in December destroyers come in the third turn, submarines
// in the second.
TEST_F(AlliedShips, YardsBuildOnceAMonthWhatTheirCapacityAllows) {
  const struct {
    int nMonth, nTurn, nCapacity, nDestroyers, nSubmarines;
  } kCases[] = {{12, 3, 971, 1, 0},  {12, 2, 971, 0, 0}, {12, 2, 972, 0, 1}, {1, 1, 4900, 10, 5},
                {10, 10, 972, 0, 1}, {10, 1, 486, 1, 0}, {9, 9, 2000, 4, 2}, {5, 6, 9999, 0, 0}};
  for (const auto& row : kCases) {
    SCOPED_TRACE(testing::Message() << row.nMonth << "/" << row.nTurn << " " << row.nCapacity);
    SetDate(1943, row.nMonth, row.nTurn);
    // With no large ship open, whatever is built comes from the capacity alone.
    for (CCPUShipProduct* p : m_doc.Campaign().m_aCPUShipProducts[0]) p->m_bBuilt = true;
    const int nDestroyers = Count("ﾌﾚｯﾁｬｰ"), nSubmarines = Count("ﾊﾞﾗｵ") + Count("ｶﾞﾄｰ");
    BuildUsWarships(m_doc, row.nCapacity, m_completed);
    EXPECT_EQ(Count("ﾌﾚｯﾁｬｰ") - nDestroyers, row.nDestroyers);
    EXPECT_EQ(Count("ﾊﾞﾗｵ") + Count("ｶﾞﾄｰ") - nSubmarines, row.nSubmarines);
  }
  // Destroyers and submarines aren't reported as completed.
  EXPECT_TRUE(m_completed.IsEmpty());
}

TEST_F(AlliedShips, MissingKindsAreBuiltInPlaceOfLargeShips) {
  SetDate(1943, 12, 3);
  Nation(kNationUsa).m_nWarStartTurn = TurnOf(1941, 12, 3);
  const auto build = [&](const char* pszClass) {
    Schedule(pszClass);
    m_completed.RemoveAll();
    // The capacity is 0, so anything that appears was built in place of the scheduled ship.
    BuildUsWarships(m_doc, 0, m_completed);
    EXPECT_TRUE(m_doc.Campaign().m_aCPUShipProducts[0][0]->m_bBuilt);
  };
  // With only 49 modern destroyers the battleship is given up for 24 new ones. Its entry is still
  // marked as built, so it doesn't come later.
  KeepDestroyers(49);
  build("ｱｲｵﾜ");
  EXPECT_EQ(Count("ﾌﾚｯﾁｬｰ"), 24);
  EXPECT_EQ(Count("ｱｲｵﾜ"), 0);

  // Destroyers enough, but only seven carriers for all the other large ships, two years into the war.
  while (m_doc.GetShipArray().Count(IsModernUsDestroyer) < 120) Add("ﾌﾚｯﾁｬｰ", kUsWestPort);
  build("ｱｲｵﾜ");
  EXPECT_EQ(Count("ｴｾｯｸｽ"), 0) << "not before two years and a turn";
  EXPECT_EQ(Count("ｱｲｵﾜ"), 1);
  SetDate(1943, 12, 4);
  build("ｱｲｵﾜ");
  // One turn later two carriers take the place of the battleship, and these are reported as
  // completed.
  EXPECT_EQ(Count("ｴｾｯｸｽ"), 2);
  EXPECT_EQ(Count("ｱｲｵﾜ"), 1);
  EXPECT_EQ(m_completed.GetSize(), 2);
}

TEST_F(AlliedShips, WithoutAFreeNameALargeShipWaits) {
  SetDate(1943, 12, 3);
  while (m_doc.GetShipArray().Count(IsModernUsDestroyer) < 120) Add("ﾌﾚｯﾁｬｰ", kUsWestPort);
  // Uses up the names: the loop ends when no further ship of the class can be created.
  while (CreateAlliedShip(m_doc, Class("ｱｲｵﾜ"))) {
  }
  Schedule("ｱｲｵﾜ");
  BuildUsWarships(m_doc, 0, m_completed);
  // The entry stays open and isn't lost. Once a ship is deleted and its name is free, the next
  // call builds it.
  EXPECT_FALSE(m_doc.Campaign().m_aCPUShipProducts[0][0]->m_bBuilt);
  DeleteAll(m_doc.GetShipArray().GetShipsOfClass(Class("ｱｲｵﾜ")).GetFirst(1));
  BuildUsWarships(m_doc, 0, m_completed);
  EXPECT_TRUE(m_doc.Campaign().m_aCPUShipProducts[0][0]->m_bBuilt);
}

TEST_F(AlliedShips, ANewShipBearsTheNameThatWasBorneLeastOften) {
  std::vector<int> free;
  CShipNameArray& names = GetShipNames();
  // Brings the marks up to date before they are read, so that only names without a ship are
  // picked.
  m_doc.GetShipArray().MarkNamesInUse();
  for (int i = 0; i < names.GetSize(); ++i) {
    names[i]->m_nUseCount = 3;
    if (names[i]->m_nCategory == kAlliedBattleshipNames && !names[i]->m_bInUse) free.push_back(i);
  }
  ASSERT_GT(free.size(), 3u);
  // These two stand below the 3 of all other names. The first ship takes the one borne once; as
  // that is then in use, the second takes the one borne twice.
  names[free[2]]->m_nUseCount = 1;
  names[free[1]]->m_nUseCount = 2;
  EXPECT_EQ(Add("ｱｲｵﾜ", kUsWestPort).m_nNameId, free[2]);
  EXPECT_EQ(Add("ｱｲｵﾜ", kUsWestPort).m_nNameId, free[1]) << "the other one is at sea";
}

TEST_F(AlliedShips, NumbersGoOnFromTheLastOne) {
  const auto build = [&] { return Add("LST", kUsWestPort).GetName(); };
  EXPECT_EQ(build(), "LST1号");
  DeleteAll(m_doc.GetShipArray().GetShipsOfClass(Class("LST")));
  EXPECT_EQ(build(), "LST2号") << "not that of a lost one";
  const int nSeries = Class("LST")->m_nBaseNameId;
  Add("LST", kUsWestPort).m_nNameId = nSeries + 998;
  // The series is moved close to its end. The ship above holds nSeries + 998, so the next one is
  // number 1000, and after that the series starts again at 1, which is free since its ship was
  // deleted.
  Header().m_aNextShipNumbers[(nSeries - kNumberedNames) / kNumbersInSeries] = 998;
  EXPECT_EQ(build(), "LST1000号");
  EXPECT_EQ(build(), "LST1号");
}

TEST_F(AlliedShips, NoLargeShipHasAJapaneseName) {
  for (const char* pszClass : {"ﾐｯﾄﾞｳｪｰ", "ｻｲﾊﾟﾝ", "ｱｲｵﾜ", "ｲﾗｽﾄﾘｱｽ", "ｱﾀｯｶｰ", "KGV級戦艦", "ﾀｳﾝ級"}) {
    const int nKind = GetShipNames()[Add(pszClass, kUsWestPort).m_nNameId]->m_nCategory;
    // The categories of Allied names lie side by side, so two comparisons cover them all.
    EXPECT_GE(nKind, kAlliedBattleshipNames) << pszClass;
    EXPECT_LE(nKind, kAlliedEscortCarrierNames) << pszClass;
  }
}

TEST_F(AlliedShips, AnEarlyWarBringsTheDatesForwardOnce) {
  // Far enough in the future that it can't fall due while the few turns below are played. The
  // search must find one, as its result is dereferenced at once.
  CCPUShipProduct& essex = **std::ranges::find_if(
      m_doc.Campaign().m_aCPUShipProducts[0],
      [&](const CCPUShipProduct* p) { return p->m_pClass == Class("ｴｾｯｸｽ") && p->m_nCompletion > TurnOf(1944, 1, 1); });
  const int nPlanned = essex.m_nCompletion;
  // A year before the war of the campaign, which makes 120 turns.
  const int nWar = TurnOf(1940, 12, 3);
  Nation(kNationUsa).m_nWarStartTurn = nWar;
  // Five turns in a row: if each of them moved the dates, the ship would come 600 turns earlier
  // instead of 120.
  for (int nDate = nWar; nDate < nWar + 5; ++nDate) {
    Header().m_nDate = nDate;
    ShiftScheduleToWar(m_doc);
  }
  EXPECT_EQ(essex.m_nCompletion, nPlanned - 120);
}

TEST_F(AlliedShips, AClosedCanalHoldsShipsForFifteenTurns) {
  DeleteAll(ShipsAt(kUsEastPort));
  CShip& ship = Add("ﾌﾚｯﾁｬｰ", kUsEastPort);
  const CBase* const pWest = m_doc.GetOffMapBase(kUsWestPort);
  // OpenCanal takes one off each turn: after the third call, at nTurns 2, the canal is open again.
  // The ship still has to wait.
  Header().m_nCanalClosedTurns = 3;
  int nTurns = 0;
  for (; ship.m_pLocation != pWest && nTurns < 50; ++nTurns) {
    // A ship that counts as moved would stay where it is for that reason alone.
    m_doc.GetShipArray().ClearMoved();
    TransferUsShips(m_doc);
    OpenCanal(m_doc);
    EXPECT_EQ(Header().IsCanalClosed(), nTurns < 2);
  }
  // One turn that finds the canal closed, fifteen of waiting and one for the passage make 17.
  EXPECT_EQ(nTurns, 17);  // the first of them closed the way
  CShip& next = Add("ﾌﾚｯﾁｬｰ", kUsEastPort);
  TransferUsShips(m_doc);
  // The waiting is over for later ships too: this one passes in its first turn.
  EXPECT_EQ(next.m_pLocation, pWest);
}

TEST_F(AlliedShips, TheAtlanticFleetIsCalledInThreeParts) {
  Nation(kNationUsa).m_nWarStartTurn = TurnOf(1941, 12, 3);
  // Returns how many battleships left the Atlantic in that turn of the war.
  const auto callOn = [&](int nTurn) {
    Header().m_nDate = TurnOf(1941, 12, 3) + nTurn;
    const int nBefore = ShipsAt(kAtlanticPort).CountBattleships();
    TransferUsShips(m_doc);
    return nBefore - ShipsAt(kAtlanticPort).CountBattleships();
  };
  EXPECT_EQ(callOn(24), 0);
  // Three leave in turn 25 and none in the turns before and after it. By turn 320 no large warship
  // or destroyer is left there.
  EXPECT_EQ(callOn(25), 3);
  EXPECT_EQ(callOn(26), 0);
  callOn(320);
  const CShipArray left = ShipsAt(kAtlanticPort);
  EXPECT_EQ(left.CountBattleships() + left.CountCarriers() + left.CountCruisers() + left.CountDestroyers(), 0);
}

TEST_F(AlliedShips, BritainKeepsItsFleetsInTheIndianOcean) {
  Nation(kNationBritain).m_nWarStartTurn = TurnOf(1941, 12, 3);
  DeleteAll(ShipsAt(kMadagascar));
  // In the month of the declaration and in the next nothing moves.
  Header().m_nDate = TurnOf(1942, 1, 9);
  TransferBritishShips(m_doc, m_completed);
  EXPECT_TRUE(ShipsAt(kMadagascar).IsEmpty());

  const auto countThai = [&] {
    return ShipsAt(kBritishPort).Count([](const CShip& ship) { return ship.m_pClass->m_nNationality == kThai; });
  };
  // Built by hand and not with Add, as only the nationality of its class matters: such a ship is
  // to be gone from the British port after the transfer.
  CShip& thai = m_doc.AddShip();
  thai.m_pClass = m_doc.GetClassArray().Find([](const CClass& type) { return type.m_nNationality == kThai; });
  thai.m_pLocation = m_doc.GetOffMapBase(kBritishPort);
  ASSERT_EQ(countThai(), 1);
  Header().m_nDate = TurnOf(1942, 2, 7);  // the eastern fleet's turn is the next one
  TransferBritishShips(m_doc, m_completed);
  EXPECT_EQ(countThai(), 0);
  EXPECT_EQ(CountAt(kMadagascar, "兵員輸送船"), 4);
  EXPECT_EQ(CountAt(kMadagascar, "連合中速ﾀﾝｶｰ"), 5);
  EXPECT_EQ(CountAt(kMadagascar, "U型駆逐艦"), 14);

  // What waits there counts: no second fleet follows in the next month.
  DeleteAll(m_doc.GetShipArray().GetShipsAtBase(Base("ｱｯｽﾞ")));
  for (const int nMonth : {2, 3, 4}) {
    // The turn falls as the month rises: 8, 7 and 6.
    SetDate(1942, nMonth, 10 - nMonth);
    // Fuelled, repaired and free to move, the ships at home could go. If none do, it is because of
    // those already there.
    for (CShip* p : ShipsAt(kBritishPort)) p->FillFromClass(), p->m_nState = kShipNotMoved;
    TransferBritishShips(m_doc, m_completed);
    EXPECT_EQ(ShipsAt(kMadagascar).CountBattleships(), 5);
    EXPECT_LE(CountAt(kMadagascar, "兵員輸送船"), 4 + 3);
  }
  EXPECT_GT(m_completed.GetSize(), 5);

  // Without Addu they go home.
  Base("ｱｯｽﾞ").m_nSide = kSideJapan;
  m_doc.GetShipArray().ClearMoved();
  TransferBritishShips(m_doc, m_completed);
  EXPECT_EQ(ShipsAt(kMadagascar).CountBattleships(), 0);
}

// The number wanted grows with the war. In 1942 new boats stop by 25, in 1945 at 70. The nearer
// the limit, the fewer come at once: 6 with 4 boats there, 1 with 69.
TEST_F(AlliedShips, BritishSubmarinesFollowTheLengthOfTheWar) {
  Nation(kNationBritain).m_nWarStartTurn = TurnOf(1941, 12, 3);
  const struct {
    int nYear, nThere, nBuilt;
  } kCases[] = {{1942, 4, 3}, {1942, 15, 1}, {1942, 25, 0}, {1945, 4, 6}, {1945, 69, 1}, {1945, 70, 0}};
  for (const auto& row : kCases) {
    DeleteAll(m_doc.GetShipArray().GetSubmarines().Select(
        [](const CShip& ship) { return ship.m_pClass->m_nNationality == kBritish; }));
    // Names run out before seventy: they don't matter here.
    for (int i = 0; i < row.nThere; ++i) {
      CShip& ship = m_doc.AddShip();
      ship.m_pClass = Class("S型潜水艦");
      ship.m_nSide = kSideAllies;
    }
    SetDate(row.nYear, 1, 1);
    // Without open large ships only the submarines are tested.
    for (CCPUShipProduct* p : m_doc.Campaign().m_aCPUShipProducts[1]) p->m_bBuilt = true;
    BuildBritishWarships(m_doc);
    EXPECT_EQ(CountSubmarines(kBritish) - row.nThere, row.nBuilt) << row.nYear << " " << row.nThere;
  }
}

TEST_F(AlliedShips, DamagedShipsLeaveMadagascar) {
  DeleteAll(ShipsAt(kMadagascar));
  CShip &cruiser = Add("ﾄﾗｲﾊﾞﾙ", kMadagascar), &full = Add("ﾄﾗｲﾊﾞﾙ", kMadagascar);
  // All three are damaged by one point. The cruiser also lacks some oil, and this decides between
  // the two of its class.
  for (CShip* p : {&cruiser, &full, &Add("S型潜水艦", kMadagascar)}) --p->m_nUpper;
  --cruiser.m_nHeavyOil;
  SendDamagedFromMadagascar(m_doc);
  // It goes home and arrives with empty tanks, while its sister with full tanks stays in spite of
  // the damage.
  EXPECT_EQ(cruiser.m_pLocation, m_doc.GetOffMapBase(kBritishPort));
  EXPECT_EQ(cruiser.m_nHeavyOil, 0);
  EXPECT_EQ(ShipsAt(kMadagascar).GetSize(), 1);  // the one that is fuelled; the submarine is gone
}

TEST_F(AlliedShips, AtHomeTheyAreRepairedAndRefitted) {
  CShip& ship = Add("ﾌﾚｯﾁｬｰ", kUsWestPort);
  const int nWork = ship.m_pClass->m_pBody->GetBuildRate() * Header().GetRepairRate() / 10;
  // Leaves 30 of the turn's work once the lower part is whole. The upper part takes three of work
  // for each point, so it gains 10, or less if the class has fewer. With 100 of work, 70 go below
  // and 30 above.
  ship.m_nLower -= nWork - 30;
  ship.m_nUpper = 0;
  WorkOnShipsAtHome(m_doc);
  EXPECT_TRUE(ship.IsLowerFull());
  EXPECT_EQ(ship.m_nUpper, std::min(10, ship.m_pClass->m_nUpper));

  // Battleships get guns against aircraft and can sail; the carriers of the same age aren't kept in port.
  SetDate(1943, 1, 1);
  // The work done above may have marked ships as moved, and those couldn't be refitted now.
  m_doc.GetShipArray().ClearMoved();
  CShip& nevada = *m_doc.GetShipArray().FindByName("ﾈﾊﾞﾀﾞ");
  CShip& saratoga = *m_doc.GetShipArray().FindByName("ｻﾗﾄｶﾞ");
  for (CShip* p : {&nevada, &saratoga}) {
    p->m_pLocation = m_doc.GetOffMapBase(kUsWestPort);
    p->FillFromClass();
  }
  WorkOnShipsAtHome(m_doc);
  EXPECT_EQ(nevada.m_pClass->m_strName, "ﾈﾊﾞﾀﾞ:対空");
  // The change of class must not leave the ship without oil.
  EXPECT_GT(nevada.m_nHeavyOil, 0);
  EXPECT_TRUE(saratoga.IsNotMoved());
}

TEST_F(AlliedShips, DestroyersAreRefittedAgainstManySubmarines) {
  SetDate(1943, 12, 1);
  CShip& ship = Add("ﾌﾚｯﾁｬｰ", kUsWestPort);
  const CShipArray submarines = m_doc.GetShipArray().Select([](const CShip& s) {
    return s.m_pClass->m_nNationality == kJapanese && s.m_pClass->GetShipCategory() == kCategorySubmarine;
  });
  // Starts from none, so that haveSubmarines can reach exactly the number asked for.
  DeleteAll(submarines);
  const auto haveSubmarines = [&](int n) {
    while (CountSubmarines(kJapanese) < n) m_doc.AddShip().m_pClass = Class("海大3型");
  };
  // One short of the limit: with 69 Japanese submarines the class stays, with 70 it changes.
  haveSubmarines(69);
  WorkOnShipsAtHome(m_doc);
  EXPECT_EQ(ship.m_pClass->m_strName, "ﾌﾚｯﾁｬｰ");
  haveSubmarines(70);
  WorkOnShipsAtHome(m_doc);
  EXPECT_EQ(ship.m_pClass->m_strName, "ﾌﾚｯﾁｬｰ:対潜");
}

TEST_F(AlliedShips, OldDestroyersServeUntilNewShipsCome) {
  // Each call goes on from the fleet that the last one left; only the date and the marks of
  // movement are set anew.
  const auto play = [&](int nYear, int nMonth) {
    SetDate(nYear, nMonth, 1);
    m_doc.GetShipArray().ClearMoved();
    ReplenishSmallShips(m_doc);
  };
  Nation(kNationUsa).m_nMerchantShipsSunk = 45;  // 20 escorts for each convoy
  const int nOld = CountAt(kUsWestPort, us_class::kOldDestroyer);
  play(1942, 6);
  EXPECT_LT(CountAt(kUsWestPort, us_class::kOldDestroyer), nOld);
  EXPECT_EQ(Count(us_class::kNewMinesweeper), 12);
  play(1943, 1);
  EXPECT_GT(Count(us_class::kEscort), 20);
  EXPECT_GE(Count(us_class::kFastTransport), 6);
  // Neither count can be negative, so a sum of 0 means that both of the older kinds have been
  // given up.
  EXPECT_EQ(Count(us_class::kOldFastTransport) + m_doc.GetForceArray()
                                                     .FindByName("米第１船団")
                                                     ->GetShips()
                                                     .GetShipsOfClass(Class(us_class::kOldAntiSub))
                                                     .GetSize(),
            0);
  EXPECT_GT(Count(us_class::kOldMinelayer), 6);
  // Makes sure that there is at least one old destroyer to convert, whatever the calls before have
  // used up.
  Add(us_class::kOldDestroyer, kUsWestPort);
  play(1943, 3);
  EXPECT_EQ(CountAt(kUsWestPort, us_class::kOldDestroyer), 0) << "all of them lay mines";
  play(1944, 1);
  EXPECT_EQ(CountAt(kUsWestPort, us_class::kOldDestroyer), 0);
}

TEST_F(AlliedShips, TransportsAreReplacedTenATurn) {
  Nation(kNationUsa).m_nState = kAlliedPower;
  for (const char* pszClass : {"連合中速ﾀﾝｶｰ", "LST"}) DeleteAll(ShipsAt(kUsWestPort).GetShipsOfClass(Class(pszClass)));
  for (int i = 0; i < 27; ++i) Add("連合中速ﾀﾝｶｰ", kUsWestPort);
  // Only what is lacking comes: 27 tankers need 3 to reach 30, while the landing ships, which
  // start from none, are held to 10.
  ReplenishTransports(m_doc);
  EXPECT_EQ(CountAt(kUsWestPort, "連合中速ﾀﾝｶｰ"), 30);
  EXPECT_EQ(CountAt(kUsWestPort, "LST"), 10);
  // Ten more turns could bring 100 landing ships, but they stop at 40.
  for (int i = 0; i < 10; ++i) ReplenishTransports(m_doc);
  EXPECT_EQ(CountAt(kUsWestPort, "LST"), 40);
  EXPECT_EQ(CountAt(kUsWestPort, "兵員輸送船"), 60);
}

TEST_F(AlliedShips, ConvoysAreMadeGoodEachTurn) {
  CForce& convoy = *m_doc.GetForceArray().FindByName("米第１船団");
  DeleteAll(convoy.GetShips());
  // Enough escorts for the convoy and for replacing them once later in the test.
  for (int i = 0; i < 60; ++i) Add(us_class::kOldAntiSub, kUsWestPort);
  for (CShip* p : ShipsAt(kUsWestPort)) p->FillFromClass();
  // 30 ships sunk mean 15 escorts for the convoy.
  Nation(kNationUsa).m_nMerchantShipsSunk = 30;
  Add("ﾎﾞｰｸﾞ", kUsWestPort);
  const auto merchants = [&] { return convoy.GetShips().CountMerchants(); };
  // Escorts come at once, merchants one a turn. Five turns more than needed show that the number
  // stays at 20.
  for (int nTurn = 1; nTurn <= 25; ++nTurn) {
    ReplenishConvoys(m_doc);
    EXPECT_EQ(convoy.GetShips().CountSmallWarships(), 15);
    EXPECT_EQ(merchants(), std::min(nTurn, 20));
  }
  EXPECT_EQ(convoy.GetShips().CountEscortCarriers(), 1);
  EXPECT_EQ(convoy.GetShips().CountType(kTanker), 4);
  // Damaged escorts are given up, and others take their place; at peace nothing comes any more.
  for (CShip* p : convoy.GetShips()) --p->m_nUpper;
  Nation(kNationUsa).m_nState = kNeutralNation;
  ReplenishConvoys(m_doc);
  // The merchants are still complete although each had been damaged, and nobody in the convoy is
  // damaged any more.
  EXPECT_EQ(merchants(), 20);
  EXPECT_TRUE(convoy.GetShips().All([](const CShip& ship) { return ship.IsUndamaged(); }));
  // Back at war, a convoy with a wrecked ship is brought up to its 15 escorts in one call.
  convoy.GetShips()[0]->m_nUpper = 0;
  Nation(kNationUsa).m_nState = kAlliedPower;
  ReplenishConvoys(m_doc);
  EXPECT_EQ(convoy.GetShips().CountSmallWarships(), 15);
}

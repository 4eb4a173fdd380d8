/*
 * Checks how the war chronicle takes in, numbers, drops, filters, prints, pages and stores its
 * entries, and how the detail records hung on an entry turn into lines of text. A chronicle test
 * opens an entry with AddEntry, fills in its details and calls CloseEntry, which weighs it against
 * the settings in the scenario header and may remove it again. Until then the entry counts in the
 * size but is not told as text. The later tests build detail records such as CAirInfo or
 * CLandBattleInfo on their own and compare their lines exactly, blanks included, because the
 * columns depend on them.
 */
#include "data/world/history.h"

#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include "data/forces/air_force.h"
#include "data/forces/chassis.h"
#include "data/forces/engine.h"
#include "data/forces/force.h"
#include "data/forces/ship.h"
#include "data/forces/ship_array.h"
#include "data/forces/technology.h"
#include "data/world/air_bombing_info.h"
#include "data/world/land_battle_info.h"
#include "data/world/raid_damage_info.h"
#include "data/world/sea_battle_info.h"
#include "data/world/sinario_header.h"
#include "data/world/turn_news.h"
#include "info/war_history_pages.h"
#include "platform/text.h"
#include "world/world_fixture.h"

namespace {

using testing::ElementsAre;
using testing::IsEmpty;

// The references point into the fixture's document, so a setting changed through m_Header acts on
// the next entry at once. They are bound before the constructor's body runs, which already writes
// through m_Header.
class CHistoryTest : public CWorldTest {
 protected:
  CHistoryTest() {
    // Without recording AddEntry returns null, and the tests use its result unchecked.
    m_Header.m_bHistoryRecording = true;
    m_Header.m_nDate = TurnOf(1942, 6, 1);
  }

  // Gives the ship a class of its own under the same name. Ship news names the class too, so the
  // expected lines can be told from this one name.
  CShip& AddShip(const std::string& strName, int nType) {
    CClass& shipClass = m_Doc.AddClass();
    shipClass.m_strName = strName;
    shipClass.m_nType = nType;
    CShip& ship = m_Doc.AddShip();
    ship.m_strName = strName;
    ship.m_pClass = &shipClass;
    return ship;
  }
  CAir& AddAir(const std::string& strName, int nRole) {
    CAir& air = m_Doc.AddAir();
    air.m_strName = strName;
    air.m_nRole = nRole;
    return air;
  }
  // The number is read before CloseEntry, since closing can remove the entry and the pointer would
  // then be dead.
  int AddClosed(int nKind, CBasePoint* pSubject = nullptr) {
    const int nNumber = m_History.AddEntry(nKind, pSubject)->m_nNumber;
    m_History.CloseEntry();
    return nNumber;
  }

  CHistoryArray& m_History = m_Doc.GetHistoryArray();
  CSinarioHeader& m_Header = m_Doc.GetSinarioHeader();
  CBase& m_Midway = AddBase("ﾐｯﾄﾞｳｪｰ", {700, 200}, kSideAllies);
};

// Attacks by land and from the air share one count for a base, while its defences have their own.
// Peace talks count separately for each country, so the second British talks are number 2 although
// Chinese ones came between. A kind without a count gives -1.
TEST_F(CHistoryTest, NumbersBattlesOfOneBase) {
  auto attack = [&](int nKind) {
    CHistory* p = m_History.AddEntry(nKind, &m_Midway);
    // A base that falls keeps its battle in the chronicle however few units fought, as the last
    // battle of the next test shows.
    p->GetLandBattleInfo().m_bFell = true;
    const int nNumber = p->m_nNumber;
    m_History.CloseEntry();
    return nNumber;
  };
  EXPECT_EQ(attack(kHistoryAttack), 1);
  EXPECT_EQ(attack(kHistoryAirborneAttack), 2);
  EXPECT_EQ(attack(kHistoryDefence), 1);
  EXPECT_EQ(AddClosed(kHistoryPeaceBritain), 1);
  EXPECT_EQ(AddClosed(kHistoryPeaceChina), 1);
  EXPECT_EQ(AddClosed(kHistoryPeaceBritain), 2);
  EXPECT_EQ(AddClosed(kHistoryGameEnd), -1);

  CForce& force = m_Doc.AddForce();
  force.m_ptPos = {690, 210};
  AddBase("東京", {400, 200});
  // The force is given as the subject, but the entry names a base. Midway is 10 away on both axes
  // and Tokyo 290 to the west, so Midway it is.
  EXPECT_EQ(m_History.AddEntry(kHistorySeaBattle, &force)->m_pSubject, &m_Midway);
}

// CloseEntry drops what the settings hold too small to tell. Each pair of numbers here stands on
// the two sides of a limit.
TEST_F(CHistoryTest, KeepsWhatTheSettingsAskFor) {
  CAir& bomber = AddAir("B17", CAir::kBomber);
  CShip& akagi = AddShip("赤城", kFleetCarrier);
  // Returns whether the entry was kept. The size is taken while the entry is open and already
  // counts it, so an unchanged size after closing means kept.
  auto raid = [&](int nAircraft, bool bShipLost) {
    CHistory* p = m_History.AddEntry(kHistoryAirRaid, &m_Midway);
    CAirForce force;
    force.AddCount(force.FindOrAddSlot(&bomber, 3), nAircraft);
    p->GetAirBombingInfo().AddSortie(force);
    // The ship list is asked for even when no ship is lost, so the raid of 40 also shows that an
    // empty list does not save an entry.
    p->GetShipList();
    if (bShipLost) p->GetShipList().AddEvent(akagi, nullptr, kShipSunkByBombs);
    const int nBefore = m_History.GetSize();
    m_History.CloseEntry();
    return m_History.GetSize() == nBefore;
  };
  // With the setting untouched 40 aircraft are too few and 50 are enough, but a sunk ship keeps
  // even the raid of 40. With the setting at 2 even 199 are too few.
  EXPECT_FALSE(raid(40, false));
  EXPECT_TRUE(raid(50, false));
  EXPECT_TRUE(raid(40, true));
  m_Header.m_nBombingRecord = 2;
  EXPECT_FALSE(raid(199, false));

  CLand& infantry = m_Doc.AddLand();
  auto battle = [&](int nUnits, bool bFell) {
    CHistory* p = m_History.AddEntry(kHistoryDefence, &m_Midway);
    p->GetLandBattleInfo().AddStrength(1, infantry, nUnits);
    p->GetLandBattleInfo().m_bFell = bFell;
    const int nBefore = m_History.GetSize();
    m_History.CloseEntry();
    return m_History.GetSize() == nBefore;
  };
  // At this setting 499 units are dropped and 500 kept, and the fall of the base keeps a battle of
  // a single unit.
  m_Header.m_nLandBattleRecord = 1;
  EXPECT_FALSE(battle(499, false));
  EXPECT_TRUE(battle(500, false));
  EXPECT_TRUE(battle(1, true));

  // Starts from an empty chronicle, so that the sizes below speak for these entries alone.
  // Production is dropped until its own setting is on, and a ship entry without any ship news is
  // dropped too.
  m_History.RemoveAll();
  AddClosed(kHistoryAirProduction);
  AddClosed(kHistoryShips);
  EXPECT_TRUE(m_History.IsEmpty());
  m_Header.m_bProductionHistory = true;
  AddClosed(kHistoryAirProduction);
  EXPECT_EQ(m_History.GetSize(), 1);

  m_Header.m_bHistoryRecording = false;
  EXPECT_EQ(m_History.AddEntry(kHistoryAttack, &m_Midway), nullptr);
  // No new entry was opened, so closing must leave the one already kept alone.
  m_History.CloseEntry();
  EXPECT_EQ(m_History.GetSize(), 1);
}

// Entry 0 opens the chronicle and has no blank line before its date. Entry 1 is of the same turn
// and has a blank line in place of the date. Entry 2 is a turn later and has both, which puts its
// date at index 1.
TEST_F(CHistoryTest, ReadsAsAChronicle) {
  // The treaty adds a line of its own below the numbered talks.
  m_History.AddEntry(kHistoryPeaceBritain)->m_bTreaty = true;
  m_History.CloseEntry();
  AddClosed(kHistoryUsWar);
  ++m_Header.m_nDate;
  CHistory* pSunk = m_History.AddEntry(kHistoryShips);
  pSunk->GetShipList().AddEvent(AddShip("赤城", kFleetCarrier), nullptr, kShipSunkByBombs);
  m_History.CloseEntry();
  m_History.AddEntry(kHistoryUprising, &m_Midway);  // still open: not told yet

  EXPECT_THAT(m_History.GetLines(0),
              ElementsAre("1942年6月第1ターン", "　　第1次日英和平交渉", "　　日英不戦条約締結"));
  EXPECT_THAT(m_History.GetLines(1), ElementsAre("", "　　対米戦勃発"));
  EXPECT_EQ(m_History.GetLines(2)[1], "1942年6月第2ターン");
  CArchive ar = CArchive::Storing();
  m_History.ExportText(ar);
  // The export writes code page 932 with CR LF line ends, so the bytes are converted before they
  // are compared with the literals here.
  const std::string text = FromCp932(std::string(ar.GetBytes().begin(), ar.GetBytes().end()));
  EXPECT_TRUE(text.starts_with(
      "1942年6月第1ターン\r\n　　第1次日英和平交渉\r\n　　日英不戦条約締結\r\n\r\n　　対米戦勃発\r\n"));
  EXPECT_EQ(text.find("蜂起"), std::string::npos);
  // With this filter entry 2 is the first one shown. Its date therefore has no blank line above
  // it, which leaves two lines where the unfiltered entry had three.
  m_History.m_nFilter = CHistoryArray::kSunkShips;
  EXPECT_THAT(m_History.GetLines(1), IsEmpty());
  EXPECT_EQ(m_History.GetLines(2).size(), 2u) << "the date and the ship";
}

// A date stands above the first entry of its turn that the filter shows, and not without one. The file has all dates.
TEST_F(CHistoryTest, FiltersEntriesAndDates) {
  // The three turns give entries 0 to 2, then 3 alone, then 4 to 6. Production is 0, 3 and 4, so
  // the filter leaves the second turn without any entry to show, and its date goes too.
  m_Header.m_bProductionHistory = true;
  for (int nTurn = 0; nTurn < 3; ++nTurn, ++m_Header.m_nDate) {
    AddClosed(kHistoryAirProduction);
    if (nTurn == 1) continue;
    AddClosed(kHistoryUsWar);
    AddClosed(kHistoryBritishWar);
  }
  m_History.m_nFilter = CHistoryArray::kWithoutProduction;
  EXPECT_THAT(m_History.GetLines(0), IsEmpty());
  EXPECT_THAT(m_History.GetLines(1), ElementsAre("1942年6月第1ターン", "　　対米戦勃発"));
  EXPECT_THAT(m_History.GetLines(2), ElementsAre("", "　　対英戦勃発"));
  EXPECT_THAT(m_History.GetLines(3), IsEmpty());
  // Entry 4 opens the third turn but is hidden, so entry 5 has to bring the date as well as its
  // own text.
  EXPECT_THAT(m_History.GetLines(5), ElementsAre("", "1942年6月第3ターン", "　　対米戦勃発"));
  std::vector<std::string> file;
  // With true the lines are those for the file. The filter still hides the production text, but
  // entries 0, 3 and 4 keep their dates, so the second turn appears here. The loop ends before
  // entry 6.
  for (int i = 0; i < 6; ++i)
    for (const std::string& strLine : m_History.GetLines(i, true)) file.push_back(strLine);
  EXPECT_THAT(file, ElementsAre("1942年6月第1ターン", "", "　　対米戦勃発", "", "　　対英戦勃発", "",
                                "1942年6月第2ターン", "", "1942年6月第3ターン", "", "　　対米戦勃発"));
}

TEST_F(CHistoryTest, BreaksIntoPages) {
  for (int i = 0; i < 1500; ++i) AddClosed(kHistoryUsWar);  // the first has a date line, the others a blank one
  // Each entry takes two lines, 3000 together. The first page ends after 1000 entries, or 2000
  // lines, and the second begins at index 1000 with the other 500.
  const auto pages = PaginateHistory(m_History);
  ASSERT_EQ(pages.size(), 2u);
  EXPECT_EQ(pages[0].nCount, 1000);
  EXPECT_EQ(pages[1].nFirst, 1000);
  EXPECT_EQ(pages[1].nCount, 500);
}

// Fills one entry with details of many kinds and reads it back. The pointers are compared by
// address, so the loaded entry must find the document's own objects again and not copies of them.
TEST_F(CHistoryTest, SurvivesInFiles) {
  CAir& zero = AddAir("零戦", CAir::kFighter);
  CEngine& sakae = m_Doc.AddEngine();
  CChassis& chassis = m_Doc.AddChassis();
  CTechnology& radar = m_Doc.AddTechnology();
  CShip& akagi = AddShip("赤城", kFleetCarrier);
  CBase& mainland = AddOffMapBase("米本土");

  CHistory* p = m_History.AddEntry(kHistoryAirRaid, &mainland);
  p->GetAirInfo(CAirInfo::kProduction).AddEntry(&zero, 12);
  // A second entry for the same aircraft adds to the first, 12 + 8 = 20, so the engine after it
  // becomes item 1 and not item 2.
  p->GetAirInfo(CAirInfo::kProduction).AddEntry(&zero, 8);
  p->GetAirInfo(CAirInfo::kProduction).AddEntry(&sakae, 5);
  p->GetLandInfo().AddEntry(&chassis, 3);
  // The cast picks the overload, since a bare null would fit both land units and chassis. A null
  // land unit is a real entry that stands for horses, so it must come back as null and keep its
  // place.
  p->GetLandInfo().AddEntry(static_cast<CLand*>(nullptr), 4);
  p->MakeMaterials().SetAmount(kIron, 20000000);  // more than any base holds
  p->GetShipList().AddEvent(akagi, &m_Midway, kShipCompleted);
  p->GetTechnologyInfo().AddEntry(&radar);
  p->GetTechnologyInfo().AddEntry(&m_Midway);
  p->GetSeaBattleInfo().m_aShips[1][2] = 7;
  p->GetBombingCannonInfo(CBombingCannonInfo::kBombardment).AddProductionDrop(9);
  p->GetLandBattleInfo().m_strHQ = "南方軍";
  p->GetAirBombingInfo().m_nCounterSide = 1;

  CHistoryArray loaded;
  Reload(m_History, loaded);
  ASSERT_EQ(loaded.GetSize(), 1);
  const CHistory& entry = *loaded[0];
  // The entry was never closed, and loading has to restore that as well, or the rest of its battle
  // could not be added.
  EXPECT_EQ(loaded.GetOpenEntry(), &entry);
  EXPECT_EQ(entry.m_pSubject, &mainland);
  ASSERT_EQ(entry.m_pAirInfo->m_aItems.size(), 2u);
  // An item has two pointers, and the kind of thing decides which one is set: aircraft, land units
  // and bases use the first, engines, chassis and technologies the second.
  EXPECT_EQ(entry.m_pAirInfo->m_aItems[0].m_pFirst, &zero);
  EXPECT_EQ(entry.m_pAirInfo->m_aItems[0].m_nValue, 20);
  EXPECT_EQ(entry.m_pAirInfo->m_aItems[1].m_pSecond, &sakae);
  EXPECT_EQ(entry.m_pLandInfo->m_aItems[0].m_pSecond, &chassis);
  EXPECT_EQ(entry.m_pLandInfo->m_aItems[1].m_pFirst, nullptr);
  EXPECT_EQ(entry.m_pMaterials->GetIronAmount(), 20000000);
  // The news item is checked for the ship's class, which it holds beside the place.
  EXPECT_EQ(entry.m_pShipList->m_aNews[0].m_pClass, akagi.m_pClass);
  EXPECT_EQ(entry.m_pShipList->m_aNews[0].m_pPlace, &m_Midway);
  EXPECT_EQ(entry.m_pTechnologyInfo->m_aItems[0].m_pSecond, &radar);
  EXPECT_EQ(entry.m_pTechnologyInfo->m_aItems[1].m_pFirst, &m_Midway);
  EXPECT_EQ(entry.m_pSeaBattle->m_aShips[1][2], 7);
  EXPECT_EQ(entry.m_pBombingCannon->m_nProduction, 9);
  EXPECT_EQ(entry.m_pLandBattle->m_strHQ, "南方軍");
  EXPECT_EQ(entry.m_pAirBombing->m_nCounterSide, 1);
}

TEST_F(CHistoryTest, HoldsALongWar) {
  // More than the 65535 that a 16-bit count can hold, so the size must be stored in a wider form.
  constexpr int kEntries = 70000;
  for (int i = 0; i < kEntries; ++i) m_History.AddNew();
  CHistoryArray loaded;
  Reload(m_History, loaded);
  EXPECT_EQ(loaded.GetSize(), kEntries);
}

// An entry of the first version, with the old lists that the news records replaced.
TEST_F(CHistoryTest, ReadsOldEntries) {
  CArchive out = CArchive::Storing(&m_Doc);
  PutInts(out, {1, 1500, -1, 51, -1, 1});
  // The old list has to be read past, number by number. If its length were taken wrongly, the
  // aircraft news behind it would be read from the wrong place and bytes would be left over.
  PutInts(out, {1, 1, 2, 5, 6, 7, 8});  // an old list of two pairs
  PutInts(out, {1, 1, 0});              // aircraft news of version 1: development
  CArchive in = CArchive::Loading(out.GetBytes(), &m_Doc);
  CHistory old;
  in(old);
  EXPECT_EQ(in.GetBytesLeft(), 0u);
  EXPECT_EQ(old.m_nDate, 1500);
  ASSERT_TRUE(old.m_pAirInfo);
  EXPECT_EQ(old.m_pAirInfo->m_nMode, CAirInfo::kDevelopment);
  // What the first version did not have stays unset after loading.
  EXPECT_FALSE(old.m_pLandInfo);
  EXPECT_FALSE(old.m_pTechnologyInfo);
  EXPECT_FALSE(old.m_bTreaty);
}

// Names are filled up to the widest one and numbers stand to the right, so 9 gets two blanks under
// 120. Aircraft and engines have different counting words.
TEST_F(CHistoryTest, TellsNewsOfProductionAndDevelopment) {
  CAir& zero = AddAir("零戦", CAir::kFighter);
  CEngine& sakae = m_Doc.AddEngine();
  sakae.m_strName = "栄二一型";
  sakae.m_nCompletion = 85;
  CAirInfo made;
  made.AddEntry(&zero, 120);
  made.AddEntry(&sakae, 9);
  EXPECT_THAT(made.GetLines(), ElementsAre("    零戦    ：120機生産", "    栄二一型：  9基生産"));
  CAirInfo developed(CAirInfo::kDevelopment);
  // In this mode the value is no amount but tells what happened. Being put into use also tells the
  // engine's completion, hence the 85 above.
  developed.AddEntry(&zero, CAirInfo::kDeveloped);
  developed.AddEntry(&sakae, CAirInfo::kPutIntoUse);
  EXPECT_THAT(developed.GetLines(),
              ElementsAre("    戦闘機「零戦」開発完了", "    発動機「栄二一型」完成度85%で実用化"));

  CLand& gun = m_Doc.AddLand();
  gun.m_strName = "野砲";
  gun.m_nKind = CLand::kGuns;
  CLandInfo lands;
  lands.AddEntry(&gun, 6);
  EXPECT_THAT(lands.GetLines(), ElementsAre("    野砲：6門生産"));
  // The flag acts when the lines are made, so the gun entered before it now reads as mobilised
  // too, and without its counting word.
  lands.m_bMobilisation = true;
  lands.AddEntry(static_cast<CLand*>(nullptr), 40);
  EXPECT_THAT(lands.GetLines(), ElementsAre("    野砲： 6動員", "    軍馬：40動員"));
  // The whole item must go. Merely clearing its pointer would turn the six guns into six horses,
  // because null has that meaning here.
  lands.FixupLinks(CArchive::Forgetting(&gun, &m_Doc));
  EXPECT_THAT(lands.GetLines(), ElementsAre("    軍馬：40動員")) << "a removed gun is no horse";
}

TEST_F(CHistoryTest, TellsShipsAsTheSettingsAsk) {
  CShip& yukikaze = AddShip("雪風", kDestroyer);
  CShip& yamato = AddShip("大和", kBattleship);
  // With this setting the sunk destroyer is neither a loss nor a line, while the sunk battleship
  // is both. Completions and designs are told, but are no losses.
  m_Header.m_nSinkingRecord = kRecordLargeShips;
  CShipList ships;
  ships.AddEvent(yukikaze, nullptr, kShipSunkByTorpedoes);
  EXPECT_FALSE(ships.HasLosses());
  ships.AddEvent(yamato, &m_Midway, kShipCompleted);
  EXPECT_FALSE(ships.HasLosses());
  ships.AddEvent(yamato, nullptr, kShipSunkByTorpedoes);
  ships.AddEvent(yukikaze.m_pClass, kClassDesigned);
  EXPECT_TRUE(ships.HasLosses());
  const std::string type = yamato.m_pClass->GetTypeName();
  EXPECT_THAT(ships.GetLines(),
              ElementsAre("    大和型" + type + "「大和」ﾐｯﾄﾞｳｪｰにて竣工",
                          "       " + type + std::string(11 - TextColumns(type), ' ') + "大和          雷撃により沈没",
                          std::string("    ") + yukikaze.m_pClass->GetTypeName() + "「雪風」基本設計完了"));
}

// A group without ships leaves its place blank, so the cruisers of one side do not slide under the
// battleships of the other. Without any ships there are no lines at all.
TEST_F(CHistoryTest, SeaBattleLinesStandInColumns) {
  CSeaBattleInfo info;
  EXPECT_THAT(info.GetLines(), IsEmpty());
  info.m_aShips[0][kGroupCruiser] = 1;
  info.m_aShips[1][kGroupBattleship] = 2;
  info.m_aShips[1][kGroupSmallWarship] = 1;
  const auto lines = info.GetLines();
  EXPECT_THAT(lines,
              ElementsAre("      日本軍艦艇        巡洋艦 1         ", "      連合軍艦艇 戦艦 2          小型艦 1"));
  EXPECT_EQ(MaxStringLength(lines), 41);
}

TEST_F(CHistoryTest, LandBattleCountsByKind) {
  CLand& infantry = m_Doc.AddLand();
  CLand& truck = m_Doc.AddLand();
  truck.m_nKind = CLand::kRear;
  CLandList force;
  // Ready and used units both count as strength: 50 + 10 men and 5 trucks make 65.
  force.Of(&infantry).m_nReady = 50;
  force.Of(&infantry).m_nUsed = 10;
  force.Of(&truck).m_nReady = 5;
  CLandBattleInfo info;
  info.SetStrength(0, force);
  // The list given is what is left after the battle, and the losses are the strength less that. An
  // empty list means that all 60 men and 5 rear units are lost, so SetStrength has to come first.
  info.SetLosses(0, CLandList());
  info.AddStrength(1, truck, 7);
  EXPECT_EQ(info.GetStrengthTotal(0), 65);
  EXPECT_EQ(info.m_aLosses[0], (CLandBattleInfo::CCounts{60, 0, 0, 5}));
  EXPECT_EQ(info.GetLines(kHistoryDefence, &m_Midway, false).size(), 4u);
  info.m_bFell = true;
  info.m_strHQ = "第八方面軍";
  // The fall adds a fifth line, worded as a loss for a defence and as a capture for an attack. The
  // indent is 10 columns wide in each case, but where its full-width blank stands depends on the
  // flag for a defence, so the strings must match exactly.
  EXPECT_EQ(info.GetLines(kHistoryDefence, &m_Midway, false)[4], "　    　　ﾐｯﾄﾞｳｪｰ陥落(第八方面軍)");
  EXPECT_EQ(info.GetLines(kHistoryDefence, &m_Midway, true)[4], "    　　　ﾐｯﾄﾞｳｪｰ陥落(第八方面軍)");
  EXPECT_EQ(info.GetLines(kHistoryAttack, &m_Midway, true)[4], "　    　　ﾐｯﾄﾞｳｪｰ占領(第八方面軍)");
  EXPECT_EQ(info.GetLines(kHistoryAttack, &m_Midway, false)[1],
            "　    日本軍損害     兵員  60 火砲   0 車両   0 後方      5");
}

TEST_F(CHistoryTest, AirBattleTellsWhoCameBack) {
  CAir& zero = AddAir("零戦", CAir::kFighter);
  CAir& rikko = AddAir("陸攻", CAir::kBomber);
  CAir& missile = AddAir("桜花", CAir::kAntiShipMissile);
  CAirForce strike;
  strike.AddCount(strike.FindOrAddSlot(&zero, 0), 20);
  strike.AddCount(strike.FindOrAddSlot(&rikko, 3), 30);
  strike.AddCount(strike.FindOrAddSlot(&missile, 3), 30);
  CAirBombingInfo info;
  info.AddSortie(strike);
  // The 30 missiles are not counted as aircraft: 20 + 30 = 50.
  EXPECT_EQ(info.GetLargestSortie(), 50);
  // Slot 1 holds the bombers, of which 25 of 30 now return. SubtractReturned leaves 5 lost,
  // MoveToMissing takes 2 of these, and 3 remain as shot down. The missing missiles appear
  // nowhere.
  strike.SubtractCount(1, 5);
  info.SubtractReturned(strike);
  CAirList missing;
  missing.Of(&rikko).m_nReady = 2;
  missing.Of(&missile).m_nReady = 2;
  info.MoveToMissing(0, missing);
  EXPECT_THAT(info.GetLines(kHistoryAirRaid, false), ElementsAre("      日本攻撃隊   戦闘機  20機 爆撃機  30機",
                                                                 "      撃墜         戦闘機   0機 爆撃機   3機",
                                                                 "      行方不明     戦闘機   0機 爆撃機   2機"));
  EXPECT_THAT(info.GetLines(kHistoryAirDefence, false), ElementsAre("      日本迎撃総数 戦闘機  20機 爆撃機  30機",
                                                                    "      撃墜         戦闘機   0機 爆撃機   3機"));
  EXPECT_THAT(info.GetLines(kHistoryAttack, false), IsEmpty());

  // The oldest form has 25 numbers; a side beyond the two is none.
  const auto old = LoadWritten<CAirBombingInfo>([](CArchive& ar) {
    PutInts(ar, {1});
    PutZeros(ar, 24);
  });
  EXPECT_EQ(old.m_nParatroopsSent, 0);
  // Here 28 numbers are written, and the last one gives 9 as a side. The lines must still come
  // out, without a third one for that side.
  const auto odd = LoadWritten<CAirBombingInfo>([](CArchive& ar) {
    PutInts(ar, {3});
    PutZeros(ar, 26);
    PutInts(ar, {9});
  });
  EXPECT_EQ(odd.GetLines(kHistorySeaBattle, false).size(), 2u);
}

}  // namespace

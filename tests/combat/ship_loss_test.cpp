/*
 * Checks what sinking a ship does to the rest of the document: pointers to it are cleared, the
 * open history entry gets its news, and the header and the nations count the loss by side, type
 * and place. Ships go through SinkShip; RemoveIfAnnihilated then takes away a fleet with no ships
 * left and notes the destination of a lost supply convoy. Tests that replace the answerer put the
 * old one back at the end.
 */
#include "combat/naval/ship_loss.h"

#include "data/world/history.h"
#include "data/world/national.h"
#include "data/world/sinario_header.h"
#include "data/world/turn_news.h"
#include "ships/fleet_fixture.h"
#include "ui/question.h"

class CShipLossTest : public CFleetTest {
 protected:
  // Nations are looked up by constant, so the full set is added. They begin as Allied powers, and
  // a test makes an ally of Japan where it needs one.
  CShipLossTest() {
    for (int i = 0; i < kNationCount; ++i) doc.AddNational().m_nState = kAlliedPower;
  }
  CShip& AddEnemy(int nType, CBasePoint* pLocation = nullptr, int nNationality = kAmerican) {
    CShip& ship = AddShip(AddClass(nType), pLocation);
    ship.m_nSide = kSideAllies;
    ship.m_nNationality = nNationality;
    return ship;
  }

  CSinarioHeader& header = doc.GetSinarioHeader();
};

TEST_F(CShipLossTest, NothingLeadsToASunkShip) {
  CNational& ally = *doc.GetNational(kNationThailand);
  ally.m_nState = kAllyOfJapan;
  ally.m_nProJapan = 50;
  CForce& fleet = AddForce();
  CShip& battleship = AddShip(AddClass(kBattleship), &fleet);
  CShip& repairShip = AddShip(AddClass(kRepairShip), &fleet);
  // Slot 1 and not 0, so that clearing just the first target wouldn't pass.
  repairShip.m_pRepairTarget[1] = &battleship;
  fleet.m_pPatrolShip = &battleship;
  fleet.m_pPatrolAir = &doc.AddAir();
  const CHistory& entry = *doc.GetHistoryArray().AddEntry(kHistorySeaBattle, &fleet);

  SinkShip(doc, battleship, kLostInSurfaceBattle, kShipSunkByTorpedoes);
  EXPECT_EQ(doc.GetShipCount(), 1);
  EXPECT_EQ(announced, (std::vector<const void*>{&battleship}));
  EXPECT_EQ(repairShip.m_pRepairTarget[1], nullptr);
  EXPECT_EQ(fleet.m_pPatrolShip, nullptr);
  EXPECT_EQ(fleet.m_pPatrolAir, nullptr);
  ASSERT_EQ(entry.m_pShipList->m_aNews.size(), 1u);
  EXPECT_EQ(entry.m_pShipList->m_aNews[0].m_nEvent, kShipSunkByTorpedoes);
  EXPECT_EQ(entry.m_pBombingCannon, nullptr);
  EXPECT_EQ(header.m_totalJapaneseSunkSurface.m_aCounters[kPortBattleships], 1);
  // This counter is for enemy ships: an Allied carrier raises it in the next test, a Japanese
  // battleship doesn't.
  EXPECT_EQ(header.m_nCapitalShipsSunk, 0);
  EXPECT_EQ(ally.m_nProJapan, 48);

  SinkShip(doc, repairShip, kLostInSurfaceBattle, kShipSunkByGuns);
  EXPECT_EQ(ally.m_nProJapan, 48);  // nobody minds smaller ships
}

TEST_F(CShipLossTest, WhatCountsDependsOnThePlace) {
  const struct {
    ELossPlace place;
    bool bSubmarines, bRaidRecord;
    CShipTotal* pTotal;
  } cases[] = {
      {kLostInSurfaceBattle, true, false, &header.m_totalAlliedSunkSurface},
      {kLostInSubmarineBattle, true, false, &header.m_totalAlliedSunkSubmarine},
      {kLostUnderAirAttack, true, true, &header.m_totalAlliedSunkAir},
      {kLostInAirRaid, false, true, &header.m_totalAlliedSunkAir},
      {kLostInBombardment, false, false, nullptr},
      {kLostInHarbourAttack, false, false, nullptr},
  };
  for (const auto& c : cases) {
    SCOPED_TRACE(c.place);
    header.m_nCapitalShipsSunk = header.m_nSubmarinesSunk = header.m_nSurfacedSubmarinesSunk = 0;
    // Two rows count into the air total; uncleared, the second would find 6 submarines instead of
    // 3.
    header.m_totalAlliedSunkAir.Clear();
    CForce& squadron = AddForce(nullptr, kSideAllies);
    const CHistory& entry = *doc.GetHistoryArray().AddEntry(kHistorySeaBattle, &squadron);
    // The first submarine is sunk with an event, the second without, the third after the squadron
    // has dived. That gives 3 lost, 2 of them surfaced, and one piece of news.
    SinkShip(doc, AddEnemy(kSubmarine, &squadron), c.place, kShipSunkByBombs);
    SinkShip(doc, AddEnemy(kSubmarine, &squadron), c.place);
    squadron.m_bSurfaced = false;
    SinkShip(doc, AddEnemy(kSubmarine, &squadron), c.place);
    SinkShip(doc, AddEnemy(kFleetCarrier), c.place);
    EXPECT_EQ(header.m_nCapitalShipsSunk, 1);
    EXPECT_EQ(header.m_nSubmarinesSunk, c.bSubmarines ? 3 : 0);
    EXPECT_EQ(header.m_nSurfacedSubmarinesSunk, c.bSubmarines ? 2 : 0);
    if (c.pTotal) {
      EXPECT_EQ(c.pTotal->m_aCounters[kPortSubmarines], 3);
      EXPECT_EQ(c.pTotal->m_aCounters[kPortCarriers], 1);
    }
    EXPECT_EQ(entry.m_pShipList->m_aNews.size(), 1u);  // only what was told with an event
    EXPECT_EQ(entry.m_pBombingCannon != nullptr, c.bRaidRecord);
    doc.GetHistoryArray().CloseEntry();
  }
  // This total was never cleared, so 3 here means that the places after the first row added
  // nothing to it.
  EXPECT_EQ(header.m_totalAlliedSunkSurface.m_aCounters[kPortSubmarines], 3);
}

TEST_F(CShipLossTest, ConvoysLostFarAwayWeakenTheirNation) {
  CForce& convoy = AddForce(&doc.AddOffMapBase(), kSideAllies);
  CForce& near = AddForce(&doc.AddBase(), kSideAllies);
  // Of five losses two count: the ship must be a merchant, belong to a fleet at an off-map base
  // and fall to submarines. The destroyer, the tanker of the near fleet and the one lost in a
  // surface battle each miss one condition.
  for (int i = 0; i < 2; ++i) SinkShip(doc, AddEnemy(kTanker, &convoy, kBritish), kLostInSubmarineBattle);
  SinkShip(doc, AddEnemy(kDestroyer, &convoy, kBritish), kLostInSubmarineBattle);
  SinkShip(doc, AddEnemy(kTanker, &near, kBritish), kLostInSubmarineBattle);
  SinkShip(doc, AddEnemy(kTanker, &convoy, kBritish), kLostInSurfaceBattle);
  EXPECT_EQ(doc.GetNational(kNationBritain)->m_nMerchantShipsSunk, 2);
  EXPECT_EQ(doc.GetNational(kNationUsa)->m_nMerchantShipsSunk, 0);
}

TEST_F(CShipLossTest, AFleetGoesWithItsLastShip) {
  std::vector<std::string> told;
  const CAnswerer before = SetAnswerer([&](const CQuestion& question) { return told.push_back(question.strText), 1; });
  CBase& port = doc.AddBase();
  CForce& supply = AddForce(nullptr, kSideAllies);
  supply.m_nVoyageMode = kVoyageSupplyOut;
  supply.m_pDestination = &port;
  CShip& tanker = AddEnemy(kTanker, &supply);
  EXPECT_FALSE(RemoveIfAnnihilated(doc, supply));
  SinkShip(doc, tanker, kLostInSurfaceBattle);
  // Sinking the tanker has been announced already; once cleared, the list shows the fleet alone.
  announced.clear();
  const std::string strName = supply.GetName();
  EXPECT_TRUE(RemoveIfAnnihilated(doc, supply));
  EXPECT_EQ(told, (std::vector{strName + "壊滅！"}));
  EXPECT_EQ(doc.GetForceCount(), 0);
  EXPECT_EQ(announced.size(), 1u);
  EXPECT_EQ(header.m_aRecentBases[0], &port);
  // The answerer refers to the local list told, so it must not outlive this test.
  SetAnswerer(before);
}

TEST_F(CShipLossTest, TheBasesOfTheLastThreeLostConvoysAreRemembered) {
  const CAnswerer before = SetAnswerer([](const CQuestion& question) { return question.nDefault; });
  std::vector<CBase*> bases;
  for (const char* pszName : {"Ａ", "Ｂ", "Ｃ", "Ｄ"}) {
    bases.push_back(&doc.AddBase());
    bases.back()->m_strName = pszName;
  }
  // The force has no ships from the start, so it counts as annihilated at once. An empty place in
  // the list is written as －.
  auto lose = [&](int i) {
    CForce& supply = AddForce(nullptr, kSideAllies);
    supply.m_nVoyageMode = kVoyageSupplyOut;
    supply.m_pDestination = bases[i];
    EXPECT_TRUE(RemoveIfAnnihilated(doc, supply));
    std::string names;
    for (const CBase* pBase : header.m_aRecentBases) names += pBase ? pBase->m_strName : "－";
    return names;
  };
  EXPECT_EQ(lose(0), "Ａ－－");
  lose(1);
  // A base that loses a convoy again moves to the end instead of being listed twice: ＡＢ becomes
  // ＢＡ. When a fourth base comes, the first in the list drops out, so ＢＡＣ becomes ＡＣＤ.
  EXPECT_EQ(lose(0), "ＢＡ－");
  EXPECT_EQ(lose(2), "ＢＡＣ");
  EXPECT_EQ(lose(3), "ＡＣＤ");
  SetAnswerer(before);
}

TEST_F(CShipLossTest, EveryTwentySubmarinesLostMakeTheirGroupsLarger) {
  auto lose = [&](int n) {
    for (int i = 0; i < n; ++i) SinkShip(doc, AddEnemy(kSubmarine), kLostInSurfaceBattle);
    return header.m_nSubmarineGroupSize;
  };
  EXPECT_EQ(lose(19), 0);
  EXPECT_EQ(lose(1), 1);
  // 420 lost in all would make 21 steps of twenty; the size stops at 10.
  EXPECT_EQ(lose(400), 10);
}

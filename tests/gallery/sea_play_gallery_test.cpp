// The war at sea as it is played, from the order on the map to the end of the battle: "gallery_play_*.png".
#include "combat/naval/fire_plot_dialog.h"
#include "combat/naval/fire_plot_layout.h"
#include "combat/naval/fleet_tactics_dialog.h"
#include "combat/naval/fleet_tactics_layout.h"
#include "combat/naval/shore_bombardment_dialog.h"
#include "combat/naval/shore_bombardment_layout.h"
#include "combat/naval/submarine_battle_dialog.h"
#include "combat/naval/submarine_battle_layout.h"
#include "gallery/campaign_play.h"
#include "orders/base_choice_dialog.h"
#include "orders/fleet/minefield_layout.h"

namespace {

// He attacks wherever he is asked.
class SeaPlay : public CampaignPlay {
 protected:
  static constexpr int kAirfieldSpot = 2;

  // Answers the windows that want a decision. True means the window has been dealt with, false
  // leaves it to the caller.
  bool Decide(CPlayer& player, CWnd& window) override {
    // Returns true so that a branch can return the click itself. With two clicks joined by a
    // comma, the left one is made first and the right one gives the result.
    const auto click = [&](const CSpotLayout& spot) {
      player.Click(window, RectCenter(spot.place));
      return true;
    };
    if (dynamic_cast<CFleetBattleTacticsDlg*>(&window)) return click(TacticsButton(0)), click(kTacticsOk);
    if (dynamic_cast<CSubEngageDlg*>(&window)) return click(kEngageAttack), click(kEngageClose);
    if (dynamic_cast<CShipCannonTacticsDlg*>(&window)) return click(DistanceChoiceRow(11));
    if (dynamic_cast<CBaseSelectDlg*>(&window)) return player.Key(kKeyDown), player.Key(kKeyEnter), true;
    // Doesn't return: it only aims at the airfield, and the window is then left to the caller like
    // any other. Without bombardment among the things seen, the target stays as it is.
    if (dynamic_cast<CFirePlotDlg*>(&window) && m_seen.contains("艦砲射撃")) click(ShoreTargetSpot(kAirfieldSpot));
    if (window.GetCaption() == "機雷原") return click(MinefieldFewerButton(1));
    return false;
  }
  // A force that is gone counts as no steps, so an enemy sunk to the last ship still passes as
  // fewer than before.
  int CountSteps(const CForce* pForce) { return pForce ? pForce->GetShips().GetTotalSteps() : 0; }
};

}  // namespace

TEST_F(SeaPlay, CruisersByNightOffGuadalcanal) {
  CForce& own = Gather("第8艦隊", kSideJapan, {650, 538}, {"鳥海", "青葉", "衣笠", "加古", "古鷹", "天龍", "夕凪"});
  // Kept as a CRef and not as a plain reference, because the force may not survive the battle.
  const CRef<CForce> pEnemy =
      &Gather("米第62任務部隊", kSideAllies, {668, 548}, {"ｱｽﾄﾘｱ", "ｼｶｺﾞ", "ﾐﾈｱﾎﾟﾘｽ", "ﾆｭｰｵﾘﾝｽﾞ", "ﾌﾗｯｻｰ", "ﾗﾑｿﾝ"});
  const int nBefore = CountSteps(pEnemy);
  m_desktop.Play([&](CPlayer& player) {
    // The goal lies 4 to the left of the enemy and 1 above him, close enough for the two to meet.
    Sail(player, own, {664, 547});
    ReadOn(player, "night");
  });
  EXPECT_LT(CountSteps(pEnemy), nBefore);
}

TEST_F(SeaPlay, BattleshipsByDay) {
  CForce& own = Gather("第1戦隊", kSideJapan, {700, 330}, {"長門", "陸奥", "雪風", "初風"});
  const CRef<CForce> pEnemy =
      &Gather("米第1任務部隊", kSideAllies, {716, 336}, {"ﾒﾘｰﾗﾝﾄﾞ", "ｳｪｽﾄﾊﾞｰｼﾞﾆｱ", "ﾌﾗｯｻｰ", "ﾗﾑｿﾝ"});
  // Both sides are set to fight by day, so that it doesn't hang on the choice of one of them.
  own.m_bDayBattle = pEnemy->m_bDayBattle = true;
  const int nBefore = CountSteps(pEnemy);
  m_desktop.Play([&](CPlayer& player) {
    Sail(player, own, {712, 334});
    ReadOn(player, "battleships");
  });
  EXPECT_LT(CountSteps(pEnemy), nBefore);
}

TEST_F(SeaPlay, SubmarinesAgainstAConvoyAndACarrier) {
  constexpr struct {
    const char *pszBoats, *pszTarget, *pszPictures;
  } kPlays[] = {{"第1潜水部隊", "米第１船団", "submarines_convoy"},
                {"第2潜水部隊", "米第8任務部隊", "submarines_carrier"}};
  for (const auto& play : kPlays) {
    CForce& boats = *m_doc.GetForceArray().FindByName(play.pszBoats);
    CForce& target = *m_doc.GetForceArray().FindByName(play.pszTarget);
    boats.m_bSurfaced = false;
    // The target is put 8 to the right, and sailing to 906 brings the boats within 2 of it.
    boats.m_ptPos = {900, 330};
    target.m_pLink = nullptr;
    target.m_ptPos = {908, 330};
    Header().m_bAlliedPanic = true;
    m_desktop.Play([&](CPlayer& player) {
      Sail(player, boats, {906, 330});
      ReadOn(player, play.pszPictures);
    });
    EXPECT_TRUE(m_seen.contains("潜水艦戦"));
    // Both are moved out of the way, since the next pair meets at the same place.
    boats.m_ptPos = target.m_ptPos = {980, 100};
  }
}

TEST_F(SeaPlay, EscortsHuntASubmarine) {
  CForce& escorts = Gather("第2護衛隊", kSideJapan, {700, 330}, {"雪風", "初風", "朝風", "松風", "春風", "鳳翔"});
  Gather("米第7潜水隊", kSideAllies, {709, 330}, {"ﾀﾝﾊﾞｰ", "ﾄﾗｳﾄ", "ﾀｳﾄｸﾞ"}, false);
  m_desktop.Play([&](CPlayer& player) {
    // Stops 2 short of the submarines, which lie at 709.
    Sail(player, escorts, {707, 330});
    ReadOn(player, "hunt");
  });
  EXPECT_TRUE(m_seen.contains("潜水艦戦"));
}

TEST_F(SeaPlay, BombardmentOfAnAirfield) {
  CBase& midway = Base("ﾐｯﾄﾞｳｪｰ");
  CForce& own = Gather("第3戦隊", kSideJapan, midway.m_ptPos + CPoint{-2, -2}, {"金剛", "榛名", "雪風", "初風"});
  // Taken before the order, as the battle changes both the base and the ships.
  const int nAirfield = midway.m_nAirfieldCapacity, nSteps = CountSteps(&own);
  m_desktop.Play([&](CPlayer& player) {
    constexpr int kLandings = 3, kBombard = 2;
    Order(player, own, kLandings, {kBombard});
    ReadOn(player, "airfield");
  });
  // Rests on Decide, which picks the airfield as the target.
  EXPECT_LT(midway.m_nAirfieldCapacity, nAirfield);
  EXPECT_LT(CountSteps(&own), nSteps) << "the coast guns reached it";
}

TEST_F(SeaPlay, MidgetSubmarinesInAHarbour) {
  CBase& hawaii = Base("ﾊﾜｲ");
  hawaii.m_bPortTraffic = true;
  CForce& boats = *m_doc.GetForceArray().FindByName("特別攻撃隊");
  boats.m_ptPos = hawaii.m_ptPos + CPoint{1, 2};
  // There must be some to begin with, or the zero at the end would prove nothing.
  EXPECT_GT(boats.GetShips().CountMidgetSubmarines(), 0);
  m_desktop.Play([&](CPlayer& player) {
    constexpr int kLandings = 3, kHarbour = 3;
    Order(player, boats, kLandings, {kHarbour});
    for (const int nKey : {kKeyDown, kKeyEnter, kKeyEnter}) player.Key(nKey);  // that port, and whatever lies there
    // The attack is caught in six pictures, half a second and a press of Space apart. ReadOn sees
    // to whatever is still open after that.
    for (int i = 0; i < 6; ++i) {
      player.Wait(500);
      player.SaveScreen("gallery_play_harbour" + std::to_string(i) + ".png");
      player.Key(kKeySpace);
    }
    ReadOn(player, "harbour_end");
  });
  EXPECT_EQ(boats.GetShips().CountMidgetSubmarines(), 0);
}

// The order is given up twice, first at the choice of the port and then one window later, at the
// targets. Neither may cost a midget submarine, a command or the boats' operation for the turn.
TEST_F(SeaPlay, HeThinksBetterOfIt) {
  CBase& hawaii = Base("ﾊﾜｲ");
  hawaii.m_bPortTraffic = true;
  CForce& boats = *m_doc.GetForceArray().FindByName("特別攻撃隊");
  boats.m_ptPos = hawaii.m_ptPos + CPoint{1, 2};
  const int nMidgets = boats.GetShips().CountMidgetSubmarines();
  m_desktop.Play([&](CPlayer& player) {
    constexpr int kLandings = 3, kHarbour = 3;
    Order(player, boats, kLandings, {kHarbour});
    EXPECT_FALSE(IsOrderOver());
    player.Key(kKeyEscape);
    EXPECT_TRUE(IsOrderOver());
    // An ASSERT, since the second order below is given from this card.
    ASSERT_TRUE(Card()) << "he can give another order at once";
    player.SaveScreen("gallery_play_back.png");

    Order(player, boats, kLandings, {kHarbour});
    player.Key(kKeyEnter);
    // Makes sure that Enter has led on to the targets, so that the Escape below gives up at a
    // later point than the first did.
    EXPECT_EQ(player.GetWindow().GetCaption(), "射撃目標");
    player.Key(kKeyEscape);
    EXPECT_TRUE(IsOrderOver());
  });
  EXPECT_EQ(boats.GetShips().CountMidgetSubmarines(), nMidgets);
  EXPECT_FALSE(boats.m_bLandOperationDone);
  EXPECT_EQ(Header().m_nJapaneseCommands, 5);
}

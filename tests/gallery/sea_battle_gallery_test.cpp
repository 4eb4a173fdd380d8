// Battles at sea as a player sees them, played with the keyboard: "gallery_battle*.png".
#include "combat/naval/fleet_battle_dialog.h"
#include "combat/naval/fleet_tactics_dialog.h"
#include "combat/naval/fleet_tactics_layout.h"
#include "combat/naval/shore_bombardment_dialog.h"
#include "combat/naval/shore_bombardment_layout.h"
#include "combat/naval/submarine_battle_dialog.h"
#include "combat/naval/submarine_battle_layout.h"
#include "gallery/gallery_session.h"
#include "gallery/watched_battle.h"
#include "info/event_notice_dialog.h"
#include "orders/fleet/minefield_dialog.h"
#include "orders/fleet/minefield_layout.h"

namespace {

// Each kind of battle is shown by itself, with its dialogs opened directly and no order given on
// the map. GetStrongest picks the opponents from the campaign and readies them. Where there is a
// choice of tactics, it is photographed before and after the decision, and WatchBattle then plays
// the battle through its dialog.
class SeaBattleGallery : public GallerySession {
 protected:
  // The strongest one, out at sea.
  CForce& GetStrongest(bool bFleet, int nSide) {
    // The campaign must have at least one such force, as the result of the search below is
    // dereferenced without a test.
    const CForceArray forces = m_doc.GetForceArray().GetForces(bFleet, nSide);
    CForce& strongest =
        **std::ranges::max_element(forces, {}, [](const CForce* p) { return p->GetShips().GetWarshipUpperTotal(); });
    // The place is the same for every call, so two opponents fetched one after the other meet on
    // the same spot.
    strongest.m_ptPos = {700, 330};
    strongest.m_nMorale = CForce::kMaxMorale;
    strongest.m_nBattleStance = kStanceAttack;
    return strongest;
  }
};

}  // namespace

TEST_F(SeaBattleGallery, Fleets) {
  CForce &japanese = GetStrongest(true, kSideJapan), &allied = GetStrongest(true, kSideAllies);
  m_desktop.Play([&](CPlayer& player) {
    CFleetBattleTacticsDlg tactics(nullptr, japanese, allied, true, true);
    player.Start([&] { tactics.DoModal(); });
    player.SaveScreen("gallery_tactics.png");
    player.Click(tactics, RectCenter(TacticsButton(0).place));
    player.SaveScreen("gallery_tactics_decided.png");
    player.Key(kKeyEnter);
    // Enter has closed the window, though the dialog object itself lives on to the end of the
    // lambda.
    EXPECT_FALSE(tactics.IsWindow());

    for (const bool bDay : {true, false}) {
      // The same two forces fight by day and then by night, and are not made ready again in
      // between.
      CFleetBattle battle(m_doc, japanese, allied, bDay, kEncounterBattle);
      // Declared after the battle it shows, so it is destroyed before it.
      CFleetBattleDlg dialog(nullptr, battle);
      WatchBattle(player, dialog, bDay ? "battle_day" : "battle_night");
    }
  });
}

TEST_F(SeaBattleGallery, News) {
  CForce& fleet = GetStrongest(true, kSideJapan);
  CBase& base = Base("ﾏﾆﾗ");
  base.m_nSeaMines = 400;
  m_desktop.Play([&](CPlayer& player) {
    int nShown = 0;
    // Opens one piece of news, keeps its picture and sends it away with Enter, so that the next
    // one starts from a clear screen.
    const auto show = [&](auto open) {
      player.Start(open);
      player.SaveScreen("gallery_news" + std::to_string(++nShown) + ".png");
      player.Key(kKeyEnter);
    };
    show([] { ShowNews(nullptr, kNewsFleetsByDay, "機動部隊、\r\n連合軍第12艦隊と遭遇！"); });
    show([] { ShowNews(nullptr, kNewsFleetsByNight, "第8艦隊、\r\n米第62任務部隊と遭遇！"); });
    show([] { ShowNews(nullptr, kNewsFleetRaid, "ﾏﾆﾗに敵艦隊来襲！"); });
    // Begins with another value than the one expected, so the check below proves that the dialog
    // has written its answer. It has to live as long as the dialog is open.
    EMinesweeping sweeping = kForcedSweeping;
    player.Start([&] { AskMinefield(nullptr, fleet, base, sweeping); });
    player.SaveScreen("gallery_minefield.png");
    player.Click(player.GetWindow(), RectCenter(MinefieldFewerButton(1).place));
    EXPECT_EQ(sweeping, kNoSweeping) << "without sweepers";
  });
}

TEST_F(SeaBattleGallery, Submarines) {
  CForce &boats = GetStrongest(false, kSideJapan), &fleet = GetStrongest(true, kSideAllies);
  m_desktop.Play([&](CPlayer& player) {
    CSubEngageDlg engage(nullptr, boats, fleet, {100, 100}, 0);
    player.Start([&] { engage.DoModal(); });
    player.SaveScreen("gallery_engage.png");
    player.Click(engage, RectCenter(kEngageAttack.place));
    player.SaveScreen("gallery_engage_decided.png");
    player.Click(engage, RectCenter(kEngageClose.place));
    // The choice is only checked here. The battle below is given the same kind by hand.
    EXPECT_EQ(engage.GetBattle(), kOpenBattle);

    CSubmarineBattle battle(m_doc, boats, fleet, {.kind = kOpenBattle});
    CSubBattleDlg dialog(nullptr, battle);
    WatchBattle(player, dialog, "battle_submarines");
  });
}

TEST_F(SeaBattleGallery, Bombardment) {
  CForce& fleet = GetStrongest(true, kSideJapan);
  m_desktop.Play([&](CPlayer& player) {
    CShipCannonTacticsDlg distance(nullptr, fleet, 0);
    player.Start([&] { distance.DoModal(); });
    player.SaveScreen("gallery_bombardment_distance.png");
    player.Click(distance, RectCenter(DistanceChoiceRow(13).place));
    // The row's number is not the distance: row 13 stands for 3.
    EXPECT_EQ(distance.GetDistance(), 3);

    CShoreBombardment bombardment(m_doc, fleet, Base("ﾏﾆﾗ"), {.bBeforeLanding = true});
    CShipCannonBattleDlg dialog(nullptr, bombardment);
    WatchBattle(player, dialog, "battle_shore");
  });
}

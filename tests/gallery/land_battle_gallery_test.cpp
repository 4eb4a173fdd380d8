// Battles on land as a player sees them: "gallery_land_battle*.png".
#include "combat/land/land_battle_dialog.h"
#include "doc/work/land_operation_work.h"
#include "gallery/gallery_session.h"
#include "gallery/watched_battle.h"
#include "platform/text.h"

namespace {

// Both armies are filled straight from the campaign's list of weapons, so the battle needs no
// order on the map. The dialog is then played by keys and clicks, once with each side attacking.
class LandBattleGallery : public GallerySession {
 protected:
  // The first so many weapons of a nation, as many of each.
  void Fill(CLandList& force, int nNationality, int nCount) {
    int n = 0;
    // n counts only weapons of the nation, since the second condition isn't reached for others;
    // the first twelve kinds are taken. Rear units come in nine times the number: 540 for a count
    // of 60.
    for (CLand* p : m_doc.GetLandArray())
      if (p->m_nNationality == nNationality && n++ < 12) force.Of(p).m_nReady = p->IsRear() ? 9 * nCount : nCount;
  }
};

}  // namespace

TEST_F(LandBattleGallery, AttackAndDefence) {
  CLandOperationWork& work = *m_doc.Work().m_pLandOperation;
  // The first round has the Japanese attack from 漢口, the second the Allies from 長沙. !bAttack puts
  // 0 or 1 into the file names, so the rounds don't overwrite each other.
  for (const bool bAttack : {true, false}) {
    CBase& japanese = Base("漢口");
    CBase& allied = Base("長沙");
    // Set anew in each round, because the battle before may have changed the owner of a base.
    allied.m_nSide = kSideAllies;
    japanese.m_nSide = kSideJapan;
    CLandAttack attack{
        .source = bAttack ? japanese : allied, .target = bAttack ? allied : japanese, .nAmmunition = 3000};
    CLandDefence defence{.nAmmunition = 3000};
    attack.target.m_nEntrenchment = 4000;
    work.m_strAttackHQ = bAttack ? "第11軍" : "";
    Fill(attack.force, bAttack ? kJapanese : kChinese, 60);
    Fill(defence.force, bAttack ? kChinese : kJapanese, 50);
    m_desktop.Play([&](CPlayer& player) {
      // Battle and dialog belong to the script, so the dialog has to be closed before the script
      // returns.
      CLandBattle battle(m_doc, attack, defence);
      CLandBattleDlg dialog(nullptr, battle);
      player.Start([&] { dialog.DoModal(); });
      for (int i = 0; i < 3; ++i) player.Key(kKeySpace), player.Wait(100);
      player.SaveScreen(Format("gallery_land_battle_order%d.png", !bAttack));
      player.Click(dialog, RectCenter(kLandBattleEnlarge.place));
      player.SaveScreen(Format("gallery_land_battle_large%d.png", !bAttack));
      player.Click(dialog, RectCenter(kLandBattleBack.place));
      player.Click(dialog, RectCenter(kLandBattleTactic.place));
      player.SaveScreen(Format("gallery_land_battle_menu%d.png", !bAttack));
      player.Key(kKeyEscape);
      player.Key(kKeyEnter);
      player.Wait(300);
      player.SaveScreen(Format("gallery_land_battle_round%d.png", !bAttack));
      for (int i = 0; i < 12; ++i) {
        player.Key(kKeySpace);
        player.Wait(350);
        player.SaveScreen(Format("gallery_land_battle_fire%d_%d.png", !bAttack, i));
      }
      // Plays on until the dialog closes, with a limit so that a battle without end fails the
      // check below instead of hanging.
      for (int i = 0; dialog.IsWindow() && i < 4000; ++i) {
        // Windows in front of the battle share one file name, so the last of them remains.
        if (&player.GetWindow() != &dialog) player.SaveScreen(Format("gallery_land_battle_end%d.png", !bAttack));
        player.Key(i % 2 ? kKeyEnter : kKeySpace);
        player.Wait(50);
      }
      EXPECT_FALSE(dialog.IsWindow());
    });
  }
}

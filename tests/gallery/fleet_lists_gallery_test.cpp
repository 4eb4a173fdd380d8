// The lists and small dialogs in which the player chooses for his fleets: "gallery_choice_*.png".
#include "data/forces/ship_array.h"
#include "gallery/gallery_session.h"
#include "orders/air/patrol_list_dialog.h"
#include "orders/base_choice_dialog.h"
#include "orders/fleet/headquarters_dialogs.h"
#include "orders/fleet/opening_classes_dialog.h"
#include "orders/fleet/opening_deployment_dialog.h"
#include "orders/fleet/repair_ships.h"
#include "orders/fleet/repair_ships_dialogs.h"
#include "submarines/squadron_command_dialog.h"

namespace {
// Pictures the choice lists and small dialogs for fleets from one prepared campaign. The test
// first fills in patrols, damaged ships and repair ships, then hands dialog after dialog to Show,
// which opens it, presses the given keys, saves the picture and closes it with Escape. The dialogs
// live in the test's own scope and must last until that Escape.
class FleetListGallery : public GallerySession {
 protected:
  void Show(CPlayer& player, CDialog& dialog, const std::string& strName, std::initializer_list<int> keys = {}) {
    player.Start([&] { dialog.DoModal(); });
    for (const int nKey : keys) player.Key(nKey);
    player.SaveScreen("gallery_choice_" + strName + ".png");
    player.Key(kKeyEscape);
  }
};
}  // namespace

TEST_F(FleetListGallery, Dialogs) {
  CBase& port = Base("ﾄﾗｯｸ");
  port.m_strArmyHQ = "第八方面軍";
  CForce& fleet = Fleet("機動部隊");
  for (CBase* p : m_doc.GetBaseArray())
    if (p->IsJapanese()) p->m_pPatrolAir = m_doc.GetAir(m_doc.GetBaseIndex(p) % 40);
  fleet.m_pPatrolAir = m_doc.GetAir(3);
  fleet.m_pPatrolShip = fleet.GetShips()[0];

  CShipArray repairShips = GetJapaneseRepairShips(m_doc.GetShipArray());
  // The copies are made from the first repair ship, so the campaign must have one. The array is a
  // separate list, so new ships must be added to it by hand.
  while (repairShips.GetSize() < 6) {
    CShip& ship = m_doc.AddShip();
    ship.Copy(*repairShips[0]);
    repairShips.Add(&ship);
  }
  int n = 0;
  for (CShip* p : m_doc.GetShipArray())
    if (p->IsJapanese() && p->m_pClass->GetShipCategory() == kCategoryMajor && n < 12) {
      // The loss goes from a half to a sixth and starts again: with 60, the first ship drops to
      // 30, the fifth to 50, the sixth to 30.
      p->m_nUpper -= p->m_nUpper / (n % 5 + 2);
      p->m_pLocation = &port;
      // Two ships go to each of the first four repair ships: n = 5 is the second target of
      // repairShips[2]. From n = 8 the count wraps, so with twelve ships the first repair ship
      // ends up with numbers 8 and 9.
      repairShips[n / 2 % 4]->m_pRepairTarget[n % 2] = p;
      ++n;
    }
  // In the same port as the damaged ships, as its choice of targets is pictured last.
  repairShips[0]->m_pLocation = &port;
  // Cleared after the loop, which would fill it again, so that the list also shows a repair ship
  // without work.
  repairShips[1]->m_pRepairTarget = {};

  m_desktop.Play([&](CPlayer& player) {
    CBaseSelectDlg target(nullptr, kLandAttackTarget, Base("漢口"));
    Show(player, target, "target", {kKeyDown});
    CHQEditDlg edit(nullptr, port.m_strArmyHQ);
    Show(player, edit, "headquarters");
    CHQTransferDlg transfer(nullptr, port, fleet);
    Show(player, transfer, "headquarters_move");
    CForce& squadron = m_doc.AddForce();
    squadron.m_bMissionReturn = true;
    squadron.m_strName = "第11潜水隊";
    CSubmarineCommandDlg submarines(nullptr, squadron, true, false);
    Show(player, submarines, "squadron");
    CPatrolListDlg patrols(nullptr);
    Show(player, patrols, "patrols", {kKeyDown, kKeyDown});
    COpeningDeployDlg deployment(nullptr);
    Show(player, deployment, "deployment");
    COpeningClassesDlg classes(nullptr);
    Show(player, classes, "opening_classes");
    CRepairShipListDlg repairs(nullptr, false);
    Show(player, repairs, "repairs");
    CRepairCommandDlg command(nullptr, 1, true, false);
    Show(player, command, "repair_command");
    CRepairTargetChoiceDlg ships(nullptr, GetRepairChoices(m_doc, *repairShips[0]));
    Show(player, ships, "repair_target", {kKeyDown});
  });
}

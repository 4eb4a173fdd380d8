// The map of the US mainland, with its cities: "gallery_us*.png".
#include "data/forces/air_force.h"
#include "gallery/gallery_session.h"
#include "orders/air/us_target_dialog.h"

using UsGallery = GallerySession;

// Shows the map of the US mainland, first for information only and then as the dialog in which a
// raid picks its target. The raid is built by hand with a start, a mission and one slot of 36
// bombers.
TEST_F(UsGallery, Map) {
  Header().m_nPhase = kPhaseOperations;
  m_desktop.Play([&](CPlayer& player) {
    player.Start([&] { m_frame.ShowScreen(kScreenUsMap, {.bInformation = true}); });
    player.SaveScreen("gallery_us.png");
    player.Key(kKeyEscape);

    CAirForce raid;
    raid.m_nMission = kStrategicLow;
    raid.m_pStart = &Base("ﾊﾜｲ");
    raid.m_aSlots[0] = {&Air("連山"), CAir::kBombSlot1, 36};
    CUsaTargetSelectDlg choice(&m_frame, &raid);
    player.Start([&] { choice.DoModal(); });
    player.SaveScreen("gallery_us_target.png");
    player.Key(kKeyEscape);
  });
}

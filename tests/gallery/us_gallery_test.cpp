// The map of the US mainland, with its cities: "gallery_us*.png".
#include <gtest/gtest.h>

#include "data/forces/air_array.h"
#include "data/forces/air_force.h"
#include "data/world/base.h"
#include "data/world/base_array.h"
#include "gallery/gallery_session.h"
#include "orders/air/us_target_dialog.h"

using UsGallery = GallerySession;

TEST_F(UsGallery, Map) {
  Header().m_nPhase = kPhaseOperations;
  m_desktop.Play([&](CPlayer& player) {
    player.Start([&] { m_frame.ShowScreen(kScreenUsMap, {.bInformation = true}); });
    player.SaveScreen("gallery_us.png");
    player.Key(kKeyEscape);

    CAirForce raid;
    raid.m_nMission = kStrategicLow;
    raid.m_pStart = m_doc.GetBaseArray().FindByName("ﾊﾜｲ");
    raid.m_aSlots[0] = {m_doc.GetAirArray().FindByName("連山"), 1, 36};
    if (!raid.m_pStart || !raid.m_aSlots[0].m_pType) return;  // without the data folder
    CUsaTargetSelectDlg choice(&m_frame, &raid);
    player.Start([&] { choice.DoModal(); });
    player.SaveScreen("gallery_us_target.png");
    player.Key(kKeyEscape);
  });
}

// The windows that tell of fleets and of what the war has cost: "gallery_fleet*.png" and its neighbours.
#include "doc/totals.h"
#include "frame/commands.h"
#include "gallery/gallery_session.h"
#include "info/force_data_layout.h"
#include "info/info_windows.h"
#include "orders/fleet/fleet_split_dialog.h"
#include "orders/fleet/organize_dialogs.h"
#include "platform/text.h"

namespace {

// Opens the data sheets, lists, totals and organising dialogs for fleets and squadrons and saves a
// picture of each. The tests change the loaded campaign directly where a picture needs something
// special, such as an identified enemy, an empty fleet or large totals. Windows are opened through
// the player, who then presses keys or clicks in whatever window is on top, so the order of the
// steps decides which window is pictured.
class FleetGallery : public GallerySession {
 protected:
  // Takes the first force of that kind and side, so the campaign must have at least one.
  CForce& AnyForce(bool bFleet, int nSide) { return *m_doc.GetForceArray().GetForces(bFleet, nSide)[0]; }
};

TEST_F(FleetGallery, Sheets) {
  CForce& enemy = AnyForce(true, kSideAllies);
  m_desktop.Play([&](CPlayer& player) {
    const auto show = [&](CForce& force, const char* pszFile) {
      player.Start([&] { ShowForceData(force); });
      player.SaveScreen(pszFile);
    };
    show(Fleet("機動部隊"), "gallery_fleet.png");
    // The first picture already shows the sheet as it opens, so the loop clicks the two other
    // tabs. It must follow the fleet's sheet directly, because it works on the window on top.
    for (const int nPage : {1, 2}) {
      player.Click(*static_cast<CFrameWnd&>(player.GetWindow()).GetActiveView(), RectCenter(ForceTab(nPage).place));
      player.SaveScreen(Format("gallery_fleet_page%d.png", nPage));
    }
    show(enemy, "gallery_fleet_sighted.png");
    // The same enemy is pictured before and after this flag changes. The notification in between
    // tells open windows that the force has changed.
    enemy.m_bReconnoitred = true;
    player.Start([&] { NotifyDataChanged(kForceChanged, &enemy); });
    show(enemy, "gallery_fleet_identified.png");
    show(AnyForce(false, kSideJapan), "gallery_squadron.png");
    // A force that has just been added and gets a name and a place but no ships.
    CForce& empty = m_doc.AddForce();
    empty.m_strName = "第九艦隊";
    empty.m_ptPos = {500, 300};
    show(empty, "gallery_fleet_empty.png");
  });
}

TEST_F(FleetGallery, Lists) {
  m_desktop.Play([&](CPlayer& player) {
    player.Start([&] { m_frame.SendCommand(kCmdFleetList); });
    player.SaveScreen("gallery_fleets.png");
    player.Start([&] { m_frame.SendCommand(kCmdSquadronList); });
    player.SaveScreen("gallery_squadrons.png");
  });
}

TEST_F(FleetGallery, Totals) {
  // Comes before the made-up numbers, so that rebuilding can't replace them.
  RebuildTotals(m_doc);
  CSinarioHeader& header = Header();
  for (CShipTotal* p : {&header.m_totalCommissioned, &header.m_totalAlliedSunkAir, &header.m_totalJapaneseSunkSurface})
    for (int i = 0; i < 12; ++i) p->m_aCounters[i] = 120 / (i + 1);
  for (CAirTotal* p : {&header.m_AirTally, &header.m_airAlliedLostInCombat, &header.m_airJapaneseLostToGuns})
    p->m_aRoleTallies = {123456, 65432, 3210, 98};
  m_desktop.Play([&](CPlayer& player) {
    // The first element fixes the pair type, and the second is converted to it.
    for (const auto& [nCommand, pszFile] :
         {std::pair{kCmdShipTotals, "gallery_ship_totals.png"}, {kCmdAirLandTotals, "gallery_air_land_totals.png"}}) {
      player.Start([&, nCommand = nCommand] { m_frame.SendCommand(nCommand); });
      player.SaveScreen(pszFile);
      player.Key(kKeyEscape);
    }
  });
}

// The port with the most ships, and what is organised there.
TEST_F(FleetGallery, Organising) {
  // Bases that aren't Japanese count as 0. The result is an iterator to a pointer, hence the two
  // stars, and the list of bases must not be empty.
  CBase& port = **std::ranges::max_element(m_doc.GetBaseArray(), {}, [this](const CBase* p) {
    return p->IsJapanese() ? m_doc.GetShipArray().GetShipsAtBase(*p).GetSize() : 0;
  });
  CForce& fleet = AnyForce(true, kSideJapan);
  fleet.m_pLink = &port;
  m_desktop.Play([&](CPlayer& player) {
    // Declared outside the started calls, because the dialogs keep a reference to it while the
    // player works in them.
    CShipArray chosen;
    player.Start([&] { AskNewForce(port, true, chosen); });
    for (int i = 0; i < 3; ++i) player.Key(kKeySpace);
    player.SaveScreen("gallery_organize.png");
    player.Key(kKeyRight);
    player.SaveScreen("gallery_organize_page1.png");
    player.Key(kKeyEnter);
    player.SaveScreen("gallery_fleet_settings.png");
    player.Key(kKeyEnter);
    player.SaveScreen("gallery_fleet_name.png");
    // Backs out of the nested dialogs instead of finishing the fleet, so the next dialog starts
    // from the main frame.
    for (int i = 0; i < 2; ++i) player.Key(kKeyEscape);
    player.Start([&] { CFleetReorganizeDlg(&m_frame, fleet).DoModal(); });
    player.SaveScreen("gallery_reorganize.png");
    player.Key(kKeyEscape);
    player.Start([&] { AskFleetSplit(&m_frame, fleet); });
    for (int i = 0; i < 3; ++i) player.Key(kKeySpace);
    player.SaveScreen("gallery_fleet_split.png");
    player.Key(kKeyEscape);
    // Emptied so that nothing chosen for the fleet is carried into the question for a squadron.
    chosen = {};
    player.Start([&] { AskNewForce(port, false, chosen); });
    player.SaveScreen("gallery_organize_squadron.png");
    player.Key(kKeyEscape);
  });
}

}  // namespace

// The windows that tell of fleets and of what the war has cost: "gallery_fleet*.png" and its neighbours.
#include <gtest/gtest.h>

#include "data/forces/force.h"
#include "data/world/base.h"
#include "data/world/base_array.h"
#include "data/world/sinario_header.h"
#include "doc/campaign_files.h"
#include "doc/kavrel_doc.h"
#include "doc/totals.h"
#include "frame/commands.h"
#include "frame/main_frame.h"
#include "gallery/gallery_data.h"
#include "info/force_data_layout.h"
#include "info/info_windows.h"
#include "orders/fleet/fleet_split_dialog.h"
#include "orders/fleet/organize_dialogs.h"
#include "platform/files.h"
#include "platform/player.h"
#include "platform/text.h"
#include "ui/settings.h"

namespace {

class FleetGallery : public testing::Test {
 protected:
  FleetGallery() {
    ProgramFolder = GalleryData.m_strPath;
    SetActiveDoc(&doc);
    ForgetWindowPlaces();
    frame.Open();
    LoadSinario(doc, MakeDataPath("kv3snr4.snr"));
  }
  ~FleetGallery() override { SetActiveDoc(nullptr); }

  CForce& AnyForce(bool bFleet, int nSide) {
    const CForceArray forces = doc.GetForceArray().GetForces(bFleet, nSide);
    return forces.IsEmpty() ? doc.AddForce() : *forces[0];  // without the data folder
  }

  CHeadlessDesktop desktop{{1060, 770}};
  std::vector<std::string> aPlayed;
  CKavrelDoc doc;
  CMainFrame& frame = CWnd::Create<CMainFrame>(std::make_unique<CSoundRecorder>(aPlayed));
};

TEST_F(FleetGallery, Sheets) {
  CForce* pFleet = doc.GetForceArray().FindByName("機動部隊");
  if (!pFleet) pFleet = &AnyForce(true, kSideJapan);
  CForce& enemy = AnyForce(true, kSideAllies);
  desktop.Play([&](CPlayer& player) {
    const auto show = [&](CForce& force, const char* pszFile) {
      player.Start([&] { ShowForceData(force); });
      player.SaveScreen(pszFile);
    };
    show(*pFleet, "gallery_fleet.png");
    for (const int nPage : {1, 2}) {
      player.Click(*static_cast<CFrameWnd&>(player.GetWindow()).GetActiveView(), RectCenter(ForceTab(nPage).place));
      player.SaveScreen(Format("gallery_fleet_page%d.png", nPage));
    }
    show(enemy, "gallery_fleet_sighted.png");
    enemy.m_bReconnoitred = true;
    player.Start([&] { NotifyDataChanged(kForceChanged, &enemy); });
    show(enemy, "gallery_fleet_identified.png");
    show(AnyForce(false, kSideJapan), "gallery_squadron.png");
    CForce& empty = doc.AddForce();
    empty.m_strName = "第九艦隊";
    empty.m_ptPos = {500, 300};
    show(empty, "gallery_fleet_empty.png");
  });
}

TEST_F(FleetGallery, Lists) {
  desktop.Play([&](CPlayer& player) {
    player.Start([&] { frame.SendCommand(kCmdFleetList); });
    player.SaveScreen("gallery_fleets.png");
    player.Start([&] { frame.SendCommand(kCmdSquadronList); });
    player.SaveScreen("gallery_squadrons.png");
  });
}

TEST_F(FleetGallery, Totals) {
  RebuildTotals(doc);
  CSinarioHeader& header = doc.GetSinarioHeader();
  for (CShipTotal* p : {&header.m_totalCommissioned, &header.m_totalAlliedSunkAir, &header.m_totalJapaneseSunkSurface})
    for (int i = 0; i < 12; ++i) p->m_aCounters[i] = 120 / (i + 1);
  for (CAirTotal* p : {&header.m_AirTally, &header.m_airAlliedLostInCombat, &header.m_airJapaneseLostToGuns})
    p->m_aRoleTallies = {123456, 65432, 3210, 98};
  desktop.Play([&](CPlayer& player) {
    for (const auto& [nCommand, pszFile] :
         {std::pair{kCmdShipTotals, "gallery_ship_totals.png"}, {kCmdAirLandTotals, "gallery_air_land_totals.png"}}) {
      player.Start([&, nCommand = nCommand] { frame.SendCommand(nCommand); });
      player.SaveScreen(pszFile);
      player.Key(kKeyEscape);
    }
  });
}

// The port with the most ships, and what is organised there.
TEST_F(FleetGallery, Organising) {
  CBase* pPort = nullptr;
  const CShipArray& ships = doc.GetShipArray();
  for (CBase* p : doc.GetBaseArray())
    if (p->IsJapanese() && (!pPort || ships.GetShipsAtBase(*p).GetSize() > ships.GetShipsAtBase(*pPort).GetSize()))
      pPort = p;
  if (!pPort) pPort = &doc.AddBase();
  CForce& fleet = AnyForce(true, kSideJapan);
  fleet.m_pLink = pPort;
  desktop.Play([&](CPlayer& player) {
    CShipArray chosen;
    player.Start([&] { AskNewForce(*pPort, true, chosen); });
    for (int i = 0; i < 3; ++i) player.Key(kKeySpace);
    player.SaveScreen("gallery_organize.png");
    player.Key(kKeyRight);
    player.SaveScreen("gallery_organize_page1.png");
    player.Key(kKeyEnter);
    player.SaveScreen("gallery_fleet_settings.png");
    player.Key(kKeyEnter);
    player.SaveScreen("gallery_fleet_name.png");
    for (int i = 0; i < 2; ++i) player.Key(kKeyEscape);
    player.Start([&] { CFleetReorganizeDlg(&frame, fleet).DoModal(); });
    player.SaveScreen("gallery_reorganize.png");
    player.Key(kKeyEscape);
    player.Start([&] { AskFleetSplit(&frame, fleet); });
    for (int i = 0; i < 3; ++i) player.Key(kKeySpace);
    player.SaveScreen("gallery_fleet_split.png");
    player.Key(kKeyEscape);
    chosen = {};
    player.Start([&] { AskNewForce(*pPort, false, chosen); });
    player.SaveScreen("gallery_organize_squadron.png");
    player.Key(kKeyEscape);
  });
}

}  // namespace

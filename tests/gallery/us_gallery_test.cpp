// The map of the US mainland, with its cities: "gallery_us*.png".
#include <gtest/gtest.h>

#include "data/forces/air_array.h"
#include "data/forces/air_force.h"
#include "data/world/base.h"
#include "data/world/base_array.h"
#include "data/world/sinario_header.h"
#include "doc/campaign_files.h"
#include "doc/kavrel_doc.h"
#include "frame/main_frame.h"
#include "gallery/gallery_data.h"
#include "orders/air/us_target_dialog.h"
#include "platform/files.h"
#include "platform/player.h"
#include "ui/settings.h"

TEST(UsGallery, Map) {
  CHeadlessDesktop desktop{{1060, 770}};
  ProgramFolder = GalleryData.m_strPath;
  CKavrelDoc doc;
  SetActiveDoc(&doc);
  ForgetWindowPlaces();
  std::vector<std::string> aPlayed;
  CMainFrame& frame = CWnd::Create<CMainFrame>(std::make_unique<CSoundRecorder>(aPlayed));
  frame.Open();
  LoadSinario(doc, MakeDataPath("kv3snr4.snr"));
  doc.GetSinarioHeader().m_nPhase = kPhaseOperations;
  desktop.Play([&](CPlayer& player) {
    player.Start([&] { frame.ShowScreen(kScreenUsMap, {.bInformation = true}); });
    player.SaveScreen("gallery_us.png");
    player.Key(kKeyEscape);

    CAirForce raid;
    raid.m_nMission = kStrategicLow;
    raid.m_pStart = doc.GetBaseArray().FindByName("ﾊﾜｲ");
    raid.m_aSlots[0] = {doc.GetAirArray().FindByName("連山"), 1, 36};
    if (!raid.m_pStart || !raid.m_aSlots[0].m_pType) return;  // without the data folder
    CUsaTargetSelectDlg choice(&frame, &raid);
    player.Start([&] { choice.DoModal(); });
    player.SaveScreen("gallery_us_target.png");
    player.Key(kKeyEscape);
  });
  SetActiveDoc(nullptr);
}

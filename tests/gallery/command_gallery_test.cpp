// The command window with what it tells and offers: "gallery_commands*.png".
#include <gtest/gtest.h>

#include "data/forces/force.h"
#include "data/world/base.h"
#include "data/world/sinario_header.h"
#include "doc/campaign_files.h"
#include "doc/kavrel_doc.h"
#include "doc/work/scale_work.h"
#include "frame/command_window.h"
#include "frame/commands.h"
#include "frame/frame_services.h"
#include "frame/main_frame.h"
#include "gallery/gallery_data.h"
#include "info/weather_dialogs.h"
#include "info/weather_layout.h"
#include "platform/files.h"
#include "platform/player.h"
#include "platform/text.h"
#include "ui/settings.h"

TEST(CommandGallery, BasesAndFleets) {
  CHeadlessDesktop desktop{{1060, 770}};
  ProgramFolder = GalleryData.m_strPath;
  CKavrelDoc doc;
  SetActiveDoc(&doc);
  ForgetWindowPlaces();
  std::vector<std::string> aPlayed;
  CMainFrame& frame = CWnd::Create<CMainFrame>(std::make_unique<CSoundRecorder>(aPlayed));
  frame.Open();
  LoadSinario(doc, MakeDataPath("kv3snr4.snr"));
  CSinarioHeader& header = doc.GetSinarioHeader();
  header.m_nPhase = kPhaseOperations;
  header.m_nJapaneseCommands = 12;
  frame.ShowScreen(kScreenMainMap, {.bNoTitle = true});
  desktop.Play([&](CPlayer& player) {
    const auto window = [&] { return dynamic_cast<CCommandWnd*>(frame.m_pCommandWnd.Get()); };
    const auto show = [&](CBasePoint& unit, CPoint at, const char* pszName) {
      MAINMAPCOMMAND = at;
      player.Start([&] {
        CBasePointArray units;
        units.Add(&unit);
        OpenCommandWnd(units);
      });
      const int nHeight = unit.IsBase() ? kCommandBaseHeight : kCommandForceHeight;
      for (int i = 0; i < kCommandPages && window(); ++i) {
        player.Click(*window(), RectCenter(CommandTab(i, nHeight)));
        player.SaveScreen(Format("gallery_commands_%s%d.png", pszName, i + 1));
      }
      if (window()) player.Click(*window(), {150, nHeight + 10});
      player.SaveScreen(Format("gallery_commands_%s_list.png", pszName));
      if (unit.IsBase() && unit.IsJapanese()) {  // a list over a list
        player.Click(*desktop.GetTopWindows().back(), RectCenter(OrderFace(1, kOrderNormal)));
        player.SaveScreen(Format("gallery_commands_%s_lists.png", pszName));
      }
      player.Start([] { CloseCommandWnd(); });
    };
    for (CBase* p : doc.GetBaseArray())
      if (p->m_strName == "呉" || p->m_strName == "ﾊﾜｲ") show(*p, {200, 150}, p->IsJapanese() ? "base" : "enemy");
    if (CForce* pFleet = doc.GetForceArray().FindByName("機動部隊")) show(*pFleet, {200, 150}, "fleet");
    const CForceArray squadrons = doc.GetForceArray().GetForces(false, kSideJapan);
    if (!squadrons.IsEmpty()) show(*squadrons[0], {200, 150}, "squadron");
    player.Start([&] { frame.SendCommand(kCmdRailways); });
    player.SaveScreen("gallery_railways.png");
    player.Key(kKeyEscape);
    player.Start([&] { frame.SendCommand(kCmdRutes); });
    player.SaveScreen("gallery_rutes.png");
    player.Key(kKeyEscape);
    player.Start([&] { frame.SendCommand(kCmdWeather); });
    player.Click(player.GetWindow(), RectCenter(kClimateMap));
    player.SaveScreen("gallery_climate.png");
    player.Key(kKeyEscape);
    CWeatherInfoDlg weather(&frame);
    player.Start([&] { weather.DoModal(); });
    player.SaveScreen("gallery_weather.png");
    player.Key(kKeyEscape);
  });
  SetActiveDoc(nullptr);
}

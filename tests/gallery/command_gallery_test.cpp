// The command window with what it tells and offers: "gallery_commands*.png".
#include "frame/command_window.h"
#include "frame/commands.h"
#include "frame/frame_services.h"
#include "gallery/gallery_session.h"
#include "info/weather_dialogs.h"
#include "info/weather_layout.h"
#include "platform/text.h"
#include "ui/settings.h"

using CommandGallery = GallerySession;

// Opens the command window on a Japanese base, an enemy base, a fleet and a squadron in turn, and
// saves each page and the list behind an order. After that come windows opened by commands of the
// frame and a weather dialog run directly.
TEST_F(CommandGallery, BasesAndFleets) {
  Header().m_nPhase = kPhaseOperations;
  Header().m_nJapaneseCommands = 12;
  m_frame.ShowScreen(kScreenMainMap, {.bNoTitle = true});
  m_desktop.Play([&](CPlayer& player) {
    // Looked up anew at each use, because a click may close or replace the window; the result is
    // null when there is none.
    const auto window = [&] { return dynamic_cast<CCommandWnd*>(m_frame.m_pCommandWnd.Get()); };
    const auto show = [&](CBasePoint& unit, const char* pszName) {
      MAINMAPCOMMAND = {200, 150};
      player.Start([&] {
        CBasePointArray units;
        units.Add(&unit);
        OpenCommandWnd(units);
      });
      // Tabs and orders are placed by this height, which differs between bases and forces.
      const int nHeight = unit.IsBase() ? kCommandBaseHeight : kCommandForceHeight;
      for (int i = 0; i < kCommandPages && window(); ++i) {
        player.Click(*window(), RectCenter(CommandTab(i, nHeight)));
        player.SaveScreen(Format("gallery_commands_%s%d.png", pszName, i + 1));
      }
      if (window()) player.Click(*window(), {150, nHeight + 10});
      player.SaveScreen(Format("gallery_commands_%s_list.png", pszName));
      if (unit.IsBase() && unit.IsJapanese()) {  // a list over a list
        // The last of the top windows is the list just opened, and its rows count from 1.
        player.Click(*m_desktop.GetTopWindows().back(), RectCenter(OrderFace(1, kOrderNormal)));
        player.SaveScreen(Format("gallery_commands_%s_lists.png", pszName));
      }
      player.Start([] { CloseCommandWnd(); });
    };
    show(Base("呉"), "base");
    show(Base("ﾊﾜｲ"), "enemy");
    show(Fleet("機動部隊"), "fleet");
    // At least one such force must exist in the loaded data, since the first is taken.
    show(*m_doc.GetForceArray().GetForces(false, kSideJapan)[0], "squadron");
    player.Start([&] { m_frame.SendCommand(kCmdRailways); });
    player.SaveScreen("gallery_railways.png");
    player.Key(kKeyEscape);
    player.Start([&] { m_frame.SendCommand(kCmdRutes); });
    player.SaveScreen("gallery_rutes.png");
    player.Key(kKeyEscape);
    player.Start([&] { m_frame.SendCommand(kCmdWeather); });
    player.Click(player.GetWindow(), RectCenter(kClimateMap));
    player.SaveScreen("gallery_climate.png");
    player.Key(kKeyEscape);
    CWeatherInfoDlg weather(&m_frame);
    // DoModal waits inside Start while the player goes on: the picture is taken and Escape sent
    // with the dialog still open.
    player.Start([&] { weather.DoModal(); });
    player.SaveScreen("gallery_weather.png");
    player.Key(kKeyEscape);
  });
}

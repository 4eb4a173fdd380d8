// The menus of the game and all that they open: "gallery_menu_*.png". Then what a player meets before a game, and the
// small dialogs of editors: "gallery_begin_*.png", "gallery_small_*.png".
#include <algorithm>

#include "app/trace_windows.h"
#include "data/world/base_array.h"
#include "data/world/carry.h"
#include "doc/save_slot_dialogs.h"
#include "doc/save_slots.h"
#include "editor/cargo_dialog.h"
#include "editor/name_pick_dialog.h"
#include "editor/sea_route_editor.h"
#include "editor/stockpile_editor.h"
#include "editor/turn_set_dialog.h"
#include "editor/type_list_dialogs.h"
#include "frame/commands.h"
#include "frame/frame_services.h"
#include "frame/menus.h"
#include "frame/turn_banner_dialog.h"
#include "gallery/gallery_session.h"
#include "info/history_settings_dialog.h"
#include "map/main_map_view.h"
#include "map/map_commands.h"
#include "new_game/open_game.h"
#include "new_game/sinario_settings_dialogs.h"
#include "phases/scenario_start.h"
#include "ui/file_dialog.h"
#include "ui/steps.h"

namespace {

// They leave the program or the phase, or open other programs.
constexpr int kNotPressed[] = {kCommandExit, kCmdNewSinario, kCmdContinue,   kCmdEndPhase,
                               kCmdSkip1,    kCmdSkip10,     kCmdSkip50,     kCmdHomePage,
                               kCmdAdvice,   kCmdManual,     kCmdWeaponBook, kCmdPrintedMap};

// Everything the menus open is photographed from one common state: a scenario that has been opened
// and started, in the operations phase, with the main map on the frame. The tests follow one
// pattern: something is opened through player.Start, a picture is saved, and CloseAll brings the
// player back to the frame. What a test changes in layers, screens or save slots is put back by
// hand, as the next picture would show it.
class MenuGallery : public GallerySession {
 protected:
  MenuGallery() {
    OpenSinario(m_doc, MakeDataPath("kv3snr4.snr"));
    StartScenario(m_doc);
    Header().m_nPhase = kPhaseOperations;
    Header().m_nJapaneseCommands = 12;
    m_frame.ShowScreen(kScreenMainMap, {.bNoTitle = true});
  }

  // Asks for the player's window anew on each pass, since closing one may uncover another beneath
  // it. It stops at the frame or after five tries, so a window that refuses to close fails the
  // check with its caption and doesn't hang the test.
  void CloseAll(CPlayer& player) {
    for (int i = 0; i < 5 && &player.GetWindow() != &m_frame; ++i) {
      CWnd& window = player.GetWindow();
      player.Start([&] { window.PostClose(); });
    }
    EXPECT_EQ(&player.GetWindow(), &m_frame) << player.GetWindow().GetCaption() << " stays open";
  }
  // Goes down the menu tree depth first. The pictures are named after the command number, so two
  // entries with the same command would write the same picture.
  void Open(CPlayer& player, const std::vector<CMenuItem>& aItems) {
    for (const CMenuItem& item : aItems) {
      // The submenu comes before the test below, because an entry without a command of its own may
      // still hold entries that have one.
      Open(player, item.aItems);
      if (!item.nCommand || std::ranges::find(kNotPressed, item.nCommand) != std::end(kNotPressed)) continue;
      player.Start([&] { m_frame.SendCommand(item.nCommand); });
      player.SaveScreen("gallery_menu_" + std::to_string(item.nCommand) + ".png");
      CloseAll(player);
      // A command may have changed the screen, so the main map is shown again and the next command
      // starts from the same place.
      player.Start([&] {
        m_frame.PostStep(kStepScaleOff);
        m_frame.ShowScreen(kScreenMainMap, {.bNoTitle = true});
      });
    }
  }
  // Side by side, as large as they are.
  void ShowDialogs(CPlayer& player, const char* pszName, std::initializer_list<std::pair<CDialog*, CPoint>> dialogs) {
    // Modeless, so that several can stand in one picture. The lambda copies the pointer and the
    // point out of the pair and holds no reference to the loop's bindings.
    for (const auto& [pDialog, at] : dialogs)
      player.Start([pDialog = pDialog, at = at] {
        pDialog->CreateModeless();
        pDialog->SetPosition(at);
      });
    player.SaveScreen(std::string("gallery_small_") + pszName + ".png");
    // The dialogs belong to the caller and are only ended here, which clears the screen for the
    // next group.
    for (const auto& [pDialog, at] : dialogs) player.Start([pDialog = pDialog] { pDialog->EndDialog(kCancel); });
  }
};

}  // namespace

TEST_F(MenuGallery, WhatTheMenusOpen) {
  m_desktop.Play([&](CPlayer& player) { Open(player, MakeFrameMenu(kOperationsMenu).aItems); });
}

TEST_F(MenuGallery, TheMenusThemselves) {
  m_desktop.Play([&](CPlayer& player) {
    player.Key('F', {.bAlt = true});
    // The picture comes before the key, so bar0 is the menu that Alt+F opened, and each press of
    // Right leads to the next one.
    for (int i = 0; i < static_cast<int>(MakeFrameMenu(kOperationsMenu).aItems.size()); ++i) {
      player.SaveScreen("gallery_menu_bar" + std::to_string(i) + ".png");
      player.Key(kKeyRight);
    }
    player.Key(kKeyEscape);
    // RightClick takes no place of its own and acts where the pointer was left, so the move must
    // come first.
    player.MoveTo(*m_frame.GetActiveView(), {700, 300});
    player.RightClick();
    player.SaveScreen("gallery_menu_map.png");
    player.Key(kKeyEscape);
  });
}

TEST_F(MenuGallery, LayersOfTheMap) {
  m_desktop.Play([&](CPlayer& player) {
    // One layer to a picture. All are cleared after it, or layer 5 would be drawn with 0 to 4
    // still on. The clearing needs no refresh, as the next round refreshes after its own toggle.
    for (int i = 0; i < kMapLayerCount; ++i) {
      player.Start([&] {
        ToggleMapLayer(m_doc, kMainMap, static_cast<EMapLayer>(i));
        RefreshMainMap();
      });
      player.SaveScreen("gallery_menu_layer" + std::to_string(i) + ".png");
      player.Start([&] { m_doc.Work().m_pMapDisplay->m_aLayers[kMainMap] = {}; });
    }
  });
}

TEST_F(MenuGallery, Goals) {
  m_desktop.Play([&](CPlayer& player) {
    for (const int nSinario : {1, 7, 11, 12}) {
      // Each round loads another scenario into the same document, so the window of the last one
      // has to be closed before this.
      OpenSinario(m_doc, MakeDataPath("kv3snr" + std::to_string(nSinario) + ".snr"));
      player.Start([&] { m_frame.SendCommand(kCmdTurnInfo); });
      player.SaveScreen("gallery_menu_goals" + std::to_string(nSinario) + ".png");
      CloseAll(player);
    }
  });
}

TEST_F(MenuGallery, BeforeAGame) {
  m_desktop.Play([&](CPlayer& player) {
    for (const EScreen screen : {kScreenSinarioSelection, kScreenSinarioCaption, kScreenUserEdit}) {
      player.Start([&] { m_frame.ShowScreen(screen, {.nSinario = 4}); });
      player.SaveScreen("gallery_begin_" + std::to_string(screen) + ".png");
    }
    for (const bool bStart : {true, false}) {
      // DoModal is still running while the pictures below are taken. The dialog is a temporary
      // that lives until that call returns, which CloseAll brings about.
      player.Start([&] { CSinarioSettingDlg(&m_frame, m_doc, bStart).DoModal(); });
      // True gives "gallery_begin_settings.png", false "gallery_begin_settings_later.png".
      player.SaveScreen(std::string("gallery_begin_settings") + (bStart ? "" : "_later") + ".png");
      player.ClickButton("戦闘解決設定");
      player.SaveScreen(std::string("gallery_begin_battles") + (bStart ? "" : "_later") + ".png");
      CloseAll(player);
    }
  });
}

TEST_F(MenuGallery, SavedGames) {
  // Slots 2 and 3 are left out, so the list is also seen with a gap between saved games.
  constexpr int kUsed[] = {0, 1, 4};
  for (const int nSlot : kUsed) SaveSlot(m_doc, nSlot, nSlot ? "ミッドウェー作戦の前、柱島泊地" : "");
  m_desktop.Play([&](CPlayer& player) {
    player.Start([&] { CSaveSlotDlg(&m_frame, m_doc, false).DoModal(); });
    player.SaveScreen("gallery_small_slots.png");
    CloseAll(player);
  });
  // The slots outlive the test, so it erases the ones it wrote. CloseAll only uses EXPECT, so a
  // window left open doesn't skip this.
  for (const int nSlot : kUsed) EraseSlot(nSlot);
}

TEST_F(MenuGallery, EntriesOfEditors) {
  // The dialogs are made inside the lambdas and work on these editors, which therefore have to
  // outlive them.
  CSeaRouteEditor rutes;
  CStockpileEditor stocks;
  m_desktop.Play([&](CPlayer& player) {
    player.Start([&] { CEditorDlg(&m_frame, "航路", rutes).DoModal(); });
    player.ClickButton("追加");  // a point
    player.SaveScreen("gallery_small_point.png");
    CloseAll(player);
    player.Start([&] { CEditorDlg(&m_frame, CStockpileEditor::kCaption, stocks).DoModal(); });
    player.MoveTo(player.GetWindow(), {200, 60});  // an engine
    player.DoubleClick();
    player.SaveScreen("gallery_small_stock.png");
    CloseAll(player);
  });
}

TEST_F(MenuGallery, SmallDialogs) {
  std::vector<std::string> aNames;
  // Both the name list and the count list below are filled with these names, so they show as many
  // rows as there are aircraft.
  for (const CAir* pAir : m_doc.GetAirArray()) aNames.push_back(pAir->m_strName);
  CNamePickDlg name(&m_frame, "個艦名選択", aNames, 3);
  CNamedCountDlg count(&m_frame, "航空機編集", aNames, {"未飛行", "飛行済"});
  CCarryList cargo;
  // Each material gets the same five digits, to show whether wide numbers fit their fields.
  for (int i = 0; i < kMaterialCount; ++i) cargo.Add(i, 12345);
  CCargoEditDlg carried(&m_frame, cargo);
  CTurnSetDlg turn(&m_frame, 1500);
  CHistorySettingsDlg history(&m_frame, Header());
  CFileDialog file(&m_frame, {CFileRequest::kOpen, "SNR", "ｼﾅﾘｵ(*.SNR)|*.SNR|全てのﾌｧｲﾙ(*.*)|*.*||"});
  CSaveNameDlg save(&m_frame, Header(), true, true), load(&m_frame, Header(), false, false);
  CTurnBannerDlg banner(&m_frame);
  m_desktop.Play([&](CPlayer& player) {
    // The four corners make a grid of two by two: columns at x 10 and 430, rows at y 10 and 400.
    ShowDialogs(player, "editing",
                {{&name, {10, 10}}, {&count, {430, 10}}, {&carried, {10, 400}}, {&turn, {430, 400}}});
    ShowDialogs(player, "files", {{&file, {10, 10}}, {&save, {10, 450}}, {&load, {520, 450}}});
    ShowDialogs(player, "history", {{&history, {10, 10}}});
    ShowDialogs(player, "banner", {{&banner, {200, 200}}});
    player.Start([&] {
      m_frame.ShowScreen(kScreenMainMap, {.bNoTitle = true});
      // The cast is unchecked and holds only because the main map was made the active view on the
      // line before.
      static_cast<CMainMapView*>(m_frame.GetActiveView())->CreateWeatherControls();
    });
    player.SaveScreen("gallery_small_weather.png");
  });
  CCheckReportManager trace;
  m_desktop.Play([&](CPlayer& player) {
    player.Start([&] {
      // All sixty lines go to trace window 1, which Find(1) can give only once it exists. The
      // lines come first for that reason.
      for (int i = 0; i < 60; ++i) trace.AddLine(1, "陸上作戦 鄭州>石家荘 大勝 1080:456", "CPU陸上作戦チェック");
      trace.Find(1)->BringToTop();
    });
    player.SaveScreen("gallery_small_trace.png");
    // Taken down by hand while the desktop is still playing, before trace itself goes out of
    // scope.
    player.Start([&] { trace.Find(1)->DestroyWindow(); });
  });
}

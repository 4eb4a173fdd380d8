// Every menu bar of the game as a player uses it, by the mouse and by keys: what looks as if it could be chosen acts,
// or says why not.
#include <algorithm>
#include <cstring>
#include <set>

#include "app/trace_windows.h"
#include "data/forces/army_array.h"
#include "data/world/base.h"
#include "editor/army_editor.h"
#include "fixtures/campaign.h"
#include "frame/commands.h"
#include "frame/frame_services.h"
#include "frame/menus.h"
#include "frame/screens.h"
#include "map/large_map_frame.h"
#include "new_game/open_game.h"
#include "phases/scenario_start.h"
#include "platform/check_flags.h"
#include "platform/menu_window.h"
#include "platform/trace.h"
#include "ui/record_list.h"
#include "ui/steps.h"

namespace {

using CWay = std::vector<int>;  // from the bar down to the entry

// Collects the way to each entry that can be chosen, going down into submenus. A separating line
// is left out but still counts as an index: a first menu with an entry, a line and an entry gives
// {0, 0} and {0, 2}. A bar entry without a submenu gives a way of one index.
void ListWays(const std::vector<CMenuItem>& aItems, const CWay& from, std::vector<CWay>& aWays) {
  for (int i = 0; i < static_cast<int>(aItems.size()); ++i) {
    CWay way = from;
    way.push_back(i);
    if (!aItems[i].aItems.empty())
      ListWays(aItems[i].aItems, way, aWays);
    else if (!aItems[i].IsLine())
      aWays.push_back(way);
  }
}

// The way must have at least one index and must fit this menu.
const CMenuItem& GetItem(const std::vector<CMenuItem>& aItems, const CWay& way) {
  const CMenuItem* pItem = &aItems[way[0]];
  for (size_t i = 1; i < way.size(); ++i) pItem = &pItem->aItems[way[i]];
  return *pItem;
}

// Looks at the topmost window alone, so the result is the deepest open submenu, or null when
// something else lies on top.
CMenuWindow* FindMenu() {
  const auto& tops = Desktop().GetTopWindows();
  return tops.empty() ? nullptr : dynamic_cast<CMenuWindow*>(tops.back());
}

// Chooses menu entries and checks that something comes of them. PressAll lists the entries of a
// frame and gives them to Press, which calls PressAll again for a frame that opens with a menu of
// its own. The set m_pressed ends this recursion, because a command is taken once for each window
// caption.
class MenuBars : public CampaignSession {
 protected:
  MenuBars() {
    DebugMode = true;
    m_traces.ReceiveTrace();
    // Empty music files, so that the commands that play music find them.
    for (int i = 1; i < 30; ++i) WriteWholeFile(m_folder / Format("kv3bgm%d.mid", i), {});
  }
  ~MenuBars() override { DebugMode = false; }

  // Loads the scenario from the start and shows the screen of the phase. Press calls it again when
  // a command has left that screen, so the next entry finds a fresh game.
  void Begin(int nPhase) {
    m_nPhase = nPhase;
    m_frame.PostStep(kStepScaleOff);
    OpenSinario(m_doc, MakeDataPath("kv3snr4.snr"));
    StartScenario(m_doc);
    Header().m_nPhase = nPhase;
    Header().m_nJapaneseCommands = 12;
    const CPhaseScreen& screen = GetPhaseScreen(nPhase);
    m_frame.ShowScreen(screen.screen, {.bCentral = screen.bCentral, .bNoTitle = true});
    m_frame.SetMenu(MakeFrameMenu(screen.nMenu));  // the title's was there before the debug mode
  }

  struct CSight {
    std::vector<uint32_t> aPixels;
    size_t nWindows;  // without its picture one may be as dark as what it lies on
    bool operator==(const CSight&) const = default;
  };
  CSight Look(CPlayer& player) {
    // The pointer goes to the same corner before each look and the windows get a second to settle.
    // Otherwise an entry lit by the pointer would pass for an effect of the command.
    player.MoveTo({1, 1});
    player.Wait(1000);
    const CPicture& screen = player.GetScreen();
    CSight sight;
    for (int y = 0; y < screen.GetSize().cy; ++y)
      sight.aPixels.insert(sight.aPixels.end(), screen.GetRow(y), screen.GetRow(y) + screen.GetSize().cx);
    sight.nWindows = Desktop().GetTopWindows().size();
    return sight;
  }

  // False: it is grey.
  bool ChooseByMouse(CPlayer& player, CFrameWnd& frame, const CWay& way) {
    auto& bar = dynamic_cast<CMenuBar&>(*frame.GetChild(0xE801));
    // For a way of one index this click is already the choice. For longer ways it opens the first
    // menu, and moving over the entries opens the others.
    player.Click(bar, RectCenter(bar.GetItemRect(way[0])));
    bool bEnabled = true;
    for (size_t i = 1; i < way.size(); ++i) {
      CMenuWindow* const pMenu = FindMenu();
      if (!pMenu) throw std::runtime_error("No menu opens in " + frame.GetCaption());
      player.MoveTo(*pMenu, RectCenter(pMenu->GetItemRect(way[i])));
      // Read before the click, since the menu closes with it. The value that counts is that of the
      // last entry.
      bEnabled = pMenu->GetItems()[way[i]].bEnabled;
    }
    if (way.size() > 1 && bEnabled) player.Click();
    return bEnabled;
  }
  bool ChooseByKeys(CPlayer& player, CFrameWnd& frame, const CWay& way) {
    // Presses Down until the entry is lit. The limit of 100 ends the search if it cannot be
    // reached.
    const auto goTo = [&](int i) {
      for (int n = 0; n < 100 && FindMenu() && FindMenu()->GetLit() != i; ++n) player.Key(kKeyDown);
    };
    // This is F10, which leads into the menu bar.
    player.Key(kKeyF1 + 9);
    // An entry with a submenu is reached from the first one by way[0] steps to the right, one
    // without by going down.
    if (!frame.GetMenu().aItems[way[0]].aItems.empty())
      for (int i = 0; i < way[0]; ++i) player.Key(kKeyRight);
    else
      goTo(way[0]);
    for (size_t i = 1; i < way.size(); ++i) {
      // The first menu is open already, so Right is needed from the second level on.
      if (i > 1) player.Key(kKeyRight);
      goTo(way[i]);
    }
    if (!FindMenu()) throw std::runtime_error("No menu opens by key in " + frame.GetCaption());
    const bool bEnabled = FindMenu()->GetItems()[way.back()].bEnabled;
    if (bEnabled) player.Key(kKeyEnter);
    return bEnabled;
  }

  // Closes whatever has opened since the list was made, the topmost first, one attempt in each
  // round and at most 40 rounds.
  void CloseAllBut(CPlayer& player, const std::vector<CWnd*>& before) {
    for (int i = 0; i < 40; ++i) {
      const auto& tops = Desktop().GetTopWindows();
      const auto it = std::find_if(tops.rbegin(), tops.rend(), [&](CWnd* p) {
        return std::find(before.begin(), before.end(), p) == before.end() && p->IsVisible();
      });
      if (it == tops.rend()) return;
      const bool bNewActive = std::find(before.begin(), before.end(), Desktop().GetActiveWindow()) == before.end();
      // A menu is left by Escape. Other windows are asked to close, but each fourth round tries
      // Escape on a new active window, for those that do not follow the request.
      if (FindMenu() || (i % 4 == 3 && bNewActive))
        player.Key(kKeyEscape);
      else
        player.Start([p = CRef<CWnd>(*it)] {
          // Tested when it runs, as the window may have gone by then.
          if (p) p->PostClose();
        });
    }
  }

  // Chooses one entry and compares the screen and the stored game before and after. A change in
  // either is enough, and so is an entry that is marked as checked. Afterwards it follows a new
  // frame, closes what has opened and restores the phase if needed.
  void Press(CPlayer& player, CFrameWnd& frame, const CWay& way, bool bByKeys) {
    // A copy, because the command may change the menu.
    const CMenuItem item = GetItem(frame.GetMenu().aItems, way);
    const std::vector<CWnd*> before = Desktop().GetTopWindows();
    player.Start([&] { frame.Activate(); });
    const bool bList = dynamic_cast<CReportView*>(frame.GetActiveView());  // sorts only
    const CSight old = Look(player);
    // A report list can only be sorted, so storing the game for it would tell nothing.
    const CBytes game = bList ? CBytes() : StoreGame(m_doc);
    if (bByKeys ? ChooseByKeys(player, frame, way) : ChooseByMouse(player, frame, way)) {
      ++m_nChosen;
      // What was chosen already, or sorts alike, is marked as chosen.
      if (Look(player) == old && !frame.AskCommand(item.nCommand).bChecked && (bList || StoreGame(m_doc) == game))
        ADD_FAILURE() << "nothing happens: " << frame.GetCaption() << " " << item.strText;
    }
    auto* const pOther = dynamic_cast<CFrameWnd*>(Desktop().GetActiveWindow());
    // Must come before the closing below, which would take the new frame away.
    if (pOther && pOther != &frame && pOther != &m_frame) PressAll(player, *pOther);
    CloseAllBut(player, before);
    if (&frame == &m_frame && !m_frame.IsShowing(GetPhaseScreen(m_nPhase).screen))
      player.Start([&] { Begin(m_nPhase); });
  }

  // Each once, by mouse and by keys in turns. Whatever opens with a menu bar of its own follows.
  void PressAll(CPlayer& player, CFrameWnd& frame) {
    std::vector<CWay> aWays;
    ListWays(frame.GetMenu().aItems, {}, aWays);
    // The main frame goes by an empty name, so a command tried in one phase is not tried again in
    // the next.
    const std::string strWindow = &frame == &m_frame ? "" : frame.GetCaption();
    bool bByKeys = false;
    for (const CWay& way : aWays)
      if (m_pressed.insert({strWindow, GetItem(frame.GetMenu().aItems, way).nCommand}).second) {
        Press(player, frame, way, bByKeys);
        bByKeys = !bByKeys;
      }
  }

  CCheckReportManager m_traces;
  int m_nPhase = 0;
  int m_nChosen = 0;
  std::set<std::pair<std::string, int>> m_pressed;
};

}  // namespace

TEST_F(MenuBars, ActOrSayWhyNot) {
  for (const int nCommand : {kCmdEndPhase, kCmdSkip1, kCmdSkip10, kCmdSkip50, kCmdContinue})
    m_pressed.insert({"", nCommand});  // those leave the phase
  m_desktop.Play([&](CPlayer& player) {
    for (const int nPhase : {kPhaseOperations, kPhaseTitle, kPhaseEditing, kPhaseDiplomacy, kPhaseLocalShipBuilding,
                             kPhaseSubmarineMission1}) {
      player.Start([&] { Begin(nPhase); });
      PressAll(player, m_frame);
    }
  });
  // Grey entries are not counted. Without this limit the test would pass even if nearly all were
  // grey.
  EXPECT_GT(m_nChosen, 200);
}

TEST_F(MenuBars, OfTheLargeMapDoTheSame) {
  m_desktop.Play([&](CPlayer& player) {
    player.Start([&] {
      Begin(kPhaseOperations);
      OpenLargeMap({500, 300});
      GetLargeMap()->ShowPhase(kOperationsMenu);  // until a phase begins it has no menu
    });
    CFrameWnd& map = *GetLargeMap();
    for (const CWay& way : {CWay{1, 1, 0}, CWay{4, 0}}) {  // a list, the version
      const int nBefore = m_nChosen;
      // The way of three indices goes by mouse, that of two by keys.
      Press(player, map, way, way.size() == 2);
      EXPECT_GT(m_nChosen, nBefore) << "it is grey";
    }
  });
}

TEST_F(MenuBars, ThePopUpOfTheLargeMapOpensTheEditorOfAnArmy) {
  CheckFlags[CF_DATA_FREE] = true;
  m_desktop.Play([&](CPlayer& player) {
    player.Start([&] { Begin(kPhaseOperations); });
    // Looked up after Begin, which loads the armys' game anew.
    const CArmy& army = *m_doc.GetArmyArray().FindFirstGarrison();
    player.Start([&] { OpenLargeMap(army.m_pBase->m_ptPos); });
    CLargeMapView& map = GetLargeMap()->GetMap();
    // Opens the pop-up with a right click on the base of the army and picks the entry by its text,
    // since its place in the menu may vary.
    const auto choose = [&](const std::string& strText) {
      player.MoveTo(map, map.MapToClient(army.m_pBase->m_ptPos));
      player.RightClick();
      CMenuWindow* const pMenu = FindMenu();
      const auto& aItems = pMenu->GetItems();
      const auto it = std::ranges::find(aItems, strText, &CMenuItem::strText);
      ASSERT_NE(it, aItems.end()) << strText;
      player.Click(*pMenu, RectCenter(pMenu->GetItemRect(static_cast<int>(it - aItems.begin()))));
    };
    choose("軍情報拡大マップ表示");
    choose(army.m_strName + "ｴﾃﾞｨｯﾄ");
    // The casts to references throw if the window that opened is not the editor.
    auto& editor = dynamic_cast<CArmyEditor&>(*dynamic_cast<CFrameWnd&>(player.GetWindow()).GetActiveView());
    EXPECT_EQ(editor.GetCurrentRecord(), &army);
  });
  // The flags are shared with other tests, so this one is put back.
  CheckFlags[CF_DATA_FREE] = false;
}

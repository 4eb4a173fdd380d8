// A player who presses whatever he meets, and who saves, loads and begins games in the middle of all. Nothing that he
// does may crash the program or shut him out of it.
//
//   MONKEY_INPUTS=100000 MONKEY_SEED=7 build/test/test_monkey
//   MONKEY_SCENARIO=4 MONKEY_TURNS=20   the game is this scenario after so many turns, else a small one
//   MONKEY_DEBUG=1                      with the editors of those who make scenarios
#include <gtest/gtest.h>
#include <unistd.h>

#include <algorithm>
#include <deque>
#include <filesystem>
#include <random>
#include <stdexcept>

#include "app/app.h"
#include "data/world/days.h"
#include "data/world/sinario_header.h"
#include "doc/campaign_files.h"
#include "doc/save_slots.h"
#include "fixtures/full_campaign.h"
#include "fixtures/read_number.h"
#include "frame/frame_services.h"
#include "frame/main_frame.h"
#include "frame/turn_runner.h"
#include "platform/files.h"
#include "platform/player.h"
#include "platform/random.h"
#include "platform/text.h"
#include "platform/trace.h"
#include "scenario_compiler/compile.h"
#include "ui/file_dialog.h"
#include "ui/question.h"
#include "ui/settings.h"

namespace fs = std::filesystem;

namespace {

constexpr int kInputsPerReturn = 200;  // so often he wants to be back at the main frame
constexpr int kMostReturnKeys = 5000;  // a great raid lasts, and a landing asks for an order each round
constexpr size_t kRemembered = 20;
constexpr int kBattleMs = 300;

// The computer plays both sides, to the operations of that turn.
void PlayTurns(CKavrelDoc& doc, int nTurns) {
  CTurnRunner runner(doc);
  runner.m_aStops = {kPhaseOperations};
  doc.GetSinarioHeader().m_nPhase = kPhaseGameSettings;
  AdvancePhase(doc);
  runner.Run();
  for (int i = 0; i < nTurns; ++i) {
    EndPhaseByPlayer(doc);
    runner.Run();
  }
}

// A program folder with two scenarios and a saved game.
class CGameFolder {
 public:
  CGameFolder() {
    fs::create_directories(m_folder);
    fs::current_path(m_folder);
    InitProgramFolder();
    CKavrelDoc doc;
    SetActiveDoc(&doc);
    const int nScenario = ReadNumber("MONKEY_SCENARIO", 0);
    if (nScenario) {
      CompileScenario(doc, nScenario);
    } else {
      fixtures::MakeCampaign(doc);
      CSinarioHeader& header = doc.GetSinarioHeader();
      header.m_nDate = header.m_nStartTurn = TurnOf(1942, 3, 1);
      header.m_nEndTurn = header.m_nDate + 10;
    }
    for (const char* pszName : {"kv3snr1.snr", "kv3snr2.snr"}) SaveSinario(doc, MakeDataPath(pszName));
    if (nScenario) PlayTurns(doc, ReadNumber("MONKEY_TURNS", 0));
    SaveSlot(doc, 0, "春");
    SetActiveDoc(nullptr);
  }
  ~CGameFolder() {
    SetAnswerer({});
    fs::current_path(m_before);
    fs::remove_all(m_folder);
    DebugMode = false;
  }

 private:
  fs::path m_before = fs::current_path();
  fs::path m_folder = fs::temp_directory_path() / ("marovia_monkey" + std::to_string(getpid()));
};

class CMonkey {
 public:
  CMonkey(CHeadlessDesktop& desktop, CPlayer& player, std::mt19937& chance)
      : m_desktop(desktop), m_player(player), m_chance(chance) {}

  void Act();
  void Check() const;
  void ReturnToMainFrame();

 private:
  int Draw(int nBelow) { return static_cast<int>(m_chance() % static_cast<unsigned>(nBelow)); }
  CPoint DrawPoint(const CRect& rect) {
    return {rect.left + Draw(std::max(1, rect.Width())), rect.top + Draw(std::max(1, rect.Height()))};
  }
  CPoint FindPlace();
  void PressKey();
  void ChooseFromMenu();
  void Remember(const std::string& strWhat);
  [[noreturn]] void Fail(const std::string& strWhy) const;

  CHeadlessDesktop& m_desktop;
  CPlayer& m_player;
  std::mt19937& m_chance;
  std::deque<std::string> m_aLast;
};

void CMonkey::Remember(const std::string& strWhat) {
  const CWnd* pActive = m_desktop.GetActiveWindow();
  m_aLast.push_back(strWhat + " in \"" + (pActive ? pActive->GetCaption() : "") + "\"");
  if (m_aLast.size() > kRemembered) m_aLast.pop_front();
}

void CMonkey::Fail(const std::string& strWhy) const {
  std::string strText = strWhy + ", after";
  for (const std::string& strInput : m_aLast) strText += "\n  " + strInput;
  throw std::runtime_error(strText);
}

// Mostly where there is something to press: a control, the boxes of a caption, a window, the menu bar.
CPoint CMonkey::FindPlace() {
  const auto& tops = m_desktop.GetTopWindows();
  if (tops.empty() || Draw(6) == 0) return DrawPoint(m_desktop.GetWorkArea());
  const CWnd* pTop = Draw(3) && m_desktop.GetActiveWindow() ? m_desktop.GetActiveWindow() : tops[Draw(tops.size())];
  const CRect outer = pTop->GetWindowRect();
  if (Draw(25) == 0) return {outer.right - 5 - Draw(35), outer.top + 10};
  const CWnd* pWnd = pTop;
  while (!pWnd->GetChildren().empty() && Draw(5)) pWnd = pWnd->GetChildren()[Draw(pWnd->GetChildren().size())];
  return DrawPoint(pWnd->GetWindowRect());
}

void CMonkey::PressKey() {
  constexpr int kKeys[] = {kKeyEnter,  kKeyEnter,    kKeyEscape, kKeyTab,    kKeySpace,  kKeyUp,
                           kKeyDown,   kKeyLeft,     kKeyRight,  kKeyHome,   kKeyEnd,    kKeyMenu,
                           kKeyDelete, kKeyPageDown, kKeyF1,     kKeyF1 + 3, kKeyF1 + 4, kKeyF1 + 9};
  int nKey = kKeys[Draw(std::size(kKeys))];
  CPlayer::CKeys with{.bShift = Draw(10) == 0, .bControl = Draw(10) == 0};
  if (Draw(3) == 0) nKey = kKeyA + Draw(26), with.bAlt = Draw(2);
  Remember(Format("key %d%s", nKey, with.bAlt ? " with Alt" : ""));
  m_player.Key(nKey, with);
}

// Of the main window, by the keyboard: mostly from its first menu, where games are begun, loaded and saved.
void CMonkey::ChooseFromMenu() {
  CMainFrame& frame = *GetMainFrame();
  if (!frame.IsEnabled()) return;
  m_player.Click(frame.GetWindowRect().TopLeft() + CPoint{100, 10});
  const auto press = [&](int nKey, int nTimes) {
    for (int i = 0; i < nTimes; ++i) m_player.Key(nKey);
  };
  const int nMenu = Draw(3) ? 0 : Draw(6), nItem = 1 + Draw(nMenu ? 20 : 4), nInner = Draw(2) ? 0 : 1 + Draw(20);
  Remember(Format("menu %d, %d, %d", nMenu, nItem, nInner));
  press(kKeyF1 + 9, 1);
  press(kKeyLeft, nMenu);
  press(kKeyDown, nItem);
  if (nInner) press(kKeyRight, 1), press(kKeyDown, nInner);
  press(kKeyEnter, 1);
  for (int i = Draw(5); i > 0; --i) press(Draw(2) ? int{kKeyEnter} : 'Y', 1);
}

void CMonkey::Act() {
  // Elsewhere he could write over whatever lies on the machine.
  if (dynamic_cast<CFileDialog*>(m_desktop.GetActiveWindow())) {
    Remember("file");
    m_player.Type("all");
    m_player.Key(kKeyEnter);
    if (dynamic_cast<CFileDialog*>(m_desktop.GetActiveWindow())) m_player.Key(kKeyEscape);
    return;
  }
  if (Draw(40) == 0) return ChooseFromMenu();
  const int nKind = Draw(100);
  const CPoint at = FindPlace();
  const auto remember = [&](const char* pszWhat) { Remember(Format("%s %d, %d", pszWhat, at.x, at.y)); };
  if (nKind < 50) {
    remember("click");
    m_player.Click(at);
  } else if (nKind < 55) {
    remember("double click");
    m_player.MoveTo(at);
    m_player.DoubleClick();
  } else if (nKind < 62) {
    remember("right click");
    m_player.MoveTo(at);
    m_player.RightClick();
  } else if (nKind < 66) {
    remember("drag from");
    m_player.Drag(at, DrawPoint(m_desktop.GetWorkArea()));
  } else if (nKind < 69) {
    remember("wheel");
    m_player.MoveTo(at);
    m_player.Wheel(Draw(5) - 2);
  } else if (nKind < 92) {
    PressKey();
  } else if (nKind < 95) {
    Remember("digits");
    m_player.Type(std::to_string(Draw(10000)));
  } else if (nKind < 99) {
    Remember("rest");
    m_player.Wait(Draw(800));
  } else {
    const CSize size{1040 + Draw(2) * Draw(900), 750 + Draw(2) * Draw(400)};
    Remember(Format("screen of %d x %d", size.cx, size.cy));
    m_desktop.GetHeadless().SetScreenSize(size);
    m_player.Wait(0);
  }
}

void CMonkey::Check() const {
  if (!GetMainFrame() || !GetMainFrame()->IsWindow()) return;  // he has left: traces may still open a window
  constexpr int kLeast = 15;                                   // pixels of a caption that can be taken hold of
  const auto& tops = m_desktop.GetTopWindows();
  const CWnd* pActive = m_desktop.GetActiveWindow();
  const bool bRests = std::all_of(tops.begin(), tops.end(), [](const CWnd* p) {
    return p->IsMinimised() || !p->IsVisible() || !p->IsEnabled() || p->GetStyle().bNeverActive;
  });
  if (pActive ? !pActive->IsEnabled() || !pActive->IsVisible() : !bRests) Fail("No window takes the keys");
  for (const CWnd* p : tops) {
    if (!p->IsVisible() || p->GetStyle().frame < CWndStyle::kDialog) continue;
    CRect caption = p->GetWindowRect();
    caption.bottom = caption.top + 2 * kLeast;
    const CRect seen = caption.Intersected(m_desktop.GetWorkArea());
    if (seen.Width() < kLeast || seen.Height() < kLeast) Fail("\"" + p->GetCaption() + "\" is out of reach");
  }
}

void CMonkey::ReturnToMainFrame() {
  // Some questions have no answer that Escape could give: yes, or a button that is chosen first.
  constexpr int kBack[] = {kKeyEscape, kKeyEscape, kKeyEscape, kKeyEnter, kKeyEnter, kKeyTab, 'Y', 'Y'};
  for (int i = 0; i < kMostReturnKeys; ++i) {
    CMainFrame* pFrame = GetMainFrame();
    if (!pFrame || !pFrame->IsWindow() || m_desktop.GetActiveWindow() == pFrame) return;
    Remember("back");
    m_player.Wait(kBattleMs);  // the fire of a battle is watched
    if (pFrame->IsEnabled() && i % 2)
      m_player.Click(pFrame->GetWindowRect().TopLeft() + CPoint{100, 10});
    else if (const CWnd* pActive = m_desktop.GetActiveWindow(); pActive && i % 10 == 6)  // some want their close box
      m_player.Click({pActive->GetWindowRect().right - 11, pActive->GetWindowRect().top + 12});
    else
      m_player.Key(kBack[Draw(std::size(kBack))]);
  }
  Fail("There is no way back to the main frame");
}

}  // namespace

TEST(Monkey, NeitherCrashesTheProgramNorIsShutOut) {
  const int nInputs = ReadNumber("MONKEY_INPUTS", 1500);
  const int nSeed = ReadNumber("MONKEY_SEED", 1941);
  SCOPED_TRACE("MONKEY_SEED=" + std::to_string(nSeed));
  std::mt19937 chance(static_cast<unsigned>(nSeed));
  const CGameFolder folder;
  for (int nDone = 0; nDone < nInputs;) {  // he may also leave the game, and start it again
    ForgetWindowPlaces();
    std::vector<std::string> aPlayed;
    CHeadlessDesktop desktop;
    // Most of what can be pressed comes after the title.
    std::vector<std::string> aArguments;
    if (chance() % 3) aArguments.push_back(GetSlotPath(0));
    if (ReadNumber("MONKEY_DEBUG", 0)) aArguments.push_back("-orlo");
    CKavrelApp app(aArguments);
    app.m_pSound = std::make_unique<CSoundRecorder>(aPlayed);
    desktop.Play([&](CPlayer& player) {
      player.Start([&] {
        app.InitInstance();
        SeedRandom(chance() | 1);
      });
      CMonkey monkey(desktop, player, chance);
      while (nDone < nInputs && GetMainFrame() && GetMainFrame()->IsWindow()) {
        monkey.Act();
        monkey.Check();
        if (++nDone % kInputsPerReturn == 0) monkey.ReturnToMainFrame();
      }
    });
  }
}

// How long the player waits after a click: all phases of a game are entered, every command of the menus is given, and
// whatever opens is scrolled, sorted and clicked all over. The slowest are told.
//   bench_clicks DATA GAME       "SAVE=FILE bench_war ..." makes a game of any year
#include <algorithm>
#include <chrono>
#include <cstdio>
#include <set>

#include "app/app.h"
#include "data/world/sinario_header.h"
#include "frame/commands.h"
#include "frame/frame_services.h"
#include "frame/main_frame.h"
#include "phases/phase_driver.h"
#include "platform/files.h"
#include "platform/player.h"
#include "platform/text.h"

namespace {

constexpr int kExit = 57665;
// They leave the game or the phase.
const std::set<int> kNotGiven = {kCmdNewSinario, kCmdLoadGame, kCmdContinue, kCmdReadSinarioFile, kExit,
                                 kCmdEndPhase,   kCmdSkip1,    kCmdSkip10,   kCmdSkip50,          kCmdHomePage};

class CClicker {
 public:
  CClicker(CPlayer& player, CMainFrame& frame) : m_player(player), m_frame(frame) {}

  void EnterPhase(int nPhase) {
    m_strWhere = PhaseNames[nPhase];
    Time("begins", [&] { m_player.Start([=] { RunPhase(ActiveDoc(), nPhase, true); }); });
    ClickAll(m_frame);
    GiveCommands(m_frame, m_frame.GetMenu().aItems);
  }

  void Tell() {
    constexpr size_t kTold = 40;
    std::ranges::sort(m_waits, std::greater());
    for (const auto& [dMs, strWhat] : m_waits)
      if (&dMs < &m_waits[std::min(kTold, m_waits.size() - 1)].first)
        std::printf("%6.0f ms  %s\n", dMs, strWhat.c_str());
    const auto nSlow = std::ranges::count_if(m_waits, [](const auto& wait) { return wait.first > 100; });
    std::printf("%zu clicks, %td took more than 100 ms\n", m_waits.size(), nSlow);
  }

 private:
  template <class Do>
  void Time(const std::string& strWhat, Do what) {
    const std::string strPlace = m_strWhere + " [" + m_player.GetWindow().GetCaption() + "] " + strWhat;
    const auto start = std::chrono::steady_clock::now();
    what();
    const std::chrono::duration<double, std::milli> time = std::chrono::steady_clock::now() - start;
    const CWnd& opened = m_player.GetWindow();
    m_waits.push_back({time.count(), strPlace + " > [" + opened.GetCaption() + "]"});
  }

  void GiveCommands(CFrameWnd& frame, std::vector<CMenuItem> items) {
    for (const CMenuItem& item : items) {
      GiveCommands(frame, item.aItems);
      if (!item.nCommand || kNotGiven.contains(item.nCommand) ||
          (&frame == &m_frame && !m_given.insert(item.nCommand).second))
        continue;
      Time(item.strText, [&] { m_player.Start([&] { frame.SendCommand(item.nCommand); }); });
      if (&frame != &m_frame) continue;
      if (CWnd& opened = m_player.GetWindow(); &opened != &m_frame) Explore(opened);
      Return(m_frame);
      if (!m_frame.IsShowingInformation()) continue;
      ClickAll(m_frame);
      m_player.Start([&] { m_frame.CloseInformation(); });
    }
  }

  void Explore(CWnd& window) {
    const CRef<CWnd> pWindow = &window;
    for (const int nKey : {kKeyEnd, kKeyPageUp, kKeyHome, kKeyPageDown})
      Time(Format("key %d", nKey), [&] { m_player.Key(nKey); });
    if (auto* const pFrame = dynamic_cast<CFrameWnd*>(pWindow.Get())) GiveCommands(*pFrame, pFrame->GetMenu().aItems);
    if (pWindow) ClickAll(window);
  }

  // What comes up is closed again.
  void ClickAll(CWnd& window) {
    constexpr int kColumns = 16, kRows = 24;
    const CRef<CWnd> pWindow = &window;
    const CRect rect = window.GetWindowRect();
    for (int i = 0; i < kColumns * kRows && pWindow && m_frame.IsWindow(); ++i) {
      const CPoint at{rect.left + (2 * (i % kColumns) + 1) * rect.Width() / (2 * kColumns),
                      rect.top + 30 + (2 * (i / kColumns) + 1) * (rect.Height() - 30) / (2 * kRows)};
      Time(Format("click %d, %d", at.x - rect.left, at.y - rect.top), [&] { m_player.Click(at); });
      Return(window);
    }
  }

  void Return(CWnd& window) {
    const CRef<CWnd> pWindow = &window;
    for (int i = 0; i < 30 && pWindow && &m_player.GetWindow() != pWindow.Get(); ++i) {
      const CWnd& last = m_player.GetWindow();
      if (&last == &m_frame) return;
      if (i % 5 == 4)
        m_player.Click({last.GetWindowRect().right - 11, last.GetWindowRect().top + 12});
      else
        m_player.Key(i % 10 == 8 ? kKeyEnter : kKeyEscape);
    }
  }

  CPlayer& m_player;
  CMainFrame& m_frame;
  std::string m_strWhere;
  std::set<int> m_given;
  std::vector<std::pair<double, std::string>> m_waits;
};

}  // namespace

int main(int argc, char** argv) {
  if (argc < 3) return std::puts("bench_clicks DATA GAME"), 2;
  ProgramFolder = argv[1];
  CHeadlessDesktop desktop;
  std::vector<std::string> aPlayed;
  CKavrelApp app({argv[2]});
  app.m_pSound = std::make_unique<CSoundRecorder>(aPlayed);
  desktop.Play([&](CPlayer& player) {
    player.Start([&] { app.InitInstance(); });
    CClicker clicker(player, *GetMainFrame());
    for (int i = kPhaseEvent; i < kPhaseTurnEnd; ++i) clicker.EnterPhase(i);
    clicker.Tell();
  });
}

// How long the player waits after a click: all phases of a game are entered, every command of the menus is given, and
// whatever opens is scrolled, sorted and clicked all over. The slowest are told.
//   bench_clicks DATA GAME       "SAVE=FILE bench_war ..." makes a game of any year
#include <algorithm>
#include <cstdio>
#include <set>

#include "app/app.h"
#include "data/world/sinario_header.h"
#include "frame/commands.h"
#include "frame/frame_services.h"
#include "frame/main_frame.h"
#include "measure.h"
#include "phases/phase_driver.h"
#include "platform/files.h"
#include "platform/player.h"
#include "platform/random.h"
#include "platform/text.h"

namespace {

// They leave the game or the phase.
const std::set<int> kNotGiven = {kCmdNewSinario, kCmdLoadGame, kCmdContinue, kCmdReadSinarioFile, kCommandExit,
                                 kCmdEndPhase,   kCmdSkip1,    kCmdSkip10,   kCmdSkip50,          kCmdHomePage};

// Gathers the waits of all phases. main keeps one for the whole run, so that m_given and m_seen
// carry over from one game to the next.
struct CFindings {
  void Tell() {
    constexpr size_t kTold = 40;
    std::ranges::sort(m_waits, std::greater());
    // The waits lie side by side and sorted, so comparing addresses compares places: of 500 waits
    // the loop prints the first 40.
    for (const auto& [dMs, strWhat] : m_waits)
      if (&dMs < &m_waits[std::min(kTold, m_waits.size() - 1)].first)
        std::printf("%6.0f ms  %s\n", dMs, strWhat.c_str());
    const auto nSlow = std::ranges::count_if(m_waits, [](const auto& wait) { return wait.first > 100; });
    std::printf("%zu clicks in %zu windows, %td took more than 100 ms\n", m_waits.size(), m_seen.size(), nSlow);
  }

  std::vector<std::pair<double, std::string>> m_waits;
  std::set<std::string> m_seen;  // captions
  std::set<int> m_given;         // commands of the main menu
};

// Plays one phase. What a main menu command opens goes to Explore, which gives that window's own
// commands and clicks it all over. Windows opened by those commands are not explored in turn,
// which keeps the depth bounded.
class CClicker {
 public:
  CClicker(CPlayer& player, CMainFrame& frame, CFindings& findings)
      : m_player(player), m_frame(frame), m_findings(findings) {}

  void EnterPhase(int nPhase) {
    m_strWhere = PhaseNames[nPhase];
    Time("begins", [&] { m_player.Start([=] { RunPhase(ActiveDoc(), nPhase, true); }); });
    ClickAll(&m_frame);
    GiveCommands(&m_frame, m_frame.GetMenu().aItems);
  }

 private:
  template <class Do>
  void Time(const std::string& strWhat, Do what) {
    // Put together before the action, which may bring another window to the front; the caption
    // behind ">" is read afterwards.
    const std::string strPlace = m_strWhere + " [" + m_player.GetWindow().GetCaption() + "] " + strWhat;
    const double dMs = TakeMs(what);
    const std::string strOpened = m_player.GetWindow().GetCaption();
    m_findings.m_waits.push_back({dMs, strPlace + " > [" + strOpened + "]"});
    m_findings.m_seen.insert(strOpened);
  }

  // Any command or click may close the window that it is given in.
  void GiveCommands(CRef<CFrameWnd> pFrame, std::vector<CMenuItem> items) {
    // items is a copy, so the loop can go on when a command closes the window and its menu with
    // it.
    for (const CMenuItem& item : items) {
      GiveCommands(pFrame, item.aItems);
      if (!pFrame || !item.nCommand || kNotGiven.contains(item.nCommand)) continue;
      const bool bMain = pFrame.Get() == &m_frame;
      // A main menu command is given once in the whole run, in the first phase that reaches it;
      // commands of other windows are given again each time the window is explored.
      if (bMain && !m_findings.m_given.insert(item.nCommand).second) continue;
      Time(item.strText, [&] { m_player.Start([&] { pFrame->SendCommand(item.nCommand); }); });
      if (!bMain) continue;
      if (CWnd& opened = m_player.GetWindow(); &opened != &m_frame) Explore(&opened);
      Return(&m_frame);
      if (!m_frame.IsShowingInformation()) continue;
      ClickAll(&m_frame);
      m_player.Start([&] { m_frame.CloseInformation(); });
    }
  }

  void Explore(CRef<CWnd> pWindow) {
    for (const int nKey : {kKeyEnd, kKeyPageUp, kKeyHome, kKeyPageDown})
      Time(Format("key %d", nKey), [&] { m_player.Key(nKey); });
    if (auto* const pFrame = dynamic_cast<CFrameWnd*>(pWindow.Get())) GiveCommands(pFrame, pFrame->GetMenu().aItems);
    ClickAll(pWindow);
  }

  // What comes up is closed again.
  void ClickAll(CRef<CWnd> pWindow) {
    constexpr int kColumns = 16, kRows = 24;
    constexpr int kBars = 50;  // caption and menu
    for (int i = 0; i < kColumns * kRows && pWindow; ++i) {
      // Read anew for every click, since the window may have moved or changed its size.
      CRect rect = pWindow->GetWindowRect();
      rect.top += kBars;
      // Aims at the middle of each cell of a grid: in a window 320 wide the columns lie at 10, 30
      // and so on up to 310.
      const CPoint at{rect.left + (2 * (i % kColumns) + 1) * rect.Width() / (2 * kColumns),
                      rect.top + (2 * (i / kColumns) + 1) * rect.Height() / (2 * kRows)};
      Time(Format("click %d, %d", at.x - rect.left, at.y - rect.top), [&] { m_player.Click(at); });
      // Up to twelve random clicks go to whatever has opened before Return closes it.
      for (int nDeeper = 0; nDeeper < 12 && &m_player.GetWindow() != pWindow.Get(); ++nDeeper) ClickSomewhere();
      Return(pWindow);
    }
  }

  void ClickSomewhere() {
    const CRect rect = m_player.GetWindow().GetWindowRect();
    const CPoint at{rect.left + Random(rect.Width()), rect.top + Random(rect.Height())};
    Time(Format("click %d, %d", at.x - rect.left, at.y - rect.top), [&] { m_player.Click(at); });
  }

  void Return(const CRef<CWnd>& pWindow) {
    // Tries at most 30 times: Escape four times, a click near the top right corner, Escape three
    // times, Enter, the corner again, and then the same from the start. It stops early once
    // pWindow is in front or gone, or when the main frame is in front.
    for (int i = 0; i < 30 && pWindow && &m_player.GetWindow() != pWindow.Get(); ++i) {
      const CRect last = m_player.GetWindow().GetWindowRect();
      if (&m_player.GetWindow() == &m_frame) return;
      if (i % 5 == 4)
        m_player.Click({last.right - 11, last.top + 12});
      else
        m_player.Key(i % 10 == 8 ? kKeyEnter : kKeyEscape);
    }
  }

  CPlayer& m_player;
  CMainFrame& m_frame;
  std::string m_strWhere;
  CFindings& m_findings;
};

}  // namespace

int main(int argc, char** argv) {
  if (argc < 3) return std::puts("bench_clicks DATA GAME"), 2;
  ProgramFolder = argv[1];
  CFindings findings;
  int nMegabytes = 0;
  // A game for each phase: some click may leave it.
  for (int nPhase = kPhaseEvent; nPhase < kPhaseTurnEnd; ++nPhase) {
    CHeadlessDesktop desktop;
    // Declared before app because the recorder in app is given this list; app is destroyed first.
    std::vector<std::string> aPlayed;
    CKavrelApp app({argv[2]});
    app.m_pSound = std::make_unique<CSoundRecorder>(aPlayed);
    try {
      desktop.Play([&](CPlayer& player) {
        const double dMs = TakeMs([&] { player.Start([&] { app.InitInstance(); }); });
        findings.m_waits.push_back({dMs, "the program starts and opens the game"});
        CClicker(player, *GetMainFrame(), findings).EnterPhase(nPhase);
      });
    } catch (const std::runtime_error& error) {
      // An error ends only this phase; the waits measured so far stay in findings.
      std::printf("%s: %s\n", PhaseNames[nPhase], error.what());
    }
    // Taken after one whole game, as the base for comparing the figure at the end.
    if (nPhase == kPhaseEvent) nMegabytes = GetMegabytes();
  }
  findings.Tell();
  std::printf("memory after the first phase %d MB, at the end %d MB\n", nMegabytes, GetMegabytes());
}

// The game played by words instead of a mouse: it reads a command from each line and tells what is to be seen.
//   by_hand [GAME] < commands      in a folder with the game's data, where it also saves
// "help" lists the commands. A pipe that stays open makes it a session: each answer ends with a line "> ".
#include <cstdio>
#include <iostream>
#include <map>
#include <ranges>
#include <sstream>
#include <utility>

#include "app/app.h"
#include "data/world/base.h"
#include "data/world/sinario_header.h"
#include "doc/work/land_operation_work.h"
#include "doc/work/turn_work.h"
#include "frame/frame_services.h"
#include "frame/main_frame.h"
#include "platform/canvas.h"
#include "platform/files.h"
#include "platform/player.h"
#include "platform/text.h"

namespace {

// Printed as it stands. The names are matched one by one in Do, so a new command has to be entered
// in both places.
constexpr const char* kHelp =
    R"(look           what the active window and all above it write: lines with their places on the screen
all            what all windows write
shot FILE      the screen as a picture
click X Y      also: dbl, right, move; without a place where the mouse is
tap TEXT       clicks that text in the foremost window that has it
drag X Y X Y   with the left button
wheel N        above 0: away from the player
key NAME       enter, escape, space, tab, up, f5, a, ... also ctrl+s, shift+tab
type TEXT      key by key
wait MS        the game's time, not yours
on [A|B]       answers with Enter and Space until your own commands are due, or text or phase A or B; tells each new text
calm [A|B]     the same, but leaves alone what goes by itself: so many keys a turn needs
quit           without saving
)";

// One text as it appears on the screen. The place is the middle of its visible part in screen
// coordinates, so it can be given to a click as it is. bCut means that the text is wider than what
// is seen of it.
struct CLine {
  CPoint at;
  std::string strText;
  bool bCut = false;
};

// Looked up in lower case and after Press has taken off ctrl+, shift+ and alt+.
const std::map<std::string, int> kKeys = {
    {"enter", kKeyEnter},   {"escape", kKeyEscape}, {"space", kKeySpace},   {"tab", kKeyTab},
    {"up", kKeyUp},         {"down", kKeyDown},     {"left", kKeyLeft},     {"right", kKeyRight},
    {"home", kKeyHome},     {"end", kKeyEnd},       {"pageup", kKeyPageUp}, {"pagedown", kKeyPageDown},
    {"delete", kKeyDelete}, {"alt", kKeyAlt},       {"menu", kKeyMenu},     {"backspace", kKeyBackspace}};

class CHand {
 public:
  CHand(CPlayer& player) : m_player(player) {}

  // False: he has had enough.
  bool Do(const std::string& strLine) {
    std::istringstream words(strLine);
    std::string strVerb;
    words >> strVerb;
    // Reads the next two numbers of the command. When none are left the reads fail and leave the
    // cursor's place untouched, which is how a command without a place acts where the mouse is.
    const auto at = [&] {
      CPoint place = m_player.GetCursorPos();
      words >> place.x >> place.y;
      return place;
    };
    // The rest of the line without its leading blanks. Blanks inside it stay, so texts and file
    // names may have them.
    const auto rest = [&] {
      std::string strText;
      std::getline(words >> std::ws, strText);
      return strText;
    };
    int n = 0;
    if (strVerb == "quit") return false;
    if (strVerb == "help") {
      std::cout << kHelp;
    } else if (strVerb == "look") {
      TellFrom(&m_player.GetWindow());
    } else if (strVerb == "all") {
      TellFrom(nullptr);
    } else if (strVerb == "shot") {
      m_player.SaveScreen(rest());
    } else if (strVerb == "click") {
      m_player.Click(at());
    } else if (strVerb == "move") {
      m_player.MoveTo(at());
    } else if (strVerb == "dbl") {
      m_player.MoveTo(at()), m_player.DoubleClick();
    } else if (strVerb == "right") {
      m_player.MoveTo(at()), m_player.RightClick();
    } else if (strVerb == "drag") {
      // Taken in a statement of its own because both calls read from the same stream and C++ does
      // not fix the order in which arguments are evaluated.
      const CPoint from = at();
      m_player.Drag(from, at());
    } else if (strVerb == "tap") {
      Tap(rest());
    } else if (strVerb == "wheel" && words >> n) {
      m_player.Wheel(n);
    } else if (strVerb == "key") {
      Press(rest());
    } else if (strVerb == "type") {
      m_player.Type(rest());
    } else if (strVerb == "wait" && words >> n) {
      m_player.Wait(n);
    } else if (strVerb == "on" || strVerb == "calm") {
      GoOn(rest(), strVerb == "calm");
    } else if (!strVerb.empty()) {
      std::cout << "No such command.\n";
    }
    return true;
  }

 private:
  // Everything in it is painted anew.
  std::vector<CLine> Read(CWnd& window) {
    // Finds the texts by making the window paint itself while a hook listens to each text drawn.
    // Nothing is read from the pixels, so text that is part of an image does not appear.
    std::vector<CLine> aLines;
    m_player.Start([&] {
      std::map<const CPicture*, CPoint> pictures;
      // Marks the window and its visible children for painting and notes where each one's picture
      // lies on the screen. The hook needs this to turn places within a picture into places on the
      // screen, and to pass over text drawn into other pictures.
      const auto invalidate = [&](auto&& self, CWnd& wnd) -> void {
        if (!wnd.IsVisible()) return;
        wnd.Invalidate();
        pictures[&wnd.GetPicture()] = wnd.GetWindowRect().TopLeft();
        for (CWnd* p : wnd.GetChildren()) self(self, *p);
      };
      invalidate(invalidate, window);
      OnTextDrawn = [&](const CPicture& picture, const CRect& place, const CRect& visible, std::string_view line) {
        const auto found = pictures.find(&picture);
        if (found != pictures.end() && line.find_first_not_of(' ') != std::string_view::npos)
          aLines.push_back({found->second + RectCenter(visible), std::string(line), place.Width() > visible.Width()});
      };
      window.UpdateWindow();
      // The hook refers to locals of this call, so it must be gone before they are.
      OnTextDrawn = {};
    });
    // Reading order: by row, then from left to right. It also brings a text and its shadow next to
    // each other, as the removal below compares neighbours.
    std::ranges::stable_sort(aLines, {}, [](const CLine& line) { return std::pair(line.at.y, line.at.x); });
    // The same text drawn again less than 3 pixels away on both axes is taken for a shadow and
    // told once.
    const auto isShadow = [](const CLine& a, const CLine& b) {
      return a.strText == b.strText && std::abs(a.at.x - b.at.x) < 3 && std::abs(a.at.y - b.at.y) < 3;
    };
    aLines.erase(std::ranges::unique(aLines, isShadow).begin(), aLines.end());
    return aLines;
  }

  void Tell(CWnd& window) {
    std::cout << "[" << window.GetCaption() << "]";
    // Far above the screen, so that the first text begins a row. Texts up to 3 pixels below the
    // start of a row belong to it: with a row at 100, 103 still joins and 104 begins the next.
    int nRow = -100;
    for (const CLine& line : Read(window)) {
      if (line.at.y > nRow + 3) std::cout << "\n" << (nRow = line.at.y) << ":";
      std::cout << "  " << line.at.x << " " << line.strText << (line.bCut ? "<CUT>" : "");
    }
    std::cout << "\n";
  }
  // That window and all that lie above it.
  void TellFrom(const CWnd* pFirst) {
    // The list runs from the lowest window to the foremost. Once pFirst is met the flag stays set,
    // and it is tested before visibility so that a hidden pFirst still counts. The loop goes over
    // a copy, as Tell makes windows paint.
    bool bAbove = !pFirst;
    for (CWnd* p : std::vector(Desktop().GetTopWindows()))
      if ((bAbove |= p == pFirst) && p->IsVisible()) Tell(*p);
  }
  void Tap(const std::string& strText) {
    const std::vector<CWnd*> aWindows = Desktop().GetTopWindows();
    // From the foremost window down. The first match in reading order is clicked, and the windows
    // below are not read.
    for (CWnd* p : aWindows | std::views::reverse)
      for (const CLine& line : p->IsVisible() ? Read(*p) : std::vector<CLine>{})
        if (line.strText.find(strText) != std::string::npos) return m_player.Click(line.at);
    std::cout << "No such text.\n";
  }
  // The modifiers are cut out wherever they stand, so their order does not matter. What is left is
  // a name, an f with a number, or a single character: f5 becomes kKeyF1 + 5 - 1, and a lone f is
  // the letter.
  void Press(std::string strKey) {
    CPlayer::CKeys with;
    for (const auto& [strName, bHeld] :
         {std::pair{"ctrl+", &with.bControl}, {"shift+", &with.bShift}, {"alt+", &with.bAlt}})
      if (const size_t n = strKey.find(strName); n != std::string::npos)
        *bHeld = true, strKey.erase(n, std::string(strName).size());
    int nKey = kKeyNone;
    if (const auto found = kKeys.find(strKey); found != kKeys.end())
      nKey = found->second;
    else if (strKey.size() > 1 && strKey[0] == 'f')
      nKey = kKeyF1 + std::atoi(strKey.c_str() + 1) - 1;
    else if (strKey.size() == 1)
      nKey = std::toupper(strKey[0]);
    if (nKey)
      m_player.Key(nKey, with);
    else
      std::cout << "No such key.\n";
  }

  // All that it writes, told when it isn't the last again.
  std::string TellNew(CWnd& window, const std::string& strLast) {
    std::string strText = window.GetCaption() + ":";
    for (const CLine& line : Read(window)) strText += " " + line.strText;
    if (strText != strLast) std::cout << CutText(strText, 400) << "\n";
    return strText;
  }

  // As a player does who waits for his turn: Enter, and Space where that changes nothing. What he reads on the way is
  // told once.
  void GoOn(const std::string& strUntil, bool bCalm) {
    // The number of rounds is limited, so a screen that answers to no key cannot hold the session
    // for good.
    constexpr int kMost = 2000, kGoesByItselfMs = 900;
    const int64_t nBegan = Desktop().Now();
    const CSinarioHeader& header = ActiveDoc().GetSinarioHeader();
    // Without a text to wait for there are no parts to compare, and nothing is awaited.
    const auto isAwaited = [&](const std::string& strText) {  // one of those between the bars
      std::istringstream awaited(strUntil);
      for (std::string strOne; std::getline(awaited, strOne, '|');)
        if (strText.find(strOne) != std::string::npos) return true;
      return false;
    };
    std::string strLast;
    std::map<std::string, int> questions;  // one that comes back is answered with yes
    bool bEnter = false;
    int nKeys = 0;
    for (int i = 0; i < kMost; ++i) {
      CWnd& window = m_player.GetWindow();
      // No dialog is in front here, so the phase decides what to do: wait while the game is busy,
      // stop where the player has to act, or press Escape to go on.
      if (&window == GetMainFrame() || window.GetCaption() == "拡大マップ") {
        if (ActiveDoc().Work().m_pLandOperation->m_pLostBase) break;    // he picks where its men go
        const bool bBusy = ActiveDoc().Work().m_pTurn->m_bCommandMode;  // the enemy thinks, or ships sail
        // No key is pressed while things move, and the wait lets the game's clock run.
        if (bBusy && header.m_nPhase == kPhaseOperations) {
          m_player.Wait(100);
          continue;
        }
        if (header.m_nPhase == kPhaseOperations || header.m_nPhase >= kPhaseTurnEnd) break;
        if (isAwaited(window.GetCaption())) break;                               // that phase
        if (header.m_nPhase == kPhaseEvent) strLast = TellNew(window, strLast);  // its screen tells of risings itself
        m_player.Key(kKeyEscape);
        ++nKeys;
        m_player.Wait(100);
        continue;
      }
      if (window.GetCaption() == "継続") break;  // whether the scenario ends is his to say
      const std::string strText = TellNew(window, strLast);
      if (isAwaited(strText)) break;
      if (window.GetCaption() == "航空機着艦") {
        m_player.Click();  // the cursor waits where all land, then where that ends; Enter would lose them
        ++nKeys;
        m_player.Wait(100);
        continue;
      }
      if (strText.find("爆弾装備無し") != std::string::npos) {
        m_player.Key(kKeyEnter);
        m_player.Key(kKeyDown);  // the fighters stand first, and only the others can attack
        nKeys += 2;
        continue;
      }
      // A new text is first given time to go away by itself. If it is still there in the next
      // round it gets a key, and with bEnter cleared that key is Enter.
      if (bCalm && strText != strLast) {
        strLast = strText;
        bEnter = false;
        m_player.Wait(kGoesByItselfMs);
        continue;
      }
      // A new text gets Enter. While the text stays the same the two keys take turns: Space,
      // Enter, Space and so on.
      bEnter = strText != strLast || !bEnter;
      strLast = strText;
      // The count goes up each time this exact text is about to be answered. The first two times
      // it gets Enter or Space, and from the third time on Y.
      const bool bAgain = strText.find("(Y)") != std::string::npos && ++questions[strText] > 2;
      if (bCalm) std::cout << "  (a key)\n";
      m_player.Key(bAgain ? int{'Y'} : bEnter ? kKeyEnter : kKeySpace);
      ++nKeys;
      m_player.Wait(100);  // something may move
    }
    // Seconds of the game's clock, rounded down, not of real time.
    std::cout << nKeys << " keys, " << (Desktop().Now() - nBegan) / 1000 << " s\n";
  }

  CPlayer& m_player;
};

}  // namespace

// The order of the declarations matters: the app is destroyed before the list its sound recorder
// writes to and before the desktop it runs on.
int main(int nArguments, char** ppArguments) {
  InitProgramFolder();
  CHeadlessDesktop desktop;
  std::vector<std::string> aPlayed;
  // The arguments without the program's own name.
  CKavrelApp app({ppArguments + 1, ppArguments + nArguments});
  app.m_pSound = std::make_unique<CSoundRecorder>(aPlayed);
  desktop.Play([&](CPlayer& player) {
    player.Start([&] { app.InitInstance(); });
    CHand hand(player);
    // The flush matters when the output is a pipe: whoever waits for the prompt would otherwise
    // not see it until the buffer is full.
    std::cout << "> " << std::endl;
    for (std::string strLine; std::getline(std::cin, strLine);) {
      try {
        // Leaving the function ends the play, as does the end of the input.
        if (!hand.Do(strLine)) return;
      } catch (const std::runtime_error& error) {
        std::cout << error.what() << "\n";
      }
      std::cout << "> " << std::endl;
    }
  });
}

// How a battle shows itself. A battle is one function, of an object that knows no window:
//
//   class CRaidScreen : public CBattleScreen {           // what this kind of battle has to show beyond the usual
//    public:
//     virtual void ShowBombs(int /*nBombs*/) {}
//   };
//   void CRaid::Fight(CRaidScreen& screen) {
//     screen.ShowMessage("爆撃開始");                      // returns when the player has read it
//     screen.ShowBombs(nBombs);
//     if (target.IsLowerStructureCritical()) Sink(target);
//     screen.Refresh();
//   }
//
// With the screen itself nothing is seen, and nothing waits: so the computer player, tests and skipped battles run the
// same function. CBattleDlg is the screen that a player sees.
//
// All chance is drawn in the battle, in an order that doesn't depend on the screen. What a picture scatters on its own
// comes from a generator of its own (CPictureChance), so that a battle ends the same seen or unseen.
#pragma once

#include <string>

// The film of those who fire.
struct CEffect {
  static constexpr int kCoastGuns = 83;

  int nCode = 0;       // the number of a ship's weapon, or kCoastGuns
  bool bFleet = true;  // submarines have films of their own
  bool bDay = true;
  bool bAllied = false;
  bool bOvercast = false;  // the sky isn't blue
};

class CBattleScreen {
 public:
  static constexpr int kWholeScreen = -1;

  virtual ~CBattleScreen() = default;

  // Over a place that the window knows by its number: a ship's in the line of battle, a target's on the ground.
  virtual void ShowMessage(const std::string& /*strText*/, int /*nPlace*/ = kWholeScreen) {}
  virtual void ShowAircraftLost(const std::string& strText) { ShowMessage(strText); }
  virtual void ShowInPassing(const std::string& strText) { ShowMessage(strText); }  // goes by itself
  virtual void PlayEffect(const CEffect& /*effect*/, int /*nPlace*/) {}
  virtual void Refresh() {}  // at once: something has changed that is shown
};

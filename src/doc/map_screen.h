// How a voyage, a flight or a phase shows itself on the maps while it happens. Like a battle (ui/battle_screen.h) it is
// one function without windows: each call returns when the player has seen it. With the screen itself nothing is seen,
// and nothing waits: so the computer player, tests and skipped phases run the same function.
//
//   void SailForce(CKavrelDoc& doc, CForce& force, CMapScreen& screen) {
//     while (TakeStep(force)) screen.ShowStep(force);
//   }
//
// Questions and messages go through ui/question.h. CMapStage (map/map_stage.h) is the screen that a player sees.
#pragma once

class CBasePoint;
class CForce;

class CMapScreen {
 public:
  virtual ~CMapScreen() = default;

  virtual void Begin() {}                      // the maps take no input until the end
  virtual void End() {}                        // always called, too when the unit was lost
  virtual void ShowStep(const CBasePoint&) {}  // the unit has moved, or has got out of sight; returns when to go on
  virtual void Refresh() {}                    // at once: something has changed that the maps show
  virtual void SetBlinking(bool) {}            // the marks, while the player reads about one of them
  virtual void PlanSeaSupply(CForce&) {}       // the player shares out the oil that its ships carry for others
  virtual void LookAhead(CForce&) {}           // the player sends a patrol out as the fleet leaves port
};

// Marks blink as long as it lives.
class CBlinking {
 public:
  explicit CBlinking(CMapScreen& screen) : m_screen(screen) { m_screen.SetBlinking(true); }
  ~CBlinking() { m_screen.SetBlinking(false); }
  CBlinking(const CBlinking&) = delete;
  CBlinking& operator=(const CBlinking&) = delete;

 private:
  CMapScreen& m_screen;
};

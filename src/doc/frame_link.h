// What rules ask of the windows around the game. The main frame stands behind it; without one, as in tests and
// tools, nothing happens.
#pragma once

#include <cstdint>

// What changed, for the windows that show it.
enum EDataChange {
  kShipChanged = 0,  // or is about to go, like the next
  kForceChanged = 4,
  kAircraftMoved = 12,  // at a base
  kBaseOrdered = 14,    // the player has changed what it makes or holds
  kOrderBegun = 18,     // or ended: buttons may have to be refused now
  kBaseChanged = 20,
  kPhaseBegun = 30,
};

class CFrameLink {
 public:
  virtual ~CFrameLink() = default;
  virtual void PostStep(int nStep, intptr_t nValue) = 0;
  virtual void NotifyDataChanged(int nKind, const void* pRecord) = 0;
  // The records are about to be replaced: nothing that shows or remembers one may stay.
  virtual void ForgetAllRecords() = 0;
  // A fleet is moving on the map while a rule has to tell something.
  virtual void StopMovement() = 0;
  virtual void RedrawMap() = 0;  // at once
};

CFrameLink* SetFrameLink(CFrameLink* pLink);  // returns the one before

void PostStep(int nStep, intptr_t nValue = 0);
inline void PostStep(int nStep, const void* pRecord) { PostStep(nStep, reinterpret_cast<intptr_t>(pRecord)); }
void NotifyDataChanged(int nKind, const void* pRecord);
void ForgetAllRecords();
void StopMovement();
void RedrawMap();

// The marks on the maps begin or cease to blink.
inline void PostFrameStep(int nValue) {
  constexpr int kBlinkStep = 235;
  PostStep(kBlinkStep, nValue);
}

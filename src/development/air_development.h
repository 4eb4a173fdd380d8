// The development of aircraft: eight lines with one type each, and four makers that tire when they work on too much.
// The player's orders and the end of the phase are here; the screen and its dialogs show them.
#pragma once

#include <array>
#include <optional>
#include <string>

#include "data/forces/air_array.h"

class CKavrelDoc;

class CAirDevelopment {
 public:
  static constexpr int kLines = 8;
  static constexpr int kMakers = 4;
  static constexpr int kExhausted = 50;  // as tired as a maker can be: nothing of his advances

  // When the phase begins it is drawn which lines advance in it. That stands, whatever is developed on them.
  CAirDevelopment(CKavrelDoc& doc, bool bPhaseStart);

  CAir* GetType(int nLine) const { return m_aLines[nLine].pType; }  // null: nothing is developed there
  bool HasUndeveloped(int nLine) const { return m_aLines[nLine].bUndeveloped; }
  int GetRoll(int nLine) const;  // EDevelopRoll
  int GetFatigue(int nMaker) const;
  bool IsMakerExhausted(int nMaker) const { return GetFatigue(nMaker) >= kExhausted; }
  int CountTypes(int nMaker) const { return m_aTypeCounts[nMaker]; }
  bool IsMakerOn(int nMaker, int nLine) const { return m_aMakerLines[nMaker][nLine]; }

  // What the end of the phase brings to a line.
  enum EOutcome { kNothing, kStalls, kWaitsForEngine, kAdvances, kCompletesPrototype, kCompletes };
  EOutcome GetForecast(int nLine) const;
  // If no other type is begun: on average, as a tired maker stalls now and then. None: he will be exhausted before, or
  // nobody can tell for want of an engine.
  std::optional<int> GetCompletionTurn(int nLine) const;

  // ---- orders. False: that can't be done, and nothing has changed.

  static constexpr int kAnyMaker = kMakers;
  CAirArray GetCandidates(int nLine, int nMaker = kAnyMaker) const;  // what can be developed next
  bool Start(int nLine, CAir& air);                                  // in place of what is developed there
  bool Cancel(int nLine);
  // The types that are given up for good with that of the line. None, while no work has gone into it.
  CAirArray GetEnded(int nLine) const;

  void Finish();

 private:
  struct CLine {
    CAir* pType = nullptr;
    bool bUndeveloped = false;
  };

  void ScanLines();
  void RollLines();
  void EndType(int nLine);
  void UpdateMakerFatigue();
  std::string Advance(int nLine);  // returns what there is to tell
  void Report(CAir& air, int nResult);

  CKavrelDoc& m_doc;
  std::array<CLine, kLines> m_aLines;
  std::array<int, kMakers> m_aTypeCounts{};
  std::array<std::array<bool, kLines>, kMakers> m_aMakerLines{};
};

// Who has won, and by which way: one of 25 endings. Each is a row of one table, and the entry of the same number in
// EndText.txt. EndGame (events/turn_end.h) brings the end on, ending_view.h shows it.
#pragma once

#include <string>
#include <vector>

class CKavrelDoc;

enum EEndingResult { kPeaceMade, kDefeat, kOpenEnd, kVictory, kGoalsMissed };

struct CEnding {
  int nText;
  EEndingResult result;
  bool (*pApplies)(CKavrelDoc& doc);
};
// Of the game that has ended. Null: its scenario has no goals to judge by.
const CEnding* FindEnding(CKavrelDoc& doc);

// Where the peace with the United States was signed, and who had mediated.
struct CPeaceTalks {
  std::string strCity, strNation;
};
CPeaceTalks GetPeaceTalks(CKavrelDoc& doc);

// What a short scenario asks for at its last turn, and whether it is so now. A campaign has no goals.
struct CGoal {
  std::string strText;
  bool bReached;
  std::string strBases = {};  // that are to be held, each with its own sign
  std::string GetText() const { return strText + strBases; }
  std::string GetLine() const { return (bReached ? "○ " : "× ") + GetText(); }
};
std::vector<CGoal> ReviewGoals(CKavrelDoc& doc);

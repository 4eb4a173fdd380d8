// A player for trials. Some of his orders have the sense of an average player; the others are given by chance, of every
// kind, to find faults. All go through the same checks and functions as the windows. He keeps nothing in mind from one
// order to the next: with the same game and the same state of chance he does the same again.
//
//   CTurnRunner runner(doc);
//   CMachinePlayer player(doc, runner);
//   BeginNewGame(doc);
//   while (player.PlayTurn()) CheckWhatYouLike();
#pragma once

#include <memory>
#include <string>
#include <vector>

#include "doc/kavrel_doc.h"
#include "frame/turn_runner.h"

inline std::vector<std::string> CommandsGiven;  // in this turn, for measurements to tell

class CMachinePlayer {
 public:
  CMachinePlayer(CKavrelDoc& doc, CTurnRunner& runner);
  ~CMachinePlayer();

  int m_nOrders = 12;    // in the operations of a turn
  int m_nSensible = 50;  // percent of them

  void HoldOutForPeace(int nDemand);

  // What he has done so far.
  std::string GetReport() const;

  // To the same place in the next turn, which is its patrol phase. False: the game is over.
  bool PlayTurn();

 private:
  void PlayPhase();
  void GiveOrders();
  void ServeBases();
  void GiveAnyOrder();
  bool GiveSensibleOrder();

  CKavrelDoc& m_doc;
  CTurnRunner& m_runner;
  struct CConcerns;
  const std::unique_ptr<CConcerns> m_p;
};

// The flow of the turn: what begins, ends and holds up the commands of a phase.
#pragma once

#include <map>
#include <string>
#include <vector>

#include "doc/work_state.h"

struct CTurnWork {
  // Starting, loading and leaving a game: a campaign is being played, so that it can be saved.
  bool m_bGameActive = false;
  // The editor: undeveloped engines are in use, so that the setting has to call all of them developed.
  bool m_bEnginesForced = false;

  // The turns that the two sides take (phases/command_turns.h).
  bool m_bAlliesBegin = false;   // drawn for the phase; until the first command
  bool m_bPhaseEnding = false;   // the player ended the commands of the phase
  bool m_bAlliesEnded = false;   // the computer player has nothing left to do
  int m_nCommandSkip = 0;        // commands that still pass without the player
  bool m_bTurnDeferred = false;  // the main frame: the player's next command waits until everything is painted

  // Told at the end of the phase: own ships that sank, by type; the men that garrisons lost to bombs and shells; bases
  // that the Allies have seen from the air.
  std::multimap<int, std::string> m_sunkShips;
  std::map<std::string, int> m_garrisonLosses;
  std::vector<std::string> m_aScoutedBases;

  // What an order sets while it is given and carried out, through frame/frame_services.h: windows follow.
  bool m_bCommandMode = false;
  int m_nDataLock = 0;  // open dialogs that hold data
};

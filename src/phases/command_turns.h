// The operations phase: the player and the computer player give one command each by turns, until both have used up
// those of the turn. This is the rule alone; main_frame.cpp shows what it does.
#pragma once

#include <string>

class CKavrelDoc;

enum class ETurnStep {
  kUnknown,     // not a step of the turn
  kDone,        // the next one is posted
  kPlayerTurn,  // the player gives the next command
};

// An order is being given or carried out: most other commands rest, and the windows hear of it.
void SetCommandMode(CKavrelDoc& doc, bool bOn);

// Names what begins. Nothing is asked, so it goes by itself: a turn has eight of these.
void Announce(const std::string& strText);

// Who gives the first command of the operations phase: drawn when it begins, then told to the player.
void DecideInitiative(CKavrelDoc& doc);
void TellInitiative(CKavrelDoc& doc);
void BeginCommands(CKavrelDoc& doc);  // the Allies give the first one if it is theirs

// The steps of a turn that need no windows.
ETurnStep RunTurnStep(CKavrelDoc& doc, int nStep, int nValue);

// The player ends the phase, or in the operations phase his part of it; then the Allies go on alone.
bool CanEndPhase(CKavrelDoc& doc);
bool EndPhaseByPlayer(CKavrelDoc& doc);  // false: he thought better of it

std::string GetCommandsLeft(CKavrelDoc& doc);  // of the player, for him to read; empty outside the operations phase

// Passes so many of the player's commands: 1, 10 or 50.
bool CanSkipCommands(CKavrelDoc& doc, int nCommands);
void SkipCommands(CKavrelDoc& doc, int nCommands);

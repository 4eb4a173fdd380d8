// Who finds whom when submarines meet a fleet, and what comes of it.
#pragma once

class CForce;
class CKavrelDoc;

struct CSubmarineDetection {
  int nAttack = 0;  // percent: the submarines are noticed as they attack
  int nEscape = 0;  // and as they slip away
};
// With a patrol of the fleet's own aircraft the submarines are found twice as often.
CSubmarineDetection CalcSubmarineDetectionRates(CKavrelDoc& doc, const CForce& fleet, const CForce& submarines,
                                                int nWeather, bool bPatrol);

enum ESubmarineCommand { kSubmarinesAttack, kSubmarinesEvade };
ESubmarineCommand ChooseSubmarineCommand(const CForce& submarines, const CForce& fleet);  // the computer player's

enum ESubmarineBattle : int { kSurpriseBattle, kOpenBattle, kEscapeBattle, kNoBattle };
ESubmarineBattle JudgeSubmarineBattle(ESubmarineCommand command, const CSubmarineDetection& detection);

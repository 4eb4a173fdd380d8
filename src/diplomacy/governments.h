// The governments that side with Japan: how they are founded, what they give, and how they fall. A row for each in
// governments.cpp. Theirs is the land, but Japan's the bases: no garrisons are needed there, and mines and factories
// work at half their rate.
#pragma once

#include <array>
#include <string>

#include "data/world/material.h"
#include "data/world/national.h"

class CKavrelDoc;
class CStage;

struct CGovernment {
  int nNation;
  const char* pszName;
  const char* pszAmbassador;
  ENationState fallen;  // what becomes of the nation without it
  int nHistoryFallen, nHistoryAnnexed, nHistoryFounded;
  std::array<EMaterial, 2> wanted;
  struct {
    int nMonth, nEvery, nTurn;  // from that month on, every so many
  } aAidDates[2];
  int nShips = -1;  // the nationality of its own
};
// Those that Japan can found. The others have one already, or ask only when their leader has come.
inline constexpr std::array<int, 4> kNewStates = {kNationBurma, kNationIndonesia, kNationPhilippines, kNationMalaya};
// Null: a nation that never had one.
const CGovernment* FindGovernment(int nNation);

// ---- before the player's turn

void HearFoundingRequest(CKavrelDoc& doc, int nNation, CStage& stage);
void DissolveLostGovernment(CKavrelDoc& doc, int nNation, CStage& stage);

// ---- orders

bool CanFoundState(CKavrelDoc& doc, int nNation);
bool FoundState(CKavrelDoc& doc, int nNation);
bool CanTakeOverShips(CKavrelDoc& doc, int nNation);
bool TakeOverShips(CKavrelDoc& doc, int nNation, CStage& stage);
bool CanAnnex(CKavrelDoc& doc, int nNation);
bool AnnexNation(CKavrelDoc& doc, int nNation, CStage& stage);

// ---- after it

void DropFoundingRequest(CKavrelDoc& doc, int nNation, CStage& stage);

// Its liking for Japan falls by 20 or a little more. At 0 the government is gone, except that of 満州: then it returns
// false.
bool Offend(CKavrelDoc& doc, int nNation);
bool MayFallWhenOffended(CKavrelDoc& doc, int nNation);

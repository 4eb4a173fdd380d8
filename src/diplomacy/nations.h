// The nations as diplomacy deals with them: what its texts call them, the lands that are theirs, and what is open
// between them and Japan. Their long names stand in NationNames, who holds a base in GetBaseNation (doc/base_nation.h).
#pragma once

#include <string>

#include "data/world/base.h"
#include "data/world/national.h"

class CKavrelDoc;
class CStage;

inline constexpr int kForeignNations = kNationJapan;  // all but the last

std::string GetNationName(int nNation);
void AddName(std::string& strNames, const std::string& strName);  // "米国、英国"
bool IsLandOf(int nNation, const CBase& base);

CNational& GetNation(CKavrelDoc& doc, int nNation);
bool IsInState(CKavrelDoc& doc, int nNation, ENationState state);
bool HoldsBase(CKavrelDoc& doc, const char* pszBase);  // Japan does

bool IsOpenToTalks(CKavrelDoc& doc, int nNation);  // whether there is anything left to say to it in this phase

// What a nation waits for. An answer is possible in this phase only.
enum ERequest { kNoRequest, kAidRequest, kFoundingRequest, kPeaceRequest };
ERequest GetOpenRequest(const CNational& nation);

// Somebody says it: "外相" or "米国代表".
void Say(CStage& stage, const std::string& strSpeaker, const std::string& strText);
void NoteInHistory(CKavrelDoc& doc, int nHistoryKind, bool bTreaty = false);

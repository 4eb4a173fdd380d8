/*
 * Gives the rest of diplomacy its common ground: names and lands from one table, the state of a
 * nation, whether it can be talked to and what it is asking for, and the way to speak and to note
 * history. m_bActed closes both talks and requests, so setting it is enough to finish with a
 * nation.
 */
#include "diplomacy/nations.h"

#include <algorithm>

#include "data/world/history.h"
#include "diplomacy/governments.h"
#include "doc/kavrel_doc.h"
#include "doc/stage.h"

namespace {

constexpr char kHongKong[] = "香港";

// Indexed by the nation's number, so the rows must keep the order of those numbers.
constexpr struct CNationRow {
  const char* pszName;
  std::initializer_list<ERegion> regions;  // with the lands of those not founded or fallen
  const char* pszBase = nullptr;           // also, or only, this one
} kNations[kForeignNations] = {
    {"米国", {kRegionPacific2, kRegionNewGuinea}},
    {"英国", {kRegionIndia, kRegionIndianOcean}, kHongKong},
    {"中国", {kRegionChina}},
    {"ソ連", {kRegionSoviet, kRegionNorthSakhalin}},
    {"満州", {kRegionManchuria}},
    {"仏印", {kRegionFrenchIndochina}},
    {"蘭印", {kRegionDutchIndies}},
    {"タイ", {kRegionThailand}},
    {"濠州", {kRegionAustralia}},
    {"自由インド", {}, "ｼﾝｶﾞﾎﾟｰﾙ"},
    {"フィリピン", {kRegionPhilippines}},
    {"インドネシア", {kRegionDutchIndies}},
    {"ビルマ", {kRegionBurma}},
    {"マレー", {kRegionMalaya}},
};

}  // namespace

std::string GetNationName(int nNation) { return kNations[nNation].pszName; }

// Puts the separator before every name but the first, so a list can be built from an empty string.
void AddName(std::string& strNames, const std::string& strName) {
  strNames += (strNames.empty() ? "" : "、") + strName;
}

// A base can belong to two nations: the Dutch Indies and Indonesia share a region. Hong Kong
// counts only for the row that names it, whatever its region, hence the test by name comes first.
bool IsLandOf(int nNation, const CBase& base) {
  const CNationRow& row = kNations[nNation];
  if (row.pszBase && base.m_strName == row.pszBase) return true;
  return std::ranges::find(row.regions, base.m_nRegion) != row.regions.end() && base.m_strName != kHongKong;
}

CNational& GetNation(CKavrelDoc& doc, int nNation) { return *doc.GetNational(nNation); }

bool IsInState(CKavrelDoc& doc, int nNation, ENationState state) { return GetNation(doc, nNation).m_nState == state; }

// A name that no base bears gives false, as does a base that isn't Japanese.
bool HoldsBase(CKavrelDoc& doc, const char* pszBase) {
  const CBase* const pBase = doc.GetBaseArray().FindByName(pszBase);
  return pBase && pBase->IsJapanese();
}

// An ally or a state not yet founded also needs a row among the governments; in other states a
// nation is open without one.
bool IsOpenToTalks(CKavrelDoc& doc, int nNation) {
  const CNational& nation = GetNation(doc, nNation);
  if (nation.m_bActed || nation.m_nState == kAnnexed || nation.m_nState == kDissolved) return false;
  const bool bGoverned = nation.m_nState == kAllyOfJapan || nation.m_nState == kNotFounded;
  return !bGoverned || FindGovernment(nNation);  // an editor or a file can make an ally of anybody
}

// An odd stage means that a request is waiting: founding stage 1 asks, stage 2 doesn't. For peace
// this holds only up to kPeaceRequestByUsa, so levels above it never count as requests.
ERequest GetOpenRequest(const CNational& nation) {
  if (nation.m_bActed) return kNoRequest;
  if (nation.m_nState == kAlliedPower && nation.m_nPeaceLevel <= kPeaceRequestByUsa && nation.m_nPeaceLevel % 2)
    return kPeaceRequest;
  if (nation.m_nState == kNotFounded && nation.m_nFoundingStage % 2) return kFoundingRequest;
  return nation.m_nState == kAllyOfJapan && nation.m_bAidRequested ? kAidRequest : kNoRequest;
}

// Adds the quotation marks itself, so the text comes without them.
void Say(CStage& stage, const std::string& strSpeaker, const std::string& strText) {
  stage.Show({.strText = strSpeaker + "\n「" + strText + "」"});
}

void NoteInHistory(CKavrelDoc& doc, int nHistoryKind, bool bTreaty) {
  CHistoryArray& history = doc.GetHistoryArray();
  // Without an entry from AddEntry nothing is noted, and CloseEntry isn't called either.
  if (CHistory* const pEntry = history.AddEntry(nHistoryKind)) {
    pEntry->m_bTreaty = bTreaty;
    history.CloseEntry();
  }
}

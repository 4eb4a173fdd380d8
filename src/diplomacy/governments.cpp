/*
 * Governs how states on Japan's side arise, are offended, fall and are annexed. The table
 * kGovernments holds what differs between them, and FindGovernment gives the other files access to
 * it. A new state asks in HearFoundingRequest, is founded by FoundState or put off by
 * DropFoundingRequest, and m_nFoundingStage carries this from turn to turn. Offend and
 * DissolveLostGovernment both bring a government down through Fall, so the state, the unrest and
 * the history change together.
 */
#include "diplomacy/governments.h"

#include <algorithm>

#include "data/forces/ship_array.h"
#include "data/world/history.h"
#include "data/world/sinario_header.h"
#include "diplomacy/nations.h"
#include "doc/kavrel_doc.h"
#include "doc/ship_removal.h"
#include "doc/stage.h"
#include "platform/random.h"
#include "platform/text.h"

namespace {

// Negative, so that it can't be taken for an entry in the history.
constexpr int kNotFoundedByJapan = -1;
constexpr int kHope = 40, kDisappointment = 20;  // what the people gain by a state, and lose without one
constexpr int kOffence = 20;                     // the least of the liking that it costs
constexpr int kUnrest = 60, kOrder = 50;         // what the people lose, what is left of order
// An odd stage means that a request is waiting, an even one that none is. Unanswered, the stages
// run 0, 1, 2 up to 9, with requests at 1, 3, 5, 7 and 9, and then jump to kSettled.
constexpr int kSettled = 10, kLastRequest = 9, kAlmostReady = 6;  // founding stages

// Governments with a founding entry are dissolved when they fall; the other three go over to the
// Allies. Only Indochina and Thailand name a fleet. Free India has -1 for its annexation, which
// CanAnnex rules out.
constexpr CGovernment kGovernments[] = {
    {kNationManchukuo,
     "満州",
     "満州大使",
     kAlliedPower,
     kHistoryManchuriaLost,
     kHistoryManchuriaAnnexed,
     kNotFoundedByJapan,
     {kLightOil, kAluminium},
     {{2, 6, 6}}},
    {kNationIndochina,
     "仏印",
     "仏印大使",
     kAlliedPower,
     kHistoryIndochinaLost,
     kHistoryIndochinaAnnexed,
     kNotFoundedByJapan,
     {kIron, kAluminium},
     {{1, 3, 3}, {3, 3, 4}},
     kFrench},
    {kNationThailand,
     "タイ",
     "タイ大使",
     kAlliedPower,
     kHistoryThailandLost,
     kHistoryThailandAnnexed,
     kNotFoundedByJapan,
     {kAluminium, kCement},
     {{1, 3, 2}, {2, 3, 7}},
     kThai},
    {kNationFreeIndia,
     "自由インド仮政府",
     "自由インド仮政府大使",
     kDissolved,
     kHistoryFreeIndiaDissolved,
     -1,
     kHistoryFreeIndiaFounded,
     {kIron, kCement},
     {{3, 3, 9}, {2, 3, 8}}},
    {kNationBurma,
     "ビルマ政府",
     "ビルマ政府大使",
     kDissolved,
     kHistoryBurmaDissolved,
     kHistoryBurmaAnnexed,
     kHistoryBurmaFounded,
     {kIron, kAluminium},
     {{1, 3, 4}}},
    {kNationIndonesia,
     "インドネシア政府",
     "インドネシア政府大使",
     kDissolved,
     kHistoryIndonesiaDissolved,
     kHistoryIndonesiaAnnexed,
     kHistoryIndonesiaFounded,
     {kIron, kCement},
     {{2, 3, 1}}},
    {kNationPhilippines,
     "フィリピン政府",
     "フィルピン政府大使",
     kDissolved,
     kHistoryPhilippinesDissolved,
     kHistoryPhilippinesAnnexed,
     kHistoryPhilippinesFounded,
     {kLightOil, kAluminium},
     {{3, 3, 5}}},
    {kNationMalaya,
     "マレー政府",
     "マレー政府大使",
     kDissolved,
     kHistoryMalayaDissolved,
     kHistoryMalayaAnnexed,
     kHistoryMalayaFounded,
     {kLightOil, kCement},
     {{2, 3, 2}}},
};

// False for a land without any bases, whatever the condition.
template <class Condition>
bool HasLand(CKavrelDoc& doc, int nNation, Condition condition) {
  return std::ranges::any_of(doc.GetBaseArray(),
                             [&](const CBase* p) { return IsLandOf(nNation, *p) && condition(*p); });
}

template <class Do>
void ForJapaneseBases(CKavrelDoc& doc, int nNation, Do change) {
  for (CBase* p : doc.GetBaseArray())
    if (p->IsJapanese() && IsLandOf(nNation, *p)) change(*p);
}

void RemoveOwnShips(CKavrelDoc& doc, const CGovernment& government) {
  // A negative nationality marks a government without a fleet.
  if (government.nShips < 0) return;
  DeleteShips(doc,
              doc.GetShipArray().Select([&](const CShip& ship) { return ship.m_nNationality == government.nShips; }));
}

// The caller must tell the player, since the wording differs. Ships are removed only if a base for
// which IsOwn holds is left. So they go when an offended government falls with its land intact,
// but not when DissolveLostGovernment finds the land lost.
void Fall(CKavrelDoc& doc, const CGovernment& government) {
  CNational& nation = GetNation(doc, government.nNation);
  nation.m_nState = government.fallen;
  nation.m_bAidRequested = false;
  for (CBase* p : doc.GetBaseArray()) {
    if (!IsLandOf(government.nNation, *p)) continue;
    // A cap, not a new value: order that is already below 50 stays there.
    p->m_nPublicOrder = std::min(p->m_nPublicOrder, kOrder);
    // In Thailand the people suffer at all bases, elsewhere only at Japanese ones.
    if (p->IsJapanese() || government.nNation == kNationThailand) p->LowerCivilLevel(kUnrest);
  }
  // Of a conquered country they are the conqueror's.
  if (HasLand(doc, government.nNation, [](const CBase& base) { return base.IsOwn(); })) RemoveOwnShips(doc, government);
  NoteInHistory(doc, government.nHistoryFallen);
}

// The states that Japan has founded are more patient.
int GetOffenceRange(int nNation) { return FindGovernment(nNation)->fallen == kDissolved ? 0 : 5; }

}  // namespace

// Returns null for a nation without an entry, such as the United States. Several callers use the
// result unchecked and must be given a nation from the table. The pointer stays valid, as the
// table is constant.
const CGovernment* FindGovernment(int nNation) {
  const auto it = std::ranges::find(kGovernments, nNation, &CGovernment::nNation);
  return it == std::end(kGovernments) ? nullptr : it;
}

// Returns whether the government still stands. States that fall into dissolution lose exactly 20,
// the others 20 to 25. With 22 left, Burma keeps 2, while Thailand falls if 22 or more are drawn.
bool Offend(CKavrelDoc& doc, int nNation) {
  CNational& nation = GetNation(doc, nNation);
  nation.SubtractProJapan(kOffence + Random(GetOffenceRange(nNation) + 1));
  // Manchukuo stays an ally even without any liking; only the loss of its land brings it down.
  if (nation.m_nProJapan > 0 || nNation == kNationManchukuo) return true;
  Fall(doc, *FindGovernment(nNation));
  return false;
}

// Reckons with the greatest loss that Offend can draw, so the bounds are 20 and 25. Both use
// GetOffenceRange and must keep doing so to agree.
bool MayFallWhenOffended(CKavrelDoc& doc, int nNation) {
  return nNation != kNationManchukuo && GetNation(doc, nNation).m_nProJapan <= kOffence + GetOffenceRange(nNation);
}

// ---- before the player's turn

void HearFoundingRequest(CKavrelDoc& doc, int nNation, CStage& stage) {
  const CSinarioHeader& header = doc.GetSinarioHeader();
  CNational& nation = GetNation(doc, nNation);
  const CGovernment* const p = FindGovernment(nNation);
  // A state asks only if Japan can found it and its question is still undecided.
  if (!p || p->nHistoryFounded == kNotFoundedByJapan || nation.m_nState != kNotFounded ||
      nation.m_nFoundingStage == kSettled)
    return;
  if (nNation == kNationFreeIndia) {
    // Free India asks once, at stage 0, and needs no land of its own, only the leader and the base
    // named here.
    if (nation.m_nFoundingStage != 0 || !header.m_bIndianLeaderArrived || !HoldsBase(doc, "ｼﾝｶﾞﾎﾟｰﾙ")) return;
    ++nation.m_nFoundingStage;
    return Say(stage, "外相", "インド独立運動の志士が仮政府樹立の承認を要請しております。");
  }
  const CDays date(header.m_nDate);
  const auto hasAsked = [&](int n) { return GetOpenRequest(GetNation(doc, n)) == kFoundingRequest; };
  // The turn must match the last digit of the month: turn 1 in months 1 and 11, turn 2 in months 2
  // and 12.
  if (date.m_nMonth % 10 != date.m_nTurn % 10 || std::ranges::any_of(kNewStates, hasAsked) ||  // one in a turn
      HasLand(doc, nNation, [](const CBase& base) { return !base.IsJapanese(); }))
    return;
  // Read before the stage is raised, so the fourth and fifth requests, from stages 6 and 8, speak
  // of readiness.
  const bool bReady = nation.m_nFoundingStage >= kAlmostReady;
  ++nation.m_nFoundingStage;
  Say(stage, "外相：",
      GetNationName(nNation) +
          (bReady ? "に親日政権を樹立する準備が整いました。" : "の親日派が政権樹立の支援を要請しております。"));
}

void DissolveLostGovernment(CKavrelDoc& doc, int nNation, CStage& stage) {
  const CGovernment* const p = FindGovernment(nNation);
  if (!p || !IsInState(doc, nNation, kAllyOfJapan)) return;
  // Thailand also falls when its liking is 0, even with its land intact. This catches losses that
  // didn't go through Offend.
  const bool bHated = nNation == kNationThailand && GetNation(doc, nNation).m_nProJapan == 0;
  if (!bHated && HasLand(doc, nNation, [](const CBase& base) { return base.IsOwn(); })) return;
  Fall(doc, *p);
  Say(stage, "外相",
      std::string(p->pszName) + (p->fallen == kDissolved ? "が解散致しました。" : "の親日政権が失脚致しました。"));
}

// ---- orders

bool CanFoundState(CKavrelDoc& doc, int nNation) { return GetOpenRequest(GetNation(doc, nNation)) == kFoundingRequest; }

bool FoundState(CKavrelDoc& doc, int nNation) {
  if (!CanFoundState(doc, nNation)) return false;
  CNational& nation = GetNation(doc, nNation);
  nation.m_nState = kAllyOfJapan;
  // Settling the stage keeps the state from asking again.
  nation.m_nFoundingStage = kSettled;
  nation.m_nProJapan = 100;
  nation.m_bActed = true;
  // Only the Japanese bases of the land gain: order becomes full, and the civil level rises by 40.
  ForJapaneseBases(doc, nNation, [](CBase& base) {
    base.RaiseCivilLevel(kHope);
    base.m_nPublicOrder = 100;
  });
  NoteInHistory(doc, FindGovernment(nNation)->nHistoryFounded);
  return true;
}

// The fleet can be taken once; after that m_bShipsTaken rules it out, even if such ships should
// turn up again.
bool CanTakeOverShips(CKavrelDoc& doc, int nNation) {
  const int nShips = FindGovernment(nNation)->nShips;
  return !GetNation(doc, nNation).m_bShipsTaken &&
         doc.GetShipArray().Any([=](const CShip& ship) { return ship.m_nNationality == nShips; });
}

bool TakeOverShips(CKavrelDoc& doc, int nNation, CStage& stage) {
  if (!CanTakeOverShips(doc, nNation)) return false;
  CNational& nation = GetNation(doc, nNation);
  const bool bThai = nNation == kNationThailand;
  for (CShip* p : doc.GetShipArray()) {
    if (p->m_pClass->m_nNationality != FindGovernment(nNation)->nShips) continue;
    p->m_nSide = kSideJapan;
    // The nationality has to change before Offend is called below. If the government falls there,
    // RemoveOwnShips deletes by this field, and would take the ships just gained.
    p->m_nNationality = kJapanese;
    doc.GetSinarioHeader().m_totalJapaneseObtained.CountShipDetailed(*p);
  }
  nation.m_bShipsTaken = nation.m_bActed = true;
  stage.Show({.strText = bThai ? "バンコク在泊のタイ海軍艦艇が日本海軍へ編入されました"
                               : "サンジャック在泊の仏印海軍艦艇が日本海軍へ編入されました"});
  const std::string strName = FindGovernment(nNation)->pszName;
  // Taking the fleet counts as an offence and may bring the government down at once.
  Say(stage, "外相",
      Offend(doc, nNation) ? Format("%sの親日度が%2dに低下した模様です。", strName, nation.m_nProJapan)
                           : strName + "の親日政権が失脚致しました。");
  return true;
}

bool CanAnnex(CKavrelDoc&, int nNation) { return nNation != kNationFreeIndia; }

// Works on a government from the table whatever its liking, and returns false only for Free India.
bool AnnexNation(CKavrelDoc& doc, int nNation, CStage& stage) {
  constexpr int kOutrage = 10;
  if (!CanAnnex(doc, nNation)) return false;
  const CGovernment& government = *FindGovernment(nNation);
  CNational& nation = GetNation(doc, nNation);
  nation.m_bAnnexedNow = true;
  // The request goes with the government, so no penalty for refusing it can follow.
  nation.m_bAidRequested = false;
  nation.m_nState = kAnnexed;
  GetNation(doc, kNationUsa).AddWarMorale(kOutrage);
  ForJapaneseBases(doc, nNation, [](CBase& base) {
    // Order is set to 50 outright, even where it was lower, whereas Fall only caps it.
    base.m_nPublicOrder = kOrder;
    base.LowerCivilLevel(kUnrest);
  });
  // Ships that were taken over earlier count as Japanese and stay.
  RemoveOwnShips(doc, government);
  NoteInHistory(doc, government.nHistoryAnnexed);
  Say(stage, "外相", GetNationName(nNation) + "を併合したことにより、米国民の戦意が高揚したとの報告を受けました。");
  return true;
}

// ---- after the player's turn

void DropFoundingRequest(CKavrelDoc& doc, int nNation, CStage& stage) {
  CNational& nation = GetNation(doc, nNation);
  // At an even stage no request is waiting, so there is nothing to drop.
  if (nation.m_nState != kNotFounded || nation.m_nFoundingStage % 2 == 0) return;
  const bool bIndia = nNation == kNationFreeIndia;
  if (!bIndia && nation.m_nFoundingStage < kLastRequest) {  // it will ask again
    // Going from odd to even closes this request and leaves room for the next: 1 becomes 2, and
    // HearFoundingRequest later makes it 3.
    ++nation.m_nFoundingStage;
    return;
  }
  // Reached by Free India after its only request, by the others after stage 9. The state can't be
  // founded any more.
  nation.m_nFoundingStage = kSettled;
  nation.m_nState = kDissolved;
  // Free India's failure costs no civil level; for the others it falls by 20 at the Japanese bases
  // of the land.
  if (!bIndia) ForJapaneseBases(doc, nNation, [](CBase& base) { base.LowerCivilLevel(kDisappointment); });
  Say(stage, "外相",
      bIndia ? "我国が承認しなかった為自由インド仮政府の樹立は失敗した模様です。"
             : GetNationName(nNation) + "の親日派は政権樹立を断念した模様です。");
}

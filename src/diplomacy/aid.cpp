/*
 * Moves goods from Japan's stockpile to allied governments in two ways. HearAidRequest raises a
 * request before the player's turn; it stands as m_bAidRequested on the nation until GrantAid
 * meets it or PunishRefusedAid, after the turn, makes it cost liking. Support is given unasked,
 * and is refused while such a request stands. Both ways depend on GetAffordable, which is worked
 * out anew from the stock at each call, and both end in Deliver.
 */
#include "diplomacy/aid.h"

#include <algorithm>
#include <vector>

#include "data/world/days.h"
#include "data/world/sinario_header.h"
#include "diplomacy/governments.h"
#include "diplomacy/nations.h"
#include "doc/kavrel_doc.h"
#include "platform/random.h"
#include "platform/text.h"

namespace {

// What a delivery is reckoned by.
int GetUnit(int nMaterial) {
  switch (nMaterial) {
    case kIron:
      return 300;
    case kAluminium:
      return 100;
    case kCement:
      return 2500;
    default:
      return 800;  // light oil
  }
}

// Below it nothing is given away.
int GetLeastStock(int nMaterial) { return 5 * GetUnit(nMaterial); }

CMaterial& Stock(CKavrelDoc& doc) { return doc.GetSinarioHeader().m_Stockpile; }

// An empty result means that nothing can be given now. Since deliveries lower the stock, a request
// that could be met when it came may find nothing here later in the same turn.
std::vector<int> GetAffordable(CKavrelDoc& doc, const CGovernment& government) {
  std::vector<int> materials;
  for (const int n : government.wanted)
    if (Stock(doc).GetAmount(n) >= GetLeastStock(n)) materials.push_back(n);
  return materials;
}

// The chance is drawn last, so 80 of 100 applies only to a nation that meets all the other
// conditions on this date.
bool AsksToday(CKavrelDoc& doc, const CGovernment& government) {
  constexpr int kLikingOfManchukuo = 50, kChance = 80;
  const CDays date(doc.GetSinarioHeader().m_nDate);
  const CNational& nation = GetNation(doc, government.nNation);
  // A single base of the land that isn't Japanese is enough to keep the nation from asking.
  const auto isLost = [&](const CBase* p) { return IsLandOf(government.nNation, *p) && !p->IsJapanese(); };
  const auto isDue = [&](const auto& due) {
    // The test of nEvery comes first because an unused date holds 0 there, and the remainder would
    // divide by it. A negative difference works too: month 1 against month 4, every 3, gives -3 %
    // 3 == 0.
    return due.nEvery && date.m_nTurn == due.nTurn && (date.m_nMonth - due.nMonth) % due.nEvery == 0;
  };
  return nation.m_nState == kAllyOfJapan && std::ranges::any_of(government.aAidDates, isDue) &&
         (government.nNation != kNationManchukuo || nation.m_nProJapan >= kLikingOfManchukuo) &&
         std::ranges::none_of(doc.GetBaseArray(), isLost) && !GetAffordable(doc, government).empty() &&
         Random(100) < kChance;
}

void Deliver(CKavrelDoc& doc, int nMaterial) { Stock(doc).SubtractAmount(nMaterial, GetAidAmount(doc, nMaterial)); }

}  // namespace

void HearAidRequest(CKavrelDoc& doc, int nNation, CStage& stage) {
  const CGovernment* const p = FindGovernment(nNation);
  if (!p || !AsksToday(doc, *p)) return;
  GetNation(doc, nNation).m_bAidRequested = true;
  Say(stage, "外相", std::string(p->pszAmbassador) + "が援助を要請してきております。");
}

void PunishRefusedAid(CKavrelDoc& doc, int nNation, CStage& stage) {
  CNational& nation = GetNation(doc, nNation);
  const CGovernment* const p = FindGovernment(nNation);
  // The exchange stands last so that the flag is cleared only for an ally, and a request is
  // punished once.
  if (!p || nation.m_nState != kAllyOfJapan || !std::exchange(nation.m_bAidRequested, false)) return;
  const std::string strLiking = "援助要請を却下した為、" + std::string(p->pszName) + "の親日度が";
  // Offend is evaluated before either text is built, so the liking shown is the lowered one.
  Say(stage, "外相",
      Offend(doc, nNation) ? strLiking + Format("%2dに低下した模様です。", nation.m_nProJapan)
                           : strLiking + "０に低下し、\n  親日政権が解散致しました。");
}

// A fifth of the stock, but two units at most. At the least stock of iron, 1500, this gives 300,
// one unit; from 3000 on it stays at 600.
int GetAidAmount(CKavrelDoc& doc, int nMaterial) {
  return std::min(2 * GetUnit(nMaterial), Stock(doc).GetAmount(nMaterial) * 20 / 100);
}

// ---- offered

bool NeedsSupport(CKavrelDoc& doc, int nNation) {
  constexpr int kLeastLiking = 20;
  return GetNation(doc, nNation).m_nProJapan >= kLeastLiking && !GetAffordable(doc, *FindGovernment(nNation)).empty();
}

bool CanSupportWith(CKavrelDoc& doc, int nNation, int nMaterial) {
  return std::ranges::count(GetAffordable(doc, *FindGovernment(nNation)), nMaterial);
}

// The liking rises by 20 to 25. Nothing is changed when it returns false.
bool Support(CKavrelDoc& doc, int nNation, int nMaterial) {
  constexpr int kThanks = 20;
  CNational& nation = GetNation(doc, nNation);
  if (nation.m_bAidRequested || !NeedsSupport(doc, nNation) || !CanSupportWith(doc, nNation, nMaterial)) return false;
  nation.AddProJapan(Random(6) + kThanks);
  nation.m_bActed = true;
  Deliver(doc, nMaterial);
  return true;
}

// This doesn't go through Offend, so no government falls here; Thailand with a liking of 0 falls
// in DissolveLostGovernment.
void BreakOffSupport(CKavrelDoc& doc, int nNation) {
  constexpr int kDisappointment = 10;
  CNational& nation = GetNation(doc, nNation);
  nation.SubtractProJapan(kDisappointment);
  nation.m_bActed = true;
}

// ---- asked for

bool CanGrantAid(CKavrelDoc& doc, int nNation) {
  return GetNation(doc, nNation).m_bAidRequested && !GetAffordable(doc, *FindGovernment(nNation)).empty();
}

// Needs CanGrantAid to hold at this moment, because the random index requires a list that isn't
// empty.
int ChooseAidMaterial(CKavrelDoc& doc, int nNation) {
  const std::vector<int> materials = GetAffordable(doc, *FindGovernment(nNation));
  return materials[Random(static_cast<int>(materials.size()))];
}

bool GrantAid(CKavrelDoc& doc, int nNation, int nMaterial) {
  if (!CanGrantAid(doc, nNation)) return false;
  CNational& nation = GetNation(doc, nNation);
  // Clearing the request is what spares Japan the penalty in PunishRefusedAid. The liking itself
  // doesn't rise, unlike with Support.
  nation.m_bAidRequested = false;
  nation.m_bActed = true;
  Deliver(doc, nMaterial);
  return true;
}

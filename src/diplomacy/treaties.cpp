/*
 * Carries out the peace treaties from signing to the end of the withdrawal. ConcludeTreaty makes
 * the nation friendly, disarms every base that IsInTreaty finds and clears away forces that no
 * longer belong in the war. CountWithdrawal then runs the countdown, and at zero EndWithdrawal
 * gives each base that is still unarmed to the nation or to Japan. The accepted terms, kept in
 * m_nPeaceTerms from 0 on, choose through IsReturned which bases go back, so they mustn't change
 * in between.
 */
#include "diplomacy/treaties.h"

#include <algorithm>
#include <array>

#include "data/forces/army_array.h"
#include "data/forces/force.h"
#include "data/forces/ship_array.h"
#include "data/world/history.h"
#include "data/world/off_map_places.h"
#include "data/world/sinario_header.h"
#include "diplomacy/nations.h"
#include "doc/kavrel_doc.h"
#include "doc/ship_removal.h"
#include "doc/stage.h"
#include "platform/text.h"

namespace {

// The text in ConcludeTreaty spells this number out, so the two must be changed together.
constexpr int kWithdrawalTurns = 15;

// By the demand that was accepted.
struct CReturn {
  // The default gives everything back: nothing is listed, and all but nothing is returned.
  bool bOnlyThese = false;  // else all but these
  std::initializer_list<const char*> bases = {};
};

struct CTreaty {
  int nNation;
  const char* pszName;
  int nHistory;
  const char* pszLands;                  // as the treaty calls what it disarms
  // These lands are disarmed for the withdrawal but, not being the nation's own, fall to Japan at
  // its end.
  std::initializer_list<int> disarmed;   // regions, beside the nation's own lands
  std::initializer_list<int> kept = {};  // regions of the nation that Japan keeps
  std::array<CReturn, 3> aReturned = {};
};

// Rows without aReturned give the same lands back on all terms: Britain gets its own except those
// in the Indian Ocean region, Australia all of its own.
constexpr CTreaty kTreaties[] = {
    {kNationSovietUnion,
     "日ソ不戦条約",
     kHistoryPeaceSoviet,
     "「ソ連、満州、朝鮮、北樺太、南樺太」の全域",
     {kRegionSouthSakhalin, kRegionManchuria, kRegionKorea},
     {},
     {{{},
       {false, {"ﾊﾊﾞﾛﾌｽｸ", "ｳﾗｼﾞｵｽﾄｯｸ", "ｲﾏﾝ", "ｳｽﾘｰｽｸ", "ｱﾚｸｻﾝﾄﾞﾛﾌｽｸ", "ｵﾊ"}},
       {true, {"ｼﾞﾏ", "ﾀｲｼｪﾄ", "ｸﾗｽﾉﾔﾙｽｸ"}}}}},
    {kNationBritain,
     "日英不戦条約",
     kHistoryPeaceBritain,
     "「インド、インド洋、ビルマ、マレー」の全域\n及び「香港」",
     {kRegionMalaya, kRegionBurma},
     {kRegionIndianOcean}},
    {kNationChina,
     "日中不戦条約",
     kHistoryPeaceChina,
     "中国の全域",
     {},
     {},
     {{{},
       {false, {"広東", "上海"}},
       {true, {"重慶", "内江", "成都", "綿陽", "蒲州", "西安", "延安", "定辺", "蘭州", "西寧"}}}}},
    {kNationAustralia, "日濠不戦条約", kHistoryPeaceAustralia, "「濠州」の全域", {}},
};

// Null: a nation that makes none.
const CTreaty* FindTreaty(int nNation) {
  const auto it = std::ranges::find(kTreaties, nNation, &CTreaty::nNation);
  return it == std::end(kTreaties) ? nullptr : it;
}

// Hong Kong is never taken by its region; only IsLandOf can bring it into a treaty.
bool HasRegion(std::initializer_list<int> regions, const CBase& base) {
  return base.m_strName != "香港" && std::ranges::find(regions, base.m_nRegion) != regions.end();
}
bool IsInTreaty(const CTreaty& treaty, const CBase& base) {
  return IsLandOf(treaty.nNation, base) || HasRegion(treaty.disarmed, base);
}
bool IsReturned(const CTreaty& treaty, int nTerms, const CBase& base) {
  if (!IsLandOf(treaty.nNation, base) || HasRegion(treaty.kept, base)) return false;
  // Terms past the last entry use the last. For China, terms 0 return all its land, terms 1 all
  // but the two listed ports, and terms 2 only the ten listed bases.
  const CReturn& returned = treaty.aReturned[std::min<size_t>(nTerms, treaty.aReturned.size() - 1)];
  return returned.bOnlyThese == (std::ranges::find(returned.bases, base.m_strName) != returned.bases.end());
}

// ---- who has to leave at once

template <class Condition>
void RemoveForces(CKavrelDoc& doc, Condition condition) {
  // Walks a copy, because DeleteForce takes forces out of the document's own array. The ships go
  // first, while the force can still name them.
  const CForceArray forces(doc.GetForceArray());
  for (CForce* p : forces) {
    if (!condition(*p)) continue;
    DeleteShips(doc, p->GetShips());
    DeleteForce(doc, p);
  }
}

void RemoveSovietForces(CKavrelDoc& doc) {
  RemoveForces(doc, [](const CForce& force) { return !force.IsJapanese() && force.GetShips().HasSovietShip(); });
}

// The Indian Ocean is empty: its convoys, its patrols, its fleets. Submarines that hunted there find no enemies and
// sail home by themselves.
void ClearIndianOcean(CKavrelDoc& doc) {
  // The ships of these convoys and patrols go wherever they are; what follows goes by place, not
  // by name.
  for (CForce* p : doc.GetForceArray())
    for (const char* pszName : {"英大西洋哨戒隊", "インド洋英船団", "濠州英船団"})
      if (p->m_strName == pszName) DeleteShips(doc, p->GetShips());
  CBase* const pAddu = doc.GetBaseArray().FindByName("ｱｯｽﾞ");
  if (!pAddu) return;
  const CBasePoint* const pHome = doc.GetOffMapBase(kMadagascar);
  RemoveForces(doc, [&](const CForce& force) {
    // The null check matters: without it, a force with no destination would match if Madagascar
    // had no off-map base.
    const auto concerns = [&](const CBasePoint* p) { return p && (p == pAddu || p == pHome); };
    return !force.IsJapanese() &&
           (force.m_pLink == pAddu || concerns(force.m_pDestination) || concerns(force.m_pDeparture));
  });
  DeleteShips(doc,
              doc.GetShipArray().GetShipsAtBase(*pAddu).Select([](const CShip& ship) { return !ship.IsJapanese(); }));
}

// British ships that serve elsewhere, be it among the Americans, leave the war.
void CallBritishHome(CKavrelDoc& doc) {
  // These ships aren't deleted but moved to the British port off the map. Only then can the forces
  // they leave empty be found and removed; those beyond the map stay.
  for (CShip* p : doc.GetShipArray())
    if (!p->IsJapanese() && p->m_nNationality == kBritish) p->m_pLocation = doc.GetOffMapBase(kBritishPort);
  RemoveForces(doc, [](const CForce& force) {
    return !force.IsJapanese() && !force.IsBeyondMap() && force.GetShips().IsEmpty();
  });
}

// ---- the end of the withdrawal

void ScrapDockedShips(CKavrelDoc& doc, CBase& base) {
  if (!base.m_Dock) return;
  for (CDockSlot& slot : base.m_Dock->m_aSlots) {
    CShip* pShip = slot.m_pShip;
    if (!pShip) continue;
    slot.ClearJob();
    DeleteShip(doc, pShip);
  }
}

// Wipes out whatever is left at the base, Japanese troops included, before it becomes neutral.
// Ships in the dock are dealt with apart from those at the base.
void HandOver(CKavrelDoc& doc, CBase& base) {
  RemoveForces(doc, [&](const CForce& force) { return force.m_pLink == &base; });
  ScrapDockedShips(doc, base);
  DeleteShips(doc, doc.GetShipArray().GetShipsAtBase(base));
  base.m_AirList.RemoveAll();
  base.m_LandList.RemoveAll();
  base.m_strArmyHQ.clear();
  base.ResetPatrol();
  base.m_nEngineerMission = kNoEngineerMission;
  base.m_nSide = kSideNeutral;
}

// A railway needs both ends in Japan's hands. The sides must be settled first, so EndWithdrawal
// calls this after its loop.
void CancelBrokenRailways(CKavrelDoc& doc) {
  for (CRailwayLaying& railway : doc.GetSinarioHeader().m_RailwayLaying) {
    if (!railway.m_pBaseA || !railway.m_pBaseB) continue;
    if (railway.m_pBaseA->IsOwn() && railway.m_pBaseB->IsOwn()) continue;
    railway.m_pBaseA->m_nEngineerMission = railway.m_pBaseB->m_nEngineerMission = kNoEngineerMission;
    railway.Clear();
  }
}

// A base that somebody else has taken meanwhile stays his.
void EndWithdrawal(CKavrelDoc& doc, const CTreaty& treaty) {
  const int nTerms = GetNation(doc, treaty.nNation).m_nPeaceTerms;
  for (CBase* p : doc.GetBaseArray()) {
    // IsUnarmed is what passes over a base that has changed hands since the treaty.
    if (!p->IsUnarmed() || !IsInTreaty(treaty, *p)) continue;
    if (IsReturned(treaty, nTerms, *p))
      HandOver(doc, *p);
    else
      p->m_nSide = kSideJapan;
  }
  CancelBrokenRailways(doc);
}

// Whoever is forgotten there is lost.
void RemindOfTroops(CKavrelDoc& doc, const CTreaty& treaty, int nTurns, CStage& stage) {
  // Warns with 5 turns left and with 1, and only if troops, aircraft, ships or forces remain at a
  // base that will be returned.
  constexpr int kReminders[] = {5, 1};
  if (std::ranges::find(kReminders, nTurns) == std::end(kReminders)) return;
  const int nTerms = GetNation(doc, treaty.nNation).m_nPeaceTerms;
  const auto isHeld = [&](const CBase* p) {
    return p->IsOwn() && IsReturned(treaty, nTerms, *p) &&
           (p->m_LandList.GetTotal() > 0 || p->m_AirList.GetTotalAircraft() > 0 ||
            !doc.GetShipArray().GetShipsAtBase(*p).IsEmpty() || !doc.GetForceArray().GetForcesAtBase(*p).IsEmpty());
  };
  if (std::ranges::any_of(doc.GetBaseArray(), isHeld))
    stage.Show({.strText = Format("%sによる非武装化根拠地からの撤兵期間は残り%dターンです", treaty.pszName, nTurns)});
}

}  // namespace

void DemilitariseBase(CKavrelDoc& doc, CBase& base) {
  // Only an Allied base is emptied. Japan's garrisons stay where they are and have the withdrawal
  // period to leave.
  if (base.IsAllied()) {
    base.m_AirList.RemoveAll();
    base.m_LandList.RemoveAll();
    // The armies themselves live on without a base.
    for (CArmy* pArmy : doc.GetArmyArray().GetArmiesAt(&base)) pArmy->m_pBase = nullptr;
    DeleteShips(doc, doc.GetShipArray().GetShipsAtBase(base));
    for (CForce* pForce : doc.GetForceArray().GetForcesAtBase(base)) DeleteForce(doc, pForce);
    base.m_StockNotMoved.Reset();
    base.m_StockMoved.Reset();
    base.m_nEntrenchment = 0;
    base.m_nEngineerMission = kNoEngineerMission;
    base.SetDefaultEngineeringTargets();
  }
  base.m_nSide = kSideUnarmed;
  base.m_nPublicOrder = 100;
  base.m_nCivilLevel = 100;
}

// Only for nations with a row in kTreaties. DemandPeace gets here after CanTalk, and the nations
// with demands, apart from the United States, all have one.
int GetTreatyHistory(int nNation) { return FindTreaty(nNation)->nHistory; }

void ConcludeTreaty(CKavrelDoc& doc, int nNation, int nTerms, CStage& stage) {
  const CTreaty& treaty = *FindTreaty(nNation);
  CNational& nation = GetNation(doc, nNation);
  nation.m_nPeaceTerms = nTerms;
  // Closes the talks for good, so that no open request is left for DropPeaceRequest.
  nation.m_nPeaceLevel = kThirdPeaceTalksEnded;
  nation.m_bTreaty = true;
  nation.m_nWithdrawalTurns = kWithdrawalTurns;
  nation.m_nState = kFriendlyNeutral;
  nation.m_bActed = true;
  for (CBase* p : doc.GetBaseArray())
    if (IsInTreaty(treaty, *p)) DemilitariseBase(doc, *p);
  if (nNation == kNationSovietUnion) RemoveSovietForces(doc);
  if (nNation == kNationBritain) {
    ClearIndianOcean(doc);
    CallBritishHome(doc);
  }
  NoteInHistory(doc, treaty.nHistory, true);

  const std::string strName = GetNationName(nNation);
  stage.Show({.strText = Format("%s代表\n「いいでしょう、我々も平和を望みます。」\n"
                                "かくして日本と%sの間に講和が成立し、不戦条約もまた締結されたのである。\n"
                                "なお今回の条約締結に際し%sが暫定的に非武装化された。\n"
                                "これらの領域に展開する日本軍は「%s」への返還が確約された根拠地からは%s"
                                "１５ターン以内に撤兵せねばならない。",
                                strName, strName, treaty.pszLands, strName, nNation == kNationChina ? "\n" : "")});
}

void CountWithdrawal(CKavrelDoc& doc, int nNation, CStage& stage) {
  CNational& nation = GetNation(doc, nNation);
  const CTreaty* const p = FindTreaty(nNation);
  // A count of zero stops here, so the withdrawal ends only once.
  if (!p || nation.m_nState != kFriendlyNeutral || !nation.m_bTreaty || nation.m_nWithdrawalTurns <= 0) return;
  // Counts before it looks: from 15 the first call leaves 14, and the fifteenth reaches 0 and goes
  // on to the end of the withdrawal.
  if (--nation.m_nWithdrawalTurns > 0) return RemindOfTroops(doc, *p, nation.m_nWithdrawalTurns, stage);
  Say(stage, "外相",
      std::string(p->pszName) +
          "に従い現在、非武装化されている全根拠地での撤兵期間が終了しました。\n"
          "よって中立国の領有となる非武装根拠地に残留する日本軍部隊は武装解除され艦艇は接収されます。");
  EndWithdrawal(doc, *p);
}

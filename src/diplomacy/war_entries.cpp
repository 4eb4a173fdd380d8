/*
 * Brings neutral nations over to the Allies. The USA enters by a throw of dice that depends on the
 * date, nations with a predicate in kEntries follow others into the war, and DeclareWar forces the
 * entry of a nation in that table. These ways meet in JoinAllies, which turns the bases first and
 * then the nation's state. The predicates read what earlier entries have set, so the order in
 * which nations are asked matters: Thailand can follow only when Britain is already at war.
 */
#include "diplomacy/war_entries.h"

#include <algorithm>

#include "data/forces/army_array.h"
#include "data/forces/fix_land.h"
#include "data/world/days.h"
#include "data/world/history.h"
#include "data/world/sinario_header.h"
#include "diplomacy/nations.h"
#include "diplomacy/neutral_weapons.h"
#include "doc/army_morale.h"
#include "doc/base_nation.h"
#include "doc/kavrel_doc.h"
#include "platform/random.h"

namespace {

bool IsNeutral(CKavrelDoc& doc, int nNation) { return IsInState(doc, nNation, kNeutralNation); }
bool IsAtWar(CKavrelDoc& doc, int nNation) { return GetNation(doc, nNation).IsAlliedPower(); }

// ---- who follows whom into the war

bool FranceStands(CKavrelDoc& doc) { return !doc.GetSinarioHeader().m_bFranceSurrendered; }

// The western powers stand together.
bool IsWestAttacked(CKavrelDoc& doc) {
  const auto attacked = [&](int nNation) { return GetNation(doc, nNation).m_bJapanDeclaredWar; };
  // The USA counts as soon as it is at war for whatever reason, the others only when Japan
  // declared war on them. A declaration on Australia thus draws in Britain and the Dutch Indies,
  // and Indochina too while France stands.
  return IsAtWar(doc, kNationUsa) || attacked(kNationBritain) || attacked(kNationAustralia) ||
         attacked(kNationDutchIndies) || (attacked(kNationIndochina) && FranceStands(doc));
}
bool IsFrenchEmpireAttacked(CKavrelDoc& doc) { return FranceStands(doc) && IsWestAttacked(doc); }
bool IsBritainAtWar(CKavrelDoc& doc) { return IsAtWar(doc, kNationBritain); }

constexpr struct CEntry {
  int nNation;
  int nHistory;
  bool (*pFollows)(CKavrelDoc& doc) = nullptr;  // null: it decides by itself
  bool bRearms = false;                         // its neutral weapons go
} kEntries[] = {
    {kNationBritain, kHistoryBritishWar, IsWestAttacked},
    {kNationIndochina, kHistoryIndochinaWar, IsFrenchEmpireAttacked, true},
    {kNationDutchIndies, kHistoryDutchWar, IsWestAttacked},
    {kNationThailand, kHistoryThaiWar, IsBritainAtWar, true},
    {kNationAustralia, kHistoryAustralianWar, IsWestAttacked, true},
    {kNationUsa, kHistoryUsWar},
    {kNationSovietUnion, kHistorySovietWar},
};
const CEntry* FindEntry(int nNation) {
  const auto it = std::ranges::find(kEntries, nNation, &CEntry::nNation);
  return it == std::end(kEntries) ? nullptr : it;
}

void AnnounceEntry(CKavrelDoc& doc, int nNation, CStage& stage) {
  JoinAllies(doc, nNation);
  Say(stage, GetNationName(nNation) + "大使", "我国はこれより連合国陣営に参加し日本帝国へ宣戦を布告する。");
}

// ---- their armies

void Rearm(CKavrelDoc& doc, int nNation, const CBase& base) {
  // Australia gets American weapons once the USA is at war; in other cases they are British. With
  // American arms the garrison's units also go over to the marines if both armies exist, and the
  // garrison is left with an empty list.
  const CArmyArray& armies = doc.GetArmyArray();
  CArmy* const pGarrison = armies.FindUnattachedAt(&base);
  CArmy* const pMarines = armies.FindMarineAt(&base);
  const bool bWithUsa = nNation == kNationAustralia && IsAtWar(doc, kNationUsa);
  for (CArmy* p : {pGarrison, pMarines})
    if (p) ConvertNeutralWeapons(doc, p->m_LandList, bWithUsa ? kArmedByUsa : kArmedByBritain);
  if (!bWithUsa || !pGarrison || !pMarines) return;
  pMarines->m_LandList.Add(pGarrison->m_LandList);
  pGarrison->m_LandList.RemoveAll();
}

// What the tables ask for at a date of history is asked for from now on.
void MobiliseBritain(CKavrelDoc& doc) {
  // The turn goes into the record that the army points to, so an army without one is passed over.
  // At turn 30 the key becomes 40.
  for (const CArmy* p : doc.GetArmyArray())
    if (p->IsMobileForce() && p->m_nNationality == kBritish && p->m_pFixLand)
      p->m_pFixLand->SetStageKeys(doc.GetSinarioHeader().m_nDate + 10);
}

}  // namespace

// The nation needs a row in kEntries, as its entry is used without a test for null.
void JoinAllies(CKavrelDoc& doc, int nNation) {
  CSinarioHeader& header = doc.GetSinarioHeader();
  CNational& nation = GetNation(doc, nNation);
  const CEntry& entry = *FindEntry(nNation);
  for (CBase* p : doc.GetBaseArray()) {
    if (!p->IsNeutral() || GetBaseNation(doc, *p) != &nation) continue;
    // Must come before ResetArmyMorale, which goes by the side: with variable morale a Soviet base
    // gets 3 in 1941 as an Allied one, but 4 while neutral.
    p->m_nSide = kSideAllies;
    ResetArmyMorale(doc, *p);
    if (nNation == kNationThailand) p->m_nEntrenchment = 0;
    if (entry.bRearms) Rearm(doc, nNation, *p);
  }
  nation.m_nState = kAlliedPower;
  nation.m_nWarStartTurn = header.m_nDate;
  if (nNation == kNationUsa) header.m_nTheatreDecisionTurn = header.m_nDate + 1;
  if (nNation == kNationSovietUnion) header.m_nSovietEntryLevel = kSovietsAtWar;
  if (nNation == kNationBritain) MobiliseBritain(doc);
  NoteInHistory(doc, entry.nHistory);
}

// ---- of their own will

void LetUsaChoose(CKavrelDoc& doc, CStage& stage) {
  constexpr int kPeaceIsOver = TurnOf(1942, 1, 1), kLastMonth = TurnOf(1942, 2, 1);
  constexpr int kUsualChance = 20, kLastChances[] = {60, 80, 100}, kCalmedDown = 20;
  // nLast counts from the first turn of February 1942: 0, 1 and 2 give chances of 60, 80 and 100.
  // Below 0, and again from 3 on, the chance is 20.
  const int nDate = doc.GetSinarioHeader().m_nDate, nLast = nDate - kLastMonth;
  if (!IsNeutral(doc, kNationUsa) || nDate < kPeaceIsOver) return;
  const bool bLate = nLast >= 0 && nLast < static_cast<int>(std::size(kLastChances));
  if (Random(100) >= (bLate ? kLastChances[nLast] : kUsualChance)) return;
  if (bLate) GetNation(doc, kNationUsa).SubtractWarMorale(kCalmedDown);
  AnnounceEntry(doc, kNationUsa, stage);
}

void LetNeutralChoose(CKavrelDoc& doc, int nNation, CStage& stage) {
  const CEntry* const p = FindEntry(nNation);
  // The USA and the Soviet Union have no predicate and so never enter this way.
  if (p && p->pFollows && IsNeutral(doc, nNation) && p->pFollows(doc)) AnnounceEntry(doc, nNation, stage);
}

// ---- because Japan declares it

bool CanDeclareWar(CKavrelDoc& doc, int nNation) {
  return IsNeutral(doc, nNation) && FindEntry(nNation) && (nNation != kNationIndochina || FranceStands(doc));
}

bool DeclareWar(CKavrelDoc& doc, int nNation, CStage& stage) {
  constexpr int kOutrage = 10;
  if (!CanDeclareWar(doc, nNation)) return false;
  CNational& nation = GetNation(doc, nNation);
  // IsWestAttacked looks for this flag later, when the other powers are asked. A nation that joins
  // of its own will does not get it.
  nation.m_bJapanDeclaredWar = nation.m_bActed = true;
  if (nNation == kNationUsa) nation.AddWarMorale(kOutrage);
  JoinAllies(doc, nNation);
  const std::string strState = GetNationName(nNation) + (nNation == kNationThailand ? "国" : "");
  Say(stage, "外相",
      nNation == kNationSovietUnion
          ? "日本帝国政府はソ連政府の度重なる不法諜報活動ならびに挑発的軍事行動に対しこれを阻止せんが為、\n"
            "  ソ連政府に対し宣戦を布告する。"
          : "日本帝国政府は" + strState + "政府に対し宣戦を布告する");
  return true;
}

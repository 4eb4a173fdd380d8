/*
 * Asks a neutral nation for an alliance and carries out its answer. ProposeAlliance draws the
 * answer; on a yes, Ally changes the nation's state and hands its neutral bases one by one to
 * TakeOver. There the armies are gathered, SplitTroops sends most of the men away, and the rest
 * becomes the Japanese garrison. Those who left are summed over all the bases, so that the player
 * reads one list at the end.
 */
#include "diplomacy/alliances.h"

#include "data/forces/army_array.h"
#include "data/world/history.h"
#include "data/world/sinario_header.h"
#include "diplomacy/nations.h"
#include "diplomacy/neutral_weapons.h"
#include "diplomacy/war_entries.h"
#include "doc/army_morale.h"
#include "doc/kavrel_doc.h"
#include "doc/stage.h"
#include "platform/random.h"
#include "platform/text.h"

namespace {

// 60 to 80 percent of the troops leave.
void SplitTroops(CLandList& units, CLandList& leaving) {
  // The percentage is drawn for each entry and applied to both its ready and its used men.
  // Fractions are dropped: of 10 men at 75 percent 7 leave, while a single man gives 0 and stays.
  // So an entry that has men keeps at least one.
  for (CLandEntry& entry : units) {
    if (!entry.m_pType->IsTroops()) continue;
    const int nPercent = 60 + Random(21);
    const int nReady = nPercent * entry.m_nReady / 100, nUsed = nPercent * entry.m_nUsed / 100;
    if (nReady == 0 && nUsed == 0) continue;
    CLandEntry& gone = leaving.Of(entry.m_pType);
    gone.m_nReady += nReady;
    gone.m_nUsed += nUsed;
    entry.m_nReady -= nReady;
    entry.m_nUsed -= nUsed;
  }
  units.RemoveEmptyEntries();
}

// The order matters. The stocks are emptied before AddAllForces fills them from the armies, and
// the armies are cleared only after they have been read, or their men and goods would be lost.
void TakeOver(CKavrelDoc& doc, CBase& base, CLandList& deserters) {
  CSinarioHeader& header = doc.GetSinarioHeader();
  CLandList units, leaving;
  base.m_StockNotMoved.Reset();
  base.m_StockMoved.Reset();
  const CArmyArray armies = doc.GetArmyArray().GetArmiesAt(&base);
  armies.AddAllForces(units, base.m_StockNotMoved, base.m_StockMoved);
  for (CArmy* p : armies) p->Clear();
  SplitTroops(units, leaving);
  // Deserters are set aside before the conversion, so they are reported under the types they
  // served in.
  deserters.Add(leaving);
  ConvertNeutralWeapons(doc, units, kArmedByJapan);
  // The garrison is replaced and not added to: it consists of what the armies held, less the
  // deserters.
  base.m_LandList = units;
  base.m_nPublicOrder = base.m_nCivilLevel = 100;
  base.m_nEntrenchment = 0;
  base.SetDefaultEngineeringTargets();
  base.m_nSide = kSideJapan;
  ResetArmyMorale(doc, base);
  // The tallies come last, when the land list holds only what Japan really keeps.
  header.m_airJapaneseObtained.AddAirListByRole(&base.m_AirList);
  header.m_LandBaseTally.AddLandList(&base.m_LandList);
}

void Ally(CKavrelDoc& doc, int nNation, CStage& stage) {
  CNational& nation = GetNation(doc, nNation);
  nation.m_nState = kAllyOfJapan;
  nation.m_bAlliedNow = true;
  nation.m_nProJapan = 100;
  CLandList deserters;
  // Bases of the land that aren't neutral are left as they are.
  for (CBase* p : doc.GetBaseArray())
    if (p->IsNeutral() && IsLandOf(nNation, *p)) TakeOver(doc, *p, deserters);
  NoteInHistory(doc, nNation == kNationThailand ? kHistoryThaiAlliance : kHistoryIndochinaAlliance);

  std::string strGone;
  for (const CLandEntry& entry : deserters) {
    std::string strWho = entry.m_pType->m_strName;
    // Type names that speak of the Allies or of neutrals get the nation's own name, so the list
    // reads as its men.
    for (const char* pszSide : {"連合", "中立"}) ReplaceAll(strWho, pszSide, GetNationName(nNation));
    if (entry.GetTotal() > 0) strGone += Format("%-20s %d\n", strWho, entry.GetTotal());
  }
  if (!strGone.empty()) stage.Show({.strText = strGone + "\n上記の兵が逃亡しました"});
}

}  // namespace

// Thailand can be asked at any time while it is neutral, though it gives no decision before
// Britain is an enemy.
bool CanProposeAlliance(CKavrelDoc& doc, int nNation) {
  return IsInState(doc, nNation, kNeutralNation) &&
         (nNation == kNationThailand || (nNation == kNationIndochina && doc.GetSinarioHeader().m_bFranceSurrendered));
}

// Returns true once the question was put, whatever the answer, and false only if it couldn't be
// put.
bool ProposeAlliance(CKavrelDoc& doc, int nNation, CStage& stage) {
  constexpr int kThaiChance = 70, kIndochineseChance = 40;
  if (!CanProposeAlliance(doc, nNation)) return false;
  // Even an evasive answer uses up the nation's action.
  GetNation(doc, nNation).m_bActed = true;
  const bool bThai = nNation == kNationThailand;
  const std::string strAmbassador = GetNationName(nNation) + "大使";
  // Thailand makes up its mind when there is war at its borders.
  const bool bDecides = !bThai || GetNation(doc, kNationBritain).IsAlliedPower();
  // A roll from 0 to 99 decides. Thailand accepts below 70 and otherwise joins the Allies;
  // Indochina accepts below 40 and otherwise merely evades, so it can be asked again.
  if (bDecides && Random(100) < (bThai ? kThaiChance : kIndochineseChance)) {
    Say(stage, strAmbassador, "我国としても望むところです。是非、同盟を結びましょう。");
    Ally(doc, nNation, stage);
  } else if (bThai && bDecides) {
    JoinAllies(doc, nNation);
    Say(stage, strAmbassador, "我国はこれより連合国陣営に参加し日本帝国へ宣戦を布告する。");
  } else {
    Say(stage, strAmbassador, "本国からの指示がないので私の一存ではなんともご返答できかねます。");
  }
  return true;
}

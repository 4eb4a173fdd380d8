/*
 * Hands a base to its new owner in two steps. OccupyByJapan or OccupyByAllies changes the side,
 * strips what the old owner left and brings in the victor's units and ammunition. ApplyBaseCapture
 * then settles order, reconnaissance and the ships in port. It reads the base's side to choose its
 * branch, so it has to run after the first step. On the Japanese side it also uses up the
 * headquarters name held in the land operation's work data.
 */
#include "combat/land/base_capture.h"

#include "allies/reform_force.h"
#include "combat/land/army_distribution.h"
#include "data/forces/army_array.h"
#include "data/forces/force.h"
#include "data/forces/ship_array.h"
#include "data/world/base.h"
#include "data/world/history.h"
#include "data/world/national.h"
#include "data/world/sinario_header.h"
#include "data/world/train.h"
#include "data/world/turn_news.h"
#include "doc/base_nation.h"
#include "doc/kavrel_doc.h"
#include "doc/ship_removal.h"
#include "doc/work/land_operation_work.h"
#include "platform/random.h"
#include "platform/text.h"
#include "platform/trace_lines.h"
#include "ui/question.h"

// ---- what the new owner finds

namespace {

// The engineers at the other end have nothing to build towards any more.
void Abandon(CRailwayLaying& railway, const CBase& lost) {
  // A railway may have the lost base at either end, so the other end is found by elimination; it
  // may be null.
  CBase* const pOther = railway.m_pBaseA == &lost ? railway.m_pBaseB : railway.m_pBaseA;
  if (pOther) pOther->m_nEngineerMission = kNoEngineerMission;
  railway.Clear();
}

void Strip(CBase& base, const CCapture& capture) {
  if (!capture.m_bAirborne && !capture.m_bFactorySpared && base.m_nFactoryKind != kShipyard &&
      base.m_nProductionPower != 0) {
    // A draw of 37 gives 37 / 10 + 1 = 4 tenths, so a power of 120 falls to 48. A quick decision
    // adds five tenths and leaves 108.
    const int nTenths = Random(50) / 10 + 1 + (capture.m_bQuickDecision ? 5 : 0);
    const int nLeft = base.m_nProductionPower * nTenths / 10;
    // With ten tenths nothing is lost, and then the player gets no message.
    if (nLeft != base.m_nProductionPower)
      Tell(Format("占領により%s生産力低下\n%d → %d",
                  base.m_nFactoryKind == kNoFactory ? "" : FactoryNames[base.m_nFactoryKind], base.m_nProductionPower,
                  nLeft),
           "占領");
    base.m_nProductionPower = nLeft;
  }
  if (!capture.m_bAirborne) base.LowerAirfieldCapacity(base.m_nAirfieldCapacity);
  base.m_AirList.RemoveAll();
  base.m_LandList.RemoveAll();
  base.m_nSeaMines = base.m_nLandMines = base.m_nEntrenchment = 0;
  base.m_nEngineerMission = kNoEngineerMission;
  base.ResetPatrol();
  base.m_strArmyHQ.clear();
  base.m_nLastReconnaissance = -1;
  base.m_StockNotMoved.Reset();
  base.m_StockMoved.Reset();
}

}  // namespace

void OccupyByJapan(CKavrelDoc& doc, CBase& base, const CLandList& units, int nAmmunition, const CCapture& capture) {
  base.m_nSide = kSideJapan;
  // Strip empties the land list and resets both stocks, so the new units and ammunition can only
  // go in after it.
  Strip(base, capture);
  base.m_LandList = units;
  base.m_StockMoved.SetAmount(kAmmunition, nAmmunition);
  base.SetDefaultEngineeringTargets();
  // Mining and factory stand still until SettleUnderJapan raises them, which it does for a
  // friendly nation only.
  base.m_nMiningRate = base.m_nFactoryRate = 0;
  CSinarioHeader& header = doc.GetSinarioHeader();
  for (CRailwayLaying* pRailway : {&header.m_BritishRailway, &header.m_SovietRailway})
    if (pRailway->HasEnd(&base)) Abandon(*pRailway, base);
}

void OccupyByAllies(CKavrelDoc& doc, CBase& base, const CLandList& units, int nAmmunition, const CCapture& capture) {
  Trace<kCaptured>(base, nAmmunition, units);
  for (CRailwayLaying& railway : doc.GetSinarioHeader().m_RailwayLaying)
    if (railway.HasEnd(&base)) Abandon(railway, base);
  base.m_nSide = kSideAllies;
  Strip(base, capture);
  base.SetDefaultEngineeringTargets();

  CArmyArray& armies = doc.GetArmyArray();
  CArmy* pOccupiers = armies.FindUnattachedDesignatedTo(&base);
  CArmy* pMarines = armies.FindMarineDesignatedTo(&base);
  // Either army may be missing, so null is tested here and at each later use.
  for (CArmy* p : {pOccupiers, pMarines})
    if (p) p->m_pBase = &base;
  ReformForce(doc);

  // A working copy: each distribution takes out of it, and out of nAmmunition, what it has placed.
  CLandList left = units;
  const int nTurn = doc.GetSinarioHeader().m_nDate;
  // The marines are served alone and first, so the other armies share only what they leave.
  if (pMarines) {
    CArmyArray marines;
    marines.Add(pMarines);
    DistributeAmmunition(marines, left, nAmmunition, nTurn);
  }
  // The force that collects what belongs to no army takes the rest.
  CArmyArray others = armies.GetArmiesAt(&base);
  // The occupiers are kept out because they take the remainder, the marines because they have had
  // their share.
  if (pOccupiers) others.Remove(pOccupiers);
  if (pMarines) others.Remove(pMarines);
  DistributeAmmunition(others, left, nAmmunition, nTurn);
  if (pOccupiers) {
    // The list is replaced, while the ammunition is added to what the army already has.
    pOccupiers->m_LandList = left;
    pOccupiers->m_Used.AddAmount(kAmmunition, nAmmunition);
  }
}

// ---- what follows

namespace {

void SettleUnderAllies(CKavrelDoc& doc, CBase& base) {
  base.m_strArmyHQ.clear();
  base.m_nPublicOrder = 0;
  base.m_nCivilLevel = 50;
  if (base.m_nCitySize >= kMediumCity) doc.GetNationalArray().DecreaseProJapan(base.m_nCitySize == kLargeCity ? 5 : 3);
}

void SettleUnderJapan(CKavrelDoc& doc, CBase& base) {
  // The exchange leaves the name in the work data empty, so a second call would find no
  // headquarters.
  base.m_strArmyHQ = std::exchange(doc.Work().m_pLandOperation->m_strAttackHQ, {});
  const CNational* pNation = GetBaseNation(doc, base);
  const bool bFriendly = pNation && pNation->m_nState == kAllyOfJapan;
  if (bFriendly) {
    const bool bOurs = pNation == doc.GetNational(kNationJapan) || pNation == doc.GetNational(kNationManchukuo);
    base.m_nFactoryRate = base.m_nMiningRate = bOurs ? 100 : 50;
  }
  // A friendly base gets order 100 and civil level 50, any other 50 and 0.
  base.m_nPublicOrder = bFriendly ? 100 : 50;
  base.m_nCivilLevel = base.m_nPublicOrder - 50;
  if (base.m_nRegion == kRegionChina && base.m_strName != "香港") doc.GetSinarioHeader().m_nEmbargoPressure += 2;
}

// The enemies next door see who has come, and are seen.
void LookAround(CKavrelDoc& doc, CBase& base) {
  const int nNow = doc.GetSinarioHeader().m_nDate;
  base.m_nLastReconnaissance = -1;
  for (CBase* p : base.m_pAdjacentBase) {
    // Slots without a neighbour are null. If no neighbour belongs to the enemy, the base keeps the
    // -1 set above.
    if (!p || !(base.IsJapanese() ? p->IsAllied() : p->IsJapanese())) continue;
    for (CBase* pSeen : {p, &base}) {
      pSeen->RefreshSummary();
      pSeen->m_nLastReconnaissance = nNow;
    }
  }
}

void TellOfLostShips(const CBase& base, const CShipArray& ships) {
  constexpr int kPerMessage = 20;
  std::string strText = base.GetName() + "の占領により以下の艦船が沈没しました\n";
  for (int i = 0; i < ships.GetSize(); ++i) {
    strText += ships[i]->GetFullName() + "\n";
    // A message goes out after each twentieth ship and after the last: 45 ships make messages of
    // 20, 20 and 5. The heading stands in the first only.
    if ((i + 1) % kPerMessage != 0 && i + 1 < ships.GetSize()) continue;
    Tell(strText);
    strText.clear();
  }
}

}  // namespace

void ApplyBaseCapture(CKavrelDoc& doc, CBase& base, CShipArray* pReceiver) {
  doc.GetTrainArray().RemoveCrossSideSections();
  base.IsJapanese() ? SettleUnderJapan(doc, base) : SettleUnderAllies(doc, base);
  LookAround(doc, base);

  CShipArray ships = doc.GetShipArray().GetShipsAtBase(base);
  for (CForce* pForce : doc.GetForceArray().GetForcesAtBase(base)) {
    for (CShip* p : pForce->GetShips()) {
      // A ship of a force may already be in the list of ships at the base, and must not be handed
      // over or deleted twice.
      ships.AddUnique(p);
      p->m_pLocation = &base;
    }
    DeleteForce(doc, pForce);
  }
  if (pReceiver) {
    pReceiver->Append(ships);
  } else if (!ships.IsEmpty()) {
    // History and message read the ships, so both come before DeleteShips.
    if (CHistory* pEntry = doc.GetHistoryArray().GetOpenEntry())
      for (const CShip* p : ships) pEntry->GetShipList().AddEvent(*p, &base, kShipLostWithBase);
    TellOfLostShips(base, ships);
    DeleteShips(doc, ships);
  }
  if (CDock* pDock = base.GetDock()) pDock->ReleaseAll();
}

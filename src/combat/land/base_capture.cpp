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

void CBase::ApplyCaptureEffects(const CCapture& capture) {
  if (!capture.m_bAirborne && !capture.m_bFactorySpared && m_nFactoryKind != kShipyard && m_nProductionPower != 0) {
    const int nTenths = Random(50) / 10 + 1 + (capture.m_bQuickDecision ? 5 : 0);
    const int nLeft = m_nProductionPower * nTenths / 10;
    if (nLeft != m_nProductionPower)
      Tell(Format("占領により%s生産力低下\n%d → %d", m_nFactoryKind == kNoFactory ? "" : FactoryNames[m_nFactoryKind],
                  m_nProductionPower, nLeft),
           "占領");
    m_nProductionPower = nLeft;
  }
  if (!capture.m_bAirborne) LowerAirfieldCapacity(m_nAirfieldCapacity);
  m_AirList.RemoveAll();
  m_LandList.RemoveAll();
  m_nSeaMines = m_nLandMines = m_nEntrenchment = 0;
  m_nEngineerMission = kNoEngineerMission;
  ResetPatrol();
  m_strArmyHQ.clear();
  m_nLastReconnaissance = -1;
  m_StockNotMoved.Reset();
  m_StockMoved.Reset();
}

void CBase::OccupyByJapan(const CLandList& units, int nAmmunition, const CCapture& capture) {
  m_nSide = kSideJapan;
  ApplyCaptureEffects(capture);
  m_LandList = units;
  m_StockMoved.SetAmount(kAmmunition, nAmmunition);
  SetDefaultEngineeringTargets();
  m_nMiningRate = m_nFactoryRate = 0;
}

void CBase::OccupyByAllies(const CLandList& units, int nAmmunition, const CCapture& capture) {
  Trace<kCaptured>(*this, nAmmunition, units);
  m_nSide = kSideAllies;
  ApplyCaptureEffects(capture);
  SetDefaultEngineeringTargets();

  CKavrelDoc& doc = ActiveDoc();
  CArmyArray& armies = doc.GetArmyArray();
  CArmy* pOccupiers = armies.FindUnattachedDesignatedTo(this);
  CArmy* pMarines = armies.FindMarineDesignatedTo(this);
  for (CArmy* p : {pOccupiers, pMarines})
    if (p) p->m_pBase = this;
  ReformForce(doc);

  CLandList left = units;
  const int nTurn = doc.GetSinarioHeader().m_nDate;
  if (pMarines) {
    CArmyArray marines;
    marines.Add(pMarines);
    DistributeAmmunition(marines, left, nAmmunition, nTurn);
  }
  // The force that collects what belongs to no army takes the rest.
  CArmyArray others = armies.GetArmiesAt(this);
  if (pOccupiers) others.Remove(pOccupiers);
  if (pMarines) others.Remove(pMarines);
  DistributeAmmunition(others, left, nAmmunition, nTurn);
  if (pOccupiers) {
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
  // America protests against conquests, not against him who takes back what he has just lost: such a base has no order.
  const bool bConquest = base.m_nPublicOrder > 0;
  base.m_strArmyHQ = std::exchange(doc.Work().m_pLandOperation->m_strAttackHQ, {});
  const CNational* pNation = GetBaseNation(doc, base);
  const bool bFriendly = pNation && pNation->m_nState == kAllyOfJapan;
  if (bFriendly) {
    const bool bOurs = pNation == doc.GetNational(kNationJapan) || pNation == doc.GetNational(kNationManchukuo);
    base.m_nFactoryRate = base.m_nMiningRate = bOurs ? 100 : 50;
  }
  base.m_nPublicOrder = bFriendly ? 100 : 50;
  base.m_nCivilLevel = base.m_nPublicOrder - 50;
  if (bConquest && base.m_nRegion == kRegionChina && base.m_strName != "香港")
    doc.GetSinarioHeader().AddEmbargoAccumulator(2);
}

// The enemies next door see who has come, and are seen.
void LookAround(CKavrelDoc& doc, CBase& base) {
  const int nNow = doc.GetSinarioHeader().m_nDate;
  base.m_nLastReconnaissance = -1;
  for (CBase* p : base.m_pAdjacentBase) {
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
      ships.AddUnique(p);
      p->m_pLocation = &base;
    }
    DeleteForce(doc, pForce);
  }
  if (pReceiver) {
    pReceiver->Append(ships);
  } else if (!ships.IsEmpty()) {
    if (CHistory* pEntry = doc.GetHistoryArray().GetOpenEntry())
      for (const CShip* p : ships) pEntry->GetShipList().AddEvent(*p, &base, kShipLostWithBase);
    TellOfLostShips(base, ships);
    DeleteShips(doc, ships);
  }
  if (CDock* pDock = base.GetDock()) pDock->ReleaseAll();
}

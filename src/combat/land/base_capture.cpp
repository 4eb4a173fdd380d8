#include "combat/land/base_capture.h"

#include "data/forces/force.h"
#include "data/forces/ship_array.h"
#include "data/world/base.h"
#include "data/world/history.h"
#include "data/world/national.h"
#include "data/world/sinario_header.h"
#include "data/world/train.h"
#include "data/world/turn_news.h"
#include "doc/fleet_services.h"
#include "doc/kavrel_doc.h"
#include "doc/state_rules.h"
#include "doc/work/land_operation_work.h"
#include "ui/question.h"

namespace {

void SettleUnderAllies(CKavrelDoc& doc, CBase& base) {
  base.m_strArmyHQ.clear();
  base.m_nPublicOrder = 0;
  base.m_nCivilLevel = 50;
  if (base.m_nCitySize >= kMediumCity) doc.GetNationalArray().DecreaseProJapan(base.m_nCitySize == kLargeCity ? 5 : 3);
}

void SettleUnderJapan(CKavrelDoc& doc, CBase& base) {
  base.m_strArmyHQ = std::exchange(doc.Work().m_pLandOperation->m_strAttackHQ, {});
  const CNational* pNation = GetBaseNation(doc, base);
  const bool bFriendly = pNation && pNation->m_nState == kAllyOfJapan;
  if (bFriendly) {
    const bool bOurs = pNation == doc.GetNational(kNationJapan) || pNation == doc.GetNational(kNationManchukuo);
    base.m_nFactoryRate = base.m_nMiningRate = bOurs ? 100 : 50;
  }
  base.m_nPublicOrder = bFriendly ? 100 : 50;
  base.m_nCivilLevel = base.m_nPublicOrder - 50;
  if (base.m_nRegion == kRegionChina && base.m_strName != "香港") doc.GetSinarioHeader().AddEmbargoAccumulator(2);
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

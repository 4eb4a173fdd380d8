// The war in Europe, and what its end means for the submarines that are on their way there.
#include <algorithm>

#include "data/forces/force.h"
#include "data/forces/ship_array.h"
#include "data/world/base.h"
#include "data/world/days.h"
#include "data/world/europe.h"
#include "data/world/national.h"
#include "data/world/off_map_places.h"
#include "data/world/sinario_header.h"
#include "doc/kavrel_doc.h"
#include "doc/mission_enemies.h"
#include "doc/ship_removal.h"
#include "doc/stage.h"
#include "events/turn_events.h"

namespace {

// What Europe tells of this turn, and what becomes of the nations by it; -1 when there is nothing.
int FindEuropeanEvent(CKavrelDoc& doc) {
  // The two ways in which Japan's own war ends the one in Europe early.
  constexpr int kSovietUnionAtWar = 0;
  constexpr int kJapanDeclaredWar = 1;
  const int nOutbreak = TurnOf(1939, 9, 7);
  CSinarioHeader& header = doc.GetSinarioHeader();
  CNationalArray& nationals = doc.GetNationalArray();
  int nEnd = -1;
  if (header.m_nDate == nOutbreak) {
    if (const CNational* p = nationals.GetAt(kNationSovietUnion); p && p->IsAlliedPower()) nEnd = kSovietUnionAtWar;
  } else if (header.m_nDate > nOutbreak && header.m_nDate <= TurnOf(1941, 6, 8) && header.m_bGermanyAtWar &&
             std::ranges::any_of(nationals, &CNational::m_bJapanDeclaredWar)) {
    for (CNational* p : nationals) p->m_bJapanDeclaredWar = false;
    nEnd = kJapanDeclaredWar;
  }
  if (nEnd >= 0) {
    header.m_bEuropeEventsStopped = true;
    header.m_bGermanyAtWar = false;
    return nEnd;
  }
  if (header.m_bEuropeEventsStopped) return -1;

  const int nLast = header.m_bGermanSovietPeace ? kEuropeEventCount : kEuropePeaceEvent;
  int nEvent = header.m_bGermanSovietPeace ? kEuropePeaceEvent : kJapanDeclaredWar + 1;
  while (nEvent < nLast && GetEuropeEvent(nEvent).nTurn != header.m_nDate) ++nEvent;
  if (nEvent == nLast) return -1;
  switch (GetEuropeEvent(nEvent).world) {
    case kFranceSurrenders:
      header.m_bFranceSurrendered = true;
      break;
    case kGermanSovietWar:
      header.m_bGermanSovietWar = true;
      break;
    case kUsPresidentDies:
      if (CNational* p = nationals.GetAt(kNationUsa)) p->SubtractWarMorale(20);
      break;
    case kGermanySurrenders:
      header.m_bGermanyAtWar = header.m_bGermanSovietWar = false;
      break;
    case kNoWorldEffect:
      break;
  }
  return nEvent;
}

}  // namespace

void TellOfEurope(CKavrelDoc& doc, CStage& stage) {
  const int nEvent = doc.GetSinarioHeader().m_nEuropeEvent = FindEuropeanEvent(doc);
  if (nEvent >= 0) stage.Show({.nEuropeEvent = nEvent});
}

// Who lies in a German port is lost. Who is still on the way turns back.
void CloseWayToGermany(CKavrelDoc& doc, CStage& stage) {
  CBase* const pPort = doc.GetOffMapBase(kGermanPort);
  if (!pPort || IsSpecialSeaAreaAtWar(doc, kGermanPort)) return;
  std::string strLost;
  for (CForce* p : doc.GetForceArray().GetForcesAtBase(*pPort)) {
    if (!p->IsJapanese() || p->m_nMissionState == kMissionReturn) continue;
    p->AbortSpecialMission();
    if (p->m_nMissionState == kMissionReturn) continue;
    strLost += "\n" + p->GetName();
    for (const CShip* pShip : p->GetShips()) strLost += "\n　" + pShip->GetFullName();
    DeleteShips(doc, p->GetShips());
    DeleteForce(doc, p);
  }
  if (!strLost.empty())
    stage.Show({.strText = "欧州への航路が閉ざされ、次の潜水隊が帰れなくなりました。" + strLost,
                .strPicture = "eventdsp1.bmp"});
}

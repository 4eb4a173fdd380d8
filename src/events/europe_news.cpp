// The war in Europe, and what its end means for the submarines that are on their way there.
#include "data/forces/force.h"
#include "data/forces/ship_array.h"
#include "data/world/base.h"
#include "data/world/off_map_places.h"
#include "data/world/sinario_header.h"
#include "doc/kavrel_doc.h"
#include "doc/mission_enemies.h"
#include "doc/ship_removal.h"
#include "doc/stage.h"
#include "events/turn_events.h"

void TellOfEurope(CKavrelDoc& doc, CStage& stage) {
  const int nEvent = doc.GetSinarioHeader().CheckEuropeanEvent(doc);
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

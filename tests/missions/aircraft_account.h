// All aircraft, also those that are known to be lost: whoever sends them, the sum stays the same.
#pragma once

#include "combat/air/base_raid.h"
#include "combat/air/fleet_raid.h"
#include "data/forces/air_list.h"
#include "data/forces/force.h"
#include "data/forces/ship_array.h"
#include "data/world/base.h"
#include "data/world/sinario_header.h"
#include "doc/kavrel_doc.h"
#include "doc/stage.h"
#include "orders/air/interception.h"

// A player who answers every raid, and an account of what neither guns nor fighters have brought down.
class CAircraftAccount : public CStage {
 public:
  explicit CAircraftAccount(CKavrelDoc& doc) : m_doc(doc) {}

  bool Organize(CBasePoint& start, const CAirTask& task, CAirSortie& sortie) override {
    if (task.nMission == kMissileDefence) return false;
    sortie = ChooseInterceptors(m_doc, start, task);
    if (sortie.pUnit) sortie.pUnit->m_nSide = start.m_nSide;
    return sortie.pUnit != nullptr;
  }
  void CountLost(int nAircraft) override { nLost += nAircraft; }
  // Aircraft burn aboard ships that are hit, and go down with them.
  void Fight(CFleetRaid& raid) override { Raid(raid); }
  void Fight(CBaseRaid& raid) override { Raid(raid); }
  using CStage::Fight;

  int Count() const {
    const CSinarioHeader& header = m_doc.GetSinarioHeader();
    int nAircraft = nLost;
    for (const CAirTotal* p :
         {&header.m_airAlliedLostInCombat, &header.m_airJapaneseLostInCombat, &header.m_airAlliedLostToGuns,
          &header.m_airJapaneseLostToGuns, &header.m_airAlliedLostOnGround, &header.m_airJapaneseLostOnGround})
      for (const int n : p->m_aRoleTallies) nAircraft += n;
    for (int i = 0; i < m_doc.GetAnyBaseCount(); ++i) nAircraft += CountIn(m_doc.GetAnyBase(i)->m_AirList);
    return nAircraft + CountAboard();
  }

  int nLost = 0;

 private:
  static int CountIn(const CAirList& list) {
    return list.SumIf(kBoth, [](const CAir& type) { return !type.IsGuidedMissile(); });
  }
  int CountAboard() const {
    int nAircraft = 0;
    for (const CShip* p : m_doc.GetShipArray())
      if (p->m_pAirList) nAircraft += CountIn(*p->m_pAirList);
    return nAircraft;
  }
  template <class TRaid>
  void Raid(TRaid& raid) {
    const int nBefore = CountAboard();
    CStage::Fight(raid);
    nLost += nBefore - CountAboard();
  }

  CKavrelDoc& m_doc;
};

#include "doc/state_rules.h"

#include "data/forces/army_array.h"
#include "data/forces/force.h"
#include "data/forces/ship.h"
#include "data/world/base.h"
#include "doc/kavrel_doc.h"

void DemilitariseBase(CKavrelDoc& doc, CBase& base) {
  if (base.IsAllied()) {
    base.m_AirList.RemoveAll();
    base.m_LandList.RemoveAll();
    for (CArmy* pArmy : doc.GetArmyArray().GetArmiesAt(&base)) pArmy->m_pBase = nullptr;
    for (int i = doc.GetShipCount() - 1; i >= 0; --i)
      if (doc.GetShip(i)->LiesAtBase(base)) doc.RemoveShip(i);
    for (int i = doc.GetForceCount() - 1; i >= 0; --i)
      if (doc.GetForce(i)->m_pLink == &base) doc.RemoveForce(i);
    base.m_StockNotMoved.Reset();
    base.m_StockMoved.Reset();
    base.m_nEntrenchment = 0;
    base.m_nEngineerMission = kNoEngineerMission;
  }
  base.m_nSide = kSideUnarmed;
  base.m_nPublicOrder = 100;
  base.m_nCivilLevel = 100;
}

// A small campaign to test the rules of ships with: classes, ships, bases and a document to hold them.
#pragma once

#include <gtest/gtest.h>

#include "data/forces/force.h"
#include "data/forces/naval_weapon.h"
#include "data/forces/ship_array.h"
#include "data/world/base.h"
#include "doc/kavrel_doc.h"
#include "platform/random.h"
#include "ui/data_watcher.h"

class CFleetTest : public testing::Test, public CDataWatcher {
 protected:
  CFleetTest() {
    SetActiveDoc(&doc);
    SeedRandom(7);
  }
  void OnDataChanged(int, const void* pRecord) override { announced.push_back(pRecord); }

  // Hull 1000, upper structure 1000, full range 40,600 km, 20 guns of 12 cm in the first slot.
  CClass& AddClass(int nType, const std::string& name = {}) {
    if (doc.GetBodyCount() == 0) {
      doc.AddBody().m_nSize = 1000;
    }
    CClass& shipClass = doc.AddClass();
    shipClass.m_strName = name;
    shipClass.m_nType = nType;
    shipClass.m_pBody = doc.GetBody(0);
    shipClass.m_nUpper = 1000;
    shipClass.m_nSurfaceSpeed = 30;
    shipClass.m_nFuelUse = 10;
    shipClass.m_nHeavyOil = 1000;
    shipClass.m_nLightOil = 100;
    shipClass.m_nSideArmour = shipClass.m_nDeckArmour = 100;
    shipClass.m_aWeapons[0] = {kGun12, 20, 5};
    return shipClass;
  }
  CShip& AddShip(CClass& shipClass, CBasePoint* pLocation = nullptr) {
    CShip& ship = doc.AddShip();
    ship.m_pClass = &shipClass;
    ship.m_pLocation = pLocation;
    ship.InitFromClass();
    return ship;
  }
  CShipArray AddShips(int n, CClass& shipClass) {
    CShipArray ships;
    while (n-- > 0) ships.Add(&AddShip(shipClass));
    return ships;
  }
  CForce& AddForce(CBasePoint* pBase = nullptr, int nSide = kSideJapan) {
    CForce& force = doc.AddForce();
    force.m_pLink = pBase;
    force.m_nSide = nSide;
    force.m_ptPos = {500, 300};
    return force;
  }

  CKavrelDoc doc;
  std::vector<const void*> announced;  // the records of which the windows were told
};

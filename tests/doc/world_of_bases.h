// A small world that tests build base by base.
#pragma once

#include <gtest/gtest.h>

#include <initializer_list>
#include <string>

#include "data/forces/force.h"
#include "data/world/base.h"
#include "data/world/sinario_header.h"
#include "data/world/train.h"
#include "doc/campaign.h"
#include "doc/kavrel_doc.h"
#include "platform/random.h"

class WorldOfBases : public testing::Test {
 protected:
  void SetUp() override {
    SetActiveDoc(&m_Doc);
    SeedRandom(1);
  }

  CBase& AddBase(const std::string& strName, CPoint pt = {500, 300}, int nSide = kSideJapan) {
    CBase& base = m_Doc.AddBase();
    base.m_strName = strName;
    base.m_ptPos = pt;
    base.m_nSide = nSide;
    return base;
  }
  CForce& AddForce(CPoint pt, int nSide) {
    CForce& force = m_Doc.AddForce();
    force.m_ptPos = pt;
    force.m_nSide = nSide;
    return force;
  }
  CShip& AddShip(CBasePoint& location, int nSide) {
    if (m_Doc.GetClassCount() == 0) m_Doc.AddClass().m_nFuelUse = 10;
    CShip& ship = m_Doc.AddShip();
    ship.m_pClass = m_Doc.GetClass(0);
    ship.m_pLocation = &location;
    ship.m_nSide = nSide;
    return ship;
  }
  // Each is the neighbour of the next: the one before in the first place, the one after in the second.
  void Join(std::initializer_list<CBase*> bases) {
    for (auto it = bases.begin(); it + 1 != bases.end(); ++it) {
      it[0]->m_pAdjacentBase[1] = it[1];
      it[1]->m_pAdjacentBase[0] = it[0];
    }
  }
  void AddRailway(CBase& a, CBase& b) {
    CTrain& train = m_Doc.GetTrainArray().AddNew();
    train.m_pEndA = &a;
    train.m_pEndB = &b;
  }

  CKavrelDoc m_Doc;
};

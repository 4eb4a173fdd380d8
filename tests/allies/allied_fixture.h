// The campaign of December 1941 on its first day, to change one thing and see what the Allies make of it.
#pragma once

#include <gtest/gtest.h>

#include "data/forces/ship_array.h"
#include "data/world/base.h"
#include "data/world/days.h"
#include "data/world/national.h"
#include "data/world/sinario_header.h"
#include "doc/ship_removal.h"
#include "fixtures/campaign.h"
#include "platform/random.h"

// Each test gets a document of its own, loaded from the same saved bytes, so its changes don't
// reach the next test. The fixed seed makes random choices repeatable.
class AlliedWorld : public testing::Test {
 protected:
  AlliedWorld() {
    // A failure here is reported but doesn't stop the test, as a constructor can't use the fatal
    // kind of check.
    EXPECT_TRUE(LoadGame(m_doc, m_campaign));
    SetActiveDoc(&m_doc);
    SeedRandom(1);
  }
  // Runs before m_doc is destroyed, so the active document doesn't point to a dead one.
  ~AlliedWorld() override { SetActiveDoc(nullptr); }

  CSinarioHeader& Header() { return m_doc.GetSinarioHeader(); }
  CNational& Nation(int nNation) { return *m_doc.GetNational(nNation); }
  void SetDate(int nYear, int nMonth, int nTurn) { Header().m_nDate = TurnOf(nYear, nMonth, nTurn); }
  CBase& Base(const char* pszName) { return *m_doc.GetBaseArray().FindByName(pszName); }
  CClass* Class(const char* pszName) { return m_doc.GetClassArray().FindByName(pszName); }
  // Takes the number of a place off the map; for a base on the map use GetShipsAtBase.
  CShipArray ShipsAt(int nPlace) { return m_doc.GetShipArray().GetShipsAt(m_doc.GetOffMapBase(nPlace)); }
  int Count(const char* pszClass) { return m_doc.GetShipArray().GetShipsOfClass(Class(pszClass)).GetSize(); }
  int CountAt(int nPlace, const char* pszClass) { return ShipsAt(nPlace).GetShipsOfClass(Class(pszClass)).GetSize(); }
  void DeleteAll(const CShipArray& ships) { DeleteShips(m_doc, ships); }

  const CBytes& m_campaign = GetCampaign();
  CKavrelDoc m_doc;
};

// September 1943 as it begins, with a fleet on its way to ﾀﾗﾜ, for tests of single commands of the computer player.
#pragma once

#include <gmock/gmock.h>

#include "ai/fleets.h"
#include "ai/landings.h"
#include "ai/unloading.h"
#include "allies/opening_fleets.h"
#include "data/forces/army_array.h"
#include "data/forces/force.h"
#include "data/forces/ship_array.h"
#include "data/world/base.h"
#include "data/world/sinario_header.h"
#include "data/world/weather.h"
#include "doc/campaign_files.h"
#include "doc/kavrel_doc.h"
#include "doc/stage.h"
#include "phases/phase_work.h"
#include "platform/random.h"
#include "scenario_compiler/compile.h"

class CAlliedCampaign : public testing::Test {
 protected:
  static void SetUpTestSuite() {
    constexpr int kGilberts = 9;
    CKavrelDoc doc;
    SetActiveDoc(&doc);
    SeedRandom(1);
    CompileScenario(doc, kGilberts);
    SetupAlliedFleets(doc, kGilberts);
    s_start = StoreGame(doc);
    SetActiveDoc(nullptr);
  }
  CAlliedCampaign() {
    SetActiveDoc(&m_doc);
    SeedRandom(1);
    LoadGame(m_doc, s_start);
    m_doc.GetWeather().m_aStates.fill(kFine);
  }

  CBase& Base(const char* pszName) { return *m_doc.GetBaseArray().FindByName(pszName); }
  CArmy& MarinesAt(const char* pszName) { return *m_doc.GetArmyArray().FindMarineAt(&Base(pszName)); }
  // All that their fleets do in a turn, and the next one begins.
  void PlayTurn() {
    while (!LandTroops(m_doc, m_stage).empty() || !MoveFleetAtSea(m_doc, m_stage).empty() ||
           !WorkInPort(m_doc, m_stage).empty()) {
    }
    ResetTurnMoveFlags(m_doc);
    ++m_doc.GetSinarioHeader().m_nDate;
  }
  CForce* FindFleet(int nVoyageMode) {
    for (CForce* p : m_doc.GetForceArray())
      if (p->IsAllied() && p->m_nVoyageMode == nVoyageMode) return p;
    return nullptr;
  }

  static inline CBytes s_start;
  CKavrelDoc m_doc;
  CStage m_stage;
};

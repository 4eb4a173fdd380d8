// Plays turns without windows: screens pass at once, except those at which the test wants to act itself.
#pragma once

#include <deque>
#include <set>
#include <vector>

#include "data/world/sinario_header.h"
#include "doc/frame_link.h"
#include "doc/kavrel_doc.h"
#include "doc/stage.h"
#include "doc/work/turn_work.h"
#include "phases/command_turns.h"
#include "phases/phase_driver.h"
#include "ui/data_watcher.h"
#include "ui/steps.h"

class CTurnRunner : public CFrameLink, public CDataWatcher {
 public:
  explicit CTurnRunner(CKavrelDoc& doc) : m_doc(doc), m_pBefore(SetFrameLink(this)) { SetActiveDoc(&doc); }
  ~CTurnRunner() override {
    SetFrameLink(m_pBefore);
    SetActiveDoc(nullptr);
  }

  CStage* m_pStage = nullptr;  // of a test that watches, or decides in the player's place
  std::set<int> m_aStops;      // phases whose screens stay
  std::vector<int> m_aPhases;  // that had a screen to show, as they came
  int m_nPlayerTurns = 0;
  std::vector<bool> m_aCommandModes;  // as the windows heard of them

  int GetPhase() { return m_doc.GetSinarioHeader().m_nPhase; }

  // Until nothing follows by itself, or the date has come.
  void Run(int nDate = -1) {
    while (!m_aSteps.empty() && m_doc.GetSinarioHeader().m_nDate != nDate) {
      const auto [nStep, nValue] = m_aSteps.front();
      m_aSteps.pop_front();
      const ETurnStep result = RunTurnStep(m_doc, nStep, static_cast<int>(nValue));
      if (result == ETurnStep::kPlayerTurn) ++m_nPlayerTurns;
      if (result == ETurnStep::kUnknown) ShowScreen();
    }
  }
  bool IsWaiting() const { return m_aSteps.empty(); }

  void PostStep(int nStep, intptr_t nValue, CRef<CBasePoint>) override { m_aSteps.push_back({nStep, nValue}); }
  void OnDataChanged(int nKind, const void*) override {
    if (nKind == kOrderBegun) m_aCommandModes.push_back(m_doc.Work().m_pTurn->m_bCommandMode);
  }
  void ForgetAllRecords() override {}
  void RedrawMap() override {}
  CStage& GetStage() override { return m_pStage ? *m_pStage : CFrameLink::GetStage(); }

 private:
  // The map begins some phases by itself when it opens.
  void ShowScreen() {
    m_aPhases.push_back(GetPhase());
    if (m_aStops.count(GetPhase())) {
      if (GetPhase() == kPhaseOperations) BeginCommands(m_doc);
      return;
    }
    switch (GetPhase()) {
      case kPhaseAirMovement:
        return ::PostStep(kStepNextAutoAirMove);
      case kPhaseRutes:
        return ::PostStep(kStepNextRuteMove);
      default:
        PassPhase(m_doc);
    }
  }

  CKavrelDoc& m_doc;
  CFrameLink* m_pBefore;
  std::deque<std::pair<int, intptr_t>> m_aSteps;
};

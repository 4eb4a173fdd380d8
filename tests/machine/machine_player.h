// A player for trials: he gives orders of every kind by chance, half of them with some sense, through the same checks
// and functions as the windows. He keeps nothing in mind from one order to the next: with the same game and the same
// state of chance he does the same again.
//
//   CTurnRunner runner(doc);
//   CMachinePlayer player(doc, runner);
//   BeginNewGame(doc);
//   while (player.PlayTurn()) CheckWhatYouLike();
#pragma once

#include "frame/turn_runner.h"
#include "machine/machine_aircraft.h"
#include "machine/machine_armies.h"
#include "machine/machine_diplomacy.h"
#include "machine/machine_economy.h"
#include "machine/machine_fleets.h"
#include "ui/question.h"

class CMachinePlayer {
 public:
  CMachinePlayer(CKavrelDoc& doc, CTurnRunner& runner)
      : m_doc(doc), m_runner(runner), m_diplomacy(doc), m_economy(doc), m_fleets(doc), m_aircraft(doc), m_armies(doc) {
    runner.m_pStage = &m_stage;
    for (int nPhase = kPhaseEvent; nPhase < kPhaseTurnEnd; ++nPhase) runner.m_aStops.insert(nPhase);
    // Only what ends a phase is always meant.
    SetAnswerer([](const CQuestion& question) {
      return question.strSecond.empty() || question.strText.starts_with("フェイズ") ? 1 : 1 + Random(2);
    });
  }
  ~CMachinePlayer() {
    SetAnswerer({});
    m_runner.m_pStage = nullptr;
  }

  int m_nOrders = 12;  // in the operations of a turn

  // What he has done so far.
  std::string GetReport() const {
    std::string strText;
    for (const CMachineOrders* p :
         std::initializer_list<const CMachineOrders*>{&m_diplomacy, &m_economy, &m_fleets, &m_aircraft, &m_armies})
      for (const auto& [strKind, n] : p->m_given) strText += strKind + " " + std::to_string(n) + ", ";
    return strText;
  }

  // To the same place in the next turn, which is its patrol phase. False: the game is over.
  bool PlayTurn() {
    const CSinarioHeader& header = m_doc.GetSinarioHeader();
    const int nDate = header.m_nDate;
    while (true) {
      m_runner.Run();
      if (header.m_nPhase >= kPhaseTurnEnd) return false;
      if (header.m_nPhase == kPhasePatrol && header.m_nDate > nDate) return true;
      PlayPhase();
    }
  }

 private:
  void PlayPhase() {
    if (m_doc.GetSinarioHeader().m_nPhase == kPhaseDiplomacy) return m_diplomacy.PlayPhase();
    if (m_economy.PlayPhase()) return PostStep(kStepEndPhase);
    if (m_doc.GetSinarioHeader().m_nPhase == kPhaseOperations)
      for (int i = 0; i < m_nOrders && CanEndPhase(m_doc); ++i) GiveOrder();
    if (IsStockpilePhase(m_doc.GetSinarioHeader().m_nPhase)) m_armies.ServeBases();
    if (!EndPhaseByPlayer(m_doc)) PassPhase(m_doc);
  }

  void GiveOrder() {
    switch (Random(3)) {
      case 0:
        m_fleets.Give();
        break;
      case 1:
        m_aircraft.Give();
        break;
      default:
        m_armies.Give();
    }
    m_doc.DropRemoved();
    m_runner.Run();  // the Allies answer
  }

  CKavrelDoc& m_doc;
  CTurnRunner& m_runner;
  CMachineStage m_stage;
  CMachineDiplomacy m_diplomacy;
  CMachineEconomy m_economy;
  CMachineFleets m_fleets;
  CMachineAircraft m_aircraft;
  CMachineArmies m_armies;
};

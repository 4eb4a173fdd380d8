// A player for trials. Some of his orders have the sense of an average player; the others are given by chance, of every
// kind, to find faults. All go through the same checks and functions as the windows. He keeps nothing in mind from one
// order to the next: with the same game and the same state of chance he does the same again.
//
//   CTurnRunner runner(doc);
//   CMachinePlayer player(doc, runner);
//   BeginNewGame(doc);
//   while (player.PlayTurn()) CheckWhatYouLike();
#pragma once

#include "frame/turn_runner.h"
#include "machine/machine_air_war.h"
#include "machine/machine_aircraft.h"
#include "machine/machine_armies.h"
#include "machine/machine_carriers.h"
#include "machine/machine_diplomacy.h"
#include "machine/machine_economy.h"
#include "machine/machine_fleets.h"
#include "machine/machine_front.h"
#include "machine/machine_landings.h"
#include "machine/machine_stage.h"
#include "machine/machine_supply.h"
#include "phases/phase_work.h"
#include "ui/question.h"

class CMachinePlayer {
 public:
  CMachinePlayer(CKavrelDoc& doc, CTurnRunner& runner)
      : m_doc(doc),
        m_runner(runner),
        m_diplomacy(doc),
        m_economy(doc),
        m_carriers(doc),
        m_landings(doc),
        m_supply(doc),
        m_front(doc),
        m_air(doc),
        m_fleets(doc),
        m_aircraft(doc),
        m_armies(doc) {
    runner.m_pStage = &m_stage;
    for (int nPhase = kPhaseEvent; nPhase < kPhaseTurnEnd; ++nPhase) runner.m_aStops.insert(nPhase);
    for (const int nPhase : {kPhaseAirMovement, kPhaseRutes}) runner.m_aStops.erase(nPhase);
    // Only what ends a phase is always meant, and a truce is welcome.
    SetAnswerer([](const CQuestion& question) {
      const bool bMeant = question.strSecond.empty() || question.strText.starts_with("フェイズ") ||
                          question.strText.find("停戦交渉") != std::string::npos;
      return bMeant ? 1 : 1 + Random(2);
    });
  }
  ~CMachinePlayer() {
    SetAnswerer({});
    m_runner.m_pStage = nullptr;
  }

  int m_nOrders = 12;    // in the operations of a turn
  int m_nSensible = 50;  // percent of them

  void HoldOutForPeace(int nDemand) { m_diplomacy.m_nPeaceWanted = nDemand; }

  // What he has done so far.
  std::string GetReport() const {
    std::string strText;
    for (const CMachineOrders* p :
         std::initializer_list<const CMachineOrders*>{&m_diplomacy, &m_economy, &m_carriers, &m_landings, &m_supply,
                                                      &m_front, &m_air, &m_fleets, &m_aircraft, &m_armies})
      for (const auto& [strKind, n] : p->m_given) strText += strKind + " " + std::to_string(n) + ", ";
    return strText;
  }

  // To the same place in the next turn, which is its patrol phase. False: the game is over.
  bool PlayTurn() {
    const CSinarioHeader& header = m_doc.GetSinarioHeader();
    const int nDate = header.m_nDate;
    CommandsGiven.clear();
    while (true) {
      m_runner.Run();
      if (header.m_nPhase >= kPhaseTurnEnd) return false;
      if (header.m_nPhase == kPhasePatrol && header.m_nDate > nDate) return true;
      PlayPhase();
    }
  }

 private:
  void PlayPhase() {
    if (m_doc.GetSinarioHeader().m_nPhase == kPhaseDiplomacy) return m_diplomacy.PlayPhase(m_nSensible);
    if (m_economy.PlayPhase()) return PostStep(kStepEndPhase);
    if (m_doc.GetSinarioHeader().m_nPhase == kPhasePatrol) RunPatrols(m_doc);  // as the map does when it opens
    if (m_doc.GetSinarioHeader().m_nPhase == kPhaseOperations) GiveOrders();
    if (IsStockpilePhase(m_doc.GetSinarioHeader().m_nPhase)) ServeBases();
    if (!EndPhaseByPlayer(m_doc)) PassPhase(m_doc);
  }

  void GiveOrders() {
    for (; CanEndPhase(m_doc) && m_landings.SendReadyFleet(); m_runner.Run()) m_doc.DropRemoved();
    m_landings.Disembark();
    m_supply.Unload();
    bool bHasReason = true;  // for more sensible ones
    for (int i = 0; i < m_nOrders && CanEndPhase(m_doc); ++i) {
      if (Random(100) >= m_nSensible)
        GiveAnyOrder();
      else if (bHasReason)
        bHasReason = GiveSensibleOrder();
      m_doc.DropRemoved();
      m_runner.Run();  // the Allies answer
    }
    m_landings.Disembark();
    m_supply.Unload();
    m_carriers.LoadAircraft();
    m_landings.Embark();
    m_supply.Load();
    m_landings.ReplenishShips();
  }

  void ServeBases() {
    m_landings.SupplyPorts();
    m_carriers.BringAircraft();
    m_armies.ServeBases();
  }

  void GiveAnyOrder() {
    switch (Random(3)) {
      case 0:
        return m_fleets.Give();
      case 1:
        return m_aircraft.Give();
      default:
        return m_armies.Give();
    }
  }

  // The first that there is reason for.
  bool GiveSensibleOrder() {
    return m_air.StrikeFleets() || m_landings.Intercept() || m_landings.Land() || m_air.StrikeBases() ||
           m_air.RaidAmerica() || m_landings.LeaveDangerousPorts() || m_carriers.SendOutToStrike() ||
           m_landings.SendConvoy() || m_supply.SendSupplies() || m_front.Attack() || m_landings.ComeHome() ||
           m_front.March() || m_landings.SendToService() || m_landings.GatherTransports() || m_air.MoveUp();
  }

  CKavrelDoc& m_doc;
  CTurnRunner& m_runner;
  CMachineStage m_stage;
  CMachineDiplomacy m_diplomacy;
  CMachineEconomy m_economy;
  CMachineCarriers m_carriers;
  CMachineLandings m_landings;
  CMachineSupply m_supply;
  CMachineFront m_front;
  CMachineAirWar m_air;
  CMachineFleets m_fleets;
  CMachineAircraft m_aircraft;
  CMachineArmies m_armies;
};

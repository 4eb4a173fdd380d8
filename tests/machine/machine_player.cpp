/*
 * Plays the player's side of a game without windows. PlayTurn() lets the runner go on to its next
 * stop, has PlayPhase() deal with the phase found there, and repeats this until the next turn's
 * patrol phase or the end of the game. In operations, chance decides for each order between a
 * ranked list of sensible ones and an arbitrary one. The constructor ties the stage and the
 * answers to questions into the game, and the destructor unties them.
 */
#include "machine/machine_player.h"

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

// One object for each subject, all working on the same document. Being defined here, it keeps
// their headers out of machine_player.h; the destructor must therefore stand in this file too,
// where the type is complete.
struct CMachinePlayer::CConcerns {
  explicit CConcerns(CKavrelDoc& doc)
      : diplomacy(doc),
        economy(doc),
        carriers(doc),
        landings(doc),
        supply(doc),
        front(doc),
        air(doc),
        fleets(doc),
        aircraft(doc),
        armies(doc) {}

  CMachineStage stage;
  CMachineDiplomacy diplomacy;
  CMachineEconomy economy;
  CMachineCarriers carriers;
  CMachineLandings landings;
  CMachineSupply supply;
  CMachineFront front;
  CMachineAirWar air;
  CMachineFleets fleets;
  CMachineAircraft aircraft;
  CMachineArmies armies;
};

CMachinePlayer::CMachinePlayer(CKavrelDoc& doc, CTurnRunner& runner)
    : m_doc(doc), m_runner(runner), m_p(std::make_unique<CConcerns>(doc)) {
  runner.m_pStage = &m_p->stage;
  // The runner is to stop at each phase before the turn's end, except the two taken out again
  // below.
  for (int nPhase = kPhaseEvent; nPhase < kPhaseTurnEnd; ++nPhase) runner.m_aStops.insert(nPhase);
  for (const int nPhase : {kPhaseAirMovement, kPhaseRutes}) runner.m_aStops.erase(nPhase);
  // Only what ends a phase is always meant, and a truce is welcome.
  SetAnswerer([](const CQuestion& question) {
    // A question without a second answer can only get 1. Any other that isn't meant gets 1 or 2
    // with equal chance.
    const bool bMeant = question.strSecond.empty() || question.strText.starts_with("フェイズ") ||
                        question.strText.find("停戦交渉") != std::string::npos;
    return bMeant ? 1 : 1 + Random(2);
  });
}

CMachinePlayer::~CMachinePlayer() {
  SetAnswerer({});
  // The runner has a bare pointer to the stage inside m_p, which is destroyed right after this
  // body.
  m_runner.m_pStage = nullptr;
}

void CMachinePlayer::HoldOutForPeace(int nDemand) { m_p->diplomacy.m_nPeaceWanted = nDemand; }

std::string CMachinePlayer::GetReport() const {
  std::string strText;
  for (const CMachineOrders* p : std::initializer_list<const CMachineOrders*>{
           &m_p->diplomacy, &m_p->economy, &m_p->carriers, &m_p->landings, &m_p->supply, &m_p->front, &m_p->air,
           &m_p->fleets, &m_p->aircraft, &m_p->armies})
    for (const auto& [strKind, n] : p->m_given) strText += strKind + " " + std::to_string(n) + ", ";
  return strText;
}

bool CMachinePlayer::PlayTurn() {
  const CSinarioHeader& header = m_doc.GetSinarioHeader();
  // A copy, since header is a reference and moves on with the game. Begun on date 5, the patrol
  // phase of 5 is played, and that of 6 returns true before anything in it is done.
  const int nDate = header.m_nDate;
  CommandsGiven.clear();
  while (true) {
    m_runner.Run();
    if (header.m_nPhase >= kPhaseTurnEnd) return false;
    if (header.m_nPhase == kPhasePatrol && header.m_nDate > nDate) return true;
    PlayPhase();
  }
}

void CMachinePlayer::PlayPhase() {
  if (m_doc.GetSinarioHeader().m_nPhase == kPhaseDiplomacy) return m_p->diplomacy.PlayPhase(m_nSensible);
  // True means that the economy has dealt with this phase, so its end is posted and nothing below
  // runs.
  if (m_p->economy.PlayPhase()) return PostStep(kStepEndPhase);
  if (m_doc.GetSinarioHeader().m_nPhase == kPhasePatrol) RunPatrols(m_doc);  // as the map does when it opens
  if (m_doc.GetSinarioHeader().m_nPhase == kPhaseOperations) GiveOrders();
  if (IsStockpilePhase(m_doc.GetSinarioHeader().m_nPhase)) ServeBases();
  if (!EndPhaseByPlayer(m_doc)) PassPhase(m_doc);
}

void CMachinePlayer::GiveOrders() {
  // Fleets that are ready sail first and don't count towards m_nOrders. The Allies answer after
  // each.
  for (; CanEndPhase(m_doc) && m_p->landings.SendReadyFleet(); m_runner.Run()) m_doc.DropRemoved();
  m_p->landings.Disembark();
  m_p->supply.Unload();
  // Once the sensible list has found nothing, it isn't tried again in this phase; later draws that
  // fall to it pass without an order.
  bool bHasReason = true;  // for more sensible ones
  for (int i = 0; i < m_nOrders && CanEndPhase(m_doc); ++i) {
    // With 50 percent, draws of 0 to 49 are sensible and 50 to 99 arbitrary; 0 makes all
    // arbitrary, 100 none.
    if (Random(100) >= m_nSensible)
      GiveAnyOrder();
    else if (bHasReason)
      bHasReason = GiveSensibleOrder();
    m_doc.DropRemoved();
    m_runner.Run();  // the Allies answer
  }
  // Again, for what has arrived meanwhile. Unloading comes before loading because Load() passes
  // over freighters that still have cargo.
  m_p->landings.Disembark();
  m_p->supply.Unload();
  m_p->carriers.LoadAircraft();
  m_p->landings.Embark();
  m_p->supply.Load();
  m_p->landings.ReplenishShips();
}

void CMachinePlayer::ServeBases() {
  m_p->landings.SupplyPorts();
  m_p->carriers.BringAircraft();
  m_p->armies.ServeBases();
}

void CMachinePlayer::GiveAnyOrder() {
  switch (Random(3)) {
    case 0:
      return m_p->fleets.Give();
    case 1:
      return m_p->aircraft.Give();
    default:
      return m_p->armies.Give();
  }
}

// The first that there is reason for.
bool CMachinePlayer::GiveSensibleOrder() {
  // The chain stops at the first call that gives an order, so its sequence is the ranking: a
  // strike at fleets goes before one at bases, and MoveUp() has its turn when all the others gave
  // none.
  return m_p->air.StrikeFleets() || m_p->landings.Intercept() || m_p->landings.Land() || m_p->air.StrikeBases() ||
         m_p->air.RaidAmerica() || m_p->landings.LeaveDangerousPorts() || m_p->carriers.SendOutToStrike() ||
         m_p->landings.SendConvoy() || m_p->supply.SendSupplies() || m_p->front.Attack() || m_p->landings.ComeHome() ||
         m_p->front.March() || m_p->landings.SendToService() || m_p->landings.GatherTransports() || m_p->air.MoveUp();
}

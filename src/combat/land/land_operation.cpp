/*
 * Carries an attack on a base from the gathering of the defenders to the aftermath. AttackBase
 * checks the attack and branches on the owner of the target; both branches organise the defence,
 * open a history entry, let the stage fight the battle and record the outcome. Then either the
 * attackers go back or the base changes hands. CStage holds the steps that can be played
 * differently, and the land operation work in the document carries headquarters names and evacuees
 * between them.
 */
#include "combat/land/land_operation.h"

#include <algorithm>

#include "combat/land/allied_armies.h"
#include "combat/land/allied_withdrawal.h"
#include "combat/land/base_capture.h"
#include "combat/land/defence_order.h"
#include "combat/land/land_prediction.h"
#include "combat/land/retreat_aboard.h"
#include "combat/land/retreat_order.h"
#include "data/forces/ship_array.h"
#include "data/world/base.h"
#include "data/world/history.h"
#include "data/world/land_battle_info.h"
#include "data/world/off_map_places.h"
#include "data/world/sinario_header.h"
#include "doc/kavrel_doc.h"
#include "doc/sightings.h"
#include "doc/stage.h"
#include "platform/trace_lines.h"

namespace {

constexpr int kMinMorale = 2;  // after a battle

ELandPrediction Predict(CKavrelDoc& doc, const CLandAttack& attack, const CLandDefence& defence) {
  return PredictLandBattle(doc, {.attacker = attack.source,
                                 .base = attack.target,
                                 .attack = attack.force,
                                 .defence = defence.force,
                                 .nAttackAmmunition = attack.nAmmunition,
                                 .nDefenceAmmunition = defence.nAmmunition});
}

// Entries of the history: the operation fills the open one, and closes what it has opened itself.
class CBattleEntry {
 public:
  // Ownership is settled before an entry is added. If one is open already, it is reused, nKind is
  // ignored, and whoever opened it has to close it.
  CBattleEntry(CKavrelDoc& doc, int nKind, CBase& base)
      : m_history(doc.GetHistoryArray()), m_bOwn(!m_history.GetOpenEntry()) {
    if (m_bOwn) m_history.AddEntry(nKind, &base);
  }
  ~CBattleEntry() {
    // Looks again for an open entry, as it may have been closed in the meantime.
    if (m_bOwn && m_history.GetOpenEntry()) m_history.CloseEntry();
  }
  // A copy would close the same entry a second time.
  CBattleEntry(const CBattleEntry&) = delete;
  CBattleEntry& operator=(const CBattleEntry&) = delete;

  // Null when nothing is recorded.
  CLandBattleInfo* Get() const {
    CHistory* p = m_history.GetOpenEntry();
    return p ? &p->GetLandBattleInfo() : nullptr;
  }

 private:
  CHistoryArray& m_history;
  const bool m_bOwn;
};

// Adds up the used counts alone; ready units in the list are not passed on. The ammunition goes to
// the moved stock.
void ReceiveLandForces(CBase& base, const CLandList& list, int nAmmunition) {
  for (const CLandEntry& entry : list) base.m_LandList.Of(entry.m_pType).m_nUsed += entry.m_nUsed;
  base.m_StockMoved.AddAmount(kAmmunition, nAmmunition);
}

void ReturnAttackers(CLandOperationWork& work, CBasePoint& from, const CLandBattleResult& result, CStage& stage) {
  const CLandList& survivors = result.aSurvivors[CLandBattle::kAttacker];
  const int nAmmunition = result.aAmmunition[CLandBattle::kAttacker];
  std::string* pHQ = nullptr;
  if (CBase* const pSource = from.AsBase()) {
    ReceiveLandForces(*pSource, survivors, nAmmunition);
    pHQ = &pSource->m_strArmyHQ;
  } else {
    CForce& fleet = *from.AsForce();
    stage.Embark(fleet, survivors, nAmmunition);
    pHQ = &fleet.m_strHeadquarters;
  }
  // The name goes back with the troops and leaves the work empty. If none was set, the place keeps
  // the headquarters it has.
  if (!work.m_strAttackHQ.empty()) *pHQ = std::exchange(work.m_strAttackHQ, {});
}

// The troops of the lost base, and what ammunition and fuel there is.
void GatherEvacuees(CLandOperationWork& work, CBase& base, const CLandBattleResult& result) {
  work.m_Evacuees = result.aSurvivors[CLandBattle::kDefender];
  work.m_EvacueeSupplies.Reset();
  work.m_EvacueeSupplies.SetAmount(kAmmunition, result.aAmmunition[CLandBattle::kDefender]);
  for (const int nMaterial : CRetreatOrder::kSupplies)
    for (const CMaterial* p : {&base.m_StockNotMoved, &base.m_StockMoved})
      work.m_EvacueeSupplies.AddAmount(nMaterial, p->GetAmount(nMaterial));
  work.m_strRetreatHQ = std::exchange(base.m_strArmyHQ, {});
}

// A fleet that has done its work goes home, or to the port that it has won.
void SendOn(CKavrelDoc& doc, CForce& fleet) {
  const bool bOutOrBack = fleet.m_nVoyageMode == kVoyageLandingOut || fleet.m_nVoyageMode == kVoyageLandingReturn;
  // On the way out home is the departure, otherwise the destination.
  const CBasePoint* pHome = fleet.m_nVoyageMode == kVoyageLandingOut ? fleet.m_pDeparture : fleet.m_pDestination;
  const CShipArray ships = fleet.GetShips();
  // A fleet without small transports whose home is the US west port only changes its voyage mode;
  // the others start the return and then prepare the route, in that order.
  if (bOutOrBack && pHome && pHome == doc.GetOffMapBase(kUsWestPort) && ships.CountType(kSmallTransport) == 0) {
    fleet.m_nVoyageMode = kVoyageLandingPort;
    return;
  }
  fleet.StartLandingReturn();
  fleet.PrepareRouteMove();
}

void Occupy(CKavrelDoc& doc, CBase& base, const CLandBattleResult& result) {
  const CLandOperationWork& work = *doc.Work().m_pLandOperation;
  CSinarioHeader& header = doc.GetSinarioHeader();
  // The base is recognised by its name, so renaming it in the data would stop this date from being
  // recorded.
  if (base.m_strName == "ｱｯｽﾞ") header.m_nAdduFallTurn = header.m_nDate;
  // The centre of the theatre must not stay on a base that has just been lost.
  if (header.m_pTheatreCentre == &base) header.m_pTheatreCentre = doc.GetOffMapBase(kUsWestPort);
  OccupyByJapan(doc, base, result.aSurvivors[CLandBattle::kAttacker], result.aAmmunition[CLandBattle::kAttacker],
                {.m_bAirborne = work.m_bAirborneOperation, .m_bQuickDecision = result.bQuickDecision});
  ApplyBaseCapture(doc, base);
  base.m_nArmyMorale = std::max(result.aMorale[CLandBattle::kAttacker], kMinMorale);
}

// The evacuation comes before the occupation, while the base still belongs to the defenders.
// Whatever found no refuge is then cleared from the work, so that a later operation does not
// inherit it.
void LoseToAllies(CKavrelDoc& doc, CBase& base, const CLandBattleResult& result, bool bWithdraws, CStage& stage) {
  CLandOperationWork& work = *doc.Work().m_pLandOperation;
  if (bWithdraws) {
    GatherEvacuees(work, base, result);
    stage.Withdraw(base);
    work.m_Evacuees.RemoveAll();
    work.m_EvacueeSupplies.Reset();
    work.m_strRetreatHQ.clear();
  }
  OccupyByAllies(doc, base, result.aSurvivors[CLandBattle::kAttacker], result.aAmmunition[CLandBattle::kAttacker],
                 {.m_bAirborne = work.m_bAirborneOperation, .m_bQuickDecision = result.bQuickDecision});
  ApplyBaseCapture(doc, base);
  base.m_nArmyMorale = std::max(result.aMorale[CLandBattle::kAttacker], kMinMorale);
}

}  // namespace

// Fights with a plain CLandBattleScreen that lives just for this call.
CLandBattleResult CStage::Fight(CLandBattle& battle) {
  CLandBattleScreen unseen;
  return battle.Fight(unseen);
}

void CStage::Embark(CForce& fleet, const CLandList& survivors, int nAmmunition) {
  EmbarkOnApd(fleet.GetShips(), survivors, nAmmunition);
}

void CStage::OrganizeDefence(const CLandAttack& attack, CLandDefence& defence) {
  CDefenceOrder order(attack.target);
  order.TakeAll();
  order.TakeFromDefendedBase(defence.force, defence.nAmmunition);
}

// Offers the evacuees to the refuges in turn, each taking units first and supplies after them. A
// refuge that gets no units is passed over without a march. The first one that does get units also
// receives the headquarters name, which is then empty for the rest.
void CStage::Withdraw(CBase& base) {
  CLandOperationWork& work = *ActiveDoc().Work().m_pLandOperation;
  for (CBase* pRefuge : GetRefuges(base)) {
    CRetreatOrder retreat(ActiveDoc(), work.m_Evacuees, work.m_EvacueeSupplies, base, *pRefuge);
    retreat.TakeAllUnits();
    retreat.EndUnits();
    retreat.TakeAllSupplies();
    if (!retreat.HasUnits()) continue;
    if (!work.m_strRetreatHQ.empty()) pRefuge->m_strArmyHQ = std::exchange(work.m_strRetreatHQ, {});
    retreat.March();
  }
}

// Commits armies level by level until victory is predicted for the defence. The prediction inside
// the loop uses the raised ammunition of the attacker; the one that is returned uses the real
// figure.
CLandDefence OrganizeLandDefence(CKavrelDoc& doc, const CLandAttack& attack, CAlliedArmies& armies) {
  const CBase& base = attack.target;
  const bool bRetreatRoute = base.HasOwnLandLink() && CheckRetreatStack(doc, base);
  Trace<kDefenceThinks>(attack.source, base, bRetreatRoute);
  Trace<kDefenceAgainst>(attack.nAmmunition, attack.force);
  constexpr int kAlwaysOrganised = 2;  // up to this level
  // Who has run out of ammunition still takes a base where most stand by.
  constexpr int kEnough = 100000;
  CLandAttack supplied = attack;
  supplied.nAmmunition = std::max(attack.nAmmunition, kEnough);
  CLandDefence defence;
  // The level is not raised here: it is repeated while it still brings more and the force is not
  // yet enough.
  for (int nLevel = 0; nLevel < CAlliedArmies::kSiegeLevel;) {
    const bool bMore = armies.OrganizeLevel(defence.force, nLevel, bRetreatRoute);
    defence.nAmmunition = armies.OrganizeAmmunition(defence.force, attack.force);
    defence.prediction = Predict(doc, supplied, defence);
    Trace<kDefenceLevel>(nLevel, defence.nAmmunition, PredictionNames[defence.prediction]);
    const bool bEnough = defence.prediction >= kPredictVictory;
    // Enough at level 0 still leads through levels 1 and 2; the loop can stop early from level 3
    // on.
    if (bEnough && nLevel > kAlwaysOrganised) break;
    if (bEnough || !bMore) ++nLevel;
  }
  // The last level is called up only if the troops could retreat and even a stalemate is out of
  // reach.
  if (bRetreatRoute && Predict(doc, attack, defence) < kPredictStalemate)
    armies.OrganizeLevel(defence.force, CAlliedArmies::kSiegeLevel, bRetreatRoute);
  // Worked out again because the siege level may have enlarged the force since the loop.
  defence.nAmmunition = armies.OrganizeAmmunition(defence.force, attack.force);
  defence.force.RemoveEmptyEntries();
  armies.ExecuteOrganization();
  Trace<kDefenceForce>(defence.nAmmunition, defence.force);
  defence.prediction = Predict(doc, attack, defence);
  return defence;
}

ELandBattleEnd AttackAlliedBase(CKavrelDoc& doc, const CLandAttack& attack, CStage& stage) {
  CLandOperationWork& work = *doc.Work().m_pLandOperation;
  CBase& base = attack.target;
  CAlliedArmies armies(doc, base);
  const CLandDefence defence = OrganizeLandDefence(doc, attack, armies);

  const CBattleEntry entry(doc, kHistoryAttack, base);
  if (CLandBattleInfo* p = entry.Get()) {
    p->SetStrength(0, attack.force);
    p->SetStrength(1, defence.force);
  }
  // The battle may call on the remaining armies through this callback, so armies has to outlive
  // it.
  CLandBattle battle(doc, attack, defence, [&] { return armies.CommitAllArmies(); });
  const CLandBattleResult result = stage.Fight(battle);

  const CLandList& defenders = result.aSurvivors[CLandBattle::kDefender];
  if (CLandBattleInfo* p = entry.Get()) {
    p->SetLosses(0, result.aSurvivors[CLandBattle::kAttacker]);
    // After a decided battle the defenders are entered with an empty list, as none of them get
    // away.
    p->SetLosses(1, result.bDecided ? CLandList() : defenders);
    p->m_bFell = result.nEnd != kBaseHeld;
    if (p->m_bFell) p->m_strHQ = work.m_strAttackHQ;
  }
  if (result.nEnd == kBaseHeld) {
    base.m_nArmyMorale = std::max(result.aMorale[CLandBattle::kDefender], kMinMorale);
    ReturnAttackers(work, attack.source, result, stage);
    armies.ReturnDefenceSurvivors(defenders, result.aAmmunition[CLandBattle::kDefender]);
  } else {
    // A decided battle clears the participating armies. Otherwise the survivors are shared out
    // among them first and then withdrawn, before the base is occupied.
    if (result.bDecided) {
      ClearParticipants(doc, armies);
    } else {
      armies.ShareOutSurvivors(defenders, result.aAmmunition[CLandBattle::kDefender]);
      WithdrawArmies(doc, armies, base);
    }
    Occupy(doc, base, result);
  }
  RebuildPatrolData(doc, true);
  UpdateForceDetection(doc);
  return result.nEnd;
}

ELandBattleEnd AttackJapaneseBase(CKavrelDoc& doc, const CLandAttack& attack, CStage& stage) {
  CBase& base = attack.target;
  CForce* const pFleet = attack.source.AsForce();
  CLandDefence defence;
  stage.OrganizeDefence(attack, defence);

  // The source tells the kinds apart: a fleet means a landing, a base an attack over land.
  const CBattleEntry entry(doc, pFleet ? kHistoryLandingDefence : kHistoryDefence, base);
  if (CLandBattleInfo* p = entry.Get()) {
    // Index 0 is the Japanese side in both attack functions, here the defender and in
    // AttackAlliedBase the attacker.
    p->SetStrength(0, defence.force);
    p->SetStrength(1, attack.force);
  }
  defence.prediction = Predict(doc, attack, defence);
  CLandBattle battle(doc, attack, defence);
  const CLandBattleResult result = stage.Fight(battle);
  const CLandList& attackers = result.aSurvivors[CLandBattle::kAttacker];
  const int nAmmunition = result.aAmmunition[CLandBattle::kAttacker];
  // Read before LoseToAllies, while the base still has its old owner. A lost base without a land
  // link of its own leaves no survivors in the history.
  const bool bWithdraws = result.nEnd != kBaseHeld && base.HasOwnLandLink();
  if (CLandBattleInfo* p = entry.Get()) {
    p->SetLosses(0, result.nEnd == kBaseHeld || bWithdraws ? result.aSurvivors[CLandBattle::kDefender] : CLandList());
    p->SetLosses(1, attackers);
    p->m_bFell = result.nEnd != kBaseHeld;
    // Has to be copied now, since gathering the evacuees empties the name at the base.
    if (p->m_bFell) p->m_strHQ = base.m_strArmyHQ;
  }

  if (result.nEnd == kBaseHeld) {
    base.m_nArmyMorale = std::max(result.aMorale[CLandBattle::kDefender], kMinMorale);
    ReceiveLandForces(base, result.aSurvivors[CLandBattle::kDefender], result.aAmmunition[CLandBattle::kDefender]);
    // Attackers from the armies go back to them, while those of a fleet are put aboard its ships
    // again.
    if (attack.pArmies) attack.pArmies->ReturnAttackSurvivors(attackers, nAmmunition);
    if (pFleet) EmbarkRetreat(doc, pFleet->GetShips(), attackers, nAmmunition);
    return result.nEnd;
  }
  LoseToAllies(doc, base, result, bWithdraws, stage);
  if (pFleet) SendOn(doc, *pFleet);
  RebuildPatrolData(doc, true);
  UpdateForceDetection(doc);
  return result.nEnd;
}

// A refusal is the reason as text; null means that the attack may go ahead.
CRefusal CheckAttackFrom(const CBasePoint& source) {
  return source.IsUnarmed() ? "非武装根拠地からは攻撃不可" : nullptr;
}

CRefusal CheckLandAttack(const CBase& source, const CBase& target) {
  if (const CRefusal why = CheckAttackFrom(source)) return why;
  return source.GetRoadClassTo(target) == kImpassableRoad ? "６級道路陸戦不可" : nullptr;
}

// The source must be a base, because the result of AsBase is dereferenced unchecked; a fleet
// cannot attack through this function. Null says that the battle was fought, not who won it.
CRefusal AttackBase(CKavrelDoc& doc, const CLandAttack& attack, CStage& stage) {
  if (const CRefusal why = CheckLandAttack(*attack.source.AsBase(), attack.target)) return why;
  attack.target.IsJapanese() ? AttackJapaneseBase(doc, attack, stage) : AttackAlliedBase(doc, attack, stage);
  return nullptr;
}

/*
 * Plays out one squadron's turn on a special mission. DoMissionWork() picks the task from the
 * mission's row, while MeetPatrol() looks for an Allied fleet waiting on the way. A convoy found
 * and a patrol met both lead to Engage(), which may delete the squadron, so its callers return
 * straight after it. Visits and canal raids leave their lasting results in the scenario header.
 */
#include "submarines/mission_work.h"

#include <algorithm>

#include "combat/naval/fire_list.h"
#include "combat/naval/harbour_attack.h"
#include "combat/naval/submarine_battle.h"
#include "data/forces/force.h"
#include "data/forces/ship_array.h"
#include "data/forces/special_mission.h"
#include "data/world/base.h"
#include "data/world/sinario_header.h"
#include "data/world/weather.h"
#include "doc/kavrel_doc.h"
#include "doc/local_weather.h"
#include "doc/ship_removal.h"
#include "doc/stage.h"
#include "platform/random.h"
#include "platform/text.h"

namespace {

// ---- Allied ships at sea

void Engage(CKavrelDoc& doc, CForce& squadron, CForce& fleet, CStage& stage) {
  stage.ShowSquadron(&squadron, squadron.GetName() + " 敵艦隊発見！");
  const bool bPatrol = fleet.GetShips().Any(
      [](const CShip& ship) { return ship.m_pClass->GetTypeGroup() == kGroupCarrier && ship.IsOperational(); });
  const CSubmarineDetection detection = CalcSubmarineDetectionRates(doc, fleet, squadron, kFine, bPatrol);
  const ESubmarineBattle kind = stage.ChooseEngagement(squadron, fleet, detection, kFine);
  if (kind == kNoBattle) return;
  CSubmarineBattle battle(doc, squadron, fleet, {.kind = kind, .bPatrol = bPatrol, .bDistantMission = true});
  stage.Fight(battle);
  fleet.m_bSeaOperationDone = true;
  // Once deleted, the squadron must not be touched again, neither here nor by the callers.
  if (squadron.GetShips().IsEmpty()) DeleteForce(doc, &squadron);
}

CForce* PickRandomFleet(const CForceArray& forces) {
  const CForceArray fleets =
      Selected(forces, [](const CForce& force) { return force.m_bFleet && !force.GetShips().IsEmpty(); });
  // With no fleet to choose from, the draw would have no index to give.
  return fleets.IsEmpty() ? nullptr : fleets[DrawIndex(fleets.GetSize())];
}

void SearchConvoy(CKavrelDoc& doc, CForce& squadron, CStage& stage) {
  const CBase& sea = *squadron.m_pLink->AsBase();
  if (!IsNoStormOrThickFogAt(doc, sea))
    return stage.ShowSquadron(&squadron, squadron.GetName() + " 悪天候により敵艦発見できず！");
  if (CForce* const pFleet = PickRandomFleet(doc.GetForceArray().GetForcesAtBase(sea)))
    return Engage(doc, squadron, *pFleet, stage);
  stage.ShowSquadron(&squadron, squadron.GetName() + " 敵影見えず！");
}

// Work, state and leg must match exactly, so a row stands for a single point of the way. A visitor
// to Europe, outbound, meets the first row at leg 22, the second at 23, and none at 24.
constexpr struct {
  EMissionWork work;
  int nState;
  int nLeg;
  const char* pszPatrol;
} kWatches[] = {{kVisitEurope, kMissionOutbound, 22, "米大西洋哨戒隊"},
                {kVisitEurope, kMissionOutbound, 23, "英大西洋哨戒隊"},
                {kVisitEurope, kMissionReturn, 1, "英大西洋哨戒隊"},
                {kVisitEurope, kMissionReturn, 2, "米大西洋哨戒隊"},
                {kRaidCanal, kMissionOutbound, 8, "米太平洋哨戒隊"}};

// ---- Europe

// Germany answers with U-boats of its own: they come in the next 100 turns, evenly. Those that are due later stay.
void AskForUBoats(CSinarioHeader& header, const CShipArray& boats) {
  constexpr int kTurns = 100, kMost = 50;
  int nCargo = 0;
  for (const CShip* p : boats) {
    const std::string& strClass = p->m_pClass->m_strName;
    nCargo += strClass == "特型潜" || strClass == "大型輸送潜" ? 2 : 1;
  }
  std::vector<int>& visits = header.m_aUBoatVisits;
  // Only grows, so visits due after the 100 turns remain. It must come before the iterators, which
  // a resize may invalidate.
  visits.resize(std::max<size_t>(visits.size(), kTurns));
  const auto end = visits.begin() + kTurns;
  // Turns that hold a visit are counted, then wiped and dealt out again with the new ones. With 10
  // due and 6 added, 16 visits get 100 / 16 = 6 turns each.
  const int nDue = static_cast<int>(kTurns - std::count(visits.begin(), end, 0));
  const int nVisits = std::min(nDue + static_cast<int>(header.GetUBoatRate() * nCargo), kMost);
  std::fill(visits.begin(), end, 0);
  // Each visit falls somewhere in its own stretch, so no two share a turn. The cap of 50 keeps a
  // stretch at 2 turns or more, and with no visits the loop does not run and cannot divide by 0.
  for (int i = 0; i < nVisits; ++i) visits[i * (kTurns / nVisits) + Random(kTurns / nVisits)] = 1;
}

void VisitEurope(CKavrelDoc& doc, CForce& squadron) {
  // U-boats are asked for only while the leg count is 0; the boats are resupplied on each turn of
  // the visit.
  const bool bArrives = squadron.m_nMissionLegs == 0;
  if (bArrives) AskForUBoats(doc.GetSinarioHeader(), squadron.GetShips());
  for (CShip* p : squadron.GetShips()) p->ResupplyFully();
}

// ---- the Panama canal

constexpr const char* kNoSeaplanes = "晴嵐未搭載、パナマ運河爆撃実行できず";

void RaidCanal(CKavrelDoc& doc, CForce& squadron, CStage& stage) {
  CShipArray boats = squadron.GetShips();
  const int nAircraft = boats.CountSpecialSeaplanes();
  if (nAircraft == 0) return stage.ShowSquadron(&squadron, squadron.GetName() + "\n" + kNoSeaplanes);
  stage.ShowSquadron(&squadron, squadron.GetName() + Format("晴嵐%d機、パナマ運河爆撃に出撃せり", nAircraft));
  CSinarioHeader& header = doc.GetSinarioHeader();
  const bool bGuarded = header.IsCanalClosed();  // since the last raid: fewer get through
  // Fractions are cut off, but at least one aircraft is lost. Guarded, 9 aircraft lose 9 * 6 / 10
  // = 5; a single one is lost too, though 6 / 10 gives 0.
  const int nLost = std::max(1, nAircraft * (bGuarded ? 6 : Random(3) + 3) / 10);
  int nToTake = nLost;
  boats.TakeSpecialSeaplanes(nToTake);
  stage.Show({.strText = bGuarded ? Format("運河爆撃に向かった攻撃隊は米戦闘機による迎撃と対空砲火により"
                                           "%d機を失ったが見事にその任務を果たした。",
                                           nLost)
                                  : Format("運河爆撃には成功したものの、攻撃隊は帰途方位を誤り着水時の損害と併せ"
                                           "出撃した晴嵐のうち実に%d機がうしなわれたのである。",
                                           nLost)});
  // A new raid cannot shorten a closure. Guarded, the 4 survivors of 9 close the canal for 4
  // turns, but if 7 are still to run, 7 stay.
  header.m_nCanalClosedTurns = std::max(header.m_nCanalClosedTurns, bGuarded ? nAircraft - nLost : nAircraft);
}

// ---- harbours

constexpr const char* kNoMidgets = "甲標的数０の為攻撃不能！";

void RaidHarbour(CKavrelDoc& doc, CForce& squadron, const CHarbour& row, CStage& stage) {
  // Two bases are involved: the targets are the ships at the port, while weather and attack are
  // those of the harbour.
  const CBase& port = *doc.GetOffMapBase(row.nPort);
  CBase& harbour = *doc.GetOffMapBase(row.nHarbour);
  const CShipArray boats = squadron.GetShips();
  CShipArray targets = doc.GetShipArray().GetShipsAtBase(port);
  if (!row.bSubmarines)
    targets.RemoveIf([](const CShip& ship) { return ship.m_pClass->GetTypeGroup() == kGroupSubmarine; });
  // Missing traffic or targets are reported before bad weather; the boats' own midgets are checked
  // only after both.
  const char* const pszObstacle = !port.m_bPortTraffic || targets.IsEmpty() ? "入出港なし攻撃不可！"
                                  : !IsNoStormOrThickFogAt(doc, harbour)    ? "悪天候により攻撃不可！"
                                                                            : nullptr;
  if (pszObstacle) return stage.ShowSquadron(&squadron, harbour.GetName() + pszObstacle);
  if (const CRefusal why = CheckMissionWork(kRaidHarbour, boats)) return stage.ShowSquadron(&squadron, why);
  stage.RaidHarbour(squadron, [&](CSeaBattleScreen& screen) { AttackHarbour(doc, boats, harbour, targets, screen); });
}

}  // namespace

CRefusal CheckMissionWork(EMissionWork work, const CShipArray& boats) {
  // Null means that the work can go on. A visit to Europe needs no weapon and falls to the
  // default.
  switch (work) {
    case kSearchConvoy:
      return HasTorpedoes(boats) ? nullptr : "魚雷残０の為攻撃不能！";
    case kRaidCanal:
      return boats.CountSpecialSeaplanes() ? nullptr : kNoSeaplanes;
    case kRaidHarbour:
      return boats.CountMidgetSubmarines() ? nullptr : kNoMidgets;
    default:
      return nullptr;
  }
}

void DoMissionWork(CKavrelDoc& doc, CForce& squadron, int nMission, CStage& stage) {
  switch (kSpecialMissions[nMission].work) {
    case kSearchConvoy:
      return SearchConvoy(doc, squadron, stage);
    case kVisitEurope:
      return VisitEurope(doc, squadron);
    case kRaidCanal:
      return RaidCanal(doc, squadron, stage);
    case kRaidHarbour:
      return RaidHarbour(doc, squadron, kSpecialMissions[nMission].harbour, stage);
  }
}

void MeetPatrol(CKavrelDoc& doc, CForce& squadron, int nMission, CStage& stage) {
  // In a storm or thick fog there is no meeting, whatever the table holds.
  if (!IsNoStormOrThickFogAt(doc, *squadron.m_pLink)) return;
  for (const auto& watch : kWatches) {
    if (watch.work != kSpecialMissions[nMission].work || watch.nState != squadron.m_nMissionState ||
        watch.nLeg != squadron.m_nMissionLegs)
      continue;
    CForce* const pPatrol = doc.GetForceArray().FindByName(watch.pszPatrol);
    // A patrol that is gone or has no ships is passed over. After a meeting the loop must end, as
    // the squadron may no longer exist.
    if (pPatrol && pPatrol->m_bFleet && !pPatrol->GetShips().IsEmpty()) return Engage(doc, squadron, *pPatrol, stage);
  }
}

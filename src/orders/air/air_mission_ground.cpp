/*
 * Moves aircraft out of the lists of bases and ships at take-off and back into them at landing,
 * and draws who gets lost between the two. LaunchUnit also takes fuel, bombs and cargo, and saves
 * what a return will need: the list order of a base, the list backup of a ship. LandUnit uses up
 * these savings or discards them. Missing aircraft must be drawn before LandUnit, which empties
 * the unit. Both report to the stage what is lost, each aircraft once.
 */
#include "orders/air/air_mission_ground.h"

#include <algorithm>

#include "data/forces/air_texts.h"
#include "data/forces/force.h"
#include "data/forces/ship_array.h"
#include "data/world/base.h"
#include "data/world/sinario_header.h"
#include "data/world/weather.h"
#include "doc/kavrel_doc.h"
#include "doc/map_selection.h"
#include "doc/stage.h"
#include "orders/air/air_mission.h"
#include "orders/air/air_plan.h"
#include "platform/random.h"
#include "platform/text.h"
#include "platform/trace_lines.h"
#include "ui/data_watcher.h"
#include "ui/question.h"
#include "ui/settings.h"

namespace {

// Who comes back to his start finds the place in its list that he had left.
void LaunchFromBase(CBase& base, CAirForce& unit, const CAirOrganize& group, CAirList* pFailures, int nKey,
                    const CDays& date) {
  // Must come before RemoveEmptyEntries below: a type that left with its last aircraft would
  // otherwise have no place to come back to. LandOnBase restores the order.
  if (!LandsElsewhere(unit.m_nMission)) base.SaveAirListOrder();
  if (IsBombingMission(unit.m_nMission)) base.ConsumeAirAmmunition(group);
  // Allied paratroopers come out of nowhere: their garrisons are counted by armies.
  if (unit.m_pCargo && (unit.m_nMission != kAirborneLanding || unit.m_nSide == kSideJapan))
    base.TakeCargo(*unit.m_pCargo);
  base.m_AirList.CheckFailures(group, unit, pFailures, nKey, date);
  base.ConsumeAirFuel(group);
  base.m_AirList.RemoveEmptyEntries();
}

void LaunchFromShip(CShip& ship, CAirForce& unit, const CAirOrganize& group, CAirList* pFailures, int nKey,
                    const CDays& date) {
  if (!ship.m_pAirList) return;
  // The list before and after take-off tells what has really left. A ship with 18 of a type before
  // and 6 after gets a home entry of 12.
  const CAirList before(*ship.m_pAirList);
  ship.m_pAirList->CheckFailures(group, unit, pFailures, nKey, date);
  for (const CAirEntry& entry : before)
    if (const int n = entry.GetTotal() - ship.m_pAirList->Of(entry.m_pType).GetTotal(); n > 0)
      unit.m_aHomes.push_back({&ship, entry.m_pType, n});
  // Fuel stops at 0: a stock of 5 with a need of 8 leaves 0, not -3.
  ship.m_nLightOil = std::max(ship.m_nLightOil - group.GetFuelNeed(), 0);
  // Taken after the aircraft have left but before empty entries go, so their places are kept. It
  // lasts until a landing discards it.
  if (!LandsElsewhere(unit.m_nMission)) ship.BackupAirList();
  ship.m_pAirList->RemoveEmptyEntries();
}

int CountAboard(const CShipArray& ships) {
  int nAircraft = 0;
  for (const CShip* p : ships) nAircraft += p->GetAircraftAboard();
  return nAircraft;
}

// Asks only whether the other side holds the base, so one held by neither is open to both.
bool IsEnemy(const CBase& base, const CAirForce& unit) {
  return unit.m_nSide == kSideJapan ? base.IsAllied() : base.IsJapanese();
}

// Not below 1; returns the fall.
int LowerSkill(int& nSkill, int n) {
  // With skill 5, a fall of 2 leaves 3. With skill 3, a fall of 3 or more is cut to 2 and leaves
  // 1. Skill 0 stays 0.
  const int nFall = nSkill > n ? n : std::max(nSkill - 1, 0);
  nSkill -= nFall;
  return nFall;
}

// Returns what the player hears of it when all have landed.
std::string LowerCrewSkill(CKavrelDoc& doc, const CAirForce& unit) {
  // One point for each full 20 aircraft shot down, by nationality: 45 cost 2 points, 19 cost none.
  // The rest is not carried over to the next unit.
  constexpr int kLossesForOne = 20;
  CSinarioHeader& header = doc.GetSinarioHeader();
  const bool bJapanese = unit.m_nSide == kSideJapan;
  // Japanese losses all go to entry 0, Allied ones to the nationality of the aircraft type.
  std::array<int, std::tuple_size_v<decltype(header.m_nCrewSkill)>> aLost{};
  for (int i = 0; i < CAirForce::kSlots; ++i)
    if (const CAir* p = unit.m_aSlots[i].m_pType) aLost[bJapanese ? 0 : p->m_nNationality] += unit.m_aShotDown[i];
  std::string strText;
  for (size_t i = 0; i < aLost.size(); ++i)
    if (const int nFall = LowerSkill(header.m_nCrewSkill[i], aLost[i] / kLossesForOne); nFall > 0)
      strText += Format("\n%sの搭乗員練度が%d低下", AirShortNationalityNames[i], nFall);
  // Of an enemy unit that was wiped out nobody hears more.
  const bool bTold = bJapanese || unit.HasAircraft() || CheckFlags[CF_DATA_FREE];
  return strText.empty() || !bTold ? "" : "航空機の損害により" + strText;
}

// These return how many aircraft have landed.
int LandOnBase(CBase& base, CAirForce& unit) {
  // The base may have changed hands during the flight. Nobody lands then, and LandUnit counts the
  // whole unit as lost.
  if (IsEnemy(base, unit)) return 0;
  const int nBefore = base.m_AirList.GetTotalAircraft();
  base.LandAirForce(unit);
  if (!LandsElsewhere(unit.m_nMission)) base.RestoreAirListOrder();
  base.m_AirList.RemoveEmptyEntries();
  // Counted from the list and not from the unit, so that only what found a place is taken as
  // landed.
  return base.m_AirList.GetTotalAircraft() - nBefore;
}
int LandOnShips(CForce& fleet, CAirForce& unit, CStage& stage) {
  CShipArray ships = fleet.GetShips();
  // The stage does not say how many it has landed, so those aboard are counted before and after.
  const int nBefore = CountAboard(ships);
  unit.CompactSlots();
  if (unit.HasAircraft()) stage.LandOnDeck(fleet, unit);
  ships.DiscardAirListBackups();  // of a unit that was lost
  return CountAboard(ships) - nBefore;
}

}  // namespace

int GetRaidMessageMs(const CBasePoint& target) {
  constexpr int kShownMs = 800;
  return (target.IsBase() ? GBLBASEBOMBINGAUTOMESSAGE : GBLFORCEBOMBINGAUTOMESSAGE) ? kShownMs : 0;
}

void LaunchUnit(CKavrelDoc& doc, CAirForce& unit, const CAirOrganizeArray& groups, CStage& stage) {
  CBasePoint& start = *unit.m_pStart;
  const CDays date(doc.GetSinarioHeader().m_nDate);
  // Units with cargo, temporary patrols and missiles have no breakdowns, and pass no list for
  // them. An automatic transfer does not follow this flag: it always fills the list.
  const bool bFails = !unit.m_pCargo && unit.m_nMission != kTemporaryPatrol && unit.m_nMission != kMissileDefence;
  CAirList failures;
  CAirList* const pFailures = bFails ? &failures : nullptr;
  if (unit.m_nMission == kAutoTransfer) {
    CBase& base = *start.AsBase();
    base.LaunchWithBreakdowns(unit, failures, doc.GetAnyBaseIndex(&base), date.GetSerial());
  } else if (start.IsBase()) {
    CBase& base = *start.AsBase();
    // A base sortie has its aircraft in the first group, which must exist. A fleet has a group for
    // each ship, and groups without a ship are passed over.
    LaunchFromBase(base, unit, *groups[0], pFailures, doc.GetAnyBaseIndex(&base), date);
  } else {
    const int nKey = doc.GetForceIndex(start.AsForce());
    for (const CAirOrganize* p : groups)
      if (p->m_pShip) LaunchFromShip(*p->m_pShip, unit, *p, pFailures, nKey, date);
  }
  const bool bTold = unit.m_nSide == kSideJapan || CheckFlags[CF_AIR_TRUBLE_CHECK];
  // Breakdowns of an interception come in the middle of a raid, so their message may go by itself;
  // others wait for an answer.
  if (bTold && failures.GetListSize() > 0)
    TellAt(doc, stage, start, failures.FormatReadyList(), "故障",
           IsInterceptMission(unit.m_nMission) ? GetRaidMessageMs(start) : 0);
}

void LandUnit(CKavrelDoc& doc, CAirForce& unit, CStage& stage) {
  CBasePoint* const pHome = unit.m_pEnd;
  // Strength and losses are read before landing uses the unit up. The fall in skill is applied
  // here too, but told only at the end, after the landing.
  const int nAircraft = unit.GetAircraftCount();
  const std::string strSkill = LowerCrewSkill(doc, unit);
  int nLanded = 0;
  if (pHome && pHome->IsBase()) {
    nLanded = LandOnBase(*pHome->AsBase(), unit);
  } else if (pHome && !pHome->AsForce()->GetShips().IsEmpty()) {
    nLanded = LandOnShips(*pHome->AsForce(), unit, stage);
  } else if (nAircraft > 0 && unit.m_nSide == kSideJapan) {
    Tell((pHome ? pHome->GetName() : "") + (IsInterceptMission(unit.m_nMission) ? "迎撃編隊" : "編隊") +
         "は全機不時着しました");
  }
  // Those that set out from ships and landed elsewhere have left nothing to come back to.
  if (unit.m_pStart && unit.m_pStart != pHome && unit.m_pStart->IsForce())
    unit.m_pStart->AsForce()->GetShips().DiscardAirListBackups();
  // With 30 aircraft and places for 26, the other 4 are lost. Without a home, or with a fleet that
  // has no ships left, it is all 30.
  if (nLanded < nAircraft) stage.CountLost(nAircraft - nLanded);
  NotifyDataChanged(kAircraftMoved, pHome);
  if (!strSkill.empty()) Tell(strSkill, "練度低下");
}

// ---- missing aircraft

CMissingRate GetMissingRate(CKavrelDoc& doc, const CAirForce& unit) {
  // Rows stand for formation classes -1 to 3, hence the + 1 at the lookup. A new class needs its
  // row in the same order.
  constexpr struct {
    double dPercent;
    const char* pszName;
  } kFormations[] = {{0, "その他"},
                     {10, "日本陸軍単座戦闘機のみ"},
                     {6, "単座戦闘機のみ"},
                     {2, "単座戦闘機が８０％以上"},
                     {4, "夜間爆撃"}};
  constexpr int kNightBombing = 3;
  constexpr struct {
    int nFromKm;
    double dFactor;
  } kDistances[] = {{3000, 3}, {2000, 2}, {1500, 1.5}, {1000, 1}, {500, 0.5}, {0, 0}};

  const int nFormation = unit.GetFormationClass(), nDistance = unit.GetFlightDistance();
  const auto& formation = kFormations[nFormation + 1];
  // Rows must run from far to near, as the first that fits is taken. The search ends before the
  // last row and so falls back on it: below 500 km the factor is 0 and nobody gets lost.
  const auto* pDistance = std::find_if(std::begin(kDistances), std::end(kDistances) - 1,
                                       [=](const auto& row) { return nDistance >= row.nFromKm; });
  double dRate = formation.dPercent * pDistance->dFactor;
  const int nWeather = unit.m_pEnd ? doc.GetWeather().GetWeatherAt(*unit.m_pEnd) : static_cast<int>(kFine);
  // Single-seat fighters (6) over 1600 km (1.5) in cloudy weather (1.5) make 13.5 percent; in
  // worse weather (2) they make 18.
  if (nWeather != kFine) dRate *= nWeather == kCloudy ? 1.5 : 2;
  Trace<kMissingRate>(formation.pszName, dRate, nDistance, WeatherNames[nWeather]);
  return {dRate, nFormation != kNightBombing};
}

CAirList LoseMissingAircraft(CKavrelDoc& doc, CAirForce& unit, CStage& stage) {
  const CMissingRate rate = GetMissingRate(doc, unit);
  // Varies the rate by a fifth either way: a draw of 0 gives a factor of 0.8, of 20 gives 1, of 40
  // gives 1.2.
  const double dDrawn = (Random(41) - 20) * 0.01 + 1, dRate = rate.dPercent * dDrawn;
  Trace<kMissingDrawn>(dDrawn, dRate);
  const CBasePoint* const pHome = unit.m_pEnd;
  const int nKey = !pHome            ? -1
                   : pHome->IsBase() ? doc.GetAnyBaseIndex(pHome->AsBase())
                                     : doc.GetForceIndex(pHome->AsForce());
  const int nDate = CDays(doc.GetSinarioHeader().m_nDate).GetSerial();
  CAirList missing;
  for (int i = 0; i < unit.GetSlotCount(); ++i) {
    const CAirForce::CSlot& slot = unit.m_aSlots[i];
    if (rate.bSparesScouts && slot.m_pType->GetReconRange() != 0) continue;
    // Only the number that ShootDown reports goes into the list, so unit and list agree.
    if (const int n = unit.ShootDown(i, ApplyPercentReal(slot.m_nCount, dRate, nKey, nDate)); n > 0)
      missing.Of(slot.m_pType).m_nReady += n;
  }
  if (missing.GetListSize() == 0) return missing;
  // Counted here because LandUnit starts from what is left in the unit and would not see them.
  stage.CountLost(missing.GetTotalAircraft());
  if (unit.m_nSide == kSideJapan) {
    std::string strText = "行方不明機発生！\n";
    for (const CAirEntry& entry : missing) strText += Format("%14s:%d機\n", entry.m_pType->m_strName, entry.m_nReady);
    Tell(strText);
  }
  return missing;
}

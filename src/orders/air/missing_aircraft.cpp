/*
 * Works out what share of a unit fails to find its way home and takes those aircraft out of it.
 * GetMissingRate multiplies a percentage for the unit's make-up by factors for the distance flown
 * and the weather at its end point. LoseMissingAircraft varies that rate by a random draw, applies
 * it slot by slot and returns the losses as a list, while ConfirmFlight warns the player
 * beforehand with the rate as it is before the draw.
 */
#include "orders/air/missing_aircraft.h"

#include <algorithm>

#include "data/forces/force.h"
#include "data/world/sinario_header.h"
#include "data/world/weather.h"
#include "doc/kavrel_doc.h"
#include "doc/stage.h"
#include "platform/random.h"
#include "platform/text.h"
#include "platform/trace_lines.h"
#include "ui/question.h"

namespace {

// The order must match kRows in GetMissingRate, which is indexed by these values. kFormations is
// the number of rows and has to stay last.
enum EFormation { kOthers, kArmyFighters, kFightersOnly, kMostlyFighters, kNightBombing, kFormations };

EFormation GetFormation(const CAirForce& unit) {
  int nAircraft = 0;
  int nFighters = 0;
  int nArmyFighters = 0;
  for (const CAirForceData::CSlot& slot : unit.m_aSlots) {
    if (!slot.m_pType) continue;
    nAircraft += slot.m_nCount;
    if (!slot.m_pType->IsSingleSeatFighter()) continue;
    nFighters += slot.m_nCount;
    if (slot.m_pType->m_nNationality == CAir::kJapaneseArmy) nArmyFighters += slot.m_nCount;
  }
  // From the narrowest test to the widest, since army fighters count as single-seat fighters too.
  // With 8 single-seat fighters among 10 aircraft, 8 >= 0.8 * 10 gives kMostlyFighters.
  if (nArmyFighters == nAircraft) return kArmyFighters;
  if (nFighters == nAircraft) return kFightersOnly;
  if (nFighters >= 0.8 * nAircraft) return kMostlyFighters;
  return IsBombingMission(unit.m_nMission) && GetAttackAltitude(unit.m_nMission) == kNightAltitude ? kNightBombing
                                                                                                   : kOthers;
}

}  // namespace

CMissingRate GetMissingRate(CKavrelDoc& doc, const CAirForce& unit) {
  constexpr struct {
    double dPercent;
    const char* pszName;
  } kRows[kFormations] = {{0, "その他"},
                          {10, "日本陸軍単座戦闘機のみ"},
                          {6, "単座戦闘機のみ"},
                          {2, "単座戦闘機が８０％以上"},
                          {4, "夜間爆撃"}};
  constexpr struct {
    int nFromKm;
    double dFactor;
  } kDistances[] = {{3000, 3}, {2000, 2}, {1500, 1.5}, {1000, 1}, {500, 0.5}, {0, 0}};

  const EFormation formation = GetFormation(unit);
  const int nDistance = unit.GetFlightDistance();
  // The rows fall from the longest distance, so the first one reached is the right one. The search
  // leaves out the last row and so returns it when no other fits: below 500 km the factor, and
  // with it the rate, is 0.
  const auto* pDistance = std::find_if(std::begin(kDistances), std::end(kDistances) - 1,
                                       [=](const auto& row) { return nDistance >= row.nFromKm; });
  double dRate = kRows[formation].dPercent * pDistance->dFactor;
  const int nWeather = unit.m_pEnd ? doc.GetWeather().GetWeatherAt(*unit.m_pEnd) : static_cast<int>(kFine);
  // Army fighters that fly 1600 km to a cloudy place get 10 * 1.5 * 1.5 = 22.5 percent. A unit
  // without an end point is rated as in fine weather.
  if (nWeather != kFine) dRate *= nWeather == kCloudy ? 1.5 : 2;
  Trace<kMissingRate>(kRows[formation].pszName, dRate, nDistance, WeatherNames[nWeather]);
  return {dRate, formation != kNightBombing};
}

CAirList LoseMissingAircraft(CKavrelDoc& doc, CAirForce& unit, CStage& stage) {
  const CMissingRate rate = GetMissingRate(doc, unit);
  // A draw of 0 gives the factor 0.8, one of 40 gives 1.2. It is drawn once, so the slots of a
  // unit share their luck.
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
    if (const int n = unit.ShootDown(i, ApplyPercentReal(slot.m_nCount, dRate, nKey, nDate)); n > 0)
      missing.Of(slot.m_pType).m_nReady += n;
  }
  if (missing.GetListSize() == 0) return missing;
  stage.CountLost(missing.GetTotalAircraft());
  if (unit.m_nSide == kSideJapan) {
    std::string strText = "行方不明機発生！\n";
    for (const CAirEntry& entry : missing) strText += Format("%14s:%d機\n", entry.m_pType->m_strName, entry.m_nReady);
    Tell(strText);
  }
  return missing;
}

bool ConfirmFlight(CKavrelDoc& doc, const CAirForce& unit) {
  constexpr double kWorthAWarning = 10;
  // The rate is the one before the draw: 9 percent passes without a question, though a draw of 40
  // would make it 10.8.
  if (unit.m_nSide != kSideJapan || IsStrategicMission(unit.m_nMission) ||
      !doc.GetSinarioHeader().IsOn(kSetMissingUnitWarning) || GetMissingRate(doc, unit).dPercent < kWorthAWarning)
    return true;
  return Ask({.strText = "行方不明の発生率が１０％以上になる可能性があります",
              .strFirst = "実行",
              .strSecond = "中止",
              .strTitle = "行方不明警告"}) == 1;
}

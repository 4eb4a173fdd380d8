/*
 * Lets engineers build for one turn, first at the Japanese bases and then at the Allied ones. A
 * mission number picks the row of kWorks, and with it the value to raise and the material to
 * spend; GetOutput turns the units there into points. Japanese bases use their own units and
 * stock, while Allied ones gather both from the armies present. Railways are built apart, after
 * the other work of the same side, and public order is updated last.
 */
#include "phases/engineer_work.h"

#include <algorithm>
#include <limits>

#include "ai/engineering_choice.h"
#include "data/forces/army_array.h"
#include "data/world/base.h"
#include "data/world/off_map_places.h"
#include "data/world/sinario_header.h"
#include "data/world/weather.h"
#include "doc/kavrel_doc.h"
#include "doc/map_selection.h"
#include "doc/stage.h"
#include "doc/terrain.h"
#include "events/turn_events.h"
#include "phases/railway_work.h"
#include "platform/trace_lines.h"
#include "ui/question.h"

namespace {

// By mission, without railways. Each point takes so much of a material.
constexpr struct CWork {
  // The row's place is the mission number, so the order must match the mission constants, and so
  // must the aMost arrays below. Callers keep railways and idle bases away from this table.
  int CBaseState::*pValue;
  EMaterial material;
  int nCost;
  const char* pszName;
  const char* pszGain;
} kWorks[] = {{&CBaseState::m_nEntrenchment, kCement, 2, "陣地", "陣地上昇"},
              {&CBaseState::m_nAirfieldCapacity, kCement, 10, "飛行場", "飛行場上昇"},
              {&CBaseState::m_nLandMines, kAmmunition, 2, "地雷", "地雷埋設"}};

// 平地, 荒地, 山地, 湿地, 密林, 森林 by the weather.
using CDifficulties = int[6][kWeatherCount];
// Rows are terrain, columns weather, and the output is divided by the entry. In the mountains
// (third row) under the fifth weather it is 9, so a power of 90 digs 10 points if the temperature
// factor is 1.
constexpr CDifficulties kEntrenching = {
    {1, 1, 1, 2, 5, 3, 7, 1, 4, 9},    {1, 1, 1, 2, 6, 4, 8, 1, 4, 9},  {2, 3, 2, 3, 9, 5, 15, 3, 6, 15},
    {1, 1, 1, 5, 15, 5, 15, 1, 6, 15}, {1, 1, 1, 2, 7, 4, 7, 1, 4, 10}, {1, 1, 1, 2, 7, 4, 8, 1, 4, 10},
};
constexpr CDifficulties kAirfield = {
    {4, 4, 4, 5, 8, 6, 9, 4, 6, 12},   {5, 5, 5, 6, 10, 8, 12, 6, 8, 15}, {7, 9, 7, 8, 13, 11, 15, 10, 14, 20},
    {5, 5, 5, 8, 15, 9, 15, 5, 7, 24}, {6, 6, 6, 8, 10, 8, 10, 6, 8, 15}, {6, 6, 6, 8, 10, 8, 10, 6, 8, 15},
};

double GetDifficulty(const CDifficulties& difficulties, CKavrelDoc& doc, const CBase& base) {
  return difficulties[base.m_nTerrain][doc.GetWeather().GetWeatherAt(base)] * GetTemperatureDifficulty(doc, base);
}

// What the units can do in a turn.
int GetOutput(CKavrelDoc& doc, const CBase& base, int nMission, const CLandList& units) {
  // Fractions are cut off and not carried over: a power of 9 at difficulty 10 builds nothing, turn
  // after turn. Mines go by the number of engineers, not by their power.
  switch (nMission) {
    case kBuildEntrenchment:
      return static_cast<int>(units.GetEngineeringPower() / GetDifficulty(kEntrenching, doc, base));
    case kBuildAirfield:
      return static_cast<int>(units.GetEngineeringPower() / GetDifficulty(kAirfield, doc, base));
    default:
      return static_cast<int>(units.GetEngineerCount() / GetLandMineDifficulty(doc, base));
  }
}

// ---- Japan: the base's own units and stocks

int GetGain(CKavrelDoc& doc, const CBase& base, int nMission) {
  const int nTarget = base.m_aEngineeringTargets[nMission];
  const int aMost[] = {base.GetMaxEntrenchment(), base.GetMaxAirfieldCapacity(), nTarget};
  // With 40 built, a target of 60, a maximum of 50 and an output of 15, the room is 10 and so is
  // the gain. A value already above its target gives negative room, which becomes 0. Mines have no
  // limit but the target.
  const int nRoom = std::min(aMost[nMission], nTarget) - base.*kWorks[nMission].pValue;
  return std::clamp(nRoom, 0, GetOutput(doc, base, nMission, base.m_LandList));
}

void TellOfTarget(CKavrelDoc& doc, CStage& stage, CBase& base) {
  const int nMission = base.m_nEngineerMission;
  const bool bMarked = nMission == kBuildAirfield;
  if (bMarked) {
    SelectPoint(doc, &base);
    stage.RefreshGround();
  }
  const std::string strText = base.GetName() + "の" + kWorks[nMission].pszName + "が指定値に到達しました";
  bool bRelease = doc.GetSinarioHeader().IsOn(kSetEngineerAutoRelease);
  if (bRelease)
    Tell(strText);
  else
    bRelease = AskYesNo(strText + "\n解除しますか？") == 1;
  // If the player declines, the mission stays, but GetGain is 0 from then on, so WorkAt returns
  // early and doesn't ask again next turn.
  if (bRelease) base.m_nEngineerMission = kNoEngineerMission;
  if (bMarked) SelectPoint(doc, nullptr);
  stage.RefreshGround();
}

void WorkAt(CKavrelDoc& doc, CStage& stage, CBase& base) {
  const int nMission = base.m_nEngineerMission;
  const CWork& work = kWorks[nMission];
  // Stock counts in whole points: 25 cement pay for 2 points of airfield at 10 each, and 5 stay
  // behind.
  const int n = std::min(GetGain(doc, base, nMission), base.m_StockNotMoved.GetAmount(work.material) / work.nCost);
  if (n <= 0) return;
  base.*work.pValue += n;
  base.m_StockNotMoved.SubtractAmount(work.material, n * work.nCost);
  base.m_LandList.MarkWorkersUsed();
  // Equality is enough, as GetGain doesn't let the value pass its target.
  if (base.*work.pValue == base.m_aEngineeringTargets[nMission]) TellOfTarget(doc, stage, base);
}

// ---- the Allies: the units and stocks of all armies there

void WorkAtAlliedBase(CKavrelDoc& doc, CBase& base, const CEngineeringChoice& choice) {
  CArmyArray armies = doc.GetArmyArray().GetArmiesAt(&base);
  CLandList units;
  armies.CollectForces(units);
  CMaterial ready, used;
  armies.CollectBaseMaterials(ready, used);
  const CWork& work = kWorks[choice.nMission];
  int& nValue = base.*work.pValue;
  // The Allied target for entrenchments is per ten non-vehicle units: 20 with 15 units there
  // allows 30. The airfield ignores the target and stops at the base's maximum; mines are held
  // back only by output and ammunition.
  const int aMost[] = {std::min(choice.nTarget * units.SumNonVehicleUnits() / 10, CBase::kMaxEntrenchment),
                       base.GetMaxAirfieldCapacity(), std::numeric_limits<int>::max()};
  const int n = std::min({GetOutput(doc, base, choice.nMission, units), ready.GetAmount(work.material) / work.nCost,
                          aMost[choice.nMission] - nValue});
  if (n <= 0) return;
  Trace<kSiteBuilt>(base, work.pszName, nValue, nValue + n);
  nValue += n;
  if (work.material == kCement)
    armies.ConsumeCementAll(n * work.nCost);
  else
    armies.ConsumeAmmunitionAll(n * work.nCost);
  armies.MarkWorkersUsedAll();
}

void Follow(CKavrelDoc& doc, CBase& base, const CEngineeringChoice& choice) {
  base.m_nEngineerMission = choice.nMission;
  // The mission is noted even for railways, which BuildAlliedRailways takes up after the bases
  // have chosen.
  if (choice.nMission < kLayRailway) WorkAtAlliedBase(doc, base, choice);
}

// Once bombs have fallen there they dig in, too.
void FortifyUsFactories(CKavrelDoc& doc) {
  for (int i = kFirstCoastFactory; i < kFirstInlandFactory; ++i) {
    CBase* const pBase = doc.GetOffMapBase(i);
    if (!pBase) continue;
    Trace<kSite>(pBase);
    const CEngineeringChoice choice = ChooseAlliedEngineering(doc, *pBase);
    // A choice of mines or railways is dropped here, and the factory keeps the mission it had.
    if (choice.nMission != kLayLandMines && choice.nMission != kLayRailway) Follow(doc, *pBase, choice);
  }
}

void RunAlliedEngineering(CKavrelDoc& doc) {
  Trace<kSites>();
  for (CBase* p : doc.GetBaseArray()) {
    if (!p->IsAllied()) continue;
    Trace<kSite>(p);
    Follow(doc, *p, ChooseAlliedEngineering(doc, *p));
  }
  if (doc.GetSinarioHeader().m_bUsMainlandBombed) FortifyUsFactories(doc);
  BuildAlliedRailways(doc);
}

}  // namespace

void RunEngineerPhase(CKavrelDoc& doc, CStage& stage) {
  for (CBase* p : doc.GetBaseArray())
    if (p->IsJapanese() && p->m_nEngineerMission < kLayRailway) WorkAt(doc, stage, *p);
  BuildRailways(doc, stage);
  RunAlliedEngineering(doc);
  UpdatePublicOrder(doc);
}

std::string DescribeEngineerWork(CKavrelDoc& doc, const CBase& base) {
  const int nMission = base.m_nEngineerMission;
  if (nMission == kLayRailway) return DescribeRailwayWork(doc, base);
  if (nMission == kNoEngineerMission) return "----";
  const CWork& work = kWorks[nMission];
  const int n = GetGain(doc, base, nMission);
  return Format("必要%s:%d %s:%d", MaterialNames[work.material], n * work.nCost, work.pszGain, n);
}

CMaterial GetEngineerNeed(CKavrelDoc& doc, const CBase& base) {
  CMaterial need;
  const int nMission = base.m_nEngineerMission;
  // Railways and idle bases leave the need empty. Three points of airfield ask for 30 cement, even
  // if the stock is short.
  if (nMission < kLayRailway)
    need.SetAmount(kWorks[nMission].material, GetGain(doc, base, nMission) * kWorks[nMission].nCost);
  return need;
}

/*
 * Goes through the possible jobs for the engineers of one Allied base in a fixed order and returns
 * the first whose conditions hold, so the order of the tests is the order of priority. Two helpers
 * are asked only when a job is otherwise due: one wants ground crews or aircraft for an airfield,
 * the other ammunition for mines.
 */
#include "ai/engineering_choice.h"

#include "data/forces/army_array.h"
#include "data/forces/fix_land.h"
#include "data/world/base.h"
#include "data/world/sinario_header.h"
#include "doc/kavrel_doc.h"
#include "doc/terrain.h"
#include "platform/trace_lines.h"

namespace {

// An army whose table has maintenance troops at the present stage is enough. Without such an army
// or table the base needs 8 aircraft.
bool CanBuildAirfield(CKavrelDoc& doc, const CBase& base) {
  const CArmy* const pArmy = doc.GetArmyArray().FindGarrisonOrMarineAt(&base);
  if (pArmy && pArmy->m_pFixLand) {
    const CFixLand& table = *pArmy->m_pFixLand;
    if (TraceIf<kAirfieldAllowed>(
            table.GetRoleCount(kMaintenanceRole, table.GetStageIndex(doc.GetSinarioHeader().m_nDate)) != 0))
      return true;
  }
  const bool bAircraft = base.m_AirList.GetTotalAircraft() >= 8;
  Trace<kAirfieldForAircraft>(bAircraft ? "クリア" : "不足");
  return bAircraft;
}

// Engineers of all the armies here count, but ammunition only of the first garrison and the first
// marine army. The quotient is cut to a whole number before it is multiplied: 50 engineers at
// difficulty 4 give 12, so 240 is needed. Without engineers the need is 0.
bool HasMineLayingAmmunition(CKavrelDoc& doc, const CBase& base) {
  const CArmyArray armies = doc.GetArmyArray().GetArmiesAt(&base);
  CLandList units;
  armies.CollectForces(units);
  int nAmmunition = 0;
  for (const CArmy* pArmy : {armies.FindFirstGarrison(), armies.FindFirstMarine()})
    if (pArmy) nAmmunition += pArmy->m_Ready.GetAmmunitionAmount();
  return nAmmunition >= 20 * static_cast<int>(units.GetEngineerCount() / GetLandMineDifficulty(doc, base));
}

}  // namespace

CEngineeringChoice ChooseAlliedEngineering(CKavrelDoc& doc, const CBase& base) {
  constexpr int kSmallAirfield = 120, kLargeAirfield = 200, kManyAircraft = 150;
  constexpr int kThin = 10, kThinInChina = 15, kDeepest = 50, kDeepInChina = 4000, kEnoughMines = 100;
  const auto choose = [](int nMission, int nTarget, const char* pszReason) {
    Trace<kSiteChoice>(pszReason);
    return CEngineeringChoice{nMission, nTarget};
  };

  const CSinarioHeader& header = doc.GetSinarioHeader();
  if (header.m_BritishRailway.HasEnd(&base) || header.m_SovietRailway.HasEnd(&base))
    return choose(kLayRailway, 0, "鉄道敷設に設定されているよって鉄道敷設");

  const int nAirfield = base.m_nAirfieldCapacity;
  Trace<kSiteAirfield>(nAirfield);
  if (nAirfield < kSmallAirfield && CanBuildAirfield(doc, base))
    return choose(kBuildAirfield, kSmallAirfield, "よって飛行場設営");

  CLandList units;
  doc.GetArmyArray().CollectForcesAt(&base, units);
  const int nLevel = base.GetEntrenchmentRate(units.SumTroopsAndGuns());
  Trace<kSiteEntrenchment>(FormatTenths(nLevel));
  if (nLevel < kThin) return choose(kBuildEntrenchment, kThin, "陣地よって陣地構築");

  const int nAircraft = base.m_AirList.GetTotalAircraft();
  if (nAirfield < kLargeAirfield && nAircraft >= kManyAircraft && CanBuildAirfield(doc, base))
    return choose(kBuildAirfield, kLargeAirfield, "飛行場２００未満 かつ 在地機１５０以上。よって飛行場設営");

  const bool bChina = base.m_nRegion == kRegionChina, bFront = base.HasJapaneseNeighbour();
  // A base without neighbours digs in to the full depth even in China.
  if (nLevel != kDeepest && ((!bChina && bFront) || base.HasNoNeighbour()))
    return choose(kBuildEntrenchment, kDeepest,
                  "陣地レベル５未満＋中国以外で日本領と隣接もしくは隣接根拠地なし。よって陣地構築");
  if (nLevel < kThinInChina && bChina && base.m_nEntrenchment < kDeepInChina)
    return choose(kBuildEntrenchment, kThinInChina, "陣地レベル１．５未満＋中国で陣地が4000未満。よって陣地構築");

  if (bFront && base.m_nLandMines < kEnoughMines && HasMineLayingAmmunition(doc, base))
    return choose(
        kLayLandMines, kEnoughMines,
        "隣接根拠地に日本軍根拠地があり地雷が１００未満なので地雷埋設・なおかつ消費弾薬の１０倍以上のストックを持つ");
  Trace<kSiteNoMines>();
  // Airfields under 120 that can be built up were dealt with above, so this raises larger ones:
  // 130 with 140 aircraft gets a target of 140.
  if (nAircraft > nAirfield && CanBuildAirfield(doc, base))
    return choose(kBuildAirfield, nAircraft, "飛行場在地機数未満なので飛行場設営");
  return choose(kNoEngineerMission, 0, "設営コマンドはなし");
}

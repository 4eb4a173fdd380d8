/*
 * Works out which of the sixteen strengths the Americans can form and which of them would win at a
 * given base. The constructor equips each strength from the national stock and, if asked, checks
 * it against the ships in port; those that fail stay empty, which is how CanForm knows them.
 * FindWinning then puts the rest to the forecast of WouldWin.
 */
#include "ai/landing_forces.h"

#include "ai/landing_fleets.h"
#include "combat/land/land_prediction.h"
#include "data/forces/fix_land.h"
#include "data/forces/force.h"
#include "data/forces/ship_array.h"
#include "data/world/base.h"
#include "data/world/carry.h"
#include "data/world/national.h"
#include "data/world/off_map_places.h"
#include "doc/kavrel_doc.h"
#include "platform/trace_lines.h"

bool WouldWin(CKavrelDoc& doc, const CLandList& troops, const CBase& target) {
  if (troops.GetTotalExceptRear() > target.GetLandCapacity()) return false;
  // The forecast wants a force as attacker, and none has been formed yet. This one serves for the
  // call and holds no ships.
  CForce fleet;
  fleet.m_nSide = kSideAllies;
  fleet.m_strName = "米艦隊ダミー";
  CLandList defence;
  const int nAmmunition = target.GetFieldForces(defence);
  return PredictLandBattle(doc, {.attacker = fleet,
                                 .base = target,
                                 .attack = troops,
                                 .defence = defence,
                                 .nDefenceAmmunition = nAmmunition,
                                 .bFineWeather = true}) >= kPredictVictory;
}

CLandingForces::CLandingForces(CKavrelDoc& doc, bool bNeedsShips) : m_doc(doc) {
  // How many light troops, troops and tank units each strength has.
  constexpr int kUnits[kStrengths][3] = {{3, 0, 0},   {6, 0, 0},   {0, 2, 2},   {0, 4, 4},   {0, 6, 6},   {0, 8, 8},
                                         {0, 10, 10}, {0, 12, 12}, {0, 16, 16}, {0, 20, 20}, {0, 24, 24}, {0, 28, 28},
                                         {0, 32, 32}, {0, 36, 36}, {0, 45, 36}, {0, 54, 36}};
  CNational* const pUsa = doc.GetNational(kNationUsa);
  // Without the nation all lists stay empty, so no strength can be formed and FindWinning gives 0.
  if (!pUsa) return;
  Trace<kLandingStock>(pUsa->m_Stock);
  std::array<CFixLand, 3> aTemplates;
  aTemplates[0].MakeUsLightTemplate();
  aTemplates[1].MakeUsTemplate();
  aTemplates[2].MakeUsArmourTemplate(true);
  const CShipArray ships = bNeedsShips ? doc.GetShipArray().GetShipsAt(doc.GetOffMapBase(kUsWestPort)) : CShipArray();
  for (int i = 0; i < kStrengths; ++i) {
    CFixLand table;
    for (size_t k = 0; k < aTemplates.size(); ++k) {
      CFixLand units = aTemplates[k];
      units.Scale(kUnits[i][k]);
      table.Merge(units);
    }
    Trace<kLandingTable>(i + 1, table);
    CShipArray transports;
    // Emptied on failure, because EquipFully may have filled a part of the list and CanForm would
    // take that for a complete force.
    if (!pUsa->m_Stock.EquipFully(table, m_aTroops[i]) ||
        (bNeedsShips && !ComposeLandingFleet(ships, i + 1, transports)))
      m_aTroops[i].RemoveAll();
    Trace<kLandingForce>(i + 1, m_aTroops[i].GetListSize() > 0, m_aTroops[i]);
  }
}

bool CLandingForces::Wins(int nStrength, const CBase& target) const {
  const bool bWins = CanForm(nStrength) && WouldWin(m_doc, GetTroops(nStrength), target);
  Trace<kLandingWins>(target, nStrength, bWins);
  return bWins;
}

int CLandingForces::FindWinning(const CBase& target, int nStrongest) const {
  constexpr int kMostGuns = 11;  // that light troops face
  CLandList defence;
  target.GetFieldForces(defence);
  int nWeakest = 0;
  for (int n = nStrongest; n > 0; --n) {
    // Those too many for the base are passed over here: WouldWin would refuse them as well, and
    // that would end the search before the smaller ones.
    if (!CanForm(n) || GetTroops(n).GetTotalExceptRear() > target.GetLandCapacity()) continue;
    // Goes down until one loses and tries none below it. If 12 to 5 win and 4 loses, the answer is
    // 5; if the strongest that fits loses, it is 0.
    if (TraceIf<kLandingGuns>(n <= kStrongestRaid && defence.CountGuns(kBoth) > kMostGuns) || !Wins(n, target)) break;
    nWeakest = n;
  }
  return nWeakest;
}

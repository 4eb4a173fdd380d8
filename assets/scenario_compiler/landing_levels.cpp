/*
 * Measures how strong an American landing must be to take a base, and picks the sector centre from
 * which to attack. The constructor equips a ladder of landing forces once, from the American
 * stock. FindWinning climbs it until a predicted battle is won, and ChooseTheatre asks it about
 * the Japanese bases near each centre that marines hold. GetTroopsAboard stands apart from this
 * and adds up the ready land units carried by a fleet's ships.
 */
#include "scenario_compiler/landing_levels.h"

#include <algorithm>

#include "allies/land_prediction.h"
#include "data/forces/army_array.h"
#include "data/forces/fix_land.h"
#include "data/forces/force.h"
#include "data/forces/ship_array.h"
#include "data/world/base.h"
#include "data/world/base_array.h"
#include "data/world/carry.h"
#include "data/world/national.h"
#include "data/world/sinario_header.h"
#include "doc/kavrel_doc.h"

namespace {

// Marines with half of the infantry that they should have. Their garrison doesn't count: without them the offensive
// leaves the base at the next command.
bool IsHeldByMarines(CKavrelDoc& doc, const CBase& base) {
  const CArmy* pMarines = doc.GetArmyArray().FindMarineAt(&base);
  const CFixLand* pTable = pMarines ? pMarines->m_pFixLand.Get() : nullptr;
  if (!pTable) return false;
  // The strength wanted depends on the date's stage in the table. Half is rounded down, so 4 will
  // do where 9 are wanted.
  const int nWanted = pTable->GetRoleCount(kInfantryRole, pTable->GetStageIndex(doc.GetSinarioHeader().m_nDate));
  return pMarines->m_LandList.GetInfantryCount(kBoth) >= nWanted / 2;
}

}  // namespace

CLandList GetTroopsAboard(CKavrelDoc& doc, const CForce& fleet) {
  CLandList units;
  for (const CShip* p : doc.GetShipArray()) {
    // Ships are matched by the fleet's address, so a copy of the fleet would find none.
    if (p->m_pLocation != &fleet || !p->m_pCargoList) continue;
    CLandList aboard;
    p->m_pCargoList->FillLandUnits(aboard);
    for (const CLandEntry& entry : aboard) units.Of(entry.m_pType).m_nReady += entry.m_nReady;
  }
  return units;
}

CLandingLevels::CLandingLevels(CKavrelDoc& doc) : m_doc(doc) {
  // How many units of the templates a level has: light troops, troops, tanks.
  constexpr int kUnits[kLevels][3] = {{3, 0, 0},   {6, 0, 0},   {0, 2, 2},   {0, 4, 4},   {0, 6, 6},   {0, 8, 8},
                                      {0, 10, 10}, {0, 12, 12}, {0, 16, 16}, {0, 20, 20}, {0, 24, 24}, {0, 28, 28},
                                      {0, 32, 32}, {0, 36, 36}, {0, 45, 36}, {0, 54, 36}};
  CFixLand templates[3];
  templates[0].MakeUsLightTemplate();
  templates[1].MakeUsTemplate();
  templates[2].MakeUsArmourTemplate(true);
  CNationalStock& reserve = doc.GetNational(kNationUsa)->m_Stock;
  for (int i = 0; i < kLevels; ++i) {
    CFixLand table;
    for (int k = 0; k < 3; ++k) {
      // Scaled as a copy, since the next level needs the template at its original size.
      CFixLand units = templates[k];
      units.Scale(kUnits[i][k]);
      table.Merge(units);
    }
    // A level that can't be equipped in full is emptied instead of staying half filled. It keeps
    // its place, so the numbers of the levels above don't shift.
    if (!reserve.EquipFully(table, m_aLevels[i], false)) m_aLevels[i].RemoveAll();
  }
}

// Levels are counted from 1, which leaves 0 for a base that none can take and lets ChooseTheatre
// use the result as a condition.
int CLandingLevels::FindWinning(const CBase& base) const {
  for (int i = 0; i < kLevels; ++i)
    if (Wins(m_aLevels[i], base)) return i + 1;
  return 0;
}

bool CLandingLevels::Wins(const CLandList& units, const CBase& base) const {
  // A force too big for the base's land capacity is ruled out before any battle is predicted.
  if (units.GetTotalExceptRear() > base.GetLandCapacity()) return false;
  CForce fleet;
  fleet.m_nSide = kSideAllies;
  CLandList garrison;
  const int nAmmunition = base.GetFieldForces(garrison);
  return PredictLandBattle(m_doc, {.attacker = fleet,
                                   .base = base,
                                   .attack = units,
                                   .defence = garrison,
                                   .nDefenceAmmunition = nAmmunition,
                                   .bFineWeather = true}) >= kPredictVictory;
}

// Returns the first centre, by sector number, with a Japanese base nearby that some level can
// beat. If there is none, the first with any Japanese base nearby serves, else null. So if sectors
// 2 and 5 are both contested but only 5 has a beatable neighbour, 5 is chosen.
CBase* CLandingLevels::ChooseTheatre() const {
  CBaseArray centres = m_doc.GetBaseArray().GetSectorCentres();
  centres.SortBySectorNumber();
  CBase* pContested = nullptr;
  for (CBase* pCentre : centres) {
    if (pCentre->IsJapanese() || !IsHeldByMarines(m_doc, *pCentre)) continue;
    const auto& near = pCentre->m_aFirstClassBases;
    if (std::ranges::none_of(near, [](const CBase* p) { return p->IsJapanese(); })) continue;
    if (std::ranges::any_of(near, [&](const CBase* p) { return p->IsJapanese() && FindWinning(*p); })) return pCentre;
    if (!pContested) pContested = pCentre;
  }
  return pContested;
}

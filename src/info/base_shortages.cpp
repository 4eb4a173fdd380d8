/*
 * Finds the materials that a Japanese base would use up within ten turns, and writes them as short
 * text. GetTurnNeed adds up one turn's use by engineers, aircraft, ships and a battle, and
 * GetShortages divides the stock by that need.
 */
#include "info/base_shortages.h"

#include <algorithm>
#include <cmath>

#include "combat/land/land_fire.h"
#include "data/forces/air.h"
#include "data/forces/ship_array.h"
#include "data/world/base.h"
#include "doc/kavrel_doc.h"
#include "phases/engineer_work.h"

namespace {

// Each type counts with the heaviest of its three bomb loads. Oil is summed in tenths and rounded
// up once: 21 tenths give (21 + 9) / 10 = 3.
void AddFlights(const CAirList& aircraft, CMaterial& need) {
  int nLightOil = 0;  // tenths
  double fBombs = 0;
  for (const CAirEntry& entry : aircraft) {
    const CAir& type = *entry.m_pType;
    nLightOil += entry.GetTotal() * type.m_nLightOilUse;
    fBombs +=
        entry.GetTotal() * std::max({type.GetWeightedLoad(CAir::kBombSlot1), type.GetWeightedLoad(CAir::kBombSlot2),
                                     type.GetWeightedLoad(CAir::kBombSlot3)});
  }
  need.AddAmount(kLightOil, (nLightOil + 9) / 10);
  need.AddAmount(kAmmunition, static_cast<int>(std::ceil(fBombs)));
}

void AddVoyages(const CShipArray& ships, CMaterial& need) {
  for (const CShip* p : ships) need.AddAmount(kHeavyOil, GetStepsInTurn(p->GetSurfaceMove()) * p->m_pClass->m_nFuelUse);
}

// Assumes a battle of fixed size, whether or not an enemy is near.
void AddBattle(const CLandList& garrison, CMaterial& need) {
  constexpr int kRounds = 10, kEnemies = 100;
  need.AddAmount(kAmmunition, kRounds * GetBasicAmmoConsumption(garrison, kEnemies, 0));
}

CMaterial GetTurnNeed(CKavrelDoc& doc, const CBase& base) {
  CMaterial need = GetEngineerNeed(doc, base);
  AddFlights(base.m_AirList, need);
  AddVoyages(doc.GetShipArray().GetShipsAtBaseNotInDock(base), need);
  AddBattle(base.m_LandList, need);
  return need;
}

}  // namespace

std::vector<CShortage> GetShortages(CKavrelDoc& doc, const CBase& base) {
  constexpr int kMonth = 10;
  std::vector<CShortage> aShortages;
  if (!base.IsJapanese()) return aShortages;
  const CMaterial need = GetTurnNeed(doc, base);
  for (int i = 0; i < kMaterialCount; ++i) {
    const int nNeed = need.GetAmount(i);
    // No need counts as kMonth, which avoids a division by zero and keeps the material off the
    // list. Stock 25 with need 10 gives 2 turns.
    const int nTurns = nNeed ? base.GetMaterialTotal(i) / nNeed : kMonth;
    if (nTurns < kMonth) aShortages.push_back({i, nTurns});
  }
  // Shortest supply first; ties keep the material order.
  std::ranges::stable_sort(aShortages, {}, &CShortage::nTurns);
  return aShortages;
}

std::string FormatShortages(const std::vector<CShortage>& aShortages) {
  std::string strText;
  for (const auto& [nMaterial, nTurns] : aShortages)
    strText += (strText.empty() ? "" : " ") + std::string(MaterialNames[nMaterial]) + std::to_string(nTurns);
  return strText;
}

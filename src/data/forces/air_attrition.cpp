/*
 * Draws a chance loss for one aircraft type after another, books it everywhere it counts, and
 * turns lost aircraft back into engines and metal.
 */
#include "data/forces/air_attrition.h"

#include "data/forces/engine.h"
#include "data/world/material.h"
#include "platform/random.h"
#include "platform/trace_lines.h"

namespace {

// A whole part, and one more as often as the fraction says.
int DrawRounded(double dExpected) {
  const int nWhole = static_cast<int>(dExpected);
  const int nThousandths = static_cast<int>((dExpected - nWhole + 0.0005) * 1000);
  int nDraw = 0;
  // Draws below 10 are thrown away and the 10 is taken off again below. For 2.25 expected, a
  // result under 250 gives 3, any other gives 2.
  do nDraw = Random(1010);
  while (nDraw < 10);
  return nWhole + (nDraw - 10 < nThousandths ? 1 : 0);
}

}  // namespace

void WearAircraft(CAirList& airs, std::string_view holder, CAirList& losses,
                  const std::function<void(CAir& type, int nLost)>& onLoss) {
  for (int i = 0; i < airs.GetListSize(); ++i) {
    CAir& type = *airs.GetListFirstAt(i);
    if (type.IsGuidedMissile()) continue;
    const int nAircraft = airs.GetEntryTotal(i);
    const double dRate = type.GetEffectiveFailureRate() * 0.04;  // percent
    // A rate of 50 is 2 percent: 30 aircraft expect 0.6 losses.
    const int nLost = std::min(DrawRounded(dRate * nAircraft * 0.01), type.m_nAttritionAllowance);
    Trace<kWear>(holder, type, nAircraft, nLost, dRate);
    if (nLost <= 0) continue;
    type.ReduceAttritionAllowance(nLost);
    losses.Of(&type).m_nReady += nLost;
    airs.RemoveAircraft(i, nLost);
    onLoss(type, nLost);
  }
  // Emptied entries go after the loop, since removing them inside it would shift the index.
  airs.RemoveEmptyEntries();
}

void SalvageForNation(const CAir& type, int nLost, CMaterial& stockpile) {
  if (type.m_pEngine) type.m_pEngine->AddStock(type.m_nEngines * nLost);
  // Multiplying before dividing keeps the tenths: 3 aircraft with 25 iron give 7, not 6.
  stockpile.AddAmount(kIron, nLost * type.m_nIron / 10);
  stockpile.AddAmount(kAluminium, nLost * type.m_nAluminium / 10);
}

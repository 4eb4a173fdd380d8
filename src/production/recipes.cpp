/*
 * Turns a factory's batches into the materials it yields, with the oil split by the refinery mode
 * of the scenario header. Kinds that make no material give an empty result, whose entries keep
 * material -1.
 */
#include "production/recipes.h"

#include "data/world/sinario_header.h"

namespace {

// Percent of light and of heavy oil, by the refinery's mode.
struct COilShares {
  int nLight, nHeavy;
};
constexpr COilShares kOilShares[] = {{10, 90}, {20, 80}, {30, 70}};
constexpr COilShares kCentralSyntheticShares[] = {{5, 45}, {10, 40}, {15, 35}};

// Each share is rounded down by itself, so a little may be lost: 15 of oil at 10 and 90 percent
// give 1 light and 13 heavy.
CProducts SplitOil(int nOil, const COilShares& shares) {
  return {{{kLightOil, nOil * shares.nLight / 100}, {kHeavyOil, nOil * shares.nHeavy / 100}}};
}

}  // namespace

CProducts GetProducts(const CSinarioHeader& header, int nFactoryKind, int nBatches, bool bCentral) {
  switch (nFactoryKind) {
    case kIronWorks:
      return {{{kIron, 2 * nBatches}}};
    case kRefinery:
      return {{{kAluminium, nBatches}}};
    case kOilRefinery:
      return SplitOil(5 * nBatches, kOilShares[header.m_nRefineryMode]);
    case kSyntheticOilPlant:
      return SplitOil(static_cast<int>(header.m_dSyntheticOilEfficiency * nBatches),
                      (bCentral ? kCentralSyntheticShares : kOilShares)[header.m_nRefineryMode]);
    case kAmmunitionFactory:
      return {{{kAmmunition, nBatches}}};
  }
  return {};
}

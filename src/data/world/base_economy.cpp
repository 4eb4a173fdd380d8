// Bases: mining, factories, people, stocks.
#include <algorithm>

#include "data/world/base.h"
#include "data/world/sinario_header.h"

static constexpr int kMaxMiningAmount = 9999;
static constexpr int kMaxProductionPower = 999;

// Takes n away, but not below 0; returns how much it was.
static int LowerToZero(int& value, int n) {
  // Returning the real fall lets callers tell how much was lost when less than n was there.
  const int nFall = std::min(n, value);
  value -= nFall;
  return nFall;
}

// ---- expansion

// Expanding again at the next chance brings 70 percent.
static int RepeatedStep(int nStep) { return (nStep * 7 + 9) / 10; }

struct CMiningExpansion {
  int nPercent;
  int nIron;  // for each unit of the step
  int nCement;
};
// Indexed by the kind of resource. An empty entry has 0 percent, so its step and its costs are 0
// as well.
static constexpr CMiningExpansion kMiningExpansions[kMaterialCount] = {{8, 0, 5}, {3, 3, 3}, {12, 7, 0},
                                                                       {},        {},        {6, 0, 0}};

static CMiningExpansion GetMiningExpansion(int nResourceKind) {
  // A negative kind means there is nothing to mine and must not reach the table.
  return nResourceKind < 0 ? CMiningExpansion{} : kMiningExpansions[nResourceKind];
}

// An amount of 500 at 8 percent grows by 40, or when repeated by (280 + 9) / 10 = 28. The repeated
// step is rounded up, so a step of 1 stays 1. Near the limit only the room left up to 9999 is
// added.
int CBase::GetMiningExpansionStep(bool bRepeated) const {
  int nStep = m_nMiningAmount * GetMiningExpansion(m_nResourceKind).nPercent / 100;
  if (bRepeated) nStep = RepeatedStep(nStep);
  return std::min(nStep, kMaxMiningAmount - m_nMiningAmount);
}

// The costs follow from the present amount. Ask for them before ExpandMining, since that changes
// the amount and with it the next step.
int CBase::GetMiningExpansionIronCost(bool bRepeated) const {
  return GetMiningExpansionStep(bRepeated) * GetMiningExpansion(m_nResourceKind).nIron;
}

int CBase::GetMiningExpansionCementCost(bool bRepeated) const {
  return GetMiningExpansionStep(bRepeated) * GetMiningExpansion(m_nResourceKind).nCement;
}

int CBase::ExpandMining(bool bRepeated) {
  const int nStep = GetMiningExpansionStep(bRepeated);
  m_nMiningAmount += nStep;
  return nStep;
}

struct CFactoryExpansion {
  int nPercent;  // of the production power
  int nIron;     // for each point of the step
  int nCement;
};
// Shipyards have rules of their own; the kinds after them are never expanded by the player and cost nothing.
static constexpr CFactoryExpansion kFactoryExpansions[kFactoryKindCount] = {
    {8, 15, 15},  {10, 10, 30}, {6, 15, 20}, {4, 100, 50}, {10, 15, 10},
    {10, 20, 10}, {10, 20, 10}, {8, 40, 10}, {10, 30, 10}, {6, 50, 10},
    {},           {},           {10, 0, 0},  {10, 0, 0},   {}};
// A shipyard grows by a fixed step at a fixed price, whatever its present power and whether or not
// the expansion is repeated.
static constexpr int kShipyardStep = 20;
static constexpr int kShipyardIron = 500;
static constexpr int kShipyardCement = 1000;

int CBase::GetFactoryExpansionStep(bool bRepeated) const {
  if (m_nFactoryKind == kShipyard || m_nFactoryKind == kUsShipyard) return kShipyardStep;
  // Must come before the table is read, as there is no entry for a base without a factory.
  if (m_nFactoryKind == kNoFactory) return 0;
  int nStep = m_nProductionPower * kFactoryExpansions[m_nFactoryKind].nPercent / 100;
  if (bRepeated) nStep = RepeatedStep(nStep);
  // A small factory still gains a point: a power of 5 at 8 percent gives 0, which is raised to 1.
  // The limit is applied last, so at 999 the step is 0 in spite of that minimum.
  return std::min(std::max(nStep, 1), kMaxProductionPower - m_nProductionPower);
}

int CBase::GetFactoryExpansionIronCost(bool bRepeated) const {
  if (m_nFactoryKind == kNoFactory) return 0;
  // Tested before the general rule because the price of a shipyard doesn't depend on the step.
  if (m_nFactoryKind == kShipyard) return kShipyardIron;
  return GetFactoryExpansionStep(bRepeated) * kFactoryExpansions[m_nFactoryKind].nIron;
}

int CBase::GetFactoryExpansionCementCost(bool bRepeated) const {
  if (m_nFactoryKind == kNoFactory) return 0;
  if (m_nFactoryKind == kShipyard) return kShipyardCement;
  return GetFactoryExpansionStep(bRepeated) * kFactoryExpansions[m_nFactoryKind].nCement;
}

// ---- output

int CBase::GetMiningOutput() const {
  // Level and rate are both percentages, hence the 10000: 800 at level 50 and rate 100 yield 400.
  // Dividing once at the end loses less to rounding than dividing after each factor.
  return m_nResourceKind == kNoResource ? 0 : m_nMiningAmount * m_nCivilLevel * m_nMiningRate / 10000;
}

int CBase::GetProductionOutput() const {
  return m_nFactoryKind == kNoFactory ? 0 : m_nProductionPower * m_nCivilLevel * m_nFactoryRate / 10000;
}

// ---- people

int CBase::LowerCivilLevel(int n) { return LowerToZero(m_nCivilLevel, n); }
void CBase::RaiseCivilLevel(int n) { m_nCivilLevel = std::min(m_nCivilLevel + n, 100); }
void CBase::DecrementCivilLevel() { LowerToZero(m_nCivilLevel, 1); }

// An order that was below 50 rises to it.
void CBase::LowerPublicOrder(int n) { m_nPublicOrder = std::max(m_nPublicOrder - n, 50); }
void CBase::RaisePublicOrder(int n) { m_nPublicOrder = std::min(m_nPublicOrder + n, 100); }

int CBase::GetSecurityPower() const { return m_LandList.GetGuardStrength(); }

// ---- stocks

CMaterial& CBase::GetStockFor(CSinarioHeader& header) { return m_bRailLinked ? header.m_Stockpile : m_StockMoved; }

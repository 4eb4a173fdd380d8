// What damage does to a ship, and how it comes and goes.
#include "data/forces/ship.h"
#include "data/world/carry.h"
#include "data/world/sinario_header.h"

namespace {

// Condition in five bands: 39 of 100 is below 40 percent and gives 25. The product is 64 bits wide
// so that it can't overflow. With 0 steps of a full 0 no test holds, and the result is 100.
int GetBracket(int nSteps, int nFull) {
  const int64_t nShare = int64_t{nSteps} * 100;
  if (nShare < int64_t{nFull} * 20) return 0;
  if (nShare < int64_t{nFull} * 40) return 25;
  if (nShare < int64_t{nFull} * 60) return 50;
  return nShare < int64_t{nFull} * 80 ? 75 : 100;
}

// Rounds up and doesn't fall below 5: speed 25 at condition 75 gives 1974 / 100 = 19, and at
// condition 0 still 5.
int ScaleSpeed(int nCondition, int nSpeed) { return std::max((nCondition * nSpeed + 99) / 100, 5); }

// Takes the damage off the first structure, what exceeds it off the second.
void TakeDamage(int& nFirst, int& nSecond, int n) {
  // The second structure comes first because it needs the old nFirst: 15 damage on 10 and 20
  // leaves 0 and 15.
  nSecond = std::max(nSecond - std::max(n - nFirst, 0), 0);
  nFirst = std::max(nFirst - n, 0);
}

// Caps nSteps at nFull and returns the surplus: 15 of 20 plus 8 becomes 20 and returns 3.
int AddUpTo(int nFull, int& nSteps, int n) {
  nSteps += n;
  const int nExcess = std::max(nSteps - nFull, 0);
  nSteps -= nExcess;
  return nExcess;
}

}  // namespace

int CShip::GetUpperCondition() const { return GetBracket(m_nUpper, m_pClass->m_nUpper); }
int CShip::GetLowerCondition() const { return GetBracket(m_nLower, m_pClass->GetMaxLowerStructure()); }

int CShip::GetDamageLevel() const {
  const int nFull = m_pClass->GetMaxSteps();
  // Steps still to be built are not damage, and a full value of 0 must not reach the division.
  if (m_bUnderConstruction || nFull <= 0) return 0;
  const int nLost = static_cast<int>(int64_t{GetMissingSteps()} * 100 / nFull);
  return nLost > 49 ? 3 : nLost > 24 ? 2 : nLost > 12 ? 1 : 0;
}

int CShip::GetSurfaceSpeed() const { return ScaleSpeed(GetLowerCondition(), m_pClass->m_nSurfaceSpeed); }
int CShip::GetSurfaceMove() const { return CClass::SpeedToMoveRating(GetSurfaceSpeed()); }

int CShip::GetSubmergedSpeed() const {
  // A submerged speed of 0 has to stay 0; ScaleSpeed would lift it to 5.
  return m_pClass->m_nSubmergedSpeed == 0 ? 0 : ScaleSpeed(GetLowerCondition(), m_pClass->m_nSubmergedSpeed);
}

int CShip::GetSubmergedMove() const {
  const int nSpeed = GetSubmergedSpeed();
  return nSpeed == 0 ? 0 : CClass::SpeedToMoveRating(nSpeed);
}

bool CShip::ConsumeFuelForMove() {
  m_nHeavyOil = std::max(m_nHeavyOil - m_pClass->m_nFuelUse, 0);
  // False means that the oil is gone after this move, even if it just sufficed.
  return m_nHeavyOil > 0;
}

bool CShip::IsSinking() const { return m_nUpper == 0 && m_nLower <= m_pClass->GetMaxLowerStructure() / 4; }

int CShip::Build(int nSteps) {
  // The inner call fills the lower structure and hands its surplus to the upper one; what neither
  // can take is returned.
  return AddUpTo(m_pClass->m_nUpper, m_nUpper, AddUpTo(m_pClass->GetMaxLowerStructure(), m_nLower, nSteps));
}

void CShip::Repair(int nWork) {
  const int nLeft = AddUpTo(m_pClass->GetMaxLowerStructure(), m_nLower, nWork);
  // An upper step costs kWorkOfUpper; the remainder of the division is lost.
  AddUpTo(m_pClass->m_nUpper, m_nUpper, nLeft / kWorkOfUpper);
}

int GetRepairWork(const CSinarioHeader& header, const CClass& type) {
  return type.m_pBody ? type.m_pBody->GetBuildRate() * header.GetRepairRate() / 10 : 0;
}

void CShip::DamageUpperFirst(int n) { TakeDamage(m_nUpper, m_nLower, n); }
void CShip::DamageLowerFirst(int n) { TakeDamage(m_nLower, m_nUpper, n); }

void CShip::RestoreStructure() {
  m_nUpper = m_pClass->m_nUpper;
  m_nLower = m_pClass->GetMaxLowerStructure();
}

// Keeps a list aboard where the class has capacity for it and deletes it otherwise. With bEmpty
// existing lists are cleared too; without it they keep their load.
void CShip::FitLists(bool bEmpty) {
  if (m_pClass->m_nAircraft == 0)
    DeleteAirList();
  else if (bEmpty || !m_pAirList)
    ResetAirList();
  if (m_pClass->m_nCargo == 0)
    DeleteCargoList();
  else if (bEmpty || !m_pCargoList)
    ResetCargoList();
}

// Returns three quarters of the upper steps given up. With 90 of them and refit kind 1 to a class
// of 60, the cap is 60 / 3 = 20 and the result 70 * 3 / 4 = 52. A kind outside 0 to 2 caps at the
// new full value.
int CShip::ChangeClass(CClass& shipClass, int nRefitKind) {
  const int nOld = m_nUpper;
  m_pClass = &shipClass;
  FitLists(false);
  // A large refit strips the ship, a medium one leaves a third, a small one two thirds.
  const int nCap = nRefitKind >= 0 && nRefitKind <= 2 ? nRefitKind * shipClass.m_nUpper / 3 : shipClass.m_nUpper;
  m_nUpper = std::min(nOld, nCap);
  return (nOld - m_nUpper) * 3 / 4;
}

void CShip::InitFromClass() {
  FitLists(true);
  FillFromClass();
}

void CShip::FillFromClass() {
  ResupplyFully();
  m_nMidgetSubmarines = m_pClass->m_nMidgetSubmarines;
  FitLists(false);
}

void CShip::ResupplyFully() {
  RestoreStructure();
  RefillAmmunition();
  m_nHeavyOil = m_pClass->m_nHeavyOil;
  m_nLightOil = m_pClass->m_nLightOil;
}

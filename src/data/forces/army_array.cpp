/*
 * Searches the armies, adds up what they hold and spreads consumption over them. The pool methods
 * work on an array that GetArmiesAt has already narrowed to one base, as they do not look at the
 * base themselves. They share InOrder, which picks the armies by type in a fixed sequence, so that
 * an earlier type is drained before a later one is touched. The US mainland methods bypass that
 * sequence and use the first army of their type.
 */
#include "data/forces/army_array.h"

#include <algorithm>

#include "data/world/base.h"

// ---- searches

CArmyArray CArmyArray::GetArmiesAt(const CBase* pBase) const {
  return Selected(*this, [=](const CArmy& army) { return army.m_pBase == pBase; });
}

CArmy* CArmyArray::FindAt(const CBase* pBase, int nType) const {
  return Find([=](const CArmy& army) { return army.m_nType == nType && army.m_pBase == pBase; });
}

CArmy* CArmyArray::FindDesignatedTo(const CBase* pBase, int nType) const {
  return Find([=](const CArmy& army) { return army.m_nType == nType && army.m_pDesignatedBase == pBase; });
}

CArmy* CArmyArray::FindFirstRailwayUnit() const {
  return Find([](const CArmy& army) { return army.IsRailwayUnit(); });
}

int CArmyArray::IndexOfType(int nType, int nStart) const {
  for (int i = std::max(nStart, 0); i < GetSize(); ++i)
    if (GetAt(i)->m_nType == nType) return i;
  // FindFirst hands this -1 on to GetAt, and InOrder ends its loop on it.
  return -1;
}

// ---- sums and whole arrays

void CArmyArray::AddAllForces(CLandList& list, CMaterial& ready, CMaterial& used) const {
  // Adds to what the outputs already hold, so a caller can total several arrays.
  for (const CArmy* p : *this) {
    list.Add(p->m_LandList);
    ready.Add(p->m_Ready);
    used.Add(p->m_Used);
  }
}

void CArmyArray::CollectForces(CLandList& list) const {
  list.RemoveAll();
  for (const CArmy* p : *this) list.Add(p->m_LandList);
}

void CArmyArray::CollectForcesAt(const CBase* pBase, CLandList& list) const { GetArmiesAt(pBase).CollectForces(list); }

void CArmyArray::CollectMaterials(CMaterial& ready, CMaterial& used) const {
  ready.Reset();
  used.Reset();
  for (const CArmy* p : *this) {
    ready.Add(p->m_Ready);
    used.Add(p->m_Used);
  }
}

void CArmyArray::CollectMaterialsAt(const CBase* pBase, CMaterial& ready, CMaterial& used) const {
  GetArmiesAt(pBase).CollectMaterials(ready, used);
}

int CArmyArray::GetTotalExceptRearAt(const CBase* pBase) const {
  int nTotal = 0;
  for (const CArmy* p : *this)
    if (p->m_pBase == pBase) nTotal += p->m_LandList.GetTotalExceptRear();
  return nTotal;
}

std::vector<int> CArmyArray::GetCountsOf(const CLand* pType, bool bUsed) const {
  std::vector<int> aCounts;
  for (const CArmy* p : *this) {
    const int i = p->m_LandList.FindListItem(pType);
    // An army without the type still gets a 0, which keeps the positions in step with the armies.
    aCounts.push_back(i < 0 ? 0 : p->m_LandList[i].GetCount(bUsed ? kUsed : kReady));
  }
  return aCounts;
}

// Takes one count for each army, in the order of GetCountsOf; armies must not be added, removed or
// reordered between the two calls.
void CArmyArray::SubtractCountsOf(const CLand* pType, bool bUsed, const std::vector<int>& aCounts) {
  for (int n = 0; n < GetSize(); ++n) {
    CLandList& list = GetAt(n)->m_LandList;
    const int i = list.FindListItem(pType);
    // Nothing stops at zero here, so a count must not exceed what the army holds. Entries that
    // reach zero stay until RemoveEmptyEntries.
    if (i >= 0) (bUsed ? list[i].m_nUsed : list[i].m_nReady) -= aCounts[n];
  }
}

void CArmyArray::RemoveEmptyEntries() {
  for (CArmy* p : *this) p->m_LandList.RemoveEmptyEntries();
}

void CArmyArray::RestoreAll() {
  for (CArmy* p : *this) p->Restore();
}

void CArmyArray::MarkWorkersUsedAll() {
  for (CArmy* p : *this) p->MarkWorkersUsed();
}

bool CArmyArray::AnyHasMaintenanceTroops() const {
  return std::any_of(begin(), end(), [](const CArmy* p) { return p->HasMaintenanceTroops(); });
}

int CArmyArray::SumReady(int nMaterial) const {
  int nSum = 0;
  for (const CArmy* p : *this) nSum += p->m_Ready.GetAmount(nMaterial);
  return nSum;
}

// ---- the material pools of one base

CArmyArray CArmyArray::InOrder(std::initializer_list<int> types) const {
  CArmyArray result;
  // Only mobile armies are searched for beyond the first. From mobile A, garrison, mobile B and
  // unattached, kMobileSecond gives unattached, A, B, garrison.
  for (const int nType : types)
    for (int i = IndexOfType(nType); i >= 0; i = nType == CArmy::kMobile ? IndexOfType(nType, i + 1) : -1)
      result.Add(GetAt(i));
  return result;
}

static constexpr std::initializer_list<int> kFixedForces = {CArmy::kUnattached, CArmy::kGarrison, CArmy::kMarine};
static constexpr std::initializer_list<int> kMobileSecond = {CArmy::kUnattached, CArmy::kMobile, CArmy::kGarrison,
                                                             CArmy::kMarine};
static constexpr std::initializer_list<int> kMobileLast = {CArmy::kUnattached, CArmy::kGarrison, CArmy::kMarine,
                                                           CArmy::kMobile};

// Each army lowers n by what it gives, so the next one is asked only for the rest: a need of 10
// takes 4 from an unattached army that has 4, then 6 from the garrison. A shortage at the end is
// dropped.
void CArmyArray::ConsumeHeavyOil(int n) {
  for (CArmy* p : InOrder(kFixedForces)) p->TakeHeavyOil(n);
}

void CArmyArray::ConsumeLightOil(int n) {
  for (CArmy* p : InOrder(kFixedForces)) p->TakeLightOil(n);
}

void CArmyArray::ConsumeAmmunition(int n) {
  for (CArmy* p : InOrder(kFixedForces)) p->TakeAmmunition(n);
}

void CArmyArray::ConsumeCementAll(int n) {
  for (CArmy* p : InOrder(kMobileSecond)) p->TakeCement(n);
}

int CArmyArray::ConsumeAmmunitionAll(int n) {
  for (CArmy* p : InOrder(kMobileSecond)) p->TakeAmmunition(n);
  return n;
}

// Each army gives from its used stock before its ready one and passes on what is still missing.
void CArmyArray::ConsumeAmmunitionFromBoth(int n) {
  for (CArmy* p : InOrder(kMobileLast)) n = p->ConsumeAmmunition(n);
}

int CArmyArray::GetLightOil() const { return InOrder(kFixedForces).SumReadyLightOil(); }

// Counts both stocks of the same armies that ConsumeAmmunitionFromBoth draws on, so the two must
// keep the same list.
int CArmyArray::GetAmmunition() const {
  int nSum = 0;
  for (const CArmy* p : InOrder(kMobileLast)) nSum += p->GetMaterialTotal(kAmmunition);
  return nSum;
}

void CArmyArray::CollectBaseMaterials(CMaterial& ready, CMaterial& used) const {
  InOrder(kMobileSecond).CollectMaterials(ready, used);
}

void CArmyArray::GetFuelAndAmmo(int& nLightOil, double& fAmmunition) const {
  const CArmyArray armies = InOrder({CArmy::kMarine, CArmy::kGarrison, CArmy::kUnattached, CArmy::kUsMainland});
  // Only the light oil is scaled: a stock of 7 is reported as 70, ammunition as it stands.
  nLightOil = armies.SumReadyLightOil() * 10;
  fAmmunition = armies.SumReadyAmmunition();
}

// Here n is in stock units, not in the tenths that GetFuelAndAmmo reports. Without a US mainland
// army nothing happens.
void CArmyArray::SubtractUsMainlandLightOil(int n) {
  if (CArmy* p = FindFirstUsMainland()) p->SubtractReadyLightOil(n);
}

void CArmyArray::SubtractUsMainlandAmmunition(int n) {
  if (CArmy* p = FindFirstUsMainland()) p->SubtractReadyAmmunition(n);
}

void CArmyArray::ConsumeUsMainlandAmmunition(int n) {
  if (CArmy* p = FindFirstUsMainland()) p->ConsumeAmmunition(n);
}

// What diplomacy, events and the ending ask of whole regions and do to them.
#include <algorithm>

#include "data/forces/air_list.h"
#include "data/world/base.h"
#include "data/world/base_array.h"
#include "doc/kavrel_doc.h"
#include "doc/state_rules.h"

// Hong Kong is recognised by its name, so the stored name of the base must match this text
// exactly.
static constexpr const char* kHongKong = "香港";

template <class Condition>
static int CountBases(const CBaseArray& bases, Condition condition) {
  return static_cast<int>(std::count_if(bases.begin(), bases.end(), [&](const CBase* p) { return condition(*p); }));
}

// ---- questions

bool CBaseArray::AllJapaneseInRegion(int nRegion) const {
  // Counts the exceptions, so a region without bases in the array gives true.
  return CountBases(*this, [&](const CBase& base) { return base.m_nRegion == nRegion && !base.IsJapanese(); }) == 0;
}

bool CBaseArray::AllAlliedInRegion(int nRegion) const {
  return CountBases(*this, [&](const CBase& base) { return base.m_nRegion == nRegion && !base.IsAllied(); }) == 0;
}

bool CBaseArray::NoneOwnInRegion(int nRegion) const {
  // Own includes unarmed bases: a single one of them makes this false.
  return CountBases(*this, [&](const CBase& base) { return base.m_nRegion == nRegion && base.IsOwn(); }) == 0;
}

bool CBaseArray::NorthernRegionsJapanese() const {
  // All three regions are needed, but GiveNorthernRegionsToAllies hands over only two of them and
  // leaves South Sakhalin alone.
  return AllJapaneseInRegion(kRegionSoviet) && AllJapaneseInRegion(kRegionNorthSakhalin) &&
         AllJapaneseInRegion(kRegionSouthSakhalin);
}

bool CBaseArray::ChinaJapaneseExceptHongKong() const {
  return CountBases(*this, [](const CBase& base) {
           return base.m_nRegion == kRegionChina && base.m_strName != kHongKong && !base.IsJapanese();
         }) == 0;
}

bool CBaseArray::HasAlliedBase() const {
  return CountBases(*this, [](const CBase& base) { return base.IsAllied(); }) > 0;
}

int CBaseArray::CountAlliedInPacific() const {
  return CountBases(*this, [](const CBase& base) {
    // Allied bases elsewhere, such as in India or Australia, don't count.
    return base.IsAllied() && (base.m_nRegion == kRegionPacific1 || base.m_nRegion == kRegionPacific2 ||
                               base.m_nRegion == kRegionPhilippines || base.m_nRegion == kRegionNewGuinea);
  });
}

int CBaseArray::CountJapaneseBases() const {
  return CountBases(*this, [](const CBase& base) { return base.IsJapanese(); });
}

int CBaseArray::GetHomelandProductionPower() const {
  int nPower = 0;
  for (const CBase* p : *this)
    if (p->IsJapanese() && p->m_nRegion == kRegionJapan) nPower += p->m_nProductionPower;
  return nPower;
}

// ---- changes

void CBaseArray::CapPublicOrder(int nRegion) const {
  // Affects the bases of every side. An order of 80 falls to 50, one of 30 stays.
  for (CBase* p : *this)
    if (p->m_nRegion == nRegion) p->m_nPublicOrder = std::min(p->m_nPublicOrder, 50);
}

// LowerCivilLevel stops at 0: a level of 90 falls to 30, one of 45 to 0.
static constexpr int kUnrest = 60;  // civil levels lost

void CBaseArray::StirUnrest(int nRegion) const {
  for (CBase* p : *this)
    if (p->IsJapanese() && p->m_nRegion == nRegion) {
      // Set outright, not capped, so an order below 50 rises to it.
      p->m_nPublicOrder = 50;
      p->LowerCivilLevel(kUnrest);
    }
}

// Unlike StirUnrest this doesn't ask for the side, and a public order already below 50 stays where
// it is.
void CBaseArray::StirUnrestThailand() const {
  CapPublicOrder(kRegionThailand);
  for (CBase* p : *this)
    if (p->m_nRegion == kRegionThailand) p->LowerCivilLevel(kUnrest);
}

void CBaseArray::LowerHomelandCivilLevel() const {
  // Each call costs a homeland base one level, down to 0.
  for (CBase* p : *this)
    if (p->IsJapanese() && p->m_nRegion == kRegionJapan) p->DecrementCivilLevel();
}

void CBaseArray::GiveNorthernRegionsToAllies() const {
  // Only the side changes here. Garrison, stocks and works stay as they are, without the losses of
  // ApplyCaptureEffects.
  for (CBase* p : *this)
    if (p->m_nRegion == kRegionSoviet || p->m_nRegion == kRegionNorthSakhalin) p->m_nSide = kSideAllies;
}

// Hong Kong is left out when the region is China, just as ChinaJapaneseExceptHongKong ignores it.
void CBaseArray::DemilitarizeRegion(int nRegion) const {
  for (CBase* p : *this)
    if (p->m_nRegion == nRegion && !(nRegion == kRegionChina && p->m_strName == kHongKong))
      DemilitariseBase(ActiveDoc(), *p);
}

void CBaseArray::SetOwnEntrenchmentTargets() const {
  // Unarmed bases are passed over, although IsOwn would count them. Only the entrenchment target
  // changes; those for airfield and mines stay.
  for (CBase* p : *this)
    if (p->IsJapanese()) p->SetEngineeringTarget(kBuildEntrenchment, CBase::kMaxEntrenchmentTarget);
}


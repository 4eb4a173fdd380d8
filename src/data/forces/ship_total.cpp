/*
 * Sums up a set of ships: steps, numbers by category, type and group, weapons, and the lowest
 * speeds and range. AddShip gathers these for one ship; the methods built on AddByKind do it for
 * an array and also raise m_aCounters. What a counter means depends on the method that filled it,
 * be it port kinds, targets or gun ranges, so one object should hold one kind of counting.
 * ForEachField fixes the field order that Serialize and AddTimes share.
 */
#include "data/forces/ship_total.h"

#include <algorithm>
#include <functional>
#include <numeric>

#include "data/forces/naval_weapon.h"
#include "data/forces/ship_array.h"

namespace {

// Where each ship type counts.
struct CTypeKinds {
  // Must equal the row's index, since GetKinds looks rows up by position.
  EShipType type;
  EPortShips port;
  ESummaryShips summary;
  ECoarseShips coarse;
};
constexpr CTypeKinds kTypes[] = {
    {kArmouredCarrier, kPortCarriers, kSummaryCarriers, kCoarseCarriers},
    {kFleetCarrier, kPortCarriers, kSummaryCarriers, kCoarseCarriers},
    {kLightCarrier, kPortCarriers, kSummaryCarriers, kCoarseCarriers},
    {kEscortCarrier, kPortCarriers, kSummaryCarriers, kCoarseCarriers},
    {kBattleship, kPortBattleships, kSummaryBattleships, kCoarseBattleships},
    {kBattlecruiser, kPortBattleships, kSummaryBattleships, kCoarseBattleships},
    {kAviationBattleship, kPortBattleships, kSummaryBattleships, kCoarseBattleships},
    {kHeavyCruiser, kPortCruisers, kSummaryCruisers, kCoarseCruisers},
    {kLightCruiser, kPortCruisers, kSummaryCruisers, kCoarseCruisers},
    {kAviationCruiser, kPortCruisers, kSummaryCruisers, kCoarseCruisers},
    {kTrainingCruiser, kPortCruisers, kSummaryCruisers, kCoarseCruisers},
    {kCoastalCruiser, kPortCruisers, kSummaryCruisers, kCoarseCruisers},
    {kLargeTransport, kPortTransports, kSummaryLargeTransports, kCoarseOthers},
    {kAircraftTransport, kPortCarriers, kSummaryCarriers, kCoarseCarriers},
    {kSeaplaneTender, kPortSeaplaneTenders, kSummarySeaplaneTenders, kCoarseOthers},
    {kFlyingBoatTender, kPortOthers, kSummaryOthers, kCoarseOthers},
    {kSubmarineTender, kPortOthers, kSummaryOthers, kCoarseOthers},
    {kRepairShip, kPortOthers, kSummaryOthers, kCoarseOthers},
    {kLargeMinelayer, kPortMinelayers, kSummaryOthers, kCoarseOthers},
    {kDestroyer, kPortSmallWarships, kSummarySmallWarships, kCoarseSmallWarships},
    {kEscortDestroyer, kPortSmallWarships, kSummarySmallWarships, kCoarseSmallWarships},
    {kEscortShip, kPortSmallWarships, kSummarySmallWarships, kCoarseSmallWarships},
    {kTorpedoBoat, kPortSmallWarships, kSummarySmallWarships, kCoarseSmallWarships},
    {kDispatchVessel, kPortSmallWarships, kSummarySmallWarships, kCoarseSmallWarships},
    {kSmallTransport, kPortTransports, kSummarySmallWarships, kCoarseSmallWarships},
    {kSmallMinelayer, kPortMinelayers, kSummarySmallWarships, kCoarseSmallWarships},
    {kMinesweeper, kPortMinesweepers, kSummarySmallWarships, kCoarseSmallWarships},
    {kSubmarine, kPortSubmarines, kSummarySubmarines, kCoarseSubmarines},
    {kAircraftSubmarine, kPortSubmarines, kSummarySubmarines, kCoarseSubmarines},
    {kTransportSubmarine, kPortSubmarines, kSummarySubmarines, kCoarseSubmarines},
    {kMidgetSubmarine, kPortSubmarines, kSummarySubmarines, kCoarseSubmarines},
    {kTanker, kPortTankers, kSummaryTankers, kCoarseMerchants},
    {kTransport, kPortTransportShips, kSummaryTransportShips, kCoarseMerchants},
    {kAuxiliaryCarrier, kPortCarriers, kSummaryCarriers, kCoarseCarriers},
    {kAuxiliaryCruiser, kPortOthers, kSummaryOthers, kCoarseMerchants},
    {kAuxiliaryGunboat, kPortOthers, kSummaryOthers, kCoarseMerchants},
    {kAuxiliarySeaplaneTender, kPortOthers, kSummaryOthers, kCoarseMerchants},
    {kAuxiliarySubmarineTender, kPortOthers, kSummaryOthers, kCoarseMerchants},
};
static_assert(std::size(kTypes) == kShipTypeCount);
// Together with the count above it guards that lookup: a row that is missing or out of order stops
// the build.
static_assert(std::ranges::is_sorted(kTypes, {}, &CTypeKinds::type));

const CTypeKinds& GetKinds(const CClass& shipClass) { return kTypes[shipClass.m_nType]; }

constexpr int kHeavyGun = 1800;  // the firepower of 28 cm

// What is aimed at, by ECoarseShips.
constexpr int kNoTarget = -1;
// Rows are looked up by ECoarseShips and must follow its order. Carriers have a strike counter of
// their own but share the gun counter of the others; ships of the last row are no gun target at
// all.
constexpr struct {
  int nStrike;
  int nSurface;
} kTargets[kCoarseShipKinds] = {
    {kStrikeBattleships, kFireAtBattleships},
    {kStrikeCarriers, kFireAtOthers},
    {kStrikeCruisers, kFireAtCruisers},
    {kStrikeSmallShips, kFireAtSmallShips},
    {kStrikeOthers, kFireAtOthers},
    {kStrikeSubmarines, kFireAtSubmarines},
    {kStrikeOthers, kNoTarget},
};

}  // namespace

// getCounter picks the counter for a type's row. A negative answer leaves the ship out of the
// counters, though AddShips has already put it into the totals. Two of these calls for the same
// ships would therefore double the totals.
template <class GetCounter>
void CShipTotal::AddByKind(const CShipArray& ships, GetCounter getCounter) {
  AddShips(ships);
  for (const CShip* p : ships)
    if (const int i = getCounter(GetKinds(*p->m_pClass)); i >= 0) ++m_aCounters[i];
}

void CShipTotal::AddShipsDetailed(const CShipArray& ships) {
  AddByKind(ships, std::mem_fn(&CTypeKinds::port));
  // Small transports, small minelayers and minesweepers have port counters of their own and are
  // counted again as small warships, so a minesweeper raises two.
  for (const CShip* p : ships)
    if (p->m_pClass->GetShipCategory() == kCategorySmall && GetKinds(*p->m_pClass).port != kPortSmallWarships)
      ++m_aCounters[kPortSmallWarships];
}

void CShipTotal::AddShipsSummary(const CShipArray& ships) { AddByKind(ships, std::mem_fn(&CTypeKinds::summary)); }
void CShipTotal::AddShipsCoarse(const CShipArray& ships) { AddByKind(ships, std::mem_fn(&CTypeKinds::coarse)); }
void CShipTotal::CountStrikeTargets(const CShipArray& ships) {
  AddByKind(ships, [](const CTypeKinds& kinds) { return kTargets[kinds.coarse].nStrike; });
}
void CShipTotal::CountGunTargets(const CShipArray& ships) {
  AddByKind(ships, [](const CTypeKinds& kinds) { return kTargets[kinds.coarse].nSurface; });
}

void CShipTotal::CountShipDetailed(const CShip& ship) { CountClassDetailed(*ship.m_pClass); }
void CShipTotal::CountClassDetailed(const CClass& shipClass, int n) {
  // Changes a counter and none of the other totals. Midget submarines are left out here, though
  // AddShipsDetailed counts them with the submarines.
  if (shipClass.m_nType != kMidgetSubmarine) m_aCounters[GetKinds(shipClass).port] += n;
}

// Here m_aCounters is indexed by weapon range and sums up guns. Slots are read up to the first
// empty one, so weapons must fill them from the front; guns without salvos left are skipped.
void CShipTotal::AddGunfireByRange(const CShipArray& ships) {
  for (const CShip* p : ships)
    for (int i = 0; i < CClass::kWeaponSlots && p->m_pClass->m_aWeapons[i].m_nWeapon != kNoWeapon; ++i)
      if (p->m_pClass->GetWeaponGunFlag(i) && p->m_aSalvos[i] > 0)
        m_aCounters[p->m_pClass->GetWeaponRange(i)] += p->GetEffectiveWeaponCount(i);
}

void CShipTotal::AddShip(const CShip& ship) {
  const CClass& shipClass = *ship.m_pClass;
  m_nMaxSteps += shipClass.GetMaxSteps();
  m_nSteps += ship.GetSteps();
  ++m_aCategories[shipClass.GetShipCategory()];
  ++m_aTypes[shipClass.m_nType];
  ++m_aGroups[shipClass.GetTypeGroup()];
  m_nMidgetSubmarines += ship.m_nMidgetSubmarines;

  // Counts what the class mounts, whatever the ship's state. The order of the tests matters: a
  // high-angle weapon is taken first and so isn't counted again as a gun.
  for (const CClass::CWeaponSlot& slot : shipClass.m_aWeapons) {
    const CNavalWeapon& weapon = NavalWeaponTable[slot.m_nWeapon];
    if (weapon.nAAKind == kAAHighAngle)
      m_nHighAngleGuns += slot.m_nCount;
    else if (weapon.bGun)
      (weapon.nFirepower >= kHeavyGun ? m_nHeavyGuns : m_nGuns) += slot.m_nCount;
    else if (weapon.bTorpedo)
      m_nTorpedoTubes += slot.m_nCount;
    else if (slot.m_nWeapon == kDepthCharge)
      m_nDepthChargeThrowers += slot.m_nCount;
  }

  // 0 stands for no value yet, so the first ship sets it: 12 followed by 9 keeps 9.
  const auto keepSlowest = [](int& nKept, int n) {
    if (nKept == 0 || n < nKept) nKept = n;
  };
  keepSlowest(m_nSurfaceSpeed, ship.GetSurfaceSpeed());
  keepSlowest(m_nSurfaceMove, ship.GetSurfaceMove());
  keepSlowest(m_nSubmergedSpeed, ship.GetSubmergedSpeed());
  keepSlowest(m_nSubmergedMove, ship.GetSubmergedMove());
  // A plain minimum, so m_nRange has to start above real ranges.
  m_nRange = std::min(m_nRange, ship.GetRange());
}

void CShipTotal::AddShips(const CShipArray& ships) {
  for (const CShip* p : ships) AddShip(*p);
}

// Every field, in the stored order; the step sum came last.
template <class Total, class Do>
void CShipTotal::ForEachField(Total& total, Do f) {
  // Stored data has this order, so these lines can't be moved, and a field added here would also
  // be expected in form 1.
  for (auto& n : total.m_aCategories) f(n);
  for (auto& n : total.m_aCounters) f(n);
  f(total.m_nMaxSteps);
  f(total.m_nHeavyGuns), f(total.m_nGuns), f(total.m_nHighAngleGuns);
  f(total.m_nTorpedoTubes), f(total.m_nDepthChargeThrowers), f(total.m_nMidgetSubmarines);
  f(total.m_nSurfaceSpeed), f(total.m_nSurfaceMove), f(total.m_nSubmergedSpeed), f(total.m_nSubmergedMove);
  f(total.m_nRange);
  for (auto& n : total.m_aTypes) f(n);
  for (auto& n : total.m_aGroups) f(n);
}

void CShipTotal::Serialize(CArchive& ar) {
  CStoredForm form(ar, 2, CStoredForm::kOptional);
  ForEachField(*this, [&](int& n) { form.SinceOrKeep(1, n); });
  // Belongs to form 2 and therefore stands outside ForEachField.
  form.SinceOrReset(2, m_nSteps);
}

void CShipTotal::SerializeDisplayCounters(CArchive& ar) {
  CStoredForm form(ar, 1, CStoredForm::kOptional);
  form.SinceOrKeep(1, m_aCounters);
}

// Copies the other total's values first, then adds them by position, which works because both
// walks take the same order. The copy also lets a total be added to itself. A factor of -1 undoes
// an earlier addition of the same total.
void CShipTotal::AddTimes(const CShipTotal& other, int nFactor) {
  std::vector<int> values;
  ForEachField(other, [&](const int& n) { values.push_back(n); });
  size_t i = 0;
  ForEachField(*this, [&](int& n) { n += nFactor * values[i++]; });
  m_nSteps += nFactor * other.m_nSteps;
}

// AddShip raises one category per ship. CountClassDetailed raises none, so ships counted that way
// don't appear here.
int CShipTotal::GetShipCount() const { return std::accumulate(m_aCategories.begin(), m_aCategories.end(), 0); }

// Follows the order of EShipGroup.
const char* const ShipGroupNames[] = {"空母",   "戦艦",       "巡洋艦", "大型輸送艦", "水上機母艦", "潜水母艦",
                                      "工作艦", "大型敷設艦", "小型艦", "潜水艦",     "商船"};

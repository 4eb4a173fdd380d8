/*
 * Turns man-hours into land weapons, nation by nation. ProduceAlliedWeapons stores the American
 * hours it is given and then calls a function for each nation; the other three set their own hours
 * there. These functions spend in steps, and Produce does the spending: it takes from
 * m_nLandManHours and adds to m_Stock, so an earlier step can leave nothing for a later one. What
 * is made is named by a CPlace, either a role or a line of weapons, and GetWeapon finds the weapon
 * that now stands for it. The United States then evens out its battalions, while the others look
 * for what their mobile forces lack most.
 */
#include "allies/weapon_production.h"

#include <algorithm>
#include <climits>
#include <initializer_list>
#include <span>

#include "allies/convoys.h"
#include "data/forces/army_array.h"
#include "data/forces/army_rute.h"
#include "data/forces/fix_land.h"
#include "data/forces/land_block.h"
#include "data/forces/land_texts.h"
#include "data/world/base.h"
#include "data/world/days.h"
#include "data/world/national.h"
#include "data/world/off_map_places.h"
#include "data/world/sinario_header.h"
#include "doc/kavrel_doc.h"
#include "platform/random.h"
#include "platform/trace_lines.h"

using CPlace = CWeaponReserve::CPlace;

namespace {

// ---- making weapons

int GetManHours(const CLand& type) {
  // A cost of the type's own goes first. Otherwise the first kind that fits decides, so infantry
  // that are also paratroops cost 20 and not 30. Zero means that there is no price, and Produce
  // makes none of it.
  if (type.m_nManHours != 0) return type.m_nManHours;
  return type.m_bInfantry                                                 ? 20
         : type.m_bWarHorse                                               ? 2
         : type.m_bParatroops || type.m_bMaintenance || type.m_bEngineers ? 30
                                                                          : 0;
}

CLand* GetWeapon(CKavrelDoc& doc, CPlace place) {
  // For a line, null means that there is no such line or that nothing in it can be made yet.
  // Produce then makes none, and BalanceBattalions passes the item over.
  if (place.bCategory) return CWeaponReserve::GetCategoryWeapon(place.nIndex);
  const CLandBlock* const pLine = doc.GetLandBlock(place.nIndex);
  return pLine ? pLine->GetLatestProducible() : nullptr;
}

// As many as the man-hours pay, n at most; returns how many.
int Produce(CKavrelDoc& doc, CNational& nation, CPlace place, int n) {
  CLand* const pType = GetWeapon(doc, place);
  const int nEach = pType ? GetManHours(*pType) : 0;
  if (nEach == 0) return 0;
  // Whole weapons only: 100 hours at 30 each pay for 3, and 10 hours remain for the next step. A
  // caller that passes INT_MAX for n spends all that the hours allow.
  n = std::min(n, nation.m_nLandManHours / nEach);
  if (n <= 0) return 0;
  nation.m_nLandManHours -= n * nEach;
  nation.m_Stock.AddAt(place, n);
  pType->AddTotalProduction(n);
  Trace<kWeaponsMade>(pType, n);
  return n;
}

// ---- what a nation wants

// A role, or a line of weapons by its name.
struct CItem {
  // One of the two is set, by Role() or by Line(). A line's name decides; without one nRole has to
  // be a valid role, as it is the index for the name and the place.
  int nRole = -1;
  const char* pszLine = nullptr;
  int n = 0;

  const char* GetName() const { return pszLine ? pszLine : LandRoleNames[nRole]; }
  CPlace GetPlace(CKavrelDoc& doc) const {
    if (!pszLine) return {.bCategory = true, .nIndex = nRole};
    // The index comes from the document's own array of lines, so the tables below hold names and
    // the place is looked up at each use.
    return {.nIndex = doc.GetLandBlockIndex(doc.GetLandBlockArray().FindByName(pszLine))};
  }
};
constexpr CItem Role(ELandRole role, int n) { return {.nRole = role, .n = n}; }
constexpr CItem Line(const char* pszLine, int n) { return {.pszLine = pszLine, .n = n}; }

// At least so much should be in stock.
constexpr CItem kUsLeast[] = {Role(kMaintenanceRole, 150), Role(kBulldozerRole, 50), Line("米重対空砲系列", 60),
                              Line("米要塞砲系列", 60), Line("米対戦車砲系列", 120)};
constexpr CItem kBritishLeast[] = {Role(kMaintenanceRole, 150), Role(kBulldozerRole, 50), Line("英重対空砲系列", 60),
                                   Line("英要塞砲系列", 60)};
constexpr CItem kSovietLeast[] = {Role(kMaintenanceRole, 150), Role(kBulldozerRole, 50), Line("ソ連重対空砲系列", 60),
                                  Line("ソ連要塞砲系列", 60)};
constexpr CItem kChineseLeast[] = {Line("中国野砲系列", 60)};

// An American battalion.
constexpr CItem kBattalion[] = {Role(kInfantryRole, 27),   Role(kEngineerRole, 3),  Line("米軽対空砲系列", 6),
                                Line("米迫撃砲系列", 6),   Line("米野砲系列", 6),   Line("米重砲系列", 2),
                                Line("米対戦車砲系列", 6), Line("米戦車系列１", 2), Line("米戦車系列２", 2),
                                Role(kTruckRole, 40)};

// The order of the list is the order of payment: when the hours run out midway, the later items
// get nothing in this turn.
void FillToLeast(CKavrelDoc& doc, CNational& nation, std::span<const CItem> items) {
  for (const CItem& item : items) {
    const CPlace place = item.GetPlace(doc);
    // With 150 wanted and 110 in stock 40 are missing, and the trace gets the 110 back as 150 -
    // 40. It is negative when there is more than enough.
    const int nMissing = item.n - nation.m_Stock.GetAt(place);
    Trace<kWeaponsLeast>(item.GetName(), GetWeapon(doc, place), item.n - nMissing, item.n);
    if (nMissing > 0) Produce(doc, nation, place, nMissing);
  }
}

// What allows the fewest battalions.
void BalanceBattalions(CKavrelDoc& doc, CNational& usa) {
  // One item is made in a call, this many at most, even if hours are left over.
  constexpr int kMostInATurn = 1000;
  const CItem* pScarcest = nullptr;
  int nFewest = INT_MAX;
  for (const CItem& item : kBattalion) {
    const CPlace place = item.GetPlace(doc);
    // Whole battalions count: 80 infantry are enough for 2 (80 / 27), 130 trucks for 3 (130 / 40).
    const int nBattalions = usa.m_Stock.GetAt(place) / item.n;
    // Among equals the first in the table stays. An item without a producible weapon is left out,
    // or it would be the scarcest forever and nothing would be made.
    if (nBattalions >= nFewest || !GetWeapon(doc, place)) continue;
    nFewest = nBattalions;
    pScarcest = &item;
  }
  if (pScarcest) Produce(doc, usa, pScarcest->GetPlace(doc), kMostInATurn);
}

// Engineers for the railway builders, who wait at home until there are enough.
void TrainRailwayBuilders(CKavrelDoc& doc, CNational& nation, const CArmy* pBuilders) {
  constexpr int kWanted = 200;
  constexpr CPlace kEngineers{.bCategory = true, .nIndex = kEngineerRole};
  // Without such a unit, or once it has a base on the map, there is nobody to wait for.
  if (!pBuilders || TraceIf<kWeaponsBuildersOut>(pBuilders->m_pBase != nullptr, pBuilders->m_pBase)) return;
  const int nEngineers = nation.m_Stock.GetAt(kEngineers);
  // Below 200 all the hours go into engineers, not just what is missing. If one costs 30, then
  // 2400 hours make 80 of them, and the steps after this one get next to nothing.
  const int nMade = nEngineers < kWanted ? Produce(doc, nation, kEngineers, INT_MAX) : 0;
  Trace<kWeaponsBuilders>(nEngineers, kWanted, nMade);
}

// What the mobile forces would miss most if they had to be made good from the stock alone.
void ProduceScarcest(CKavrelDoc& doc, CNational& nation) {
  CWeaponReserve wanted;
  // GetMissingPercent takes its number of lines from here, so a shorter length would leave lines
  // out of the comparison.
  wanted.SetSeriesLength(doc.GetLandBlockCount());
  for (const CArmy* p : doc.GetArmyArray()) {
    if (!p->IsMobileForce() || !p->m_pRute || p->m_pRute->m_pNation != &nation || !p->m_pFixLand) continue;
    // Reduced as a copy, because the army's own table must stay whole for later turns.
    CFixLand table(*p->m_pFixLand);
    table.ReduceToStage(doc.GetSinarioHeader().m_nDate);
    wanted.AddEstablishment(table);
    Trace<kWeaponsWantedBy>(p);
  }
  // Worked out once: the stock doesn't change in the loop until something is made, and that ends
  // the loop.
  CWeaponReserve missing = GetMissingPercent(wanted, nation.m_Stock);
  Trace<kWeaponsInStock>(nation.m_Stock);
  Trace<kWeaponsLacking>(missing);
  // What can't be made yet, or is too much for a turn, gives way to the next.
  for (CPlace place; (place = PickLargest(missing)).nIndex >= 0;) {
    const int nInStock = nation.m_Stock.GetAt(place), nMade = Produce(doc, nation, place, INT_MAX);
    // The first that can be made gets all the hours, and the call is over.
    if (TraceIf<kWeaponsScarcest>(nMade > 0, GetWeapon(doc, place), nInStock, nMade)) return;
    // Sets the place to zero, so that PickLargest passes it over from now on. Otherwise the loop
    // could go on choosing what can't be made and never end.
    missing.AddAt(place, -missing.GetAt(place));
  }
}

// ---- the nations

// Before the Soviet Union enters the war its armies in the east are reinforced nine times.
void ReinforceSovietArmies(CKavrelDoc& doc) {
  constexpr int kDates[] = {TurnOf(1945, 5, 4), TurnOf(1945, 5, 7), TurnOf(1945, 6, 1),
                            TurnOf(1945, 6, 4), TurnOf(1945, 6, 7), TurnOf(1945, 7, 1),
                            TurnOf(1945, 7, 4), TurnOf(1945, 7, 7), TurnOf(1945, 8, 1)};
  constexpr const char* kTables[] = {"ソ連タイプ１", "ソ連タイプ２", "ソ連タイプ３"};
  const int nDate = doc.GetSinarioHeader().m_nDate;
  // The turn must match exactly: a date that is passed over isn't made up for later.
  if (std::ranges::count(kDates, nDate) == 0) return;
  for (const CArmy* p : doc.GetArmyArray()) {
    if (!p->IsMobileForce() || p->m_nBattalionType < 1 || p->m_nBattalionType > 3 || !p->m_pBase) continue;
    // Types 1 to 3 stand for the tables 0 to 2; the check above keeps the index in range.
    const CFixLand* const pTable = doc.GetFixLandArray().FindByName(kTables[p->m_nBattalionType - 1]);
    // The army itself gets nothing. Its base's unattached units take the reinforcement, and
    // without them it is lost for this date.
    CArmy* const pUnattached = doc.GetArmyArray().FindUnattachedAt(p->m_pBase);
    if (!pTable || !pUnattached) continue;
    CFixLand table(*pTable);
    table.ReduceToStage(nDate);
    pUnattached->AddEstablishment(table);
    Trace<kWeaponsSoviets>(p);
  }
}

// Fills the American armies at the coast factories from the stock. The lack of units and the lack
// of materials are gathered in one table, which Equip draws on the stock for and TakeUnitsByTable
// then hands to the army.
void ReplenishMainlandArmies(CKavrelDoc& doc, CNational& usa) {
  const int nDate = doc.GetSinarioHeader().m_nDate;
  for (int i = kFirstCoastFactory; i < kFirstInlandFactory; ++i) {
    const CBase* const pBase = doc.GetOffMapBase(i);
    CArmy* const pArmy = pBase ? doc.GetArmyArray().FindUsMainlandAt(pBase) : nullptr;
    if (!pArmy || !pArmy->m_pFixLand) continue;
    CFixLand missing;
    pArmy->m_pFixLand->GetShortage(nDate, pArmy->m_LandList, missing);
    pArmy->m_pFixLand->GetMaterialShortage(nDate, pArmy->m_Ready, pArmy->m_Used, missing);
    Trace<kWeaponsMainland>(pArmy, missing);
    CLandList units;
    usa.m_Stock.Equip(missing, units, true, true);
    Trace<kWeaponsMainlandSent>(pArmy, units);
    // GetMaterialShortage reads m_Used, so what is booked here counts when the next shortage is
    // worked out.
    pArmy->m_Used.Add(missing.m_aStages[0].m_Materials);
    pArmy->TakeUnitsByTable(missing, units);
    Trace<kWeaponsMainlandNow>(pArmy, pArmy->m_LandList);
  }
}

// By the year, from 1939 on.
int GetYearly(CKavrelDoc& doc, const std::array<int, 8>& aValues) {
  // 1941 takes the third value, which is 120 for China. Years before 1939 take the first and years
  // after 1946 the last.
  const int nYear = CDays(doc.GetSinarioHeader().m_nDate).m_nYear;
  return aValues[std::clamp(nYear - 1939, 0, static_cast<int>(aValues.size()) - 1)];
}

// The mainland armies are filled even while the country is neutral. They come before production,
// so what is made in this call can't reach them until the next.
void ProduceUsWeapons(CKavrelDoc& doc, CNational& usa) {
  ReplenishMainlandArmies(doc, usa);
  if (TraceIf<kWeaponsNeutral>(!usa.IsAlliedPower())) return;
  FillToLeast(doc, usa, kUsLeast);
  BalanceBattalions(doc, usa);
}

// The treaty stops everything, even the reinforcements that a neutral Soviet Union would get. Only
// as an Allied power does it make weapons.
void ProduceSovietWeapons(CKavrelDoc& doc, CNational& soviet) {
  if (TraceIf<kWeaponsTreaty>(soviet.m_bTreaty)) return;
  if (soviet.m_nState == kNeutralNation) return ReinforceSovietArmies(doc);
  if (!soviet.IsAlliedPower()) return;
  // While the war with Germany lasts, a quarter of the hours is left for this.
  soviet.m_nLandManHours = doc.GetSinarioHeader().m_bGermanSovietWar ? 2400 : 9600;
  TrainRailwayBuilders(doc, soviet, doc.GetArmyArray().FindSovietRailwayUnit());
  FillToLeast(doc, soviet, kSovietLeast);
  ProduceScarcest(doc, soviet);
}

void ProduceChineseWeapons(CKavrelDoc& doc, CNational& china) {
  if (!china.IsAlliedPower()) return;
  const int nManHours = GetYearly(doc, {100, 110, 120, 130, 140, 200, 250, 300});
  Trace<kWeaponsChina>(nManHours);
  // The yearly figures are in tens: 120 in 1941 gives 1200 hours.
  china.m_nLandManHours = 10 * nManHours;
  FillToLeast(doc, china, kChineseLeast);
  ProduceScarcest(doc, china);
}

void ProduceBritishWeapons(CKavrelDoc& doc, CNational& britain) {
  if (!britain.IsAlliedPower()) return;
  // The convoy rate is a percentage: 2100 in 1942 at a rate of 50 leaves 1050 hours. Hours left
  // over from the last turn are overwritten.
  britain.m_nLandManHours =
      GetYearly(doc, {1500, 1700, 1900, 2100, 2300, 2500, 3000, 4000}) * GetUkConvoyRate(doc) / 100;
  TrainRailwayBuilders(doc, britain, doc.GetArmyArray().FindBritishRailwayUnit());
  FillToLeast(doc, britain, kBritishLeast);
  ProduceScarcest(doc, britain);
}

}  // namespace

void ProduceAlliedWeapons(CKavrelDoc& doc, int nUsManHours) {
  constexpr struct {
    int nNation;
    void (*pProduce)(CKavrelDoc&, CNational&);
  } kNations[] = {{kNationUsa, ProduceUsWeapons},
                  {kNationSovietUnion, ProduceSovietWeapons},
                  {kNationChina, ProduceChineseWeapons},
                  {kNationBritain, ProduceBritishWeapons}};
  // This has to come before the loop, since ProduceUsWeapons spends these hours without setting
  // them.
  if (CNational* const pUsa = doc.GetNational(kNationUsa)) pUsa->m_nLandManHours = nUsManHours;
  for (const auto& row : kNations)
    if (CNational* const p = doc.GetNational(row.nNation)) {
      row.pProduce(doc, *p);
      Trace<kWeaponFactories>(p, p->m_nLandManHours);
    }
}

CWeaponReserve GetMissingPercent(const CWeaponReserve& wanted, const CWeaponReserve& stock) {
  CWeaponReserve missing;
  missing.SetSeriesLength(wanted.GetSeriesLength());
  // With 80 wanted and 20 in stock 75 percent are missing. More in stock than wanted gives a
  // negative number, which PickLargest ignores. Places where nothing is wanted are left out, which
  // also avoids a division by zero. The product is taken in 64 bits, as large numbers times 100
  // could overflow an int.
  const auto set = [&](CPlace place) {
    if (const int nWanted = wanted.GetAt(place))
      missing.AddAt(place, static_cast<int>((nWanted - stock.GetAt(place)) * int64_t{100} / nWanted));
  };
  for (int k = 0; k < CWeaponReserve::kCategoryCount; ++k) set({true, k});
  for (int i = 0; i < wanted.GetSeriesLength(); ++i) set({false, i});
  return missing;
}

CPlace PickLargest(const CWeaponReserve& reserve) {
  int nLargest = 0;
  std::vector<CPlace> places;
  // A larger value throws out the places found before, an equal one joins them: of 40, 75 and 75
  // the last two remain, and chance decides between them.
  auto look = [&](CPlace place) {
    const int n = reserve.GetAt(place);
    if (n <= 0 || n < nLargest) return;
    if (n > nLargest) places.clear();
    nLargest = n;
    places.push_back(place);
  };
  for (int k = 0; k < CWeaponReserve::kCategoryCount; ++k) look({true, k});
  for (int i = 0; i < reserve.GetSeriesLength(); ++i) look({false, i});
  // The loop in ProduceScarcest ends on a negative index, so it relies on an empty CPlace having
  // one.
  return places.empty() ? CPlace() : places[Random(static_cast<int>(places.size()))];
}

// The equipment and the ships: values that rules divide by, limits that the game's editors enforce, gaps in queues.
#include <algorithm>
#include <map>
#include <set>

#include "data/forces/air_array.h"
#include "data/forces/air_category.h"
#include "data/forces/body.h"
#include "data/forces/chassis.h"
#include "data/forces/engine.h"
#include "data/forces/force.h"
#include "data/forces/land.h"
#include "data/forces/land_block.h"
#include "data/forces/naval_weapon.h"
#include "data/forces/ship.h"
#include "data/forces/ship_array.h"
#include "data/forces/technology.h"
#include "data/world/carry.h"
#include "data/world/dock.h"
#include "data/world/sinario_header.h"
#include "doc/kavrel_doc.h"
#include "orders/fleet/opening_deployment.h"
#include "platform/text.h"
#include "scenario_compiler/checklist.h"

namespace {

// Both ends belong to the range.
bool Within(int n, int nFirst, int nLast) { return n >= nFirst && n <= nLast; }
// Costs of 100 and more end in 0.
bool IsCost(int n, int nMax) { return Within(n, 1, nMax) && (n < 100 || n % 10 == 0); }

// Serves every array of pointers to records with m_strName. Its set of names lives for one call,
// so an engine and an aircraft may share a name.
template <class Array>
void CheckNames(CChecklist& list, const Array& records, const std::string& kind, int nColumns) {
  std::set<std::string> names;
  for (const auto* p : records) {
    // The first record with a name passes and each later one is reported, because insert tells
    // whether the name was new.
    list.Demand(names.insert(p->m_strName).second, kind + " " + p->m_strName + ": the name stands twice; rename one");
    // The limit is in columns as TextColumns counts them, not in the length of the string, which
    // differs for Japanese text.
    list.Demand(TextColumns(p->m_strName) <= nColumns, kind + " " + p->m_strName + ": the name has more than " +
                                                           std::to_string(nColumns) + " columns; shorten it");
  }
}

void CheckEngines(CChecklist& list) {
  const CEngineArray& engines = list.doc.GetEngineArray();
  CheckNames(list, engines, "engine", 8);
  // Each of the three makers has its own count and its own last state, so engines of different
  // makers may be mixed in the array without disturbing each other's order.
  std::array<int, 3> inDevelopment{}, lastState{2, 2, 2};
  for (const CEngine* p : engines) {
    const std::string engine = "engine " + p->m_strName;
    list.Demand(p->m_nPeriod > 0, engine + ": no points needed, which the completion is divided by; give it some");
    // Foreign engines need only the points above. They must leave here, before m_nMaker is used as
    // an index into the three slots.
    if (p->IsForeign()) continue;
    // IsCost lets through 95 and 110, but neither 0, which is below its range, nor 105, which does
    // not end in 0.
    list.Demand(IsCost(p->m_nIron, 900) && IsCost(p->m_nManHours, 900), engine + ": iron or work outside 1 to 900");
    inDevelopment[p->m_nMaker] += p->m_nState == kEngineInDevelopment;
    // The order in the array is the order of the queue. An engine in production is reported when
    // the engine before it from the same maker is in another state.
    list.Demand(p->m_nState != kEngineInProduction || lastState[p->m_nMaker] == kEngineInProduction,
                engine + ": stands behind one that is not finished; move it up");
    // This has to come after the test, or the engine would be compared with itself.
    lastState[p->m_nMaker] = p->m_nState;
  }
  // Both none and two are wrong: a maker with no engine in development fails just like one with
  // several.
  for (int i = 0; i < 3; ++i)
    list.Demand(inDevelopment[i] == 1, std::string("engine maker ") + EngineMakerNames[i] +
                                           ": develops not exactly one engine and would stand idle; set one to 開発");
  // The test for an empty array comes first, so that the first element is not read when there is
  // none.
  list.Demand(!engines.IsEmpty() && engines[0]->IsJapanese(),
              "the first engine must be Japanese: custom aircraft get it");
}

// CheckAircraft calls this only for Japanese types, after the foreign ones have been passed over.
void CheckJapaneseAircraft(CChecklist& list, const CAir& air) {
  const std::string type = "aircraft " + air.m_strName;
  // Only a type that is still to be developed needs points in this range. For the others the value
  // is not looked at here.
  if (air.m_nDevelopmentState == CAir::kNotDeveloped)
    list.Demand(Within(air.m_nRequiredPoints, 10, 999), type + ": needs 10 to 999 points of development");
  // Work has a lower ceiling than the metals, 300 against 900, and none of the three may be 0.
  list.Demand(IsCost(air.m_nIron, 900) && IsCost(air.m_nAluminium, 900) && IsCost(air.m_nManHours, 300),
              type + ": iron, aluminium or work outside the limits; check its weight");
  // Unlike the costs, these may be 0.
  list.Demand(Within(air.m_nFailureRate, 0, 20) && Within(air.m_nLaunchLevel, 0, 150) && Within(air.m_nTurning, 0, 10),
              type + ": failures, launch level or turning outside the limits");
  list.Demand(Within(air.m_nFixedAirFire, 0, 99) && Within(air.m_nTurningAirFire, 0, 99), type + ": too many guns");
}

void CheckAircraft(CChecklist& list) {
  const CAirArray& airs = list.doc.GetAirArray();
  CheckNames(list, airs, "aircraft", 14);
  // 999 types are the most that pass.
  list.Demand(airs.GetSize() < 1000, "there are 1,000 aircraft types or more; news about them would mix up");
  std::array<int, 9> inDevelopment{};
  // One set for all lines of development: two fighters clash even when they stand in different
  // lines.
  std::set<int> points;
  for (const CAir* p : airs) {
    const std::string type = "aircraft " + p->m_strName;
    list.Demand(p->m_pEngine, type + ": has no engine");
    list.Demand(p->m_nLightOilUse >= 1 && p->m_nMaintenancePoints >= 1,
                type + ": uses no light oil or maintenance, which rules divide by");
    // Guided missiles are exempt and may have any defence.
    list.Demand(p->IsGuidedMissile() || Within(p->m_nDefence, 1, 40), type + ": defence outside 1 to 40 is never hit");
    list.Demand(p->m_nGraphic >= 0 && p->m_nGraphic == p->m_nSmallGraphic,
                type + ": needs one picture number for both");
    for (const CAirEquipment& slot : p->m_aSlots) {
      // Slots with another kind of load are skipped, so m_pGuidedWeapon has to be set only where
      // the load is a guided weapon. The test below looks for null before it reads the missile.
      if (slot.m_nLoadKind != CAirEquipment::kGuidedWeapon) continue;
      const CAir* pMissile = slot.m_pGuidedWeapon;
      list.Demand(pMissile && pMissile->IsGuidedMissile() && pMissile->m_nGuidedPower > 0 &&
                      Within(pMissile->m_nGuidedAccuracy, 1, 100),
                  type + ": carries a guided weapon without power or accuracy");
    }
    // Foreign types need only some work. They stay out of the Japanese limits, the set of fighter
    // points and the counts per line.
    if (!p->IsJapanese()) {
      list.Demand(p->m_nManHours > 0, type + ": costs no work and would never be built");
      continue;
    }
    CheckJapaneseAircraft(list, *p);
    // For a type that is no fighter the insert is never run, so a bomber may have the same points
    // as a fighter and does not take the number from it.
    list.Demand(!p->IsFighter() || points.insert(p->m_nRequiredPoints).second,
                type + ": another fighter takes as many points; one of them would never be sent up");
    if (p->m_nDevelopmentLine < 8 && (p->m_nDevelopmentState == 1 || p->m_nDevelopmentState == 4))
      ++inDevelopment[p->m_nDevelopmentLine];
  }
  // An empty line is allowed here, unlike an engine maker with nothing in development.
  for (int i = 0; i < 8; ++i)
    list.Demand(inDevelopment[i] <= 1, "aircraft development line " + std::to_string(i) +
                                           ": more than one type is being developed; only the first would show");
  for (const CAirCategory* p : list.doc.GetAirCategoryArray())
    // American night fighters came only in the war.
    list.Demand(p->GetLatestProducible() || p->m_nKind == CAirCategory::kNightFighters,
                "air category " + p->m_strName + ": nothing of it is built at the start");
}

void CheckLandWeapons(CChecklist& list) {
  const CLandArray& lands = list.doc.GetLandArray();
  CheckNames(list, lands, "land weapon", 20);
  for (const CLand* p : lands) {
    const std::string type = "land weapon " + p->m_strName;
    list.Demand(Within(p->m_nSeaCost, 1, 999) && Within(p->m_nAirCost, 1, 999),
                type + ": room by sea and by air must be 1 to 999; rules divide by it");
    list.Demand(Within(p->m_nDurability, 1, 99), type + ": toughness must be 1 to 99; battles divide by it");
    list.Demand(Within(p->m_nGunRange, 1, 4), type + ": range outside 1 to 4 never fires");
    // One of the four is enough to make a weapon mobile. A gun with neither horses nor chassis,
    // which is also no troops or rear unit, must have exactly 0 off the road.
    const bool bMoves = p->m_nHorses || p->m_pChassis || p->IsTroops() || p->IsRear();
    list.Demand(bMoves ? Within(p->m_nCrossCountry, 1, 8) : p->m_nCrossCountry == 0,
                type + ": off the road 1 to 8 when it can move, else 0");
    list.Demand(Within(p->m_nShipWeapon, 0, 67), type + ": equals no ship's gun");
    list.Demand(p->m_strName.find("瑠") == std::string::npos, type + ": this letter is replaced in names");
    list.Demand(p->m_nGraphic >= 0, type + ": has no picture");
    // The costs below are asked of Japanese weapons only. Everything above holds for all nations.
    if (!p->IsJapanese()) continue;
    // Troops and rear units must have exactly 0 iron, which IsCost would refuse, so they need a
    // branch of their own.
    list.Demand(p->IsTroops() || p->IsRear() ? p->m_nIron == 0 : IsCost(p->m_nIron, 900),
                type + ": iron outside the limits; men and supply units take none");
    // The exceptions differ from those for iron: rear units do cost work, from 1 to 300, while
    // troops and war horses cost none.
    list.Demand(p->IsTroops() || p->m_bWarHorse ? p->m_nManHours == 0 : IsCost(p->m_nManHours, 300),
                type + ": work outside the limits; men and horses take none");
  }
  for (const CChassis* p : list.doc.GetChassisArray())
    list.Demand(IsCost(p->m_nIron, 900) && IsCost(p->m_nCost, 900),
                "chassis " + p->m_strName + ": iron or work outside 1 to 900, in steps of 10 from 100 on");
}

// Development queues are read until the first missing number.
template <class Record>
void CheckQueue(CChecklist& list, const std::vector<const Record*>& queue, const std::string& name) {
  // With as many numbers looked for as there are records, a queue passes only if it holds each
  // number from 0 up exactly once. The numbers 0, 1, 3 fail at 2, and so do 0, 1, 1, so a
  // duplicate is found as a gap. An empty queue passes.
  for (size_t i = 0; i < queue.size(); ++i)
    list.Demand(std::ranges::any_of(queue, [&](const Record* p) { return p->m_nOrder == static_cast<int>(i); }),
                name + ": number " + std::to_string(i) + " is missing and hides all after it");
}

void CheckClasses(CChecklist& list) {
  const CClassArray& classes = list.doc.GetClassArray();
  CheckNames(list, classes, "class", 13);
  // One queue for each category, which is the index, so m_nCategory must lie between 0 and 3 for
  // every class with an order number.
  std::array<std::vector<const CClass*>, 4> queues;
  for (const CClass* p : classes) {
    const std::string type = "class " + p->m_strName;
    list.Demand(p->m_pBody, type + ": has no hull");
    list.Demand(p->m_nFuelUse >= 1 && Within(p->m_nBuildSize, 1, 999),
                type + ": fuel use and building speed must be 1 or more; rules divide by them");
    // Midget submarines are the one type that may have less.
    list.Demand(p->m_nUpper >= 20 || p->m_nType == kMidgetSubmarine, type + ": less than 20 of upper structure");
    list.Demand(p->m_nSideArmour >= 9 && p->m_nDeckArmour >= 9, type + ": armour below 9");
    list.Demand(Within(p->m_nSurfaceSpeed, 1, 60), type + ": speed outside 1 to 60");
    list.Demand(p->GetRange() < 100000, type + ": range of 100,000 km or more");
    const bool bSubmarine = p->GetTypeGroup() == kGroupSubmarine;
    // The whole line hangs on the type: a submarine needs all three values, any other ship must
    // have 0 for depth and submerged speed. The noise of other ships is not looked at.
    list.Demand(bSubmarine ? Within(p->m_nDivingDepth, 1, 9) && Within(p->m_nNoise, 1, 3) && p->m_nSubmergedSpeed > 0
                           : p->m_nDivingDepth == 0 && p->m_nSubmergedSpeed == 0,
                type + ": depth, noise and speed under water belong to submarines, and all of them");
    // Both sides must agree, so this catches 20 aircraft without a kind as well as a kind with 0
    // aircraft. One kind is enough.
    list.Demand((p->m_nAircraft > 0) ==
                    (p->m_bCarrierAircraft || p->m_bShipSeaplanes || p->m_bSubmarineAircraft || p->m_bLandAircraft),
                type + ": aircraft and the kind of them must both be given");
    // As with aircraft, an amount without a kind fails and so does a kind without an amount.
    list.Demand((p->m_nCargo > 0) == (p->m_bCargo || p->m_bFuelCargo || p->m_bLanding),
                type + ": cargo and the kind of it must both be given");
    list.Demand(!p->HasDuplicateWeapons(), type + ": the same weapon stands in two slots");
    // Unused refit slots hold null and are skipped. The others must point to the very same hull
    // record, not just one like it.
    for (const CClass::CRefit& refit : p->m_aRefits)
      if (refit.m_pClass)
        list.Demand(refit.m_pClass->m_pBody == p->m_pBody,
                    type + ": the refit to " + refit.m_pClass->m_strName + " needs the same hull");
    // A negative number keeps a class out of the queues, so it neither fills nor leaves a gap.
    if (p->m_nOrder >= 0) queues[p->m_nCategory].push_back(p);
  }
  for (int i = 0; i < 3; ++i) CheckQueue(list, queues[i], std::string("development of ") + ClassCategoryNames[i]);

  // The key holds the side as well as the line, so each side numbers its technologies from 0 and
  // cannot fill the gaps of the other.
  std::map<std::pair<int, int>, std::vector<const CTechnology*>> lines;
  // Lines from 4 on are not read as queues here, so their numbers may have gaps.
  for (const CTechnology* p : list.doc.GetTechnologyArray())
    if (p->m_nLine < 4) lines[{p->m_nSide, p->m_nLine}].push_back(p);
  for (const auto& [line, queue] : lines)
    CheckQueue(list, queue, std::string("technology ") + TechnologyLineNames[line.second]);
}

void CheckShips(CChecklist& list) {
  std::set<std::string> names;
  for (const CShip* p : list.doc.GetShipArray()) {
    const std::string ship = "ship " + p->GetName();
    const CClass& type = *p->m_pClass;
    list.Demand(p->m_pLocation, ship + ": lies nowhere");
    // Having less than the class allows is fine, for a ship may start with its tanks partly empty.
    // The same goes for the structure and the rounds below.
    list.Demand(p->m_nHeavyOil <= type.m_nHeavyOil && p->m_nLightOil <= type.m_nLightOil,
                ship + ": holds more oil than its class; sharing fuel would never end");
    list.Demand(p->m_nUpper <= type.m_nUpper && p->m_nLower <= type.GetMaxLowerStructure(),
                ship + ": has more structure than its class");
    // Rounds are compared slot by slot, so spare room in one slot does not make up for too many in
    // another.
    for (int i = 0; i < CClass::kWeaponSlots; ++i)
      list.Demand(p->m_aSalvos[i] <= type.m_aWeapons[i].m_nSalvos, ship + ": holds more rounds than its class");
    // Only Japanese ships need unique names. Those of other nations may repeat, among themselves
    // or with a Japanese one.
    if (p->m_nNationality == kJapanese)
      list.Demand(names.insert(p->GetName()).second, ship + ": the name stands twice");
  }
}

// A fleet holds so many ships of each kind, a submarine squadron nothing but submarines.
void CheckFleets(CChecklist& list) {
  // The named forces are needed only when the scenario lets the player place them at the start.
  if (list.doc.GetSinarioHeader().m_bOpeningDeployment)
    for (const char* pszName : kOpeningForces)
      list.Demand(list.doc.GetForceArray().FindByName(pszName),
                  std::string("force ") + pszName + ": is missing, and the player is asked where it lies");
  constexpr int kMaxCarriers = 6;
  for (const CForce* pForce : list.doc.GetForceArray()) {
    int nCarriers = 0;
    std::array<int, 4> counts{};
    // Ships are found by their location, so every force goes through the whole array. One that
    // lies in a port belongs to no force here.
    for (const CShip* p : list.doc.GetShipArray()) {
      if (p->m_pLocation != pForce) continue;
      // A carrier is counted twice, here and in its category below, so it takes one of the places
      // of that category too.
      nCarriers += p->m_pClass->IsCarrierType();
      ++counts[p->m_pClass->GetShipCategory()];
    }
    const std::string force = "force " + pForce->m_strName + ": ";
    const int nSurface = counts[kCategoryMajor] + counts[kCategorySmall] + counts[kCategoryMerchant];
    list.Demand(nSurface + counts[kCategorySubmarine] > 0, force + "has no ships");
    if (pForce->m_bFleet) {
      list.Demand(nCarriers <= kMaxCarriers, force + std::to_string(nCarriers) + " carriers; a fleet leads six");
      // The limit holds for each category alone, not for the fleet as a whole: three full
      // categories together still pass.
      for (const int nCategory : {kCategoryMajor, kCategorySmall, kCategoryMerchant})
        list.Demand(counts[nCategory] <= kFleetPlaces,
                    force + std::to_string(counts[nCategory]) + " ships of one size; a fleet leads twenty");
      list.Demand(!counts[kCategorySubmarine], force + "submarines belong in a squadron");
    } else {
      // One surface ship is enough to fail. A squadron with no ships at all passes here, as that
      // was already reported above.
      list.Demand(!nSurface && counts[kCategorySubmarine] <= kSquadronPlaces,
                  force + "a squadron has up to ten submarines and nothing else");
    }
  }
}

// The capital ships whose class the player chooses before the first turn, and what then flies from their decks.
void CheckOpeningClasses(CChecklist& list) {
  if (!list.doc.GetSinarioHeader().m_bOpeningClassChange) return;
  // The first refit slot stands for the whole choice: if it is empty, the ship is reported even
  // when a later slot is filled.
  for (const char* pszName : {"加賀", "土佐", "天城", "赤城", "高雄", "愛宕", "紀伊", "尾張", "駿河", "近江", "浅間",
                              "鞍馬", "鳥海", "摩耶", "長門", "陸奥"}) {
    const CShip* p = list.doc.GetShipArray().FindByName(pszName);
    list.Demand(p && p->m_pClass->m_aRefits[0].m_pClass,
                std::string("ship ") + pszName + ": must be there, in a class with others to choose from");
  }
  // The first row is written as a std::pair so that the plain braces after it get their type. The
  // numbers are the least that each class must carry: 赤城 passes with 66 aircraft or more and fails
  // with 65.
  for (const auto& [pszName, nAircraft] : {std::pair("赤城", 66),
                                           {"赤城:対空", 75},
                                           {"赤城:新造", 60},
                                           {"加賀", 75},
                                           {"加賀:対空", 84},
                                           {"加賀:新造", 60},
                                           {"長門:空母", 60},
                                           {"紀伊:空母", 90},
                                           {"浅間:空母", 108}}) {
    const CClass* p = list.doc.GetClassArray().FindByName(pszName);
    list.Demand(p && p->IsCarrierType() && p->m_nAircraft >= nAircraft,
                std::string("class ") + pszName + ": must carry " + std::to_string(nAircraft) + " aircraft");
  }
}

}  // namespace

// Each check keeps its sets and counts to itself, so a new one can be put anywhere in this list.
void CheckRecords(CChecklist& list) {
  CheckEngines(list);
  CheckAircraft(list);
  CheckLandWeapons(list);
  CheckClasses(list);
  CheckShips(list);
  CheckFleets(list);
  CheckOpeningClasses(list);
}

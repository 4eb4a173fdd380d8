/*
 * Builds the American and British warships of a turn and places them at bases off the map.
 * American submarines and destroyers depend on the calendar and, in war, on yard capacity; large
 * ships come from schedule 0 once due, and may give way to substitutes when the fleet lacks other
 * kinds. Britain has schedule 1 and a monthly batch of submarines. Ships come from
 * CreateAlliedShip, whose null result ends a batch or leaves a scheduled entry open.
 * ShiftScheduleToWar moves the dates of schedule 0, so it must run before BuildUsWarships.
 */
#include "allies/allied_ship_building.h"

#include <algorithm>
#include <array>

#include "allies/new_ships.h"
#include "data/forces/ship_array.h"
#include "data/world/base.h"
#include "data/world/days.h"
#include "data/world/national.h"
#include "data/world/off_map_places.h"
#include "data/world/sinario_header.h"
#include "doc/campaign.h"
#include "doc/kavrel_doc.h"
#include "doc/special_types.h"
#include "platform/random.h"
#include "platform/trace_lines.h"

namespace {

CDays Today(CKavrelDoc& doc) { return CDays(doc.GetSinarioHeader().m_nDate); }

// ---- new American ships

// In peace small ships and repair ships guard the east coast and large ones the Atlantic.
int GetPeacePort(const CClass& shipClass) {
  const int nCategory = shipClass.GetShipCategory();
  // Submarines are settled first and wait in the west, unlike the rest.
  if (nCategory == kCategorySubmarine) return kUsWestPort;
  return nCategory == kCategorySmall || shipClass.GetTypeGroup() == kGroupRepairShip ? kUsEastPort : kAtlanticPort;
}

int DrawPortInWar() {
  const int n = Random(100);
  Trace<kShipPortDrawn>(n);
  // Draws up to 39 give the west port, higher ones the east.
  return n > 39 ? kUsEastPort : kUsWestPort;
}

// False when no name is left.
bool BuildUsShip(CKavrelDoc& doc, CClass* pClass, int nNameId = -1) {
  CShip* const pShip = CreateAlliedShip(doc, pClass, nNameId);
  if (TraceIf<kShipNotBuilt>(!pShip, pClass)) return false;
  const CNational* const pUsa = doc.GetNational(kNationUsa);
  // Without an entry for the USA the port is chosen as in peace.
  pShip->m_pLocation = doc.GetOffMapBase(pUsa && pUsa->IsAlliedPower() ? DrawPortInWar() : GetPeacePort(*pClass));
  Trace<kShipBuilt>(pClass, pShip, pShip->m_pLocation);
  return true;
}

// Returns how many could be built.
int BuildUsShips(CKavrelDoc& doc, CClass* pClass, int n) {
  Trace<kShipsOrdered>(pClass, n);
  // Stops at the first ship that can't be created, so the result may be less than n, and callers
  // test it for 0.
  int nBuilt = 0;
  while (nBuilt < n && BuildUsShip(doc, pClass)) ++nBuilt;
  return nBuilt;
}

// ---- large ships, and what is built in their place where other kinds are missing

struct CSubstitutes {
  // Names are compared with CClass::m_strName and looked up by FindByName, so they must be spelled
  // just as the class data has them. Columns left out stay null and are skipped.
  const char* pszClass;
  int nDestroyers, nSubmarines;
  std::array<const char*, 2> apszCarriers{};
  const char* pszLargeShip = nullptr;
};
// Rows of gun ships offer carriers and rows of carriers offer a gun ship. A due ｴｾｯｸｽ can thus
// become 14 destroyers, 18 submarines or one ｱﾗｽｶ; a due ｱｲｵﾜ can become two ｴｾｯｸｽ.
constexpr CSubstitutes kSubstitutes[] = {{"ｱﾗｽｶ", 15, 20, {"ｴｾｯｸｽ"}},
                                         {"ｸﾘｰﾌﾞﾗﾝﾄﾞ", 6, 8, {"ｲﾝﾃﾞｨﾍﾟﾝﾃﾞﾝｽ"}},
                                         {"ﾌｧｰｺﾞ", 6, 8, {"ｲﾝﾃﾞｨﾍﾟﾝﾃﾞﾝｽ"}},
                                         {"ﾊﾞﾙﾁﾓｱ", 7, 9, {"ｻｲﾊﾟﾝ"}},
                                         {"ｵﾚｺﾞﾝｼﾃｨ", 7, 9, {"ｻｲﾊﾟﾝ"}},
                                         {"ｳｰｽﾀｰ", 7, 9, {"ｻｲﾊﾟﾝ"}},
                                         {"ﾃﾞ･ﾓｲﾝ", 9, 12},
                                         {"ｻｳｽﾀﾞｺﾀ", 19, 25, {"ｴｾｯｸｽ", "ｲﾝﾃﾞｨﾍﾟﾝﾃﾞﾝｽ"}},
                                         {"ｱｲｵﾜ", 24, 32, {"ｴｾｯｸｽ", "ｴｾｯｸｽ"}},
                                         {"ﾓﾝﾀﾅ", 30, 40, {"ﾐｯﾄﾞｳｪｰ", "ｻｲﾊﾟﾝ"}},
                                         {"ﾐｯﾄﾞｳｪｰ", 24, 32, {}, "ｱｲｵﾜ"},
                                         {"ｴｾｯｸｽ", 14, 18, {}, "ｱﾗｽｶ"},
                                         {"ｲﾝﾃﾞｨﾍﾟﾝﾃﾞﾝｽ", 6, 8, {}, "ｸﾘｰﾌﾞﾗﾝﾄﾞ"},
                                         {"ｻｲﾊﾟﾝ", 7, 9, {}, "ﾊﾞﾙﾁﾓｱ"}};

CShipArray GetUsShips(CKavrelDoc& doc) {
  return doc.GetShipArray().Select([](const CShip& ship) { return ship.m_nNationality == kAmerican; });
}

// Two years into the war carriers and ships with large guns keep a balance.
bool BuildForBalance(CKavrelDoc& doc, const CSubstitutes& row) {
  constexpr int kTwoYears = 240;
  const CNational* const pUsa = doc.GetNational(kNationUsa);
  // With a war begun in turn 100, balancing starts in turn 341. A negative start turn counts as no
  // war.
  if (!pUsa || pUsa->m_nWarStartTurn < 0 || doc.GetSinarioHeader().m_nDate - pUsa->m_nWarStartTurn <= kTwoYears)
    return false;
  const CShipArray ships = GetUsShips(doc);
  // Relies on the carrier types standing at the front of the type values, up to kLightCarrier.
  const int nCarriers = ships.Count([](const CShip& ship) { return ship.m_pClass->m_nType <= kLightCarrier; });
  const int nLarge = ships.GetBattleshipsAndCruisers().GetSize();
  const auto build = [&](const char* pszClass) {
    return pszClass && BuildUsShip(doc, doc.GetClassArray().FindByName(pszClass));
  };
  // With 12 carriers this holds from 48 large ships on. A carrier's own row names no carriers, so
  // it returns false and the scheduled carrier itself is built.
  if (TraceIf<kShipCarrierInstead>(nCarriers < 10 || nLarge >= 4 * nCarriers)) {
    // The first result is kept aside so that the second carrier is tried even when the first was
    // built; one of them is enough for success.
    const bool bFirst = build(row.apszCarriers[0]);
    return build(row.apszCarriers[1]) || bFirst;
  }
  // With 24 carriers, 23 large ships or fewer lead here.
  return TraceIf<kShipLargeInstead>(nCarriers > 19 && nLarge < nCarriers) && build(row.pszLargeShip);
}

bool BuildSubstitutes(CKavrelDoc& doc, const CSubstitutes& row) {
  const CShipArray ships = GetUsShips(doc);
  const int nMajors = ships.CountCarriers() + ships.GetBattleshipsAndCruisers().GetSize();
  // Two tests: fewer than 50 undamaged, or fewer than three for every two major ships, damaged
  // ones included. With 41 majors the second asks for 61.
  const bool bFewDestroyers =
      ships.GetUndamagedShips().Count(IsModernUsDestroyer) < 50 || ships.Count(IsModernUsDestroyer) < nMajors * 3 / 2;
  // Success here ends the choice, so one scheduled ship is replaced by one kind. If no destroyer
  // could be created, submarines are tried next.
  if (TraceIf<kShipFewDestroyers>(bFewDestroyers) && BuildUsShips(doc, GetUsDestroyerClass(doc), row.nDestroyers) > 0)
    return true;
  if (TraceIf<kShipFewSubmarines>(ships.GetUndamagedShips().GetSubmarines().GetSize() < 30) &&
      BuildUsShips(doc, GetUsSubmarineClass(doc), row.nSubmarines) > 0)
    return true;
  return BuildForBalance(doc, row);
}

bool BuildScheduledShip(CKavrelDoc& doc, const CCPUShipProduct& product) {
  if (!product.m_pClass) return false;
  const auto row = std::ranges::find_if(kSubstitutes, [&](const CSubstitutes& substitutes) {
    return product.m_pClass->m_strName == substitutes.pszClass;
  });
  // The scheduled ship, with its own name, is built when its class has no row or no substitute
  // came of it.
  return (row != std::end(kSubstitutes) && BuildSubstitutes(doc, *row)) ||
         BuildUsShip(doc, product.m_pClass, product.m_nNameId);
}

template <class BuildOne>
void BuildScheduled(CKavrelDoc& doc, int nSchedule, BuildOne buildOne) {
  // An entry that fails stays unbuilt and is tried again in later turns, since overdue dates count
  // too. Substitutes also mark it as built.
  for (CCPUShipProduct* p : doc.Campaign().m_aCPUShipProducts[nSchedule])
    if (!p->m_bBuilt && p->m_nCompletion <= doc.GetSinarioHeader().m_nDate) p->m_bBuilt = buildOne(*p);
}

// ---- destroyers and submarines

// Once a month, a turn later each time: 1 in January, up to the last one; then again from 1 on.
bool IsMonthlyTurn(const CDays& today, int nTurns) { return today.m_nTurn == (today.m_nMonth - 1) % nTurns + 1; }

void BuildUsSubmarines(CKavrelDoc& doc, int nCapacity, bool bNeutral) {
  constexpr int kCapacityForOne = 972;
  const CDays today = Today(doc);
  if (TraceIf<kSubmarinesInWar>(!bNeutral)) {
    // With 10 turns, October builds in turn 10 and November in turn 1 again. A capacity of 3000
    // gives 3 boats; the rest isn't carried over.
    if (TraceUnless<kSubmarinesNotNow>(IsMonthlyTurn(today, 10)))
      BuildUsShips(doc, GetUsSubmarineClass(doc), nCapacity / kCapacityForOne);
    return;
  }
  // Every second month until the war is sure to have come.
  const int nDate = today.GetSerial();
  // Leaves the first turn of odd months, from July 1939 to January 1942 with both ends included.
  if (today.m_nTurn != 1 || today.m_nMonth % 2 == 0 || nDate < TurnOf(1939, 7, 1) || nDate > TurnOf(1942, 1, 1)) return;
  Trace<kSubmarinesInPeace>();
  BuildUsShip(doc, doc.GetClassArray().FindByName(nDate < TurnOf(1941, 3, 1) ? "ﾀﾝﾊﾞｰ" : "ｶﾞﾄｰ"));
}

void BuildUsDestroyers(CKavrelDoc& doc, int nCapacity, bool bNeutral) {
  constexpr int kCapacityForOne = 486;
  const CDays today = Today(doc);
  bNeutral ? Trace<kDestroyersInPeace>() : Trace<kDestroyersInWar>();
  // In peace one destroyer comes in turn 10 of each month, whatever the capacity. In war the turn
  // moves through 9, so October is back at turn 1, and a capacity of 1500 gives 3.
  if (TraceIf<kDestroyersNotNow>(bNeutral ? today.m_nTurn != 10 : !IsMonthlyTurn(today, 9))) return;
  const int n = bNeutral ? 1 : nCapacity / kCapacityForOne;
  Trace<kDestroyers>(nCapacity, n);
  BuildUsShips(doc, GetUsDestroyerClass(doc), n);
}

// The longer the war and the fewer there are, the more.
void BuildBritishSubmarines(CKavrelDoc& doc, int nTurnsOfWar) {
  const CDays today = Today(doc);
  if (TraceIf<kBritishBoatsNotNow>(today.m_nTurn != 1)) return;
  // Counted by the nationality of the class, not of the ship.
  const int nShips = doc.GetShipArray().GetSubmarines().Count(
      [](const CShip& boat) { return boat.m_pClass->m_nNationality == kBritish; });
  const int nTimeLevel = std::min(nTurnsOfWar / 60, 5);
  const int nStockLevel = nShips < 10 ? nShips / 5 : std::min(nShips / 10 + 1, 8);
  // After 130 turns of war with 25 boats the levels are 2 and 3, so 2 are built. After 300 turns
  // with none it would be 8, which is cut to 6.
  int nToBuild = std::clamp(3 + nTimeLevel - nStockLevel, 0, 6);
  Trace<kBritishBoats>(nTimeLevel, nStockLevel, nShips, nToBuild);
  CClass* const pClass = doc.GetClassArray().FindByName(today.m_nMonth <= 6 ? "S型潜水艦" : "T型潜水艦");
  // The number left is tested before the call; the other way round, one ship too many would be
  // created and left without a place.
  for (CShip* p; nToBuild > 0 && (p = CreateAlliedShip(doc, pClass)); --nToBuild) {
    p->m_pLocation = doc.GetOffMapBase(kMadagascar);
    p->SetMoved();
  }
}

}  // namespace

void BuildUsWarships(CKavrelDoc& doc, int nCapacity, CShipArray& completed) {
  const CNational* const pUsa = doc.GetNational(kNationUsa);
  const bool bNeutral = pUsa && pUsa->m_nState == kNeutralNation;
  Trace<kShipYards>(nCapacity, bNeutral);
  BuildUsSubmarines(doc, nCapacity, bNeutral);
  BuildUsDestroyers(doc, nCapacity, bNeutral);
  // Taken after the submarines and destroyers above, so the loop below sees only ships from the
  // schedule. It relies on new ships being added at the end. Substitute destroyers and submarines
  // are sifted out by category.
  const int nBefore = doc.GetShipCount();
  BuildScheduled(doc, 0, [&](const CCPUShipProduct& product) { return BuildScheduledShip(doc, product); });
  for (int i = nBefore; i < doc.GetShipCount(); ++i)
    if (doc.GetShip(i)->m_pClass->GetShipCategory() == kCategoryMajor) completed.Add(doc.GetShip(i));
}

void BuildBritishWarships(CKavrelDoc& doc) {
  const CNational* const pBritain = doc.GetNational(kNationBritain);
  if (!pBritain || !pBritain->IsAlliedPower()) return;
  Trace<kBritishYards>();
  Trace<kBritishLargeShips>();
  BuildScheduled(doc, 1, [&](const CCPUShipProduct& product) {
    Trace<kBritishLargeShip>(product.m_pClass, product.m_nNameId);
    // Without a ship the entry stays open, as for the American schedule.
    CShip* const p = CreateAlliedShip(doc, product.m_pClass, product.m_nNameId);
    if (p) p->m_pLocation = doc.GetOffMapBase(kBritishPort);
    return p != nullptr;
  });
  BuildBritishSubmarines(doc, doc.GetSinarioHeader().m_nDate - pBritain->m_nWarStartTurn);
}

void ShiftScheduleToWar(CKavrelDoc& doc) {
  const CNational* const pUsa = doc.GetNational(kNationUsa);
  const int nYesterday = doc.GetSinarioHeader().m_nDate - 1;
  // True in one turn only, the one after the war began, so the schedule is shifted once: for a
  // start in turn 50, in turn 51.
  if (pUsa && pUsa->IsAlliedPower() && pUsa->m_nWarStartTurn == nYesterday)
    doc.Campaign().m_aCPUShipProducts[0].ShiftToWarStart(nYesterday);
}

bool IsModernUsDestroyer(const CShip& ship) {
  // The old class is excluded by its address, so old destroyers don't hide a shortage in
  // BuildSubstitutes.
  return ship.m_nNationality == kAmerican && ship.m_pClass->m_nType == kDestroyer &&
         ship.m_pClass != g_pOldDestroyerClass;
}

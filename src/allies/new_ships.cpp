/*
 * Creates Allied ships with a free name and tells which class is built at the current date.
 * CreateAlliedShip is the way in: it brings the marks of used names up to date, settles the name
 * and only then adds the ship. Names come either from a numbered series, for classes that have a
 * base name id, or from the category that fits ship type and nationality. The class functions look
 * up tables of periods and can give null, which CreateAlliedShip accepts.
 */
#include "allies/new_ships.h"

#include <algorithm>
#include <climits>
#include <span>

#include "data/forces/ship_array.h"
#include "data/forces/ship_name.h"
#include "data/forces/us_class_names.h"
#include "data/world/base_point.h"
#include "data/world/days.h"
#include "data/world/sinario_header.h"
#include "doc/kavrel_doc.h"
#include "platform/random.h"
#include "platform/trace_lines.h"

namespace {

// ---- names

constexpr int kByType = -1;  // the category has the number of the ship type

struct CNameCategory {
  // Both ends belong to the row, so the rows depend on the order of the ship types.
  int nFirstType, nLastType;  // of ships
  int nAmerican, nBritish;    // EShipNameCategory
};
constexpr CNameCategory kNameCategories[] = {
    {kArmouredCarrier, kLightCarrier, kAlliedCarrierNames, kAlliedCarrierNames},
    {kEscortCarrier, kEscortCarrier, kAlliedEscortCarrierNames, kAlliedEscortCarrierNames},
    {kBattleship, kBattlecruiser, kAlliedBattleshipNames, kAlliedBattleshipNames},
    {kHeavyCruiser, kLightCruiser, kAlliedCruiserNames, kAlliedCruiserNames},
    {kDestroyer, kDestroyer, kUsDestroyerNames, kBritishDestroyerNames},
    {kEscortDestroyer, kEscortDestroyer, kUsDestroyerNames, kHuntClassNames},
    {kMinesweeper, kMinesweeper, kUsDestroyerNames, kBritishDestroyerNames},
    {kSmallTransport, kSmallMinelayer, kUsDestroyerNames, kByType},
    {kSubmarine, kSubmarine, kUsSubmarineNames, kBritishSubmarineNames}};

// A type outside the rows, or a nationality other than American and British, falls back to the
// number of the ship type. So do British ships from small transport to small minelayer, whose row
// says kByType.
int GetNameCategory(const CClass& shipClass) {
  const int nType = shipClass.m_nType;
  Trace<kShipNameType>(shipClass.GetTypeName());
  int nCategory = kByType;
  for (const CNameCategory& row : kNameCategories)
    if (nType >= row.nFirstType && nType <= row.nLastType)
      nCategory = shipClass.m_nNationality == kAmerican  ? row.nAmerican
                  : shipClass.m_nNationality == kBritish ? row.nBritish
                                                         : kByType;
  return nCategory == kByType ? nType : nCategory;
}

// Numbers go on from the last one: a new ship seldom bears that of a lost one.
int TakeFreeNumber(CKavrelDoc& doc, int nSeriesStart) {
  auto& aNext = doc.GetSinarioHeader().m_aNextShipNumbers;
  const int nLast = static_cast<int>(aNext.size()) - 1;
  // A reference, so the new position lands in the header. The series start picks the element: two
  // series above kNumberedNames gives element 2. The clamp keeps an odd start within the array.
  int& nNext = aNext[std::clamp((nSeriesStart - kNumberedNames) / kNumbersInSeries, 0, nLast)];
  const int nNameId =
      doc.GetShipArray().FindFreeNumberedNameId(nSeriesStart, std::clamp(nNext, 0, kNumbersInSeries - 1));
  const int nFirst = nNext;
  // Taking number 7 of a series makes the next search start at 8; after the last number it starts
  // at 0 again. When no number is free, the position stays and the negative id goes back to the
  // caller.
  if (nNameId >= 0) nNext = (nNameId - nSeriesStart + 1) % kNumbersInSeries;
  Trace<kShipNumber>(nSeriesStart, nFirst, nNext);
  return nNameId;
}

// One of those that were borne least often.
int FindFreeShipName(CKavrelDoc& doc, const CClass& shipClass) {
  Trace<kShipNameFor>(shipClass);
  if (shipClass.m_nBaseNameId != 0) return TakeFreeNumber(doc, shipClass.m_nBaseNameId);
  const int nCategory = GetNameCategory(shipClass);
  const CShipNameArray& names = GetShipNames();
  std::vector<int> free;
  // Finds the lowest use count and its names in one pass. With counts 2, 1, 1 and 3, the first is
  // listed and then dropped for the second, the third joins it, and the fourth is skipped.
  int nFewest = INT_MAX;
  for (int i = 0; i < names.GetSize(); ++i) {
    const CShipName& name = *names[i];
    if (name.m_nCategory != nCategory || name.m_bInUse || name.m_nUseCount > nFewest) continue;
    if (name.m_nUseCount < nFewest) free.clear();
    nFewest = name.m_nUseCount;
    free.push_back(i);
    Trace<kShipNameFree>(name, name.m_nUseCount);
  }
  Trace<kShipNames>(nCategory, free.empty() ? 0 : nFewest, static_cast<int>(free.size()));
  if (free.empty()) return -1;
  // The draw is among positions in free; what is returned is the index in the list of names.
  const int nNameId = free[DrawIndex(static_cast<int>(free.size()))];
  Trace<kShipNameChosen>(names[nNameId], nNameId);
  return nNameId;
}

// ---- classes

struct CPeriod {
  // The first turn that no longer belongs to the period.
  int nEnd;
  const char* pszClass;
};
// Takes the first period that ends after today, so rows must stand in order of time. INT_MAX in
// the last row catches all later dates. Null also comes back when the campaign lacks the class of
// that period.
CClass* FindClassOfDate(CKavrelDoc& doc, std::span<const CPeriod> periods) {
  for (const CPeriod& period : periods)
    if (doc.GetSinarioHeader().m_nDate < period.nEnd) return doc.GetClassArray().FindByName(period.pszClass);
  return nullptr;
}

}  // namespace

CShip* CreateAlliedShip(CKavrelDoc& doc, CClass* pClass, int nNameId) {
  if (!pClass) return nullptr;
  nNameId < 0 ? Trace<kShipOrdered>(pClass) : Trace<kShipOrderedByName>(pClass, nNameId);
  // Must come before any look at m_bInUse, both for the wanted name and in the search for a free
  // one.
  doc.GetShipArray().MarkNamesInUse();
  const CShipName* const pWanted = GetShipNames().GetAt(nNameId);
  if (nNameId < 0 || TraceIf<kShipNameTaken>(pWanted && pWanted->m_bInUse, nNameId))
    nNameId = FindFreeShipName(doc, *pClass);
  // Tested before AddShip, so that a failure leaves no nameless ship in the campaign.
  if (nNameId < 0) {
    Trace<kShipNamesUsedUp>(pClass);
    return nullptr;
  }
  CShip& ship = doc.AddShip();
  ship.m_pClass = pClass;
  ship.m_nSide = kSideAllies;
  ship.m_nNationality = pClass->m_nNationality;
  ship.m_nNameId = nNameId;
  // Comes after m_pClass is set, as the class supplies the values.
  ship.InitFromClass();
  ship.MarkNameInUse();
  Trace<kShipCreated>(pClass, ship);
  // This count is what makes FindFreeShipName prefer other names next time. An id without an entry
  // in the list is passed over.
  if (CShipName* const pName = GetShipNames().GetAt(nNameId)) ++pName->m_nUseCount;
  return &ship;
}

CClass* GetUsSubmarineClass(CKavrelDoc& doc) {
  // The dates are exclusive ends: on the turn of 1 December 1941 the second class is already the
  // answer.
  constexpr CPeriod kPeriods[] = {{TurnOf(1941, 12, 1), "ﾀﾝﾊﾞｰ"},
                                  {TurnOf(1943, 3, 1), "ｶﾞﾄｰ"},
                                  {TurnOf(1944, 9, 1), "ﾊﾞﾗｵ"},
                                  {TurnOf(1945, 3, 1), "ﾃﾝﾁ"},
                                  {INT_MAX, "ｶﾞﾋﾟｰ"}};
  return FindClassOfDate(doc, kPeriods);
}

CClass* GetUsDestroyerClass(CKavrelDoc& doc) {
  constexpr CPeriod kPeriods[] = {{TurnOf(1940, 6, 1), us_class::kDestroyers[0]},
                                  {TurnOf(1942, 6, 1), us_class::kDestroyers[1]},
                                  {TurnOf(1944, 1, 1), us_class::kDestroyers[2]},
                                  {INT_MAX, us_class::kDestroyers[3]}};
  return FindClassOfDate(doc, kPeriods);
}

CClass* GetAlliedEscortClass(CKavrelDoc& doc) {
  constexpr CPeriod kPeriods[] = {{TurnOf(1943, 1, 1), us_class::kOldAntiSub}, {INT_MAX, us_class::kEscort}};
  return FindClassOfDate(doc, kPeriods);
}

CClass* GetBritishDestroyerClass(CKavrelDoc& doc) {
  constexpr CPeriod kPeriods[] = {
      {TurnOf(1942, 1, 2), "A型駆逐艦"}, {TurnOf(1945, 1, 2), "U型駆逐艦"}, {INT_MAX, "ﾊﾞﾄﾙ"}};
  return FindClassOfDate(doc, kPeriods);
}

CClass* GetBritishEscortClass(CKavrelDoc& doc) {
  constexpr CPeriod kPeriods[] = {{TurnOf(1942, 6, 1), "ﾊﾝﾄ1"}, {TurnOf(1942, 9, 1), "ﾊﾝﾄ2"}, {INT_MAX, "ﾊﾝﾄ3"}};
  // The same classes under names with a suffix, tried when the short name isn't found. A change of
  // dates has to be made in both tables.
  constexpr CPeriod kFullNames[] = {
      {TurnOf(1942, 6, 1), "ﾊﾝﾄ1型"}, {TurnOf(1942, 9, 1), "ﾊﾝﾄ2型"}, {INT_MAX, "ﾊﾝﾄ3型"}};
  CClass* const p = FindClassOfDate(doc, kPeriods);
  return p ? p : FindClassOfDate(doc, kFullNames);
}

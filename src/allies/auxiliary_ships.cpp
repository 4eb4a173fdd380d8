/*
 * Looks after the American ships in the western port, and repairs those in the British one.
 * WorkOnShipsAtHome repairs first and then refits whole classes by date. ReplenishSmallShips fills
 * fixed roles, at first by converting old destroyers and later with new ships, and then turns the
 * old ones back. ReplenishTransports tops up tankers, landing ships and troop transports. The
 * steps share the moved mark: a ship that has been worked on carries it, and most later steps pass
 * such a ship over.
 */
#include "allies/auxiliary_ships.h"

#include <algorithm>
#include <span>
#include <string>

#include "allies/convoys.h"
#include "allies/new_ships.h"
#include "data/forces/force.h"
#include "data/forces/ship_array.h"
#include "data/forces/us_class_names.h"
#include "data/world/base.h"
#include "data/world/days.h"
#include "data/world/national.h"
#include "data/world/off_map_places.h"
#include "data/world/sinario_header.h"
#include "doc/kavrel_doc.h"
#include "doc/ship_removal.h"
#include "doc/special_types.h"
#include "platform/trace_lines.h"

namespace {

CClass* FindClass(CKavrelDoc& doc, std::string_view name) { return doc.GetClassArray().FindByName(name); }
CShipArray GetShipsInWest(CKavrelDoc& doc) { return doc.GetShipArray().GetShipsAt(doc.GetOffMapBase(kUsWestPort)); }

// Has moved then. Where its class doesn't list the other as a refit nothing is torn down.
void RefitShip(CShip& ship, CClass& to) {
  // Refers to the old class itself and not to the ship's pointer, so it still names the old class
  // after ChangeClass.
  const CClass& from = *ship.m_pClass;
  const int nSlot = from.FindRefitSlot(&to);
  Trace<kRefitted>(ship, from, to);
  ship.ChangeClass(to, nSlot < 0 ? -1 : from.m_aRefits[nSlot].m_nKind);
  // Keeps a second refit or conversion from taking the same ship in this turn.
  ship.SetMoved();
}

void RefitAndEmpty(CShip& ship, CClass& to) {
  RefitShip(ship, to);
  ship.m_nHeavyOil = 0;
  ship.ClearAmmunition();
}

void Convert(CShip& ship, CClass& shipClass) {
  Trace<kSmallShipConverted>(ship, shipClass);
  RefitAndEmpty(ship, shipClass);
}

// A count of zero or less builds nothing, so callers may pass a surplus as a negative number. The
// first ship that can't be created ends the batch.
void BuildInWest(CKavrelDoc& doc, CClass* pClass, int n, bool bMoved = false) {
  for (; n > 0; --n) {
    CShip* const p = CreateAlliedShip(doc, pClass);
    if (TraceIf<kShipNotBuilt>(!p, pClass)) return;
    p->m_pLocation = doc.GetOffMapBase(kUsWestPort);
    if (bMoved) p->SetMoved();
    Trace<kSmallShipBuilt>(p);
  }
}

// ---- roles that old destroyers fill until there are new ships

enum EConverted { kMissingOnes, kAllOnceOneLacks, kAllIdle };
// The mode of conversion matters only before nNewFrom. kMissingOnes stops when the gap is filled,
// kAllOnceOneLacks takes all idle old destroyers as soon as one ship is missing, and kAllIdle
// takes them even when none is.
struct CRole {
  const char* pszOld;
  const char* pszNew;
  int nFrom;     // first turn
  int nNewFrom;  // that new ships are built
  int nWanted;   // 0: as many as the convoys and patrols lack
  EConverted converted = kMissingOnes;
  bool bNewHaveMoved = false;
};
// Between its two dates a role is filled by conversion, from the second on by building. Fast
// transports, for example, are converted from June 1940 to the end of 1942 and built from January
// 1943.
constexpr CRole kRoles[] = {
    {us_class::kOldAntiSub, us_class::kEscort, 0, TurnOf(1943, 1, 1), 0},
    {us_class::kOldMinesweeper, us_class::kNewMinesweeper, 0, TurnOf(1940, 6, 1), 12, kAllOnceOneLacks},
    {us_class::kOldFastTransport, us_class::kFastTransport, TurnOf(1940, 6, 1), TurnOf(1943, 1, 1), 6},
    {us_class::kOldMinelayer, us_class::kNewMinelayer, TurnOf(1943, 1, 1), TurnOf(1943, 4, 1), 6, kAllIdle, true}};

int GetMissing(CKavrelDoc& doc, const CRole& role, const CClass* pClass) {
  // A fixed number is compared with all ships of the class, wherever they are.
  if (role.nWanted > 0) return role.nWanted - doc.GetShipArray().GetShipsOfClass(pClass).GetSize();
  // Ships already waiting in the west are taken off: if the forces lack 9 escorts and 4 lie ready,
  // 5 are missing. The result is negative when more are waiting than needed.
  return GetMissingUsEscorts(doc) - GetShipsInWest(doc).GetShipsOfClass(pClass).GetSize();
}

void FillRole(CKavrelDoc& doc, const CRole& role) {
  if (doc.GetSinarioHeader().m_nDate < role.nFrom) return;
  const bool bNew = doc.GetSinarioHeader().m_nDate >= role.nNewFrom;
  // Only the class of the current period is counted. On the day new ships begin, converted ones no
  // longer fill the role, and the whole number is built.
  CClass* const pClass = FindClass(doc, bNew ? role.pszNew : role.pszOld);
  if (!pClass) return;
  int nMissing = GetMissing(doc, role, pClass);
  Trace<kSmallShips>(pClass, nMissing);
  if (bNew) return BuildInWest(doc, pClass, nMissing, role.bNewHaveMoved);
  if (nMissing <= 0 && role.converted != kAllIdle) return;
  for (CShip* p : GetShipsInWest(doc)) {
    if (p->m_pClass != g_pOldDestroyerClass || !p->IsNotMoved()) continue;
    Convert(*p, *pClass);
    // With 3 missing, kMissingOnes returns after the third conversion. In the other modes the
    // count may pass below zero while the loop goes on to the last idle destroyer.
    if (--nMissing == 0 && role.converted == kMissingOnes) return;
  }
}

// When new ships have come the old ones are destroyers again, and at last they go.
void RevertOldDestroyers(CKavrelDoc& doc) {
  CClass* const pOld = g_pOldDestroyerClass;
  if (!pOld) return;
  const int nDate = doc.GetSinarioHeader().m_nDate;
  // Leaves out ships that have moved, among them those that FillRole converted just before.
  const auto revert = [&](const char* pszClass) {
    for (CShip* p : GetShipsInWest(doc).GetShipsOfClass(FindClass(doc, pszClass)))
      if (p->IsNotMoved()) Convert(*p, *pOld);
  };
  if (nDate >= TurnOf(1943, 1, 1)) {
    revert(us_class::kOldFastTransport);
    for (const char* pszForce : {"米第１船団", "米第２船団", "米太平洋哨戒隊"})
      if (const CForce* const pForce = doc.GetForceArray().FindByName(pszForce))
        for (CShip* p : pForce->GetShips().GetShipsOfClass(FindClass(doc, us_class::kOldAntiSub))) {
          // Unlike the ships in port, these are taken out of their force whether they have moved
          // or not. They must be given a place in the west, since destroyers of the old class are
          // no longer wanted as escorts.
          Convert(*p, *pOld);
          p->m_pLocation = doc.GetOffMapBase(kUsWestPort);
        }
  }
  if (nDate >= TurnOf(1940, 6, 1)) revert(us_class::kOldMinesweeper);
  if (nDate >= TurnOf(1944, 1, 1)) {
    // Fetched after the conversions above, so destroyers turned back in this call are scrapped
    // with the rest. Old destroyers elsewhere survive until a later call finds them in port.
    const CShipArray worn = GetShipsInWest(doc).GetShipsOfClass(pOld);
    for (const CShip* p : worn) Trace<kSmallShipScrapped>(p);
    DeleteShips(doc, worn);
  }
}

// ---- repairs

void RepairAt(CKavrelDoc& doc, int nPort) {
  for (CShip* p : doc.GetShipArray().GetShipsAt(doc.GetOffMapBase(nPort))) {
    // A class without a body has nothing from which the repair could be worked out.
    if (p->IsUndamaged() || !p->m_pClass->m_pBody) continue;
    p->Repair(GetRepairWork(doc.GetSinarioHeader(), *p->m_pClass));
    // Even a partly repaired ship counts as moved, and so gets no refit in the same turn.
    p->SetMoved();
  }
}

// ---- refits of whole classes

struct CRefitPlan {
  int nFrom;
  const char* pszClass;
  const char* pszAddition;  // to the name of the class
};
// The target class is found by joining both names, so a class named ｶﾞﾄｰ改 must exist for the first
// plan to work.
constexpr CRefitPlan kRefits[] = {{TurnOf(1944, 9, 1), "ｶﾞﾄｰ", "改"}, {TurnOf(1944, 9, 1), "ﾊﾞﾗｵ", "改"}};
// Guns against aircraft, for the battleships from before the war. They keep fuel and ammunition.
constexpr CRefitPlan kAntiAirRefits[] = {{TurnOf(1943, 1, 1), "ﾈﾊﾞﾀﾞ", ":対空"},
                                         {TurnOf(1943, 1, 1), "ｱﾘｿﾞﾅ", ":対空"},
                                         {TurnOf(1943, 1, 1), "ﾃﾈｼｰ", ":対空"},
                                         {TurnOf(1943, 1, 1), "ｺﾛﾗﾄﾞ", ":対空"}};
// Only while Japan has many submarines.
constexpr int kManySubmarines = 70;
constexpr CRefitPlan kAntiSubRefits[] = {{TurnOf(1942, 9, 1), us_class::kAntiSubRefits[0], ":対潜"},
                                         {TurnOf(1942, 9, 1), us_class::kAntiSubRefits[1], ":対潜"},
                                         {TurnOf(1943, 1, 1), us_class::kAntiSubRefits[2], ":対潜"},
                                         {TurnOf(1943, 1, 1), us_class::kAntiSubRefits[3], ":対潜"},
                                         {TurnOf(1943, 4, 1), us_class::kAntiSubRefits[4], ":対潜"},
                                         {TurnOf(1943, 9, 1), us_class::kAntiSubRefits[5], ":対潜"}};

// Calls the work for each plan whose date has come. A plan with an unknown class at either end is
// skipped, so the class data may lack some refits.
template <class Work>
void ForDue(CKavrelDoc& doc, std::span<const CRefitPlan> plans, Work work) {
  for (const CRefitPlan& plan : plans) {
    const CClass* const pFrom = FindClass(doc, plan.pszClass);
    CClass* const pTo = FindClass(doc, std::string(plan.pszClass) + plan.pszAddition);
    if (doc.GetSinarioHeader().m_nDate >= plan.nFrom && pFrom && pTo) work(*pFrom, *pTo);
  }
}

void RefitInWest(CKavrelDoc& doc) {
  // The list is taken once, but each plan filters it by the class a ship has at that moment. The
  // moved mark keeps a ship from going through two plans in one turn.
  const CShipArray ships = GetShipsInWest(doc);
  ForDue(doc, kAntiAirRefits, [&](const CClass& from, CClass& to) {
    for (CShip* p : ships.GetShipsOfClass(&from))
      if (p->IsNotMoved()) RefitShip(*p, to);
  });
  const auto refitAll = [&](const CClass& from, CClass& to) {
    for (CShip* p : ships.GetShipsOfClass(&from))
      if (p->IsNotMoved()) RefitAndEmpty(*p, to);
  };
  // Counts Japanese boats by the nationality of their class, wherever they are. With 69 the refits
  // against submarines wait, with 70 they go ahead.
  const int nEnemies = doc.GetShipArray().GetSubmarines().Count(
      [](const CShip& boat) { return boat.m_pClass->m_nNationality == kJapanese; });
  Trace<kShipsAgainstSubs>(nEnemies);
  if (nEnemies >= kManySubmarines) ForDue(doc, kAntiSubRefits, refitAll);
  ForDue(doc, kRefits, refitAll);
  const CClass* const pLast = FindClass(doc, "ﾃﾝﾁ");
  CClass* const pSnorkel = FindClass(doc, "ｶﾞﾋﾟｰ");
  if (doc.GetSinarioHeader().m_nDate >= TurnOf(1946, 6, 1) && pLast && pSnorkel) refitAll(*pLast, *pSnorkel);
}

}  // namespace

void WorkOnShipsAtHome(CKavrelDoc& doc) {
  Trace<kShipsRepaired>();
  RepairAt(doc, kUsWestPort);
  RepairAt(doc, kBritishPort);
  RefitInWest(doc);
}

void ReplenishSmallShips(CKavrelDoc& doc) {
  // The roles come before the reverting, so destroyers turned back now can fill a role at the next
  // call at the earliest.
  for (const CRole& role : kRoles) FillRole(doc, role);
  RevertOldDestroyers(doc);
}

void ReplenishTransports(CKavrelDoc& doc) {
  constexpr int kMostInATurn = 10;
  const struct {
    CClass* pClass;
    int nWanted;
  } kKinds[] = {{g_pAlliedMediumTankerClass, 30}, {g_pLstClass, 40}, {g_pTroopTransportClass, 60}};
  const CNational* const pUsa = doc.GetNational(kNationUsa);
  if (TraceIf<kTransportsNeutral>(!pUsa || !pUsa->IsAlliedPower())) return;
  // Damaged ships and ships at sea don't count, so the stock in port is refilled after each fleet
  // that leaves.
  const CShipArray ships = GetShipsInWest(doc).GetUndamagedShips();
  for (const auto& kind : kKinds) {
    const int n = ships.GetShipsOfClass(kind.pClass).GetSize();
    Trace<kTransportsBuilt>(kind.pClass, n, kind.nWanted);
    // With 25 tankers 5 are built; with 12 landing ships 28 are missing, but only 10 are built in
    // this turn. A surplus gives a negative number and builds nothing.
    BuildInWest(doc, kind.pClass, std::min(kind.nWanted - n, kMostInATurn));
  }
}

/*
 * Gathers aircraft of a base or of the carriers of a force into one sortie, sends it off and picks
 * the height or hour of a raid. A CMuster holds the sortie and one source for the base or for each
 * carrier, with its launch level, light oil and bombs. Callers set a target or destination first,
 * since the distance limits the choice, then narrow the entries with Select, and call the Take
 * functions, which draw on the same supplies one after the other. Fly takes over the finished
 * sortie and returns the text for the trace.
 */
#include "ai/air_sorties.h"

#include <algorithm>

#include "data/forces/army_array.h"
#include "data/forces/force.h"
#include "data/forces/ship_array.h"
#include "data/world/base.h"
#include "data/world/rute.h"
#include "doc/kavrel_doc.h"
#include "orders/air/air_mission.h"
#include "orders/air/bombing_fits.h"
#include "orders/air/interception.h"
#include "platform/text.h"
#include "platform/trace_lines.h"

// nBombing is an index into this table, so its order has to match the numbers that a CBombings
// lists.
static bool Attacks(const CAir& air, int nSlot, int nBombing) {
  constexpr int kAttacks[] = {CAir::kDive, CAir::kTorpedoAttack, CAir::kGlide, CAir::kLevel};
  return air.GetAttackClass(nSlot, false, false) == kAttacks[nBombing];
}

CMuster::CMuster(CKavrelDoc& doc, CBasePoint& from, CEntries entries)
    : m_doc(doc), m_sortie{std::make_unique<CAirForce>(), {}} {
  constexpr int kUnlimited = 10000;
  GetUnit().m_nSide = kSideAllies;
  // The flight returns to where it started unless SetDestination gives it another end.
  GetUnit().m_pStart = GetUnit().m_pEnd = &from;
  if (CBase* const pBase = from.AsBase()) {
    m_nDeck = pBase->m_nAirfieldCapacity;
    CAirOrganize& group = m_sortie.groups.AddNew();
    group.m_pBase = pBase;
    // The supplies of a base start at 0 and are looked up by the first Take. Those of a carrier
    // are known at once.
    AddSource(group, pBase->m_AirList, entries, m_nDeck, 0, 0);
    return;
  }
  m_nDeck = kUnlimited;
  for (CShip* p : from.AsForce()->GetShips()) {
    // Each operational carrier becomes a group of its own, with its own launch level and fuel.
    if (!p->m_pAirList || !p->IsOperational() || p->m_pClass->GetTypeGroup() != kGroupCarrier) continue;
    CAirOrganize& group = m_sortie.groups.AddNew();
    group.m_pShip = p;
    AddSource(group, *p->m_pAirList, entries, p->m_pClass->m_nAirfield, p->m_nLightOil * 10, CAirOrganize::kUnlimited);
  }
}

void CMuster::FindSupplies(CBase& base) {
  constexpr int kPlenty = 1000000;
  CSource& source = m_sources.front();
  m_doc.GetArmyArray().GetArmiesAt(&base).GetFuelAndAmmo(source.nLightOil, source.fBombs);
  if (base.m_nBaseType == kBackyard) source.nLightOil = kPlenty;  // in Britain and the Soviet Union
  Trace<kMusterFrom>(source.nLightOil, source.fBombs);
}

void CMuster::AddSource(CAirOrganize& group, const CAirList& list, CEntries entries, int nLaunchLevel, int nLightOil,
                        double fBombs) {
  (group.*entries)(list);
  // Keeps the address of the group, so groups must stay where they are as long as the muster is in
  // use.
  m_sources.push_back({&group, nLaunchLevel, nLightOil, fBombs});
}

void CMuster::SetTarget(CBasePoint& target, int nMission, int nStrikeKind) {
  CAirForce& unit = GetUnit();
  unit.m_nMission = nMission;
  unit.m_nStrikeKind = nStrikeKind;
  unit.m_pTarget = &target;
  unit.m_nRange = GetPointDistance(*unit.m_pStart, target) * kKmPerMapUnit;
}

// Leaves m_pTarget alone; without a target Fly names m_pEnd as the goal.
void CMuster::SetDestination(CBase& base) {
  CAirForce& unit = GetUnit();
  unit.m_nMission = kTransfer;
  unit.m_pEnd = &base;
  unit.m_nRange = GetPointDistance(*unit.m_pStart, base) * kKmPerMapUnit;
}

void CMuster::AddEntries(CBase& from, CEntries entries) { (m_sources.front().pGroup->*entries)(from.m_AirList); }

void CMuster::Select(const CSelect& select) {
  for (const CSource& source : m_sources) {
    source.pGroup->ClearErrors();
    select(*source.pGroup);
    // Comes after the callback, so the launch level holds for whatever the callback has left or
    // chosen.
    source.pGroup->ExcludeAboveLaunchLevel(source.nLaunchLevel);
  }
}

int CMuster::Take(int nMost, const CFill& fill) {
  // The exchange lets the supplies be found once. A second search would give back the oil and
  // bombs that earlier flights of this muster have taken.
  if (CBase* const pBase = GetUnit().m_pStart->AsBase(); pBase && !std::exchange(m_bSupplied, true))
    FindSupplies(*pBase);
  int nTaken = 0;
  for (CSource& source : m_sources) {
    // fill can count nMost down, so the next carrier is asked only for what is still missing.
    if (nMost <= 0) break;
    const int n = fill(*source.pGroup, source.nLightOil, source.fBombs, nMost, GetUnit());
    if (n > 0) Trace<kMusterLeft>(source.nLightOil, source.fBombs);
    nTaken += n;
  }
  return nTaken;
}

int CMuster::TakeBombers(const CBombings& bombings, int nMost) {
  int nTaken = 0;
  // The order of the list is the order of preference: if 30 are wanted and the first kind gives
  // 20, the next is asked for 10.
  for (const int nBombing : bombings)
    nTaken +=
        Take(nMost - nTaken, [=](CAirOrganize& group, int& nLightOil, double& fBombs, int& nWanted, CAirForce& unit) {
          return group.FillByRange(nLightOil, fBombs, nWanted, unit, [=](const CAirOrganizeEntry& entry) {
            return Attacks(*entry.m_pType, entry.m_nEquipment, nBombing);
          });
        });
  return nTaken;
}

int CMuster::TakeFarthest(int nMost) {
  return Take(nMost, [](CAirOrganize& group, int& nLightOil, double& fBombs, int& nWanted, CAirForce& unit) {
    return group.FillByRange(nLightOil, fBombs, nWanted, unit);
  });
}

int CMuster::TakeInOrder(int nMost) {
  // Bombs are left out of account, as these aircraft only change their base.
  return Take(nMost, [](CAirOrganize& group, int& nLightOil, double&, int& nWanted, CAirForce& unit) {
    return group.FillAll(nLightOil, nWanted, unit);
  });
}

void CMuster::TakeEscort(int nMost) {
  // Without this, fighters already assigned to the sortie could be taken a second time as its
  // escort.
  for (const CSource& source : m_sources) source.pGroup->RemoveAssignedFromReady();
  Select([nKm = GetKm()](CAirOrganize& group) {
    group.KeepChosenSlots([=](const CAir& air) { return air.IsFighter() ? FindUnloadedSlot(air, nKm) : -1; });
  });
  TakeFarthest(nMost);
}

void CMuster::TakeGuide() {
  // A unit that has anything but fighters gets no guide. Otherwise one aircraft is added, if its
  // third bomb slot reaches far enough.
  if (!GetUnit().IsFightersOnly()) return;
  Select([nKm = GetKm()](CAirOrganize& group) {
    group.KeepChosenSlots([=](const CAir& air) {
      return air.m_bPby && air.m_aSlots[CAir::kBombSlot3].m_nRange >= nKm ? int{CAir::kBombSlot3} : -1;
    });
  });
  Take(1, [](CAirOrganize& group, int& nLightOil, double& fBombs, int&, CAirForce& unit) {
    return group.FillOne(nLightOil, fBombs, unit);
  });
}

namespace {

// The longest range of the bomb slots that carry a load, or 0 if none does.
int GetBombingRange(const CAir& air) {
  int nKm = 0;
  for (int i = CAir::kBombSlot1; i <= CAir::kBombSlot3; ++i)
    if (air.m_aSlots[i].m_nLoadKind != CAirEquipment::kNoLoad) nKm = std::max(nKm, air.m_aSlots[i].m_nRange);
  return nKm;
}

constexpr int kFewestOfType = 10;

}  // namespace

void SelectBestBombFits(CAirOrganize& group, int nKm) {
  group.KeepChosenSlots([=](const CAir& air) { return FindBestBombSlot(air, nKm); });
  group.ExcludeFloatPlanes();
}

void ExcludeRareTypes(CAirOrganize& group) {
  // Applies to bases only, as a carrier may have few of each type. 9 ready are left out, 10 stay.
  if (group.m_pBase) group.ExcludeIf([](const CAirOrganizeEntry& entry) { return entry.m_nReady < kFewestOfType; });
}

int GetStrikeReach(const CBasePoint& from) {
  if (const CBase* const pBase = from.AsBase()) return GetStrikeReach(pBase->m_AirList);
  // Adds up the types across the ships before the minimum of 10 is asked for: 6 on one carrier and
  // 5 on another count as 11.
  CAirList aboard;
  for (const CShip* p : from.AsForce()->GetShips())
    if (p->m_pAirList && p->IsOperational())
      for (const CAirEntry& entry : *p->m_pAirList) aboard.Of(entry.m_pType).m_nReady += entry.m_nReady;
  return GetStrikeReach(aboard);
}

// 0 means that no type can strike: too few ready, seaplanes, or no load.
int GetStrikeReach(const CAirList& list) {
  int nKm = 0;
  for (const CAirEntry& entry : list)
    if (entry.m_nReady >= kFewestOfType && !entry.m_pType->IsSeaplane())
      nKm = std::max(nKm, GetBombingRange(*entry.m_pType));
  return nKm;
}

CAct Fly(CKavrelDoc& doc, CAirSortie sortie, CStage& stage) {
  const CAirForce& unit = *sortie.pUnit;
  const CBasePoint& to = unit.m_pTarget ? *unit.m_pTarget : *unit.m_pEnd;
  // Has to be written before FlyMission, because unit refers into the sortie that is moved away
  // there.
  CAct act = Format("%s>%s ", unit.m_pStart->m_strName, to.m_strName);
  act += unit.m_nMission == kReconFlight ? "偵察" : Format("%d機", unit.GetAircraftCount());
  FlyMission(doc, std::move(sortie), stage);
  return act;
}

namespace {

// Enough aircraft to meet half of so many, and the room to rise.
bool HasFighters(const CBase& base, int nBombers) {
  // Half is rounded down: 41 bombers ask for 20 fighters and an airfield of 20.
  return base.m_nAirfieldCapacity >= nBombers / 2 && base.m_AirList.CountFighters(kReady) >= nBombers / 2;
}
bool HasNightInterceptors(const CBase& base, int nBombers) {
  const int nNight = base.m_AirList.CountNightInterceptors();
  // A raid of one has a half of 0, so the first test keeps a base without night interceptors from
  // passing. They must also be no fewer than the day interceptors.
  return nNight > 0 && base.m_nAirfieldCapacity >= nBombers / 2 && nNight >= nBombers / 2 &&
         nNight >= base.m_AirList.CountDayInterceptors();
}

CApproach FindApproach(CKavrelDoc& doc, const CAirForce& raid, bool bMayFlyHigh) {
  const int nBombers = raid.GetAircraftCount();
  CBase *pAtNight = nullptr, *pOnlyByDay = nullptr;  // the first bases near it that would intercept it
  for (const CPointNear& point : FindFriendlyPointsNear(doc, *raid.m_pTarget)) {
    CBase* const p = point.pPoint->AsBase();
    if (!p) continue;
    const bool bNight = HasNightInterceptors(*p, nBombers), bDay = HasFighters(*p, nBombers);
    Trace<kRaidInterceptors>(p, bNight, bDay);
    if (bNight && !pAtNight) pAtNight = p;
    // A base that can also intercept by night isn't noted here, since flying by night wouldn't
    // avoid it.
    if (bDay && !bNight && !pOnlyByDay) pOnlyByDay = p;
  }
  const bool bCanFlyHigh = raid.CountHighAltitudeAircraft() >= nBombers / 2;
  // Height is the answer to night interceptors and goes first, if half of the raid can fly high.
  // Failing that, a base that is strong only by day sends the raid into the night, even if another
  // one has night interceptors. Otherwise the default approach stands, with nobody feared.
  if (pAtNight && bMayFlyHigh && bCanFlyHigh) return {kBombingHigh, pAtNight};
  if (pOnlyByDay) return {kBombingNight, pOnlyByDay};
  return {};
}

}  // namespace

CApproach ChooseApproach(CKavrelDoc& doc, const CAirForce& raid, bool bMayFlyHigh) {
  const CApproach approach = FindApproach(doc, raid, bMayFlyHigh);
  Trace<kRaidHeight>(raid.GetAircraftCount(), raid.CountHighAltitudeAircraft(),
                     approach.nMission == kBombingHigh    ? "高高度"
                     : approach.nMission == kBombingNight ? "夜間"
                                                          : "低高度",
                     approach.pFeared);
  return approach;
}

/*
 * Carries out the player's orders for one slot of a yard's docks. The Can and Check methods only
 * look and tell what is possible. The methods that give orders test with them again before they
 * change anything, so a refused order leaves all as it was. Where an order alters a ship, the
 * watchers are told last, when ship and slot fit together again.
 */
#include "production/dock_orders.h"

#include <algorithm>

#include "data/forces/force.h"
#include "data/forces/ship_array.h"
#include "data/world/base.h"
#include "data/world/carry.h"
#include "data/world/sinario_header.h"
#include "doc/kavrel_doc.h"
#include "orders/fleet/organize.h"
#include "ui/data_watcher.h"

namespace {

// What the people of the yard must be up to.
constexpr int kCivilLevelToBuild = 90, kCivilLevelToRefit = 80, kCivilLevelToScrap = 70;

// Clears both directions: what this ship was to repair, and the links of other ships that have it
// as their target.
void ForgetRepairs(CKavrelDoc& doc, CShip& ship) {
  ship.m_pRepairTarget = {};
  for (CShip* p : doc.GetShipArray())
    for (CLink<CShip>& target : p->m_pRepairTarget)
      if (target == &ship) target = nullptr;
}

}  // namespace

// ---- classes

std::vector<CClass::CRefit> GetBuildableRefits(const CClass& type) {
  std::vector<CClass::CRefit> aRefits;
  for (const CClass::CRefit& refit : type.m_aRefits)
    if (refit.m_pClass && refit.m_pClass->m_nState == kClassBuildable) aRefits.push_back(refit);
  return aRefits;
}

// For a ship that lies in the dock already only the refits before the first empty slot count.
static bool HasBuildableRefit(const CClass& type, bool bStopAtGap = false) {
  // With three entries, one class that can't be built, one empty and one buildable, the answer is
  // true without bStopAtGap and false with it.
  for (const CClass::CRefit& refit : type.m_aRefits) {
    if (refit.m_pClass && refit.m_pClass->m_nState == kClassBuildable) return true;
    if (bStopAtGap && !refit.m_pClass) return false;
  }
  return false;
}

// Compared by class and kind against what can be built at this moment; a refit without a class is
// never offered.
static bool IsOffered(const CClass& type, const CClass::CRefit& refit) {
  return std::ranges::any_of(GetBuildableRefits(type), [&](const CClass::CRefit& offered) {
    return offered.m_pClass == refit.m_pClass && offered.m_nKind == refit.m_nKind;
  });
}

CClassArray GetBuildableClasses(CKavrelDoc& doc, int nGroup) {
  CClassArray classes;
  for (CClass* p : doc.GetClassArray())
    if (!p->m_bExcluded && p->m_nState == kClassBuildable && p->m_nNationality == kJapanese &&
        (nGroup < 0 || p->GetTypeGroup() == nGroup))
      classes.Add(p);
  return classes;
}

// ---- what a dock can do

void MoveIntoYard(CKavrelDoc& doc, CShip& ship, CBase& yard) {
  // The old place is kept and the ship moved first, so that the fleet no longer has it when patrol
  // and emptiness are tested. DissolveIfEmpty comes last, as the fleet may be gone after it.
  CBasePoint* const pPlace = ship.m_pLocation;
  ship.m_pLocation = &yard;
  if (!pPlace || !pPlace->IsForce()) return;
  auto& force = *pPlace->AsForce();
  CancelPatrolWithoutShip(force);
  DissolveIfEmpty(doc, force);
}

void TakeShipContents(CKavrelDoc& doc, CBase& yard, CShip& ship) {
  const int nAmmunition = static_cast<int>(ship.GetAmmunitionAboard());
  CSinarioHeader& header = doc.GetSinarioHeader();
  CMaterial& stock = yard.GetStockFor(header);
  stock.AddAmount(kHeavyOil, ship.m_nHeavyOil);
  stock.AddAmount(kLightOil, ship.m_nLightOil);
  stock.AddAmount(kAmmunition, nAmmunition);
  // A yard with a rail link passes aircraft and cargo on to the stockpile; one without keeps them
  // in its own lists.
  if (yard.m_bRailLinked) {
    if (ship.m_pAirList) ship.m_pAirList->ReturnToStockpile();
    if (ship.m_pCargoList) header.AddCargoToStockpile(*ship.m_pCargoList);
    header.AddMidgetSubmarines(ship.m_nMidgetSubmarines);
  } else {
    if (ship.m_pAirList) yard.m_AirList.AddAsUsed(*ship.m_pAirList);
    if (ship.m_pCargoList) {
      yard.m_LandList.AddCargoLandUnits(*ship.m_pCargoList);
      yard.m_StockMoved.AddCarryList(*ship.m_pCargoList);
    }
  }
  // Only now, after the contents have been added elsewhere. The lists are emptied but stay with
  // the ship, which may also have none.
  if (ship.m_pAirList) ship.m_pAirList->RemoveAll();
  if (ship.m_pCargoList) ship.m_pCargoList->RemoveAll();
  ship.m_nHeavyOil = ship.m_nLightOil = ship.m_nMidgetSubmarines = 0;
  ship.ClearAmmunition();
}

// The yard must have a dock record and outlive this object, which keeps references into it. nDock
// counts from 0.
CDockOrders::CDockOrders(CKavrelDoc& doc, CBase& yard, int nDock)
    : m_doc(doc), m_yard(yard), m_dock(*yard.GetDock()), m_nDock(nDock), m_slot(m_dock.m_aSlots[nDock]) {}

CShipArray CDockOrders::GetShipsInPort() const {
  return m_doc.GetShipArray().GetShipsAtBaseNotInDock(m_yard).CopySortedByClass();
}

// An empty dock can begin a new ship from level 90, and takes one in only if a ship lies in port.
// A refit needs level 80 and scrapping 70, also with a ship in the dock; repairs need none.
bool CDockOrders::CanBegin(EDockJob job) const {
  if (!m_slot.IsFinished()) return false;
  const int nCivilLevel = m_yard.m_nCivilLevel;
  if ((job == kDockRefit && nCivilLevel < kCivilLevelToRefit) ||
      (job == kDockScrapping && nCivilLevel < kCivilLevelToScrap))
    return false;
  if (!m_slot.IsOccupied()) {
    if (job == kDockNewShip) return nCivilLevel >= kCivilLevelToBuild;
    return !m_doc.GetShipArray().GetShipsAtBaseNotInDock(m_yard).IsEmpty();
  }
  // An order without a ship can only be cancelled, which counts as scrapping and needs the same
  // level.
  if (m_slot.m_pOrder) return job == kDockScrapping;
  if (m_slot.m_bPaused || m_slot.m_nJob == kDockScrapping) return false;
  const CClass& type = *m_slot.m_pShip->m_pClass;
  return (job == kDockRefit && HasBuildableRefit(type, true)) || (job == kDockScrapping && !type.m_bConcrete);
}

bool CDockOrders::CanUndock() const {
  const CShip* const pShip = m_slot.m_pShip;
  // An unfinished ship can leave once its lower structure is full, even if the upper one isn't.
  return pShip && m_slot.m_nJob != kDockScrapping && (!pShip->m_bUnderConstruction || pShip->IsLowerFull());
}

bool CDockOrders::CanPause() const { return m_slot.m_pShip && m_slot.m_nJob != kDockScrapping; }

CRefusal CDockOrders::CheckClass(const CClass& type) const {
  // A refusal is a text, and nullptr means that nothing speaks against it; callers test it like a
  // condition.
  if (type.m_nType == kMidgetSubmarine && !m_yard.m_bRailLinked) return "地方根拠地では建造不可";
  return m_dock.CanBuildIn(m_nDock, type.m_pBody->GetSizeClass()) ? nullptr : "船体サイズ過大";
}

// The reason that no other dock would remove counts most.
CRefusal CDockOrders::CheckShip(const CShip& ship, EDockJob job) const {
  const CClass& type = *ship.m_pClass;
  if (type.m_bConcrete && job == kDockRepair) return "コンクリート艦は修理不可";
  if (type.m_bConcrete && job == kDockScrapping) return "コンクリート艦は解体不可";
  if (job == kDockRefit && !HasBuildableRefit(type)) return "改装可能艦型無し";
  if (!m_dock.CanBuildIn(m_nDock, type.m_pBody->GetSizeClass())) return "船体サイズ過大";
  return job == kDockRepair && ship.IsUndamaged() ? "未損傷" : nullptr;
}

// ---- orders

bool CDockOrders::Build(CClass& type, int nNameId, const std::string& strName) {
  if (m_slot.IsOccupied() || !CanBegin(kDockNewShip) || CheckClass(type)) return false;
  m_slot.m_nJob = kDockNewShip;
  // This type is ordered by class alone: no ship is made, and the name isn't used.
  if (type.m_nType == kMidgetSubmarine) {
    m_slot.m_pOrder = &type;
    return true;
  }
  CShip& ship = m_doc.AddShip();
  ship.m_pClass = &type;
  if (type.m_nAircraft) ship.EnsureAirList();
  if (type.m_nCargo) ship.EnsureCargoList();
  ship.m_nNameId = nNameId;
  // The text counts only without a name id.
  if (nNameId < 0) ship.m_strName = strName;
  ship.m_bUnderConstruction = true;
  ship.m_nState = kShipInDock;
  ship.m_pLocation = &m_yard;
  m_slot.m_pShip = &ship;
  NotifyDataChanged(kShipChanged, &ship);
  return true;
}

bool CDockOrders::TakeIn(CShip& ship, EDockJob job, const CClass::CRefit& refit) {
  if (m_slot.IsOccupied() || !CanBegin(job) || ship.IsInDock() || !ship.LiesAtBase(m_yard) || CheckShip(ship, job))
    return false;
  if (job == kDockRefit && !IsOffered(*ship.m_pClass, refit)) return false;

  // Unloaded before the class can change below, so that aircraft and cargo are handled while the
  // ship is still what it was in port.
  TakeShipContents(m_doc, m_yard, ship);
  ship.m_nState = kShipInDock;
  ForgetRepairs(m_doc, ship);
  m_slot.m_pShip = &ship;
  m_slot.m_nJob = job;
  if (job == kDockScrapping) {
    if (!ship.m_bUnderConstruction) ship.RestoreStructure();  // its fleet keeps it until the turn's work begins
  } else {
    MoveIntoYard(m_doc, ship, m_yard);
    if (job == kDockRefit) ChangeClass(ship, refit);
    // Work on an unfinished ship goes on as building, whatever was asked for: one taken in for
    // repair gets kDockNewShip.
    if (ship.m_bUnderConstruction) m_slot.m_nJob = kDockNewShip;
  }
  NotifyDataChanged(kShipChanged, &ship);
  return true;
}

bool CDockOrders::Refit(const CClass::CRefit& refit) {
  if (!m_slot.m_pShip || !CanBegin(kDockRefit) || !IsOffered(*m_slot.m_pShip->m_pClass, refit)) return false;
  CShip& ship = *m_slot.m_pShip;
  ChangeClass(ship, refit);
  m_slot.m_nJob = ship.m_bUnderConstruction ? kDockNewShip : kDockRefit;
  NotifyDataChanged(kShipChanged, &ship);
  return true;
}

// What is taken off an unfinished ship is iron that can be used again.
void CDockOrders::ChangeClass(CShip& ship, const CClass::CRefit& refit) {
  CSinarioHeader& header = m_doc.GetSinarioHeader();
  // Refers to the class itself and not to the ship's link, so it still means the old class after
  // the change.
  const CClass& before = *ship.m_pClass;
  const int nIron = ship.ChangeClass(*refit.m_pClass, refit.m_nKind);
  if (ship.m_bUnderConstruction) {
    m_yard.GetStockFor(header).AddAmount(kIron, nIron);
  } else {
    // The totals count a finished ship under its new class instead of the old one; nIron isn't
    // credited for it.
    header.m_totalJapaneseObtained.CountClassDetailed(before, -1);
    header.m_totalJapaneseObtained.CountClassDetailed(*ship.m_pClass);
  }
}

bool CDockOrders::Scrap() {
  if (!m_slot.IsOccupied() || !CanBegin(kDockScrapping)) return false;
  // An order is dropped at once, while a ship is only marked here and stays in the slot for the
  // turn's work.
  if (m_slot.m_pOrder)
    m_slot.ClearJob();
  else
    m_slot.m_nJob = kDockScrapping;
  return true;
}

bool CDockOrders::Undock() {
  if (!CanUndock()) return false;
  // Taken before ClearJob, since the notice still needs the ship after the slot has been cleared.
  CShip& ship = *m_slot.m_pShip;
  ship.SetMoved();
  m_slot.ClearJob();
  NotifyDataChanged(kShipChanged, &ship);
  return true;
}

bool CDockOrders::TogglePause() {
  if (!CanPause()) return false;
  m_slot.m_bPaused = !m_slot.m_bPaused;
  return true;
}

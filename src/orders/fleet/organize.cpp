#include "orders/fleet/organize.h"

#include <map>
#include <set>

#include "data/world/base.h"
#include "data/world/sinario_header.h"
#include "doc/kavrel_doc.h"
#include "doc/ship_removal.h"
#include "ui/data_watcher.h"
#include "ui/question.h"

// ---- when ships have left their force

void DissolveIfEmpty(CKavrelDoc& doc, CForce& force, const char* pszHeadquarters) {
  if (doc.GetShipArray().HasShipAt(&force)) return;
  if (force.IsJapanese())
    Tell(force.GetName() + "は所属艦０の為解散します。" + NameLostHeadquarters(force, pszHeadquarters));
  DeleteForce(doc, &force);
}

static void DeleteEmptyForces(CKavrelDoc& doc) {
  std::set<const CBasePoint*> manned;
  for (const CShip* p : doc.GetShipArray()) manned.insert(p->m_pLocation);
  const CForceArray forces(doc.GetForceArray());
  for (CForce* p : forces)
    if (p->IsJapanese() && !manned.contains(p)) DeleteForce(doc, p);
}

void CancelPatrolWithoutShip(CForce& force) {
  if (!force.m_pPatrolShip || force.m_pPatrolShip->m_pLocation == &force) return;
  force.m_pPatrolShip = nullptr;
  force.m_pPatrolAir = nullptr;
}

void CancelPatrolsWithoutShip(CKavrelDoc& doc, const CBase& base) {
  for (CForce* p : doc.GetForceArray().GetForcesAtBase(base)) CancelPatrolWithoutShip(*p);
}

// ---- what all plans share

CShipArray GetPortShips(CKavrelDoc& doc, const CBase& base) {
  CShipArray ships = doc.GetShipArray().GetShipsAtBaseNotInDock(base);
  ships.RemoveIf([](const CShip& ship) { return ship.m_nNationality != kJapanese; });
  return ships;
}
CRefusal CheckPortShips(CKavrelDoc& doc, const CBase& base) {
  return GetPortShips(doc, base).IsEmpty() ? "在泊艦なし" : nullptr;
}

CFleetPlan::CFleetPlan(CKavrelDoc& doc, const CShipArray& ships, CForce& force) : m_doc(doc), m_pForce(&force) {
  for (CShip* p : ships) m_aShips.push_back({p, p->m_pLocation});
}

CShipArray CFleetPlan::GetShips(bool bInForce) const {
  CShipArray ships;
  for (const CPlaced& placed : m_aShips)
    if (placed.pShip && (placed.pPlace == m_pForce) == bInForce) ships.Add(placed.pShip);
  return ships;
}

CShipArray CFleetPlan::GetForceShips() const { return GetShips(true).CopySortedByClass(); }

CShipArray CFleetPlan::GetOtherShips() const {
  CShipArray ships = GetShips(false);
  if (m_order == kByClass) ships.SortByClass();
  if (m_order != kByLocation) return ships;
  std::map<const CBasePoint*, int> places;  // the port before its fleets, each in order of first appearance
  for (int i = 0; i < ships.GetSize(); ++i) {
    const CBasePoint* pPlace = GetPlace(*ships[i]);
    places.try_emplace(pPlace, pPlace->IsForce() ? i + 1 : 0);
  }
  ships.SortBy([&](const CShip& ship) { return places[GetPlace(ship)]; });
  return ships;
}

CBasePoint* CFleetPlan::GetPlace(const CShip& ship) const {
  const auto it = std::find_if(m_aShips.begin(), m_aShips.end(), [&](const CPlaced& p) { return p.pShip == &ship; });
  return it == m_aShips.end() ? nullptr : it->pPlace;
}

void CFleetPlan::Place(const CShip& ship, CBasePoint* pPlace) {
  for (CPlaced& placed : m_aShips)
    if (placed.pShip == &ship) placed.pPlace = pPlace;
}

bool CFleetPlan::Join(const CShip& ship) {
  const bool bCan = !GetRefusal(ship);
  if (bCan) Place(ship, m_pForce);
  return bCan;
}

void CFleetPlan::Leave(const CShip& ship) { Place(ship, m_pHome ? m_pHome : ship.m_pLocation.Get()); }

static int CountOfCategory(const CShipArray& ships, int nCategory) {
  return ships.Count([=](const CShip& ship) { return ship.m_pClass->GetShipCategory() == nCategory; });
}

// Why one more ship can't join those that are there.
static CRefusal CheckFleetLimits(const CShipArray& there, const CShip& ship, int nCarrierLimit) {
  static_assert(kFleetPlaces == 20, "the refusals tell the number");
  const auto isCarrier = [](const CShip& other) { return other.m_pClass->IsCarrierType(); };
  if (isCarrier(ship) && there.Count(isCarrier) >= nCarrierLimit) return "空母最大隻数オーバー";
  const int nCategory = ship.m_pClass->GetShipCategory();
  if (nCategory == kCategorySubmarine) return "編入不可";
  if (CountOfCategory(there, nCategory) < kFleetPlaces) return nullptr;
  return nCategory == kCategoryMajor   ? "大型艦最大２０隻迄"
         : nCategory == kCategorySmall ? "小型艦最大２０隻迄"
                                       : "商船最大２０隻迄";
}

static CRefusal CheckSquadronLimits(const CShipArray& there, const CShip& ship) {
  static_assert(kSquadronPlaces == 10, "the refusal tells the number");
  if (ship.m_pClass->GetShipCategory() != kCategorySubmarine) return "潜水隊編入不可";
  return CountOfCategory(there, kCategorySubmarine) >= kSquadronPlaces ? "潜水艦最大１０隻迄" : nullptr;
}

CRefusal CFleetPlan::CheckLimits(const CShip& ship) const {
  const CShipArray there = GetShips(true);
  return m_pForce->m_bFleet ? CheckFleetLimits(there, ship, m_doc.GetSinarioHeader().GetFleetCarrierLimit())
                            : CheckSquadronLimits(there, ship);
}

void CFleetPlan::PlaceShips() const {
  for (const CPlaced& placed : m_aShips)
    if (placed.pShip) placed.pShip->m_pLocation = placed.pPlace;
}

// ---- a new force

CNewForcePlan::CNewForcePlan(CKavrelDoc& doc, const CBase& base, CForce& force, bool bSails, const CShipArray& proposed)
    : CFleetPlan(doc, GetPortShips(doc, base), force), m_bSails(bSails) {
  for (const CShip* p : proposed) Join(*p);
}

CRefusal CNewForcePlan::GetRefusal(const CShip& ship) const {
  if (ship.m_bUnderConstruction) return "未竣工は編成不可";
  const CRefusal why = CheckLimits(ship);
  return !why && m_bSails && ship.IsMoved() ? "移動済" : why;
}

CRefusal CNewForcePlan::GetSailingRefusal() const {
  return m_bSails && GetForceShips().GetMinRange() == 0 ? "所属艦に残航続が０の艦がいる為出港出来ません" : nullptr;
}

// ---- the fleets of a port

CReorganizePlan::CReorganizePlan(CKavrelDoc& doc, CBase& base, CForce& force)
    : CFleetPlan(doc, GetPortShips(doc, base), force),
      m_base(base),
      m_forces(doc.GetForceArray().GetForcesAtBase(base)) {
  m_pHome = &base;
}

CRefusal CReorganizePlan::GetRefusal(const CShip& ship) const {
  return ship.m_bUnderConstruction ? "未竣工艦は編入できません" : CheckLimits(ship);
}

void CReorganizePlan::Apply() {
  PlaceShips();
  for (CForce* p : m_forces) DissolveIfEmpty(m_doc, *p, "\n尚、司令部%sも解散します。");
  DeleteEmptyForces(m_doc);
  CancelPatrolsWithoutShip(m_doc, m_base);
  NotifyDataChanged(kForceChanged);
}

// ---- a split

namespace {
std::unique_ptr<CForce> MakeSplitForce(const CForce& source) {
  auto pForce = source.Clone();
  pForce->m_strName = "新規部隊";
  pForce->m_strHeadquarters.clear();
  pForce->m_bNormalPatrol = true;
  pForce->m_nPatrolRadius = 0;
  pForce->m_bPatrolDone = false;
  return pForce;
}
}  // namespace

CSplitPlan::CSplitPlan(CKavrelDoc& doc, CForce& source) : CSplitPlan(doc, source, MakeSplitForce(source)) {}

CSplitPlan::CSplitPlan(CKavrelDoc& doc, CForce& source, std::unique_ptr<CForce> pNewForce)
    : CFleetPlan(doc, source.GetShips(), *pNewForce), m_source(source), m_pNewForce(std::move(pNewForce)) {
  m_order = kAsTheyLie;
}

CRefusal CSplitPlan::GetRefusal(const CShip& ship) const {
  if (ship.m_bUnderConstruction) return "未竣工艦揚搭不可";
  return GetOtherShips().GetSize() == 1 ? "全艦分割不可" : nullptr;
}

void CSplitPlan::Leave(const CShip& ship) {
  CFleetPlan::Leave(ship);
  m_order = kByClass;
}

CForce& CSplitPlan::Apply(const std::string& strName) {
  CForce& force = m_doc.GetForceArray().Add(std::move(m_pNewForce));
  PlaceShips();
  force.m_strName = strName;
  if (m_bHeadquartersGo) force.m_strHeadquarters = std::exchange(m_source.m_strHeadquarters, {});
  for (CForce* p : {&m_source, &force}) CancelPatrolWithoutShip(*p);
  // The Allies follow saved routes in other modes.
  const int nMode = force.m_nVoyageMode;
  const bool bSailsOn = nMode == kVoyageRute || nMode == kVoyagePlotted || (!force.IsJapanese() && force.m_pRute);
  bSailsOn ? force.PrepareRouteMove() : force.ClearRute();
  NotifyDataChanged(kForceChanged);
  return force;
}

// ---- new forces

std::unique_ptr<CForce> MakeForceAt(CBase& base, bool bFleet) {
  auto pForce = std::make_unique<CForce>();
  pForce->m_strName = bFleet ? "新規艦隊" : "新規潜水隊";
  pForce->m_bFleet = bFleet;
  pForce->m_bDayBattle = true;
  pForce->m_bPatrolBeforeDeparture = true;
  pForce->m_pLink = &base;
  pForce->m_ptPos = {-1, -1};
  return pForce;
}

CForce& FormForce(CKavrelDoc& doc, std::unique_ptr<CForce> pForce, CShipArray ships, bool bSails) {
  CForce& force = doc.GetForceArray().Add(std::move(pForce));
  const CBase& port = *force.m_pLink->AsBase();
  ships.SetLocation(&force);
  NotifyDataChanged(kForceChanged);
  if (force.m_bFleet && !bSails)
    for (CForce* p : doc.GetForceArray().GetForcesAtBase(port)) DissolveIfEmpty(doc, *p);
  DeleteEmptyForces(doc);
  CancelPatrolsWithoutShip(doc, port);
  return force;
}

void DissolveForce(CKavrelDoc& doc, CForce& force) {
  force.GetShips().SetLocation(force.m_pLink);
  DeleteForce(doc, &force);
}

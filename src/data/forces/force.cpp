/*
 * Handles the storage of fleets and submarine squadrons, their movement along a route, orders to
 * turn back, and the way home from beyond the map. A move starts with PrepareRouteMove, which
 * places the force on its route and sets the budget from its ships' ratings; MoveAlongRoute then
 * advances the position step by step, and EndMove marks force and ships as moved. Turning back
 * replaces the route by its reverse and can swap destination and departure. The force holds no
 * ship list: it asks the document for the ships each time.
 */
#include "data/forces/force.h"

#include "data/forces/ship_array.h"
#include "data/forces/special_mission.h"
#include "data/world/base.h"
#include "data/world/off_map_places.h"
#include "data/world/sinario_header.h"
#include "data/world/weather.h"
#include "doc/links.h"
#include "platform/text.h"
#include "platform/trace.h"

const char* const SpecialMissionNames[kMissionStateCount] = {"なし", "ｽﾀﾝﾊﾞｲ", "往路", "任務遂行中", "復路", "ｴﾝﾄﾞ"};
// Indexed by m_nVoyageMode, so each name has to stand at the number of its mode: entry 12 belongs
// to kVoyageLandingOut. The mode is stored as a number, so an entry put in between would change
// what saved numbers mean.
const char* const VoyageModeNames[kVoyageModeCount] = {
    "日本軍作戦航海",
    "日本軍航路航海",
    "日本軍経路航海",
    "特殊任務",
    "予備1",
    "予備2",
    "予備3",
    "予備4",
    "予備5",
    "予備6",
    "予備7",
    "予備8",
    "連合軍上陸艦隊往路",
    "連合軍上陸艦隊上陸戦",
    "連合軍上陸艦隊入港",
    "連合軍上陸艦隊揚搭",
    "連合軍上陸艦隊帰投準備",
    "連合軍上陸艦隊復路",
    "予備9",
    "連合軍迎撃出港",
    "連合軍迎撃ﾌﾘｰﾓｰﾄﾞ",
    "連合軍迎撃帰港",
    "予備10",
    "予備11",
    "予備12",
    "連合軍打撃往路",
    "連合軍打撃・200km手前停止",
    "連合軍打撃復路",
    "予備15",
    "予備16",
    "予備17",
    "連合軍補充往路",
    "連合軍補充在泊",
    "連合軍補充搭載済み",
    "連合軍補充復路",
    "予備18",
    "予備19",
    "連合軍帰港",
    "予備20",
    "予備21",
    "予備22",
    "予備23",
    "予備24",
    "連合軍回航",
    "連合軍回航帰還",
    "予備25",
    "予備26",
    "予備27",
    "予備28",
    "連合軍機動往路",
    "連合軍特殊機動艦隊往路",
    "連合軍機動往路200手前",
    "予備",
    "予備",
    "予備",
};

// ---- storage

std::unique_ptr<CForce> CForce::Clone() const {
  auto pClone = std::make_unique<CForce>();
  pClone->Copy(*this);
  return pClone;
}

void CForce::Copy(const CForce& other) {
  *this = other;
  // The assignment takes over the unstored fields too, so the marks of a move or battle under way
  // are cleared for the copy. Clone gets the same through this function.
  m_bMoveCap = false;
  m_bMoving = false;
  m_bStepMarker = false;
  m_nBattleStance = -1;
}

void CForce::Serialize(CArchive& ar) {
  CBasePoint::Serialize(ar);
  CStoredForm form(ar, 18);
  form(m_bFleet);
  form.SinceOrReset(2, m_nVoyageMode, kVoyageOperation);
  form.SinceOrReset(2, m_bSeaOperationDone);
  form.SinceOrReset(3, m_bLandOperationDone);
  form.SinceOrReset(3, m_bReconnoitred);
  form.SinceOrReset(3, m_bNormalPatrol, true);
  form.SinceOrReset(3, m_nPatrolRadius);
  form.SinceOrReset(4, m_ruteMove);
  form.SinceOrReset(4, m_nMorale, kMaxMorale);
  form.SinceOrReset(4, m_bDayBattle, true);  // a new force has it off
  form.SinceOrReset(4, m_bZigzag);
  form.SinceOrReset(4, m_bSurfaced, true);
  form.SinceOrReset(4, m_bPatrolBeforeDeparture);
  form.SinceOrReset(4, m_pRute);
  form.SinceOrReset(5, m_pPatrolShip);
  form.SinceOrReset(6, m_bPatrolDone);
  form.SinceOrReset(6, m_pPatrolAir);
  form.SinceOrReset(7, m_pDestination);
  form.SinceOrReset(7, m_pDeparture);
  // No field uses these two places, but they must still be passed so that the fields after them
  // keep their position.
  if (form.Has(8)) form.Reserved();
  if (form.Has(9)) form.Reserved();
  form.SinceOrReset(9, m_bDetected);
  form.SinceOrReset(10, m_bDetectionMessage);
  form.SinceOrReset(11, m_strHeadquarters);
  form.SinceOrReset(12, m_nInterceptors);
  form.SinceOrReset(13, m_ptMissionReturn, {-1, -1});
  form.SinceOrReset(13, m_nMissionLegs, -1);
  form.SinceOrReset(14, m_nMissionState, -1);
  form.SinceOrReset(15, m_bMissionReturn);
  form.SinceOrReset(16, m_nOperationTurns);
  form.SinceOrReset(17, m_bRefuellingFleet);
  form.SinceOrReset(18, m_bDetectionMessageBefore);
  ar.LimitKind(m_nVoyageMode, kVoyageModeCount, kVoyageOperation);
  ar.LimitKind(m_nMissionState, kMissionStateCount, -1);
}

void CForce::FixupLinks(CArchive& ar) {
  CBasePoint::FixUpLink(ar);
  m_ruteMove.FixupLinks(ar);
  // Each side's routes are a table of their own.
  CRuteArray& rutes = IsJapanese() ? DocOf(ar).GetRuteArray() : DocOf(ar).GetUsaRuteArray();
  m_pRute.FixUp(
      ar, [&](const CRute* p) { return rutes.IndexOf(p); }, [&](int i) { return rutes.GetAt(i); });
  FixUpLinks(ar, m_pPatrolShip, m_pPatrolAir);
  FixUpPoint(ar, m_pDestination);
  FixUpPoint(ar, m_pDeparture);
}

// ---- names and ships

std::string CForce::GetName() const {
  if (IsJapanese() || CheckFlags[CF_DATA_FREE] || ActiveDoc().GetSinarioHeader().IsOn(kSetEnemyFleetNames))
    return m_strName;
  return m_bFleet ? "敵艦隊" : "敵潜水隊";
}

void CForce::SetAlliedName(int nNumber) {
  m_strName = Format(m_bFleet ? "連合軍第%d艦隊" : "連合軍第%d潜水隊", nNumber);
}

bool CForce::IsAtBase() const { return m_pLink && m_pLink->IsBase(); }
CShipArray CForce::GetShips() const { return ActiveDoc().GetShipArray().GetShipsAt(this); }

// ---- movement

int CForce::GetMoveRating(const CShipArray& ships) const {
  if (!IsSurfaced()) return ships.GetMinSubmergedMove();
  int nRating = ships.GetMinSurfaceMove();
  // Zigzag halves and rounds up: 9 gives 5, while 3 and less stay. The cap comes after it, so 20
  // becomes 10 and then 9. Submerged forces have returned above and are subject to neither.
  if (m_bZigzag && nRating > 3) nRating = (nRating + 1) / 2;
  return m_bMoveCap ? std::min(nRating, 9) : nRating;
}

void CForce::SetMoveBudget() {
  m_ruteMove.SetMoveBudget(GetStepsInTurn(GetMoveRating(GetShips())) * CRuteMove::kCountedStep);
}

void CForce::PrepareRouteMove() {
  // A force at sea without a place on its route starts at point 0; one in base keeps its negative
  // index. The test needs the base link, which MoveAlongRoute cuts, so this has to run before the
  // first step.
  if (!IsAtBase() && m_ruteMove.GetPointIndex() < 0) m_ruteMove.SetPointIndex(0);
  m_ruteMove.SeekTo(m_ptPos);
  SetMoveBudget();
  m_ruteMove.SetLastPoint(m_ptPos);
}

void CForce::SetMoveCap(bool bCap) {
  m_bMoveCap = bCap;
  // The cap acts only through the rating, so the budget has to be worked out again at once.
  SetMoveBudget();
}

bool CForce::MoveAlongRoute() {
  m_pLink = nullptr;
  const CRuteMove::CStepResult step = m_ruteMove.Step();
  if (step.pt.IsSet()) m_ptPos = step.pt;  // at the end of the route it stays where it is
  return step.bCounted;
}

void CForce::SetRute(const CRute& rute) { m_ruteMove.SetRute(rute); }

void CForce::ClearRute() {
  m_ruteMove.Reset();
  m_pRute = nullptr;
}

CPoint CForce::GetNextRutePoint() { return m_ruteMove.PeekNext(); }
void CForce::GetRemainingRute(CRute& rute) { m_ruteMove.GetRemainingRute(rute, m_ptPos); }
int CForce::GetRemainingKm() { return m_ruteMove.GetRemainingKm(m_ptPos); }

void CForce::EndMove() {
  m_bSeaOperationDone = true;
  m_bMoving = false;
  GetShips().SetAllMoved();
}

void CForce::ResetTurnFlags() {
  m_nPatrolRadius = 0;
  m_bPatrolDone = false;
  m_bSeaOperationDone = false;
  m_bLandOperationDone = false;
  m_bDetected = false;
}

int CForce::ConsumeMorale(int n) {
  // With morale 3, a demand for 5 takes and returns 3, so morale doesn't fall below 0.
  const int nTaken = std::min(n, m_nMorale);
  m_nMorale -= nTaken;
  return nTaken;
}

void CForce::RestoreDetectionMessage() {
  // Sets the flag again but never clears it, and only for a force found this turn;
  // SaveDetectionMessage must have run before.
  if (m_bDetected && m_bDetectionMessageBefore) m_bDetectionMessage = true;
}

// ---- orders to turn back

void CForce::FollowReverseRute() {
  CRute reverse = m_ruteMove;
  reverse.Reverse();
  m_pRute = ActiveDoc().GetUsaRuteArray().FindSame(reverse);
  SetRute(reverse);  // also where the table doesn't know this way: nobody stays at sea for want of it
}

void CForce::ReverseRute() {
  FollowReverseRute();
  SwapEndBases();
}

void CForce::StartReturn(int nMode) {
  ReverseRute();
  m_nVoyageMode = nMode;
}

void CForce::StartLandingReturn() {
  // A second call would reverse the way home into the way out again, so a fleet already returning
  // is left alone.
  if (m_nVoyageMode == kVoyageLandingReturn) return;
  FollowReverseRute();
  // A fleet that came from a base on the map stays tied to its landing place; only these two call it home.
  const bool bOffMap = m_pDeparture && m_pDeparture->IsBase() && m_pDeparture->AsBase()->m_bOffMap;
  if (bOffMap || (m_pDeparture && m_pDeparture->m_strName == "ｱｯｽﾞ")) SwapEndBases();
  m_nVoyageMode = kVoyageLandingReturn;
}

void CForce::AbortSpecialMission() {
  if (m_nMissionState != kMissionOutbound) return;
  m_nMissionState = kMissionReturn;
  // The base's number less kFirstMissionArea gives the mission. The legs become the rest of its
  // total: 6 legs with a count of 4 leave 2. At any other place only the state changes.
  const int nMission = IsAtBase() ? ActiveDoc().GetOffMapBaseIndex(m_pLink->AsBase()) - kFirstMissionArea : -1;
  if (nMission >= 0 && nMission < kMissionCount) m_nMissionLegs = kSpecialMissions[nMission].nLegs - m_nMissionLegs;
}

bool CForce::IsBeyondMap() const { return IsAtBase() && m_pLink->AsBase()->m_bOffMap; }

void CForce::ReturnToMap() {
  // A negative x means that no return point is set, and the position of the linked base serves
  // instead. That needs the link, so it is cut only afterwards.
  m_ptPos = m_ptMissionReturn.x >= 0 ? m_ptMissionReturn : m_pLink->m_ptPos;
  m_pLink = nullptr;
  m_nVoyageMode = kVoyageOperation;
  m_nMissionState = kMissionNone;
  m_nMissionLegs = 0;
  m_bMissionReturn = false;
  m_bSeaOperationDone = true;
  CShipArray ships = GetShips();
  ships.SetAllMoved();
  for (CShip* p : ships) p->m_nHeavyOil = std::max(p->m_nHeavyOil, 0);  // a mission may take more than there was
}

// ---- places at the edge of the map

int CForce::GetOffMapBaseAt(CPoint point) const {
  enum EEdge { kEast, kSouth, kWest };
  struct CZone {
    int nArea;
    EEdge edge;
    int nSea;
  };
  static constexpr CZone kZones[] = {
      {9, kEast, 0},    {18, kEast, 1},   {29, kEast, 2},   {38, kEast, 3},  {49, kEast, 4},  {58, kEast, 5},
      {69, kEast, 6},   {78, kEast, 7},   {78, kSouth, 7},  {77, kSouth, 8}, {76, kSouth, 9}, {75, kSouth, 10},
      {72, kSouth, 11}, {71, kSouth, 12}, {70, kSouth, 13}, {70, kWest, 13}, {60, kWest, 14}, {50, kWest, 15},
  };
  if (point.x == -1) point = m_ptPos;
  // Each zone is the strip of a weather area along one edge: for area 18 the left side moves to
  // 1015, and a point inside gives kFirstPatrolSea + 1. Areas 78 and 70 are listed twice, once for
  // each of two edges; both entries give the same sea, so their order doesn't matter in the
  // corners.
  for (const CZone& zone : kZones) {
    CRect rect = CWeather::GetAreaRect(zone.nArea);
    if (zone.edge == kEast) rect.left = 1015;
    if (zone.edge == kSouth) rect.top = 651;
    if (zone.edge == kWest) rect.right = 9;
    if (rect.Contains(point)) return kFirstPatrolSea + zone.nSea;
  }
  return -1;
}

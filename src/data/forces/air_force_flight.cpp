// The flight of an air unit on the map.
#include "data/forces/air_force.h"
#include "data/world/base.h"
#include "data/world/rute.h"

namespace {

// The last places inside the map: units from beyond it enter there.
constexpr int kLeftEdge = 1;
constexpr int kTopEdge = 1;
constexpr int kRightEdge = 1022;
constexpr int kBottomEdge = 658;

// A missing point gives a default CPoint, so callers may pass null.
CPoint PositionOf(const CBasePoint* pPoint) { return pPoint ? pPoint->GetPosition() : CPoint{}; }

// Null for a missing point, a point that is no base, and a base on the map, so the result serves
// as a test as well.
const CBase* AsOffMapBase(const CBasePoint* pPoint) {
  const CBase* const pBase = pPoint ? pPoint->AsBase() : nullptr;
  return pBase && pBase->m_bOffMap ? pBase : nullptr;
}

// Where a transfer from beyond the map comes in: the nearer of two edges.
CPoint EntryPoint(const CBase& from, CPoint to) {
  // The distances to the bottom and right edges are compared. A target at 900, 600 is 60 from the
  // bottom and 124 from the right, so the unit enters at 900, 658. A tie goes to the right edge.
  if (from.m_nBaseType == kUsWestCoast)
    return 660 - to.y < 1024 - to.x ? CPoint{to.x, kBottomEdge} : CPoint{kRightEdge, to.y};
  // The same for the top and left edges: a target at 50, 300 is entered from 1, 300.
  return to.y < to.x ? CPoint{to.x, kTopEdge} : CPoint{kLeftEdge, to.y};
}

}  // namespace

// A linked target gives its present position; without one the stored place is used.
CPoint CAirForce::GetTargetPosition() const { return m_pTarget ? PositionOf(m_pTarget) : m_ptTarget; }

bool CAirForce::HasTargetOfItsOwn() const {
  // The range goes by the order of the mission numbers, so a mission inserted between these two
  // would count as having a target.
  return m_nMission == kReconFlight || (m_nMission >= kBombingLow && m_nMission <= kPassingNight) ||
         m_nMission == kAirborneLanding;
}

// The length of the whole flight: one way for transfers, there and back for bombing, and by way of
// the target to the end point for passing missions. Interceptions and counterattacks have fixed
// lengths, and missions not named here give 0.
int CAirForce::GetFlightDistance() const {
  const CPoint start = PositionOf(m_pStart);
  const CPoint end = PositionOf(m_pEnd);
  const CPoint target = GetTargetPosition();
  switch (m_nMission) {
    case kTransfer:
    case kAutoTransfer:
      return PointDistance(start, end) * kKmPerMapUnit;
    case kReconFlight:
    case kBombingLow:
    case kBombingHigh:
    case kBombingNight:
    case kAirborneLanding:
      return PointDistance(start, target) * kKmPerMapUnit * 2;
    case kRegularPatrol:
    case kTemporaryPatrol:
      return m_nRange * kKmPerMapUnit * 2;
    case kPassingLow:
    case kPassingHigh:
    case kPassingNight:
      return (PointDistance(start, target) + PointDistance(end, target)) * kKmPerMapUnit;
    case kInterceptLow:
    case kInterceptHigh:
    case kInterceptNight:
    case kInterception:
      return 140;
    case kCounterAttack:
      return 100;
    default:
      return 0;
  }
}

// Path, direction and outward flag are set together here, so that they always belong to the same
// leg.
void CAirForce::SetPath(CPoint from, CPoint to, bool bOutward) {
  m_nPathDirection = m_path.Init(from, to);
  m_bOutward = bOutward;
}

// The order of the tests matters. A target of its own decides first. Strategic missions then use
// the right edge: from beyond the map they enter there level with the target, from a base on the
// map they leave there level with the start.
void CAirForce::StartFlightPath() {
  const CPoint start = PositionOf(m_pStart);
  const CPoint end = PositionOf(m_pEnd);
  const CPoint target = GetTargetPosition();
  const CBase* pOffMap = AsOffMapBase(m_pStart);
  if (HasTargetOfItsOwn())
    SetPath(start, target, true);
  else if (IsStrategicMission(m_nMission) && pOffMap)
    SetPath({kRightEdge, target.y}, target, true);
  else if (IsStrategicMission(m_nMission))
    SetPath(start, {kRightEdge, start.y}, true);
  else if (m_nMission == kTransfer && pOffMap &&
           (pOffMap->m_nBaseType == kUsWestCoast || pOffMap->m_nBaseType == kBackyard))
    SetPath(EntryPoint(*pOffMap, end), end, true);
  else
    SetPath(start, end, true);
}

// The outward flag stays as it is, unlike in the other Start methods.
void CAirForce::StartWestEdgeApproach() {
  const CPoint target = GetTargetPosition();
  SetPath({kLeftEdge, target.y}, target, m_bOutward);
}

void CAirForce::StartWestEdgeDeparture() {
  const CPoint target = GetTargetPosition();
  SetPath(target, {kLeftEdge, target.y}, false);
}

// A unit with a target of its own flies from there to m_pEnd, which need not be where it started.
// Strategic missions fly their outward leg in reverse.
void CAirForce::StartReturnPath() {
  const CPoint start = PositionOf(m_pStart);
  const CPoint target = GetTargetPosition();
  if (HasTargetOfItsOwn())
    SetPath(target, PositionOf(m_pEnd), false);
  else if (IsStrategicMission(m_nMission) && AsOffMapBase(m_pStart))
    SetPath(target, {kRightEdge, target.y}, false);
  else if (IsStrategicMission(m_nMission))
    SetPath({kRightEdge, start.y}, start, false);
  else
    SetPath(start, PositionOf(m_pEnd), false);
}

// Returns false without moving once the end is reached, so it can drive a loop.
bool CAirForce::StepFlight() {
  if (m_path.IsAtEnd()) return false;
  m_path.Advance();
  return true;
}

/*
 * Turns the state of a base or force into a row number of a mark sheet and draws nothing itself.
 * The rows depend on the objects passed in, on the CF_DATA_FREE flag and, for base marks, on which
 * source the document's work currently holds. Where there is nothing to show, the answer is -1,
 * false or an empty optional, so callers must test for it before using a row.
 */
#include "map/unit_marks.h"

#include <algorithm>
#include <iterator>

#include "combat/land/retreat_order.h"
#include "data/forces/force.h"
#include "data/world/base.h"
#include "doc/kavrel_doc.h"
#include "doc/work/land_operation_work.h"
#include "doc/work/transport_work.h"
#include "orders/overland_reach.h"
#include "platform/trace.h"

int GetBaseMarkRow(CKavrelDoc& doc, const CBase& base) {
  const CTransportWork& work = *doc.Work().m_pTransport;
  // Rows of the same sheet serve both uses: 0 and 3 while a destination is picked, otherwise the
  // row of a side.
  constexpr int kOutOfReach = 3;
  const auto mark = [](CRefusal why) { return why ? kOutOfReach : 0; };
  // The first source that is set decides, so the order of these tests matters if more than one is
  // set.
  if (work.m_pTransportStartBase) return mark(CheckTransportLeg(base));
  if (work.m_pRailMoveSource) return mark(CheckRailMove(doc, base));
  if (work.m_pArmyMoveSource) return mark(CheckArmyMove(doc, base));
  if (work.m_pRailTransportSource) return mark(CheckRailTransport(base));
  if (doc.Work().m_pLandOperation->m_pLostBase) return mark(CheckRefuge(doc, base));
  return base.IsUnarmed() ? kSideJapan : base.m_nSide;
}

int GetSubMarkRow(const CBase& base, int nSetting) {
  switch (nSetting) {
    case 0:
    case 1:
      return base.m_nResourceKind;
    case 2:
    case 3:
      return base.m_nFactoryKind;
    case 4:
    case 5:
      if (!base.IsJapanese() && !CheckFlags[CF_DATA_FREE]) return -1;
      return base.m_nEngineerMission == kNoEngineerMission ? -1 : base.m_nEngineerMission;
  }
  return -1;
}

bool IsForceShown(const CForce& force, EMap map) {
  // This comes before the flag below, so even with all data free a moving force, or one linked to
  // a base, has no mark.
  if (force.m_bMoving || (force.m_pLink && force.m_pLink->IsBase())) return false;
  if (CheckFlags[CF_DATA_FREE] || force.IsJapanese()) return true;
  return force.m_bDetected && (map == kMainMap ? force.IsSurfaced() : force.m_bFleet);
}

int GetForceMarkRow(const CForce& force) {
  // Each side has eight rows, and three yes-or-no properties choose among them. A submarine
  // squadron of side 1 whose voyage mode isn't kVoyageOperation and whose sea operation is done
  // gets 8 + 1 + 4 + 2 = 15.
  return 8 * force.m_nSide + force.IsSubmarineSquadron() + 4 * (force.m_nVoyageMode != kVoyageOperation) +
         2 * force.m_bSeaOperationDone;
}

// The number of bounds that the value reaches.
template <class Bounds>
static int GetClass(int nValue, const Bounds& bounds) {
  // The bounds must ascend. A value equal to a bound has reached it: 10 in {1, 10, 30, 100} gives
  // 2, and 0 gives 0.
  return static_cast<int>(std::upper_bound(std::begin(bounds), std::end(bounds), nValue) - std::begin(bounds));
}

std::optional<int> GetAirfieldMarkRow(const CBase& base) {
  constexpr int kGroundCrews[] = {1, 10, 30, 100}, kCapacities[] = {60, 80, 110}, kFuel[] = {1, 500};
  if (!base.IsOwn() || !base.CanOperateLandAircraft()) return {};
  const int nCrew = base.m_LandList.GetMaintenanceTroopTotal();
  const int nFuel = base.GetMaterialTotal(kLightOil);
  // Five crew classes, four capacity classes and three fuel classes make rows 0 to 59. Fuel counts
  // backwards, so the fullest stock comes first: crew 10, capacity 80 and fuel 500 give 2 + 5 * 2
  // + 20 * 0 = 12. A new bound in a list changes the factors after it.
  return GetClass(nCrew, kGroundCrews) + 5 * GetClass(base.m_nAirfieldCapacity, kCapacities) +
         20 * (2 - GetClass(nFuel, kFuel));
}

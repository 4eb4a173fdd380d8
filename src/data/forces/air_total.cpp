/*
 * Counts aircraft in two grids, ready and used, by basing and role, and keeps the load and room of
 * ships and tallies by role beside them. The Add methods accumulate, so a source added twice
 * counts twice. Lists of bases and ships go through AddAirList, while units and organised groups
 * are entered into the grids directly.
 */
#include "data/forces/air_total.h"

#include <numeric>

#include "data/forces/air_force.h"
#include "data/forces/air_list.h"
#include "data/forces/air_organize.h"
#include "data/forces/ship_array.h"
#include "data/world/base.h"

// The sign is a factor: 1 adds the other total and -1 takes it off. A new count has to be added
// here too, or differences would miss it.
void CAirTotal::Combine(const CAirTotal& other, int nSign) {
  for (size_t i = 0; i < m_aReady.size(); ++i)
    for (size_t j = 0; j < m_aReady[i].size(); ++j) {
      m_aReady[i][j] += nSign * other.m_aReady[i][j];
      m_aUsed[i][j] += nSign * other.m_aUsed[i][j];
    }
  m_nCarrierLoad += nSign * other.m_nCarrierLoad;
  m_nCarrierRoom += nSign * other.m_nCarrierRoom;
  m_nFloatPlaneLoad += nSign * other.m_nFloatPlaneLoad;
  m_nFloatPlaneRoom += nSign * other.m_nFloatPlaneRoom;
  for (size_t i = 0; i < m_aRoleTallies.size(); ++i) m_aRoleTallies[i] += nSign * other.m_aRoleTallies[i];
}

void CAirTotal::SerializeTallies(CArchive& ar) {
  CStoredForm form(ar, 2, CStoredForm::kOptional);
  if (form.Has(2)) {
    form(m_aRoleTallies);
    return;
  }
  // Older forms hold other data here, which is passed over, and the tallies start at zero.
  form.Reserved(72);  // two grids
  m_aRoleTallies = {};
}

void CAirTotal::AddAirList(const CAirList* pList) {
  if (!pList) return;
  for (const CAirEntry& entry : *pList) {
    const CAir& air = *entry.m_pType;
    m_aReady[air.m_nBasing][air.m_nRole] += entry.m_nReady;
    // Landing aircraft count as used: 3 used and 2 landing add 5.
    m_aUsed[air.m_nBasing][air.m_nRole] += entry.m_nUsed + entry.m_nLanding;
  }
}

void CAirTotal::AddBase(const CBase* pBase) {
  if (pBase) AddAirList(&pBase->m_AirList);
}

void CAirTotal::AddShip(const CShip& ship) {
  if (!ship.m_pAirList) return;
  // The aircraft count even if the ship is overloaded or not operational. Only its load and room
  // are left out then.
  AddAirList(ship.m_pAirList.get());
  const CClass& shipClass = *ship.m_pClass;
  const int nLoad = ship.m_pAirList->GetSpaceUsed();
  // A capacity of 60 with 45 taken leaves 15. More aboard than the class holds makes this
  // negative.
  const int nRoom = shipClass.m_nAircraft - nLoad;
  if (nRoom < 0 || !ship.IsOperational()) return;
  if (shipClass.m_bCarrierAircraft) {
    m_nCarrierLoad += nLoad;
    m_nCarrierRoom += nRoom;
  }
  // This is no alternative to the test above: a class that meets both adds its load and room to
  // both.
  if (shipClass.m_bShipSeaplanes || shipClass.m_bSubmarineAircraft) {
    m_nFloatPlaneLoad += nLoad;
    m_nFloatPlaneRoom += nRoom;
  }
}

void CAirTotal::AddShips(const CShipArray& ships) {
  for (const CShip* p : ships) AddShip(*p);
}

void CAirTotal::AddAirForce(const CAirForceData& unit) {
  // A unit's aircraft all count as ready, and slots without a type are empty.
  for (const CAirForceData::CSlot& slot : unit.m_aSlots)
    if (slot.m_pType) m_aReady[slot.m_pType->m_nBasing][slot.m_pType->m_nRole] += slot.m_nCount;
}

void CAirTotal::AddAirOrganize(const CAirOrganize& group) {
  const CAir* pPrevious = nullptr;
  for (int i = 0; i < group.GetListSize(); ++i) {
    const CAir* pType = group[i].m_pType;
    // A type has an entry for each of its fits, all with the same counts.
    if (pType == pPrevious) continue;
    // Assigned aircraft are left out, so the unit made from the group can be added as well without
    // counting them twice. Of 10 ready with 7 assigned, 3 are added here.
    m_aReady[pType->m_nBasing][pType->m_nRole] += group.GetReadyLeftOfType(i);
    m_aUsed[pType->m_nBasing][pType->m_nRole] += group[i].m_nUsed;
    pPrevious = pType;
  }
}

void CAirTotal::AddByRole(const CAir& type, int n) {
  // Missiles stay out of these tallies, though the grids include them.
  if (!type.IsGuidedMissile()) m_aRoleTallies[type.m_nRole] += n;
}

void CAirTotal::AddAirListByRole(const CAirList* pList) {
  if (!pList) return;
  for (const CAirEntry& entry : *pList) AddByRole(*entry.m_pType, entry.GetTotal());
}

static int GetCell(const CAirTotal::CGrid& grid, int nBasing, int nRole) {
  const auto& row = grid[nBasing];
  // kRoles, one past the last role, asks for the sum of the row.
  return nRole == CAir::kRoles ? std::accumulate(row.begin(), row.end(), 0) : row[nRole];
}

int CAirTotal::GetReadyCount(int nBasing, int nRole) const { return GetCell(m_aReady, nBasing, nRole); }
int CAirTotal::GetUsedCount(int nBasing, int nRole) const { return GetCell(m_aUsed, nBasing, nRole); }

int CAirTotal::SumRoles(int nFirst, int nCount) const {
  int nSum = 0;
  for (int nBasing = 0; nBasing < CAir::kBasings; ++nBasing)
    for (int nRole = nFirst; nRole < nFirst + nCount; ++nRole) nSum += GetCount(nBasing, nRole);
  return nSum;
}

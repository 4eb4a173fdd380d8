// Aircraft added up by basing and role, and the room they take on ships.
#pragma once

#include <array>

#include "data/forces/air.h"
#include "data/forces/stock_list.h"

class CAirForceData;
class CAirList;
class CAirOrganize;
class CBase;
class CShip;
class CShipArray;

class CAirTotal {
 public:
  using CGrid = std::array<std::array<int, CAir::kRoles>, CAir::kBasings>;  // [basing][role]

  CGrid m_aReady{};
  CGrid m_aUsed{};
  int m_nCarrierLoad = 0;
  int m_nCarrierRoom = 0;  // what is left free
  int m_nFloatPlaneLoad = 0;
  int m_nFloatPlaneRoom = 0;
  std::array<int, 4> m_aRoleTallies{};  // without missiles; the only part that is stored

  void Clear() { *this = CAirTotal(); }
  void Add(const CAirTotal& other) { Combine(other, 1); }
  void Subtract(const CAirTotal& other) { Combine(other, -1); }
  void SerializeTallies(CArchive& ar);

  void AddAirList(const CAirList* pList);
  void AddBase(const CBase* pBase);
  void AddShip(const CShip& ship);
  void AddShips(const CShipArray& ships);
  void AddAirForce(const CAirForceData& unit);
  void AddAirOrganize(const CAirOrganize& group);  // what stays behind
  void AddByRole(const CAir& type, int n);
  void AddAirListByRole(const CAirList* pList);

  int GetReadyCount(int nBasing, int nRole) const;  // role 6: all roles of the basing, as in the next two
  int GetUsedCount(int nBasing, int nRole) const;
  int GetCount(int nBasing, int nRole) const { return GetReadyCount(nBasing, nRole) + GetUsedCount(nBasing, nRole); }

  int GetTotal() const { return SumRoles(0, CAir::kRoles); }
  int GetFighterCount() const { return SumRoles(CAir::kFighter, 1); }
  int GetBomberCount() const { return SumRoles(CAir::kBomber, 1); }
  int GetReconCount() const { return SumRoles(CAir::kReconnaissance, 1); }
  int GetTransportCount() const { return SumRoles(CAir::kTransport, 1); }
  int GetMissileCount() const { return SumRoles(CAir::kAntiShipMissile, 2); }

 private:
  void Combine(const CAirTotal& other, int nSign);
  int SumRoles(int nFirst, int nCount) const;
};

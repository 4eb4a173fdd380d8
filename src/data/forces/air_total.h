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
  void Copy(const CAirTotal& other) { *this = other; }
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

  // "Which" is one of EStockCount.
  int GetTotal() const { return GetTotalOf(kBoth); }
  int GetTotalOf(int nWhich) const { return SumRoles(0, CAir::kRoles, nWhich); }
  int GetFighterCount() const { return GetFighterCountOf(kBoth); }
  int GetBomberCount() const { return GetBomberCountOf(kBoth); }
  int GetReconCount() const { return GetReconCountOf(kBoth); }
  int GetTransportCount() const { return GetTransportCountOf(kBoth); }
  int GetMissileCount() const { return GetMissileCountOf(kBoth); }
  int GetFighterCountOf(int nWhich) const { return SumRoles(CAir::kFighter, 1, nWhich); }
  int GetBomberCountOf(int nWhich) const { return SumRoles(CAir::kBomber, 1, nWhich); }
  int GetReconCountOf(int nWhich) const { return SumRoles(CAir::kReconnaissance, 1, nWhich); }
  int GetTransportCountOf(int nWhich) const { return SumRoles(CAir::kTransport, 1, nWhich); }
  int GetMissileCountOf(int nWhich) const { return SumRoles(CAir::kAntiShipMissile, 2, nWhich); }

 private:
  void Combine(const CAirTotal& other, int nSign);
  int SumRoles(int nFirst, int nCount, int nWhich) const;
};

// A named point on the map that belongs to a side: the base class of bases, fleets, markers and nations.
#pragma once

#include <string>
#include <vector>

#include "platform/geometry.h"
#include "platform/record_array.h"
#include "platform/tracked.h"

enum ESide { kSideJapan, kSideAllies, kSideNeutral, kSideUnarmed, kSideCount };
inline constexpr const char* SideNames[] = {"日本", "連合", "中立", "非武装"};

class CBase;
class CForce;

enum class EPointKind { kPlace, kBase, kForce, kMarker };

class CBasePoint : public CTracked {
 public:
  explicit CBasePoint(EPointKind kind = EPointKind::kPlace) : m_kind(kind) {}
  virtual ~CBasePoint() = default;

  // Asked of the places of all ships, many times in a command: not virtual.
  bool IsMarker() const { return m_kind == EPointKind::kMarker; }
  bool IsForce() const { return m_kind == EPointKind::kForce; }
  bool IsBase() const { return m_kind == EPointKind::kBase; }
  CBase* AsBase();  // null for anything else, as the next ones
  const CBase* AsBase() const;
  CForce* AsForce();
  const CForce* AsForce() const;
  virtual std::string GetName() const { return m_strName; }  // fleets hide the names of enemies

  bool IsJapanese() const { return m_nSide == kSideJapan; }
  bool IsAllied() const { return m_nSide == kSideAllies; }
  bool IsNeutral() const { return m_nSide == kSideNeutral; }
  bool IsUnarmed() const { return m_nSide == kSideUnarmed; }
  bool IsOwn() const { return IsJapanese() || IsUnarmed(); }  // the player knows it and gives orders there

  CPoint GetPosition() const { return m_pLink ? m_pLink->m_ptPos : m_ptPos; }  // of a fleet in port: the port's

  // The link is stored as an index: run before storing and after loading.
  void FixUpLink(const CArchive& ar);
  virtual void Serialize(CArchive& ar);

  std::string m_strName;
  CPoint m_ptPos = kUnsetPoint;
  int m_nSide = kSideJapan;
  CLink<CBasePoint> m_pLink;  // the point where this one lies: a fleet's port, null at sea

 private:
  EPointKind m_kind;
};

// Map units; a fleet in port is as far away as its port.
inline int GetPointDistance(const CBasePoint& a, const CBasePoint& b) {
  return PointDistance(a.GetPosition(), b.GetPosition());
}

// A selection of map points with a reference position. Owns none of them.
class CBasePointArray : public CRecordArray<CBasePoint> {
 public:
  int FindNearest() const;  // to the reference position; -1 when there is none

  // One of those with the highest score, by chance; it leaves the array, and its score the others. pAvoid comes last.
  CBasePoint* TakeBestScored(std::vector<int>& scores, const CBasePoint* pAvoid);  // null: none is left

  CPoint m_ptReference{-1, -1};

 private:
  CBasePoint* Take(int i);
};

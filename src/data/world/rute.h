// Sea routes: named lines of map points from one base to another.
#pragma once

#include <string>
#include <vector>

#include "platform/geometry.h"
#include "platform/record_array.h"
#include "platform/tracked.h"

class CBase;

inline constexpr int kKmPerMapUnit = 14;

// A copy is an assignment.
class CRute : public CTracked {
 public:
  void Clear() { *this = CRute(); }
  void CopyPoints(const CRute& other) { m_aPoints = other.m_aPoints; }

  int GetPointCount() const { return static_cast<int>(m_aPoints.size()); }
  CPoint GetPoint(int i) const { return m_aPoints[i]; }
  CPoint GetStartPoint() const { return m_aPoints.front(); }
  void AddPoint(CPoint pt) { m_aPoints.push_back(pt); }
  void RemovePoint(int i) { m_aPoints.erase(m_aPoints.begin() + i); }
  void SetLastPointToPortOutside(const CBase& base);
  void ReversePoints();
  void SwapEnds() { std::swap(m_pStart, m_pEnd); }
  void Reverse();

  bool IsSame(const CRute& other) const;  // the same ends and points
  int GetLength() const;                  // map units
  int GetLengthKm() const { return GetLength() * kKmPerMapUnit; }
  std::string GetName() const;  // or else its ends
  std::string GetEndsText() const;
  void ExportText(CArchive& ar) const;

  void FixupLinks(const CArchive& ar);
  void Serialize(CArchive& ar);

  std::vector<CPoint> m_aPoints;
  CLink<CBase> m_pStart;  // on or off the map
  CLink<CBase> m_pEnd;
  std::string m_strName;
  bool m_bSubmarine = false;
  bool m_bUsed = false;  // this turn
};

class CRuteArray : public CRecordArray<CRute> {
 public:
  CRute* FindSame(const CRute& rute) const;

  // One of the routes from start to end, drawn at random; null when there is none. -1: of any length.
  CRute* FindRandom(const CBase* pStart, const CBase* pEnd) const;
  CRute* FindRandomRuteWithinKm(const CBase* pStart, const CBase* pEnd, int nKm) const;

  int GetLongestLength(const CBase* pStart, const CBase* pEnd) const;  // 0 when there is none
  bool HasRuteFrom(const CBase* pStart) const;
  CRute* FindByName(const CBase* pStart, std::string_view name) const;
  CRute* FindNth(const CBase* pStart, const CBase* pEnd, int n) const;

  void ClearTurnValues();  // no route is used yet

 private:
  CRute* DrawOne() const;
  // Shorter than that; -1: of any length.
  CRuteArray FindBetween(const CBase* pStart, const CBase* pEnd, int nBelow = -1) const;
};

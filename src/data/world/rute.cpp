/*
 * Keeps sea routes as directed lines of map points between two bases and searches the collection
 * of them. A route from A to B does not serve B to A until Reverse has turned it. Lookups by both
 * ends go through FindBetween, whose matches DrawOne draws from, FindNth indexes and
 * GetLongestLength measures. Lengths are in map units of 14 km.
 */
#include "data/world/rute.h"

#include <algorithm>

#include "data/world/base.h"
#include "doc/links.h"
#include "platform/random.h"
#include "platform/text.h"

namespace {

void SerializePoints(CArchive& ar, std::vector<CPoint>& points) {
  points.resize(ar.Count(static_cast<int>(points.size()), 8));
  for (CPoint& pt : points) ar(pt);
}

std::string NameOf(const CBase* pBase) { return pBase ? pBase->GetName() : ""; }

}  // namespace

// Needs at least one point: back() of an empty vector is undefined.
void CRute::SetLastPointToPortOutside(const CBase& base) { m_aPoints.back() = base.m_ptPortOutside; }

void CRute::ReversePoints() { std::reverse(m_aPoints.begin(), m_aPoints.end()); }

// Points and ends must turn together, or the line would run from the base named as its end.
void CRute::Reverse() {
  ReversePoints();
  SwapEnds();
}

// Name and flags do not count, so a renamed copy is still the same route; its reverse is not.
bool CRute::IsSame(const CRute& other) const {
  return m_pStart == other.m_pStart && m_pEnd == other.m_pEnd && m_aPoints == other.m_aPoints;
}

int CRute::GetLength() const {
  int nLength = 0;
  for (size_t i = 1; i < m_aPoints.size(); ++i) nLength += PointDistance(m_aPoints[i - 1], m_aPoints[i]);
  return nLength;
}

std::string CRute::GetName() const { return m_strName.empty() ? GetEndsText() : m_strName; }

std::string CRute::GetEndsText() const { return Format("%s～%s", NameOf(m_pStart), NameOf(m_pEnd)); }

// Unlike GetName, this writes the bare name, so an unnamed route has nothing after the colon.
void CRute::ExportText(CArchive& ar) const {
  ar.RawText(Format("%s：%s\r\n", NameOf(m_pStart), m_strName));
  for (const CPoint pt : m_aPoints) ar.RawText(Format("X:%3d Y:%3d\r\n", pt.x, pt.y));
}

void CRute::FixupLinks(const CArchive& ar) {
  FixUpAnyBase(ar, m_pStart);
  FixUpAnyBase(ar, m_pEnd);
}

void CRute::Serialize(CArchive& ar) {
  // Later forms added fields at the end: a record of form 2 has the name, but both flags are
  // reset.
  CStoredForm form(ar, 4);
  SerializePoints(ar, m_aPoints);
  form(m_pStart, m_pEnd);
  form.SinceOrReset(2, m_strName);
  form.SinceOrReset(3, m_bSubmarine);
  form.SinceOrReset(4, m_bUsed);
}

CRute* CRuteArray::FindSame(const CRute& rute) const {
  return Find([&](const CRute& other) { return other.IsSame(rute); });
}

CRuteArray CRuteArray::FindBetween(const CBase* pStart, const CBase* pEnd, int nBelow) const {
  CRuteArray found;
  for (CRute* pRute : *this)
    if (pRute->m_pStart == pStart && pRute->m_pEnd == pEnd && (nBelow < 0 || pRute->GetLength() < nBelow))
      found.Add(pRute);
  return found;
}

CRute* CRuteArray::FindRandom(const CBase* pStart, const CBase* pEnd) const {
  return FindBetween(pStart, pEnd).DrawOne();
}

// Rounding up keeps the limit strict: 100 km gives (100 + 13) / 14 = 8, so 7 units (98 km) pass
// and 8 (112 km) do not.
CRute* CRuteArray::FindRandomRuteWithinKm(const CBase* pStart, const CBase* pEnd, int nKm) const {
  // A length of n units is below the limit when n * 14 is.
  return FindBetween(pStart, pEnd, nKm < 0 ? -1 : (nKm + kKmPerMapUnit - 1) / kKmPerMapUnit).DrawOne();
}

CRute* CRuteArray::DrawOne() const { return IsEmpty() ? nullptr : GetAt(DrawIndex(GetSize())); }

int CRuteArray::GetLongestLength(const CBase* pStart, const CBase* pEnd) const {
  int nLongest = 0;
  for (const CRute* pRute : FindBetween(pStart, pEnd)) nLongest = std::max(nLongest, pRute->GetLength());
  return nLongest;
}

bool CRuteArray::HasRuteFrom(const CBase* pStart) const {
  return std::any_of(begin(), end(), [pStart](const CRute* p) { return p->m_pStart == pStart; });
}

CRute* CRuteArray::FindByName(const CBase* pStart, std::string_view name) const {
  return Find([&](const CRute& rute) { return rute.m_pStart == pStart && rute.m_strName == name; });
}

// n is an index among the matches, not in the whole array.
CRute* CRuteArray::FindNth(const CBase* pStart, const CBase* pEnd, int n) const {
  return FindBetween(pStart, pEnd).GetAt(n);
}

void CRuteArray::ClearTurnValues() {
  for (CRute* pRute : *this) pRute->m_bUsed = false;
}

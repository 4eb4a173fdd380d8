// Links between the document's records, converted on their way to and from an archive.
//
//   void CAir::FixupLinks(const CArchive& ar) { FixUpLinks(ar, m_pEngine, m_pParent); }
//
// A link to a base means a map base. Links that may also name an off-map base or a fleet use the numbering that
// spans several tables: FixUpAnyBase and FixUpPoint.
#pragma once

#include "doc/kavrel_doc.h"
#include "platform/record_array.h"

#define DEFINE_FIX_UP(One)                                                                                    \
  inline void FixUpLink(const CArchive& ar, CLink<C##One>& link) {                                            \
    CKavrelDoc& doc = DocOf(ar);                                                                              \
    link.FixUp(                                                                                               \
        ar, [&](const C##One* p) { return doc.Get##One##Index(p); }, [&](int i) { return doc.Get##One(i); }); \
  }
DEFINE_FIX_UP(Base)
DEFINE_FIX_UP(Engine)
DEFINE_FIX_UP(Air)
DEFINE_FIX_UP(Land)
DEFINE_FIX_UP(Chassis)
DEFINE_FIX_UP(Class)
DEFINE_FIX_UP(Ship)
DEFINE_FIX_UP(Force)
DEFINE_FIX_UP(Body)
DEFINE_FIX_UP(Technology)
DEFINE_FIX_UP(Rute)
DEFINE_FIX_UP(National)
DEFINE_FIX_UP(ArmyRute)
DEFINE_FIX_UP(Army)
DEFINE_FIX_UP(LandBlock)
DEFINE_FIX_UP(FixLand)
DEFINE_FIX_UP(AirCategory)
#undef DEFINE_FIX_UP

template <class... T>
void FixUpLinks(const CArchive& ar, CLink<T>&... links) {
  (FixUpLink(ar, links), ...);
}

// What no longer exists, or never did, leaves the list.
template <class T>
void FixUpList(const CArchive& ar, std::vector<CLink<T>>& links) {
  for (CLink<T>& link : links) FixUpLink(ar, link);
  std::erase_if(links, [](const CLink<T>& link) { return !link; });
}

inline void FixUpAnyBase(const CArchive& ar, CLink<CBase>& link) {
  CKavrelDoc& doc = DocOf(ar);
  link.FixUp(
      ar, [&](const CBase* p) { return doc.GetAnyBaseIndex(p); }, [&](int i) { return doc.GetAnyBase(i); });
}

inline void FixUpPoint(const CArchive& ar, CLink<CBasePoint>& link) {
  CKavrelDoc& doc = DocOf(ar);
  link.FixUp(
      ar, [&](const CBasePoint* p) { return doc.GetBaseOrForceIndex(p); },
      [&](int i) { return doc.GetBaseOrForce(i); });
}

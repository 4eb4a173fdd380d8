// Aircraft categories of the Allies: the types of one kind in the order of their development.
#pragma once

#include <string>

#include "data/forces/air.h"
#include "platform/tracked.h"

class CAirCategory : public CTracked {
 public:
  enum EKind { kDayFighters, kNightFighters, kLightBombers, kHeavyBombers, kFlyingBoats, kAustralian, kKinds };

  std::string m_strName;
  int m_nKind = kDayFighters;
  CLinkList<CAir> m_aTypes;

  void Serialize(CArchive& ar);
  void FixupLinks(const CArchive& ar);

  int IndexOf(const CAir* pType) const { return m_aTypes.IndexOf(pType); }
  CAir* GetNextType(const CAir* pType) const { return m_aTypes.GetNext(pType); }
  // The current model: the last listed one that is in production.
  CAir* GetLatestProducible() const { return m_aTypes.GetAt(GetLatestProducibleIndex()); }
  int GetLatestProducibleIndex() const;
};

class CAirCategoryArray : public CRecordArray<CAirCategory> {};

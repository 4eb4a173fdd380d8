// Advance routes of Allied armies: chains of bases that an army takes one after the other.
#pragma once

#include <string>

#include "platform/record_array.h"
#include "platform/tracked.h"

class CBase;
class CNational;

class CArmyRute : public CTracked {
 public:
  std::string m_strName;
  CLinkList<CBase> m_aBases;   // in the order of the advance
  CLink<CNational> m_pNation;  // where it starts

  void Serialize(CArchive& ar);
  void FixupLinks(const CArchive& ar);

  void AppendBase(CBase* pBase) { m_aBases.emplace_back(pBase); }
  void RemoveLastBase();
  bool ContainsBase(const CBase* pBase) const { return IndexOfBase(pBase) >= 0; }
  int IndexOfBase(const CBase* pBase) const { return m_aBases.IndexOf(pBase); }
  CBase* NextBase(const CBase* pBase) const { return m_aBases.GetNext(pBase); }
  // The front: the last of the bases from the start on that the Allies hold without a gap.
  CBase* GetAlliedFront() const;
  bool IsInAlliedFront(const CBase* pBase) const;

 private:
  int CountAlliedBases() const;
};

class CArmyRuteArray : public CRecordArray<CArmyRute> {};

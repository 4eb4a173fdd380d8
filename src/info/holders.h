// Who has aircraft or land weapons of a type, or a material, in the order in which windows list them.
#pragma once

#include <vector>

class CAir;
class CBase;
class CKavrelDoc;
class CLand;
class CShip;

// The counts are those of the holder's own list: ready and used aircraft, land units that have not acted and have.
class CPositionList {
 public:
  void RemoveAll() { m_aHoldings.clear(); }
  void Add(CBase* pBase, int nFirst, int nSecond) { m_aHoldings.push_back({pBase, nullptr, nFirst, nSecond}); }
  void Add(CShip* pShip, int nFirst, int nSecond) { m_aHoldings.push_back({nullptr, pShip, nFirst, nSecond}); }
  void AddStockpile(int n) { m_aHoldings.push_back({nullptr, nullptr, n, 0}); }

  int GetSize() const { return static_cast<int>(m_aHoldings.size()); }
  CBase* GetBase(int i) const { return IsInside(i) ? m_aHoldings[i].pBase : nullptr; }
  CShip* GetShip(int i) const { return IsInside(i) ? m_aHoldings[i].pShip : nullptr; }
  int GetFirstCount(int i) const { return m_aHoldings[i].nFirst; }
  int GetSecondCount(int i) const { return m_aHoldings[i].nSecond; }
  int GetTotal(int i) const { return m_aHoldings[i].GetTotal(); }

  int SumFirstCounts() const;
  int SumSecondCounts() const;
  int SumTotals() const { return SumFirstCounts() + SumSecondCounts(); }
  void SortByFirstCount();  // largest first, as the next
  void SortByTotal();

 private:
  struct CHolding {
    CBase* pBase;  // both null: the national stockpile
    CShip* pShip;
    int nFirst;
    int nSecond;

    int GetTotal() const { return nFirst + nSecond; }
  };

  bool IsInside(int i) const { return i >= 0 && i < GetSize(); }

  std::vector<CHolding> m_aHoldings;
};

// Bases, then ships, then the national stockpile; appended.
void ListAirHolders(CKavrelDoc& doc, const CAir& type, CPositionList& holders);
void ListLandHolders(CKavrelDoc& doc, const CLand& type, CPositionList& holders);
// The national stockpile, then the bases and ships that the player knows all of.
void ListMaterialHolders(CKavrelDoc& doc, int nMaterial, CPositionList& holders);

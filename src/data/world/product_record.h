// Production figures of the last turns, for the graphs of the production screens.
#pragma once

#include <array>
#include <vector>

class CArchive;

enum EProductSeries {
  kMinedIronOre,
  kMinedBauxite,
  kMinedCrudeOil,
  kMinedCement,
  kMadeIron,
  kMadeAluminium,
  kRefinedOil,
  kSyntheticOil,
  kMadeAmmunition,
  // What Japan holds everywhere.
  kHeldIronOre,
  kHeldBauxite,
  kHeldCrudeOil,
  kHeldCement,
  kHeldIron,
  kHeldAluminium,
  kHeldLightOil,
  kHeldHeavyOil,
  kHeldAmmunition,
  kProductSeriesCount
};

// Series of one length; a column is a turn. The window length caps the number of columns.
class CProductRecord {
 public:
  explicit CProductRecord(int nWindow = 0) : m_nWindow(nWindow) {}

  int GetColumnCount() const { return static_cast<int>(m_aSeries[0].size()); }
  void SetColumnCount(int n);
  void RemoveAll() { SetColumnCount(0); }
  void NextTurn();                                 // opens a new column of 0
  void NextTurnFrom(const CProductRecord& other);  // fills it from the other record's first column

  // Nothing without a column.
  void SetLatest(int nSeries, int nValue);
  void AddToLatest(int nSeries, int n);
  int Get(int nSeries, int nColumn) const { return m_aSeries[nSeries][nColumn]; }

  void Serialize(CArchive& ar);

  std::array<std::vector<int>, kProductSeriesCount> m_aSeries;
  int m_nWindow;
};

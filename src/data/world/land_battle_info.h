// Strength, losses and outcome of a land battle, as the war history keeps them.
#pragma once

#include <array>
#include <string>
#include <vector>

class CArchive;
class CBase;
class CLand;
class CLandList;

class CLandBattleInfo {
 public:
  using CCounts = std::array<int, 4>;  // personnel, guns, vehicles, rear

  std::array<CCounts, 2> m_aStrength{};  // Japan, Allies
  std::array<CCounts, 2> m_aLosses{};
  bool m_bFell = false;  // the base changed hands
  std::string m_strHQ;   // that took or lost it

  void SetStrength(int nSide, const CLandList& force);
  void SetLosses(int nSide, const CLandList& survivors);
  void AddStrength(int nSide, const CLand& land, int nCount);
  int GetStrengthTotal(int nSide) const;

  void Serialize(CArchive& ar);
  std::vector<std::string> GetLines(int nHistoryKind, const CBase* pSubject, bool bForFile) const;
};

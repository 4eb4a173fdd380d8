// The nine materials that the whole game counts in.
#pragma once

#include <array>
#include <string>

#include "platform/record_array.h"

class CArchive;
class CBase;
class CCarryList;
struct CTraceList;

enum EMaterial {
  kIronOre,
  kBauxite,
  kCrudeOil,
  kIron,
  kAluminium,
  kCement,
  kLightOil,
  kHeavyOil,
  kAmmunition,
  kMaterialCount
};
constexpr bool IsOil(int nMaterial) {
  return nMaterial == kCrudeOil || nMaterial == kLightOil || nMaterial == kHeavyOil;
}
inline constexpr const char* MaterialNames[] = {"鉄鉱石", "ﾎﾞｰｷｻｲﾄ", "原油", "鉄",  "ｱﾙﾐ",
                                                "ｾﾒﾝﾄ",   "軽油",    "重油", "弾薬"};
inline constexpr EMaterial kArmySupplies[] = {kAmmunition, kLightOil, kHeavyOil, kCement};  // what armies keep

// A copy is an assignment. Only the operations that say so cap an amount, and none has a floor unless it says so.
class CMaterial {
 public:
  static constexpr int kStandardCap = 9999999;
  static constexpr int kLargeCap = 99999999;
  static constexpr int kNoLimit = -1;

  CMaterial() = default;
  // Every amount and the blank value become that value: with kNoLimit a set of limits without any limit.
  explicit CMaterial(int nBlank);

  void Reset() { m_aAmounts.fill(m_nBlank); }
  void SetLargeCapacity() { m_bLargeCapacity = true; }
  int GetCap() const { return m_bLargeCapacity ? kLargeCap : kStandardCap; }

  // ---- one amount

  int GetAmount(int i) const { return m_aAmounts[i]; }
  void SetAmount(int i, int n) { m_aAmounts[i] = n; }
  int GetIronOreAmount() const { return m_aAmounts[kIronOre]; }
  int GetBauxiteAmount() const { return m_aAmounts[kBauxite]; }
  int GetIronAmount() const { return m_aAmounts[kIron]; }
  int GetCementAmount() const { return m_aAmounts[kCement]; }
  int GetLightOilAmount() const { return m_aAmounts[kLightOil]; }
  int GetHeavyOilAmount() const { return m_aAmounts[kHeavyOil]; }
  int GetAmmunitionAmount() const { return m_aAmounts[kAmmunition]; }

  int AddAmount(int i, int n);       // capped; returns what did not fit
  int SubtractAmount(int i, int n);  // not below 0; returns the shortfall
  int TakeAmount(int i, int n);      // returns what was there of it
  int TakeCement(int n) { return TakeAmount(kCement, n); }
  int TakeLightOil(int n) { return TakeAmount(kLightOil, n); }
  int TakeHeavyOil(int n) { return TakeAmount(kHeavyOil, n); }
  int ConsumeAmmunition(int n) { return SubtractAmount(kAmmunition, n); }
  void AddHeavyOil(int n) { m_aAmounts[kHeavyOil] += n; }

  // ---- whole sets

  void Add(const CMaterial& other);       // skips amounts equal to this set's blank value; capped
  void Subtract(const CMaterial& other);  // skips amounts equal to this set's blank value
  void SubtractFloor(const CMaterial& other);
  void SubtractSupplies(const CMaterial& other);  // those of armies alone; not below 0
  void MoveFrom(CMaterial& other);                // what does not fit stays there
  void TakeRequest(CMaterial& request);           // the request becomes what was taken
  void TakeWithLimits(const CMaterial& limits, CMaterial& out);
  CMaterial GetLimited(const CMaterial& limits) const;
  void Multiply(int n);
  // Shares n out in proportion to this set's amounts. This set does not change.
  void DistributeShare(int n, CMaterial& out) const;
  void AddCarryList(const CCarryList& list);

  // ---- clamping and totals

  void FillToCapacity() { m_aAmounts.fill(GetCap()); }
  void CapAtStandard() { CapAt(kStandardCap); }
  void ResolveNoLimit();
  int GetTotal() const;
  int GetTotalExceptCementAndAmmunition() const;

  // ---- text

  void TraceEntries(const CTraceList& lines) const;
  void AppendNonZeroLines(std::string& text) const;
  void AppendAlignedLines(std::string& text) const;
  // The national stockpile as the history shows it: a heading and a line for each material.
  std::vector<std::string> GetStockpileLines() const;

  void Serialize(CArchive& ar);

  std::array<int, kMaterialCount> m_aAmounts{};
  int m_nBlank = 0;               // "no entry"; -1 in a set of limits
  bool m_bLargeCapacity = false;  // the owner sets it; not stored

 private:
  void CapAt(int nCap);
};

// Materials on their way to a base.
class CMaterialPack : public CMaterial {
 public:
  void Deliver();

  int m_nTag = -1;  // the sender's own number
  CBase* m_pDestination = nullptr;
};

using CMaterialPackArray = CRecordArray<CMaterialPack>;

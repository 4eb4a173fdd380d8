/*
 * Moves the scenario on by a turn, books cargo into the home stocks, numbers Allied groups and
 * manages the slots for railways being laid. A slot is free while its first base is null, and the
 * searches return the index of the first match or -1. They cover Japan's five slots, not the
 * British and Soviet railways.
 */
#include "data/world/sinario_header.h"

#include <algorithm>

#include "data/world/carry.h"

// Indexed by EPhase, so the order must match the enum. A name too few would still compile and
// leave a null pointer at the end.
const std::array<const char*, kPhaseCount> PhaseNames = {
    "ゲーム設定",     "シナリオ設定",   "シナリオ編集",   "ターン開始",     "イベント",     "外交",
    "科学兵器開発",   "発動機開発",     "航空機開発",     "陸戦兵器開発",   "艦船開発",     "中央根拠地採掘",
    "地方根拠地採掘", "中央根拠地加工", "地方根拠地加工", "動員",           "中央艦船建造", "地方艦船建造",
    "航空機生産",     "発動機生産",     "陸戦兵器生産",   "シャーシ生産",   "哨戒",         "作戦",
    "航空機",         "航路",           "物動",           "工兵任務",       "整備",         "潜水艦特務①",
    "潜水艦特務②",    "ターン終了",     "Marovia３",      "シナリオロード", "シナリオ説明", "シナリオ終了"};

namespace {

void CountDown(int& nCounter) {
  if (nCounter != 0) --nCounter;
}

// Names of Allied fleets and submarine groups use 1 to 99.
int TakeNumber(int& nNext) {
  const int nNumber = nNext;
  // The number wraps: after 99 is handed out, the next is 1, so numbers come round again.
  nNext = nNumber >= 99 ? 1 : nNumber + 1;
  return nNumber;
}

}  // namespace

CSinarioHeader::CSinarioHeader() {
  m_Stockpile.SetLargeCapacity();
  m_StockpileLimit.SetLargeCapacity();
  // Capacity has to be set before this, as the limit is filled up to it.
  m_StockpileLimit.FillToCapacity();
}

void CSinarioHeader::NextTurn() {
  CountDown(m_nMainlandLandingStop);
  CountDown(m_nSpecialTaskForceStop);
  ++m_nDate;
}

// ---- stocks

void CSinarioHeader::AddCargoToStockpile(const CCarryList& cargo) {
  for (const CCarryEntry& entry : cargo) {
    if (!entry.m_pLand) continue;
    if (entry.m_pLand->IsWarHorse())
      AddWarHorses(entry.m_nQuantity);  // the horses are counted here, not with their type
    else
      entry.m_pLand->AddStock(entry.m_nQuantity);
  }
  // The whole list goes on, land entries included. The cargo itself is not emptied, so a second
  // call would add the land stock again.
  m_Stockpile.AddCarryList(cargo);
}

// ---- the computer side

int CSinarioHeader::NextAlliedFleetNumber() { return TakeNumber(m_nAlliedFleetNumber); }
int CSinarioHeader::NextAlliedSubmarineNumber() { return TakeNumber(m_nAlliedSubmarineNumber); }

// ---- railways

int CSinarioHeader::FindRailwayLaying(const CBase* pA, const CBase* pB) const {
  // The two bases match in either order.
  return FindRailway([=](const CRailwayLaying& railway) {
    return (railway.m_pBaseA == pA && railway.m_pBaseB == pB) || (railway.m_pBaseA == pB && railway.m_pBaseB == pA);
  });
}

int CSinarioHeader::FindFreeRailwayLaying() const {
  return FindRailway([](const CRailwayLaying& railway) { return !railway.m_pBaseA; });
}

// The base must not be null, or a free slot would match.
int CSinarioHeader::FindRailwayLayingOf(const CBase* pBase) const {
  return FindRailway([=](const CRailwayLaying& railway) { return railway.HasEnd(pBase); });
}

int CSinarioHeader::CountRailwayLaying() const {
  return static_cast<int>(std::count_if(m_RailwayLaying.begin(), m_RailwayLaying.end(),
                                        [](const CRailwayLaying& railway) { return railway.m_pBaseA != nullptr; }));
}

// Progress is left alone; ClearRailwayLaying is what sets it back to 0.
void CSinarioHeader::SetRailwayLaying(int i, CBase* pA, CBase* pB) {
  m_RailwayLaying[i].m_pBaseA = pA;
  m_RailwayLaying[i].m_pBaseB = pB;
}

/*
 * Does the arithmetic on sets of nine amounts, which serve as stocks, requests and limits alike.
 * AddAmount caps and SubtractAmount stops at 0, and both hand back the remainder, which some of
 * the operations on whole sets pass on and others drop. In a set of limits -1 stands for no limit,
 * so such a set must not be used as plain amounts before ResolveNoLimit. A pack is a set with a
 * destination, into whose moved stock it is added.
 */
#include "data/world/material.h"

#include <algorithm>
#include <numeric>

#include "data/world/base.h"
#include "data/world/carry.h"
#include "platform/containers.h"
#include "platform/random.h"
#include "platform/text.h"
#include "platform/trace_lines.h"

namespace {

// What goes from a stock when at most the limit may leave it.
int Limited(int nAmount, int nLimit) { return nLimit == CMaterial::kNoLimit ? nAmount : std::min(nAmount, nLimit); }

}  // namespace

// The blank value has to be in place before Reset, which fills the amounts with it.
CMaterial::CMaterial(int nBlank) : m_nBlank(nBlank) { Reset(); }

// With the standard cap, 50 added to 9999980 leaves 9999999 and returns 31.
int CMaterial::AddAmount(int i, int n) {
  m_aAmounts[i] += n;
  const int nExcess = std::max(m_aAmounts[i] - GetCap(), 0);
  m_aAmounts[i] -= nExcess;
  return nExcess;
}

// Taking 80 from 50 gives -30 for a moment, then 0, and returns 30.
int CMaterial::SubtractAmount(int i, int n) {
  m_aAmounts[i] -= n;
  const int nShortfall = std::max(-m_aAmounts[i], 0);
  m_aAmounts[i] += nShortfall;
  return nShortfall;
}

int CMaterial::TakeAmount(int i, int n) {
  const int nTaken = std::min(n, m_aAmounts[i]);
  m_aAmounts[i] -= nTaken;
  return nTaken;
}

void CMaterial::Add(const CMaterial& other) {
  for (int i = 0; i < kMaterialCount; ++i)
    if (other.m_aAmounts[i] != m_nBlank) AddAmount(i, other.m_aAmounts[i]);
}

void CMaterial::Subtract(const CMaterial& other) {
  for (int i = 0; i < kMaterialCount; ++i)
    if (other.m_aAmounts[i] != m_nBlank) m_aAmounts[i] -= other.m_aAmounts[i];
}

// Blank entries are not skipped here, so the other set has to hold plain amounts: a -1 would add
// 1.
void CMaterial::SubtractFloor(const CMaterial& other) {
  for (int i = 0; i < kMaterialCount; ++i) SubtractAmount(i, other.m_aAmounts[i]);
}

void CMaterial::SubtractSupplies(const CMaterial& other) {
  for (int i : kArmySupplies) SubtractAmount(i, other.m_aAmounts[i]);
}

// What AddAmount hands back becomes the rest in the other set: with room for 100 and 250 there,
// 100 move and 150 stay.
void CMaterial::MoveFrom(CMaterial& other) {
  for (int i = 0; i < kMaterialCount; ++i) other.m_aAmounts[i] = AddAmount(i, other.m_aAmounts[i]);
}

// One set can be both limits and result because TakeWithLimits reads each limit before it
// overwrites that entry.
void CMaterial::TakeRequest(CMaterial& request) { TakeWithLimits(request, request); }

// From a stock of 500 a limit of 200 takes 200 and leaves 300, while kNoLimit takes all 500. What
// was in the result before is replaced.
void CMaterial::TakeWithLimits(const CMaterial& limits, CMaterial& out) {
  for (int i = 0; i < kMaterialCount; ++i) {
    out.m_aAmounts[i] = Limited(m_aAmounts[i], limits.m_aAmounts[i]);
    m_aAmounts[i] -= out.m_aAmounts[i];
  }
}

CMaterial CMaterial::GetLimited(const CMaterial& limits) const {
  CMaterial limited;
  for (int i = 0; i < kMaterialCount; ++i) limited.m_aAmounts[i] = Limited(m_aAmounts[i], limits.m_aAmounts[i]);
  return limited;
}

void CMaterial::Multiply(int n) {
  for (int& nAmount : m_aAmounts) nAmount *= n;
}

// The shares replace what the result held; they are not added to it.
void CMaterial::DistributeShare(int n, CMaterial& out) const {
  std::vector<int> shares(kMaterialCount);
  DistributeByWeight({m_aAmounts.begin(), m_aAmounts.end()}, shares, n, GetTotal());
  std::copy(shares.begin(), shares.end(), out.m_aAmounts.begin());
}

// Entries that are no materials are passed over, and what exceeds the cap is lost, as the
// remainder is not used.
void CMaterial::AddCarryList(const CCarryList& list) {
  for (const CCarryEntry& entry : list)
    if (entry.IsMaterial()) AddAmount(entry.m_nKind, entry.m_nQuantity);
}

void CMaterial::CapAt(int nCap) {
  for (int& nAmount : m_aAmounts) nAmount = std::min(nAmount, nCap);
}

void CMaterial::ResolveNoLimit() { std::replace(m_aAmounts.begin(), m_aAmounts.end(), kNoLimit, kStandardCap); }

// Nine amounts at the large cap make 899999991, which still fits an int.
int CMaterial::GetTotal() const { return std::accumulate(m_aAmounts.begin(), m_aAmounts.end(), 0); }

int CMaterial::GetTotalExceptCementAndAmmunition() const {
  return GetTotal() - m_aAmounts[kCement] - m_aAmounts[kAmmunition];
}

void CMaterial::TraceEntries(const CTraceList& lines) const {
  for (int i = 0; i < kMaterialCount; ++i)
    if (m_aAmounts[i] != 0) lines.Add<kListStock>(MaterialNames[i], m_aAmounts[i]);
}

void CMaterial::AppendNonZeroLines(std::string& text) const {
  for (int i = 0; i < kMaterialCount; ++i)
    if (m_aAmounts[i] != 0) text += Format("\r\n%-7s%8d", MaterialNames[i], m_aAmounts[i]);
}

void CMaterial::AppendAlignedLines(std::string& text) const {
  const int nColumns = TextColumns(MaterialNames[kBauxite]);  // the longest
  for (int i = 0; i < kMaterialCount; ++i)
    if (m_aAmounts[i] != 0) text += Format("\n%*s:%d", nColumns, MaterialNames[i], m_aAmounts[i]);
}

std::vector<std::string> CMaterial::GetStockpileLines() const {
  std::vector<std::string> lines{"    国家備蓄："};
  // The largest amount sets the width for all lines: with 12500 as the largest, each number gets 5
  // columns.
  const int nColumns = TextColumns(std::to_string(*std::max_element(m_aAmounts.begin(), m_aAmounts.end())));
  for (int i = 0; i < kMaterialCount; ++i)
    lines.push_back(Format("        %-7s:%*d", MaterialNames[i], nColumns, m_aAmounts[i]));
  return lines;
}

void CMaterial::Serialize(CArchive& ar) {
  // The cap depends on m_bLargeCapacity, which is not stored, so the owner has to set it before
  // this call.
  const CNumberLimit limit(ar, GetCap());
  CStoredForm form(ar, 3);
  // Stops before ammunition, the last material, because form 1 does not have it.
  for (int i = 0; i < kAmmunition; ++i) form(m_aAmounts[i]);
  form.SinceOrReset(2, m_aAmounts[kAmmunition]);
  form.SinceOrReset(3, m_nBlank);
  if (m_nBlank != kNoLimit) ar.LimitKind(m_nBlank, 1);
}

void CMaterialPack::Deliver() {
  CMaterial& stock = m_pDestination->m_StockMoved;
  // Add caps at the stock's own cap, which may be the large one, so the standard cap is applied
  // afterwards. The pack keeps its amounts, and a second call would deliver them again.
  stock.Add(*this);
  stock.CapAtStandard();
}

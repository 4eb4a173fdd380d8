/*
 * Counts what both sides brought to a land battle and lost in it, by kind of land force, and turns
 * the figures into lines of the war history. The strength has to be complete before the losses are
 * set, because losses are what the survivors leave of it. The four counts are indexed by the land
 * kind, so the order of those kinds is also the order of the columns.
 */
#include "data/world/land_battle_info.h"

#include <numeric>

#include "data/forces/land_list.h"
#include "data/world/base.h"
#include "data/world/history.h"
#include "platform/archive.h"
#include "platform/text.h"

void CLandBattleInfo::SetStrength(int nSide, const CLandList& force) {
  m_aStrength[nSide] = {};
  for (const CLandEntry& entry : force) m_aStrength[nSide][entry.m_pType->m_nKind] += entry.GetTotal();
}

// A strength of 900 with 650 survivors gives a loss of 250. Strength added after this call does
// not reach the losses.
void CLandBattleInfo::SetLosses(int nSide, const CLandList& survivors) {
  m_aLosses[nSide] = m_aStrength[nSide];
  for (const CLandEntry& entry : survivors) m_aLosses[nSide][entry.m_pType->m_nKind] -= entry.GetTotal();
}

void CLandBattleInfo::AddStrength(int nSide, const CLand& land, int nCount) {
  m_aStrength[nSide][land.m_nKind] += nCount;
}

int CLandBattleInfo::GetStrengthTotal(int nSide) const {
  return std::accumulate(m_aStrength[nSide].begin(), m_aStrength[nSide].end(), 0);
}

void CLandBattleInfo::Serialize(CArchive& ar) {
  CStoredForm form(ar, 2);
  for (int nSide = 0; nSide < 2; ++nSide)
    for (size_t i = 0; i < m_aStrength[nSide].size(); ++i) form(m_aStrength[nSide][i], m_aLosses[nSide][i]);
  form(m_bFell);
  form.SinceOrReset(2, m_strHQ);
}

std::vector<std::string> CLandBattleInfo::GetLines(int nHistoryKind, const CBase* pSubject, bool bForFile) const {
  auto line = [](const char* pszTitle, const CCounts& counts) {
    return Format("　    %s 兵員%4d 火砲%4d 車両%4d 後方%7d", pszTitle, counts[0], counts[1], counts[2], counts[3]);
  };
  std::vector<std::string> lines{line("日本軍参加兵力", m_aStrength[0]), line("日本軍損害    ", m_aLosses[0]),
                                 line("連合軍参加兵力", m_aStrength[1]), line("連合軍損害    ", m_aLosses[1])};
  // Relies on the order of EHistoryKind, where these six kinds stand together and alternate
  // between attack and defence: kHistoryAttack is 10 and kHistoryDefence 11. One more kind put in
  // before them would swap the two words.
  if (m_bFell && pSubject && nHistoryKind >= kHistoryAttack && nHistoryKind <= kHistoryAirborneDefence) {
    const bool bLost = nHistoryKind % 2 != 0;
    std::string text = bLost && bForFile ? "    　　　" : "　    　　";
    text += pSubject->GetName() + (bLost ? "陥落" : "占領");
    if (!m_strHQ.empty()) text += "(" + m_strHQ + ")";
    lines.push_back(text);
  }
  return lines;
}

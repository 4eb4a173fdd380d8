/*
 * Counts for each side and aircraft role how many took off, were shot down and went missing in one
 * air battle, and turns the counts into lines of text. AddSortie first books every aircraft that
 * takes off as lost; SubtractReturned and MoveToMissing then take out those whose fate is known.
 * What is left in m_aLost is the number shot down, so it only means that once both have run. Which
 * side attacked is not kept with the counts: GetLines works it out from the kind of history entry,
 * and from m_nCounterSide for a battle at sea.
 */
#include "data/world/air_bombing_info.h"

#include <algorithm>
#include <numeric>

#include "data/forces/air_force.h"
#include "data/forces/air_list.h"
#include "data/forces/air_texts.h"
#include "data/world/history.h"
#include "platform/archive.h"
#include "platform/text.h"

using CCounts = std::array<int, CAirBombingInfo::kRoles>;

static int Sum(const CCounts& counts) { return std::accumulate(counts.begin(), counts.end(), 0); }

// ---- filling

template <class Change>
static void ForEachSlot(const CAirForce& force, Change change) {
  for (int i = 0; i < force.GetSlotCount(); ++i) {
    const auto& slot = force.m_aSlots[i];
    // The role is used as an index into arrays of kRoles entries, so a role of 4 or more has to be
    // dropped here, before the change sees it.
    if (slot.m_pType->m_nRole < CAirBombingInfo::kRoles) change(slot.m_pType->m_nRole, slot.m_nCount);
  }
}

// With 20 fighters sent, 15 returned and 2 missing, m_aLost goes from 20 to 5 to 3.
void CAirBombingInfo::AddSortie(const CAirForce& force) {
  CSide& side = m_aSides[force.m_nSide];
  ForEachSlot(force, [&](int nRole, int nCount) {
    side.m_aSortie[nRole] += nCount;
    side.m_aLost[nRole] += nCount;
  });
}

void CAirBombingInfo::SubtractReturned(const CAirForce& force) {
  CSide& side = m_aSides[force.m_nSide];
  ForEachSlot(force, [&](int nRole, int nCount) { side.m_aLost[nRole] -= nCount; });
}

// Nobody has shot them down.
void CAirBombingInfo::AddCrashed(int nSide, const CAirList& list) {
  // m_aLost stays as it is: these aircraft had returned and were already taken out of it, so
  // subtracting them again would make the losses too low.
  for (const CAirEntry& entry : list)
    if (entry.m_pType->m_nRole < kRoles) m_aSides[nSide].m_aMissing[entry.m_pType->m_nRole] += entry.m_nReady;
}

// Missing plus lost stays the same for each role; only ready aircraft of the list are moved.
void CAirBombingInfo::MoveToMissing(int nSide, const CAirList& list) {
  for (const CAirEntry& entry : list) {
    const int nRole = entry.m_pType->m_nRole;
    if (nRole >= kRoles) continue;
    m_aSides[nSide].m_aMissing[nRole] += entry.m_nReady;
    m_aSides[nSide].m_aLost[nRole] -= entry.m_nReady;
  }
}

int CAirBombingInfo::GetLargestSortie() const {
  return std::max(Sum(m_aSides[0].m_aSortie), Sum(m_aSides[1].m_aSortie));
}

void CAirBombingInfo::Serialize(CArchive& ar) {
  CStoredForm form(ar, 3);
  for (CSide& side : m_aSides)
    for (int i = 0; i < kRoles; ++i) form(side.m_aSortie[i], side.m_aLost[i], side.m_aMissing[i]);
  form.SinceOrReset(2, m_nParatroopsSent);
  form.SinceOrReset(2, m_nParatroopsLost);
  form.SinceOrReset(3, m_nCounterSide);
  // GetLines uses this number as an index into the two sides and into the titles, so anything but
  // 0 and 1 from a file would reach past them.
  if (m_nCounterSide != 0) m_nCounterSide = 1;
}

// ---- lines

// The counts of the roles that flew, so that the lines of one side stand below each other.
static std::string CountsLine(const char* pszTitle, const CCounts& sortie, const CCounts& counts) {
  std::string line = pszTitle;
  // The sortie decides which roles are shown, not the count itself: with 12 fighters sent and none
  // lost, the loss line still shows a 0 below the 12.
  for (int i = 0; i < CAirBombingInfo::kRoles; ++i)
    if (sortie[i] != 0) line += Format(" %s%4d機", AirRoleNames[i], counts[i]);
  return line;
}

static constexpr const char* kLostTitle = "      撃墜        ";
static constexpr const char* kMissingTitle = "      行方不明    ";

static const char* GetAttackerTitle(int nHistoryKind, int nSide, bool bForFile) {
  if (nHistoryKind == kHistorySeaBattle) return bForFile ? "" : "      航空反撃隊　";
  const bool bAirborne = nHistoryKind == kHistoryAirborneAttack || nHistoryKind == kHistoryAirborneDefence;
  // The indexes are side, airborne or not, and file or not: kTitles[1][0][1] is the Allied attack
  // force as written to a file.
  constexpr const char* kTitles[2][2][2] = {
      {{"      日本攻撃隊  ", "      日本軍攻撃隊"}, {"      日本空挺部隊", "      日本軍空挺隊"}},
      {{"      連合攻撃隊  ", "      連合軍攻撃隊"}, {"      連合空挺部隊", "      連合軍空挺隊"}}};
  return kTitles[nSide][bAirborne][bForFile];
}

std::vector<std::string> CAirBombingInfo::GetLines(int nHistoryKind, bool bForFile) const {
  // 0 is Japan. The kinds in the first group are Japanese attacks, those in the second Allied
  // ones; a kind not named here gives no lines.
  int nAttacker = 0;
  switch (nHistoryKind) {
    case kHistoryAirborneAttack:
    case kHistoryAirRaid:
    case kHistoryAirSeaBattle:
      break;
    case kHistoryAirborneDefence:
    case kHistoryAirDefence:
    case kHistorySeaAirBattle:
      nAttacker = 1;
      break;
    case kHistorySeaBattle:
      nAttacker = m_nCounterSide;
      break;
    default:
      return {};
  }
  const bool bCounterAttack = nHistoryKind == kHistorySeaBattle;
  std::vector<std::string> lines;
  const CSide& attacker = m_aSides[nAttacker];
  // A counter-attack gets its two lines even if nobody flew, with the title alone; other attackers
  // need at least one aircraft of a counted role.
  if (bCounterAttack || Sum(attacker.m_aSortie) != 0) {
    std::string sent =
        CountsLine(GetAttackerTitle(nHistoryKind, nAttacker, bForFile), attacker.m_aSortie, attacker.m_aSortie);
    std::string lost = CountsLine(kLostTitle, attacker.m_aSortie, attacker.m_aLost);
    if (!bCounterAttack) {
      if (m_nParatroopsSent != 0) sent += Format(" 空挺分隊%3d", m_nParatroopsSent);
      if (m_nParatroopsLost != 0) lost += Format(" 空挺分隊%3d", m_nParatroopsLost);
    }
    lines.insert(lines.end(), {sent, lost});
    if (!bCounterAttack && Sum(attacker.m_aMissing) > 0)
      lines.push_back(CountsLine(kMissingTitle, attacker.m_aSortie, attacker.m_aMissing));
  }
  const CSide& defender = m_aSides[1 - nAttacker];
  if (Sum(defender.m_aSortie) > 0) {
    // The interceptors belong to the other side, so a Japanese attacker (0) calls for the Allied
    // title.
    const char* pszTitle = bCounterAttack   ? "      迎撃隊機数  "
                           : nAttacker == 0 ? "      連合迎撃総数"
                                            : "      日本迎撃総数";
    lines.push_back(CountsLine(pszTitle, defender.m_aSortie, defender.m_aSortie));
    lines.push_back(CountsLine(kLostTitle, defender.m_aSortie, defender.m_aLost));
  }
  return lines;
}

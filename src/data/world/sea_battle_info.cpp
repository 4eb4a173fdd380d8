/*
 * Keeps how many ships of each type group the two sides had in a battle and turns the counts into
 * text, one line a side. A side without ships gets no line.
 */
#include "data/world/sea_battle_info.h"

#include <numeric>

#include "data/forces/ship_total.h"
#include "platform/archive.h"
#include "platform/text.h"

void CSeaBattleInfo::SetShipCounts(int nSide, const CShipArray& ships) {
  CShipTotal total;
  total.AddShips(ships);
  m_aShips[nSide] = total.m_aGroups;
}

void CSeaBattleInfo::Serialize(CArchive& ar) {
  CStoredForm form(ar, 1, CStoredForm::kIgnored);
  // The sides alternate within each group, and stored records depend on this order.
  for (int i = 0; i < kShipGroupCount; ++i) form(m_aShips[0][i], m_aShips[1][i]);
}

std::vector<std::string> CSeaBattleInfo::GetLines() const {
  constexpr const char* kTitles[] = {"      日本軍艦艇", "      連合軍艦艇"};
  std::vector<std::string> lines;
  for (int nSide = 0; nSide < 2; ++nSide) {
    const auto& ships = m_aShips[nSide];
    if (std::accumulate(ships.begin(), ships.end(), 0) == 0) continue;
    std::string line = kTitles[nSide];
    // Both sides get a column for each group that one of them has.
    for (int i = 0; i < kShipGroupCount; ++i) {
      // A blank, the name and two digits take the name's width plus 3, as the filler does: 7
      // columns for a name of 4.
      if (ships[i] != 0)
        line += Format(" %s%2d", ShipGroupNames[i], ships[i]);
      else if (m_aShips[1 - nSide][i] != 0)
        line.append(TextColumns(ShipGroupNames[i]) + 3, ' ');
    }
    lines.push_back(line);
  }
  return lines;
}

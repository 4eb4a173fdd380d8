/*
 * Reads and lowers the skill of aircrews, which the scenario header keeps by nationality. A unit
 * gets one figure from it, GetCrewFactor makes a factor of that, and LowerCrewSkill writes the
 * price of losses back to the header.
 */
#include "combat/air/crew_skill.h"

#include <algorithm>
#include <array>

#include "data/forces/air_force.h"
#include "data/forces/air_texts.h"
#include "data/world/base_point.h"
#include "data/world/sinario_header.h"
#include "doc/kavrel_doc.h"
#include "platform/check_flags.h"
#include "platform/text.h"

static int GetAverageAircrewSkill(CKavrelDoc& doc, const CAirForce& unit) {
  int nSkill = 0, nAircraft = 0;
  for (const CAirForceData::CSlot& slot : unit.m_aSlots) {
    if (!slot.m_pType) continue;
    nSkill += slot.m_nCount * doc.GetSinarioHeader().m_nCrewSkill[slot.m_pType->m_nNationality];
    nAircraft += slot.m_nCount;
  }
  // Weighted by aircraft: 10 of skill 60 and 30 of skill 40 give 45. An empty unit gets 0.
  return nAircraft ? nSkill / nAircraft : 0;
}

// All of Japan's fly as well as those of the navy.
int GetCrewSkill(CKavrelDoc& doc, const CAirForce& unit) {
  return unit.m_nSide == kSideJapan ? doc.GetSinarioHeader().m_nCrewSkill[CAir::kJapaneseNavy]
                                    : GetAverageAircrewSkill(doc, unit);
}

double GetCrewFactor(int nSkill) {
  static constexpr double kFactors[] = {0.6, 0.7, 0.8, 0.9, 1.0, 1.0, 1.1, 1.2, 1.3, 1.4};
  // Steps of ten: 1 to 10 gives 0.6, 41 to 60 gives 1.0, 91 and more 1.4.
  return kFactors[std::clamp((nSkill - 1) / 10, 0, 9)];
}

// Not below 1; returns the fall.
static int LowerSkill(int& nSkill, int n) {
  // Skill 5 lowered by 7 falls by 4 and stays at 1.
  const int nFall = nSkill > n ? n : std::max(nSkill - 1, 0);
  nSkill -= nFall;
  return nFall;
}

std::string LowerCrewSkill(CKavrelDoc& doc, const CAirForce& unit) {
  constexpr int kLossesForOne = 20;
  CSinarioHeader& header = doc.GetSinarioHeader();
  const bool bJapanese = unit.m_nSide == kSideJapan;
  std::array<int, std::tuple_size_v<decltype(header.m_nCrewSkill)>> aLost{};
  for (int i = 0; i < CAirForce::kSlots; ++i)
    if (const CAir* p = unit.m_aSlots[i].m_pType) aLost[bJapanese ? 0 : p->m_nNationality] += unit.m_aShotDown[i];
  std::string strText;
  // 45 lost cost 2 points; the remaining 5 aren't carried over. The header is changed here even if
  // the text is withheld below.
  for (size_t i = 0; i < aLost.size(); ++i)
    if (const int nFall = LowerSkill(header.m_nCrewSkill[i], aLost[i] / kLossesForOne); nFall > 0)
      strText += Format("\n%sの搭乗員練度が%d低下", AirShortNationalityNames[i], nFall);
  // Of an enemy unit that was wiped out nobody hears more.
  const bool bTold = bJapanese || unit.HasAircraft() || CheckFlags[CF_DATA_FREE];
  return strText.empty() || !bTold ? "" : "航空機の損害により" + strText;
}

// What the fleets that a short scenario has ready are for.
#pragma once

#include <algorithm>
#include <vector>

#include "data/forces/ship.h"
#include "data/world/sinario_header.h"
#include "doc/kavrel_doc.h"

struct COpening {
  std::vector<int> aSinarios;
  const char *pszFleet, *pszGoal;
  int nWait = 0;  // turns: the carriers come first
};
inline const std::vector<COpening> kOpenings = {
    {{1, 2}, "馬来上陸船団", "ｺﾀﾊﾞﾙ"},   {{1, 2}, "比島上陸船団", "ﾘﾝｶﾞｴﾝ"},
    {{1, 2}, "G攻略部隊", "ｸﾞｧﾑ"},       {{1, 2}, "ｳ攻略部隊", "ｳｪｰｸ"},
    {{7}, "ＭＯ攻略部隊", "ﾎﾟｰﾄﾓﾚｽﾋﾞｰ"}, {{7}, "ﾐｯﾄﾞｳｪｰ攻略部隊", "ﾐｯﾄﾞｳｪｰ"},
    {{7}, "北方攻略部隊", "ｷｽｶ"},        {{7}, "ﾂﾗｷﾞ攻略部隊", "ｶﾞﾀﾞﾙｶﾅﾙ"},
    {{8}, "ｶﾞ島増援部隊", "ｶﾞﾀﾞﾙｶﾅﾙ"},   {{8}, "中部ｿﾛﾓﾝ攻略部隊", "ﾆｭｰｼﾞｮｰｼﾞｱ"},
    {{9}, "濠北増援船団", "ﾋﾞｱｸ"},       {{9}, "ｷﾞﾙﾊﾞｰﾄ増援部隊", "ﾀﾗﾜ"},
    {{7}, "ＭＯ機動部隊", "ﾎﾟｰﾄﾓﾚｽﾋﾞｰ"}, {{10}, "逆上陸部隊", "ｻｲﾊﾟﾝ"},
    {{11}, "東松一号船団", "ｻｲﾊﾟﾝ"},     {{11}, "東松二号船団", "ﾃﾆｱﾝ"},
    {{11}, "東松三号船団", "ｸﾞｧﾑ"},
};

// Who waits for his way to be free doesn't unload, nor does he sail elsewhere.
inline bool WaitsForOpening(CKavrelDoc& doc, const CShip& ship) {
  constexpr int kPatience = 10;  // turns
  const CSinarioHeader& header = doc.GetSinarioHeader();
  return header.m_nDate < header.m_nStartTurn + kPatience &&
         std::ranges::any_of(kOpenings, [&](const COpening& opening) {
           return ship.m_pLocation->m_strName == opening.pszFleet &&
                  std::ranges::count(opening.aSinarios, header.m_nNumber) > 0;
         });
}

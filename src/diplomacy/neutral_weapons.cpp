#include "diplomacy/neutral_weapons.h"

#include <algorithm>

#include "data/forces/land.h"
#include "data/forces/land_list.h"
#include "doc/kavrel_doc.h"
#include "platform/text.h"

namespace {

constexpr struct {
  const char* pszNeutral;
  const char* aTypes[3];  // by EArmourer
} kGuns[] = {
    {"中立国野砲", {"改造38式野砲", "25ﾎﾟﾝﾄﾞ野砲", "M2型105㎜榴弾砲"}},
    {"中立国対戦車砲", {"94式37mm対戦車砲", "2ﾎﾟﾝﾄﾞ対戦車砲", "M3型37㎜対戦車砲"}},
    {"中立国迫撃砲", {"92式歩兵砲", "3ｲﾝﾁ迫撃砲", "M1型81㎜迫撃砲"}},
    {"中立国高射機関砲", {"98式20mm高射機関砲", "ﾎﾞﾌｫｰｽ40㎜高射機関砲", "M16対空自走砲"}},
    {"中立国高射砲", {"88式75mm高射砲", "3.7ｲﾝﾁ高射砲", "M1型90㎜高射砲"}},
    {"中立国要塞砲", {"日本軍要塞砲", "英軍要塞砲", "米軍要塞砲"}},
};

// Men, horses and trucks go by the same names on all sides.
std::string FindSuccessor(std::string strName, EArmourer armourer) {
  const auto it = std::ranges::find(kGuns, strName, [](const auto& gun) { return std::string(gun.pszNeutral); });
  if (it != std::end(kGuns)) return it->aTypes[armourer];
  // Neutral armies are filled up with the same men as the Allies'.
  ReplaceAll(strName, "中立軍", "連合軍");
  if (armourer == kArmedByJapan) ReplaceAll(strName, "連合軍", "日本軍");
  return strName;
}

}  // namespace

void ConvertNeutralWeapons(CKavrelDoc& doc, CLandList& units, EArmourer armourer) {
  CLandList armed;  // two types can become one
  for (const CLandEntry& entry : units) {
    CLand* const pType = doc.GetLandArray().FindByName(FindSuccessor(entry.m_pType->m_strName, armourer));
    CLandEntry& now = armed.Of(pType ? pType : entry.m_pType.Get());
    now.m_nReady += entry.m_nReady;
    now.m_nUsed += entry.m_nUsed;
  }
  units = std::move(armed);
}

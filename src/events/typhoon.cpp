#include "events/typhoon.h"

#include <algorithm>

#include "data/world/base.h"
#include "data/world/base_array.h"
#include "data/world/base_texts.h"
#include "data/world/weather.h"
#include "doc/kavrel_doc.h"
#include "platform/random.h"
#include "platform/text.h"

namespace {

std::string GetNews(const CWeather& weather) {
  const int n = weather.m_nTyphoonNumber;
  switch (weather.m_TyphoonEvent) {
    case ETyphoonEvent::kFormed: {
      constexpr int kYapArea = 44, kSaipanArea = 45;
      const char* const pszWhere = weather.m_nTyphoonArea == kYapArea      ? "ヤップ"
                                   : weather.m_nTyphoonArea == kSaipanArea ? "サイパン"
                                                                           : "メレヨン";
      return Format("%s沖に台風%d号発生", pszWhere, n);
    }
    case ETyphoonEvent::kMovedUpLeft:
      return Format("台風%d号は北西へ移動", n);
    case ETyphoonEvent::kMovedLeft:
      return Format("台風%d号は西へ移動", n);
    case ETyphoonEvent::kMovedUpRight:
      return Format("台風%d号は北東へ移動", n);
    case ETyphoonEvent::kStayed:
      return Format("台風%d号は停滞中", n);
    case ETyphoonEvent::kEnded:
      return Format("台風%d号は熱帯性低気圧へと変化、消滅", n);
    default:
      return {};
  }
}

int DrawStrength() { return Random(30) / 10 + 1; }

// Up to three percent.
bool Damage(int& nOutput) {
  if (nOutput <= 0) return false;
  nOutput -= (nOutput * DrawStrength() + 99) / 100;
  return true;
}

void Strike(CBase& base, std::string& text) {
  if (base.m_nResourceKind != kNoResource && Damage(base.m_nMiningAmount))
    text += "\n" + base.GetName() + "の" + MaterialNames[base.m_nResourceKind] + "採掘に被害発生";
  else if (base.m_nFactoryKind != kNoFactory && base.m_nFactoryKind != kShipyard && Damage(base.m_nProductionPower))
    text += "\n" + base.GetName() + "の" + FactoryNames[base.m_nFactoryKind] + "に被害発生";
  else if (base.m_nCivilLevel > 0)
    base.m_nCivilLevel = std::max(base.m_nCivilLevel - DrawStrength(), 0);
}

}  // namespace

std::string StrikeTyphoonBases(CKavrelDoc& doc) {
  constexpr int kChance = 25;
  const CWeather& weather = doc.GetWeather();
  std::string strText = GetNews(weather);
  if (strText.empty() || weather.m_TyphoonEvent == ETyphoonEvent::kEnded) return strText;
  for (CBase* p : doc.GetBaseArray())
    if (weather.GetAreaAt(p->m_ptPos) == weather.m_nTyphoonArea && Random(100) < kChance && !p->IsAllied() &&
        p->m_nSide != kSideNeutral)
      Strike(*p, strText);
  return strText;
}

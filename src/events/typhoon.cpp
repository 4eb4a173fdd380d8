#include "events/typhoon.h"

#include <algorithm>

#include "data/forces/force.h"
#include "data/world/base.h"
#include "data/world/base_array.h"
#include "data/world/base_texts.h"
#include "data/world/weather.h"
#include "doc/kavrel_doc.h"
#include "doc/stage.h"
#include "events/turn_events.h"
#include "platform/random.h"
#include "platform/text.h"

namespace {

std::string GetHeadline(const CWeather& weather) {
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
    default:
      return Format("台風%d号は停滞中", n);
  }
}

int DrawStrength() { return Random(30) / 10 + 1; }

// Up to three percent.
bool Damage(int& nOutput) {
  if (nOutput <= 0) return false;
  nOutput -= (nOutput * DrawStrength() + 99) / 100;
  return true;
}

void Strike(CBase& base, std::string& strDamage) {
  if (base.m_nResourceKind != kNoResource && Damage(base.m_nMiningAmount))
    strDamage += "\n" + FullWidth(base.GetName()) + "の" + MaterialNames[base.m_nResourceKind] + "採掘に被害発生";
  else if (base.m_nFactoryKind != kNoFactory && base.m_nFactoryKind != kShipyard && Damage(base.m_nProductionPower))
    strDamage += "\n" + FullWidth(base.GetName()) + "の" + FactoryNames[base.m_nFactoryKind] + "に被害発生";
  else if (base.m_nCivilLevel > 0)
    base.m_nCivilLevel = std::max(base.m_nCivilLevel - DrawStrength(), 0);
}

}  // namespace

std::string StrikeTyphoonBases(CKavrelDoc& doc) {
  constexpr int kChance = 25;
  const CWeather& weather = doc.GetWeather();
  std::string strDamage;
  if (weather.m_nTyphoonArea < 0) return strDamage;
  for (CBase* p : doc.GetBaseArray())
    if (weather.GetAreaAt(p->m_ptPos) == weather.m_nTyphoonArea && Random(100) < kChance && !p->IsAllied() &&
        p->m_nSide != kSideNeutral)
      Strike(*p, strDamage);
  return strDamage;
}

CWeather::CAreaMask MarkThreatenedAreas(CKavrelDoc& doc) {
  CWeather::CAreaMask mask{};
  for (const CForce* p : doc.GetForceArray()) {
    const bool bLanding = p->m_nVoyageMode == kVoyageLandingOut;
    if (p->IsJapanese() || (!bLanding && p->m_nVoyageMode != kVoyageTaskForceOut)) continue;
    // On its way home the fleet threatens the place where it was.
    const CBasePoint* pTarget = p->m_pDestination;
    const bool bHome =
        pTarget && ((pTarget->IsBase() && pTarget->AsBase()->m_bOffMap) || (bLanding && pTarget->m_strName == "ｱｯｽﾞ"));
    if (bHome) pTarget = p->m_pDeparture;
    if (pTarget) mask[CWeather::GetAreaAt(pTarget->m_ptPos)] = 1;
  }
  return mask;
}

// Where a typhoon goes the weather window shows: it is news when it forms, and when it does damage.
void ChangeWeather(CKavrelDoc& doc, CStage& stage) {
  CWeather& weather = doc.GetWeather();
  weather.NextTurn(doc.GetSinarioHeader(), MarkThreatenedAreas(doc));
  const std::string strDamage = StrikeTyphoonBases(doc);
  if (strDamage.empty() && weather.m_TyphoonEvent != ETyphoonEvent::kFormed) return;
  stage.Show({.strText = GetHeadline(weather) + strDamage,
              .at = RectCenter(CWeather::GetAreaRect(weather.m_nTyphoonArea)),
              .bTyphoon = true});
}

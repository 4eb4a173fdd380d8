/*
 * Works out how often Japanese torpedoes hit ships lying in port: a base rate goes through one
 * factor after another, with an explanation in pText if it is given, and is then rounded. The
 * allocation uses one such rate for all weapons, without a size factor.
 */
#include "combat/naval/port_torpedoes.h"

#include <algorithm>

#include "combat/naval/fire_rules.h"
#include "data/forces/ship.h"
#include "data/forces/technology.h"
#include "data/world/base.h"
#include "data/world/sinario_header.h"
#include "data/world/weather.h"
#include "doc/kavrel_doc.h"
#include "platform/trace_lines.h"

int GetPortTorpedoHitRate(CKavrelDoc& doc, const CBase& port, const CShip* pTarget, std::string* pText) {
  constexpr double kLyingStill = 1.4;
  const CSinarioHeader& header = doc.GetSinarioHeader();
  CExplainedRate rate("魚雷基本命中率:", header.GetSubmarineTorpedoBaseRate(kSideJapan), pText);
  // Weather is looked up only for a port on the map; one beyond it counts as fine.
  const int nWeather = port.m_bOffMap ? kFine : doc.GetWeather().GetWeatherAt(port);
  if (nWeather == kStrongWind || nWeather == kRain || nWeather == kSnow || nWeather == kFog)
    rate.Apply("悪天候により", 0.6);
  rate.Apply("科学技術により", doc.GetTechnologyArray().GetTorpedoHitFactor(kSideJapan));
  rate.Apply("速力修正 ", kLyingStill);
  if (pTarget) rate.Apply("サイズ修正 ", GetSizeFactor(*pTarget));
  if (header.m_bWrenUsable) rate.Apply("ミソサザイにより", 1.2);
  rate.Finish();
  // Rounds to a whole percent before the limit: 83.6 gives 84, while 100.8 gives 101 and then 100.
  const int nRate = std::clamp(static_cast<int>(rate.Get() + 0.5), 0, 100);
  Trace<kHarbourRate>(pTarget, nRate);
  return nRate;
}

void AllocatePortTorpedoes(CKavrelDoc& doc, const CBase& port, CFireList& fire, const CShipArray& targets) {
  const int nRate = GetPortTorpedoHitRate(doc, port, nullptr);
  ShareFire(fire, targets, kUnderwaterAttack, [=](int) { return nRate; });
}

#include "combat/naval/port_torpedoes.h"

#include <algorithm>

#include "combat/naval/fire_rules.h"
#include "data/forces/ship.h"
#include "data/forces/technology.h"
#include "data/world/base.h"
#include "data/world/sinario_header.h"
#include "data/world/weather.h"
#include "doc/kavrel_doc.h"
#include "platform/text.h"
#include "platform/trace_lines.h"

int GetPortTorpedoHitRate(CKavrelDoc& doc, const CBase& port, const CShip* pTarget, std::string* pText) {
  constexpr double kLyingStill = 1.4;
  const CSinarioHeader& header = doc.GetSinarioHeader();
  const int nBase = header.GetSubmarineTorpedoBaseRate(kSideJapan);
  std::string strText = Format("\r\n魚雷基本命中率:%d%%", nBase);
  double dRate = nBase;

  const int nWeather = port.m_bOffMap ? kFine : doc.GetWeather().GetWeatherAt(port);
  if (nWeather == kStrongWind || nWeather == kRain || nWeather == kSnow || nWeather == kFog) {
    dRate *= 0.6;
    strText += "\r\n悪天候により0.6倍";
  }
  if (const double d = doc.GetTechnologyArray().GetTorpedoHitFactor(kSideJapan); d != 1) {
    dRate *= d;
    strText += Format("\r\n科学技術により%1.1f倍", d);
  }
  dRate *= kLyingStill;
  strText += Format("\r\n速力修正 %1.1f倍", kLyingStill);
  if (pTarget) {
    const double d = GetSizeFactor(*pTarget);
    dRate *= d;
    if (d != 1) strText += Format("\r\nサイズ修正 %1.1f倍", d);
  }
  if (header.m_bWrenUsable) {
    dRate *= 1.2;
    strText += "\r\nミソサザイにより1.2倍";
  }
  const int nRate = std::clamp(static_cast<int>(dRate + 0.5), 0, 100);
  strText += Format("\r\n最終命中率%d%%", nRate);
  Trace<kHarbourRate>(pTarget, nRate);
  if (pText) *pText = strText;
  return nRate;
}

void AllocatePortTorpedoes(CKavrelDoc& doc, const CBase& port, CFireList& fire, const CShipArray& targets) {
  const int nRate = GetPortTorpedoHitRate(doc, port, nullptr);
  ShareFire(fire, targets, kUnderwaterAttack, [=](int) { return nRate; });
}

/*
 * Puts the facts on a base into a row of eleven cells. What isn't known becomes dashes instead of
 * being left out, so each fact keeps its position.
 */
#include "orders/logistics/base_facts.h"

#include "data/world/base.h"
#include "data/world/base_texts.h"
#include "data/world/weather.h"
#include "doc/kavrel_doc.h"
#include "doc/state_rules.h"
#include "platform/text.h"

namespace {
CListCell FormatGarrison(CKavrelDoc& doc, const CBase& base) {
  if (!base.IsJapanese()) return "----/----";
  const int nPower = base.GetSecurityPower();
  const int nRequired = GetRequiredGarrison(doc, base);
  // A negative requirement means there is no number to compare with, so the cell gets no warning
  // colour. Otherwise 40 of 50 is red and 50 of 50 white.
  if (nRequired < 0) return Format("%4d/----", nPower);
  return {Format("%4d/%4d", nPower, nRequired), nPower < nRequired ? kRed : kWhite};
}
}  // namespace

std::vector<CListCell> GetBaseFacts(CKavrelDoc& doc, const CBase& base) {
  const bool bKnown = base.IsJapanese() || base.IsUnarmed();
  return {SideNames[base.m_nSide],
          RegionNames[base.m_nRegion],
          CitySizeNames[base.m_nCitySize],
          WeatherNames[doc.GetWeather().GetWeatherAt(base)],
          TerrainNames[base.m_nTerrain],
          PortNames[base.m_nPortSize],
          base.FormatFactory(),
          base.FormatResource(),
          bKnown ? Format("%3d", base.m_nPublicOrder) : "---",
          bKnown ? Format("%3d", base.m_nCivilLevel) : "---",
          FormatGarrison(doc, base)};
}

/*
 * Turns a base into the cells and stock columns that the transport windows show. Unknown values
 * become dashes, so that the number of cells and their order stay the same.
 */
#include "orders/logistics/base_facts_view.h"

#include "data/world/base.h"
#include "data/world/weather.h"
#include "doc/garrisons.h"
#include "doc/kavrel_doc.h"
#include "platform/text.h"

CListCell GetGarrisonCell(CKavrelDoc& doc, const CBase& base, int nStrength) {
  const int nRequired = GetRequiredGarrison(doc, base);
  if (nRequired < 0) return Format("%4d/----", nStrength);
  // With 30 needed, 29 is red, 30 to 119 white and 120 cyan. If 0 is needed, a strength of 0 is
  // already cyan.
  return {Format("%4d/%4d", nStrength, nRequired), nStrength < nRequired                     ? kRed
                                                   : nStrength >= kAmpleGarrison * nRequired ? kCyan
                                                                                             : kWhite};
}

std::vector<CListCell> GetBaseFacts(CKavrelDoc& doc, const CBase& base, const char* const* ports) {
  // Public order and civil level depend on IsOwn, but the garrison's strength on IsJapanese.
  // Without a strength the cell is still red if a garrison is required. The table of ports must
  // have a name for each port size.
  const bool bKnown = base.IsOwn();
  return {SideNames[base.m_nSide],
          RegionNames[base.m_nRegion],
          CitySizeNames[base.m_nCitySize],
          WeatherNames[doc.GetWeather().GetWeatherAt(base)],
          TerrainNames[base.m_nTerrain],
          ports[base.m_nPortSize],
          base.FormatFactory(),
          base.FormatResource(),
          bKnown ? Format("%3d", base.m_nPublicOrder) : "---",
          bKnown ? Format("%3d", base.m_nCivilLevel) : "---",
          base.IsJapanese() ? GetGarrisonCell(doc, base, base.GetSecurityPower())
                            : CListCell("----/----", GetRequiredGarrison(doc, base) < 0 ? kWhite : kRed)};
}

void DrawStock(CCanvas& canvas, const CMaterial* pStock, const std::function<CRect(int)>& getPlace) {
  for (int i = 0; i < kMaterialCount; ++i)
    canvas.Text(getPlace(i), pStock ? std::to_string(pStock->GetAmount(i)) : "-------", FontGothic14, kWhite, kRight);
}

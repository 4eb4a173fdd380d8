#include "combat/base_panel_view.h"

#include "combat/base_panel_layout.h"
#include "data/forces/air_total.h"
#include "data/world/base.h"
#include "data/world/base_texts.h"
#include "orders/port_panel_view.h"
#include "platform/check_flags.h"
#include "platform/text.h"
#include "ui/cells.h"
#include "ui/symbols.h"

namespace {

constexpr const char* kHidden = "---";

// Of an enemy base airmen see the works, the guns of ships what people think.
enum EView { kFromShips, kFromTheAir };

std::vector<CListCell> GetValues(const CBase& base, EView view) {
  const bool bAllied = base.IsAllied();
  const bool bSeesAll = !bAllied || CheckFlags[CF_DATA_FREE];
  const auto number = [](int n) { return Format("%d", n); };
  const auto economy = [&](bool bThere, const std::string& strText) {
    return bAllied && view == kFromShips ? kHidden : bThere ? strText : view == kFromShips ? "" : "----";
  };
  const auto people = [&](int n) { return bAllied && view == kFromTheAir ? kHidden : number(n); };
  const bool bFactory = base.m_nFactoryKind != kNoFactory, bResource = base.m_nResourceKind != kNoResource;
  CAirTotal airs;
  airs.AddAirListByRole(&base.m_AirList);

  std::vector<CListCell> values{TerrainNames[base.m_nTerrain],
                                CitySizeNames[base.m_nCitySize],
                                PortNames[base.m_nPortSize],
                                bSeesAll ? EngineerMissionNames[base.m_nEngineerMission] : kHidden,
                                economy(bFactory, bFactory ? FactoryNames[base.m_nFactoryKind] : ""),
                                economy(bFactory, number(base.m_nProductionPower)),
                                economy(bResource, bResource ? MaterialNames[base.m_nResourceKind] : ""),
                                economy(bResource, number(base.GetMiningOutput())),
                                people(base.m_nPublicOrder),
                                people(base.m_nCivilLevel),
                                number(base.m_nAirfieldCapacity)};
  for (const int n : airs.m_aRoleTallies) values.push_back(number(n));
  values.push_back(number(base.m_AirList.GetTotalAircraft() - airs.m_aRoleTallies[0] - airs.m_aRoleTallies[1] -
                          airs.m_aRoleTallies[2] - airs.m_aRoleTallies[3]));
  values.push_back(number(base.m_nEntrenchment));
  values.push_back(FormatTenths(base.GetEntrenchmentRateWithRear()));
  for (const int n : {base.m_LandList.CountTroops(kBoth), base.m_LandList.CountGuns(kBoth),
                      base.m_LandList.CountVehicles(kBoth), base.m_LandList.CountRearUnits(kBoth)})
    values.push_back(number(n));
  for (int i = 0; i < kMaterialCount; ++i) values.push_back(bSeesAll ? number(base.GetMaterialTotal(i)) : kHidden);
  return values;
}

}  // namespace

static void DrawPanel(CCanvas& canvas, CPoint at, CSize size, std::span<const CCellLayout> cells, const CBase& base,
                      const std::vector<CListCell>& values) {
  CCanvas panel = canvas.GetPart(CRect::At(at.x, at.y, size.cx, size.cy));
  panel.Text(kBasePanelName, base.GetName(), FontGothic16Bold);
  DrawSign(panel, kBasePanelFlag, kSideFlags, base.m_nSide);
  DrawSign(panel, kBasePanelMorale, kMoraleIcons, base.m_nArmyMorale);
  DrawCells(panel, cells, values);
}

void DrawBasePanel(CCanvas& canvas, CPoint at, const CBase& base) {
  DrawPanel(canvas, at, kBasePanel, kBasePanelCells, base, GetValues(base, kFromShips));
}

void DrawBaseStrip(CCanvas& canvas, CPoint at, const CBase& base, const CShipArray& shipsInPort) {
  std::vector<CListCell> values{SideNames[base.m_nSide], RegionNames[base.m_nRegion], LandAreaNames[base.m_nLandArea]};
  const auto append = [&values](const std::vector<CListCell>& more) {
    values.insert(values.end(), more.begin(), more.end());
  };
  append(GetValues(base, kFromTheAir));
  append(GetPortShipCounts(shipsInPort));
  DrawPanel(canvas, at, kBaseStrip, kBaseStripCells, base, values);
}

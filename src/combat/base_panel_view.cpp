/*
 * Fills the painted base panels with the present state of a base. GetValues lists the texts in the
 * order of kBasePanelCells, and the strip puts three values before them and the port's ship counts
 * after them, as kBaseStripCells does. Values and cells are matched by position, so a new value
 * needs its cell at the same place. The view decides which facts about an Allied base are hidden.
 */
#include "combat/base_panel_view.h"

#include "combat/base_panel_layout.h"
#include "data/forces/air_total.h"
#include "data/forces/ship_array.h"
#include "data/world/base.h"
#include "data/world/base_texts.h"
#include "doc/kavrel_doc.h"
#include "doc/railways.h"
#include "doc/sightings.h"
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
  // Japan's own bases show everything; engineers and stocks of an Allied base need the
  // CF_DATA_FREE flag.
  const bool bSeesAll = !bAllied || CheckFlags[CF_DATA_FREE];
  const auto number = [](int n) { return Format("%d", n); };
  // Hidden is tested before absent, so the dashes don't reveal whether an Allied base has a
  // factory or resource at all. The text is built before the call, so callers check the kind
  // themselves before they look up its name.
  const auto economy = [&](bool bThere, const std::string& strText) {
    return bAllied && view == kFromShips ? kHidden : bThere ? strText : "----";
  };
  const auto people = [&](int n) { return bAllied && view == kFromTheAir ? kHidden : number(n); };
  const bool bFactory = base.m_nFactoryKind != kNoFactory, bResource = base.m_nResourceKind != kNoResource;
  CAirTotal airs;
  airs.AddAirListByRole(&base.m_AirList);

  std::vector<CListCell> values{TerrainNames[base.m_nTerrain],
                                CitySizeNames[base.m_nCitySize],
                                base.m_nPortSize == kNoPort ? "なし" : PortNames[base.m_nPortSize],
                                bSeesAll ? EngineerMissionNames[base.m_nEngineerMission] : kHidden,
                                economy(bFactory, bFactory ? FactoryNames[base.m_nFactoryKind] : ""),
                                economy(bFactory, number(base.m_nProductionPower)),
                                economy(bResource, bResource ? MaterialNames[base.m_nResourceKind] : ""),
                                economy(bResource, number(base.GetMiningOutput())),
                                people(base.m_nPublicOrder),
                                people(base.m_nCivilLevel),
                                number(base.m_nAirfieldCapacity)};
  for (const int n : airs.m_aRoleTallies) values.push_back(number(n));
  // Whatever falls in none of the first four tallies fills the fifth aircraft field: 50 aircraft
  // with tallies of 20, 15, 5 and 4 leave 6.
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

// Side by side. Only Japan's bases have something of the railway to Tokyo.
void DrawMarks(CCanvas& panel, CPoint at, const CBase& base, std::vector<EBaseMark> marks) {
  // The list is a copy, so the added marks don't reach the caller. Each mark takes 74 + 2 = 76: in
  // the strip, seven marks from 460 end at 460 + 6 * 76 + 74 = 990, still inside its width of
  // 1004.
  if (base.IsJapanese()) marks.push_back(IsRailLinkedToTokyo(ActiveDoc(), base) ? kMarkRailway : kMarkNoRailway);
  marks.push_back(IsScoutedNow(ActiveDoc(), base) ? kMarkScouted : kMarkNotScouted);
  for (const EBaseMark mark : marks) {
    DrawSign(panel, at, kBaseMarkSigns, mark);
    at.x += kBaseMarkSigns.cell.cx + 2;
  }
}

std::vector<EBaseMark> GetTargetMarks(const CBase& base, bool bShips) {
  constexpr int kLargeAirfield = 40;
  std::vector<EBaseMark> marks;
  const auto add = [&](EBaseMark mark, bool bThere) {
    if (bThere) marks.push_back(mark);
  };
  add(kMarkFactory, base.m_nProductionPower > 0);
  // A single aircraft is enough for the mark, but an empty airfield needs a capacity of 40; at 39
  // it gets none.
  add(kMarkAirfield, base.m_AirList.GetTotalAircraft() > 0 || base.m_nAirfieldCapacity >= kLargeAirfield);
  add(kMarkTroops, base.m_nEntrenchment > 0 || base.m_LandList.GetListTotal() > 0);
  // Moved and unmoved stocks count together, so the mark stays when everything has been moved.
  add(kMarkStores, base.m_StockNotMoved.GetTotal() + base.m_StockMoved.GetTotal() > 0);
  add(kMarkShips, bShips);
  return marks;
}

}  // namespace

static void DrawPanel(CCanvas& canvas, CPoint at, CSize size, std::span<const CCellLayout> cells, const CBase& base,
                      const std::vector<CListCell>& values, CPoint marksAt, const std::vector<EBaseMark>& marks) {
  // The layout counts from the panel's own corner, so all drawing goes through this part of the
  // canvas.
  CCanvas panel = canvas.GetPart(CRect::At(at.x, at.y, size.cx, size.cy));
  panel.Text(kBasePanelName, base.GetName(), FontGothic16Bold);
  DrawSign(panel, kBasePanelFlag, kSideFlags, base.m_nSide);
  DrawSign(panel, kBasePanelMorale, kMoraleIcons, base.m_nArmyMorale);
  DrawCells(panel, cells, values);
  DrawMarks(panel, marksAt, base, marks);
}

void DrawBasePanel(CCanvas& canvas, CPoint at, const CBase& base) {
  // No target marks are passed, so this panel shows just the scouting mark and, for a Japanese
  // base, the railway.
  DrawPanel(canvas, at, kBasePanel, kBasePanelCells, base, GetValues(base, kFromShips), kBasePanelMarks, {});
}

void DrawBaseStrip(CCanvas& canvas, CPoint at, const CBase& base, const CShipArray& shipsInPort) {
  std::vector<CListCell> values{SideNames[base.m_nSide], RegionNames[base.m_nRegion], LandAreaNames[base.m_nLandArea]};
  // The order follows kBaseStripCells: place, panel values, ships. The view from the air shows the
  // economy of an Allied base but hides its public order and civil level.
  for (const std::vector<CListCell>& more : {GetValues(base, kFromTheAir), GetPortShipCounts(shipsInPort)})
    values.insert(values.end(), more.begin(), more.end());
  DrawPanel(canvas, at, kBaseStrip, kBaseStripCells, base, values, kBaseStripMarks,
            GetTargetMarks(base, !shipsInPort.IsEmpty()));
}

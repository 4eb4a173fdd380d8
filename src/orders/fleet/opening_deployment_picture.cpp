#include <algorithm>
#include <iterator>

#include "orders/fleet/opening_deployment.h"
#include "orders/fleet/opening_deployment_layout.h"
#include "painter/style.h"
#include "painter/world_map.h"
#include "tables/assets_folder.h"
#include "tables/text_table.h"

PAINT("remove1.bmp", 461, 523) {
  Panel(canvas, {0, 0, kOpeningDeploySize.cx, kOpeningDeploySize.cy}, "開戦時の艦隊配置");
  canvas.Frame(kOpeningDeployMap.Inflated(2), kBrass);
  DrawWorldMap(canvas, kOpeningDeployMap);
  for (const CTableRow& row : ReadTable(AssetsFolder() + "/scenario/bases.txt")) {
    const std::string name = row.Needed("name");
    if (std::ranges::find(kOpeningPorts, name) == std::end(kOpeningPorts)) continue;
    const CPoint at = OnOpeningMap({row.Int("x"), row.Int("y")});
    canvas.Ring({at.x + 0.5, at.y + 0.5}, 3.5, CColor(0xFFFFFF), 1.2);
    // The ports of the home islands lie close together.
    const double width = PlaceNameWidth(canvas, name, 12);
    const CPoint2 place = name == "佐世保" ? CPoint2{at.x - width - 7, at.y - 8.0}
                          : name == "呉"   ? CPoint2{at.x - 4.0, at.y - 20.0}
                                           : CPoint2{at.x + 7.0, at.y - 7.0};
    DrawPlaceName(canvas, place, name, 12);
  }
  for (int i = 0; i < static_cast<int>(std::size(kOpeningForces)); ++i) {
    const CRect box = OpeningDeployBox(i);
    Label(canvas, {box.left - 116, box.top, box.left - 6, box.top + 18}, kOpeningForces[i], EAlign::kRight);
  }
  Button(canvas, kOpeningDeployOk, "決定");
}

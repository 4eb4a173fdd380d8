#include <iterator>

#include "orders/fleet/opening_deployment_layout.h"
#include "painter/style.h"
#include "painter/world_map.h"

PAINT("remove1.bmp", 461, 523) {
  Panel(canvas, {0, 0, kOpeningDeploySize.cx, kOpeningDeploySize.cy}, "開戦時の艦隊配置");
  canvas.Frame(kOpeningDeployMap.Inflated(2), kBrass);
  DrawWorldMap(canvas, kOpeningDeployMap);
  for (int i = 0; i < static_cast<int>(std::size(kOpeningForces)); ++i) {
    const CRect box = OpeningDeployBox(i);
    Label(canvas, {box.left - 116, box.top, box.left - 6, box.top + 18}, kOpeningForces[i], EAlign::kRight);
  }
  Button(canvas, kOpeningDeployOk, "決定");
}

// "fleetdsp1.bmp" to "fleetdsp14.bmp": 1 carriers, 2 battleships, 3 cruisers, 4 merchants, 5 small craft, 6 submarines
// on the surface; 7 to 12 the same for the Allies; 13 and 14 submerged submarines of both sides. "fleetdsp1N.bmp" and
// so on show them at night.
#include "painter/scenery.h"
#include "painter/ship_drawing.h"
#include "painter/style.h"
#include "platform/text.h"

namespace {

void Paint(CCanvas& canvas, int number, bool night) {
  const bool allied = (number >= 7 && number <= 12) || number == 14;
  const int kind = number >= 13 ? 7 : number > 6 ? number - 6 : number, nation = allied ? 1 : 0;
  if (kind == 7) {
    PaintUnderwater(canvas, canvas.Bounds(), !night, 3);
    for (int i = 1; i >= 0; --i) {
      CCanvas boat(640, 158);
      DrawSubmergedBoat(boat, {allied ? "ｶﾞﾄｰ" : "乙型"}, nation);
      const double scale = i ? 0.33 : 0.55;
      canvas.Placed({i ? 60.0 : -48.0, i ? 8.0 : 12.0}, scale, scale, [&] {
        cairo_set_source_surface(canvas.Cairo(), cairo_get_target(boat.Cairo()), 0, 0);
        cairo_paint_with_alpha(canvas.Cairo(), i ? 0.45 : 0.9);
      });
    }
  } else {
    const CShipShape kShips[2][6] = {{{"翔鶴"}, {"長門"}, {"高雄"}, {"日中型貨物船"}, {"陽炎"}, {"乙型"}},
                                     {{"ｴｾｯｸｽ"}, {"ﾉｰｽｶﾛﾗｲﾅ"}, {"ﾉｰｻﾝﾌﾟﾄﾝ"}, {"連合貨物船"}, {"ﾌﾚｯﾁｬｰ"}, {"ｶﾞﾄｰ"}}};
    const CShipShape& ship = kShips[nation][kind - 1];
    CScene scene = night ? Night() : allied ? ClearDay() : Dawn();
    if (night) scene.horizon = CColor(0x6482A4), scene.sunX = 0.62;  // so that the ships stand out
    PaintSkyAndSea(canvas, canvas.Bounds(), 56, scene, number);
    PlaceShip(canvas, {182, 58}, 56, ship, nation, scene, 0.55, allied);
    PlaceShip(canvas, {48, 61}, 74, kind == 1 ? CShipShape{"陽炎"} : ship, nation, scene, 0.42, allied);
    PlaceShip(canvas, {118, 80}, 190, ship, nation, scene, 0.08, allied);
  }
  canvas.Frame(canvas.Bounds(), kBrassDark);
}

const bool kAdded = [] {
  for (int number = 1; number <= 14; ++number)
    for (const bool night : {false, true})
      AddPicture(Format(night ? "fleetdsp%dN.bmp" : "fleetdsp%d.bmp", number), 231, 101,
                 [=](CCanvas& canvas) { Paint(canvas, number, night); });
  return true;
}();

}  // namespace

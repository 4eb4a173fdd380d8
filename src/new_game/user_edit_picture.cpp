/*
 * Paints the background of the editing screen: a banner, eight cards and two buttons, with room
 * below the visible part for the buttons' lit faces. PaintCard has a card's little scene painted
 * on a canvas of its own, copies it to the right end of the card and fades its left side into the
 * ground colour. The scene painters therefore work in the coordinates of that small canvas, 290
 * wide and 116 high.
 */
#include "new_game/user_edit_layout.h"
#include "painter/country.h"
#include "painter/land_weapon_drawing.h"
#include "painter/sinario_scenes.h"
#include "painter/style.h"

namespace {

void Harbour(CCanvas& canvas) {
  // One distance serves the coast and the harbour, so that they meet.
  constexpr int kHorizon = 44, kDistance = 330;
  const CScene scene = ClearDay();
  PaintSkyAndSea(canvas, canvas.Bounds(), kHorizon, scene, 3);
  CLandscape coast = Coast(kDistance, 90, 4);
  AddHarbour(coast, kDistance, false);
  PaintLandscape(canvas, canvas.Bounds(), {.horizon = kHorizon, .height = 34}, coast, scene);
}

void Flight(CCanvas& canvas, int nAircraft, double width) {
  const CScene scene = ClearDay();
  PaintOpenGround(canvas, canvas.Bounds(), 92, scene, 19);
  // Counting down draws the upper aircraft first: of three, the one at (234, 24) comes first and
  // the one at (130, 56) last, over the others.
  for (int i = nAircraft; i-- > 0;)
    PlaceAircraft(canvas, {130.0 + i * 52, 56.0 - i * 16}, width, AircraftType(nAircraft > 1 ? "Ki-61" : "G4M"), 0,
                  scene, 0.12 * i, true, -3);
}
// A width of 330 is more than the scene's 290, which makes this a close view of a single aircraft.
void Engine(CCanvas& canvas) { Flight(canvas, 1, 330); }
void Aircraft(CCanvas& canvas) { Flight(canvas, 3, 96); }

void Chassis(CCanvas& canvas) {
  PaintOpenGround(canvas, canvas.Bounds(), 58, CloudyDay(), 7);
  for (int i = 0; i < 3; ++i)
    PlaceLandWeapon(canvas, {64.0 + i * 84, 84.0 + i * 8}, 0.3 + 0.06 * i, Unit(ELandKind::kTruck), 0);
}
void LandWeapons(CCanvas& canvas) {
  PaintOpenGround(canvas, canvas.Bounds(), 58, ClearDay(), 11);
  PlaceLandWeapon(canvas, {92, 84}, 0.42, Tank("Ha-Go", 37, 0.9), 0);
  PlaceLandWeapon(canvas, {196, 102}, 0.62, Tank("Chi-Ha", 57, 0.7), 0);
}

void Stores(CCanvas& canvas) {
  constexpr int kHorizon = 40;
  const CScene scene = ClearDay();
  PaintSky(canvas, canvas.Bounds(), kHorizon, scene, 5);
  CLandscape land;
  land.top = 70;
  land.height = [](double x, double z) { return Rise(260, 900, z) * 70 * Hills(x, z, 640, 2); };
  land.ground = [](double x, double z, double, double) -> CMatter {
    return Mix(kConcrete * (0.8 * Grain(x, z)), Meadow(x, z), Rise(205, 225, z));
  };
  // Tanks at depth 190, crates at 118 and the store at 150 stand before 205, where the concrete
  // begins to give way to meadow.
  for (int i = 0; i < 4; ++i) land.Place(OilTank(9, 10), {-30.0 + i * 26, 0, 190});
  for (int i = 0; i < 3; ++i) land.Place(Crates(3, i), {-16.0 + i * 20, 0, 118});
  land.Place(Store(34, 12, CColor(0x7A4B3C)), {64, 0, 150}, 8);
  PaintLandscape(canvas, canvas.Bounds(), {.horizon = kHorizon, .height = 20}, land, scene);
}

void BattleLine(CCanvas& canvas) { PaintSinarioScene(canvas, canvas.Bounds(), 2); }
void Carriers(CCanvas& canvas) { PaintSinarioScene(canvas, canvas.Bounds(), 3); }

// The order is that of UserEditorPlace and of the control numbers in the view, where card i opens
// editor kBases + i; moving a row here alone would put a title over the wrong editor.
constexpr struct {
  const char* pszName;
  const char* pszContents;
  void (*pPaint)(CCanvas& canvas);
} kEditors[kUserEditors] = {{"根拠地エディット", "工場、物資、守備隊", Harbour},
                            {"発動機エディット", "生産に要る鉄と工数", Engine},
                            {"航空機エディット", "性能、装備、自作の機体", Aircraft},
                            {"シャーシエディット", "生産に要る鉄と工数", Chassis},
                            {"陸上兵力エディット", "火力と守り、自作の兵器", LandWeapons},
                            {"艦型エディット", "速力、装甲、武装、自作の艦型", BattleLine},
                            {"個艦エディット", "艦名、損傷、燃料、搭載機と積荷", Carriers},
                            {"国家備蓄エディット", "資源、兵器と部品の蓄え", Stores}};

// Dark at the left, where the writing stands.
void PaintCard(CCanvas& canvas, const CRect& place, const auto& editor) {
  constexpr int kScene = 290, kShade = 160;
  constexpr CColor kGround(0x0B2036);
  canvas.Frame(place.Inflated(3), CColor(0, 0, 0, 0.5));
  canvas.Frame(place.Inflated(2), kBrass);
  canvas.Frame(place.Inflated(1), kBrassDark);
  canvas.Fill(place, kGround);
  CCanvas scene(kScene, place.Height());
  editor.pPaint(scene);
  canvas.Copy(scene, scene.Bounds(), {place.right - kScene, place.top});
  for (int x = 0; x < kShade; ++x) {
    // The ground colour hides the picture fully at its left edge and thins out slowly at first: x
    // = 0 gives 1, x = 80 gives 0.75, x = 159 about 0.01.
    const double dark = 1 - static_cast<double>(x * x) / (kShade * kShade);
    const int left = place.right - kScene + x;
    canvas.Fill({left, place.top, left + 1, place.bottom}, CColor(kGround.r, kGround.g, kGround.b, dark));
  }
  const CRect name{place.left + 22, place.top + 24, place.right, place.top + 64};
  // The shadow goes first so that the bright name covers it.
  canvas.Text(name.Moved(1, 2), editor.pszName, CColor(0, 0, 0, 0.8), 25, EAlign::kLeft, EFont::kMincho, true);
  canvas.Text(name, editor.pszName, kBrassLight, 25, EAlign::kLeft, EFont::kMincho, true);
  Label(canvas, {name.left + 1, place.top + 68, place.right, place.top + 86}, editor.pszContents, EAlign::kLeft, 13);
}

}  // namespace

// The height of 685 is the screen's 660 and the 25 rows of the lit button faces.
PAINT("useredit1.bmp", 1024, 685) {
  constexpr CRect kScreen{0, 0, 1024, 660};
  ChartGround(canvas, kScreen, 7);
  Banner(canvas, {262, 18, 762, 64}, "シナリオ編集");
  for (int i = 0; i < kUserEditors; ++i) PaintCard(canvas, UserEditorPlace(i), kEditors[i]);
  Button(canvas, kUserEditAbandon, "エディット中断");
  Button(canvas, kUserEditFinish, "エディット終了");
}

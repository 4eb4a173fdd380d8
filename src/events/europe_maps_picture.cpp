// "eurmap1.bmp" to "eurmap19.bmp": who holds Europe in the periods of the war. 12 to 19 follow when Germany and the
// Soviet Union make peace in 1941.
#include <array>

#include "painter/outline_map.h"
#include "painter/style.h"
#include "platform/text.h"

namespace {

constexpr CSize kSize{460, 330};
// The order counts: a side is the index into kColors and into the names of the legend.
enum ESide { kAxis, kAllies, kSoviet, kNeutral };
const CColor kColors[] = {CColor(0xA65445), CColor(0x4F82B8), CColor(0xC79A3E), CColor(0xA9A98C)};

// Only held is carried on from one period to the next. The fronts and the row in Italy hold for
// their own period alone and must be repeated while they last, as the 200 of periods 14 and 15
// would show if it were the same: each states its own.
struct CPeriod {
  // Who holds what, beyond the fronts: "key=side", side A axis, W western Allies, S Soviet Union, N neutral.
  const char* held;
  std::vector<CPoint2> east;  // what lies right of this front is Soviet, in the countries fought over
  std::vector<CPoint2> west;  // what lies left of this one is held by the western Allies
  // 1000 lies far below the map and stands for no such line.
  int italy = 1000;           // south of this row Italy is theirs
};

// Only these countries are divided by the eastern front. Others keep the one colour that held
// gives them, even where the front crosses them.
constexpr const char* kFoughtOver[] = {"germany", "poland",  "hungary", "romania", "bulgaria", "yugoslavia",
                                       "baltic",  "moldova", "belarus", "ukraine", "russia"};
constexpr const char* kWest[] = {"france", "lowlands", "germany"};

// Each period tells only what has changed since the one before it.
const std::vector<CPeriod>& Periods() {
  // Period n is entry n - 1. Entries 1 and 12 each begin a course and have to name every country
  // that is to be coloured, since nothing is taken over from before them.
  static const std::vector<CPeriod> kPeriods = {
      {"uk=W ireland=N france=W maghreb=W syria=W mandates=W libya=N italy=N germany=A poland=A hungary=N romania=N "
       "bulgaria=N yugoslavia=N greece=N norway=N denmark=N lowlands=N finland=N baltic=N moldova=N belarus=S "
       "ukraine=S russia=S neutral=N"},
      {"france=A lowlands=A norway=A denmark=A libya=A italy=A hungary=A romania=A baltic=S moldova=S maghreb=N "
       "syria=N"},
      {"bulgaria=A yugoslavia=A greece=A"},
      {"finland=A moldova=A baltic=A belarus=A ukraine=A syria=W",
       {{290, -20},
        {293, 24},
        {318, 40},
        {335, 58},
        {342, 84},
        {368, 94},
        {402, 108},
        {412, 130},
        {404, 150},
        {420, 170}}},
      {"maghreb=W libya=W",
       {{290, -20},
        {293, 24},
        {314, 42},
        {328, 60},
        {346, 84},
        {356, 96},
        {366, 114},
        {372, 134},
        {378, 148},
        {384, 160}}},
      {"",
       {{290, -20},
        {291, 28},
        {304, 46},
        {312, 66},
        {308, 88},
        {304, 104},
        {322, 122},
        {336, 138},
        {338, 150},
        {350, 170}},
       {},
       212},
      {"ukraine=S moldova=A",
       {{290, -20},
        {291, 30},
        {304, 48},
        {312, 66},
        {300, 86},
        {280, 104},
        {278, 122},
        {296, 138},
        {314, 148},
        {322, 170}},
       {},
       200},
      {"finland=N",
       {{268, 10},
        {272, 40},
        {266, 60},
        {262, 76},
        {258, 94},
        {258, 110},
        {262, 124},
        {296, 138},
        {314, 148},
        {322, 170}},
       {{118, 96}, {112, 112}, {92, 124}},
       188},
      {"romania=S bulgaria=S greece=W moldova=S",
       {{250, 40}, {254, 66}, {252, 82}, {256, 96}, {256, 112}, {254, 128}, {250, 150}, {252, 172}, {262, 196}},
       {{150, 78}, {158, 88}, {158, 102}, {158, 118}, {160, 134}, {150, 150}, {160, 170}, {164, 190}},
       186},
      {"",
       {{238, 50},
        {232, 66},
        {220, 78},
        {216, 90},
        {222, 104},
        {232, 116},
        {234, 132},
        {236, 148},
        {240, 164},
        {248, 200}},
       {{160, 72}, {166, 84}, {168, 98}, {168, 112}, {168, 130}, {166, 146}, {164, 170}, {164, 190}},
       182},
      {"germany=W hungary=S poland=S yugoslavia=S norway=W denmark=W lowlands=W france=W italy=W baltic=S belarus=S "
       "russia=S",
       {{196, 40}, {194, 74}, {190, 92}, {194, 106}, {204, 118}, {210, 128}, {218, 140}, {222, 170}, {236, 210}}},
      // The other course: peace in the east after the summer of 1941.
      {"uk=W ireland=N france=A maghreb=N syria=W mandates=W libya=A italy=A germany=A poland=A hungary=A romania=A "
       "bulgaria=A yugoslavia=A greece=A norway=A denmark=A lowlands=A finland=N baltic=A moldova=A belarus=A "
       "ukraine=A russia=S neutral=N"},
      {"maghreb=W libya=W"},
      {"", {}, {}, 212},
      {"", {}, {}, 200},
      {"", {}, {{118, 96}, {112, 112}, {92, 124}}, 200},
      {"", {}, {{140, 84}, {134, 104}, {126, 130}, {140, 150}, {158, 166}, {164, 190}}, 190},
      {"france=W", {}, {{150, 78}, {158, 92}, {158, 112}, {160, 134}, {160, 170}}, 186},
      {"norway=W lowlands=W", {}, {{160, 72}, {166, 84}, {168, 98}, {168, 130}, {166, 170}}, 184},
  };
  return kPeriods;
}

// All of the map on one side of a front that runs from north to south.
std::vector<CPoint2> Beyond(const std::vector<CPoint2>& front, int edge) {
  // Closes the front into an area by way of rows -30 and 360, both outside the map of 330 rows.
  // With edge 0, a front from 290, -20 to 420, 170 gives 0, -30; 290, -30; the front; 420, 360; 0,
  // 360. The front must not be empty and must run downwards, or the outline would cross itself.
  std::vector<CPoint2> area = {{edge + 0.0, -30}, {front.front().x, -30}};
  area.insert(area.end(), front.begin(), front.end());
  area.push_back({front.back().x, 360}), area.push_back({edge + 0.0, 360});
  return area;
}

// The clip narrows whatever clip is already set and stays on the canvas, so the caller has to save
// before and restore after. Clipping also uses up the path, which leaves nothing over for the next
// outline.
void ClipTo(CCanvas& canvas, const std::vector<CPoint2>& area) {
  for (const CPoint2& p : area) cairo_line_to(canvas.Cairo(), p.x, p.y);
  cairo_close_path(canvas.Cairo());
  cairo_clip(canvas.Cairo());
}

void Paint(CCanvas& canvas, int number) {
  static const COutlines kOutlines = ReadOutlines("europe");
  std::map<std::string, ESide> held;
  // Replays the changes from the start of the course: map 14 reads entries 12, 13 and 14, map 5
  // reads 1 to 5. A later entry overwrites an earlier one for the same key.
  for (int period = number < 12 ? 1 : 12; period <= number; ++period) {
    const std::string text = Periods()[period - 1].held;
    for (size_t at = 0; (at = text.find('=', at)) != std::string::npos; ++at) {
      // The key runs from the last space before the sign. For the first key there is no space:
      // rfind gives npos, and adding 1 wraps it to 0. In "uk=W ireland=N" the signs are at 2 and
      // 12, which gives "uk" from 0 and "ireland" from 5.
      const size_t from = text.rfind(' ', at) + 1;
      held[text.substr(from, at - from)] = text[at + 1] == 'A'   ? kAxis
                                           : text[at + 1] == 'W' ? kAllies
                                           : text[at + 1] == 'S' ? kSoviet
                                                                 : kNeutral;
    }
  }
  const CPeriod& now = Periods()[number - 1];

  CCanvas land(kSize.cx, kSize.cy);
  // Whole countries first; the areas beyond the fronts are then painted over them.
  for (const auto& [key, side] : held) FillOutlines(land, kOutlines, key, kColors[side]);
  const auto fill = [&](const auto& keys, const std::vector<CPoint2>& area, ESide side) {
    cairo_save(land.Cairo());
    ClipTo(land, area);
    for (const char* key : keys) FillOutlines(land, kOutlines, key, kColors[side]);
    cairo_restore(land.Cairo());
  };
  // Both sides of the front are painted, so for these countries it overrules held. On map 11 the
  // line no longer parts enemies: the west is Allied, and five countries are then filled whole as
  // Soviet so that the line doesn't cut them.
  if (!now.east.empty()) {
    fill(kFoughtOver, Beyond(now.east, 0), number == 11 ? kAllies : kAxis);
    fill(kFoughtOver, Beyond(now.east, 500), kSoviet);
    if (number == 11)
      for (const char* key : {"poland", "hungary", "romania", "bulgaria", "yugoslavia"})
        FillOutlines(land, kOutlines, key, kColors[kSoviet]);
  }
  // After the east, because Germany is in both lists: the eastern step has just made its western
  // part Axis again.
  if (!now.west.empty()) fill(kWest, Beyond(now.west, -20), kAllies);
  // The line slants by 6 rows: for 212 it runs from 212 at x 150 to 218 at x 236.
  if (now.italy < 1000)
    fill(std::array{"italy"}, {{150, now.italy + 0.0}, {236, now.italy + 6.0}, {236, 300}, {150, 300}}, kAllies);

  ChartGround(canvas, canvas.Bounds(), 77);
  LayLandOnSea(canvas, land);
  // Drawn on the finished chart, above land and sea. Map 11 gets no line, as its division is one
  // of occupation and not a front.
  for (const std::vector<CPoint2>* front : {&now.east, &now.west})
    if (!front->empty() && number != 11) canvas.Lines(*front, CColor(0x1A0E0A, 0.75), 2.2);

  const CRect legend{4, 292, 250, 326};
  canvas.Fill(legend, CColor(0x071420, 0.8)), canvas.Frame(legend, kBrassDark);
  constexpr const char* kNames[] = {"枢軸国", "連合国", "ソ連", "中立国"};
  for (int side = 0; side < 4; ++side) {
    const int x = legend.left + 8 + side * 60;
    canvas.Fill(CRect::At(x, 297, 12, 10), kColors[side]);
    canvas.Text({x - 2, 308, x + 56, 324}, kNames[side], kIvory, 12);
  }
  canvas.Frame(canvas.Bounds(), kBrass);
}

const bool kAdded = [] {
  // Runs once while the program's statics are set up and adds all 19 pictures. The number is
  // captured by value, since the loop variable is gone by the time a painter is called after the
  // loop.
  for (int number = 1; number <= 19; ++number)
    AddPicture(Format("eurmap%d.bmp", number), kSize.cx, kSize.cy,
               [number](CCanvas& canvas) { Paint(canvas, number); });
  return true;
}();

}  // namespace

/*
 * Paints the sheets of small signs, with one painting function for each kind of cell. AddSheet
 * registers a sheet under its file name, with a callback that calls the painter once per row, so
 * the row number is the value that the sign stands for. Sizes and row counts come from
 * signs_layout.h, and whoever copies a cell must use the same constants.
 */
#include "painter/style.h"
#include "platform/text.h"
#include "ui/signs_layout.h"

namespace {

void Plate(CCanvas& canvas, const CRect& rect, const CColor& ground) {
  canvas.FillDown(rect, ground * 1.3, ground * 0.75);
  canvas.Frame(rect, kBrassDark);
}

void SideFlag(CCanvas& canvas, const CRect& rect, int side) {
  // Sides 0, 1 and 2 take the flags 0, 11 and 12: Japan, Allies, neutral. The last entry isn't
  // read, as side 3 gets a plain plate.
  static constexpr int kNations[] = {0, 11, 12, 12};
  if (side < 3)
    Flag(canvas, rect, kNations[side]);
  else
    Plate(canvas, rect, CColor(0x8A949B));
  if (side >= 2) {
    const char* text = side == 2 ? "中立" : "非武装";
    // The dark copy, one pixel lower and to the right, is a shadow and has to be drawn before the
    // white text.
    canvas.Text(rect.Moved(1, 1), text, CColor(0, 0, 0, 0.7), 13, EAlign::kCenter, EFont::kGothic, true);
    canvas.Text(rect, text, CColor(1, 1, 1), 13, EAlign::kCenter, EFont::kGothic, true);
  }
}

void WeatherPlate(CCanvas& canvas, const CRect& rect, int weather) {
  static constexpr const char* kNames[] = {"晴",   "強風", "曇",   "雨",   "豪雨", "雪",
                                           "吹雪", "霧",   "濃霧", "台風", "晴",   "強風"};
  // Codes 10 and 11 repeat the names of 0 and 1 on the darker ground of night; 9, the typhoon, has
  // a colour of its own.
  Plate(canvas, rect, CColor(weather < 2 ? 0x2E6A9C : weather > 9 ? 0x16284A : weather == 9 ? 0x4A2A36 : 0x2F4656));
  WeatherIcon(canvas, CRect::At(rect.left + 1, rect.top + 3, 22, 22), weather);
  canvas.Text({rect.left + 22, rect.top, rect.right - 1, rect.bottom}, kNames[weather], kIvory, 12, EAlign::kCenter);
}

// The fuller and greener the bar, the higher the spirit.
void MoralePlate(CCanvas& canvas, const CRect& rect, int morale) {
  const CColor color = MoraleColor(morale);
  Plate(canvas, rect, CColor(0x1B2F40));
  canvas.Text(CRect::At(rect.left + 3, rect.top + 1, 26, 14), "士気", kIvory, 12);
  canvas.Text({rect.left, rect.top + 1, rect.right - 4, rect.top + 15}, Format("%d", morale), color, 14, EAlign::kRight,
              EFont::kGothic, true);
  // Nine bars, 3 pixels wide and 4 apart: morale 4 lights bars 0 to 3, 0 lights none and 9 all.
  for (int i = 0; i < 9; ++i)
    canvas.Fill(CRect::At(rect.left + 5 + i * 4, rect.top + 17, 3, 7), i < morale ? color : CColor(0x0A141D));
}

void SalvoSign(CCanvas& canvas, const CRect& rect, int sign) {
  static const CColor kColors[] = {CColor(0xF0C04A), CColor(0x6FC6F2), CColor(0x8FE08A), CColor(0xE98A5C)};
  // Signs 4 to 7 are 0 to 3 after firing: 6 is a machine gun, drawn in grey. The test also keeps
  // kColors, which has four entries, from being read beyond its end.
  const bool fired = sign >= 4;
  const CColor color = fired ? CColor(0x35434F) : kColors[sign];
  canvas.Fill(rect, kInk);
  const double x = rect.left + 4.5, top = rect.top + 1, bottom = rect.bottom - 1;
  if (sign % 4 == 3) {  // a drum
    canvas.Fill({rect.left + 1, rect.top + 3, rect.right - 1, rect.bottom - 2}, color);
    canvas.Fill({rect.left + 1, rect.top + 6, rect.right - 1, rect.top + 7}, kInk);
    canvas.Fill({rect.left + 1, rect.top + 9, rect.right - 1, rect.top + 10}, kInk);
    return;
  }
  const double half = sign % 4 == 0 ? 3.5 : sign % 4 == 1 ? 2.6 : 1.6;
  canvas.Polygon({{x, top}, {x + half, top + 5}, {x + half, bottom}, {x - half, bottom}, {x - half, top + 5}}, color);
  canvas.Fill({rect.left + 1, rect.bottom - 4, rect.right - 1, rect.bottom - 3}, kInk);
}

// The state indexes the table unchecked, so the rows of kShipStateSigns must not outnumber its
// entries.
void ShipStateSign(CCanvas& canvas, const CRect& rect, int state) {
  static constexpr struct {
    const char* text;
    unsigned color;
  } kStates[] = {{"未移動", 0x2E6A9C}, {"移動済", 0x2B7C7C}, {"入渠中", 0x9A2E2E}, {"竣工", 0x2F6B45},
                 {"新造中", 0x8A4A86}, {"搭載可", 0x3C5A34}, {"過搭載", 0xA0601E}};
  Plate(canvas, rect, CColor(kStates[state].color));
  canvas.Text(rect, kStates[state].text, kIvory, 12, EAlign::kCenter, EFont::kGothic, true);
}

bool AddSheet(const CSignSheet& sheet, void (*draw)(CCanvas&, const CRect&, int)) {
  // The lambda holds copies of the sheet and the function pointer, so it may run after AddSheet
  // has returned.
  return AddPicture(sheet.file, sheet.cell.cx, sheet.cell.cy * sheet.rows, [=](CCanvas& canvas) {
    for (int row = 0; row < sheet.rows; ++row) draw(canvas, sheet.Cell(row), row);
  });
}
// Initialising this array makes the calls; its values aren't read.
const bool kAdded[] = {AddSheet(kNationFlags, Flag),
                       AddSheet(kSideFlags, SideFlag),
                       AddSheet(kWeatherIcons, WeatherPlate),
                       AddSheet(kMoraleIcons, MoralePlate),
                       AddSheet(kEnsigns, Ensign),
                       AddSheet(kSalvoSigns, SalvoSign),
                       AddSheet(kShipStateSigns, ShipStateSign)};

}  // namespace

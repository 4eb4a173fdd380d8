// The screen of diplomacy: the theatre's map with a card for each nation, tied to its capital.
#include "diplomacy/diplomacy_layout.h"
#include "painter/style.h"
#include "painter/world_map.h"
#include "phases/turn_screen_picture.h"

namespace {

// One entry describes what is fixed about a nation's card; its state and liking are drawn by the
// view while the game runs.
struct CNationCard {
  const char* name;
  int flag;  // of Flag(); -1: a land without one of its own
  CPoint2 capital;
};
// The order is that of kNationBoxes, since PaintCard and PaintTie use one index for both. The
// capitals are points of the finished picture, not of the map, so they must be moved along with
// it. Two entries may share a capital, as 蘭印 and インドネシア do; their ties then end on the same disc.
constexpr CNationCard kCards[] = {
    {"米国", 1, {972, 308}},        {"英国", 2, {60, 250}},         {"中国", 3, {274, 242}},
    {"ソ連", 5, {325, 64}},         {"満州", -1, {411, 129}},       {"仏印", 6, {274, 392}},
    {"蘭印", 4, {319, 536}},        {"タイ", 7, {230, 369}},        {"濠州", 10, {568, 631}},
    {"自由インド", -1, {254, 466}}, {"フィリピン", -1, {402, 397}}, {"インドネシア", -1, {319, 536}},
    {"ビルマ", -1, {199, 344}},     {"マレー", -1, {242, 429}},
};

void PaintCard(CCanvas& canvas, int i) {
  const CNationCard& card = kCards[i];
  const CRect box = NationBox(i);
  // The places within a box are given from its corner, and this shifts them to where the box lies.
  const auto within = [&](const CRect& rect) { return rect.Moved(box.left, box.top); };
  canvas.FillDown(box, CColor(0x1B3A54), CColor(0x0B1C2F));
  canvas.Frame(box, kBrassDark);
  canvas.Frame(box.Inflated(-1), kBrass);
  CRect title = within(kNationTitle);
  canvas.FillDown(title, CColor(0x2A5574), CColor(0x173850));
  // The flag is placed by the title's right edge, so it has to be painted before that edge moves.
  // In a box at 0 the flag takes 75 to 100, and the name is left with 7 to 75 instead of 7 to 105.
  if (card.flag >= 0) {
    Flag(canvas, CRect::At(title.right - 30, title.top + 3, 25, 16), card.flag);
    title.right -= 30;
  }
  title.left += 5;
  canvas.Text(title, card.name, kBrassLight, 14);
  // Empty cells only; the view puts the state and the liking into them.
  Cell(canvas, within(kNationState));
  Cell(canvas, within(kNationLiking));
}

// The line starts at the middle of the box and relies on the card being painted over its first
// part later. The dark line of 3 under the brass one of 1.4 leaves a rim of 0.8 on either side,
// which keeps the tie visible on the map.
void PaintTie(CCanvas& canvas, int i) {
  const CRect box = NationBox(i);
  const CPoint middle = RectCenter(box);
  const CPoint2 from{static_cast<double>(middle.x), static_cast<double>(middle.y)};
  canvas.Line(from, kCards[i].capital, kInk, 3);
  canvas.Line(from, kCards[i].capital, kBrass, 1.4);
  canvas.Disc(kCards[i].capital, 4.5, kInk);
  canvas.Disc(kCards[i].capital, 3.2, kBrassLight);
}

void PaintStates(CCanvas& canvas) {
  // The index is the nation's m_nState, by which the view picks the face. A new state needs its
  // entry at the same position here.
  constexpr struct {
    const char* name;
    CColor ground;
  } kStates[] = {{"同盟国", CColor(0x1F6B3A)}, {"友好中立", CColor(0x1E6E78)}, {"中立国", CColor(0x4E6272)},
                 {"連合国", CColor(0x8E2328)}, {"併合", CColor(0x6B5220)},     {"解散", CColor(0x33373C)},
                 {"未存在", CColor(0x33373C)}};
  for (int i = 0; i < static_cast<int>(std::size(kStates)); ++i) {
    const CRect face = NationStateFace(i);
    canvas.Fill(face, kStates[i].ground);
    canvas.Text(face, kStates[i].name, kIvory, 13, EAlign::kCenter);
  }
}

// A crate for aid, a pillar for a new state, a dove's letter for peace; a seal when all is said.
void PaintSigns(CCanvas& canvas) {
  constexpr const char* kSigns[] = {"援助", "樹立", "和平"};
  constexpr CColor kGrounds[] = {CColor(0xC77A1E), CColor(0x2F7FB5), CColor(0xF5F0E1)};
  for (int i = 0; i < 3; ++i) {
    // Sign 0 would be the absence of a request, so the faces start with 1.
    const CRect face = NationSignFace(i + 1);
    // The ground for peace is pale, so its writing is dark and red instead of ivory.
    const bool bPeace = i == 2;
    canvas.Fill(face, kDeepSea);
    canvas.Round(face.Inflated(-1), 5, kGrounds[i]);
    canvas.Text({face.left, face.top, face.right, face.top + 18}, "！", bPeace ? kSunRed : kIvory, 15, EAlign::kCenter);
    canvas.Text({face.left, face.top + 14, face.right, face.bottom - 1}, kSigns[i], bPeace ? kDeepSea : kIvory, 12,
                EAlign::kCenter);
  }
  // The seal has the size of the request signs because the view lays it on the same place.
  canvas.Fill(kNationDoneFace, kDeepSea);
  const CPoint at = RectCenter(kNationDoneFace);
  const CPoint2 middle{at.x + 0.5, at.y + 0.5};
  canvas.Ring(middle, 12, kSunRed, 2);
  canvas.Text(kNationDoneFace, "済", kSunRed, 16, EAlign::kCenter);
}

void PaintEmbargo(CCanvas& canvas) {
  // The index is the embargo level from 0 to 5. Each step from 1 to 4 takes another 20 percent off
  // the volume of trade that the label names.
  constexpr const char* kLevels[] = {"禁輸措置なし",        "限定禁輸(取引量80%)", "限定禁輸(取引量60%)",
                                     "限定禁輸(取引量40%)", "限定禁輸(取引量20%)", "全面禁輸"};
  constexpr CColor kGrounds[] = {CColor(0x1F6B3A), CColor(0x6B5220), CColor(0x7A4A1E),
                                 CColor(0x84391F), CColor(0x8A2C22), CColor(0x8E1118)};
  for (int i = 0; i < 6; ++i) {
    const CRect face = EmbargoFace(i);
    canvas.Fill(face, kGrounds[i]);
    canvas.Frame(face, kBrassDark);
    canvas.Text(face, kLevels[i], kIvory, 13, EAlign::kCenter);
  }
}

void PaintFigures(CCanvas& canvas) {
  Group(canvas, {572, 4, 842, 64}, "対米和平の仲介");
  for (const CCellLayout& cell : kMediationCells) {
    // The label ends at 42, two pixels above its cell, and is 4 pixels wider on both sides.
    Label(canvas, {cell.place.left - 4, 24, cell.place.right + 4, 42}, cell.label, EAlign::kCenter, 13);
    Cell(canvas, cell.place);
  }
  Group(canvas, {790, 318, 1018, 400}, "市場価格");
  Cells(canvas, kMarketCells);
  Group(canvas, {684, 426, 828, 622}, "国家備蓄");
  Cells(canvas, kDiplomacyStocks);
}

}  // namespace

// The picture is 718 high because the lowest sign, the seal, ends at 689 + 29. What lies below 660
// is only a store of faces.
PAINT("diplo1.bmp", 1024, 718) {
  TurnScreen(canvas, "外交", kDiplomacyEnd.lit, &kDiplomacyInformation);
  constexpr CRect kMap{4, 46, 1020, 630};
  DrawWorldPart(canvas, kMap, {kMap.left, kMap.top}, 1);
  canvas.Frame(kMap.Inflated(1), kBrassDark);
  // All ties come before all cards. In a single loop, the tie of a later nation could run across a
  // card that is already finished.
  for (int i = 0; i < static_cast<int>(std::size(kCards)); ++i) PaintTie(canvas, i);
  for (int i = 0; i < static_cast<int>(std::size(kCards)); ++i) PaintCard(canvas, i);
  PaintFigures(canvas);
  // The lit face was handed to TurnScreen above; this adds the one for when the phase can't be
  // ended.
  Face(canvas, kDiplomacyEnd.Face(kDiplomacyEnd.disabled), "終了", EFace::kDisabled);
  PaintStates(canvas);
  PaintSigns(canvas);
  PaintEmbargo(canvas);
}

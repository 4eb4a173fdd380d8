/*
 * Paints the bitmaps that the command window is made of: the backgrounds of its pages, the sheets
 * of buttons and lists, the signs and the tabs. Two lambdas run when the program starts and hand
 * AddPicture a name, a size and a painter for each table row; the PAINT blocks do it for single
 * pictures. Most rectangles come from the layout constants, so that a changed layout moves the
 * painted cells, too.
 */
#include "frame/command_window_layout.h"
#include "painter/style.h"

namespace {

// The tabs that neither lie open nor are pointed at belong to the page.
void PaintPage(CCanvas& canvas, const CCommandPage& page, int height) {
  canvas.Fill(canvas.Bounds(), kInk);
  Panel(canvas, canvas.Bounds());
  Cell(canvas, kCommandNameCell);
  // The caption ends 4 pixels left of the phase cell and shares its top and bottom, so it follows
  // that cell.
  Label(canvas, {8, kCommandPhase.top, kCommandPhase.left - 4, kCommandPhase.bottom}, "フェイズ", EAlign::kLeft, 13);
  Cell(canvas, kCommandPhase);
  Cell(canvas, kCommandsLeft);
  Cells(canvas, page.cells);
  // Compares addresses, not contents: the rose appears where the page uses one of these very
  // arrays, and a copy of their cells wouldn't get it.
  if (page.cells.data() == kCommandBaseGoods || page.cells.data() == kCommandForceCargo)
    CompassRose(canvas, {166, 124}, 36, 0.5);
  for (int i = 0; i < kCommandPages; ++i) Tab(canvas, CommandTab(i, height), kCommandPageTitles[i], EFace::kNormal);
}

// The value says nothing; the constant exists so that its initialiser runs.
const bool kPagesAdded = [] {
  // The loop variable must stay a reference: the painter captures it, and a copy would end with
  // its turn of the loop.
  for (const CCommandPage& page : kCommandBasePages)
    AddPicture(page.file, kCommandWidth, kCommandBaseHeight, [&page](CCanvas& canvas) {
      PaintPage(canvas, page, kCommandBaseHeight);
      // After PaintPage, whose first fill would cover these cells.
      Cells(canvas, kCommandBaseStocks);
    });
  for (const CCommandPage& page : kCommandForcePages)
    AddPicture(page.file, kCommandWidth, kCommandForceHeight,
               [&page](CCanvas& canvas) { PaintPage(canvas, page, kCommandForceHeight); });
  return true;
}();

// ---- buttons and lists

const bool kSheetsAdded = [] {
  constexpr EFace kFaces[kOrderFaces] = {EFace::kNormal, EFace::kLit, EFace::kDisabled, EFace::kDisabledLit};
  for (int i = 0; i < kCommandSheetCount; ++i) {
    const CCommandSheet& sheet = kCommandSheets[i];
    const int rows = sheet.GetRowCount();
    // From this index on a sheet is a list, and its first row is a heading in each face column.
    const bool list = i >= kFirstListSheet;
    // The loop's own values are captured by copy, the sheet by reference to its table row.
    AddPicture(sheet.file, kOrderFace.cx * kOrderFaces, kOrderFace.cy * rows, [=, &sheet](CCanvas& canvas) {
      for (int row = 0; row < rows; ++row)
        for (int face = 0; face < kOrderFaces; ++face)
          if (row == 0 && list)
            Heading(canvas, OrderFace(row, face), sheet.texts[row]);
          else
            Face(canvas, OrderFace(row, face), sheet.texts[row], kFaces[face]);
    });
  }
  return true;
}();

// ---- signs

void Sign(CCanvas& canvas, const CRect& rect, std::string_view text, const CColor& ground) {
  canvas.FillDown(rect, ground * 1.25, ground * 0.75);
  canvas.Frame(rect, kBrassDark);
  canvas.Text(rect, text, kIvory, 13, EAlign::kCenter, EFont::kGothic, true);
}

void Signs(CCanvas& canvas, const CCommandIcon& icon,
           std::initializer_list<std::pair<std::string_view, unsigned>> signs) {
  // The place in the list is the cell number, so a sign put in the middle shifts those after it.
  int row = 0;
  for (const auto& [text, color] : signs) Sign(canvas, icon.Cell(row++), text, CColor(color));
}

void Morale(CCanvas& canvas, const CRect& rect, int morale) {
  // The plate is painted without text, as caption and number differ in size, colour and alignment.
  Sign(canvas, rect, "", CColor(0x1B2F40));
  canvas.Text({rect.left + 4, rect.top, rect.right, rect.bottom}, "士気", kIvory, 12);
  canvas.Text({rect.left, rect.top, rect.right - 5, rect.bottom}, std::to_string(morale), MoraleColor(morale), 14,
              EAlign::kRight, EFont::kGothic, true);
}

PAINT("COMICON1.bmp", 400, 150) {
  canvas.Fill(canvas.Bounds(), kInk);
  // Two columns make up the values 0 to 9: i = 3 paints 3 in the base column and 8 in the high
  // one.
  for (int i = 0; i < 5; ++i) {
    Morale(canvas, kCommandBaseMorale.Cell(i), i);
    Morale(canvas, kCommandHighMorale.Cell(i), i + 5);
  }
  Signs(canvas, kCommandRailway, {{"東京へ鉄道", 0x2F6B45}, {"東京へ鉄道無", 0x44505A}});
  Signs(canvas, kCommandBattleTime, {{"昼戦", 0x2E6A9C}, {"夜戦", 0x2A2A58}});
  Signs(canvas, kCommandDepth, {{"潜水", 0x1D4A68}, {"浮上", 0x2B7C7C}});
  Signs(canvas, kCommandVoyage,
        {{"作戦航海", 0x2E6A9C},
         {"航路航海", 0x2F6B45},
         {"経路航海", 0x5A6A2A},
         {"特殊任務", 0x8A4A86},
         {"在泊中", 0x6A5530}});
  Signs(canvas, kCommandFront, {{"前線", 0xA02A2A}});
  Signs(canvas, kCommandWeather,
        {{"晴", 0x2E7ABC},
         {"強風", 0x2E6A9C},
         {"曇", 0x5A6A76},
         {"雨", 0x2F4676},
         {"豪雨", 0x1F3066},
         {"雪", 0x7A8A96},
         {"吹雪", 0x5A7A96},
         {"霧", 0x6A6A6A},
         {"濃霧", 0x4A4A4A},
         {"台風", 0x8A2A36}});
  constexpr int kNations[] = {0, 11, 12, 12};
  for (int side = 0; side < 4; ++side) Flag(canvas, kCommandSide.Cell(side), kNations[side]);
}

PAINT("ComPage1.bmp", 134, 57) {
  for (int i = 0; i < kCommandPages; ++i) {
    // Row i holds one tab title, lit on the left and selected one tab width further right.
    const CRect lit = CRect::At(0, kCommandTab.cy * i, kCommandTab.cx, kCommandTab.cy);
    Tab(canvas, lit, kCommandPageTitles[i], EFace::kLit);
    Tab(canvas, lit.Moved(kCommandTab.cx, 0), kCommandPageTitles[i], EFace::kSelected);
  }
}

}  // namespace

/*
 * Paints the frame shared by the economy's screens: ground, panel, title, date and end button.
 * Faces that are swapped in later are painted at places given by the caller.
 */
#include "phases/turn_screen_picture.h"

#include <string>

void TurnScreen(CCanvas& canvas, std::string_view title, CPoint endLit, const CInformationFaces* pInformation) {
  constexpr CSize kScreen{1024, 660};
  ChartGround(canvas, {0, 0, canvas.Width(), canvas.Height()});
  Panel(canvas, {0, 0, kScreen.cx, kScreen.cy});
  TurnScreenParts(canvas, title, endLit, pInformation);
}

void TurnScreenParts(CCanvas& canvas, std::string_view title, CPoint endLit, const CInformationFaces* pInformation) {
  constexpr int kTitleWidth = 424, kTitleHeight = 44;
  // As wide as the information title, if there is one: CTurnScreen copies that over this strip,
  // and a wider strip would show beside it.
  const CRect strip{0, 0, pInformation ? pInformation->title.Width() : kTitleWidth, kTitleHeight};
  Banner(canvas, strip, title);
  Cell(canvas, kTurnScreenDate);
  Button(canvas, {.place = kTurnScreenEnd, .lit = endLit}, "終了");
  if (!pInformation) return;
  Banner(canvas, pInformation->title, std::string(title) + "情報");
  // Gives both faces of the close button the size of the end button that they replace.
  const CSpotLayout close{.place = kTurnScreenEnd};
  Face(canvas, close.Face(pInformation->close), "閉じる");
  Face(canvas, close.Face(pInformation->closeLit), "閉じる", EFace::kLit);
}

void Hint(CCanvas& canvas, std::string_view text, int left) {
  Label(canvas, {left, 640, 790, 656}, "※" + std::string(text), EAlign::kLeft, 13);
}

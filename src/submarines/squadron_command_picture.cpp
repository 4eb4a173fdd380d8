/*
 * Paints the command menu, with the part that is shown on top and the other button faces stacked
 * below it.
 */
#include "painter/style.h"
#include "submarines/squadron_command_layout.h"

// The dialog shows the upper 132 rows. The lowest face begins at 357 and is 25 high, which gives
// the height of 382.
PAINT("subcom1.bmp", 124, 382) {
  Panel(canvas, {0, 0, kSquadronCommandSize.cx, kSquadronCommandSize.cy});
  Heading(canvas, kSquadronCommandName, "");
  Button(canvas, kSquadronData, "データ");
  Button(canvas, kSquadronReturn, "帰投");
  // This button shares its place with the one above, so even its normal face has to lie in the
  // hidden part.
  const std::pair<CPoint, EFace> kStayFaces[] = {{kSquadronStayFace, EFace::kNormal},
                                                 {kSquadronStay.lit, EFace::kLit},
                                                 {kSquadronStay.disabled, EFace::kDisabled}};
  for (const auto& [at, face] : kStayFaces) Face(canvas, kSquadronStay.Face(at), "帰投取消", face);
  Button(canvas, kSquadronSplit, "新規部隊");
  Button(canvas, kSquadronClose, "閉じる");
}

/*
 * Paints the dialog's background from the layout that both share.
 */
#include "info/class_ships_layout.h"
#include "info/place_list_picture.h"

PAINT("shiplist1.bmp", 783, 332) {
  PaintPlaceList(canvas, "艦型の個艦リスト", kClassShipColumns);
  Cells(canvas, std::span(&kClassShipCount, 1));
}

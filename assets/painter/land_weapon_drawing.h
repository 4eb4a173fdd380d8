// Land weapons and men as parts of other pictures.
#pragma once

#include "painter/canvas.h"
#include "painter/land_weapon_shape.h"

// Draws into 640 x 158 pixels from the origin on, facing right, the ground at row 152. Answers where the muzzle is.
CPoint2 DrawLandWeapon(CCanvas& canvas, const CLandWeaponShape& shape, int nationality);
// A soldier of the given height whose feet stand at `at`; `pose` 0 marches with his rifle on the shoulder, 1 charges,
// 2 kneels and fires, 3 stands and serves a gun, 4 kneels at one.
void DrawSoldier(CCanvas& canvas, CPoint2 at, double height, int nationality, int pose);

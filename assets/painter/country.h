// What the ground of landscapes looks like, and whole pieces of country for several pictures.
#pragma once

#include "painter/models.h"

inline constexpr CColor kGrass{0x7B8A4C}, kDry{0xA89A64}, kEarth{0xA08F68}, kSand{0xE0D0A0}, kRock{0x8A8270},
    kConcrete{0xAAA79B}, kWoods{0x52702F}, kOlive{0x6B7148};

double Hills(double x, double z, double size, unsigned seed = 0);  // 0 to 1, with sharp ridges
double Grain(double x, double z);                                  // of grass and earth, about 1

CColor Meadow(double x, double z);
CColor Fields(double x, double z);                           // crops with paths between them
CMatter Leaves(double x, double y, double z, double crown);  // of a wood whose height comes from Crowns

// Sky and country as a man sees them who stands there; `skyline` counts from the rectangle's upper edge.
void PaintOpenGround(CCanvas& canvas, const CRect& rect, int skyline, const CScene& scene, unsigned seed = 0);

// Wooded hills behind a beach, as ships see them: the shore lies `distance` metres away.
CLandscape Coast(double distance, double height, unsigned seed = 0);
void AddHarbour(CLandscape& coast, double distance, bool night);  // quays, stores, cranes along it

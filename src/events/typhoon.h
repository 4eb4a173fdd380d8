// What the typhoon destroys in the bases below it.
#pragma once

#include <string>

#include "data/world/weather.h"

class CKavrelDoc;

std::string StrikeTyphoonBases(CKavrelDoc& doc);  // a line for each mine and factory that was hit

// 1 in the areas that Allied landing and mobile fleets head for.
CWeather::CAreaMask MarkThreatenedAreas(CKavrelDoc& doc);

// The typhoon, of which there is at most one: when it forms, where it moves, and what it destroys in the bases below
// it. What it does to ships: orders/fleet/sea_events.h.
#pragma once

#include <string>

class CDays;
class CKavrelDoc;
class CWeather;

enum class ETyphoonEvent { kNone, kFormed, kMovedUpLeft, kMovedLeft, kMovedUpRight, kStayed, kEnded };

ETyphoonEvent MoveTyphoon(CWeather& weather, const CDays& date);
std::string GetTyphoonHeadline(const CWeather& weather, ETyphoonEvent event);
std::string StrikeTyphoonBases(CKavrelDoc& doc);  // a line for each mine and factory that was hit

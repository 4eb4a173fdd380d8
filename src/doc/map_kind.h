// The game has two maps: the main map with one pixel for a map unit, and the large one with five.
#pragma once

enum EMap { kMainMap, kLargeMap, kMapCount };

// Places beyond the map's edge that the rules know by their index in the array of off-map bases.
#pragma once

enum EOffMapPlace {
  kUsWestPort,  // ships for the Pacific wait here
  kUsEastPort,
  kBritishPort,
  kMadagascar = 7,  // and those for the Indian Ocean here
  kGermanPort = 9,
  kFirstCoastFactory = 15,  // of the west coast: they can be bombed
  kUsSubmarineBase = 18,    // its boats lie in kUsWestPort, as the ships of the next
  kUsFleetBase = 21,
  kFirstInlandFactory = 23,
  kAtlanticPort = 35,
  kAfterFactories = 39,
  kFirstPatrolSea = 48,  // they follow the map's edge: down the east, along the south, up the west
  kLaunchPoint = 64,     // at sea, where a raid on Tokyo takes off
};
inline constexpr int kPatrolSeas = 16;

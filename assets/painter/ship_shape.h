// What a ship looks like from the side: one of the profiles of ship_profile.txt, at its own length.
#pragma once

#include <string>
#include <vector>

struct CShipShape {
  std::string profile;
  double length = 0;  // in metres; 0: as long as the ship of the profile
};

// Registers "cls%d.bmp", "clssym%d.bmp" and "shipmodel%d.BMP", for submarines also "cls%dA.bmp" (surfaced).
// The nationality is the class record's (0 Japan, 1 United States, ...).
void AddShipPictures(int number, const CShipShape& shape, int nationality);
// The silhouettes of the battle screens, "miniship1.bmp" (unhurt) to "miniship4.bmp" (heavily damaged): row n - 1 shows
// the n-th of these ships, the row behind the last a submarine below the surface.
struct CShipOfNation {
  CShipShape shape;
  int nationality;
};
void AddMiniShipPictures(std::vector<CShipOfNation> ships);

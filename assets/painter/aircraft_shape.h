// What an aircraft type looks like: its outlines in metres. "aircraft_types.cpp" has those of every type that one
// knows.
#pragma once

#include <algorithm>
#include <string_view>
#include <vector>

#include "painter/canvas.h"

enum class EEngine { kNone, kRadial, kInline, kJet, kRocket };

// Metres from the nose backwards (x), from the body's middle line up (z) and out to the side (y).
struct CBodySection {
  double x, top, bottom, width;
};
struct CWingShape {
  double x = 0, z = 0;  // of the leading edge where both halves meet
  double span = 0;      // of both halves; of a fin its height
  double root = 0, tip = 0;
  double sweep = 0;     // how far the leading edge lies back at the tip
  double rise = 0;      // degrees
  double round = 0.12;  // share of the half span in which the tip is rounded; 1 is an ellipse
  double bend = 0;      // by how much the inner part falls (or, negative, rises) ...
  double bendAt = 0;    // ... as far as here
};
struct CNacelle {  // on both sides
  double y, z, x, length, radius;
};
struct CDome {  // of a turret; with y one on each side
  double x, z, radius, y = 0;
  bool blister = false;  // its gun stays inside
};
struct CFloatShape {
  double x = 0, length = 0, z = 0, y = 0;  // y 0: one below the middle
};

enum class EPaintwork { kOfNation, kPaleGrey, kSilver, kMottled, kOlive, kNightBlue, kBlack };

struct CAircraftShape {
  std::vector<CBodySection> body;
  double square = 2;  // cross section: 2 round, 4 a box with round edges
  double hull = 0;    // a boat's bottom up to here
  EEngine engine = EEngine::kRadial;
  double cowl = 0;       // the engine's cover ends here; the propeller stands at x = 0
  double propeller = 3;  // its diameter
  int blades = 3;
  double spinner = 0.28;          // radius of the propeller's cap
  bool pusher = false;            // propellers behind
  std::vector<CNacelle> engines;  // of one side, from the inner one outwards

  std::vector<CPoint2> canopy;  // its upper edge from front to back
  int panes = 4;
  double canopyWidth = 0.75;
  bool telescope = false;  // a long gunsight before it
  double glassNose = 0;    // the body is glazed up to here
  std::vector<CDome> turrets;
  double slantGuns = 0;   // a pair that fires forwards and up stands on the back here
  double tailTurret = 0;  // the body is glazed from here on

  CWingShape wing, upperWing, tailplane, canard, fin;
  bool diveBrakes = false;  // the flaps are full of holes
  double finsAt = 0;        // 0: one fin in the middle; else two, so far out
  double fillet = 0;        // the fin runs out forwards, along the back, from here
  double scoop = 0;         // a radiator hangs below the body here
  double pylon = 0;         // the wing stands on a pillar as long as this
  double stubs = 0;         // exhaust pipes stand behind the cowl here
  double noseGuns = 0;      // two guns lie on the nose here
  bool chins = false;       // deep intakes below the engines on the wing

  double wheels = 0;  // a fixed undercarriage stands here
  double wheelsApart = 3;
  CFloatShape floats;
  double tipFloats = 0;  // how far out small floats hang below the wing

  EPaintwork paint = EPaintwork::kOfNation;
  bool overLand = false;  // painted for it: of the United States' army
  bool barred = false;    // the star has bars at its sides
  bool sharkMouth = false;
  CPoint2 sideWheel;  // the wheels lie in the sides of the body, to be seen from outside

  double Length() const { return std::max(body.back().x, tailplane.x + tailplane.root); }
  CAircraftShape Scaled(double length) const;  // the same outlines at another size
};

// By the name in "aircraft_types.cpp"; throws when there is none.
const CAircraftShape& AircraftType(std::string_view name);
const CAircraftShape* FindAircraftType(std::string_view name);  // or null

// Typical ones of a length in metres, for pictures that show no certain type.
CAircraftShape Fighter(double length);
CAircraftShape Attacker(double length);
CAircraftShape Bomber(double length);
CAircraftShape FlyingBoat(double length);

// Registers "air%d.bmp" and "airsym%d.bmp". The nationality is the aircraft record's (0 navy, 1 army, 2 ...).
void AddAircraftPictures(int number, const CAircraftShape& shape, int nationality);

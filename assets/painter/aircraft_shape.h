// What an aircraft type looks like from the side. A row of the aircraft table says only what sets the type apart:
// Fighter(9.1), Bomber(19.6, 2), FlyingBoat(28.1, 4) are complete shapes, and any member can be named after them.
#pragma once

enum class EEngine { kNone, kRadial, kInline, kJet, kRocket };
enum class EWing { kLow, kMiddle, kHigh, kParasol, kBiplane };
enum class EGear { kRetracted, kFixed, kFloat, kTwoFloats, kHull };           // kFloat: one large one below the body
enum class ECockpit { kNone, kBubble, kFraming, kLongFraming, kFlightDeck };  // kLongFraming: two or three men in a row
enum class ETail { kSingle, kTwin, kBooms, kNone };  // kBooms: at the ends of two beams behind the engines

struct CAircraftShape {
  double length = 9;  // metres
  int engines = 1;
  EEngine engine = EEngine::kRadial;
  EWing wing = EWing::kLow;
  EGear gear = EGear::kRetracted;
  ECockpit cockpit = ECockpit::kFraming;
  ETail tail = ETail::kSingle;
  bool glassNose = false;
  int turrets = 0;      // on the back, the first behind the cockpit
  double girth = 1;     // thickness of the body against the usual one of its kind
  bool pusher = false;  // propellers behind the wing
  bool noseWheel = false;
  bool overLand = false;  // painted for it: of the United States' army
  int character = 0;      // bits: angular fin, angular wing tips, cockpit further back, large fin

  // The same shape with something else in one place, so that a variant stands beside its basic model.
  constexpr CAircraftShape With(EEngine e) const {
    auto s = *this;
    s.engine = e;
    return s;
  }
  constexpr CAircraftShape With(EWing w) const {
    auto s = *this;
    s.wing = w;
    return s;
  }
  constexpr CAircraftShape With(EGear g) const {
    auto s = *this;
    s.gear = g;
    return s;
  }
  constexpr CAircraftShape With(ECockpit c) const {
    auto s = *this;
    s.cockpit = c;
    return s;
  }
  constexpr CAircraftShape With(ETail t) const {
    auto s = *this;
    s.tail = t;
    return s;
  }
};

constexpr CAircraftShape Fighter(double length, int engines = 1) { return {.length = length, .engines = engines}; }
constexpr CAircraftShape JetFighter(double length, int engines = 1) {
  return {
      .length = length, .engines = engines, .engine = EEngine::kJet, .cockpit = ECockpit::kBubble, .noseWheel = true};
}
// Dive bombers, torpedo aircraft, small reconnaissance aircraft: two or three men below one long canopy.
constexpr CAircraftShape Attacker(double length, int engines = 1) {
  return {.length = length, .engines = engines, .cockpit = ECockpit::kLongFraming};
}
constexpr CAircraftShape Bomber(double length, int engines = 2) {
  return {.length = length,
          .engines = engines,
          .wing = EWing::kMiddle,
          .cockpit = ECockpit::kFlightDeck,
          .glassNose = true,
          .turrets = engines > 2 ? 2 : 1};
}
constexpr CAircraftShape Transport(double length, int engines = 2) {
  return {.length = length, .engines = engines, .cockpit = ECockpit::kFlightDeck};
}
constexpr CAircraftShape FloatPlane(double length, EGear gear = EGear::kFloat) {
  return {.length = length, .gear = gear, .cockpit = ECockpit::kLongFraming};
}
constexpr CAircraftShape FlyingBoat(double length, int engines = 4) {
  return {.length = length,
          .engines = engines,
          .wing = EWing::kHigh,
          .gear = EGear::kHull,
          .cockpit = ECockpit::kFlightDeck,
          .turrets = engines > 2 ? 1 : 0};
}
constexpr CAircraftShape Missile(double length, EEngine engine = EEngine::kRocket) {
  return {.length = length, .engine = engine, .wing = EWing::kMiddle, .cockpit = ECockpit::kNone};
}

// Registers "air%d.bmp" and "airsym%d.bmp". The nationality is the aircraft record's (0 navy, 1 army, 2 ...).
void AddAircraftPictures(int number, const CAircraftShape& shape, int nationality);

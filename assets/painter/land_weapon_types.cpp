// The hulls and turrets of the tanks, in metres.
#include <map>
#include <stdexcept>
#include <string>

#include "painter/land_weapon_shape.h"

// Turns a tank's name into its measurements, which are kept in a table built once, on the first
// call, and unchanged after that. A name goes first through a short list of aliases and then into
// the table; one caller gets null for an unknown name, the other an exception. Rows are filled by
// position, so their numbers must follow the order of the fields in CTankShape, and a new field in
// the middle would shift all that come after it. A row may stop early: "Ha-Go" ends with the
// cupola, .2, and so keeps the defaults of no sponson gun, no rail and plain suspension. A
// negative tail, as the -.3 of "Panther", puts the upper edge beyond the lower one.
const CTankShape* FindTankType(std::string_view name) {
  using enum ESuspension;
  // clang-format off
  static const std::map<std::string_view, CTankShape> types = {
      // hull                                                                            turret
      //            length width height nose tail side track width wheels radius fenders at   length width height slope corners cupola gun rail  suspension skirts
      // Japan
      {"Ha-Go",     {4.3,  2.07, 1.5,   .75, .5,  .2,  .85,  .25,  4,     .28,   true,   .15, 1.15,  1.1,  .6,    .12,  24,     .2}},
      {"Chi-Ha",    {5.5,  2.33, 1.45,  1.1, .6,  .15, .9,   .33,  6,     .26,   true,   .35, 1.5,   1.35, .55,   .15,  24,     .25,   0,  true}},
      {"Chi-Ha2",   {5.5,  2.33, 1.45,  1.1, .6,  .15, .9,   .33,  6,     .26,   true,   .1,  2.1,   1.45, .6,    .1,   8,      .2}},
      {"Chi-He",    {5.7,  2.33, 1.5,   .45, .5,  .05, .9,   .33,  6,     .26,   true,   .15, 2.3,   1.6,  .7,    .06,  8,      .3}},
      {"Chi-Nu",    {5.7,  2.33, 1.5,   .5,  .6,  .1,  .9,   .33,  6,     .26,   true,   .1,  2.6,   1.8,  .85,   .08,  6,      .2}},
      {"Chi-To",    {6.3,  2.87, 1.65,  .8,  .5,  .1,  1,    .45,  7,     .28,   false,  .2,  2.9,   1.9,  .85,   .12,  8,      .25}},
      {"Chi-Ri",    {7.3,  3.05, 1.75,  .9,  .5,  .1,  1,    .5,   8,     .28,   false,  .2,  3.3,   2.1,  .9,    .12,  8,      .25}},
      {"Ka-Mi",     {4.8,  2.8,  1.75,  .4,  .3,  .05, .85,  .3,   4,     .28,   false,  .1,  1.2,   1.15, .6,    .08,  24,     .5}},
      // Germany's, as they were offered
      {"Tiger",     {6.3,  3.7,  1.85,  .35, .1,  0,   1.2,  .72,  8,     .4,    false,  .1,  2.7,   2.3,  .85,   .03,  24,     .28, 0, false, kOverlapping}},
      {"Panther",   {6.9,  3.3,  1.95,  1.4, -.3, .45, 1.15, .66,  8,     .43,   false,  .3,  2.6,   2.2,  .8,    .3,   6,      .28, 0, false, kOverlapping, .35}},
      {"Tiger2",    {7.4,  3.75, 2,     1.3, -.2, .4,  1.2,  .8,   9,     .42,   false,  .3,  3.4,   2.1,  .9,    .22,  6,      .26, 0, false, kOverlapping}},
      {"PzIV",      {5.9,  2.88, 1.65,  .5,  .3,  .05, 1,    .4,   8,     .24,   false,  0,   2.3,   1.8,  .75,   .15,  8,      .3,   0,  false, kBogies, .3}},
      // United States
      {"M2L",       {4.4,  2.24, 1.75,  .7,  .3,  .02, 1,    .3,   4,     .29,   false,  .25, 1.35,  1.25, .6,    .03,  8,      .28, 0, false, kBogies}},
      {"M3L",       {4.5,  2.24, 1.75,  .7,  .3,  .02, 1,    .3,   4,     .29,   false,  .2,  1.5,   1.3,  .6,    .05,  24,     .28, 0, false, kBogies, 0, true}},
      {"M5",        {4.4,  2.25, 1.75,  1.2, .1,  .02, 1,    .3,   4,     .29,   false,  .1,  1.9,   1.4,  .6,    .12,  24,     .05, 0, false, kBogies, 0, true}},
      {"M24",       {5,    2.95, 1.55,  1.2, .3,  .3,  .95,  .42,  5,     .33,   false,  .2,  2.1,   1.6,  .7,    .25,  24,     .2}},
      {"M2M",       {5.3,  2.6,  2.05,  .9,  .3,  .05, 1,    .35,  6,     .25,   false,  .1,  1.4,   1.3,  .6,    .05,  8,      .2, 0, false, kBogies}},
      {"M3M",       {5.6,  2.72, 2.1,   .9,  .3,  .05, 1,    .42,  6,     .25,   false,  -.1, 1.5,   1.35, .6,    .12,  24,     .45,   75, false, kBogies}},
      {"M4",        {5.8,  2.62, 1.95,  1.3, .2,  .08, 1,    .42,  6,     .25,   false,  .25, 2.1,   1.75, .8,    .25,  24,     .14, 0, false, kBogies}},
      {"M26",       {6.3,  3.5,  1.75,  1.5, .2,  .2,  1.1,  .6,   6,     .35,   false,  .55, 2.9,   2.1,  .95,   .28,  24,     .22}},
      // Britain and the Soviet Union
      {"Valentine", {5.4,  2.63, 1.45,  .9,  .7,  .3,  .95,  .36,  6,     .3,    true,   .25, 1.6,   1.5,  .8,    .05,  8,      .1, 0, false, kTriple}},
      {"T-26",      {4.6,  2.44, 1.4,   1,   .5,  .05, .8,   .27,  8,     .16,   true,   .1,  1.6,   1.35, .7,    .04,  24,     .06}},
      {"T-34",      {5.9,  3,    1.6,   1.5, .9,  .5,  1.05, .52,  5,     .42,   false,  .75, 2.1,   1.7,  .75,   .32,  8,      .05}},
      {"T-34-85",   {6.1,  3,    1.6,   1.5, .9,  .5,  1.05, .52,  5,     .42,   false,  .6,  2.8,   2,    .9,    .28,  24,     .22}},
  };
  // clang-format on
  // Weapons by their own names, where the table gives them the look of a relative.
  static const std::map<std::string_view, std::string_view> variants = {
      {"1式中戦車", "Chi-He"}, {"灰色熊突撃砲", "PzIV"}, {"東風対空戦車", "PzIV"}};
  // The aliases come first, so a name entered in both maps would take its relative's row and not
  // its own.
  const auto variant = variants.find(name);
  // Only one step is followed: "灰色熊突撃砲" becomes "PzIV" and that is looked up in the table, while
  // "M4" has no alias and is looked up as it stands. An alias must therefore point to a row of the
  // table, not to another alias, or the result is null.
  const auto type = types.find(variant == variants.end() ? name : variant->second);
  // The pointer leads into the static table, so it stays good after the return and the caller must
  // not delete it.
  return type == types.end() ? nullptr : &type->second;
}

// For callers that cannot go on without a shape; aliases work here too, since the search is left
// to FindTankType.
const CTankShape& TankType(std::string_view name) {
  const CTankShape* pType = FindTankType(name);
  // Names must match to the letter: "T-34-85" is found, "T-34/85" ends here. The view is made into
  // a string first because it has to be joined to the text.
  if (!pType) throw std::runtime_error("no outlines of the tank " + std::string(name));
  // This refers to the shared row itself; whoever wants other measurements has to change a copy.
  return *pType;
}

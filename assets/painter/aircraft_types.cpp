// The outlines of the types that one knows, in metres, and of those that are much like them.
#include <functional>
#include <map>
#include <stdexcept>
#include <string>

#include "painter/aircraft_shape.h"

namespace {

// clang-format off

using CTypes = std::map<std::string_view, CAircraftShape>;

// The same type with something changed.
CAircraftShape Like(const CAircraftShape& shape, double length, const std::function<void(CAircraftShape&)>& change) {
  // Scaling comes before the change, so numbers that a change sets are metres of the finished
  // type, while "-=" and "*=" work on outlines already brought to the new length. The other way
  // round, a span set to 11 would be resized once more. The result is a copy; the base type stays
  // as it is.
  CAircraftShape other = shape.Scaled(length);
  change(other);
  return other;
}

// Later types here start from earlier ones, through references such as "zero" or by name. std::map
// leaves its elements where they are when others are added, so these references stay valid; a
// container that moves its elements would break them. The keys are views of string literals, which
// outlive the map.
void AddJapaneseFighters(CTypes& types) {
  // A section is x, top, bottom, width: the first stands .45 behind the nose, reaches .5 up and
  // .54 down and is 1.06 wide. The canopy has to end on the back: on a straight line from .52 at
  // 4.6 to .44 at 6.6 the back is .46 high at 6.1, just where the last canopy point lies. Fields
  // left out keep the defaults of CAircraftShape, here a radial engine and three blades.
  auto& zero = types["A6M"] = {
      .body = {{.45, .5, -.54, 1.06}, {.7, .58, -.62, 1.2}, {1.6, .58, -.64, 1.22}, {3, .52, -.72, 1.14},
          {4.6, .52, -.66, 1.02}, {6.6, .44, -.34, .62}, {8.4, .32, 0, .24}, {9.06, .24, .12, .06}}, .cowl = 1.6,
      .propeller = 2.9,
      .canopy = {{2.75, .5}, {3.3, 1.03}, {4.4, 1.05}, {5.5, .78}, {6.1, .46}}, .panes = 8,
      .wing = {.x = 2, .z = -.5, .span = 12, .root = 2.55, .tip = 1.25, .sweep = .45, .rise = 6, .round = .16},
      .tailplane = {.x = 7.5, .z = .25, .span = 4.4, .root = 1.3, .tip = .65, .sweep = .45, .round = .3},
      .fin = {.x = 7.5, .z = .25, .span = 1.45, .root = 1.55, .tip = .75, .sweep = .75, .round = .45}};
  // With a half span of 5.5, a round of .02 curves just the last .11 of the wing, so the tips look
  // cut off. The A6M rounds .16 of its 6, nearly a metre.
  types["A6M3"] = Like(zero, 9.1, [](auto& s) { s.wing.span = 11, s.wing.tip = 1.4, s.wing.round = .02; });
  // The new CFloatShape names no y, which is then 0 and means one float below the middle. The
  // small floats at 4.3 still hang inside the half span of about 6.
  types["A6M2N"] = Like(zero, 9.1, [](auto& s) { s.floats = {.x = .2, .length = 8.4, .z = -2}, s.tipFloats = 4.3; });
  types["A5M"] = Like(zero, 7.6, [](auto& s) {
    // The canopy is replaced as a whole and may have another number of points than the A6M's five.
    // "panes" is a field of its own and would otherwise stay at the A6M's 8.
    s.canopy = {{2.9, .42}, {3.2, .78}, {3.5, .8}, {4.9, .4}}, s.panes = 2;
    // A new CWingShape takes nothing over from the A6M's wing: sweep is not named here, so it is 0
    // and the leading edge runs straight out.
    s.wing = {.x = 1.7, .z = -.45, .span = 11, .root = 2.4, .tip = 1.6, .rise = 6, .round = .65};
    s.telescope = true, s.wheels = 2.1, s.wheelsApart = 2.9;
  });
  types["A7M"] = Like(zero, 11, [](auto& s) {
    s.wing = {.x = 2.4, .z = -.5, .span = 14, .root = 3.1, .tip = 1.3, .sweep = .5, .bend = .05, .bendAt = 2.2};
    // The wing assigned above comes with a rise of 0, so the 6 degrees must be set after it; set
    // earlier they would be lost.
    s.wing.rise = 6, s.blades = 4, s.spinner = .42;
  });

  // The N1K1N below is built from this entry through the reference, so a change of the thick body
  // or the cowl here shows in that one too.
  auto& raiden = types["J2M"] = {
      .body = {{.85, .42, -.44, .86}, {1.5, .62, -.64, 1.26}, {2.7, .76, -.8, 1.52}, {4, .76, -.82, 1.52},
          {6, .6, -.58, 1.1}, {8, .4, -.2, .6}, {9.3, .26, 0, .2}, {9.7, .16, .08, .06}}, .cowl = 2.4, .propeller = 3.3,
      .blades = 4, .spinner = .36,
      .canopy = {{3.4, .74}, {3.9, 1.28}, {4.9, 1.3}, {6, .6}}, .panes = 3, .canopyWidth = .9,
      .wing = {.x = 2.6, .z = -.55, .span = 10.8, .root = 2.6, .tip = 1.3, .sweep = .45, .rise = 5},
      .tailplane = {.x = 8, .z = .2, .span = 4.5, .root = 1.3, .tip = .7, .sweep = .4, .round = .25},
      .fin = {.x = 7.7, .z = .2, .span = 1.6, .root = 1.8, .tip = .8, .sweep = .9, .round = .35}};
  types["N1K2"] = {
      .body = {{.55, .58, -.62, 1.2}, {.8, .65, -.7, 1.36}, {1.9, .65, -.74, 1.38}, {3.3, .6, -.76, 1.24},
          {5.2, .5, -.58, .92}, {7.4, .36, -.2, .5}, {8.9, .26, .05, .2}, {9.35, .16, .1, .06}}, .cowl = 1.9,
      .propeller = 3.3, .blades = 4, .spinner = .36,
      .canopy = {{3.2, .58}, {3.75, 1.18}, {4.7, 1.18}, {5.7, .8}, {6.2, .45}}, .panes = 5, .canopyWidth = .85,
      .wing = {.x = 2.3, .z = -.5, .span = 12, .root = 2.8, .tip = 1.3, .sweep = .4, .rise = 5, .round = .14},
      .tailplane = {.x = 7.7, .z = .2, .span = 4.8, .root = 1.4, .tip = .7, .sweep = .4, .round = .25},
      .fin = {.x = 7.3, .z = -.1, .span = 2, .root = 2, .tip = .85, .sweep = 1, .round = .3}};
  // The wing goes up to the body's middle line. The fin moves from its scaled place: 7.3 becomes
  // about 6.95 at a length of 8.9 instead of 9.35, and then 6.75.
  types["N1K1"] = Like(types["N1K2"], 8.9, [](auto& s) { s.wing.z = 0, s.fin.x -= .2; });
  // Assigning to single fields of the wing keeps the rest of it from the J2M, such as its chords
  // and its rise; the floats are new as a whole.
  types["N1K1N"] = Like(raiden, 10.6, [](auto& s) {
    s.wing.z = 0, s.wing.span = 12, s.floats = {.x = .3, .length = 9, .z = -2.3}, s.tipFloats = 4.4;
  });

  // With two engines on the wing the nose has no cowl, so "cowl" stays 0. A nacelle is y, z, x,
  // length, radius, in another order than the sections: this one is 2.5 out, starts 1.5 behind the
  // nose and ends at 5.9, a little before the wing's root does at 2.8 + 3.3 = 6.1. One entry
  // stands for both sides.
  types["J1N"] = {
      .body = {{0, 0, -.08, .08}, {.3, .26, -.36, .56}, {1.4, .5, -.55, .95}, {3.5, .6, -.64, 1.08}, {6, .5, -.5, .92},
          {9, .36, -.25, .5}, {11.7, .2, 0, .15}, {12.2, .14, .06, .06}}, .propeller = 3, .spinner = .26,
      .engines = {{2.5, -.1, 1.5, 4.4, .62}},
      .canopy = {{2, .5}, {2.7, 1.1}, {3.9, 1.12}, {4.8, .8}, {6.8, .74}, {7.5, .42}}, .panes = 9, .canopyWidth = .9,
      .slantGuns = 6.1,
      .wing = {.x = 2.8, .z = -.3, .span = 17, .root = 3.3, .tip = 1.4, .sweep = .6, .rise = 4.5, .round = .14},
      .tailplane = {.x = 10, .z = .2, .span = 6, .root = 1.7, .tip = .8, .sweep = .5, .round = .25},
      .fin = {.x = 9.8, .z = .2, .span = 1.9, .root = 2, .tip = 1, .sweep = .8, .round = .4}};

  // The small wing is in front, as "canard", and the tailplane stays at its zeros. Length() is
  // then the greater of 9.2, the last section, and 0 + 0. The body does not run out to a point but
  // ends .34 high, as wide as the spinner's radius of .34 needs, because the propeller stands
  // behind.
  types["J7W"] = {
      .body = {{0, 0, -.06, .05}, {.4, .16, -.2, .32}, {1.5, .38, -.42, .62}, {3.2, .55, -.55, .88},
          {5, .64, -.62, 1.05}, {7, .64, -.64, 1.18}, {8.4, .52, -.54, 1.04}, {9.2, .34, -.36, .7}}, .propeller = 3.4,
      .blades = 6, .spinner = .34, .pusher = true,
      .canopy = {{2.9, .5}, {3.4, 1.08}, {4.3, 1.1}, {5.4, .6}}, .panes = 4,
      .wing = {.x = 5.2, .z = -.35, .span = 11.1, .root = 2.9, .tip = 1.4, .sweep = 2.3, .rise = 2.5, .round = .06},
      .canard = {.x = .75, .z = -.02, .span = 3.9, .root = 1, .tip = .65, .sweep = .25, .round = .1},
      .fin = {.x = 7.3, .z = .1, .span = 2.6, .root = 1.7, .tip = 1, .sweep = .7, .round = .2}, .finsAt = 2.4};

  // Besides the Ki-27 below, the variants of this type in AddVariants start from these outlines,
  // and those are not scaled: their numbers rely on the length of 8.9 here.
  auto& hayabusa = types["Ki-43"] = {
      .body = {{.45, .46, -.5, .98}, {.7, .53, -.56, 1.1}, {1.7, .53, -.58, 1.12}, {3.1, .48, -.6, .98},
          {5, .4, -.48, .76}, {7, .3, -.26, .45}, {8.5, .22, -.02, .2}, {8.9, .15, .05, .06}}, .cowl = 1.6,
      .propeller = 2.8,
      .canopy = {{2.9, .46}, {3.4, .96}, {4.2, 1}, {5.2, .4}}, .panes = 3, .canopyWidth = .68, .telescope = true,
      .wing = {.x = 1.95, .z = -.45, .span = 11, .root = 2.6, .tip = 1, .sweep = .1, .rise = 6, .round = .22},
      .tailplane = {.x = 7.3, .z = .15, .span = 3.8, .root = 1.2, .tip = .6, .sweep = .4, .round = .4},
      .fin = {.x = 7.3, .z = .15, .span = 1.5, .root = 1.5, .tip = .9, .sweep = .45, .round = .6}};
  // A "wheels" other than 0 gives a fixed undercarriage. The telescope is not touched and
  // therefore comes over from the Ki-43.
  types["Ki-27"] = Like(hayabusa, 7.5, [](auto& s) {
    s.canopy = {{2.5, .4}, {2.9, .82}, {3.5, .84}, {4.4, .35}}, s.panes = 3;
    s.wing.span = 11.3, s.wheels = 1.9, s.wheelsApart = 2.6;
  });
  // The body is widest around the engine, 1.42 at .8, and has shrunk to 1.04 by 3.2. The cowl ends
  // at 1.8, before this narrowing starts at 1.9.
  types["Ki-44"] = {
      .body = {{.5, .62, -.64, 1.28}, {.8, .69, -.72, 1.42}, {1.9, .68, -.72, 1.4}, {3.2, .52, -.64, 1.04},
          {5, .42, -.44, .76}, {7, .3, -.22, .42}, {8.5, .2, 0, .2}, {8.85, .14, .06, .06}}, .cowl = 1.8,
      .propeller = 3, .spinner = .34,
      .canopy = {{3.4, .48}, {3.85, 1.02}, {4.6, 1.04}, {5.5, .4}}, .panes = 3, .canopyWidth = .72,
      .wing = {.x = 2.3, .z = -.5, .span = 9.45, .root = 2.4, .tip = 1.2, .sweep = .25, .rise = 6, .round = .15},
      .tailplane = {.x = 6.9, .z = .15, .span = 4, .root = 1.2, .tip = .65, .sweep = .35, .round = .25},
      .fin = {.x = 7.2, .z = .1, .span = 1.6, .root = 1.55, .tip = .8, .sweep = .7, .round = .3}};
  // The La-7 in AddEuropeanTypes looks this entry up by name, so it must be in the map before that
  // function runs.
  types["Ki-84"] = {
      .body = {{.65, .56, -.6, 1.14}, {.95, .64, -.7, 1.32}, {2.1, .64, -.74, 1.34}, {3.4, .56, -.76, 1.16},
          {5.3, .46, -.58, .92}, {7.6, .34, -.26, .5}, {9.4, .24, 0, .2}, {9.9, .15, .08, .06}}, .cowl = 2.1,
      .propeller = 3.1, .blades = 4, .spinner = .4,
      .canopy = {{3.5, .54}, {4, 1.12}, {4.9, 1.14}, {5.9, .46}}, .panes = 3, .canopyWidth = .8,
      .wing = {.x = 2.35, .z = -.5, .span = 11.24, .root = 2.8, .tip = 1.1, .sweep = .1, .rise = 6, .round = .18},
      .tailplane = {.x = 8, .z = .15, .span = 4.3, .root = 1.3, .tip = .6, .sweep = .45, .round = .25},
      .fin = {.x = 7.9, .z = .15, .span = 1.6, .root = 1.8, .tip = .8, .sweep = .85, .round = .35}};
  // An inline engine needs no round cowl, so the sections begin slim, .6 wide, and "cowl" is left
  // at 0. The Ki-100 below replaces this nose.
  auto& hien = types["Ki-61"] = {
      .body = {{.6, .26, -.36, .6}, {1.3, .38, -.5, .76}, {2.6, .5, -.62, .86}, {3.6, .54, -.68, .88},
          {5.4, .5, -.58, .78}, {7, .36, -.3, .48}, {8.5, .22, 0, .18}, {8.94, .14, .06, .06}},
      .engine = EEngine::kInline, .propeller = 3,
      .canopy = {{3.3, .5}, {3.85, 1.02}, {4.8, 1.04}, {6.2, .46}}, .panes = 4, .canopyWidth = .7,
      .wing = {.x = 2.3, .z = -.5, .span = 12, .root = 2.3, .tip = 1, .sweep = .4, .rise = 6, .round = .22},
      .tailplane = {.x = 7.2, .z = .2, .span = 3.9, .root = 1.2, .tip = .6, .sweep = .45, .round = .3},
      .fin = {.x = 7.2, .z = .15, .span = 1.45, .root = 1.5, .tip = .75, .sweep = .7, .round = .4}, .scoop = 4.9,
      .paint = EPaintwork::kMottled};
  types["Ki-100"] = Like(hien, 8.8, [](auto& s) {
    // Three sections are exchanged to turn the slim nose into that of a radial engine. Sections
    // run from front to back, so the last new one, at 2.4, must stay before the next old one,
    // which scaling puts at about 3.54.
    s.body[0] = {.5, .56, -.6, 1.16}, s.body[1] = {1.5, .62, -.68, 1.26}, s.body[2] = {2.4, .58, -.66, 1.05};
    // What belongs to the inline engine has to be taken back by hand, since the copy brings it
    // along: the radiator goes with a scoop of 0, and the mottled paint gives way to that of the
    // nation.
    s.engine = EEngine::kRadial, s.cowl = 1.7, s.spinner = .3, s.scoop = 0, s.paint = EPaintwork::kOfNation;
  });
  // The canopy has two humps: it falls from 1.05 to .78 at 5 and rises to .9 at 6.3 for the second
  // seat. The Ki-102 below depends on the order of these points.
  types["Ki-45"] = {
      .body = {{0, .02, -.1, .1}, {.4, .3, -.36, .6}, {1.6, .48, -.52, .88}, {3.6, .56, -.6, .98}, {6, .48, -.46, .8},
          {8.6, .3, -.2, .4}, {10.6, .2, 0, .14}, {11, .14, .06, .06}}, .propeller = 2.9, .spinner = .3,
      .engines = {{2.35, -.2, 1.4, 4, .6}},
      .canopy = {{2.2, .48}, {2.9, 1.05}, {4, 1.05}, {5, .78}, {6.3, .9}, {6.9, .4}}, .panes = 8, .canopyWidth = .75,
      .wing = {.x = 2.7, .z = -.3, .span = 15, .root = 3, .tip = 1.2, .sweep = .5, .rise = 5, .round = .2},
      .tailplane = {.x = 9, .z = .2, .span = 5, .root = 1.5, .tip = .7, .sweep = .4, .round = .35},
      .fin = {.x = 8.9, .z = .15, .span = 1.8, .root = 1.9, .tip = .9, .sweep = .8, .round = .4}};
  // The length is that of the base type, so scaling changes nothing and the guns are the one
  // difference.
  types["Ki-45N"] = Like(types["Ki-45"], 11, [](auto& s) { s.slantGuns = 5.4; });
  // Point 3 is the dip between the two seats. Raised to 1.05 it makes the canopy run on nearly
  // level; with another point put in before it, the wrong one would be raised.
  types["Ki-102"] = Like(types["Ki-45"], 11.5, [](auto& s) { s.canopy[3].y = 1.05; });
}

// Attackers, float planes, bombers and flying boats follow one another here, and several are built
// from earlier ones. A base must therefore stand above what uses it: with "types[...]" a name not
// yet filled in would quietly give an empty shape.
void AddJapaneseAttackers(CTypes& types) {
  // The fin begins at 8.2 but runs out along the back from 7, as "fillet" says. The Ki-30 and the
  // Ki-51 start from here and take the fixed wheels over, while they have to switch off fillet and
  // telescope.
  auto& val = types["D3A"] = {
      .body = {{.4, .56, -.58, 1.14}, {.6, .64, -.66, 1.32}, {1.5, .66, -.68, 1.36}, {3, .62, -.74, 1.2},
          {5.5, .54, -.62, 1}, {8, .4, -.28, .56}, {9.7, .28, .02, .2}, {10.2, .2, .1, .06}}, .cowl = 1.5,
      .propeller = 3, .spinner = .22,
      .canopy = {{2.8, .6}, {3.4, 1.22}, {5, 1.25}, {6.5, 1.05}, {7, .5}}, .panes = 9, .canopyWidth = .85,
      .telescope = true,
      .wing = {.x = 2, .z = -.55, .span = 14.4, .root = 2.9, .tip = 1.9, .sweep = .25, .rise = 6.5, .round = .6},
      .tailplane = {.x = 8.3, .z = .2, .span = 5, .root = 1.5, .tip = 1, .sweep = .3, .round = .6},
      .fin = {.x = 8.2, .z = .2, .span = 1.65, .root = 1.8, .tip = .9, .sweep = .8, .round = .45}, .fillet = 7,
      .wheels = 2.5, .wheelsApart = 3.6};
  // The B6N, B7A, C6N and E13A are made from this type, and the E16A from the E13A. A change here
  // reaches them wherever they do not set the value themselves.
  auto& kate = types["B5N"] = {
      .body = {{.45, .5, -.55, 1.06}, {.7, .58, -.64, 1.22}, {1.6, .6, -.68, 1.26}, {3, .56, -.76, 1.16},
          {5.5, .5, -.66, 1}, {8, .38, -.3, .56}, {9.8, .28, .02, .2}, {10.3, .2, .1, .06}}, .cowl = 1.6,
      .propeller = 3.2,
      .canopy = {{2.6, .54}, {3.2, 1.14}, {5.6, 1.18}, {7.1, .9}, {7.5, .42}}, .panes = 11, .canopyWidth = .85,
      .wing = {.x = 2.2, .z = -.5, .span = 15.5, .root = 3.1, .tip = 1.3, .sweep = .6, .rise = 5.5, .round = .2},
      .tailplane = {.x = 8.4, .z = .2, .span = 5.4, .root = 1.6, .tip = .8, .sweep = .5, .round = .3},
      .fin = {.x = 8.2, .z = .2, .span = 1.75, .root = 1.9, .tip = .9, .sweep = 1, .round = .4}};
  types["B6N"] = Like(kate, 10.9, [](auto& s) {
    // Section 1 gets new heights and a new width but keeps its scaled x, about .74. It thus stays
    // between section 0, set to .6 below, and section 2 at 1.9, and the order from front to back
    // holds.
    s.body[1].width = 1.5, s.body[1].top = .72, s.body[1].bottom = -.8, s.body[2] = {1.9, .74, -.84, 1.54};
    s.body[0] = {.6, .62, -.68, 1.3}, s.cowl = 1.9, s.blades = 4, s.propeller = 3.4, s.spinner = .36;
    // The fin hardly leans: its leading edge lies just .2 further back at the tip. With x 9.1 and
    // a root of 1.8 it ends at 10.9, exactly at the end of the aircraft.
    s.fin = {.x = 9.1, .z = .2, .span = 1.95, .root = 1.8, .tip = 1.3, .sweep = .2, .round = .2};
  });
  // The D4Y3 takes everything but the nose from here, the M6A the whole shape at a greater length.
  auto& judy = types["D4Y"] = {
      .body = {{.6, .3, -.62, .78}, {1.2, .42, -.72, .88}, {2.6, .5, -.68, .92}, {4, .5, -.68, .92},
          {6, .44, -.52, .78}, {8, .34, -.26, .48}, {9.7, .24, .02, .18}, {10.2, .16, .08, .06}},
      .engine = EEngine::kInline, .propeller = 3.2,
      .canopy = {{2.8, .48}, {3.4, 1.08}, {4.6, 1.1}, {5.9, .96}, {6.6, .4}}, .panes = 8, .canopyWidth = .74,
      .wing = {.x = 2.5, .z = -.35, .span = 11.5, .root = 3.1, .tip = 1.3, .sweep = .6, .rise = 6, .round = .16},
      .tailplane = {.x = 8.2, .z = .2, .span = 4.6, .root = 1.5, .tip = .7, .sweep = .45, .round = .3},
      .fin = {.x = 8.2, .z = .2, .span = 1.55, .root = 1.7, .tip = .8, .sweep = .8, .round = .4}};
  // The length is unchanged, so the old section 2 stays at 2.6 and the new section 1 at 1.6 fits
  // before it. Engine, sections, cowl and spinner have to change together to give a radial nose.
  types["D4Y3"] = Like(judy, 10.2, [](auto& s) {
    s.engine = EEngine::kRadial, s.body[0] = {.5, .54, -.6, 1.14}, s.body[1] = {1.6, .62, -.7, 1.3};
    s.cowl = 1.7, s.spinner = .3;
  });
  types["B7A"] = Like(kate, 11.5, [](auto& s) {
    // The inner wing falls by .55 as far as 2.6 from the middle, and the rise of 8 degrees lifts
    // the outer part again. The two values belong together: a bend needs the place where it ends.
    s.wing.span = 14.4, s.wing.bend = .55, s.wing.bendAt = 2.6, s.wing.rise = 8, s.blades = 4, s.spinner = .4;
    s.canopy = {{3.2, .6}, {3.8, 1.28}, {5, 1.3}, {6.6, 1.05}, {7.1, .46}}, s.panes = 7;
  });
  types["C6N"] = Like(kate, 11.2, [](auto& s) {
    // Section 0 must stay before section 1, which scaling puts at about .76; .7 just does.
    s.wing.span = 12.5, s.body[0].x = .7, s.spinner = .4;
    // The factors make the whole body slimmer and flatter at once. They act on scaled values and
    // on sections in front and behind alike, so the outline keeps its run from nose to tail.
    for (auto& section : s.body) section.width *= .82, section.top *= .9, section.bottom *= .88;
  });
  // The fixed wheels are not mentioned and so are still those of the D3A, scaled.
  types["Ki-30"] = Like(val, 10.3, [](auto& s) {  // the wing stands in the middle, the crew sits far apart
    s.wing.round = .25, s.wing.tip = 1.3, s.wing.z = -.1, s.fillet = 0, s.telescope = false, s.panes = 11;
    s.canopy = {{2.5, .6}, {3.1, 1.2}, {4, 1.2}, {6.6, 1.05}, {7.4, .5}};
  });
  // The span is 12.1 at a length of 9.2, so the wing is shorter than plain scaling of the D3A's
  // 14.4 would make it, about 13.
  types["Ki-51"] = Like(val, 9.2, [](auto& s) {
    s.wing.round = .25, s.wing.tip = 1.2, s.wing.span = 12.1, s.fillet = 0, s.telescope = false, s.panes = 6;
    s.canopy = {{2.6, .54}, {3.1, 1.08}, {4.2, 1.1}, {5.2, .92}, {5.7, .44}};
  });
  // Lowering points 2 and 3 lets the canopy slope down from its front part, which is about 1.02
  // high after scaling: 1.02, then .95, then .7.
  types["Ki-15"] = Like(types["Ki-51"], 8.7, [](auto& s) { s.canopy[2].y = .95, s.canopy[3].y = .7; });

  // Float planes.
  types["F1M"] = {
      .body = {{.4, .5, -.54, 1.06}, {.6, .58, -.62, 1.2}, {1.5, .6, -.66, 1.22}, {3, .5, -.66, 1.05},
          {5, .42, -.5, .85}, {7.4, .32, -.2, .42}, {9, .24, .04, .14}, {9.5, .18, .1, .06}}, .cowl = 1.5,
      .propeller = 3, .spinner = .2,
      .canopy = {{3.4, .46}, {3.7, .9}, {4.1, .88}, {5.6, .75}, {6, .4}}, .panes = 4,
      .wing = {.x = 2.5, .z = -.5, .span = 11, .root = 1.6, .tip = 1.3, .sweep = .2, .rise = 3, .round = .45},
      .upperWing = {.x = 1.9, .z = 1.15, .span = 11, .root = 1.7, .tip = 1.3, .sweep = .25, .rise = 2.5, .round = .45},
      .tailplane = {.x = 7.7, .z = .2, .span = 4, .root = 1.3, .tip = .8, .sweep = .3, .round = .5},
      .fin = {.x = 7.5, .z = .1, .span = 1.7, .root = 1.8, .tip = .9, .sweep = .7, .round = .5}, .fillet = 6,
      .floats = {.x = -.3, .length = 8.6, .z = -2.1}, .tipFloats = 4.2};
  // The y of 2 makes two floats, one on each side, where y 0 would mean a single one in the
  // middle. The E16A inherits them through "jake".
  auto& jake = types["E13A"] = Like(kate, 11.3, [](auto& s) {
    s.wing.span = 14.5, s.wing.round = .4, s.floats = {.x = 0, .length = 8.6, .z = -2.2, .y = 2};
  });
  types["E16A"] = Like(jake, 10.8, [](auto& s) {
    // The span is set outright, but the floats are not, so they shrink with the aircraft from 11.3
    // to 10.8.
    s.canopy = {{2.9, .56}, {3.5, 1.18}, {4.9, 1.2}, {6, 1}, {6.6, .44}}, s.panes = 6, s.wing.span = 12.8;
    // The fin's height is changed by a factor and so follows the base type; the fillet is new
    // here, as the B5N and the E13A have none.
    s.wing.round = .12, s.spinner = .5, s.fin.round = .15, s.fin.span *= 1.1, s.fillet = 7.2;
  });
  // Engine, canopy and wing come from the D4Y at a greater length; the floats are given in metres
  // of the finished aircraft, 2.1 out on each side.
  types["M6A"] = Like(judy, 11.6, [](auto& s) { s.floats = {.x = 0, .length = 9, .z = -2.3, .y = 2.1}; });

  // Bombers.
  types["G4M"] = {
      .body = {{0, -.04, -.22, .2}, {.25, .42, -.62, 1}, {1.2, .9, -1.02, 1.7}, {4, 1.28, -1.22, 2.15},
          {9, 1.28, -1.22, 2.15}, {14, 1.1, -.86, 1.8}, {17.8, .88, -.3, 1.15}, {19.5, .66, .02, .8},
          {20, .46, .16, .36}}, .propeller = 3.4, .spinner = .3,
      .engines = {{3.1, -.05, 3.6, 6.6, .8}},
      .canopy = {{2.7, 1.1}, {3.4, 1.8}, {5.2, 1.8}, {6.4, 1.2}}, .panes = 5, .canopyWidth = 1.3, .glassNose = 1.7,
      .turrets = {{10.2, 1.35, .5}, {12.6, .35, .42, .86}}, .tailTurret = 18.3,
      .wing = {.x = 6, .z = -.15, .span = 25, .root = 5, .tip = 1.7, .sweep = 1.4, .rise = 5, .round = .1},
      .tailplane = {.x = 15.9, .z = .45, .span = 9, .root = 2.8, .tip = 1.3, .sweep = .9, .round = .2},
      .fin = {.x = 15.3, .z = .6, .span = 3, .root = 3.6, .tip = 1.5, .sweep = 1.9, .round = .3}};
  // Two fins stand 2.7 out on a tailplane with a half span of 2.9, so they are a little inside its
  // tips. The two values must be kept in step.
  types["G3M"] = {
      .body = {{0, .05, -.25, .25}, {.4, .42, -.6, .9}, {2, .7, -.8, 1.3}, {6, .8, -.85, 1.4}, {11, .62, -.55, 1.1},
          {15.5, .3, 0, .36}, {16.5, .2, .08, .08}}, .propeller = 3.2, .spinner = .2,
      .engines = {{2.4, -.2, 2.2, 4.6, .72}},
      .canopy = {{1.9, .68}, {2.5, 1.2}, {3.7, 1.2}, {4.6, .78}}, .panes = 4, .canopyWidth = 1.05,
      .turrets = {{8.4, .8, .55}},
      .wing = {.x = 3.6, .z = -.35, .span = 25, .root = 4.6, .tip = 1.3, .sweep = 1.2, .rise = 5, .round = .08},
      .tailplane = {.x = 13.8, .z = .3, .span = 5.8, .root = 1.7, .tip = 1.5, .sweep = .2},
      .fin = {.x = 13.7, .z = .45, .span = 2.4, .root = 1.9, .tip = 1.2, .sweep = .35, .round = .5}, .finsAt = 2.7};
  // The Ki-67 is built from these outlines and the Ki-74 from the Ki-67, so the slim body and the
  // glazed nose go on to both.
  auto& frances = types["P1Y"] = {
      .body = {{0, 0, -.16, .14}, {.3, .34, -.44, .72}, {1.6, .6, -.62, 1.05}, {4, .7, -.72, 1.2}, {8, .58, -.54, 1.02},
          {12, .36, -.2, .5}, {14.6, .24, .04, .16}, {15, .18, .08, .06}}, .propeller = 3.5, .spinner = .36,
      .engines = {{2.7, -.1, 2, 5.2, .66}},
      .canopy = {{2.7, .6}, {3.3, 1.22}, {4.5, 1.24}, {6.4, .95}, {7.1, .5}}, .panes = 7, .canopyWidth = .9,
      .glassNose = 1.5,
      .wing = {.x = 3.8, .z = -.2, .span = 20, .root = 4.2, .tip = 1.5, .sweep = .9, .rise = 5, .round = .1},
      .tailplane = {.x = 12.3, .z = .25, .span = 7, .root = 2.1, .tip = 1, .sweep = .6, .round = .2},
      .fin = {.x = 11.9, .z = .2, .span = 2.4, .root = 2.7, .tip = 1.1, .sweep = 1.4, .round = .35}};
  // The canopy dips to .66 at 4.6 between two seats and rises again to .86. The Ki-46-3 below
  // replaces it with one that begins far further forward.
  types["Ki-46"] = {
      .body = {{0, 0, -.08, .08}, {.3, .28, -.34, .6}, {1.4, .5, -.52, .95}, {3.4, .58, -.6, 1.02}, {6, .48, -.46, .84},
          {8.8, .3, -.18, .4}, {10.6, .2, .02, .12}, {11, .14, .06, .06}}, .propeller = 3, .spinner = .34,
      .engines = {{2.25, -.1, 1.3, 4.6, .6}},
      .canopy = {{1.2, .44}, {2.3, 1}, {3.4, 1.06}, {4.6, .66}, {6.2, .86}, {7.2, .4}}, .panes = 9, .canopyWidth = .8,
      .wing = {.x = 2.8, .z = -.35, .span = 14.7, .root = 2.9, .tip = 1.1, .sweep = .6, .rise = 5, .round = .25},
      .tailplane = {.x = 9, .z = .2, .span = 4.7, .root = 1.5, .tip = .7, .sweep = .4, .round = .35},
      .fin = {.x = 8.9, .z = .1, .span = 1.7, .root = 1.9, .tip = .8, .sweep = .9, .round = .45}};
  types["Ki-46-3"] = Like(types["Ki-46"], 11, [](auto& s) {  // the nose runs on into the windscreen
    s.canopy = {{.3, .2}, {1.3, .72}, {2.4, 1.04}, {3.4, 1.06}, {4.6, .66}, {6.2, .86}, {7.2, .4}}, s.panes = 11;
  });
  // This entry is the base of many others: the Ki-49, LightBomber, Ki-21, Il-4, Martin and
  // Wellington directly, and through LightBomber also the Ki-48, Blenheim and SB-2, through the
  // Blenheim the Pe-2 and Tu-2. A section added or removed here shifts the indices that several of
  // them use.
  auto& sally = types["Bomber"] = {
      .body = {{0, -.02, -.2, .18}, {.3, .4, -.58, .95}, {1.6, .78, -.84, 1.4}, {4.5, .92, -.92, 1.55},
          {9, .8, -.68, 1.35}, {13.5, .46, -.1, .6}, {15.6, .3, .06, .2}, {16, .2, .1, .08}}, .propeller = 3.2,
      .spinner = .2,
      .engines = {{2.6, -.15, 2.5, 5, .75}},
      .canopy = {{2.4, .8}, {3.1, 1.42}, {5, 1.42}, {6, .92}}, .panes = 5, .canopyWidth = 1.15, .glassNose = 1.7,
      .turrets = {{9, 1, .55}},
      .wing = {.x = 4.3, .z = -.2, .span = 22.5, .root = 4.5, .tip = 1.5, .sweep = 1.2, .rise = 6, .round = .14},
      .tailplane = {.x = 13.4, .z = .25, .span = 7, .root = 2, .tip = 1, .sweep = .6, .round = .3},
      .fin = {.x = 12.9, .z = .2, .span = 2.5, .root = 2.7, .tip = 1.2, .sweep = 1.3, .round = .4}};
  types["Ki-49"] = Like(sally, 16.8, [](auto& s) {
    s.wing.span = 20.4, s.wing.root = 5.2, s.wing.bend = 0, s.tailTurret = 15.6, s.turrets = {{10.6, .95, .5}};
    // Sections 6 and 7 are the last two. The new ones end at 16.8 with a height of .42, .34 above
    // and .08 above the middle line being top and bottom of the last: a stump of .26 instead of a
    // fine point, which leaves room for the glazed tail from 15.6 on.
    s.body[6] = {15.4, .52, .02, .62}, s.body[7] = {16.8, .34, .08, .3}, s.fin.x -= .7, s.fin.span = 2.9;
  });
  types["Ki-67"] = Like(frances, 18.7, [](auto& s) {
    // The first dome stands on the middle of the back. The second has a y of .5 and so stands for
    // two, one on each side of the body.
    s.wing.span = 22.5, s.turrets = {{9.6, .98, .5}, {11, .2, .5, .5}}, s.tailTurret = 18.1, s.blades = 4;
    s.fin.span = 3.2;
  });
  // "LightBomber" is no more than a smaller "Bomber" without its dome, but it is a base itself:
  // the Ki-48, Blenheim and SB-2 look it up by name.
  types["LightBomber"] = Like(sally, 12.7, [](auto& s) {
    s.turrets.clear(), s.wing.span = 17.5, s.canopy[2].x = 5.4;
  });
  types["Ki-48"] = Like(types["LightBomber"], 12.7, [](auto& s) {  // behind the wing the body is cut away below
    // The whole vector is replaced, so the number of sections may differ: nine here against eight.
    // The cut lies between 6.3 and 7.1, where the bottom jumps from -.9 to -.3 within .8, while
    // the top just sinks from .74 to .58 between 3.6 and 7.1.
    s.body = {{0, 0, -.16, .14}, {.25, .34, -.5, .74}, {1.3, .64, -.82, 1.14}, {3.6, .74, -.94, 1.24},
        {6.3, .64, -.9, 1.1}, {7.1, .58, -.3, .8}, {9.4, .42, -.12, .5}, {12.2, .24, .04, .16}, {12.7, .16, .08, .06}};
    s.canopy = {{1.7, .64}, {2.3, 1.2}, {3.7, 1.2}, {4.6, .86}, {6.2, .86}, {7, .56}}, s.panes = 9, s.glassNose = 1.3;
  });
  types["Ki-21"] = Like(sally, 16, [](auto& s) {  // the gunner sits in a long glasshouse
    // The dome has to go because the longer canopy takes its place; the 13 panes belong to the
    // canopy's new length of 8.4.
    s.turrets.clear(), s.panes = 13;
    s.canopy = {{2.4, .8}, {3.1, 1.42}, {5, 1.42}, {5.8, 1.14}, {9.8, 1.06}, {10.8, .62}};
  });
  // Built from the Ki-67 and not from the P1Y, so the four blades and the glazed tail come along;
  // the domes do so too until they are cleared here.
  types["Ki-74"] = Like(types["Ki-67"], 17.7, [](auto& s) { s.turrets.clear(), s.wing.span = 27; });
  // Two entries in "engines" make four engines, the inner one first. Of the two domes the second
  // has a z of -1.1 and hangs below the body. The fin begins at 17 but its fillet reaches forward
  // to 12.5.
  types["G8N"] = {
      .body = {{0, 0, -.3, .3}, {.4, .55, -.75, 1.2}, {2, 1, -1.05, 1.8}, {6, 1.15, -1.15, 2}, {12, 1.1, -1, 1.9},
          {18, .8, -.3, 1.2}, {22.4, .5, .05, .6}, {22.9, .3, .1, .3}}, .propeller = 3.8, .blades = 4, .spinner = .36,
      .engines = {{3.2, -.1, 4, 5.5, .75}, {7.4, .2, 4.6, 4.8, .75}},
      .canopy = {{3, 1}, {3.8, 1.65}, {5.4, 1.65}, {6.6, 1.1}}, .panes = 5, .canopyWidth = 1.3, .glassNose = 2,
      .turrets = {{8.8, 1.3, .55}, {11.5, -1.1, .5}}, .tailTurret = 21.6,
      .wing = {.x = 6.6, .z = -.2, .span = 32.5, .root = 5, .tip = 1.9, .sweep = 1.5, .rise = 5, .round = .08},
      .tailplane = {.x = 18.8, .z = .4, .span = 12, .root = 2.8, .tip = 1.6, .sweep = .7},
      .fin = {.x = 17, .z = .5, .span = 4.3, .root = 5.2, .tip = 2.2, .sweep = 2.6, .round = .3}, .fillet = 12.5};

  // Flying boats.
  types["H8K"] = {
      .body = {{0, .75, .2, .3}, {.6, 1.35, -.7, 1.3}, {2.6, 2, -1.55, 2.4}, {7, 2.25, -1.95, 2.9},
          {13, 2.2, -1.95, 2.9}, {14.3, 2.15, -1.5, 2.8}, {19.5, 1.95, -.75, 2.2}, {25, 1.75, .45, 1.3},
          {27.6, 1.55, .9, .7}, {28.1, 1.4, 1.1, .4}}, .hull = 14.4, .propeller = 3.9, .blades = 4, .spinner = .4,
      .engines = {{4.1, 2.1, 6.4, 5.6, .82}, {8.6, 2.35, 7, 5, .82}},
      .canopy = {{4, 2.05}, {4.8, 2.95}, {6.8, 2.95}, {7.8, 2.1}}, .panes = 5, .canopyWidth = 1.7,
      .turrets = {{1.2, 1.35, .62}, {15.4, 2.3, .7}}, .tailTurret = 27,
      .wing = {.x = 8.6, .z = 2, .span = 38, .root = 5.4, .tip = 2, .sweep = 1.5, .rise = 4, .round = .1},
      .tailplane = {.x = 23.5, .z = 1.7, .span = 11.5, .root = 3.4, .tip = 1.7, .sweep = .9, .round = .15},
      .fin = {.x = 22.6, .z = 1.5, .span = 4.6, .root = 4.8, .tip = 1.9, .sweep = 2.5, .round = .3}, .fillet = 18.5,
      .tipFloats = 13.6};
  // The body is 1.25 high at the most above the middle line ahead of the step, while the wing is
  // at 3.15: the pylon carries it across that gap. The boat's bottom ends at 14, the section where
  // the bottom rises from -1.45 to -1.1. The two fins at 4.2 stand within the tailplane's half
  // span of 4.8.
  types["H6K"] = {
      .body = {{0, .5, .1, .3}, {.6, .9, -.7, 1.2}, {3, 1.2, -1.35, 2}, {8, 1.25, -1.5, 2.3}, {13, 1.2, -1.45, 2.3},
          {14, 1.2, -1.1, 2.2}, {20, 1.25, 0, 1.4}, {24.6, 1.4, .8, .7}, {25.6, 1.3, 1, .3}}, .hull = 14,
      .propeller = 3.4, .spinner = .25,
      .engines = {{3.6, 3.1, 6.2, 4, .7}, {8.4, 3.35, 6.4, 3.8, .7}},
      .canopy = {{3.6, 1.15}, {4.2, 1.9}, {5.8, 1.9}, {6.6, 1.2}}, .panes = 4, .canopyWidth = 1.5,
      .turrets = {{13.6, 1.25, .6}}, .tailTurret = 24.6,
      .wing = {.x = 7.6, .z = 3.15, .span = 40, .root = 5.2, .tip = 2.2, .sweep = 1, .rise = 3, .round = .12},
      .tailplane = {.x = 21.4, .z = 2.2, .span = 9.6, .root = 2.4, .tip = 2, .sweep = .2},
      .fin = {.x = 21.4, .z = 2.5, .span = 3.6, .root = 2.5, .tip = 1.6, .sweep = .5, .round = .5}, .finsAt = 4.2,
      .pylon = 4, .tipFloats = 12.5};
}

// These types set "blades" to 0, since the default of 3 would otherwise give them a propeller.
void AddMissiles(CTypes& types) {
  // The tailplane has a half span of 1, so fins at .98 stand practically on its tips. They begin
  // .1 below the middle line and reach 1.0 above it.
  types["Ohka"] = {
      .body = {{0, .02, -.02, .04}, {.3, .2, -.2, .4}, {1.4, .5, -.5, 1}, {3.6, .52, -.5, 1.02}, {5.4, .42, -.3, .7},
          {6.1, .3, -.2, .5}},
      .engine = EEngine::kRocket, .blades = 0,
      .canopy = {{2.9, .5}, {3.2, .92}, {3.8, .94}, {4.6, .5}}, .panes = 3, .canopyWidth = .6,
      .wing = {.x = 2.4, .z = 0, .span = 5.1, .root = 1.3, .tip = .8, .sweep = .3, .round = .15},
      .tailplane = {.x = 5.2, .z = .2, .span = 2, .root = .7, .tip = .6, .sweep = .1},
      .fin = {.x = 5.1, .z = -.1, .span = 1.1, .root = .8, .tip = .6, .sweep = .15, .round = .2}, .finsAt = .98,
      .paint = EPaintwork::kPaleGrey};
  // There is no canopy: its vector stays empty. The fin goes from -.4 to .5 and so stands out
  // below the body as well as above it. A variant in AddVariants hangs a nacelle below this shape.
  types["GlideBomb"] = {
      .body = {{0, .02, -.02, .04}, {.3, .24, -.24, .48}, {1.2, .32, -.32, .64}, {2.6, .26, -.26, .5},
          {3.8, .08, -.08, .16}},
      .engine = EEngine::kRocket, .blades = 0,
      .wing = {.x = 1.2, .z = 0, .span = 3.2, .root = 1, .tip = .7, .sweep = .2, .rise = 2},
      .tailplane = {.x = 3.2, .z = .1, .span = 1.1, .root = .5, .tip = .4, .sweep = .1},
      .fin = {.x = 3.1, .z = -.4, .span = .9, .root = .6, .tip = .4, .sweep = .15}, .paint = EPaintwork::kSilver};
  // Wing, tailplane and fin are nearly square at the tips, with a round of .05 instead of the
  // default .12.
  types["Rocket"] = {
      .body = {{0, .01, -.01, .02}, {.4, .14, -.14, .28}, {1.2, .26, -.26, .52}, {3.4, .26, -.26, .52},
          {4, .2, -.2, .4}},
      .engine = EEngine::kRocket, .blades = 0,
      .wing = {.x = 1.6, .z = 0, .span = 1.9, .root = .9, .tip = .5, .sweep = .4, .round = .05},
      .tailplane = {.x = 3.3, .z = 0, .span = 1.7, .root = .7, .tip = .4, .sweep = .3, .round = .05},
      .fin = {.x = 3.3, .z = .1, .span = .8, .root = .7, .tip = .4, .sweep = .3, .round = .05},
      .paint = EPaintwork::kPaleGrey};
}

// The order within the function matters, as types are built on each other by name, and one of
// them, the PB2Y, on the H8K, which AddJapaneseAttackers must have added before.
void AddAmericanTypes(CTypes& types) {
  // The wheel lies at 1.95 and -.56, well inside the side of the body, whose bottom is between
  // -.84 and -1 there. The wing sits near the middle line, so it leaves this place below it free.
  auto& wildcat = types["F4F"] = {
      .body = {{.35, .62, -.66, 1.28}, {.55, .7, -.76, 1.42}, {1.4, .72, -.84, 1.46}, {2.6, .78, -1, 1.34},
          {4.2, .74, -.82, 1.16}, {6.2, .52, -.36, .72}, {8.2, .3, 0, .26}, {8.8, .2, .08, .08}}, .cowl = 1.4,
      .propeller = 3, .spinner = .14,
      .canopy = {{2.8, .76}, {3.2, 1.3}, {4, 1.3}, {5.2, .66}}, .panes = 3, .canopyWidth = .84,
      .wing = {.x = 1.8, .z = .05, .span = 11.6, .root = 2.5, .tip = 1.6, .sweep = .25, .rise = 4, .round = .04},
      .tailplane = {.x = 7.2, .z = .25, .span = 4.2, .root = 1.3, .tip = .9, .sweep = .25, .round = .08},
      .fin = {.x = 6.9, .z = .2, .span = 1.6, .root = 1.8, .tip = .95, .sweep = .75, .round = .12},
      .sideWheel = {1.95, -.56}};
  // The wheels in the sides of the body are not mentioned and come over from the F4F.
  types["F2A"] = Like(wildcat, 8, [](auto& s) {
    s.wing.round = .25, s.fin.round = .4, s.canopy = {{2.4, .72}, {2.8, 1.22}, {3.8, 1.22}, {5.4, .52}}, s.panes = 5;
  });
  // The back climbs from .82 behind the engine to 1.08 at 4.3. The canopy's front point, .98 at
  // 3.5, follows this slope; moved along the body it would need another height.
  types["F6F"] = {
      .body = {{.4, .68, -.78, 1.46}, {.65, .78, -.9, 1.62}, {1.9, .82, -.96, 1.62}, {3.2, .96, -1, 1.48},
          {4.3, 1.08, -.92, 1.36}, {6.2, .84, -.6, 1.02}, {8.6, .48, -.15, .5}, {10.2, .26, .1, .1}}, .cowl = 1.9,
      .propeller = 4, .spinner = .16,
      .canopy = {{3.5, .98}, {4, 1.62}, {4.8, 1.62}, {6, .84}}, .panes = 3, .canopyWidth = .9,
      .wing = {.x = 2.1, .z = -.5, .span = 13.06, .root = 3.2, .tip = 1.8, .sweep = .3, .rise = 6, .round = .06},
      .tailplane = {.x = 8.3, .z = .35, .span = 5.6, .root = 1.5, .tip = 1, .sweep = .25, .round = .1},
      .fin = {.x = 8.1, .z = .2, .span = 1.8, .root = 1.9, .tip = 1.1, .sweep = .7, .round = .14}};
  // The canopy's highest point, 1.5 at 3.7, lies between two lower ones, 1.3 and 1.28, which gives
  // the round bubble; two panes leave it nearly undivided.
  types["F8F"] = {
      .body = {{.4, .58, -.64, 1.24}, {.65, .68, -.74, 1.4}, {1.7, .7, -.8, 1.4}, {3, .72, -.84, 1.26},
          {4.6, .6, -.74, 1.02}, {6.4, .42, -.36, .6}, {8, .26, 0, .2}, {8.4, .18, .06, .06}}, .cowl = 1.6,
      .propeller = 3.85, .blades = 4, .spinner = .2,
      .canopy = {{2.7, .7}, {3.1, 1.3}, {3.7, 1.5}, {4.4, 1.28}, {5, .56}}, .panes = 2, .canopyWidth = .8,
      .wing = {.x = 1.9, .z = -.5, .span = 10.9, .root = 2.6, .tip = 1.4, .sweep = .35, .rise = 5.5, .round = .05},
      .tailplane = {.x = 6.8, .z = .25, .span = 4.8, .root = 1.3, .tip = .8, .sweep = .25, .round = .06},
      .fin = {.x = 6.5, .z = .15, .span = 2, .root = 1.8, .tip = .9, .sweep = .7, .round = .06}, .fillet = 5};
  // The wing is cranked: the inner part falls by 1.05 as far as 2.05 from the middle, and from
  // there the rise of 9 degrees takes it up again. Without the bend the wing would be a plain V.
  types["F4U"] = {
      .body = {{.45, .62, -.66, 1.28}, {.7, .71, -.74, 1.44}, {1.7, .72, -.76, 1.46}, {3.4, .68, -.7, 1.36},
          {4.9, .68, -.62, 1.2}, {7, .52, -.38, .8}, {9.3, .3, -.03, .3}, {10.2, .18, .08, .08}}, .cowl = 1.7,
      .propeller = 4, .spinner = .2,
      .canopy = {{4.4, .66}, {4.9, 1.26}, {5.6, 1.28}, {6.6, .58}}, .panes = 4, .canopyWidth = .86,
      .wing = {.x = 2.4, .z = -.3, .span = 12.5, .root = 2.8, .tip = 1.7, .sweep = .25, .rise = 9, .round = .25,
          .bend = 1.05, .bendAt = 2.05},
      .tailplane = {.x = 8.7, .z = .25, .span = 5, .root = 1.4, .tip = .9, .sweep = .2, .round = .35},
      .fin = {.x = 7.7, .z = .2, .span = 1.7, .root = 2, .tip = 1.1, .sweep = .6, .round = .35}};
  // A bend of just .01 as far as 1.9 gives a practically level middle part, with the rise of 9
  // degrees outside it. The TBD, OS2U and Skua start from here, and each has to switch the dive
  // brakes off.
  types["SBD"] = {
      .body = {{.4, .58, -.62, 1.2}, {.6, .66, -.7, 1.36}, {1.5, .68, -.74, 1.4}, {2.8, .66, -.8, 1.24},
          {5.4, .56, -.64, 1}, {7.8, .42, -.26, .56}, {9.6, .3, .02, .2}, {10.1, .2, .1, .08}}, .cowl = 1.5,
      .propeller = 3.2, .spinner = .16,
      .canopy = {{2.5, .64}, {3, 1.22}, {5, 1.24}, {6.2, 1.08}, {6.6, .5}}, .panes = 7, .canopyWidth = .86,
      .wing = {.x = 1.9, .z = -.55, .span = 12.66, .root = 3.2, .tip = 1.3, .sweep = .75, .rise = 9, .round = .12,
          .bend = .01, .bendAt = 1.9},
      .tailplane = {.x = 8.2, .z = .3, .span = 5.4, .root = 1.5, .tip = .9, .sweep = .4, .round = .25},
      .fin = {.x = 8, .z = .2, .span = 1.75, .root = 2, .tip = 1.1, .sweep = .8, .round = .3}, .diveBrakes = true,
      .fillet = 6.8};
  // The belly stays deep, down to -1.24 at 7.8, and then jumps up to -.5 at 8.9. This body has
  // nine sections, which matters for the indices that the SB2C uses.
  auto& avenger = types["TBF"] = {
      .body = {{.45, .74, -.82, 1.54}, {.75, .86, -.94, 1.76}, {1.9, .9, -1.04, 1.76}, {3.2, .98, -1.34, 1.66},
          {6, .98, -1.4, 1.56}, {7.8, .92, -1.24, 1.4}, {8.9, .8, -.5, 1.1}, {10.6, .54, -.08, .6},
          {12.2, .3, .12, .1}},
      .cowl = 1.9, .propeller = 4, .spinner = .16,
      .canopy = {{2.9, .94}, {3.5, 1.64}, {6.4, 1.68}, {7.6, 1.6}, {8.2, .84}}, .panes = 8, .canopyWidth = 1.1,
      .turrets = {{7.4, 1.42, .62}},
      .wing = {.x = 2.6, .z = -.05, .span = 16.5, .root = 3.8, .tip = 1.8, .sweep = .6, .rise = 5, .round = .1},
      .tailplane = {.x = 10.2, .z = .35, .span = 6.3, .root = 1.8, .tip = 1, .sweep = .5, .round = .15},
      .fin = {.x = 9.7, .z = .3, .span = 2.2, .root = 2.3, .tip = 1.3, .sweep = .9, .round = .2}, .fillet = 8.3};
  // "diveBrakes" comes along with the copy and has to be taken back. The wing keeps the level
  // middle part of the SBD.
  types["TBD"] = Like(types["SBD"], 10.7, [](auto& s) {
    s.diveBrakes = false;
    s.canopy = {{2.6, .66}, {3.1, 1.3}, {5.8, 1.3}, {7.1, 1.1}, {7.5, .5}}, s.panes = 9;
    s.wing.span = 15.2, s.wing.round = .3, s.fin.round = .6;
  });
  types["SB2C"] = Like(avenger, 11.2, [](auto& s) {
    // Sections 4 and 5 are where the TBF has its deep belly, about -1.29 and -1.14 after scaling;
    // raised to -1.05 and -.8 they give a bottom that slopes up towards the tail. The dome goes
    // too, as the new canopy covers the crew.
    s.turrets.clear(), s.body[4].bottom = -1.05, s.body[5].bottom = -.8, s.blades = 4, s.wing.z = -.5;
    s.canopy = {{3, .86}, {3.5, 1.48}, {4.6, 1.48}, {5.4, 1.2}, {6.8, 1.2}, {7.4, .7}}, s.fin.span = 2.3;
  });
  types["OS2U"] = Like(types["SBD"], 10.2, [](auto& s) {
    s.diveBrakes = false;
    // With a wing on the middle line and less rise the aircraft stands on one float, given below
    // without y. The small floats at 4 have to stay inside the half span of 5.45.
    s.wing.z = 0, s.wing.span = 10.9, s.wing.tip = 1.7, s.wing.rise = 4,
    s.floats = {.x = -.2, .length = 8.6, .z = -2.3};
    s.tipFloats = 4;
  });
  // "wing" is the lower one; the upper wing is a shape of its own, 1.65 higher and .7 further
  // forward. Types made from this one must therefore set both spans if both are to change.
  types["Biplane"] = {
      .body = {{.35, .5, -.56, 1.06}, {.55, .58, -.64, 1.22}, {1.2, .6, -.7, 1.24}, {2.6, .58, -.74, 1.06},
          {4.4, .48, -.5, .82}, {6.4, .34, -.2, .4}, {7.8, .24, .04, .12}, {8.2, .18, .08, .06}}, .cowl = 1.2,
      .propeller = 2.7, .spinner = .14,
      .canopy = {{2.8, .54}, {3.1, .98}, {3.9, .98}, {4.8, .42}}, .panes = 3,
      .wing = {.x = 1.9, .z = -.6, .span = 8.8, .root = 1.35, .tip = 1.2, .sweep = .1, .rise = 2.5, .round = .3},
      .upperWing = {.x = 1.2, .z = 1.05, .span = 9.8, .root = 1.5, .tip = 1.3, .sweep = .1, .rise = 1.5, .round = .3},
      .tailplane = {.x = 6.5, .z = .2, .span = 3.3, .root = 1.2, .tip = .9, .sweep = .2, .round = .4},
      .fin = {.x = 6.4, .z = .1, .span = 1.3, .root = 1.5, .tip = .8, .sweep = .5, .round = .5}};

  // The nose is deep below: at .8 it reaches .4 up but 1.2 down, which holds the radiator, so no
  // "scoop" is set. The sections after it bring the bottom back to -.82 at 2.6.
  auto& warhawk = types["P-40"] = {
      .body = {{.5, .3, -.98, .8}, {.8, .4, -1.2, .94}, {1.6, .48, -1.2, .94}, {2.6, .5, -.82, .92},
          {4.2, .54, -.7, .92}, {6, .5, -.48, .74}, {8, .36, -.18, .4}, {9.3, .24, .04, .14}, {9.7, .16, .08, .06}},
      .engine = EEngine::kInline, .propeller = 3.35,
      .canopy = {{3.2, .5}, {3.7, 1.06}, {4.6, 1.06}, {5.9, .5}}, .panes = 5, .canopyWidth = .76,
      .wing = {.x = 2.3, .z = -.6, .span = 11.4, .root = 2.9, .tip = 1.4, .sweep = .4, .rise = 6, .round = .22},
      .tailplane = {.x = 7.8, .z = .15, .span = 3.9, .root = 1.3, .tip = .75, .sweep = .35, .round = .4},
      .fin = {.x = 7.7, .z = .1, .span = 1.6, .root = 1.7, .tip = .95, .sweep = .6, .round = .55}};
  // Length and outlines are those of the P-40; the entry exists for the painted mouth.
  types["P-40Shark"] = Like(warhawk, 9.7, [](auto& s) { s.sharkMouth = true; });
  types["P-36"] = Like(warhawk, 8.8, [](auto& s) {
    // Sections 0 to 2 hold the deep chin and all three must be exchanged, or part of it would
    // remain below the radial engine. The old section 3 follows at about 2.36, behind the new one
    // at 1.5.
    s.engine = EEngine::kRadial, s.body[0] = {.4, .54, -.58, 1.12}, s.body[1] = {.6, .62, -.68, 1.26};
    s.body[2] = {1.5, .62, -.7, 1.26}, s.cowl = 1.4, s.spinner = .2;
  });
  types["P-39"] = {
      .body = {{.5, .22, -.26, .48}, {1.4, .38, -.44, .72}, {2.6, .5, -.6, .86}, {4, .54, -.7, .9},
          {5.6, .48, -.6, .82}, {7.4, .32, -.28, .46}, {8.8, .2, 0, .14}, {9.2, .14, .06, .06}},
      .engine = EEngine::kRocket, .propeller = 3.2,
      .canopy = {{2.6, .48}, {3.1, 1.08}, {3.9, 1.1}, {5.2, .48}}, .panes = 4, .canopyWidth = .84,
      .wing = {.x = 2.9, .z = -.5, .span = 10.4, .root = 2.6, .tip = 1.3, .sweep = .45, .rise = 5, .round = .2},
      .tailplane = {.x = 7.5, .z = .2, .span = 4, .root = 1.2, .tip = .7, .sweep = .35, .round = .4},
      .fin = {.x = 7.3, .z = .1, .span = 1.45, .root = 1.5, .tip = .8, .sweep = .6, .round = .5}};
  // The body is a short pod that ends at 6.6. The nacelles are the tail booms: from .95 they run
  // 10.4 back, to 11.35, and the fins stand on them, at the same 2.45 from the middle. Length() is
  // therefore not the body's 6.6 but that of the tailplane, 10.1 + 1.05 = 11.15.
  types["P-38"] = {
      .body = {{0, .02, -.04, .06}, {.35, .24, -.28, .46}, {1.6, .48, -.5, .84}, {3.2, .54, -.56, .94},
          {5, .34, -.4, .66}, {6.6, .02, -.08, .08}},
      .engine = EEngine::kInline, .propeller = 3.5,
      .engines = {{2.45, -.1, .95, 10.4, .52}},
      .canopy = {{2, .48}, {2.6, 1.06}, {3.6, 1.08}, {4.9, .34}}, .panes = 4, .canopyWidth = .86,
      .wing = {.x = 2.7, .z = -.2, .span = 15.85, .root = 2.7, .tip = 1, .sweep = .55, .rise = 5, .round = .12},
      .tailplane = {.x = 10.1, .z = -.05, .span = 6.5, .root = 1.05, .tip = 1.05, .round = .1},
      .fin = {.x = 9.7, .z = .05, .span = 2.1, .root = 1.6, .tip = .9, .sweep = .4, .round = .6}, .finsAt = 2.45};
  types["P-61"] = Like(types["P-38"], 15.1, [](auto& s) {
    // The booms move out to 3.2, and the fins have to move with them, as nothing ties "finsAt" to
    // the nacelles; left alone, the fins would stand beside the booms.
    s.engine = EEngine::kRadial, s.engines = {{3.2, -.1, 1.8, 12.6, .82}}, s.finsAt = 3.2, s.blades = 4;
    // This thickens the pod beyond what scaling gives. It concerns the sections alone: canopy and
    // dome are not moved with it and are set below for the stouter body.
    for (auto& section : s.body) section.width *= 1.15, section.top *= 1.2, section.bottom *= 1.15;
    s.canopy = {{1.7, .6}, {2.4, 1.3}, {3.5, 1.3}, {4.2, 1.7}, {5.2, 1.7}, {6.4, .6}}, s.panes = 7;
    s.turrets = {{6.6, .75, .6}}, s.paint = EPaintwork::kBlack, s.wing.root *= 1.1;
  });
  // A round of .75 and a wide tip, 2.4 against a root of 3.1, bend the outer wing nearly into an
  // ellipse. The body is deeper below than above, -1.16 against .78.
  types["P-47"] = {
      .body = {{.45, .64, -.9, 1.34}, {.7, .74, -1.06, 1.5}, {1.9, .78, -1.16, 1.54}, {3.6, .78, -1.1, 1.4},
          {5.4, .66, -.92, 1.16}, {8, .46, -.44, .66}, {10.2, .28, 0, .24}, {11, .18, .08, .08}}, .cowl = 1.7,
      .propeller = 3.9, .blades = 4, .spinner = .18,
      .canopy = {{3.8, .76}, {4.35, 1.36}, {5.2, 1.4}, {6.4, .6}}, .panes = 2, .canopyWidth = .86,
      .wing = {.x = 2.4, .z = -.5, .span = 12.4, .root = 3.1, .tip = 2.4, .sweep = .2, .rise = 5.5, .round = .75},
      .tailplane = {.x = 8.9, .z = .25, .span = 4.9, .root = 1.6, .tip = 1.1, .sweep = .3, .round = .5},
      .fin = {.x = 8.7, .z = .15, .span = 1.95, .root = 2, .tip = 1.2, .sweep = .7, .round = .45}, .fillet = 7.2};
  // Besides the "scoop" at 5.2 the sections themselves bulge there: the bottom falls from -.74 at
  // 4.2 to -1.16 at 5.4 and is back at -.22 by 8. Moving the radiator means moving both.
  types["P-51"] = {
      .body = {{.6, .25, -.34, .6}, {1.3, .4, -.52, .78}, {2.8, .52, -.66, .88}, {4.2, .56, -.74, .9},
          {5.4, .5, -1.16, .84}, {6.6, .44, -.86, .7}, {8, .34, -.22, .42}, {9.4, .24, .04, .14}, {9.83, .16, .1, .06}},
      .engine = EEngine::kInline, .propeller = 3.4, .blades = 4,
      .canopy = {{3.4, .52}, {3.9, 1.06}, {4.5, 1.16}, {5.3, .96}, {6.1, .44}}, .panes = 2, .canopyWidth = .7,
      .wing = {.x = 2.5, .z = -.5, .span = 11.28, .root = 2.9, .tip = 1.35, .sweep = .5, .rise = 5, .round = .03},
      .tailplane = {.x = 7.9, .z = .2, .span = 4, .root = 1.3, .tip = .75, .sweep = .35, .round = .05},
      .fin = {.x = 7.9, .z = .1, .span = 1.6, .root = 1.7, .tip = .95, .sweep = .6, .round = .08}, .fillet = 6.7,
      .scoop = 5.2};
  // The body does not run out to a point: the last section is still .44 high and .46 wide, the
  // opening of the jet. Without a propeller "blades" must be 0.
  types["P-80"] = {
      .body = {{0, .02, -.04, .06}, {.4, .2, -.26, .42}, {2, .46, -.52, .84}, {4.4, .6, -.62, 1.16},
          {7, .56, -.52, 1.1}, {9.4, .4, -.24, .7}, {10.5, .32, -.12, .46}},
      .engine = EEngine::kJet, .blades = 0,
      .canopy = {{2.2, .46}, {2.8, 1}, {3.6, 1.08}, {5, .56}}, .panes = 2,
      .wing = {.x = 3.6, .z = -.3, .span = 11.8, .root = 2.9, .tip = 1.1, .sweep = .75, .rise = 4, .round = .06},
      .tailplane = {.x = 8.6, .z = .3, .span = 4.7, .root = 1.3, .tip = .6, .sweep = .4, .round = .1},
      .fin = {.x = 8.1, .z = .3, .span = 1.7, .root = 2, .tip = .8, .sweep = .95, .round = .1}};

  // The bend is negative, so the inner wing rises by .35 as far as 2.75, which is where the
  // nacelles are, and the outer part sinks slightly with its rise of -.5. The fins at 3.35 stand
  // just within the tailplane's half span of 3.4. A "square" of 2.8 lies between a round body and
  // a box.
  types["B-25"] = {
      .body = {{0, -.02, -.3, .3}, {.3, .46, -.66, 1}, {1.6, .8, -.92, 1.5}, {4, .94, -1, 1.6}, {8, .92, -.94, 1.56},
          {12.4, .66, -.34, 1}, {15.4, .42, .02, .56}, {16.1, .3, .08, .3}}, .square = 2.8, .propeller = 3.8,
      .spinner = .16,
      .engines = {{2.75, -.35, 2.4, 6.8, .78}},
      .canopy = {{2.5, .86}, {3.1, 1.46}, {4.3, 1.46}, {5.2, .92}}, .panes = 4, .canopyWidth = 1.25, .glassNose = 1.7,
      .turrets = {{6.4, 1.05, .55}}, .tailTurret = 15.3,
      .wing = {.x = 4.5, .z = .1, .span = 20.6, .root = 4, .tip = 1.6, .sweep = .95, .rise = -.5, .round = .1,
          .bend = -.35, .bendAt = 2.75},
      .tailplane = {.x = 13.8, .z = .45, .span = 6.8, .root = 1.9, .tip = 1.6, .sweep = .2, .round = .03},
      .fin = {.x = 13.6, .z = .75, .span = 2.6, .root = 2, .tip = 1.4, .sweep = .4, .round = .12}, .finsAt = 3.35};
  auto& havoc = types["A-20"] = {
      .body = {{0, -.02, -.25, .25}, {.3, .38, -.6, .8}, {1.6, .74, -.84, 1.15}, {4.6, .92, -.94, 1.3},
          {8, .72, -.72, 1.1}, {12, .44, -.12, .56}, {14.1, .3, .08, .18}, {14.5, .2, .12, .08}}, .square = 2.4,
      .propeller = 3.5, .spinner = .16,
      .engines = {{2.6, -.2, 2.2, 5.6, .78}},
      .canopy = {{2.7, .78}, {3.3, 1.4}, {4.4, 1.4}, {5.6, .84}}, .panes = 4, .canopyWidth = .95, .glassNose = 1.5,
      .turrets = {{7.2, .8, .5}},
      .wing = {.x = 3.7, .z = .3, .span = 18.7, .root = 3.7, .tip = 1.5, .sweep = .8, .rise = 4, .round = .1},
      .tailplane = {.x = 12.2, .z = .3, .span = 6.6, .root = 1.9, .tip = .9, .sweep = .6, .round = .15},
      .fin = {.x = 11.6, .z = .3, .span = 2.6, .root = 2.6, .tip = 1.2, .sweep = 1.2, .round = .3}};
  // A glassNose of 0 closes the nose, which the A-20 has glazed up to 1.5. Only the length of the
  // nacelles is set outright; their place and radius come from scaling.
  types["A-26"] = Like(havoc, 15.2, [](auto& s) { s.glassNose = 0, s.wing.span = 21.3, s.engines[0].length = 6.6; });

  // The second dome has a z of -1.25 and hangs below the body. The fin's fillet starts at 11, more
  // than five metres before the fin itself.
  auto& fortress = types["B-17"] = {
      .body = {{0, -.1, -.4, .3}, {.35, .42, -.8, 1.1}, {1.6, .86, -1.12, 1.8}, {4, 1.1, -1.26, 2.2},
          {8, 1.16, -1.3, 2.25}, {13, 1.12, -.96, 2}, {18, .84, -.2, 1.2}, {21.8, .5, .04, .7}, {22.5, .34, .1, .34}},
      .propeller = 3.5, .spinner = .16,
      .engines = {{3.4, -.45, 4, 5.4, .74}, {7.4, -.1, 5, 4.8, .74}},
      .canopy = {{3.2, 1}, {3.9, 1.76}, {4.9, 1.8}, {6.6, 1.2}}, .panes = 5, .canopyWidth = 1.5, .glassNose = 1.3,
      .turrets = {{6.5, 1.5, .52}, {12.6, -1.25, .62}}, .tailTurret = 21.5,
      .wing = {.x = 6, .z = -.6, .span = 31.6, .root = 6, .tip = 2.5, .sweep = 2.2, .rise = 5, .round = .14},
      .tailplane = {.x = 17.8, .z = .35, .span = 13, .root = 3.4, .tip = 1.7, .sweep = 1.1, .round = .2},
      .fin = {.x = 16.2, .z = .4, .span = 4.6, .root = 5.6, .tip = 1.9, .sweep = 3.5, .round = .35}, .fillet = 11};
  types["B-17D"] = Like(fortress, 20.7, [](auto& s) {
    // A fillet would still run forward to the small fin if it were not set to 0; replacing the fin
    // does not remove it, since it is a field of the aircraft and not of the fin.
    s.fin = {.x = 17, .z = .4, .span = 3.6, .root = 2.8, .tip = 1.5, .sweep = 1, .round = .6}, s.fillet = 0;
    s.turrets.clear(), s.tailTurret = 0;
  });
  // The wing lies at 1.05, near the top of the body at 1.45, and the nacelles are raised with it.
  // The fins at 4 stand exactly at the ends of the tailplane, whose span is 8.
  types["B-24"] = {
      .body = {{0, .3, -.5, .8}, {.4, .85, -.95, 1.5}, {2, 1.25, -1.35, 2.1}, {7, 1.45, -1.55, 2.25},
          {12, 1.4, -1.3, 2.2}, {17, 1.1, -.4, 1.6}, {19.8, .85, .1, 1.1}, {20.5, .7, .25, .8}}, .square = 3,
      .propeller = 3.6, .spinner = .2,
      .engines = {{3.7, .75, 4.7, 5, .74}, {7.7, .95, 4.9, 4.8, .74}},
      .canopy = {{2.6, 1.25}, {3.3, 1.85}, {4.6, 1.85}, {5.4, 1.4}}, .panes = 4, .canopyWidth = 1.6, .glassNose = 1.3,
      .turrets = {{6, 1.6, .5}}, .tailTurret = 19.5,
      .wing = {.x = 6.4, .z = 1.05, .span = 33.5, .root = 4.4, .tip = 1.7, .sweep = 1, .rise = 3, .round = .08},
      .tailplane = {.x = 17, .z = .9, .span = 8, .root = 2.3, .tip = 2, .sweep = .2},
      .fin = {.x = 16.8, .z = 1.1, .span = 4.2, .root = 2.7, .tip = 2.1, .sweep = .2, .round = .8}, .finsAt = 4};
  // There is no canopy: the crew looks out through the nose, which is glazed up to 2.7. The B-32
  // below adds one and shortens the glass.
  auto& superfortress = types["B-29"] = {
      .body = {{0, .02, -.14, .16}, {.25, .6, -.72, 1.3}, {1.1, 1.2, -1.25, 2.4}, {2.8, 1.45, -1.45, 2.9},
          {17, 1.45, -1.45, 2.9}, {24, 1.15, -.5, 1.9}, {29.4, .7, .1, .8}, {30.2, .5, .2, .4}}, .propeller = 5,
      .blades = 4, .spinner = .3,
      .engines = {{4.6, -.35, 7.3, 7.4, 1.05}, {9.6, .1, 8.2, 6.6, 1.05}}, .glassNose = 2.7,
      .turrets = {{5.4, 1.5, .5}, {17.6, 1.45, .5}}, .tailTurret = 29,
      .wing = {.x = 10.2, .z = -.05, .span = 43, .root = 5.3, .tip = 2.3, .sweep = 1.6, .rise = 3.5, .round = .06},
      .tailplane = {.x = 24.8, .z = .4, .span = 13, .root = 3.5, .tip = 1.9, .sweep = 1, .round = .15},
      .fin = {.x = 23.4, .z = .6, .span = 5.6, .root = 5.4, .tip = 2.6, .sweep = 2.3, .round = .3}, .fillet = 18.5,
      .paint = EPaintwork::kSilver};
  types["B-32"] = Like(superfortress, 25.3, [](auto& s) {
    // Nothing ties the engines to the wing, so when the wing goes up to 1.1 each nacelle has to be
    // lifted as well, or they would hang in the air below it.
    s.wing.z = 1.1, s.fin.span = 7, s.engines[0].z = .8, s.engines[1].z = 1.1;
    s.canopy = {{2.6, 1.2}, {3.3, 1.9}, {4.6, 1.9}, {5.6, 1.25}}, s.canopyWidth = 1.8, s.glassNose = 1.2;
  });
  // Three nacelles on a side, from the inner one outwards, follow the swept wing: they start at
  // 18.2, 19.3 and 20.5. With "pusher" the propellers are behind, and the inner nacelle ends at
  // 26.6, past the wing's trailing edge at the root, 14.5 + 11.2 = 25.7.
  types["B-36"] = {
      .body = {{0, .1, -.3, .4}, {.6, 1, -1.2, 2.2}, {3, 1.85, -1.85, 3.7}, {30, 1.85, -1.85, 3.7}, {40, 1.5, -.8, 2.6},
          {48.6, .8, .2, 1}, {49.4, .5, .3, .5}}, .propeller = 5.8, .spinner = .5, .pusher = true,
      .engines = {{9.5, .3, 18.2, 8.4, 1}, {15.5, .6, 19.3, 7.9, 1}, {21.5, .9, 20.5, 7.4, 1}},
      .canopy = {{1.8, 1.4}, {2.8, 2.5}, {4.8, 2.6}, {6.4, 1.8}}, .panes = 5, .canopyWidth = 2.6, .glassNose = 1.3,
      .tailTurret = 48.4,
      .wing = {.x = 14.5, .z = 1.2, .span = 70, .root = 11.2, .tip = 2.8, .sweep = 9, .rise = 2, .round = .04},
      .tailplane = {.x = 41, .z = .8, .span = 22, .root = 5, .tip = 2.4, .sweep = 2.2},
      .fin = {.x = 39.4, .z = 1, .span = 10.4, .root = 6.8, .tip = 3, .sweep = 3.8, .round = .1},
      .paint = EPaintwork::kSilver};
  // Nearly all the taper is in the leading edge: the trailing edge is at 4.6 + 5 = 9.6 at the root
  // and at 4.6 + 3.2 + 1.6 = 9.4 at the tip. The Hudson and the B-18 start from this type.
  types["C-47"] = {
      .body = {{0, .02, -.3, .3}, {.4, .45, -.8, 1.2}, {1.8, 1, -1.15, 2.1}, {5, 1.3, -1.25, 2.4},
          {11, 1.25, -1.1, 2.3}, {16, .9, -.1, 1.2}, {19, .6, .2, .4}, {19.6, .5, .3, .12}}, .propeller = 3.5,
      .spinner = .16,
      .engines = {{2.9, -.6, 2.9, 5, .76}},
      .canopy = {{1.7, .9}, {2.5, 1.5}, {3, 1.52}, {4.4, 1.25}}, .panes = 3, .canopyWidth = 1.7,
      .wing = {.x = 4.6, .z = -.85, .span = 29, .root = 5, .tip = 1.6, .sweep = 3.2, .rise = 4.5, .round = .12},
      .tailplane = {.x = 15.8, .z = .5, .span = 8, .root = 2.6, .tip = 1, .sweep = 1.2, .round = .3},
      .fin = {.x = 15.2, .z = .6, .span = 3.1, .root = 3.6, .tip = 1.6, .sweep = 1.6, .round = .5}, .fillet = 12.6};

  // The wing stands on its pylon at 2.6, far above the body's 1.2, and the engines are at its
  // height. The second entry of the turrets has a y and so gives a blister on each side. The
  // boat's bottom ends at 10.3, just behind the section where it steps up.
  types["PBY"] = {
      .body = {{0, .3, -.2, .3}, {.5, .75, -.9, 1.3}, {2.4, 1.1, -1.45, 2.1}, {6, 1.2, -1.6, 2.6},
          {9.4, 1.15, -1.6, 2.6}, {10.2, 1.15, -1.25, 2.5}, {14, 1.05, -.4, 1.6}, {18, .95, .3, .7},
          {19.5, .85, .5, .3}},
      .hull = 10.3, .propeller = 3.6, .spinner = .16,
      .engines = {{2.45, 2.65, 4.3, 4.4, .78}},
      .canopy = {{2.6, 1.05}, {3.3, 1.75}, {4.5, 1.78}, {5.4, 1.15}}, .panes = 4, .canopyWidth = 1.6,
      .turrets = {{1, .95, .5}, {12.2, .45, .75, .75}},
      .wing = {.x = 5.5, .z = 2.6, .span = 31.7, .root = 4.3, .tip = 2.6, .sweep = .9, .rise = 1, .round = .1},
      .tailplane = {.x = 16, .z = 1.7, .span = 9.3, .root = 2.4, .tip = 1.4, .sweep = .5, .round = .15},
      .fin = {.x = 15.2, .z = .7, .span = 3.4, .root = 3.8, .tip = 1.9, .sweep = 1.5, .round = .35}, .pylon = 3.2,
      .tipFloats = 12.8};
  types["PB2Y"] = Like(types["H8K"], 24.2, [](auto& s) {
    // One tall fin becomes two smaller ones, 4.6 out; the tailplane of the H8K reaches about 4.95
    // after scaling and still carries them. The fillet is switched off below, as it belongs to a
    // fin in the middle.
    s.fin = {.x = 20.2, .z = 2.3, .span = 4.4, .root = 2.6, .tip = 1.9, .sweep = .3, .round = .6}, s.finsAt = 4.6;
    s.fillet = 0, s.tailplane.rise = 7;
  });
  types["Hudson"] = Like(types["C-47"], 13.5, [](auto& s) {
    s.fin = {.x = 11.4, .z = .7, .span = 2.4, .root = 1.7, .tip = 1.2, .sweep = .3, .round = .6}, s.finsAt = 2.5;
    // Here the wing moves from below to the middle line, and the nacelles are lifted with it to
    // keep them on the wing.
    s.fillet = 0, s.turrets = {{9.3, .84, .5}}, s.wing.span = 19.9, s.glassNose = .9, s.wing.z = 0,
    s.engines[0].z = -.05;
  });
}

// Many of these start from types of the other functions: the Ki-84, LightBomber, Bomber and H8K
// from the Japanese ones, the SBD, Biplane, PBY, C-47, B-24 and B-17D from the American ones. Both
// groups must be in the map before.
void AddEuropeanTypes(CTypes& types) {
  // A round of 1 makes the half wing an ellipse. The rounding alone gives the taper, so tip and
  // root are the same 2.7; a smaller tip would narrow the wing twice. The tailplane is made the
  // same way.
  auto& spitfire = types["Spitfire"] = {
      .body = {{.65, .26, -.3, .56}, {1.4, .38, -.46, .74}, {2.8, .48, -.6, .84}, {3.9, .52, -.64, .86},
          {5.6, .46, -.52, .72}, {7.4, .32, -.2, .4}, {8.7, .22, .02, .14}, {9.1, .16, .08, .06}},
      .engine = EEngine::kInline, .propeller = 3.3,
      .canopy = {{3.6, .5}, {4.1, 1.02}, {4.9, 1.04}, {6, .42}}, .panes = 3, .canopyWidth = .7,
      .wing = {.x = 2.1, .z = -.5, .span = 11.23, .root = 2.7, .tip = 2.7, .rise = 6, .round = 1},
      .tailplane = {.x = 7.3, .z = .15, .span = 3.2, .root = 1.2, .tip = 1.2, .round = 1},
      .fin = {.x = 7.2, .z = .1, .span = 1.45, .root = 1.5, .tip = 1.1, .sweep = .5, .round = .75}};
  // The back has a hump, .74 at 3.9, and the canopy stands on it. The Fulmar, MS406 and Barracuda
  // take this body and set their own scoop.
  auto& hurricane = types["Hurricane"] = {
      .body = {{.6, .26, -.36, .62}, {1.3, .42, -.56, .82}, {2.8, .6, -.7, .98}, {3.9, .74, -.76, 1},
          {5.6, .66, -.6, .84}, {7.6, .42, -.26, .46}, {9.2, .26, .02, .16}, {9.8, .18, .08, .06}},
      .engine = EEngine::kInline, .propeller = 3.3,
      .canopy = {{3.2, .64}, {3.7, 1.22}, {4.6, 1.24}, {5.6, .64}}, .panes = 6, .canopyWidth = .74,
      .wing = {.x = 2.2, .z = -.55, .span = 12.2, .root = 2.7, .tip = 1.5, .sweep = .35, .rise = 5, .round = .25},
      .tailplane = {.x = 7.9, .z = .2, .span = 3.4, .root = 1.3, .tip = .9, .sweep = .2, .round = .4},
      .fin = {.x = 7.7, .z = .1, .span = 1.65, .root = 1.7, .tip = 1, .sweep = .5, .round = .6}, .scoop = 4.3};
  types["Fulmar"] = Like(hurricane, 12.3, [](auto& s) {
    s.canopy = {{4, .8}, {4.5, 1.35}, {6, 1.35}, {8, .7}}, s.panes = 9, s.wing.span = 14.1, s.scoop = 2.2;
  });
  types["MS406"] = Like(hurricane, 8.2, [](auto& s) { s.scoop = 3, s.wing.span = 10.6; });
  types["Yak-9"] = Like(spitfire, 8.5, [](auto& s) {
    // The wing is replaced as a whole to get rid of the ellipse: keeping its round of 1 and its
    // equal chords would leave the Spitfire's outline.
    s.wing = {.x = 2, .z = -.45, .span = 9.74, .root = 2.5, .tip = 1.1, .sweep = .4, .rise = 5, .round = .2},
    s.scoop = 4.3;
  });
  types["MiG-3"] = Like(types["Yak-9"], 8.3, [](auto& s) {
    // Sections 1 to 3 go back by .5, which lengthens the nose while its front end and the tail
    // stay. After scaling they are at about 1.28, 2.55 and 3.56, so the last moves to 4.06 and is
    // still before section 4 at 5.11.
    for (size_t i : {1u, 2u, 3u}) s.body[i].x += .5;
    // The cockpit has to follow the longer nose; the points are moved together, which keeps the
    // canopy's form.
    for (auto& p : s.canopy) p.x += .6;
  });
  types["Barracuda"] = Like(hurricane, 12.1, [](auto& s) {
    // The wing goes to the top of the body.
    s.wing.z = .8, s.wing.span = 15, s.canopy = {{3.6, .8}, {4.1, 1.4}, {8, 1.3}, {8.7, .6}}, s.panes = 10;
    // The tailplane sits high on the fin, which reaches from about .12 to 2.16 after scaling. A
    // scoop of 0 removes the radiator of the Hurricane.
    s.tailplane.z = 1.5, s.scoop = 0;
  });
  types["Skua"] = Like(types["SBD"], 10.8, [](auto& s) {
    // With a bendAt of 0 there is no level middle part as on the SBD, and the wing rises evenly by
    // 3 degrees from the body.
    s.diveBrakes = false, s.wing.span = 14.1, s.wing.bendAt = 0, s.wing.rise = 3;
  });
  types["Swordfish"] = Like(types["Biplane"], 10.9, [](auto& s) {
    // Both wings get the same span, each in its own field. An empty canopy leaves the cockpits
    // open, and the upper wing goes up to 1.6.
    s.wing.span = 13.9, s.upperWing.span = 13.9, s.upperWing.z = 1.6, s.canopy.clear(), s.wheels = 2.2,
    s.wheelsApart = 3;
  });
  // Made from the Swordfish, so the equal wings and the fixed wheels come along; the canopy, which
  // that one has cleared, is filled again.
  types["Albacore"] = Like(types["Swordfish"], 12.1, [](auto& s) {
    s.canopy = {{3.6, .8}, {4, 1.35}, {7.4, 1.2}, {8, .6}}, s.panes = 9;
  });
  // A biplane with fixed wheels; the base type has none, as its "wheels" is 0.
  types["Gladiator"] = Like(types["Biplane"], 8.4, [](auto& s) { s.wheels = 1.6, s.wheelsApart = 2.2; });
  types["I-153"] = Like(types["Biplane"], 6.2, [](auto& s) { s.wing.rise = 1; });
  // The spans of both wings are set to the same value; the base type's upper wing is a metre
  // longer than the lower.
  types["D1A"] = Like(types["Biplane"], 9.3, [](auto& s) {
    s.wheels = 1.9, s.wheelsApart = 2.4, s.wing.span = 11.4, s.upperWing.span = 11.4;
  });
  types["BiplaneFloat"] =
      Like(types["Biplane"], 9, [](auto& s) { s.floats = {.x = -.2, .length = 7.8, .z = -2.1}, s.tipFloats = 3.8; });
  // Two floats, each 1.5 from the middle, and therefore no small ones below the wing tips, in
  // contrast to the type with one float above.
  types["BiplaneFloats"] = Like(types["Biplane"], 10.4, [](auto& s) {
    s.floats = {.x = .2, .length = 7.6, .z = -2.3, .y = 1.5}, s.wing.span = 13, s.upperWing.span = 14;
  });
  types["Walrus"] = Like(types["PBY"], 11.4, [](auto& s) {
    // The copy to "upperWing" comes after the new wing is complete; the comma keeps that order.
    // The other way round the upper wing would be that of the PBY, which is empty.
    s.wing = {.x = 3.4, .z = .7, .span = 13.9, .root = 1.7, .tip = 1.6, .rise = 2, .round = .2}, s.upperWing = s.wing;
    // After the copy just the height of the upper wing differs. The single engine between the
    // wings, at 1.8, is written as a pair .01 from the middle: the two lie on each other and look
    // like one.
    s.upperWing.z = 2.9, s.pylon = 0, s.pusher = true, s.engines = {{.01, 1.8, 3, 2.6, .5}}, s.turrets.clear();
    s.tipFloats = 5;
  });
  // The body is short and stout, 1.2 wide at a length of 6.1; by 4.8 it has shrunk to .44.
  types["I-16"] = {
      .body = {{.3, .5, -.52, 1.02}, {.45, .58, -.6, 1.18}, {1.1, .6, -.64, 1.2}, {2.2, .56, -.62, 1.06},
          {3.4, .5, -.48, .84}, {4.8, .34, -.2, .44}, {5.8, .22, .04, .14}, {6.1, .16, .08, .06}}, .cowl = 1.1,
      .propeller = 2.7, .spinner = .3,
      .canopy = {{2.3, .54}, {2.5, .92}, {2.7, .92}, {4, .44}}, .panes = 2, .canopyWidth = .6,
      .wing = {.x = 1.4, .z = -.35, .span = 9, .root = 2.1, .tip = 1.3, .sweep = .3, .rise = 3, .round = .3},
      .tailplane = {.x = 4.9, .z = .15, .span = 3, .root = 1, .tip = .6, .sweep = .25, .round = .4},
      .fin = {.x = 4.7, .z = .1, .span = 1.2, .root = 1.3, .tip = .75, .sweep = .4, .round = .6}};
  // The entry comes from AddJapaneseFighters. Scaling keeps its radial nose, and the propeller has
  // three blades instead of four.
  types["La-7"] = Like(types["Ki-84"], 8.6, [](auto& s) { s.blades = 3, s.wing.span = 9.8, s.canopy[2].y = .98; });

  // The nacelles reach far forward: they start at .4, hardly behind the nose, and end at 5.8. The
  // tailplane has a rise of its own, 8 degrees, which the Mosquito inherits.
  auto& beaufighter = types["Beaufighter"] = {
      .body = {{0, .0, -.2, .2}, {.3, .36, -.52, .8}, {1.6, .66, -.74, 1.1}, {4.2, .74, -.76, 1.16},
          {7.6, .56, -.5, .9}, {10.8, .36, -.1, .46}, {12.4, .24, .06, .12}, {12.7, .18, .1, .06}}, .propeller = 3.9,
      .spinner = .32,
      .engines = {{2.6, -.15, .4, 5.4, .78}},
      .canopy = {{1.5, .62}, {2, 1.2}, {2.8, 1.2}, {3.8, .72}}, .panes = 3, .canopyWidth = .9,
      .turrets = {{7.4, .62, .42}},
      .wing = {.x = 2.3, .z = -.15, .span = 17.6, .root = 3.7, .tip = 1.8, .sweep = .5, .rise = 4, .round = .15},
      .tailplane = {.x = 10.4, .z = .2, .span = 6, .root = 1.7, .tip = 1, .sweep = .4, .rise = 8, .round = .25},
      .fin = {.x = 10.2, .z = .2, .span = 2.1, .root = 2.1, .tip = 1.2, .sweep = .7, .round = .4}};
  types["Mosquito"] = Like(beaufighter, 12.5, [](auto& s) {
    // The type of engine does not alter the nacelles, so the slimmer and longer ones for an inline
    // engine are set here too. The dome of the Beaufighter is removed.
    s.engine = EEngine::kInline, s.engines[0].radius = .58, s.engines[0].length = 6.4, s.turrets.clear();
    s.canopy = {{1.9, .62}, {2.5, 1.22}, {3.4, 1.22}, {4.4, .72}}, s.wing.tip = 1.2, s.fin.round = .7;
  });
  // This is the third step from "Bomber", by way of LightBomber, and the Pe-2 and Tu-2 go on from
  // here. The dome is needed again because LightBomber has cleared its own.
  auto& blenheim = types["Blenheim"] = Like(types["LightBomber"], 13, [](auto& s) {
    s.turrets = {{7.6, .9, .6}}, s.canopy = {{.9, .45}, {1.8, 1.1}, {3.6, 1.15}, {4.6, .76}}, s.glassNose = 2;
  });
  types["Pe-2"] = Like(blenheim, 12.7, [](auto& s) {
    s.engine = EEngine::kInline, s.engines[0].radius = .56, s.turrets.clear();
    // Two fins replace the one in the middle.
    s.fin = {.x = 11, .z = .5, .span = 2.2, .root = 1.5, .tip = 1, .sweep = .3, .round = .6}, s.finsAt = 2.3,
    s.tailplane.rise = 8;
    // The tailplane's half span is 2.35, so the fins at 2.3 stand at its tips.
    s.tailplane.span = 4.7, s.canopy = {{2, .7}, {2.6, 1.25}, {4.6, 1.2}, {5.4, .76}};
  });
  // The Pe-2 has switched to inline engines, and this switches back to radial ones; their greater
  // radius has to be set as well. Fins, canopy and tailplane stay those of the Pe-2.
  types["Tu-2"] = Like(types["Pe-2"], 13.8, [](auto& s) { s.engine = EEngine::kRadial, s.engines[0].radius = .76; });
  types["SB-2"] = Like(types["LightBomber"], 12.6, [](auto& s) { s.engine = EEngine::kInline, s.engines[0].radius = .62; });
  types["Il-4"] = Like(types["Bomber"], 14.8, [](auto& s) {  // slender, with a pointed glass nose
    // Sections 0 to 2 form the new nose. The old section 3 comes at about 4.16 after scaling, so
    // the last new one, at 1.8, leaves the order intact. The glass reaches a little behind it, to
    // 2.2.
    s.wing.span = 21.4, s.glassNose = 2.2, s.body[0] = {0, -.1, -.2, .1}, s.body[1] = {.4, .16, -.4, .5};
    s.body[2] = {1.8, .6, -.66, 1.1}, s.turrets = {{6.9, .98, .6}};
  });
  types["Martin"] = Like(types["Bomber"], 13.6, [](auto& s) {  // a turret on the nose, one glasshouse over the crew
    // Section 0 is kept and sections 1 to 3 are lowered in front, which makes room for the dome on
    // the nose; the next old one is at about 7.65.
    s.body[1] = {.3, .3, -.9, 1}, s.body[2] = {1.5, .56, -1.02, 1.3}, s.body[3] = {3.4, .7, -.96, 1.34};
    s.turrets = {{.8, .46, .5}}, s.glassNose = .7, s.panes = 13, s.wing.span = 21.5, s.wing.round = .4;
    s.canopy = {{2.6, .6}, {3.2, 1.16}, {4.6, 1.16}, {7.8, 1.02}, {8.6, .54}};
  });
  types["B-18"] = Like(types["C-47"], 17.6, [](auto& s) {  // a transport's body with a chin of glass
    // Two new sections give the blunt nose, 1 high from the start, that the glass needs.
    s.glassNose = 1.3, s.body[0] = {0, .5, -.5, .7}, s.body[1] = {.4, .85, -1, 1.3}, s.turrets = {{9.6, 1.1, .5}};
  });
  types["Wellington"] = Like(types["Bomber"], 19.7, [](auto& s) {
    // The front dome has its centre at .1, nearly on the middle line, and so forms the nose; it
    // takes the place of the glazing, which is set to 0.
    s.fin.span = 4.2, s.fin.root = 3.6, s.turrets = {{.9, .1, .75}}, s.tailTurret = 18.6, s.glassNose = 0,
    s.wing.span = 26.3;
    for (auto& section : s.body) section.top *= 1.15, section.bottom *= 1.1;
    // The last section is replaced after the loop, for the loop would otherwise stretch it as well
    // and make its top .69 instead of .6. It ends in a blunt tail, .7 high and .7 wide, for the
    // turret from 18.6 on.
    s.body.back() = {19.7, .6, -.1, .7}, s.wing.tip = 1.4;
  });
  types["Lincoln"] = Like(types["B-24"], 23.9, [](auto& s) {
    s.engine = EEngine::kInline, s.wing.span = 36.6, s.wing.z = 0, s.wing.root = 5.2, s.blades = 4;
    // The wing has moved from the shoulder of the B-24 down to 0, so the nacelles are lowered with
    // it. Height and radius are set outright, while the length grows by 1 from its scaled value.
    for (auto& engine : s.engines) engine.z = -.3, engine.radius = .66, engine.length += 1;
    s.canopy = {{3.2, 1.4}, {4, 2.2}, {6.4, 2.2}, {7.4, 1.6}}, s.panes = 7, s.fin.round = .6;
  });
  // Made from the B-17D and not the B-17: there is no fillet, no dome and no glazed tail to
  // remove.
  types["Pe-8"] = Like(types["B-17D"], 23.2, [](auto& s) { s.engine = EEngine::kInline, s.wing.span = 39.1; });
  types["Sunderland"] = Like(types["H8K"], 26, [](auto& s) {
    // Single fields of the H8K are changed here; its hull, pylon-free high wing and four nacelles
    // come over by scaling. The fillet goes because the new fin stands alone.
    s.wing.span = 34.4, s.turrets[0].radius = .8, s.fillet = 0, s.spinner = .2, s.blades = 3;
    s.fin = {.x = 21.4, .z = 1.5, .span = 5.4, .root = 4.2, .tip = 2.2, .sweep = 1.6, .round = .4};
  });
}

// Variants that one tells from the rest of their type, by their names in the table of aircraft.
void AddVariants(CTypes& types) {
  // In contrast to Like() this does not scale, so the numbers in a change are in the metres of the
  // base type. Names are compared byte by byte: a full-width or half-width letter counts as
  // another name.
  const auto add = [&](std::string_view name, std::string_view of, const std::function<void(CAircraftShape&)>& change) {
    // at() throws std::out_of_range when the base type is not there, where "[]" would quietly make
    // an empty one. Being a copy, the shape can be changed without touching the base.
    CAircraftShape shape = types.at(of);
    change(shape);
    types[name] = std::move(shape);
  };
  // Japan
  add("零戦22型", "A6M", [](auto& s) { s.paint = EPaintwork::kMottled; });  // green brushed over grey, as at Rabaul
  // Both names get the same outlines. The exhaust pipes at 1.7 stand just behind the cowl, which
  // ends at 1.6.
  for (const char* name : {"零戦52型", "零戦52型丙"})
    add(name, "A6M", [](auto& s) { s.wing.span = 11, s.wing.tip = 1.35, s.wing.round = .2, s.spinner = .34, s.stubs = 1.7; });
  // The base is itself a variant, added by the loop above; put before that loop, this would throw.
  add("零戦54型", "零戦52型", [](auto& s) {
    // The larger nose goes .15 further forward, from .45 to .3. The exhaust pipes of the base are
    // switched off again.
    s.body[0] = {.3, .6, -.64, 1.26}, s.body[1] = {.6, .66, -.7, 1.36}, s.spinner = .4, s.stubs = 0;
  });
  // The first dome, on the back, is exchanged; the pair at the sides stays. The new one is larger
  // but sits deeper: .72 + .95 puts its top at 1.67, about .4 above the back, where the old one
  // reached 1.85.
  add("1式陸攻11型", "G4M", [](auto& s) { s.turrets[0] = {9.9, .72, .95, 0, true}; });
  add("97式艦攻1型", "B5N", [](auto& s) {  // a larger engine without a cap
    // The cowl ends at 1.3, right before section 2 at 1.35, so the thicker front belongs to the
    // engine and the body narrows behind it.
    s.body[0] = {.35, .68, -.72, 1.44}, s.body[1] = {.6, .76, -.82, 1.6}, s.body[2] = {1.35, .74, -.8, 1.5}, s.cowl = 1.3;
    s.spinner = .12;
  });
  add("1式戦1型", "Ki-43", [](auto& s) { s.blades = 2; });
  for (const char* name : {"1式戦2型", "1式戦3型"})
    add(name, "Ki-43", [](auto& s) { s.telescope = false, s.wing.span = 10.8, s.wing.round = .12, s.spinner = .34; });
  // The entry exists since the loop above, so "[]" just finds it. Before the loop it would make an
  // empty shape, which the loop would then overwrite along with this value.
  types["1式戦3型"].stubs = 1.7;
  add("5式戦2型", "Ki-100", [](auto& s) {  // one sees to all sides
    // The canopy now ends at 5.6 instead of running on to about 6.1.
    s.canopy = {{3.25, .5}, {3.75, 1.02}, {4.4, 1.1}, {5.1, .84}, {5.6, .4}}, s.panes = 2;
    // Behind the shorter canopy the back is cut down: sections 4 and 5, at about 5.3 and 6.9, lose
    // .12 in height. Without this the old high back would block the view that the new canopy
    // gives.
    for (size_t i : {4u, 5u}) s.body[i].top -= .12;
  });
  // With y 0 the nacelle lies on the middle line. Its top is at -.56 + .2 = -.36, just clear of
  // the body's bottom at -.32.
  add("Ｈｓ２９３", "GlideBomb", [](auto& s) { s.engines = {{0, -.56, .9, 2, .2}}; });  // the rocket hangs below
  // United States
  add("F4F3艦戦", "F4F", [](auto& s) { s.paint = EPaintwork::kPaleGrey; });
  // The fin grows from 1.6 to 2.05 in height, and the cowl ends .2 earlier.
  add("F4F8艦戦", "F4F", [](auto& s) { s.fin.span = 2.05, s.fin.root = 2, s.cowl = 1.2; });
  add("F4U4艦戦", "F4U", [](auto& s) {
    s.blades = 4, s.panes = 2, s.canopy = {{4.3, .66}, {4.8, 1.34}, {5.6, 1.42}, {6.7, .58}};
  });
  add("P40B戦闘機", "P-40", [](auto& s) {  // a slim nose with two guns on it, the propeller higher up
    // These sections replace the deep chin of the P-40: at the second the bottom is now -.74
    // instead of -1.2. The last new one, at 1.8, lies before the next old one at 2.6.
    s.body[0] = {.45, .3, -.5, .62}, s.body[1] = {.9, .46, -.74, .82}, s.body[2] = {1.8, .52, -.84, .88};
    // The guns lie between the sections at .9 and 1.8, where the back is about .5 high.
    s.noseGuns = 1.5;
  });
  // Index 0 is the one nacelle of a side, so both engines grow thicker.
  add("P38J戦闘機", "P-38", [](auto& s) { s.engines[0].radius = .6, s.chins = true; });
  // The dome stands at 9.4 instead of 6.4; assigning the list drops the old one. The glazed tail
  // is closed with 0.
  add("B25B軽爆", "B-25", [](auto& s) { s.turrets = {{9.4, 1.05, .55}}, s.tailTurret = 0; });
  // push_back keeps the dome on the back and adds one at the nose. The glazing there is switched
  // off, since the new dome takes its place.
  add("B24J重爆", "B-24", [](auto& s) { s.turrets.push_back({.5, .35, .85}), s.glassNose = 0; });
  add("SBC3艦爆", "Biplane", [](auto& s) {
    // The upper wing alone is swept back, by .9 at the tip; the lower one keeps its .1.
    s.canopy = {{2.5, .54}, {2.9, 1}, {5, .96}, {5.8, .42}}, s.panes = 7, s.upperWing.sweep = .9;
  });
  add("F3F3艦戦", "Biplane", [](auto& s) {  // a barrel with wings
    // The first four sections are thickened, the bottom more than the top, and the four behind
    // them are left, so the body narrows quickly towards the tail.
    for (size_t i : {0u, 1u, 2u, 3u}) s.body[i].width *= 1.22, s.body[i].top *= 1.18, s.body[i].bottom *= 1.3;
    // The canopy has to rise with the back: at 2.6 the top goes from .58 to .58 * 1.18 = .68,
    // about the .1 added here. Otherwise the body would swallow part of it.
    for (CPoint2& p : s.canopy) p.y += .1;
    s.sideWheel = {1.7, -.5};
  });
  // Britain
  add("ｽﾋﾟｯﾄ8戦", "Spitfire", [](auto& s) {
    // The nose grows forward by moving section 0 from .65 to .45. A round of .9 leaves the wing
    // slightly less than a full ellipse.
    s.blades = 4, s.body[0].x = .45, s.fin.span = 1.65, s.fin.round = .4, s.wing.round = .9;
  });
  // An empty change: the table's name gets a copy of the outlines unchanged.
  add("ﾏｰﾁﾝ139軽爆", "Martin", [](auto&) {});
  add("B18A軽爆", "B-18", [](auto&) {});
  add("ﾌﾞﾚﾆﾑ1夜戦", "Blenheim", [](auto& s) {  // the crew sits in the very nose, between the engines
    // The nacelles move forward by 1.1, so that they reach up beside the cockpit, whose canopy now
    // begins at .2.
    s.engines[0].x -= 1.1, s.canopy = {{.2, .3}, {1, 1}, {2.8, 1.15}, {3.8, .76}};
  });
}

// clang-format on
CTypes MakeTypes() {
  CTypes types;
  // The order of these calls matters. The American types use Japanese ones, the European types use
  // both, and the variants need their bases from all the others. A base looked up too early with
  // "[]" would not fail but give an empty shape.
  AddJapaneseFighters(types);
  AddJapaneseAttackers(types);
  AddMissiles(types);
  AddAmericanTypes(types);
  AddEuropeanTypes(types);
  AddVariants(types);
  return types;
}

}  // namespace

// Finds a type by its exact name. The pointer leads into the table below, which is constant and
// lives until the program ends, so callers may keep it and must not delete it.
const CAircraftShape* FindAircraftType(std::string_view name) {
  // Built at the first call and kept from then on; the language makes this safe when several
  // threads call at once. Should MakeTypes throw, the exception reaches the caller and the next
  // call tries again.
  static const CTypes types = MakeTypes();
  const auto type = types.find(name);
  return type == types.end() ? nullptr : &type->second;
}

// For callers that cannot go on without the outlines: an unknown name ends in an exception that
// tells the name, where FindAircraftType gives null. The reference stays valid like that one's
// pointer.
const CAircraftShape& AircraftType(std::string_view name) {
  const CAircraftShape* pType = FindAircraftType(name);
  if (!pType) throw std::runtime_error("no outlines of the aircraft type " + std::string(name));
  return *pType;
}

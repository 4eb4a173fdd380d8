// The five pieces of music. Each loops: its last bar leads back into its first.
#include "painter/data_files.h"
#include "sound/score.h"

namespace {

// General MIDI percussion keys. Drum passes them on as note keys, and on the drum channel a key
// picks an instrument, not a pitch.
enum EDrum { kKick = 36, kRim = 37, kSnare = 38, kLowTom = 41, kMidTom = 45, kCrash = 49, kShaker = 82 };

// Title: a fleet puts to sea at dawn. Horns alone, then with trumpets; strings in the middle; all together.
CScore FleetAtDawn() {
  // Two bars, where the other chord texts of this piece have eight. The loop below relies on those
  // lengths when it moves `bar` on.
  constexpr auto kCall = "Dm | A7 |";
  constexpr auto kFirst = "Dm | Bb | F | C | Gm | Dm/F | Bb C | A7 |";
  constexpr auto kSecond = "Dm | Bb | F | C | Gm | C7 | F | C7 |";
  constexpr auto kMiddle = "F | C/E | Dm | Am | Bb | F/A | Gm7 | C7 |";
  constexpr auto kLast = "Dm | Bb | F | C | Gm | Dm | Gm A7 | A7 |";
  // Four bars that horn and trumpet share; each adds its own four-bar close. The conversion to
  // std::string lets + join the two texts, and the temporary lives until Melody returns.
  constexpr auto kTheme = "d4. a8 a2 | b-4. a8 f4 g | a2. f4 | g2. r4 | ";

  CScore s(80);
  const int horn = s.AddVoice(kHorn, 100, 50), trumpet = s.AddVoice(kTrumpet, 78, 76),
            violins = s.AddVoice(kStrings, 92, 44);
  const int pad = s.AddVoice(kSlowStrings, 78, 70), bass = s.AddVoice(kCello, 92, 74), harp = s.AddVoice(kHarp, 84, 36);
  const int timpani = s.AddVoice(kTimpani, 92, 64), flute = s.AddVoice(kFlute, 80, 54),
            tuba = s.AddVoice(kTrombone, 70, 80);

  s.Melody(horn, 0, "r4 a,8 d a2 | g4 e c#2 |", 4, 74);
  // Bar 2 is where kFirst starts once the call is over. The loop below reaches the later sections
  // at bars 10, 18 and 26, so a section that grows or shrinks must take the melody entries behind
  // it along.
  s.Melody(horn, 2, std::string(kTheme) + "g4. a8 b-4 d' | d'4 a f2 | b-4 a g e | e2 c# |", 4, 84);
  s.Melody(horn, 10, "d2 f | d2 f | c2 a, | e2 c | d2 b-, | e2 c | a,2 c | e2. r4 |", 4, 70);
  s.Melody(trumpet, 10, std::string(kTheme) + "g4. a8 b-4 d' | c'4 b- g e | f2. c'4 | c'2 b-4 g |", 4, 84);
  s.Melody(violins, 18,
           "a4. b-8 c'4 f' | e'2 c' | d'4. c'8 a4 f | e2 a | b-4. c'8 d'4 f' | c'2 a | b-4. a8 g4 d' | c'2. r4 |", 5,
           82);
  s.Melody(flute, 22, "d'4. e-'8 f'4 a' | a'2 f' | d'4. c'8 b-4 g' | e'2. r4 |", 5, 62);
  // The same text sounds an octave apart, in the trumpet at 4 and in the violins at 5, so a change
  // here must suit both.
  constexpr auto kFinale =
      "d'4. a8 d'4 f' | f'4. e'8 d'4 b- | c'4. d'8 c'4 a | g2 c' | b-4. a8 g4 b- | a2 f' | d'4 b- a c#' | a2. r4 |";
  s.Melody(trumpet, 26, kFinale, 4, 90);
  s.Melody(violins, 26, kFinale, 5, 84);
  s.Melody(horn, 26, "a2 d' | b-2 f | a2 f | e2 g | d2 g | f2 a | g4 d e a | e2. r4 |", 4, 78);

  int bar = 0;
  for (const auto chords : {kCall, kFirst, kSecond, kMiddle, kLast}) {
    // This compares pointers, not text. It holds because the list carries the very constants it is
    // compared with; a second literal with the same letters need not be equal.
    const bool quiet = chords == kMiddle, full = chords == kLast || chords == kSecond;
    s.Pad(pad, bar, chords, quiet ? 58 : 64);
    // A pattern starts anew with each chord. In the bar "Bb C" both chords have only four eighths,
    // so each plays "1..1" and the fifth is not reached.
    s.Bass(bass, bar, chords, quiet ? "1...5..." : "1..15.1.", 76);
    if (full) s.Bass(tuba, bar, chords, "1.......", 66);
    if (!full) s.Figure(harp, bar, chords, quiet ? "12345432" : "1.2.3.2.", 4, 52);
    if (full) s.Bass(timpani, bar, chords, "1-----11", 70);
    const int bars = chords == kCall ? 2 : 8;
    // The snare's 32 sixteenths make two bars, so the roll at its end comes in every second bar.
    // The crash sounds once, on the section's first beat.
    if (full)
      s.Drum(bar, bars, kSnare, "x---o-oox---o---x---o-oox-o-oooo", 50), s.Drum(bar, 1, kCrash, "x---------------", 70);
    bar += bars;
  }
  return s;
}

// Home front: factories, shipyards, councils. Light and unhurried, since it plays for hours.
CScore HomeFront() {
  constexpr auto kA = "G | Em | C | D | G | Em | Am D | G |";
  constexpr auto kB = "C | G/B | Am | G | C | G/B | A7 | D7 |";
  constexpr auto kC = "Em | Bm | C | G | Am | Em | C | D7 |";
  // Eight bars, as long as kA, over which the flute plays it four times.
  constexpr auto kTune =
      "d4 e8 g b4 a8 g | b4 a8 g e2 | e4 g8 a c'4 b8 a | a2. r4 | b4. a8 g4 d | e4. g8 b4 g | a4 c'8 b a4 f# | g2. r4 "
      "|";

  CScore s(100);
  const int flute = s.AddVoice(kFlute, 112, 50), clarinet = s.AddVoice(kClarinet, 112, 78),
            oboe = s.AddVoice(kOboe, 94, 58);
  const int pizzicato = s.AddVoice(kPizzicato, 120, 72), guitar = s.AddVoice(kNylonGuitar, 100, 40),
            strings = s.AddVoice(kSlowStrings, 78, 64);
  const int bells = s.AddVoice(kGlockenspiel, 64, 88), marimba = s.AddVoice(kMarimba, 92, 30);

  s.Melody(flute, 0, kTune, 5, 80);
  s.Melody(flute, 8, kTune, 5, 82);
  // A second part under the flute: both are written at octave 5, and 62 against 82 keeps it behind
  // the tune.
  s.Melody(clarinet, 8,
           "b,4 c8 e g4 f#8 e | g4 f#8 e b,2 | c4 e8 f# g4 g8 f# | f#2. r4 | g4. f#8 d4 b, | b,4. e8 g4 e | e4 e8 g "
           "f#4 d | d2. r4 |",
           5, 62);
  s.Melody(clarinet, 16,
           "g4 e8 g c'4. b8 | d'4. b8 g2 | e4 a8 b c'4 a | b2 g4 d | e4 g8 c' e'4 d'8 c' | d'4 b8 d' g'2 | e'4 c#'8 b "
           "a4 g | f#2 a4 c' |",
           4, 80);
  s.Melody(flute, 24, kTune, 5, 82);
  s.Melody(oboe, 32,
           "e'4. d'8 b4 g | f#4. a8 b2 | g4. a8 c'4 e' | d'2 b | c'4. b8 a4 e | g4. f#8 e2 | e'4 d' c' g | f#4 a d'2 |",
           4, 76);
  s.Melody(flute, 40, kTune, 5, 84);
  s.Melody(oboe, 40, "b,2 g | e2 b, | c2 e | f#2. r4 | d2 b, | b,2 e | c2 d | b,2. r4 |", 5, 56);

  int bar = 0;
  // Six sections of eight bars make 48. kA stands at bars 0, 8, 24 and 40, where the flute has its
  // tune; the clarinet leads over kB at 16 and the oboe over kC at 32.
  for (const auto chords : {kA, kA, kB, kA, kC, kA}) {
    s.Bass(pizzicato, bar, chords, "1.-.5.-.", 78);
    // The first beat is left to the pizzicato: a dot with no note before it holds nothing, so "-."
    // is a quarter's rest.
    s.Figure(chords == kB ? marimba : guitar, bar, chords, "-.3.2.3.", 4, 54);
    if (bar > 0) s.Pad(strings, bar, chords, 48);
    // This leaves bars 24 and 40. On a triad 5 wraps round to the second tone an octave up: for G
    // that is 79 + 4 + 12 = 95, a high b.
    if (chords == kA && bar > 8) s.Figure(bells, bar, chords, "5......-", 5, 40);
    s.Drum(bar, 8, kShaker, "o---x---o---x-o-", 34);
    bar += 8;
  }
  return s;
}

// Operations: a chart, a clock, and forces out of sight. Quiet, with a pulse that never quite rests.
CScore Operations() {
  constexpr auto kPulse = "Am | Am | F | E7 |";
  constexpr auto kA = "Am | Am | F | G | Dm | Am | Bb | E7 |";
  constexpr auto kB = "F | C | Dm | Am | F | G | Em | Am |";
  constexpr auto kC = "Dm | G | C | F | Bm7b5 | E7 | Am | E7 |";
  // The horn plays this at bars 4 and 24, both times over kA, so its notes have to fit those
  // chords alone.
  constexpr auto kSignal = "a,2 c4 e | e2. d4 | c2 a, | b,2. r4 | d2 f4 a | e2. c4 | d2 f | e2. r4 |";

  CScore s(88);
  const int horn = s.AddVoice(kHorn, 108, 52), clarinet = s.AddVoice(kClarinet, 102, 76),
            violins = s.AddVoice(kStrings, 94, 44);
  const int pulse = s.AddVoice(kPizzicato, 108, 60), cello = s.AddVoice(kCello, 106, 74),
            pad = s.AddVoice(kSlowStrings, 84, 64);
  const int harp = s.AddVoice(kHarp, 78, 34), timpani = s.AddVoice(kTimpani, 82, 64),
            bassoon = s.AddVoice(kBassoon, 90, 80);

  s.Melody(horn, 4, kSignal, 4, 74);
  s.Melody(clarinet, 12,
           "c'4. b8 a4 f | g4. e8 c2 | d4. e8 f4 a | e2. r4 | a4. b8 c'4 f' | d'4. b8 g2 | e4 g b g | a2. r4 |", 4, 74);
  s.Melody(horn, 24, kSignal, 4, 76);
  // The half-bar rest lets the horn begin alone, and 60 against 76 keeps the bassoon behind it.
  s.Melody(bassoon, 24, "r2 a,4 c | c2. b,4 | a,2 f, | g,2. r4 | f,2 a,4 d | c2. a,4 | b-,2 d | b,2. r4 |", 4, 60);
  s.Melody(violins, 32, "f2 d | g4 f d b, | e2 c | a,4 c f a | f4 d b, d | e2 g#4 b | c'4 b a e | g#2. r4 |", 5, 72);

  int bar = 0;
  // The sections add up to 40 bars. The two kPulse stretches, at bars 0 and 20, have no melody, so
  // the accompaniment stands alone there.
  for (const auto chords : {kPulse, kA, kB, kPulse, kA, kC}) {
    const int bars = chords == kPulse ? 4 : 8;
    // Each note is one eighth with a rest behind it, so the plucked pulse stays short and falls on
    // every beat.
    s.Figure(pulse, bar, chords, "1-1-2-1-", 3, 62);
    s.Bass(cello, bar, chords, "1.......", 66);
    s.Pad(pad, bar, chords, 50);
    // What 4 means depends on the chord: over C it is the root an octave up, over E7, with its
    // four tones, the seventh.
    if (chords == kB || chords == kC) s.Figure(harp, bar, chords, "1234321-", 4, 42);
    if (chords != kB) s.Bass(timpani, bar, chords, "1-------", 46);
    // Only soft strokes, so the velocity is 34 * 6 / 10 = 20.
    s.Drum(bar, bars, kRim, "o-------o---o-o-", 34);
    s.Drum(bar, bars, kLowTom, "x---------o-----", 40);
    bar += bars;
  }
  return s;
}

// Battle: driven strings, brass calls over them, drums that gather before each new section.
CScore Battle() {
  constexpr auto kStart = "Em | Em | C | B7 |";
  constexpr auto kA = "Em | C | Am | B7 | Em | C | D | B7 |";
  constexpr auto kB = "Am | Em | F | C | Am | G | F | B7 |";
  // Heard three times over kA: from the horn at bar 4, then from the trumpet at 12 and 32 with a
  // second part in the horn.
  constexpr auto kAttack =
      "e4 e8 g b4. a8 | g4 e c'2 | a4 c'8 b a4 e | f#4. a8 b2 | e'4. d'8 b4 g | e'4 d'8 c' g2 | a4 f# d' a | b2. r4 |";

  CScore s(138);
  const int trumpet = s.AddVoice(kTrumpet, 88, 74), horn = s.AddVoice(kHorn, 96, 50),
            strings = s.AddVoice(kStrings, 92, 44);
  const int low = s.AddVoice(kCello, 96, 76), trombone = s.AddVoice(kTrombone, 80, 84),
            timpani = s.AddVoice(kTimpani, 96, 64);
  const int tremolo = s.AddVoice(kTremoloStrings, 66, 60);

  s.Melody(horn, 4, kAttack, 4, 92);
  s.Melody(trumpet, 12, kAttack, 4, 92);
  s.Melody(horn, 12, "b,2 e | c2 e | c2 e | d#2 f# | g2 e | g2 e | f#2 a | f#2. r4 |", 4, 78);
  s.Melody(horn, 20, "a2 c'4 e' | b2 g | a4 f c'2 | g2. r4 | c'4. b8 a4 c' | b4. a8 g4 d' | c'4 a f a | b4 d#' f#'2 |",
           4, 92);
  s.Melody(trumpet, 32, kAttack, 4, 96);
  s.Melody(horn, 32, "e2 g | e2 g | e2 c | f#2 d# | g2 b | g2 c' | f#2 d | d#2. r4 |", 4, 82);
  s.Melody(trumpet, 40,
           "c'2 e' | e'2 b | c'4 a f'2 | e'2. r4 | e'4. d'8 c'4 e' | d'4. c'8 b4 g' | f'4 c' a c' | f#'2 d#'4 b |", 4,
           92);

  int bar = 0;
  // The sections start at bars 0, 4, 12, 20, 28, 32 and 40 and end at 48; the melody entries above
  // are set to them.
  for (const auto chords : {kStart, kA, kA, kB, kStart, kA, kB}) {
    const int bars = chords == kStart ? 4 : 8;
    s.Figure(strings, bar, chords, chords == kB ? "13231323" : "11121132", 4, 66);
    s.Bass(low, bar, chords, "11-115-1", 84);
    s.Bass(trombone, bar, chords, chords == kStart ? "1..-----" : "1...----", 74);
    s.Pad(tremolo, bar, chords, 52);
    s.Bass(timpani, bar, chords, "1--1--1-", 74);
    // Two bars long. Sections have four or eight bars, so the busier second bar is the one that
    // closes them.
    s.Drum(bar, bars, kSnare, "----x-o-----x-oo----x-o---o-xooo", 62);
    s.Drum(bar, bars, kKick, "x-----x-x-------", 74);
    // The fill takes the second half of a section's last bar, bar 3 for the first, and leads to
    // the next crash. After bar 47 that is the crash of bar 0, as the piece loops.
    s.Drum(bar + bars - 1, 1, kMidTom, "--------x-x-xxxx", 70);
    s.Drum(bar, 1, kCrash, "x---------------", 76);
    bar += bars;
  }
  return s;
}

// Ending: the sea is calm again.
CScore Ending() {
  constexpr auto kA = "D | A/C# | Bm | F#m | G | D/F# | Em7 | A7 |";
  constexpr auto kB = "Bm | G | D | A | Bm | E7 | A | A7 |";
  constexpr auto kC = "D | A/C# | Bm | D7 | G | Gm | D/A A7 | D |";
  constexpr auto kSong = "f#2 a | e2 c#4 e | d4. e8 f#4 b | a2 f# | b4. a8 g4 d' | a2 f# | g4. f#8 e4 b | a2. r4 |";

  CScore s(68);
  const int oboe = s.AddVoice(kOboe, 84, 54), violin = s.AddVoice(kStrings, 88, 46), piano = s.AddVoice(kPiano, 84, 64);
  const int pad = s.AddVoice(kSlowStrings, 78, 70), bass = s.AddVoice(kCello, 84, 74),
            choir = s.AddVoice(kChoir, 56, 60), flute = s.AddVoice(kFlute, 70, 72);

  s.Melody(oboe, 0, kSong, 5, 76);
  s.Melody(violin, 8,
           "b4. c#'8 d'4 f#' | d'2 b | a4. b8 a4 f# | e2. r4 | f#4. a8 b4 d' | b4 a g# e | c#'4. b8 a4 e | g2. r4 |", 5,
           78);
  s.Melody(violin, 16, kSong, 5, 82);
  s.Melody(flute, 16, "a2 d' | c#'2 a | b2 d' | c#'2 a | d'2 b | d'2 a | b2 g | c#'2. r4 |", 5, 56);
  // Written for kC, the closing turn of the chords. Its last note, d1, lasts four beats and so
  // fills the final bar.
  constexpr auto kFarewell =
      "d'4. c#'8 a4 f# | e'4. c#'8 a2 | b4. a8 f#4 d | f#4 a c'2 | b4. a8 g4 b | b-4. a8 g4 d | f#4. e8 c#4 e | d1 |";
  s.Melody(violin, 24, kFarewell, 5, 80);
  s.Melody(oboe, 24, "f#2 d | c#2 e | d2 f# | a2 f# | g2 d | g2 b-, | a,2 g, | f#,1 |", 5, 60);

  int bar = 0;
  for (const auto chords : {kA, kB, kA, kC}) {
    // Rises and falls once a bar; in a bar of two chords, such as "D/A A7", each gets only the
    // rising 1234.
    s.Figure(piano, bar, chords, "12345432", 4, 50);
    s.Bass(bass, bar, chords, "1.......", 64);
    // The sound thickens by sections, with the pad from bar 8 and the choir from bar 16, and thins
    // out again when the piece loops.
    if (bar > 0) s.Pad(pad, bar, chords, 52);
    if (bar >= 16) s.Pad(choir, bar, chords, 44);
    bar += 8;
  }
  return s;
}

// Initialising this constant is what runs the lambda and registers the pieces while the globals
// are set up; the value itself says nothing.
const bool kAdded = [] {
  using CPiece = CScore (*)();
  const std::pair<const char*, CPiece> pieces[] = {{"kv3bgm1.mid", FleetAtDawn},
                                                   {"kv3bgm2.mid", HomeFront},
                                                   {"kv3bgm3.mid", Operations},
                                                   {"kv3bgm4.mid", Battle},
                                                   {"kv3bgm5.mid", Ending}};
  // Nothing is composed here: a piece is written and turned into MIDI only when its callback runs,
  // so a bar that is not full throws then. The callback holds its own copy of the function
  // pointer, not a reference into the local array.
  for (const auto& [name, compose] : pieces) AddFile(name, [compose = compose] { return compose().ToMidi(); });
  return true;
}();

}  // namespace

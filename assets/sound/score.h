// Writes music down as a person would and turns it into a General MIDI file.
//
// Notes: "d4. e8 f4 a' |" - a letter, # or - (flat), ' and , for higher and lower octaves, a length that holds until
// the next one, r for a rest. Every bar has four beats and must be full: a mistake is found at once.
// Chords: "Dm | Bb C | F/A | A7 |" - those of one bar share it evenly.
#pragma once

#include <string_view>
#include <vector>

#include "platform/files.h"

// General MIDI programs, from 0.
enum EInstrument {
  kPiano = 0,
  kGlockenspiel = 9,
  kMarimba = 12,
  kNylonGuitar = 24,
  kCello = 42,
  kTremoloStrings = 44,
  kPizzicato = 45,
  kHarp = 46,
  kTimpani = 47,
  kStrings = 48,
  kSlowStrings = 49,
  kChoir = 52,
  kTrumpet = 56,
  kTrombone = 57,
  kHorn = 60,
  kOboe = 68,
  kBassoon = 70,
  kClarinet = 71,
  kFlute = 73,
};

class CScore {
 public:
  explicit CScore(double beatsPerMinute) : m_tempo(beatsPerMinute) {}

  // A voice plays from the given bar on; `octave` is that of an unmarked c (4: middle c).
  int AddVoice(EInstrument instrument, int volume, int pan);
  void Melody(int voice, int bar, std::string_view notes, int octave, int loudness);

  // Patterns over chords. In a pattern each character is an eighth:
  // for Bass 1 root, 5 fifth; for Figure 1 to 9 the tones of the chord upwards; . holds, - rests.
  void Pad(int voice, int bar, std::string_view chords, int loudness);  // full chords, moving as little as possible
  void Bass(int voice, int bar, std::string_view chords, std::string_view pattern, int loudness);
  void Figure(int voice, int bar, std::string_view chords, std::string_view pattern, int octave, int loudness);
  // x loud, o soft; each character is a sixteenth; repeated over `bars` bars. `key` is the General MIDI drum.
  void Drum(int bar, int bars, int key, std::string_view pattern, int loudness);

  int Bars() const;
  CBytes ToMidi() const;

 private:
  struct CNote {
    int start, length, key, velocity, channel;
  };
  struct CVoice {
    int instrument, volume, pan;
  };
  struct CChord {
    int start, length, root, bass;
    std::vector<int> tones;  // above the root
  };
  static std::vector<CChord> ReadChords(std::string_view chords, int bar);
  void Add(int start, int length, int key, int velocity, int channel);

  double m_tempo;
  std::vector<CVoice> m_voices;
  std::vector<CNote> m_notes;
};

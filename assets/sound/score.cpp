/*
 * Gathers notes from short texts and writes them out as a MIDI file with a single track. AddVoice
 * comes first, because the channel it returns is what Melody, Pad, Bass and Figure take as their
 * voice; Drum needs none. The last three of those four get their chords, already timed, from
 * ReadChords. All parts end in Add, which appends to one list, so they may be written in any
 * order: ToMidi sorts the events by time at the end. Notes and chords that cannot be read throw.
 */
#include "sound/score.h"

#include <algorithm>
#include <stdexcept>
#include <string>

namespace {

// All times are ticks, 480 to a beat: a bar has 1920, an eighth 240, a sixteenth 120. The small
// gaps subtracted from note lengths below are ticks too.
constexpr int kBeat = 480, kSixteenth = kBeat / 4, kEighth = kBeat / 2, kBeats = 4, kBar = kBeats * kBeat;
constexpr int kDrumChannel = 9;
constexpr int kSteps[] = {9, 11, 0, 2, 4, 5, 7};  // a to g above c

// Reads a letter from a to g and the marks behind it, leaving `at` on the first other character.
// The result counts semitones from the octave's c and may be negative: "b-," gives 11 - 1 - 12 =
// -2.
int Pitch(std::string_view text, size_t& at) {
  int key = kSteps[text[at++] - 'a'];
  for (; at < text.size(); ++at) {
    if (text[at] == '#')
      ++key;
    else if (text[at] == '-')
      --key;
    else if (text[at] == '\'')
      key += 12;
    else if (text[at] == ',')
      key -= 12;
    else
      break;
  }
  return key;
}

// Seven bits a byte, highest first, with the top bit set on all but the last: 480 is 3 * 128 + 96
// and becomes 0x83 0x60. `value` must not be negative and must fit into 28 bits.
void AppendLength(CBytes& track, int value) {
  uint8_t bytes[4];
  int n = 0;
  do bytes[n++] = value & 127;
  while (value >>= 7);
  while (n--) track.push_back(bytes[n] | (n ? 128 : 0));
}

void AppendText(CBytes& bytes, std::string_view text) { bytes.insert(bytes.end(), text.begin(), text.end()); }

// Highest byte first: 480 in two bytes is 1, 224.
void AppendNumber(CBytes& bytes, int value, int size) {
  while (size--) bytes.push_back(value >> 8 * size & 255);
}

}  // namespace

int CScore::AddVoice(EInstrument instrument, int volume, int pan) {
  m_voices.push_back({instrument, volume, pan});
  const int channel = static_cast<int>(m_voices.size()) - 1;
  if (channel >= 15) throw std::runtime_error("more than 15 voices");
  // Steps over the drum channel: the tenth voice gets channel 10, the fifteenth 15. ToMidi repeats
  // this rule, and the two must agree.
  return channel < kDrumChannel ? channel : channel + 1;
}

// A note-on with velocity 0 counts as a note-off in MIDI, so the lower bound is 1.
void CScore::Add(int start, int length, int key, int velocity, int channel) {
  m_notes.push_back({start, length, key, std::clamp(velocity, 1, 127), channel});
}

void CScore::Melody(int voice, int bar, std::string_view notes, int octave, int loudness) {
  int time = bar * kBar, length = kBeat;
  for (size_t at = 0; at < notes.size();) {
    const char c = notes[at];
    if (c == ' ' || c == '\n') {
      ++at;
    } else if (c == '|') {
      // Only a bar line triggers this check, so a text needs one at its end to have its last bar
      // tested. The bar in the message counts from zero over the whole piece.
      if (time % kBar)
        throw std::runtime_error("bar " + std::to_string(time / kBar) +
                                 " is not full before: " + std::string(notes.substr(at, 40)));
      ++at;
    } else {
      int key = -1;
      if (c == 'r')
        ++at;
      else if (c >= 'a' && c <= 'g')
        key = 12 * (octave + 1) + Pitch(notes, at);
      else
        throw std::runtime_error("no note: " + std::string(notes.substr(at, 20)));
      if (at < notes.size() && std::isdigit(static_cast<unsigned char>(notes[at]))) {
        int value = 0;
        while (at < notes.size() && std::isdigit(static_cast<unsigned char>(notes[at])))
          value = value * 10 + notes[at++] - '0';
        length = 4 * kBeat / value;
        // The dotted length is the one that holds: in "d4. e" both notes last 720 ticks.
        if (at < notes.size() && notes[at] == '.') length = length * 3 / 2, ++at;
      }
      if (key >= 0) {
        // With a loudness of 84 the bar's first note gets 91, those on other beats 86 and those
        // between 80.
        const int accent = time % kBar == 0 ? 7 : time % kBeat == 0 ? 2 : -4;
        Add(time, length, key, loudness + accent, voice);
      }
      time += length;
    }
  }
}

std::vector<CScore::CChord> CScore::ReadChords(std::string_view text, int bar) {
  std::vector<CChord> all, inBar;
  const auto close = [&] {
    // An empty bar is dropped without moving `bar` on, so silence cannot be written as "| |".
    if (inBar.empty()) return;
    const int length = kBar / static_cast<int>(inBar.size());
    for (size_t i = 0; i < inBar.size(); ++i) {
      inBar[i].start = bar * kBar + static_cast<int>(i) * length;
      inBar[i].length = length;
      all.push_back(inBar[i]);
    }
    inBar.clear();
    ++bar;
  };
  for (size_t at = 0; at < text.size();) {
    if (text[at] == '|') close();
    if (text[at] == '|' || text[at] == ' ' || text[at] == '\n') {
      ++at;
      continue;
    }
    const auto root = [&] {
      int key = kSteps[(text[at++] - 'A') % 7];
      if (at < text.size() && text[at] == 'b')
        --key, ++at;
      else if (at < text.size() && text[at] == '#')
        ++key, ++at;
      // Brings the key into 0 to 11: Cb is -1 and becomes 11.
      return (key + 12) % 12;
    };
    CChord chord{0, 0, root(), 0, {0, 4, 7}};
    chord.bass = chord.root;
    std::string kind;
    while (at < text.size() && text[at] != ' ' && text[at] != '|' && text[at] != '/' && text[at] != '\n')
      kind += text[at++];
    if (kind == "m")
      chord.tones = {0, 3, 7};
    else if (kind == "7")
      chord.tones = {0, 4, 7, 10};
    else if (kind == "m7")
      chord.tones = {0, 3, 7, 10};
    else if (kind == "m7b5")
      chord.tones = {0, 3, 6, 10};
    else if (!kind.empty())
      throw std::runtime_error("no chord: " + kind);
    if (at < text.size() && text[at] == '/') chord.bass = (++at, root());
    inBar.push_back(chord);
  }
  // Takes in a last bar that has no bar line behind it; after a bar line there is nothing left to
  // close.
  close();
  return all;
}

void CScore::Pad(int voice, int bar, std::string_view chords, int loudness) {
  std::vector<int> last = {57, 60, 65};
  for (const CChord& chord : ReadChords(chords, bar)) {
    std::vector<int> keys;
    for (size_t i = 0; i < chord.tones.size(); ++i) {  // each tone where it lies nearest to the chord before
      // `last` is sorted, so tone i is set against the i-th lowest key; after a triad, a fourth
      // tone goes by the top key.
      const int near = last[std::min(i, last.size() - 1)];
      // Starts in the octave from 48 and climbs until at most six semitones below `near`. For Dm
      // as the first chord, 50, 53 and 57 become 62, 65 and 69.
      int key = (chord.root + chord.tones[i]) % 12 + 48;
      while (key < near - 6) key += 12;
      // Keeps the chords from creeping upwards; all keys stay within 48 to 74.
      if (key > 74) key -= 12;
      keys.push_back(key);
      Add(chord.start, chord.length - 10, key, loudness, voice);
    }
    std::sort(keys.begin(), keys.end());
    last = keys;
  }
}

void CScore::Bass(int voice, int bar, std::string_view chords, std::string_view pattern, int loudness) {
  for (const CChord& chord : ReadChords(chords, bar)) {
    const int steps = chord.length / kEighth;
    int base = 36 + chord.bass;
    // Brings the roots Bb and B down, so the bass note lies between 34 and 45.
    if (base > 45) base -= 12;
    for (int i = 0; i < steps; ++i) {
      const char c = pattern[i % pattern.size()];
      if (c == '.' || c == '-') continue;
      int length = 1;
      while (i + length < steps && pattern[(i + length) % pattern.size()] == '.') ++length;
      // A fifth above the root, but a fourth above a slash bass, which for D/A is the root D.
      const int up = c == '1' ? 0 : chord.bass == chord.root ? 7 : 5;
      Add(chord.start + i * kEighth, length * kEighth - 20, base + up, loudness + (i == 0 ? 6 : 0), voice);
    }
  }
}

void CScore::Figure(int voice, int bar, std::string_view chords, std::string_view pattern, int octave, int loudness) {
  for (const CChord& chord : ReadChords(chords, bar)) {
    const int steps = chord.length / kEighth, size = static_cast<int>(chord.tones.size());
    // Roots above g drop an octave to stay near the others: at octave 4 the bases lie between 56
    // and 67.
    const int base = 12 * (octave + 1) + (chord.root > 7 ? chord.root - 12 : chord.root);
    for (int i = 0; i < steps; ++i) {
      const char c = pattern[i % pattern.size()];
      if (c == '.' || c == '-') continue;
      int length = 1;
      while (i + length < steps && pattern[(i + length) % pattern.size()] == '.') ++length;
      const int tone = c - '1';
      Add(chord.start + i * kEighth, length * kEighth - 12, base + chord.tones[tone % size] + 12 * (tone / size),
          loudness + (i == 0  ? 6
                      : i % 2 ? -6
                              : 0),
          voice);
    }
  }
}

void CScore::Drum(int bar, int bars, int key, std::string_view pattern, int loudness) {
  const int start = bar * kBar, steps = bars * kBar / kSixteenth;
  for (int i = 0; i < steps; ++i) {
    const char c = pattern[i % pattern.size()];
    if (c == 'x' || c == 'o')
      Add(start + i * kSixteenth, kSixteenth, key, c == 'x' ? loudness : loudness * 6 / 10, kDrumChannel);
  }
}

int CScore::Bars() const {
  int end = 0;
  for (const CNote& note : m_notes) end = std::max(end, note.start + note.length);
  // Rounds up, since pads and basses let go a few ticks before the bar ends. A score without notes
  // has 0 bars.
  return (end + kBar - 1) / kBar;
}

CBytes CScore::ToMidi() const {
  // `order` ranks events of the same tick: tempo and metre, voice setup, note ends, note starts,
  // end of track. Ends go before starts, or a repeated key would be silenced by the end of the
  // note before it.
  struct CEvent {
    int time, order;
    CBytes bytes;
  };
  std::vector<CEvent> events;
  const auto add = [&](int time, int order, CBytes bytes) { events.push_back({time, order, std::move(bytes)}); };
  const auto byte = [](int value) { return static_cast<uint8_t>(value); };

  // Microseconds a beat: 80 beats a minute give 750000.
  const int tempo = static_cast<int>(60000000 / m_tempo);
  add(0, 0, {0xFF, 0x51, 3, byte(tempo >> 16), byte(tempo >> 8), byte(tempo)});
  add(0, 0, {0xFF, 0x58, 4, kBeats, 2, 24, 8});
  for (size_t i = 0; i < m_voices.size(); ++i) {
    const int channel = static_cast<int>(i) < kDrumChannel ? static_cast<int>(i) : static_cast<int>(i) + 1;
    add(0, 1, {byte(0xC0 | channel), byte(m_voices[i].instrument)});
    for (const auto& [control, value] :
         {std::pair{7, m_voices[i].volume}, std::pair{10, m_voices[i].pan}, std::pair{91, 60}})
      add(0, 1, {byte(0xB0 | channel), byte(control), byte(value)});
  }
  add(0, 1, {0xB0 | kDrumChannel, 7, 92});
  add(0, 1, {0xB0 | kDrumChannel, 91, 50});
  for (const CNote& note : m_notes) {
    add(note.start, 3, {byte(0x90 | note.channel), byte(note.key), byte(note.velocity)});
    add(note.start + note.length, 2, {byte(0x80 | note.channel), byte(note.key), 64});
  }
  // The file ends with its last full bar, so that it starts again in time.
  add(Bars() * kBar, 4, {0xFF, 0x2F, 0});
  // The parts were added one after another, but the file stores the time since the previous event,
  // which must not be negative.
  std::ranges::stable_sort(
      events, [](const CEvent& a, const CEvent& b) { return std::pair(a.time, a.order) < std::pair(b.time, b.order); });

  CBytes track;
  int time = 0;
  for (const CEvent& event : events) {
    AppendLength(track, event.time - time);
    track.insert(track.end(), event.bytes.begin(), event.bytes.end());
    time = event.time;
  }
  CBytes file;
  AppendText(file, "MThd");
  AppendNumber(file, 6, 4);
  AppendNumber(file, 0, 2);
  AppendNumber(file, 1, 2);
  AppendNumber(file, kBeat, 2);
  AppendText(file, "MTrk"), AppendNumber(file, static_cast<int>(track.size()), 4);
  file.insert(file.end(), track.begin(), track.end());
  return file;
}

// The sound effects, made of noise, falling tones and ringing metal.
#include <algorithm>
#include <cmath>
#include <numbers>
#include <string_view>

#include "painter/data_files.h"

namespace {

constexpr int kRate = 22050;

// A mono buffer to which each sound is added on top of what is there. Loudness values only count
// relative to each other, because ToWav scales the whole to its peak.
class CWave {
 public:
  explicit CWave(double seconds) : m_samples(static_cast<size_t>(seconds * kRate)) {}

  // Noise between two pitches, in Hz; its upper limit sinks to `end` while it dies away.
  void Rush(double at, double loudness, double attack, double decay, double low, double high, double end) {
    // Two low-pass filters in a row cut the noise above the cutoff; a third follows what lies
    // below `low`, which is then subtracted.
    double bass = 0, body = 0, first = 0;
    Each(at, attack + decay * 6, [&](double t) {
      // The cutoff starts at `high` and nears `end`: from 2600 to 120 with a decay of 0.3 it has
      // reached about 1032 Hz after 0.3 s.
      const double cutoff = end + (high - end) * std::exp(-t / decay),
                   k = 1 - std::exp(-2 * std::numbers::pi * cutoff / kRate);
      const double floor = 1 - std::exp(-2 * std::numbers::pi * low / kRate);
      first += k * (Random() - first);
      body += k * (first - body);
      bass += floor * (body - bass);
      // Rises in a straight line during the attack, then dies away. Attack and decay are divisors
      // and must be above 0. Six decays after the attack about 0.25 % is left, so the cut there
      // isn't heard.
      return (body - bass) * loudness * std::min(1.0, t / attack) * std::exp(-std::max(0.0, t - attack) / decay) * 4;
    });
  }
  // A deep stroke whose pitch falls from `high` to `low`.
  void Thump(double at, double loudness, double decay, double high, double low) {
    double phase = 0;
    Each(at, decay * 6, [&](double t) {
      // The phase is summed step by step, because computing it from the time and a changing pitch
      // would distort the tone. About half the fall is done after 0.05 s: from 110 towards 34 Hz
      // the pitch is then near 72.
      phase += 2 * std::numbers::pi * (low + (high - low) * std::exp(-t * 14)) / kRate;
      // The last factor reaches 1 after 2.5 ms and keeps the stroke from starting with a click.
      return std::sin(phase) * loudness * std::exp(-t / decay) * std::min(1.0, t * 400);
    });
  }
  void Metal(double at, double loudness, double decay, double pitch) {
    // The partials aren't whole multiples of the pitch, which makes the tone ring like metal.
    // Higher ones are quieter and fade sooner: at 310 Hz the third sounds at 648 Hz and dies 2.09
    // times as fast.
    for (double part : {1.0, 1.47, 2.09, 2.56, 3.42, 4.11})
      Each(at, decay * 5, [&](double t) {
        return std::sin(2 * std::numbers::pi * pitch * part * t) * loudness * 0.22 / part * std::exp(-t * part / decay);
      });
  }
  // An engine passing by: a rough low tone that swells, falls in pitch and goes.
  void Engine(double at, double length, double loudness, double pitch) {
    double phase = 0, air = 0;
    Each(at, length, [&](double t) {
      const double place = t / length, near = std::sin(std::numbers::pi * place);
      // The factor slides from 1.12 through 1 at the middle to 0.88, so a pitch of 96 runs from
      // about 107.5 to 84.5 Hz.
      phase += 2 * std::numbers::pi * pitch * (1.12 - 0.24 / (1 + std::exp(-(place - 0.5) * 14))) / kRate;
      air += 0.12 * (Random() - air);
      // The multiples 2.01 and 3.02 are slightly off, so they beat against the base tone and
      // roughen it.
      return (std::sin(phase) + 0.6 * std::sin(2.01 * phase) + 0.45 * std::sin(3.02 * phase) +
              0.3 * std::sin(5 * phase) + 1.6 * air) *
             loudness * near * near * 0.4;
    });
  }
  void Echo(double after, double share) {
    const size_t delay = static_cast<size_t>(after * kRate);
    // Runs forwards in place, so the echo is echoed in turn: a share of 0.22 returns as 0.22, then
    // 0.048. Only sounds already added are repeated, hence the call comes last.
    for (size_t i = delay; i < m_samples.size(); ++i) m_samples[i] += m_samples[i - delay] * share;
  }

  CBytes ToWav(double loudest) const {
    // Not 0, so that silence doesn't lead to a division by zero.
    double peak = 1e-9;
    for (double v : m_samples) peak = std::max(peak, std::abs(v));
    CBytes file;
    const auto text = [&](std::string_view t) { file.insert(file.end(), t.begin(), t.end()); };
    const auto number = [&](int value, int size) {
      // Lowest byte first, as WAV requires: 22050 becomes 0x22, 0x56. Negative samples come out in
      // two's complement.
      for (int i = 0; i < size; ++i) file.push_back(value >> 8 * i & 255);
    };
    const int size = static_cast<int>(m_samples.size()) * 2;
    // The 44 bytes of a WAV header: PCM, one channel, 16 bits. The first size counts all that
    // follows it, 36 bytes of header and the samples.
    text("RIFF"), number(36 + size, 4), text("WAVEfmt "), number(16, 4), number(1, 2), number(1, 2);
    number(kRate, 4), number(kRate * 2, 4), number(2, 2), number(16, 2), text("data"), number(size, 4);
    for (size_t i = 0; i < m_samples.size(); ++i) {
      const double fade = std::min(1.0, (m_samples.size() - i) / (0.05 * kRate));  // no click at the end
      // Bends loud parts over softly instead of clipping them: the peak stays 1, while half the
      // peak rises to about 0.72.
      const double v = std::tanh(m_samples[i] / peak * 1.6) / std::tanh(1.6);
      // With `loudest` up to 1 the value stays within 32000 and fits 16 bits.
      number(static_cast<int>(v * loudest * fade * 32000), 2);
    }
    return file;
  }

 private:
  template <class F>
  void Each(double at, double length, F value) {
    // What would run past the end of the buffer is cut off, and a start beyond it adds nothing.
    // `value` gets the seconds since its own start and is called in order of time, which the
    // filters and phases above need.
    const size_t from = static_cast<size_t>(at * kRate),
                 to = std::min(m_samples.size(), from + static_cast<size_t>(length * kRate));
    for (size_t i = from; i < to; ++i) m_samples[i] += value(static_cast<double>(i - from) / kRate);
  }
  double Random() {
    // Unsigned overflow wraps by intention. The upper 24 bits give a value from -1 to just below
    // 1. Every wave starts from the same seed, so an effect comes out the same each time.
    m_nSeed = m_nSeed * 1664525u + 1013904223u;
    return (m_nSeed >> 8) / 8388608.0 - 1;
  }

  std::vector<double> m_samples;
  uint32_t m_nSeed = 12345;
};

CWave HeavyGuns() {
  CWave w(2.4);
  // The commas keep both calls inside the loop, so each of the three shots has its stroke and its
  // noise.
  for (double at : {0.0, 0.07, 0.16}) w.Thump(at, 1, 0.32, 110, 34), w.Rush(at, 0.9, 0.004, 0.3, 30, 2600, 120);
  w.Rush(0.2, 0.35, 0.1, 0.55, 30, 500, 90), w.Echo(0.31, 0.22);
  return w;
}
CWave LightGuns() {
  CWave w(1.5);
  for (double at : {0.0, 0.12, 0.21, 0.36}) w.Thump(at, 0.7, 0.11, 210, 62), w.Rush(at, 0.9, 0.002, 0.1, 90, 5200, 300);
  w.Echo(0.19, 0.2);
  return w;
}
CWave Torpedo() {
  CWave w(1.9);
  w.Rush(0, 0.8, 0.01, 0.13, 300, 6500, 1500), w.Thump(0.02, 0.35, 0.1, 160, 70);             // compressed air
  w.Rush(0.38, 1, 0.02, 0.28, 180, 4200, 700), w.Rush(0.62, 0.5, 0.1, 0.4, 500, 5200, 1800);  // into the water
  return w;
}
CWave Launch() {
  CWave w(1.6);
  w.Rush(0, 0.7, 0.03, 0.28, 120, 2400, 350), w.Thump(0, 0.6, 0.2, 120, 45);
  // The pitches 420, 510, 600 and 690 take turns; the last bubble starts at 1.125 s.
  for (int i = 0; i < 12; ++i) w.Thump(0.3 + i * 0.075, 0.16, 0.03, 420 + 90 * (i % 4), 260);  // bubbles
  return w;
}
CWave DepthCharges() {
  CWave w(2.6);
  for (double at : {0.0, 0.42}) w.Thump(at, 1, 0.4, 72, 28), w.Rush(at, 0.55, 0.01, 0.3, 25, 420, 80);
  w.Rush(0.3, 0.5, 0.35, 0.5, 400, 5200, 1500);  // the column falls back
  return w;
}
CWave Strafing() {
  CWave w(1.9);
  w.Engine(0, 1.9, 0.8, 96);
  // Fifteen shots 68 ms apart, from 0.35 to about 1.3 s, around the moment when the engine is
  // loudest.
  for (int i = 0; i < 15; ++i)
    w.Rush(0.35 + i * 0.068, 0.75, 0.001, 0.018, 250, 6500, 900), w.Thump(0.35 + i * 0.068, 0.45, 0.022, 260, 110);
  return w;
}
CWave AirBurst() {
  CWave w(1.2);
  // Five short cracks within 0.22 s precede the burst at 0.3 s.
  for (int i = 0; i < 5; ++i) w.Rush(i * 0.055, 0.5, 0.001, 0.014, 300, 7000, 1200);
  w.Thump(0.3, 0.7, 0.14, 170, 60), w.Rush(0.3, 1, 0.003, 0.2, 80, 4800, 260);
  return w;
}
CWave AntiAircraft() {
  CWave w(1.3);
  for (double at : {0.0, 0.17, 0.29, 0.5})
    w.Thump(at, 0.6, 0.07, 240, 90), w.Rush(at, 0.8, 0.002, 0.09, 150, 3600, 420);
  w.Echo(0.14, 0.25);
  return w;
}
CWave BombExplosion() {
  CWave w(2.2);
  w.Thump(0, 1.1, 0.36, 95, 30), w.Rush(0, 1, 0.003, 0.38, 30, 3400, 130);
  w.Rush(0.35, 0.3, 0.2, 0.45, 300, 2600, 700);  // earth and splinters come down
  return w;
}
CWave HitOnShip() {
  CWave w(1.8);
  w.Metal(0, 1.1, 0.4, 310), w.Metal(0.01, 0.7, 0.25, 540);
  w.Thump(0.03, 1, 0.25, 120, 40), w.Rush(0.03, 0.9, 0.003, 0.26, 50, 4200, 200);
  return w;
}
CWave Sinking() {
  CWave w(4.2);
  w.Thump(0, 1, 0.5, 80, 26), w.Rush(0, 0.9, 0.01, 0.5, 30, 1800, 110);
  // Each groan is deeper than the last: about 86, 78.5 and 69 Hz.
  for (double at : {0.7, 1.25, 1.9}) w.Metal(at, 0.35, 0.5, 96 - at * 14);  // the hull groans
  w.Rush(0.9, 0.55, 0.7, 0.8, 120, 2200, 380);
  // The remainder mixes the pitches so they don't climb evenly: 330, 470, 610, 400, 540, then
  // again.
  for (int i = 0; i < 22; ++i) w.Thump(1.5 + i * 0.1, 0.14, 0.045, 330 + 70 * (i * 7 % 5), 180);
  return w;
}

// Exists for its side effect: its initialisation registers the effects with AddFile.
const bool kAdded = [] {
  struct CEffect {
    const char* name;
    CWave (*make)();
    double loudest;
  };
  // Static because the callbacks hold references to its entries and may be called after this
  // function has returned.
  static const CEffect kEffects[] = {
      {"se1a.wav", HeavyGuns, 0.95},    {"se1b.wav", LightGuns, 0.8},    {"se1c.wav", Torpedo, 0.7},
      {"se1d.wav", DepthCharges, 0.85}, {"se1e.wav", Launch, 0.65},      {"se2a.wav", Strafing, 0.75},
      {"SE2b.WAV", AirBurst, 0.75},     {"SE3a.WAV", AntiAircraft, 0.7}, {"SE3b.WAV", BombExplosion, 0.95},
      {"se3c.wav", HitOnShip, 0.85},    {"se3d.wav", Sinking, 0.9}};
  for (const CEffect& effect : kEffects)
    AddFile(effect.name, [&effect] { return effect.make().ToWav(effect.loudest); });
  return true;
}();

}  // namespace

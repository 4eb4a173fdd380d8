// Background music and sound effects. What makes them heard is replaceable: a headless run records instead.
#pragma once

#include <functional>
#include <memory>
#include <set>
#include <string>
#include <vector>

#include "platform/files.h"

// The player's options, 1 for on. Kept with the other settings.
extern int MIDI;
extern int WAVE;

// None of these waits for the sound.
class CSoundOutput {
 public:
  virtual ~CSoundOutput() = default;
  virtual bool IsAvailable() const = 0;  // false: nothing can be heard on this machine
  virtual void LoadEffects(std::vector<CBytes> files) = 0;
  virtual void PlayEffect(int nEffect) = 0;             // cuts off the one before
  virtual void PlayMusic(const std::string& path) = 0;  // over and over, in place of what is playing
  virtual void StopMusic() = 0;
};

class CSound {
 public:
  explicit CSound(std::unique_ptr<CSoundOutput> pOutput) : m_pOutput(std::move(pOutput)) {}

  bool IsAvailable() const { return m_pOutput->IsAvailable(); }
  void LoadWaves();
  void PlayWave(int nEffect);
  void PlayMidi(int nTrack = -1);  // -1: the last one asked for
  void StopMidi();

  std::function<void(const std::string& strText)> onError;  // a missing music file, once for each

 private:
  std::unique_ptr<CSoundOutput> m_pOutput;
  int m_nTrack = -1;
  bool m_bPlaying = false;
  std::set<int> m_missing;
};

// The program's sound. Until it is set, nothing is heard.
void SetSound(CSound* pSound);
bool IsSoundAvailable();
void PlayWave(int nEffect);
void PlayMidi(int nTrack = -1);
void StopMidi();

// Writes down what would be heard: "music kv3bgm1.mid", "effect 3", "silence".
class CSoundRecorder : public CSoundOutput {
 public:
  explicit CSoundRecorder(std::vector<std::string>& aPlayed) : m_aPlayed(aPlayed) {}

  bool IsAvailable() const override { return true; }
  void LoadEffects(std::vector<CBytes>) override {}
  void PlayEffect(int nEffect) override { m_aPlayed.push_back("effect " + std::to_string(nEffect)); }
  void PlayMusic(const std::string& path) override { m_aPlayed.push_back("music " + path.substr(path.rfind('/') + 1)); }
  void StopMusic() override { m_aPlayed.push_back("silence"); }

 private:
  std::vector<std::string>& m_aPlayed;
};

std::unique_ptr<CSoundOutput> CreateSoundOutput();  // the machine's own

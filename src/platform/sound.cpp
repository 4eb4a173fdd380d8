/*
 * Looks up effect and track numbers in two fixed lists of names and passes the files on to a
 * replaceable output. The free functions forward to the one CSound that was set and do nothing
 * without it, so callers needn't check. Numbers outside the lists are ignored.
 */
#include "platform/sound.h"

#include "platform/text.h"

int MIDI = 1;
int WAVE = 1;

namespace {

constexpr const char* kTracks[] = {"kv3bgm1.mid", "kv3bgm2.mid", "kv3bgm3.mid", "kv3bgm4.mid", "kv3bgm5.mid"};
constexpr const char* kEffects[] = {"SE2b.WAV", "SE3a.WAV", "SE3b.WAV", "se3d.wav", "se3c.wav", "se1a.wav",
                                    "se1b.wav", "se1c.wav", "se1e.wav", "se1d.wav", "se2a.wav"};

CSound* g_pSound = nullptr;

}  // namespace

void CSound::LoadWaves() {
  std::vector<CBytes> files;
  // A file that can't be read keeps its place as empty bytes, or the numbers of all later effects
  // would shift.
  for (const char* pszName : kEffects) files.push_back(ReadWholeFile(MakeDataPath(pszName)).value_or(CBytes()));
  m_pOutput->LoadEffects(std::move(files));
}

void CSound::PlayWave(int nEffect) {
  if (WAVE && nEffect >= 0 && nEffect < static_cast<int>(std::size(kEffects))) m_pOutput->PlayEffect(nEffect);
}

void CSound::PlayMidi(int nTrack) {
  if (nTrack == -1) nTrack = m_nTrack;
  if (nTrack < 0 || nTrack >= static_cast<int>(std::size(kTracks))) return;
  const bool bSame = m_bPlaying && nTrack == m_nTrack;
  // Remembered even while music is off or unavailable, so that a later call with -1 finds it.
  m_nTrack = nTrack;
  if (!MIDI || !IsAvailable() || bSame) return;
  const std::string path = MakeDataPath(kTracks[nTrack]);
  if (FileExists(path)) {
    m_pOutput->PlayMusic(path);
    m_bPlaying = true;
    return;
  }
  // The track before must not play on in place of the missing one. As m_bPlaying is false
  // afterwards, asking for this track again looks for its file again.
  StopMidi();
  if (m_missing.insert(nTrack).second && onError)
    onError(Format("音楽ファイルがありません。\nﾃﾞｨﾚｸﾄﾘ:%s\n%s", ProgramFolder, kTracks[nTrack]));
}

void CSound::StopMidi() {
  if (m_bPlaying) m_pOutput->StopMusic();
  m_bPlaying = false;
}

// ---- the program's sound

void SetSound(CSound* pSound) { g_pSound = pSound; }

bool IsSoundAvailable() { return g_pSound && g_pSound->IsAvailable(); }

void PlayWave(int nEffect) {
  if (g_pSound) g_pSound->PlayWave(nEffect);
}

void PlayMidi(int nTrack) {
  if (g_pSound) g_pSound->PlayMidi(nTrack);
}

void StopMidi() {
  if (g_pSound) g_pSound->StopMidi();
}

/*
 * Runs the sound object against a recorder that writes what is played into a string list, so that
 * a test can compare the order of music, effects and silence. The fixture puts two track files
 * into a temporary folder and counts errors. MIDI and WAVE are global switches, so the destructor
 * sets both back to 1.
 */
#include "platform/sound.h"

#include <gmock/gmock.h>

#include "fixtures/temporary_folder.h"

using testing::ElementsAre;

class SoundTest : public testing::Test {
 protected:
  SoundTest() {
    for (const char* pszName : {"kv3bgm1.mid", "kv3bgm2.mid"}) WriteWholeFile(MakeDataPath(pszName), {0});
    m_sound.onError = [this](const std::string&) { ++m_nErrors; };
  }
  ~SoundTest() override { MIDI = WAVE = 1; }

  CTemporaryFolder m_folder;
  std::vector<std::string> m_aPlayed;
  // Has to stand after m_aPlayed, which the recorder is given while the members are built in this
  // order.
  CSound m_sound{std::make_unique<CSoundRecorder>(m_aPlayed)};
  int m_nErrors = 0;
};

TEST_F(SoundTest, MusicGoesOnUntilAnotherTrackIsAskedFor) {
  m_sound.PlayMidi();
  m_sound.PlayMidi(0);
  m_sound.PlayMidi(0);
  m_sound.PlayMidi(1);
  m_sound.StopMidi();
  m_sound.StopMidi();
  // Without a number the track asked for last comes back, even after a stop.
  m_sound.PlayMidi();
  EXPECT_THAT(m_aPlayed, ElementsAre("music kv3bgm1.mid", "music kv3bgm2.mid", "silence", "music kv3bgm2.mid"));
}

TEST_F(SoundTest, WhileSwitchedOffTheTrackIsRemembered) {
  MIDI = WAVE = 0;
  m_sound.PlayMidi(1);
  m_sound.PlayWave(3);
  EXPECT_TRUE(m_aPlayed.empty());
  MIDI = WAVE = 1;
  m_sound.PlayMidi();
  m_sound.PlayWave(3);
  m_sound.PlayWave(11);
  EXPECT_THAT(m_aPlayed, ElementsAre("music kv3bgm2.mid", "effect 3"));
}

TEST_F(SoundTest, AMissingTrackIsToldOnce) {
  m_sound.PlayMidi(0);
  m_sound.PlayMidi(4);
  m_sound.PlayMidi(4);
  EXPECT_EQ(m_nErrors, 1);
  EXPECT_THAT(m_aPlayed, ElementsAre("music kv3bgm1.mid", "silence"));
}

// What the player reads before a scenario: "gallery_story*.png".
#include "gallery/gallery_session.h"

// Loads four scenarios in turn into the same document and saves the caption screen of each; a
// scenario that fails to load ends the loop.
TEST_F(GallerySession, StoriesBeforeAScenario) {
  m_desktop.Play([&](CPlayer& player) {
    for (const int nNumber : {1, 8, 10, 11}) {
      ASSERT_TRUE(LoadSinario(m_doc, MakeDataPath("kv3snr" + std::to_string(nNumber) + ".snr")));
      player.Start([&] { m_frame.ShowScreen(kScreenSinarioCaption); });
      player.SaveScreen("gallery_story" + std::to_string(nNumber) + ".png");
    }
  });
}

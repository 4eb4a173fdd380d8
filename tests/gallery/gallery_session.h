// The campaign of the data folder, for pictures of the game's windows. Without that folder the campaign is empty.
#pragma once

#include <filesystem>
#include <string>

#include "platform/files.h"
#include "sinario/session.h"

class GallerySession : public Session {
 protected:
  GallerySession() {
    ProgramFolder = m_data;
    LoadSinario(m_doc, MakeDataPath("kv3snr4.snr"));
  }

 private:
  static inline const std::string m_data = std::filesystem::current_path() / "data";  // before any test leaves it
};

// The campaign of the data folder, for pictures of the game's windows. Without that folder the campaign is empty.
#pragma once

#include <string>

#include "gallery/gallery_data.h"
#include "platform/files.h"
#include "sinario/session.h"

class GallerySession : public Session {
 protected:
  GallerySession() {
    ProgramFolder = GalleryData.m_strPath;
    LoadSinario(m_doc, MakeDataPath("kv3snr4.snr"));
  }
};

// The data folder in a folder of this process: the parts of this program run side by side, and the games that they play
// save themselves.
#pragma once

#include <stdlib.h>

#include <filesystem>
#include <string>

class CGalleryData {
 public:
  CGalleryData() {
    namespace fs = std::filesystem;
    std::string strPattern = (fs::temp_directory_path() / "marovia_gallery_XXXXXX").string();
    m_strPath = mkdtemp(strPattern.data());
    const fs::path data = fs::current_path() / "data";
    if (!fs::exists(data)) return;
    for (const fs::directory_entry& entry : fs::directory_iterator(data))
      if (entry.is_regular_file() && entry.path().extension() != ".SAVE")
        fs::create_symlink(entry.path(), fs::path(m_strPath) / entry.path().filename());
  }
  ~CGalleryData() { std::filesystem::remove_all(m_strPath); }

  std::string m_strPath;
};

inline const CGalleryData GalleryData;  // before any test leaves the folder of the build

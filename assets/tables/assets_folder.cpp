/*
 * Builds the path on first use, so initialisers of globals elsewhere can call it.
 */
#include "tables/assets_folder.h"

const std::string& AssetsFolder() {
  static const std::string strFolder = ASSETS_FOLDER;
  return strFolder;
}

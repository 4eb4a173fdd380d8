// The pictures that a type needs: the player may have brought some of his own.
#pragma once

#include <string>

// What is missing, as an editor's rule tells it; empty: nothing.
std::string CheckTypePictures(const std::string& strPicture, const std::string& strSymbol, int nGraphic);

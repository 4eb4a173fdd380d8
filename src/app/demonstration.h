// Where there is no display, the program plays a few turns by itself and leaves a picture of its screen.
#pragma once

#include <string>

int PlayAndSavePicture(const std::string& strPath);  // 0: done

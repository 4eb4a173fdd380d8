// Where the tables and texts lie from which the data folder is made.
#pragma once

#include <string>

const std::string& AssetsFolder();

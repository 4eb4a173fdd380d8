// The pictures and sounds that the game asks the data folder for. The painter's canvas has the name of the game's: this
// knows only the game.
#pragma once

#include <map>
#include <set>
#include <string>

std::string Lower(std::string text);
// In small letters: each name in the game's sources, with the files that it stands for. "cls%d.bmp" stands for many.
std::map<std::string, std::set<std::string>> FindNamesAskedFor();

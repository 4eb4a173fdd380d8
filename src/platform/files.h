// The program folder and the files in it. Names are looked up without regard to case.
#pragma once

#include <cstdint>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

using CBytes = std::vector<uint8_t>;

extern std::string ProgramFolder;  // fixed at start-up, without a separator at its end

void InitProgramFolder();                         // the current folder
std::string MakeDataPath(std::string_view name);  // the file of that name in the program folder, whatever its case
std::string IgnoreCase(const std::string& path);  // the same for a file of any folder
std::string GetDesktopFolder();                   // the program folder when there is none

std::optional<CBytes> ReadWholeFile(const std::string& path);
std::optional<CBytes> ReadFileHead(const std::string& path, size_t nBytes);  // less when the file is shorter
std::optional<std::string> ReadTextFile(const std::string& path);            // of code page 932
// Writes beside the old file and renames over it: at any moment the old or the new content stands there.
bool WriteWholeFile(const std::string& path, const CBytes& bytes);
bool FileExists(const std::string& path);
// A name typed by the player may become a file name: no separators, no control characters, not "." or "..".
bool IsSafeFileName(std::string_view name);

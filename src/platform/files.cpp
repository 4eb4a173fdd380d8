/*
 * Finds files by name whatever their case, and reads and writes them whole. MakeDataPath builds on
 * ProgramFolder, so InitProgramFolder must run first. A text passes from ReadFileHead through
 * ReadWholeFile, which sets a limit, to ReadTextFile, which converts it. Failed reads come back as
 * an empty optional, failed writes as false.
 */
#include "platform/files.h"

#include <fcntl.h>
#include <strings.h>
#include <unistd.h>

#include <algorithm>
#include <cstdlib>
#include <filesystem>
#include <fstream>

#include "platform/text.h"

namespace fs = std::filesystem;

std::string ProgramFolder;

namespace {

// The entry of that name in the folder, whatever its case; the name itself when there is none.
fs::path FindEntry(const fs::path& folder, const fs::path& name) {
  std::error_code error;
  if (fs::exists(folder / name, error)) return folder / name;
  // Only when the exact name is missing; the first entry that matches wins. A folder that can't be
  // read ends the loop, and the name comes back as given.
  for (fs::directory_iterator it(folder, error), end; !error && it != end; it.increment(error))
    if (strcasecmp(it->path().filename().c_str(), name.c_str()) == 0) return it->path();
  return folder / name;
}

bool WriteAndSync(const fs::path& path, const CBytes& bytes) {
  const int file = open(path.c_str(), O_WRONLY | O_CREAT | O_TRUNC | O_CLOEXEC, 0666);
  if (file < 0) return false;
  size_t nWritten = 0;
  while (nWritten < bytes.size()) {
    const ssize_t n = write(file, bytes.data() + nWritten, bytes.size() - nWritten);
    if (n < 0 && errno == EINTR) continue;
    if (n <= 0) break;
    nWritten += n;
  }
  // The bytes must reach the disk before the caller renames the file, or a crash could leave the
  // new name without its content. close stands first in the condition, so that it runs even when
  // the sync failed.
  const bool bSynced = fsync(file) == 0;
  return close(file) == 0 && bSynced && nWritten == bytes.size();
}

}  // namespace

void InitProgramFolder() {
  std::error_code error;
  ProgramFolder = fs::current_path(error).string();
  if (ProgramFolder.ends_with('/')) ProgramFolder.pop_back();
}

std::string MakeDataPath(std::string_view name) {
  std::string portable(name);
  std::replace(portable.begin(), portable.end(), '\\', '/');
  fs::path path = ProgramFolder + "/";
  // Each part is looked up in the folder found so far: Data\Map.bmp may lead to data/MAP.BMP. A
  // leading slash is dropped, as it would replace the program folder.
  for (const fs::path& part : fs::path(portable).relative_path()) path = FindEntry(path, part);
  return path.string();
}

std::string IgnoreCase(const std::string& path) {
  const fs::path whole(path);
  return FindEntry(whole.parent_path(), whole.filename()).string();
}

std::string GetDesktopFolder() {
  const char* pszHome = std::getenv("HOME");
  if (!pszHome || !*pszHome) return ProgramFolder;
  std::error_code error;
  fs::path desktop = fs::path(pszHome) / "Desktop";
  // The desktop's own note of where it lies: XDG_DESKTOP_DIR="$HOME/デスクトップ"
  std::ifstream dirs(fs::path(pszHome) / ".config/user-dirs.dirs");
  for (std::string line; std::getline(dirs, line);) {
    constexpr std::string_view kKey = "XDG_DESKTOP_DIR=\"";
    if (!line.starts_with(kKey)) continue;
    // The key has 17 characters. In XDG_DESKTOP_DIR="$HOME/Desk" the last quote stands at 27,
    // which leaves 10 for the value. Without a closing quote 16 - 17 wraps round to npos, and the
    // rest of the line is taken.
    std::string value = line.substr(kKey.size(), line.rfind('"') - kKey.size());
    if (value.starts_with("$HOME")) value.replace(0, 5, pszHome);
    desktop = value;
  }
  return fs::is_directory(desktop, error) ? desktop.string() : ProgramFolder;
}

std::optional<CBytes> ReadWholeFile(const std::string& path) {
  // The greatest picture takes 51 MB. A longer file is refused before it fills the memory.
  constexpr size_t kLongest = 64 << 20;
  std::error_code error;
  if (fs::file_size(path, error) > kLongest || error) return std::nullopt;
  return ReadFileHead(path, kLongest);
}

std::optional<CBytes> ReadFileHead(const std::string& path, size_t nBytes) {
  std::error_code error;
  if (!fs::is_regular_file(path, error)) return std::nullopt;
  std::ifstream file(path, std::ios::binary | std::ios::ate);
  if (!file) return std::nullopt;
  // Opened at its end, the file tells its size here. An empty one gives empty bytes, not a
  // failure.
  CBytes bytes(std::min(static_cast<size_t>(file.tellg()), nBytes));
  file.seekg(0);
  if (!file.read(reinterpret_cast<char*>(bytes.data()), static_cast<std::streamsize>(bytes.size())))
    return std::nullopt;
  return bytes;
}

std::optional<std::string> ReadTextFile(const std::string& path) {
  const std::optional<CBytes> bytes = ReadWholeFile(path);
  if (!bytes) return std::nullopt;
  return FromCp932({reinterpret_cast<const char*>(bytes->data()), bytes->size()});
}

bool WriteWholeFile(const std::string& path, const CBytes& bytes) {
  std::error_code error;
  // A link stays one: what it points to is replaced.
  fs::path target = fs::canonical(path, error);
  if (error) target = path;
  const fs::path temporary = target.string() + ".new";
  if (WriteAndSync(temporary, bytes))
    fs::rename(temporary, target, error);
  else
    error = std::make_error_code(std::errc::io_error);
  // A successful rename has cleared the error that canonical leaves when the file is new.
  if (!error) return true;
  std::error_code ignored;
  fs::remove(temporary, ignored);
  return false;
}

bool FileExists(const std::string& path) {
  std::error_code error;
  return fs::is_regular_file(path, error);
}

bool IsSafeFileName(std::string_view name) {
  constexpr size_t kLongest = 200;  // leaves room for an extension
  if (name.empty() || name.size() > kLongest || name == "." || name == "..") return false;
  // Where char is signed, the bytes of Japanese characters are negative; without c >= 0 they would
  // count as control characters.
  return std::none_of(name.begin(), name.end(),
                      [](char c) { return c == '/' || c == '\\' || c == 0x7F || (c >= 0 && c < 0x20); });
}

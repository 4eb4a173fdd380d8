#include "painter/data_files.h"

#include <atomic>
#include <filesystem>
#include <map>
#include <stdexcept>
#include <thread>

namespace {

constexpr char kStampFile[] = ".made";  // one line a file: its name, a tab, the program that made it

using CStamps = std::map<std::string, std::string>;

CStamps ReadStamps(const std::string& folder) {
  CStamps stamps;
  const CBytes bytes = ReadWholeFile(folder + "/" + kStampFile).value_or(CBytes());
  const std::string text(bytes.begin(), bytes.end());
  for (size_t at = 0, end; (end = text.find('\n', at)) != std::string::npos; at = end + 1) {
    const std::string line = text.substr(at, end - at);
    if (const size_t tab = line.find('\t'); tab != std::string::npos)
      stamps[line.substr(0, tab)] = line.substr(tab + 1);
  }
  return stamps;
}

void Write(const std::string& path, const CBytes& bytes) {
  if (!WriteWholeFile(path, bytes)) throw std::runtime_error("cannot write " + path);
}

void WriteStamps(const std::string& folder, const CStamps& stamps) {
  std::string text;
  for (const auto& [name, program] : stamps) text += name + '\t' + program + '\n';
  Write(folder + "/" + kStampFile, CBytes(text.begin(), text.end()));
}

}  // namespace

std::vector<CDataFile>& DataFiles() {
  static std::vector<CDataFile> files;
  return files;
}

bool AddFile(std::string name, std::function<CBytes()> make) {
  DataFiles().push_back({std::move(name), std::move(make)});
  return true;
}

bool AddPicture(std::string name, int width, int height, std::function<void(CCanvas&)> paint) {
  return AddFile(std::move(name), [=] {
    CCanvas canvas(width, height);
    paint(canvas);
    return canvas.ToBmp();
  });
}

int MakeDataFiles(const std::vector<CDataFile>& files, const std::string& folder, const std::string& program) {
  CStamps stamps = ReadStamps(folder);
  std::vector<const CDataFile*> due;
  for (const CDataFile& file : files) {
    const auto stamp = stamps.find(file.name);
    if (stamp == stamps.end() || stamp->second != program || !std::filesystem::exists(folder + "/" + file.name))
      due.push_back(&file);
  }
  if (due.empty()) return 0;

  std::atomic<size_t> next = 0;
  std::atomic<int> written = 0;
  std::vector<std::string> errors(due.size());
  const auto work = [&] {
    for (size_t i; (i = next++) < due.size();) {
      try {
        const CBytes bytes = due[i]->make();
        const std::string path = folder + "/" + due[i]->name;
        if (ReadWholeFile(path) == bytes) continue;
        Write(path, bytes);
        ++written;
      } catch (const std::exception& e) {
        errors[i] = e.what();
      }
    }
  };
  {
    std::vector<std::jthread> threads;
    for (unsigned i = 0; i < std::max(1u, std::thread::hardware_concurrency()); ++i) threads.emplace_back(work);
  }
  for (size_t i = 0; i < due.size(); ++i) {
    if (!errors[i].empty()) throw std::runtime_error(due[i]->name + ": " + errors[i]);
    stamps[due[i]->name] = program;
  }
  WriteStamps(folder, stamps);
  return written;
}

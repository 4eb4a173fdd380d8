/*
 * Keeps a list of files with the functions that make them, and makes those again whose sources
 * have changed. AddFile and AddPicture fill the list; MakeDataFiles compares a stamp for each
 * entry with the one saved in the folder, runs the due ones in threads and saves the new stamps.
 * SourceStamp can supply these stamps: it follows the includes from the entry's source and hashes
 * the texts it finds.
 */
#include "painter/data_files.h"

#include <algorithm>
#include <atomic>
#include <filesystem>
#include <map>
#include <optional>
#include <set>
#include <stdexcept>
#include <thread>

#include "tables/assets_folder.h"

namespace fs = std::filesystem;

namespace {

constexpr char kStampFile[] = ".made";  // one line a file: its name, a tab, what it was made from

using CStamps = std::map<std::string, std::string>;

CStamps ReadStamps(const std::string& folder) {
  CStamps stamps;
  // Without a stamp file the map stays empty, and so everything is due.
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
  for (const auto& [name, stamp] : stamps) text += name + '\t' + stamp + '\n';
  Write(folder + "/" + kStampFile, CBytes(text.begin(), text.end()));
}

// The compiler may have named the source relative to the folder where it ran.
fs::path InProject(const std::string& source) {
  const fs::path root = fs::path(AssetsFolder()).parent_path();
  for (const char* folder : {"/assets/", "/src/"})
    if (const size_t at = source.rfind(folder); at != std::string::npos) return root / source.substr(at + 1);
  return root / source;
}

// Empty when there is no such file. Each is read once: hundreds of sources include the same ones.
const std::string& TextOf(const fs::path& path) {
  // There is no lock, so calls must not run in parallel; MakeDataFiles asks for stamps outside its
  // worker threads. Entries of a map don't move, so AddSources can hold a reference while its
  // recursion adds more.
  static std::map<std::string, std::string> texts;
  const auto [text, isNew] = texts.try_emplace(path);
  if (isNew)
    if (const std::optional<CBytes> bytes = ReadWholeFile(path)) text->second.assign(bytes->begin(), bytes->end());
  return text->second;
}

// Adds a source with everything that it includes from this project, and the .cpp and .txt beside each header.
void AddSources(const fs::path& source, std::set<fs::path>& sources) {
  static const fs::path kRoot = fs::path(AssetsFolder()).parent_path();
  const std::string& text = TextOf(source);
  // Inserting before the includes are followed ends the recursion when headers include each other.
  // Names tried in the wrong folder stop here too, with an empty text.
  if (text.empty() || !sources.insert(source).second) return;
  constexpr std::string_view kInclude = "#include \"";
  for (size_t at = 0; (at = text.find(kInclude, at)) != std::string::npos;) {
    at += kInclude.size();
    const std::string name = text.substr(at, text.find('"', at) - at);
    for (const char* folder : {"assets", "src"}) {
      const fs::path header = kRoot / folder / name;
      AddSources(header, sources);
      if (folder == std::string_view("assets"))
        for (const char* extension : {".cpp", ".txt"})
          AddSources(fs::path(header).replace_extension(extension), sources);
    }
  }
}

}  // namespace

std::vector<CDataFile>& DataFiles() {
  // Being local, the list is made at the first call, so it is ready even for registrations that
  // run before main.
  static std::vector<CDataFile> files;
  return files;
}

bool AddFile(std::string name, std::function<CBytes()> make, std::source_location where) {
  DataFiles().push_back({std::move(name), std::move(make), where.file_name()});
  return true;
}

bool AddPicture(std::string name, int width, int height, std::function<void(CCanvas&)> paint,
                std::source_location where) {
  // Captures copies, as it runs long after this call returns, possibly in a worker thread and
  // beside other painters.
  const auto make = [=] {
    CCanvas canvas(width, height);
    paint(canvas);
    return canvas.ToBmp();
  };
  return AddFile(std::move(name), make, where);
}

int MakeDataFiles(const std::vector<CDataFile>& files, const std::string& folder,
                  const std::function<std::string(const CDataFile&)>& stampOf) {
  CStamps stamps = ReadStamps(folder);
  std::vector<const CDataFile*> due;
  for (const CDataFile& file : files) {
    const auto stamp = stamps.find(file.name);
    const std::string now = stampOf(file);
    // An empty stamp means that the file is made every time.
    if (now.empty() || stamp == stamps.end() || stamp->second != now || !fs::exists(folder + "/" + file.name))
      due.push_back(&file);
  }
  if (due.empty()) return 0;

  std::atomic<size_t> next = 0;
  std::atomic<int> written = 0;
  std::vector<std::string> errors(due.size());
  const auto work = [&] {
    // The atomic counter hands each index to one thread, which then writes just its own slot of
    // `errors`; no lock is needed.
    for (size_t i; (i = next++) < due.size();) {
      try {
        const CBytes bytes = due[i]->make();
        const std::string path = folder + "/" + due[i]->name;
        // Equal bytes aren't written, so the file keeps its time and doesn't count in the result.
        if (ReadWholeFile(path) == bytes) continue;
        Write(path, bytes);
        ++written;
      } catch (const std::exception& e) {
        // An exception that left the thread would end the program, so its text is kept and thrown
        // again after the threads are done.
        errors[i] = e.what();
      }
    }
  };
  {
    // The threads are joined at the end of this block, before `errors` and `written` are read.
    std::vector<std::jthread> threads;
    for (unsigned i = 0; i < std::max(1u, std::thread::hardware_concurrency()); ++i) threads.emplace_back(work);
  }
  for (size_t i = 0; i < due.size(); ++i) {
    // The first error ends the call before any stamp is saved, so the whole batch is due again
    // next time; files that came out well are then found equal and left alone.
    if (!errors[i].empty()) throw std::runtime_error(due[i]->name + ": " + errors[i]);
    stamps[due[i]->name] = stampOf(*due[i]);
  }
  WriteStamps(folder, stamps);
  return written;
}

std::string SourceStamp(const CDataFile& file) {
  static std::map<std::string, std::string> known;
  // The entry exists from here on, so an early return with an empty stamp is remembered as well.
  const auto [stamp, isNew] = known.try_emplace(file.source);
  if (!isNew) return stamp->second;

  std::set<fs::path> sources;
  const fs::path assets = AssetsFolder(), source = InProject(file.source);
  AddSources(source, sources);
  if (sources.empty()) throw std::runtime_error("no source " + source.string());
  const bool fromTables =
      std::ranges::any_of(sources, [&](const fs::path& p) { return p.parent_path() == assets / "tables"; });
  // These sources can depend on data that no include names, so the files in the three folders
  // count as sources too.
  if (fromTables || source.parent_path() == assets / "painter")
    for (const char* folder : {"map", "scenario", "texts"})
      for (const auto& entry : fs::recursive_directory_iterator(assets / folder))
        if (entry.is_regular_file()) sources.insert(entry.path());
  // What was saved during the build is newer than what the program knows, though the program is newer still.
  const fs::path program = fs::read_symlink("/proc/self/exe"), begin = program.parent_path() / "build_begins";
  auto built = fs::last_write_time(program);
  if (fs::exists(begin)) built = std::min(built, fs::last_write_time(begin));
  uint64_t hash = 14695981039346656037u;
  for (const fs::path& source : sources) {
    const std::string extension = source.extension();
    // The running program was built without this change, so a stamp would vouch for a file made by
    // older code. Text files are exempt and count through their hash alone.
    if (extension != ".txt" && fs::last_write_time(source) > built) return {};
    // The result depends on the order, which the sorted set keeps the same from run to run.
    hash = (hash ^ std::hash<std::string>()(TextOf(source))) * 1099511628211u;
  }
  return stamp->second = std::to_string(hash);
}

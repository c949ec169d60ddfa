#include "Engine/Content/ContentFiles.h"

#include <algorithm>
#include <atomic>
#include <filesystem>
#include <mutex>
#include <set>

#include "Engine/Core/Log.h"
#include "Engine/Data/Json.h"
#include "Engine/Storage/Files.h"

namespace fs = std::filesystem;

namespace ContentFiles {
namespace {

/// The files of one origin by folder and key.
struct Source {
  struct Entry {
    std::string place;
    std::string bytes;  // of added files
  };
  std::string name;
  std::map<std::string, std::map<std::string, Entry, std::less<>>, std::less<>> folders;

  void Add(const std::string& path, std::string bytes, const std::string& root = "Content") {
    std::size_t end = path.find('/');
    if (end == std::string::npos) return;
    if (path.starts_with("Texts/")) end = path.find('/', end + 1);
    if (end == std::string::npos) return;
    std::string key = fs::path(path).stem();
    auto& folder = folders[path.substr(0, end)];
    if (!folder.emplace(key, Entry{root + "/" + path, std::move(bytes)}).second)
      Log::Warning(path + " has the name of another file of its kind");
  }
};

void AddFolder(Source& source, const std::string& name) {
  fs::path root = Files::Packaged(name);
  std::error_code error;
  for (fs::recursive_directory_iterator at(root, error), end; !error && at != end;
       at.increment(error)) {
    std::string path = at->path().lexically_relative(root);
    if (path == "Art" || path == "Sounds")  // the build makes other files of these
      at.disable_recursion_pending();
    else if (at->is_regular_file())
      source.Add(path, {}, name);
  }
}

/// The parts of the content build may leave a folder Content too, in the same form.
Source Packaged() {
  Source source;
  AddFolder(source, "Content");
  const std::string built = "build/content";
  std::error_code error;
  for (const auto& part : fs::directory_iterator(Files::Packaged(built), error))
    AddFolder(source, built + "/" + part.path().filename().string() + "/Content");
  return source;
}

std::mutex mutex;
std::atomic<unsigned> version = 1;
std::set<std::string> reported;

std::vector<Source>& Sources() {
  static std::vector<Source> sources{Packaged()};
  return sources;
}

const Source::Entry* Find(std::string_view folder, std::string_view key) {
  for (auto source = Sources().rbegin(); source != Sources().rend(); ++source) {
    auto files = source->folders.find(folder);
    if (files == source->folders.end()) continue;
    if (auto file = files->second.find(key); file != files->second.end()) return &file->second;
  }
  return nullptr;
}

}  // namespace

bool Has(std::string_view folder, std::string_view key) {
  std::lock_guard lock(mutex);
  return Find(folder, key);
}

std::optional<ContentFile> Read(std::string_view folder, std::string_view key) {
  std::unique_lock lock(mutex);
  const Source::Entry* entry = Find(folder, key);
  if (!entry) return std::nullopt;
  ContentFile file{entry->place, entry->bytes};
  lock.unlock();
  if (file.bytes.empty()) file.bytes = Files::Read(Files::Packaged(file.place)).value_or("");
  return file;
}

std::vector<std::string> Keys(std::string_view folder) {
  std::lock_guard lock(mutex);
  std::set<std::string> keys;
  for (const Source& source : Sources()) {
    auto files = source.folders.find(folder);
    if (files == source.folders.end()) continue;
    for (const auto& [key, entry] : files->second) keys.insert(key);
  }
  return {keys.begin(), keys.end()};
}

std::vector<std::string> Languages() {
  std::lock_guard lock(mutex);
  std::set<std::string> languages;
  for (const Source& source : Sources()) {
    for (const auto& [folder, files] : source.folders) {
      if (folder.starts_with("Texts/")) languages.insert(folder.substr(6));
    }
  }
  return {languages.begin(), languages.end()};
}

void Add(std::string_view name, std::map<std::string, std::string> files) {
  Source source;
  source.name = name;
  for (auto& [path, bytes] : files) source.Add(path, std::move(bytes));
  std::lock_guard lock(mutex);
  Sources().push_back(std::move(source));
  ++version;
}

void Remove(std::string_view name) {
  std::lock_guard lock(mutex);
  std::erase_if(Sources(), [&](const Source& source) { return source.name == name; });
  ++version;
}

void Clear() {
  std::lock_guard lock(mutex);
  Sources().resize(1);
  reported.clear();
  ++version;
}

unsigned Version() { return version; }

void Report(const std::string& place, std::string_view problem) {
  std::string line = place + ": " + std::string(problem);
  {
    std::lock_guard lock(mutex);
    if (!reported.insert(line).second) return;
  }
  Log::Warning(line);
}

}  // namespace ContentFiles

Value ContentFile::ParseJson() const {
  JsonError error;
  Value value = ::ParseJson(bytes, &error);
  if (error) ContentFiles::Report(place, error.text);
  return value;
}

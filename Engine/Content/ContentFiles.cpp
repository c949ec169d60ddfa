#include "Engine/Content/ContentFiles.h"

#include <algorithm>
#include <atomic>
#include <cstdio>
#include <filesystem>
#include <memory>
#include <mutex>
#include <set>
#include <utility>

#include <unistd.h>

#include "Engine/Core/Log.h"
#include "Engine/Data/Json.h"
#include "Engine/Storage/Files.h"

namespace fs = std::filesystem;

namespace ContentFiles {
namespace {

/// Keeps large files in one without a name that goes with it: in memory, the pictures of bundles
/// would take more than those that are shown.
class Shelf {
 public:
  struct Place {
    std::size_t offset = 0, size = 0;
  };

  Shelf() : _file(std::tmpfile(), std::fclose) {}

  /// None when the disk is full.
  std::optional<Place> Put(const std::string& bytes) {
    if (!_file || std::fwrite(bytes.data(), 1, bytes.size(), _file.get()) != bytes.size() ||
        std::fflush(_file.get()))
      return std::nullopt;
    return Place{std::exchange(_end, _end + bytes.size()), bytes.size()};
  }

  /// From any thread.
  std::string Read(Place place) const {
    std::string bytes(place.size, '\0');
    for (std::size_t done = 0; done < place.size;) {
      ssize_t count = pread(fileno(_file.get()), bytes.data() + done, place.size - done,
                            static_cast<off_t>(place.offset + done));
      if (count <= 0) return {};
      done += static_cast<std::size_t>(count);
    }
    return bytes;
  }

 private:
  std::unique_ptr<std::FILE, int (*)(std::FILE*)> _file;
  std::size_t _end = 0;
};

/// The files of one origin by folder and key.
struct Source {
  static constexpr std::size_t LargestInMemory = 1 << 15;

  struct Entry {
    std::string place;
    std::string bytes;  // of added files
    std::optional<Shelf::Place> shelved;
  };
  std::string name;
  std::shared_ptr<Shelf> shelf;  // none while no file is large
  std::map<std::string, std::map<std::string, Entry, std::less<>>, std::less<>> folders;

  void Add(const std::string& path, std::string bytes, const std::string& root = "Content") {
    std::size_t end = path.find('/');
    if (end == std::string::npos) return;
    if (path.starts_with("Texts/")) end = path.find('/', end + 1);
    if (end == std::string::npos) return;
    std::string key = fs::path(path).stem();
    auto& folder = folders[path.substr(0, end)];
    auto [added, isNew] = folder.try_emplace(key, Entry{root + "/" + path, std::move(bytes), {}});
    if (!isNew) return Log::Warning(path + " has the name of another file of its kind");
    if (added->second.bytes.size() > LargestInMemory) PutOnShelf(added->second);
  }

 private:
  void PutOnShelf(Entry& entry) {
    if (!shelf) shelf = std::make_shared<Shelf>();
    entry.shelved = shelf->Put(entry.bytes);
    if (entry.shelved) entry.bytes = {};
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

struct Found {
  const Source::Entry* entry = nullptr;  // null when there is none
  std::shared_ptr<Shelf> shelf;
};

Found Find(std::string_view folder, std::string_view key) {
  for (auto source = Sources().rbegin(); source != Sources().rend(); ++source) {
    auto files = source->folders.find(folder);
    if (files == source->folders.end()) continue;
    if (auto file = files->second.find(key); file != files->second.end())
      return {&file->second, source->shelf};
  }
  return {};
}

}  // namespace

bool Has(std::string_view folder, std::string_view key) {
  std::lock_guard lock(mutex);
  return Find(folder, key).entry;
}

std::optional<ContentFile> Read(std::string_view folder, std::string_view key) {
  std::unique_lock lock(mutex);
  const auto [entry, shelf] = Find(folder, key);
  if (!entry) return std::nullopt;
  ContentFile file{entry->place, entry->bytes};
  const std::optional<Shelf::Place> shelved = entry->shelved;
  lock.unlock();
  if (shelved)
    file.bytes = shelf->Read(*shelved);
  else if (file.bytes.empty())
    file.bytes = Files::Read(Files::Packaged(file.place)).value_or("");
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

/*
 * Keeps readers of content files by folder and key in a list of sources, the packaged one first,
 * and searches the list from its end. One mutex guards the sources, the version tables and the
 * reported lines. Lookups tell ContentSources which version they depend on, even when nothing is
 * found. Adding or removing a source first raises those versions through NoteChange, so that
 * results kept elsewhere can see that they are out of date. Read calls the reader once the mutex
 * is free again.
 */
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

#include "Engine/Content/ContentCheck.h"
#include "Engine/Content/ContentSources.h"
#include "Engine/Core/Log.h"
#include "Engine/Data/Json.h"
#include "Engine/Storage/Files.h"

namespace fs = std::filesystem;

namespace ContentFiles {
namespace {

/// Keeps large files in one temporary file. In memory, the pictures of bundles would take more room
/// than those that are shown.
class Shelf {
 public:
  Shelf() : _file(std::tmpfile(), std::fclose) {}

  struct Place {
    std::size_t offset = 0, size = 0;
  };

  /// None when the disk is full.
  std::optional<Place> Put(const std::string& bytes) {
    // Read uses the descriptor and bypasses the stream's buffer, so the bytes must be flushed
    // before their place is handed out.
    if (!_file || std::fwrite(bytes.data(), 1, bytes.size(), _file.get()) != bytes.size() ||
        std::fflush(_file.get()))
      return std::nullopt;
    // The place starts at the old end: after a first file of 40000 bytes at offset 0, the next
    // gets offset 40000.
    return Place{std::exchange(_end, _end + bytes.size()), bytes.size()};
  }

  /// Can be called on any thread.
  std::string Read(Place place) const {
    std::string bytes(place.size, '\0');
    for (std::size_t done = 0; done < place.size;) {
      // pread takes its own offset and leaves the file's position alone, so readers on several
      // threads do not disturb one another. It may return fewer bytes than asked, hence the loop.
      ssize_t count = pread(fileno(_file.get()), bytes.data() + done, place.size - done,
                            static_cast<off_t>(place.offset + done));
      // An error or an early end gives an empty string, not a text padded with zeros.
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
  std::string name;
  std::map<std::string, std::map<std::string, ContentReader, std::less<>>, std::less<>> folders;
  std::vector<std::string> doubles;

  /// `path` is relative to Content/.
  void Add(const std::string& path, ContentReader file) {
    // "Texts/en/Shop/menu.json" gives folder "Texts/en" and key "menu";
    // "Templates/Popups/Rate.json" gives "Templates" and "Rate". Deeper folders are dropped, so
    // two files of one name in them clash. A file directly in Content/ or Texts/ is ignored.
    std::size_t end = path.find('/');
    if (end == std::string::npos) return;
    if (path.starts_with("Texts/")) end = path.find('/', end + 1);
    if (end == std::string::npos) return;
    std::string key = fs::path(path).stem();
    // Within a source the first file of a key stays, unlike between sources, where the last one
    // wins.
    if (folders[path.substr(0, end)].try_emplace(key, std::move(file)).second) return;
    Log::Warning(path + " has the name of another file of its kind");
    doubles.push_back(path);
  }
};

ContentReader OfPackaged(std::string place) {
  return [place = std::move(place)] {
    return ContentFile{place, Files::Read(Files::Packaged(place)).value_or("")};
  };
}

ContentReader OfShelved(std::string place, const std::shared_ptr<Shelf>& shelf,
                        const std::string& bytes) {
  std::optional<Shelf::Place> shelved = shelf->Put(bytes);
  // Without room on disk the bytes stay in memory, so the file can still be read.
  if (!shelved) return [file = ContentFile{std::move(place), bytes}] { return file; };
  return [place = std::move(place), shelf, at = *shelved] {
    return ContentFile{place, shelf->Read(at)};
  };
}

void AddFolder(Source& source, const std::string& name) {
  fs::path root = Files::Packaged(name);
  std::error_code error;
  // A missing folder sets the error, so the loop does not start; a later error ends it with the
  // files found so far.
  for (fs::recursive_directory_iterator at(root, error), end; !error && at != end;
       at.increment(error)) {
    std::string path = at->path().lexically_relative(root);
    // The paths are relative to the root, so a folder called Art further down is still searched.
    if (path == "Art" || path == "Sounds")  // the build makes other files of these
      at.disable_recursion_pending();
    else if (at->is_regular_file())
      source.Add(path, OfPackaged(name + "/" + path));
  }
}

/// Each part of the content build may have a folder Content too, in the same form.
Source Packaged() {
  Source source;
  // This folder goes first because the first file of a key stays: a part of the build cannot
  // replace it.
  AddFolder(source, "Content");
  const std::string built = "build/content";
  std::error_code error;
  for (const auto& part : fs::directory_iterator(Files::Packaged(built), error))
    AddFolder(source, built + "/" + part.path().filename().string() + "/Content");
  return source;
}

std::mutex mutex;
std::set<std::string> reported;

ContentSources::Change version = 1;

/// The version at which a folder last changed, and that of each of its files that was asked for.
struct Folder {
  ContentSources::Change changed = 1;  // 0 is the version of callers that have not looked yet
  // Nothing here erases entries, and map nodes do not move, so the addresses given to
  // ContentSources::Note stay valid.
  std::map<std::string, ContentSources::Change, std::less<>> files;
};
std::map<std::string, Folder, std::less<>> knownFolders;

template <class Known>
auto& Recall(Known& known, std::string_view name) {
  auto found = known.find(name);
  if (found == known.end()) found = known.try_emplace(std::string(name)).first;
  return found->second;
}

std::vector<Source>& Sources() {
  static std::vector<Source> sources{Packaged()};
  return sources;
}

// Marks the folders and files of a source that comes or goes. The caller holds the mutex. Files
// without an entry are passed over, since no lookup has depended on them yet.
void NoteChange(const Source& source) {
  const unsigned next = version + 1;
  for (const auto& [name, files] : source.folders) {
    Folder& folder = Recall(knownFolders, name);
    folder.changed = next;
    for (const auto& [key, file] : files) {
      if (auto known = folder.files.find(key); known != folder.files.end()) known->second = next;
    }
  }
  version = next;  // last: a thread that sees the new version finds all changes
}

// The caller holds the mutex, and may use the pointer only while it does: a removed source takes
// its readers along.
const ContentReader* FindNewest(std::string_view folder, std::string_view key) {
  // Noted before the search, so that a result made without the file learns when it is added.
  ContentSources::Note(Recall(Recall(knownFolders, folder).files, key));
  const std::vector<Source>& sources = Sources();
  for (auto source = sources.rbegin(); source != sources.rend(); ++source) {
    auto files = source->folders.find(folder);
    if (files == source->folders.end()) continue;
    if (auto file = files->second.find(key); file != files->second.end()) return &file->second;
  }
  return nullptr;
}

}  // namespace

bool Has(std::string_view folder, std::string_view key) {
  std::lock_guard lock(mutex);
  return FindNewest(folder, key);
}

ContentReader Find(std::string_view folder, std::string_view key) {
  std::lock_guard lock(mutex);
  const ContentReader* found = FindNewest(folder, key);
  // The reader is copied under the lock, so it outlives the removal of its source.
  return found ? *found : nullptr;
}

std::optional<ContentFile> Read(std::string_view folder, std::string_view key) {
  ContentReader file = Find(folder, key);
  return file ? std::optional(file()) : std::nullopt;
}

std::vector<std::string> Keys(std::string_view folder) {
  std::lock_guard lock(mutex);
  ContentSources::Note(Recall(knownFolders, folder).changed);
  std::set<std::string> keys;
  for (const Source& source : Sources()) {
    auto files = source.folders.find(folder);
    if (files == source.folders.end()) continue;
    for (const auto& [key, entry] : files->second) keys.insert(key);
  }
  return {keys.begin(), keys.end()};
}

std::vector<std::string> Folders() {
  std::lock_guard lock(mutex);
  // A folder that does not exist yet has no version to watch, so the list depends on the whole
  // content.
  ContentSources::Note(version);
  std::set<std::string> names;
  for (const Source& source : Sources()) {
    for (const auto& [folder, files] : source.folders) names.insert(folder);
  }
  return {names.begin(), names.end()};
}

std::vector<std::string> Doubles() {
  std::lock_guard lock(mutex);
  std::vector<std::string> doubles;
  for (const Source& source : Sources())
    std::ranges::copy(source.doubles, std::back_inserter(doubles));
  return doubles;
}

std::vector<std::string> Languages() {
  std::lock_guard lock(mutex);
  ContentSources::Note(version);
  std::set<std::string> languages;
  for (const Source& source : Sources()) {
    for (const auto& [folder, files] : source.folders) {
      if (folder.starts_with("Texts/")) languages.insert(folder.substr(6));
    }
  }
  return {languages.begin(), languages.end()};
}

void Add(std::string_view name, std::map<std::string, std::string> files) {
  constexpr std::size_t LargestInMemory = 1 << 15;
  std::shared_ptr<Shelf> shelf;  // none while no file is large
  std::map<std::string, ContentReader> readers;
  for (auto& [path, bytes] : files) {
    std::string place = "Content/" + path;
    // One shelf serves the whole call. Its readers share it, and the temporary file goes when the
    // last of them does.
    if (bytes.size() > LargestInMemory && !shelf) shelf = std::make_shared<Shelf>();
    if (bytes.size() > LargestInMemory)
      readers[path] = OfShelved(std::move(place), shelf, bytes);
    else
      readers[path] = [file = ContentFile{std::move(place), std::move(bytes)}] { return file; };
  }
  AddReaders(name, std::move(readers));
}

void AddReaders(std::string_view name, std::map<std::string, ContentReader> files) {
  Source source{.name = std::string(name)};
  for (auto& [path, file] : files) source.Add(path, std::move(file));
  std::lock_guard lock(mutex);
  // This comes before the move, which would leave no folders to mark.
  NoteChange(source);
  Sources().push_back(std::move(source));
}

void Remove(std::string_view name) {
  std::lock_guard lock(mutex);
  std::erase_if(Sources(), [&](const Source& source) {
    if (source.name != name) return false;
    // Marked while the source still has its files, which tell what changes.
    NoteChange(source);
    return true;
  });
}

void Clear() {
  std::lock_guard lock(mutex);
  for (std::size_t i = 1; i < Sources().size(); ++i) NoteChange(Sources()[i]);
  Sources().resize(1);
  // A mistake met again after this is logged again.
  reported.clear();
}

unsigned Version() {
  ContentSources::Note(version);
  return version;
}

unsigned Version(std::string_view folder) {
  std::lock_guard lock(mutex);
  const ContentSources::Change& changed = Recall(knownFolders, folder).changed;
  ContentSources::Note(changed);
  return changed;
}

void Report(const std::string& place, std::string_view problem, const Value& culprit) {
  if (ContentCheck* check = ContentCheck::Running())
    return check->Complain(culprit, problem, place);
  std::string line = place + ": " + std::string(problem);
  {
    std::lock_guard lock(mutex);
    // The whole line is compared, so the same problem in another file is still logged. The lock
    // ends before the logging.
    if (!reported.insert(line).second) return;
  }
  Log::Warning(line);
}

}  // namespace ContentFiles

Value ContentFile::ParseJson() const {
  if (ContentCheck* check = ContentCheck::Running()) return check->Parse(*this);
  JsonError error;
  Value value = ::ParseJson(bytes, &error);
  if (error) ContentFiles::Report(place, error.text);
  return value;
}

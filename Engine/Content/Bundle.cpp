#include "Engine/Content/Bundle.h"

#include <algorithm>
#include <atomic>
#include <cstdint>
#include <filesystem>
#include <set>
#include <stdexcept>

#include <archive.h>
#include <archive_entry.h>

#include "Engine/Content/Checksum.h"
#include "Engine/Content/ContentFiles.h"
#include "Engine/Core/Log.h"
#include "Engine/Data/Json.h"
#include "Engine/Storage/Files.h"
#include "Engine/Storage/PlainPath.h"
#include "Engine/Storage/StoredFile.h"

// A bundle is a ZIP archive. Its first file, the index, names all others with size and SHA-256.

namespace {

constexpr const char* Index = "index.json";
constexpr std::int64_t MostBytes = 256 << 20;  // unpacked; no honest bundle has more
constexpr std::int64_t MostIndexBytes = 4 << 20;

class ArchiveReader {
 public:
  explicit ArchiveReader(std::string_view bytes) : _bytes(bytes), _archive(archive_read_new()) {
    archive_read_support_format_zip(_archive.get());
    archive_read_set_options(_archive.get(), "zip:ignorecrc32");  // the index has better checksums
    Check(archive_read_open_memory(_archive.get(), bytes.data(), bytes.size()));
  }

  /// The next file's path; empty at the end.
  std::string Next() {
    archive_entry* entry = nullptr;
    if (int result = archive_read_next_header(_archive.get(), &entry); result == ARCHIVE_EOF)
      return {};
    else
      Check(result);
    const char* path = archive_entry_pathname(entry);
    if (!path || archive_entry_filetype(entry) != AE_IFREG || !Files::IsPlainPath(path))
      throw std::runtime_error("it holds something else than plain files");
    return path;
  }

  /// Valid until the next file is read.
  std::string_view Read(std::int64_t most) {
    _file.clear();
    const void* block = nullptr;
    std::size_t size = 0;
    la_int64_t offset = 0;
    while (true) {
      int result = archive_read_data_block(_archive.get(), &block, &size, &offset);
      if (result == ARCHIVE_EOF) return _file;
      Check(result);
      if (static_cast<std::int64_t>(_file.size() + size) > most)
        throw std::runtime_error("a file is larger than it should be");
      if (_file.empty()) _firstBlock = static_cast<const char*>(block);
      _file.append(static_cast<const char*>(block), size);
    }
  }

  /// Where the archive holds the file's bytes; none if they are compressed.
  std::optional<std::size_t> Place() const {
    auto offset = reinterpret_cast<std::uintptr_t>(_firstBlock) -
                  reinterpret_cast<std::uintptr_t>(_bytes.data());
    if (offset >= _bytes.size() || _bytes.substr(offset, _file.size()) != _file) return {};
    return offset;
  }

 private:
  void Check(int result) {
    if (result == ARCHIVE_OK) return;
    const char* problem = archive_error_string(_archive.get());
    throw std::runtime_error(problem ? problem : "it cannot be unpacked");
  }

  struct Close {
    void operator()(archive* open) const { archive_read_free(open); }
  };
  std::string_view _bytes;
  std::string _file;
  const char* _firstBlock = nullptr;
  std::unique_ptr<archive, Close> _archive;
};

template <class Take>
void Unpack(std::string_view bytes, const Take& take) {
  ArchiveReader archive(bytes);
  if (archive.Next() != Index) throw std::runtime_error("it does not begin with its index");
  const Value index = ParseJson(archive.Read(MostIndexBytes));

  std::set<std::string> paths;
  std::int64_t left = MostBytes;
  for (std::string path = archive.Next(); !path.empty(); path = archive.Next()) {
    const Value& described = index[path];
    std::int64_t size = described["size"].ToLong(-1);
    if (size < 0 || size > left) throw std::runtime_error("its index does not allow " + path);
    if (!paths.insert(path).second) throw std::runtime_error("it holds " + path + " twice");
    std::string_view file = archive.Read(size);
    left -= size;
    if (ChecksumOf(file) != described["sha256"].ToText())
      throw std::runtime_error(path + " is not the file that its index describes");
    take(path, file, archive.Place());
  }
  if (paths.size() != index.Entries().Size()) throw std::runtime_error("files are missing");
}

}  // namespace

std::shared_ptr<Bundle> Bundle::Read(const std::string& name, std::string_view archive,
                                     const TakeFile& take) {
  static std::atomic<int> count = 0;
  try {
    std::shared_ptr<Bundle> bundle(new Bundle("bundle " + std::to_string(++count)));
    bundle->_name = name;
    Unpack(archive, [&](const std::string& path, std::string_view bytes, auto place) {
      bundle->_paths.push_back(path);
      take(path, bytes, place);
    });
    std::ranges::sort(bundle->_paths);
    return bundle;
  } catch (const std::exception& error) {
    Log::Error("The bundle " + name + " cannot be opened: " + error.what());
    return nullptr;
  }
}

std::shared_ptr<Bundle> Bundle::Open(const std::string& name, const std::string& bytes) {
  std::map<std::string, std::string> files;
  auto bundle = Read(name, bytes, [&](const std::string& path, std::string_view file, auto) {
    files[path] = file;
  });
  if (bundle) ContentFiles::Add(bundle->_source, std::move(files));
  return bundle;
}

/// Files that are not compressed stay in the archive and are read when needed.
std::shared_ptr<Bundle> Bundle::OpenFile(const std::string& path) {
  auto stored = StoredFile::Open(path);
  if (!stored) {
    Log::Error("There is no bundle " + path);
    return nullptr;
  }
  std::map<std::string, std::string> packed;
  std::map<std::string, ContentReader> others;
  auto bundle = Read(path, StoredFile::View(*stored).Bytes(),
                     [&](const std::string& each, std::string_view file, auto place) {
                       if (!place) {
                         packed[each] = file;
                         return;
                       }
                       others[each] = [stored, each, at = *place, size = file.size()] {
                         return ContentFile{"Content/" + each, stored->Read(at, size)};
                       };
                     });
  if (!bundle) return nullptr;
  // Pictures before the atlases that name them: other threads may read content meanwhile.
  ContentFiles::AddReaders(bundle->_source, std::move(others));
  ContentFiles::Add(bundle->_source, std::move(packed));
  return bundle;
}

Bundle::~Bundle() { ContentFiles::Remove(_source); }

std::vector<std::string> Bundle::Keys(std::string_view folder) const {
  const std::string beginning = std::string(folder) + "/";
  std::vector<std::string> keys;
  for (const std::string& path : _paths) {
    if (path.starts_with(beginning)) keys.push_back(std::filesystem::path(path).stem());
  }
  return keys;
}

bool Bundle::Has(std::string_view folder, const std::string& key) const {
  return std::ranges::count(Keys(folder), key) > 0;
}

std::string Bundle::Pack(const std::map<std::string, std::string>& files) {
  ValueMap index;
  for (const auto& [path, bytes] : files)
    index[path] = ValueMap{{"size", bytes.size()}, {"sha256", ChecksumOf(bytes)}};

  std::string packed;
  archive* writer = archive_write_new();
  archive_write_set_format_zip(writer);
  archive_write_set_bytes_in_last_block(writer, 1);
  archive_write_open(
      writer, &packed, nullptr,
      [](archive*, void* into, const void* bytes, std::size_t count) {
        static_cast<std::string*>(into)->append(static_cast<const char*>(bytes), count);
        return static_cast<la_ssize_t>(count);
      },
      nullptr);
  auto write = [&](const std::string& path, const std::string& bytes) {
    archive_entry* entry = archive_entry_new();
    archive_entry_set_pathname(entry, path.c_str());
    archive_entry_set_filetype(entry, AE_IFREG);
    archive_entry_set_perm(entry, 0644);
    archive_entry_set_size(entry, static_cast<la_int64_t>(bytes.size()));
    if (path.starts_with("Pages/"))  // stored files need not be kept in memory
      archive_write_zip_set_compression_store(writer);
    else
      archive_write_zip_set_compression_deflate(writer);
    archive_write_header(writer, entry);
    archive_write_data(writer, bytes.data(), bytes.size());
    archive_entry_free(entry);
  };
  write(Index, WriteJson(index));
  for (const auto& [path, bytes] : files) write(path, bytes);
  archive_write_free(writer);
  return packed;
}

#include "Engine/Content/Bundle.h"

#include <algorithm>
#include <atomic>
#include <filesystem>
#include <stdexcept>

#include <archive.h>
#include <archive_entry.h>

#include "Engine/Content/Checksum.h"
#include "Engine/Content/ContentFiles.h"
#include "Engine/Core/Log.h"
#include "Engine/Data/Json.h"
#include "Engine/Storage/Files.h"
#include "Engine/Storage/PlainPath.h"

// A bundle is a ZIP archive. Its first file, the index, names all others with size and SHA-256.

namespace {

constexpr const char* Index = "index.json";
constexpr std::int64_t MostBytes = 256 << 20;  // unpacked; more is no honest bundle
constexpr std::int64_t MostIndexBytes = 4 << 20;
constexpr std::int64_t MostReserved = 4 << 20;  // an index may lie

/// Reads an archive in memory, file after file.
class ArchiveReader {
 public:
  explicit ArchiveReader(const std::string& bytes) : _archive(archive_read_new()) {
    archive_read_support_format_zip(_archive.get());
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

  std::string Read(std::int64_t most) {
    std::string bytes;
    bytes.reserve(static_cast<std::size_t>(std::min(most, MostReserved)));
    char part[1 << 14];
    while (la_ssize_t count = archive_read_data(_archive.get(), part, sizeof part)) {
      if (count < 0) Check(ARCHIVE_FATAL);
      if (static_cast<std::int64_t>(bytes.size()) + count > most)
        throw std::runtime_error("a file is larger than it should be");
      bytes.append(part, static_cast<std::size_t>(count));
    }
    return bytes;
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
  std::unique_ptr<archive, Close> _archive;
};

std::map<std::string, std::string> Unpack(const std::string& bytes) {
  ArchiveReader archive(bytes);
  if (archive.Next() != Index) throw std::runtime_error("it does not begin with its index");
  const Value index = ParseJson(archive.Read(MostIndexBytes));

  std::map<std::string, std::string> files;
  std::int64_t left = MostBytes;
  for (std::string path = archive.Next(); !path.empty(); path = archive.Next()) {
    const Value& described = index[path];
    std::int64_t size = described["size"].ToLong(-1);
    if (size < 0 || size > left) throw std::runtime_error("its index does not allow " + path);
    std::string& file = files[path];
    file = archive.Read(size);
    left -= size;
    if (ChecksumOf(file) != described["sha256"].ToText())
      throw std::runtime_error(path + " is not the file that its index describes");
  }
  if (files.size() != index.Entries().Size()) throw std::runtime_error("files are missing");
  return files;
}

}  // namespace

std::shared_ptr<Bundle> Bundle::Open(const std::string& name, const std::string& bytes) {
  static std::atomic<int> count = 0;
  try {
    std::map<std::string, std::string> files = Unpack(bytes);
    std::shared_ptr<Bundle> bundle(new Bundle("bundle " + std::to_string(++count)));
    bundle->_name = name;
    for (const auto& [path, file] : files) bundle->_paths.push_back(path);
    ContentFiles::Add(bundle->_source, std::move(files));
    return bundle;
  } catch (const std::exception& error) {
    Log::Error("The bundle " + name + " cannot be opened: " + error.what());
    return nullptr;
  }
}

std::shared_ptr<Bundle> Bundle::OpenFile(const std::string& path) {
  if (auto bytes = Files::Read(path)) return Open(path, *bytes);
  Log::Error("There is no bundle " + path);
  return nullptr;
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
    archive_write_header(writer, entry);
    archive_write_data(writer, bytes.data(), bytes.size());
    archive_entry_free(entry);
  };
  write(Index, WriteJson(index));
  for (const auto& [path, bytes] : files) write(path, bytes);
  archive_write_free(writer);
  return packed;
}

#include "Engine/Storage/StoredFile.h"

#include <cerrno>
#include <filesystem>

#include <fcntl.h>
#include <sys/mman.h>
#include <sys/stat.h>
#include <unistd.h>

#include "Engine/Storage/Files.h"

std::shared_ptr<const StoredFile> StoredFile::Open(std::string_view path) {
  if (!Files::Exists(path)) return nullptr;  // waits while the file is being written
  const std::filesystem::path place = std::filesystem::path(Files::Folder()) / path;
  int file = open(place.c_str(), O_RDONLY | O_CLOEXEC);
  if (file < 0) return nullptr;
  struct stat facts{};
  fstat(file, &facts);
  return std::shared_ptr<const StoredFile>(
      new StoredFile(file, static_cast<std::size_t>(facts.st_size)));
}

StoredFile::~StoredFile() { close(_file); }

std::string StoredFile::Read(std::size_t offset, std::size_t size) const {
  std::string bytes(size, '\0');
  for (std::size_t done = 0; done < size;) {
    ssize_t count =
        pread(_file, bytes.data() + done, size - done, static_cast<off_t>(offset + done));
    if (count < 0 && errno == EINTR) continue;
    if (count <= 0) return {};
    done += static_cast<std::size_t>(count);
  }
  return bytes;
}

StoredFile::View::View(const StoredFile& file) {
  void* start = mmap(nullptr, file._size, PROT_READ, MAP_PRIVATE | MAP_POPULATE, file._file, 0);
  if (start != MAP_FAILED) _bytes = {static_cast<const char*>(start), file._size};
}

StoredFile::View::~View() {
  if (!_bytes.empty()) munmap(const_cast<char*>(_bytes.data()), _bytes.size());
}

#pragma once

#include <memory>
#include <string>
#include <string_view>

/// A large file that is read where it lies. Files are replaced as a whole and never changed, so it
/// stays as it is, also when another one has taken its place. From any thread.
class StoredFile {
 public:
  /// None, without a log line, when it cannot be read.
  static std::shared_ptr<const StoredFile> Open(std::string_view path);
  ~StoredFile();
  StoredFile(const StoredFile&) = delete;

  std::string Read(std::size_t offset, std::size_t size) const;

  /// All of it, without a copy.
  class View {
   public:
    explicit View(const StoredFile& file);
    ~View();
    View(const View&) = delete;
    std::string_view Bytes() const { return _bytes; }

   private:
    std::string_view _bytes;
  };

 private:
  StoredFile(int file, std::size_t size) : _file(file), _size(size) {}
  int _file;
  std::size_t _size;
};

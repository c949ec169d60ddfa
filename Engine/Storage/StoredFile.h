#pragma once

#include <memory>
#include <string>
#include <string_view>

/// A large file that is read in parts. Files are replaced as a whole and never changed, so it keeps
/// its content, even after another file has taken its place. Can be used on any thread.
class StoredFile {
 public:
  /// Null, without a log line, if the file cannot be read.
  static std::shared_ptr<const StoredFile> Open(std::string_view path);
  ~StoredFile();
  StoredFile(const StoredFile&) = delete;

  std::string Read(std::size_t offset, std::size_t size) const;

  /// The whole file, without a copy.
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

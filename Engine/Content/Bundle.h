#pragma once

#include <functional>
#include <map>
#include <memory>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

/// Content that is delivered after the game: an archive whose files join the packaged ones, and win
/// over them, until the bundle is destroyed. It may be opened on another thread.
class Bundle {
 public:
  /// Null, after a log line, if the bytes are no bundle or differ from its index.
  static std::shared_ptr<Bundle> Open(const std::string& name, const std::string& bytes);
  static std::shared_ptr<Bundle> OpenFile(const std::string& path);
  ~Bundle();
  Bundle(const Bundle&) = delete;

  const std::string& Name() const { return _name; }
  /// The keys of the bundle's own files in a folder.
  std::vector<std::string> Keys(std::string_view folder) const;
  bool Has(std::string_view folder, const std::string& key) const;

  /// `files` holds bytes by their paths below Content/.
  static std::string Pack(const std::map<std::string, std::string>& files);

 private:
  /// Gets each file, with its place in the archive if it is stored there uncompressed.
  using TakeFile = std::function<void(const std::string& path, std::string_view bytes,
                                      std::optional<std::size_t> place)>;
  /// Does not add the files to `ContentFiles` yet.
  static std::shared_ptr<Bundle> Read(const std::string& name, std::string_view archive,
                                      const TakeFile& take);

  explicit Bundle(std::string source) : _source(std::move(source)) {}
  std::string _source, _name;
  std::vector<std::string> _paths;
};

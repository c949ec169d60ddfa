#pragma once

#include <functional>
#include <map>
#include <memory>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

/// Content that comes after the game: an archive whose files join the packaged ones, and win over
/// them, until it goes. It may be opened on another thread.
class Bundle {
 public:
  /// None, and a log line, for bytes that are no bundle or not what its index says.
  static std::shared_ptr<Bundle> Open(const std::string& name, const std::string& bytes);
  static std::shared_ptr<Bundle> OpenFile(const std::string& path);
  ~Bundle();
  Bundle(const Bundle&) = delete;

  const std::string& Name() const { return _name; }
  /// Of its own files of one kind.
  std::vector<std::string> Keys(std::string_view folder) const;
  bool Has(std::string_view folder, const std::string& key) const;

  /// The archive for files by their paths below Content/.
  static std::string Pack(const std::map<std::string, std::string>& files);

 private:
  /// Hears each file, with its place in the archive if it stands there as it is.
  using TakeFile = std::function<void(const std::string& path, std::string_view bytes,
                                      std::optional<std::size_t> place)>;
  /// Its files are yet to join the others.
  static std::shared_ptr<Bundle> Read(const std::string& name, std::string_view archive,
                                      const TakeFile& take);

  explicit Bundle(std::string source) : _source(std::move(source)) {}
  std::string _source, _name;
  std::vector<std::string> _paths;
};

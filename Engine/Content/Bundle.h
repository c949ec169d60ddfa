#pragma once

#include <map>
#include <memory>
#include <string>
#include <string_view>

/// Content that comes after the game: an archive whose files join the packaged ones, and win over
/// them, until it goes. It may be opened on another thread.
class Bundle {
 public:
  /// None, and a log line, for bytes that are no bundle or not what its index says.
  static std::shared_ptr<Bundle> Open(const std::string& name, const std::string& bytes);
  static std::shared_ptr<Bundle> OpenFile(const std::string& path);
  ~Bundle();
  Bundle(const Bundle&) = delete;

  /// The archive for files by their paths below Content/.
  static std::string Pack(const std::map<std::string, std::string>& files);

 private:
  explicit Bundle(std::string source) : _source(std::move(source)) {}
  std::string _source;
};

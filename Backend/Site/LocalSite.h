#pragma once

#include <map>
#include <memory>
#include <optional>
#include <string>
#include <vector>

#include "Scripts/Services/Hosted/HostingSite.h"

/// The site that "ServiceSettings" names: the folder that the content build makes, or a web server.
/// The game reaches it through the real web client. Tests and tools have none: they get files of
/// the folder in the next frame, and steer the site here. Files are named by their paths on the
/// site.
class LocalSite : public HostingSite {
 public:
  static LocalSite& Instance();

  std::string Root() const override;
  void Fetch(FileRequest request, Completion<FileReply> done) override;

  /// How long each file takes from now on.
  void SetDelay(double seconds) { _delay = seconds; }
  /// Lets files also take the longer, the larger they are. Those that come at the same time share
  /// the line. 0 for no limit.
  void SetSpeed(double bytesPerSecond) { *_speed = bytesPerSecond; }
  void SetGone(bool isGone) { _isGone = isGone; }
  /// Serves only the first half of files whose paths have this ending.
  void Break(const std::string& ending) { _brokenEndings.push_back(ending); }
  /// Serves `bytes` in place of the folder's file; none removes the file.
  void Put(const std::string& path, std::optional<std::string> bytes);
  /// Serves `bytes` as a bundle, with the manifest and the version that follow from it.
  void PutBundle(const std::string& name, const std::string& bytes);

  /// The paths fetched so far, in order.
  const std::vector<std::string>& Asked() const { return _asked; }

 private:
  std::optional<std::string> Read(const std::string& path) const;
  FileReply Serve(const FileRequest& request, const std::string& path) const;

  double _delay = 0;
  /// Each transfer holds it, too: so its owners tell how many share the line.
  std::shared_ptr<double> _speed = std::make_shared<double>(0);
  bool _isGone = false;
  std::vector<std::string> _brokenEndings, _asked;
  std::map<std::string, std::optional<std::string>> _changed;
};

#pragma once

#include <deque>
#include <map>
#include <memory>
#include <set>
#include <string>

#include "Engine/Storage/ScratchFolder.h"

/// Notes all states in which a kill could leave a running game's device: the files between any two
/// writes, with background writes done at once or only at the end of the frame, and the back end's
/// tables at that moment.
class Kills {
 public:
  Kills();
  ~Kills() { End(); }
  void End();

  std::size_t Count() const { return _states.size(); }
  /// Writes a state into an empty player's folder.
  void Restore(std::size_t moment, const std::string& folder) const;
  /// How many purchases with real money the analytics know, before and since a kill.
  static int CountSold();

 private:
  using File = std::pair<std::string, std::string>;  // its path and contents
  using Contents = std::map<std::string, std::string>;
  struct State {
    Contents files;
    std::string tables;
  };

  void OnWrite(const std::string& path, const std::string& bytes, bool isLater);
  void WatchFrames();
  void Note();
  void CopyTables();

  ScratchFolder _scratch;  // the folder at the start, and the tables at each change
  Contents _early, _late;  // what has been written since the start
  std::deque<File> _waiting;
  std::string _tables, _tableDigest;
  std::vector<State> _states;
  std::set<std::string> _known;
  std::shared_ptr<bool> _isWatching = std::make_shared<bool>(true);
};

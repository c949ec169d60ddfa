#pragma once

#include <string>
#include <vector>

#include "Engine/Data/Value.h"

/// The tools that keys choose, stored in a file that a person can edit. Each member is the name of
/// a key, with the options of the first three tool rows; null for none.
class Hotkeys {
 public:
  struct Binding {
    std::string key;                   ///< as the file names it: "Alpha1"
    std::vector<std::string> options;  ///< three; empty for none
  };

  /// Reads the file, if there is one. Renames a broken file and skips invalid entries; both are
  /// logged.
  void LoadHotkeys();
  void SaveHotkeys() const;
  const std::vector<Binding>& All() const { return _bindings; }
  /// Replaces what the key chose before.
  void Bind(Binding binding);

 private:
  std::vector<Binding> _bindings;
};

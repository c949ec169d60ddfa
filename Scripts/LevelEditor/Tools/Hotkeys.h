#pragma once

#include <string>
#include <vector>

#include "Engine/Data/Value.h"

/// Which tools the designer's keys choose. Kept in a file that a person can edit: each member is
/// the name of a key, with the options of the first three tool rows, null where there is none.
class Hotkeys {
 public:
  struct Binding {
    std::string key;                   ///< as the file names it: "Alpha1"
    std::vector<std::string> options;  ///< three; empty for none
  };

  /// Reads the file, if there is one. What is wrong with it is logged: one that is broken is set
  /// aside, and an entry that nobody can use is passed over.
  void LoadHotkeys();
  void SaveHotkeys() const;
  const std::vector<Binding>& All() const { return _bindings; }
  /// In place of what the key chose before.
  void Bind(Binding binding);

 private:
  std::vector<Binding> _bindings;
};

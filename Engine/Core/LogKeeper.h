#pragma once

#include <string_view>

namespace Log {

/// Stores the log's lines.
class Keeper {
 public:
  virtual ~Keeper() = default;
  /// Gets one whole line, on the thread that logs it. Must not log. False if the line was not
  /// stored.
  virtual bool Keep(std::string_view line) = 0;
};

/// Of the lines that the keeper stores, only errors also go to the standard error stream. Null for
/// no keeper.
void SetKeeper(Keeper* keeper);

}  // namespace Log

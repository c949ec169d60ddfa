#pragma once

#include <string_view>

namespace Log {

/// Where the log's lines are kept.
class Keeper {
 public:
  virtual ~Keeper() = default;
  /// One whole line at a time, on the thread that logs it. It must not log itself. False when the
  /// line is not kept.
  virtual bool Keep(std::string_view line) = 0;
};

/// Of what it keeps, only errors also go to the standard error stream. Null for none.
void SetKeeper(Keeper* keeper);

}  // namespace Log

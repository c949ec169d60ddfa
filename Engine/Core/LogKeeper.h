#pragma once

#include <string_view>

namespace Log {

/// Where the log's lines are kept.
class Keeper {
 public:
  virtual ~Keeper() = default;
  /// One whole line at a time, on the thread that logs it. It must not log itself.
  virtual void Keep(std::string_view line) = 0;
};

/// While there is one, plain messages stay off the standard error stream. Null for none.
void SetKeeper(Keeper* keeper);

}  // namespace Log

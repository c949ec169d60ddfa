#pragma once

#include <cstdint>
#include <functional>
#include <map>
#include <memory>
#include <string>

class PlayerClock;

/// Named clocks. At most one runs under each name.
class NamedClocks {
 public:
  NamedClocks() = default;
  NamedClocks(const NamedClocks&) = delete;

  /// Replaces the clock of that name. If the end has passed, `onEnd` is called at once.
  void RunUntil(const std::string& name, std::int64_t endMs, std::function<void()> onEnd);
  void Stop(const std::string& name);
  void StopAll();
  /// Null if no clock of that name runs.
  std::shared_ptr<PlayerClock> Find(const std::string& name) const;

 private:
  std::map<std::string, std::shared_ptr<PlayerClock>> _clocks;
};

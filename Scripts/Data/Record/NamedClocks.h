#pragma once

#include <cstdint>
#include <functional>
#include <map>
#include <memory>
#include <string>

class PlayerClock;

/// Clocks of which at most one runs under each name.
class NamedClocks {
 public:
  NamedClocks() = default;
  NamedClocks(const NamedClocks&) = delete;

  /// Takes the place of the clock of that name. An end that has passed calls back at once.
  void RunUntil(const std::string& name, std::int64_t endMs, std::function<void()> onEnd);
  void Stop(const std::string& name);
  void StopAll();
  /// None when no clock of that name is held.
  std::shared_ptr<PlayerClock> Find(const std::string& name) const;

 private:
  std::map<std::string, std::shared_ptr<PlayerClock>> _clocks;
};

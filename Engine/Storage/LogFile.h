#pragma once

#include <cstdint>
#include <fstream>
#include <string>

#include "Engine/Core/LogKeeper.h"

/// While it lives, the log goes to "Game.log" in the player's folder. The terminal gets only
/// errors, and lines that the disk does not take. A full file becomes "Game.log.old", and a new one
/// begins.
class LogFile : Log::Keeper {
 public:
  explicit LogFile(std::uint64_t mostBytes = 1 << 20);
  ~LogFile() override;
  LogFile(const LogFile&) = delete;

 private:
  bool Keep(std::string_view line) override;
  void BeginAnew();

  const std::string _path;
  const std::uint64_t _mostBytes;
  std::uint64_t _bytes;
  std::ofstream _file;
};

#pragma once

#include <string>
#include <vector>

#include "Engine/Core/Log.h"

/// Finds the faults in the log: errors, and what the content lacks, unless a script expects them.
class LogWatch {
 public:
  void Hear(const Log::Entry& entry);
  /// From now on, lines with this text are no faults. It is a fault if none comes.
  void Expect(const std::string& text) { _expected.push_back({text}); }

  /// The faults since the last call.
  std::vector<std::string> TakeFaults();
  std::vector<std::string> Disappointments() const;

 private:
  struct Expected {
    std::string text;
    bool hasCome = false;
  };

  std::vector<Expected> _expected;
  std::vector<std::string> _faults;
};

#pragma once

#include <set>
#include <string>
#include <vector>

class Visit;

/// Finds controls that do not react to a tap, and screens without music. Taps each control in a
/// copy of the program, so the script goes on as if nothing had been tapped.
class Answers {
 public:
  /// The faults, as sentences. Tries each control once.
  std::vector<std::string> Missing(Visit& visit);

 private:
  std::set<std::string> _tried;
};

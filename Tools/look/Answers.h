#pragma once

#include <set>
#include <string>
#include <vector>

class Visit;

/// Finds controls that show no reaction to a tap, and screens without music. Each control in view
/// is tapped in a copy of the program, so the script goes on as if nothing had been tapped.
class Answers {
 public:
  /// Returns the faults as sentences. Tries each control once.
  std::vector<std::string> Missing(Visit& visit);

 private:
  std::set<std::string> _tried;
};

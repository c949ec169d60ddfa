#pragma once

#include <set>
#include <string>
#include <vector>

class Visit;

/// Finds what leaves a player in doubt: a control that does not tell him that he has touched it, or
/// a screen without its music. Each control in view is tapped in a copy of the program, which ends
/// afterwards, so the script goes on as if nobody had.
class Answers {
 public:
  /// As sentences. Each control is tried once.
  std::vector<std::string> Missing(Visit& visit);

 private:
  std::set<std::string> _tried;
};

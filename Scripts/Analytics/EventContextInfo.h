#pragma once

#include <map>
#include <string>
#include <vector>

/// In which live events the player is, and how far, as one short text: "H12,L00,U1,". Each event
/// has a letter, and its entry keeps its place as long as it is there.
class EventContextInfo {
 public:
  /// Looks at all events; whether any entry has come, changed or gone.
  bool Update();
  std::string ToText() const;

 private:
  /// An empty entry goes.
  bool Keep(char event, const std::string& entry);

  std::vector<std::string> _entries;  ///< empty where one has gone
  std::map<char, std::size_t> _places;
  std::vector<std::size_t> _freePlaces;  ///< the next entry takes the last
};

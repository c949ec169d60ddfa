#pragma once

#include <map>
#include <string>
#include <vector>

/// In which live events the player is, and how far, as one short text: "H12,L00,U1,". Each family
/// writes its own entry, which keeps its place as long as it is there.
class EventContextInfo {
 public:
  /// Looks at all events; whether any entry has come, changed or gone.
  bool Update();
  std::string ToText() const;

  /// For an entry: "0" for a number of more than one digit.
  static std::string Digit(int number);

 private:
  /// An empty entry goes.
  bool Keep(const std::string& event, const std::string& entry);

  std::vector<std::string> _entries;  ///< empty where one has gone
  std::map<std::string, std::size_t> _places;
  std::vector<std::size_t> _freePlaces;  ///< the next entry takes the last
};

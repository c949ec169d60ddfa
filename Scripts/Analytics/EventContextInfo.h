#pragma once

#include <map>
#include <string>
#include <vector>

/// In which live events the player is, and how far, as one short text: "H12,L00,U1,". Each family
/// writes its own entry, which keeps its place as long as it is there.
class EventContextInfo {
 public:
  /// Looks at all events. Returns whether any entry was added, changed or removed.
  bool Update();
  std::string ToText() const;

  /// The number as one digit for an entry; "0" if it has more.
  static std::string Digit(int number);

 private:
  /// Removes the event's entry if the new one is empty.
  bool Keep(const std::string& event, const std::string& entry);

  std::vector<std::string> _entries;  ///< empty where one was removed
  std::map<std::string, std::size_t> _places;
  std::vector<std::size_t> _freePlaces;  ///< the next entry takes the last
};

#pragma once

#include <ostream>
#include <string>
#include <string_view>
#include <vector>

/// What stands between a player who comes back to the map, from the title, a level or the kitchen,
/// and the village: popups that open by themselves. Lessons and prizes do not count.
class Homecomings {
 public:
  /// Before each step.
  void LookAt(bool isAtHome);
  /// What he presses to get rid of a popup asks for no other.
  void NotePress(std::string_view control);
  void WriteTo(std::ostream& text) const;

 private:
  struct Homecoming {
    std::string when;
    std::vector<std::string> popups;
  };

  void Notice(const std::string& popup);

  std::vector<Homecoming> _all;
  std::vector<std::string> _popups, _known;  // since he has last been away
  bool _isOnTheWay = true, _hasAsked = false;
};

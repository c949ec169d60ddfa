#pragma once

#include <ostream>
#include <string>
#include <string_view>
#include <vector>

/// Popups that open by themselves when the player comes back to the map, from the title, a level or
/// the kitchen. Lessons and prizes do not count.
class Homecomings {
 public:
  /// Call it before each step.
  void LookAt(bool isAtHome);
  /// A press asks for the next popup, unless it only closes one.
  void NotePress(std::string_view control);
  void WriteTo(std::ostream& text) const;

 private:
  struct Homecoming {
    std::string when;
    std::vector<std::string> popups;
  };

  void Notice(const std::string& popup);

  std::vector<Homecoming> _all;
  std::vector<std::string> _popups, _known;  // since the player was last away
  bool _isOnTheWay = true, _hasAsked = false;
};

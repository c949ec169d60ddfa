#pragma once

#include <cstdint>
#include <functional>
#include <string>
#include <vector>

#include "Backend/Neighbours/Dice.h"
#include "Engine/Data/Value.h"

/// Picks what a neighbour writes to the team from `Data/TeamChatter.json`.
class TeamChatter {
 public:
  /// Prefers lines that were never said, or else long ago. `lastSaid` returns when; 0 for never.
  TeamChatter(const std::string& language, Dice dice,
              std::function<std::int64_t(const std::string&)> lastSaid);

  struct Remark {
    std::string text;
    std::vector<std::string> answers;  ///< what others can say to it, shuffled
  };
  Remark Start();

  std::string Greet(const std::string& name) { return Pick(_lines["greetings"], name); }
  std::string Thank(const std::string& name) { return Pick(_lines["thanks"], name); }
  std::string Answer(const std::string& text, const std::string& name);

 private:
  const Value& PickFresh(const Value& lines, const std::string& name);
  std::string Pick(const Value& lines, const std::string& name);

  const Value& _lines;
  Dice _dice;
  std::function<std::int64_t(const std::string&)> _lastSaid;
};

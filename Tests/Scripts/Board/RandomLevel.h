#pragma once

#include <random>
#include <string>
#include <vector>

#include "Scripts/LevelEditor/Sketches/LevelSketch.h"

/// Random numbers that leave the game's own alone.
class BoardDice {
 public:
  explicit BoardDice(int seed) : _numbers(seed) {}
  int Below(std::size_t limit) { return static_cast<int>(_numbers() % limit); }
  bool OneIn(int cases) { return Below(cases) == 0; }
  template <class T>
  T OneOf(const std::vector<T>& choices) {
    return choices[Below(choices.size())];
  }

 private:
  std::mt19937 _numbers;
};

/// A level of random holes, portals, cages and wrappers, with pieces of these kinds, named as in
/// sketches; "fan" is one too. They are also caged and held by others, those that fall also
/// spawned.
LevelSketch RandomLevel(BoardDice& dice, const std::vector<std::string>& kinds);

#pragma once

#include <functional>
#include <map>
#include <random>
#include <string>
#include <vector>

#include "Tools/look/Life/Diary.h"
#include "Tools/look/Life/Handle.h"

class Visit;

/// Plays the game as somebody does who knows it only from the screen: he follows what is explained,
/// plays levels with care, takes what is offered and closes what he does not want. A few sittings a
/// day; one seed always lives the same life.
class RegularPlayer {
 public:
  RegularPlayer(Visit& visit, int seed, bool isUnlucky = false);

  /// From the title on, and back to it.
  void Live(double days);

 private:
  void Report(const std::string& trouble);
  void Sit();
  void Suffer();
  bool HasPlayedEnough();
  /// Does the next thing that there is to do; false when there is none just now.
  bool Act(const std::vector<Handle>& handles);
  bool FollowHabit(const std::vector<Handle>& handles);
  bool LookAround(const std::vector<Handle>& handles);
  bool FollowHand();
  bool PlayMove();
  bool Improvise(const std::vector<Handle>& handles);
  bool TakeAnyOf(const std::vector<Handle>& handles,
                 const std::function<bool(const Handle&)>& isWanted);
  void Take(const Handle& handle);
  /// Notes a step, and throws when it has been made too often without a move on a board.
  void Count(const std::string& step);

  Visit& _visit;
  const bool _isUnlucky;
  std::mt19937 _chance;
  Diary _diary;
  double _idle = 0;      // how long there has been nothing to do
  int _looksAround = 0;  // in this sitting
  int _troubles = 0;
  std::map<std::string_view, int> _taken;  // in this sitting, by habit
  std::map<std::string, int> _sinceMove;   // what he has pressed, and how often
};

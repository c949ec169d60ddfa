#pragma once

#include <functional>
#include <map>
#include <optional>
#include <random>
#include <string>
#include <vector>

#include "Tools/look/Life/Conduct/BreakerAim.h"

class Diary;
class Fingertip;
struct Habit;

/// What the player does next with what he sees: he follows what is explained and his habits, plays
/// moves with care, looks around at home, and tries anything when nothing else leads on.
class Behaviour {
 public:
  Behaviour(std::mt19937& chance, Diary& diary, bool isClumsy)
      : _chance(chance), _diary(diary), _isClumsy(isClumsy) {}

  /// On the map, with nothing before it.
  static bool IsAtHome(const std::vector<Handle>& handles);

  /// In a short one he plays nothing.
  void BeginSitting(bool isShort);
  /// Does the next thing that there is to do; false when there is none just now. He has seen
  /// nothing to do for so many seconds.
  bool Act(Fingertip& finger, const std::vector<Handle>& handles, double idle);
  /// One of his habits is used up.
  bool HasPlayedEnough() const;

 private:
  bool FollowHabit(const std::vector<Handle>& handles);
  bool LookAround(const std::vector<Handle>& handles);
  bool FollowHand();
  bool PlayMove(const std::vector<Handle>& handles);
  /// Takes a breaker, or makes a move.
  void Play(const std::vector<Handle>& handles);
  void UseBreaker();
  bool Improvise(const std::vector<Handle>& handles);
  bool TakeAnyOf(const std::vector<Handle>& handles,
                 const std::function<bool(const Handle&)>& isWanted);
  /// Now and then he taps beside things, or takes the back key.
  bool Fumble();
  /// Parts of the screen's sides.
  Vector2 SomewhereWithin(float least, float most);
  /// Taps, or now and then twice.
  void Tap(Vector2 point);
  /// Notes a press, and throws when it has been made too often without a move on a board.
  void Count(const std::string& control);

  std::mt19937& _chance;
  Diary& _diary;
  const bool _isClumsy;
  Fingertip* _finger = nullptr;  // of the running game
  double _idle = 0;

  // In this sitting.
  int _looksAround = 0;
  std::optional<BreakerAim> _aim;  // with the breaker that he has taken
  std::size_t _popups = 0;         // that were open when he last looked
  std::map<const Habit*, int> _taken;
  std::map<std::string, int> _sinceMove;  // what he has pressed, and how often
};

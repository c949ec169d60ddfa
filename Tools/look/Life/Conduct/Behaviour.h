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

/// Chooses what the player does next: follows lessons and habits, plays moves with care, looks
/// around at home, and tries anything if nothing leads on.
class Behaviour {
 public:
  Behaviour(std::mt19937& chance, Diary& diary, bool isClumsy)
      : _chance(chance), _diary(diary), _isClumsy(isClumsy) {}

  /// Whether the map is open, with nothing in front of it.
  static bool IsAtHome(const std::vector<Handle>& handles);

  /// A short sitting has no levels.
  void BeginSitting(bool isShort);
  /// Does the next thing. False if there is none. `idle` is for how long there was none.
  bool Act(Fingertip& finger, const std::vector<Handle>& handles, double idle);
  /// Whether a habit that ends sittings is used up.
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
  /// Now and then taps beside things, or presses the back key.
  bool Fumble();
  /// A random point, within these shares of the screen's sides.
  Vector2 SomewhereWithin(float least, float most);
  /// Taps, or now and then twice.
  void Tap(Vector2 point);
  /// Notes a press. Throws if it was made too often without a move on a board.
  void Count(const std::string& control);

  std::mt19937& _chance;
  Diary& _diary;
  const bool _isClumsy;
  Fingertip* _finger = nullptr;  // of the running game
  double _idle = 0;

  // In this sitting.
  int _looksAround = 0;
  std::optional<BreakerAim> _aim;  // for the breaker that was taken
  std::size_t _popups = 0;         // open at the last look
  std::map<const Habit*, int> _taken;
  std::map<std::string, int> _sinceMove;  // how often each control was pressed
};

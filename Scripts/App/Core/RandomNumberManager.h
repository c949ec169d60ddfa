#pragma once

#include <cstdint>
#include <random>
#include <vector>

#include "Scripts/App/Core/Singletons.h"

/// The game's two seeded streams of chance: the board session's, from which every decision of the
/// board's rules draws and which starts anew with each level, and the persistent one for everything
/// else.
class RandomNumberManager : public SingletonObject<RandomNumberManager> {
 public:
  RandomNumberManager() { Init(false, 0, 0); }

  void Init(bool overrideSeeds, int gamePersistentOverrideSeed, int boardSessionOverrideSeed);
  /// Starts the board session's stream anew, from `seedForOverride` or a new seed; answers the
  /// seed.
  int RegenerateBoardSessionSeed(bool overrideSeed, int seedForOverride);

  /// From `min` up to, not including, `max`. Equal ones draw nothing.
  int Range(int min, int max, bool boardSessionRandom);
  float Range(float min, float max, bool boardSessionRandom);
  /// From 0 up to, not including, 1.
  float GenerateFloat(bool boardSessionRandom);
  /// One of the items; none, and nothing is drawn, when there are none.
  template <class T>
  T Pick(const std::vector<T>& items, bool boardSessionRandom) {
    return items.empty() ? T()
                         : items[Range(0, static_cast<int>(items.size()), boardSessionRandom)];
  }

  int CurrentBoardSessionSeed() const { return _currentBoardSessionSeed; }
  /// How many numbers a stream has given since its seed.
  std::int64_t Draws(bool boardSessionRandom) const {
    return boardSessionRandom ? _boardSessionDraws : _gamePersistentDraws;
  }
  int GamePersistantSeed() const { return _gamePersistentSeed; }

 private:
  std::uint32_t Draw(bool boardSessionRandom);

  std::mt19937 _boardSessionRandom, _gamePersistentRandom;
  std::int64_t _boardSessionDraws = 0, _gamePersistentDraws = 0;
  int _currentBoardSessionSeed = 0, _gamePersistentSeed = 0;
};

#pragma once

#include <cstdint>
#include <random>
#include <vector>

#include "Scripts/App/Core/Singletons.h"

/// The game's two seeded streams of random numbers: the board session's, for all decisions of the
/// board's rules, which restarts with each level, and the persistent one for everything else.
class RandomNumberManager : public SingletonObject<RandomNumberManager> {
 public:
  RandomNumberManager() { Init(false, 0, 0); }

  void Init(bool overrideSeeds, int gamePersistentOverrideSeed, int boardSessionOverrideSeed);
  /// Restarts the board session's stream from `seedForOverride` or a new seed. Returns the seed.
  int RegenerateBoardSessionSeed(bool overrideSeed, int seedForOverride);

  /// At least `min`, and less than `max`. Draws nothing if they are equal.
  int Range(int min, int max, bool boardSessionRandom);
  float Range(float min, float max, bool boardSessionRandom);
  /// At least 0, and less than 1.
  float GenerateFloat(bool boardSessionRandom);
  /// One of the items. Draws nothing if there are none.
  template <class T>
  T Pick(const std::vector<T>& items, bool boardSessionRandom) {
    return items.empty() ? T()
                         : items[Range(0, static_cast<int>(items.size()), boardSessionRandom)];
  }

  int CurrentBoardSessionSeed() const { return _currentBoardSessionSeed; }
  /// How many numbers were drawn since the last seed.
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

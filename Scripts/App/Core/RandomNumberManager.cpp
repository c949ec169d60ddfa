#include "Scripts/App/Core/RandomNumberManager.h"

#include "Engine/Core/Chance.h"
#include "Engine/Time/Clock.h"

namespace {

int NewSeed() {
  auto chance = static_cast<std::uint32_t>(Chance::Range(INT32_MIN, INT32_MAX));
  return static_cast<int>(chance ^ static_cast<std::uint32_t>(Clock::Utc() * 10'000));
}

}  // namespace

void RandomNumberManager::Init(bool overrideSeeds, int gamePersistentOverrideSeed,
                               int boardSessionOverrideSeed) {
  _gamePersistentSeed = overrideSeeds ? gamePersistentOverrideSeed : NewSeed();
  _gamePersistentRandom.seed(static_cast<std::uint32_t>(_gamePersistentSeed));
  _gamePersistentDraws = 0;
  RegenerateBoardSessionSeed(overrideSeeds, boardSessionOverrideSeed);
}

int RandomNumberManager::RegenerateBoardSessionSeed(bool overrideSeed, int seedForOverride) {
  _currentBoardSessionSeed = overrideSeed ? seedForOverride : NewSeed();
  _boardSessionRandom.seed(static_cast<std::uint32_t>(_currentBoardSessionSeed));
  _boardSessionDraws = 0;
  return _currentBoardSessionSeed;
}

std::uint32_t RandomNumberManager::Draw(bool boardSessionRandom) {
  ++(boardSessionRandom ? _boardSessionDraws : _gamePersistentDraws);
  return boardSessionRandom ? _boardSessionRandom() : _gamePersistentRandom();
}

int RandomNumberManager::Range(int min, int max, bool boardSessionRandom) {
  if (min == max) return min;
  auto width = static_cast<std::uint64_t>(static_cast<std::int64_t>(max) - min);
  return static_cast<int>(min + static_cast<std::int64_t>(Draw(boardSessionRandom) * width >> 32));
}

float RandomNumberManager::Range(float min, float max, bool boardSessionRandom) {
  return min + GenerateFloat(boardSessionRandom) * (max - min);
}

float RandomNumberManager::GenerateFloat(bool boardSessionRandom) {
  return static_cast<float>(Draw(boardSessionRandom) >> 8) * 0x1p-24f;
}

#include "Engine/Sound/Ensemble.h"

#include <algorithm>
#include <cmath>
#include <map>
#include <random>
#include <string>
#include <utility>

#include "Engine/Core/Reset.h"
#include "Engine/Sound/SoundClip.h"
#include "Engine/Time/Clock.h"

namespace {

constexpr double SecondsOfClimb = 2;
constexpr float MostAtFullVolume = 2;

struct Players {
  int take = -1, lowest = -1;
  double start = 0;
  int count = 0;
  int step = 1;  // up or down
};
std::map<std::string, Players, std::less<>> ensembles;
// Not `Chance`, because the seeds of boards are drawn from that.
std::minstd_rand chance;
const Reset resetEnsembles([] {
  ensembles.clear();
  chance.seed();
});

/// Climbs to the highest take, then goes down a part of the way, and up again.
int Climb(Players& players, int takes) {
  if (players.take + 1 >= takes) players.step = -1;
  if (players.take <= takes / 3) players.step = 1;
  return players.take + players.step;
}

int Another(int last, int takes) {
  return (last + 1 + static_cast<int>(chance() % static_cast<unsigned>(takes - 1))) % takes;
}

}  // namespace

int Ensemble::NextTake(const SoundClip& clip) {
  int takes = static_cast<int>(clip.takes.size());
  if (takes < 2) return 0;
  Players& players = ensembles[clip.name];
  double pause = Clock::Unscaled() - std::exchange(players.start, Clock::Unscaled());
  if (!clip.climbs) {
    players.take = Another(players.take, takes);
  } else if (pause > SecondsOfClimb) {
    players.take = players.lowest = Another(players.lowest, std::max(2, takes / 2));
    players.step = 1;
  } else {
    players.take = Climb(players, takes);
  }
  return players.take;
}

void Ensemble::Join(const SoundClip& clip) { ++ensembles[clip.name].count; }
void Ensemble::Leave(const SoundClip& clip) { --ensembles[clip.name].count; }

float Ensemble::Share(const SoundClip& clip) {
  auto count = static_cast<float>(ensembles[clip.name].count);
  return std::min(1.0f, std::sqrt(MostAtFullVolume / std::max(count, 1.0f)));
}

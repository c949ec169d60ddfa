#pragma once

#include <cstdint>
#include <map>
#include <string>

#include "Engine/Data/Fields.h"

/// Where the player stands in decorating cakes.
struct PlayerCakeDecoratorData {
  int DessertIndex = 0;                ///< the cake, within its episode
  std::map<std::string, int> Choices;  ///< patterns by "episode:cake:layer"
  int Currency = 0;
  int EpisodeIndex = 0;
  int LastFinishedEpisodeIndex = 0;
  int LayerIndex = 0;
  bool PrizeAvailability = false;
  std::map<int, std::int64_t> UnlockTimetamps;  ///< when each episode began
  bool Ftue1Completed = false;
  bool ReminderPopupShowed = false;
  bool OldChoicesAddedToInventory = false;

  RECORD(DessertIndex, Choices, Currency, EpisodeIndex, LastFinishedEpisodeIndex, LayerIndex,
         PrizeAvailability, UnlockTimetamps, Ftue1Completed, ReminderPopupShowed,
         OldChoicesAddedToInventory)
};

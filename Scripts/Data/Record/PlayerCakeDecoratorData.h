#pragma once

#include <cstdint>
#include <map>
#include <string>

#include "Engine/Data/Fields.h"

struct CakePatternChoice;

/// The player's progress in decorating cakes.
struct PlayerCakeDecoratorData {
  int DessertIndex = 0;                ///< the cake, within its episode
  std::map<std::string, int> Choices;  ///< patterns by "episode:cake:layer"
  int Currency = 0;
  int EpisodeIndex = 0;  ///< past the last one when all are finished
  int LastFinishedEpisodeIndex = 0;
  int LayerIndex = 0;                           ///< the next to be decorated
  bool PrizeAvailability = false;               ///< a finished episode's prize waits
  std::map<int, std::int64_t> UnlockTimetamps;  ///< when each episode began
  bool Ftue1Completed = false;
  bool ReminderPopupShowed = false;
  bool OldChoicesAddedToInventory = false;

  RECORD(DessertIndex, Choices, Currency, EpisodeIndex, LastFinishedEpisodeIndex, LayerIndex,
         PrizeAvailability, UnlockTimetamps, Ftue1Completed, ReminderPopupShowed,
         OldChoicesAddedToInventory)

  void SetCakeDecoratorChoice(int episodeIndex, int dessertIndex, int layerIndex, int choiceIndex);
  void SetCakeDecoratorChoice(const CakePatternChoice& choice);
  /// -1 if no pattern was chosen for the layer.
  int GetCakeDecoratorChoice(int episodeIndex, int dessertIndex, int layerIndex) const;
  /// 0 if the episode has not begun.
  std::int64_t GetCakeDecoratorEpisodeUnlockTime(int episodeIndex) const;
  void SetCakeDecoratorEpisodeUnlockTime(int episodeIndex, std::int64_t value);
  bool operator==(const PlayerCakeDecoratorData&) const = default;
};

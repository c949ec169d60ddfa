#pragma once

#include <map>
#include <memory>
#include <string>
#include <vector>

#include "Engine/Data/Fields.h"

struct CakeDecoratorDessertConfig {
  std::string Id;
  std::string Prize;      ///< a bundle; may be empty
  std::vector<int> Cost;  ///< in sugar, for each layer, the lowest first
  std::map<std::string, std::string> NotificationKeys;
  RECORD(Id, Prize, Cost, NotificationKeys)
};

/// Cakes that are decorated one after another.
struct CakeDecoratorEpisodeConfig {
  int MinClientVersion = 0;
  bool Enabled = false;
  int DataId = 0;
  std::string Prize;      ///< a bundle; the default one if empty
  int UnlockLevelId = 0;  ///< to be completed first; 0 for none
  int UnlockQuestId = 0;  ///< to be completed first; 0 for none
  std::string EpisodeId;  ///< its name in analytics
  int EpisodeDurationMs = 0;
  std::vector<CakeDecoratorDessertConfig> Desserts;
  RECORD(MinClientVersion, Enabled, DataId, Prize, UnlockLevelId, UnlockQuestId, EpisodeId,
         EpisodeDurationMs, Desserts)
};

/// All loaded episodes. Episode 0 is the cake of the introduction.
struct CakeDecoratorEventConfig {
  using Episode = std::shared_ptr<const CakeDecoratorEpisodeConfig>;

  std::vector<Episode> Episodes;  ///< by their numbers; null where one is missing

  int Count() const { return static_cast<int>(Episodes.size()); }
  /// Null if there is none.
  const CakeDecoratorEpisodeConfig* Find(int episodeIndex) const;
  const CakeDecoratorDessertConfig* Find(int episodeIndex, int dessertIndex) const;
  int CakesIn(int episodeIndex) const;
  void Insert(const Episode& episode);
  /// The level that opens the event. -1 if the first regular episode is not loaded.
  int UnlockLevelId() const;
  int PreviewLevelId() const { return 0; }
};

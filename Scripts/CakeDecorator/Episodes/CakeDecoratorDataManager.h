#pragma once

#include <memory>

#include "Scripts/App/Core/Events.h"
#include "Scripts/CakeDecorator/Episodes/CakeDecoratorEventConfig.h"
#include "Scripts/Content/Versions/VersionableDataManager.h"

/// An episode has been read and can be played.
struct CakeDecoratorEpisodeDataLoadedEvent : GameEvent {
  std::shared_ptr<CakeDecoratorEpisodeConfig> Config;
};

/// All available episodes have been reported.
struct CakeDecoratorEpisodeDataLoadingFinishedEvent : GameEvent {};

/// Reads the episodes one after another, up to the first that is disabled or needs a newer game.
class CakeDecoratorDataManager : public VersionableDataManager<CakeDecoratorEpisodeConfig> {
 public:
  /// Calls back at the end, also after an error.
  void LoadEpisodes(std::function<void()> onEnd);
  /// Reads a single episode.
  void TryLoadEpisode(int episodeIndex);

 protected:
  bool ParseDataIntoObject(const std::string& jsonData,
                           CakeDecoratorEpisodeConfig& outData) override;
  void HandlePendingDataDownloaded() override { CheckEpisodeAvailability(0); }
  std::string GetDataName() const override { return "Episode"; }
  std::string GetDataPath() const override { return "CakeDecorator/Episodes/"; }

 private:
  using Episode = std::shared_ptr<CakeDecoratorEpisodeConfig>;

  void CheckEpisodeAvailability(int episodeId);
  void CheckEpisodeVersion(const Episode& data);
  void CheckEpisodeCompletion(const Episode& data);
  void EndWalk();

  std::function<void()> _onEnd;
};

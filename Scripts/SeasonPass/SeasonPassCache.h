#pragma once

#include <memory>
#include <optional>
#include <string>

#include "Scripts/Data/Record/PlayerEventData.h"
#include "Scripts/SeasonPass/SeasonPassEventConfig.h"
#include "Scripts/SeasonPass/SeasonPassSession.h"

/// What the season pass stores: what is still to be replayed, and the last season with a won level,
/// so that its prizes can be claimed after its end. Changes reach the preferences at once, and the
/// disk when these are next saved.
class SeasonPassCache {
 public:
  /// None if there is no readable season.
  const std::shared_ptr<const SeasonPassEventConfig>& Config();
  /// Null without a season. Valid until the next change.
  const PlayerEventData* Data();

  void Keep(const SeasonPassEventConfig& config, const PlayerEventData& data);
  void KeepData(const PlayerEventData& data);
  /// Forgets the season and its replay.
  void Delete();

  SeasonPassSession& Session();

 private:
  /// Reads the season and its data again if others have changed the preferences.
  void Refresh();

  std::string _configText, _dataText;  // from which the rest was read
  std::shared_ptr<const SeasonPassEventConfig> _config;
  std::optional<PlayerEventData> _data;
  std::optional<SeasonPassSession> _session;
};

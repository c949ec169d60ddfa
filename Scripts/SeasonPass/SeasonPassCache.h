#pragma once

#include <memory>
#include <optional>
#include <string>

#include "Scripts/Data/Record/PlayerEventData.h"
#include "Scripts/SeasonPass/SeasonPassEventConfig.h"
#include "Scripts/SeasonPass/SeasonPassSession.h"

/// What the season pass keeps on the device: the last season in which the player has won a level,
/// whose prizes can so be claimed after its end, and what is still to be replayed. It is kept
/// parsed; changes reach the preferences at once, and the device with their next saving.
class SeasonPassCache {
 public:
  /// None without a season that can be read.
  const std::shared_ptr<const SeasonPassEventConfig>& Config();
  /// None without one; until the next change.
  const PlayerEventData* Data();

  void Keep(const SeasonPassEventConfig& config, const PlayerEventData& data);
  void KeepData(const PlayerEventData& data);
  /// Forgets the season, and what was to be replayed of it.
  void Delete();

  SeasonPassSession& Session();

 private:
  /// Reads both anew when others have changed the preferences.
  void Refresh();

  std::string _configText, _dataText;  // of which the rest is made
  std::shared_ptr<const SeasonPassEventConfig> _config;
  std::optional<PlayerEventData> _data;
  std::optional<SeasonPassSession> _session;
};

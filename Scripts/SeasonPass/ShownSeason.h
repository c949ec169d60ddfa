#pragma once

#include <memory>
#include <string>

struct PlayerEventData;
struct SeasonPassEventConfig;

/// The one season that a screen of the season pass shows, with what the player has reached in it:
/// the running one, or the last one while prizes of it wait. Screens hand it to their parts, which
/// ask nobody else. It stays what it is when the season ends or the next one begins.
///   ShownSeason season = ShownSeason::Current();
///   if (season) _meter->Init(season);
class ShownSeason {
 public:
  /// Shows none.
  ShownSeason() = default;
  static ShownSeason Current();

  explicit operator bool() const { return _config != nullptr; }
  const SeasonPassEventConfig& Config() const { return *_config; }
  /// Looked up at each call, for every sync replaces it: never keep it. Blank when it is gone.
  const PlayerEventData& Data() const;
  /// The last season is shown, to claim what is left: nothing is replayed or sold then.
  bool IsFarewell() const { return _isFarewell; }

  /// Until then, the track is only to be looked at: nothing is claimed or bought.
  bool IsJoined() const { return JoinedData() != nullptr; }
  bool HasPass() const;
  bool IsReached(int level) const;
  bool IsPrizeClaimed(int level, bool paid) const;

 private:
  ShownSeason(std::shared_ptr<const SeasonPassEventConfig> config, bool isFarewell)
      : _config(std::move(config)), _isFarewell(isFarewell) {}
  const PlayerEventData* JoinedData() const;

  std::shared_ptr<const SeasonPassEventConfig> _config;
  bool _isFarewell = false;
};

#pragma once

#include <memory>
#include <string>

struct PlayerEventData;
struct SeasonPassEventConfig;

/// The season that a screen of the season pass shows: the running one, or the last one while prizes
/// of it wait. Screens pass it to their parts. It stays the same when the season ends or the next
/// one begins.
///   ShownSeason season = ShownSeason::Current();
///   if (season) _meter->Init(season);
class ShownSeason {
 public:
  /// Shows no season.
  ShownSeason() = default;
  static ShownSeason Current();

  explicit operator bool() const { return _config != nullptr; }
  const SeasonPassEventConfig& Config() const { return *_config; }
  /// Never keep it, because each sync replaces it. Blank if it is gone.
  const PlayerEventData& Data() const;
  /// Whether this is an ended season, to claim what is left. Nothing is replayed or sold then.
  bool IsFarewell() const { return _isFarewell; }

  /// Until the player has joined, nothing can be claimed or bought.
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

#pragma once

#include <memory>
#include <optional>
#include <string>

#include "Backend/Neighbours/Dice.h"
#include "Scripts/Social/Mail/InGameMessage.h"

/// What differs between families of leagues. `config` is always the event's configuration, with its
/// dates.
class LeagueKind {
 public:
  /// Null if the family is no league.
  static const LeagueKind* Of(const std::string& family);
  virtual ~LeagueKind() = default;

  /// Whether players meet only those of their tier, which their rank can change.
  virtual bool HasTiers() const { return true; }
  /// Whether a player with this data of the event is ranked. Some have entered, but not qualified.
  virtual bool IsRanked(const Value& eventData) const { return true; }
  /// The score in the record's data of the event; none if there is none yet.
  virtual std::optional<int> ScoreIn(const Value& config, const Value& eventData) const = 0;
  /// Whether a win with this many points can be posted.
  virtual bool CanPost(const Value& config, int points) const { return points == 0; }
  /// The bundles for the first ranks.
  virtual const Value& Prizes(const Value& config, int tier) const = 0;
  /// Completes the mail for the end of the league, which has the common part already.
  virtual void Complete(InGameMessage& mail, const Value& config) const = 0;

  // How neighbours score.
  virtual int FirstScore(const Value& config) const { return 0; }
  virtual int ScoreOfWins(const Value& config, int wins, Dice& dice) const = 0;
};

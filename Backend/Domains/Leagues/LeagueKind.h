#pragma once

#include <memory>
#include <optional>
#include <string>

#include "Backend/Neighbours/Dice.h"
#include "Scripts/Social/Mail/InGameMessage.h"

/// What one family of leagues does in its own way. `config` is always the event's configuration, as
/// the calendar has dated it.
class LeagueKind {
 public:
  /// None for a family that is no league.
  static const LeagueKind* Of(const std::string& family);
  virtual ~LeagueKind() = default;

  /// Players meet only those of their tier, and the ranks decide who changes it.
  virtual bool HasTiers() const { return true; }
  /// What the player has by his record's data of the event; none as long as that has no score.
  virtual std::optional<int> ScoreIn(const Value& config, const Value& eventData) const = 0;
  /// A win of so many points can be posted.
  virtual bool CanPost(const Value& config, int points) const { return points == 0; }
  /// The bundles for the first ranks.
  virtual const Value& Prizes(const Value& config, int tier) const = 0;
  /// What the end of the league tells its players; the common part of it is there already.
  virtual void Complete(InGameMessage& mail, const Value& config) const = 0;

  // How neighbours score.
  virtual int FirstScore(const Value& config) const { return 0; }
  virtual int ScoreOfWins(const Value& config, int wins, Dice& dice) const = 0;
};

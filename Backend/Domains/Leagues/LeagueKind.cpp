#include "Backend/Domains/Leagues/LeagueKind.h"

#include <algorithm>
#include <map>

namespace {

using enum InGameMessageType;

/// Moves that are left when a neighbour wins.
int MovesLeft(Dice& dice) { return static_cast<int>(dice.Range(1, 10)); }

/// Ranks by pieces of one kind that are collected in won levels.
class CollectionLeague : public LeagueKind {
 public:
  std::optional<int> ScoreIn(const Value& config, const Value& eventData) const override {
    const Value& collected = eventData["progress"][PieceOf(config)];
    return collected.IsNone() ? std::nullopt : std::optional(collected.ToInt());
  }
  const Value& Prizes(const Value& config, int tier) const override {
    return config["Tiers"][tier]["rankedRewards"];
  }
  void Complete(InGameMessage& mail, const Value& config) const override {
    mail.Type = SinglePlayerLeagueEventReward;
    mail.Payload["CollectionPiece"] = PieceOf(config);
  }

  /// The score with which everybody in the league has qualified.
  int FirstScore(const Value& config) const override {
    const ValueMap& requirements = config["QualificationRequirements"].Entries();
    return requirements.IsEmpty() ? 0 : requirements.begin()->second.ToInt();
  }
  int ScoreOfWins(const Value& config, int wins, Dice& dice) const override {
    constexpr double WinsToQualify = 5;
    double usual = wins * FirstScore(config) / WinsToQualify;
    return static_cast<int>(usual * (0.5 + dice.Share()) + dice.Share());
  }

 private:
  static std::string PieceOf(const Value& config) {
    const ValueMap& points = config["CollectionPoints"].Entries();
    return points.IsEmpty() ? "" : points.begin()->first;
  }
};

/// Ranks by the points that players have banked from winning streaks.
class StreakLeague : public LeagueKind {
 public:
  /// Players enter with their first win, and qualify later. A record without the event counts as
  /// qualified, because records drop ended events.
  bool IsRanked(const Value& eventData) const override {
    return eventData["hasQualified"].ToBool(true);
  }
  std::optional<int> ScoreIn(const Value&, const Value& eventData) const override {
    const Value& submitted = eventData["progress"]["LEVEL"];
    return submitted.IsNone() ? std::nullopt : std::optional(submitted.ToInt());
  }
  const Value& Prizes(const Value& config, int tier) const override {
    return config["Tiers"][tier]["rankedRewards"];
  }
  void Complete(InGameMessage& mail, const Value& config) const override {
    mail.Type = InfiniteStreakLeagueEventReward;
    mail.Title = config["InboxTitle"].ToText();
    mail.SubTitle = config["InboxMessage"].ToText();
  }

  /// Neighbours bank their streak after each sitting.
  int ScoreOfWins(const Value& config, int wins, Dice& dice) const override {
    const Value::List& multipliers = config["Multipliers"].Items();
    int score = 0;
    for (int win = 0; win < wins && !multipliers.empty(); ++win) {
      std::size_t machine = std::min<std::size_t>(win, multipliers.size() - 1);
      score += MovesLeft(dice) * multipliers[machine].ToInt();
    }
    return score;
  }
};

/// Ranks by points that the game posts at each win. The record has their sum, in case a post is
/// lost. Its players have won all other levels.
class CupcakeRun : public LeagueKind {
 public:
  bool HasTiers() const override { return false; }
  std::optional<int> ScoreIn(const Value&, const Value& eventData) const override {
    const Value& won = eventData["progress"]["TROPHIES"];
    return won.IsNone() ? std::nullopt : std::optional(won.ToInt());
  }
  bool CanPost(const Value& config, int points) const override {
    return points == 0 || points == config["RegularLevelPoints"].ToInt() ||
           points == config["ExtremeLevelPoints"].ToInt();
  }
  const Value& Prizes(const Value& config, int) const override { return config["Rewards"]; }
  void Complete(InGameMessage& mail, const Value&) const override {
    mail.Type = CupcakeLeagueReward;
    mail.Title = "Title_End_Of_Content_League";
    mail.SubTitle = "Msg_End_Of_Content_League_Ended";
  }

  int ScoreOfWins(const Value& config, int wins, Dice& dice) const override {
    std::int64_t offset = std::max(config["ExtremeLevelOffset"].ToInt(), 1);
    int score = 0;
    for (int win = 0; win < wins; ++win) {
      bool isExtreme = dice.Range(0, offset) == 0;
      score += config[isExtreme ? "ExtremeLevelPoints" : "RegularLevelPoints"].ToInt();
    }
    return score;
  }
};

}  // namespace

const LeagueKind* LeagueKind::Of(const std::string& family) {
  static const CollectionLeague collection;
  static const StreakLeague streak;
  static const CupcakeRun cupcakes;
  static const std::map<std::string, const LeagueKind*> kinds{
      {"collectionLeagueEventConfig", &collection},
      {"infiniteStreakLeagueEventConfig", &streak},
      {"leagueEventConfig", &cupcakes}};
  auto found = kinds.find(family);
  return found == kinds.end() ? nullptr : found->second;
}

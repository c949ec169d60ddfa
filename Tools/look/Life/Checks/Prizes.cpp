#include "Tools/look/Life/Checks/Prizes.h"

#include <algorithm>
#include <array>
#include <utility>

namespace {

/// Records about prizes, and the ids that tell one prize from the next.
constexpr struct Prize {
  std::string_view record, type;  // `type` is its "..._event_type", if it has one
  std::array<std::string_view, 3> ids;
} PaidOnce[] = {
    {"quest_complete", "", {"quest_id_str"}},
    {"season_pass_claim_prize", "", {"event_id", "prize_level", "is_paid"}},
    {"first_time_win_streak", "prize_win", {"event_id", "current_tier", "current_iteration"}},
    {"progress_event", "win_progress_event", {"progress_event_id"}},
    {"single_player_league_event", "reward_claimed", {"league_id"}},
    {"attribution", "", {"transaction_id"}},  // what real money has bought
};

constexpr const char* LevelReward = "the reward of level ";
constexpr std::string_view OnceInALife[] = {"TUTORIAL_GIFT_", "CHAPTER_CHEST_", "INCENTIVIZED_",
                                            "CAKE_PRIZE_"};

bool IsOfType(const Value& says, std::string_view type) {
  return type.empty() || std::ranges::any_of(says.Entries(), [&](const auto& member) {
           return member.first.ends_with("event_type") && member.second == type;
         });
}

/// Empty for bundles that may come more than once.
std::string NameOfBundle(const Value& transaction) {
  std::string bundle = transaction["bundle_name"].ToText();
  bool isOfLevel = bundle.find("LEVEL_REWARD_BUNDLE") != bundle.npos;
  if (isOfLevel && transaction["current_game_mode"] == "default")
    return LevelReward + transaction["current_played_level"].ToText();
  bool isUnique =
      std::ranges::any_of(OnceInALife, [&](auto way) { return bundle.starts_with(way); });
  return isUnique ? bundle : "";
}

std::string NameOf(const GameRecords::Record& record) {
  if (record.event == "transaction") return NameOfBundle(record.says);
  auto prize = std::ranges::find_if(PaidOnce, [&](const Prize& each) {
    return each.record == record.event && IsOfType(record.says, each.type);
  });
  if (prize == std::end(PaidOnce)) return "";
  std::string name(prize->record);
  for (std::string_view id : prize->ids) {
    if (id.empty()) break;
    const std::string part = record.says[id].ToText();
    if (part.empty()) return "";
    name += " " + part;
  }
  return name;
}

}  // namespace

void Prizes::Hear(const GameRecords::Record& record) {
  std::string prize = NameOf(record);
  if (prize.empty()) return;
  if (prize.starts_with(LevelReward) && std::exchange(_isWinDoubled, false)) return;
  _latest.insert(prize);
  if (!_paid.insert(prize).second) _repeated.push_back("Paid twice: " + prize);
}

std::vector<std::string> Prizes::TakeRepeated() {
  _latest.clear();
  return std::exchange(_repeated, {});
}

void Prizes::ForgetLatest() {
  for (const std::string& prize : std::exchange(_latest, {})) _paid.erase(prize);
}

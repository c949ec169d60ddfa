#include "Tools/look/Life/Checks/Prizes.h"

#include <algorithm>
#include <utility>

namespace {

constexpr std::string_view OnceInALife[] = {"TUTORIAL_GIFT_", "CHAPTER_CHEST_", "INCENTIVIZED_"};

/// Empty for what may come as often as it likes.
std::string NameOf(const Value& transaction) {
  std::string bundle = transaction["bundle_name"].ToText();
  bool isOfLevel = bundle.find("LEVEL_REWARD_BUNDLE") != bundle.npos;
  if (isOfLevel && transaction["current_game_mode"] == "default")
    return "the reward of level " + transaction["current_played_level"].ToText();
  bool isUnique =
      std::ranges::any_of(OnceInALife, [&](auto way) { return bundle.starts_with(way); });
  return isUnique ? bundle : "";
}

}  // namespace

void Prizes::Hear(const GameRecords::Record& record) {
  std::string prize = record.event == "transaction" ? NameOf(record.says) : "";
  if (prize.empty()) return;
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

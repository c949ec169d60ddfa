#include "Scripts/Store/Ads/AdConfig.h"

#include <algorithm>

#include "Engine/Content/ContentCheck.h"
#include "Scripts/App/Core/Constants.h"
#include "Scripts/App/Core/DebugLog.h"
#include "Scripts/App/Core/RandomNumberManager.h"

namespace {

/// Items, and names that only the offering screens know.
const ContentNames rewards("reward of advertisements", [] {
  std::set<std::string> names = ContentCheck::Running()->NamesOf("item").all;
  names.insert({Constants::AdsLivesId, Constants::MovesId, "RANDOM_BOOSTER", "CHOSEN_BOOSTER"});
  return names;
});
/// Expects known names where `AddOneOf` finds amounts.
void ExpectRewards(const Value& choices) {
  for (const Value& further : choices.Items()) ExpectRewards(further);
  for (const auto& [name, choice] : choices.Entries()) {
    if (choice.IsNumber())
      ContentCheck::Running()->Expect("reward of advertisements",
                                      Value(name).WrittenAt(choice.Origin()));
    ExpectRewards(choice);
  }
}
const ContentUse randomRewards("remote/ads_cap", [](const Value& rules) {
  for (const auto& [placement, rule] : rules.Entries()) ExpectRewards(rule["RandomRewardMap"]);
});
const ContentReferences rules("remote/ads_cap", {{"*/RewardType", "reward of advertisements"},
                                                 {"*/MinQuest", "quest"}});

/// Adds a random entry: an amount, an entry of a further map, or one of each map in a list.
void AddOneOf(const ValueMap& choices, AdReward& reward) {
  if (choices.IsEmpty()) return;
  int picked = RandomNumberManager::Instance().Range(0, static_cast<int>(choices.Size()), false);
  const auto& [key, value] = choices.begin()[picked];
  if (value.IsNumber()) reward[key] += value.ToLong();
  if (value.IsMap()) AddOneOf(value.Entries(), reward);
  for (const Value& further : value.Items()) AddOneOf(further.Entries(), reward);
}

}  // namespace

AdReward AdConfig::GenerateAdReward() const {
  AdReward reward;
  if (!RandomRewardMap.Entries().IsEmpty())
    AddOneOf(RandomRewardMap.Entries(), reward);
  else if (RewardType.empty())
    DebugLog::LogWarning("[AdsManager] Can't generate ad reward. RewardType is empty.");
  else
    reward[RewardType] = std::max<std::int64_t>(RewardAmount, 0);
  return reward;
}

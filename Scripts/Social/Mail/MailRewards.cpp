// Gives the player what mail contains.

#include <algorithm>

#include "Engine/Data/Json.h"
#include "Scripts/Analytics/Store/TransactionAnalytics.h"
#include "Scripts/App/Core/Constants.h"
#include "Scripts/Data/Economy/EconomyManager.h"
#include "Scripts/Data/Economy/FreeBundle.h"
#include "Scripts/Data/Record/ThePlayer.h"
#include "Scripts/Social/Mail/MailPayload.h"
#include "Scripts/Social/MailManager.h"

namespace {

std::string AnalyticsNameOf(const std::string& source) {
  if (source.starts_with("InfiniteStreak")) return "jelly_beans_mail_reward";
  bool isBakeOff = source.starts_with("CollectionLeague") || source.starts_with("SinglePlayer");
  return isBakeOff ? "bake_off_mail_reward" : "generic_mail_reward";
}

/// Unlimited lives and boosters need no entry in the catalogue.
bool IsKnown(const std::string& itemId) {
  return itemId == Constants::UnlimitedLivesItemId ||
         std::ranges::count(Constants::UnlimitedPreLevelBoostersId(), itemId) > 0 ||
         EconomyManager::Instance().KnowsItem(itemId);
}

}  // namespace

bool MailManager::ExceedsCatalogue(const InGameMessage& mail) {
  const Value payload = MailPayload::AllowedIn(mail);
  const std::string bundle = payload[MailPayload::BundleId].ToText();
  if (!bundle.empty() && !EconomyManager::Instance().BundleExists(bundle)) return true;
  const Value rewards = ParseJson(payload[MailPayload::RewardMap].ToText("{}"));
  return std::ranges::any_of(rewards.Entries(),
                             [](const auto& reward) { return !IsKnown(reward.first); });
}

void MailManager::TryApplyBackendMailPayload(const Value& payload, const std::string& source) {
  TryApplyLifeReward(payload);
  TryApplyBundleReward(payload);
  TryApplyRewardMap(payload, source, false);
}

void MailManager::TryApplyLifeReward(const Value& payload) {
  std::optional<int> lives = MailPayload::IntegerIn(payload, MailPayload::Lives);
  if (!lives) return;
  ThePlayer().IncreaseLife(*lives);
  Events::Raise(PlayerLivesUpdatedEvent());
}

void MailManager::TryApplyBundleReward(const Value& payload) {
  const Value& bundleId = payload[MailPayload::BundleId];
  if (!bundleId.IsText()) return;
  int left = MailPayload::IntegerIn(payload, MailPayload::BundleQty).value_or(1);
  while (left > 0 && GiveFreeBundle(bundleId.ToText())) --left;
}

void MailManager::TryApplyRewardMap(const Value& payload, const std::string& source, bool silent) {
  if (!payload[MailPayload::RewardMap].IsText()) return;
  const Value& eventId = payload[MailPayload::EventId];
  ApplyRewardMap(MailPayload::RewardsOf(payload), eventId.IsText() ? eventId.ToText() : source,
                 silent);
}

void MailManager::ApplyRewardMap(const RewardMap& rewardMap, const std::string& source,
                                 bool silent) {
  ThePlayer().ApplyRewardFromMap(rewardMap);
  if (!silent) Events::Raise(PlayerInventoryUpdatedEvent());
  AnalyticsManager::RecordPurchaseBundle(AnalyticsNameOf(source), source, {}, rewardMap);
}

#include "Scripts/Analytics/LiveEvents/SeasonPassAnalytics.h"

#include "Scripts/Analytics/AnalyticsManager.h"
#include "Scripts/Analytics/Store/TransactionAnalytics.h"
#include "Scripts/App/Core/Constants.h"
#include "Scripts/LiveEvents/Framework/PlayerEventManager.h"
#include "Scripts/SeasonPass/SeasonPassEventManager.h"
#include "Scripts/Services/Remote/IsFeatureOn.h"

namespace {

using Kind = AnalyticsEventType;

/// The end of the last season, and claims of its prizes, can come while the next one runs.
bool CanBeOfLastSeason(Kind kind) {
  return kind == Kind::season_pass_end || kind == Kind::season_pass_claim_prize ||
         kind == Kind::season_pass_mega_prize_claim;
}

/// Adds the player's progress in the season, if there is one.
void RecordInSeason(Kind kind, const EventParams& own) {
  EventParams parameters;
  auto seasonPass = PlayerEventManager::Get<SeasonPassEventManager>();
  if (seasonPass && IsFeatureOn(FeatureGates::FeatureType::BAKING_PASS_EVENT)) {
    auto season =
        CanBeOfLastSeason(kind) ? seasonPass->CurrentOrPreviousEvent() : seasonPass->CurrentEvent();
    if (const PlayerEventData* data = season ? seasonPass->DataOf(season->Id) : nullptr)
      parameters = {{"season_pass_current_level", data->currentLevelIndex + 1},
                    {"season_pass_current_tier", season->GetTierIndex(data->currentLevelIndex)},
                    {"event_id", season->Id}};
  }
  parameters.Set(own);
  AnalyticsManager::RecordEvent(kind, std::move(parameters));
}

}  // namespace

void AnalyticsManager::RecordSeasonPassStart(const std::string& seasonId) {
  RecordInSeason(Kind::season_pass_start, {{"event_id", seasonId}});
}

void AnalyticsManager::RecordSeasonPassEnd(const std::string& seasonId, int unclaimedFree,
                                           int unclaimedPaid) {
  RecordInSeason(Kind::season_pass_end, {{"event_id", seasonId},
                                         {"unclaimed_prize_count_free", unclaimedFree},
                                         {"unclaimed_prize_count_paid", unclaimedPaid}});
}

void AnalyticsManager::RecordSeasonPassConvert(const std::string& seasonId, int unclaimedFree,
                                               int priceUsd, int priceCoins) {
  RecordInSeason(Kind::season_pass_convert, {{"event_id", seasonId},
                                             {"unclaimed_prize_count_free", unclaimedFree},
                                             {"price_usd", priceUsd},
                                             {"price_coins", priceCoins}});
}

void AnalyticsManager::RecordSeasonPassBadgesEarned(int badges, const std::string& levelDifficulty,
                                                    int multiplier) {
  RecordInSeason(Kind::season_pass_badges_earned, {{"badges_earned", badges},
                                                   {"level_difficulty", levelDifficulty},
                                                   {"bonus_badge_event_multiplier", multiplier},
                                                   {"level_attempt_id", LevelAttemptId()}});
}

void AnalyticsManager::RecordSeasonPassLevelStatus(const SeasonPassLevelStatus& status) {
  RecordInSeason(Kind::season_pass_level_status,
                 {{"required_badges_level_passed", status.requiredBadges},
                  {"level_completed", status.levelCompleted},
                  {"level_started", status.levelStarted},
                  {"unclaimed_prizes_paid", status.unclaimedPaid},
                  {"unclaimed_prizes_free", status.unclaimedFree},
                  {"wins_for_pass_level_completed", status.wins},
                  {"tier_completed", status.tierCompleted}});
}

void AnalyticsManager::RecordSeasonPassCompleteFinalLevel(int levels) {
  RecordInSeason(Kind::season_pass_level_complete_final, {{"total_season_levels", levels}});
}

void AnalyticsManager::RecordSeasonPassPrizeClaim(int level, int unclaimed, bool isEndOfSeason,
                                                  bool isPaid) {
  RecordInSeason(Kind::season_pass_claim_prize,
                 {{"is_paid", TrueOrFalse(isPaid)},
                  {"prize_level", level},
                  {"unclaimed_prize_count", unclaimed},
                  {"end_of_season_claim", TrueOrFalse(isEndOfSeason)}});
}

void AnalyticsManager::RecordSeasonPassMegaPrizeUnlock(int requiredBadges) {
  RecordInSeason(Kind::season_pass_mega_prize_unlock, {{"required_badges", requiredBadges}});
}
void AnalyticsManager::RecordSeasonPassMegaPrizeClaim(int requiredBadges) {
  RecordInSeason(Kind::season_pass_mega_prize_claim, {{"required_badges", requiredBadges}});
}

void AnalyticsManager::RecordSeasonPassBonusBadgeEventStart(const std::string& seasonId,
                                                            const std::string& bonusId,
                                                            int multiplier) {
  RecordInSeason(Kind::season_pass_bonus_badge_event_start,
                 {{"event_id", seasonId},
                  {"bonus_event_id", bonusId},
                  {"bonus_badge_event_multiplier", multiplier}});
}
void AnalyticsManager::RecordSeasonPassBonusBadgeEventEnd(const std::string& seasonId,
                                                          const std::string& bonusId) {
  RecordInSeason(Kind::season_pass_bonus_badge_event_end,
                 {{"event_id", seasonId}, {"bonus_event_id", bonusId}});
}

void AnalyticsManager::RecordTeamSeasonPassCoinCollect(int coins, const std::string& teammateId) {
  RecordPurchaseBundle("team_season_pass_coin_collect", "", {},
                       {{Constants::HardCurrencyId, coins}});
  RecordInSeason(Kind::team_season_pass_coin_collect,
                 {{"coins_collected", coins}, {"teammate_user_id", teammateId}});
}

#pragma once

#include <cstdint>
#include <functional>
#include <optional>
#include <string>

#include "Engine/Data/Enum.h"
#include "Engine/Data/Value.h"

class HeatMapProfile;
struct LevelEvent;

/// Named records of what happens in the game.
ENUM(AnalyticsEventType, app_event, auth_event, level_event, level_event_move_adjustments,
     startup_flow, gui_interaction, quest_complete, scripted_fsm, equip_item, offline_event,
     orientation_event, local_notification, local_notification_scheduled, trackerAttribution,
     league_event, error_log, ladder_event, progress_event, bonus_event, ad_event, social_event,
     device_stats, ftue_event, tos_event, sound_event, daily_calendar, transaction, item_received,
     item_spent, iap_start, iap_fail, iap_cancel, dialog_sequence, ad_cap_event, hot_streak_event,
     iap_sale_event, unlimited_lives_claim_event, piggy_bank_event, team_chat_message_sent,
     team_competition_event, team_kick_player, team_join, team_leader_event, team_leave,
     team_lives_event, team_report_player, team_task_event, team_invite_sent, team_invite_update,
     team_promote_new_leader, team_role_change, team_nudge_player, notice_event,
     single_player_league_event, max_spend_update, ten_layer_ladder_event, out_of_moves_popup,
     iap_starter_sale_start, iap_starter_sale_start_last_chance, iap_starter_sale_purchased,
     churn_intervention_level_start, churn_intervention_received, out_of_coins_deal_show,
     out_of_coins_deal_rewarded, tap_to_view_board, welcome_back_reward, remote_config_info,
     remote_config_value, level_start_color_weight, dynamic_level_weight_adjust,
     dynamic_level_config_color_weight, season_pass_convert, season_pass_start, season_pass_end,
     season_pass_bonus_badge_event_start, season_pass_bonus_badge_event_end,
     season_pass_badges_earned, season_pass_level_status, season_pass_level_complete_final,
     season_pass_claim_prize, season_pass_mega_prize_unlock, season_pass_mega_prize_claim,
     team_season_pass_coin_collect, locked_offer_sale, energy_variant, title_screen_prelevel_show,
     title_screen_prelevel_exit, title_screen_prelevel_start, framerate_session,
     framerate_map_scene, framerate_board_scene, initialization_pooling_manager,
     initialization_game_board, initialization_popup, framerate_popup, automatic_sale_start,
     automatic_sale_purchased, hamster_long_tap, hamster_outfit_change, lives_popup,
     first_time_win_streak, heat_map, post_level_win, infinite_streak_league_event, command_timeout,
     decorator_event, hyperlink_campaign_show, hyperlink_campaign_popup_click)

/// Records what happens in the game, for its makers.
namespace AnalyticsManager {

void Initialize();

/// Parameters are truth values, numbers and texts. The defaults name the game's version and the
/// user; the common ones lives, progress, coins and the running level. Until the service is ready,
/// events wait for the next sign-in.
void RecordEvent(AnalyticsEventType type, ValueMap eventParams, bool includeCommonAnalytics = true,
                 bool includeDefaultParams = true);
/// The kinds of play that are running, as in "DEFAULT,LEAGUE".
std::string GetReportableMetaGameModes();

/// What the player has tried while offline, or how long that lasted; what is empty is left out.
struct OfflineDetails {
  std::string itemId, bundleId, productId, context;
  std::optional<bool> timeout, syncRequired;
  std::optional<float> offlineSessionTime;  ///< seconds
};
void RecordOfflineEvent(const OfflineDetails& details);
void RecordToSEvent(const std::string& eventType, const std::string& playerCountryCode);

void RecordNoticeEvent(const std::string& key, bool enabled);
void RecordAccountDeletionEvent(const std::string& guiClass, const std::string& interaction);
void RecordScreenChange(const std::string& sceneName);
void RecordDeviceStatsEvent();
void RecordErrorlogEvent(const std::string& error, const std::string& stackTrace);
void RecordSessionFrameRate(double frameRate);
void RecordMapFrameRate(double average, double lowest);
void RecordPoolingManagerInitTime(double time);
void RecordGameBoardInitTime(double time);
void RecordCommandTimeout(const std::string& commandType, std::int64_t timeoutMs);
void RecordPopupInitTime(const std::string& key, double time, double frameRate,
                         int instantiationCount);
void RecordPopupFrameRate(const std::string& key, double frameRate, double duration);

// Of the running level.
void RecordLevelStartColorWeights(const std::string& levelAttemptId,
                                  const std::vector<float>& colorWeights);
void RecordBoardFrameRate(double average, double lowest);
void RecordHeatMapEvent(const HeatMapProfile& profile);
/// Keeps count of how often the moves of this attempt have run out.
void OnLevelEvent(const LevelEvent& event);
void ClearLevelParams();

/// Takes all records as they are given, in place of the service; for tests.
void SetRecorder(std::function<void(AnalyticsEventType, const ValueMap&)> recorder);

}  // namespace AnalyticsManager

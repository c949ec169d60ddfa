#pragma once

#include <functional>
#include <string>

#include "Engine/Data/Enum.h"
#include "Scripts/Analytics/EventParams.h"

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

/// Records what happens in the game, for its makers. Each family of events has a file of recorders
/// in a folder here; see `README.md`.
namespace AnalyticsManager {

using enum AnalyticsEventType;

void Initialize();

/// Default parameters are the game's version and the user. Common ones are lives, progress, coins
/// and the running level. Both replace an event's own. Until the service is ready, events wait for
/// the next sign-in.
void RecordEvent(AnalyticsEventType type, EventParams eventParams = {},
                 bool includeCommonAnalytics = true, bool includeDefaultParams = true);
void RecordScreenChange(const std::string& sceneName);

/// The kinds of play that are running, as in "DEFAULT,LEAGUE".
std::string GetReportableMetaGameModes();
/// The id of the running or last attempt; empty once the map is shown again.
std::string LevelAttemptId();

/// For tests: `recorder` gets all events instead of the service, with only their own parameters.
void SetRecorder(std::function<void(AnalyticsEventType, const ValueMap&)> recorder);

}  // namespace AnalyticsManager

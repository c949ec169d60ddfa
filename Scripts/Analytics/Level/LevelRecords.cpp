#include "Scripts/Analytics/Level/LevelRecords.h"

#include "Engine/Time/Clock.h"
#include "Scripts/Analytics/AnalyticsManager.h"
#include "Scripts/Analytics/Leagues/CupcakeRunAnalytics.h"
#include "Scripts/Analytics/Level/RunningLevel.h"
#include "Scripts/App/Core/Constants.h"
#include "Scripts/App/Core/RandomNumberManager.h"
#include "Scripts/App/Core/Utilities/StringExtensions.h"
#include "Scripts/App/Root/GameManager.h"
#include "Scripts/Board/Model/Levels/LevelDataManager.h"
#include "Scripts/Board/Model/Levels/LevelManager.h"
#include "Scripts/Board/Pieces/Boosters/Booster.h"
#include "Scripts/Board/Pieces/Boosters/BoosterTraits.h"
#include "Scripts/Board/Session/BoardEvents.h"
#include "Scripts/Board/Session/BoardManager.h"
#include "Scripts/Data/Record/PlayerKeyValue.h"
#include "Scripts/Data/Record/ThePlayer.h"
#include "Scripts/LiveEvents/CakeParty/LadderEventManager.h"
#include "Scripts/LiveEvents/CupcakeRun/LeagueEventManager.h"
#include "Scripts/LiveEvents/Framework/PlayerEventManager.h"
#include "Scripts/LiveEvents/SweetMine/TenLayerLadderEventManager.h"
#include "Scripts/Services/Remote/ExperimentManager.h"
#include "Scripts/Store/GameStoreUtils.h"

namespace AnalyticsManager {
namespace {

/// The parameters that all records of a level have.
EventParams OfLevel(const LevelEvent& event, const char* type) {
  return {{"level_attempt_id", event.LevelAttemptId},
          {"level_event_type", type},
          {"meta_game_mode", GetReportableMetaGameModes()}};
}

/// Records how a player who is stuck gets more moves.
void RecordLevelAdjustments(const LevelEvent& event) {
  using PlayerKeyValue::Key;
  const auto& config = ExperimentManager::Instance().LevelAdjustAfterNAttemptsConfig();
  auto level = LevelManager::Instance().CurrentLevelInfo();
  if (!config || !level) return;
  RecordEvent(level_event_move_adjustments,
              {{"level_attempt_id", event.LevelAttemptId},
               {"start_moves", event.MovesRemaining},
               {"meta_game_mode", GetReportableMetaGameModes()},
               {"level_attempt_threshhold_config", config->LevelAttemptThreshold},  // old spelling
               {"move_adjustment_config", config->MoveAdjustment},
               {"level_id_over_threshold",
                PlayerKeyValue::GetIntValue(Key::LastPlayedLevelOverLevelAttemptThreshold, -1)},
               {"over_threshold_attempt_time",
                PlayerKeyValue::GetStringValue(Key::LastPlayedLevelOverLevelAttemptTime)},
               {"current_level_move_adjustment", level->LevelMoveAdjustment},
               {"original_start_moves", event.MovesRemaining - level->LevelMoveAdjustment}});
}

/// "MATCH4" for MATCH4_RANDOM_REPLACEMENT, "UNLIMITED" for one that costs nothing.
std::string ShortNameOf(BoosterType booster) {
  std::string name = ToText(booster);
  return name.substr(0, name.find('_'));
}

void AddPrelevelBoosters(EventParams& info, RunningLevel& level) {
  if (!BoardManager::Exists()) return;
  for (BoosterType booster : BoardManager::Instance()->PrelevelBoosters) {
    info.Increment("booster_" + StringExtensions::ToLower(ShortNameOf(booster)));
    info["assisted"] = TrueOrFalse(true);
    level.MarkAssisted();
  }
}

template <class Ladder>
int StepOf(int levelId) {
  auto ladder = PlayerEventManager::Get<Ladder>();
  return ladder ? ladder->GetLevelDisplayNumber(levelId) : 0;
}

/// The number that the player sees.
int DisplayLevelId(const LevelEvent& event) {
  using enum MetaGameMode;
  if (PlayerEventManager::Exists()) {
    if (HasAny(event.MetaGameMode, LADDER)) return StepOf<LadderEventManager>(event.LevelID);
    if (HasAny(event.MetaGameMode, TLL)) return StepOf<TenLayerLadderEventManager>(event.LevelID);
    if (HasAny(event.MetaGameMode, LEAGUE)) return event.LeagueLevelDisplayId;
  }
  return event.LevelID;
}

void RecordVariant(const LevelEvent& event, RunningLevel& level) {
  level.Variant.Set({{"start_moves", event.MovesRemaining}, {"level_variant", event.Variant}});
  AddObjectives(level.Variant);
  RecordEvent(level_event, level.Variant);
}

void RecordLeagueLevel(const LevelEvent& event) {
  EventParams params = OfLevel(event, "start_league_info");
  params.Set({{"league_level", true},
              {"league_id", event.LeagueId},
              {"league_level_display_id", event.LeagueLevelDisplayId}});
  RecordEvent(level_event, std::move(params));

  auto league = PlayerEventManager::Get<LeagueEventManager>();
  RecordLeagueEvent("start_league_level", event.LeagueId,
                    {.leagueProgression = event.LeagueLevelDisplayId,
                     .partitionId = league && league->Data() ? league->Data()->PartitionId : "",
                     .levelAttemptId = event.LevelAttemptId});
}

void RecordEventLevel(const LevelEvent& event) {
  using enum MetaGameMode;
  if (HasAny(event.MetaGameMode, LEAGUE)) RecordLeagueLevel(event);
  if (HasAny(event.MetaGameMode, LADDER)) {
    EventParams params = OfLevel(event, "start_ladder_info");
    params.Set({{"ladder_level", true}, {"ladder_event_id", event.LadderEventId}});
    RecordEvent(level_event, std::move(params));
  }
  if (HasAny(event.MetaGameMode, TLL)) {
    EventParams params = OfLevel(event, "start_ten_layer_ladder_info");
    params.Set({{"ten_layer_ladder_level", true},
                {"ten_layer_ladder_event_id", event.TenLayerLadderEventId}});
    RecordEvent(level_event, std::move(params));
  }
}

/// "4,L" while rockets and bombs cost nothing.
std::string GetUnlimitedBoosters() {
  std::string letters;
  for (const std::string& id : Constants::UnlimitedPreLevelBoostersId()) {
    BoosterType booster = ParseEnum<BoosterType>(id).value();
    if (!Booster::IsActive(booster)) continue;
    if (!letters.empty()) letters += ',';
    letters += ShortNameOf(Booster::NoUnlimitedAlias(booster)).back();
  }
  return letters;
}

void RecordStart(const LevelEvent& event, float now) {
  EventParams params = OfLevel(event, "start");
  params.Set({{"mla_enabled_count", 0},
              {"applied_move_delta", event.AppliedMoveDelta},
              {"session_adjustment_applied", event.IsSessionAdjustmentApplied},
              {"start_time_sec", now},
              {"infinite_prelevel_boosters", GetUnlimitedBoosters()}});
  if (PlayerPersistenceManager::IsPlayerLoaded()) params["player_rank"] = PlayerRecord().playerRank;
  if (GameManager::Exists()) {
    const LevelDataManager& levels = LevelDataManager::Instance();
    params.Set({{"data_variant", levels.GetVariant(event.LevelID)},
                {"level_data_hash", levels.GetLevelHash(event.LevelID)}});
  }
  RecordEvent(level_event, std::move(params));
}

}  // namespace

void RecordMovesHistory(const LevelEvent& event) {
  EventParams params = OfLevel(event, "moves_history");
  params.Set({{"moves_made", event.MovesMade}, {"moves_remaining", event.MovesRemaining}});
  if (PlayerPersistenceManager::Exists()) {
    for (const BoosterTraits& booster : BoosterTraits::All()) {
      if (booster.firstLevel == 0) continue;  // nobody owns what is only granted
      std::string item = GameStoreUtils::GetItemIdForBoosterType(booster.kind);
      params[ToText(booster.kind)] = ThePlayer().GetItemBalance(item);
    }
  }
  AddObjectives(params);
  RecordEvent(level_event, std::move(params));
}

void RecordLevelStart(const LevelEvent& event, RunningLevel& level) {
  RecordMovesHistory(event);
  RecordLevelAdjustments(event);

  level.Level = OfLevel(event, "start");
  level.Bonus = OfLevel(event, "start_bonus");
  level.Variant = OfLevel(event, "start_variant");
  level.OutOfMovesScreen = {{"level_attempt_id", event.LevelAttemptId}};

  EventParams info = OfLevel(event, "start_level_info");
  AddObjectives(info, "start_obj_");
  AddPrelevelBoosters(info, level);
  RecordVariant(event, level);
  info.Set(
      {{"start_moves", event.MovesRemaining},
       {"board_session_seed", ToText(RandomNumberManager::Instance().CurrentBoardSessionSeed())},
       {"display_level_id", DisplayLevelId(event)},
       {"level_difficulty", event.LevelDifficulty},
       {"level_game_mode", event.LevelGameMode}});
  RecordEvent(level_event, std::move(info));

  RecordEventLevel(event);
  auto now = static_cast<float>(Clock::Unscaled());
  level.Level["start_time_sec"] = now;
  RecordStart(event, now);
}

}  // namespace AnalyticsManager

#include "Scripts/Analytics/Level/LevelAnalytics.h"

#include "Engine/Core/Format.h"
#include "Engine/Core/Reset.h"
#include "Scripts/Analytics/AnalyticsManager.h"
#include "Scripts/Analytics/App/AttributionAnalytics.h"
#include "Scripts/Analytics/BackendLimits.h"
#include "Scripts/Analytics/FlagNames.h"
#include "Scripts/Analytics/Level/HeatMapProfile.h"
#include "Scripts/Analytics/Level/LevelRecords.h"
#include "Scripts/Analytics/Level/RunningLevel.h"
#include "Scripts/Board/Pieces/Boosters/Booster.h"
#include "Scripts/Board/Session/BoardEvents.h"
#include "Scripts/Map/Regions/MapEvents.h"

namespace AnalyticsManager {
namespace {

RunningLevel level;
std::string levelAttemptId;
const Reset resetLevelAnalytics([] {
  ClearLevelParams();
  levelAttemptId.clear();
});

void OnMovePurchased(const LevelEvent& event) {
  level.MarkAssisted();
  for (EventParams* params : {&level.Level, &level.Variant, &level.OutOfMovesScreen})
    params->Increment("moves_purchased");
  RecordMovesHistory(event);
}

void CountCreatedBonus(const LevelEvent& event) {
  if (!event.BonusTypes.empty())
    level.Bonus.Increment("bonus_created_" + ToText(event.BonusTypes.front()));
}

/// "combo_MatchFour_MatchL"
void CountCombo(const LevelEvent& event) {
  std::string name = "combo_" + NamesOfFlags(event.ComboType);
  for (std::size_t gap; (gap = name.find(", ")) != name.npos;) name.replace(gap, 2, "_");
  level.Bonus.Increment(name);
}

void CountPlayedBonuses(const LevelEvent& event) {
  for (BoardPieceType bonus : event.BonusTypes) {
    if (bonus != BoardPieceType::BonusCombo) level.Bonus.Increment("bonus_played_" + ToText(bonus));
  }
}

void OnLevelUpdate(const LevelEvent& event) {
  level.Level["level_event_type"] = ToText(event.Type);
  level.Bonus["level_event_type"] = ToText(event.Type) + "_bonus";
  RecordMovesHistory(event);
  RecordEvent(level_event, level.Level);
  RecordEvent(level_event, level.Bonus);
}

void RecordLevel() {
  for (const EventParams* params : {&level.Level, &level.Bonus, &level.Variant})
    RecordEvent(level_event, *params);
}

void OnOutOfMoves(const LevelEvent& event) {
  for (EventParams* params : {&level.Level, &level.Variant, &level.OutOfMovesScreen})
    params->Increment("out_of_moves");
  level.NameRecords(ToText(event.Type));
  level.SetMovesMade(event);
  level.SetMovesRemaining(event);
  level.UpdateObjectives();
  AddObjectives(level.OutOfMovesScreen);
  level.SetPlayTime();
  RecordLevel();
}

void OnLevelEnd(const LevelEvent& event) {
  level.NameRecords(ToText(event.Type));
  level.UpdateObjectives();
  level.SetPlayTime();
  level.Level.Remove("start_time_sec");
  RecordLevel();
  using enum MetaGameMode;
  if (event.Type == LevelEvent::EventType::Success &&
      !HasAny(event.MetaGameMode, LEAGUE | LADDER | TLL)) {
    TrackAttributionLevelComplete(event.LevelID);
  }
  ClearLevelParams();
}

void OnLevelEvent(const LevelEvent& event) {
  switch (event.Type) {
    case LevelEvent::EventType::Start:
      ClearLevelParams();  // of a level that a restart of the game has cut short
      levelAttemptId = event.LevelAttemptId;
      return RecordLevelStart(event, level);
    case LevelEvent::EventType::MovePurchased:
      return OnMovePurchased(event);
    case LevelEvent::EventType::LevelComplete:
      level.SetMovesMade(event);
      return level.SetMovesRemaining(event);
    case LevelEvent::EventType::Shuffle:
      return level.Level.Increment("board_shuffle");
    case LevelEvent::EventType::BonusCreatedByMatching:
      return CountCreatedBonus(event);
    case LevelEvent::EventType::BonusPlayed:
      return CountPlayedBonuses(event);
    case LevelEvent::EventType::ComboPlayed:
      return CountCombo(event);
    case LevelEvent::EventType::OutOfMoves:
      return OnOutOfMoves(event);
    case LevelEvent::EventType::Quit:
      level.SetMovesRemaining(event);
      [[fallthrough]];
    case LevelEvent::EventType::Fail:
      level.SetMovesMade(event);
      [[fallthrough]];
    case LevelEvent::EventType::Success:
      return OnLevelEnd(event);
    case LevelEvent::EventType::MlaActivated:
      return level.Level.Increment("mla_enabled_count");
    case LevelEvent::EventType::LevelUpdate:
      return OnLevelUpdate(event);
    case LevelEvent::EventType::MoveMade:
      return RecordMovesHistory(event);
    case LevelEvent::EventType::BonusPlaced:
    case LevelEvent::EventType::SingleTap:
    case LevelEvent::EventType::BoosterPlayed:
      return;
  }
}

void OnBoosterEvent(const BoosterEvent& event) {
  if (event.Event == BoosterEvent::EventType::BOOSTER_EXECUTED) level.MarkAssisted();
}

void MapSceneLoaded(const MapSceneLoadedEvent&) { levelAttemptId.clear(); }

}  // namespace

void ListenToLevels() {
  Events::AddListener(OnBoosterEvent);
  Events::AddListener(OnLevelEvent);
  Events::AddListener(MapSceneLoaded);
}

std::string LevelAttemptId() { return levelAttemptId; }

void ClearLevelParams() { level = {}; }

void OnShowOutOfMovesPopup(const std::string& popupType,
                           const std::vector<std::string>& imagesShown) {
  EventParams& params = level.OutOfMovesScreen;
  params["out_of_moves_popup_type"] = popupType;
  int room = BackendLimits::EventParametersCount - BackendLimits::CommonParamsCount -
             static_cast<int>(params.Size());
  for (int i = 0; i < std::min<int>(room, std::ssize(imagesShown)); ++i)
    params[Format("img_{0}", i)] = imagesShown[static_cast<std::size_t>(i)];
  RecordEvent(out_of_moves_popup, params);
}

void RecordHeatMapEvent(const HeatMapProfile& profile) {
  EventParams params{{"level_attempt_id", UnlessEmpty(LevelAttemptId())}};
  if (const Value* count = level.Level.Find("out_of_moves")) params["out_of_moves"] = *count;
  profile.AddBlockers(params);
  profile.AddHeatMap(params);
  RecordEvent(heat_map, std::move(params), false, false);
}

}  // namespace AnalyticsManager

#pragma once

#include "Engine/Data/Records.h"
#include "Scripts/Board/Session/BoardEvents.h"
#include "Scripts/Data/Record/PlayerEventData.h"
#include "Scripts/LiveEvents/Framework/PlayerEventManager.h"
#include "Scripts/SeasonPass/SeasonPassEventManager.h"
#include "Tests/Scripts/Data/PlayerTest.h"

/// A player of level 40 with small seasons of four levels, each a day long.
class SeasonPassTest : public PlayerTest {
 protected:
  static constexpr std::int64_t Day = 24 * Hour;

  void SetUp() override {
    game.KeepCalm();
    PlayerTest::SetUp();
    PlayerRecord().maxLevelId = 40;
  }
  static SeasonPassEventManager& Manager() {
    return *PlayerEventManager::Get<SeasonPassEventManager>();
  }
  static const PlayerEventData& Reached() { return *Manager().CurrentEventData(); }

  /// A season that begins in `startDays`.
  static SeasonPassEventConfig Season(const std::string& id, double startDays = 0) {
    SeasonPassEventConfig season;
    season.Id = id;
    season.StartTimeUtc = Now() + static_cast<std::int64_t>(startDays * Day);
    season.EndTimeUtc = season.StartTimeUtc + Day;
    season.UnlockLevelId = 32;
    season.Theme = "Default";
    season.BundleId = "SEASON_PASS_499";
    season.PremiumMaxLives = 8;
    season.LevelBadges = {
        .HardLevelFirstAttempt = 6, .HardLevel = 4, .LevelFirstAttempt = 3, .Level = 2};
    season.MaxLevelNumbersPerTiers = {2, 4};
    season.MegaPrize = {
        .RequiredBadges = 50, .PrizePool = {"SEASON_GRAND_1"}, .CorePrize = "SEASON_GRAND_CORE"};
    for (int required : {0, 10, 10, 20})
      season.Levels.push_back({.RequiredBadges = required,
                               .Paid = {.Prize = "SEASON_COINS_250"},
                               .Free = {.Prize = "SEASON_COINS_50"}});
    return season;
  }
  /// Takes the seasons as from the start-up record.
  static void Take(const std::vector<SeasonPassEventConfig>& seasons) {
    Value::List list;
    for (const auto& season : seasons) list.push_back(ToValue(season));
    PlayerEventManager::Instance()->OnEventConfigFetched(
        ValueMap{{"bakingPassEventConfig", std::move(list)}});
  }
  static void Begin(int level) {
    Events::Raise(LevelEvent{.Type = LevelEvent::EventType::Start, .LevelID = level});
  }
  static void Win(int level = 41) {
    Begin(level);
    Events::Raise(LevelEvent{.Type = LevelEvent::EventType::Success, .LevelID = level});
  }
};

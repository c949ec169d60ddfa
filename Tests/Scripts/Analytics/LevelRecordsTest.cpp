#include <set>

#include <gmock/gmock.h>

#include "Engine/Input/Fingertip.h"
#include "Scripts/Analytics/AnalyticsManager.h"
#include "Scripts/Analytics/Level/LevelAnalytics.h"
#include "Scripts/Board/Session/BoardEvents.h"
#include "Scripts/Board/Session/BoardManager.h"
#include "Scripts/Data/Record/ThePlayer.h"
#include "Scripts/LevelEditor/BoardFinger.h"
#include "Scripts/Map/Regions/MapEvents.h"
#include "Tests/Backend/TestBackend.h"
#include "Tests/Scripts/Board/LoadLevel.h"

namespace {

using testing::ElementsAre;
using Type = LevelEvent::EventType;

class LevelRecordsTest : public BackendTest {
 protected:
  void SetUp() override {
    game.KeepCalm();
    ASSERT_TRUE(game.StartToMap());
  }

  void Load(const LevelSketch& sketch) {
    LoadLevel(sketch.Profile());
    board.AwaitFirstMove();
  }
  /// The kinds of the level's records since the last call.
  std::vector<std::string> TakeKinds() {
    std::vector<std::string> kinds;
    for (const auto& event : EventsOf("level_event"))
      kinds.push_back(event.Parameters.Find("level_event_type")->ToText());
    return {kinds.begin() + std::exchange(_taken, kinds.size()), kinds.end()};
  }
  Value Last(const std::string& kind) const {
    Value last;
    for (const auto& event : EventsOf("level_event")) {
      if (*event.Parameters.Find("level_event_type") == Value(kind)) last = event.Parameters;
    }
    return last;
  }

  Fingertip finger{game};
  BoardFinger board{finger};

 private:
  std::size_t _taken = 0;
};

TEST_F(LevelRecordsTest, AWonLevelIsToldFromItsStartToItsEnd) {
  using enum BoosterType;
  ThePlayer().LastPlayedLevel().PrelevelBoosters = {MATCH4_RANDOM_REPLACEMENT,
                                                    MATCH5_RANDOM_REPLACEMENT};
  Load(LevelSketch({"R R oo B B", "R R oo B B"}).Moves(20).Objective("RED_PIECE", 4));
  EXPECT_THAT(TakeKinds(),
              ElementsAre("moves_history", "start_variant", "start_level_info", "start"));
  Value info = Last("start_level_info");
  EXPECT_EQ(info["booster_match4"], 1);
  EXPECT_EQ(info["booster_match5"], 1);
  EXPECT_EQ(info["assisted"], "True");
  EXPECT_EQ(info["start_obj_0"], 4);
  EXPECT_EQ(info["current_played_level"], "1");

  Events::Raise(LevelEvent{.Type = Type::Shuffle});
  Events::Raise(LevelEvent{.Type = Type::Shuffle});
  Events::Raise(LevelEvent{.Type = Type::MoveMade, .MovesRemaining = 19, .MovesMade = 1});
  Events::Raise(LevelEvent{.Type = Type::LevelComplete, .MovesRemaining = 18, .MovesMade = 2});
  Events::Raise(LevelEvent{.Type = Type::Success});
  EXPECT_THAT(TakeKinds(),
              ElementsAre("moves_history", "Success", "Success_bonus", "Success_variant"));
  Value end = Last("Success");
  EXPECT_EQ(end["board_shuffle"], 2);
  EXPECT_EQ(end["moves_remaining"], 18);
  EXPECT_GT(end["play_time_sec"].ToReal(), 0);

  std::set<std::string> attempts;
  for (const auto& event : EventsOf("level_event"))
    attempts.insert(event.Parameters.Find("level_attempt_id")->ToText());
  EXPECT_EQ(attempts.size(), 1u);
  EXPECT_EQ(AnalyticsManager::LevelAttemptId(), *attempts.begin()) << "what follows has it too";
  Events::Raise(MapSceneLoadedEvent());
  EXPECT_EQ(AnalyticsManager::LevelAttemptId(), "");
}

TEST_F(LevelRecordsTest, BonusesMovesAndTheirOffersAreCountedUntilTheEnd) {
  Load(LevelSketch({"R R oo B B"}).Moves(9).Objective("RED_PIECE", 2));
  using enum BoardPieceType;
  Events::Raise(LevelEvent{.Type = Type::BonusCreatedByMatching, .BonusTypes = {HMatchFour}});
  Events::Raise(LevelEvent{.Type = Type::BonusCreatedByMatching});
  Events::Raise(LevelEvent{.Type = Type::BonusPlayed, .BonusTypes = {MatchL, BonusCombo, MatchL}});
  Events::Raise(LevelEvent{.Type = Type::ComboPlayed,
                           .ComboType = ComboMatchType::MatchFour | ComboMatchType::MatchL});
  Events::Raise(LevelEvent{.Type = Type::OutOfMoves, .MovesMade = 9});
  Events::Raise(LevelEvent{.Type = Type::MovePurchased, .MovesRemaining = 5, .MovesMade = 9});
  EXPECT_EQ(Last("OutOfMoves")["out_of_moves"], 1);

  AnalyticsManager::OnShowOutOfMovesPopup("2", std::vector<std::string>(30, "Cake"));
  const ValueMap offer = EventsOf("out_of_moves_popup").at(0).Parameters;
  EXPECT_EQ(offer.Size(), 25u);
  EXPECT_EQ(*offer.Find("moves_purchased"), 1);

  Events::Raise(LevelEvent{.Type = Type::Quit, .MovesRemaining = 3, .MovesMade = 11});
  const Value bonus = Last("Quit_bonus"), end = Last("Quit");
  EXPECT_EQ(bonus["bonus_created_HMatchFour"], 1);
  EXPECT_EQ(bonus["bonus_played_MatchL"], 2);
  EXPECT_EQ(bonus["bonus_played_BonusCombo"], Value());
  EXPECT_EQ(bonus["combo_MatchFour_MatchL"], 1);
  EXPECT_EQ(end["assisted"], "True");
  EXPECT_EQ(end["moves_remaining"], 3);

  Events::Raise(LevelEvent{.Type = Type::Start});
  Events::Raise(LevelEvent{.Type = Type::Fail});
  EXPECT_EQ(Last("Fail")["moves_purchased"], Value()) << "a new attempt begins from nothing";
}

/// Boards run faster than the clock.
TEST_F(LevelRecordsTest, TheFrameRateIsThatOfRealSecondsInFrontOfThePlayer) {
  Load(LevelSketch({"R R oo B B"}).Moves(9).Objective("RED_PIECE", 2));
  game.StepSeconds(3);
  game.Hide();
  game.ShowAfter(600);
  game.StepSeconds(3);
  BoardManager::Instance()->QuitBoard(false);
  game.StepSeconds(3);
  const auto rates = EventsOf("framerate_board_scene");
  ASSERT_EQ(rates.size(), 1u);
  for (const char* rate : {"average_framerate", "lowest_framerate"})
    EXPECT_NEAR(rates[0].Parameters.Find(rate)->ToReal(), 60, 1) << rate;
}

}  // namespace

#include <gmock/gmock.h>

#include "Scripts/Board/Pieces/Boosters/Booster.h"
#include "Tests/Scripts/Board/TestBoard.h"

namespace {

using enum BoosterType;
using testing::AnyOf;

/// A bomb beside the line gives the board a move.
std::string AfterBoosters(const std::string& line, std::vector<BoosterType> boosters) {
  LevelSketch level = LevelSketch(Rows{"oo # " + line}).Colors("G").Mode(GameMode::None);
  TestBoard board(level);
  board.Start(level.Profile(), 1, std::move(boosters));
  board.ComeToRest();
  return board.Tokens()[0].substr(5);
}

TEST(ReplacementBooster, PutsItsBonusesInPlaceOfFreePlainPieces) {
  EXPECT_EQ(AfterBoosters("[R]1 R k1", {MATCHL_RANDOM_REPLACEMENT}), "[R]1 oo k1");
  EXPECT_EQ(AfterBoosters("R", {UNLIMITED_MATCH5_RANDOM_REPLACEMENT}), "*G");
  EXPECT_THAT(AfterBoosters("R B", {MATCH4_RANDOM_REPLACEMENT}), AnyOf("-- ||", "|| --"));
  EXPECT_THAT(AfterBoosters("R [B]1", {MATCH4_RANDOM_REPLACEMENT_SINGLE}),
              AnyOf("-- [B]1", "|| [B]1"));
  EXPECT_EQ(AfterBoosters("R", {MATCH4_RANDOM_REPLACEMENT, MATCH4_RANDOM_REPLACEMENT_SINGLE}), "R");
  EXPECT_EQ(AfterBoosters("R B G", std::vector(3, MATCHL_RANDOM_REPLACEMENT)), "oo oo oo");
}

TEST(ReplacementBooster, ComesAndIsRecordedOnceThoughABreakerLeavesTheMovesAsTheyAre) {
  LevelSketch level = LevelSketch({"k1 R R R R"}).Mode(GameMode::None);
  TestBoard board(level);
  board.Start(level.Profile(), 1, {MATCHL_RANDOM_REPLACEMENT});
  board.UseBreaker(SINGLE_BREAKER, {0, 0});
  EXPECT_EQ(board.Grid().FindBonusPieces().size(), 1u);
  EXPECT_THAT(board.Manager()->CurrentRecording(), testing::EndsWith("|PB1001B00010000"));
}

TEST(ReplacementBooster, AnUnlimitedItemIsKnownByItsPlainKind) {
  const std::pair<std::string, const char*> cases[] = {
      {"UNLIMITED_MATCHL_RANDOM_REPLACEMENT", "MATCHL_RANDOM_REPLACEMENT"},
      {"1011", "MATCHL_RANDOM_REPLACEMENT"},
      {"5", "5"},
      {"unlimited_matchl_random_replacement", "unlimited_matchl_random_replacement"},
      {"HARD_CURRENCY", "HARD_CURRENCY"}};
  for (const auto& [id, plain] : cases) EXPECT_EQ(Booster::NoUnlimitedAlias(id), plain);
}

}  // namespace

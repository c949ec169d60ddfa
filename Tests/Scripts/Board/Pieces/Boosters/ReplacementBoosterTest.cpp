#include <gmock/gmock.h>

#include "Scripts/Board/Pieces/Boosters/Booster.h"
#include "Tests/Scripts/Board/TestBoard.h"

namespace {

using enum BoosterType;
using testing::AnyOf;
using testing::ElementsAre;

Rows AfterBoosters(const char* line, std::vector<BoosterType> boosters) {
  LevelSketch level = LevelSketch({line}).Colors("G").Mode(GameMode::None);
  TestBoard board(level);
  board.Start(level.Profile(), 1, std::move(boosters));
  board.ComeToRest();
  return board.Tokens();
}

TEST(ReplacementBooster, PutsItsBonusesInPlaceOfFreePlainPieces) {
  auto either = [](auto... lines) { return ElementsAre(AnyOf(lines...)); };
  EXPECT_THAT(AfterBoosters("[R]1 R k1", {MATCHL_RANDOM_REPLACEMENT}), either("[R]1 oo k1"));
  EXPECT_THAT(AfterBoosters("R k1", {UNLIMITED_MATCH5_RANDOM_REPLACEMENT}), either("*G k1"));
  EXPECT_THAT(AfterBoosters("R B", {MATCH4_RANDOM_REPLACEMENT}), either("-- ||", "|| --"));
  EXPECT_THAT(AfterBoosters("R [B]1", {MATCH4_RANDOM_REPLACEMENT_SINGLE}),
              either("-- [B]1", "|| [B]1"));
  EXPECT_THAT(AfterBoosters("R oo", {MATCH4_RANDOM_REPLACEMENT, MATCH4_RANDOM_REPLACEMENT_SINGLE}),
              either("R oo"));
  EXPECT_THAT(AfterBoosters("R B G", std::vector(3, MATCHL_RANDOM_REPLACEMENT)),
              either("oo oo oo"));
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

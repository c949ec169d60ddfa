#include "Tests/Backend/TwoGames.h"

#include <gmock/gmock.h>

#include "Backend/LocalBackend.h"
#include "Engine/Data/Json.h"
#include "Scripts/Data/Record/ThePlayer.h"
#include "Tests/Scripts/App/StartAs.h"

namespace {

constexpr int Calls = 300;

/// Reads, then writes: without a transaction, two games would lose each other's counts.
Value CountUp(const Request& request) {
  int count = request.tables.First("SELECT count FROM counter").ToInt();
  request.tables.Run("UPDATE counter SET count = ?", {count + 1});
  return {};
}

void PlayOneGame() {
  TwoGames::Game game;
  TwoGames::MeetAt("start");
  ASSERT_TRUE(
      StartAs(game, "AfterTutorial", {{"--backend", TwoGames::Folder() + "/Village.sqlite"}}));
  LocalBackend& backend = LocalBackend::Instance();
  backend.Cloud().Add(
      {.name = "counter",
       .tables = {"CREATE TABLE counter (count INTEGER); INSERT INTO counter VALUES (0)"},
       .functions = {{"countUp", CountUp}}});
  TwoGames::MeetAt("count");
  for (int call = 0; call < Calls; ++call)
    ASSERT_EQ(backend.Cloud().Answer({"countUp"}, backend.Auth().Token()).Status, StatusCode::Ok);

  PlayerRecord().playerName = TwoGames::Name();
  ThePlayer().DataSync();
  game.StepSeconds(2);
  EXPECT_FALSE(Files::Exists("Backend.sqlite"));
}

TEST(TwoGamesTest, ShareOneFileFromItsMakingOnAndLoseNothing) {
  if (TwoGames::IsOne()) return PlayOneGame();
  ScratchFolder shared;
  TwoGames::Run(shared, {"start", "count"});

  Database tables(shared.Path() + "/Village.sqlite");
  EXPECT_EQ(tables.First("SELECT count FROM counter").ToInt(), 2 * Calls);
  std::vector<std::string> names;
  for (const Database::Row& row : tables.Run("SELECT json FROM records"))
    names.push_back(ParseJson(row[0].ToText())["playerName"].ToText());
  EXPECT_THAT(names, testing::UnorderedElementsAre("Ada", "Bob"));
}

}  // namespace

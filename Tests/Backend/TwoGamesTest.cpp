#include <cstdio>
#include <cstdlib>
#include <fstream>

#include <gmock/gmock.h>
#include <sys/stat.h>

#include "Backend/LocalBackend.h"
#include "Engine/Core/Format.h"
#include "Engine/Data/Json.h"
#include "Scripts/Data/Record/PlayerPersistenceManager.h"
#include "Tests/Scripts/App/StartAs.h"

namespace {

constexpr int Calls = 300;

/// Reads, then writes: without a transaction, two games would lose each other's counts.
Value CountUp(const Request& request) {
  int count = request.tables.First("SELECT count FROM counter").ToInt();
  request.tables.Run("UPDATE counter SET count = ?", {count + 1});
  return {};
}

/// A named pipe opens only when both of its ends do.
void MeetOtherGame(const std::string& pipe, bool isFirst) {
  std::fstream(pipe, isFirst ? std::ios::in : std::ios::out).close();
}

void PlayOneGame(const std::string& name, const std::string& shared) {
  TestGame game;
  MeetOtherGame(shared + "/start", name == "Ada");
  ASSERT_TRUE(StartAs(game, "AfterTutorial", {{"--backend", shared + "/Village.sqlite"}}));
  LocalBackend& backend = LocalBackend::Instance();
  backend.Cloud().Add(
      {.name = "counter",
       .tables = {"CREATE TABLE counter (count INTEGER); INSERT INTO counter VALUES (0)"},
       .functions = {{"countUp", CountUp}}});
  MeetOtherGame(shared + "/count", name == "Ada");
  for (int call = 0; call < Calls; ++call)
    ASSERT_EQ(backend.Cloud().Answer({"countUp"}, backend.Auth().Token()).Status, StatusCode::Ok);

  PlayerPersistenceManager::Instance()->PlayerData().playerName = name;
  PlayerPersistenceManager::Instance()->DataSync();
  game.StepSeconds(2);
  EXPECT_FALSE(Files::Exists("Backend.sqlite"));
}

/// This program and test once more, as one of the games.
FILE* StartGame(const std::string& name) {
  const testing::TestInfo& test = *testing::UnitTest::GetInstance()->current_test_info();
  setenv("GAME_OF", name.c_str(), true);
  std::string command = Format("timeout 200 /proc/{0}/exe --gtest_brief=1 --gtest_filter={1}.{2}",
                               getpid(), test.test_suite_name(), test.name());
  FILE* game = popen(command.c_str(), "w");
  unsetenv("GAME_OF");
  return game;
}

TEST(TwoGamesTest, ShareOneFileFromItsMakingOnAndLoseNothing) {
  if (const char* name = std::getenv("GAME_OF"))
    return PlayOneGame(name, std::getenv("SHARED_FOLDER"));

  ScratchFolder shared;
  for (const char* pipe : {"/start", "/count"}) mkfifo((shared.Path() + pipe).c_str(), 0600);
  setenv("SHARED_FOLDER", shared.Path().c_str(), true);
  for (FILE* game : {StartGame("Ada"), StartGame("Bob")}) EXPECT_EQ(pclose(game), 0);

  Database tables(shared.Path() + "/Village.sqlite");
  EXPECT_EQ(tables.First("SELECT count FROM counter").ToInt(), 2 * Calls);
  std::vector<std::string> names;
  for (const Database::Row& row : tables.Run("SELECT json FROM records"))
    names.push_back(ParseJson(row[0].ToText())["playerName"].ToText());
  EXPECT_THAT(names, testing::UnorderedElementsAre("Ada", "Bob"));
}

}  // namespace

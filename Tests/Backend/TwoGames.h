#pragma once

#include <cstdio>
#include <cstdlib>
#include <fstream>
#include <vector>

#include <gtest/gtest.h>
#include <sys/stat.h>

#include "Engine/Core/Entropy.h"
#include "Engine/Core/Format.h"
#include "Engine/Storage/Files.h"
#include "Engine/Storage/ScratchFolder.h"
#include "Tests/Scripts/App/TestGame.h"

/// Two running games that share a folder. The test runs again in a process for each:
///   if (TwoGames::IsOne()) return PlayOneGame();
///   ScratchFolder shared;
///   TwoGames::Run(shared, {"start"});
namespace TwoGames {

/// Whether this process is one of the games, and not the test that started them.
inline bool IsOne() { return std::getenv("GAME_OF") != nullptr; }
inline std::string Name() { return std::getenv("GAME_OF"); }  ///< "Ada" or "Bob"
inline std::string Folder() { return std::getenv("SHARED_FOLDER"); }

/// Gives each game ids of its own.
class Game : public TestGame {
 public:
  Game() { Entropy::UseSeed(Name()[0]); }
};

/// Waits until the other game is there too: a named pipe opens only when both of its ends do.
inline void MeetAt(const std::string& point) {
  std::fstream(Folder() + "/" + point, Name() == "Ada" ? std::ios::in : std::ios::out).close();
}

inline FILE* Start(const char* name) {
  const testing::TestInfo& test = *testing::UnitTest::GetInstance()->current_test_info();
  setenv("GAME_OF", name, true);
  std::string command = Format("timeout 200 /proc/{0}/exe --gtest_brief=1 --gtest_filter={1}.{2}",
                               getpid(), test.test_suite_name(), test.name());
  FILE* game = popen(command.c_str(), "w");
  unsetenv("GAME_OF");
  return game;
}

inline void Run(const ScratchFolder& shared, const std::vector<std::string>& meetingPoints) {
  for (const std::string& point : meetingPoints)
    mkfifo((shared.Path() + "/" + point).c_str(), 0600);
  setenv("SHARED_FOLDER", shared.Path().c_str(), true);
  for (FILE* game : {Start("Ada"), Start("Bob")}) EXPECT_EQ(pclose(game), 0);
}

}  // namespace TwoGames

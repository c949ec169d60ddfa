#include "Engine/Storage/LogFile.h"

#include <gmock/gmock.h>

#include "Engine/Core/Log.h"
#include "Tests/Engine/TemporaryFolder.h"

namespace {

using testing::EndsWith;
using testing::MatchesRegex;

TEST(LogFileTest, TakesAllLinesAndLeavesTheTerminalThoseThatMatter) {
  TemporaryFolder folder;
  testing::internal::CaptureStderr();
  {
    LogFile file;
    Log::Warning("odd");
    Log::Error("wrong");
  }
  Log::Message("later");
  EXPECT_EQ(testing::internal::GetCapturedStderr(), "Error: wrong\nlater\n");
  EXPECT_THAT(*Files::Read("Game.log"), MatchesRegex("[^ ]+ Warning: odd\n[^ ]+ Error: wrong\n"));
}

TEST(LogFileTest, LeavesTheTerminalWhatItCannotTake) {
  TemporaryFolder folder;
  Files::Write("Game.log/in its way", "");
  testing::internal::CaptureStderr();
  LogFile file;
  Log::Warning("odd");
  EXPECT_EQ(testing::internal::GetCapturedStderr(), "Warning: odd\n");
}

TEST(LogFileTest, StaysWithinItsSizeOverManyStarts) {
  TemporaryFolder folder;
  for (int start = 0; start < 20; ++start) {
    LogFile file(200);
    Log::Message(std::string(start == 3 ? 900 : 20, 'x'));
    Log::Message("start " + std::to_string(start));
    EXPECT_LE(std::max(Files::Size("Game.log"), Files::Size("Game.log.old")), 200u);
  }
  EXPECT_THAT(Files::List(""), testing::ElementsAre("Game.log", "Game.log.old"));
  EXPECT_THAT(*Files::Read("Game.log"), EndsWith("start 19\n"));
}

}  // namespace

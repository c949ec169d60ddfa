#include "Engine/Storage/Files.h"

#include <filesystem>
#include <fstream>
#include <future>
#include <thread>

#include <gmock/gmock.h>
#include <sys/stat.h>

#include "Tests/Engine/TemporaryFolder.h"
#include "Tests/Engine/TestEngine.h"

using testing::ElementsAre;
using namespace std::chrono_literals;
using namespace std::string_literals;

namespace {

class FilesTest : public testing::Test {
 protected:
  TemporaryFolder _folder;
};

TEST_F(FilesTest, WritesReadsListsAndRemoves) {
  std::string bytes = "a\0b"s + std::string(200'000, 'x');
  EXPECT_TRUE(Files::Write("Player/one", bytes));
  EXPECT_TRUE(Files::Write(Files::Folder() + "/Player/two", ""));
  EXPECT_EQ(Files::Read("Player/one"), bytes);
  EXPECT_EQ(Files::Read("Player/two"), "");
  EXPECT_EQ(Files::Size("Player/one"), bytes.size());
  EXPECT_TRUE(Files::Rename("Player/one", "Player/two"));
  EXPECT_THAT(Files::List("Player"), ElementsAre("two"));
  EXPECT_TRUE(Files::Remove("Player"));
  EXPECT_TRUE(Files::Remove("Player"));
  EXPECT_FALSE(Files::Exists("Player/two"));
}

TEST_F(FilesTest, OtherUsersCannotReadThePlayersFiles) {
  auto rights = [](const std::string& path) {
    return static_cast<int>(std::filesystem::status(path).permissions());
  };
  const std::string picture = Files::Folder() + "/cake.png";
  TemporaryFolder ofPlayer;
  Files::UseFolder(Files::Folder() + "/");  // as a shell completes it
  Files::Write("SignedInUser.json", "secret");
  Files::Write(picture, "cake");
  const std::string tables = Files::Folder() + "/Backend.sqlite";
  std::ofstream(tables) << "by a library";
  for (const std::string& path : {tables, picture}) Files::MakePrivate(path);
  for (const std::string& path : {tables, Files::Folder() + "/SignedInUser.json"})
    EXPECT_EQ(rights(path), 0600) << path;
  EXPECT_NE(rights(picture), 0600) << "players may share what lies outside their folders";
}

TEST_F(FilesTest, AMissingFileIsNoProblemButAFailureIs) {
  std::string problem = "old";
  EXPECT_EQ(Files::Read("missing/file", &problem), std::nullopt);
  EXPECT_EQ(problem, "");
  EXPECT_TRUE(Files::Write("file", "kept"));
  EXPECT_FALSE(Files::Write("file/below", "lost", &problem));
  EXPECT_NE(problem, "");
  std::filesystem::create_directory(Files::Folder() + "/folder");
  EXPECT_FALSE(Files::Write("folder", "lost", &problem));
  EXPECT_EQ(Files::Read("folder", &problem), std::nullopt);
  EXPECT_EQ(problem, "Is a directory");
  EXPECT_THAT(Files::List(""), ElementsAre("file", "folder"));
  EXPECT_FALSE(Files::Remove(""));
  EXPECT_EQ(Files::Read("file"), "kept");
}

TEST_F(FilesTest, LaterWritesComeInOrderAndReadersWaitForThem) {
  TestEngine engine;
  std::vector<std::string> problems;
  Files::Write("file", "kept");
  for (int i = 0; i < 20; ++i) Files::WriteLater("file", std::to_string(i));
  EXPECT_EQ(Files::Read("file"), "19");
  Files::WriteLater("new/file", "a", [&](std::string problem) { problems.push_back(problem); });
  EXPECT_THAT(Files::List("new"), ElementsAre("file"));
  Files::WriteLater("new", "a", [&](std::string problem) { problems.push_back(problem); });
  std::thread([] { Files::Write("file", "last"); }).join();
  Files::Flush();
  EXPECT_EQ(Files::Read("file"), "last");
  EXPECT_THAT(problems, ElementsAre());
  engine.Step();
  EXPECT_THAT(problems, ElementsAre("", "Is a directory"));
}

TEST_F(FilesTest, ASlowCopyHoldsUpNeitherUniqueFilesNorWorkers) {
  std::promise<void> worked;
  TestEngine engine;
  Workers::SetInline(false);
  std::string written;
  auto note = [&](char name) { return [&written, name](const std::string&) { written += name; }; };
  const std::string pipe = Files::Folder() + "/held~new";
  ASSERT_EQ(mkfifo(pipe.c_str(), 0600), 0);
  Files::WriteLater("held", "", {}, Files::Worth::Copy);  // waits until somebody reads the pipe
  Files::WriteLater("Level_1", "", note('1'), Files::Worth::Copy);
  Files::WriteLater("Level_2", "", note('2'), Files::Worth::Copy);
  Files::WriteLater("record", "", note('a'));
  Files::WriteLater("Settings", "", note('b'));
  Workers::Run([&] { worked.set_value(); }, [] {});
  EXPECT_EQ(worked.get_future().wait_for(10s), std::future_status::ready);
  std::ifstream(pipe).get();
  Files::Flush();
  engine.Step();
  EXPECT_EQ(written, "ab12");
}

TEST(PlainNameTest, LeadsNowhereElse) {
  for (const std::string& name : {"a"s, "a b.png"s, "..a"s, ".hidden"s}) {
    EXPECT_TRUE(Files::IsPlainName(name)) << name;
  }
  for (const std::string& name : {""s, "."s, ".."s, "/a"s, "a/b"s, "a\\b"s, "a\0b"s}) {
    EXPECT_FALSE(Files::IsPlainName(name)) << name;
  }
}

}  // namespace

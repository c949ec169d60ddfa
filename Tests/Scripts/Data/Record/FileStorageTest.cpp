#include "Scripts/Data/Record/FileStorage.h"

#include <gmock/gmock.h>

#include "Tests/Engine/Scene/Probe.h"
#include "Tests/Engine/TestEngine.h"

namespace {

TEST(PlayerFileStorageTest, KeepsWholeFiles) {
  TestEngine engine;
  LogLines log;
  EXPECT_EQ(FileStorage::TryGetCachedData("Player/diz"), std::nullopt);
  std::string bytes("\0\xff\n", 3);
  FileStorage::SaveDataToCache("Player/diz", "a longer text");
  FileStorage::SaveDataToCache("Player/diz", bytes);
  EXPECT_EQ(FileStorage::TryGetCachedBytes("Player/diz"), bytes);

  FileStorage::DeleteFile("Player/");  // a player without an id
  EXPECT_TRUE(FileStorage::IsFileCached("Player/diz"));
  FileStorage::DeleteFile("Player/diz");
  FileStorage::DeleteFile("Player/diz");
  EXPECT_FALSE(FileStorage::IsFileCached("Player/diz"));
  EXPECT_THAT(log.Take(), testing::IsEmpty());
}

TEST(PlayerFileStorageTest, TellsWhetherWritingInTheBackgroundWentWell) {
  TestEngine engine;
  FileStorage::SaveDataToCache("file", "");
  std::vector<bool> answers;
  auto note = [&](bool isSaved) { answers.push_back(isSaved); };
  FileStorage::SaveDataToCacheAsync("StoreData", "{}", note);
  FileStorage::SaveDataToCacheAsync("file/below", "{}", note);
  EXPECT_EQ(FileStorage::TryGetCachedData("StoreData"), "{}") << "readers wait for the writer";
  Files::Flush();
  engine.Step();
  EXPECT_EQ(answers, (std::vector{true, false}));
}

}  // namespace

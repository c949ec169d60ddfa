#include "Scripts/Data/Record/PlayerSaveFile.h"

#include <csignal>

#include <gmock/gmock.h>
#include <sys/wait.h>
#include <unistd.h>

#include "Scripts/Data/Record/FileStorage.h"
#include "Scripts/Data/Record/PlayerData.h"
#include "Scripts/Data/Record/StoredDocument.h"
#include "Tests/Engine/TemporaryFolder.h"

namespace {

// The texts were made with another program.
TEST(StoredDocumentTest, IsBinaryJsonInPaddedBase64) {
  const std::pair<ValueMap, const char*> cases[] = {
      {{{"a", -1}}, "DAAAABBhAP////8A"},
      {{{"ab", 1}}, "DQAAABBhYgABAAAAAA=="},
      {{{"ab", std::int64_t(1)}}, "EQAAABJhYgABAAAAAAAAAAA="},
  };
  for (const auto& [map, text] : cases) {
    EXPECT_EQ(StoredDocument::Write(map), text);
    EXPECT_EQ(StoredDocument::Read(std::string(text) + "\n"), Value(map));
  }
  for (const char* broken : {"DAAAABBhAP//", "DAAA*BBhAP////8A", "===="})
    EXPECT_THROW(StoredDocument::Read(broken), std::invalid_argument) << broken;
}

TEST(PlayerSaveFileTest, NoUserIdLeadsOutOfThePlayersFolder) {
  TemporaryFolder folder;
  PlayerSaveFile::Write("../outside", {});
  EXPECT_THAT(Files::List(""), testing::IsEmpty());
}

TEST(PlayerSaveFileTest, KnowsWhatWasEquippedInAnOldOne) {
  TemporaryFolder folder;
  const Value well = ValueMap{{"itemId", "R1_Well"}, {"itemIndex", 2}};
  FileStorage::SaveDataToCache(
      Constants::PlayerDataPath + std::string("diz"),
      StoredDocument::Write(ValueMap{{"equippedItems", Value::MakeList({well})}}));
  EXPECT_EQ(PlayerSaveFile::Read("diz").value().equippedItems["R1_Well"], 2);
}

/// A large record of uniform content, which shows if two are mixed.
PlayerData RecordOfLevel(int level) {
  PlayerData record;
  record.maxLevelId = level;
  record.completedQuests.assign(20, std::string(200 + level % 7 * 100, 'a' + level % 26));
  return record;
}

/// Saves one record after another, from a level on, and kills the saving process some time after
/// the first.
void KillWhileSaving(int level, int microseconds) {
  int saved[2];
  ASSERT_EQ(pipe(saved), 0);
  pid_t saver = fork();
  ASSERT_GE(saver, 0);
  if (saver == 0) {
    PlayerSaveFile::Write("diz", RecordOfLevel(level));
    close(saved[1]);
    while (true) PlayerSaveFile::Write("diz", RecordOfLevel(++level));
  }
  close(saved[1]);
  char none;
  EXPECT_EQ(read(saved[0], &none, 1), 0);
  close(saved[0]);
  usleep(microseconds);
  kill(saver, SIGKILL);
  waitpid(saver, nullptr, 0);
}

TEST(PlayerSaveFileTest, BeingKilledDuringASaveLeavesAWholeRecord) {
  TemporaryFolder folder;
  int level = 0;
  for (int round = 0; round < 100; ++round) {
    KillWhileSaving(level + 1, round * 53);
    std::optional<PlayerData> record = PlayerSaveFile::Read("diz");
    ASSERT_TRUE(record) << "round " << round;
    ASSERT_GT(record->maxLevelId, level);
    level = record->maxLevelId;
    ASSERT_TRUE(record->completedQuests == RecordOfLevel(level).completedQuests);
  }
}

}  // namespace

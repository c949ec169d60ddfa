#include "Scripts/Content/Versions/GameDataManager.h"

#include "Engine/Data/Json.h"
#include "Tests/Scripts/Content/Versions/VersionsTest.h"

using testing::ElementsAre;
using testing::IsEmpty;

namespace {

class GameDataTest : public VersionsTest {
 protected:
  GameDataTest() {
    ContentFiles::Add("test", {{"GameData/gameDataVersions.json", R"({"a": "1", "b": "1"})"},
                               {"GameData/a.json", R"("packaged a")"},
                               {"GameData/b.json", R"("packaged b")"}});
    Host("a", "hosted a");
  }
  static void Host(const std::string& code, const std::string& text) {
    Site().Put("GameData/" + code + ".json", WriteJson(text));
  }
  static GameDataManager& Manager() { return GameDataManager::Instance(); }
  void Initialize(const std::string& table, bool useLocalData = false) {
    bool isDone = false;
    Manager().SetRemoteVersionStr(table);
    Manager().Initialize([&] { isDone = true; }, useLocalData);
    ASSERT_TRUE(game.StepUntil([&] { return isDone; }));
  }
  std::string Read(const std::string& code) {
    std::optional<std::string> answer;
    Manager().LoadData(code, [&](GameDataManager::Text text) {
      answer = text ? ParseJson(*text).ToText() : "none";
    });
    game.StepUntil([&] { return answer.has_value(); });
    return answer.value();
  }
};

TEST_F(GameDataTest, FetchesWhatHasChangedAndOnlyOnce) {
  const std::string table = R"({"a": "2", "b": "1"})";
  Site().Put("GameData/gameDataVersions.json", table);
  Initialize("", true);
  EXPECT_EQ(Read("a"), "packaged a");
  Initialize("");
  Initialize(table);
  EXPECT_THAT(Fetched("GameData/"), ElementsAre("gameDataVersions.json", "a.json"));
  EXPECT_EQ(Read("a"), "hosted a");
  EXPECT_EQ(Read("b"), "packaged b");
}

TEST_F(GameDataTest, WhatWasNotFetchedOrNotStoredIsTriedAgain) {
  const std::string table = R"({"a": "2", "b": "2", "c": "2"})";
  Host("c", "hosted c");
  MakeUnwritable("GameData/c");
  Initialize(table);
  EXPECT_EQ(Read("b"), "packaged b");
  Fetched("");
  Initialize(table);
  EXPECT_THAT(Fetched("GameData/"), ElementsAre("b.json", "c.json"));
}

TEST_F(GameDataTest, AFileThatReachesTheSiteAfterItsVersionIsFetchedThen) {
  const std::string table = WriteJson(ValueMap{{"a", VersionOf(R"("later a")")}});
  Initialize(table);
  EXPECT_EQ(Read("a"), "hosted a");
  Host("a", "later a");
  Initialize(table);
  Initialize(table);
  EXPECT_EQ(Read("a"), "later a");
  EXPECT_THAT(Fetched("GameData/"), ElementsAre("a.json", "a.json"));
}

TEST_F(GameDataTest, ABrokenFileLeavesTheStoredCopyInPlaceAndIsTriedAgain) {
  Initialize(R"({"a": "2"})");
  Site().Put("GameData/a.json", R"("cut)");
  Initialize(R"({"a": "3"})");
  EXPECT_EQ(Read("a"), "hosted a");
  Host("a", "mended a");
  Initialize(R"({"a": "3"})");
  EXPECT_EQ(Read("a"), "mended a");
}

TEST_F(GameDataTest, EveryRequestIsAnswered) {
  Manager().SetRemoteVersionStr(R"({"a": "2"})");
  Manager().Initialize({}, false);
  EXPECT_EQ(Read("a"), "hosted a");
  EXPECT_EQ(Read("nowhere"), "none");
  SetOffline(true);
  EXPECT_EQ(Read("nowhere"), "none");
}

TEST_F(GameDataTest, ABrokenTableOrANameThatLeadsOutFetchesNothing) {
  for (const char* table : {"{ cut", R"({"../a": "2"})", R"({"..": "2"})"}) Initialize(table);
  EXPECT_THAT(Fetched("GameData/"), IsEmpty());
}

TEST_F(GameDataTest, AnExperimentHasAFileOfItsOwnUnderThePlainVersion) {
  Host("a_B", "hosted a B");
  Manager().SetExperiment("a", "B");
  Initialize(R"({"a": "2"})");
  Initialize(R"({"a": "2"})");
  EXPECT_EQ(Read("a"), "hosted a B");
  EXPECT_THAT(Fetched("GameData/"), ElementsAre("a_B.json"));
  Manager().ClearExperiments();
  Manager().SetExperiment("a", "Nowhere");
  EXPECT_EQ(Read("a"), "packaged a");
}

}  // namespace

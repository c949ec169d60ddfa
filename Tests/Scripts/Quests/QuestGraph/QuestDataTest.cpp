#include "Scripts/Map/Regions/QuestData.h"

#include <gmock/gmock.h>

#include "Scripts/Data/Record/ThePlayer.h"
#include "Scripts/Map/Regions/RegionData.h"
#include "Scripts/Quests/QuestGraph/QuestManager.h"
#include "Tests/Scripts/App/TestGame.h"

namespace {

TEST(QuestDataTest, TheNewestTextsThatTheClientKnowsAreShown) {
  TestGame game;
  game.StartRoot();
  int build = GameManager::Instance()->ClientBuildNumber();
  QuestData quest;
  EXPECT_EQ(quest.GetKeySuffixForCurrentVersion(), "");
  quest.LanguageKeyVersionSuffix = {{build + 1, "_soon"}};
  EXPECT_EQ(quest.GetKeySuffixForCurrentVersion(), "");
  quest.LanguageKeyVersionSuffix = {{1, "_old"}, {build, "_new"}, {build + 1, "_soon"}};
  EXPECT_EQ(quest.GetKeySuffixForCurrentVersion(), "_new");
}

TEST(QuestDataTest, AQuestIsOpenOnceAllThatLeadToItAreDone) {
  TestGame game;
  game.StartRoot();
  RegionData region;
  region.Quests = {{"a", {.NextQuests = {"b", "c"}}},
                   {"b", {.NextQuests = {"d"}}},
                   {"c", {.NextQuests = {"d"}}},
                   {"d", {.EndofZone = true}}};
  auto& completed = PlayerRecord().completedQuests;
  struct Case {
    std::vector<std::string> completed, open;
  };
  for (const Case& each : {Case{{}, {"a"}}, Case{{"a"}, {"b", "c"}}, Case{{"a", "b"}, {"c"}},
                           Case{{"a", "b", "c"}, {"d"}}, Case{{"a", "b", "c", "d"}, {}}}) {
    completed = each.completed;
    EXPECT_EQ(QuestManager::GetInProgressQuests(region), each.open);
    EXPECT_EQ(QuestManager::IsRegionEndofZoneQuestCompleted(region), each.open.empty());
  }
}

}  // namespace

#include "Scripts/Quests/Tutorials/FTUEData.h"

#include <gtest/gtest.h>

namespace {

using Names = std::vector<std::string>;

FTUETriggerData Levels(Names levels, int levelId = -1) {
  FTUETriggerData data(FTUETrigger::Board_Load, levelId);
  data.Levels = levels;
  return data;
}
FTUETriggerData Quests(int region, std::optional<Names> quests) {
  return {FTUETrigger::Zone_Load, -1, region, quests};
}

TEST(FTUEDataTest, ADefinitionFitsItsMoments) {
  const struct {
    FTUETriggerData definition, moment;
    bool fits;
  } cases[] = {
      {{FTUETrigger::Level_Success, 5}, {FTUETrigger::Level_Success, 5}, true},
      {{FTUETrigger::Level_Success, 5}, {FTUETrigger::Level_Success, 6}, false},
      {{FTUETrigger::Level_Success, 5}, {FTUETrigger::Map_Load, 5}, false},
      {Levels({"12"}), {FTUETrigger::Board_Load, std::string("12")}, true},
      {Levels({"12"}, 3), Levels({"12", "13"}, 4), true},
      {Levels({"12"}), Levels({"12a"}), false},
      {Levels({}), Levels({"12"}), true},
      {Levels({"12"}), {FTUETrigger::Board_Load}, false},
      {Quests(3, Names{"a", "b"}), Quests(3, Names{"b", "a", "a"}), true},
      {Quests(3, Names{"a", "b"}), Quests(3, Names{"a"}), false},
      {Quests(3, Names{"a"}), Quests(4, Names{"a"}), false},
      {Quests(3, {}), Quests(3, Names{}), false},
  };
  for (const auto& [definition, moment, fits] : cases) {
    EXPECT_EQ(FTUEData::CheckFTUETriggerEquality(definition, moment), fits)
        << &moment - &cases[0].moment;
  }
}

TEST(FTUEDataTest, TheFirstThatFitsCountsAndOverridesKeepItsPlace) {
  auto data = FTUEData::ParseFTUEData(
      R"({"Ftues": {"First": {"Trigger": "Map_Load", "LevelId": 1}, "Second": {"Trigger": "HFS_Intro"},
          "Third": {"Trigger": "HFS_Intro"}}})");
  ASSERT_TRUE(data);
  EXPECT_EQ(data->GetFTUEbyTrigger({FTUETrigger::HFS_Intro}), "Second");
  data->Merge({{"Fourth", {FTUETrigger::Map_Load, 1}}, {"Third", {FTUETrigger::Map_Load, 2}}});
  EXPECT_EQ(data->GetFTUEbyTrigger({FTUETrigger::Map_Load, 1}), "First");
  EXPECT_EQ(data->GetFTUEbyTrigger({FTUETrigger::Map_Load, 2}), "Third");
  EXPECT_EQ(data->GetFtueVariations("our"), "Fourth");

  for (const char* text : {"", "no JSON", "[]", R"({"Ftues": 3})"})
    EXPECT_FALSE(FTUEData::ParseFTUEData(text)) << text;
}

}  // namespace

#include <gmock/gmock.h>

#include "Engine/Storage/Files.h"
#include "Scripts/LevelEditor/Panels/CustomSpawnSettingEvent.h"
#include "Scripts/LevelEditor/Tools/Hotkeys.h"
#include "Scripts/LevelEditor/Tools/WidgetsToolbarController.h"
#include "Tests/Scripts/App/TestGame.h"
#include "Tests/Scripts/LevelEditor/EditorPanelTest.h"

namespace {

using testing::ElementsAre;

class ToolRowsTest : public EditorPanelTest {
 protected:
  std::vector<std::string> Choices() const {
    return {_editor->FirstLevelMode, _editor->SecondLevelMode, _editor->ThirdLevelMode,
            _editor->FourthLevelMode};
  }
  void Choose(std::initializer_list<const char*> options) {
    for (const char* option : options) {
      _finger.Tap(option);
      _finger.Wait(0.1);
    }
  }

  Ref<WidgetsToolbarController> _rows = Show("ToolRows")->Get<WidgetsToolbarController>();
};

TEST_F(ToolRowsTest, EachChoiceFillsTheNextRow) {
  Choose({"Blocker4", "GemCollector", "Red", "Up"});
  EXPECT_THAT(Choices(), ElementsAre("Blocker4", "GemCollector", "Red", "Up"));
  Choose({"Blocker5"});
  EXPECT_THAT(Choices(), ElementsAre("Blocker5", "", "", ""));
  Choose({"Jelly"});
  EXPECT_ANY_THROW(_finger.Tap("Frost"));
}

TEST_F(ToolRowsTest, AKeyChoosesRowByRow) {
  _rows->CallSetSelections("Piece", "Gem", "Red");
  _engine.Step(4);
  EXPECT_THAT(Choices(), ElementsAre("Piece", "Gem", "Red", ""));
  _rows->CallSetSelections("Jelly", "Gem", "");  // which has no kinds
  _engine.Step(4);
  EXPECT_THAT(Choices(), ElementsAre("Jelly", "", "", ""));
}

TEST_F(ToolRowsTest, ASpawnerBlockerAsksForItsRate) {
  Heard<CustomSpawnSettingEvent> heard;
  Choose({"Spawner", "Custom"});
  ASSERT_FALSE(heard.events.empty());
  EXPECT_TRUE(heard.events.back().IsSet);
  Choose({"SpawnerBlocker"});
  EXPECT_FALSE(heard.events.back().IsSet);
  _finger.Tap("Value");
  _finger.Type("4");
  _finger.Press("Return");
  EXPECT_EQ(_editor->SpawnBlockerRate, 4);
  Fill("Value", "often");
  EXPECT_EQ(_editor->SpawnBlockerRate, 1);
}

TEST(Hotkeys, KeepWhatIsBoundAndSurviveAnyFile) {
  TestEngine engine;
  Hotkeys keys;
  keys.LoadHotkeys();
  keys.Bind({"J", {"Jelly", "", ""}});
  keys.Bind({"Alpha1", {"Piece", "Gem", "Red"}});
  keys.Bind({"J", {"Fans", "", ""}});
  keys.SaveHotkeys();
  Hotkeys later;
  later.LoadHotkeys();
  ASSERT_EQ(later.All().size(), 2u);
  EXPECT_THAT(later.All()[0].options, ElementsAre("Fans", "", ""));
  EXPECT_THAT(later.All()[1].options, ElementsAre("Piece", "Gem", "Red"));

  Files::Write("hotkeys.json", R"({ "Nokey": ["Jelly", null, null], "K": ["Jelly"],
                                    "Q": ["Jelly", null, null] })");
  later.LoadHotkeys();
  ASSERT_EQ(later.All().size(), 1u);
  EXPECT_EQ(later.All()[0].key, "Q");

  Files::Write("hotkeys.json", "{ J:");
  later.LoadHotkeys();
  EXPECT_TRUE(later.All().empty());
  later.SaveHotkeys();
  EXPECT_EQ(Files::Read("hotkeys.json.broken"), "{ J:");
}

}  // namespace

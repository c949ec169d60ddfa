#include "Engine/Storage/Settings.h"

#include <gtest/gtest.h>

#include "Tests/Engine/TemporaryFolder.h"
#include "Tests/Engine/TestEngine.h"

namespace {

/// Saves the settings, and drops them from memory.
void StartAnew() {
  Settings::Save();
  std::string folder = Files::Folder();
  Files::UseFolder("/nowhere");
  Settings::Has("");
  Files::UseFolder(folder);
}

TEST(SettingsTest, OutlastTheProgram) {
  TemporaryFolder folder;
  Settings::Set("music", true);
  Settings::Set("level", 12);
  Settings::Set("time", 1'700'000'000'000);
  Settings::Set("volume", 0.3f);
  Settings::Set("name", "\u00c4nne");
  Settings::Set("gone", 1);
  Settings::Remove("gone");
  StartAnew();
  EXPECT_TRUE(Settings::GetBool("music"));
  EXPECT_EQ(Settings::GetInt("level"), 12);
  EXPECT_EQ(Settings::GetLong("time"), 1'700'000'000'000);
  EXPECT_EQ(Settings::GetFloat("volume"), 0.3f);
  EXPECT_EQ(Settings::GetText("name"), "\u00c4nne");
  EXPECT_EQ(Settings::GetInt("gone", 7), 7);
  EXPECT_EQ(Settings::GetInt("name", 7), 7);
}

TEST(SettingsTest, AreWrittenSoonAfterAChange) {
  TestEngine engine;
  Settings::Set("level", 12);
  EXPECT_FALSE(Files::Exists("Settings.json"));
  engine.StepSeconds(1.1);
  EXPECT_TRUE(Files::Exists("Settings.json"));
}

TEST(SettingsTest, ABrokenFileIsSetAside) {
  TemporaryFolder folder;
  Files::Write("Settings.json", "{\"level\": 1");
  EXPECT_FALSE(Settings::Has("level"));
  EXPECT_EQ(Files::Read("Settings.broken.json"), "{\"level\": 1");
  Settings::Set("level", 2);
  StartAnew();
  EXPECT_EQ(Settings::GetInt("level"), 2);
  Settings::Clear();
  EXPECT_FALSE(Files::Exists("Settings.broken.json"));
}

}  // namespace

#include "Engine/Storage/ComingFiles.h"

#include <gtest/gtest.h>

#include "Engine/Storage/FolderLock.h"
#include "Tests/Engine/TemporaryFolder.h"

namespace {

TEST(ComingFilesTest, AreThosePromisedUntilTheyAreThereOrTheBuildEnds) {
  TemporaryFolder build;
  const std::string folder = Files::Folder();
  Files::Write("coming.txt", "Sounds/pop.ogg\nSounds/win.ogg\n");
  auto isComing = [&](const char* file) { return Files::IsComing(folder, file); };
  {
    FolderLock atWork;
    EXPECT_TRUE(isComing("Sounds/pop.ogg"));
    EXPECT_FALSE(isComing("Sounds/buzzer.ogg"));
    Files::Write("Sounds/pop.ogg", "ogg");
    EXPECT_FALSE(isComing("Sounds/pop.ogg"));
    EXPECT_TRUE(isComing("Sounds/win.ogg"));
  }
  EXPECT_FALSE(isComing("Sounds/win.ogg"));
}

}  // namespace

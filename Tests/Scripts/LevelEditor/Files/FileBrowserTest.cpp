#include <gmock/gmock.h>

#include "Engine/Storage/Files.h"
#include "Scripts/LevelEditor/Files/FileBrowserController.h"
#include "Scripts/LevelEditor/Files/FolderListing.h"
#include "Tests/Scripts/LevelEditor/EditorPanelTest.h"

namespace {

using testing::ElementsAre;

class FileBrowserTest : public EditorPanelTest {
 protected:
  FileBrowserTest() {
    for (const char* name : {"Level10.bytes", "Level2.bytes", ".hidden", "level.META"})
      Files::Write(Path(name), name);
    Files::Write(Path("Drafts/Level3.bytes"), "draft");
    _browser = Templates::Make<FileBrowserController>("EditorFiles", World::FindByName("Canvas"));
    _browser->SetDefaultDirectory(Files::Folder());
    _browser->BrowserClosed().Add([this] { ++_closed; });
  }
  std::string Path(const std::string& name) const { return Files::Folder() + "/" + name; }

  Ref<FileBrowserController> _browser;
  int _closed = 0;
};

TEST_F(FileBrowserTest, ListsFoldersFirstAndLeavesOutWhatIsHidden) {
  EXPECT_THAT(ListFolder(Files::Folder()),
              ElementsAre(FolderEntry{"Drafts", true}, FolderEntry{"Level2.bytes"},
                          FolderEntry{"Level10.bytes"}));
  EXPECT_THAT(ListFolder(Files::Folder(), "LEVEL1"), ElementsAre(FolderEntry{"Level10.bytes"}));
  EXPECT_TRUE(ListFolder(Path("Missing")).empty());
}

TEST_F(FileBrowserTest, ReadsTheFileThatIsChosenInAFolder) {
  std::string read;
  _browser->OpenSelectionBrowser([&](const std::string& text) { read = text; }, false);
  _finger.Wait(0.1);
  _finger.Tap("Drafts");
  _finger.Tap("Level3.bytes");
  _finger.Tap("FileBrowser/Plate/Choose");
  EXPECT_EQ(read, "draft");
  EXPECT_FALSE(_browser->IsBrowserOpen());

  _browser->OpenSelectionBrowser([&](const std::string& folder) { read = folder; }, true);
  _finger.Wait(0.1);
  _finger.Tap("FileBrowser/Plate/Choose");
  EXPECT_EQ(read, Files::Folder() + "/");
  _browser->OpenSelectionBrowser([&](const std::string&) { read = "cancelled"; }, false);
  _finger.Wait(0.1);
  _finger.Tap("FileBrowser/Plate/Cancel");
  EXPECT_EQ(read, Files::Folder() + "/");
  EXPECT_EQ(_closed, 3);
}

TEST_F(FileBrowserTest, SavingTellsTheTruth) {
  std::optional<bool> saved;
  auto save = [&](const std::string& name) {
    _browser->OpenFileSavingBrowser("new", name, [&](bool isSaved) { saved = isSaved; });
    _finger.Wait(0.1);
    _finger.Tap("FileBrowser/Plate/Choose");
  };
  save("Level2.bytes");
  EXPECT_EQ(saved, true);
  EXPECT_EQ(Files::Read(Path("Level2.bytes")), "new");
  save("Drafts");  // a folder
  EXPECT_EQ(saved, false);
  EXPECT_FALSE(_browser->Problem().empty());
  _browser->SetGuard([](const std::string&) { return std::string("Keep it"); });
  save("Level10.bytes");
  EXPECT_EQ(saved, false);
  EXPECT_EQ(_browser->Problem(), "Keep it");
  EXPECT_EQ(Files::Read(Path("Level10.bytes")), "Level10.bytes");
}

TEST_F(FileBrowserTest, AFolderThatDoesNotExistIsNotOpened) {
  _browser->SetDefaultDirectory(Path("Missing"));
  _browser->OpenSelectionBrowser([](const std::string&) {}, false);
  EXPECT_EQ(Fingertip::Read("FileBrowser/Plate/Path"), Files::Folder());
}

}  // namespace

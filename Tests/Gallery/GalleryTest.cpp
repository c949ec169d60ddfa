#include <filesystem>

#include <gmock/gmock.h>

#include "Engine/Content/Template.h"
#include "Engine/Core/Log.h"
#include "Engine/Input/Fingertip.h"
#include "Engine/Interface/Controls.h"
#include "Engine/Scene/Scenes.h"
#include "Tests/Engine/TestEngine.h"

namespace {

using testing::IsEmpty;

class GalleryTest : public testing::Test {
 protected:
  GalleryTest() {
    Log::Listen([this](const Log::Entry& entry) {
      bool isSound = entry.text.find("there is no sound/") != std::string::npos;
      if (!isSound) _log.push_back(entry.text);  // tests run before the sounds are built
    });
  }

  void Open(const std::string& scene) {
    Scenes::Load(scene);
    _engine.Step(3);
  }

  /// The keys of all templates in a folder of Content/Templates.
  static std::vector<std::string> TemplatesIn(const std::string& folder) {
    std::vector<std::string> keys;
    for (const auto& file :
         std::filesystem::directory_iterator(Files::Packaged("Content/Templates/" + folder)))
      keys.push_back(file.path().stem());
    return keys;
  }

  TestEngine _engine;
  Fingertip _finger{_engine};
  std::vector<std::string> _log;
};

TEST_F(GalleryTest, EveryTemplateOfTheStyleKitStandsAlone) {
  Open("Stage");
  for (const std::string& key : TemplatesIn("Kit")) {
    Ref<SceneObject> made = Templates::Make(key, World::FindByName("Canvas"));
    ASSERT_TRUE(made) << key;
    _engine.Step(2);
    EXPECT_THAT(_log, IsEmpty()) << key;
    made->Destroy();
  }
}

TEST_F(GalleryTest, AllPagesOpen) {
  Open("Gallery");
  for (const char* page : {"Figures", "Motions", "Effects", "Layouts", "Controls", "Texts", "Play",
                           "Parts", "Pictures"}) {
    _finger.Tap(std::string(page) + "Tab");
    _engine.StepSeconds(0.5);
    ASSERT_TRUE(World::FindByName("Pages")->Find(page)->IsActive()) << page;
  }
  EXPECT_THAT(_log, IsEmpty());
}

TEST_F(GalleryTest, EveryKindOfPieceIsShownAndTheEffectsAnswer) {
  Open("Gallery");
  _finger.Tap("PiecesTab");
  _finger.Tap("Pieces/Exhibits/Gift");
  _engine.StepSeconds(1.5);
  EXPECT_TRUE(World::FindByName("ColossalCollectible"));
  EXPECT_THAT(_log, IsEmpty());
}

TEST_F(GalleryTest, PopupsComeAndGo) {
  Open("Gallery");
  _finger.Tap("ControlsTab");
  World::FindByName("Popups")->GetBelow<Button>()->Click();
  _engine.StepSeconds(0.5);
  _finger.Tap("GalleryLevelPopup/Close");
  _engine.StepSeconds(0.5);
  EXPECT_FALSE(World::FindByName("GalleryLevelPopup"));
  EXPECT_FALSE(World::FindByName("Shade"));
  EXPECT_THAT(_log, IsEmpty());
}

TEST_F(GalleryTest, TwoFingersZoomIntoTheVillage) {
  Open("Gallery");
  _finger.Tap("PlayTab");
  _finger.Tap("Closer");
  Fingertip other(_engine, 1);
  _finger.Land(Vector2(440, 960));
  other.Land(Vector2(640, 960));
  other.MoveBy({200, 0}, 0.2);
  EXPECT_NEAR(World::FindByName("Village")->LocalScale().x, 2, 0.01);
}

TEST_F(GalleryTest, DizWalksForAsLongAsAKeyIsHeld) {
  Open("Gallery");
  _finger.Tap("PlayTab");
  for (auto kind : {WindowEvent::Kind::KeyDown, WindowEvent::Kind::KeyUp}) {
    _engine.Report({.kind = kind, .key = "Left"});
    _engine.StepSeconds(0.5);
    EXPECT_NEAR(World::FindByName("Walker")->LocalPosition().x, -150, 6);
    EXPECT_EQ(World::FindByName("Keys")->Find("Stage/Left/Light")->IsOn(),
              kind == WindowEvent::Kind::KeyDown);
  }
}

/// The tool that takes pictures, started as people start it.
class LookTest : public testing::Test {
 protected:
  /// Its exit code; `_said` is what it printed.
  int Look(const std::string& words) {
    std::string program = std::filesystem::read_symlink("/proc/self/exe").parent_path() / "look";
    // What the graphics driver keeps cannot be told from our own leaks once it is unloaded.
    std::string command = "ASAN_OPTIONS=detect_leaks=0 " + program + " " + words + " 2>&1";
    FILE* pipe = popen(command.c_str(), "r");
    _said.clear();
    for (char letters[256]; std::fgets(letters, sizeof letters, pipe);) _said += letters;
    return pclose(pipe) / 256;
  }

  TemporaryFolder _folder;
  std::string _said;
};

TEST_F(LookTest, PlaysAScriptAndTakesPictures) {
  std::string out = Files::Folder();
  ASSERT_EQ(Look("--size 135x240 --out " + out + " Toggle tap Toggle shot on turn shot wide"), 0);
  EXPECT_EQ(_said, out + "/on.png\n" + out + "/wide.png\n");
  std::optional<Bitmap> on = DecodePicture(*Files::Read("on.png")),
                        wide = DecodePicture(*Files::Read("wide.png"));
  ASSERT_TRUE(on && wide);
  EXPECT_EQ(wide->width, 240);
  const std::uint8_t* switched = on->At(60, 120);
  EXPECT_GT(switched[1], switched[2]) << "green, for it has been tapped";
}

TEST_F(LookTest, SaysInOneLineWhatIsWrong) {
  const std::pair<const char*, const char*> cases[] = {
      {"Nowhere", "look: There is no scene or template Nowhere\n"},
      {"Stage tap Play", "look: Nothing named Play is shown\n"},
      {"Stage wait soon", "look: soon is no number\n"},
      {"Stage shot",
       "look: Something is missing after shot: shot NAME            writes NAME.png\n"},
      {"--size 0x9 Stage", "look: No screen is 0x9\n"},
  };
  for (const auto& [words, answer] : cases) {
    EXPECT_EQ(Look("--out " + Files::Folder() + " " + words), 1) << words;
    EXPECT_EQ(_said, answer);
  }
}

}  // namespace

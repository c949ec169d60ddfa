#include <filesystem>

#include <gmock/gmock.h>

#include "Engine/Content/Template.h"
#include "Engine/Core/Log.h"
#include "Engine/Input/Fingertip.h"
#include "Engine/Interface/Controls.h"
#include "Engine/Scene/Scenes.h"
#include "Scripts/Board/Pieces/Sweets/LighthouseBlocker.h"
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

TEST_F(GalleryTest, AGuestFromTheListIsGreetedByNameWhateverThatHolds) {
  Open("Gallery");
  _finger.Tap("TextsTab");
  _finger.Choose("Guest", "</color>Ash <3");
  EXPECT_THAT(_finger.Read("Welcome"), testing::StartsWith("Welcome, </color>Ash <3! "));
}

TEST_F(GalleryTest, EveryKindOfPieceIsShownAndTheEffectsAnswer) {
  Open("Gallery");
  _finger.Tap("PiecesTab");
  _finger.Tap("Pieces/Exhibits/Gift");
  _engine.StepSeconds(1.5);
  EXPECT_TRUE(World::FindByName("ColossalCollectible"));
  EXPECT_EQ(std::ranges::count_if(World::FindAll<LighthouseBlocker>(), &LighthouseBlocker::IsOn),
            1);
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

}  // namespace

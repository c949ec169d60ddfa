#include "Engine/Animation/Motion.h"
#include "Engine/Content/ContentFiles.h"
#include "Engine/Content/Template.h"
#include "Engine/Data/Register.h"
#include "Engine/Depth/IsoObject.h"
#include "Engine/Drawing/Camera.h"
#include "Scripts/Map/Camera/MapCamera.h"
#include "Scripts/Map/Characters/CharacterManager.h"
#include "Scripts/Map/Characters/InteractiveProp.h"
#include "Scripts/Map/Decorations/PropDelegate.h"
#include "Scripts/Map/Decorations/Selection/CharacterSelectPopupController.h"
#include "Scripts/Map/Decorations/Selection/ItemSelectPopupController.h"
#include "Scripts/Map/Decorations/Selection/ItemSelectTimer.h"
#include "Scripts/Map/Regions/MapGeometryManager.h"
#include "Tests/Scripts/Data/PlayerTest.h"

class TestBench : public InteractiveProp {
  FIELDS(InteractiveProp)

 public:
  void PropSelected(const std::string&, bool, std::function<void()>) override { ++asked; }

  int asked = 0;
};
REGISTER(TestBench)

namespace {

/// Things in the middle of the picture, above all others.
class MapTouchTest : public PlayerTest {
 protected:
  void SetUp() override {
    PlayerTest::SetUp();
    ContentFiles::Add(
        "touched",
        {{"Templates/Bush.json",
          R"({ "SpriteRenderer": { "order": 30000 }, "BoxCollider": { "size": [2, 2] }, "PropDelegate": {} })"},
         {"Templates/Bench.json", R"({ "extends": "Bush", "TestBench": {} })"},
         {"Templates/Fountain.json",
          R"({ "extends": "Bush", "CustomPropGroup": { "PropName": "R1_Test", "propConfigurations": [{}, {}] } })"},
         {"Templates/Ruin.json",
          R"({ "extends": "Bush", "ProgressionPropGroup": { "PropName": "R1_Test", "propConfigurations": [{}, {}] } })"}});
    PlayerRecord().inventory["R1_TEST_1"] = 1;
    UIManager::Instance()->UnBlockMapControlInput();  // as a tap on the title does
  }

  std::vector<std::string> KnownLessons() const override { return {"FTUE_Map_Intro"}; }

  Ref<SceneObject> Put(const std::string& name) {
    if (_thing) _thing->Destroy();
    _thing = Templates::Make(name);
    _thing->SetPosition(View().Object()->Position().Flat());
    game.Step();
    return _thing;
  }
  void HideForAMoment() {
    for (auto kind : {WindowEvent::Kind::Hidden, WindowEvent::Kind::Shown}) {
      game.Report({.kind = kind});
      game.Step(2);
    }
  }
  static MapCamera& View() { return *MapGeometryManager::Instance()->MapCamera(); }
  static bool HasTimer() { return static_cast<bool>(World::FindAny<ItemSelectTimer>()); }

  const Vector2 Middle{540, 960};

 private:
  Ref<SceneObject> _thing;
};

TEST_F(MapTouchTest, ATapBouncesAThingOrSendsSomebodyToIt) {
  Ref<SceneObject> bush = Put("Bush");
  int told = 0;
  bush->Get<PropDelegate>()->OnUserFingerTap().Add([&] { ++told; });
  finger.Tap(Middle);
  EXPECT_EQ(told, 1);
  EXPECT_TRUE(Motions::AnyOf(bush));

  Ref<SceneObject> bench = Put("Bench");
  finger.Tap(Middle);
  EXPECT_EQ(bench->Get<TestBench>()->asked, 1);
  EXPECT_FALSE(Motions::AnyOf(bench));

  UIManager::Instance()->BlockMapControlInput();
  finger.Tap(Middle);
  EXPECT_EQ(bench->Get<TestBench>()->asked, 1);
}

TEST_F(MapTouchTest, ADragMovesTheViewUnlessItBeginsOnAButton) {
  for (auto [from, moves] : {std::pair(Fingertip::Spot("Tasks"), false), {Middle, true}}) {
    Vector3 before = View().Object()->Position();
    finger.Drag(from, {0, 300});
    game.StepSeconds(1);
    EXPECT_EQ((View().Object()->Position() - before).Length() > 0.1f, moves);
  }
}

TEST_F(MapTouchTest, AHoldOpensTheLooksOfAPlaceThatThePlayerOwns) {
  struct {
    const char* thing;
    bool opens;
  } cases[] = {{"Bush", false}, {"Ruin", false}, {"Fountain", true}};
  for (const auto& [thing, opens] : cases) {
    Put(thing);
    finger.Land(Middle);
    finger.Wait(0.3);
    EXPECT_EQ(HasTimer(), opens) << thing;
    finger.Wait(0.6);
    EXPECT_EQ(UIManager::Instance()->IsPopupActive<ItemSelectPopupController>(), opens) << thing;
    finger.Leave();
  }
}

TEST_F(MapTouchTest, AHoldThatMovesOrEndsOpensNothing) {
  Put("Fountain");
  finger.Land(Middle);
  finger.Wait(0.3);
  EXPECT_TRUE(HasTimer());
  finger.MoveBy({60, 0});
  game.Step(2);
  EXPECT_FALSE(HasTimer());
  finger.Wait(1);
  finger.Leave();

  Put("Fountain");
  finger.Hold(Middle, 0.4);
  game.StepSeconds(1);
  EXPECT_FALSE(HasTimer());
  EXPECT_EQ(UIManager::Instance()->PopupCount(), 0);
}

TEST_F(MapTouchTest, HidingTheGameEndsAHold) {
  Put("Fountain");
  finger.Land(Middle);
  finger.Wait(0.3);
  HideForAMoment();
  EXPECT_FALSE(HasTimer());
  finger.Land(Middle);
  finger.Wait(0.3);
  EXPECT_TRUE(HasTimer());
}

TEST_F(MapTouchTest, ADragThatHidingEndsLeavesNoGlideToTheNextTap) {
  finger.Land(Middle);
  finger.MoveBy({-60, 0}, 0.1);
  HideForAMoment();
  game.StepSeconds(1);
  const float before = View().Object()->Position().x;
  for (auto kind : {WindowEvent::Kind::FingerDown, WindowEvent::Kind::FingerUp})
    game.Report({.kind = kind, .point = Middle});  // within one frame
  game.StepSeconds(1);
  EXPECT_NEAR(View().Object()->Position().x, before, 0.001f);
}

TEST_F(MapTouchTest, HidingTheGameEndsAPinch) {
  auto drag = [&] {
    float before = View().Object()->Position().x;
    finger.Land(Middle);
    finger.MoveBy({-60, 0}, 0.1);
    float way = View().Object()->Position().x - before;
    finger.Leave();
    game.StepSeconds(1);
    return way;
  };
  const float usual = drag();
  Fingertip second(game, 1);
  finger.Land(Middle - Vector2{100, 0});
  second.Land(Middle + Vector2{100, 0});
  second.MoveBy({400, 0}, 1);
  const auto zoom = [] { return View().Get<Camera>()->Size(); };
  EXPECT_LT(zoom(), View().ZoomLowerLimit());
  HideForAMoment();
  game.StepSeconds(0.5);
  EXPECT_GE(zoom(), View().ZoomLowerLimit() - 0.01f);
  EXPECT_NEAR(drag() / zoom(), usual / View().GetDefaultZoom(), 0.001f);
}

TEST_F(MapTouchTest, AfterADragOrAPinchNoHoldBeginsBeforeAllFingersAreUp) {
  Fingertip second(game, 1);
  for (bool drags : {true, false}) {
    Put("Fountain");
    finger.Land(Middle);
    if (drags) finger.MoveBy({60, 0});
    second.Land(Middle + Vector2{200, 200});
    finger.Wait(1);
    EXPECT_FALSE(HasTimer());
    finger.Leave();
    Put("Fountain");
    second.MoveBy(Vector2{-200, -200});
    second.Wait(1);
    second.Leave();
    EXPECT_FALSE(UIManager::Instance()->IsPopupActive<ItemSelectPopupController>());
  }
  second.Hold(Middle, 0.9);  // whichever finger it is
  EXPECT_TRUE(UIManager::Instance()->IsPopupActive<ItemSelectPopupController>());
}

TEST_F(MapTouchTest, AHoldOpensOutfitsOnlyOfWhoHasSome) {
  auto stand = [&](Characters name) {
    Ref<CharacterMover> character = CharacterManager::Instance()->GetActiveCharacter(name, true);
    EXPECT_TRUE(character) << ToText(name);
    character->DisableIdleBehavior();
    character->Stop();
    character->SetPosition(View().Object()->Position().Flat() - Vector2(0, 0.5f), 180);
    game.Step();
    return character;
  };
  World::FindByName("Iso")->SetActive(false);  // hides all that could cover them
  stand(Characters::Hamster_1);
  finger.Hold(Middle, 0.9);
  EXPECT_TRUE(UIManager::Instance()->IsPopupActive<CharacterSelectPopupController>());
  UIManager::Instance()->CloseAllPopups();
  UIManager::Instance()->UnBlockMapControlInput();
  game.StepSeconds(2);

  Ref<CharacterMover> tailor = stand(Characters::Hamster_1);  // remade by the popup
  finger.Land(Middle);
  finger.Wait(0.3);
  EXPECT_TRUE(HasTimer());
  tailor->SetPosition({0, -12}, 180);
  stand(Characters::Diz);
  finger.Wait(0.7);
  finger.Leave();
  EXPECT_FALSE(UIManager::Instance()->IsPopupActive<CharacterSelectPopupController>())
      << "somebody else has walked there";
}

}  // namespace

#include "Scripts/Map/Scenery/MapBackgroundOverlay.h"

#include <gtest/gtest.h>

#include "Engine/Animation/Motion.h"
#include "Engine/Content/ContentFiles.h"
#include "Engine/Content/Template.h"
#include "Engine/Drawing/Material.h"
#include "Engine/Drawing/Renderer.h"
#include "Scripts/Map/Scenery/FadeSpriteRendererWithParent.h"
#include "Scripts/Map/Scenery/MapAnimator.h"
#include "Tests/Engine/TestEngine.h"

namespace {

TEST(MapBackgroundOverlayTest, ShowsTheRegionsOverlayAndTintsWhatIsNotReached) {
  TestEngine engine;
  ContentFiles::Add("test",
                    {{"Templates/Birds1.json", "{}"},
                     {"Templates/Birds2.json", "{}"},
                     {"Data/Materials.json", R"({ "Meadow": {}, "Tower": {}, "Late": {} })"},
                     {"Templates/Overlay.json", R"({ "MapBackgroundOverlay": {
                               "overlays": ["Birds1", "Birds2"], "inactiveColor": "#808080",
                               "materialGroups": [{ "regionID": 2, "materials": ["Meadow"] },
                                                  { "regionID": 3, "materials": ["Tower"] }] } })"}});
  auto overlay = Templates::Make<MapBackgroundOverlay>("Overlay");
  auto color = [](const char* material) { return Assets::Get<Material>(material)->upper; };
  const Color inactive = Color(0.5f, 0.5f, 0.5f);
  struct {
    int region;
    const char* overlay;
    bool hasMeadow, hasTower;
  } cases[] = {{0, "Birds1", false, false},
               {1, "Birds1", false, false},
               {2, "Birds2", true, false},
               {7, "Birds2", true, true}};
  for (const auto& [region, name, hasMeadow, hasTower] : cases) {
    overlay->Refresh(region, 0);
    ASSERT_EQ(overlay->Object()->ChildCount(), 1);
    EXPECT_EQ(overlay->Object()->Child(0)->Name(), name);
    EXPECT_EQ(color("Meadow") == Color(), hasMeadow);
    EXPECT_EQ(color("Tower") == Color(), hasTower);
  }
  overlay->Refresh(2, 0);
  overlay->AddMaterialAtRuntime(3, "Late");
  EXPECT_NEAR(color("Late").r, inactive.r, 0.01f) << "what comes late looks like its region";
  overlay->Refresh(3, 0);
  EXPECT_EQ(color("Late"), Color());
}

TEST(MapAnimatorTest, ThingsGiveWayComeAndGo) {
  TestEngine engine;
  auto bush = SceneObject::Make("Bush");
  auto picture = bush->Add<SpriteRenderer>();
  bush->SetLocalScale({2, 2, 1});
  MapAnimator::Bounce(bush, 0.15f, 0.9f, 1, true);
  engine.StepSeconds(0.14);
  EXPECT_NEAR(bush->LocalScale().y, 1.8f, 0.03f);
  MapAnimator::Bounce(bush, 0.15f, 0.5f, 1, true);
  engine.StepSeconds(1.1);
  EXPECT_EQ(bush->LocalScale(), Vector3(2, 2, 1)) << "one at a time";
  EXPECT_FALSE(Motions::AnyOf(bush));

  bush->SetLocalPosition({1, 1});
  MapAnimator::Enter(bush, 0.5f, 0.4f, Easing::OutQuad);
  engine.Step();
  EXPECT_GT(bush->LocalPosition().y, 1.4f);
  EXPECT_LT(picture->GetColor().a, 0.1f);
  engine.StepSeconds(0.5);
  EXPECT_EQ(bush->LocalPosition(), Vector3(1, 1));
  EXPECT_EQ(picture->GetColor().a, 1);
  EXPECT_TRUE(Motions::AnyOf(bush)) << "it lands softly";

  MapAnimator::Exit(bush, 0.5f, 0.4f, Easing::Linear);
  engine.StepSeconds(0.8);
  EXPECT_EQ(bush->LocalPosition(), Vector3(1, 1.5f));
  EXPECT_EQ(picture->GetColor().a, 0);
}

TEST(FadeSpriteRendererWithParentTest, IsAsFaintAsAnotherPicture) {
  TestEngine engine;
  auto source = SceneObject::Make("Roof")->Add<SpriteRenderer>();
  auto target = SceneObject::Make("Snow")->Add<SpriteRenderer>();
  target->SetAlpha(0.5f);
  auto fading = target->Object()->Add<FadeSpriteRendererWithParent>();
  fading->Init(source, target);
  source->SetAlpha(0.4f);
  engine.Step();
  EXPECT_FLOAT_EQ(target->GetColor().a, 0.2f);
  fading->Init(source, nullptr);
  EXPECT_FALSE(fading);
}

}  // namespace

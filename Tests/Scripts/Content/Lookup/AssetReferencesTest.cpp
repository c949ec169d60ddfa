#include <gmock/gmock.h>

#include "Engine/Content/ContentFiles.h"
#include "Scripts/Content/Lookup/SectorAddressablesBinder.h"
#include "Tests/Engine/Scene/Probe.h"
#include "Tests/Engine/TestEngine.h"

namespace {

TEST(AssetReferencesTest, TheBinderFillsWhatItCanAndAnswersOnce) {
  TestEngine engine;
  ContentFiles::Add("test", {{"Templates/Sector.json", R"({
      "children": { "Well": { "SpriteRenderer": {} }, "Tree": { "sprite": "star" } },
      "SectorAddressablesBinder": {
        "spriteRendererBindings": [{ "Reference": "coin", "Renderer": "Well" },
            { "Reference": "undrawn", "Renderer": "Tree" }, { "Renderer": "Tree" },
            { "Reference": "coin" }],
        "meshRendererBindings": [{ "Reference": "Grey", "Renderer": "Well" }] } })"}});
  auto binder = Templates::Make<SectorAddressablesBinder>("Sector");
  auto renderer = [&](auto name) {
    return binder->Object()->Find(name)->template Get<SpriteRenderer>();
  };
  LogLines log;
  int answers = 0;
  binder->BindAssetsRuntime([&] { ++answers; });
  engine.Step(3);
  EXPECT_EQ(answers, 1);
  EXPECT_EQ(renderer("Well")->GetSprite().Key(), "coin");
  EXPECT_NE(renderer("Well")->GetMaterial(), nullptr);
  EXPECT_EQ(renderer("Tree")->GetSprite().Key(), "star");
  EXPECT_THAT(log.Take(),
              testing::UnorderedElementsAre("Loading asset not succeeded in Sector->Tree.",
                                            "Runtime key is not valid in Sector->Tree.",
                                            "SpriteRenderer is null in Sector."));
}

Task<Ref<Renderer>> PlaceProp(ComponentReference<Renderer> prop) {
  co_return co_await prop.InstantiateAsync({1, 2, 0}, {});
}

TEST(AssetReferencesTest, AComponentReferenceEndsWithItsComponentOrWithNone) {
  TestEngine engine;
  ContentFiles::Add(
      "test", {{"Templates/Well.json", R"({"sprite": "coin"})"}, {"Templates/Bare.json", "{}"}});
  const ComponentReference<Renderer> well("Well"), bare("Bare");
  auto placed = PlaceProp(well), placedBare = PlaceProp(bare);
  auto loaded = well.LoadAssetAsync(), loadedBare = bare.LoadAssetAsync();
  engine.Step(3);
  EXPECT_EQ(placed.Result()->Object()->Position().y, 2);
  EXPECT_TRUE(loaded.Result());
  EXPECT_FALSE(placedBare.Result());
  EXPECT_FALSE(loadedBare.Result());
}

}  // namespace

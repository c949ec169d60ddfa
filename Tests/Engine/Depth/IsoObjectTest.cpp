#include "Engine/Depth/IsoObject.h"

#include <gtest/gtest.h>

#include "Engine/Content/ContentFiles.h"
#include "Engine/Content/Template.h"
#include "Tests/Engine/TestEngine.h"

namespace {

class IsoObjectTest : public testing::Test {
 protected:
  IsoObjectTest() {
    ContentFiles::Add("test", {{"Templates/House.json", R"({ "IsoObject":
        { "baseline": [[-3, 0.9], [0, 0], [2, 1.2]] } })"},
                               {"Templates/Tree.json", R"({ "IsoObject":
        { "baseline": [[-0.2, 0], [0.2, 0]] } })"},
                               {"Templates/Walker.json", R"({ "IsoObject": { "walks": true } })"}});
  }

  Ref<SceneObject> Add(std::string_view kind, Vector2 place,
                       const Ref<SceneObject>& parent = nullptr) {
    Ref<SceneObject> made = Templates::Make(kind, parent);
    made->SetLocalPosition(Vector3(place));
    return made;
  }
  static bool IsBefore(const Ref<SceneObject>& a, const Ref<SceneObject>& b) {
    return a->Position().z < b->Position().z;
  }

  TestEngine engine;
};

TEST_F(IsoObjectTest, AWalkerIsSortedByTheLineOfAHousesFoot) {
  auto house = Add("House", {0, 0}), walker = Add("Walker", {0, 0});
  struct Case {
    const char* name;
    Vector2 at;
    bool isBefore;
  };
  for (const Case& c : {
           Case{"before the left end, above the corner", {-2.8f, 0.6f}, true},
           Case{"beside the left end", {-3.5f, 0.7f}, true},
           Case{"behind the left end", {-2.8f, 1.1f}, false},
           Case{"behind the front", {-1, 0.5f}, false},
           Case{"before the corner", {0, -0.1f}, true},
           Case{"before the side wall, above the corner", {1.5f, 0.7f}, true},
           Case{"behind the side wall", {1.5f, 1.1f}, false},
       }) {
    walker->SetPosition(Vector3(c.at));
    engine.Step();
    EXPECT_EQ(IsBefore(walker, house), c.isBefore) << c.name;
  }
}

TEST_F(IsoObjectTest, ACrowdStandsInOrderAmongStillThings) {
  auto front = Add("Tree", {0.3f, -0.5f}), house = Add("House", {0, 0}),
       back = Add("Tree", {-1, 2});
  auto last = Add("Walker", {-1, 3}), near = Add("Walker", {0, -0.2f}),
       far = Add("Walker", {0.1f, -0.1f});
  auto first = Add("Walker", {0, -1}), between = Add("Walker", {-1, 1});
  engine.Step();
  std::vector order{first, front, near, far, house, between, back, last};
  for (std::size_t i = 1; i < order.size(); ++i) EXPECT_TRUE(IsBefore(order[i - 1], order[i])) << i;

  front->SetPosition({-1, 4});
  engine.Step();
  EXPECT_TRUE(IsBefore(last, front)) << "a still thing that has been moved";
}

TEST_F(IsoObjectTest, OneInTheAirCoversNoMoreThanFromTheGround) {
  auto house = Add("House", {0, 0}), walker = Add("Walker", {-1, 0});
  auto iso = walker->Get<IsoObject>();
  iso->SetHeight(2);
  engine.Step();
  EXPECT_EQ(walker->Position().y, 2);
  EXPECT_TRUE(IsBefore(walker, house));
  iso->SetHeight(0);
  EXPECT_EQ(walker->Position().y, 0);
}

TEST_F(IsoObjectTest, WhatStandsInAPlaceIsSortedByItsOwnFoot) {
  auto place = Add("Tree", {0, 0}), house = Add("House", {0, 0}, place);
  auto walker = Add("Walker", {-2.8f, 0.6f});
  engine.Step();
  EXPECT_TRUE(IsBefore(walker, house));
  EXPECT_FALSE(place->Get<IsoObject>()->IsActive()) << "or both would be one group";

  house->Get<IsoObject>()->SetEnabled(false);
  float distance = house->Position().z;
  auto part = SceneObject::Make("Part", house);
  EXPECT_EQ(part->Position().z, distance);
  engine.Step();
  EXPECT_TRUE(IsBefore(walker, house)) << "keeps its place while it is switched off";
}

}  // namespace

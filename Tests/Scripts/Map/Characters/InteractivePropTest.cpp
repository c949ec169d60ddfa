#include "Scripts/Map/Characters/InteractiveProp.h"

#include <gtest/gtest.h>

#include "Engine/Depth/IsoObject.h"
#include "Engine/Graphs/Graph.h"
#include "Engine/Walking/NavAgent.h"
#include "Tests/Scripts/Map/Characters/TestVillage.h"

namespace {

class InteractivePropTest : public testing::Test {
 protected:
  InteractivePropTest() : bench(village.AddBench({2, 0})) {}

  bool IsFree() const { return village.Props().IsAvailable(bench); }
  bool IsUsed() const { return village.Props().IsOccupied(bench); }
  static std::string_view StateOf(const Ref<CharacterMover>& mover) {
    return mover->idleBehaviorFSM->StateName();
  }

  TestVillage village;
  Ref<InteractiveProp> bench;
};

TEST_F(InteractivePropTest, ATapSendsSomebodyWhoUsesItUntilHeLeaves) {
  auto diz = village.Bring(Characters::Diz, {0, 0});
  bench->PropSelected("", true, {});
  EXPECT_FALSE(IsUsed()) << "its quest is not done";
  village.CompleteQuest("1");
  bool hasBegun = false;
  bench->PropSelected("", true, [&] { hasBegun = true; });
  EXPECT_TRUE(IsUsed());
  village.Step();
  EXPECT_EQ(StateOf(diz), "GoToProp");
  EXPECT_FALSE(hasBegun);

  village.StepSeconds(4);
  EXPECT_TRUE(hasBegun);
  EXPECT_EQ(StateOf(diz), "UseProp");
  EXPECT_EQ(diz->idleBehaviorFSM->Get("animationTrigger").ToText(), "sit");
  EXPECT_EQ(diz->Object()->Position().Flat(), Vector2(2, -0.2f));
  EXPECT_FALSE(bench->Get<IsoObject>()->IsEnabled());
  float front = bench->Object()->Find("Front")->Position().z, own = diz->Object()->Position().z;
  EXPECT_LT(front, own);
  EXPECT_GT(bench->Object()->Find("Back")->Position().z, own);

  diz->FinishPropInteraction();
  village.StepSeconds(0.1);
  EXPECT_TRUE(IsFree());
  EXPECT_TRUE(bench->Get<IsoObject>()->IsEnabled());
  EXPECT_EQ(bench->Object()->Find("Front")->Position().z, bench->Object()->Position().z);
}

TEST_F(InteractivePropTest, WhoSitsGetsUpForAnotherThing) {
  Ref<MapGeometryManager> map = MapGeometryManager::Instance();
  auto diz = Templates::Make<CharacterMover>("MapDiz", map->Object());
  diz->Object()->SetName("Diz");
  diz->navAgent->SetMap(map->NavMap());
  village.People().RegisterCharacterAsset(Characters::Diz, diz);
  Ref<InteractiveProp> other = village.AddBench({4, 0});
  village.CompleteQuest("1");
  for (const auto& [goal, left] : {std::pair(bench, other), {other, bench}}) {
    goal->PropSelected("", true, {});
    village.StepSeconds(6);
    EXPECT_EQ(StateOf(diz), "UseProp");
    EXPECT_EQ(diz->ActiveProp(), goal);
    EXPECT_TRUE(village.Props().IsAvailable(left));
  }
}

TEST_F(InteractivePropTest, StaysFreeWhenNobodyHeedsIt) {
  village.CompleteQuest("1");
  struct Case {
    const char* name;
    std::function<void()> prepare;
  };
  Ref<CharacterMover> diz;
  for (const Case& c : {
           Case{"nobody is there", [] {}},
           Case{
               "he is busy",
               [&] { (diz = village.Bring(Characters::Diz, {0, 0}))->LockPropInteraction = true; }},
           Case{"he goes on the way",
                [&] {
                  diz->LockPropInteraction = false;
                  bench->PropSelected("Diz", false, {});
                  ASSERT_TRUE(IsUsed());
                  village.People().RemoveCharacter(Characters::Diz);
                  village.Step();
                }},
       }) {
    c.prepare();
    bench->PropSelected("", true, {});
    EXPECT_TRUE(IsFree()) << c.name;
  }
  village.Props().FreeProp(bench);
  EXPECT_EQ(village.Props().GetAvailableProps(1).size(), 1u) << "listed once";
}

TEST_F(InteractivePropTest, IdleCharactersFindWhatTheyMayUse) {
  village.CompleteQuest("1");
  village.Bring(Characters::Diz, {0, 0});
  village.Bring(Characters::Hamster_1, {1, 0});
  auto find = [&](const char* who, int region) {
    return village.Props().GetRandomAvailableProp(who, region);
  };
  EXPECT_EQ(find("Diz", 1), bench);
  EXPECT_EQ(find("Diz", 0), bench) << "of all regions";
  EXPECT_FALSE(find("Diz", 2));
  EXPECT_FALSE(find("Hamster_1", 1));
  EXPECT_FALSE(find("Bear", 1)) << "he is not there";
  bench->Object()->Destroy();
  village.Step();
  EXPECT_FALSE(find("Diz", 0));
}

}  // namespace

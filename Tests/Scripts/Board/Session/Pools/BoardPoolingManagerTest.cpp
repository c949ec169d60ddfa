#include "Scripts/Board/Session/Pools/BoardPoolingManager.h"

#include <gtest/gtest.h>

#include "Engine/Content/ContentFiles.h"
#include "Engine/Content/Template.h"
#include "Tests/Engine/TestEngine.h"

namespace {

class BoardPoolingManagerTest : public testing::Test {
 protected:
  BoardPoolingManagerTest() {
    ContentFiles::Add("test", {{"Templates/Toy.json", R"({ "scale": [2, 2, 2] })"},
                               {"Templates/Toys.json", R"({ "BoardPoolingManager": {
      "PreAllocatedObjects": [
        { "Key": "Toy" },
        { "Key": "Spark", "Look": "Toy", "AutoCleanup": true, "LifeTime": 1 }] } })"}});
    pools = Templates::Make<BoardPoolingManager>("Toys");
  }

  TestEngine engine;
  Ref<BoardPoolingManager> pools;
};

TEST_F(BoardPoolingManagerTest, GrowsOnDemandAndHandsObjectsOutAsNew) {
  Ref<PooledItem> first = pools->GetObjectFromPool("Toy"), second = pools->GetObjectFromPool("Toy");
  EXPECT_NE(first, second);
  int life = first->Number();
  first->Object()->SetLocalScale({});
  first->ReturnToPool();
  EXPECT_FALSE(first->Object()->IsActive());

  EXPECT_EQ(pools->GetObjectFromPool("Toy", {3, 4, 0}), first);
  EXPECT_NE(first->Number(), life);
  EXPECT_EQ(first->Object()->Position(), (Vector3{3, 4, 0}));
  EXPECT_EQ(first->Object()->LocalScale(), (Vector3{2, 2, 2}));
  EXPECT_EQ(pools->InstanceCount("Toy"), 2);
  EXPECT_FALSE(pools->GetObjectFromPool("Nothing"));
}

TEST_F(BoardPoolingManagerTest, TellsOfEachReturn) {
  Ref<PooledItem> toy = pools->GetObjectFromPool("Toy");
  int always = 0, once = 0;
  toy->ReturnedToPool.Add([&] { ++always; });
  toy->OnNextReturn([&] { ++once; });
  toy->ReturnToPool();
  ASSERT_EQ(pools->GetObjectFromPool("Toy"), toy);
  toy->ReturnToPool();
  EXPECT_EQ(always, 2);
  EXPECT_EQ(once, 1);
}

TEST_F(BoardPoolingManagerTest, CountsOnlyTheFirstRequestToReturn) {
  Ref<PooledItem> toy = pools->GetObjectFromPool("Toy"), spark = pools->GetObjectFromPool("Spark");
  int returns = 0;
  toy->ReturnedToPool.Add([&] { ++returns; });
  toy->ReturnToPool(0.5f);
  toy->ReturnToPool();
  spark->ReturnToPool();
  engine.StepSeconds(0.4);
  EXPECT_EQ(pools->InUseCount(), 2);
  engine.StepSeconds(0.2);
  EXPECT_EQ(returns, 1);
  EXPECT_TRUE(spark->InUse());
  engine.StepSeconds(0.5);
  EXPECT_EQ(pools->InUseCount(), 0);
}

TEST_F(BoardPoolingManagerTest, LetsNoReturnOfTheLastLevelReachTheNext) {
  Ref<PooledItem> toy = pools->GetObjectFromPool("Toy");
  toy->ReturnToPool(0.5f);
  pools->ReturnAll();
  EXPECT_EQ(pools->GetObjectFromPool("Toy"), toy);
  engine.StepSeconds(1);
  EXPECT_TRUE(toy->InUse());
}

}  // namespace

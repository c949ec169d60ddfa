#include "Scripts/App/Core/Singletons.h"

#include <thread>

#include <gtest/gtest.h>

#include "Engine/Core/Log.h"
#include "Engine/Data/Register.h"
#include "Scripts/App/Core/ThreadManager.h"
#include "Tests/Engine/TestEngine.h"

namespace {

class Shopkeeper : public SceneSingleton<Shopkeeper> {
  FIELDS(SceneSingleton<Shopkeeper>)
};
REGISTER(Shopkeeper)

class SingletonsTest : public testing::Test {
 protected:
  SingletonsTest() {
    Log::Listen([this](const Log::Entry& entry) { errors += entry.kind == Log::Kind::Error; });
  }

  TestEngine engine;
  int errors = 0;
};

TEST_F(SingletonsTest, FindsAnotherWhenItsObjectHasGone) {
  EXPECT_FALSE(Shopkeeper::Exists());
  EXPECT_EQ(errors, 0);
  EXPECT_FALSE(Shopkeeper::Instance());
  EXPECT_EQ(errors, 1);

  Ref<Shopkeeper> first = SceneObject::Make("First")->Add<Shopkeeper>();
  Ref<Shopkeeper> second = SceneObject::Make("Second")->Add<Shopkeeper>();
  EXPECT_EQ(Shopkeeper::Instance(), first);
  EXPECT_EQ(Shopkeeper::Instance(), first);
  EXPECT_EQ(errors, 2) << "that there are two is told once";
  first->Object()->Destroy();
  EXPECT_EQ(Shopkeeper::Instance(), second);
  engine.Step();
  EXPECT_EQ(Shopkeeper::Instance(), second);
  EXPECT_EQ(errors, 2);
}

TEST_F(SingletonsTest, OtherThreadsWaitForTheMainThread) {
  std::thread::id ranOn;
  ThreadManager::InvokeOnMainThread([&] { ranOn = std::this_thread::get_id(); });
  EXPECT_EQ(ranOn, std::this_thread::get_id());

  std::atomic<bool> hasReturned = false;
  bool hasRun = false;
  std::thread other([&] {
    ThreadManager::InvokeOnMainThread([&] { hasRun = !hasReturned; });
    hasReturned = true;
  });
  while (!hasReturned) engine.Step();
  other.join();
  EXPECT_TRUE(hasRun);
}

TEST_F(SingletonsTest, ActionsComeAfterADelayUnlessItIsNoneOrTakenBack) {
  int ran = 0;
  auto act = [&] { ++ran; };
  MainThreadContinue(TimeSpan(), act);
  EXPECT_EQ(errors, 1);
  MainThreadContinue(TimeSpan::Seconds(0.5), act).Cancel();
  MainThreadContinue(TimeSpan::Seconds(0.5), act);
  engine.StepSeconds(0.4);
  EXPECT_EQ(ran, 0);
  engine.StepSeconds(0.2);
  EXPECT_EQ(ran, 1);
}

}  // namespace

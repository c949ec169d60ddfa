#include "Scripts/App/Core/Handler.h"

#include <gtest/gtest.h>

namespace {

TEST(HandlerTest, CompletesOnceAfterAllWorkAndItsMaker) {
  int completed = 0;
  Handler<int> all([&](int amount) { completed += amount; }, 5);
  all.Retain().Retain(2);
  all.Release();
  all.Release();
  EXPECT_EQ(completed, 0);
  all.Release();
  EXPECT_EQ(completed, 5);
  all.Release();  // once too often
  EXPECT_EQ(completed, 5);
}

TEST(HandlerTest, TheCompletionMayDropTheHandler) {
  std::string text;
  auto work = std::make_unique<Handler<>>(nullptr);
  work->SetOnRelease([&, long_enough_for_the_heap = std::string(100, 'x')] {
    work.reset();
    text = long_enough_for_the_heap;
  });
  work->Retain();
  work->Release();
  EXPECT_EQ(text.size(), 100u);
}

}  // namespace

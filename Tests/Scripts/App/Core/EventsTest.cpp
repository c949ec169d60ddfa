#include "Scripts/App/Core/Events.h"

#include <stdexcept>

#include <gtest/gtest.h>

#include "Tests/Engine/TestEngine.h"

namespace {

struct Ping : GameEvent {};

/// Writes its letter when it is called, then calls `then`.
struct Ear : Counted {
  Ear(std::string* heard, char letter) : heard(heard), letter(letter) {
    Events::AddListener(this, &Ear::OnPing);
  }
  void OnPing(const Ping&) {
    *heard += letter;
    if (then) then();
  }

  std::string* heard;
  char letter;
  std::function<void()> then;
};

class EventsTest : public testing::Test {
 protected:
  std::string Raise() {
    Events::Raise(Ping());
    return std::exchange(heard, "");
  }

  TestEngine engine;
  std::string heard;
  Owner<Ear> a = Make<Ear>(&heard, 'a'), b = Make<Ear>(&heard, 'b');
};

TEST_F(EventsTest, WhoListensAgainMovesToTheEndOrHearsTwice) {
  Events::AddListener(a.Get(), &Ear::OnPing);
  EXPECT_EQ(Raise(), "ba");
  Events::AddListener(b.Get(), &Ear::OnPing, true);
  EXPECT_EQ(Raise(), "bab");
  Events::RemoveListener(b.Get(), &Ear::OnPing);
  EXPECT_EQ(Raise(), "ba");
}

TEST_F(EventsTest, NeitherARemovalNorAFailureChangesADelivery) {
  a->then = [&] {
    Events::RemoveListener(b.Get(), &Ear::OnPing);
    throw std::runtime_error("out of order");
  };
  EXPECT_EQ(Raise(), "ab");
  EXPECT_EQ(Raise(), "a");
}

TEST_F(EventsTest, WhatHasGoneHearsNothing) {
  Keeper memory(b.Get());
  a->then = [&] { b.Reset(); };
  EXPECT_EQ(Raise(), "a");
}

}  // namespace

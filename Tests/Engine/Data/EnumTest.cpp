/*
 * Checks the texts and numbers of enums, including aliases and values without a name.
 */
#include "Engine/Data/Enum.h"

#include <gtest/gtest.h>

namespace {

constexpr int Sum(int a, int b) { return a + b; }

// Left is 0, Right 4, Top and Upper 5, and Both is 0 | 4 = 4. Number 4 is thus Right.
ENUM(Side, Left, Right = Sum(3, 1), Top, Upper = Top, Both = Left | Right)

class Door {
 public:
  INNER_ENUM(State, Open = -1, Shut)
};

TEST(EnumTest, NamesAndNumbers) {
  EXPECT_EQ(ToText(Side::Top), "Top");
  EXPECT_EQ(ToText(static_cast<Side>(9)), "9");
  EXPECT_EQ(ParseEnum<Side>("Right"), Side::Right);
  EXPECT_EQ(ParseEnum<Side>("uPPER"), Side::Top);
  EXPECT_EQ(ParseEnum<Side>("4"), Side::Right);
  EXPECT_EQ(ParseEnum<Side>(""), std::nullopt);
  EXPECT_EQ(ParseEnum<Side>("Righ"), std::nullopt);
  EXPECT_EQ(ParseEnum<Door::State>("Shut"), Door::State::Shut);
  EXPECT_EQ(ToText(Door::State::Open), "Open");
}

}  // namespace

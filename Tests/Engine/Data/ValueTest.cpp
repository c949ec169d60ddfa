#include "Engine/Data/Value.h"

#include <gtest/gtest.h>

namespace {

TEST(ValueTest, ConvertsWhatItCan) {
  EXPECT_EQ(Value(" 12 ").ToInt(), 12);
  EXPECT_EQ(Value("2.9").ToInt(), 2);
  EXPECT_EQ(Value(-2.9).ToLong(), -2);
  EXPECT_EQ(Value(true).ToInt(), 1);
  EXPECT_EQ(Value("12 apples").ToInt(7), 7);
  EXPECT_EQ(Value(5'000'000'000).ToInt(7), 7);
  EXPECT_EQ(Value(1e30).ToLong(7), 7);
  EXPECT_EQ(Value(9.3e18).ToLong(7), 7);
  EXPECT_TRUE(Value("True").ToBool());
  EXPECT_FALSE(Value("0").ToBool(true));
  EXPECT_TRUE(Value("maybe").ToBool(true));
  EXPECT_EQ(Value(0.1f).ToText(), "0.1");
  EXPECT_EQ(Value(ValueMap()).ToText("none"), "none");
  EXPECT_EQ(Value(5)["a"][0].ToInt(3), 3);
}

TEST(ValueTest, LoopsMayRunOverWhatACallReturns) {
  auto make = [] {
    return Value(ValueMap{{"list", Value::MakeList({"a text too long for its place"})}});
  };
  for (const auto& [key, list] : make().Entries()) EXPECT_EQ(key, "list");
  for (const Value& item : make()["list"].Items()) EXPECT_EQ(item.ToText().size(), 29u);
}

TEST(ValueTest, NumbersAreEqualByValue) {
  EXPECT_EQ(Value(5), Value(5L));
  EXPECT_EQ(Value(5.0), Value(5));
  EXPECT_NE(Value(5.5), Value(5));
  EXPECT_NE(Value(9007199254740993), Value(9007199254740992.0));
  EXPECT_NE(Value(1), Value("1"));
  EXPECT_EQ(Value(ValueMap{{"a", 1}, {"b", 2}}), Value(ValueMap{{"b", 2.0}, {"a", 1}}));
}

TEST(ValueTest, MapsKeepOrderAndFindAlsoAmongThousands) {
  ValueMap map;
  for (int i = 0; i < 3000; ++i) map["key" + std::to_string(i)] = i;
  for (int i = 0; i < 3000; i += 2) EXPECT_TRUE(map.Remove("key" + std::to_string(i)));
  EXPECT_FALSE(map.Remove("key0"));
  map["key1"] = "again";
  map["new"] = true;
  const ValueMap copy = map;
  EXPECT_EQ(copy, map);
  EXPECT_EQ(copy.Size(), 1501u);
  EXPECT_EQ(copy.begin()->second, Value("again"));
  EXPECT_EQ(copy.Find("key2998"), nullptr);
  for (int i = 3; i < 3000; i += 2) {
    ASSERT_EQ(copy.Find("key" + std::to_string(i)), &copy.begin()[i / 2].second);
  }
}

}  // namespace

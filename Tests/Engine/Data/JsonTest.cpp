/*
 * Checks the JSON reader and writer and their binary counterpart. Values go out and back and must
 * keep their kind, not only their amount. Broken input must yield none, and the text reader also
 * tells where it failed.
 */
#include "Engine/Data/Json.h"

#include <limits>

#include <gmock/gmock.h>

using Kind = Value::Kind;
using namespace std::string_literals;

namespace {

// Holds the same number as int, long and real, and characters that need escaping, so that a kind
// or character lost on the way shows up.
Value Sample() {
  return ValueMap{{"int", 5},
                  {"long", 5L},
                  {"real", 5.0},
                  {"text", "a \"b\"\n\\ \x01 \u00e4\U0001F370"},
                  {"list", Value::MakeList({1, true, nullptr, Value::MakeList({})})},
                  {"map", ValueMap{{"", -1}}}};
}

TEST(JsonTest, ReadsBackWhatItWrites) {
  for (bool indented : {false, true}) {
    JsonError error;
    Value value = ParseJson(WriteJson(Sample(), indented), &error);
    EXPECT_FALSE(error) << error.text;
    EXPECT_EQ(value, Sample());
    EXPECT_EQ(value["real"].GetKind(), Kind::Real);
  }
  EXPECT_EQ(WriteJson(ValueMap{{"a", Value::MakeList({0.1f, 1e300})}, {"b", ValueMap()}}),
            R"({"a":[0.1,1e+300],"b":{}})");
  EXPECT_EQ(WriteJson(ValueMap{{"a", Value::MakeList({1})}}, true), "{\n  \"a\": [\n    1\n  ]\n}");
  // JSON has no word for infinity, so null is written.
  EXPECT_EQ(WriteJson(std::numeric_limits<double>::infinity()), "null");
}

TEST(JsonTest, ReadsCommentsEscapesAndNumbers) {
  Value value = ParseJson(
      "\xEF\xBB\xBF/* a */ { // b\n \"a\": \"\\u00e4\\ud83c\\udf70\\ud800\\/\","
      "\"a\" /**/ : [2147483647, 2147483648, 9223372036854775808, -0.5e1] } // c");
  // The kind follows from the size: 2147483647 still fits an int, one more needs a long, and
  // 9223372036854775808 is one too many for a long and becomes a real.
  EXPECT_EQ(value["a"][0].GetKind(), Kind::Int);
  EXPECT_EQ(value["a"][1].GetKind(), Kind::Long);
  EXPECT_EQ(value["a"][2].GetKind(), Kind::Real);
  EXPECT_EQ(value["a"][3], Value(-5));
  // Two escapes that form a surrogate pair make one character; a lone half is replaced by U+FFFD.
  EXPECT_EQ(ParseJson(R"("\u00e4\ud83c\udf70\ud800\/")"), Value("\u00e4\U0001F370\uFFFD/"));
}

TEST(JsonTest, SaysWhereATextIsBroken) {
  JsonError error;
  EXPECT_TRUE(ParseJson("{\n  \"\u00e4\": 1,\n  \"b\" 2\n}", &error).IsNone());
  EXPECT_EQ(error.text, "line 3, column 7: a colon was expected");
  // The texts are std::string literals so that the one with a zero byte keeps it. The long rows of
  // brackets demand a limit on nesting, as unlimited recursion could exhaust the stack.
  for (std::string text : {""s,
                           "{"s,
                           "["s,
                           "[1,]"s,
                           "{\"a\":1,}"s,
                           "{a:1}"s,
                           "\"a"s,
                           "\"\\"s,
                           "\"\\u12"s,
                           "\"\\x\""s,
                           "\"a\nb\""s,
                           "01"s,
                           "1."s,
                           "-"s,
                           "1e"s,
                           "1e999"s,
                           "nul"s,
                           "1 2"s,
                           "/*"s,
                           "/"s,
                           "[1"s,
                           "\0"s,
                           std::string(1'000'000, '['),
                           "{\"a\":"s + std::string(1000, '[')}) {
    EXPECT_TRUE(ParseJson(text, &error).IsNone());
    EXPECT_TRUE(error) << text.substr(0, 20);
  }
  ParseJson("1", &error);
  // A successful reading clears the error left by the one before.
  EXPECT_FALSE(error);
}

TEST(BinaryJsonTest, KeepsValuesAndTheirWidths) {
  Value value = ParseBinaryJson(WriteBinaryJson(Sample()));
  EXPECT_EQ(value, Sample());
  EXPECT_EQ(value["int"].GetKind(), Kind::Int);
  EXPECT_EQ(value["long"].GetKind(), Kind::Long);
  EXPECT_EQ(value["real"].GetKind(), Kind::Real);
  EXPECT_EQ(WriteBinaryJson(ValueMap{{"hello", "world"}}),
            "\x16\0\0\0\x02hello\0\x06\0\0\0world\0\0"s);
}

TEST(BinaryJsonTest, ReadsDatesAndBytes) {
  // The literal is split because a letter such as d right after a hex escape would be read as part
  // of it.
  Value value = ParseBinaryJson(
      "\x1A\0\0\0\x09"
      "d\0\x01\0\0\0\0\0\0\0\x05"
      "b\0\x02\0\0\0\0xy\0"s);
  EXPECT_EQ(value["d"], Value(1L));
  EXPECT_EQ(value["b"], Value("xy"));
}

TEST(BinaryJsonTest, SurvivesBrokenBytes) {
  const std::string good = WriteBinaryJson(Sample());
  for (std::size_t size = 0; size < good.size(); ++size) {
    // Every shortened form must be refused, down to the empty one.
    EXPECT_TRUE(ParseBinaryJson(std::string(good, 0, size)).IsNone());
  }
  for (std::size_t i = 0; i < good.size(); ++i) {
    for (char byte : {'\0', '\x03', '\x7F', '\xFF'}) {
      std::string bad = good;
      bad[i] = byte;
      // The result does not matter here, since a changed byte may still leave a readable value.
      ParseBinaryJson(std::string(bad));  // the sanitizers notice reads beyond the end
    }
  }
  Value deep = 1;
  for (int i = 0; i < 1000; ++i) deep = ValueMap{{"a", std::move(deep)}};
  // Nesting of 1000 levels is too deep for the writer, which then returns an empty text.
  EXPECT_EQ(WriteBinaryJson(deep), "");
}

}  // namespace

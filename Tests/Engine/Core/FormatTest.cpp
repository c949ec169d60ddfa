/*
 * Pins down how numbers become text and text becomes numbers, and how places in a format string
 * are filled. Results must not depend on the locale, and faulty input is either refused or left
 * standing as it was. Most checks are tables of input and expected text.
 */
#include "Engine/Core/Format.h"

#include <clocale>
#include <limits>

#include <gtest/gtest.h>

#include "Engine/Data/Enum.h"

namespace {

ENUM(Fruit, Apple, Pear = 7)

TEST(FormatTest, NumbersHaveOneShortTextForm) {
  // German writes a decimal comma, which must not show up in the results. Where this locale is not
  // installed, the call changes nothing.
  std::setlocale(LC_ALL, "de_DE.UTF-8");
  EXPECT_EQ(ToText(0.1f), "0.1");
  EXPECT_EQ(ToText(100000.0), "100000");
  EXPECT_EQ(ToText(-1234567.25), "-1234567.25");
  EXPECT_EQ(ToText(1e20), "1e+20");
  EXPECT_EQ(ToText(std::numeric_limits<unsigned long long>::max()), "18446744073709551615");
  EXPECT_EQ(ToText(true), "true");
  // The locale belongs to the whole process, so it is set back for the tests that follow.
  std::setlocale(LC_ALL, "C");
}

TEST(FormatTest, ParsesOnlyWholeNumbersTexts) {
  double real = 5;
  EXPECT_TRUE(ParseNumber("+1.5e2", real));
  EXPECT_EQ(real, 150);
  int whole = 5;
  for (const char* text : {"", "+", "+-1", " 1", "1 ", "1x", "1.5", "2147483648", "nan", "0x10"}) {
    EXPECT_FALSE(ParseNumber(text, whole)) << text;
  }
  // None of the refused texts may touch the target. 2147483648 is among them as it is one more
  // than an int holds.
  EXPECT_EQ(whole, 5);
  EXPECT_FALSE(ParseNumber("inf", real));
  EXPECT_FALSE(ParseNumber("1e999", real));
}

TEST(FormatTest, FillsPlacesAndLeavesBrokenOnes) {
  EXPECT_EQ(Format("{1}/{0} {2}{3}", 3, "a", 'b', Fruit::Pear), "a/3 bPear");
  // Doubled braces stand for single ones, so three on each side give a literal brace around the
  // filled place.
  EXPECT_EQ(Format("{{0}} {{{0}}}", 1), "{0} {1}");
  for (const char* text :
       {"{1}", "{", "}", "{0", "{name}", "{-1}", "{}", "{99999999999}", "{ 0}"}) {
    EXPECT_EQ(Format(text, 1), text);
  }
  EXPECT_EQ(Format("{ {0}", 1), "{ 1");
}

TEST(FormatTest, NumberForms) {
  struct Case {
    const char* form;
    double number;
    const char* text;
  };
  // Halves are rounded away from zero: 2.25 becomes 2.3. So does 1.005 become 1.01, though the
  // nearest double lies slightly below it. A result of zero loses its minus sign, as with -0.4.
  for (auto [form, number, text] :
       std::initializer_list<Case>{{"00", 3, "03"},
                                   {"00", -1, "-01"},
                                   {"00", 123, "123"},
                                   {"00", 9.5, "10"},
                                   {"0", -0.4, "0"},
                                   {"0.##", 1.5, "1.5"},
                                   {"0.##", 2, "2"},
                                   {"0.##", 1.005, "1.01"},
                                   {"0.##", 0.001, "0"},
                                   {"0.00", 99.999, "100.00"},
                                   {"0.0#", 1e-7, "0.0"},
                                   {"#,##0", 1234567, "1,234,567"},
                                   {"#,##0", 999, "999"},
                                   {"#,##0", 1e20, "100,000,000,000,000,000,000"},
                                   {"$0.0!", 2.25, "$2.3!"},
                                   {"?", 2.25, "?"}}) {
    EXPECT_EQ(FormatArg(number).InForm(form), text) << form << " of " << number;
  }
  EXPECT_EQ(Format("{0:x4},{1:x4},{1:x}", 0x8000, 3), "8000,0003,3");
  // A number form has no effect on an argument that is text.
  EXPECT_EQ(Format("{0:00}", "text"), "text");
}

}  // namespace

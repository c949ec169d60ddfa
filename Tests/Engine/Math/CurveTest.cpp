/*
 * Pins down the values of curves, gradients, colour texts and easings. Curves and gradients are
 * read between, on and beyond their keys, and also without keys. Colours go from text to value and
 * back, and easings are checked first at both ends and then at chosen points between them.
 */
#include "Engine/Math/Curve.h"

#include <gtest/gtest.h>

namespace {

// The keys come unsorted. An easing belongs to the key it leads to: from 2 to 4 the Step of the
// key at 4 holds 10, where a linear way would give 19.5 at 3.9. Of two keys at the same time the
// later one counts from that time on, so At(4) is 30.
TEST(CurveTest, RunsThroughItsKeys) {
  Curve curve({{2, 10, Easing::Linear}, {0, 4}, {4, 20, Easing::Step}, {4, 30}, {6, 50}});
  EXPECT_FLOAT_EQ(curve.At(-1), 4);
  EXPECT_FLOAT_EQ(curve.At(1), 7);
  EXPECT_FLOAT_EQ(curve.At(3.9f), 10);
  EXPECT_FLOAT_EQ(curve.At(4), 30);
  EXPECT_FLOAT_EQ(curve.At(5), 40);
  // A linear way would give 30 + 20 * 0.1 = 32 here.
  EXPECT_LT(curve.At(4.2f), 32);  // smooth, so slow at first
  EXPECT_FLOAT_EQ(curve.At(9), 50);
  EXPECT_FLOAT_EQ(Curve().At(1), 0);
}

// Alpha is mixed like the other channels, and beyond the last key its colour stays.
TEST(CurveTest, GradientMixesColors) {
  Gradient gradient({{0, Color::Hex(0xFF0000)}, {2, Color::Hex(0x0000FF, 0)}});
  EXPECT_EQ(gradient.At(1), (Color{0.5f, 0, 0.5f, 0.5f}));
  EXPECT_EQ(gradient.At(7), Color::Hex(0x0000FF, 0));
  EXPECT_EQ(Gradient().At(1), Color());
}

TEST(ColorTest, TextForms) {
  for (const char* text : {"#12AB9F", "#00000000", "#FFFFFF80"}) {
    // Starts as the opposite of what is expected, so Parse has to set it.
    bool ok = false;
    EXPECT_EQ(Color::Parse(text, &ok).ToText(), text);
    EXPECT_TRUE(ok);
  }
  // Wrong lengths, a missing #, a digit beyond F and a sign all give the default colour.
  for (const char* text : {"", "#", "12AB9F", "#12AB9", "#12AB9G", "#-2AB9F", "#12AB9F123"}) {
    bool ok = true;
    EXPECT_EQ(Color::Parse(text, &ok), Color()) << text;
    EXPECT_FALSE(ok) << text;
  }
}

TEST(EasingTest, StartsAndEndsWhereItShould) {
  // Counts on the kinds being numbered without gaps from 0, with Step as the last.
  for (int kind = 0; kind <= static_cast<int>(Easing::Step); ++kind) {
    auto easing = static_cast<Easing>(kind);
    // These two swing about the start and come back to it, so they end at 0.
    bool returns = easing == Easing::Shake || easing == Easing::Punch;
    for (float overshoot : {0.5f, 1.f, 2.f}) {
      EXPECT_NEAR(Ease(easing, 0, overshoot), 0, 1e-5f) << kind;
      EXPECT_NEAR(Ease(easing, 1, overshoot), returns ? 0 : 1, 1e-5f) << kind;
    }
  }
}

// Ties each number to its curve, so reordering the enum fails here. Some leave the range from 0 to
// 1 on their way: kind 26 dips to -0.0877 and kind 30 reaches 1.25.
TEST(EasingTest, HasTheShapesOfItsNumbers) {
  struct Case {
    int kind;
    float share, eased;
  };
  for (auto [kind, share, eased] : std::initializer_list<Case>{{0, 0.25f, 0.25f},
                                                               {2, 0.25f, 0.4375f},
                                                               {3, 0.5f, 0.25f},
                                                               {4, 0.25f, 0.125f},
                                                               {5, 0.5f, 0.125f},
                                                               {6, 0.5f, 0.875f},
                                                               {8, 0.5f, 0.0625f},
                                                               {13, 0.25f, 0.015625f},
                                                               {14, 0.5f, 0.2929f},
                                                               {15, 0.5f, 0.7071f},
                                                               {17, 0.5f, 0.03125f},
                                                               {20, 0.6f, 0.2f},
                                                               {24, 0.5f, 0.7656f},
                                                               {26, 0.5f, -0.0877f},
                                                               {27, 0.5f, 1.0877f},
                                                               {30, 0.1f, 1.25f},
                                                               {38, 0.3f, 0.3f}}) {
    EXPECT_NEAR(Ease(static_cast<Easing>(kind), share), eased, 1e-3f) << kind;
  }
}

}  // namespace

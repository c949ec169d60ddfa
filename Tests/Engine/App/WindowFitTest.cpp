#include "Engine/App/WindowFit.h"

#include <gtest/gtest.h>

#include "Tests/Engine/TemporaryFolder.h"

namespace {

TEST(WindowFitTest, KeepsAWindowOnTheDesktop) {
  const Rect laptop{0, 28, 1366, 740};
  const struct {
    const char* what;
    Rect room;
    Vector2 size, middle;
    Rect place;
  } cases[] = {
      {"fits", laptop, {400, 600}, {500, 400}, {300, 100, 400, 600}},
      {"too high", laptop, {540, 960}, {683, 398}, {475, 28, 416, 740}},
      {"turned near a corner", laptop, {740, 416}, {1300, 30}, {626, 28, 740, 416}},
      {"too small", laptop, {10, 500}, {500, 400}, {340, 150, 320, 500}},
      {"second screen", {1920, 20, 800, 600}, {400, 400}, {0, 0}, {1920, 20, 400, 400}},
      {"title bar stays in reach", {0, 20, 400, 300}, {540, 960}, {200, 170}, {40, 20, 320, 320}},
  };
  for (const auto& [what, room, size, middle, place] : cases)
    EXPECT_EQ(WindowFit::Within(room, size, middle), place) << what;
}

TEST(WindowFitTest, RecallsOnlyWhatMakesSense) {
  TemporaryFolder folder;
  EXPECT_FALSE(WindowFit::Recall());
  WindowFit::Remember({{900, 500}, true});
  ASSERT_TRUE(WindowFit::Recall());
  EXPECT_EQ(WindowFit::Recall()->size, (Vector2{900, 500}));
  EXPECT_TRUE(WindowFit::Recall()->isMaximised);
  for (const char* damaged : {R"({"width":900,"hei)", R"({"width":0,"height":500})", "[]"}) {
    Files::Write("Window.json", damaged);
    EXPECT_FALSE(WindowFit::Recall()) << damaged;
  }
}

}  // namespace

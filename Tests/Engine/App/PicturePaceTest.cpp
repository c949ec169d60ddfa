#include "Engine/App/PicturePace.h"

#include <gtest/gtest.h>

namespace {

/// How many frames share a picture in the end, if each frame and each drawing takes this long.
int FramesAt(double frame, double drawing) {
  PicturePace pace;
  int frames = 1;
  for (int picture = 0; picture < 20; ++picture)
    frames = pace.Frames(frames * frame + drawing, drawing);
  return frames;
}

TEST(PicturePaceTest, FramesOutnumberPicturesOnlyWhereDrawingIsSlow) {
  EXPECT_EQ(FramesAt(0.002, 0.015), 1) << "60 pictures a second";
  EXPECT_EQ(FramesAt(0.002, 0.031), 1) << "30";
  EXPECT_EQ(FramesAt(0.004, 0.05), 2);
  EXPECT_EQ(FramesAt(0.006, 0.18), 6) << "5";
  EXPECT_EQ(FramesAt(0.15, 0.01), 1);
  EXPECT_EQ(FramesAt(0.1, 0.15), 2)
      << "they take no longer than drawing, or each would add another";
}

TEST(PicturePaceTest, ALongWaitOfOncePassesInOneFrame) {
  PicturePace pace;
  pace.Frames(0.016, 0.014);
  EXPECT_EQ(pace.Frames(0.3, 0.29), 1) << "a first picture";
  EXPECT_EQ(pace.Frames(0.2, 0.19), 6) << "it goes on";
  EXPECT_EQ(pace.Frames(3600, 0.19), 1) << "the machine has slept";
}

}  // namespace

#include "Scripts/Board/Session/FrameRateSampler.h"

#include <gtest/gtest.h>

#include "Tests/Engine/TestEngine.h"

namespace {

/// On a slow machine, game time moves by only a tenth of a second a frame.
TEST(FrameRateSamplerTest, CountsRealSecondsHoweverSlowTheMachineIs) {
  for (int rate : {60, 4}) {
    TestEngine engine;
    Owner<FrameRateSampler> sampler = Make<FrameRateSampler>();
    Task<> sampling = sampler->SampleFrameRate();
    for (int frame = 0; frame < 5 * rate; ++frame) engine.RunFrame(1.0 / rate);
    EXPECT_NEAR(sampler->Average(), rate, 0.1);
    EXPECT_NEAR(sampler->Lowest(), rate, 1);
  }
}

}  // namespace

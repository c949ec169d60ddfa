#include <gmock/gmock.h>

#include "Backend/Phone/LocalAttribution.h"
#include "Tests/Backend/Attributed.h"
#include "Tests/Engine/TestEngine.h"

namespace {

TEST(AttributionTest, KeepsWhatComesBeforeItsStartAndTellsOfTheInstallationOnce) {
  TestEngine engine;
  AttributionKit& kit = AttributionKit::Instance();
  kit.ReportOpenedLink("https://go.example/invite/ADA?tracker=friend1&label=ADA");
  kit.TrackEvent({.token = "first", .callbackParameters = {{"level_id", "12"}}});
  kit.TrackEvent({.token = "second"});
  const auto& notes = LocalBackend::Instance().Analytics().Notes();
  EXPECT_TRUE(notes.empty());

  std::string heard;
  for (int start = 0; start < 2; ++start) {
    kit.Start({.onChanged = [&](const Attribution& install) {
      heard += install.network + " " + install.clickLabel + ";";
    }});
    engine.Step(2);
  }
  EXPECT_EQ(heard, "Organic ADA;");
  ASSERT_EQ(notes.size(), 2u);
  EXPECT_EQ(*notes[0].Parameters.Find("level_id"), "12");
  EXPECT_EQ(*notes[1].Parameters.Find("event"), "second");
}

}  // namespace

#include "Scripts/App/Root/ErrorReporter.h"

#include <gmock/gmock.h>

#include "Backend/LocalBackend.h"
#include "Scripts/Analytics/AnalyticsManager.h"
#include "Scripts/Services/SignIn/AuthManager.h"
#include "Tests/Scripts/App/TestGame.h"

namespace {

using testing::ElementsAre;
using testing::IsEmpty;

class ErrorReporterTest : public testing::Test {
 protected:
  ErrorReporterTest() {
    _game.StartRoot();
    LocalBackend::Instance().Functions().Replace("CLIENT_ERROR", [this](const ValueMap& data) {
      _batches.push_back(data.Find("ERRORS")->Items().size());
      if (_isOffline) Log::Error("Game is offline, failed to call cloud func: CLIENT_ERROR");
      return FunctionReply{StatusCode::Ok};
    });
    AuthManager::Instance().Init();
    _game.Step();
    _game.Hide();  // sends the errors of the start
    _game.ShowAfter(2);
    _batches.clear();
  }

  void LogErrors(int count) {
    for (int i = 0; i < count; ++i) Log::Error("error " + std::to_string(++_logged));
    _game.Step();
  }

  TestGame _game;
  std::vector<std::size_t> _batches;
  bool _isOffline = false;
  int _logged = 0;
};

TEST_F(ErrorReporterTest, SendsFullBatchesAtMostOnceASecond) {
  LogErrors(19);
  Log::Warning("no error");
  EXPECT_THAT(_batches, IsEmpty());
  LogErrors(6);
  EXPECT_THAT(_batches, ElementsAre(20));
  LogErrors(20);
  EXPECT_THAT(_batches, ElementsAre(20)) << "too soon";
  _game.StepSeconds(1);
  LogErrors(1);
  EXPECT_THAT(_batches, ElementsAre(20, 26));
}

TEST_F(ErrorReporterTest, SendsTheSameErrorTenTimesAndTheRestWhenTheGameIsLeft) {
  for (int i = 0; i < 15; ++i) Log::Error("again");
  _game.Hide();
  EXPECT_THAT(_batches, ElementsAre(10));
}

TEST_F(ErrorReporterTest, BeginsTheNextBatchWithAnErrorOfTheSending) {
  _isOffline = true;
  LogErrors(20);
  EXPECT_THAT(_batches, ElementsAre(20));
  _game.Hide();
  EXPECT_THAT(_batches, ElementsAre(20, 1));
}

TEST_F(ErrorReporterTest, RecordsAnErrorOfTheStatisticsNoSecondTime) {
  int recorded = 0;
  AnalyticsManager::SetRecorder([&](AnalyticsEventType type, const ValueMap&) {
    if (type != AnalyticsEventType::error_log) return;
    ++recorded;
    Log::Error("the statistics fail");
  });
  Log::Error("first");
  EXPECT_EQ(recorded, 1);
  _game.Hide();
  EXPECT_THAT(_batches, ElementsAre(2)) << "the back end hears of both";
}

}  // namespace

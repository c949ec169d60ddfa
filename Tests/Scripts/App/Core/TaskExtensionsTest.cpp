#include "Scripts/App/Core/TaskExtensions.h"

#include <gmock/gmock.h>

#include "Engine/Core/Log.h"
#include "Engine/Tasks/Waits.h"
#include "Tests/Engine/TestEngine.h"

namespace {

struct RefusedError : std::runtime_error {
  using runtime_error::runtime_error;
};

Task<int> Ask(std::string trouble) {
  co_await NextFrame();
  if (trouble.empty()) co_return 7;
  try {
    throw RefusedError(trouble);
  } catch (...) {
    std::throw_with_nested(std::runtime_error("Sign-in failed"));
  }
}

TEST(TaskExtensionsTest, GoesOnWhateverBecomesOfTheTask) {
  TestEngine engine;
  std::vector<std::string> errors;
  Log::Listen([&](const Log::Entry& entry) { errors.push_back(entry.text); });
  std::vector<int> results;
  std::function<void(int)> note = [&](int result) { results.push_back(result); };

  MainThreadContinue(Ask(""), note);
  Task<int> failing = Ask("Refused");
  MainThreadContinue(failing, note);
  Task<int> going = Ask("");
  Task<> cancelled = MainThreadContinue(going, note);
  cancelled.Stop();
  engine.Step(3);
  EXPECT_THAT(results, testing::ElementsAre(7, 0));
  EXPECT_TRUE(going.IsDone());
  EXPECT_THAT(errors,
              testing::ElementsAre("[MTC] Exception: Sign-in failed", "[MTC] Exception: Refused"));
  EXPECT_STREQ(TaskExtensions::FindException<RefusedError>(failing)->what(), "Refused");
  EXPECT_FALSE(TaskExtensions::FindException<std::bad_alloc>(failing));
}

}  // namespace

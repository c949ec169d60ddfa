#include "Engine/Tasks/Task.h"

#include <gtest/gtest.h>

#include "Engine/Tasks/Completion.h"
#include "Engine/Tasks/Lock.h"
#include "Engine/Tasks/Waits.h"
#include "Tests/Engine/TestEngine.h"

namespace {

using Lines = std::vector<std::string>;

Task<int> Count(Lines* log, std::string name, int frames) {
  for (int i = 0; i < frames; ++i) {
    log->push_back(name + std::to_string(i));
    co_await NextFrame();
  }
  co_return frames;
}

Task<> Sum(Lines* log) {
  int sum = co_await Count(log, "a", 2);
  sum += co_await Count(log, "b", 0);
  log->push_back("sum " + std::to_string(sum));
}

TEST(TaskTest, StartsAtOnceAndGoesOnInTheFrameInWhichItsWaitEnds) {
  TestEngine engine;
  Lines log;
  Task<> task = Sum(&log);
  EXPECT_EQ(log, (Lines{"a0"}));
  engine.Step();
  EXPECT_EQ(log, (Lines{"a0", "a1"}));
  engine.Step();
  EXPECT_EQ(log.back(), "sum 2");
  EXPECT_TRUE(task.IsDone());
}

struct Note {
  Lines* log;
  std::string text;
  ~Note() { log->push_back(text); }
};

Task<> Inner(Lines* log) {
  Note note{log, "inner gone"};
  co_await Seconds(10);
  log->push_back("never");
}
Task<> Outer(Lines* log) {
  Note note{log, "outer gone"};
  co_await Inner(log);
  log->push_back("never");
}
Task<> Watch(Lines* log, Task<> task) {
  TaskOutcome outcome = co_await Outcome(task);
  log->push_back(outcome.status == TaskState::Status::Stopped ? "watched a stop" : "wrong");
}

TEST(TaskTest, AStoppedTaskTakesAlongWhatOnlyItHolds) {
  TestEngine engine;
  Lines log;
  Task<> outer = Outer(&log);
  Watch(&log, outer);
  engine.Step();
  outer.Stop();
  EXPECT_FALSE(outer);
  EXPECT_TRUE(log.empty()) << "locals go when the step is over";
  engine.Step();
  EXPECT_EQ(log, (Lines{"outer gone", "inner gone", "watched a stop"}));
  engine.StepSeconds(11);
  EXPECT_EQ(log.size(), 3u);
}

Task<> TakeTurns(Lines* log, Lock* lock, std::string name) {
  auto guard = co_await lock->Take();
  log->push_back(name);
  co_await NextFrame();
}

TEST(TaskTest, LocksAreFairAndSkipTheStopped) {
  TestEngine engine;
  Lines log;
  Lock lock;
  TakeTurns(&log, &lock, "a");
  Task<> stopped = TakeTurns(&log, &lock, "b");
  TakeTurns(&log, &lock, "c");
  stopped.Stop();
  engine.Step(3);
  EXPECT_EQ(log, (Lines{"a", "c"}));
  EXPECT_FALSE(lock.IsTaken());
}

Task<> AwaitAnswer(Lines* log, Answer<int> answer) {
  log->push_back(std::to_string(co_await answer));
}

TEST(TaskTest, ADroppedCompletionAnswersWithItsFallback) {
  TestEngine engine;
  Lines log;
  {
    Answer<int> answer;
    Completion<int> completion = answer;
    AwaitAnswer(&log, answer);
  }
  EXPECT_TRUE(log.empty());
  engine.Step();
  EXPECT_EQ(log, (Lines{"0"}));
}

Task<> Fail() {
  co_await NextFrame();
  throw std::runtime_error("broken");
}
Task<> Catch(Lines* log) {
  try {
    co_await Fail();
  } catch (const std::exception& e) {
    log->push_back(e.what());
  }
}

TEST(TaskTest, ErrorsTravelToWhoeverAwaits) {
  TestEngine engine;
  Lines log;
  Catch(&log);
  engine.Step(2);
  EXPECT_EQ(log, (Lines{"broken"}));
}

}  // namespace

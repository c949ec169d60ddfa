#include "Engine/Tasks/Task.h"

#include <atomic>
#include <thread>

#include <gmock/gmock.h>

#include "Engine/Tasks/Completion.h"
#include "Engine/Tasks/Lock.h"
#include "Engine/Tasks/MainThread.h"
#include "Engine/Tasks/Waits.h"
#include "Engine/Time/Timers.h"
#include "Tests/Engine/Scene/Probe.h"

namespace {

using testing::AllOf;
using testing::ElementsAre;
using testing::HasSubstr;
using testing::IsEmpty;
using testing::UnorderedElementsAre;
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

struct Plain {};
struct Kept : Counted {};
static_assert(AreTaskParameters<Kept&, int, std::string, Kept*, Ref<Kept>>);
static_assert(!AreTaskParameters<Plain&>,
              "a member of a class whose memory nobody keeps, a lambda");
static_assert(!AreTaskParameters<int, const std::string&>);
static_assert(!AreTaskParameters<std::string_view>);

int Double(int number) { return 2 * number; }
using WithCapture = decltype([number = 1] { return number; });
static_assert(IsWorkerTask<decltype(&Double), int>);
static_assert(!IsWorkerTask<WithCapture>);
static_assert(!IsWorkerTask<decltype(&Double), int*>);

Task<> Fail(std::string problem, int frames) {
  for (; frames > 0; --frames) co_await NextFrame();
  throw std::runtime_error(problem);
}
Task<> Catch(Lines* log, Task<> task) {
  try {
    co_await task;
  } catch (const std::exception& e) {
    log->push_back(e.what());
  }
}

TEST(TaskTest, ErrorsTravelToWhoeverAwaitsAndAreLoggedOtherwise) {
  TestEngine engine;
  LogLines logged;
  Lines log;
  Catch(&log, Fail("early", 0));
  Catch(&log, Fail("late", 1));
  Catch(&log, All(Fail("second", 3), DoneTask(), Fail("first", 1)));
  engine.Step(5);
  EXPECT_THAT(log, ElementsAre("early", "late", "second")) << "the first of the list";
  EXPECT_THAT(logged.Take(), IsEmpty());

  Task<> unseen = Fail("unseen", 1);
  Catch(&log, unseen).Stop();
  engine.Step();
  EXPECT_THAT(logged.Take(), ElementsAre(AllOf(HasSubstr("Fail("), HasSubstr("unseen"))));
  EXPECT_TRUE(unseen.HasFailed());
}

// The order in which tasks resume.

Task<> Await(Lines* log, std::string name, Wait wait) {
  co_await wait;
  log->push_back(name);
}
Task<> AwaitUntil(Lines* log, std::string name, const bool* flag) {
  co_await Until([flag] { return *flag; });
  log->push_back(name);
}

TEST(TaskTest, WaitsThatAreDueGoOnInTheOrderInWhichTheyBegan) {
  TestEngine engine;
  Lines log;
  bool flag = false;
  Await(&log, "tenth", Seconds(0.1));
  AwaitUntil(&log, "flag", &flag);
  engine.Step(5);
  EXPECT_THAT(log, IsEmpty());
  Await(&log, "frame", NextFrame());
  Await(&log, "real", RealSeconds(0.01));
  Await(&log, "routine's zero", Seconds(0));
  Await(&log, "task's zero", Delay(0));
  EXPECT_THAT(log, ElementsAre("task's zero"));
  flag = true;
  engine.Step();
  EXPECT_THAT(log, ElementsAre("task's zero", "tenth", "flag", "frame", "real", "routine's zero"));
}

Task<> Then(Lines* log, std::string name, Task<> task) {
  co_await task;
  log->push_back(name);
}

Task<> FinishAndRelease(Lines* log, Lock* lock, Completion<int> completion) {
  auto guard = co_await lock->Take();
  co_await NextFrame();
  guard.Release();
  completion(7);
  log->push_back("end of step");
}

TEST(TaskTest, WhoAwaitedAFinishedTaskGoesOnBeforeLocksAndCompletions) {
  TestEngine engine;
  Lines log;
  Lock lock;
  Answer<int> answer;
  Task<> finishing = FinishAndRelease(&log, &lock, answer);
  AwaitAnswer(&log, answer);
  TakeTurns(&log, &lock, "lock");
  Then(&log, "task", finishing);
  engine.Step();
  EXPECT_THAT(log, ElementsAre("end of step", "task", "lock", "7"));
}

// What a stopped task leaves.

Task<> StopMyself(Lines* log, Task<>* self) {
  co_await NextFrame();
  Note note{log, "locals"};
  self->Stop();
  log->push_back(*self ? "wrong" : "none");
  co_await DoneTask();
  log->push_back("rest");
  co_await NextFrame();
  log->push_back("never");
}

TEST(TaskTest, AStoppedTaskFinishesItsStep) {
  TestEngine engine;
  Lines log;
  Task<> self;
  self = StopMyself(&log, &self);
  engine.Step(3);
  EXPECT_THAT(log, ElementsAre("none", "rest", "locals"));
}

struct Saver {
  Lines* log;
  ~Saver() { Await(log, "saved", NextFrame()); }
};
Task<> BeginOthers(Lines* log, Task<> shared) {
  Saver saver{log};
  Await(log, "held by nobody", NextFrame());
  Task<> held = Await(log, "held", NextFrame());
  co_await Seconds(1);
}

TEST(TaskTest, OnlyTasksThatAStoppedOneAloneHeldStopWithIt) {
  TestEngine engine;
  Lines log;
  Task<> shared = Await(&log, "shared", NextFrame());
  BeginOthers(&log, shared).Stop();
  engine.Step(3);
  EXPECT_THAT(log, UnorderedElementsAre("shared", "held by nobody", "saved"));
}

class Session : public Counted {
 public:
  explicit Session(Lines* log) : _log(log) {}
  ~Session() override { _log->push_back("memory gone"); }
  Task<> Play() {
    co_await NextFrame();
    _log->push_back(_name);
  }

 private:
  Lines* _log;
  std::string _name = "still readable";
};

TEST(TaskTest, AMemberTaskKeepsItsObjectsMemory) {
  TestEngine engine;
  Lines log;
  Owner<Session> session = Make<Session>(&log);
  Ref<Session> ref = session;
  session->Play();
  session.Reset();
  EXPECT_FALSE(ref);
  EXPECT_THROW(ref->Play(), std::logic_error);
  engine.Step();
  EXPECT_THAT(log, ElementsAre("still readable", "memory gone"));
}

// Other threads.

Task<> Work(Lines* log) {
  log->push_back(std::to_string(co_await OnWorker(Double, 21)));
  try {
    co_await OnWorker([] { throw std::runtime_error("broken"); });
  } catch (const std::exception& e) {
    log->push_back(e.what());
  }
}

TEST(TaskTest, WorkersAnswerThroughTheMainThread) {
  TestEngine engine;
  Workers::SetInline(false);
  Lines log;
  Task<> task = Work(&log);
  EXPECT_THAT(log, IsEmpty());
  while (task.IsRunning()) engine.Step();
  EXPECT_THAT(log, ElementsAre("42", "broken"));
}

TEST(TaskTest, TheEndReleasesWhoWaitsForTheMainThread) {
  std::atomic<int> ran = 0, answered = 0;
  auto engine = std::make_unique<TestEngine>();
  std::thread waiting([&] {
    answered += MainThread::Call([&] { ++ran; });
    answered += 10 * MainThread::Call([&] { ++ran; });
  });
  while (ran == 0) engine->Step();
  engine = nullptr;
  waiting.join();
  EXPECT_EQ(ran, 1);
  EXPECT_EQ(answered, 1);
}

}  // namespace

#include "Scripts/App/Commands/CommandQueue.h"

#include <gtest/gtest.h>

#include "Scripts/App/Commands/AbstractCommand.h"
#include "Scripts/App/Commands/MultiPartCommand.h"
#include "Tests/Engine/TestEngine.h"

namespace {

using Type = CommandQueue::CommandType;
using EventType = CommandQueue::EventSequenceType;
using Lines = std::vector<std::string>;

/// Notes that it ran, and ends when the test says so or at once.
class Noting : public AbstractCommand, public ILiveOpsEventCommand {
 public:
  Noting(Lines* ran, std::string name, CommandQueue::CommandType type, bool endsAtOnce = false,
         CommandQueue::EventSequenceType event = CommandQueue::EventSequenceType::Undefined)
      : ran(ran), name(std::move(name)), type(type), endsAtOnce(endsAtOnce), event(event) {}
  CommandQueue::CommandType Type() const override { return type; }
  CommandQueue::EventSequenceType EventType() const override { return event; }
  bool CanExecute() const override { return canExecute; }
  void Execute() override {
    ran->push_back(name);
    if (name == "broken") throw std::runtime_error("broken");
    if (endsAtOnce) Complete();
  }

  Lines* ran;
  std::string name;
  CommandQueue::CommandType type;
  bool endsAtOnce, canExecute = true;
  CommandQueue::EventSequenceType event;
};

class CommandQueueTest : public testing::Test {
 protected:
  Noting* Add(std::string name, Type type, bool endsAtOnce = false,
              EventType event = EventType::Undefined) {
    auto command = Make<Noting>(&ran, std::move(name), type, endsAtOnce, event);
    Noting* added = command.Get();
    queue->AddCommand(std::move(command));
    return added;
  }
  /// Returns the first of two parts. It begins at once if the queue is free.
  Ref<AbstractCommand> AddTwoParts(CommandQueue::ExclusivityType addType = {},
                                   Type type = Type::FTUE) {
    std::vector<Owner<AbstractCommand>> parts;
    parts.push_back(Make<Noting>(&ran, "part 1", Type::FTUE));
    parts.push_back(Make<Noting>(&ran, "part 2", Type::FTUE, true));
    Ref<AbstractCommand> first = parts[0];
    queue->AddCommand(Make<MultiPartCommand>(type, std::move(parts)), true, addType);
    return first;
  }
  Lines Queued() const {
    Lines names;
    for (const auto& command : queue->Commands())
      names.push_back(dynamic_cast<Noting&>(*command).name);
    return names;
  }

  TestEngine engine;
  Lines ran;
  Owner<CommandQueue> queue = Make<CommandQueue>();
};

TEST_F(CommandQueueTest, OrdersByUrgencyAndBreaksTiesOfEvents) {
  queue->SetDefaultConfig();
  Add("ftue", Type::FTUE);
  Add("sale", Type::IAP_SALES);
  Add("end", Type::LIVE_OPS_EVENT_END);
  Add("newer sale", Type::IAP_SALES);
  Add("streak", Type::LIVE_OPS_EVENT_START, false, EventType::Streak);
  Add("ladder", Type::LIVE_OPS_EVENT_START, false, EventType::Ladder);
  EXPECT_EQ(Queued(), (Lines{"ftue", "end", "newer sale", "sale", "ladder", "streak"}));
}

TEST_F(CommandQueueTest, RunsOneAtATimeAndSurvivesWhatFails) {
  queue->SetDefaultConfig();
  Add("last", Type::CHARACTER_GREETING);
  Add("broken", Type::FTUE);
  Noting* first = Add("first", Type::STARTUP_MESSAGING);
  Events::Raise(ExecuteCommandEvent());
  queue->ExecuteCommand();
  EXPECT_EQ(ran, (Lines{"first"}));
  first->Complete();
  EXPECT_EQ(ran, (Lines{"first", "broken", "last"}));
}

TEST_F(CommandQueueTest, CappedKindsHaveABudgetForEachStayOnTheMap) {
  queue->SetConfig({.SequencesPerMapLoad = 1,
                    .Priorities = {"IAP_SALES", "FTUE"},
                    .CappedSequenceTypes = {"IAP_SALES"}});
  Add("sale 1", Type::IAP_SALES, true);
  Add("sale 2", Type::IAP_SALES, true);
  queue->ExecuteCommand();
  EXPECT_EQ(ran.size(), 1u);
  Add("tutorial", Type::FTUE, true);
  queue->ExecuteCommand();
  EXPECT_EQ(ran.back(), "tutorial");
  queue->ResetCommandsExecutedThisMapLoad();
  queue->ExecuteCommand();
  EXPECT_EQ(ran.size(), 3u);

  queue->ResetCommandsExecutedThisMapLoad();
  Add("sale 3", Type::IAP_SALES);
  Add("tutorial 2", Type::FTUE);
  queue->ExecuteCommand();
  EXPECT_EQ(ran.back(), "tutorial 2") << "the budget is kept for it";
}

TEST_F(CommandQueueTest, WhatHasBegunNeedsNoBudget) {
  queue->SetConfig({.SequencesPerMapLoad = 2,
                    .Priorities = {"IAP_SALES", "FTUE"},
                    .CappedSequenceTypes = {"IAP_SALES"}});
  Ref<AbstractCommand> first = AddTwoParts({}, Type::IAP_SALES);
  Add("tutorial 1", Type::FTUE, true);
  Add("tutorial 2", Type::FTUE, true);
  first->Complete();
  EXPECT_EQ(ran, (Lines{"part 1", "part 2", "tutorial 2", "tutorial 1"}));
}

TEST_F(CommandQueueTest, SkipsWhatCannotRun) {
  queue->SetDefaultConfig();
  Add("blocked", Type::FTUE)->canExecute = false;
  Add("expired", Type::FTUE)->SetExpired(true);
  Add("free", Type::IAP_SALES, true);
  queue->ExecuteCommand();
  EXPECT_EQ(ran, (Lines{"free"}));
  EXPECT_EQ(Queued(), (Lines{"blocked"}));
}

TEST_F(CommandQueueTest, PartsRunInTurnsOfTheirOwnAndCountOnce) {
  queue->SetDefaultConfig();
  Ref<AbstractCommand> first = AddTwoParts();
  EXPECT_EQ(queue->Commands().size(), 1u) << "it stays until its last part runs";
  Add("urgent", Type::STARTUP_MESSAGING, true);
  first->Complete();
  EXPECT_EQ(ran, (Lines{"part 1", "part 2", "urgent"})) << "nothing comes between";
  EXPECT_TRUE(queue->Commands().empty());
  EXPECT_FALSE(queue->IsExecuting());
}

TEST_F(CommandQueueTest, AFlushEndsTheCurrentCommand) {
  queue->SetDefaultConfig();
  Add("running", Type::FTUE);
  queue->ExecuteCommand();
  Add("waiting", Type::FTUE);
  queue->FlushCommandQueue();
  EXPECT_FALSE(queue->IsExecuting());
  EXPECT_TRUE(queue->Commands().empty());
}

TEST_F(CommandQueueTest, AFlushEndsTheRunningPartToo) {
  bool hasEnded = false;
  AddTwoParts()->OnCommandComplete([&] { hasEnded = true; });
  queue->FlushCommandQueue();
  EXPECT_TRUE(hasEnded) << "or it would go on listening after its life";
  EXPECT_EQ(ran, (Lines{"part 1"}));
}

TEST_F(CommandQueueTest, WhatIsReplacedWhileItRunsStillEnds) {
  Ref<AbstractCommand> running = AddTwoParts();
  AddTwoParts(CommandQueue::ExclusivityType::KeepNewOnly);
  ASSERT_TRUE(running);
  running->Complete();
  EXPECT_EQ(ran, (Lines{"part 1", "part 1"}));
}

}  // namespace

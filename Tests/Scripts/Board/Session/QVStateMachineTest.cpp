#include "Scripts/Board/Session/States/QVStateMachine.h"

#include <gtest/gtest.h>

#include "Engine/Tasks/Waits.h"
#include "Tests/Engine/TestEngine.h"

namespace {

struct Diary : Counted {
  std::string text;
};

template <char Name>
class Noting : public QVState<Diary> {
 public:
  Task<> Begin() override {
    _context->text += {'+', Name};
    if (Name == 'b') _machine->SetNextState<Noting<'c'>>();
    return DoneTask();
  }
  Task<> End() override {
    _context->text += {'-', Name};
    return Pause();
  }

 private:
  static Task<> Pause() { co_await NextFrame(); }
};

class QVStateMachineTest : public testing::Test {
 protected:
  QVStateMachineTest() {
    std::vector<Owner<QVState<Diary>>> states;
    states.emplace_back(Make<Noting<'a'>>());
    states.emplace_back(Make<Noting<'b'>>());
    states.emplace_back(Make<Noting<'c'>>());
    machine = Make<QVStateMachine<Diary>>(diary, std::move(states));
    machine->OnStateChanged.Add([this] { diary->text += '!'; });
  }
  std::string Update() {
    Task<> update = machine->Update(0);
    while (update.IsRunning()) engine.Step();
    return std::exchange(diary->text, "");
  }

  TestEngine engine;
  Owner<Diary> diary = Make<Diary>();
  Owner<QVStateMachine<Diary>> machine;
};

TEST_F(QVStateMachineTest, CarriesOutRequestsOfBeginningStatesInTheSameUpdate) {
  machine->SetNextState<Noting<'b'>>();
  EXPECT_EQ(Update(), "-a!+b-b!+c");
  machine->SetNextState<Noting<'c'>>();
  EXPECT_EQ(Update(), "");
}

TEST_F(QVStateMachineTest, KeepsAPendingRequestUnlessTheNextIsForced) {
  machine->SetNextState<Noting<'c'>>();
  machine->SetNextState<Noting<'b'>>();
  machine->SetNextState<Noting<'x'>>(true);
  EXPECT_EQ(Update(), "-a!+c");
  machine->SetNextState<Noting<'b'>>();
  machine->SetNextState<Noting<'a'>>(true);
  EXPECT_EQ(Update(), "-c!+a");
}

}  // namespace

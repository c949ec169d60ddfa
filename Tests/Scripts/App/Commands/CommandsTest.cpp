#include <gtest/gtest.h>

#include "Engine/Content/ContentFiles.h"
#include "Scripts/Analytics/AnalyticsManager.h"
#include "Scripts/App/Audio/AudioManager.h"
#include "Scripts/App/Commands/AppCommands.h"
#include "Scripts/App/Commands/CommandQueueHelpers.h"
#include "Scripts/App/Commands/DialogSequenceEvent.h"
#include "Scripts/App/Commands/OpenPopupCommand.h"
#include "Scripts/App/Commands/SequenceCommands.h"
#include "Scripts/Data/Record/PlayerKeyValue.h"
#include "Scripts/LiveEvents/Framework/PlayerEventManager.h"
#include "Scripts/Services/Remote/ExperimentManager.h"
#include "Scripts/UI/Popups/CommonPopups.h"
#include "Tests/Scripts/App/TestGame.h"
#include "Tests/Scripts/UI/TestInterfaceRoot.h"

namespace {

using CommandType = CommandQueue::CommandType;
using EventSequenceType = CommandQueue::EventSequenceType;

/// Runs until the test ends it.
class Lasting : public AbstractCommand {
 public:
  CommandType Type() const override { return CommandType::FTUE; }
  bool CanExecute() const override { return true; }
  void Execute() override {}
};

class CommandsTest : public testing::Test {
 protected:
  CommandsTest() {
    AnalyticsManager::SetRecorder([this](AnalyticsEventType type, const ValueMap&) {
      timeouts += type == AnalyticsEventType::command_timeout;
    });
  }
  void Run(AbstractCommand& command) {
    command.OnCommandComplete([this] { ++completed; });
    command.Execute();
  }
  Ref<PopupController> Popup() {
    return UIManager::Instance()->GetActivePopup<RateOurGamePopupController>();
  }

  TestInterfaceRoot root;
  int timeouts = 0, completed = 0;
};

// Popups.

TEST_F(CommandsTest, APopupCommandLastsAsLongAsItsPopup) {
  Owner<AbstractCommand> command = AppCommands::OpenRateOurGame();
  Run(*command);
  root.StepSeconds(12);
  ASSERT_TRUE(Popup());
  EXPECT_EQ(completed, 0);
  EXPECT_EQ(timeouts, 0) << "an open popup may take its time";
  Popup()->OnCancel();
  root.StepSeconds(1);
  EXPECT_EQ(completed, 1);
}

TEST(CommandTimeoutTest, ComesAgainAndAgainAfterATimeThatRemoteSettingsCanChange) {
  int timeouts = 0;
  TestGame game;
  ContentFiles::Add(
      "test", {{"Data/remoteConfigDefaults.json", R"({"command_timeouts": {"Quick": 3000}})"}});
  ASSERT_TRUE(game.StartToTitle());
  AnalyticsManager::SetRecorder([&](AnalyticsEventType type, const ValueMap&) {
    timeouts += type == AnalyticsEventType::command_timeout;
  });
  for (auto [name, expected] : {std::pair{"Usual", 2}, {"Quick", 4}}) {
    timeouts = 0;
    auto command = MakeOpenPopupCommand<RateOurGamePopupController>(
        {name}, [](RateOurGamePopupController& popup) { popup.Init(); });
    command->Execute();
    game.StepSeconds(12.1);
    EXPECT_EQ(timeouts, expected) << name;
    command->Terminate();
  }
}

TEST_F(CommandsTest, EndsWithoutAPopupToo) {
  auto flushed = AppCommands::OpenRateOurGame();
  Run(*flushed);
  flushed->Terminate();
  root.StepSeconds(2);
  EXPECT_EQ(completed, 1);
  EXPECT_FALSE(Popup()) << "it came when nobody wanted it any more";

  ContentFiles::Add("test", {{"Templates/TOSPopupController.json", "broken"}});
  auto missing = AppCommands::OpenToS("DE");
  Run(*missing);
  root.StepSeconds(1);
  EXPECT_EQ(completed, 2);

  auto released = AppCommands::OpenRateOurGame();
  Run(*released);
  root.StepSeconds(1);
  Popup()->Object()->Destroy();  // as a change of scene does
  root.StepSeconds(1.1);
  EXPECT_EQ(completed, 3);
}

// Sequences.

TEST_F(CommandsTest, ASequenceCommandEndsWithItsOwnSequence) {
  ContentFiles::Add("test", {{"Templates/Welcome.json", "{}"}});
  std::string order;
  CommonSequenceCommand command(
      Asset<Template>("Welcome"), [&] { order += "callback "; }, CommandType::FTUE);
  command.OnCommandComplete([&] { order += "complete"; });
  command.Execute();
  EXPECT_TRUE(World::FindByName("Welcome"));
  using Type = DialogSequenceEvent::EventType;
  Events::Raise(DialogSequenceEvent{.Type = Type::SequenceStepComplete});
  Events::Raise(DialogSequenceEvent{.Type = Type::SequenceComplete, .Sequence = "Farewell"});
  EXPECT_EQ(order, "");
  Events::Raise(DialogSequenceEvent{.Type = Type::SequenceComplete, .Sequence = "Welcome"});
  Events::Raise(DialogSequenceEvent{.Type = Type::SequenceComplete, .Sequence = "Welcome"});
  EXPECT_EQ(order, "callback complete");

  CommonSequenceCommand missing(Asset<Template>("Nowhere"), {}, CommandType::FTUE);
  Run(missing);
  EXPECT_EQ(completed, 1);
}

TEST_F(CommandsTest, AnEventsSequenceKnowsItsKind) {
  struct Case {
    const char* asset;
    EventSequenceType event;
    CommandType kind;
    bool onlyInLadder;
  };
  for (const Case& each :
       {Case{"Any", EventSequenceType::CupcakeRun, CommandType::FTUE, false},
        Case{"Any", EventSequenceType::Streak, CommandType::LIVE_OPS_EVENT_START, false},
        Case{"Event_SinglePlayer_End", EventSequenceType::Ladder,
             CommandType::LADDER_SCENE_SEQUENCE, true}}) {
    EventSequenceCommand command(Asset<Template>(each.asset), CommandType::LIVE_OPS_EVENT_START,
                                 each.event, {});
    EXPECT_EQ(command.Type(), each.kind);
    EXPECT_EQ(command.ExecuteOnlyInLadderMode(), each.onlyInLadder);
  }
}

TEST_F(CommandsTest, OnlyUrgentPopupsMayComeWhileTheGameStarts) {
  struct Case {
    Owner<AbstractCommand> command;
    CommandType kind;
    bool inStartup, now;
  };
  Case cases[] = {
      {AppCommands::OpenAskToAskNative(), CommandType::STARTUP_MESSAGING, true, true},
      {AppCommands::OpenAskToAsk(), CommandType::STARTUP_MESSAGING, false, false},
      {AppCommands::OpenClientUpdate("", "", true), CommandType::STARTUP_MESSAGING, true, true},
      {AppCommands::OpenToS("DE"), CommandType::STARTUP_MESSAGING, true, true},
      {AppCommands::OpenTextCRM(), CommandType::USER_DRIVEN_HIGH_PRIORITY, false, false},
      {AppCommands::OpenFreeLivesRefill(), CommandType::USER_DRIVEN_HIGH_PRIORITY, false, false},
  };
  for (const Case& each : cases) {
    SCOPED_TRACE(each.command->ClassName());
    EXPECT_EQ(each.command->Type(), each.kind);
    EXPECT_EQ(each.command->CanExcuteInStartup(), each.inStartup);
    EXPECT_EQ(each.command->CanExecute(), each.now) << "the map is not there";
  }
}

// Queued popups.

TEST(QueuedPopupTest, AppearsAloudWhenThePlayerIsFree) {
  TestGame game;
  SilentClip("panel_open", 0.1f);
  auto isShown = [] { return UIManager::Instance()->IsPopupActive<RateOurGamePopupController>(); };
  ASSERT_TRUE(game.StartToTitle());
  CommandQueue::Instance().AddCommand(AppCommands::OpenRateOurGame(), true);
  game.StepSeconds(1);
  EXPECT_FALSE(isShown());
  Events::Raise(PressPlayEvent());
  EXPECT_TRUE(game.StepUntil(isShown));
  auto isHeard = [] {
    return AudioManager::Instance()->IsClipPlaying(AudioIdentifier::POPUP_OPEN);
  };
  EXPECT_TRUE(game.StepUntil(isHeard, 120));
}

/// Such a call can replace the player's record, which whoever has started the queue still uses.
TEST(CallOnMapTest, ComesInNobodysCall) {
  TestGame game;
  game.KeepCalm();
  ASSERT_TRUE(game.StartToMap());
  CommandQueue& commands = CommandQueue::Instance();
  ASSERT_TRUE(game.StepUntil([&] { return OpenPopupCommand::IsMapFree(); }));
  commands.FlushCommandQueue();

  int calls = 0;
  auto scene = SceneObject::Make("scene of an event", PlayerEventManager::Instance()->Object());
  commands.AddCommand(Make<Lasting>(), true);
  CommandQueueHelpers::CallOnMap([&] { ++calls; });
  scene->Destroy();
  commands.CurrentCommand()->Complete();
  EXPECT_EQ(calls, 0);
  game.Step();
  EXPECT_EQ(calls, 1);
  EXPECT_FALSE(commands.IsExecuting());
}

/// On the title, all queued commands may run as soon as one of them may.
TEST(QueuedPopupTest, AcceptedTermsNeitherComeAgainNorLetOthersOntoTheTitle) {
  TestGame game;
  ASSERT_TRUE(game.StartToTitle());
  PlayerKeyValue::SetBoolValue(PlayerKeyValue::Key::TosAccepted, true);
  CommandQueue& commands = CommandQueue::Instance();
  commands.AddCommand(AppCommands::OpenToS("DE"));
  commands.AddCommand(MakeOpenPopupCommand<RateOurGamePopupController>(
                          {"Eager", CommandType::IN_GAME_MESSAGE, [] { return true; }}),
                      true);
  game.StepSeconds(1);
  EXPECT_EQ(UIManager::Instance()->PopupCount(), 0);
}

}  // namespace

#include "Scripts/App/Commands/CommandQueueHelpers.h"

#include "Engine/Tasks/MainThread.h"
#include "Engine/Time/Timers.h"
#include "Scripts/App/Commands/OpenPopupCommand.h"
#include "Scripts/App/Root/GameManager.h"
#include "Scripts/App/Root/GameSceneManager.h"
#include "Scripts/CakeDecorator/CakeDecoratorEventManager.h"
#include "Scripts/Data/Record/ThePlayer.h"
#include "Scripts/LiveEvents/Framework/EventTraits.h"
#include "Scripts/LiveEvents/Framework/PlayerEventManager.h"
#include "Scripts/Map/Regions/MapController.h"
#include "Scripts/Quests/Actions/PlayingScene.h"
#include "Scripts/Quests/QuestGraph/QuestManager.h"
#include "Scripts/Quests/Tutorials/FTUEManager.h"
#include "Scripts/Social/Inbox/OpenDeepLinkInboxCommand.h"
#include "Scripts/Store/Shop/OpenDeepLinkStoreCommand.h"

namespace {

bool IsSequencePlaying() {
  return QuestManager::Instance().InQuestSequence() || PlayingScene::IsOn() ||
         (FTUEManager::Exists() && FTUEManager::Instance()->InFtueSequence());
}

/// Whether the scene that begins or ends a live event is playing.
bool IsEventPlaying() {
  return PlayerEventManager::Exists() &&
         !PlayerEventManager::Instance()->Object()->Children().empty();
}

/// Calls in the next frame, because the call can replace the player's record, which whoever has
/// started the queue may still be using. Completes after the call: a popup that it opens holds the
/// other commands back.
class OnMapCall : public AbstractCommand {
 public:
  explicit OnMapCall(std::function<void()> call) : _call(std::move(call)) {
    SetExecutedCommandValue(0);
  }
  CommandType Type() const override { return CommandType::SERVER_DRIVEN_ACTION; }
  bool CanExecute() const override { return OpenPopupCommand::IsMapFree() && !IsSequencePlaying(); }
  void Execute() override {
    MainThread::Post([self = Ref(this)] {
      if (self) self->Call();
    });
    MainThread::Post([self = Ref(this)] {
      if (self) self->Complete();  // also after an error
    });
  }
  void Terminate() override {
    _call = {};
    Complete();
  }

 private:
  /// Waits again if the player has left the map, or opened a popup, in the same frame.
  void Call() {
    auto call = std::exchange(_call, {});
    if (!call) return;
    if (CanExecute()) return call();
    CommandQueue::Instance().AddCommand(Make<OnMapCall>(std::move(call)));
  }

  std::function<void()> _call;
};

bool ConcernsAnybody(const AbstractCommand& command) {
  return command.Type() == CommandQueue::CommandType::STARTUP_MESSAGING ||
         dynamic_cast<const OpenDeepLinkInboxCommand*>(&command) ||
         dynamic_cast<const OpenDeepLinkStoreCommand*>(&command);
}

}  // namespace

CommandQueue::EventSequenceType CommandQueueHelpers::ToSequenceType(LiveOpsEventType type) {
  for (const Ref<EventFamily>& family : PlayerEventManager::All()) {
    if (family->Traits().sceneKind == type) return family->Traits().sequence;
  }
  return CommandQueue::EventSequenceType::Undefined;
}

bool CommandQueueHelpers::WillPopupInterruptRunningSequence() {
  return IsSequencePlaying() || AbstractCommand::OpenPopupCount() > 0;
}

void CommandQueueHelpers::CallOnMap(std::function<void()> call) {
  if (!MapController::IsPlayerAway() && !IsSequencePlaying() && !IsEventPlaying()) return call();
  CommandQueue::Instance().AddCommand(Make<OnMapCall>(std::move(call)), true);
}

void CommandQueueHelpers::RunIfIdle() {
  MainThread::Post(GameManager::Instance()->Bind([] {
    GameManager& game = *GameManager::Instance();
    // A restart would close popups at once, but they would count as seen.
    bool isOnMap =
        game.IsStartUpCompleted() && !game.IsRestarting() && !MapController::IsPlayerAway();
    if (isOnMap) CommandQueue::Instance().ExecuteCommand();
  }));
}

void CommandQueueHelpers::LeaveKitchenForProgress() {
  bool isInKitchen = CakeDecoratorEventManager::SceneIsLoaded() &&
                     GameSceneManager::Instance()->CurrentSceneType() == SceneType::MapScene;
  if (isInKitchen && !IsSequencePlaying() && ThePlayer().IsRecordToBeReplaced())
    CakeDecoratorEventManager::LeaveKitchen();
}

void CommandQueueHelpers::CompleteAfterPopup(const Ref<AbstractCommand>& command) {
  Timers::AfterReal(0, [command] {
    if (command) command->Complete();
  });
}

void CommandQueueHelpers::ForgetPlayer() {
  CommandQueue& queue = CommandQueue::Instance();
  for (const auto& command : queue.Commands()) {
    if (!ConcernsAnybody(*command)) command->SetExpired(true);
  }
  queue.RemoveExpired();
  // Comes last, because this starts the next command.
  Ref<AbstractCommand> current = queue.CurrentCommand();
  if (current && !ConcernsAnybody(*current)) current->Terminate();
}

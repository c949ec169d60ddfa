#include "Scripts/App/Commands/CommandQueue.h"

#include <algorithm>

#include "Engine/Content/ContentForm.h"
#include "Engine/Core/Format.h"
#include "Scripts/App/Commands/AbstractCommand.h"
#include "Scripts/App/Commands/CommandQueueHelpers.h"
#include "Scripts/App/Commands/MultiPartCommand.h"
#include "Scripts/App/Commands/SequenceCommands.h"
#include "Scripts/App/Core/ThreadManager.h"
#include "Scripts/App/Root/GameManager.h"
#include "Scripts/App/Root/GameSceneManager.h"
#include "Scripts/CakeDecorator/CakeDecoratorEventManager.h"
#include "Scripts/Content/Downloads/DownloadContentPopupController.h"
#include "Scripts/Data/Record/ThePlayer.h"
#include "Scripts/LevelFlow/PreLevel/PreLevelPopupController.h"
#include "Scripts/Map/Regions/RegionDataManager.h"
#include "Scripts/Quests/QuestGraph/QuestManager.h"
#include "Scripts/Quests/Tutorials/FTUEManager.h"
#include "Scripts/Services/Remote/ExperimentManager.h"
#include "Scripts/Store/Ads/AdsManager.h"
#include "Scripts/UI/Framework/GameCanvas.h"
#include "Scripts/UI/Framework/PopupController.h"
#include "Scripts/UI/Framework/TransitionScreen.h"
#include "Scripts/UI/Framework/UIManager.h"

namespace {

const ContentEnum<CommandQueue::CommandType> commandTypes("type of command");
const ContentEnum<CommandQueue::EventSequenceType> eventTypes("type of event");
const ContentReferences priorities("remote/sequenceManager",
                                   {{"Priorities", "type of command"},
                                    {"CappedSequenceTypes", "type of command"},
                                    {"EventSequenceTieBreaker", "type of event"}});

constexpr int DEFAULT_DELAY = 3000;  // milliseconds between a closed popup and the next command

template <class Test>
bool Any(const std::vector<Ref<AbstractCommand>>& commands, Test test) {
  return std::any_of(commands.begin(), commands.end(), test);
}

template <class E>
void SetRanks(const std::vector<std::string>& names, std::map<E, int>& ranks) {
  for (std::size_t i = 0; i < names.size(); ++i) {
    const EnumNames& known = NamesOf(E());
    for (const EnumNames::Entry& entry : known.All()) {
      if (entry.value != 0 && entry.name == names[i])
        ranks[static_cast<E>(entry.value)] = static_cast<int>(i);
    }
  }
  ranks[E::Undefined] = static_cast<int>(names.size());
}

template <class E>
void SetDefaultRanks(std::map<E, int>& ranks) {
  const auto& all = NamesOf(E()).All();
  for (const EnumNames::Entry& entry : all)
    ranks[static_cast<E>(entry.value)] = static_cast<int>(entry.value);
  ranks[E::Undefined] = static_cast<int>(all.size());
}

bool IsTransitionShowing() {
  if (!GameCanvas::Exists()) return false;
  const auto& screen = GameCanvas::Instance()->TransitionScreen();
  return screen && screen->IsOn();
}

/// A recorded tutorial may still wait for the player.
bool IsTutorialShowing() {
  if (!FTUEManager::Exists()) return false;
  Ref<FTUEManager> tutorials = FTUEManager::Instance();
  return tutorials->InFtueSequence() || tutorials->FtueObjectsExist();
}

bool IsOver(const AbstractCommand& command) {
  auto* parts = dynamic_cast<const MultiPartCommand*>(&command);
  return !parts || parts->IsComplete();
}

bool LeavesQueue(const AbstractCommand& command) {
  auto* parts = dynamic_cast<const MultiPartCommand*>(&command);
  return !parts || parts->IsLastCommand();
}

/// Whether it waits for the turn of its next part.
bool HasBegun(const AbstractCommand& command) {
  auto* parts = dynamic_cast<const MultiPartCommand*>(&command);
  return parts && parts->HasBegun();
}

/// The map of a new record, which is on its way, would cut a scene off. Its cover runs the queue.
bool AwaitsMap(const AbstractCommand& command) {
  if (auto* parts = dynamic_cast<const MultiPartCommand*>(&command))
    return AwaitsMap(*parts->GetCurrentCommand());
  return dynamic_cast<const SequenceCommand*>(&command) &&
         UIManager::Instance()->BlockingInput(UIManager::BlockInputType::Cinematic);
}

/// Runs the next command at once if another device's progress waits for that, because it undoes
/// whatever the player begins before.
void LetProgressCome() {
  if (PlayerPersistenceManager::Exists() && ThePlayer().IsRecordToBeReplaced())
    CommandQueueHelpers::RunIfIdle();
}

}  // namespace

CommandQueue& CommandQueue::Instance() { return GameManager::Instance()->Commands(); }

CommandQueue::CommandQueue() {
  Events::AddListener(this, &CommandQueue::OnCommandCompleteEvent);
  Events::AddListener(this, &CommandQueue::OnExecuteCommandEvent);
  Events::AddListener(this, &CommandQueue::OnQuestComplete);
  Events::AddListener(this, &CommandQueue::OnPopupEvent);
  Events::AddListener(this, &CommandQueue::OnTransitionCompleteEvent);
  Events::AddListener(this, &CommandQueue::OnSceneEvent);
}

CommandQueue::~CommandQueue() { RemoveListeners(); }

void CommandQueue::RemoveListeners() {
  Events::RemoveListener(this, &CommandQueue::OnCommandCompleteEvent);
  Events::RemoveListener(this, &CommandQueue::OnExecuteCommandEvent);
  Events::RemoveListener(this, &CommandQueue::OnQuestComplete);
  Events::RemoveListener(this, &CommandQueue::OnPopupEvent);
  Events::RemoveListener(this, &CommandQueue::OnTransitionCompleteEvent);
  Events::RemoveListener(this, &CommandQueue::OnSceneEvent);
}

// Configuration.

void CommandQueue::SetConfig(const Config& config) {
  _sequencesPerMapLoadCap = config.SequencesPerMapLoad;
  SetRanks(config.Priorities, _sequencePriorities);
  SetRanks(config.EventSequenceTieBreaker, _eventSequenceTieBreakerPriorities);
  std::map<CommandType, int> capped;
  SetRanks(config.CappedSequenceTypes, capped);
  for (const auto& [type, rank] : capped) {
    if (type != CommandType::Undefined) _cappedSequenceTypes.insert(type);
  }
}

void CommandQueue::SetDefaultConfig() {
  DebugLog::LogError("Using default config because we failed to parse the proper configuration.");
  _sequencesPerMapLoadCap = 4;
  SetDefaultRanks(_sequencePriorities);
  SetDefaultRanks(_eventSequenceTieBreakerPriorities);
}

bool CommandQueue::IsCapped(const AbstractCommand& command) const {
  return _cappedSequenceTypes.contains(command.Type());
}

int CommandQueue::IsHigherThan(EventSequenceType type, EventSequenceType other) const {
  auto own = _eventSequenceTieBreakerPriorities.find(type),
       others = _eventSequenceTieBreakerPriorities.find(other);
  auto none = _eventSequenceTieBreakerPriorities.end();
  if (own == none || others == none) return (own == none) - (others == none);
  return (own->second < others->second) - (own->second > others->second);
}

// Adding.

void CommandQueue::AddCommand(Owner<AbstractCommand> command, bool forceExecution,
                              ExclusivityType addType) {
  auto same = std::find_if(_commands.begin(), _commands.end(), [&](const auto& queued) {
    return queued->ClassName() == command->ClassName() && !queued->IsExpired();
  });
  if (same != _commands.end() && addType == ExclusivityType::KeepExistingOnly) return;
  if (same != _commands.end() && addType == ExclusivityType::KeepNewOnly) {
    DebugLog::LogWarning("[Commands] Removing existing command and replacing with new.");
    if (_currentCommand.OrNull() == same->Get()) _running = std::move(*same);  // its part goes on
    _commands.erase(same);
  }
  auto place = FindPlace(*command);
  _commands.insert(place, std::move(command));
  if (forceExecution && !_isExecuting) ExecuteCommand();
}

CommandQueue::Queue::iterator CommandQueue::FindPlace(const AbstractCommand& command) {
  auto priority = _sequencePriorities.find(command.Type());
  if (priority == _sequencePriorities.end()) {
    DebugLog::LogError(Format(
        "Unknown command type referenced: {0}. Its going to be added to the end.", command.Type()));
    return _commands.end();
  }
  auto* event = dynamic_cast<const ILiveOpsEventCommand*>(&command);
  return std::find_if(_commands.begin(), _commands.end(), [&](const auto& queued) {
    auto other = _sequencePriorities.find(queued->Type());
    if (other == _sequencePriorities.end()) {
      DebugLog::LogError(Format("Unknown command type referenced: {0}", queued->Type()));
      return false;
    }
    if (other->second < priority->second) return false;
    auto* queuedEvent = dynamic_cast<const ILiveOpsEventCommand*>(queued.Get());
    return !event || !queuedEvent ||
           IsHigherThan(event->EventType(), queuedEvent->EventType()) != -1;
  });
}

// Executing.

void CommandQueue::ExecuteCommand() {
  if (_isExecuting || _commands.empty() || IsTransitionShowing() || IsTutorialShowing()) return;
  if (QuestManager::Instance().InQuestSequence()) return;
  // Nobody would see what begins under an advertisement, whose end runs the next command.
  if (GameManager::Exists() && AdsManager::Instance().IsShowingAd()) return;
  RemoveExpired();
  for (const auto& command : Candidates()) {
    if (command->IsExpired()) {
      AbstractCommand* expired = command.Get();  // destroyed while the others move up
      std::erase_if(_commands, [&](const auto& queued) { return queued.Get() == expired; });
    } else if (command->CanExecute()) {
      if (!AwaitsMap(*command)) Start(command);
      return;
    }
  }
}

/// The commands that may run now, by the budget and by what is on the screen. The caller still asks
/// each whether it can.
std::vector<Ref<AbstractCommand>> CommandQueue::Candidates() const {
  std::vector<Ref<AbstractCommand>> all, uncapped;
  for (const auto& command : _commands) {
    all.push_back(command);
    bool isCapped = IsCapped(*command) && !HasBegun(*command);
    if (!isCapped && command->CanExecute()) uncapped.push_back(command);
  }
  int remaining = _sequencesPerMapLoadCap - _executedThisMapLoad;
  bool isWithinBudget = remaining > 0 && remaining - static_cast<int>(uncapped.size()) >= 1;
  auto candidates = isWithinBudget ? all : uncapped;

  bool isStartingUp = GameManager::Exists() && !GameManager::Instance()->IsStartUpCompleted();
  if (isStartingUp &&
      !Any(candidates, [](const auto& command) { return command->CanExcuteInStartup(); }))
    return {};

  // In an event's own scene, only its commands run. Elsewhere they never do.
  MetaGameMode mode = GameManager::Exists() ? GameManager::Instance()->CurrentMetaGameMode()
                                            : MetaGameMode::DEFAULT;
  bool isLadder = HasAny(mode, MetaGameMode::LADDER | MetaGameMode::TLL);
  bool isCake = GameManager::Exists() && CakeDecoratorEventManager::Instance().SceneIsLoaded();
  std::erase_if(candidates, [&](const auto& command) {
    return command->ExecuteOnlyInLadderMode() != isLadder ||
           command->ExecuteOnlyInCakeDecoratorMode() != isCake;
  });
  // Nothing comes between the parts of a command, however urgent it is.
  std::ranges::stable_partition(candidates, [](const auto& command) { return HasBegun(*command); });
  return candidates;
}

void CommandQueue::Start(const Ref<AbstractCommand>& command) {
  _isExecuting = true;
  _currentCommand = command;
  if (LeavesQueue(*command)) {
    auto queued = std::find_if(_commands.begin(), _commands.end(),
                               [&](const auto& own) { return own.Get() == command.Get(); });
    _running = std::move(*queued);
    _commands.erase(queued);
  }
  try {
    command->Execute();
  } catch (const std::exception& error) {
    DebugLog::LogError(Format("[Commands] {0} failed: {1}", command->ClassName(), error.what()));
    if (_currentCommand == command) command->Terminate();
  }
}

void CommandQueue::OnCommandCompleteEvent(const CommandCompleteEvent& event) {
  if (!_currentCommand || event.CompletedCommand != _currentCommand) return;
  if (IsOver(*_currentCommand)) _executedThisMapLoad += _currentCommand->ExecutedCommandValue();
  _isExecuting = false;
  _currentCommand = nullptr;
  if (_running) _completed.push_back(std::move(_running));
  ExecuteCommand();
}

void CommandQueue::FlushCommandQueue() {
  Queue flushed = std::exchange(_commands, {});  // may contain the current one
  if (Ref<AbstractCommand> current = _currentCommand) current->Terminate();
  _isExecuting = false;
}

void CommandQueue::RemoveExpired() {
  std::erase_if(_commands, [this](const auto& command) {
    return command->IsExpired() && command.Get() != _currentCommand.OrNull();
  });
}

void CommandQueue::ResetCommandsExecutedThisMapLoad() {
  _executedThisMapLoad = 0;
  _completed.clear();
}

// What starts the next command.

void CommandQueue::DelayExecute() {
  LetProgressCome();
  int delay = ExperimentManager::Instance().ExecuteCommandDelay();
  Ref<CommandQueue> self(this);
  MainThreadContinue({delay < 1 ? DEFAULT_DELAY : delay}, [self] {
    if (self) self->ExecuteCommand();
  });
}

void CommandQueue::OnExecuteCommandEvent(const ExecuteCommandEvent&) { ExecuteCommand(); }

void CommandQueue::OnTransitionCompleteEvent(const TransitionScreenOutEvent&) {
  CommandQueueHelpers::LeaveKitchenForProgress();  // where a level may have been begun
  ExecuteCommand();
}

void CommandQueue::OnPopupEvent(const PopupEvent& event) {
  if (event.Type != PopupEvent::EventType::ClosePopup) return;
  PopupController* popup = event.PopupController.OrNull();
  bool isInLevel = GameSceneManager::Exists() &&
                   GameSceneManager::Instance()->CurrentSceneType() == SceneType::BoardScene;
  if (dynamic_cast<DownloadContentPopupController*>(popup) || isInLevel ||
      AbstractCommand::OpenPopupCount() > 0)
    return;
  if (dynamic_cast<PreLevelPopupController*>(popup))
    LetProgressCome();  // otherwise, a level may follow
  else
    DelayExecute();
}

void CommandQueue::OnQuestComplete(const QuestCompletedEvent& event) {
  auto region = GameManager::Exists() ? RegionDataManager::Instance().CurrentRegion() : nullptr;
  if (!region || !QuestManager::IsEndOfZoneQuest(*region, event.QuestId, true)) DelayExecute();
}

void CommandQueue::OnSceneEvent(const SceneEvent& event) {
  if (event.Scene != SceneType::BoardScene || !_currentCommand) return;
  DebugLog::LogError(
      Format("Terminating {0}. Commands should not be able to run between scenes.\n{1}",
             _currentCommand->ClassName(), _currentCommand->ToString()));
  Ref<AbstractCommand>(_currentCommand)->Terminate();
}

#pragma once

#include <map>
#include <set>
#include <string>
#include <vector>

#include "Engine/Core/Counted.h"
#include "Engine/Data/Enum.h"
#include "Engine/Data/Fields.h"

class AbstractCommand;
struct CommandCompleteEvent;
struct ExecuteCommandEvent;
struct PopupEvent;
struct QuestCompletedEvent;
struct SceneEvent;
struct TransitionScreenOutEvent;

/// Popups and scripted sequences that wait until the player is free on the map. They run one at a
/// time, the most urgent kind first, and only so many during one stay on the map. `GameManager`
/// owns the queue.
class CommandQueue : public Counted {
 public:
  /// Kinds of commands, the most urgent first unless the remote configuration says otherwise.
  INNER_ENUM(CommandType, Undefined, LADDER_SCENE_SEQUENCE, STARTUP_MESSAGING, SERVER_DRIVEN_ACTION,
             USER_DRIVEN_HIGH_PRIORITY, FTUE, LIVE_OPS_EVENT_END, IAP_SALES, LIVE_OPS_EVENT_START,
             AUTOMATIC_SALES, USER_DRIVEN_LOW_PRIORITY, IN_GAME_MESSAGE, FORCE_OPEN_UI,
             NEW_CHAPTER_RELEASE_DIALOG, CHARACTER_GREETING)
  /// The live event that a command belongs to; breaks ties between commands of live events.
  INNER_ENUM(EventSequenceType, Undefined, Ladder, Progress, Vanity, CupcakeRun, Streak, Guild,
             Collection, Bonus, UnlimitedLives, BakingPass, FirstTryTreasures, InfiniteStreakLeague)
  /// Decides which commands of one class stay in the queue.
  INNER_ENUM(ExclusivityType, None, KeepExistingOnly, KeepNewOnly)

  /// The remote value "sequenceManager".
  struct Config {
    int SequencesPerMapLoad = 0;
    std::vector<std::string> Priorities, EventSequenceTieBreaker, CappedSequenceTypes;
    RECORD(SequencesPerMapLoad, Priorities, EventSequenceTieBreaker, CappedSequenceTypes)
  };

  static CommandQueue& Instance();

  CommandQueue();
  ~CommandQueue() override;

  void AddCommand(Owner<AbstractCommand> command, bool forceExecution = false,
                  ExclusivityType addType = ExclusivityType::None);
  /// Runs the next command that may run now, if any.
  void ExecuteCommand();
  void FlushCommandQueue();
  /// Destroys expired commands at once, because others may wait for their end. One that runs lasts
  /// until its part has ended.
  void RemoveExpired();
  void ResetCommandsExecutedThisMapLoad();
  /// The first queued command that is a T.
  template <class T>
  Ref<T> GetExistingCommandOfType() const {
    for (const auto& command : _commands) {
      if (auto* found = dynamic_cast<T*>(command.Get())) return found;
    }
    return nullptr;
  }

  void SetConfig(const Config& config);
  void SetDefaultConfig();
  void RemoveListeners();

  const std::vector<Owner<AbstractCommand>>& Commands() const { return _commands; }
  const Ref<AbstractCommand>& CurrentCommand() const { return _currentCommand; }
  bool IsExecuting() const { return _isExecuting; }
  bool IsCapped(const AbstractCommand& command) const;
  /// 1 if `type` goes before `other`, -1 if after, 0 if neither.
  int IsHigherThan(EventSequenceType type, EventSequenceType other) const;

 private:
  using Queue = std::vector<Owner<AbstractCommand>>;

  Queue::iterator FindPlace(const AbstractCommand& command);
  std::vector<Ref<AbstractCommand>> Candidates() const;
  void Start(const Ref<AbstractCommand>& command);
  void DelayExecute();

  void OnCommandCompleteEvent(const CommandCompleteEvent& event);
  void OnExecuteCommandEvent(const ExecuteCommandEvent& event);
  void OnQuestComplete(const QuestCompletedEvent& event);
  void OnPopupEvent(const PopupEvent& event);
  void OnTransitionCompleteEvent(const TransitionScreenOutEvent& event);
  void OnSceneEvent(const SceneEvent& event);

  Queue _commands;
  Owner<AbstractCommand> _running;  // the current one, unless it is still in the queue
  Queue _completed;                 // since the last reset
  Ref<AbstractCommand> _currentCommand;
  bool _isExecuting = false;
  int _executedThisMapLoad = 0;     // how much of the budget is used
  int _sequencesPerMapLoadCap = 0;  // the budget
  std::map<CommandType, int> _sequencePriorities;
  std::map<EventSequenceType, int> _eventSequenceTieBreakerPriorities;
  std::set<CommandType> _cappedSequenceTypes;
};

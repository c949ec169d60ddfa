#pragma once

#include <functional>
#include <string>
#include <vector>

#include "Scripts/App/Commands/CommandQueue.h"
#include "Scripts/App/Core/Events.h"

/// Something to show when the player is free. The queue runs one command at a time, so each must
/// `Complete`, whatever happens.
class AbstractCommand : public Counted {
 public:
  using CommandType = CommandQueue::CommandType;
  using EventSequenceType = CommandQueue::EventSequenceType;

  virtual CommandType Type() const = 0;
  virtual bool CanExecute() const = 0;
  virtual void Execute() = 0;
  /// Ends the command from outside.
  virtual void Terminate() { Complete(); }
  virtual void Complete();

  virtual bool CanExcuteInStartup() const { return false; }
  virtual bool ExecuteOnlyInLadderMode() const { return false; }
  virtual bool ExecuteOnlyInCakeDecoratorMode() const { return false; }
  /// How much of the budget for one stay on the map the command uses.
  virtual int ExecutedCommandValue() const { return _executedCommandValue; }
  /// The name for time-outs and exclusivity.
  virtual std::string ClassName() const { return ReadableName(typeid(*this).name()); }
  std::string ToString() const;
  /// 1 if this command is more urgent, -1 if `other` is. The queue has its own order.
  int CompareTo(const AbstractCommand& other) const;

  void SetExecutedCommandValue(int value) { _executedCommandValue = value; }
  int OverridingSubPriority() const { return _overridingSubPriority; }
  void SetOverridingSubPriority(int value) { _overridingSubPriority = value; }
  virtual bool IsExpired() const { return _isExpired; }
  void SetExpired(bool expired) { _isExpired = expired; }
  /// Popups that are open or opening, except a map character's speech bubble.
  static int OpenPopupCount();
  /// Called once, at the next completion.
  void OnCommandComplete(std::function<void()> call) {
    _onCommandComplete.push_back(std::move(call));
  }

 protected:
  static bool IsOnMapScene();
  static bool NoPopupsOpen() { return OpenPopupCount() == 0; }

 private:
  std::vector<std::function<void()>> _onCommandComplete;
  int _executedCommandValue = 1;
  int _overridingSubPriority = -1;
  bool _isExpired = false;
};

/// For commands of live events.
class ILiveOpsEventCommand {
 public:
  virtual ~ILiveOpsEventCommand() = default;
  virtual CommandQueue::EventSequenceType EventType() const = 0;
};

struct CommandCompleteEvent : GameEvent {
  Ref<AbstractCommand> CompletedCommand;
};

/// Asks the queue to run the next command now.
struct ExecuteCommandEvent : GameEvent {};

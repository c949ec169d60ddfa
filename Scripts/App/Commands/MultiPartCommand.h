#pragma once

#include "Scripts/App/Commands/AbstractCommand.h"

/// Several commands that run one after another, each in its own turn. Stays in the queue until the
/// last part runs. Other commands come between only if the next part cannot run.
class MultiPartCommand : public AbstractCommand {
 public:
  MultiPartCommand(CommandType type, std::vector<Owner<AbstractCommand>> commands)
      : _type(type), _commands(std::move(commands)) {}

  CommandType Type() const override { return _type; }
  bool CanExecute() const override;
  void Execute() override;
  /// Ends the part that runs.
  void Terminate() override;
  int ExecutedCommandValue() const override;

  /// The next part to run; none after the last one.
  Ref<AbstractCommand> GetCurrentCommand() const;
  bool HasBegun() const { return _currentCommandIndex > 0; }
  bool IsLastCommand() const { return _currentCommandIndex + 1 >= _commands.size(); }
  /// Whether the last part has been started.
  bool IsComplete() const { return _isComplete; }

 private:
  CommandType _type;
  std::vector<Owner<AbstractCommand>> _commands;
  std::size_t _currentCommandIndex = 0;
  Ref<AbstractCommand> _runningPart;
  bool _isComplete = false;
};

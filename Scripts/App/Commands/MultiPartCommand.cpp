#include "Scripts/App/Commands/MultiPartCommand.h"

Ref<AbstractCommand> MultiPartCommand::GetCurrentCommand() const {
  return _currentCommandIndex < _commands.size() ? _commands[_currentCommandIndex].Get() : nullptr;
}

bool MultiPartCommand::CanExecute() const {
  auto part = GetCurrentCommand();
  return part && part->CanExecute();
}

void MultiPartCommand::Execute() {
  auto part = GetCurrentCommand();
  if (!part) return Complete();
  ++_currentCommandIndex;
  // Before the part runs: it may complete at once.
  _isComplete = _currentCommandIndex == _commands.size();
  _runningPart = part;
  part->OnCommandComplete([this] {
    _runningPart = nullptr;
    Complete();
  });
  part->Execute();
}

void MultiPartCommand::Terminate() {
  if (Ref<AbstractCommand> part = _runningPart)
    part->Terminate();
  else
    Complete();
}

int MultiPartCommand::ExecutedCommandValue() const {
  int sum = 0;
  for (const auto& part : _commands) sum += part->ExecutedCommandValue();
  return sum;
}

#pragma once

#include "Scripts/App/Commands/TimedCommand.h"

/// The main character greets the player, unless something else gets there first.
class CharacterGreetingCommand : public TimedCommand {
 public:
  CommandType Type() const override { return CommandType::CHARACTER_GREETING; }
  bool CanExecute() const override { return true; }
  void Execute() override { Complete(); }
};

#pragma once

#include "Scripts/App/Commands/AbstractCommand.h"

/// Shows the tutorials that follow a won level.
class LevelSuccessFtueCommand : public AbstractCommand {
 public:
  explicit LevelSuccessFtueCommand(int levelId) {}

  CommandType Type() const override { return CommandType::FTUE; }
  bool CanExecute() const override { return true; }
  void Execute() override { Complete(); }
};

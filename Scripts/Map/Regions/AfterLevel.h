#pragma once

#include "Engine/Content/Template.h"
#include "Scripts/App/Commands/AbstractCommand.h"

/// What awaits a player who returns from a level to the map.
namespace AfterLevel {

void QueueCommands(const Asset<Template>& refillLivesSequence);
/// Called at the start. The game may have ended before the tutorial and its present came.
void QueueMissedLesson();

}  // namespace AfterLevel

/// The notices count up what was collected.
class TallyCollectionCommand : public AbstractCommand {
 public:
  TallyCollectionCommand() { SetExecutedCommandValue(0); }

  CommandType Type() const override { return CommandType::SERVER_DRIVEN_ACTION; }
  bool CanExecute() const override { return true; }
  void Execute() override;
};

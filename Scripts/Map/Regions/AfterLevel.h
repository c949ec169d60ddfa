#pragma once

#include "Engine/Content/Template.h"
#include "Scripts/App/Commands/AbstractCommand.h"

/// What waits for a player who comes back to the map from a level.
namespace AfterLevel {

void QueueCommands(const Asset<Template>& refillLivesSequence);
/// At the start: the game may have ended before it came, and its present with it.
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

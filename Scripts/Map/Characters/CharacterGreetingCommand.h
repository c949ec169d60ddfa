#pragma once

#include "Engine/Tasks/Task.h"
#include "Scripts/App/Commands/TimedCommand.h"

struct DialogSequenceEvent;
struct PopupEvent;

/// The main character greets the player, unless something else comes first.
class CharacterGreetingCommand : public TimedCommand {
 public:
  CharacterGreetingCommand();

  CommandType Type() const override { return CommandType::CHARACTER_GREETING; }
  bool CanExecute() const override;
  void Execute() override;
  void Terminate() override;

 private:
  static constexpr float length = 5;  // in seconds

  void OnPopup(const PopupEvent&) { Cancel(); }
  void OnDialogSequence(const DialogSequenceEvent&) { Cancel(); }
  void Cancel();
  void StopListening();
  Task<> Greet();

  bool _popUpCancel = false;
  Task<> _greeting;
};

#pragma once

#include "Scripts/App/Commands/SequenceCommands.h"

/// Plays the tutorial of a live event, whose name is its template's. `name` is the command's own.
/// An event asks for it until the player has been through it, also while he is in it: the second
/// one leaves the queue.
class EventTutorialCommand : public EventSequenceCommand {
 public:
  EventTutorialCommand(std::string name, Asset<Template> sequence, CommandType type,
                       EventSequenceType eventType)
      : EventSequenceCommand(std::move(sequence), type, eventType, {}), _name(std::move(name)) {}

  std::string ClassName() const override { return _name; }
  bool IsExpired() const override;
  void Execute() override;

 private:
  std::string _name;
};

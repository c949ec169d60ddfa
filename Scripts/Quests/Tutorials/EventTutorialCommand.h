#pragma once

#include "Scripts/App/Commands/SequenceCommands.h"

/// Plays the tutorial of a live event, whose name is its template's. `name` is the command's own.
class EventTutorialCommand : public EventSequenceCommand {
 public:
  EventTutorialCommand(std::string name, Asset<Template> sequence, CommandType type,
                       EventSequenceType eventType)
      : EventSequenceCommand(std::move(sequence), type, eventType, {}), _name(std::move(name)) {}

  std::string ClassName() const override { return _name; }
  void Execute() override;

 private:
  std::string _name;
};

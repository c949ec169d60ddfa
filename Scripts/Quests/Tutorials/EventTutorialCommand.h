#pragma once

#include "Scripts/App/Commands/SequenceCommands.h"

/// Plays a live event's tutorial, which has the name of its template. `name` is the command's own.
/// Events queue it until it is completed, even while it plays; the second command then expires.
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

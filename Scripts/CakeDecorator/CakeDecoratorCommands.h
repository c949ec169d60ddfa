#pragma once

#include "Scripts/App/Commands/OpenPopupCommand.h"

// Commands that wait until the player is free on the map. The queue finds them by their class.

/// Its popup says at which level the event opens.
class OpenCakeDecoratorPopupControllerCommand : public OpenPopupCommand {
 public:
  OpenCakeDecoratorPopupControllerCommand(bool showRulesPopup, bool reminder);
};

class OpenCakeDecoratorRulesPopupControllerCommand : public OpenPopupCommand {
 public:
  explicit OpenCakeDecoratorRulesPopupControllerCommand(std::function<void()> onComplete = {});
};

/// Waits for the popup of an episode's end and the map's tutorial if they are queued.
class OpenCakeDecoratorTrackerPopupControllerCommand : public OpenPopupCommand {
 public:
  OpenCakeDecoratorTrackerPopupControllerCommand();
};

class OpenCakeDecoratorEpisodeEndPopupControllerCommand : public OpenPopupCommand {
 public:
  OpenCakeDecoratorEpisodeEndPopupControllerCommand();
  /// True for another account, which has no prize to claim.
  bool IsExpired() const override;
};

class OpenCakeDecoratorEventEndPopupControllerCommand : public OpenPopupCommand {
 public:
  OpenCakeDecoratorEventEndPopupControllerCommand();
};

/// Begins one of the decorator's tutorials.
class TriggerCakeTutorialCommand : public AbstractCommand {
 public:
  TriggerCakeTutorialCommand(std::string tutorial, CommandType type)
      : _tutorial(std::move(tutorial)), _type(type) {}

  CommandType Type() const override { return _type; }
  bool CanExecute() const override { return IsOnMapScene() && NoPopupsOpen(); }
  void Execute() override;

 private:
  std::string _tutorial;
  CommandType _type;
};

class TriggerCakeDecoratorFtueCommand : public TriggerCakeTutorialCommand {
  using TriggerCakeTutorialCommand::TriggerCakeTutorialCommand;
};

class TriggerCakeDecoratorWorldMapFtueCommand : public TriggerCakeTutorialCommand {
  using TriggerCakeTutorialCommand::TriggerCakeTutorialCommand;
};

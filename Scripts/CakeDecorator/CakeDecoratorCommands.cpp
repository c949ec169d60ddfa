#include "Scripts/CakeDecorator/CakeDecoratorCommands.h"

#include "Scripts/App/Commands/FTUETriggerEvent.h"
#include "Scripts/CakeDecorator/CakeDecoratorEventManager.h"
#include "Scripts/CakeDecorator/Cakes.h"
#include "Scripts/CakeDecorator/Popups/CakeDecoratorEpisodeEndPopupController.h"
#include "Scripts/CakeDecorator/Popups/CakeDecoratorEventEndPopupController.h"
#include "Scripts/CakeDecorator/Popups/CakeDecoratorEventPopupController.h"
#include "Scripts/CakeDecorator/Popups/CakeDecoratorRulesPopupController.h"
#include "Scripts/CakeDecorator/Tracker/CakeDecoratorTrackerPopupController.h"
#include "Scripts/Data/Record/PlayerCakeDecoratorData.h"

namespace {

template <class Command>
bool IsQueued() {
  return static_cast<bool>(CommandQueue::Instance().GetExistingCommandOfType<Command>());
}

/// Commands run when the map is free and `isInTurn` agrees.
OpenPopupCommand::Kind KindOf(std::string_view name, bool (*isInTurn)() = [] { return true; }) {
  return {.name = std::string(name),
          .type = CommandQueue::CommandType::USER_DRIVEN_HIGH_PRIORITY,
          .canExecute = [isInTurn] { return OpenPopupCommand::IsMapFree() && isInTurn(); }};
}

template <class Popup>
OpenPopupCommand::InitPopup Init(std::function<void(Popup&)> init) {
  return [init](PopupController& popup) { init(static_cast<Popup&>(popup)); };
}

}  // namespace

OpenCakeDecoratorPopupControllerCommand::OpenCakeDecoratorPopupControllerCommand(
    bool showRulesPopup, bool reminder)
    : OpenPopupCommand(KindOf("OpenCakeDecoratorPopupControllerCommand"),
                       Class::Of<CakeDecoratorEventPopupController>(),
                       Init<CakeDecoratorEventPopupController>([=](auto& popup) {
                         popup.Init(Cakes().UnlockLevelId(), showRulesPopup, {}, reminder);
                       })) {}

OpenCakeDecoratorRulesPopupControllerCommand::OpenCakeDecoratorRulesPopupControllerCommand(
    std::function<void()> onComplete)
    : OpenPopupCommand(
          KindOf("OpenCakeDecoratorRulesPopupControllerCommand"),
          Class::Of<CakeDecoratorRulesPopupController>(),
          Init<CakeDecoratorRulesPopupController>([=](auto& popup) { popup.Init(onComplete); })) {}

OpenCakeDecoratorTrackerPopupControllerCommand::OpenCakeDecoratorTrackerPopupControllerCommand()
    : OpenPopupCommand(
          KindOf("OpenCakeDecoratorTrackerPopupControllerCommand",
                 [] {
                   return !IsQueued<OpenCakeDecoratorEpisodeEndPopupControllerCommand>() &&
                          !IsQueued<TriggerCakeDecoratorWorldMapFtueCommand>() &&
                          Cakes().CurrentEpisodeExists();
                 }),
          Class::Of<CakeDecoratorTrackerPopupController>(),
          [](PopupController& popup) { popup.Init(); }) {}

OpenCakeDecoratorEpisodeEndPopupControllerCommand::
    OpenCakeDecoratorEpisodeEndPopupControllerCommand()
    : OpenPopupCommand(KindOf("OpenCakeDecoratorEpisodeEndPopupControllerCommand",
                              [] { return !CakeDecoratorEventManager::SceneIsLoaded(); }),
                       Class::Of<CakeDecoratorEpisodeEndPopupController>(),
                       [](PopupController& popup) { popup.Init(); }) {}

bool OpenCakeDecoratorEpisodeEndPopupControllerCommand::IsExpired() const {
  return OpenPopupCommand::IsExpired() || !CakeDecoratorEventManager::Data().PrizeAvailability;
}

OpenCakeDecoratorEventEndPopupControllerCommand::OpenCakeDecoratorEventEndPopupControllerCommand()
    : OpenPopupCommand(KindOf("OpenCakeDecoratorEventEndPopupControllerCommand"),
                       Class::Of<CakeDecoratorEventEndPopupController>(),
                       [](PopupController& popup) { popup.Init(); }) {}

void TriggerCakeTutorialCommand::Execute() {
  Events::Raise(FTUEManualTriggerEvent{.FTUEName = _tutorial});
  Complete();
}

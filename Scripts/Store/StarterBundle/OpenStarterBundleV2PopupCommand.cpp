#include "Scripts/Store/StarterBundle/OpenStarterBundleV2PopupCommand.h"

#include "Scripts/Store/StarterBundle/StarterBundlePopupControllerV2.h"

OpenStarterBundleV2PopupCommand::OpenStarterBundleV2PopupCommand(
    StarterBundleV2Manager::Bundle bundle, StarterBundleV2Manager::Action onSurface)
    : OpenPopupCommand(
          {.name = "OpenStarterBundleV2PopupCommand", .type = CommandType::AUTOMATIC_SALES},
          Class::Of<StarterBundlePopupControllerV2>(),
          [this, bundle = std::move(bundle),
           onSurface = std::move(onSurface)](PopupController& popup) {
            Pause();
            static_cast<StarterBundlePopupControllerV2&>(popup).Init(bundle);
            if (onSurface) onSurface();
          }) {}

#pragma once

#include "Scripts/App/Commands/OpenPopupCommand.h"
#include "Scripts/Store/Shop/StorePopupController.h"

/// Opens the store for the link bwk://store.
class OpenDeepLinkStoreCommand : public OpenPopupCommand {
 public:
  OpenDeepLinkStoreCommand()
      : OpenPopupCommand({"OpenDeepLinkStoreCommand", CommandType::FORCE_OPEN_UI},
                         Class::Of<StorePopupController>(), [](PopupController& store) {
                           static_cast<StorePopupController&>(store).Init("deep_link", nullptr);
                         }) {}
};

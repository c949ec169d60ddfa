#pragma once

#include "Scripts/App/Commands/OpenPopupCommand.h"
#include "Scripts/Store/StarterBundle/StarterBundleV2Manager.h"

/// Shows a starter bundle when the player is free.
class OpenStarterBundleV2PopupCommand : public OpenPopupCommand {
 public:
  /// `onSurface`, if any, is called when the popup has opened.
  OpenStarterBundleV2PopupCommand(StarterBundleV2Manager::Bundle bundle,
                                  StarterBundleV2Manager::Action onSurface);
};

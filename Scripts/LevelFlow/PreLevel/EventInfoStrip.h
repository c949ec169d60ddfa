#pragma once

#include "Engine/Scene/SceneObject.h"
#include "Scripts/App/Modes/MetaGameMode.h"

class InfoEventHandler;

/// The row of live events for which the coming level counts. Each family adds its own panel.
namespace EventInfoStrip {

void Fill(const Ref<SceneObject>& strip, MetaGameMode mode, InfoEventHandler* handler);

}  // namespace EventInfoStrip

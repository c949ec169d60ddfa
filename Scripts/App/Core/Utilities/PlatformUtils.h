#pragma once

#include "Engine/App/Device.h"

namespace PlatformUtils {

/// The game goes on when the player comes back.
inline void SendApplicationToBackground() { Device::SendToBackground(); }

}  // namespace PlatformUtils

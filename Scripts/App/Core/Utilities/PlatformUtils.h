#pragma once

#include "Engine/App/Device.h"

namespace PlatformUtils {

/// The game goes on from there when the player comes back.
inline void SendApplicationToBackground() { Device::SendToBackground(); }

}  // namespace PlatformUtils

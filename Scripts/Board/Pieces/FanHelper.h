#pragma once

class BoardManager;

/// Lets the fans push after a turn. No board has any yet.
namespace FanHelper {

/// They begin after `delay`; answers the seconds until the last has ended.
inline float ActivateFans(BoardManager& manager, float delay) { return 0; }

}  // namespace FanHelper

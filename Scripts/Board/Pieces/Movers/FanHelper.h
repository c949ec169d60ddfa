#pragma once

class BoardManager;

/// Lets the fans push after a turn.
namespace FanHelper {

/// They begin after `delay`; answers the seconds until the last has ended.
float ActivateFans(BoardManager& manager, float delay);

}  // namespace FanHelper

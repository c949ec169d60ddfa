#pragma once

class BoardManager;

/// Lets the fans push after a turn.
namespace FanHelper {

/// The fans begin after `delay`. Returns the seconds until the last one ends.
float ActivateFans(BoardManager& manager, float delay);

}  // namespace FanHelper

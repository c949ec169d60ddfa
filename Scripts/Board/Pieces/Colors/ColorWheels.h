#pragma once

#include <string_view>
#include <vector>

#include "Engine/Scene/SceneObject.h"
#include "Scripts/Board/Model/BoardConstants.h"
#include "Scripts/Board/Model/Bonuses/BonusMatchUtils.h"

/// What the small and the great colour wheel have in common: their lamps, and their wipe.
namespace ColorWheels {

using Lamps = std::vector<Ref<SceneObject>>;

/// A wheel that goes off is drawn as if it stood in this row, over all others.
constexpr int RowAboveAll = Constants::VisibleBoardRowCount + 1;

/// Shows the first lamp whose name contains the text.
void Light(const Lamps& lamps, std::string_view name);
void PutOut(const Lamps& lamps);

/// Hits every visible cell as a bonus would, except those of colour wheels.
Task<> Wipe(const Board& board, BonusMatchUtils::CellDelay rings, float lockDuration);

}  // namespace ColorWheels

/*
 * Builds the ids for the editor's lists from the kinds of pieces that can be placed, turning each
 * kind's id pattern into complete ids. Two goals come first without a look at the kinds, and
 * duplicates are dropped.
 */
#include "Scripts/LevelEditor/Objectives/GoalIds.h"

#include <algorithm>

#include "Engine/Core/Format.h"
#include "Scripts/Board/Model/PieceUtils.h"
#include "Scripts/LevelEditor/Sketches/PieceTokens.h"

namespace {

/// One id, or one for each number of layers or each colour, if the kind's id contains them.
std::vector<std::string> IdsOf(const PlacedKind& kind) {
  std::string_view id = kind.contentId;
  std::vector<std::string> ids;
  // Tested before {0}, so a pattern with both gives the six colours and no layers.
  if (id.find("{1}") != std::string_view::npos) {
    for (int i = 0; i < 6; ++i)
      ids.push_back(BoardPieceUtilities::GetRegularPieceID(BoardPieceUtilities::ColorAtIndex(i)));
  } else if (id.find("{0}") != std::string_view::npos) {
    // Both ends are included: layers from 1 to 3 give three ids.
    for (int layers = kind.layers.least; layers <= kind.layers.most; ++layers)
      ids.push_back(Format(id, layers));
  } else {
    ids.emplace_back(id);
  }
  return ids;
}

}  // namespace

std::vector<std::string> GoalIds() {
  std::vector<std::string> ids{"JELLY_BLOCKER", "CAGE_BLOCKER"};
  for (const PlacedKind& kind : PieceTokens::Kinds()) {
    if (kind.Has(PlacedKind::CountsNever)) continue;
    for (std::string& id : IdsOf(kind)) {
      // All kinds with {1} give the same six ids, which must be listed once.
      if (std::ranges::find(ids, id) == ids.end()) ids.push_back(std::move(id));
    }
  }
  return ids;
}

std::vector<std::string> CollectibleIds() {
  using namespace BoardPieceUtilities;
  return {COLLECTIBLE_OBJECTIVE_NAME, CLIMB_COLLECTIBLE_OBJECTIVE_NAME,
          COLOSSAL_COLLECTIBLE_OBJECTIVE_NAME};
}

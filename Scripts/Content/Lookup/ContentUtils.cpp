#include "Scripts/Content/Lookup/ContentUtils.h"

#include "Engine/Core/Format.h"
#include "Scripts/App/Core/Constants.h"
#include "Scripts/App/Core/Utilities/StringExtensions.h"
#include "Scripts/Board/Model/Levels/Level.h"
#include "Scripts/Board/Model/PieceUtils.h"

std::string ContentUtils::GetGameModeContentID(const SingleLevelProfile& levelData) {
  GameMode mode = levelData.GameType;
  if (mode == GameMode::None || levelData.IsMixedGameMode()) mode = GameMode::Generic;
  bool isClimbing =
      mode == GameMode::Collection &&
      levelData.GetTotalTargets().Contains(BoardPieceUtilities::CLIMB_COLLECTIBLE_OBJECTIVE_NAME);
  return Constants::GAME_MODE_KEY_PREFIX +
         (isClimbing ? "CLIMBING_COLLECTION" : StringExtensions::ToUpper(ToText(mode)));
}

#include "Scripts/LevelFlow/LevelTexts.h"

#include "Engine/Text/Terms.h"
#include "Scripts/Board/Model/Levels/LevelManager.h"
#include "Scripts/Board/Model/PieceUtils.h"
#include "Scripts/Board/Session/Display/ObjectiveItemComponent.h"
#include "Scripts/Data/Record/PlayerPersistenceManager.h"

std::string LevelTitle(int levelId) {
  return Localize(LevelManager::IsHardLevel(levelId) ? "Title_Hard_Level" : "Title_Level", levelId);
}

std::string GetGameModeContentID(const SingleLevelProfile& level) {
  switch (level.IsMixedGameMode() ? GameMode::Generic : level.GameType) {
    case GameMode::Collection:
      return level.GetTotalTargets().Contains(BoardPieceUtilities::CLIMB_COLLECTIBLE_OBJECTIVE_NAME)
                 ? "GAME_MODE_CLIMBING_COLLECTION"
                 : "GAME_MODE_COLLECTION";
    case GameMode::ClearBehindBoard:
      return "GAME_MODE_CLEARBEHINDBOARD";
    case GameMode::Invasion:
      return "GAME_MODE_INVASION";
    default:
      return "GAME_MODE_GENERIC";
  }
}

std::string LivesText() {
  Ref<PlayerPersistenceManager> player = PlayerPersistenceManager::Instance();
  return player->HasInfiniteLives() ? "<sprite=icon_infinity>" : ToText(player->CurrentLives());
}

void ShowGoals(const ObjectiveCounts& goals, const Ref<SceneObject>& parent) {
  for (const auto& [id, count] : goals) {
    if (auto item = ObjectiveItemComponent::Make(id, count, parent)) item->ShowCheckMark(count < 1);
  }
}

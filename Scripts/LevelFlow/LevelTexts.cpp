#include "Scripts/LevelFlow/LevelTexts.h"

#include "Engine/Text/Terms.h"
#include "Scripts/Board/Model/Levels/LevelManager.h"
#include "Scripts/Board/Session/Display/ObjectiveItemComponent.h"

std::string LevelTitle(int levelId) {
  return Localize(LevelManager::IsHardLevel(levelId) ? "Title_Hard_Level" : "Title_Level", levelId);
}

void ShowGoals(const ObjectiveCounts& goals, const Ref<SceneObject>& parent) {
  for (const auto& [id, count] : goals) {
    if (auto item = ObjectiveItemComponent::Make(id, count, parent)) item->ShowCheckMark(count < 1);
  }
}

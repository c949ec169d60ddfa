#include "Scripts/LevelFlow/LevelTexts.h"

#include "Engine/Text/Terms.h"
#include "Scripts/Board/Model/Levels/LevelManager.h"

std::string LevelTitle(int levelId) {
  return Localize(LevelManager::IsHardLevel(levelId) ? "Title_Hard_Level" : "Title_Level", levelId);
}

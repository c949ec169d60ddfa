#include "Scripts/Map/Hud/MapLivesPanel.h"

#include "Engine/Data/Register.h"
#include "Engine/Interface/Text.h"
#include "Scripts/Data/Record/PlayerPersistenceManager.h"
#include "Scripts/LevelFlow/LevelTexts.h"

REGISTER(MapLivesPanel)

void MapLivesPanel::UpdateLivesHUD() {
  if (!isWaitingForReward && PlayerPersistenceManager::Exists()) _lives->SetText(LivesText());
}

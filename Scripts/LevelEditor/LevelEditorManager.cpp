#include "Scripts/LevelEditor/LevelEditorManager.h"

#include "Engine/Core/Reset.h"
#include "Engine/Data/Register.h"
#include "Engine/Interface/Text.h"
#include "Scripts/Board/Session/Pools/BoardPoolingManager.h"

REGISTER(LevelEditorManager)

bool LevelEditorManager::IsEditMode = false;
bool LevelEditorManager::ShowObjectiveTweens = false;
static const Reset resetEditMode([] {
  LevelEditorManager::IsEditMode = LevelEditorManager::ShowObjectiveTweens = false;
});

void LevelEditorManager::OnCreated() {
  PersistentSceneSingleton::OnCreated();
  IsEditMode = true;
  if (_versionLabel) _versionLabel->SetText(std::string("Version: ") + EditorVersion);
  if (BoardPoolingManager::Exists()) BoardPoolingManager::Instance()->Init();
}

std::vector<BoosterType> LevelEditorManager::GetPrelevelAndHotStreakBoosters() const {
  using enum BoosterType;
  constexpr BoosterType streak[] = {MATCH4_RANDOM_REPLACEMENT, MATCHL_RANDOM_REPLACEMENT,
                                    MATCHL_RANDOM_REPLACEMENT};
  std::vector<BoosterType> boosters = AppliedPreLevelBooster;
  boosters.insert(boosters.end(), streak, streak + HotStreakTier);
  return boosters;
}

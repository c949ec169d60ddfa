#include "Scripts/Map/Hud/PlayButton.h"

#include "Engine/Data/Register.h"
#include "Engine/Interface/Text.h"
#include "Engine/Text/Terms.h"
#include "Scripts/App/Modes/MetaGameModeUtils.h"
#include "Scripts/Board/Model/Levels/LevelManager.h"
#include "Scripts/Data/Record/ThePlayer.h"
#include "Scripts/LiveEvents/CupcakeRun/LeagueEventManager.h"
#include "Scripts/LiveEvents/Framework/PlayerEventManager.h"
#include "Scripts/Services/Remote/IsFeatureOn.h"

REGISTER(PlayButton)

void PlayButton::Refresh(std::string_view error) {
  try {
    MetaGameModeUtils::RefreshMetaGameMode();
    ShowFace();
  } catch (const std::exception& problem) {
    DebugLog::LogError(Format(error, problem.what()));
  }
}

void PlayButton::ShowFace() {
  for (const Ref<SceneObject>& part :
       {_underConstruction, _endOfContentTrophy, _endOfContentCupcake, _levelNumberText->Object()})
    part->SetActive(false);
  _playButtonImage->SetSprite(_imgPlay);
  if (HasAny(MetaGameModeUtils::CurrentMode(), MetaGameMode::LEAGUE))
    ShowLeague();
  else if (!MetaGameModeUtils::IsLadderEventOnScene())
    ShowNextLevel();
}

void PlayButton::ShowLeague() {
  int level = PlayerEventManager::Get<LeagueEventManager>()->GetCurrentEventLevel();
  if (level == -1) {
    DebugLog::LogError("Next level from league was -1. Error.");
    _underConstruction->SetActive(true);
  } else if (!IsFeatureOn(FeatureGates::FeatureType::LEAGUE_NEW_FTUE)) {
    _endOfContentCupcake->SetActive(true);
    if (LevelManager::IsExtremeLevel(level)) _playButtonImage->SetSprite(_imgPlayHard);
  } else {
    _endOfContentTrophy->SetActive(true);
    _playButtonImage->SetSprite(_imgPlayCupcake);
  }
}

void PlayButton::ShowNextLevel() {
  if (ThePlayer().AllLevelsCompleted()) return _underConstruction->SetActive(true);
  int level = ThePlayer().NextIncompleteLevelId();
  _levelNumberText->Object()->SetActive(true);
  _levelNumberText->SetText(Localize("Title_Level", level));
  if (LevelManager::IsHardLevel(level)) _playButtonImage->SetSprite(_imgPlayHard);
}

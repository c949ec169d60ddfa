#include "Scripts/LevelFlow/PreLevel/GameModeBannerPopupController.h"

#include "Engine/Animation/Motion.h"
#include "Engine/Data/Register.h"
#include "Engine/Interface/Text.h"
#include "Scripts/App/Audio/AudioManager.h"
#include "Scripts/Board/Model/Levels/LevelManager.h"
#include "Scripts/Board/Session/BoardSessionManager.h"
#include "Scripts/LevelFlow/LevelTexts.h"

REGISTER(GameModeBannerPopupController)

void GameModeBannerPopupController::Init(const BoardSessionManager& session) {
  _title->SetText(LevelTitle(session.LevelId()));
  if (auto level = LevelManager::Instance().CurrentLevelInfo())
    _text->SetTerm(GetGameModeContentID(*level));
  ShowGoals(session.TotalTargets(), _goals);
  AudioManager::Instance()->PlaySound(AudioIdentifier::BANNER_TRANSITION_SOUND);
  PopupController::Init();
  Motions::After(Object(), _seconds, [this] { OnCancel(); });
}

void GameModeBannerPopupController::OnCancel() {
  ClosePopup([] { Events::Raise(GameModeBannerFinishedEvent()); });
}

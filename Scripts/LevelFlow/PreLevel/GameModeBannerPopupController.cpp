#include "Scripts/LevelFlow/PreLevel/GameModeBannerPopupController.h"

#include "Engine/Animation/Figure.h"
#include "Engine/Data/Register.h"
#include "Engine/Interface/Text.h"
#include "Scripts/App/Audio/AudioManager.h"
#include "Scripts/App/Modes/MetaGameModeUtils.h"
#include "Scripts/Board/Model/Levels/LevelManager.h"
#include "Scripts/Board/Session/BoardEvents.h"
#include "Scripts/Board/Session/BoardSessionManager.h"
#include "Scripts/Content/ContentSprite.h"
#include "Scripts/Content/Lookup/ContentUtils.h"
#include "Scripts/LevelFlow/LevelLook.h"

REGISTER(GameModeBannerPopupController)

void GameModeBannerPopupController::Init(const BoardSessionManager& session) {
  Events::AddListener(this, &GameModeBannerPopupController::UpdateSkeletonStates);
  if (auto level = LevelManager::Instance().CurrentLevelInfo()) {
    _text->SetTerm(ContentUtils::GetGameModeContentID(*level));
    _icon->SetSprite(ContentSprite(ContentUtils::GetGameModeContentID(*level)));
  }
  if (LevelManager::IsHardLevel(session.LevelId()) &&
      !HasAny(MetaGameModeUtils::CurrentMode(), MetaGameMode::TLL))
    DressIn(LevelLook::Hard, Object());
  AudioManager::Instance()->PlaySound(AudioIdentifier::BANNER_TRANSITION_SOUND);
  PopupController::Init();
}

void GameModeBannerPopupController::UpdateSkeletonStates(const BoardHUDSkeletonEvent& event) {
  using enum BoardHUDSkeletonEvent::BoardHUDSkeletonState;
  if (event.SkeletonState == StopSlider) {
    _sliderAnimation->SetTimeScale(0);
  } else if (event.SkeletonState == StartSlider) {
    _sliderAnimation->SetTimeScale(1);
    _sliderAnimation->Play("Joy_Pre_Slider", true);
  }
}

void GameModeBannerPopupController::OnSkip() { GetAnimator()->SetTrigger("Exit"); }

void GameModeBannerPopupController::StateBehaviorOnExit(const std::string& stringValue, Animator&) {
  if (stringValue == "Exit") OnCancel();
}

void GameModeBannerPopupController::OnCancel() {
  ClosePopup([] { Events::Raise(GameModeBannerFinishedEvent()); });
}

#include "Scripts/LevelFlow/PausePopupController.h"

#include "Engine/Data/Register.h"
#include "Scripts/App/Audio/AudioManager.h"
#include "Scripts/App/Modes/MetaGameModeUtils.h"
#include "Scripts/Board/Session/BoardEvents.h"
#include "Scripts/Board/Session/BoardManager.h"
#include "Scripts/Board/Session/Display/BoardHUD.h"
#include "Scripts/Data/Record/PlayerPersistenceManager.h"
#include "Scripts/LevelFlow/OutOfMoves/PreFailPopupController.h"
#include "Scripts/UI/Framework/ShowPopup.h"
#include "Scripts/UI/Framework/UIManager.h"
#include "Scripts/UI/Popups/MessagePopupController.h"

REGISTER(PausePopupController)

void PausePopupController::Init() {
  PopupController::Init();
  _musicToggle->SetOn(!PlayerPersistenceManager::MusicDisabled(), false);
  _soundToggle->SetOn(!PlayerPersistenceManager::SoundDisabled(), false);
}

void PausePopupController::OnScreenClick() {
  UIManager::Instance()->BoardHUD()->OnPauseBtnClicked();
}

void PausePopupController::OnMusic(bool isOn) {
  AudioManager::Instance()->PlaySound(AudioIdentifier::BUTTON_CLICK);
  PlayerPersistenceManager::SetMusicDisabled(!isOn);
}

void PausePopupController::OnSound(bool isOn) {
  PlayerPersistenceManager::SetSoundDisabled(!isOn);
  AudioManager::Instance()->PlaySound(AudioIdentifier::BUTTON_CLICK);
}

void PausePopupController::OnQuit() {
  if (PreFailManager::Instance().ShouldShow())
    WarnOfLosses();
  else
    AskToConfirm();
  OnScreenClick();
}

void PausePopupController::WarnOfLosses() {
  ShowPopup<PreFailPopupController>(OnConfirmQuit, true);
}

void PausePopupController::AskToConfirm() {
  AskBeforeHarm(MetaGameModeUtils::GetGameQuitMessageKey(), "Title_Quit_Level", OnConfirmQuit);
}

void PausePopupController::OnConfirmQuit() {
  Ref<BoardSessionManager> session = BoardManager::Instance()->CurrentSession();
  if (!session) return;
  Events::Raise(LevelEvent{.Type = LevelEvent::EventType::Quit,
                           .LevelID = session->LevelId(),
                           .MovesRemaining = session->MovesRemaining(),
                           .MovesMade = session->MovesMade(),
                           .MetaGameMode = MetaGameModeUtils::CurrentMode()});
  MetaGameModeUtils::OnGameQuit();
}

#pragma once

#include "Scripts/UI/Framework/PopupController.h"

/// Music, sound and the way out of a level. The level's head-up display opens and closes it.
class PausePopupController : public PopupController {
  FIELDS(PopupController, _musicToggle, _soundToggle)
  METHODS(OnScreenClick, OnQuit, OnMusic, OnSound)

 public:
  void Init() override;
  void OnScreenClick();
  void OnQuit();
  void OnMusic(bool isOn);
  void OnSound(bool isOn);
  static void WarnOfLosses();
  static void AskToConfirm();
  static void OnConfirmQuit();

 protected:
  void HandleBackSoftButton() override { OnScreenClick(); }

 private:
  Ref<Toggle> _musicToggle, _soundToggle;
};

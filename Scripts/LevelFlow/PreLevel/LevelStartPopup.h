#pragma once

#include <memory>
#include <vector>

#include "Engine/Interface/Text.h"
#include "Scripts/LevelFlow/PreLevel/PrelevelBoosterRow.h"
#include "Scripts/UI/Framework/PopupController.h"

struct AuthEvent;
struct LevelHeading;
struct LevelProfile;

/// Base of the popups that start a level for a life, with boosters of the player's choice: before
/// the level, and after a loss.
class LevelStartPopup : public PopupController {
  FIELDS(PopupController, _header, _gameModeText, _playButton, _closeButton, _infoButton,
         _hardEmblem, _hardCurrencyText, _boosters)
  METHODS(OnInfoPressed)

 public:
  void EnableInteractables(bool enable);
  /// Explains the league.
  void OnInfoPressed();

 protected:
  std::vector<Ref<Control>> GetPopupInteractableElements() override;
  void TransitionOut(PopupAnimationState state) override;

  /// Shows the level's title and kind in its look. Ends when the booster slots are made.
  Task<> ShowLevel(LevelHeading heading, BoosterType preSelected);
  /// Opens the popup of lives above this one.
  void OfferLives();
  PrelevelBoosterRow& Boosters() const { return *_boosters; }

  int _levelId = 0;
  MetaGameMode _metaGameMode = MetaGameMode::DEFAULT;
  std::shared_ptr<LevelProfile> _levelProfile;

 private:
  void OnPlayerIdentityChanged(const AuthEvent& event);

  Ref<Text> _header, _gameModeText, _hardCurrencyText;
  Ref<Button> _playButton, _closeButton;
  Ref<SceneObject> _infoButton, _hardEmblem;
  Ref<PrelevelBoosterRow> _boosters;
};

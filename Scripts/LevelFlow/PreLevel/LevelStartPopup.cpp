#include "Scripts/LevelFlow/PreLevel/LevelStartPopup.h"

#include "Engine/Data/Register.h"
#include "Engine/Text/Terms.h"
#include "Scripts/App/Modes/MetaGameModeUtils.h"
#include "Scripts/Board/Model/Levels/Level.h"
#include "Scripts/Content/Lookup/ContentUtils.h"
#include "Scripts/LevelFlow/LevelTexts.h"
#include "Scripts/LevelFlow/PreLevel/PreLevelRules.h"
#include "Scripts/LiveEvents/CupcakeRun/EndOfContentPopups.h"
#include "Scripts/Services/SignIn/AuthManager.h"
#include "Scripts/Store/GameStoreUtils.h"
#include "Scripts/UI/Framework/ShowPopup.h"
#include "Scripts/UI/Popups/LifeRefillPopupController.h"

REGISTER(LevelStartPopup)

Task<> LevelStartPopup::ShowLevel(LevelHeading heading, BoosterType preSelected) {
  int bonus = heading.showsBonus
                  ? GameStoreUtils::HardCurrencyRewardDifferenceBetweenNormalAndHardLevel()
                  : 0;
  _header->SetText(Localize(heading.titleKey, heading.number));
  _gameModeText->SetTerm(ContentUtils::GetGameModeContentID(_levelProfile->SingleLevelData));
  _infoButton->SetActive(heading.showsRules);
  _hardEmblem->SetActive(bonus > 0);
  _hardCurrencyText->SetText(Format("+{0}", bonus));
  DressIn(heading.look, Object());
  return _boosters->Fill(_levelProfile->PrelevelBoosters, _levelId, _metaGameMode, preSelected);
}

std::vector<Ref<Control>> LevelStartPopup::GetPopupInteractableElements() {
  return {_playButton, _closeButton};
}

void LevelStartPopup::EnableInteractables(bool enable) {
  SetInteractablesEnabled(enable);
  _boosters->EnableInteraction(enable);
}

void LevelStartPopup::TransitionOut(PopupAnimationState state) {
  _boosters->EnableInteraction(false);
  PopupController::TransitionOut(state);
}

void LevelStartPopup::OnInfoPressed() {
  if (IsInteractable()) ShowPopup<EndOfContentRulesPopupController>();
}

void LevelStartPopup::OfferLives() {
  // There the player can sign in to an account that is at another level.
  Events::AddListener(this, &LevelStartPopup::OnPlayerIdentityChanged);
  ShowPopup<LifeRefillPopupController>(MetaGameModeUtils::CanRefillForFree());
}

void LevelStartPopup::OnPlayerIdentityChanged(const AuthEvent& event) {
  if (event.EventType != AuthEvent::Type::BackendIdentityChange) return;
  Events::RemoveListener(this, &LevelStartPopup::OnPlayerIdentityChanged);
  OnCancel();
}

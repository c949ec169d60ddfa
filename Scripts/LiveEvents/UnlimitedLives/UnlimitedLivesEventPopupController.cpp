#include "Scripts/LiveEvents/UnlimitedLives/UnlimitedLivesEventPopupController.h"

#include "Engine/Data/Register.h"
#include "Engine/Drawing/Particles.h"
#include "Engine/Interface/Text.h"
#include "Engine/Text/Terms.h"
#include "Scripts/App/Modes/MetaGameModeUtils.h"
#include "Scripts/App/Root/GameManager.h"
#include "Scripts/LevelFlow/Rewards/ShowReward.h"
#include "Scripts/LiveEvents/Framework/PlayerEventManager.h"
#include "Scripts/LiveEvents/UnlimitedLives/UnlimitedEventManager.h"
#include "Scripts/Store/Ads/AdsManager.h"

REGISTER(UnlimitedLivesEventPopupController)

void UnlimitedLivesEventPopupController::Init() {
  bool isForAd = HasAny(MetaGameModeUtils::CurrentMode(), MetaGameMode::UA);
  if (isForAd && GameManager::IsGameOffline()) {
    GameManager::Instance()->OpenOnlineRequiredPopup();
    return OnCancel();
  }
  _startButton->Object()->SetActive(!isForAd);
  _watchButton->Object()->SetActive(isForAd);
  _messageText->SetText(Localize(isForAd ? _adsKey : _freeKey));
  PopupController::Init();
  _glowFX->Object()->SetActive(true);
  if (isForAd) OfferAd();
}

void UnlimitedLivesEventPopupController::OfferAd() {
  Events::AddListener(this, &UnlimitedLivesEventPopupController::OnAdUpdated);
  AwaitAd();
}

void UnlimitedLivesEventPopupController::AwaitAd() {
  _watchButton->SetInteractable(false);
  AdsManager::Instance().RequestAd(Placement);
}

void UnlimitedLivesEventPopupController::OnAdUpdated(const AdsManagerUpdateEvent& event) {
  using enum AdsManagerUpdateEvent::Status;
  if (event.AdPlacement != Placement || IsClosing()) return;
  if (event.AdStatus == READY || event.AdStatus == ERROR_LOAD)
    _watchButton->SetInteractable(event.AdStatus == READY);
  if (event.AdStatus == ERROR_DISPLAY) AwaitAd();
}

void UnlimitedLivesEventPopupController::OnStart() {
  _startButton->SetHeld(true);
  PlayerEventManager::Get<UnlimitedEventManager>()->ApplyUnlimitedLives();
}

/// The event's manager gets the result.
void UnlimitedLivesEventPopupController::OnWatch() {
  if (GameManager::IsGameOffline()) return GameManager::Instance()->OpenOnlineRequiredPopup();
  _watchButton->SetHeld(true);
  AdsManager::Instance().ShowAd(Placement);
}

void UnlimitedLivesEventPopupController::OnCancel() {
  if (_glowFX) _glowFX->Stop(true);
  ClosePopup();
}

void UnlimitedLivesEventPopupController::CloseWithReward(const RewardMap& lives) {
  _glowFX->Stop(true);
  ClosePopup([lives] {
    ShowReward(lives, {.occasion = {.type = RewardType::Custom, .custom = Localize(PrizeTitle)}});
  });
}

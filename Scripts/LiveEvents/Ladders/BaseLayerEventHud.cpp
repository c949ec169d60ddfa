#include "Scripts/LiveEvents/Ladders/BaseLayerEventHud.h"

#include "Engine/Data/Register.h"
#include "Engine/Text/Terms.h"
#include "Scripts/App/Commands/CommandQueue.h"
#include "Scripts/App/Modes/MetaGameModeUtils.h"
#include "Scripts/Data/Record/ThePlayer.h"
#include "Scripts/LevelFlow/PreLevel/PreLevelPopupController.h"
#include "Scripts/LevelFlow/PreLevel/PreLevelRules.h"
#include "Scripts/LiveEvents/Hub/EventCountdown.h"
#include "Scripts/LiveEvents/Ladders/ILadderEventManager.h"
#include "Scripts/Store/Shop/StorePopupController.h"
#include "Scripts/UI/Framework/ShowPopup.h"
#include "Scripts/UI/Popups/LifeRefillPopupController.h"
#include "Scripts/UI/Scrim/ScrimController.h"

REGISTER(BaseLayerEventHud)

void BaseLayerEventHud::OnActivated() {
  Events::AddListenerWhileActive(this, &BaseLayerEventHud::OnPlayerDataLoaded);
  Events::AddListenerWhileActive(this, &BaseLayerEventHud::OnInventoryUpdated);
  Events::AddListenerWhileActive(this, &BaseLayerEventHud::OnLivesUpdated);
  UpdateHUD();
  ShowTimeLeft(_eventTimer, Manager(), CustomTimer::FormatTimeType::EVENTPOPUP);
}

void BaseLayerEventHud::UpdateHUD() {
  if (Manager()->IsEventActive()) {
    _playButtonImage->SetSprite(_imgPlay);
    std::string step = HeadingBeforeLevel({.mode = Manager()->Mode()}).titleKey;
    _levelNumberText->SetText(Localize(step, Manager()->GetLevelDisplayNumber()));
  }
  UpdateCurrency();
}

void BaseLayerEventHud::UpdateCurrency() {
  if (PlayerPersistenceManager::IsPlayerLoaded())
    _hardCurrencyAmount->SetText(ToText(ThePlayer().HardCurrencyBalance()));
}

// Buttons.

/// Does nothing once all levels are won.
void BaseLayerEventHud::OnPlayButton() {
  Ref<ILadderEventManager> ladder = Manager();
  if (ladder->HasPlayerCompletedEvent()) return;
  if (!ladder->IsEventActive())
    return ladder->OpenLadderEventEndedPopup([ladder](bool) { ladder->LeaveScene(); });
  PreLevelPopupController::OpenPopup(ladder->GetCurrentEventLevel(),
                                     MetaGameModeUtils::CurrentMode(), {});
}

void BaseLayerEventHud::OnCurrencyClicked() { ShowPopup<StorePopupController>("menu", nullptr); }

void BaseLayerEventHud::OnExitEventClicked() {
  CommandQueue::Instance().ResetCommandsExecutedThisMapLoad();
  Manager()->LeaveScene();
}

void BaseLayerEventHud::OnLifePanelClicked() {
  if (SellsLives()) ShowPopup<LifeRefillPopupController>(false);
}

// Visibility.

void BaseLayerEventHud::ShowTopUI(bool enabled, bool isInteractable) {
  _topHUDAnimator->SetBool("active", enabled);
  SetTopBarButtonsInteractable(isInteractable);
}

void BaseLayerEventHud::ShowBottomUI(bool enabled) {
  _bottomHUDAnimator->SetBool("active", enabled);
}

void BaseLayerEventHud::ShowEventHUDUI(bool enabled) {
  ShowBottomUI(enabled);
  ShowTopUI(enabled, true);
}

void BaseLayerEventHud::SetTopBarButtonsInteractable(bool isInteractable) {
  _topBar.SetAwake(isInteractable);
  ShowTopBarButtons();
}

void BaseLayerEventHud::ShowTopBarButtons() {
  _currencyButton->SetInteractable(_topBar.IsAwake());
  _livesButton->SetInteractable(_topBar.IsAwake() && SellsLives());
}

void BaseLayerEventHud::ScrimTopBar(bool scrim, bool leftGroup, bool rightGroup,
                                    bool isInteractable) {
  Ref<SceneObject> part = leftGroup && rightGroup ? _topHUDAnimator->Object()
                          : leftGroup             ? _topLeftHUDGroup
                                                  : _topRightHUDGroup;
  ScrimController::Instance()->SetLifted(part, scrim);
  if (isInteractable)
    _topBar.WakeLate(Bind([this] { SetTopBarButtonsInteractable(true); }));
  else
    SetTopBarButtonsInteractable(false);
}

#include "Scripts/LevelFlow/PreLevel/PrelevelBoosterComponent.h"

#include "Engine/Data/Register.h"
#include "Engine/Interface/Text.h"
#include "Engine/Text/Terms.h"
#include "Scripts/App/Root/GameManager.h"
#include "Scripts/App/Root/PlayerClockManager.h"
#include "Scripts/Board/Pieces/Boosters/Booster.h"
#include "Scripts/Content/ContentSprite.h"
#include "Scripts/Data/Record/ThePlayer.h"
#include "Scripts/LevelFlow/PreLevel/PreLevelRules.h"
#include "Scripts/Store/Shop/BoosterPurchasePopupController.h"
#include "Scripts/UI/Framework/ShowPopup.h"
#include "Scripts/UI/Tooltips/ToolTipAddon.h"
#include "Scripts/UI/Tooltips/TooltipController.h"

REGISTER(PrelevelBoosterComponent)

void PrelevelBoosterComponent::Init(BoosterType type, int levelId, MetaGameMode metaGameMode,
                                    int unlocksAtLevel) {
  _boosterType = type;
  _unlocksAtLevel = unlocksAtLevel;
  _look = LookOfBoosterSlots(LevelFacts::Of(levelId, metaGameMode));
  if (IsLocked()) {
    Lock();
  } else {
    RefreshBoosterType();
    _boosterImage->SetSprite(ContentSprite(ToText(type)));
    UpdateButton(Selected());
    Events::AddListener(this, &PrelevelBoosterComponent::OnInventoryUpdated);
  }
  ComponentController::Init();
}

void PrelevelBoosterComponent::Lock() {
  _lock->SetActive(true);
  _boosterImage->Object()->SetActive(false);
  _backing->SetSprite(Asset<Sprite>("slot_locked"));
  _unlockText->Object()->SetActive(_unlocksAtLevel > 0);
  _unlockText->SetText(Localize("Lbl_Unlocks_At_Level", _unlocksAtLevel));
  EnableInteraction(false);
}

bool PrelevelBoosterComponent::Selected() const {
  return _selected || (Booster::IsUnlimited(_boosterType) && Booster::IsActive(_boosterType));
}

int PrelevelBoosterComponent::Balance() const {
  return ThePlayer().GetItemBalance(ToText(_boosterType));
}

void PrelevelBoosterComponent::EnableInteraction(bool enable) {
  _button->SetHeld(!enable || IsLocked());
}

void PrelevelBoosterComponent::UpdateButton(bool selected) {
  _selected = selected;
  bool isUnlimited = Booster::IsUnlimited(_boosterType);
  bool showsStock = !selected && !isUnlimited;
  int balance = showsStock ? Balance() : 0;
  _backing->SetSprite(Asset<Sprite>(showsStock ? SpriteIn(_look, "slot") : "slot_selected"));
  _checkmark->SetActive(selected && !isUnlimited);
  _plus->SetActive(showsStock && balance < 1);
  _count->SetActive(balance > 0);
  _countText->SetText(ToText(balance));
  _unlimited->SetActive(isUnlimited);
  ShowTimeLeft();
}

// The tap.

void PrelevelBoosterComponent::ToggleSelected() {
  if (IsLocked()) return Events::Raise(PreLevelBoosterToolTipEvent{{}, _unlocksAtLevel});
  if (_boosterType == ThePlayer().LastPlayedLevel().AdGrantedBooster)
    return UpdateButton(!_selected);
  if (Booster::IsUnlimited(_boosterType))
    ExplainUnlimited();
  else if (!_selected && Balance() < 1)
    return OfferToBuy();
  UpdateButton(!_selected);
  Events::Raise(
      BoosterEvent{{}, BoosterEvent::EventType::PRELEVEL_BOOSTER_BUTTON_CLICKED, _boosterType});
}

void PrelevelBoosterComponent::OfferToBuy() {
  if (GameManager::IsGameOffline()) return GameManager::Instance()->OpenOnlineRequiredPopup();
  ShowPopup<BoosterPurchasePopupController>(_boosterType, Bind([this] { ToggleSelected(); }));
}

// Unlimited boosters.

void PrelevelBoosterComponent::RefreshBoosterType() {
  BoosterType unlimited = Booster::UnlimitedAlias(_boosterType);
  _boosterType = Booster::IsActive(unlimited) ? unlimited : Booster::NoUnlimitedAlias(_boosterType);
}

void PrelevelBoosterComponent::ShowTimeLeft() {
  if (!Booster::IsUnlimited(_boosterType)) return;
  const auto& ends = PlayerRecord().unlimitedBoostersMs;
  if (auto end = ends.find(ToText(_boosterType)); end != ends.end())
    _unlimitedTimerText->SetText(PlayerClockManager::GetFormattedTimeLeftForLives(end->second));
}

void PrelevelBoosterComponent::ExplainUnlimited() {
  TooltipController::Instance()->ShowTooltipAtPlaceholderPosition(
      TooltipController::TooltipLocation::Top, _unlimitedTooltip, Get<Rectangle>(),
      [](const Ref<SceneObject>& tooltip) {
        Ref<ToolTipAddon> bubble = tooltip ? tooltip->Get<ToolTipAddon>() : nullptr;
        if (!bubble) return;
        bubble->Init(true, "Pre_Level_Boosters_Unlimited");
        bubble->OnSharedToolTip("");
      },
      0, false);
}

void PrelevelBoosterComponent::OnActivated() {
  Events::AddListenerWhileActive(this, &PrelevelBoosterComponent::OnUnlimitedBoosterUpdated);
}

void PrelevelBoosterComponent::OnUnlimitedBoosterUpdated(
    const PlayerUnlimitedBoosterUpdatedEvent& event) {
  if (event.UnlimitedBoosterId == ToText(_boosterType)) ProcessUnlimitedBoosterUpdate();
}

void PrelevelBoosterComponent::OnAppPause(bool paused) {
  if (!paused && !IsLocked()) ProcessUnlimitedBoosterUpdate();
}

void PrelevelBoosterComponent::ProcessUnlimitedBoosterUpdate() {
  bool wasUnlimited = Booster::IsUnlimited(_boosterType);
  RefreshBoosterType();
  bool hasRunOut = wasUnlimited && !Booster::IsUnlimited(_boosterType);
  if (hasRunOut && _selected)
    ToggleSelected();
  else
    UpdateButton(_selected);
}

#include "Scripts/Store/Ads/AdAddonComponents.h"

#include "Engine/Data/Register.h"
#include "Engine/Interface/Text.h"
#include "Scripts/App/Audio/AudioManager.h"
#include "Scripts/App/Core/Constants.h"
#include "Scripts/Store/Ads/AdsManager.h"

REGISTER(AdItemComponent)
REGISTER(StoreAdItemComponent)
REGISTER(AdListItemComponent)

void AdItemComponent::OnPressed() {
  AudioManager::TryPlaySound(AudioIdentifier::BUTTON_CLICK);
  onClick();
}

void StoreAdItemComponent::Init(const AdsManagerUpdateEvent& adEvent) {
  AdItemComponent::Init(adEvent);
  if (_quantity)
    _quantity->SetText(Format("x{0}", adEvent.RewardAmount(Constants::HardCurrencyId)));
}

void AdListItemComponent::Init(const AdsManagerUpdateEvent& adEvent) {
  _placement = adEvent.AdPlacement;
  SetComponentState(ListComponentState::Expanded);
  ListItemComponent::Init();
}

/// Locks the list only if the advertisement is ready, because only its end unlocks the list.
void AdListItemComponent::OnPressed() {
  bool isReady = AdsManager::Instance().IsAdReady(_placement, true);
  onClick();
  if (isReady) Events::Raise(AdListItemPressedEvent());
}

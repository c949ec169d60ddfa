#include "Scripts/Board/Pieces/Boosters/BoosterSetWidget.h"

#include <algorithm>

#include "Engine/Data/Register.h"
#include "Scripts/Board/Pieces/Boosters/BoosterButtonComponent.h"
#include "Scripts/Data/Record/PlayerEvents.h"
#include "Scripts/Store/Ads/AdAddon.h"
#include "Scripts/UI/Framework/UIManager.h"

REGISTER(BoosterSetWidget)

template <class Action, class... Arguments>
void BoosterSetWidget::ForEachButton(Action action, const Arguments&... arguments) const {
  for (const Ref<BoosterButtonComponent>& button : _boosterButtonComponents) {
    if (button) std::invoke(action, *button, arguments...);
  }
}

void BoosterSetWidget::OnCreated() {
  _adAdon = Get<AdAddon>();
  if (!_adAdon) return;
  auto toButtons = [this](auto method) {
    return [this, method](const auto&... reward) { this->ForEachButton(method, reward...); };
  };
  _adAdon->onAdReady.Add(toButtons(&BoosterButtonComponent::OnAdReady));
  _adAdon->onAdGone.Add(toButtons(&BoosterButtonComponent::OnAdGone));
  _adAdon->onAdRewarded.Add(toButtons(&BoosterButtonComponent::OnAdRewarded));
  _adAdon->onAdClosed.Add(toButtons(&BoosterButtonComponent::OnAdClosed));
  _adAdon->onNotEligibleAnymore.Add(toButtons(&BoosterButtonComponent::OnNotEligibleAnymore));
}

Task<> BoosterSetWidget::Init(std::vector<BoosterType> boosters) {
  std::ranges::sort(boosters);
  for (std::size_t i = 0; i < std::min(boosters.size(), _bottomButtons.size()); i++) {
    Ref<ComponentController> made = co_await UIManager::Instance()->AddComponentAsync(
        &Class::Of<BoosterButtonComponent>(), _bottomButtons[i], {});
    if (!made) continue;
    Ref<BoosterButtonComponent> button = made->Get<BoosterButtonComponent>();
    _boosterButtonComponents.push_back(button);
    button->Init(boosters[i], this);
  }
  Events::AddListener(this, &BoosterSetWidget::OnPlayerInventoryUpdated);
}

void BoosterSetWidget::ButtonCleanup() {
  Events::RemoveListener(this, &BoosterSetWidget::OnPlayerInventoryUpdated);
  for (const auto& button : std::exchange(_boosterButtonComponents, {})) {
    if (button && UIManager::Exists()) UIManager::Instance()->ReleaseComponent(button->Object());
  }
}

Ref<BoosterButtonComponent> BoosterSetWidget::GetBoosterButtonComponent(BoosterType type) const {
  for (const Ref<BoosterButtonComponent>& button : _boosterButtonComponents) {
    if (button && button->BoosterButtonType() == type) return button;
  }
  return nullptr;
}

void BoosterSetWidget::EnableAllBoosterButtons(bool enable) {
  ForEachButton(&BoosterButtonComponent::SetEnabled, enable);
}

void BoosterSetWidget::RefreshAllBoosterButtons() {
  ForEachButton(&BoosterButtonComponent::Refresh);
}

void BoosterSetWidget::OnWatchAdClick() {
  if (_adAdon) _adAdon->OnWatchAdClick();
}

void BoosterSetWidget::TryRequestAd() {
  if (_adAdon) _adAdon->TryRequestAd();
}

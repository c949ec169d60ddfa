#include "Scripts/Store/AdsManager.h"

#include "Scripts/App/Root/GameManager.h"

int AdsManagerUpdateEvent::RewardAmount(const std::string& key) const {
  auto reward = rewardMap.find(key);
  return reward == rewardMap.end() ? 0 : static_cast<int>(reward->second);
}

bool AdsManager::IsReady() {
  return GameManager::Exists() && GameManager::Instance()->AdsManager()._isReady;
}

void AdsManager::RequestAd(AdPlacement placement) {
  if (!IsAdReady(placement, true)) return;
  Events::Raise(AdsManagerUpdateEvent{
      {}, placement, AdsManagerUpdateEvent::Status::READY, _loaded[placement]});
}

void AdsManager::ShowAd(AdPlacement placement) {
  if (!IsAdReady(placement, false)) return;
  _showing = placement;
  _reward = _loaded.extract(placement).mapped();
}

void AdsManager::Supply(AdPlacement placement, AdReward reward) {
  _isReady = true;
  _loaded[placement] = std::move(reward);
}

void AdsManager::Report(AdsManagerUpdateEvent::Status status) {
  using enum AdsManagerUpdateEvent::Status;
  AdsManagerUpdateEvent event{{}, _showing, status, _reward};
  if (status == CLOSED || status == ERROR_DISPLAY) _showing = AdPlacement::NONE;
  Events::Raise(event);
}

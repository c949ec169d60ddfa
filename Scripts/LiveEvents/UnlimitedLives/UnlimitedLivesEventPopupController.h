#pragma once

#include "Scripts/App/Core/RewardMap.h"
#include "Scripts/Store/Ads/AdEvents.h"
#include "Scripts/UI/Framework/PopupController.h"

class Particles;
class Text;

/// Offers unlimited lives for a while, as a present or for watching an advertisement.
class UnlimitedLivesEventPopupController : public PopupController {
  FIELDS(PopupController, _messageText, _startButton, _watchButton, _glowFX)
  METHODS(OnStart, OnWatch)

 public:
  static constexpr AdPlacement Placement = AdPlacement::PLAYER_ACTIVATED_UNLIMITED_LIVES_EVENT;
  static constexpr const char* PrizeTitle = "Reward_Event_Unlimited_Lives";

  void Init() override;
  void OnStart();
  void OnWatch();
  void OnCancel() override;
  /// Closes and shows the lives already given.
  void CloseWithReward(const RewardMap& lives);

 private:
  void OfferAd();
  void AwaitAd();
  void OnAdUpdated(const AdsManagerUpdateEvent& event);

  static constexpr const char* _freeKey = "Msg_Unlimited_Lives_Event";
  static constexpr const char* _adsKey = "Msg_Unlimited_Lives_Ad";

  Ref<Text> _messageText;
  Ref<Button> _startButton, _watchButton;
  Ref<Particles> _glowFX;
};

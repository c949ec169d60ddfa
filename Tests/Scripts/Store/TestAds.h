#pragma once

#include <initializer_list>

#include "Backend/Phone/LocalAdvertisements.h"
#include "Backend/Phone/PhoneAdvertisement.h"
#include "Engine/Input/Fingertip.h"
#include "Scripts/Store/Ads/AdsManager.h"

/// Advertisements in tests. The game gets them half a second after it has asked, as on a phone.
namespace TestAds {

struct Offer {
  AdPlacement placement;
  const char* rewardType;
  int amount;
};

/// Only these placements have advertisements, whatever the player has won.
inline void Allow(std::initializer_list<Offer> offers) {
  AdsManager::Configs configs;
  for (const Offer& offer : offers) {
    configs[offer.placement] = AdConfig{.NumPerDay = 1000,
                                        .NumPerSession = 1000,
                                        .RewardType = offer.rewardType,
                                        .RewardAmount = offer.amount};
  }
  AdsManager::Instance().SetAdsConfig(std::move(configs));
}

/// Closes the advertisement, after its end if `isWatched`. Else the game waits for a late reward.
inline void End(Fingertip& finger, bool isWatched) {
  if (isWatched) finger.Wait(5.1);
  finger.Tap("Controls/Close");
  if (!isWatched) finger.Wait(1.1);
}

}  // namespace TestAds

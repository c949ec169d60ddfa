#pragma once

#include "Scripts/LiveEvents/Framework/BaseEventManager.h"

struct UnlimitedEventConfig : BaseEventConfig {
  bool IsAdReward = false;  ///< given for watching an advertisement
  RECORD_OF(BaseEventConfig, IsAdReward)
};

/// Lives without end for a while.
class UnlimitedEventManager : public BaseEventManager<UnlimitedEventConfig> {
 public:
  UnlimitedEventManager();

  /// Advertisements are off for a player who has paid lately.
  bool GetAdsCurrentlyDisabledForSpender() const { return false; }

  bool IsAdReady = false;
};

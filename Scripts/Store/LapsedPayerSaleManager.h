#pragma once

/// Offers for players who have paid once, but not for a long while.
class LapsedPayerSaleManager {
 public:
  struct Bundle {
    bool IsLockedOffer = false;
  };
};

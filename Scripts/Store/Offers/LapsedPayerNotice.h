#pragma once

#include "Scripts/Store/Offers/LapsedPayerSaleManager.h"
#include "Scripts/Store/Sales/Popups/IAPSaleNotice.h"

/// Announces the offer for a player who has not paid for a long while, and opens it. It stays when
/// that has ended: a plain offer has a last chance then.
class LapsedPayerNotice : public IAPSaleNotice {
  FIELDS(IAPSaleNotice)

 public:
  void Init(const LapsedPayerSaleManager::Bundle& bundle);
  void OnButtonPressed() override;

 protected:
  Task<> UpdateEventPanel() override;
  TimeSpan GetTimeRemaining() const override;
  bool IsNoticeValid() const override { return !_selectedBundle.PriceBundleIds.empty(); }
  void CloseNotice() override;

 private:
  LapsedPayerSaleManager::Bundle _selectedBundle;
};

/// The same for an offer that has to be unlocked.
class LockedOfferNotice : public LapsedPayerNotice {
  FIELDS(LapsedPayerNotice)
};

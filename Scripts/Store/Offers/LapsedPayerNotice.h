#pragma once

#include "Scripts/Store/Offers/LapsedPayerSaleManager.h"
#include "Scripts/Store/Sales/Popups/IAPSaleNotice.h"

/// Shows the offer for lapsed payers on the map, and opens it. Stays after the offer's end, because
/// a plain offer then has a last chance.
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

/// The locked offer's notice, which only looks different.
class LockedOfferNotice : public LapsedPayerNotice {
  FIELDS(LapsedPayerNotice)
};

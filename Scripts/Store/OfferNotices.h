#pragma once

#include "Scripts/Store/LapsedPayerSaleManager.h"
#include "Scripts/UI/Notices/Notice.h"

/// Announces the offer for a player who has not paid for a long while.
class LapsedPayerNotice : public Notice {
  FIELDS(Notice)

 public:
  void Init(const LapsedPayerSaleManager::Bundle& bundle) { Notice::Init(); }
};

/// The same for an offer that has to be unlocked.
class LockedOfferNotice : public LapsedPayerNotice {
  FIELDS(LapsedPayerNotice)
};

#pragma once

#include "Scripts/Store/StarterBundleV2Manager.h"
#include "Scripts/Store/Sales/IAPSaleNotice.h"

/// Announces one starter bundle.
class StarterBundleNoticeV2 : public Notice {
  FIELDS(Notice)

 public:
  void Init(const StarterBundleV2Manager::Bundle& bundle) { Notice::Init(); }
};

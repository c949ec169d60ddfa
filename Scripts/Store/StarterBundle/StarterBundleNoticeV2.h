#pragma once

#include "Scripts/Store/Sales/Popups/IAPSaleNotice.h"
#include "Scripts/Store/StarterBundle/StarterBundleV2Manager.h"

class Image;

/// Counts down to the end of one starter bundle, and opens it.
class StarterBundleNoticeV2 : public IAPSaleNotice {
  FIELDS(IAPSaleNotice, _icon)

 public:
  void Init(const StarterBundleV2Manager::Bundle& bundle);
  void OnButtonPressed() override;

 protected:
  void StartTimer() override;
  Task<> UpdateEventPanel() override;
  TimeSpan GetTimeRemaining() const override;
  bool IsNoticeValid() const override { return StarterBundleExtensions::IsValid(_selectedBundle); }
  void CloseNotice() override;

 private:
  Ref<Image> _icon;
  StarterBundleV2Manager::Bundle _selectedBundle;
};

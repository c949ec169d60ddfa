#pragma once

#include "Scripts/UI/Framework/PopupController.h"
#include "Scripts/UI/Items/BundleItemComponent.h"

/// Shows a reward with a title, a message and its items, and calls back when it is claimed.
class RewardPopupController : public PopupController {
  FIELDS(PopupController, _headerText, _messageText, bundleItems)
  METHODS(Confirm)

 public:
  /// An empty key keeps the template's text.
  void Init(const std::string& msgKey, const std::string& titleKey, const RewardMap& rewardMap,
            std::function<void()> callback);
  void Confirm();

 protected:
  void HandleBackSoftButton() override;

 private:
  Ref<Text> _headerText, _messageText;
  std::vector<Ref<BundleItemComponent>> bundleItems;

  std::function<void()> _callback;
  bool _handleBackButton = false;
};

#pragma once

#include "Engine/Interface/Text.h"
#include "Scripts/UI/Framework/AddonController.h"

/// A number on an element's corner: how much waits there.
class BadgeAddon : public AddonController {
  FIELDS(AddonController, _badgeText)

 public:
  /// Shows nothing for 0.
  void UpdateBadge(bool enable, int count);
  void StateBehaviorOnExit(const std::string& stringValue, Animator& animator) override;

 private:
  Ref<Text> _badgeText;
  bool _isBadgeActive = false;
};

#pragma once

#include "Engine/Interface/Text.h"
#include "Scripts/UI/Framework/AddonController.h"

/// A number on the corner of something else: how much waits there.
class BadgeAddon : public AddonController {
  FIELDS(AddonController, _badgeText)

 public:
  /// Nothing is shown for 0.
  void UpdateBadge(bool enable, int count);
  void StateBehaviorOnExit(const std::string& stringValue, Animator& animator) override;

 private:
  Ref<Text> _badgeText;
  bool _isBadgeActive = false;
};

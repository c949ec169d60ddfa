#pragma once

#include <functional>
#include <string>

#include "Engine/Interface/Controls.h"
#include "Scripts/UI/Framework/ComponentController.h"

/// A symbol that a team can choose.
class GuildTeamBadgeComponent : public ComponentController {
  FIELDS(ComponentController, _icon, _toggle)

 public:
  void Init(int badgeIndex, const Ref<ToggleGroup>& group, std::function<void()> onSelected);
  const std::string& BadgeId() const { return _badgeId; }
  /// Does not call `onSelected`.
  void SetSelected(bool isSelected) { _toggle->SetOn(isSelected, false); }

 private:
  Ref<Image> _icon;
  Ref<Toggle> _toggle;
  std::string _badgeId;
};
